#pragma once

#include <string>

#include "engine/assets/Assets.h"
#include "engine/base/Json.h"

namespace Engine {

/// Names an asset that is loaded only when asked. A `Share<Picture>` in a file is there at once; an
/// `AssetRef<Picture>` waits for `Load`, and carries that one load until it is released.
template <class T>
class AssetRef {
public:
    AssetRef() = default;
    explicit AssetRef(std::string address) : _address(std::move(address)) {}
    /// A copy names the same asset but carries no load.
    AssetRef(const AssetRef& other) : _address(other._address) {}
    AssetRef& operator=(const AssetRef& other) {
        _address = other._address;
        _load.Release();
        return *this;
    }

    bool IsSet() const { return !_address.empty(); }
    const std::string& Address() const { return _address; }
    /// The asset's id, which stays when its address changes; the address when nothing has it.
    std::string RuntimeKey() const {
        const AssetRecord* record = Assets::Index().Find(_address);
        return record ? record->Id : _address;
    }

    /// Its present load, begun when there is none.
    const AssetLoad<T>& Load() {
        if (!_load.IsValid()) _load = Assets::Load<T>(_address);
        return _load;
    }
    const AssetLoad<T>& Operation() const { return _load; }
    void Release() { _load.Release(); }

    friend bool operator==(const AssetRef& a, const AssetRef& b) {
        return a._address == b._address;
    }

private:
    std::string _address;
    AssetLoad<T> _load;
};

template <class T>
struct JsonForm<AssetRef<T>> {
    static void Read(AssetRef<T>& target, const JsonValue& value, JsonReader& reader) {
        std::string address;
        JsonParts::ReadText(address, value, reader);
        if (!address.empty() && !Assets::Has<T>(address))
            reader.Fail("the address of a " + std::string(T::Kind), value);
        target = AssetRef<T>(std::move(address));
    }
    static void Write(const AssetRef<T>& value, JsonWriter& writer) {
        writer.Write(std::string_view(value.Address()));
    }
};

}  // namespace Engine
