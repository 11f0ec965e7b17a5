#include "game/core/service/Reboot.h"

#include "engine/base/Join.h"
#include "engine/base/Log.h"
#include "engine/base/Time.h"
#include "engine/scene/Scenes.h"
#include "game/core/online/IProfileService.h"
#include "game/core/service/ServiceLocator.h"

namespace Orvane::Service {
namespace {

using namespace std::chrono_literals;
using Engine::Task;
using GameStateSystem::IProfileService;

constexpr auto LongestStep = 5s;  // so that nothing can hold up a restart for good

struct GameOwner : Engine::Owner {};

std::unique_ptr<GameOwner>& Game() {
    static auto& game = *new std::unique_ptr<GameOwner>(std::make_unique<GameOwner>());
    return game;
}

Task<> Settle(PendingSaves pendingSaves) {
    if (!ServiceLocator::Current().Has<IProfileService>()) return {};
    const auto profile = ServiceLocator::Current().Get<IProfileService>();
    if (pendingSaves == PendingSaves::Flush) return profile->ForceSave();
    profile->Close();
    return {};
}

Task<> Try(Task<> step, const char* name) {
    try {
        co_await Engine::WithLimit(std::move(step), LongestStep);
    } catch (...) {
        Engine::Log::Exception(name);
    }
}

Task<> Run(PendingSaves pendingSaves) {
    Game() = std::make_unique<GameOwner>();
    co_await Try(Settle(pendingSaves), "saving before a restart");
    co_await Try(ServiceLocator::Current().Dispose(), "ending the services for a restart");
    ServiceLocator::Renew();    // by which late answers know that their game is over
    Engine::Time::SetScale(1);  // a tester or a paused screen may have stopped the time
    co_await Engine::Scenes::Load(0)->Done();
}

bool isBeginning = false;  // up to its first wait, there is no task that could tell

Task<>& Running() {
    static auto& running = *new Task<>();
    return running;
}

}  // namespace

Task<> Reboot(PendingSaves pendingSaves) {
    if (IsRebooting()) return Running();
    isBeginning = true;
    Running() = Run(pendingSaves);
    isBeginning = false;
    return Running();
}

Engine::Owner& ThisGame() {
    return *Game();
}

bool IsRebooting() {
    return isBeginning || !Running().IsDone();
}

}  // namespace Orvane::Service
