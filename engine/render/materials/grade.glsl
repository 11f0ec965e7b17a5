// The look of all that cameras show: fuller colours, and a soft S in the contrast.
vec3 graded(vec3 color) {
    vec3 full = clamp(mix(vec3(dot(color, vec3(0.30, 0.59, 0.11))), color, 1.2), 0.0, 1.0);
    return mix(full, full * full * (3.0 - 2.0 * full), 0.3);
}
