// From 0 to 1, another number for each pixel of the screen, without clumps.
float dither() {
    return fract(52.9829189 * fract(dot(gl_FragCoord.xy, vec2(0.06711056, 0.00583715))));
}
