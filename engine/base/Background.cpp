/*
 * Runs jobs on a few threads and hands their results back to whoever calls DeliverFinished. A job
 * goes from the queue to a worker, and its delivery then waits in a second list until it is taken
 * and called. One mutex guards both lists, the counts and the busy marks of the lines; it is free
 * while a job runs. After Stop the pool can be used again.
 */
#include "engine/base/Background.h"

#include <algorithm>
#include <condition_variable>
#include <cstdint>
#include <deque>
#include <mutex>
#include <thread>
#include <vector>

namespace Engine {

constexpr int ThreadCount = 3;

class BackgroundPool {
public:
    void Add(Background::Job work, std::shared_ptr<Background::Line> line) {
        const std::lock_guard lock(_mutex);
        // Threads begin with the first job, and anew with the first one after a Stop, which takes
        // them all away.
        while (_threads.size() < ThreadCount)
            _threads.emplace_back([this] { Work(); });
        _jobs.push_back({std::move(work), std::move(line), ++_lastNumber});
        ++_unfinished;
        _hasJob.notify_one();
    }

    struct Finished {
        std::uint64_t Number;  // of the job, in order of the calls
        std::function<void()> Deliver;
    };
    std::vector<Finished> TakeFinished(bool waitsForAll) {
        std::unique_lock lock(_mutex);
        if (waitsForAll) _hasFinished.wait(lock, [&] { return _unfinished == 0; });
        // Which thread was faster must not decide what the game hears first.
        std::ranges::sort(_finished, {}, &Finished::Number);
        // Leaves an empty list behind. The deliveries are called after the mutex is released, so
        // they may start new jobs.
        return std::exchange(_finished, {});
    }

    void WaitFor(const Background::Line& line) {
        std::unique_lock lock(_mutex);
        _hasFinished.wait(lock, [&] {
            // A worker takes a piece from the queue and marks its line busy under one hold of the
            // mutex, so a piece can't slip between these two tests.
            return !line._isBusy && std::ranges::none_of(_jobs, [&](const Job& job) {
                return job.Line.get() == &line;
            });
        });
    }

    bool IsBusy() {
        const std::lock_guard lock(_mutex);
        // A finished job still counts until its delivery has been taken.
        return _unfinished > 0 || !_finished.empty();
    }

    void Stop() {
        std::vector<std::thread> threads;
        // Outlives the locks below, so dropped jobs are destroyed with the mutex free, on the
        // thread that called Stop.
        std::deque<Job> dropped;
        {
            const std::lock_guard lock(_mutex);
            _mustStop = true;
            dropped.swap(_jobs);
            threads.swap(_threads);
        }
        _hasJob.notify_all();
        // Joined without the mutex, since a worker in the middle of a job needs it to store its
        // result before it can see that it must stop.
        for (std::thread& thread : threads)
            thread.join();
        const std::lock_guard lock(_mutex);
        _mustStop = false;
        // Dropped jobs never reach the place where a worker counts down, so the count is set by
        // hand; otherwise a later wait for all would not end.
        _unfinished = 0;
        _finished.clear();
    }

private:
    struct Job {
        Background::Job Work;
        std::shared_ptr<Background::Line> Line;  // null when it stands in none
        std::uint64_t Number;
    };

    std::deque<Job>::iterator FirstReady() {
        // Passes over pieces whose line is busy. If a line's first piece runs and the queue holds
        // its second and then a job without a line, the latter goes first.
        return std::ranges::find_if(_jobs,
                                    [](const Job& job) { return !job.Line || !job.Line->_isBusy; });
    }
    void Work() {
        std::unique_lock lock(_mutex);
        while (true) {
            // Also tested before sleeping, so a worker that comes back from a job goes straight on
            // to the next ready one.
            _hasJob.wait(lock, [&] { return _mustStop || FirstReady() != _jobs.end(); });
            if (_mustStop) return;
            const auto ready = FirstReady();
            Job job = std::move(*ready);
            _jobs.erase(ready);
            if (job.Line) job.Line->_isBusy = true;
            lock.unlock();
            std::function<void()> delivery = job.Work();
            lock.lock();
            // This thread looks for the line's next piece itself.
            if (job.Line) job.Line->_isBusy = false;
            // The job holds counts that only the main thread may touch: it goes there to be let go
            // of.
            _finished.push_back({job.Number, [work = std::move(job.Work),
                                              delivery = std::move(delivery)] { delivery(); }});
            // Counted down under the same hold of the mutex that stored the result: who waits for
            // zero finds all deliveries in the list.
            --_unfinished;
            _hasFinished.notify_all();
        }
    }

    std::mutex _mutex;
    std::condition_variable _hasJob;
    std::condition_variable _hasFinished;
    std::deque<Job> _jobs;
    std::vector<Finished> _finished;
    std::vector<std::thread> _threads;
    std::uint64_t _lastNumber = 0;
    // Jobs queued or running, not those that only await delivery.
    int _unfinished = 0;
    bool _mustStop = false;
};

namespace {

BackgroundPool& ThePool() {
    // Never destroyed: Stop ends the threads, and a static destructor must find nothing left to do.
    static auto& pool = *new BackgroundPool();
    return pool;
}

}  // namespace

void Background::Start(Job job, std::shared_ptr<Line> line) {
    ThePool().Add(std::move(job), std::move(line));
}

void Background::DeliverFinished(bool waitsForAll) {
    for (const BackgroundPool::Finished& finished : ThePool().TakeFinished(waitsForAll))
        finished.Deliver();
}

bool Background::IsBusy() {
    return ThePool().IsBusy();
}

void Background::WaitFor(const Line& line) {
    ThePool().WaitFor(line);
}

void Background::Stop() {
    ThePool().Stop();
}

}  // namespace Engine
