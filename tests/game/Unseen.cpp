// The pixels of pictures take half the time of tests that load screens, and none looks at them.
#include "engine/assets/UnseenPictures.h"

namespace Engine {
namespace {

[[maybe_unused]] const bool arePicturesUnseen = (ReadPicturesUnseen(), true);

}  // namespace
}  // namespace Engine
