# What ./play and ./test share: the tools and libraries, the build folder, the build. Sourced from the project's root.

# Debian's names. npm brings the pictures and the fonts, FluidSynth and its instruments turn note lists into sounds.
packages=(
    g++ cmake ninja-build ccache lld pkg-config
    libsdl2-dev libsdl2-image-dev libvorbis-dev libgles-dev libegl-dev libgl1-mesa-dri
    libraqm-dev libicu-dev libbox2d-dev libpugixml-dev nlohmann-json3-dev libcurl4-openssl-dev ca-certificates
    libgtest-dev libgmock-dev libcpp-httplib-dev
    libwebp-dev librsvg2-dev libstb-dev
    libfluidsynth-dev fluidr3mono-gm-soundfont libsndfile1-dev
)
command -v npm >/dev/null || packages+=(nodejs npm)

InstallPackages() {
    local name state missing=() asRoot=()
    declare -A states
    while read -r name state; do states[$name]=$state; done \
        < <(dpkg-query -W -f '${Package} ${db:Status-Status}\n' "${packages[@]}" 2>/dev/null)
    for name in "${packages[@]}"; do [ "${states[$name]}" = installed ] || missing+=("$name"); done
    [ ${#missing[@]} = 0 ] && return

    echo "Installing what the game is built with: ${missing[*]}"
    [ "$(id -u)" = 0 ] || asRoot=(sudo)
    local log; log=$(mktemp)
    "${asRoot[@]}" apt-get update -qq &&
        "${asRoot[@]}" env DEBIAN_FRONTEND=noninteractive \
            apt-get install -y -qq --no-install-recommends "${missing[@]}" >"$log" 2>&1 ||
        { tail -20 "$log"; return 1; }
    rm "$log"
}

# Build TARGET...: everything where no target is named.
Build() {
    InstallPackages
    if [ ! -f build/build.ninja ]; then
        echo "Building for the first time; this takes a few minutes"
        cmake -S . -B build -G Ninja >/dev/null
    fi
    (cd build && ninja "$@")
}
