#pragma once

#include <boost/describe.hpp>
#include <optional>
#include <string>

#include "game/core/data/Database.h"
#include "game/tables/Keys.h"

namespace Orvane {

/// What makes a page of the codex appear.
enum class CodexUnlockType { RacesPlayed, SerieUnlock, Unlocked };
BOOST_DESCRIBE_ENUM(CodexUnlockType, RacesPlayed, SerieUnlock, Unlocked)

/// A page that explains something of the game.
struct CodexData {
    std::uint16_t ID = 0;
    std::string TemplateKey;  // the address of the page's template
    CodexUnlockType UnlockType = CodexUnlockType::Unlocked;
    std::optional<std::uint16_t> UnlockValue;  // so many duels, or the series

    BOOST_DESCRIBE_CLASS(CodexData, (), (ID, TemplateKey, UnlockType, UnlockValue), (), ())
};

class CodexDatabase : public Database<CodexData, CodexDatabase> {
    std::string_view Key() const override { return Keys::CODEX; }
};

}  // namespace Orvane
