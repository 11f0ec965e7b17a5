/*
 * Loads the tutorial's race and refuses data that it could not be run with.
 */
#include "game/records/onboarding/OnboardingData.h"

#include "engine/base/Error.h"
#include "game/core/data/DataLoadingHelper.h"
#include "game/records/Keys.h"

namespace Orvane {

OnboardingData OnboardingData::Get() {
    const auto data = DataLoadingHelper::LoadDataOrBuiltIn<OnboardingData>(Keys::ONBOARDING_DATAS);
    if (!data) throw Engine::Error("The tutorial's race has no data.");
    // Two riders a side are needed, A and B, each with a place; the lists of parts are not
    // checked.
    for (const auto* list :
         {&data->PlayerPilots, &data->RivalPilots, &data->PlayerPositions, &data->RivalPositions})
        if (list->size() < 2) throw Engine::Error("The tutorial's race lacks riders or places.");
    return *data;
}

}  // namespace Orvane
