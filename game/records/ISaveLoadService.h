#pragma once

#include "engine/base/Signal.h"
#include "game/core/service/IService.h"
#include "game/records/LocalData.h"

namespace Orvane::LocalSave {

/// Keeps the settings of this installation in a file.
class ISaveLoadService : public Service::IService {
public:
    Engine::Signal<> OnSave;
    /// The record has been read from its file.
    Engine::Signal<const LocalData&> OnLoad;

    virtual void Save() = 0;
    /// The one record that the whole game shares. The file is read at the first call.
    virtual Engine::Share<const LocalData> Load() = 0;
    /// The file alone; the record stays.
    virtual void Delete() = 0;
};

}  // namespace Orvane::LocalSave
