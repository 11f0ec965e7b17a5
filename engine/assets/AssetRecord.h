#pragma once

#include <boost/describe/class.hpp>
#include <string>
#include <vector>

namespace Engine {

/// What the index knows of one asset.
struct AssetRecord {
    std::string Address;  // "sounds/Tap": the path below content/, without its ending
    std::string Id;       // stays when the address changes
    std::string Kind;     // "Sound"
    std::string File;     // below content/
    std::vector<std::string> Labels;

    BOOST_DESCRIBE_CLASS(AssetRecord, (), (Address, Id, Kind, File, Labels), (), ())
};

}  // namespace Engine
