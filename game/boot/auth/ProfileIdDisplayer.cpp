/*
 * Draws the signed-in player's ID over the screen. OnStarted registers the drawing at once, and
 * SetID fills in the ID as soon as there is one; until then Draw shows nothing.
 */
#include "game/boot/auth/ProfileIdDisplayer.h"

#include "engine/cloud/Backend.h"
#include "engine/input/Screen.h"
#include "engine/scene/Object.h"
#include "engine/scene/Register.h"
#include "game/boot/auth/AuthSystem.h"

namespace Orvane::Debugger {
namespace {

REGISTER_COMPONENT(ProfileIdDisplayer);

}  // namespace

void ProfileIdDisplayer::OnStarted() {
    if (_keepAfterBoot) GetObject().SurviveSceneLoads();
    Engine::Overlay::Drawing().Add(*this, [this] { Draw(); });
    Engine::Cloud::IAccounts& accounts = *Engine::Cloud::Backend::Current().Accounts;
    // Which signal brings the ID depends on how far the cloud is: before its initialisation the
    // wait is for the game's own sign-in, afterwards for the accounts' signal.
    if (!accounts.IsInitialised()) {
        AuthSystem::OnAuthenticated().Add(*this, &ProfileIdDisplayer::SetID);
    } else if (accounts.IsSignedIn()) {
        SetID();
    } else {
        accounts.SignedIn.Add(*this, &ProfileIdDisplayer::SetID);
    }
}

void ProfileIdDisplayer::SetID() {
    _id = Engine::Cloud::Backend::Current().Accounts->PlayerId();
}

void ProfileIdDisplayer::Draw() const {
    if (_id.empty()) return;
    const Engine::Vector2 screen = Engine::Screen::Size();
    // On a screen 540 wide the scale is 0.5, and the font size 20.
    const float scale = screen.X / 1080;  // the lengths are those of a phone's pixels
    Engine::Overlay::Draw({.Position = {10 * scale, screen.Y - 50 * scale},
                           .Size = {screen.X, 40 * scale},
                           .Text = "ID: " + _id,
                           .FontSize = 40 * scale,
                           .Color = {1, 1, 1, 1},
                           .Alignment = Engine::Overlay::Side::Middle});
}

}  // namespace Orvane::Debugger
