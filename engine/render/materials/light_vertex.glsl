#include "light.glsl"

vec3 lampLight(vec3 place, vec3 normal) {
    vec3 sum = vec3(0.0);
    for (int i = 0; i < LAMPS; ++i) {
        vec3 way = LAMP_PLACE(i) - getWorldOffset() - place;
        float squared = dot(way, way);
        float facing = max(dot(normal, way) * inversesqrt(squared + 0.0001) + 0.25, 0.0);
        sum += LAMP_LIGHT(i) * (facing / (1.0 + squared));
    }
    return sum;
}

// Light on a surface in the sun's shadow and out of it.
void lightVertex(vec3 place, vec3 worldNormal, out vec4 shade, out vec4 sunlit) {
    vec3 normal = normalize(worldNormal);
    vec3 ambient = AMBIENT_LIGHT + AMBIENT_FROM_ABOVE * normal.y + lampLight(place, normal);
    vec3 sun = sunLight() * max(dot(normal, frameUniforms.lightDirection), 0.0);
    shade = vec4(sqrt(ambient), 1.0);
    sunlit = vec4(sqrt(ambient + sun), 1.0);
}
