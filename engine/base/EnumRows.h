#pragma once

#include <array>
#include <boost/describe/enumerators.hpp>
#include <boost/mp11/algorithm.hpp>
#include <boost/mp11/list.hpp>
#include <cstddef>

namespace Engine {

/// The compiler names the value.
constexpr void MustHaveRow([[maybe_unused]] const char* value, bool hasRow) {
    if (!hasRow) throw "a value has no row, or it stands in another's place";
}

/// What belongs to each value of an enumeration, a row a value and in their order. A row too few or
/// in another's place doesn't compile. The first member of a row is its value:
///     struct WeatherRow { WeatherType Type; std::string_view Symbol; };
///     constexpr EnumRows Weathers(std::to_array<WeatherRow>({{WeatherType::SUNNY, "sun"}, …}));
template <class Row, std::size_t N>
class EnumRows {
    using E = decltype(Row::Type);

public:
    consteval explicit EnumRows(std::array<Row, N> rows) : _rows(rows) {
        using Values = boost::describe::describe_enumerators<E>;
        static_assert(N <= boost::mp11::mp_size<Values>::value, "a value has two rows");
        std::size_t i = 0;
        boost::mp11::mp_for_each<Values>([&](auto value) {
            MustHaveRow(value.name, i < N && _rows[i].Type == value.value);
            ++i;
        });
    }

    /// None for a number that is no value, as a table from outside may hold.
    constexpr const Row* Find(E value) const {
        const auto place = static_cast<std::size_t>(value);  // a negative one lies beyond the end
        return place < N ? &_rows[place] : nullptr;
    }
    constexpr const Row& operator[](E value) const {
        return _rows.at(static_cast<std::size_t>(value));
    }
    constexpr auto begin() const { return _rows.begin(); }
    constexpr auto end() const { return _rows.end(); }

private:
    std::array<Row, N> _rows;
};

}  // namespace Engine
