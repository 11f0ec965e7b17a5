#pragma once

#include <filesystem>
#include <memory>

#include "engine/base/Background.h"
#include "engine/cloud/IAnalytics.h"

namespace Engine::Cloud {

/// One line of JSON an event, in a file of the player's folder.
class LocalAnalytics : public IAnalytics {
public:
    explicit LocalAnalytics(std::filesystem::path file) : _file(std::move(file)) {}

    void SetConsent(bool toAnalytics, bool) override { _hasConsent = toAnalytics; }
    void Record(std::string name, Parameters parameters) override;

private:
    std::filesystem::path _file;
    std::shared_ptr<Background::Line> _line = std::make_shared<Background::Line>();
    bool _hasConsent = false;
};

}  // namespace Engine::Cloud
