#pragma once

#include <boost/describe/enum.hpp>
#include <string>

#include "engine/base/Signal.h"
#include "engine/base/Task.h"
#include "engine/cloud/ConfigValues.h"

namespace Engine::Cloud {

/// Where the values of a fetch came from.
enum class ConfigOrigin { Defaults, Cached, Remote };
BOOST_DESCRIBE_ENUM(ConfigOrigin, Defaults, Cached, Remote)

/// Tables and single values that the designers publish.
class IRemoteConfig : public Counted {
public:
    /// The attributes, two JSON objects, may decide which values a player gets.
    virtual Task<ConfigValues> Fetch(std::string userAttributes, std::string appAttributes) = 0;

    /// After whoever waited for the fetch has its values.
    Signal<ConfigOrigin> Fetched;
};

}  // namespace Engine::Cloud
