#!/usr/bin/env bash
# Proves that ./play and ./check need nothing but Debian 12 and git: makes an empty system in a folder, clones
# the last commit into it, and runs both there. It takes its packages from where this machine takes its own.
#     sudo tools/try-fresh-system.sh [FOLDER]
set -euo pipefail
cd "$(dirname "$0")/.."
folder=${1:-$(mktemp -d /var/tmp/fresh-system-XXXX)}
command -v debootstrap >/dev/null || apt-get -qq install -y --no-install-recommends debootstrap

sources=$(apt-get indextargets --format '$(REPO_URI)' 'Created-By: Packages' 'Codename: bookworm' | head -n 1)
debootstrap --variant=minbase --include=git,ca-certificates bookworm "$folder" "$sources"
for part in sources.list sources.list.d apt.conf.d; do
    [ ! -e "/etc/apt/$part" ] || { rm -rf "$folder/etc/apt/$part"; cp -r "/etc/apt/$part" "$folder/etc/apt/$part"; }
done
cp /etc/resolv.conf "$folder/etc/resolv.conf"

for place in proc sys dev; do mount --rbind --make-rslave "/$place" "$folder/$place"; done
trap 'for place in proc sys dev; do umount -l "$folder/$place"; done' EXIT

git clone -q . "$folder/root/the game" # a path with a space
run() { chroot "$folder" /usr/bin/env -i HOME=/root PATH=/usr/sbin:/usr/bin:/sbin:/bin "$@" </dev/null; }
run bash -c 'cd "/root/the game" && ./play --headless --script tests/play/first-steps.txt'
run bash -c 'cd "/root/the game" && ./check'
echo "A fresh system plays and checks. It stays in $folder."
