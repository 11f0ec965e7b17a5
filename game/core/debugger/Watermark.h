#pragma once

#include "engine/render/Overlay.h"
#include "game/core/utils/Singleton.h"

namespace Orvane::Debugger {

/// Says over every screen which build this is, for whoever gets a picture of it.
class Watermark final : public Utils::Singleton<Watermark> {
public:
    /// "p" once the cloud's production environment is in use.
    static inline std::string Environment;

    const std::string& BuildLabel() const;

protected:
    void AwakeSingleton() override;

private:
    void Draw() const;

    std::string _buildLabel;  // the number of the build's last change; without one, its version

    BOOST_DESCRIBE_CLASS(Watermark, (Singleton<Watermark>), (), (), (_buildLabel))
};

}  // namespace Orvane::Debugger
