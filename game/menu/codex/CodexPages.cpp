/*
 * Looks up codex pages in the database and builds one as an object on the screen. OfSerie picks
 * the entry, and Add loads that entry's template and copies it below a parent.
 */
#include "game/menu/codex/CodexPages.h"

#include <algorithm>

#include "engine/scene/Template.h"
#include "engine/ui/RectTransform.h"
#include "game/core/assets/IAssetLoadingService.h"
#include "game/core/service/ServiceLocator.h"

namespace Orvane::CodexPages {

using Engine::Object;
using Engine::Ref;

Engine::Task<Ref<Object>> Add(std::shared_ptr<CodexData> page, Ref<Object> parent) {
    // The page is taken by value, so this coroutine keeps it alive while the template loads.
    const auto content = co_await Service::ServiceLocator::Current()
                             .Need<AssetLoading::IAssetLoadingService>()
                             ->GetOrLoadAssetAsync<Engine::Template>(page->TemplateKey);
    // The parent is tested after the wait, because it may have been destroyed while the template
    // was loading.
    if (!content || !parent) co_return nullptr;
    Object& copy = content->Copy(*parent);
    Engine::RectTransform::Of(copy).StretchToFill();
    co_return &copy;
}

std::shared_ptr<CodexData> OfSerie(std::uint32_t serie) {
    const auto& pages = CodexDatabase::GetInstance()->Items();
    // With several matches the first in table order wins.
    const auto found = std::ranges::find_if(pages, [serie](const auto& page) {
        return page->UnlockType == CodexUnlockType::SerieUnlock && page->UnlockValue == serie;
    });
    return found == pages.end() ? nullptr : *found;
}

}  // namespace Orvane::CodexPages
