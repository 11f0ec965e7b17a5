#include "game/economy/ads/AdSdkInitializer.h"

#include "engine/base/Promise.h"
#include "engine/cloud/IAds.h"

namespace Orvane::AdSdkInitializer {

using Engine::Cloud::IAds;

Engine::Task<> InitializeAsync() {
    static auto& started = *new Engine::Promise<>();
    // Another one, as a test has it, starts by itself.
    static auto& asked = *new Engine::Share<IAds>();
    if (const Engine::Share<IAds> ads = IAds::Current(); ads && ads != asked) {
        asked = ads;
        started = {};
        ads->Started.Add([] { started.Settle(); });
        ads->Start();
    }
    return started.Task();
}

}  // namespace Orvane::AdSdkInitializer
