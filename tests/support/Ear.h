/*
 * Stands in for an audio output: each call of Hear replaces the remembered sounds, while Load adds
 * up sample counts.
 */
#pragma once

#include <cmath>
#include <vector>

#include "engine/audio/AudioOutput.h"

namespace Engine {

/// Remembers what was heard last.
struct Ear : IAudioOutput {
    void Load(const AudioClip&, const AudioSamples& samples) override { Loaded += samples.size(); }
    void Hear(std::span<const HeardSound> sounds) override {
        Heard.assign(sounds.begin(), sounds.end());
    }
    // Adds the sounds as powers, so gains of 0.3 and 0.4 give 0.5. Silence gives 0.
    float Loudness() const {
        float power = 0;
        for (const HeardSound& sound : Heard)
            power += sound.Gain * sound.Gain;
        return std::sqrt(power);
    }

    std::vector<HeardSound> Heard;
    std::size_t Loaded = 0;  // samples
};

}  // namespace Engine
