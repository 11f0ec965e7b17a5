#include "game/services/quality/GraphicsDropdown.h"

#include "engine/assets/Localisation.h"
#include "engine/base/Log.h"
#include "engine/device/Device.h"
#include "engine/scene/Object.h"
#include "engine/scene/Register.h"
#include "game/core/constants/Keys.h"
#include "game/core/online/ILocalizationService.h"
#include "game/core/service/ServiceLocator.h"
#include "game/records/IGameStateService.h"
#include "game/records/local/LocalData.h"

namespace Orvane {

using LocalSave::Utils::GraphicQuality;
using Service::ServiceLocator;

REGISTER_COMPONENT(GraphicsDropdown);

namespace {

const LocalSave::LocalData& Settings() {
    return *ServiceLocator::Current().Need<GameStateSystem::IGameStateService>()->State().LocalData;
}

}  // namespace

void GraphicsDropdown::OnCreated() {
    _dropdown = GetObject().Get<Engine::Dropdown>();
    if (!_dropdown)
        return Engine::Log::Error(
            "GraphicsDropdown script must be attached to a scene object with a Dropdown "
            "component.");
    PopulateDropdown();
    _dropdown->Changed.Add(*this, &GraphicsDropdown::OnDropdownValueChanged);
    Engine::Localisation::LocaleSelected().Add(*this, &GraphicsDropdown::PopulateDropdown);
}

void GraphicsDropdown::PopulateDropdown() {
    const auto texts = ServiceLocator::Current().Get<ILocalizationService>();
    std::vector<Engine::DropdownOption> options;
    for (const Engine::EnumEntry& quality : Engine::EnumEntries<GraphicQuality>())
        options.push_back({.Text = texts->GetLocalizedTextFromKey(
                               "Settings." + std::string(quality.Name), Keys::LOCA_TABLE_MAIN)});
    _dropdown->SetOptions(std::move(options));
    const int stored = static_cast<int>(Settings().Quality);
    _dropdown->SetSilently(stored);
    Engine::Device::Current().Quality.SetLevel(stored);
}

void GraphicsDropdown::OnDropdownValueChanged(int index) {
    Change(Settings(), [&](auto& settings) {
        settings.Quality = static_cast<GraphicQuality>(index);
        Engine::Device::Current().Quality.SetLevel(index);
    });
}

}  // namespace Orvane
