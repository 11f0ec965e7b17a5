#pragma once

#include <benchmark/benchmark.h>

#include <filesystem>
#include <fstream>
#include <string>

namespace Orvane {

/// Where the processor's time goes while this lives, in ms a frame: a frame is as long as its own
/// thread and the driver's together, and an eighth of what the eight threads for pixels take.
class ThreadTimes {
public:
    explicit ThreadTimes(benchmark::State& state) : _state(state), _start(Read()) {}
    ~ThreadTimes() {
        const Times end = Read();
        const double frames = double(_state.iterations());
        _state.counters["game_ms"] = (end.Game - _start.Game) / frames;
        _state.counters["driver_ms"] = (end.Driver - _start.Driver) / frames;
        _state.counters["pixels_ms"] = (end.Pixels - _start.Pixels) / frames;
        _state.counters["other_ms"] = (end.Other - _start.Other) / frames;
    }
    ThreadTimes(const ThreadTimes&) = delete;
    ThreadTimes& operator=(const ThreadTimes&) = delete;

private:
    struct Times {
        double Game = 0, Driver = 0, Pixels = 0, Other = 0;  // ms
    };

    static Times Read() {
        Times times;
        for (const auto& thread : std::filesystem::directory_iterator("/proc/self/task")) {
            std::string name;
            double nanoseconds = 0;
            std::ifstream(thread.path() / "comm") >> name;
            std::ifstream(thread.path() / "schedstat") >> nanoseconds;
            double& sum = thread.path().filename() == std::filesystem::read_symlink("/proc/self")
                              ? times.Game
                          : name.starts_with("FEngine")  ? times.Driver
                          : name.starts_with("llvmpipe") ? times.Pixels
                                                         : times.Other;
            sum += nanoseconds / 1e6;
        }
        return times;
    }

    benchmark::State& _state;
    const Times _start;
};

}  // namespace Orvane
