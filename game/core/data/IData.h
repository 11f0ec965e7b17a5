#pragma once

#include <concepts>
#include <cstdint>

namespace Orvane {

/// A row of a catalogue has an `ID` of 16 bits, by which inventories and teams name it.
template <class T>
concept IData = requires(const T& row) {
    { row.ID } -> std::convertible_to<std::uint16_t>;
};

}  // namespace Orvane
