#include "engine/audio/SoundServer.h"

#include <chrono>
#include <condition_variable>
#include <cstdio>
#include <cstdlib>
#include <mutex>
#include <thread>

namespace Engine {
namespace {

struct Questions {
    std::mutex Mutex;
    std::condition_variable Answered;
    int Open = 0;
};

Questions& TheQuestions() {
    // Never destroyed: an answer may still come while the process ends.
    static auto& questions = *new Questions();
    return questions;
}

// The sound libraries must not end below a thread that is still in them: either all are answered,
// which takes a healthy server no time, or the process ends without the libraries' own end.
void EndProcess(int exitCode, void*) {
    Questions& questions = TheQuestions();
    std::unique_lock lock(questions.Mutex);
    const auto areAnswered = [&] { return questions.Open == 0; };
    if (questions.Answered.wait_for(lock, std::chrono::seconds(1), areAnswered)) return;
    std::fflush(nullptr);
    std::_Exit(exitCode);
}

}  // namespace

void AskSoundServer(std::function<void()> work) {
    [[maybe_unused]] static const int isWatched = on_exit(&EndProcess, nullptr);
    Questions& questions = TheQuestions();
    {
        const std::lock_guard lock(questions.Mutex);
        ++questions.Open;
    }
    std::thread([&questions, work = std::move(work)]() mutable {
        work();
        work = nullptr;  // what it holds may ask once more
        const std::lock_guard lock(questions.Mutex);
        --questions.Open;
        questions.Answered.notify_all();
    }).detach();
}

}  // namespace Engine
