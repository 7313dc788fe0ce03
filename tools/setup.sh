# Sourced by ./play, ./check and ./bench: installs the Debian packages that are missing and sets up the compiler cache.

packages=(
    # build
    g++ cmake ninja-build ccache mold pkg-config clang-format git
    # engine
    libsdl2-dev libsdl2-image-dev libsdl2-ttf-dev libsdl2-mixer-dev libthai-dev libegl1 libgles2 libgl1-mesa-dri
    libcurl4-openssl-dev libzip-dev libsqlite3-dev libjsoncpp-dev libfmt-dev libsodium-dev
    # sample package, tests and benchmarks
    libcairo2-dev libvorbis-dev fonts-tlwg-laksaman-ttf libgtest-dev libbenchmark-dev openjdk-17-jdk-headless
)

# dpkg-query names what it does not know on stderr and fails; both kinds of missing packages end up in the list.
installed=$(dpkg-query -W -f='${Package} ${db:Status-Status}\n' "${packages[@]}" 2>/dev/null || true)
missing=()
for package in "${packages[@]}"; do
    grep -qx "$package installed" <<<"$installed" || missing+=("$package")
done
if ((${#missing[@]})); then
    echo "Installing ${missing[*]}"
    as_root=()
    ((EUID == 0)) || as_root=(sudo)
    "${as_root[@]}" apt-get update -qq
    "${as_root[@]}" env DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends "${missing[@]}" >/dev/null
fi

# The same object serves every checkout and build folder of this project.
export CCACHE_BASEDIR=$PWD CCACHE_NOHASHDIR=1
# A miss costs no extra run of the preprocessor, and precompiled headers are no obstacle (tools/Building.cmake).
export CCACHE_DEPEND=1 CCACHE_PCH_EXTSUM=1 CCACHE_SLOPPINESS=pch_defines,time_macros

# build PRESET [TARGET...]: configures when needed, then builds; prints only what went wrong.
build() (
    preset=$1
    shift
    log=build/$preset.log
    mkdir -p build
    exec 9>"build/$preset.lock"
    flock -n 9 || { echo "Waiting for another build of build/$preset"; flock 9; }
    [[ -f build/$preset/build.ninja ]] || echo "Building for the first time: this takes some minutes"
    if [[ ! -f build/$preset/build.ninja ]] || ! cmp -s CMakePresets.json "build/$preset/presets.json"; then
        cmake --preset "$preset" >"$log" 2>&1 || { cat "$log"; exit 1; }
        cp CMakePresets.json "build/$preset/presets.json"
    fi
    cmake --build "build/$preset" ${1:+--target "$@"} >"$log" 2>&1 || { grep -v '^\[' "$log" | head -n 200; exit 1; }
)
