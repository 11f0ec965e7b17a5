/*
 * Offers advertisements behind IAds whose outcome the settings decide. Start, Load and Show return
 * nothing; their results come as signals from the private coroutines.
 */
#pragma once

#include <boost/describe/class.hpp>
#include <set>

#include "engine/base/Task.h"
#include "engine/cloud/IAds.h"

namespace Engine::Cloud {

/// "Ads" in settings.json.
struct TestAdSettings {
    float Seconds = 5;  // of each advertisement
    bool NeverStarts = false;
    // Load then does nothing, so every Show ends in DisplayFailed.
    bool IsNeverReady = false;
    bool FailsToShow = false;

    BOOST_DESCRIBE_CLASS(TestAdSettings, (), (Seconds, NeverStarts, IsNeverReady, FailsToShow), (),
                         ())
};

/// Shows a panel with a countdown where an advertisement would be.
class TestAds : public IAds {
public:
    explicit TestAds(TestAdSettings settings) : _settings(settings) {}

    void Start() override;
    void Load(std::string unit) override;
    bool IsReady(std::string_view unit) const override { return _ready.contains(unit); }
    void Show(std::string unit) override;

private:
    Task<> FinishStart();
    Task<> FinishLoad(std::string unit);
    Task<> Play(std::string unit);

    TestAdSettings _settings;
    // Units loaded and not yet shown; loading one twice still allows a single showing. The
    // transparent comparison lets IsReady search by string_view.
    std::set<std::string, std::less<>> _ready;
    bool _hasStarted = false;
};

}  // namespace Engine::Cloud
