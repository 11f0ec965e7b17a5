# Builds the game: part of prepare.sh. Sourced, not run.

# Only one Boost can be installed. Where it is an older one, ours comes into the build folder.
fetch_boost() {
    [ ! -e /usr/include/boost/describe.hpp ] && [ ! -d build/boost ] || return 0
    say "Fetching Boost"
    (
        cd build \
            && { apt-get -qq download libboost1.81-dev 2>/dev/null || apt-get -qq download libboost1.83-dev; } \
            && dpkg -x libboost1.8?-dev_*.deb boost.part \
            && mv boost.part boost
    ) || fail "Could not fetch it. Is there a network?"
    rm -f build/libboost1.8?-dev_*.deb build/*/CMakeCache.txt  # all begins anew with it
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
        fetch_boost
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
        # Afresh, or it would stay with a library that the last try failed with.
        if ! cmake --fresh --preset "$preset" -DJOINED_SOURCES=ON >"$log" 2>&1; then
            fail_if_disk_is_full "$log"
            tail -n 30 "$log" >&2
            fail "Preparing the build failed; all of it is in $log."
        fi
        touch "build/$preset/first-build"
        is_first=yes
    elif [ -f "build/$preset/first-build" ]; then
        tell_edited "build/$preset"
        [ -f "build/$preset/built" ] || is_first=yes  # the first one was broken off
    fi
    # In a container, say, one may have no home of one's own to keep it in, or root has written to it.
    local cache; cache=$(ccache -k cache_dir) || true
    mkdir -p "$cache" 2>/dev/null && [ -z "$(find "$cache" -maxdepth 2 -type d ! -writable -print -quit)" ] \
        || export CCACHE_DISABLE=1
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
