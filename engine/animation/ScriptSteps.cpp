/*
 * Adds two script steps for animated properties: one writes numbers at once, the other checks
 * every frame until the property has come to them. Both first turn their words into a Place
 * through FindPlace, which throws if the property can't be moved.
 */
#include <fmt/format.h>

#include <array>
#include <cmath>

#include "engine/animation/AnimatedProperty.h"
#include "engine/base/Error.h"
#include "engine/base/Time.h"
#include "engine/base/Waits.h"
#include "engine/scene/Script.h"

namespace Engine {
namespace {

using Numbers = std::array<float, AnimatedProperty::MostNumbers>;

constexpr double LongestMovement = 10;  // seconds
constexpr float CloseEnough = 0.001f;

/// "Home/Panel/scale" and the numbers behind it; one number stands for all.
struct Place {
    const AnimatedProperty* Property = nullptr;
    // A Ref, since the holder may go away while Until waits; its loop ends on that.
    Ref<Referable> Holder;
    Numbers Wanted{};
};

Task<Place> FindPlace(Script::Words words) {
    const std::string& path = words.at(0);
    // The last slash divides object from property: "Home/Panel/scale" becomes "Home/Panel" and
    // "scale".
    const std::size_t slash = path.rfind('/');
    if (slash == std::string::npos) throw Error(path + " names no property of an object");
    Object* object = co_await Script::Find(path.substr(0, slash));

    Place place;
    place.Property = AnimatedProperty::Find(path.substr(slash + 1));
    // An unknown property, one without Write and an object that doesn't hold it all leave Holder
    // empty, so the single test below covers the three cases.
    if (place.Property && place.Property->Write) place.Holder = place.Property->HolderOn(*object);
    if (!place.Holder) throw Error(fmt::format("{} can't be moved", path));
    for (int i = 0; i < place.Property->Count; ++i) {
        // Word 0 is the path. A lone number is read from word 1 for every component, so "2" gives
        // 2, 2, 2 to a property of three; otherwise component i reads word i + 1.
        const std::size_t word = words.size() > 2 ? static_cast<std::size_t>(i) + 1 : 1;
        place.Wanted[static_cast<std::size_t>(i)] = std::stof(words.at(word));
    }
    co_return place;
}

Task<> Put(Script::Words words) {
    const Place place = co_await FindPlace(words);
    place.Property->Write(*place.Holder, place.Wanted.data());
}

Task<> Until(Script::Words words) {
    const Place place = co_await FindPlace(words);
    const double start = Time::RealTime();
    while (place.Holder) {
        Numbers now{};
        place.Property->Read(*place.Holder, now.data());
        float farthest = 0;
        // Compares the whole array: places beyond the property's Count are zero in Wanted, and
        // `now` starts at zero, so they add no distance.
        for (std::size_t i = 0; i < now.size(); ++i)
            farthest = std::max(farthest, std::abs(now[i] - place.Wanted[i]));
        if (farthest < CloseEnough) co_return;
        // Checked after the nearness, so a movement that arrives in the last frame still succeeds.
        if (Time::RealTime() - start > LongestMovement)
            throw Error(
                fmt::format("{} has not come to {}, it is at {}", words[0], words[1], now[0]));
        co_await NextFrame();
    }
    throw Error(words[0] + " is gone");
}

// The constant exists for its initializer, which registers the steps when the program starts.
const bool areAdded =
    Script::AddStep("put", "put OBJECT/PROPERTY NUMBERS", &Put) &&
    Script::AddStep("until", "until OBJECT/PROPERTY NUMBERS (waits for a movement)", &Until);

}  // namespace
}  // namespace Engine
