#!/usr/bin/env bash
# Proves that ./play and ./check need nothing but Debian and git: makes an empty system in a folder, clones
# the last commit into it, and runs both there. It takes its packages from where this machine takes its own.
#     sudo tools/try-fresh-system.sh [RELEASE [FOLDER]]      RELEASE is bookworm (Debian 12) or trixie (13)
set -euo pipefail
cd "$(dirname "$0")/.."
release=${1:-bookworm}
folder=${2:-$(mktemp -d /var/tmp/fresh-system-XXXX)}
command -v debootstrap >/dev/null || apt-get -qq install -y --no-install-recommends debootstrap

here=$(. /etc/os-release && echo "$VERSION_CODENAME")
source=$(apt-get indextargets --format '$(REPO_URI)' 'Created-By: Packages' "Codename: $here" | head -n 1)
debootstrap --variant=minbase --include=git,ca-certificates "$release" "$folder" "$source"
cp -r /etc/apt/apt.conf.d "$folder/etc/apt/"
cp /etc/resolv.conf "$folder/etc/resolv.conf"

for place in proc sys dev; do mount --rbind --make-rslave "/$place" "$folder/$place"; done
mount -t tmpfs -o size=64m,nosuid,nodev,noexec shm "$folder/dev/shm"  # as in a container
trap 'for place in proc sys dev; do umount -l "$folder/$place"; done' EXIT

git clone -q . "$folder/root/the game" # a path with a space
run() { chroot "$folder" /usr/bin/env -i HOME=/root PATH=/usr/sbin:/usr/bin:/sbin:/bin "$@" </dev/null; }
run bash -c 'cd "/root/the game" && ./play --headless --script tests/play/first-steps.txt'
run bash -c 'cd "/root/the game" && ./check'
echo "A fresh system plays and checks. It stays in $folder."
