#pragma once

#include <boost/describe/class.hpp>
#include <boost/json/fwd.hpp>
#include <memory>
#include <string_view>

#include "engine/assets/Asset.h"
#include "engine/base/Owner.h"

namespace Engine {

class AuthoredType;

/// An authored record of a class of its own. There is one object of each until the game ends,
/// restarts included, so that state and listeners in it outlive scenes; what changes in it is never
/// written back. Records refer to each other by address: `Ref<SoundList> _sounds;`
class DataAsset : public Asset, public Owner {
public:
    static constexpr std::string_view Kind = "Data";

    /// Once, when its values are there.
    virtual void OnRead() {}

private:
    friend class DataFile;
    void OnLoaded() final;

    const AuthoredType* _type = nullptr;
    std::shared_ptr<const boost::json::value> _content;  // until it is read

    BOOST_DESCRIBE_CLASS(DataAsset, (), (), (), ())
};

}  // namespace Engine
