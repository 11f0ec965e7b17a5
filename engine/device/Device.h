#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "engine/base/Culture.h"
#include "engine/base/Signal.h"
#include "engine/device/Desktop.h"
#include "engine/device/Quality.h"
#include "engine/device/ShareSheet.h"

namespace Engine {

/// How the device reaches the internet.
enum class Network { None, Carrier, Local };

/// What the game knows of the device it runs on, and what it asks of it. The process has one
/// record; start settings and tests change its fields, or assign a new one and thereby return to
/// the defaults.
struct Device {
    static Device& Current();

    std::string AppName = "Gridvane";
    std::string AppIcon = "pictures/teams/Gridvane_0.png";
    std::string AppVersion = "1.0.0";  // numbers with dots between them
    std::string PackageId = "gridvane";
    std::string PlatformName = "Linux";
    bool IsAndroid = false;
    bool IsMobile = false;
    bool IsInEditor = false;
    int MemoryMegabytes = BuiltInMegabytes();
    std::string Language = "en";  // two small letters
    std::string Country = "US";   // two capitals
    Engine::Network Network = Engine::Network::Local;

    Engine::Quality Quality;
    int TargetFrameRate = 60;  // frames per second; 0 or less sets no limit

    // A desktop has no use for these; they are kept for whoever asks.
    bool NeverSleeps = false;
    bool IsPortrait = true;
    bool TurnsToPortrait = true;
    bool TurnsToPortraitUpsideDown = false;
    bool TurnsToLandscapeLeft = false;
    bool TurnsToLandscapeRight = false;
    bool AreHapticsOn = false;

    /// The link that the game was opened with, if any.
    std::string StartLink;
    /// A link has been opened while the game runs.
    Signal<const std::string&> LinkOpened;
    /// Opens a web page or a mail outside the game.
    std::function<void(const std::string& link)> OpenLink = OpenOnDesktop;
    /// Lets the player send something to somebody.
    std::function<void(const SharedItem& item)> Share = ShareThroughOutbox;

    /// Of the machine itself.
    static int BuiltInMegabytes();

    /// "en-US"
    std::string LanguageCode() const { return Language + "-" + Country; }
    /// Takes language and country from a locale's name: "de", "de-AT" or "de_AT.UTF-8". One without
    /// a language, as "C", changes nothing.
    void Speak(std::string_view locale);
    /// How the device's user reads numbers and dates.
    Engine::Culture Culture() const { return Engine::Culture::Of(LanguageCode()); }
};

}  // namespace Engine
