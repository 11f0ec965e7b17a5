#pragma once

#include "engine/physics/MeshCollider.h"
#include "engine/scene/Object.h"
#include "game/core/constants/Layers.h"

namespace Zelvic {

/// Endless level ground, for vehicles to be tried out and measured on.
inline void AddPlain() {
    constexpr float half = 1000;  // m
    constexpr float cell = 20;    // m
    const auto plain = Engine::MakeShare<Engine::Mesh>();
    for (float x = -half; x < half; x += cell)
        for (float z = -half; z < half; z += cell)
            plain->AddQuad({x, 0, z}, {x, 0, z + cell}, {x + cell, 0, z + cell}, {x + cell, 0, z},
                           {});
    Engine::Object& ground = Engine::Object::Create("Ground");
    ground.SetLayer(Layers::GROUND);
    ground.Add<Engine::MeshCollider>().SetMesh(plain);
}

}  // namespace Zelvic
