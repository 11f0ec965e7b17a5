/*
 * Sends show and hide requests to a loading spinner and checks that the first wait owns it until
 * that same wait ends, and that scene loading overrides them. The scene service has to be
 * registered before the spinner is initialised, since the test drives the spinner through that
 * service's events.
 */
#include "game/ui/loading/LoadingSpinner.h"

#include "game/core/events/EventBus.h"
#include "game/core/scenes/SceneLoadingService.h"
#include "game/core/service/ServiceLocator.h"
#include "support/EngineTest.h"

namespace Orvane {
namespace {

using namespace Engine;
using Service::ServiceLocator;

using LoadingSpinnerTest = EngineTest;

TEST_F(LoadingSpinnerTest, ShowsOneWaitAtATimeAndNoneWhileScenesLoad) {
    const auto scenes = MakeShare<SceneLoading::SceneLoadingService>();
    ServiceLocator::Current().RegisterOrReplace<SceneLoading::ISceneLoadingService>(scenes);
    auto& spinner =
        *Build(R"({ "name": "Spinner", "Label": {}, "LoadingSpinner": {} })").Get<LoadingSpinner>();
    spinner.Initialize();

    // "saving" takes the spinner first, so "recovery" can neither take it over nor stop it. Once
    // "saving" has ended, "recovery" is not shown late.
    const struct {
        bool Show;
        const char* Id;
        bool IsSpinning;
    } steps[] = {{true, "saving", true},    {true, "recovery", true},  // not its turn
                 {false, "recovery", true},                            // nor its to end
                 {false, "saving", false},  {true, "", true},         {false, "", false}};
    // Requests are ignored until the scenes' setup is complete.
    EventBus<LoadingSpinnerEvent>::Raise({.Show = true});
    EXPECT_FALSE(spinner.IsSpinning());
    scenes->OnSetupComplete.Raise();
    for (const auto& step : steps) {
        EventBus<LoadingSpinnerEvent>::Raise({.Show = step.Show, .LoadingID = step.Id});
        EXPECT_EQ(spinner.IsSpinning(), step.IsSpinning) << step.Id;
    }
    EventBus<LoadingSpinnerEvent>::Raise({.Show = true});
    // The start of loading ends a wait that is already showing.
    scenes->OnStartLoading.Raise(true, false);
    EXPECT_FALSE(spinner.IsSpinning());
    // Drops the service registered above, so that later tests don't find it.
    ServiceLocator::Renew();
}

}  // namespace
}  // namespace Orvane
