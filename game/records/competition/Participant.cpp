#include "game/records/competition/Participant.h"

#include <fmt/format.h>

#include "engine/base/Reflection.h"
#include "game/records/onboarding/OnboardingUtils.h"

namespace Orvane::Parties {

Engine::Task<Engine::Share<Engine::Picture>> Participant::GetPictureAsync() const {
    // The player is to know himself again. In the tutorial nobody has chosen any.
    const bool hasChosen = Type == ParticipantType::PLAYER || Data->TeamImageID != 0;
    return hasChosen && !OnboardingUtils::IsInTutorial() ? Data->GetProfilePictureSpriteAsync()
                                                         : Team.GetTeamLogo();
}

std::string Participant::ToString() const {
    return fmt::format(
        "[Participant Data] (Name: {0}, Trophies: {1}, TeamImageID: {2}, Country: {3})", Data->Name,
        Trophies, Data->TeamImageID, Engine::EnumName(Data->Country));
}

}  // namespace Orvane::Parties
