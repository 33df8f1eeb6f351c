# Sourced by ./play, ./test and ./bench: installs what is missing and builds.

saltmeadow_packages="clang-16 lld-16 libclang-rt-16-dev cmake ninja-build ccache pkg-config python3
    libsdl2-dev libsdl2-ttf-dev libsdl2-image-dev libcurl4-openssl-dev libssl-dev zlib1g-dev libutf8proc-dev
    libavcodec-dev libavformat-dev libavutil-dev libswscale-dev libswresample-dev librecast-dev libzxing-dev
    libcpp-httplib-dev nlohmann-json3-dev rapidjson-dev libcsv-dev libicu-dev libgtest-dev libgmock-dev
    libdecor-0-plugin-1-cairo fonts-noto-cjk fonts-mplus xdg-utils libnotify-bin ca-certificates"
export HOME=${HOME:-~}  # some services start programs without it

saltmeadow_install() {
    local missing=() package
    for package in $saltmeadow_packages; do
        dpkg-query -W -f='${Status}' "$package" 2>/dev/null | grep -q 'install ok installed' || missing+=("$package")
    done
    [ ${#missing[@]} -eq 0 ] && return
    echo "Installing: ${missing[*]}"
    local as=
    [ "$(id -u)" -eq 0 ] || as=sudo
    if [ "$as" ] && ! command -v sudo >/dev/null; then
        echo "There is no sudo. Please run as root: apt-get install ${missing[*]}" >&2
        return 1
    fi
    $as apt-get update -qq
    DEBIAN_FRONTEND=noninteractive $as apt-get install -y -qq --no-install-recommends "${missing[@]}" >/dev/null
}

# saltmeadow_build FOLDER [cmake settings] [-- targets]
# With SALTMEADOW_UNITY=OFF in the environment each file is compiled alone: better for those who edit.
saltmeadow_build() {
    local folder=$1 settings=() targets=()
    shift
    while [ $# -gt 0 ] && [ "$1" != -- ]; do settings+=("$1"); shift; done
    [ $# -gt 0 ] && { shift; targets=("$@"); }
    saltmeadow_install
    export CCACHE_SLOPPINESS=pch_defines,time_macros,include_file_mtime,include_file_ctime
    export CCACHE_BASEDIR=$PWD CCACHE_NOHASHDIR=1 CCACHE_PCH_EXTSUM=1
    # With a space in it the path would stay in what is shared, and send others to files that they don't have.
    if [[ $PWD == *" "* ]]; then export CCACHE_NAMESPACE=$PWD; fi
    # A checkout that was moved is configured anew.
    local home=$(sed -n 's/^CMAKE_HOME_DIRECTORY:INTERNAL=//p' "$folder/CMakeCache.txt" 2>/dev/null)
    [ "$home" -ef . ] || settings+=(--fresh)
    # Packages bring old dates with them. Only the time when they came tells that a compiled header is out of date.
    local compiled
    for compiled in "$folder"/*.pch; do
        [ -e "$compiled" ] || continue
        [ -z "$(grep -o '/usr/[^ ]*' "${compiled%.pch}.d" |
            xargs sh -c 'find "$@" -newercm "$0" -print -quit' "$compiled")" ] || rm "$compiled"
    done
    cmake -S . -B "$folder" -G Ninja -DCMAKE_CXX_COMPILER=clang++-16 -DCMAKE_CXX_COMPILER_LAUNCHER=ccache \
        -DSALTMEADOW_UNITY="${SALTMEADOW_UNITY:-ON}" "${settings[@]}" >"$folder.log" 2>&1 || { mkdir -p "$folder"; cat "$folder.log"; return 1; }
    cmake --build "$folder" "${targets[@]/#/--target=}"
}
mkdir -p build
