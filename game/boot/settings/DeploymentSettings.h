#pragma once

#include <boost/describe/class.hpp>

#include "engine/cloud/SettingsFile.h"

namespace Orvane {

/// What differs from one release of the game to another.
struct DeploymentSettings {
    std::string SupportAddress;    // of mails
    std::string StorePageAddress;  // the package's name follows it

    static DeploymentSettings Read() {
        DeploymentSettings settings;
        Engine::SettingsFile::Read(settings);
        return settings;
    }

    BOOST_DESCRIBE_CLASS(DeploymentSettings, (), (SupportAddress, StorePageAddress), (), ())
};

}  // namespace Orvane
