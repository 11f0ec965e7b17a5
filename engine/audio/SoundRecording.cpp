/*
 * Turns elapsed time into sound: each GoOn works out how many samples are due, has the recorder
 * fill a buffer with just that many and appends them to a WAV file of floats.
 */
#include "engine/audio/SoundRecording.h"

#include <fmt/format.h>
#include <sndfile.h>

#include "engine/base/Error.h"

namespace Engine {
namespace {

constexpr int Rate = 48000;

}  // namespace

// Numbers beyond full scale stay in the file, so that one sees them.
SoundRecording::SoundRecording(const std::filesystem::path& file) {
    SF_INFO info{};
    info.samplerate = Rate;
    info.channels = 2;
    info.format = SF_FORMAT_WAV | SF_FORMAT_FLOAT;
    _file = sf_open(file.c_str(), SFM_WRITE, &info);
    if (!_file) throw Error(fmt::format("{}: {}", file.string(), sf_strerror(nullptr)));
    _output = OpenAlOutput::OpenRecorder(Rate);
}

SoundRecording::~SoundRecording() {
    sf_close(_file);
}

void SoundRecording::GoOn(double seconds) {
    _owed += seconds * Rate;
    const auto count = static_cast<sf_count_t>(_owed);
    // The cut-off fraction is carried to the next call, so rounding can't drift away from the
    // clock: steps of 1/256 second are 187.5 samples each and give 187, then 188.
    _owed -= static_cast<double>(count);
    _samples.resize(static_cast<std::size_t>(count) * 2);
    _output->Record(_samples);
    sf_writef_float(_file, _samples.data(), count);
}

}  // namespace Engine
