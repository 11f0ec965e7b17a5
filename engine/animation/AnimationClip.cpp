/*
 * Reads animation clips from JSON or from a model and gives the value of a track at a given time.
 * A clip is a set of tracks, each with a path, an animated property, rising key times and values
 * in step with them. JSON goes member by member through AddTrack and key by key through ReadKey,
 * while OfModel copies the tracks of a model's clip. For playback, At and AssetAt both rest on
 * KeyBefore, which needs at least one key and times in order.
 */
#include "engine/animation/AnimationClip.h"

#include <fmt/format.h>

#include <algorithm>
#include <charconv>
#include <cmath>

#include "engine/assets/Model.h"
#include "engine/base/JsonForms.h"
#include "engine/base/JsonParse.h"
#include "engine/base/Log.h"

namespace Engine {
namespace {

constexpr std::string_view EaseKey = "Ease";

void Turn(const float* a, const float* b, float t, float* numbers) {
    // Keys lie close together, so the straight way between them will do.
    const float cosine = a[0] * b[0] + a[1] * b[1] + a[2] * b[2] + a[3] * b[3];
    // A quaternion and its negative are the same turn. When the two point apart, b's share is
    // negated, so the blend takes the shorter way.
    const float shareB = cosine < 0 ? -t : t;
    float square = 0;
    for (int i = 0; i < 4; ++i) {
        numbers[i] = a[i] * (1 - t) + b[i] * shareB;
        square += numbers[i] * numbers[i];
    }
    const float length = std::sqrt(square);
    // Brings the blend back to length one; a length of zero is left alone rather than divided by.
    for (int i = 0; i < 4 && length > 0; ++i)
        numbers[i] /= length;
}

float ReadTime(std::string_view text, JsonReader& reader) {
    float time = -1;
    const auto [end, problem] = std::from_chars(text.data(), text.data() + text.size(), time);
    // The whole text must be the number, so "0.25s" fails although it begins with one.
    if (problem != std::errc() || end != text.data() + text.size() || time < 0)
        reader.Fail("a key is a time in seconds, such as \"0.25\"");
    return time;
}

// Adds one time and its value. Assets get one entry a key, while numbers lie end to end, Count of
// them for each key, as At expects.
void ReadKey(ClipTrack& track, float time, const JsonValue& value, JsonReader& reader) {
    const AnimatedProperty& property = *track.Property;
    track.Times.push_back(time);
    if (property.Form == ValueForm::Asset) {
        const std::string address = value.is_null() ? "" : std::string(value.as_string());
        track.Assets.push_back(address.empty() ? nullptr : property.Load(address));
        if (!address.empty() && !track.Assets.back()) reader.Fail("the address of an asset", value);
        return;
    }

    std::vector<float> numbers;
    if (value.is_bool()) {
        numbers = {value.get_bool() ? 1.0f : 0.0f};
    } else if (value.is_number()) {
        // One number stands for all, as in a scale.
        numbers.assign(static_cast<std::size_t>(property.Count),
                       JsonParts::ReadFloat(value, reader));
    } else if (value.is_string()) {
        Color color;
        ReadJson(color, value, reader);
        numbers = {color.R, color.G, color.B, color.A};
    } else {
        ReadJson(numbers, value, reader);
    }
    // A switch gives one number and a colour four, so neither fits a property with another count.
    if (std::ssize(numbers) != property.Count)
        reader.Fail(fmt::format("{} numbers", property.Count), value);
    track.Numbers.insert(track.Numbers.end(), numbers.begin(), numbers.end());
}

std::string_view PropertyOf(ModelTrack::Target target) {
    switch (target) {
        case ModelTrack::Target::Position:
            return "position";
        case ModelTrack::Target::Rotation:
            // A model's keys are quaternions, so they go to "turn" with its four numbers and not
            // to "rotation", which takes three angles.
            return "turn";
        case ModelTrack::Target::Scale:
            return "scale";
    }
    return {};
}

}  // namespace

// The last key at or before the time, or the first key when the time lies before it.
std::size_t ClipTrack::KeyBefore(float time) const {
    if (Times.size() < 2 || time <= Times.front()) return 0;
    if (time >= Times.back()) return Times.size() - 1;
    // Recorded keys stand at even distances, so the first guess is right or close.
    const float share = (time - Times.front()) / (Times.back() - Times.front());
    // With keys at 0, 1, 2 and 10 and a time of 3, the share is 0.3 and the guess 0.3 * 3 = 0.9,
    // so key 0; the second loop climbs to key 2. As the time lies strictly between the first and
    // last key, neither loop leaves the array.
    auto key = static_cast<std::size_t>(share * static_cast<float>(Times.size() - 1));
    while (Times[key] > time)
        --key;
    while (Times[key + 1] <= time)
        ++key;
    return key;
}

// Writes Count numbers, so the caller's array must have room for them.
void ClipTrack::At(float time, float* numbers) const {
    const auto count = static_cast<std::size_t>(Property->Count);
    const std::size_t key = KeyBefore(time);
    const float* a = &Numbers[key * count];
    // These cases have nothing to blend: a stepped track, the last key, a time at or before the
    // key, and a switch, which has no value between on and off.
    const bool isHeld = IsStepped || key + 1 == Times.size() || time <= Times[key] ||
                        Property->Form == ValueForm::Switch;
    if (isHeld) {
        std::copy_n(a, count, numbers);
        return;
    }
    const float* b = a + count;
    // Keys of 0 at 1 s and 10 at 3 s give a share of 0.5 at 2 s; if the ease leaves it so, the
    // result is 5.
    const float t = Ease.At((time - Times[key]) / (Times[key + 1] - Times[key]));
    if (Property->Form == ValueForm::Turn) return Turn(a, b, t, numbers);
    for (std::size_t i = 0; i < count; ++i)
        numbers[i] = a[i] + (b[i] - a[i]) * t;
}

// For tracks of the asset form only, as others leave Assets empty. An asset holds until the next
// key.
const Share<Asset>& ClipTrack::AssetAt(float time) const {
    return Assets[KeyBefore(time)];
}

bool AnimationClip::IsTrack(std::string_view member) {
    // Without a slash, rfind gives npos and adding 1 wraps to 0, so the whole member is taken.
    // "Body/position" is a track by its small letter, "CanvasGroup.Opacity" by its dot, and "Name"
    // is none.
    const std::string_view property = member.substr(member.rfind('/') + 1);
    return property.find('.') != std::string_view::npos ||
           (!property.empty() && std::islower(property[0]));
}

void AnimationClip::AddTrack(std::string_view member, const JsonValue& value, JsonReader& reader) {
    // "Arm/Hand/position" gives the path "Arm/Hand" and the property "position"; without a slash
    // the path is empty.
    const std::size_t slash = member.rfind('/');
    ClipTrack track;
    track.Path = slash == std::string_view::npos ? "" : member.substr(0, slash);
    track.Property = AnimatedProperty::Find(member.substr(slash + 1));
    track.Ease = Ease::OutQuad;
    if (!track.Property)
        reader.Fail(fmt::format("nothing can move \"{}\"", member.substr(slash + 1)));

    const boost::json::object* keys = value.if_object();
    // A bare value is a single key at time 0, which holds throughout.
    if (!keys) ReadKey(track, 0, value, reader);
    for (std::size_t i = 0; keys && i < keys->size(); ++i) {
        const auto& [key, keyValue] = *(keys->begin() + i);
        const JsonReader::Step step(reader, std::string_view(key));
        // Not a time but the ease of the whole track, wherever it stands among the keys.
        if (key == EaseKey) {
            Engine::Ease ease{};
            ReadJson(ease, keyValue, reader);
            track.Ease = ease;
            continue;
        }
        const float time = ReadTime(key, reader);
        // Equal times are refused too; KeyBefore searches on the strength of this order.
        if (!track.Times.empty() && time <= track.Times.back()) reader.Fail("times stand in order");
        ReadKey(track, time, keyValue, reader);
    }
    if (track.Times.empty()) reader.Fail("a value or values by time", value);
    // The clip lasts as long as its longest track.
    Length = std::max(Length, track.Times.back());
    Tracks.push_back(std::move(track));
}

Share<AnimationClip> AnimationClip::OfModel(std::string_view address) {
    // "models/rider/Rider#Ride" names the model before the mark and its clip after it.
    const std::size_t mark = address.find('#');
    const std::string_view name = mark == std::string_view::npos ? "" : address.substr(mark + 1);
    const Share<Model> model = Assets::Get<Model>(address.substr(0, mark));
    if (!model) return {};
    const auto found = std::find_if(model->Clips.begin(), model->Clips.end(),
                                    [&](const ModelClip& clip) { return clip.Name == name; });
    if (found == model->Clips.end()) {
        Log::Error(fmt::format("{} has no clip \"{}\"", address.substr(0, mark), name));
        return {};
    }

    Share<AnimationClip> clip = MakeShare<AnimationClip>();
    clip->Name = name;
    clip->Length = found->Length;
    for (const ModelTrack& source : found->Tracks) {
        // A track without a node has no name to find its target by, and one without keys would
        // give At nothing to read.
        if (source.Node < 0 || source.Times.empty()) continue;
        ClipTrack track;
        track.Path = model->Nodes[static_cast<std::size_t>(source.Node)].Name;
        track.IsBone = true;
        track.Property = AnimatedProperty::Find(PropertyOf(source.Moves));
        track.Times = source.Times;
        track.Numbers = source.Values;
        track.IsStepped = source.IsStepped;
        clip->Tracks.push_back(std::move(track));
    }
    return clip;
}

void JsonForm<Share<AnimationClip>>::Read(Share<AnimationClip>& target, const JsonValue& value,
                                          JsonReader& reader) {
    // Emptied first, so null leaves no clip and an old one doesn't outlive a failed read.
    target = nullptr;
    if (value.is_null()) return;
    if (value.is_string()) {
        target = AnimationClip::OfModel(std::string_view(value.get_string()));
        if (!target) reader.Fail("a model's clip, such as \"models/rider/Rider#Ride\"", value);
        return;
    }
    if (!value.is_object()) reader.Fail("a clip", value);
    target = MakeShare<AnimationClip>();
    for (const auto& [member, track] : value.get_object()) {
        const JsonReader::Step step(reader, std::string_view(member));
        target->AddTrack(member, track, reader);
    }
}

void JsonForm<Share<AnimationClip>>::Write(const Share<AnimationClip>& value, JsonWriter& writer) {
    if (!value) return writer.Null();
    writer.Write(std::string_view(value->Name));
}

}  // namespace Engine
