#pragma once

namespace Orvane {

/// The tutorial is over, and its game is saved online.
struct OnboardingCompletedEvent {};

namespace OnboardingUtils {

/// Ends the tutorial: signs the player in, asks about an older game that he may have, and saves
/// this one online. Until that has worked the game stays offline and asks him to try again. Does
/// nothing while it is under way.
void CompleteOnboarding();

}  // namespace OnboardingUtils

}  // namespace Orvane
