/*
 * SetCountry keeps the code and gives the object's Image, if there is one, the matching flag; an
 * empty code clears the sprite.
 */
#include "engine/ui/FlagOfCountry.h"

#include "engine/scene/Register.h"
#include "engine/ui/Flags.h"
#include "engine/ui/Image.h"

namespace Engine {

void FlagOfCountry::SetCountry(std::string country) {
    _country = std::move(country);
    if (auto* image = GetObject().Get<Image>())
        image->Sprite = _country.empty() ? nullptr : Flags::Of(_country);
}

namespace {

REGISTER_COMPONENT(FlagOfCountry);

}  // namespace

}  // namespace Engine
