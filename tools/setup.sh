# For ./play, ./check, ./bench and your own shell, to be sourced in the project's folder: sets up the compiler cache and
# defines the function `build`, which also installs the Debian packages that are missing.

game_packages=(
    # build
    g++ cmake ninja-build ccache mold pkg-config
    # engine
    libsdl2-dev libsdl2-image-dev libsdl2-ttf-dev libsdl2-mixer-dev libthai-dev libegl1 libgles2 libgl1-mesa-dri
    libcurl4-openssl-dev libzip-dev libsqlite3-dev libjsoncpp-dev libfmt-dev libsodium-dev libpugixml-dev
    # sample package
    libcairo2-dev libvorbis-dev fonts-tlwg-laksaman-ttf
)
test_packages=("${game_packages[@]}" libgtest-dev openjdk-17-jdk-headless)
check_packages=("${test_packages[@]}" git clang-format clang-16 libc6-dev-armhf-cross libstdc++-12-dev-armhf-cross)

# need PACKAGE...: installs those of these packages that are missing.
need() {
    local installed package missing=() as_root=()
    # dpkg-query fails at a package of which it has never heard. That one is missing, too: it has no line in the output.
    installed=$(dpkg-query -W -f='${Package} ${db:Status-Status}\n' "$@" 2>/dev/null || true)
    for package; do
        grep -qx "$package installed" <<<"$installed" || missing+=("$package")
    done
    ((${#missing[@]})) || return 0
    echo "Installing ${missing[*]}"
    ((EUID == 0)) || as_root=(sudo)
    "${as_root[@]}" apt-get update -qq
    "${as_root[@]}" env DEBIAN_FRONTEND=noninteractive \
        apt-get install -y -qq --no-install-recommends "${missing[@]}" >/dev/null
}

# Paths in the cache are relative to the project: an object is found again from another checkout or build folder.
export CCACHE_BASEDIR=$PWD CCACHE_NOHASHDIR=1
# What is not in the cache is compiled at once, without a run of the preprocessor only for the cache. Sources that use
# precompiled headers are cached, too (tools/Building.cmake).
export CCACHE_DEPEND=1 CCACHE_PCH_EXTSUM=1 CCACHE_SLOPPINESS=pch_defines,time_macros

# show_progress TITLE: reads Ninja's output and shows its count of steps in one line, which is cleared at the end.
# Without a terminal it shows nothing.
show_progress() {
    local line
    while read -r line; do
        if [[ -t 1 && $line =~ ^\[([0-9]+)/([0-9]+)\] ]]; then
            printf '\r\e[K%s: step %s of %s' "$1" "${BASH_REMATCH[1]}" "${BASH_REMATCH[2]}"
        fi
    done
    [[ ! -t 1 ]] || printf '\r\e[K'
}

# build PRESET [TARGET...]: builds these targets, or all, in build/PRESET; first installs packages and configures where
# that is needed. Prints the progress and, when it fails, the errors; the whole output is in build/PRESET.log.
build() (
    set -o pipefail
    preset=$1
    shift
    case $preset in
        release) need "${game_packages[@]}" ;;
        arm) need "${check_packages[@]}" ;;
        *) need "${test_packages[@]}" ;;
    esac || exit 1
    log=build/$preset.log
    mkdir -p build
    exec 9>"build/$preset.lock"
    flock -n 9 || { echo "Waiting for another build of build/$preset"; flock 9; }
    [[ -f build/$preset/build.ninja ]] || echo "Building for the first time: this takes some minutes"
    if [[ ! -f build/$preset/build.ninja ]] || ! cmp -s CMakePresets.json "build/$preset/presets.json"; then
        cmake --preset "$preset" >"$log" 2>&1 || { cat "$log"; exit 1; }
        cp CMakePresets.json "build/$preset/presets.json"
    fi
    NINJA_STATUS='[%f/%t] ' cmake --build "build/$preset" ${1:+--target "$@"} 2>&1 | tee "$log" |
        show_progress "Building $preset" || { grep -v '^\[' "$log" | head -n 200; exit 1; }
)
