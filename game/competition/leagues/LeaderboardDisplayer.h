#pragma once

#include <functional>

#include "engine/base/Latest.h"
#include "engine/ui/ScrollView.h"

namespace Orvane::League {

/// A board of players that scrolls, and finds the way back to the one who plays here.
class LeaderboardDisplayer : public Engine::Component {
public:
    static constexpr std::string_view Optional[] = {"JumpToPlayerButtonTop",
                                                    "JumpToPlayerButtonBottom"};

    /// Builds all rows anew. Of overlapping loads the newest wins.
    Engine::Task<> LoadAsync();
    void Load();
    void ScrollToPlayer();

    void OnCreated() override;
    void OnEnabled() override { ScrollToPlayer(); }
    void OnFrame() override;

protected:
    /// Whether a newer load has begun, or the board is gone.
    using IsOutdated = std::function<bool()>;
    /// Adds the rows in one go, after all waits for what they show.
    virtual Engine::Task<> BuildAsync(IsOutdated isOutdated) = 0;
    virtual void Clear();
    /// Where the player's own part of the board begins; what lies above is not looked at first.
    virtual const Engine::RectTransform* Beginning() const { return nullptr; }

    Engine::Object& Container() const { return *_leaderboardContainer; }
    Engine::ScrollView& View() const { return *_leaderboardScrollRect; }
    /// The one who plays here.
    void SetPlayerEntry(Engine::Component& entry);

private:
    void UpdateJumpToPlayerButtons();
    float ViewHeight() const;

    Engine::Ref<Engine::Object> _leaderboardContainer;
    Engine::Ref<Engine::ScrollView> _leaderboardScrollRect;
    Engine::Ref<Engine::Object> _jumpToPlayerButtonTop;
    Engine::Ref<Engine::Object> _jumpToPlayerButtonBottom;

    Engine::Ref<Engine::RectTransform> _playerEntry;
    Engine::Latest _loading{*this};
    // Of the way to the player: normalised positions and seconds.
    float _scrollStart = 0;
    float _scrollTarget = 0;
    float _scrollLeft = 0;
    bool _waitsForNetwork = false;  // to load once more

    BOOST_DESCRIBE_CLASS(LeaderboardDisplayer, (Component), (Load, ScrollToPlayer), (),
                         (_leaderboardContainer, _leaderboardScrollRect, _jumpToPlayerButtonTop,
                          _jumpToPlayerButtonBottom))
};

}  // namespace Orvane::League
