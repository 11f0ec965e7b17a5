/*
 * Names the menu's pages for the events and managers that pass them about. Values count up from 1,
 * so Home is 3, RacePass is 14 and zero is no page.
 */
#pragma once

#include <boost/describe/enum.hpp>

namespace Orvane {

/// The pages of the main menu.
enum class MainMenuScene {
    Shop = 1,
    Season,
    Home,
    Collection,
    Social,
    Customisation,
    Series,
    Profile,
    Settings,
    BoosterDelivery,
    WheelSpin,
    GrandPrix,
    Codex,
    RacePass
};
BOOST_DESCRIBE_ENUM(MainMenuScene, Shop, Season, Home, Collection, Social, Customisation, Series,
                    Profile, Settings, BoosterDelivery, WheelSpin, GrandPrix, Codex, RacePass)

}  // namespace Orvane
