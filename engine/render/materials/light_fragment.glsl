#include "dither.glsl"
#include "fog.glsl"

// How much of the sun gets here. Filament's own filter takes four samples and then some; the map is sharp
// enough for one, which the driver already blends from four texels. Where nothing moves, one sees these all the same,
// and a soft edge needs four samples.
float sunShare(bool isSoft) {
#if defined(HAS_DIRECTIONAL_LIGHTING) && defined(HAS_SHADOWING)
    if ((frameUniforms.directionalShadows & 1u) != 0u) {
        vec3 place = getLightSpacePosition();
        // Far away the map's texels are coarse, and steep faces would shade themselves in teeth.
        float metres = 1.0 / gl_FragCoord.w;
        place.z += 2.0 * fwidth(place.z) * clamp(metres / 20.0 - 1.0, 0.0, 1.0);
        place.z = clamp(place.z, 0.0, 1.0);
        float share;
        if (isSoft) {
            vec2 texel = 1.0 / vec2(textureSize(light_shadowMap, 0).xy);
            share = 0.25 * (texture(light_shadowMap, vec4(place.xy + texel * vec2(-1.9, -0.7), 0.0, place.z))
                          + texture(light_shadowMap, vec4(place.xy + texel * vec2(0.7, -1.9), 0.0, place.z))
                          + texture(light_shadowMap, vec4(place.xy + texel * vec2(1.9, 0.7), 0.0, place.z))
                          + texture(light_shadowMap, vec4(place.xy + texel * vec2(-0.7, 1.9), 0.0, place.z)));
        } else {
            share = texture(light_shadowMap, vec4(place.xy, 0.0, place.z));
        }
        return mix(1.0, share, SHADOW_STRENGTH);
    }
#endif
    return 1.0;
}

float sunShare() {
    return sunShare(false);
}

// The finished colour leaves by the way for light that is added last: Filament multiplies the base colour
// with its own, slower shadow, which this leaves without effect.
void finish(inout MaterialInputs material, vec3 seen) {
#if defined(FADING)
    // Through a fine grid, which needs no order of drawing and shows no inside.
    if (dither() >= materialParams._Opacity) discard;
#endif
    material.baseColor = vec4(0.0);
    material.postLightingColor = vec4(mix(seen, FOG_COLOR, fogShare()), 1.0);
}
