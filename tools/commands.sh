# What ./play, ./test and ./dev share. Each sources this from the root of the checkout.

export DOTNET_NOLOGO=1

has_screen() { [ "$(uname)" != Linux ] || [ -n "${DISPLAY:-}${WAYLAND_DISPLAY:-}" ]; }

# Installs the packages that are missing, on Debian and its kin; other systems bring their own.
need() {
    command -v dpkg-query >/dev/null || return 0
    local missing=()
    for package; do
        dpkg-query -W -f '${db:Status-Status}' "$package" 2>/dev/null | grep -qx installed || missing+=("$package")
    done
    [ ${#missing[@]} = 0 ] && return
    local install="apt-get install -y --no-install-recommends ${missing[*]}"
    local as=()
    if [ "$(id -u)" != 0 ]; then
        as=(sudo -n)
        sudo -n true 2>/dev/null || { echo "Some system packages are missing. Run this, then try again:"; echo "  sudo $install"; exit 1; } >&2
    fi
    echo "Installing ${missing[*]}" >&2
    # The list of packages may be older than the packages.
    { "${as[@]}" apt-get update -q && "${as[@]}" env DEBIAN_FRONTEND=noninteractive $install; } >&2
}

# Builds a project; says something only if that fails.
build() {
    command -v dotnet >/dev/null || { echo "This needs the .NET 10 SDK: https://dotnet.microsoft.com/download" >&2; exit 1; }
    local output
    output=$(dotnet build "$1" -c Release -v q --nologo) || { echo "$output" >&2; exit 1; }
}

# Runs a program that opens a window, under a virtual screen where there is no other.
with_screen() {
    need libgl1 libgl1-mesa-dri
    if has_screen; then exec "$@"; fi
    need xvfb xauth
    exec xvfb-run -a -s "-screen 0 1600x1600x24" "$@"
}
