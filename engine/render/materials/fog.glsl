#include "light.glsl"

float fogShare() {
    float distance = max(1.0 / gl_FragCoord.w - FOG_START, 0.0);
    float thin = exp2(-distance * (FOG_GROWTH.y + FOG_GROWTH.z * distance));
    return clamp(1.0 - thin + FOG_GROWTH.x * distance, 0.0, 1.0);
}
