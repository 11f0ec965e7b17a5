#pragma once

#include <string>
#include <string_view>

#include "game/core/service/IService.h"

namespace Orvane {

class ILocalizationService : public Service::IService {
public:
    /// In the player's language; the key itself when there is no text for it. Texts that stay on
    /// the screen belong to a LocalizedText, which follows the language.
    virtual std::string GetLocalizedTextFromKey(std::string_view key,
                                                std::string_view tableName) = 0;
};

}  // namespace Orvane
