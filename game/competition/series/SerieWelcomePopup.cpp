/*
 * Opens a welcome when one is requested over the event bus and fills it from the series' table
 * entry. Closing records the discovery first, then plays the animation, and last raises the event
 * for the codex page.
 */
#include "game/competition/series/SerieWelcomePopup.h"

#include "engine/scene/Register.h"
#include "game/competition/series/SerieAdditions.h"
#include "game/core/events/EventBus.h"
#include "game/core/utils/AnimatorExtensions.h"
#include "game/records/Edit.h"
#include "game/records/SeriesPlayerData.h"
#include "game/tables/competition/SerieDatabase.h"
#include "game/ui/pages/CodexSeriePageCheck.h"

namespace Orvane {

REGISTER_COMPONENT(SerieWelcomePopup);

void SerieWelcomePopup::OnCreated() {
    EventBus<OnSerieWelcomePopupRequested>::Register(*this, &SerieWelcomePopup::Welcome);
}

void SerieWelcomePopup::Welcome(const OnSerieWelcomePopupRequested& request) {
    const std::shared_ptr<SerieData> serie =
        SerieDatabase::GetInstance()->GetDataByID(request.SeriePlayerData.ID);
    // Kept for CloseWelcomePopup and Close, which run long after the request.
    _serieID = serie->ID;
    _serieText->AddOrUpdateVariable("number", std::to_string(serie->ID));
    _serieTextBackgroundGradient->SetGradient(Engine::Gradient(serie->GradientColor));
    Engine::ShapeFill& background = _popupBackgroundGradient->Fill;
    // Mixes from Upper, which stays unchanged, so repeated welcomes don't add up. A channel of 0
    // above and 1 in the light colour gives 0.45 below.
    background.Lower = Lerp(background.Upper, serie->LightColor, 0.45f);
    _serieDesc->SetKey(serie->DescKey);
    SerieAdditions::Show(serie, _additionsParent, _trackAddition).Forget("what a series brings");
    Open();
}

void SerieWelcomePopup::CloseWelcomePopup() {
    if (!IsOpen()) return;
    // Comes before the animation, so the discovery is recorded even if the popup is destroyed
    // while closing.
    Edit<SeriesPlayerData>()->Discover(_serieID);
    Close().Forget("closing the welcome to a series");
}

Engine::Task<> SerieWelcomePopup::Close() {
    Hide();
    co_await Utils::PlayAsync(Animator(), "Close", 0, DestructionToken());
    if (IsAlive()) EventBus<CodexSeriePageCheck>::Raise({.SerieID = _serieID});
}

}  // namespace Orvane
