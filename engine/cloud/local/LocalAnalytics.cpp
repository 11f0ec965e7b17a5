/*
 * Turns each event into one line of JSON and appends it to the file in the background, or drops it
 * without consent.
 */
#include "engine/cloud/local/LocalAnalytics.h"

#include "engine/base/DateTime.h"
#include "engine/base/Files.h"
#include "engine/base/Json.h"

namespace Engine::Cloud {

void LocalAnalytics::Record(std::string name, Parameters parameters) {
    // Consent counts at the moment of the call; what is dropped here is not made up for later.
    if (!_hasConsent) return;
    JsonWriter writer;
    writer.BeginObject();
    writer.Member("Time");
    writer.Write(DateTime::UtcNow().ToIso());
    writer.Member("Name");
    writer.Write(name);
    writer.Member("Parameters");
    writer.BeginObject();
    for (const auto& [key, value] : parameters) {
        writer.Member(key);
        std::visit([&](const auto& plain) { WriteJson(plain, writer); }, value);
    }
    writer.EndObject();
    writer.EndObject();
    // The job owns copies of path and text, so it reads no member later.
    Background::Run([file = _file, line = writer.Take() + "\n"] { Files::Append(file, line); },
                    _line)
        .Forget("an event for analytics");
}

}  // namespace Engine::Cloud
