/*
 * Plays a preset as haptic feedback; because Play is virtual, holders of a HapticData also play a
 * subclass's pattern without knowing it.
 */
#pragma once

#include "engine/assets/DataAsset.h"
#include "engine/input/Haptics.h"

namespace Orvane {

/// What a tap feels like.
class HapticData : public Engine::DataAsset {
public:
    Engine::HapticPreset Preset = Engine::HapticPreset::LightImpact;

    virtual void Play() const { Engine::Haptics::Play(Preset); }

private:
    BOOST_DESCRIBE_CLASS(HapticData, (DataAsset), (Preset), (), ())
};

}  // namespace Orvane
