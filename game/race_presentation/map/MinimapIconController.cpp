#include "game/race_presentation/map/MinimapIconController.h"

#include "engine/scene/Register.h"

namespace Orvane::Race {

REGISTER_COMPONENT(MinimapIconController);

void MinimapIconController::ShowType(Parties::ParticipantType type) {
    using enum Parties::ParticipantType;
    _iconImage->Color = type == PLAYER  ? _playerColor
                        : type == RIVAL ? _rivalColor
                                        : _opponentColor;
}

void MinimapIconController::UpdatePositionText(int position) {
    _positionText->Text = std::to_string(position);
}

}  // namespace Orvane::Race
