/*
 * Edits the lists of entries that make up a frame, one list for each phase.
 */
#include "engine/scene/FrameLayout.h"

namespace Engine {

bool FrameLayout::Insert(FramePhase phase, std::size_t place, FrameEntry entry) {
    // A place equal to the number of entries is allowed and appends.
    if (phase >= FramePhase::Count || place > Entries(phase).size()) return false;
    Edit(phase).insert(Edit(phase).begin() + static_cast<std::ptrdiff_t>(place), std::move(entry));
    return true;
}

void FrameLayout::Add(FramePhase phase, FrameEntry entry) {
    Edit(phase).push_back(std::move(entry));
}

// Takes out all entries of this tag in the phase, not just the first.
bool FrameLayout::Remove(FramePhase phase, const std::string& tag) {
    return std::erase_if(Edit(phase), [&](const FrameEntry& entry) { return entry.Tag == tag; }) >
           0;
}

}  // namespace Engine
