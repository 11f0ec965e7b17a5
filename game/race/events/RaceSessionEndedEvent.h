#pragma once

namespace Orvane::Race {

/// The results of a duel are shown, and all that belongs to it is over.
struct RaceSessionEndedEvent {};

}  // namespace Orvane::Race
