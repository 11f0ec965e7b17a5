/*
 * Drives coroutine tasks by hand, one frame at a time, and checks when they resume, in what order,
 * and how results, failures and cancellations reach those who wait. A task runs at once up to its
 * first wait and goes on when the main loop turns. Work on background threads also returns through
 * that loop. The fixture collects log lines and stops whatever a test leaves running.
 */
#include "engine/base/Task.h"

#include <gtest/gtest.h>

#include <atomic>
#include <thread>

#include "engine/base/Background.h"
#include "engine/base/Join.h"
#include "engine/base/Log.h"
#include "engine/base/Semaphore.h"

namespace Engine {
namespace {

using namespace std::chrono_literals;

// Time moves first, so that delays which end in this frame are seen by the turn that follows.
// Tasks waiting for the end of the frame come last.
void Frame(double seconds = Time::PhysicsStep) {
    Time::Advance(static_cast<float>(seconds), seconds);
    TaskLoop::Main().Turn();
    TaskLoop::Main().ResumeAtEndOfFrame();
}

class TaskTest : public testing::Test {
protected:
    TaskTest() {
        Log::SetConsole(false);
        // A turn then waits for background work, which lets a test expect its results after a
        // single turn.
        TaskLoop::Main().SetWaitsForBackground(true);
        _logged = Log::Written().Add([this](const LogLine& line) { Lines.push_back(line.Text); });
    }
    ~TaskTest() override {
        // Tasks that a test left waiting, such as one with 100 frames to go, are ended here so
        // that they do not run on into the next test.
        TaskFrame::StopAll();
        EXPECT_EQ(TaskFrame::CountRunning(), 0);
        // The handler writes to Lines through this fixture, so it is removed before the fixture
        // goes away.
        _logged.Remove();
        Background::Stop();
    }

    std::vector<std::string> Lines;

private:
    Subscription _logged;
};

// With 0 frames it never waits and is done as soon as it is called.
Task<int> AnswerAfter(int frames, int answer) {
    for (int i = 0; i < frames; ++i)
        co_await NextFrame();
    co_return answer;
}

Task<> FailAfter(int frames, std::string message) {
    co_await AnswerAfter(frames, 0);
    throw Error(message);
}

TEST_F(TaskTest, RunsAtOnceUpToItsFirstWait) {
    EXPECT_EQ(AnswerAfter(0, 7).Result(), 7);
    const Task<int> task = AnswerAfter(2, 8);
    EXPECT_FALSE(task.IsDone());
    EXPECT_THROW(task.Result(), InvalidOperation);
    Frame();
    EXPECT_FALSE(task.IsDone());
    Frame();
    EXPECT_EQ(task.Result(), 8);
}

TEST_F(TaskTest, ManyWaitInOrderForOneResultOrFailure) {
    std::string order;
    // Awaiting FailureOf does not throw; it yields the exception, or null on success. A failed
    // task is noted in upper case and a successful one in lower case.
    const auto note = [](Task<> task, char name, std::string* order) -> Task<> {
        *order += co_await FailureOf(task) ? static_cast<char>(std::toupper(name)) : name;
    };
    const Task<> good = AllOf(AnswerAfter(1, 1), AnswerAfter(2, 1));
    const Task<> bad = FailAfter(1, "broken");
    for (const char name : {'a', 'b'})
        note(good, name, &order).Forget();
    for (const char name : {'c', 'd'})
        note(bad, name, &order).Forget();
    Frame();
    // The failing task ends after one frame, while AllOf needs the slower of its two tasks and
    // ends after two.
    EXPECT_EQ(order, "CD");
    Frame();
    EXPECT_EQ(order, "CDab");
    EXPECT_THROW(AllOf(std::vector{FailAfter(0, "broken"), FailAfter(0, "too")}).Result(), Error);
    // Each failure was looked at by someone, so none of them is logged.
    EXPECT_TRUE(Lines.empty());
}

TEST_F(TaskTest, AFailureThatNobodySeesIsLoggedAndACancellationIsNot) {
    FailAfter(1, "lost the key").Forget("[GARAGE]");
    CancellationSource source;
    // The lambda object is gone after this statement while its coroutine still waits. The token is
    // therefore a parameter, which the coroutine copies, and not a capture.
    [](CancellationToken token) -> Task<> { co_await Delay(1h, token); }(source.Token()).Forget();
    source.Cancel();
    // A source made from a token that is already cancelled starts out cancelled.
    EXPECT_TRUE(CancellationSource({source.Token()}).Token().IsCancelled());
    Frame();
    Frame();
    EXPECT_EQ(Lines, std::vector<std::string>{"[GARAGE]: lost the key"});
}

TEST_F(TaskTest, DelaysFollowTheirOwnClock) {
    std::string order;
    const auto real = [](std::chrono::milliseconds time, char name, std::string* order) -> Task<> {
        co_await Delay(time);
        *order += name;
    };
    const auto game = [](float time, char name, std::string* order) -> Task<> {
        co_await GameDelay(time);
        *order += name;
    };
    real(300ms, 'c', &order).Forget();
    real(100ms, 'a', &order).Forget();
    real(100ms, 'b', &order).Forget();
    real(0ms, '0', &order).Forget();
    game(0.2f, 'g', &order).Forget();
    // Game time now stands still, so only the real delays can end in the next four frames.
    // Together these last 0.4 s, enough for the longest of 300 ms.
    Time::SetScale(0);
    for (int i = 0; i < 4; ++i)
        Frame(0.1);
    // Equal delays end in the order they were begun, and a delay of zero comes before them.
    EXPECT_EQ(order, "0abc");
    Time::SetScale(1);
    Frame(0.1);
    Frame(0.1);
    Frame(0.1);
    EXPECT_EQ(order, "0abcg");
}

TEST_F(TaskTest, APromiseResumesOnlyInTheTurn) {
    Promise<int> promise;
    const Task<int> waiting = [](Task<int> task) -> Task<int> {
        co_return co_await task + 1;
    }(promise.Task());
    promise.Settle(4);
    // The first value stands and later ones are ignored: the waiting task returns 4 + 1 = 5, not
    // 6.
    promise.Settle(5);
    EXPECT_TRUE(promise.IsSettled());
    // Settling does not run the waiting task on the spot; it needs a turn of the loop.
    EXPECT_FALSE(waiting.IsDone());
    Frame();
    EXPECT_EQ(waiting.Result(), 5);
}

TEST_F(TaskTest, APromiseThatEndsUnsettledCancels) {
    Task<int> task;
    {
        const Promise<int> promise;
        task = promise.Task();
    }
    // Leaving the block destroyed the promise without a value, so whoever holds its task gets
    // Cancelled instead of waiting forever.
    EXPECT_THROW(task.Result(), Cancelled);
}

TEST_F(TaskTest, BackgroundWorkComesBackInTheTurn) {
    const Task<std::string> text = Background::Run([] { return std::string("read"); });
    const Task<> broken = Background::Run([] { throw Error("no such file"); });
    // Even if the thread has already finished, the result is handed over only in a turn, and none
    // has run yet.
    EXPECT_FALSE(text.IsDone());
    EXPECT_EQ(TaskLoop::Main().RunUntilDone(text), "read");
    EXPECT_THROW(TaskLoop::Main().RunUntilDone(broken), Error);
}

TEST_F(TaskTest, ALineCanBeWaitedFor) {
    const auto line = std::make_shared<Background::Line>();
    std::atomic<int> done = 0;
    for (int i = 0; i < 3; ++i)
        Background::Run(
            [&done] {
                std::this_thread::sleep_for(5ms);
                ++done;
            },
            line)
            .Forget();
    // This blocks until the line has finished its work and needs no turn of the loop. The counter
    // is atomic because background threads write it.
    Background::WaitFor(*line);
    EXPECT_EQ(done, 3);
}

TEST_F(TaskTest, BackgroundWorkIsHeardInTheOrderOfTheCalls) {
    std::string heard;
    const auto run = [](int milliseconds, std::string& heard) -> Task<> {
        heard += std::to_string(co_await Background::Run([milliseconds] {
            std::this_thread::sleep_for(std::chrono::milliseconds(milliseconds));
            return milliseconds;
        }));
    };
    // The longest job starts first. If results were heard as they finished, the order could be
    // 159.
    for (const int milliseconds : {9, 5, 1})
        run(milliseconds, heard).Forget();
    TaskLoop::Main().Turn();
    EXPECT_EQ(heard, "951");
}

TEST_F(TaskTest, BackgroundWorkOfOneLineIsDoneInOrder) {
    const auto line = std::make_shared<Background::Line>();
    std::string order;
    Task<> last;
    for (char letter = 'a'; letter <= 'z'; ++letter) {
        last = Background::Run(
            [&order, letter] {
                // Two jobs running at once could both read the same length, and the later resize
                // would then cut off the other's letter. The string has no lock, so only the line
                // keeps the jobs apart.
                const std::size_t length = order.size();
                std::this_thread::yield();
                order.resize(length);
                order += letter;
            },
            line);
    }
    // Waiting for the last job is enough, since those before it in the line are finished by then.
    TaskLoop::Main().RunUntilDone(last);
    EXPECT_EQ(order, "abcdefghijklmnopqrstuvwxyz");
}

TEST_F(TaskTest, TheFirstOfSeveralWinsAndTheOthersRunOn) {
    const Task<int> slow = AnswerAfter(3, 0);
    const Task<int> first = FirstOf({AllOf(slow), AllOf(AnswerAfter(1, 0))});
    Frame();
    // The result is the index of the winner, here the second task, which needs one frame instead
    // of three.
    EXPECT_EQ(first.Result(), 1);
    const Task<int> late = WithLimit(AnswerAfter(100, 9), 50ms);
    const Task<int> early = WithLimit(AnswerAfter(1, 9), 50ms);
    for (int i = 0; i < 3; ++i)
        Frame();
    EXPECT_TRUE(slow.IsDone());
    EXPECT_EQ(early.Result(), 9);
    EXPECT_THROW(late.Result(), TimedOut);
}

TEST_F(TaskTest, ASemaphoreLetsOneThroughInOrder) {
    Semaphore gate;
    std::string order;
    const auto pass = [](Semaphore* gate, char name, std::string* order,
                         CancellationToken token) -> Task<> {
        // The slot is held until the coroutine ends, across the wait below. Otherwise the letters
        // of a and b would mix.
        const Semaphore::Slot slot = co_await gate->Enter(token);
        *order += name;
        co_await NextFrame();
        *order += name;
    };
    CancellationSource source;
    pass(&gate, 'a', &order, {}).Forget();
    pass(&gate, 'x', &order, source.Token()).Forget();
    pass(&gate, 'b', &order, {}).Forget();
    // At this point x is still queued behind a. Cancelling takes it out of the queue without a
    // letter, and b is next.
    source.Cancel();
    for (int i = 0; i < 4; ++i)
        Frame();
    EXPECT_EQ(order, "aabb");
    EXPECT_FALSE(gate.IsTaken());
}

// Reports its own destruction through a flag that must outlive it.
struct Holder : Counted {
    explicit Holder(bool* isGone) : IsGone(isGone) {}
    ~Holder() override { *IsGone = true; }
    Task<int> Work() {
        co_await NextFrame();
        co_return Number;
    }
    bool* IsGone;
    int Number = 42;
};

TEST_F(TaskTest, AMethodKeepsItsObjectUntilItEnds) {
    bool isGone = false;
    // The only Share in the test is a temporary that ends with this statement, so the running
    // method itself has to keep the object alive to read Number after its wait.
    Task<int> work = MakeShare<Holder>(&isGone)->Work();
    EXPECT_FALSE(isGone);
    Frame();
    // The object goes as soon as the method ends, while the task still holds the result.
    EXPECT_TRUE(isGone);
    EXPECT_EQ(work.Result(), 42);
}

TEST_F(TaskTest, AStoppedTaskEndsAtItsWaitAndCancelsWhoWaits) {
    bool isGone = false;
    const Task<int> work = MakeShare<Holder>(&isGone)->Work();
    const Task<std::exception_ptr> waiting = FailureOf(work);
    TaskFrame::StopAll();
    // Stopping destroys the waiting method at once, without another frame, and with it the last
    // hold on the object.
    EXPECT_TRUE(isGone);
    // FailureOf returns the exception as its result, so it has to be thrown again to check its
    // type.
    EXPECT_THROW(std::rethrow_exception(waiting.Result()), Cancelled);
}

}  // namespace
}  // namespace Engine
