/*
 * Loads a picture by its key in a coroutine and sets it on the Image of the same object.
 */
#include "game/ui/layout/LoadSpriteFromAddress.h"

#include "engine/assets/Assets.h"
#include "engine/base/Error.h"
#include "engine/base/Log.h"
#include "engine/scene/Register.h"
#include "engine/ui/Image.h"

namespace Orvane {
namespace {

REGISTER_COMPONENT(LoadSpriteFromAddress);

}  // namespace

Engine::Task<> LoadSpriteFromAddress::LoadAsync() {
    const auto load = Engine::Assets::Load<Engine::Picture>(_key, Engine::Assets::Reports::Caller);
    const Engine::Share<Engine::Picture> picture = co_await load.Done();
    // The object may be destroyed during the load; then there is neither an image to fill nor a
    // reason to warn.
    if (!IsAlive()) co_return;
    if (!picture) {
        Engine::Log::Warning("Sprite loading from address " + _key + " " +
                             Engine::Describe(load.Failure()));
        // The image keeps whatever it showed before.
        co_return;
    }
    if (auto* image = GetObject().Get<Engine::Image>()) image->SetSprite(picture);
}

}  // namespace Orvane
