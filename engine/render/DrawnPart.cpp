/*
 * Keeps the enabled parts in two lists and has each bring the world up to date, the first list
 * wholly before the second.
 */
#include "engine/render/DrawnPart.h"

#include "engine/render/World.h"

namespace Engine {
namespace {

struct Parts {
    LinkedList<DrawnPart> First;
    LinkedList<DrawnPart> Usual;
};

Parts& TheParts() {
    static auto& parts = *new Parts();
    return parts;
}

}  // namespace

void DrawnPart::PrepareAll() {
    // Must precede the loop: parts add their effects anew while they prepare.
    World::Main().Effects.Clear();
    for (LinkedList<DrawnPart>* list : {&TheParts().First, &TheParts().Usual})
        for (DrawnPart* part = list->First(); part; part = list->After(*part))
            part->Prepare();
}

void DrawnPart::Join(Turn turn) {
    (turn == Turn::First ? TheParts().First : TheParts().Usual).Add(*this);
}

}  // namespace Engine
