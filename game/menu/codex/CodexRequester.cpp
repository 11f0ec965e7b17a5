/*
 * Raises a CodexPageRequest with the stored page number when asked, which an enabled CodexView
 * answers by showing that page.
 */
#include "game/menu/codex/CodexRequester.h"

#include "engine/scene/Register.h"
#include "game/core/events/EventBus.h"
#include "game/ui/pages/CodexPageRequest.h"

namespace Orvane {

REGISTER_COMPONENT(CodexRequester);

void CodexRequester::RequestCodexPage() {
    EventBus<CodexPageRequest>::Raise({.CodexPageID = _pageID});
}

}  // namespace Orvane
