/*
 * Keeps one set of balancing numbers for the current game, put together from a published table and
 * a built-in one. LoadRemoteData comes first: it clears the state, keeps the published record and
 * reads it. Load then does nothing if that record was complete; otherwise it lays the published
 * values over the built-in ones and reads the result. Get hands out what was read last and throws
 * until then.
 */
#include "game/tables/economy/BalancingData.h"

#include <fmt/format.h>

#include <algorithm>
#include <optional>

#include "engine/base/Error.h"
#include "engine/base/Json.h"
#include "engine/base/JsonParse.h"
#include "engine/base/Log.h"
#include "game/core/data/DataLoadingHelper.h"
#include "game/core/service/ForOneGame.h"
#include "game/tables/Keys.h"

namespace Orvane {

using namespace Engine;

namespace {

struct State {
    std::optional<BalancingData> Instance;
    JsonValue Remote;  // what was published; null when there is nothing
    // Whether the record behind Instance had every required value; Load goes by this.
    bool IsComplete = false;
};

const ForOneGame<State> current;

// Series without a window of their own share one value.
constexpr std::string_view MayBeMissing[] = {
    "closeRangeMinTrophiesBySerie", "closeRangeMaxTrophiesBySerie", "farRangeMinTrophiesBySerie",
    "farRangeMaxTrophiesBySerie"};

bool MustBeThere(std::string_view name) {
    return std::ranges::find(MayBeMissing, name) == std::end(MayBeMissing);
}

bool Has(const JsonValue& record, std::string_view member) {
    const JsonValue* value = record.is_object() ? record.get_object().if_contains(member) : nullptr;
    return value && !value->is_null();
}

// The first value that is missing, in the order of the table.
std::string_view FirstMissing(const JsonValue& record) {
    using namespace boost::describe;
    std::string_view missing;
    // BalancingData describes no members of its own, so mod_inherited is what brings in those of
    // its bases. The loop cannot stop early; the check for an empty result keeps the first name.
    boost::mp11::mp_for_each<describe_members<BalancingData, mod_public | mod_inherited>>(
        [&](auto member) {
            if (missing.empty() && MustBeThere(member.name) && !Has(record, member.name))
                missing = member.name;
        });
    return missing;
}

void Use(const JsonValue& record) {
    State& state = *current;
    BalancingData read;
    JsonReader reader;
    const JsonReader::Step table(reader, Keys::BALANCING_DATA);
    ReadJson(read, record, reader);
    // Stored before the check, so Get also works after an incomplete record.
    state.Instance = std::move(read);

    const std::string_view missing = FirstMissing(record);
    state.IsComplete = missing.empty();
    if (state.IsComplete) return;
    Log::Error(fmt::format("BalancingData loading error: Field '{}' is null.", missing));
    Log::Error(
        "BalancingData failed to load correctly. Please check the JSON file for missing or "
        "incorrect values.");
}

// The built-in record with everything that was published in its place.
JsonValue Completed(JsonValue builtIn, const JsonValue& remote) {
    if (!remote.is_object() || !builtIn.is_object()) return builtIn;
    // A published table with only the single value, say closeRangeMinTrophies, must not be
    // overruled by a built-in list for each series, so these lists count only when they are
    // published.
    for (const std::string_view name : MayBeMissing)
        builtIn.get_object().erase(name);
    // A member is replaced whole: a published list of 3 entries takes the place of a built-in one
    // of 10.
    for (const auto& [name, value] : remote.get_object())
        if (!value.is_null()) builtIn.get_object()[name] = value;
    return builtIn;
}

}  // namespace

const BalancingData& BalancingData::Get() {
    if (!current->Instance) throw InvalidOperation("the balancing data is not loaded yet");
    return *current->Instance;
}

void BalancingData::LoadRemoteData() {
    Reset();
    // Fails for a broken text: with prices that nobody meant the game had better not start.
    const auto remote = DataLoadingHelper::RemoteData()->Get<JsonValue>(Keys::BALANCING_DATA);
    // Kept before reading, so that Load can still merge an incomplete record.
    current->Remote = remote.value_or(nullptr);
    if (remote) return Use(*remote);
    Log::Error(
        "BalancingData failed to load correctly. Please check the JSON file for missing or "
        "incorrect values.");
}

void BalancingData::Load(std::string_view json) {
    State& state = *current;
    if (state.Instance && state.IsComplete)
        return Log::Warning("BalancingData is already remotely loaded. Skipping");
    Use(Completed(ParseJson(json, "the built-in balancing"), state.Remote));
}

void BalancingData::Reset() {
    *current = {};
}

}  // namespace Orvane
