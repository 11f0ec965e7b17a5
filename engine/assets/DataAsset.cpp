#include "engine/assets/DataAsset.h"

#include <fmt/format.h>

#include <utility>
#include <vector>

#include "engine/assets/Assets.h"
#include "engine/assets/AuthoredType.h"
#include "engine/assets/DataFile.h"
#include "engine/base/Error.h"
#include "engine/base/Files.h"
#include "engine/base/JsonParse.h"
#include "engine/base/Log.h"

namespace Engine {

namespace {

// Held for the whole game: a second object would have none of the first one's state and listeners.
std::vector<Share<DataAsset>>& Held() {
    static auto& held = *new std::vector<Share<DataAsset>>();
    return held;
}

}  // namespace

Assets::Finish DataFile::Read(const std::filesystem::path& file) {
    return [content = std::make_shared<const JsonValue>(
                ParseContent(Files::Read(file), file.string()))] { return Make(content); };
}

Share<Asset> DataFile::Make(const std::shared_ptr<const JsonValue>& content) {
    const JsonValue* name =
        content->is_object() ? content->get_object().if_contains("Type") : nullptr;
    if (!name || !name->is_string()) throw Error("a data asset begins with its \"Type\"");
    const AuthoredType* type = AuthoredType::Find(std::string_view(name->get_string()));
    const Share<Referable> made = type && type->Create ? type->Create() : nullptr;
    auto* asset = dynamic_cast<DataAsset*>(made.Get());
    if (!asset)
        throw Error(fmt::format("there is no data asset of type \"{}\"",
                                std::string_view(name->get_string())));
    asset->_type = type;
    asset->_content = content;
    Held().emplace_back(asset);
    return Share<Asset>(asset);
}

void DataFile::ReleaseAll() {
    // What ends with one may still ask for another.
    const std::vector<Share<DataAsset>> last = std::exchange(Held(), {});
}

void DataAsset::OnLoaded() {
    // Its address leads here by now, so that records may refer to each other in rings.
    const auto content = std::move(_content);
    JsonReader reader;
    reader.RejectsUnknownMembers = true;
    for (const auto& [key, value] : content->get_object()) {
        if (key == "Type") continue;
        // Whatever can't be read costs only itself.
        reader.Report = [&](const std::string& problem) {
            Log::Error(fmt::format("{}: \"{}\": {}", Address(), std::string_view(key), problem));
        };
        try {
            const AuthoredType::Field* field = _type->FindField(key);
            if (!field) throw Error("there is no such member");
            field->Read(*this, value, reader);
        } catch (const std::exception& problem) {
            reader.Report(problem.what());
        }
    }
    OnRead();
}

namespace {

const bool isDataAssetRegistered = Assets::Register(std::string(DataAsset::Kind), &DataFile::Read);

}  // namespace

}  // namespace Engine
