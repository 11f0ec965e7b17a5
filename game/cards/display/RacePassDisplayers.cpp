/*
 * Draws race pass progress as a slider or a text, for the season's pass or a grand prix's. The
 * concrete classes choose the record through RacePass, and LinkedData hands the same one to
 * Follow, which stops on null. UpdateDisplays can therefore dereference RacePass without a test.
 * The grand prix classes return null until SetGrandPrix is called, and that call follows the newly
 * chosen record.
 */
#include "game/cards/display/RacePassDisplayers.h"

#include <fmt/format.h>

#include "engine/scene/Register.h"
#include "game/core/utils/IntExtensions.h"
#include "game/records/GameState.h"
#include "game/records/GrandPrixPlayerDatas.h"
#include "game/records/SeasonRacePassPlayerData.h"

namespace Orvane::GameStateSystem {

REGISTER_COMPONENT(GameStateRacePassProgressionDisplayer);
REGISTER_COMPONENT(GameStateRacePointDisplayer);
REGISTER_COMPONENT(GrandPrixRacePassProgressionDisplayer);
REGISTER_COMPONENT(GrandPrixRacePointDisplayer);

namespace {

const RacePassPlayerData* PassOf(std::optional<std::uint16_t> grandPrixID) {
    // The missing ID is the one case that yields null; otherwise the record is fetched, or created
    // if there is none yet.
    if (!grandPrixID) return nullptr;
    return &Record<GrandPrixPlayerDatas>()
                .GetOrCreateGrandPrixPlayerData(*grandPrixID)
                .GetRacePass();
}

}  // namespace

void RacePassProgressionDisplayer::UpdateDisplays() {
    _progressionSlider->SetValue(RacePass()->GetProgressToNextLevel());
}

void RacePassPointDisplayer::UpdateDisplays() {
    using Utils::ToDisplayString;
    const RacePassPlayerData& pass = *RacePass();
    const std::string points = ToDisplayString(pass.RacePoint);
    const std::string needed = ToDisplayString(pass.GetPointToUnlockLevel());
    switch (DisplayedValueType) {
        case ValueType::RacePoint:
            return Write(points + std::string(PointIcon()));
        case ValueType::NextLevelPointsNeeded:
            return Write(needed);
        case ValueType::Level:
            return Write(ToDisplayString(pass.Level));
        case ValueType::OwnedOverNeeded:
            if (!pass.GetPassData()) return Write(points);  // there is nothing to reach
            // With 150 points of 500 needed this shows a bold 150, then /500, then the tinted icon
            // at 90% size.
            return Write(fmt::format(
                "<font=GameText-Bold SDF>{}</font=GameText-Bold SDF>/{} <size=90%>{}", points,
                needed, UI::TextIcons::Icon::WithColor(PointIcon(), IconColor)));
    }
}

const RacePassPlayerData* GameStateRacePassProgressionDisplayer::RacePass() const {
    return &Record<SeasonRacePassPlayerData>();
}

const RacePassPlayerData* GameStateRacePointDisplayer::RacePass() const {
    return &Record<SeasonRacePassPlayerData>();
}

const RacePassPlayerData* GrandPrixRacePassProgressionDisplayer::RacePass() const {
    return PassOf(_grandPrixID);
}

const RacePassPlayerData* GrandPrixRacePointDisplayer::RacePass() const {
    return PassOf(_grandPrixID);
}

void GrandPrixRacePassProgressionDisplayer::SetGrandPrix(std::uint16_t grandPrixID) {
    _grandPrixID = grandPrixID;
    // Follow reads the ID through RacePass, so the ID is set first. The subscription to an earlier
    // grand prix is replaced; if the object isn't active yet, the ID is kept and OnEnabled follows
    // later.
    Follow();
}

void GrandPrixRacePointDisplayer::SetGrandPrix(std::uint16_t grandPrixID) {
    _grandPrixID = grandPrixID;
    Follow();
}

}  // namespace Orvane::GameStateSystem
