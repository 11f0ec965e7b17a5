/*
 * Edits a player's name through the real input field and checks after each attempt what is shown
 * and how often the records were saved. Each case clicks Edit, types and presses Enter, which has
 * to hide the field and bring the label back. The cases run on one editor, so each starts from the
 * name that the one before left.
 */
#include "game/records/PlayerData.h"
#include "game/ui/player/PlayerNameEditor.h"

#include "game/core/service/ServiceLocator.h"
#include "game/records/IGameStateService.h"
#include "support/EngineTest.h"

namespace Orvane {
namespace {

using namespace Engine;
using GameStateSystem::GameState;

// Keeps the records in memory and counts the calls of Save. State returns a reference, so the
// editor and the test work on the same GameState.
class Records final : public GameStateSystem::IGameStateService {
public:
    GameState& State() override { return _state; }
    Task<> GlobalSave() override { return {}; }
    Task<> Save(std::string_view) override {
        ++Saves;
        return {};
    }
    void LocalSave() override {}
    int Saves = 0;

private:
    GameState _state;
};

using PlayerNameEditorTest = EngineTest;

TEST_F(PlayerNameEditorTest, OnlyANewNameIsKept) {
    const auto records = MakeShare<Records>();
    // The test keeps this pointer to the same player as the records, so it sees the name that the
    // editor stores.
    const auto player = MakeShare<GameStateSystem::PlayerData>();
    player->Name = "Larkspire Racing";
    records->State().Player = player;
    auto& services = Service::ServiceLocator::Current();
    // Registered before the editor is built, so that the editor can find its records.
    services.RegisterOrReplace<GameStateSystem::IGameStateService>(records);
    Object& root = Build(R"({ "name": "Profile",
        "PlayerNameEditor": { "PlayerNameInput": "Input", "PlayerNameText": "Name", "EditButton": "Edit", "LongestName": 12 },
        "children": [ { "name": "Input", "InputField": {} }, { "name": "Name", "Label": { "Text": "Larkspire Racing" } },
                      { "name": "Edit", "Button": {} } ] })");
    Frame();
    // Saves adds up over the cases. Blank input and the unchanged name save nothing, while a
    // change of one letter's case counts as new. " J.Ewing " loses its outer spaces and gets a
    // zero-width space after the dot, and the last name keeps only its first 12 characters.
    const struct {
        const char* Typed;
        const char* Shown;
        int Saves;
    } cases[] = {{"   ", "Larkspire Racing", 0},
                 {"Larkspire Racing", "Larkspire Racing", 0},
                 {"Larkspire RacinG", "Larkspire RacinG", 1},
                 {" J.Ewing ", "J.\u200BEwing", 2},
                 {"Twenty characters ..", "Twenty chara", 3}};
    for (const auto& c : cases) {
        SCOPED_TRACE(c.Typed);
        root.Find("Edit")->Get<Button>()->Click();
        Frame();
        Frame();
        EXPECT_TRUE(root.Find("Input")->IsActive() && !root.Find("Name")->IsActive());
        InputField& input = *root.Find("Input")->Get<InputField>();
        // The field opens with the stored name, not with what was typed last.
        EXPECT_EQ(input.Text(), player->Name);
        input.SetText(c.Typed);
        Keyboard::Pressed().Raise(Key::Enter);
        EXPECT_TRUE(!root.Find("Input")->IsActive() && root.Find("Name")->IsActive());
        EXPECT_EQ(root.Find("Name")->Get<Label>()->Text, c.Shown);
        EXPECT_EQ(records->Saves, c.Saves);
    }
    EXPECT_EQ(player->Name, "Twenty chara");
    Service::ServiceLocator::Renew();
}

}  // namespace
}  // namespace Orvane
