/*
 * Collects the answers that callers wait for and settles them together when the player decides.
 * Show stores an answer, starts a watcher for it and opens the popup; Retry and destruction both
 * end in Resolve. An answer settled elsewhere is taken out by its watcher, and the popup hides
 * when the last one has gone.
 */
#include "game/ui/popups/ConnectivityRetryPopupDisplayer.h"

#include "engine/device/Device.h"
#include "engine/scene/Register.h"
#include "game/core/events/EventBus.h"
#include "game/services/connectivity/EmailHelper.h"
#include "game/services/settings/DeploymentSettings.h"
#include "game/ui/Keys.h"

namespace Orvane {

using Engine::Share;

REGISTER_COMPONENT(ConnectivityRetryPopupDisplayer);

void ConnectivityRetryPopupDisplayer::Initialize() {
    EventBus<ConnectivityRetryRequestEvent>::Register(*this,
                                                      &ConnectivityRetryPopupDisplayer::Show);
}

void ConnectivityRetryPopupDisplayer::Show(const ConnectivityRetryRequestEvent& request) {
    // Stored before its watcher starts, because the watcher looks for it in this list.
    _pending.push_back(request.Answer);
    _isUpdateRequired = request.IsUpdateRequired;
    _supportEmailSubject = request.SupportEmailSubject;
    CloseWhenAnswered(request.Answer).Forget("the retry popup");

    if (_contactSupportButton) _contactSupportButton->SetActive(!_supportEmailSubject.empty());
    if (_title && !request.TitleKey.empty()) _title->SetKey(request.TitleKey);
    if (_message && !request.MessageKey.empty()) _message->SetKey(request.MessageKey);
    _resolveButtonText->SetKey(
        std::string(_isUpdateRequired ? Keys::LOCA_GENERIC_UPDATE : Keys::LOCA_GENERIC_RETRY));
    Open();
}

// The answer may also come from another popup that shows the same request.
Engine::Task<> ConnectivityRetryPopupDisplayer::CloseWhenAnswered(Share<RetryAnswer> answer) {
    co_await answer->Completion.Task();
    // Of two waiting answers, the first to be settled elsewhere leaves one behind and the popup
    // stays; the second empties the list and hides it. After Resolve the list no longer holds the
    // answer, so the watcher does nothing.
    if (std::erase(_pending, answer) > 0 && _pending.empty() && IsAlive()) Hide();
}

void ConnectivityRetryPopupDisplayer::ContactSupport() {
    if (!_supportEmailSubject.empty()) EmailHelper::SendMailToSupport(_supportEmailSubject);
}

void ConnectivityRetryPopupDisplayer::OnDestroyed() {
    // Whoever still waits gets a no, instead of waiting on a popup that is gone.
    Resolve(false);
    Popup::OnDestroyed();
}

void ConnectivityRetryPopupDisplayer::Resolve(bool result) {
    // The list is emptied before anything is settled, since settling may wake code that changes
    // _pending, and the loop must not run over a changing vector.
    const std::vector<Share<RetryAnswer>> answered = std::exchange(_pending, {});
    for (const Share<RetryAnswer>& answer : answered)
        answer->Completion.Settle(result);
    if (IsAlive()) Hide();
    if (_isUpdateRequired && !result) OpenStorePage();
}

void ConnectivityRetryPopupDisplayer::OpenStorePage() const {
    Engine::Device& device = Engine::Device::Current();
    // The package id is appended as it stands, so the address in the settings must end right where
    // it belongs.
    device.OpenLink(DeploymentSettings::Read().StorePageAddress + device.PackageId);
}

}  // namespace Orvane
