#include "engine/scene/Application.h"

#include "engine/assets/Localisation.h"
#include "engine/base/DataFolder.h"
#include "engine/base/Preferences.h"
#include "support/EngineTest.h"

namespace Engine {
namespace {

class ApplicationTest : public EngineTest {};

TEST_F(ApplicationTest, StartsInTheDevicesLanguageAndKeepsPreferencesAtTheEnd) {
    ASSERT_TRUE(Localisation::Selected());
    EXPECT_EQ(Localisation::Selected()->Code, "en");

    Preferences::Shared().Set("QualitySet", 1);
    Application::End();
    EXPECT_EQ(Preferences(DataFolder::Path() / "Preferences.json").Integer("QualitySet"), 1);
}

}  // namespace
}  // namespace Engine
