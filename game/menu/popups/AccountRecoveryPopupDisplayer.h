#pragma once

#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "game/boot/auth/AccountRecoveryPopupEvent.h"
#include "game/ui/popups/Popup.h"

namespace Orvane {

/// Another game of this player was found: he says with which one he goes on. Closed without an
/// answer it gives none, and nothing is decided.
class AccountRecoveryPopupDisplayer final : public Popup {
public:
    static constexpr std::string_view Optional[] = {"TeamScoreText", "LeagueText", "SeriesText"};

    void OnCreated() override;
    void OnDestroyed() override;
    /// He takes back the game that was found.
    void Confirm() { Resolve(false); }
    /// He goes on with this device's, which overwrites the other.
    void Cancel() { Resolve(true); }

private:
    void Show(const AccountRecoveryPopupEvent& found);
    void Resolve(bool keepsNewGame);

    Engine::Ref<Engine::Label> _teamNameText;
    Engine::Ref<Engine::Label> _userID;
    Engine::Ref<Engine::Label> _country;
    Engine::Ref<Engine::Label> _teamScoreText;
    Engine::Ref<Engine::Label> _leagueText;
    Engine::Ref<Engine::Label> _seriesText;
    Engine::Ref<Engine::LocalizedText> _keepText;  // on the buttons
    Engine::Ref<Engine::LocalizedText> _takeText;
    Engine::Share<AccountChoice> _answer;  // that somebody waits for

    BOOST_DESCRIBE_CLASS(AccountRecoveryPopupDisplayer, (Popup), (Confirm, Cancel), (),
                         (_teamNameText, _userID, _country, _teamScoreText, _leagueText,
                          _seriesText, _keepText, _takeText))
};

}  // namespace Orvane
