#pragma once

#include <functional>

namespace Orvane::Databases {

/// Every catalogue tells once how to drop its instance.
void Add(std::function<void()> drop);
/// For the start of a boot: what was read from the last run's services must not outlive them.
void DropAll();

}  // namespace Orvane::Databases
