#pragma once

#include <algorithm>

#include "engine/base/LinkedList.h"
#include "engine/base/Log.h"
#include "engine/base/Share.h"
#include "engine/base/Time.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Object.h"

namespace Engine {

/// Calls each of the components that work now, which may switch off themselves and others
/// meanwhile. What joins waits for the next time.
template <class T, class Call>
void ForEachWorking(LinkedList<T>& working, const Call& call) {
    LinkedList<T> due;
    due.Append(working);
    // Each goes back before its turn, so that whatever is switched off leaves by itself.
    while (T* component = due.First()) {
        working.Add(*component);
        if (!component->IsWorking()) continue;
        const Share<T> keeps(component);
        try {
            call(*component);
        } catch (...) {
            Log::Exception(component->GetObject().Path());
        }
    }
}

/// What movements see of a frame. After a stall they go on slower rather than in one jump, whatever
/// their clock.
inline float MovementTime(bool isUnscaled) {
    return isUnscaled ? std::min(Time::UnscaledFrameTime(), FrameLoop::LongestFrame)
                      : Time::FrameTime();
}

}  // namespace Engine
