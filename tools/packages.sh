# Sourced by ./run and ./test: installs the Debian packages that are missing, or says which when it may not.
need() {
    local missing=()
    for package in "$@"; do
        [ "$(dpkg-query -W -f='${db:Status-Status}' "$package" 2>/dev/null)" = installed ] || missing+=("$package")
    done
    [ ${#missing[@]} -eq 0 ] && return
    local become=()
    if [ "$(id -u)" -ne 0 ]; then
        if ! sudo -n true 2>/dev/null && ! { [ -t 0 ] && command -v sudo >/dev/null; }; then
            echo "These packages are missing. Please have them installed:" >&2
            echo "  apt-get install ${missing[*]}" >&2
            exit 1
        fi
        become=(sudo)
    fi
    echo "Installing ${missing[*]}" >&2
    "${become[@]}" apt-get update -qq
    "${become[@]}" env DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends "${missing[@]}" >/dev/null
}

need_to_build() {
    need g++ cmake ninja-build pkg-config qtbase5-dev libsodium-dev fonts-dejavu-core "$@"
}
