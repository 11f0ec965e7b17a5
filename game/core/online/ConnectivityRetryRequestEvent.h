#pragma once

#include <string>
#include <string_view>

#include "engine/base/Promise.h"
#include "engine/base/Share.h"

namespace Orvane {

/// The player's answer, given once: true to try again. Several popups may show the same request.
class RetryAnswer : public Engine::Counted {
public:
    Engine::Promise<bool> Completion;
};

/// Somebody can't go on without the player's decision. Raise it through RetryRequest::Ask.
struct ConnectivityRetryRequestEvent {
    std::string TitleKey;             // empty leaves the popup's present title
    std::string MessageKey;           // the same
    std::string SupportEmailSubject;  // empty: support can't help with this
    bool IsUpdateRequired = false;    // this version is too old
    Engine::Share<RetryAnswer> Answer;
};

namespace RetryRequest {

/// Waits for the player, however long that takes. False without a popup that could ask him, and
/// when the popup is closed without an answer.
Engine::Task<bool> Ask(ConnectivityRetryRequestEvent request);

Engine::Task<bool> AskAfterBootFailure();

}  // namespace RetryRequest

}  // namespace Orvane
