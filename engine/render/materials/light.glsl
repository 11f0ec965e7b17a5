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
#define LAMPS              2

vec3 sunLight() {
    return frameUniforms.lightColorIntensity.rgb * frameUniforms.lightColorIntensity.w;
}

// What a smooth surface mirrors: haze at the horizon, the sky above it, the ground below.
vec3 mirroredWorld(float up) {
    vec3 above = sqrt(AMBIENT_LIGHT + AMBIENT_FROM_ABOVE) * 1.2;
    vec3 below = sqrt(max(AMBIENT_LIGHT - AMBIENT_FROM_ABOVE, 0.0));
    return up > 0.0 ? mix(FOG_COLOR, above, min(up * 1.7, 1.0)) : mix(FOG_COLOR, below, min(up * -6.0, 1.0));
}
