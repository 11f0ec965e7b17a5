/*
 * Asks for the player's name and completes a step with it. The button and the confirmation clean
 * the typed text through the same function, so they agree on what counts as a name.
 */
#include "game/menu/onboarding/WelcomeForm.h"

#include "engine/base/Characters.h"
#include "engine/base/Utf8.h"
#include "engine/scene/Register.h"
#include "game/core/constants/K.h"
#include "game/records/Edit.h"
#include "game/records/PlayerData.h"
#include "game/records/onboarding/OnboardingUtils.h"

namespace Orvane {

REGISTER_COMPONENT(WelcomeForm);

namespace {

constexpr std::string_view GuestPrefix = "GUEST_";  // of who has never said his name

std::string NameIn(std::string_view typed) {
    // Trimming comes first, so spaces in front use up none of the length, and a name of spaces
    // alone becomes empty.
    return std::string(Engine::CutToUnits(Engine::Trim(typed), K::PLAYER_NAME_LENGTH));
}

}  // namespace

// A restart during the first race asks again, but knows what was typed.
void WelcomeForm::OnStarted() {
    const GameStateSystem::PlayerData& player = Record<PlayerData>();
    const bool hasName = !player.Name.starts_with(GuestPrefix);
    _name->CharacterLimit = K::PLAYERNAME_MAX_CHARACTERS;
    _name->Changed.Add(*this, &WelcomeForm::FollowName);
    _name->SetText(hasName ? player.Name : "");
    // Called directly, so that the button is right from the start even if setting the text reports
    // no change.
    FollowName(_name->Text());
}

void WelcomeForm::FollowName(std::string typed) {
    _goButton->SetInteractable(!NameIn(typed).empty());
}

void WelcomeForm::Confirm() {
    const std::string name = NameIn(_name->Text());
    if (name.empty() || OnboardingUtils::IsStepCompleted(*_step)) return;
    // Stored before the step completes, so that whoever hears of the completion finds the new
    // name.
    Edit<PlayerData>()->Name = name;
    _step->Complete();
}

}  // namespace Orvane
