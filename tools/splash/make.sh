#!/usr/bin/env bash
# Draws the start lights of the splash, one picture for each moment: off, one to five columns lit, off.
# Needs ImageMagick; its pictures are committed.
set -euo pipefail
out="$(dirname "$0")/../../content/pictures/splash"
mkdir -p "$out"

lamp() {  # X Y COLOUR GLOW
    printf "fill %s circle %d,%d %d,%d " "$3" "$1" "$2" "$(($1 + 34))" "$2"
}

for lit in 0 1 2 3 4 5; do
    housing="" dark="" bright="" glow=""
    for column in 0 1 2 3 4; do
        x=$((100 + column * 150))
        housing+="fill #14171E roundrectangle $((x - 56)),16 $((x + 56)),224 22,22 "
        for y in 72 168; do
            dark+=$(lamp "$x" "$y" "#2A1518")" "
            if [ "$column" -lt "$lit" ]; then
                bright+=$(lamp "$x" "$y" "#FF2D3C")" "
                glow+="fill #FF2D3C circle $x,$y $((x + 40)),$y "
            fi
        done
    done
    convert -size 800x240 xc:none -draw "$housing $dark" \
        \( -size 800x240 xc:none -draw "${glow:-fill none point 0,0}" -blur 0x16 \) -compose screen -composite \
        -compose over \( -size 800x240 xc:none -draw "${bright:-fill none point 0,0}" \) -composite \
        -strip "PNG32:$out/Lights$lit.png"
done
