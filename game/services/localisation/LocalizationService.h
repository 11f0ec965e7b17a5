/*
 * Declares the service that keeps the language in step with the loaded settings and looks up
 * texts; its two private methods are the listeners that it adds when registered and removes when
 * unregistered.
 */
#pragma once

#include "engine/assets/Localisation.h"
#include "game/core/online/ILocalizationService.h"
#include "game/records/LocalData.h"

namespace Orvane {

/// Selects the player's language at the start.
class LocalizationService : public ILocalizationService, public Engine::Owner {
public:
    std::string GetLocalizedTextFromKey(std::string_view key, std::string_view tableName) override;

    Engine::Task<> OnRegistered() override;
    Engine::Task<> OnUnregistered() override;

private:
    void InitLocalization(const LocalSave::LocalData& localData);
    void OnLocaleChanged(const Engine::Locale& locale);
};

}  // namespace Orvane
