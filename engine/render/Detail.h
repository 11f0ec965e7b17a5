#pragma once

namespace Engine {

/// What a quality level of the device means for the drawing.
struct Detail {
    int ShadowMapSize = 0;  // texels a side; 0 draws no shadows
    bool SmoothsEdges = false;
    float Anisotropy = 1;      // samples of pictures that are seen at an angle
    float DetailDistance = 1;  // times the distance at which lesser levels of detail take over
    float ParticleShare = 1;   // of those that an effect asks for

    /// Of the level in force.
    static const Detail& Current();
};

}  // namespace Engine
