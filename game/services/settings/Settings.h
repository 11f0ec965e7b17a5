#pragma once

#include "game/records/LocalData.h"

/// What the player chooses for this installation. Each choice is stored, put into force and told
/// in one step, wherever he makes it: who shows settings follows the record's OnBecomeDirty.
namespace Orvane::Settings {

using LocalSave::Utils::GraphicQuality;
using Utils::Sound::SoundType;

const LocalSave::LocalData& Stored();

/// At a start: language, picture and frame rate as they are stored. Sound takes its volumes when it
/// begins.
void Apply();

void ApplyLanguage();
/// A place in the list of languages.
void ChooseLanguage(int place);

/// The inset shows a second picture, which is only for the highest quality.
void ChooseQuality(GraphicQuality quality);
void ChooseFrameRate(int framesPerSecond);
/// While it is on, the game draws little and seldom. The player's own choices come back with it
/// off.
void SaveEnergy(bool isOn);
// What counts now.
GraphicQuality QualityInForce();
int FrameRateInForce();

/// Of music or effects, from 0 to 10. Who turns up what is muted wants to hear it.
void ChooseVolume(SoundType type, float level);
/// It keeps its volume for later.
void Mute(SoundType type, bool isMuted);
bool IsMuted(SoundType type);
/// 0 while it is muted.
float VolumeInForce(SoundType type);

void UseVibrations(bool isOn);
void SendNotifications(bool isOn);
bool SendsNotifications();

}  // namespace Orvane::Settings
