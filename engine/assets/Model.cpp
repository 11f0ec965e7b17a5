/*
 * Turns a binary glTF file into the engine's own lists of nodes, pictures, materials, meshes,
 * skins and clips. tinygltf parses the file, then ModelReader converts one list after another,
 * mirroring the space and turning light into screen colours on the way. Nodes are reordered, so
 * references to them go through a table; the other lists keep the file's order, and indices into
 * them stay as they are. Bad data throws, and ModelFile::Read adds the path to the message. The
 * loader registers itself with the assets at start.
 */
#include "engine/assets/Model.h"

#include <fmt/format.h>
#include <tiny_gltf.h>

#include <cmath>
#include <cstring>
#include <functional>

#include "engine/assets/Assets.h"
#include "engine/base/Error.h"

namespace Engine {
namespace {

// Model files have x to the left, the game has it to the right. All that is read is mirrored here.
Vector3 Mirrored(Vector3 v) {
    return {-v.X, v.Y, v.Z};
}
Quaternion Mirrored(Quaternion q) {
    // Mirroring x reverses turns about y and z and leaves those about x: 90 degrees about y become
    // -90.
    return {q.X, -q.Y, -q.Z, q.W};
}
Matrix4 Mirrored(Matrix4 m) {
    // This equals mirroring before and after the matrix. Entries that link x with another axis
    // change sign once; M[0] would change twice and so stays.
    for (const int crossing : {1, 2, 3, 4, 8, 12})
        m.M[crossing] = -m.M[crossing];
    return m;
}

// Files hold light, the game holds colours as seen on the screen.
float Seen(float light) {
    // The sRGB curve: a straight line near black, a power above it. Light of 0.5 becomes about
    // 0.735.
    return light <= 0.0031308f ? light * 12.92f : 1.055f * std::pow(light, 1 / 2.4f) - 0.055f;
}
Color Seen(const std::vector<double>& light, Color fallback) {
    // Too few numbers count as no colour at all. Alpha is no light, so it is passed on
    // unconverted, and is 1 when absent.
    if (light.size() < 3) return fallback;
    return {Seen(float(light[0])), Seen(float(light[1])), Seen(float(light[2])),
            light.size() > 3 ? float(light[3]) : 1};
}

class ModelReader {
public:
    // Keeps references to both, so they must outlive the reader.
    ModelReader(const tinygltf::Model& file, ModelFile& model) : _file(file), _model(model) {}

    void Read() {
        // Has to run first, because ReadSkin and ReadClip look up the new places of nodes.
        SortNodes();
        for (const tinygltf::Image& image : _file.images)
            _model.Pictures.push_back(ReadPicture(image));
        for (const tinygltf::Material& material : _file.materials)
            _model.Materials.push_back(ReadMaterial(material));
        for (const tinygltf::Mesh& mesh : _file.meshes)
            _model.Meshes.push_back(ReadMesh(mesh));
        for (const tinygltf::Skin& skin : _file.skins)
            _model.Skins.push_back(ReadSkin(skin));
        for (const tinygltf::Animation& clip : _file.animations)
            _model.Clips.push_back(ReadClip(clip));
    }

private:
    // Parents come first, so that one pass places them all.
    void SortNodes() {
        // -1 marks a node that has no place yet; AddNode relies on it.
        _placeOf.assign(_file.nodes.size(), -1);
        std::vector<bool> isChild(_file.nodes.size());
        // The checked access throws on a child that the file does not have.
        for (const tinygltf::Node& node : _file.nodes)
            for (const int child : node.children)
                isChild.at(child) = true;
        // Nodes that nobody names as a child are the roots, and each one brings in its whole tree.
        for (std::size_t i = 0; i < _file.nodes.size(); ++i)
            if (!isChild[i]) AddNode(int(i), -1);
    }

    void AddNode(int index, int parent) {
        const tinygltf::Node& node = _file.nodes.at(index);
        // Catches a node with two parents, and also ends the recursion when children lead back to
        // a node above them.
        if (_placeOf[index] >= 0) throw Error("a node stands in two places");
        // Taken before the node is pushed, so it is the index that the node is about to get. If
        // node 2 is a root with child 0, node 2 gets place 0 and node 0 gets place 1.
        _placeOf[index] = int(_model.Nodes.size());
        ModelNode added;
        added.Name = node.name;
        added.Parent = parent;
        added.Mesh = node.mesh;
        added.Skin = node.skin;
        // tinygltf leaves these lists empty when the file says nothing, and the defaults of
        // ModelNode then hold.
        if (node.translation.size() == 3)
            added.Position =
                Mirrored(Vector3(float(node.translation[0]), float(node.translation[1]),
                                 float(node.translation[2])));
        if (node.rotation.size() == 4)
            added.Rotation = Mirrored(Quaternion{float(node.rotation[0]), float(node.rotation[1]),
                                                 float(node.rotation[2]), float(node.rotation[3])});
        // Not mirrored: stretching along x is the same in both directions.
        if (node.scale.size() == 3)
            added.Scale = {float(node.scale[0]), float(node.scale[1]), float(node.scale[2])};
        _model.Nodes.push_back(std::move(added));
        const int place = _placeOf[index];
        for (const int child : node.children)
            AddNode(child, place);
    }

    static PictureFile ReadPicture(const tinygltf::Image& image) {
        // Only four channels of 8 bits are let through, because the bytes are copied as they are
        // and nothing later converts them.
        if (image.component != 4 || image.bits != 8) throw Error("a picture of an unknown form");
        PictureFile picture;
        picture.Width = image.width;
        picture.Height = image.height;
        const auto* first = reinterpret_cast<const std::byte*>(image.image.data());
        picture.Pixels.assign(first, first + image.image.size());
        return picture;
    }

    int PictureOf(int texture) const {
        // Goes from the texture to its image, whose index is also the place in Pictures. -1 stands
        // for no picture.
        return texture < 0 ? -1 : _file.textures.at(texture).source;
    }

    ModelMaterial ReadMaterial(const tinygltf::Material& material) const {
        const tinygltf::PbrMetallicRoughness& surface = material.pbrMetallicRoughness;
        ModelMaterial read;
        read.Name = material.name;
        read.BaseColor = Seen(surface.baseColorFactor, {});
        // The fallbacks differ: a missing emission is black, so that the material does not glow.
        read.Emission = Seen(material.emissiveFactor, {0, 0, 0, 1});
        read.Roughness = float(surface.roughnessFactor);
        read.Metallic = float(surface.metallicFactor);
        read.Picture = PictureOf(surface.baseColorTexture.index);
        read.SurfacePicture = PictureOf(surface.metallicRoughnessTexture.index);
        // Only "BLEND" counts; the glTF mode "MASK" is read as not transparent.
        read.IsTransparent = material.alphaMode == "BLEND";
        read.IsSeenFromBothSides = material.doubleSided;
        return read;
    }

    // Calls `take` with the numbers of each entry: whole ones as they are, or as shares if they
    // mean that.
    void ForEach(int accessor,
                 const std::function<void(const float* values, int count)>& take) const {
        const tinygltf::Accessor& access = _file.accessors.at(accessor);
        const int count = tinygltf::GetNumComponentsInType(std::uint32_t(access.type));
        std::array<float, 16> values{};
        // In glTF, an accessor without a buffer view stands for zeros, so `take` gets the
        // untouched array once for each entry.
        if (access.bufferView < 0) {
            for (std::size_t i = 0; i < access.count; ++i)
                take(values.data(), count);
            return;
        }
        const tinygltf::BufferView& view = _file.bufferViews.at(access.bufferView);
        const std::vector<unsigned char>& bytes = _file.buffers.at(view.buffer).data;
        // The distance between entries, which is larger than an entry when several attributes are
        // interleaved.
        const int stride = access.ByteStride(view);
        const int size = tinygltf::GetComponentSizeInBytes(std::uint32_t(access.componentType));
        const std::size_t first = view.byteOffset + access.byteOffset;
        // More than 16 numbers would overrun `values`, and tinygltf reports unknown types and
        // strides as -1.
        if (stride <= 0 || size <= 0 || count <= 0 || count > 16)
            throw Error("data of an unknown form");
        // The last entry needs only its own bytes, not a full stride: 3 entries of 12 bytes at
        // stride 16 need 2 * 16 + 12 = 44. The test for a count above 0 comes first because count
        // - 1 would wrap around at 0.
        if (access.count > 0 && first + (access.count - 1) * stride + size * count > bytes.size())
            throw Error("data beyond the end of the file");
        for (std::size_t i = 0; i < access.count; ++i) {
            const unsigned char* at = bytes.data() + first + i * stride;
            for (int k = 0; k < count; ++k)
                values[k] = Number(at + k * size, access.componentType, access.normalized);
            // The array is used again for the next entry, so `take` has to copy what it wants to
            // keep.
            take(values.data(), count);
        }
    }

    static float Number(const unsigned char* at, int type, bool isShare) {
        // The argument only tells the type; its value is overwritten. memcpy is used because the
        // bytes may lie at an address not aligned for T.
        const auto read = [&]<class T>(T value) {
            std::memcpy(&value, at, sizeof(T));
            // A share is divided by the largest value of its type: the unsigned byte 51 becomes 51
            // / 255 = 0.2.
            return isShare ? float(value) / float(std::numeric_limits<T>::max()) : float(value);
        };
        switch (type) {
            case TINYGLTF_COMPONENT_TYPE_BYTE:
                return read(std::int8_t());
            case TINYGLTF_COMPONENT_TYPE_UNSIGNED_BYTE:
                return read(std::uint8_t());
            case TINYGLTF_COMPONENT_TYPE_SHORT:
                return read(std::int16_t());
            case TINYGLTF_COMPONENT_TYPE_UNSIGNED_SHORT:
                return read(std::uint16_t());
            case TINYGLTF_COMPONENT_TYPE_FLOAT:
                // Floats are never shares; dividing by the largest float would crush them. The
                // lambda captures by reference and so sees the change.
                isShare = false;
                return read(float());
            default:
                throw Error("numbers of an unknown form");
        }
    }

    std::vector<std::uint32_t> ReadIndices(const tinygltf::Primitive& primitive,
                                           std::size_t vertices) const {
        std::vector<std::uint32_t> indices;
        // Without an index list the vertices form triangles in the order they stand in, so the
        // indices simply count up.
        if (primitive.indices < 0) {
            for (std::size_t i = 0; i < vertices; ++i)
                indices.push_back(std::uint32_t(i));
            return indices;
        }
        const tinygltf::Accessor& access = _file.accessors.at(primitive.indices);
        // Floats are exact for whole numbers only up to 16777216; 16777217 would already come out
        // as its neighbour. The smaller index types fit and go through ForEach.
        if (access.componentType == TINYGLTF_COMPONENT_TYPE_UNSIGNED_INT) {
            // A float could not hold them all.
            const tinygltf::BufferView& view = _file.bufferViews.at(access.bufferView);
            const std::vector<unsigned char>& bytes = _file.buffers.at(view.buffer).data;
            const std::size_t first = view.byteOffset + access.byteOffset;
            // Checked before the copy, at four bytes for each index and with no gaps between them.
            if (first + access.count * 4 > bytes.size())
                throw Error("data beyond the end of the file");
            indices.resize(access.count);
            std::memcpy(indices.data(), bytes.data() + first, access.count * 4);
        } else {
            ForEach(primitive.indices,
                    [&](const float* v, int) { indices.push_back(std::uint32_t(v[0])); });
        }
        // Later code such as RecomputeNormals uses indices unchecked, so each must name a vertex
        // of this primitive.
        for (const std::uint32_t index : indices)
            if (index >= vertices) throw Error("a triangle without a corner");
        return indices;
    }

    Share<Mesh> ReadMesh(const tinygltf::Mesh& file) const {
        Share<Mesh> mesh = MakeShare<Mesh>();
        mesh->Name = file.name;
        for (const tinygltf::Primitive& primitive : file.primitives) {
            // A mode of -1 means that none was set and is taken as triangles. Strips, fans, lines
            // and points are left out and get no part.
            if (primitive.mode != TINYGLTF_MODE_TRIANGLES && primitive.mode != -1) continue;
            // All primitives share the lists of one mesh, while their indices start at 0: with 100
            // vertices already there, index 2 becomes 102.
            const auto first = std::uint32_t(mesh->Positions.size());
            ReadVertices(primitive, *mesh);
            const std::vector<std::uint32_t> indices =
                ReadIndices(primitive, mesh->Positions.size() - first);
            MeshPart part;
            if (primitive.material >= 0)
                part.Material = _file.materials.at(primitive.material).name;
            part.FirstIndex = std::uint32_t(mesh->Indices.size());
            // Rounds down to whole triangles, 8 to 6, which matches what the loop below pushes.
            part.IndexCount = std::uint32_t(indices.size() / 3 * 3);
            for (std::size_t i = 0; i + 2 < indices.size(); i += 3)
                for (const int corner : {0, 2, 1})  // mirrored, so the other way round
                    mesh->Indices.push_back(first + indices[i + corner]);
            mesh->Parts.push_back(std::move(part));
        }
        // One primitive without normals is enough to have them worked out anew for the entire
        // mesh.
        if (mesh->Normals.size() != mesh->Positions.size()) mesh->RecomputeNormals();
        return mesh;
    }

    void ReadVertices(const tinygltf::Primitive& primitive, Mesh& mesh) const {
        const std::size_t first = mesh.Positions.size();
        // An attribute that the primitive lacks calls nothing, so its list stays as long as it
        // was.
        const auto read = [&](const char* name,
                              const std::function<void(const float*, int)>& take) {
            const auto found = primitive.attributes.find(name);
            if (found != primitive.attributes.end()) ForEach(found->second, take);
        };
        read("POSITION", [&](const float* v, int) {
            mesh.Positions.push_back(Mirrored(Vector3{v[0], v[1], v[2]}));
        });
        read("NORMAL", [&](const float* v, int) {
            mesh.Normals.push_back(Mirrored(Vector3{v[0], v[1], v[2]}));
        });
        read("TEXCOORD_0", [&](const float* v, int) { mesh.TexCoords.push_back({v[0], v[1]}); });
        // Vertex colours are light like those of materials. With three numbers alpha is 1, as v[3]
        // would not belong to the entry.
        read("COLOR_0", [&](const float* v, int count) {
            mesh.Colors.push_back(Color{Seen(v[0]), Seen(v[1]), Seen(v[2]), count > 3 ? v[3] : 1});
        });
        read("JOINTS_0", [&](const float* v, int) {
            mesh.Joints.push_back(
                {std::uint8_t(v[0]), std::uint8_t(v[1]), std::uint8_t(v[2]), std::uint8_t(v[3])});
        });
        read("WEIGHTS_0",
             [&](const float* v, int) { mesh.Weights.push_back({v[0], v[1], v[2], v[3]}); });

        // A list that only some parts have is filled up with what changes nothing.
        const std::size_t count = mesh.Positions.size();
        // Pads a list at its end when this primitive lacks the attribute: with 100 vertices before
        // and 150 now, a list of 100 grows to 150. An empty list stays empty, since no part has
        // needed it so far.
        const auto fill = [&](auto& list, auto value) {
            if (list.size() > count ||
                (!list.empty() && list.size() != first && list.size() != count))
                throw Error("lists of different lengths");
            if (!list.empty()) list.resize(count, value);
        };
        // Pads at the front when the attribute first appears here: with the same numbers, a list
        // of 50 gets 100 entries put before it.
        const auto begin = [&](auto& list, auto value) {
            if (first > 0 && list.size() == count - first) list.insert(list.begin(), first, value);
        };
        // Has to come before the fills, which would throw on a list still holding only this
        // primitive's entries.
        begin(mesh.TexCoords, Vector2());
        begin(mesh.Colors, PackedColor());
        begin(mesh.Joints, std::array<std::uint8_t, 4>{});
        // Full weight on the first joint keeps the sum at 1.
        begin(mesh.Weights, std::array<float, 4>{1, 0, 0, 0});
        fill(mesh.TexCoords, Vector2());
        fill(mesh.Colors, PackedColor());
        fill(mesh.Joints, std::array<std::uint8_t, 4>{});
        fill(mesh.Weights, std::array<float, 4>{1, 0, 0, 0});
        if (mesh.Joints.size() != mesh.Weights.size()) throw Error("joints without weights");
    }

    ModelSkin ReadSkin(const tinygltf::Skin& file) const {
        ModelSkin skin;
        // Only the node numbers are translated. The order stays, because the joints of vertices
        // are places in this list.
        for (const int joint : file.joints)
            skin.Joints.push_back(_placeOf.at(joint));
        if (file.inverseBindMatrices >= 0)
            ForEach(file.inverseBindMatrices, [&](const float* values, int) {
                Matrix4 toJoint;
                std::copy_n(values, 16, toJoint.M.begin());
                skin.ToJoints.push_back(Mirrored(toJoint));
            });
        // Makes one matrix for each joint: missing ones are default-built, surplus ones dropped.
        skin.ToJoints.resize(skin.Joints.size());
        return skin;
    }

    ModelClip ReadClip(const tinygltf::Animation& file) const {
        ModelClip clip;
        clip.Name = file.name;
        for (const tinygltf::AnimationChannel& channel : file.channels) {
            // Channels that name no node or that move morph weights have no track here.
            if (channel.target_node < 0 || channel.target_path == "weights") continue;
            const tinygltf::AnimationSampler& sampler = file.samplers.at(channel.sampler);
            // Spline keys hold a value between two tangents, three entries for each time, whereas
            // a track expects one.
            if (sampler.interpolation == "CUBICSPLINE")
                throw Error("clip " + file.name + " has spline keys");
            ModelTrack track;
            track.Node = _placeOf.at(channel.target_node);
            track.IsStepped = sampler.interpolation == "STEP";
            track.Moves = channel.target_path == "rotation" ? ModelTrack::Target::Rotation
                          : channel.target_path == "scale"  ? ModelTrack::Target::Scale
                                                            : ModelTrack::Target::Position;
            // The sampler's input holds the times and its output the values. Moves is already set
            // by now, as AddKey depends on it.
            ForEach(sampler.input, [&](const float* v, int) { track.Times.push_back(v[0]); });
            ForEach(sampler.output, [&](const float* v, int) { AddKey(track, v); });
            // The clip lasts until the latest final key among its tracks.
            if (!track.Times.empty()) clip.Length = std::max(clip.Length, track.Times.back());
            clip.Tracks.push_back(std::move(track));
        }
        return clip;
    }

    static void AddKey(ModelTrack& track, const float* v) {
        if (track.Moves == ModelTrack::Target::Rotation) {
            const Quaternion q = Mirrored(Quaternion{v[0], v[1], v[2], v[3]});
            // Values is one flat list with four numbers for a rotation and three for anything
            // else, so key 2 of a rotation starts at 8.
            track.Values.insert(track.Values.end(), {q.X, q.Y, q.Z, q.W});
            return;
        }
        Vector3 value{v[0], v[1], v[2]};
        // Only positions are mirrored here; a scale has no direction.
        if (track.Moves == ModelTrack::Target::Position) value = Mirrored(value);
        track.Values.insert(track.Values.end(), {value.X, value.Y, value.Z});
    }

    const tinygltf::Model& _file;
    ModelFile& _model;
    std::vector<int> _placeOf;  // of the file's nodes in ours
};

Assets::Finish ReadModel(const std::filesystem::path& path) {
    // Shared by pointer, since the meshes in it are counted on one thread at a time.
    auto file = std::make_shared<ModelFile>(ModelFile::Read(path));
    // Moves the content out of the shared file, so the returned function gives a full model only
    // on its first call.
    return [file] { return MakeShare<Model>(std::move(*file)); };
}

// The constant exists for its initialiser, which registers the reader while statics are set up.
const bool isModelRegistered = Assets::Register(std::string(Model::Kind), &ReadModel);

}  // namespace

ModelFile ModelFile::Read(const std::filesystem::path& path) {
    tinygltf::TinyGLTF loader;
    tinygltf::Model file;
    std::string error, warning;
    if (!loader.LoadBinaryFromFile(&file, &error, &warning, path.string()))
        throw Error(fmt::format("{}: not a model ({})", path.string(), error));
    // Failed range checks of at() are caught here as well, so they too reach the caller as an
    // Error that names the file.
    try {
        ModelFile model;
        ModelReader(file, model).Read();
        return model;
    } catch (const std::exception& failure) {
        throw Error(fmt::format("{}: {}", path.string(), failure.what()));
    }
}

int ModelFile::FindNode(std::string_view name) const {
    // Names may repeat; the first node in the sorted order wins, so a parent comes before its
    // children.
    for (std::size_t i = 0; i < Nodes.size(); ++i)
        if (Nodes[i].Name == name) return int(i);
    return -1;
}

Matrix4 ModelFile::PlaceOf(int node) const {
    const ModelNode& found = Nodes.at(node);
    const Matrix4 place = Matrix4::Pose(found.Position, found.Rotation, found.Scale);
    // The parent's matrix stands on the left, so a point goes through the node's own pose first
    // and the root's last. The recursion ends because SortNodes puts each parent at a smaller
    // place.
    return found.Parent < 0 ? place : PlaceOf(found.Parent) * place;
}

}  // namespace Engine
