#!/bin/sh
# headers.sh ROOT NAME COMPILER FLAGS...: compiles NAME.h to NAME.pch. Beside it lies the fingerprint that ccache takes in
# place of the compiled file, which holds absolute paths: the flags, and the content of all headers in it,
# in the same order wherever the checkout lies.
set -e
root=$1 name=$2
shift 2
"$@" -MD -MF "$name.d" -MT "$name.pch" -x c++-header "$name.h" -o "$name.pch"
{
    echo "$@" | sed "s|$root||g"
    cat "$name.h"
    sed 's/\\ /\x01/g' "$name.d" | tr -s ' \\' '\n' | grep '^/' | tr '\001\n' ' \0' |
        sed -z "s|^$root/||" | sort -z | (cd "$root" && xargs -0 cat)
} | sha1sum >"$name.pch.sum"
