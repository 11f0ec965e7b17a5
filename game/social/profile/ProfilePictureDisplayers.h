/*
 * Shows the pictures and frames of the profile, and the frame in use around the player's own
 * picture. A picker hands one row to the Display of a cell, which has an image and an object for
 * the equipped mark to show it with. The displayers share the hooks of GameStateDisplayer:
 * LinkedData names a record and UpdateDisplays redraws. The last class takes no row, so its redraw
 * begins with a load.
 */
#pragma once

#include "engine/base/Latest.h"
#include "engine/ui/Image.h"
#include "game/cards/display/GameStateDisplayer.h"
#include "game/cards/display/LocalDatabaseDisplayer.h"
#include "game/records/IGameStateData.h"
#include "game/social/profile/ProfilePictureData.h"

namespace Orvane {

/// One picture of the picker, marked when it is the player's.
class ProfilePictureDisplayer final : public GameStateSystem::GameStateDisplayer,
                                      public IDataDisplayer<ProfilePictureData> {
public:
    // Taken by value, so a body that suspends still has its own row when it resumes.
    Engine::Task<> Display(ProfilePictureData data) override;

protected:
    const GameStateSystem::IGameStateData* LinkedData() const override;
    void UpdateDisplays() override;

private:
    Engine::Ref<Engine::Image> _profilePictureImage;
    Engine::Ref<Engine::Object> _equipped;
    ProfilePictureData _data;

    // _data is not described: it is given at run time through Display, unlike the two references.
    BOOST_DESCRIBE_CLASS(ProfilePictureDisplayer, (GameStateDisplayer), (), (),
                         (_profilePictureImage, _equipped))
};

/// One frame of the picker.
class ProfilePictureFrameDisplayer final : public GameStateSystem::GameStateDisplayer,
                                           public IDataDisplayer<ProfilePictureFrameData> {
public:
    Engine::Task<> Display(ProfilePictureFrameData data) override;

protected:
    const GameStateSystem::IGameStateData* LinkedData() const override;
    void UpdateDisplays() override;

private:
    Engine::Ref<Engine::Image> _profilePictureFrameImage;
    Engine::Ref<Engine::Object> _equipped;
    ProfilePictureFrameData _data;

    BOOST_DESCRIBE_CLASS(ProfilePictureFrameDisplayer, (GameStateDisplayer), (), (),
                         (_profilePictureFrameImage, _equipped))
};

/// The frame around the player's picture.
class GameStatePPFrameDisplayer final : public GameStateSystem::GameStateDisplayer {
protected:
    const GameStateSystem::IGameStateData* LinkedData() const override;
    // This override returns void and cannot await, so it starts the coroutine and lets it run on.
    void UpdateDisplays() override { Load().Forget("loading the player's frame"); }

private:
    Engine::Task<> Load();

    Engine::Ref<Engine::Image> _profilePictureFrame;
    Engine::Latest _loads{*this};

    BOOST_DESCRIBE_CLASS(GameStatePPFrameDisplayer, (GameStateDisplayer), (), (),
                         (_profilePictureFrame))
};

}  // namespace Orvane
