/*
 * Turns the "rect" values of scene files into calls on RectTransform. Read handles a plain string
 * at once and takes a record in three passes: "at", then the other keys in file order, then
 * "offset". The order matters because each part builds on the anchors, pivot and position that
 * earlier ones left. AddMissing is registered as a finisher and walks down from an object, giving
 * stretched rectangles to elements that have none.
 */
#include <charconv>

#include "engine/base/JsonForms.h"
#include "engine/base/JsonParse.h"
#include "engine/scene/SceneFile.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/ContentFitter.h"
#include "engine/ui/Placing.h"

namespace Engine {

/// Reads the key "rect" of scene files; its form is told in RectTransform.h.
class RectKey {
public:
    static void Read(Object& object, const JsonValue& value, JsonReader& reader) {
        RectTransform& rect = RectTransform::Of(object);
        if (value.is_string() && value.get_string() == "stretch") return rect.StretchToFill();
        if (value.is_string()) return PlaceAt(rect, value, reader);
        if (!value.is_object()) reader.Fail("\"stretch\", a place or a record", value);

        // "at" comes first, since the anchors of a share follow it; "offset" last.
        const boost::json::object& keys = value.get_object();
        if (const JsonValue* at = keys.if_contains("at")) PlaceAt(rect, *at, reader);
        for (const auto& [key, part] : keys) {
            JsonReader::Step step(reader, key);
            ReadPart(rect, key, part, reader);
        }
        // "at" and "stretch" both set the position, so an offset applied before them would be
        // lost.
        if (const JsonValue* offset = keys.if_contains("offset")) {
            Vector2 position;
            ReadJson(position, *offset, reader);
            rect.SetAnchoredPosition(position);
        }
    }

    /// What has no rectangle below one that has fills it.
    static void AddMissing(Object& object) {
        const bool isElement = object.Get<RectTransform>() || object.Get<Canvas>();
        // A canvas without a rectangle gets one here, before its children are stretched to it.
        if (isElement) RectTransform::Of(object);
        for (const Share<Object>& child : object.Children()) {
            if (isElement && !child->Get<RectTransform>())
                RectTransform::Of(*child).StretchToFill();
            // A child that was just given a rectangle now counts as an element, so filling goes on
            // below it. An object with neither rectangle nor canvas breaks the chain, until one
            // further down has its own.
            AddMissing(*child);
        }
    }

private:
    static void ReadPart(RectTransform& rect, std::string_view key, const JsonValue& value,
                         JsonReader& reader) {
        // Read deals with these two itself; without this line they would be reported as unknown
        // keys.
        if (key == "at" || key == "offset") return;
        if (key == "size") return ReadSize(rect, value, reader);
        if (key == "stretch") {
            Insets margins;
            ReadJson(margins, value, reader);
            rect.SetAnchors({0, 0}, {1, 1});
            // The upper offset counts from the parent's top right corner, so a margin inwards is
            // negative: a margin of 24 gives offsets {24, 24} and {-24, -24}.
            return rect.SetOffsets(margins.BottomLeft(), -margins.TopRight());
        }
        if (key == "pivot") {
            Placing pivot;
            ReadJson(pivot, value, reader);
            return rect.SetPivot(pivot.Share);
        }
        if (key == "anchors") {
            Insets sides;  // left, bottom, right, top
            ReadJson(sides, value, reader);
            // The four numbers land in Insets in the order left, top, right, bottom. This key
            // lists the bottom before the top, so Top holds the lower anchor and Bottom the upper
            // one.
            return rect.SetAnchors({sides.Left, sides.Top}, {sides.Right, sides.Bottom});
        }
        reader.Fail("\"at\", \"size\", \"offset\", \"stretch\", \"pivot\" or \"anchors\"");
    }

    static void PlaceAt(RectTransform& rect, const JsonValue& value, JsonReader& reader) {
        Placing place;
        ReadJson(place, value, reader);
        const Vector2 room = rect._anchorMax - rect._anchorMin;
        // Keeps the spread between the anchors and slides them to the place. For the point [1,
        // 0.5] and a room of {0.5, 1} the anchors become {0.5, 0} and {1, 1}.
        const Vector2 min = place.Share * (Vector2{1, 1} - room);
        rect.SetAnchors(min, min + room);
        rect.SetPivot(place.Share);
        // With the pivot at the same share, the anchor point is that very point of the parent, so
        // a position of zero lays the two on each other.
        rect.SetAnchoredPosition({});
    }

    static void ReadSize(RectTransform& rect, const JsonValue& value, JsonReader& reader) {
        if (value.is_array() && value.get_array().size() == 2) {
            ReadLength(rect, Axis::X, value.get_array()[0], reader);
            return ReadLength(rect, Axis::Y, value.get_array()[1], reader);
        }
        // A single value serves for both width and height.
        ReadLength(rect, Axis::X, value, reader);
        ReadLength(rect, Axis::Y, value, reader);
    }

    static void ReadLength(RectTransform& rect, Axis axis, const JsonValue& value,
                           JsonReader& reader) {
        if (value.is_string() && value.get_string() == "fit") {
            auto& fitter = rect.GetObject().GetOrAdd<ContentFitter>();
            (axis == Axis::X ? fitter.Width : fitter.Height) = true;
            return;
        }
        // A length or share ends an earlier "fit" on this axis and leaves the other axis alone.
        if (auto* fitter = rect.GetObject().Get<ContentFitter>())
            (axis == Axis::X ? fitter->Width : fitter->Height) = false;
        float share = 0;
        float length = 0;
        if (value.is_number())
            length = value.to_number<float>();
        else if (!value.is_string() || !ReadShare(value.get_string(), share, length))
            reader.Fail("a length, \"50%\", \"100% - 96\" or \"fit\"", value);

        // Spreads the anchors by the share around the pivot's side. With a pivot of 1, "50%" gives
        // anchors 0.5 and 1; with a share of 0 both lie at the pivot. In "100% - 96" the anchors
        // are 0 and 1 and the size delta is -96.
        const float begin = Along(rect._pivot, axis) * (1 - share);
        const float place = Along(rect.AnchoredPosition(), axis);
        rect.SetAnchors(With(rect._anchorMin, axis, begin),
                        With(rect._anchorMax, axis, begin + share));
        rect.SetSizeDelta(With(rect._sizeDelta, axis, length));
        rect.SetAnchoredPosition(With(rect.AnchoredPosition(), axis, place));
    }

    // "100% - 96": a share of the parent, and what is more or less than that.
    static bool ReadShare(std::string_view text, float& share, float& length) {
        const char* end = text.data() + text.size();
        const auto [percent, problem] = std::from_chars(text.data(), end, share);
        // The percent sign must follow the number directly. A text such as "96" without one is
        // refused.
        if (problem != std::errc() || percent == end || *percent != '%') return false;
        share /= 100;
        std::string rest(percent + 1, end);
        std::erase(rest, ' ');
        // A bare share leaves length as the caller set it, which is 0 in ReadLength.
        if (rest.empty()) return true;
        // from_chars accepts a minus but no plus, so a plus is stepped over. "100% - 96" arrives
        // here as "-96".
        const char* number = rest.data() + (rest[0] == '+' ? 1 : 0);
        return std::from_chars(number, rest.data() + rest.size(), length).ptr ==
               rest.data() + rest.size();
    }
};

namespace {

[[maybe_unused]] const bool isRegistered = SceneFile::RegisterKey("rect", &RectKey::Read) &&
                                           SceneFile::RegisterFinisher(&RectKey::AddMissing);

}  // namespace

}  // namespace Engine
