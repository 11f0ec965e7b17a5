/*
 * Carries out the player's answer about the game: a rating through the store's review, or a mail
 * to support with his ID. The review is a coroutine with two steps, the request and the showing,
 * and falls back to the store page when the request fails.
 */
#include "game/menu/rating/RatingRequester.h"

#include <fmt/format.h>

#include "engine/base/Join.h"
#include "engine/base/Log.h"
#include "engine/device/Device.h"
#include "engine/device/StoreReview.h"
#include "engine/scene/Register.h"
#include "game/core/online/IAnalyticsService.h"
#include "game/core/service/ServiceLocator.h"
#include "game/records/Edit.h"
#include "game/records/LocalData.h"
#include "game/records/PlayerData.h"
#include "game/services/connectivity/EmailHelper.h"
#include "game/services/settings/DeploymentSettings.h"

namespace Orvane {

REGISTER_COMPONENT(RatingRequester);

namespace {

Engine::Task<> AskStore() {
    const Engine::Share<Engine::StoreReview> review = Engine::StoreReview::Current();
    // The failure comes back as a value instead of being thrown; a null pointer means that the
    // request succeeded and the review can be shown.
    if (const std::exception_ptr failure = co_await Engine::FailureOf(review->Request())) {
        Engine::Log::Error(fmt::format("Review request failed: {}", Engine::Describe(failure)));
        Engine::Device& device = Engine::Device::Current();
        // The configured address is joined directly to the package's ID, so it has to end where
        // the ID belongs.
        device.OpenLink(DeploymentSettings::Read().StorePageAddress + device.PackageId);
        co_return;
    }
    Engine::Log::Info("Display Review Prompt");
    review->Show();
}

}  // namespace

void RatingRequester::RequestRating() {
    Service::ServiceLocator::Current().Need<IAnalyticsService>()->LogEvent("RatingRequested");
    Engine::Log::Info("Opening the store page");
    AskStore().Forget("the store's review");
    // Recorded at once, without waiting for the review: the mark says that the player agreed to
    // rate, not that a rating was given.
    Edit<LocalData>()->SetRated();
}

void RatingRequester::RequestHelp() {
    EmailHelper::WriteToSupport("Feedback Gridvane", Record<PlayerData>().ID());
}

}  // namespace Orvane
