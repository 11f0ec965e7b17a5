/*
 * Counts the living HeldNotices and collects notices while there are any. The destructor that
 * brings the count to 0 runs them in the order in which they were kept.
 */
#include "game/core/events/HeldNotices.h"

#include <algorithm>
#include <utility>
#include <vector>

#include "engine/base/Log.h"

namespace Orvane {
namespace {

struct Kept {
    const void* What;
    std::function<void()> Notice;
};
int holds = 0;
std::vector<Kept>& Waiting() {
    static auto& waiting = *new std::vector<Kept>();
    return waiting;
}

}  // namespace

HeldNotices::HeldNotices() {
    ++holds;
}

HeldNotices::~HeldNotices() {
    if (--holds > 0) return;
    // The list is emptied first, so a notice that opens a new hold fills a fresh list and not the
    // one being walked.
    for (const Kept& kept : std::exchange(Waiting(), {})) {
        try {
            kept.Notice();
        } catch (...) {
            // Caught for each notice, so the others still run and nothing leaves the destructor,
            // which would end the process.
            Engine::Log::Exception("telling of what was booked");
        }
    }
}

bool HeldNotices::AreHeld() {
    return holds > 0;
}

void HeldNotices::Keep(const void* what, std::function<void()> notice) {
    // The first notice for an address stays and later ones are dropped, so a notice should read
    // the state when it runs.
    if (std::ranges::find(Waiting(), what, &Kept::What) != Waiting().end()) return;
    Waiting().push_back({what, std::move(notice)});
}

}  // namespace Orvane
