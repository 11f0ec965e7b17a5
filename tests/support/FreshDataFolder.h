#pragma once

#include <stdlib.h>

#include <filesystem>
#include <string>

#include "engine/base/DataFolder.h"
#include "engine/base/Files.h"

/// An empty data folder for as long as this object lives; it goes with everything in it.
class FreshDataFolder {
public:
    FreshDataFolder() {
        std::string name = std::filesystem::temp_directory_path() / "gridvane-test-XXXXXX";
        Path = mkdtemp(name.data());
        Engine::DataFolder::Set(Path);
    }
    ~FreshDataFolder() { Engine::Files::DeleteFolder(Path); }

    std::filesystem::path Path;
};
