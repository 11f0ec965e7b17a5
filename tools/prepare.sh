# Shared by ./play and ./check: install_missing, and build, which is in build.sh. Sourced, not run.

# A developer's terminal may put other tools and libraries before the system's: conda's, say, or an older CMake. None of
# it stays but what shows messages, reaches the network, or limits the compiler and its cache.
wanted='HOME|PWD|TERM|TMPDIR|DISPLAY|(DBUS|XDG|CCACHE)_.*|CMAKE_BUILD_PARALLEL_LEVEL|.*_proxy'
for name in $(compgen -e); do
    [[ $name =~ ^($wanted)$ ]] || unset "$name" 2>/dev/null || true
done
export PATH=/usr/sbin:/usr/bin:/sbin:/bin

say() { printf '\033[1m%s\033[0m\n' "$*" >&2; }
fail() {
    printf '%s\n' "$*" >&2
    [ -t 2 ] || notify-send -- Gridvane "$*" 2>/dev/null || true  # started by a click
    exit 1
}

# Those lines of tools/packages.txt of which nothing is installed; with "check", also those below [check]. What a
# package provides counts, as it does for apt: beside pkgconf, it never installs pkg-config.
missing_packages() {
    {
        dpkg-query -W -f '${db:Status-Status} ${Package} ${Provides}\n' | tr , ' '
        # Only one Boost can be installed. Another one stays, and ours comes into the build folder.
        [ ! -d /usr/include/boost ] || echo installed libboost1.81-dev
    } | awk -v until="$1" '
        NR == FNR { if ($1 == "installed") for (i = 2; i <= NF; i++) there[$i]; next }
        /^\[/ { part = $1 }
        part == "[check]" && until != "check" { exit }
        !/^[a-z]/ { next }
        { for (i = 1; i <= NF; i += 2) if ($i in there) next }
        part == "[wishes]" { wishes = wishes $0 "\n"; next }  # alone no reason to ask for a network and root rights
        { print; isMissing = 1 }
        END { if (isMissing) printf "%s", wishes }' - tools/packages.txt
}

install_missing() {
    command -v dpkg-query >/dev/null || fail "This needs Debian 12 or 13: its packages are how the libraries come."
    local missing; missing=$(missing_packages "$1" | paste -sd,)
    [ "$missing" ] || return 0
    say "Installing what is missing (once): ${missing//,/, }"
    local install=(bash -c "$(<tools/install.sh)" install "$missing")  # root may not read a home in the network
    if [ "$(id -u)" != 0 ]; then
        [ -t 0 ] || sudo -n true 2>/dev/null \
            || fail "Installing what is missing needs root rights. Started in a terminal, this can ask for a password."
        if command -v sudo >/dev/null && sudo true; then
            install=(sudo "${install[@]}")
        else
            say "Without sudo, this needs the password of root."
            install=(su -s /bin/bash -c "${install[*]@Q}")
        fi
    fi
    "${install[@]}" || fail "Installing failed. The lines above say why; running this again goes on from there."
}

. tools/build.sh
