#pragma once

namespace Orvane::Parties {

/// The current party has its participants, and has been woken.
struct PopulatePartyEvent {};

}  // namespace Orvane::Parties
