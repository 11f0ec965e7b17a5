#pragma once

// One line beside the code of a data asset makes its class known to files:
//     REGISTER_DATA(Orvane::Race::TrackList);

#include "engine/assets/DataReference.h"
#include "engine/assets/Describe.h"

namespace Engine {

template <class T>
bool RegisterData() {
    auto type = std::make_unique<AuthoredType>();
    DescribeType<T>(*type);
    return AuthoredType::Register(std::move(type));
}

}  // namespace Engine

#define REGISTER_DATA(Class) \
    [[maybe_unused]] static const bool ENGINE_UNIQUE(isRegistered) = ::Engine::RegisterData<Class>()
