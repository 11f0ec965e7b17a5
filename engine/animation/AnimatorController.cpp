/*
 * Builds an AnimatorController from JSON. Parameters come first, then the outermost members as a
 * layer, then the entries of "Layers", because conditions, blends and transitions store indices
 * and a name must be known before it is used. A fault caught by Try goes to the log with its
 * place, and reading goes on with the next member. The asset loader works in two steps: it reads
 * and parses the file at once and returns a function that builds the controller.
 */
#include "engine/animation/AnimatorController.h"

#include <fmt/format.h>

#include <algorithm>
#include <sstream>

#include "engine/assets/Assets.h"
#include "engine/base/Error.h"
#include "engine/base/Files.h"
#include "engine/base/JsonForms.h"
#include "engine/base/JsonParse.h"
#include "engine/base/Log.h"

namespace Engine {
namespace {

using Fields = boost::json::object;

/// Reads one file. A part that is wrong is reported and left out.
class ControllerReader {
public:
    ControllerReader(AnimatorController& controller, std::string source)
        : _controller(controller), _source(std::move(source)) {}

    void Read(const JsonValue& content) {
        if (!content.is_object()) return Report("an animator is written in braces");
        const Fields& fields = content.get_object();
        // Conditions and blends name parameters, wherever those are written.
        for (const auto& [key, value] : fields) {
            if (key == "Parameters")
                Each(value, [&](auto name, auto& start) { AddParameter(name, start); });
            // The outermost "Triggers" declares its names as parameters here; the states they lead
            // to are read with the layer. Triggers in a further layer declare nothing and must
            // name a parameter from the outermost object.
            if (key == "Triggers")
                Each(value, [&](auto name, auto&) { AddParameter(name, "Trigger"); });
        }
        // The file's own object is the first layer, the one that an Animator plays at full weight.
        ReadLayer(fields, "");
        const JsonValue* layers = fields.if_contains("Layers");
        for (std::size_t i = 0; layers && i < layers->as_array().size(); ++i)
            ReadLayer(layers->as_array()[i].as_object(), fmt::format("Layers[{}]", i));
    }

private:
    void Report(std::string_view problem) const {
        Log::Error(fmt::format("{}: {}", _source, problem));
    }

    // Swallows the exception but undoes nothing: what the call stored before it threw stays.
    // Parameters, states, parts and transitions are therefore built first and pushed last.
    template <class Call>
    void Try(std::string_view place, const Call& call) {
        try {
            call();
        } catch (const std::exception& problem) {
            Report(fmt::format("{}: {}", place, problem.what()));
        }
    }
    template <class Call>
    void Each(const JsonValue& value, const Call& call) {
        for (const auto& [key, member] : value.as_object())
            Try(std::string_view(key), [&] { call(std::string_view(key), member); });
    }

    // The start value decides the kind; a number leaves Holds at its default.
    void AddParameter(std::string_view name, const JsonValue& start) {
        using Holds = AnimatorParameter::Kind;
        AnimatorParameter parameter{.Name = std::string(name), .Id = NameId(name).Value};
        if (start.is_bool()) {
            parameter.Holds = Holds::Switch;
            parameter.Start = start.get_bool() ? 1 : 0;
        } else if (start.is_number()) {
            parameter.Start = start.to_number<float>();
        } else if (start == "Trigger") {
            parameter.Holds = Holds::Trigger;
        } else {
            throw Error("a parameter starts as a number, true, false or \"Trigger\"");
        }
        _controller.Parameters.push_back(std::move(parameter));
    }

    void ReadLayer(const Fields& fields, std::string place) {
        _controller.Layers.emplace_back();
        // The reference stays valid because no other layer is added while this one is read.
        AnimatorLayer& layer = _controller.Layers.back();
        layer.Name = place;
        for (const auto& [key, value] : fields) {
            Try(fmt::format("{}{}{}", place, place.empty() ? "" : ".", std::string_view(key)), [&] {
                if (key == "Name") {
                    layer.Name = std::string(value.as_string());
                } else if (key == "Weight") {
                    layer.Weight = value.to_number<float>();
                } else if (key == "States") {
                    Each(value, [&](auto name, auto& state) { ReadState(layer, name, state); });
                } else if (key != "Parameters" && key != "Triggers" && key != "Transitions" &&
                           key != "Layers") {
                    throw Error("there is no such member");
                }
            });
        }
        if (layer.States.empty()) Report(place + " has no states");
        // Only after the loop are all states known, wherever "States" stands in the file. These
        // transitions come before those of "Transitions", and an Animator takes the first that is
        // ready.
        if (const JsonValue* triggers = fields.if_contains("Triggers"))
            Each(*triggers, [&](std::string_view trigger, const JsonValue& state) {
                layer.Transitions.push_back(
                    {.To = StateOf(layer, state), .When = {ReadCondition(trigger)}});
            });
        const JsonValue* transitions = fields.if_contains("Transitions");
        for (std::size_t i = 0; transitions && i < transitions->as_array().size(); ++i)
            Try(fmt::format("Transitions[{}]", i),
                [&] { ReadTransition(layer, transitions->as_array()[i].as_object()); });
    }

    void ReadState(AnimatorLayer& layer, std::string_view name, const JsonValue& value) {
        AnimatorState state{.Name = std::string(name), .Id = NameId(name).Value};
        // Gathers the movements that are written in the state itself. It bears the state's name,
        // which is how Animator::ReplaceClip can match it.
        const Share<AnimationClip> written = MakeShare<AnimationClip>();
        written->Name = name;
        for (const auto& [key, member] : value.as_object()) {
            // A movement that can't be read costs only itself.
            Try(fmt::format("{}.{}", name, std::string_view(key)), [&] {
                const JsonReader::Step step(_reader, std::string_view(key));
                if (AnimationClip::IsTrack(key)) {
                    written->AddTrack(key, member, _reader);
                } else if (key == "Clip") {
                    // If reading throws, this part stays behind without a clip and is removed
                    // after the loop.
                    state.Parts.emplace_back();
                    ReadJson(state.Parts.back().Clip, member, _reader);
                } else if (key == "Clips") {
                    // One bad part ends the list: those before it stay, those after it aren't
                    // read.
                    for (const JsonValue& part : member.as_array())
                        ReadPart(state, part.as_object());
                } else if (key == "Blend") {
                    const boost::json::array& names = member.as_array();
                    if (names.empty() || names.size() > 2)
                        throw Error("a blend follows one or two numbers");
                    state.BlendX = ParameterOf(std::string_view(names[0].as_string()));
                    if (names.size() > 1)
                        state.BlendY = ParameterOf(std::string_view(names[1].as_string()));
                } else if (key == "Loops") {
                    state.IsLooping = member.as_bool();
                } else if (key == "Speed") {
                    state.Speed = member.to_number<float>();
                } else if (key == "Length") {
                    // Can only stretch the clip: over a length of 0.25, a value of 1 gives 1 and
                    // 0.1 changes nothing.
                    written->Length = std::max(written->Length, member.to_number<float>());
                } else {
                    throw Error("there is no such member");
                }
            });
        }
        // Leaves the state with at least one part, and none without a clip; Animator uses the
        // clips unchecked and relies on that. The movements written in place count only if no
        // other clip is left.
        std::erase_if(state.Parts, [](const AnimatorState::Part& part) { return !part.Clip; });
        if (state.Parts.empty()) state.Parts.push_back({written});
        layer.States.push_back(std::move(state));
    }

    void ReadPart(AnimatorState& state, const Fields& fields) {
        AnimatorState::Part part;
        ReadJson(part.Clip, fields.at("Clip"), _reader);
        const boost::json::array& at = fields.at("At").as_array();
        if (at.empty() || at.size() > 2) throw Error("\"At\" has a number for each of the blend's");
        // With a single number the clip lies at 0 on the second axis.
        part.At = {at[0].to_number<float>(), at.size() > 1 ? at[1].to_number<float>() : 0};
        state.Parts.push_back(std::move(part));
    }

    // Unlike a state, a transition is dropped whole when one member is wrong; without a failed
    // condition it could start too easily. After counts in lengths of the state, Blend in seconds.
    void ReadTransition(AnimatorLayer& layer, const Fields& fields) {
        AnimatorTransition transition;
        for (const auto& [key, value] : fields) {
            if (key == "From") {
                transition.From = StateOf(layer, value);
            } else if (key == "To") {
                transition.To = StateOf(layer, value);
            } else if (key == "After") {
                transition.After = value.to_number<float>();
            } else if (key == "Blend") {
                transition.Blend = value.to_number<float>();
            } else if (key == "When" && value.is_array()) {
                for (const JsonValue& condition : value.get_array())
                    transition.When.push_back(
                        ReadCondition(std::string_view(condition.as_string())));
            } else if (key == "When") {
                transition.When.push_back(ReadCondition(std::string_view(value.as_string())));
            } else {
                throw Error(fmt::format("there is no member \"{}\"", std::string_view(key)));
            }
        }
        if (!fields.contains("To")) throw Error("a transition leads \"To\" a state");
        layer.Transitions.push_back(std::move(transition));
    }

    // "Go", "!Sits", "Speed > 3".
    AnimatorCondition ReadCondition(std::string_view text) const {
        using Test = AnimatorCondition::Test;
        // The name follows the sign directly; a space between them would become part of the name.
        if (text.starts_with('!')) return {ParameterOf(text.substr(1)), Test::IsNot};
        std::istringstream words{std::string(text)};
        std::string name;
        std::string sign;
        float limit = 0;
        // Words are split at spaces. "Go" has no second word, so the whole text is the name;
        // "Speed>3" is one word as well and is looked up as such.
        if (!(words >> name >> sign)) return {ParameterOf(text), Test::Is};
        if (!(words >> limit) || (sign != ">" && sign != "<"))
            throw Error(fmt::format("\"{}\" is no condition", text));
        // "Speed > 3" becomes Above with a limit of 3, which Animator tests strictly: 3 itself
        // isn't enough.
        return {ParameterOf(name), sign == ">" ? Test::Above : Test::Below, limit};
    }

    // Gives the index by which Animator reaches the value directly, so the order of Parameters
    // mustn't change once they are read.
    int ParameterOf(std::string_view name) const {
        const int found = _controller.FindParameter(name);
        if (found < 0) throw Error(fmt::format("there is no parameter \"{}\"", name));
        return found;
    }
    static int StateOf(const AnimatorLayer& layer, const JsonValue& name) {
        const std::string_view text(name.as_string());
        const int found = layer.FindState(text);
        if (found < 0) throw Error(fmt::format("there is no state \"{}\"", text));
        return found;
    }

    AnimatorController& _controller;
    std::string _source;
    JsonReader _reader;
};

// When two items share an id, the first one counts. Callers have to test for -1, which stands for
// none, before they use it as an index.
template <class T>
int FindById(const std::vector<T>& all, const NameId& id) {
    const auto found =
        std::find_if(all.begin(), all.end(), [&](const T& item) { return item.Id == id; });
    return found == all.end() ? -1 : static_cast<int>(found - all.begin());
}

// The returned function owns the content and the path, so it can run after this call has ended.
// Clips are read only then.
Assets::Finish ReadFile(const std::filesystem::path& file) {
    return [content = ParseContent(Files::Read(file), file.string()), source = file.string()] {
        return Share<Asset>(AnimatorController::Read(content, source));
    };
}

const bool isRegistered = Assets::Register(std::string(AnimatorController::Kind), &ReadFile);

}  // namespace

int AnimatorLayer::FindState(const NameId& id) const {
    return FindById(States, id);
}
int AnimatorController::FindParameter(const NameId& id) const {
    return FindById(Parameters, id);
}

// Content that isn't an object still gives a controller, without layers, and a line in the log.
Share<AnimatorController> AnimatorController::Read(const JsonValue& content,
                                                   const std::string& source) {
    Share<AnimatorController> controller = MakeShare<AnimatorController>();
    ControllerReader(*controller, source).Read(content);
    return controller;
}

}  // namespace Engine
