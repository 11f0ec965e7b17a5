/*
 * Gathers functions that open backends under their names and, at the start phase Parts, calls the
 * one that the settings name. The result is assigned into the single object that Current gives, so
 * references taken earlier see the new parts.
 */
#include "engine/cloud/Backend.h"

#include <fmt/format.h>

#include "engine/base/Error.h"
#include "engine/cloud/SettingsFile.h"
#include "engine/scene/Application.h"

namespace Engine::Cloud {
namespace {

using Kinds = OrderedMap<std::string, Backend (*)()>;

/// Filled before the program starts.
Kinds& KindsOfBackend() {
    // Made at the first call, so that Add works from initialisers in other source files, whichever
    // of them runs first.
    static auto& kinds = *new Kinds();
    return kinds;
}

struct BackendChoice {
    std::string Backend = "Local";

    BOOST_DESCRIBE_CLASS(BackendChoice, (), (Backend), (), ())
};

[[maybe_unused]] const bool opens = Application::AddStartHook(StartPhase::Parts, "Cloud", [] {
    BackendChoice choice;
    SettingsFile::Read(choice);
    const auto* const open = KindsOfBackend().Find(choice.Backend);
    if (!open)
        throw Error(fmt::format("settings.json names the backend \"{}\", which doesn't exist",
                                choice.Backend));
    Backend::Current() = (*open)();
});

}  // namespace

Backend& Backend::Current() {
    // Never destroyed: what ends late may still report something.
    static auto& current = *new Backend();
    return current;
}

bool Backend::Add(std::string name, Backend (*open)()) {
    KindsOfBackend().Set(std::move(name), open);
    return true;
}

}  // namespace Engine::Cloud
