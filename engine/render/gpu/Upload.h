#pragma once

#include <backend/BufferDescriptor.h>

#include <cstddef>
#include <vector>

namespace Engine::Gpu {

/// Hands a list to the driver, which frees it once it has read it.
template <class T>
filament::backend::BufferDescriptor Give(std::vector<T> list) {
    auto* kept = new std::vector<T>(std::move(list));
    return {kept->data(), kept->size() * sizeof(T),
            [](void*, std::size_t, void* owner) { delete static_cast<std::vector<T>*>(owner); },
            kept};
}

/// So that a list that grows little by little seldom needs a new buffer.
inline std::size_t RoomFor(std::size_t count) {
    std::size_t room = 256;
    while (room < count)
        room *= 2;
    return room;
}

}  // namespace Engine::Gpu
