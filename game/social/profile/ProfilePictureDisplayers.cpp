/*
 * Shows profile pictures and frames, each with a mark if it is the one in use, and also the
 * player's current frame. Display keeps the data, sees to the mark and returns the task of Show,
 * which loads the picture and puts it in the image. All of them read the player's record, which
 * LinkedData returns.
 */
#include "game/social/profile/ProfilePictureDisplayers.h"

#include "engine/assets/RegisterData.h"
#include "engine/scene/Register.h"
#include "game/records/GameState.h"
#include "game/records/PlayerData.h"

namespace Orvane {

REGISTER_DATA(ProfilePictureDatabase);
REGISTER_DATA(ProfilePictureFrameDatabase);
REGISTER_COMPONENT(ProfilePictureDisplayer);
REGISTER_COMPONENT(ProfilePictureFrameDisplayer);
REGISTER_COMPONENT(GameStatePPFrameDisplayer);

using namespace Engine;
using GameStateSystem::IGameStateData;

namespace {

// Both parameters are taken by value, so they live on in the coroutine while the picture loads.
Task<> Show(Ref<Image> image, AssetRef<Picture> reference) {
    const Share<Picture> picture = co_await reference.Load().Done();
    if (image && picture) image->Sprite = picture;
}

}  // namespace

const IGameStateData* ProfilePictureDisplayer::LinkedData() const {
    return &Record<PlayerData>();
}

Task<> ProfilePictureDisplayer::Display(ProfilePictureData data) {
    _data = std::move(data);
    OnEnabled();
    return Show(_profilePictureImage, _data.SpriteReference);
}

void ProfilePictureDisplayer::UpdateDisplays() {
    _equipped->SetActive(Record<PlayerData>().TeamImageID == _data.ID);
}

const IGameStateData* ProfilePictureFrameDisplayer::LinkedData() const {
    return &Record<PlayerData>();
}

Task<> ProfilePictureFrameDisplayer::Display(ProfilePictureFrameData data) {
    // Kept first, as UpdateDisplays compares the record with _data.
    _data = std::move(data);
    UpdateDisplays();
    return Show(_profilePictureFrameImage, _data.SpriteReference);
}

void ProfilePictureFrameDisplayer::UpdateDisplays() {
    // A frame is recognised by its asset's address, whereas a picture is recognised by its ID.
    _equipped->SetActive(Record<PlayerData>().ProfilePictureFrameAddress ==
                         _data.SpriteReference.Address());
}

const IGameStateData* GameStatePPFrameDisplayer::LinkedData() const {
    return &Record<PlayerData>();
}

Task<> GameStatePPFrameDisplayer::Load() {
    const Latest::Run run = _loads.Begin();
    const Share<Picture> frame = co_await Record<PlayerData>().GetProfilePictureFrameSpriteAsync();
    // If a second load begins while the first still waits, the first is outdated and its late
    // frame is dropped.
    if (!run.IsOutdated() && frame && _profilePictureFrame) _profilePictureFrame->Sprite = frame;
}

}  // namespace Orvane
