#pragma once

#include <array>
#include <map>
#include <string>
#include <vector>

#include "engine/base/Log.h"
#include "engine/base/Owner.h"

namespace Orvane::Trials {

/// Reads in the log what is booked, and adds it up apart from the player's records.
class Ledger : public Engine::Owner {
public:
    Ledger();

    /// What is wrong, a line each: balances that differ from the bookings, what was given more
    /// often than it may be, and every error of the log.
    std::vector<std::string> Problems() const;
    int Bookings() const { return _bookings; }

private:
    void Hear(const Engine::LogLine& line);
    void Book(std::string name, std::string_view given);
    /// "30 HARD"; false for anything else.
    bool Add(std::string_view amount, int sign);

    std::array<std::int64_t, 4> _balances{};  // by currency
    std::map<std::string, std::uint32_t> _times;
    std::vector<std::string> _problems;
    int _bookings = 0;
};

}  // namespace Orvane::Trials
