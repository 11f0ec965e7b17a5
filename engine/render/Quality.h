#pragma once

#include <span>
#include <string_view>

namespace Engine {

/// What a quality level sets.
struct QualityLevel {
    std::string_view Name;
    int ShadowMapSize;  // texels a side; 0 draws no shadows
    bool SmoothsEdges;
    float DetailDistance;  // times the distance at which lesser levels of detail take over
    float ParticleShare;   // of those that an effect asks for
};

class Quality {
public:
    /// From Low to High, then the same for races.
    static std::span<const QualityLevel> Levels();
    static int Index() { return _index; }
    static const QualityLevel& Level() { return Levels()[_index]; }
    /// Applies all of it at once. An index outside is ignored.
    static void Select(int index);

private:
    static int _index;
};

}  // namespace Engine
