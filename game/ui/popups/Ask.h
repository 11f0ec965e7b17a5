#pragma once

#include <string>

#include "engine/base/Task.h"

namespace Orvane {

/// The keys of its texts.
struct Question {
    std::string Title;
    std::string Text;
    std::string Subject;  // no key: whom or what it is about, as it stands
    std::string Yes;
    std::string No = "Generic.Cancel";
};

/// Before something that hurts: whether the player wants it. To close the question is a no.
Engine::Task<bool> Ask(Question question);

}  // namespace Orvane
