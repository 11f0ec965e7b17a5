/*
 * Shows a row for each challenge of the daily or the season table and follows changes of the
 * challenge record. Display refreshes the rows in place while the table returns the same list, and
 * otherwise rebuilds them all.
 */
#include "game/economy/challenges/ChallengeCategory.h"

#include "engine/scene/Register.h"
#include "game/records/ChallengesGameStateData.h"
#include "game/records/GameState.h"
#include "game/records/economy/ChallengeDatabases.h"

namespace Orvane::Challenges {

REGISTER_COMPONENT(ChallengeCategory);

void ChallengeCategory::Initialize() {
    Display();
    // Also when a day or a season ends.
    Record<ChallengesGameStateData>().OnBecomeDirty.Add(*this, &ChallengeCategory::Display);
}

void ChallengeCategory::Display() {
    auto challenges = _challengeType == ChallengeType::Season
                          ? ChallengeSeasonDatabase::GetInstance()->Items()
                          : ChallengeDailyDatabase::GetInstance()->Items();
    GetObject().SetActive(!challenges.empty());
    // This compares shared pointers, so equal contents in new objects still lead to a rebuild.
    // Keeping the rows matters because the record changes with mere progress, too.
    if (challenges == _challenges) {
        for (const Engine::Ref<ChallengeDisplayer>& row : _rows)
            if (row) row->RefreshDisplay();
        return;
    }
    _challenges = std::move(challenges);
    // The references go together with the rows they point to.
    _rows.clear();
    _challengeCategoryParent->DestroyChildren();
    for (const std::shared_ptr<ChallengeData>& challenge : _challenges) {
        auto& row = _challengeTemplate->Copy<ChallengeDisplayer>(*_challengeCategoryParent);
        // The row is not in the list yet, so the first one is named 1.
        row.GetObject().SetName(std::to_string(_rows.size() + 1));
        row.Initialize(challenge);
        _rows.push_back(&row);
    }
}

}  // namespace Orvane::Challenges
