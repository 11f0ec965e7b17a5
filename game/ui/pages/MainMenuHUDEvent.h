#pragma once

#include <boost/describe/enum.hpp>
#include <functional>

namespace Orvane {

/// What stands around the menu's pages.
enum class MainMenuHUDEnum { None = 0, Header = 1, Footer = 2, Both = 3 };
BOOST_DESCRIBE_ENUM(MainMenuHUDEnum, None, Header, Footer, Both)

/// Each page says, when it is shown, what may stand around it.
struct MainMenuHUDEvent {
    MainMenuHUDEnum HUDState = MainMenuHUDEnum::Both;
    std::function<void()> OnStateChanged =
        {};  // once all has moved; not called when nothing has to
};

}  // namespace Orvane
