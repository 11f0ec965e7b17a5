/*
 * Sets the colour, size, text and place of one marker on a map, keeping only whether it is a dot.
 */
#include "game/race_presentation/map/MinimapIconController.h"

#include <utility>

#include "engine/scene/Register.h"
#include "game/race_presentation/hud/RiderNumber.h"

namespace Orvane::Race {

REGISTER_COMPONENT(MinimapIconController);

void MinimapIconController::ShowType(Parties::ParticipantType type) {
    using enum Parties::ParticipantType;
    // Any type but the player's and a rival's gets the opponents' colour.
    _iconImage->Color = type == PLAYER  ? _playerColor
                        : type == RIVAL ? _rivalColor
                                        : _opponentColor;
}

void MinimapIconController::SetColor(Engine::Color color) {
    _iconImage->Color = color;
    // The number's colour follows the new background so that it stays readable.
    _positionText->Color = UI::GetReadableTextColor(color);
}

void MinimapIconController::ShowAsDot(bool isDot) {
    if (std::exchange(_isDot, isDot) == isDot) return;
    const float scale = isDot ? 0.55f : 1;
    GetObject().SetLocalScale({scale, scale, 1});
    // Only the label's object is switched off. Its text can still be updated meanwhile, and is
    // current when the number returns.
    _positionText->GetObject().SetActive(!isDot);
}

void MinimapIconController::MoveTo(Engine::Vector2 place) {
    Engine::RectTransform::Of(GetObject()).SetAnchoredPosition(place);
}

void MinimapIconController::UpdatePositionText(std::string place) {
    _positionText->Text = std::move(place);
}

}  // namespace Orvane::Race
