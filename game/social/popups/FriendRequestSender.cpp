/*
 * Sends one friend request at a time and shows whether it got through. SendFriendRequest ignores
 * calls while _isSending is set; Send holds the button off, awaits the service and hands the
 * outcome to Tell. DropAnswer makes the run under way outdated, so that a new request can start at
 * once.
 */
#include "game/social/popups/FriendRequestSender.h"

#include "engine/base/Join.h"
#include "engine/base/Log.h"
#include "engine/scene/Register.h"
#include "engine/ui/LocalizedText.h"
#include "game/core/constants/UIColors.h"
#include "game/core/service/ServiceLocator.h"
#include "game/records/social/IFriendService.h"
#include "game/social/Keys.h"

namespace Orvane::Friends {

REGISTER_COMPONENT(FriendRequestSender);

using namespace Engine;

void FriendRequestSender::SendFriendRequest(std::string id) {
    if (!_isSending) Send(std::move(id)).Forget("[FRIENDS] sending a request");
}

void FriendRequestSender::DropAnswer() {
    _requests.Drop();
    _isSending = false;
    if (_requestMessage) _requestMessage->GetObject().SetActive(false);
}

Task<> FriendRequestSender::Send(std::string id) {
    const auto run = _requests.Begin();
    _isSending = true;
    _validateButton->SetInteractable(false);
    const Task<bool> answer =
        Service::ServiceLocator::Current().Need<IFriendService>()->SendFriendRequest(std::move(id));
    const std::exception_ptr failure = co_await FailureOf(answer);
    if (failure) Log::Warning("[FRIENDS] A request failed: " + Describe(failure));
    // After DropAnswer the flag and the button may belong to a newer request, so an outdated run
    // leaves both alone and tells nothing.
    if (run.IsOutdated()) co_return;
    _isSending = false;
    if (_validateButton) _validateButton->SetInteractable(true);
    // An exception and an answer of false end in the same negative message; Result is read only
    // when there was no failure.
    Tell(!failure && answer.Result());
}

void FriendRequestSender::Tell(bool isSent) {
    if (!_requestMessage) return;
    using UIColors::ColorType;
    _requestMessage->Color =
        UIColors::GetColorFromType(isSent ? ColorType::POSITIVE : ColorType::NEGATIVE);
    _requestMessage->GetObject().SetActive(true);
    if (auto* const text = _requestMessage->GetObject().Get<LocalizedText>())
        text->SetKey(std::string(isSent ? Keys::LOCA_SOCIAL_REQUEST_SUCCESS
                                        : Keys::LOCA_SOCIAL_REQUEST_ERROR));
}

}  // namespace Orvane::Friends
