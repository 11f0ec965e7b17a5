// Masks, each as two rows that lead from the canvas to -1 … 1 inside it.
float insideMasks(vec4 place) {
#if defined(MASKED)
    float inside = 1.0;
    for (int i = 0; i < materialParams.maskCount; ++i) {
        vec2 at = abs(vec2(dot(materialParams.masks[2 * i], place), dot(materialParams.masks[2 * i + 1], place)));
        vec2 share = clamp((1.0 - at) / max(fwidth(at), vec2(1e-6)) + 0.5, 0.0, 1.0);
        inside *= share.x * share.y;
    }
    return inside;
#else
    return 1.0;
#endif
}
