#include "engine/base/Background.h"

#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>
#include <vector>

namespace Engine {
namespace {

constexpr int ThreadCount = 3;

class Pool {
public:
    void Add(std::function<std::function<void()>()> job) {
        const std::lock_guard lock(_mutex);
        while (_threads.size() < ThreadCount)
            _threads.emplace_back([this] { Work(); });
        _jobs.push_back(std::move(job));
        ++_unfinished;
        _hasJob.notify_one();
    }

    std::vector<std::function<void()>> TakeFinished(bool waitsForAll) {
        std::unique_lock lock(_mutex);
        if (waitsForAll) _hasFinished.wait(lock, [&] { return _unfinished == 0; });
        return std::exchange(_finished, {});
    }

    void Stop() {
        std::vector<std::thread> threads;
        std::deque<std::function<std::function<void()>()>> dropped;
        {
            const std::lock_guard lock(_mutex);
            _mustStop = true;
            dropped.swap(_jobs);
            threads.swap(_threads);
        }
        _hasJob.notify_all();
        for (std::thread& thread : threads)
            thread.join();
        const std::lock_guard lock(_mutex);
        _mustStop = false;
        _unfinished = 0;
        _finished.clear();
    }

private:
    void Work() {
        std::unique_lock lock(_mutex);
        while (true) {
            _hasJob.wait(lock, [&] { return _mustStop || !_jobs.empty(); });
            if (_mustStop) return;
            auto job = std::move(_jobs.front());
            _jobs.pop_front();
            lock.unlock();
            std::function<void()> delivery = job();
            lock.lock();
            // The job holds counts that only the main thread may touch: it goes there to be let go
            // of.
            _finished.push_back(
                [job = std::move(job), delivery = std::move(delivery)] { delivery(); });
            --_unfinished;
            _hasFinished.notify_all();
        }
    }

    std::mutex _mutex;
    std::condition_variable _hasJob;
    std::condition_variable _hasFinished;
    std::deque<std::function<std::function<void()>()>> _jobs;
    std::vector<std::function<void()>> _finished;
    std::vector<std::thread> _threads;
    int _unfinished = 0;
    bool _mustStop = false;
};

Pool& ThePool() {
    // Never destroyed: Stop ends the threads, and a static destructor must find nothing left to do.
    static auto& pool = *new Pool();
    return pool;
}

}  // namespace

void Background::Start(Job job) {
    ThePool().Add(std::move(job));
}

void Background::DeliverFinished(bool waitsForAll) {
    for (const std::function<void()>& delivery : ThePool().TakeFinished(waitsForAll))
        delivery();
}

void Background::Stop() {
    ThePool().Stop();
}

}  // namespace Engine
