#!/usr/bin/env bash
# Shows what has changed in how pages look. Keep the pictures of a run (`rm -rf out/before; mv out/pictures out/before`),
# change something, run ./test, then `tools/looks.sh out/before`: it names the pictures that differ and lays each beside the
# earlier one, in out/looks. A change is meant, or a fault; a few come by luck, such as what is still loading.
set -eu
before=$(realpath -e "${1:?name the folder with the pictures of an earlier run}")
cd "$(dirname "$0")/.."
[ -d out/pictures ] || { echo "There are no pictures yet: run ./test." >&2; exit 1; }
rm -rf out/looks
mkdir -p out/looks

look() {  # counts the points that differ, without what only edges and noise make
    local both=("$before/$1" "out/pictures/$1") part
    [ -f "${both[0]}" ] || { echo " new $1"; return; }
    [ -f "${both[1]}" ] || { echo "gone $1"; return; }
    part=$(convert "${both[@]}" -resize 480x -blur 0x2 -colorspace Gray -compose Difference -composite \
        -threshold 4% -format '%[fx:round(100*mean)]' info:)
    [ "$part" -gt 0 ] || return 0
    convert "${both[@]}" -resize 800x +append "out/looks/$1"
    printf '%3d%% %s\n' "$part" "$1"
}
export -f look
export before
(ls "$before"; ls out/pictures) | sort -u | xargs -P "$(nproc)" -I {} bash -c 'look {}' | sort -rn
