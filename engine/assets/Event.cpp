/*
 * Makes the calls stored in an event one after another on live targets, and redirects their
 * targets and carried references when the objects around them are copied.
 */
#include "engine/assets/Event.h"

#include "engine/assets/Copies.h"
#include "engine/base/Log.h"

namespace Engine {

void EventBase::MakeCalls(const EventValue& carried) const {
    const std::vector<EventCall> calls = _calls;  // a call may destroy what holds them
    for (const EventCall& call : calls) {
        Referable* target = call.Target.Get();
        // A null target ends only its own call; later ones still run.
        if (!target) continue;
        const EventValue& value = call.TakesCarried ? carried : call.Value;
        // The check comes before the call, so an operation that takes a value never gets one it
        // refuses.
        if (call.Operation->TakesValue && !call.Operation->Accepts(value)) {
            Log::Error("an event carries nothing that " + std::string(call.Operation->Name) +
                       " takes");
            continue;
        }
        call.Operation->Call(*target, value);
    }
}

void EventBase::Rebind(const Copies& copies) {
    for (EventCall& call : _calls) {
        // A reference passed as the value needs the same exchange as the target.
        call.Target = copies.Of(call.Target);
        if (const Ref<Referable>* reference = call.Value.Reference())
            call.Value = EventValue(copies.Of(*reference));
    }
}

}  // namespace Engine
