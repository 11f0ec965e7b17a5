#pragma once

#include "engine/scene/Template.h"
#include "game/economy/challenges/ChallengeDisplayer.h"

namespace Orvane::Challenges {

/// The challenges of today or of this season. With the next one, others take their place.
class ChallengeCategory final : public Engine::Component {
public:
    void Initialize();

private:
    void Display();

    ChallengeType _challengeType = ChallengeType::Daily;
    Engine::Share<Engine::Template> _challengeTemplate;
    Engine::Ref<Engine::Object> _challengeCategoryParent;

    std::vector<std::shared_ptr<ChallengeData>> _challenges;  // that are shown
    std::vector<Engine::Ref<ChallengeDisplayer>> _rows;

    BOOST_DESCRIBE_CLASS(ChallengeCategory, (Component), (), (),
                         (_challengeType, _challengeTemplate, _challengeCategoryParent))
};

}  // namespace Orvane::Challenges
