/*
 * Reads an object file and turns it into a shared asset, whose original is taken apart when the
 * asset goes.
 */
#include "engine/scene/Template.h"

#include "engine/assets/Assets.h"
#include "engine/base/Json.h"
#include "engine/base/JsonParse.h"
#include "engine/scene/Lifecycle.h"
#include "engine/scene/SceneFile.h"

namespace Engine {
namespace {

Assets::Finish ReadTemplate(const std::filesystem::path& file) {
    // The file is read at once, but its objects are built only when the returned function runs.
    return [file, content = SceneFile::Read(file)] {
        return Share<Asset>(new Template(SceneFile::Build(content, file.string())));
    };
}

const bool isRegistered = Assets::Register(std::string(Template::Kind), &ReadTemplate);

}  // namespace

Template::~Template() {
    Lifecycle::TakeApart(*_original);
}

}  // namespace Engine
