#pragma once

#include "engine/ui/LocalizedText.h"
#include "game/core/online/ConnectivityRetryRequestEvent.h"
#include "game/ui/popups/Popup.h"

namespace Orvane {

/// Asks the player whether to try again. A further request takes over the popup's texts and joins
/// those that wait: one answer serves them all.
class ConnectivityRetryPopupDisplayer : public Popup {
public:
    /// From here on it answers requests. May be called again.
    void Initialize();
    void Show(const ConnectivityRetryRequestEvent& request);
    void Retry() { Resolve(true); }
    void ContactSupport();

    void OnDestroyed() override;

private:
    Engine::Task<> CloseWhenAnswered(Engine::Share<RetryAnswer> answer);
    void Resolve(bool result);
    void OpenStorePage() const;

    Engine::Ref<Engine::LocalizedText> _title;
    Engine::Ref<Engine::LocalizedText> _message;
    Engine::Ref<Engine::LocalizedText> _resolveButtonText;
    Engine::Ref<Engine::Object> _contactSupportButton;

    std::vector<Engine::Share<RetryAnswer>> _pending;
    std::string _supportEmailSubject;
    bool _isUpdateRequired = false;

    BOOST_DESCRIBE_CLASS(ConnectivityRetryPopupDisplayer, (Popup),
                         (Initialize, Retry, ContactSupport), (),
                         (_title, _message, _resolveButtonText, _contactSupportButton))
};

}  // namespace Orvane
