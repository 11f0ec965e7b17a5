/*
 * Keeps a second account of the player's money by reading booking lines in the log, and checks how
 * often limited things were given. It starts from the balances at its construction and then
 * follows the log alone. Hear splits a line into name and gift, Book adds the gift, takes off the
 * price and counts the name within its period, and Problems compares the sums with the real
 * balances. Money that moves without a booking therefore shows up as a difference.
 */
#include "game/trials/Ledger.h"

#include <fmt/format.h>

#include <charconv>

#include "engine/base/DateTime.h"
#include "engine/base/Reflection.h"
#include "game/economy/ads/BookAdvertisement.h"
#include "game/records/CurrentSeasonData.h"
#include "game/records/GameState.h"
#include "game/rewards/shop/ShopDatabases.h"
#include "game/tables/competition/SeasonUtils.h"
#include "game/trials/Belongings.h"

namespace Orvane::Trials {

using Engine::DateTime;

namespace {

enum class Renewal { Never, Season, Day, HalfDay };

/// How often something may be had until it is renewed.
struct Limit {
    // One entry covers a whole family of names, but Book counts each full name by itself, so two
    // different daily challenges may each be had once a day.
    std::string_view Beginning;  // of its name
    Renewal Renewal;
    std::uint32_t Times;
};
constexpr Limit Limits[] = {
    {"the day's free spin", Renewal::Day, 1},       {"daily reward", Renewal::HalfDay, 1},
    {"Daily challenge", Renewal::Day, 1},           {"Season challenge", Renewal::Season, 1},
    {"free reward of level", Renewal::Season, 1},   {"premium reward of level", Renewal::Season, 1},
    {"an advertisement for MENU", Renewal::Day, 3}, {"Bikes", Renewal::Never, 1},
};

// The text is both part of the key in _times and the wording of the problem. When it changes,
// counting starts afresh: 11:59 UTC is still "am", 12:00 is "pm". In season 5 with a reset still
// due, it gives season 4.
std::string Period(Renewal renewal) {
    const DateTime now = DateTime::UtcNow();
    switch (renewal) {
        case Renewal::Never:
            return "ever";
        case Renewal::Season:
            // What he takes before the old one has been settled is still of that one.
            return fmt::format("in season {}", Season::SeasonUtils::GetSeasonNumber() -
                                                   Record<CurrentSeasonData>().IsResetDue());
        case Renewal::Day:
            return fmt::format("on {}", now.Date().ToIso());
        case Renewal::HalfDay:
            return fmt::format("on {}, {}", now.Date().ToIso(), now.Hour() < 12 ? "am" : "pm");
    }
    return "";
}

/// "Season 4 of the shop": as often as its offer says.
std::optional<Limit> LimitOfOffer(std::string_view name) {
    using Shop::Utils::ShopType;
    const bool isDaily = name.starts_with("Daily ");
    if (!name.ends_with(" of the shop") || (!isDaily && !name.starts_with("Season "))) return {};
    std::uint16_t id = 0;
    // In "Season 4 of the shop" the first space is at 6, so reading starts at 7, takes the 4 and
    // stops at the next space. Without digits id stays 0.
    const std::size_t place = name.find(' ') + 1;
    std::from_chars(name.data() + place, name.data() + name.size(), id);
    const auto offer =
        Shop::GetShopDatabase(isDaily ? ShopType::Daily : ShopType::Season)->GetOffer(id);
    if (!offer || !offer->IsLimited()) return {};
    // The limit only views the name, so the caller's string must outlive it.
    return Limit{name, isDaily ? Renewal::Day : Renewal::Season, offer->Amount};
}

std::optional<Limit> LimitOf(std::string_view name) {
    // The fixed table goes first and its first match counts; only names it doesn't know are looked
    // up as offers.
    for (const Limit& limit : Limits)
        if (name.starts_with(limit.Beginning)) return limit;
    return LimitOfOffer(name);
}

}  // namespace

// Balances are read before listening begins, so each booking heard comes on top of them.
Ledger::Ledger() {
    const Wealth now = Wealth::Now();
    std::ranges::copy(now.Balances, _balances.begin());
    Engine::Log::Written().Add(*this, &Ledger::Hear);
}

void Ledger::Hear(const Engine::LogLine& line) {
    constexpr std::string_view Mark = "[BOOKING] ";
    const std::string_view text = line.Text;
    // Kinds other than these two are problems in themselves, whether or not the line is a booking.
    if (line.Kind != Engine::LogKind::Info && line.Kind != Engine::LogKind::Warning)
        _problems.emplace_back(text);
    // The last colon divides, so a name may contain one itself. "[BOOKING] daily reward: 30 HARD"
    // gives the name "daily reward" and the gift "30 HARD".
    const std::size_t colon = text.rfind(": ");
    if (text.starts_with(Mark) && colon != std::string_view::npos)
        Book(std::string(text.substr(Mark.size(), colon - Mark.size())), text.substr(colon + 2));
}

void Ledger::Book(std::string name, std::string_view given) {
    ++_bookings;
    // The result is ignored, because a gift that isn't money has no balance to change.
    Add(given, 1);
    // "Season 4 of the shop for 30 HARD" takes off 30 and becomes "Season 4 of the shop", which
    // LimitOf can recognise. In "an advertisement for MENU" the last word is no amount, so Add
    // refuses it and the name stays whole.
    const std::size_t price = name.rfind(" for ");
    if (price != std::string::npos && Add(std::string_view(name).substr(price + 5), -1))
        name.resize(price);
    const std::optional<Limit> limit = LimitOf(name);
    if (!limit) return;
    const std::string period = Period(limit->Renewal);
    // Counted before comparing: with a limit of 1 the first booking passes and the second is
    // reported, as is each one after it in that period.
    if (++_times[name + period] > limit->Times)
        _problems.push_back(fmt::format("{} more than {} times {}", name, limit->Times, period));
}

// Reads a number, one space and the name of a currency, and changes nothing unless all three fit.
// The sign is 1 for gifts and -1 for prices.
bool Ledger::Add(std::string_view amount, int sign) {
    std::int64_t number = 0;
    const auto [end, error] = std::from_chars(amount.data(), amount.data() + amount.size(), number);
    if (error != std::errc() || *end != ' ') return false;
    const std::string_view name(end + 1, amount.data() + amount.size());
    const auto currency = Engine::ParseEnum<CurrencyType>(std::string(name));
    if (!currency) return false;
    _balances[static_cast<std::size_t>(*currency)] += sign * number;
    return true;
}

std::vector<std::string> Ledger::Problems() const {
    // Works on a copy, so asking twice doesn't list the same difference twice.
    std::vector<std::string> problems = _problems;
    const Wealth now = Wealth::Now();
    // Compared as signed numbers, since the booked sum can fall below 0 when a price was booked
    // without the money for it.
    for (std::size_t i = 0; i < _balances.size(); ++i)
        if (static_cast<std::int64_t>(now.Balances[i]) != _balances[i])
            problems.push_back(
                fmt::format("he has {} {}, but the bookings make {}", now.Balances[i],
                            Engine::EnumName(static_cast<CurrencyType>(i)), _balances[i]));
    return problems;
}

}  // namespace Orvane::Trials
