#pragma once

#include <boost/describe/class.hpp>
#include <string>
#include <vector>

namespace Orvane::GameStateSystem {

struct SaveDataField {
    std::string Name;          // the key
    std::string defaultValue;  // in JSON
    bool IsPublic = false;     // whatever a save asks for

    BOOST_DESCRIBE_CLASS(SaveDataField, (), (Name, defaultValue, IsPublic), (), ())
};

/// What the cloud gives for keys that a player has not stored yet.
struct DefaultSaveData {
    std::vector<SaveDataField> Fields;

    BOOST_DESCRIBE_CLASS(DefaultSaveData, (), (Fields), (), ())
};

}  // namespace Orvane::GameStateSystem
