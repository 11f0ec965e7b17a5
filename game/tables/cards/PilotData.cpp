/*
 * Builds the names and picture addresses of a rider's card and sums his stats. The picture getters
 * end in the shared Load, each with an address put together in its own way. Names are taken apart
 * by character and not by byte, because a letter may take several bytes in UTF-8.
 */
#include "game/tables/cards/PilotData.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/assets/Assets.h"
#include "engine/base/Characters.h"
#include "engine/base/Utf8.h"
#include "game/core/assets/IAssetLoadingService.h"
#include "game/core/service/ServiceLocator.h"
#include "game/tables/cards/StatsUtils.h"

namespace Orvane {
namespace {

Engine::Task<Engine::Share<Engine::Picture>> Load(std::string address) {
    return Service::ServiceLocator::Current()
        .Need<AssetLoading::IAssetLoadingService>()
        ->GetOrLoadAssetAsync<Engine::Picture>(std::move(address));
}

bool IsPartOfWord(char32_t character) {
    return Engine::IsLetter(character) || (character >= '0' && character <= '9') ||
           character == '_';
}

/// An initial, a blank and three letters.
bool HasTag(std::string_view shortName) {
    // "L VAN" has five characters with the blank second. Without the blank, "LVAN" has to be
    // letters, digits or underscores throughout; otherwise the name has no tag.
    std::vector<char32_t> characters;
    while (!shortName.empty())
        characters.push_back(Engine::TakeCharacter(shortName));
    if (characters.size() != 5 || !Engine::IsSpace(characters[1])) return false;
    characters.erase(characters.begin() + 1);
    return std::ranges::all_of(characters, IsPartOfWord);
}

}  // namespace

std::string PilotData::GetDisplayNameFirstLetter() const {
    std::string_view firstName = FirstName;
    std::string name;
    // TakeCharacter also moves the view on, so it works on a copy of the view. An empty first name
    // leaves a blank before the last name.
    if (!firstName.empty()) Engine::AppendUtf8(name, Engine::TakeCharacter(firstName));
    return name + " " + LastName;
}

std::string PilotData::GetBoldPatternShortName() const {
    if (!HasTag(ShortName)) return ShortName;
    std::string_view tag = ShortName;
    // Skips the initial and the blank. What is left, "VAN", is the tag, and the difference in size
    // gives "L " in bytes, however long the initial is.
    for (int i = 0; i < 2; ++i)
        Engine::TakeCharacter(tag);
    const std::string_view initial =
        std::string_view(ShortName).substr(0, ShortName.size() - tag.size());
    return fmt::format("{}<font=\"GameText-Bold SDF\">{}</font>", initial, tag);
}

Engine::Task<Engine::Share<Engine::Picture>> PilotData::GetSpriteAsync() const {
    return Load(AssetAddress);
}

Engine::Task<Engine::Share<Engine::Picture>> PilotData::GetSmallSpriteAsync() const {
    std::string small = AssetAddress;
    // The suffix belongs to the sheet: "SHEET[A]" becomes "SHEET_SMALL[A]". With no bracket find
    // gives npos, which min turns into the end of the text.
    small.insert(std::min(small.find('['), small.size()), "_SMALL");
    // The small picture is optional, so the index is asked first and the full one serves
    // otherwise.
    return Load(Engine::Assets::Index().Find(small) ? std::move(small) : AssetAddress);
}

Engine::Task<Engine::Share<Engine::Picture>> PilotData::GetDefaultSpriteAsync() const {
    std::string lastName = LastName;
    // Blanks become underscores in the last name only: "Van Dorn" is looked up as "Van_Dorn".
    std::ranges::replace(lastName, ' ', '_');
    return Load(fmt::format("IMG_RIDER_COMMON[{}_{}]", FirstName, lastName));
}

Engine::Task<Engine::Share<Engine::Picture>> PilotData::GetNumberSpriteAsync() const {
    // Uses NumberID, not the written Number: 7 gives "PILOT_NUM_2026[7]".
    return Load(fmt::format("PILOT_NUM_2026[{}]", NumberID));
}

std::uint32_t PilotData::GetScoreAt(std::uint32_t level) const {
    return StatsSystem::StatsUtils::Sum(GetStatsAt(level));
}

}  // namespace Orvane
