#pragma once

#include "game/core/data/Database.h"
#include "game/tables/Keys.h"
#include "game/terms/SerieFeature.h"

namespace Orvane {

/// How a feature is presented where its series is.
struct SerieFeatureData {
    std::uint16_t ID = 0;
    Orvane::SerieFeature SerieFeature = Orvane::SerieFeature::NONE;
    std::string FeatureTemplateKey;  // the address of its panel
    std::string DescKey;             // of the sentence on it

    BOOST_DESCRIBE_CLASS(SerieFeatureData, (), (ID, SerieFeature, FeatureTemplateKey, DescKey), (),
                         ())
};

class SeriesFeaturesDatabase : public Database<SerieFeatureData, SeriesFeaturesDatabase> {
public:
    /// None when the feature has no panel.
    std::shared_ptr<SerieFeatureData> GetSerieFeature(SerieFeature feature) const;

private:
    std::string_view Key() const override { return Keys::SERIES_FEATURES; }
};

}  // namespace Orvane
