/*
 * Parses a test's JSON, builds it like a scene file and attaches it to the active scene.
 */
#include "support/EngineTest.h"

#include "engine/base/JsonParse.h"

namespace Engine {

Object& EngineTest::Build(const std::string& json) {
    return Scenes::Active().Attach(SceneFile::Build(ParseContent(json, "test"), "test"));
}

}  // namespace Engine
