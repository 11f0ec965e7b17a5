#pragma once

#include <filesystem>

#include "game/records/ISaveLoadService.h"

namespace Orvane::LocalSave {

/// Writes at most once a frame, and away from the main thread. On a full disk the game goes on:
/// what couldn't be saved is, as soon as there is room.
class FileSavingService : public ISaveLoadService {
public:
    FileSavingService();

    void Save() override;
    /// A file that can't be read is set aside, and the defaults take its place.
    Engine::Share<const LocalData> Load() override;
    void Delete() override;
    Engine::Task<> OnUnregistered() override;

private:
    Engine::Share<LocalData> Read() const;
    static Engine::Share<LocalData> FromBackup();
    Engine::Task<> WriteChanges();
    Engine::Task<> Write();
    Engine::Task<> TellFailure(const std::exception_ptr& failure);

    std::filesystem::path _file;
    Engine::Share<LocalData> _localData;
    Engine::Task<> _writing;
    bool _isUnsaved = false;
    bool _hasToldFailure = false;
};

}  // namespace Orvane::LocalSave
