// What lights a frame, the same for every surface. Colours are mixed as they are seen on the screen, so a
// surface is its colour times the root of the light on it. The numbers travel in the slots that Filament
// has for ambient light, since every shader can read those: gpu/GpuLight.cpp fills them.
#define AMBIENT_LIGHT      frameUniforms.iblSH[0]
#define AMBIENT_FROM_ABOVE frameUniforms.iblSH[1]
#define FOG_COLOR          frameUniforms.iblSH[2]
#define FOG_GROWTH         frameUniforms.iblSH[3]  // by distance: even, exponential, squared exponential
#define LAMP_PLACE(i)      frameUniforms.iblSH[4 + 2 * i]
#define LAMP_LIGHT(i)      frameUniforms.iblSH[5 + 2 * i]
#define FOG_START          frameUniforms.iblSH[8].x
#define SHADOW_STRENGTH    frameUniforms.iblSH[8].y
#define STUDIO_LAMPS       frameUniforms.iblSH[8].z
#define LAMPS              2

vec3 sunLight() {
    return frameUniforms.lightColorIntensity.rgb * frameUniforms.lightColorIntensity.w;
}

// What water mirrors: haze at the horizon, the sky above it, the ground below.
vec3 mirroredSky(float up) {
    vec3 above = sqrt(AMBIENT_LIGHT + AMBIENT_FROM_ABOVE) * 1.2;
    vec3 below = sqrt(max(AMBIENT_LIGHT - AMBIENT_FROM_ABOVE, 0.0));
    return up > 0.0 ? mix(FOG_COLOR, above, min(up * 1.7, 1.0)) : mix(FOG_COLOR, below, min(up * -6.0, 1.0));
}

// What paint, metal and glass mirror. Sharp edges show how their shapes run: outdoors those of a dark line of trees
// under the bright sky, in a studio those of two long lamps.
vec3 mirroredWorld(vec3 way, float grazing) {
    vec3 above = sqrt(AMBIENT_LIGHT + AMBIENT_FROM_ABOVE);
    vec3 below = sqrt(max(AMBIENT_LIGHT - AMBIENT_FROM_ABOVE, 0.0));
    // At a body's rim, what shines would be single white pixels.
    float inside = clamp(4.4 - 5.0 * grazing, 0.0, 1.0);
    if (STUDIO_LAMPS > 0.0) {
        float low = smoothstep(0.02, 0.05, way.y) - smoothstep(0.14, 0.20, way.y);
        float high = smoothstep(0.42, 0.46, way.y) - smoothstep(0.62, 0.74, way.y);
        return mix(below, above, way.y * 0.5 + 0.5) + STUDIO_LAMPS * inside * (low + high);
    }
    float trees = 0.10 + 0.06 * way.x * way.z;
    float bright = mix(2.8, 0.9, smoothstep(0.5, 0.62, way.y));
    vec3 sky = mirroredSky(max(way.y, 0.0)) * mix(1.0, bright, inside);
    return mix(below * (0.5 - 0.5 * min(way.y, 0.0)), sky, smoothstep(trees, trees + 0.07, way.y));
}
