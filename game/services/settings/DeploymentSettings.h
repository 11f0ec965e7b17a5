#pragma once

#include <boost/describe/class.hpp>

#include "engine/cloud/SettingsFile.h"

namespace Orvane {

/// What differs from one release of the game to another.
struct DeploymentSettings {
    std::string SupportAddress;    // of mails
    std::string StorePageAddress;  // the package's name follows it
    std::string RewardedAdUnit;    // by which the advertisements' network knows the game
    // Of font files, for devices that lack these scripts; empty where they are installed.
    std::string JapaneseFontAddress;
    std::string KoreanFontAddress;
    std::string ArabicFontAddress;
    std::string RussianFontAddress;

    static DeploymentSettings Read() {
        DeploymentSettings settings;
        Engine::SettingsFile::Read(settings);
        return settings;
    }

    BOOST_DESCRIBE_CLASS(DeploymentSettings, (),
                         (SupportAddress, StorePageAddress, RewardedAdUnit, JapaneseFontAddress,
                          KoreanFontAddress, ArabicFontAddress, RussianFontAddress),
                         (), ())
};

}  // namespace Orvane
