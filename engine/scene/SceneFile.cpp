/*
 * Builds a tree of objects from the JSON of a scene file. A first pass creates objects and
 * components and reads simple keys such as name and position; component values, "set" and "on" are
 * kept as steps. Once the whole tree stands, the registered finishers run on it and then the steps
 * are applied, so a value can refer to any object in the file. Problems are reported for each key,
 * and the rest is still built. The tree comes back without a scene, and no created or enabled hook
 * has been called.
 */
#include "engine/scene/SceneFile.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include <map>
#include <vector>

#include "engine/assets/Assets.h"
#include "engine/assets/Event.h"
#include "engine/base/Error.h"
#include "engine/base/Files.h"
#include "engine/base/JsonForms.h"
#include "engine/base/JsonParse.h"
#include "engine/scene/AuthoredCall.h"
#include "engine/scene/Authoring.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/Copier.h"
#include "engine/scene/Template.h"

namespace Engine {
namespace {

// Created at first use, so other source files can register keys during static initialisation, in
// whatever order that runs. std::less<> lets a string_view be looked up without making a string.
std::map<std::string, SceneFile::KeyReader, std::less<>>& Keys() {
    static auto& keys = *new std::map<std::string, SceneFile::KeyReader, std::less<>>();
    return keys;
}

std::vector<SceneFile::Finisher>& Finishers() {
    static auto& finishers = *new std::vector<SceneFile::Finisher>();
    return finishers;
}

// The first letter alone decides: "Button" is a component, "layer" is not.
bool IsComponentKey(std::string_view key) {
    return !key.empty() && key[0] >= 'A' && key[0] <= 'Z';
}

// A short name that several classes share names none of them.
std::string Namesakes(std::string_view name) {
    // For two classes with the short name Button the message ends like "; write Menu::Button or
    // Shop::Button".
    std::vector<std::string_view> full;
    for (const AuthoredType* type : AuthoredType::All())
        if (type->ShortName == name) full.push_back(type->Name);
    return full.empty() ? "" : fmt::format("; write {}", fmt::join(full, " or "));
}

}  // namespace

/// Builds one file. Values are set when all objects stand, since they may name each other.
class Blueprint {
public:
    explicit Blueprint(std::string file) : _file(std::move(file)) {}

    Share<Object> Build(const JsonValue& content) {
        // Finishers run between the two passes: all objects and components of the file stand, but
        // the values from its component keys aren't set yet.
        Share<Object> root = BuildObject(content, nullptr);
        for (const SceneFile::Finisher finish : Finishers())
            finish(*root);
        // A step may add others, as when it sets a whole component.
        for (std::size_t i = 0; i < _steps.size(); ++i)
            Apply(Step(_steps[i]));
        return root;
    }

private:
    enum class Kind { Values, Set, On };
    struct Step {
        Kind Kind;
        Object* Holder;
        Component* Target;  // of Values
        // Points into the content given to Build, which has to stay unchanged until the steps are
        // applied.
        const JsonValue* Value;
    };

    Share<Object> BuildObject(const JsonValue& content, Object* parent) {
        // Thrown for the root, this leaves Build, as no guard is around it yet. For a child, it
        // reaches the guard around the parent's key.
        if (!content.is_object())
            throw Error(_file + ": an object of a scene is written in braces");
        const boost::json::object& keys = content.get_object();
        Share<Object> object = Begin(keys);
        // The first object begun is the root, and it is set before any key is read, because every
        // Authoring needs it.
        if (!_root) _root = object.Get();
        // It joins its parent first, so that problems can be told with its path.
        if (parent) parent->Adopt(object);
        for (const auto& [key, value] : keys)
            Guard(*object, key, [&] { ReadKey(*object, key, value); });
        return object;
    }

    // Keys are read on top of the template's copy, so the file only has to write what differs.
    // Without a template that can be found, it starts from a plain object named "Object".
    Share<Object> Begin(const boost::json::object& keys) {
        const JsonValue* used = keys.if_contains("use");
        if (used && used->is_string())
            if (const auto original = Assets::Get<Template>(std::string_view(used->get_string())))
                return Copier::Copy(original->Original());
        return Share<Object>(new Object("Object"));
    }

    // Also reached from Set, for an object's own key. A value of the wrong kind throws in the
    // conversion and is reported by the guard around the key.
    void ReadKey(Object& object, std::string_view key, const JsonValue& value) {
        if (key == "use") return;
        if (key == "name") return object.SetName(std::string(value.as_string()));
        // Writes the flag alone: the tree is in no scene, so there is nothing to activate.
        if (key == "active") return void(object._active = value.as_bool());
        if (key == "tag") return object.SetTag(std::string(value.as_string()));
        if (key == "layer") return object.SetLayer(value.to_number<int>());
        if (key == "position") return object.SetLocalPosition(ReadVector(object, value));
        if (key == "rotation")
            return object.SetLocalRotation(Quaternion::Euler(ReadVector(object, value)));
        if (key == "scale") return object.SetLocalScale(ReadScale(object, value));
        if (key == "children") return BuildChildren(object, value);
        if (key == "into") return BuildInto(object, value);
        if (key == "set") return _steps.push_back({Kind::Set, &object, nullptr, &value});
        if (key == "on") return _steps.push_back({Kind::On, &object, nullptr, &value});
        if (IsComponentKey(key)) {
            // The component is added now and its values wait, so other objects can refer to it
            // whatever their order in the file.
            Component& component = FindOrAdd(object, key);
            return _steps.push_back({Kind::Values, &object, &component, &value});
        }
        ReadRegisteredKey(object, key, value);
    }

    void ReadRegisteredKey(Object& object, std::string_view key, const JsonValue& value) {
        // Looked up last, so a registered key can't replace a built-in one, and one that begins
        // with a capital would never get here.
        const auto registered = Keys().find(key);
        if (registered == Keys().end()) throw Error(fmt::format("unknown key \"{}\"", key));
        const Authoring place(_file, *_root, object);
        JsonReader reader = ReaderAt(place);
        registered->second(object, value, reader);
    }

    void BuildChildren(Object& object, const JsonValue& children) {
        for (const JsonValue& child : children.as_array())
            BuildObject(child, &object);
    }

    void BuildInto(Object& object, const JsonValue& places) {
        // Adds children below places that already exist, such as the inner objects of a template's
        // copy.
        for (const auto& [path, children] : places.as_object())
            BuildChildren(Authoring(_file, *_root, object).FindObject(path), children);
    }

    // "AudioSource#2" is the second of its kind on the object. "Button" also finds a template's own
    // kind of button.
    Component& FindOrAdd(Object& object, std::string_view key) {
        const std::size_t mark = key.find('#');
        // "AudioSource#2" gives number 2 and the name AudioSource. With one such component there,
        // the count ends at 1 and the second is added. Text that is no number after the mark makes
        // stoi throw.
        const int number =
            mark == std::string_view::npos ? 1 : std::stoi(std::string(key.substr(mark + 1)));
        const std::string_view name = key.substr(0, mark);
        const ComponentType* type = ComponentType::Find(name);
        if (!type) throw Error(fmt::format("unknown component \"{}\"{}", name, Namesakes(name)));
        int found = 0;
        for (const Share<Component>& component : object.Components())
            if (type->Includes(*component) && ++found == number) return *component;
        return object.AttachComponent(*type);
    }

    void Apply(const Step& step) {
        if (step.Kind == Kind::Values) return SetValues(*step.Holder, *step.Target, *step.Value);
        for (const auto& [key, value] : step.Value->as_object())
            Guard(*step.Holder, key, [&] {
                if (step.Kind == Kind::Set) {
                    Set(*step.Holder, key, value);
                } else {
                    Connect(*step.Holder, key, value);
                }
            });
    }

    void SetValues(Object& holder, Component& target, const JsonValue& values) {
        // Null is enough to have the component without setting values.
        if (values.is_null()) return;
        if (!values.is_object()) throw Error("a component's values are written in braces");
        // Guarded field by field, so one wrong value doesn't cost the others.
        for (const auto& [name, value] : values.get_object())
            Guard(holder, name, [&] { SetField(holder, target, name, value); });
    }

    void SetField(Object& holder, Component& target, std::string_view name,
                  const JsonValue& value) {
        const AuthoredType::Field* field = target.Type().FindField(name);
        if (!field) throw Error(fmt::format("{} has no \"{}\"", target.Type().ShortName, name));
        const Authoring place(_file, *_root, holder);
        JsonReader reader = ReaderAt(place);
        field->Read(target, value, reader);
    }

    // "Panel/Title/LocalizedText.Key", or an object's own key: "Panel/Icon/active".
    void Set(Object& holder, std::string_view key, const JsonValue& value) {
        const AuthoredPath path(key);
        Object& object = Authoring(_file, *_root, holder).FindObject(path.Object);
        // The member may itself be a component's name; ReadKey then adds another step, which Build
        // still reaches.
        if (path.Component.empty()) return ReadKey(object, path.Member, value);
        // The value is read from the holder's place, not the target's, so what it refers to is
        // resolved from where it was written.
        SetField(holder, FindOrAdd(object, path.Component), path.Member, value);
    }

    void Connect(Object& holder, std::string_view key, const JsonValue& calls) {
        const AuthoredPath path(key);
        const Authoring place(_file, *_root, holder);
        Object& object = place.FindObject(path.Object);
        Component& component = FindOrAdd(object, path.Component);
        const AuthoredType::Field* field = component.Type().FindField(path.Member);
        // An unknown field and a field that is no event end in the same message.
        EventBase* event = field ? field->AsEvent(component) : nullptr;
        if (!event) throw Error(fmt::format("{} has no event \"{}\"", path.Component, path.Member));
        // One call may be written as a plain string, several as an array of strings.
        if (calls.is_string()) return event->AddCall(ReadCall(calls.get_string(), place));
        for (const JsonValue& call : calls.as_array())
            event->AddCall(ReadCall(call.as_string(), place));
    }

    Vector3 ReadVector(Object& object, const JsonValue& value) {
        const Authoring place(_file, *_root, object);
        JsonReader reader = ReaderAt(place);
        Vector3 vector;
        ReadJson(vector, value, reader);
        return vector;
    }
    Vector3 ReadScale(Object& object, const JsonValue& value) {
        // A single number scales all axes alike: 2 becomes (2, 2, 2).
        return value.is_number() ? Vector3::One * value.to_number<float>()
                                 : ReadVector(object, value);
    }

    JsonReader ReaderAt(const Authoring& place) const {
        JsonReader reader;
        reader.RejectsUnknownMembers = true;
        // Only a pointer is kept, so the caller's Authoring must live as long as the reader. That
        // is why callers give it a name of its own.
        reader.Context = &place;
        return reader;
    }

    // Guards nest: the innermost one reports the problem, and the work around it goes on with the
    // next key.
    template <class Work>
    void Guard(Object& object, std::string_view key, const Work& work) {
        try {
            work();
        } catch (const std::exception& problem) {
            Authoring(_file, *_root, object).Report(fmt::format("\"{}\": {}", key, problem.what()));
        }
    }

    std::string _file;
    Object* _root = nullptr;
    std::vector<Step> _steps;
};

JsonValue SceneFile::Read(const std::filesystem::path& file) {
    return ParseContent(Files::Read(file), file.string());
}

Share<Object> SceneFile::Build(const JsonValue& content, std::string fileName) {
    return Blueprint(std::move(fileName)).Build(content);
}

// False when the name is taken; the first reader then stays.
bool SceneFile::RegisterKey(std::string name, KeyReader read) {
    return Keys().emplace(std::move(name), read).second;
}

// Finishers run in the order of their registration. The result lets a static variable do the
// registering.
bool SceneFile::RegisterFinisher(Finisher finish) {
    Finishers().push_back(finish);
    return true;
}

}  // namespace Engine
