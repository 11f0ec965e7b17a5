/*
 * Stands in for the cloud until another is assigned: starting succeeds, signing in answers false,
 * and asking for a service throws.
 */
#include "game/boot/online/NoOnlineServices.h"

#include "engine/base/Error.h"
#include "engine/base/Log.h"

namespace Orvane {

using namespace Engine;

namespace {

// Never returns, which is why the functions that make services need no return statement.
[[noreturn]] void ReportMissing() {
    throw InvalidOperation("there is no cloud to be reached yet");
}

}  // namespace

// Allocated once and never deleted, so it can still be used while other statics are destroyed at
// exit.
Share<IOnlineServices>& IOnlineServices::Current() {
    static auto& current = *new Share<IOnlineServices>(MakeShare<NoOnlineServices>());
    return current;
}

Task<> NoOnlineServices::Initialize(std::string) {
    // With 2 set here, two starts throw and the third succeeds.
    if (FailingStarts > 0) {
        --FailingStarts;
        throw InvalidOperation("the cloud was told to fail");
    }
    co_return;
}

Task<bool> NoOnlineServices::TryAuth(bool) {
    Log::Warning("There is no cloud to sign in to yet.");
    co_return false;
}

Share<IRemoteDataService> NoOnlineServices::MakeRemoteData() {
    ReportMissing();
}

Share<GameStateSystem::IProfileService> NoOnlineServices::MakeProfile() {
    ReportMissing();
}

Share<IAnalyticsService> NoOnlineServices::MakeAnalytics() {
    ReportMissing();
}

Share<IFriendService> NoOnlineServices::MakeFriends() {
    ReportMissing();
}

}  // namespace Orvane
