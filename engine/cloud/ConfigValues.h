#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "engine/base/OrderedMap.h"

namespace Engine::Cloud {

/// Published values as they stood at one moment. What is missing, or doesn't read as its type,
/// gives the default. Cheap to copy.
class ConfigValues {
public:
    using Texts = OrderedMap<std::string, std::string>;

    ConfigValues() : ConfigValues(Texts()) {}
    explicit ConfigValues(Texts texts) : _texts(std::make_shared<const Texts>(std::move(texts))) {}

    bool Contains(std::string_view key) const { return _texts->Contains(key); }
    bool Bool(std::string_view key, bool byDefault) const;
    int Integer(std::string_view key, int byDefault) const;
    float Float(std::string_view key, float byDefault) const;
    /// Tables are texts too: their JSON.
    std::string Text(std::string_view key, std::string_view byDefault) const;

private:
    std::shared_ptr<const Texts> _texts;
};

}  // namespace Engine::Cloud
