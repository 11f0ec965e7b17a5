#pragma once

#include "engine/animation/Tween.h"
#include "engine/base/Latest.h"
#include "engine/ui/CanvasGroup.h"
#include "game/tables/competition/CodexDatabase.h"
#include "game/ui/pages/CodexPageRequest.h"
#include "game/ui/pages/CodexSeriePageCheck.h"

namespace Orvane {

/// Shows a single page of the codex over whatever is on the screen: one that somebody asks for, or
/// the one that comes with a new series. The player has seen it then.
class CodexView final : public Engine::Component {
public:
    Engine::Task<> ShowCodexPage(std::shared_ptr<CodexData> data);
    void HideCodexPage();
    /// Shows the page that comes with a series, if there is one.
    void CheckForCodexPage(std::uint32_t serie);

    void OnEnabled() override;
    void OnDisabled() override;

private:
    void RequestCodexPage(const CodexPageRequest& request);
    void CheckSeriePage(const CodexSeriePageCheck& check);
    void FadeIn();
    void FadeOut();
    void BeginFade(float from, float to, std::function<void()> onCompleted);

    Engine::Ref<Engine::CanvasGroup> _canvasGroup;
    Engine::Ref<Engine::Object> _pagesContainer;
    float _fadeDuration = 0.25f;  // s
    Engine::Tween _fade;
    Engine::Latest _showing{*this};

    BOOST_DESCRIBE_CLASS(CodexView, (Component), (HideCodexPage, CheckForCodexPage), (),
                         (_canvasGroup, _pagesContainer, _fadeDuration))
};

}  // namespace Orvane
