#pragma once

#include <filesystem>
#include <map>
#include <string>
#include <string_view>
#include <variant>

namespace Engine {

/// Small facts that this device remembers: an integer or a text for each key. They stay in memory
/// until they are flushed; the end of the game does that too.
class Preferences {
public:
    /// A file that can't be read is logged and set aside, and nothing is remembered then.
    explicit Preferences(std::filesystem::path file);

    /// The game's own, in the data folder.
    static Preferences& Shared();

    bool Has(std::string_view key) const { return _values.contains(key); }
    /// The default also stands in for a text.
    int Integer(std::string_view key, int byDefault = 0) const;
    /// The default also stands in for an integer.
    std::string Text(std::string_view key, std::string_view byDefault = "") const;

    void Set(std::string_view key, int value) { Store(key, value); }
    void Set(std::string_view key, std::string_view value) { Store(key, std::string(value)); }
    void Delete(std::string_view key);
    void DeleteAll();

    /// Writes the file if anything has changed. A failure is logged, and the next flush tries
    /// again.
    void Flush();

private:
    using Value = std::variant<int, std::string>;

    void Read();
    void Store(std::string_view key, Value value);

    std::filesystem::path _file;
    std::map<std::string, Value, std::less<>> _values;
    bool _hasChanged = false;
};

}  // namespace Engine
