#pragma once

#include <filesystem>
#include <string>
#include <vector>

#include "engine/assets/Mesh.h"
#include "engine/assets/Picture.h"
#include "engine/base/Color.h"
#include "engine/base/Quaternion.h"
#include "engine/base/Share.h"

namespace Engine {

/// Nodes name each other, meshes, skins and materials by their place in the model's lists; -1 is
/// none.
struct ModelNode {
    std::string Name;
    int Parent = -1;  // always an earlier node
    Vector3 Position;
    Quaternion Rotation;
    Vector3 Scale = Vector3::One;
    int Mesh = -1;
    int Skin = -1;
};

struct ModelMaterial {
    std::string Name;
    Color BaseColor;
    Color Emission{0, 0, 0, 1};
    float Roughness = 1;
    float Metallic = 0;
    int Picture = -1;         // multiplies the colour
    int SurfacePicture = -1;  // roughness in green, metal share in blue; multiplies both
    bool IsTransparent = false;
    bool IsSeenFromBothSides = false;
};

struct ModelSkin {
    std::vector<int> Joints;        // nodes
    std::vector<Matrix4> ToJoints;  // from the mesh to each joint in its rest pose
};

/// How one node moves in a clip. Rotations have four numbers a key, the others three.
struct ModelTrack {
    enum class Target { Position, Rotation, Scale };
    int Node = -1;
    Target Moves = Target::Position;
    bool IsStepped = false;
    std::vector<float> Times;  // seconds
    std::vector<float> Values;
};

struct ModelClip {
    std::string Name;
    float Length = 0;  // seconds
    std::vector<ModelTrack> Tracks;
};

/// All that a model file holds, in game coordinates and with its names kept: liveries, tyres and
/// levels of detail are found by them.
struct ModelFile {
    std::vector<ModelNode> Nodes;
    std::vector<Share<Mesh>> Meshes;
    std::vector<ModelMaterial> Materials;
    std::vector<PictureFile> Pictures;
    std::vector<ModelSkin> Skins;
    std::vector<ModelClip> Clips;

    /// From .glb. Throws an Error that names the file.
    static ModelFile Read(const std::filesystem::path& path);

    int FindNode(std::string_view name) const;
    /// From the node to the model, at rest.
    Matrix4 PlaceOf(int node) const;
};

class Model : public Asset, public ModelFile {
public:
    static constexpr std::string_view Kind = "Model";

    explicit Model(ModelFile file) : ModelFile(std::move(file)) {}
};

}  // namespace Engine
