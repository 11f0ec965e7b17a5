#pragma once

#include <filesystem>
#include <vector>

#include "engine/audio/OpenAlOutput.h"

struct sf_private_tag;

namespace Engine {

/// Writes what would be heard into a file, by the game's clock: a run without a window is recorded
/// as fast as it goes.
class SoundRecording {
public:
    /// A file that takes what the game plays, in place of the sound card. Set before the start.
    static inline std::filesystem::path OfTheGame;

    /// Throws an Error that names the file.
    explicit SoundRecording(const std::filesystem::path& file);
    ~SoundRecording();

    const Share<OpenAlOutput>& Output() const { return _output; }
    void GoOn(double seconds);

private:
    sf_private_tag* _file;
    Share<OpenAlOutput> _output;
    std::vector<float> _samples;  // kept for its memory
    double _owed = 0;             // samples of each ear
};

}  // namespace Engine
