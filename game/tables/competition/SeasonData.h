#pragma once

#include "engine/assets/Picture.h"
#include "engine/base/JsonForms.h"
#include "engine/base/Task.h"

namespace Orvane::Season {

/// The sponsor of a season. They take turns.
struct SeasonData {
    std::uint16_t ID = 0;
    std::string SponsorName;
    std::string SponsorLogo;  // the address of its picture
    Engine::Color SponsorColor;
    std::vector<Engine::Color> GradientColor;

    Engine::Task<Engine::Share<Engine::Picture>> GetSponsorLogoAsync() const;

    BOOST_DESCRIBE_CLASS(SeasonData, (),
                         (ID, SponsorName, SponsorLogo, SponsorColor, GradientColor), (), ())
};

}  // namespace Orvane::Season
