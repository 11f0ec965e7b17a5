#pragma once

#include <filesystem>

#include "game/gamestate/local/ISaveLoadService.h"

namespace Orvane::LocalSave {

class FileSavingService : public ISaveLoadService {
public:
    FileSavingService();

    void Save() override;
    /// A file that can't be read is set aside, and the defaults take its place.
    Engine::Share<LocalData> Load() override;
    void Delete() override;

private:
    Engine::Share<LocalData> Read() const;

    std::filesystem::path _file;
    Engine::Share<LocalData> _localData;
};

}  // namespace Orvane::LocalSave
