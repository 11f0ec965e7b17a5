/*
 * Tests reading a glTF model by writing a tiny binary file with tinygltf and reading it back. One
 * test checks that positions, names and winding arrive in the game's coordinates, where X is
 * mirrored. The other checks that the error for an unreadable or inconsistent file names that
 * file.
 */
#include "engine/assets/Model.h"

#include <gtest/gtest.h>
#include <tiny_gltf.h>

#include <cstring>
#include <fstream>

#include "engine/base/Error.h"

namespace Engine {
namespace {

/// A child named first and its parent after it, with one triangle to the file's left.
void WriteTriangle(const std::filesystem::path& path, std::size_t cornerCount = 3) {
    const float corners[] = {1, 0, 0, 1, 1, 0, 2, 0, 0};
    tinygltf::Model file;
    file.buffers.emplace_back().data.resize(sizeof(corners));
    std::memcpy(file.buffers[0].data.data(), corners, sizeof(corners));
    tinygltf::BufferView view;
    view.buffer = 0;
    view.byteLength = sizeof(corners);
    file.bufferViews = {view};
    tinygltf::Accessor access;
    access.bufferView = 0;
    access.componentType = TINYGLTF_COMPONENT_TYPE_FLOAT;
    access.type = TINYGLTF_TYPE_VEC3;
    // Only the stated count changes; the buffer always holds three corners. With 300 the accessor
    // claims 3600 bytes where there are 36.
    access.count = cornerCount;
    access.minValues = {1, 0, 0};
    access.maxValues = {2, 1, 0};
    file.accessors = {access};
    tinygltf::Primitive primitive;
    primitive.attributes["POSITION"] = 0;
    primitive.mode = TINYGLTF_MODE_TRIANGLES;
    primitive.material = 0;
    file.materials.emplace_back().name = "Tyres";
    file.meshes.emplace_back().primitives = {primitive};
    tinygltf::Node child, parent;
    child.name = "Wheel_F";
    child.mesh = 0;
    child.translation = {3, 0, 0};
    parent.name = "Fork";
    parent.translation = {0, 5, 0};
    parent.children = {0};
    file.nodes = {child, parent};
    // The last argument asks for the binary form. A failed ASSERT leaves only this function, so
    // the caller would go on and read whatever is there.
    ASSERT_TRUE(
        tinygltf::TinyGLTF().WriteGltfSceneToFile(&file, path.string(), true, true, false, true));
}

TEST(Model, ComesInGameCoordinatesWithItsNames) {
    const std::filesystem::path path = std::filesystem::path(testing::TempDir()) / "Triangle.glb";
    WriteTriangle(path);
    const ModelFile model = ModelFile::Read(path);

    const int wheel = model.FindNode("Wheel_F");
    ASSERT_GE(wheel, 0);
    // The child's (3, 0, 0) and its parent's (0, 5, 0) add up to (3, 5, 0), and mirroring turns X
    // into -3.
    EXPECT_EQ(model.PlaceOf(wheel).Position(), Vector3(-3, 5, 0));
    const Mesh& mesh = *model.Meshes[model.Nodes[wheel].Mesh];
    EXPECT_EQ(mesh.Parts[0].Material, "Tyres");
    // Bounds leave out the node's place: the file's largest X of 2 becomes the smallest, -2.
    EXPECT_EQ(mesh.Bounds().Min, Vector3(-2, 0, 0));
    // In the file it is wound to be seen from behind, and so it still must be.
    EXPECT_EQ(mesh.Normals[0], Vector3(0, 0, -1));
}

TEST(Model, SaysWhichFileIsBroken) {
    const std::filesystem::path path = std::filesystem::path(testing::TempDir()) / "Broken.glb";
    const auto expectNamed = [&] {
        try {
            ModelFile::Read(path);
            ADD_FAILURE();
        } catch (const Error& error) {
            EXPECT_NE(std::string(error.what()).find("Broken.glb"), std::string::npos);
        }
    };
    std::ofstream(path) << "no model";
    expectNamed();
    WriteTriangle(path, 300);  // of which the file holds three
    expectNamed();
}

}  // namespace
}  // namespace Engine
