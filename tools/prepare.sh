# Shared by ./play and ./check: installs what is missing and builds. Sourced, not run.

say() { printf '\033[1m%s\033[0m\n' "$*" >&2; }
fail() {
    printf '%s\n' "$*" >&2
    [ -t 2 ] || notify-send -- Gridvane "$*" 2>/dev/null || true  # started by a click
    exit 1
}

# The packages of tools/packages.txt; with "check", also those below [check].
wanted_packages() {
    if [ "$1" = check ]; then
        grep -vE '^ *(#|\[|$)' tools/packages.txt
    else
        sed '/^\[check\]/,$d' tools/packages.txt | grep -vE '^ *(#|\[|$)'
    fi
}

install_missing() {
    command -v dpkg-query >/dev/null || fail "This needs Debian 12 or 13: its packages are how the libraries come."
    local wanted installed missing
    wanted=$(wanted_packages "$1")
    # dpkg-query fails when one is unknown, and still tells of the others.
    installed=$(dpkg-query -W -f='<${db:Status-Status} ${Package}>' $wanted 2>/dev/null) || true
    missing=$(for package in $wanted; do [[ $installed == *"<installed "$package">"* ]] || echo "$package"; done)
    [ "$missing" ] || return 0
    # Wishes alone are no reason to ask for a network and root rights.
    grep -qvxFf <(sed '1,/^\[wishes\]/d; /^\[/,$d' tools/packages.txt) <<<"$missing" || return 0

    local as_root=()
    if [ "$(id -u)" != 0 ]; then
        command -v sudo >/dev/null || fail "These packages are missing, and installing them needs root rights:"$'\n'"$missing"
        as_root=(sudo)
        [ -t 0 ] || as_root=(sudo -n)
    fi
    say "Installing what is missing (once): "$missing
    # Just after the login, the system's own updates may be at it. Only the installation below waits for them by itself.
    local said
    until said=$("${as_root[@]}" env LC_ALL=C apt-get -qq update 2>&1); do
        [[ $said == *"Could not get lock"* ]] || fail "$said"$'\n'"Could not read the package lists. Is there a network, and may you install packages?${as_root[1]:+ In a terminal, ./play can ask for your password.}"
        sleep 2
    done
    [ -z "$said" ] || printf '%s\n' "$said" >&2  # without a network it only warns
    # Nobody would see a question about settings that were changed: they stay.
    local keep=(--force-confdef --force-confold)
    # One that was broken off, by a power cut, say, is ended first, and its half packages come anew.
    "${as_root[@]}" env DEBIAN_FRONTEND=noninteractive dpkg "${keep[@]}" --configure -a >/dev/null 2>&1 || true
    "${as_root[@]}" env DEBIAN_FRONTEND=noninteractive apt-get -qq -o DPkg::Lock::Timeout=600 \
        "${keep[@]/#/-oDPkg::Options::=}" install --reinstall -y --no-install-recommends $missing >/dev/null \
        || fail "Installing failed. The lines above say why; running this again goes on from there."
}

# Sources that have changed or moved since the first build are compiled alone from then on: see cmake/Rooms.cmake.
tell_edited() {
    local edited=$1/edited.txt known=
    [ -f "$edited" ] && known=$(<"$edited")
    local now; now=$({ [ -z "$known" ] || echo "$known"; find engine game tests -name '*.cpp' -cnewer "$1/first-build"; } | sort -u)
    # So many at once come from elsewhere, and would take far longer alone: joined again, as at first.
    if [ "$(wc -l <<<"$now")" -gt 100 ]; then now=; is_first=yes; touch "$1/first-build"; fi
    [ "$now" = "$known" ] || echo "$now" >"$edited"
}

# Joined sources may disagree over a name that each has for itself, and the errors don't say so: those of a group that
# failed are compiled alone, too. False when nothing is left to part.
part_failed() {
    local groups; groups=$(sed -nE 's|.*FAILED: .*/(joined/[a-z_]+/[0-9]+\.cpp)\.o.*|\1|p' "$2" | sort -u)
    [ "$groups" ] || return 1
    say "Building by themselves: the sources of "$groups
    (cd "$1" && sed -n 's/^#include "\(.*\)"$/\1/p' $groups | grep . >>edited.txt)
}

# A preset, and what to build of it if not all. Two at once, after a double click, say, would break each other's build.
build() {
    mkdir -p build
    local folder=$PWD/build
    [ -z "$(find build ! -type l ! -writable -print -quit 2>/dev/null)" ] \
        || fail "Somebody else has built here, with sudo, say. This gives it to you: sudo chown -R $(id -un) ${folder@Q}"
    (
        flock -n 9 || { say "Waiting for another build here"; flock 9; }
        build_alone "$@"
    ) 9>"build/$1.lock"
}

# Few of its errors say so: to Ninja, say, it looks like a wrong system time.
fail_if_disk_is_full() {
    local free; free=$(df --output=avail build | tail -n 1)  # KiB
    if [ "$free" -lt 10000 ] || grep -q "No space left on device" "$1"; then
        fail "The disk is full. Once it has room again, this goes on from here."
    fi
}

build_alone() {
    # CMake mistakes these for its own signs.
    [[ $PWD != *[]\[\#\$\;\"\\]* ]] || fail "It can't be built in a folder whose path has one of [ ] # \$ ; \" \\ in it. Rename $PWD."
    local preset=$1 log=build/$1.log what=${2:+--target $2} is_first=
    # CMake goes on only where it began: a folder that was moved or renamed builds anew, mostly from the compiler cache.
    local home; home=$(sed -n 's/^CMAKE_HOME_DIRECTORY:INTERNAL=//p' "build/$preset/CMakeCache.txt" 2>/dev/null) || true
    [ "$home" -ef . ] || rm -rf "build/$preset"
    if [ ! -f "build/$preset/build.ninja" ]; then
        say "Preparing the $preset build"
        cmake --preset "$preset" -DJOINED_SOURCES=ON >"$log" 2>&1 || { fail_if_disk_is_full "$log"; tail -n 30 "$log" >&2; fail "Preparing the build failed; all of it is in $log."; }
        touch "build/$preset/first-build"
        is_first=yes
    elif [ -f "build/$preset/first-build" ]; then
        tell_edited "build/$preset"
        [ -f "build/$preset/built" ] || is_first=yes  # the first one was broken off
    fi
    say "Building (only what changed)"
    compile_preset "$preset" "$what" "$log" && return
    fail_if_disk_is_full "$log"
    if [ "$is_first" ]; then
        while part_failed "build/$preset" "$log"; do
            compile_preset "$preset" "$what" "$log" && return
        done
        rm -f "build/$preset/"{build.ninja,edited.txt}  # the next build is the first again
    fi
    [ -t 2 ] || tail -n 60 "$log" >&2
    fail "The build failed; all of it is in $log."
}

compile_preset() {
    if [ -t 2 ]; then
        # Only a terminal is shown how far it is. What fails is built once more, for the log.
        cmake --build --preset "$1" $2 >&2 || cmake --build --preset "$1" $2 >"$3" 2>&1
    else
        cmake --build --preset "$1" $2 >"$3" 2>&1
    fi && touch "build/$1/built"
}
