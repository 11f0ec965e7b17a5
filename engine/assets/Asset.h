#pragma once

#include <string>

#include "engine/base/Referable.h"
#include "engine/base/Share.h"

namespace Engine {

/// Something authored that is loaded by its address and freed once nobody holds a Share in it. A
/// class names its kind, as the asset index does: `static constexpr std::string_view Kind =
/// "Sound";`
class Asset : public Referable {
public:
    ~Asset() override;

    const std::string& Address() const { return _address; }

protected:
    /// Once, when its address leads here.
    virtual void OnLoaded() {}

private:
    friend class Assets;
    std::string _address;
};

}  // namespace Engine
