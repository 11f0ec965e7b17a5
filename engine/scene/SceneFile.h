#pragma once

#include <boost/json/fwd.hpp>
#include <filesystem>
#include <functional>
#include <string>
#include <string_view>

#include "engine/scene/Object.h"

namespace Engine {

class JsonReader;

/// Reads the form in which scenes and templates are written:
///
///     { "name": "RetryPopup", "rect": "stretch",
///       "RetryPopup": { "Title": "Panel/Title" },            // a component with its values
///       "children": [
///         { "name": "Panel", "use": "panels/Card", "children": [
///           { "name": "Title", "use": "text/Title", "set": { "LocalizedText.Key": "Oops" } },
///           { "name": "Retry", "use": "buttons/Main",
///             "on": { "Button.Clicked": "/RetryPopup.Retry" } }
///         ] } ] }
///
/// Keys in lower case belong to the object itself; a key with a capital is a component of that
/// type, and "AudioSource#2" the second of its kind. "use" starts from a template; "set" and "on"
/// reach into it by path, and "into" puts children below an object of it.
class SceneFile {
public:
    /// The file's text as JSON, with comments. On any thread; throws with file and line.
    static boost::json::value Read(const std::filesystem::path& file);
    /// The object with all below it, not yet in a scene and without hooks. What is wrong is logged
    /// with file and object; the rest is built.
    static Share<Object> Build(const boost::json::value& content, std::string fileName);

    /// A key in lower case that stands for a component with its values, such as "rect".
    using KeyReader = void (*)(Object& object, const boost::json::value& value, JsonReader& reader);
    static bool RegisterKey(std::string name, KeyReader read);
    /// Completes what a file has left out, once all its objects stand and before they get their
    /// values.
    using Finisher = void (*)(Object& root);
    static bool RegisterFinisher(Finisher finish);
};

}  // namespace Engine
