#pragma once

#include "engine/ui/Label.h"
#include "engine/ui/Shape.h"
#include "game/terms/ParticipantType.h"

namespace Orvane::Race {

/// A rider's place in the race, where he is on the map.
class MinimapIconController final : public Engine::Component {
public:
    void ShowType(Parties::ParticipantType type);
    /// In place of the colour of his type.
    void SetColor(Engine::Color color);
    /// Without his place, where there are too many to read them.
    void ShowAsDot(bool isDot);
    bool IsDot() const { return _isDot; }
    void MoveTo(Engine::Vector2 place);
    void UpdatePositionText(std::string place);
    void Display(bool isShown) { GetObject().SetActive(isShown); }

private:
    Engine::Ref<Engine::Label> _positionText;
    Engine::Ref<Engine::Graphic> _iconImage;
    Engine::Color _playerColor;
    Engine::Color _rivalColor;
    Engine::Color _opponentColor;
    bool _isDot = false;

    BOOST_DESCRIBE_CLASS(MinimapIconController, (Component), (), (),
                         (_positionText, _iconImage, _playerColor, _rivalColor, _opponentColor))
};

}  // namespace Orvane::Race
