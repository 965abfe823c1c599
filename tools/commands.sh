# What ./play, ./test and ./dev share. Each sources this from the root of the checkout.

# Without the second the SDK asks for ICU, which bare systems lack. ./test can't count what the terminal logger writes.
export DOTNET_NOLOGO=1 DOTNET_SYSTEM_GLOBALIZATION_INVARIANT=1 MSBUILDTERMINALLOGGER=off
# MSBuild would take them for the solution's platform.
unset PLATFORM Platform platform

has_screen() { [ "$(uname)" != Linux ] || [ -n "${DISPLAY:-}${WAYLAND_DISPLAY:-}" ]; }

# What a window needs beyond the packages of the game itself.
screen_packages() { echo libgl1 libgl1-mesa-dri; has_screen || echo xvfb xauth; }

# Runs what only one may do at a time: a server and a game that start together would build into the same folders.
alone() {
    mkdir -p build
    {
        if command -v flock >/dev/null && ! flock -n 9; then
            echo "Waiting for another command, which builds or installs…" >&2
            flock 9
        fi
        "$@" 9>&- # what dotnet leaves running mustn't keep the lock
    } 9<build
}

# What need answers where the packages are out of reach.
unreachable=75

# Installs the packages that are missing, on Debian and its kin; other systems bring their own.
need() {
    command -v dpkg-query >/dev/null || return 0
    local missing=() as=(env LC_ALL=C DEBIAN_FRONTEND=noninteractive) output pause
    for package; do
        dpkg-query -W -f '${db:Status-Status}\n' "$package" 2>/dev/null | grep -qx installed || missing+=("$package")
    done
    [ ${#missing[@]} = 0 ] && return
    # The list of packages may be older than the packages, or empty. A source that is gone fails the update, though others have them.
    local update="apt-get update -q" install="apt-get install -y --no-install-recommends ${missing[*]}"
    if [ "$(id -u)" != 0 ]; then
        local root="su -"
        if command -v sudo >/dev/null; then root="sudo sh"; fi
        if ! sudo -n true 2>/dev/null; then
            printf 'Some system packages are missing. Run this, then try again:\n  %s -c "%s"\n' "$root" "$update; $install" >&2
            exit $unreachable
        fi
        as=(sudo -n "${as[@]}")
    fi
    echo "Installing ${missing[*]}…"
    install+=" -o DPkg::Lock::Timeout=60"
    # A server may be out of reach for a moment, and somebody else may be installing. Whoever has little time says in
    # "fetching" how long a try may take, and in "pauses" how long to wait after each; what is being installed is never broken off.
    for pause in ${pauses:-5 20 0}; do
        output=$(alone "${as[@]}" ${fetching:+timeout "$fetching"} sh -c "$update; $install --download-only" 2>&1 || { [ $? != 124 ] || echo "Failed to fetch them in time"; false; }) &&
            output=$(alone "${as[@]}" $install 2>&1) && return
        sleep $pause
    done
    uniq <<<"$output" >&2 # each second of waiting has a line
    ! grep -qE 'Failed to fetch|^E: (Could not get lock|Unable to acquire)' <<<"$output" || return $unreachable
    return 1
}

# Builds a project; says something only if that fails.
build() {
    command -v dotnet >/dev/null || { echo "This needs the .NET SDK, 10 or later." >&2; exit 1; }
    need ca-certificates || exit # brings libssl, too
    alone build_changed "$1"
}

build_changed() {
    local stamp=build/${1##*/}.stamp all=build/Hourgate.slnx.stamp changed=. output
    # MSBuild takes seconds to find that nothing changed. A folder changes when a file comes or goes, this one also for "shots".
    [ "$all" -nt "$stamp" ] && cp -p "$all" "$stamp"
    if [ -e "$stamp" ] && [ -e build/content/errors.txt ]; then
        changed=$(find . -mindepth 1 \( -name .git -o -name bin -o -name obj -o -path ./build -o -path ./shots \) -prune -o -cnewer "$stamp" -print)
        [ -n "$changed" ] || return 0
    fi
    # Made by the build, these would count as a change.
    for project in {,*/}*/*.csproj; do mkdir -p "${project%/*}"/{bin,obj}; done
    touch "$stamp.new"
    if grep -qv '^\./content' <<<"$changed"; then
        if [ -e "$stamp" ]; then echo "Building…"; else echo "Building. The first time takes about a minute…"; fi >&2
        output=$(dotnet build "$1" -c Release -v q --nologo) || { echo "$output" >&2; exit 1; }
    else
        # Only texts, drawings and the like: no code to build.
        output=$(dotnet src/Content/bin/Release/net10.0/Hourgate.Content.dll content build/content) || { echo "$output" >&2; exit 1; }
    fi
    mv "$stamp.new" "$stamp"
}

# Runs a program that opens a window, under a virtual screen where there is no other.
with_screen() {
    if has_screen; then exec "$@"; fi
    # Nobody listens there, and the sound library would complain line by line about a missing device. A kill reaches only
    # xvfb-run, and an unseen game that played on would keep its player's folder from the next one.
    ALSOFT_DRIVERS=null exec xvfb-run -a -s "-screen 0 1920x1080x24" setpriv --pdeathsig TERM "$@"
}
