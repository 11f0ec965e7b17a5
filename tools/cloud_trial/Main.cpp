// Kills a game at random moments while it writes to its local cloud, and looks each time whether
// the next start reads everything that was reported as saved.
//
//   cloud_trial [times]

#include <fmt/format.h>
#include <signal.h>
#include <sys/wait.h>
#include <unistd.h>

#include <chrono>
#include <cstdlib>
#include <filesystem>
#include <thread>

#include "engine/base/DataFolder.h"
#include "engine/base/Error.h"
#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "engine/base/TaskLoop.h"
#include "engine/cloud/Backend.h"
#include "engine/cloud/local/Database.h"
#include "engine/scene/Application.h"

using namespace Engine;

namespace {

constexpr int KeyCount = 12;
constexpr int LongestLife = 60;  // milliseconds, after the game has started

template <class T>
T Wait(Task<T> task) {
    return TaskLoop::Main().RunUntilDone(std::move(task));
}

Cloud::IPlayerData::Values Batch(int number) {
    Cloud::IPlayerData::Values values;
    for (int key = 0; key < KeyCount; ++key)
        values.Set("key" + std::to_string(key), std::to_string(number));
    // Long enough for several pages of the file.
    values.Set("text", '"' + std::string(static_cast<std::size_t>(number % 7) * 3000, 'x') + '"');
    return values;
}

/// The number of the last whole batch. Half a batch ends the trial.
int ReadBatch(Cloud::Access access) {
    const Cloud::Items items = Wait(Cloud::Backend::Current().PlayerData->LoadAll(access));
    if (items.IsEmpty()) return 0;
    const int number = items.Find("key0")->As<int>();
    for (const auto& [key, json] : Batch(number))
        if (!items.Contains(key) || items.Find(key)->Json() != json)
            throw Error("batch " + std::to_string(number) + " is not whole: " + key);
    return number;
}

void CheckFile() {
    Cloud::Database database(DataFolder::Path() / "Cloud/Store.db");
    auto rows = database.Select("PRAGMA integrity_check");
    rows.Next();
    if (rows.Text(0) != "ok") throw Error("the file is damaged: " + rows.Text(0));
}

void Tell(int number) {
    if (write(STDOUT_FILENO, &number, sizeof(number)) != sizeof(number)) std::abort();
}

/// Tells what it found, and then each batch that was reported as saved.
void Play(const std::filesystem::path& folder) {
    Log::SetConsole(false);
    Files::CreateFolder(folder / "content");
    Application::Start(
        {.DataFolder = folder, .ContentFolder = folder / "content", .IsHeadless = true});
    Cloud::Backend& cloud = Cloud::Backend::Current();
    Wait(cloud.Accounts->SignInAnonymously());
    CheckFile();
    const int shown = ReadBatch(Cloud::Access::Public);
    const int own = ReadBatch(Cloud::Access::Private);
    // The public half is written first.
    if (own != shown && own != shown - 1) throw Error(fmt::format("{} after {}", own, shown));
    Tell(own);
    for (int number = own + 1;; ++number) {
        const Task<> first = cloud.PlayerData->Save(Batch(number), Cloud::Access::Public);
        Wait(cloud.PlayerData->Save(Batch(number), Cloud::Access::Private));
        Wait(first);
        Tell(number);
    }
}

/// One life of the game. Gives the last batch that it reported.
int PlayAndKill(const char* program, const std::string& folder, int lastReported) {
    int ends[2];
    if (pipe(ends) != 0) throw Error("no pipe");
    const pid_t game = fork();
    if (game == 0) {
        dup2(ends[1], STDOUT_FILENO);
        close(ends[0]);
        close(ends[1]);
        execl(program, program, "--play", folder.c_str(), nullptr);
        _exit(127);
    }
    close(ends[1]);
    int number = 0;
    if (read(ends[0], &number, sizeof(number)) != sizeof(number))
        throw Error("the game did not start; its folder is " + folder);
    if (number < lastReported)
        throw Error(fmt::format("batch {} is lost, the last is {}", lastReported, number));
    std::this_thread::sleep_for(std::chrono::microseconds(std::rand() % (LongestLife * 1000)));
    kill(game, SIGKILL);
    while (read(ends[0], &number, sizeof(number)) == sizeof(number)) {
    }
    close(ends[0]);
    waitpid(game, nullptr, 0);
    return number;
}

}  // namespace

int main(int count, char** arguments) {
    try {
        if (count == 3) Play(arguments[2]);
        const int times = count == 2 ? std::atoi(arguments[1]) : 1000;
        std::string folder = std::filesystem::temp_directory_path() / "cloud-trial-XXXXXX";
        if (!mkdtemp(folder.data())) throw Error("no folder");
        int reported = 0;
        for (int i = 0; i < times; ++i)
            reported = PlayAndKill("/proc/self/exe", folder, reported);
        Files::DeleteFolder(folder);
        fmt::print("killed {} times in {} batches; every start read all of them\n", times,
                   reported);
    } catch (const std::exception& problem) {
        fmt::print(stderr, "{}\n", problem.what());
        return 1;
    }
}
