#pragma once

#include "engine/render/Overlay.h"
#include "game/core/utils/Singleton.h"

namespace Orvane::Debugger {

/// Says over every screen which build this is, for whoever gets a picture of it.
class Watermark final : public Utils::Singleton<Watermark> {
public:
    /// "p" once the cloud's production environment is in use.
    static inline std::string Environment;

    const std::string& BuildLabel() const { return _buildLabel; }
    /// The number of this build's last change, or else its version.
    static std::string ThisBuild();

protected:
    void AwakeSingleton() override;

private:
    void Draw() const;

    std::string _buildLabel = ThisBuild();

    BOOST_DESCRIBE_CLASS(Watermark, (Singleton<Watermark>), (), (), (_buildLabel))
};

}  // namespace Orvane::Debugger
