#include "game/competition/series/SerieWelcomePopup.h"

#include "engine/scene/Register.h"
#include "game/competition/series/SerieAdditions.h"
#include "game/core/events/EventBus.h"
#include "game/core/utils/AnimatorExtensions.h"
#include "game/tables/competition/SerieDatabase.h"
#include "game/ui/pages/CodexSeriePageCheck.h"

namespace Orvane {

REGISTER_COMPONENT(SerieWelcomePopup);

void SerieWelcomePopup::OnCreated() {
    EventBus<OnSerieWelcomePopupRequested>::Register(*this, &SerieWelcomePopup::Open);
}

void SerieWelcomePopup::Open(const OnSerieWelcomePopupRequested& request) {
    const std::shared_ptr<SerieData> serie =
        SerieDatabase::GetInstance()->GetDataByID(request.SeriePlayerData.ID);
    _serieID = serie->ID;
    _serieText->AddOrUpdateVariable("number", std::to_string(serie->ID));
    if (!serie->GradientColor.empty())
        _serieTextBackgroundGradient->Fill = {serie->GradientColor.front(),
                                              serie->GradientColor.back()};
    Engine::ShapeFill& background = _popupBackgroundGradient->Fill;
    background.Lower = Lerp(background.Upper, serie->LightColor, 0.45f);
    _serieDesc->SetKey(serie->DescKey);
    SerieAdditions::Show(serie, _additionsParent, _trackAddition).Forget("what a series brings");
    _popupAnimator->Play("Open");
}

void SerieWelcomePopup::CloseWelcomePopup() {
    if (_serieID != 0) Close().Forget("closing the welcome to a series");
}

Engine::Task<> SerieWelcomePopup::Close() {
    const std::uint16_t serie = std::exchange(_serieID, 0);
    co_await Utils::PlayAsync(_popupAnimator, "Close", 0, DestructionToken());
    if (!IsAlive()) co_return;
    EventBus<CodexSeriePageCheck>::Raise({.SerieID = serie});
}

}  // namespace Orvane
