#pragma once

#include <string>

#include "engine/scene/Component.h"

namespace Engine {

/// Shows a country's flag in the image of its object.
class FlagOfCountry final : public Component {
public:
    void SetCountry(std::string country);
    void OnCreated() override { SetCountry(_country); }

private:
    std::string _country;  // its two-letter code

    BOOST_DESCRIBE_CLASS(FlagOfCountry, (Component), (SetCountry), (), (_country))
};

}  // namespace Engine
