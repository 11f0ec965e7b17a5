#!/usr/bin/env bash
# Installs packages, as root. They are named as a package names what it needs: "this, one | another". See prepare.sh.
set -euo pipefail
export DEBIAN_FRONTEND=noninteractive LC_ALL=C

# Just after the login, the system's own updates may be at it, or Synaptic was left open. Who waits learns why.
once_unlocked() {
    until said=$(apt-get -qq "$@" 2>&1) || [[ $said != *"Could not get lock"* ]]; do
        [ "${is_told-}" ] || echo "Waiting for another program that installs packages: ${said%%$'\n'*}"
        is_told=yes
        sleep 2
    done
}
once_unlocked check
# This also fails over a source that somebody else has given up. What it says matters if the packages can't be had.
once_unlocked update

# Whoever has the graphics drivers, say, from the backports needs what belongs to them from there, too.
preferences=$(mktemp)
trap 'rm "$preferences"' EXIT
{
    echo "Package: none "$(dpkg-query -W -f '${Version} ${source:Package}\n' | sed -n 's/.*~bpo.* /src:/p' | sort -u)
    printf 'Pin: release a=*-backports\nPin-Priority: 995\n\n'
    cat /etc/apt/preferences 2>/dev/null || true
} >"$preferences"

# Nobody would see a question about settings that were changed: they stay. Nor one for a DVD, which -qq leaves out.
keep=(--force-confdef --force-confold)
install() {
    apt-get -qq -y --no-install-recommends -o APT::Get::AutomaticRemove=false -o DPkg::Lock::Timeout=600 \
        -o "Dir::Etc::Preferences=$preferences" "${keep[@]/#/-oDPkg::Options::=}" "$@"
}

# What was broken off, by a power cut, say, is ended first, and what a package from elsewhere still lacks comes.
dpkg "${keep[@]}" --configure -a >/dev/null 2>&1 || true
install --fix-broken --no-remove install >/dev/null 2>&1 || true

plan=$(install -o quiet=1 --simulate satisfy "$1" 2>&1) || { printf '%s\n' "$plan" "$said"; exit 1; }
# Nothing is removed for a game, but for its own successor: in Debian 13, libcurl4t64 takes the place of libcurl4.
for name in $(sed -n 's/^Remv \([^ :]*\).*/\1/p' <<<"$plan"); do
    [[ $plan != *"Inst ${name}t64"[\ :]* ]] || continue
    echo "Nothing was installed, for that would remove $name. If you can do without it, remove it yourself."
    exit 1
done
install satisfy "$1" >/dev/null
