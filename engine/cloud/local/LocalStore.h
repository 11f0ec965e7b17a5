#pragma once

#include <atomic>
#include <filesystem>
#include <memory>
#include <string>

#include "engine/base/Background.h"
#include "engine/base/Join.h"
#include "engine/base/Owner.h"
#include "engine/base/Waits.h"
#include "engine/cloud/local/Database.h"
#include "engine/cloud/local/Switches.h"

namespace Engine::Cloud {

/// Who is signed in, from a sign-in to its end.
struct Session {
    std::int64_t Account = 0;
    std::string PlayerId;
    std::string PlayerName;              // for the main thread
    std::string PlatformUser;            // the same; see IAccounts
    bool LeavesPlayerBehind = false;     // see IAccounts
    std::atomic<bool> HasEnded = false;  // also for those who are still at work in its name
};

/// The file that stands in for the cloud, and the one way to it. Calls are carried out in their
/// order, away from the main thread; what is under way when the game ends is finished first.
class LocalStore : public Counted, public Owner {
public:
    LocalStore(std::filesystem::path file, Switches switches);

    Cloud::Switches Switches;
    std::shared_ptr<Cloud::Session> Session;  // null while nobody is signed in

    /// work(database), in nobody's name.
    template <class Work, class Result = std::invoke_result_t<Work, Database&>>
    Task<Result> Run(Call call, Work work) {
        const Switches::Plan plan = Switches.Next(call);
        std::exception_ptr failure = plan.Failure;
        Task<Result> running;
        if (failure) {
            co_await NextTurn();
        } else {
            running = RunSurely(call, std::move(work));
            failure = co_await FailureOf(running);
        }
        co_await Delay(plan.Delay);
        if (failure) std::rethrow_exception(failure);
        co_return co_await running;
    }
    /// The same, whatever the switches and the network say: for what only a stand-in needs.
    template <class Work, class Result = std::invoke_result_t<Work, Database&>>
    Task<Result> RunSurely(Call call, Work work) {
        CountStart();
        const Task<Result> running = Start<Result>(call, std::move(work));
        co_await FailureOf(running);
        --_underWay;
        co_return co_await running;
    }

    /// work(database, account), for the signed-in player. Fails when there is none, or none any
    /// more when the turn comes.
    template <class Work, class Result = std::invoke_result_t<Work, Database&, std::int64_t>>
    Task<Result> RunForPlayer(Call call, Work work) {
        return Run(call, [call, session = Session, work = std::move(work)](Database& database) {
            CheckSession(call, session.get(), database);
            return work(database, session->Account);
        });
    }

private:
    template <class Result, class Work>
    Task<Result> Start(Call call, Work work) {
        return Background::Run(
            [call, connection = _connection, work = std::move(work)] {
                try {
                    return work(connection->Open());
                } catch (const Failure&) {
                    throw;
                } catch (const std::exception& problem) {
                    throw Failure(AreaOf(call), {.Message = problem.what(), .Code = "store"});
                }
            },
            _line);
    }
    static void CheckSession(Call call, Cloud::Session* session, Database& database);
    void CountStart();
    Task<> FinishAll();

    /// Opened by the first who needs it, on the thread that works with it.
    class Connection {
    public:
        explicit Connection(std::filesystem::path file) : _file(std::move(file)) {}
        Database& Open();
        /// Its journal goes with it, and what was deleted goes with that.
        void Close() { _database.reset(); }

    private:
        std::filesystem::path _file;
        std::unique_ptr<Database> _database;
    };

    std::shared_ptr<Connection> _connection;
    std::shared_ptr<Background::Line> _line = std::make_shared<Background::Line>();
    int _underWay = 0;
};

}  // namespace Engine::Cloud
