/*
 * Chooses what is new in a series and builds it below a parent object. ToShow makes the choice
 * from the series' data alone, and Show then places the feature's panel first and the circuits
 * after it, one at a time.
 */
#include "game/competition/series/SerieAdditions.h"

#include "game/competition/series/FeatureDesc.h"
#include "game/competition/series/SerieTrackAdditionDisplayer.h"
#include "game/core/assets/IAssetLoadingService.h"
#include "game/core/service/ServiceLocator.h"
#include "game/tables/circuits/TrackDatabase.h"
#include "game/tables/competition/SeriesFeaturesDatabase.h"

namespace Orvane::SerieAdditions {
namespace {

std::shared_ptr<SerieFeatureData> FeatureOf(const SerieData& serie) {
    if (!serie.UnlockedFeature) return nullptr;
    return SeriesFeaturesDatabase::GetInstance()->GetSerieFeature(*serie.UnlockedFeature);
}

}  // namespace

Choice ToShow(const SerieData& serie) {
    Choice choice{.HasFeature = serie.UnlockedFeature.has_value()};
    // A feature takes one of the two places. With new circuits 4, 7 and 9, a series with a feature
    // shows 4, one without shows 4 and 7.
    const std::size_t room = choice.HasFeature ? 1 : 2;
    for (const std::uint16_t track : serie.UnlockedTrackIDs)
        if (choice.TrackIDs.size() < room) choice.TrackIDs.push_back(track);
    return choice;
}

Engine::Task<> Show(std::shared_ptr<SerieData> serie, Engine::Ref<Engine::Object> parent,
                    Engine::Share<Engine::Template> trackRow) {
    parent->DestroyChildren();
    if (const auto feature = FeatureOf(*serie)) {
        const Engine::Share<Engine::Template> panel =
            co_await Service::ServiceLocator::Current()
                .Need<AssetLoading::IAssetLoadingService>()
                ->GetOrLoadAssetAsync<Engine::Template>(feature->FeatureTemplateKey);
        // The parent may be gone after any wait, so it is checked again before something is put
        // below it.
        if (!parent) co_return;
        // A panel that didn't load is left out, and the circuits still follow.
        if (panel) panel->Copy<FeatureDesc>(*parent).Load(feature->DescKey);
    }
    for (const std::uint16_t track : ToShow(*serie).TrackIDs) {
        if (!parent) co_return;
        co_await trackRow->Copy<SerieTrackAdditionDisplayer>(*parent).Load(
            TrackDatabase::GetInstance()->GetDataByID(track));
    }
}

}  // namespace Orvane::SerieAdditions
