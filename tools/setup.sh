# Sourced by ./play, ./test and ./bench: installs what is missing and builds.

saltmeadow_packages="cmake ninja-build ccache pkg-config python3
    libsdl2-dev libsdl2-ttf-dev libsdl2-image-dev libcurl4-openssl-dev libssl-dev zlib1g-dev libutf8proc-dev
    libavcodec-dev libavformat-dev libavutil-dev libswscale-dev libswresample-dev librecast-dev libzxing-dev
    libcpp-httplib-dev nlohmann-json3-dev rapidjson-dev libcsv-dev libicu-dev libgtest-dev libgmock-dev
    libdecor-0-plugin-1-cairo fonts-noto-cjk fonts-mplus xdg-utils libnotify-bin dbus-bin ca-certificates"
export HOME=${HOME:-~}  # some services start programs without it

# Prints those of the packages that are not installed.
saltmeadow_missing() {
    local package
    for package; do
        dpkg-query -W -f='${Status}' "$package" 2>/dev/null | grep -q 'install ok installed' || echo "$package"
    done
}
saltmeadow_compiler() { echo "clang-$1 lld-$1 libclang-rt-$1-dev"; }
saltmeadow_offered() { [ "$(apt-cache madison "$1" 2>/dev/null)" ]; }

# The compiler is the oldest clang from 16 on that is installed. Where there is none it becomes clang 16, or what a later
# system has in its place. saltmeadow_clang tells which.
saltmeadow_install() {
    local missing=$(saltmeadow_missing $saltmeadow_packages) as= own
    for saltmeadow_clang in {16..40} none; do
        [ "$(saltmeadow_missing $(saltmeadow_compiler $saltmeadow_clang))" ] || break
    done
    [ "$missing" ] || [ $saltmeadow_clang = none ] || return 0
    if [ "$(id -u)" -ne 0 ]; then  # who may not install is told below
        command -v sudo >/dev/null && sudo true && as=sudo || as=false
    fi
    $as apt-get update -qq || true  # a source that fails may be one that is not needed
    if [ $saltmeadow_clang = none ]; then
        saltmeadow_clang=16
        own=$(LC_ALL=C apt-cache depends clang 2>/dev/null | sed -n 's/.*Depends: clang-//p') || true
        if [ "${own:-0}" -gt 16 ] && ! saltmeadow_offered clang-16; then saltmeadow_clang=$own; fi
        missing+=" $(saltmeadow_compiler $saltmeadow_clang)"
    fi
    [ "$as" = false ] || echo "Installing:" $missing
    $as env DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends $missing >/dev/null || {
        echo "Something is missing that could not be installed. It takes a network, Debian 12 or later, and root:" >&2
        echo "apt-get install" $missing >&2
        return 1
    }
}

# saltmeadow_build FOLDER [cmake settings] [-- targets]
# With SALTMEADOW_UNITY=OFF in the environment each file is compiled alone: better for those who edit.
saltmeadow_build() (
    local folder=$1 settings=() targets=()
    shift
    while [ $# -gt 0 ] && [ "$1" != -- ]; do settings+=("$1"); shift; done
    [ $# -gt 0 ] && { shift; targets=("$@"); }
    saltmeadow_install
    # With some signs in the path CMake fails, and Ninja and ccache do everything anew. So they get a plain one: a link
    # that stays the same when the checkout is moved.
    if [[ $PWD == *[!A-Za-z0-9/._-]* ]]; then
        local link=/tmp/saltmeadow-$UID-$(stat -c %d-%i .)
        ln -sfT "$PWD" "$link"
        cd "$link"
    fi
    export CCACHE_SLOPPINESS=pch_defines,time_macros,include_file_mtime,include_file_ctime
    export CCACHE_BASEDIR=$PWD CCACHE_NOHASHDIR=1 CCACHE_PCH_EXTSUM=1
    # A checkout that was moved is configured anew, and so is one that has another compiler now.
    local home=$(sed -n 's/^CMAKE_HOME_DIRECTORY:INTERNAL=//p' "$folder/CMakeCache.txt" 2>/dev/null)
    [ "$home" -ef . ] && grep -q "^CMAKE_CXX_COMPILER:.*clang++-$saltmeadow_clang\$" "$folder/CMakeCache.txt" ||
        settings+=(--fresh)
    # Packages bring old dates with them. Only the time when they came tells that a compiled header is out of date.
    local compiled
    for compiled in "$folder"/*.pch; do
        [ -e "$compiled" ] || continue
        [ -z "$(grep -o '/usr/[^ ]*' "${compiled%.pch}.d" |
            xargs sh -c 'find "$@" -newercm "$0" -print -quit' "$compiled")" ] || rm "$compiled"
    done
    cmake -S . -B "$folder" -G Ninja -DCMAKE_CXX_COMPILER=clang++-$saltmeadow_clang -DCMAKE_CXX_COMPILER_LAUNCHER=ccache \
        -DSALTMEADOW_UNITY="${SALTMEADOW_UNITY:-ON}" "${settings[@]}" >"$folder.log" 2>&1 || { mkdir -p "$folder"; cat "$folder.log"; return 1; }
    cmake --build "$folder" "${targets[@]/#/--target=}"
)
mkdir -p build
