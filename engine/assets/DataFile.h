#pragma once

#include <boost/json/fwd.hpp>
#include <memory>

#include "engine/assets/Assets.h"

namespace Engine {

/// Reads the files of data assets: { "Type": "SoundList", "Sounds": [ ... ] }.
class DataFile {
public:
    static Assets::Finish Read(const std::filesystem::path& file);
    /// At the end of a game: the next one reads its own.
    static void ReleaseAll();

private:
    static Share<Asset> Make(const std::shared_ptr<const boost::json::value>& content);
};

}  // namespace Engine
