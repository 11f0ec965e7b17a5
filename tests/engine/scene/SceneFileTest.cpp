/*
 * Checks how JSON text becomes objects with components, references and event links, and how scenes
 * made from such text open and close. Some tests hand their text straight to Build; the others go
 * through WriteContent, which puts a file into the content folder and scans that folder again
 * before Assets or Scenes look it up. The described members of Panel are what the JSON can name,
 * and LastChosen records what an event did. Scene requests take effect during later frames, so
 * those tests ask first, run Frame and then look at the handles they kept.
 */
#include "engine/scene/SceneFile.h"

#include "engine/base/Error.h"
#include "engine/base/Files.h"
#include "engine/scene/Register.h"
#include "engine/scene/Template.h"
#include "support/EngineTest.h"

namespace Engine {
namespace {

// Described but not registered as a component: it is an entry of the list Panel.Knobs, and its
// Target shows that references inside list entries are resolved too.
struct Knob {
    std::string Name;
    Ref<Object> Target;

    BOOST_DESCRIBE_CLASS(Knob, (), (Name, Target), (), ())
};

class Panel : public Component {
public:
    Event<int> Chosen;
    void Choose(int number) { LastChosen = number; }
    void Reset() { LastChosen = 0; }
    void Name(std::string name) { Title = name; }
    // Starts at -1 so that a call of Reset, which sets 0, can be told from no call. It is left out
    // of the description below, so the events have to go through the operations to change it.
    int LastChosen = -1;
    std::string Title = "untitled";

    Ref<Panel> Other;
    std::vector<Knob> Knobs;
    Share<Template> Row;

private:
    float _fadeSeconds = 0.2f;
    BOOST_DESCRIBE_CLASS(Panel, (Component),
                         (Chosen, Choose, Reset, Name, Title, Other, Knobs, Row), (),
                         (_fadeSeconds))
};

REGISTER_COMPONENT(Panel);

namespace Left {
// Shares its short name with Right::Twin, so the plain key "Twin" fits two registered components
// and has to be refused with both full names.
class Twin : public Component {
    BOOST_DESCRIBE_CLASS(Twin, (Component), (), (), ())
};
REGISTER_COMPONENT(Twin);
}  // namespace Left
namespace Right {
class Twin : public Component {
    BOOST_DESCRIBE_CLASS(Twin, (Component), (), (), ())
};
REGISTER_COMPONENT(Twin);
}  // namespace Right

class SceneFileTest : public EngineTest {
protected:
    // The folder has to exist before the file is written, and the scan has to come after it,
    // because the index is built from what lies in the folder at that moment. Each call replaces
    // the index with one of the whole folder, so files from earlier calls in the same test stay
    // known.
    void WriteContent(const std::string& name, const std::string& text) {
        const std::filesystem::path file = Application::Options().ContentFolder / name;
        Files::CreateFolder(file.parent_path());
        Files::Write(file, text);
        std::vector<std::string> problems;
        Assets::Open(AssetIndex::Scan(Application::Options().ContentFolder, problems));
        EXPECT_TRUE(problems.empty());
    }
};

TEST_F(SceneFileTest, ValuesReferencesAndEventsAreSet) {
    // The delimiter json is needed because Choose(7) is followed by a quote, which would end a
    // plain raw string. "Other" names Right before that child appears in the text, so references
    // can be resolved only once the children exist.
    Object& root = Build(R"json({
        "name": "Root",
        "Panel": { "Title": "Main", "FadeSeconds": 0.5, "Other": "Right",
                   "Knobs": [ { "Name": "a", "Target": "Left" }, { "Target": "/Right" } ] },
        "on": { "Panel.Chosen": ["Right/Panel.Choose", "Left/Panel.Choose(7)", "/Panel.Reset"] },
        "children": [
            { "name": "Left", "position": [1, 2, 3], "Panel": {} },
            { "name": "Right", "active": false, "Panel": { "Other": "/" } } ] })json");
    Panel& panel = *root.Get<Panel>();
    Panel& right = *root.Find("Right")->Get<Panel>();
    EXPECT_EQ(panel.Title, "Main");
    EXPECT_EQ(panel.Other, &right);
    EXPECT_EQ(right.Other, &panel);
    EXPECT_EQ(panel.Knobs[0].Target, root.Find("Left"));
    EXPECT_EQ(root.Find("Left")->Position(), Vector3(1, 2, 3));
    // One raise shows three ways of passing a value: Right gets the raised 3, Left the 7 written
    // in the link, and Reset takes nothing and turns -1 into 0.
    panel.Chosen.Raise(3);  // inactive targets are called too
    EXPECT_EQ(right.LastChosen, 3);
    EXPECT_EQ(root.Find("Left")->Get<Panel>()->LastChosen, 7);
    EXPECT_EQ(panel.LastChosen, 0);
}

TEST_F(SceneFileTest, ATemplateIsReusedChangedAndExtended) {
    // Inside the template, "/" means the root of the row and not of whatever uses it. The last
    // check below relies on this: the icon of Second points back to Second, not to the copied
    // List.
    WriteContent("templates/rows/Row.json", R"({ "name": "Row", "Panel": { "Other": "Body/Icon" },
        "children": [ { "name": "Body", "children": [ { "name": "Icon", "Panel": { "Title": "icon", "Other": "/" } } ] } ] })");
    // First changes its copy in three ways: its own keys go to the root of the row, "set" reaches
    // deeper values by path, and "into" adds children below Body. Second uses the same row
    // unchanged, so its title "icon" shows that the changes to First didn't leak into the
    // template.
    WriteContent("templates/List.json", R"({ "name": "List", "children": [
        { "name": "First", "use": "rows/Row", "Panel": { "Title": "one" },
          "set": { "Body/Icon/Panel.Title": "star", "Body/Icon/active": false },
          "into": { "Body": [ { "name": "Badge" } ] } },
        { "name": "Second", "use": "rows/Row" } ] })");
    const Share<Template> list = Assets::Get<Template>("List");
    Object& copy = list->Copy(Object::Create("Parent"));
    Panel& first = *copy.Find("First")->Get<Panel>();
    Panel& second = *copy.Find("Second")->Get<Panel>();
    EXPECT_EQ(first.Title, "one");
    EXPECT_EQ(first.Other->Title, "star");
    EXPECT_EQ(first.Other->Other, &first);
    EXPECT_FALSE(first.Other->GetObject().IsActive());
    EXPECT_NE(copy.Find("First/Body/Badge"), nullptr);
    EXPECT_EQ(second.Other->Title, "icon");
    EXPECT_EQ(second.Other->Other, &second);
}

TEST_F(SceneFileTest, EachMistakeIsToldWithFileAndObjectAndTheRestLoads) {
    // Each entry is a piece of JSON for the object R and the full message expected for it: the
    // source "test", the path of the object, the key, then the mistake.
    const std::pair<const char*, const char*> cases[] = {
        {R"("Pannel": {})", "test: R: \"Pannel\": unknown component \"Pannel\""},
        {R"("Twin": {})",
         "test: R: \"Twin\": unknown component \"Twin\"; write Engine.Left.Twin or "
         "Engine.Right.Twin"},
        {R"("colour": 1)", "test: R: \"colour\": unknown key \"colour\""},
        {R"("Panel": { "Titel": "x" })", "test: R: \"Titel\": Panel has no \"Titel\""},
        {R"("Panel": { "Title": [] })", "test: R: \"Title\": expected a text, found a list"},
        {R"("Panel": { "Other": "Nowhere" })",
         "test: R: \"Other\": \"Nowhere\" leads nowhere: R has no \"Nowhere\""},
        {R"("Panel": { "Other": "C" })", "test: R: \"Other\": R/C has no Panel"},
        {R"("Panel": { "Row": "rows/None" })",
         "test: R: \"Row\": expected the address of a Template, found a text \"rows/None\""},
        {R"("Panel": {}, "on": { "Panel.Chosen": "/Panel.Chose" })",
         "test: R: \"Panel.Chosen\": Panel has no operation \"Chose\""},
        {R"json("Panel": {}, "on": { "Panel.Chosen": "/Panel.Choose('a')" })json",
         "test: R: \"Panel.Chosen\": Panel.Choose doesn't take this value"},
    };
    for (const auto& [entry, message] : cases) {
        SCOPED_TRACE(entry);
        // The entry is pasted between the name and the children, so it has to be whole key and
        // value pairs without a comma at its end. C comes after the mistake and must exist all the
        // same.
        Object& root = Build(std::string(R"({ "name": "R", )") + entry +
                             R"(, "children": [ { "name": "C" } ] })");
        EXPECT_EQ(TakeProblems().back(), message);
        EXPECT_NE(root.Find("C"), nullptr);
    }
    // Stands outside the loop because the loop gives R a single C, and this mistake needs two.
    Build(
        R"({ "name": "R", "Panel": { "Other": "C" }, "children": [ { "name": "C" }, { "name": "C" } ] })");
    EXPECT_EQ(TakeProblems().back(), "test: R: \"Other\": \"C\" is ambiguous: R has two \"C\"");
}

TEST_F(SceneFileTest, ScenesOpenAndCloseAtTheStartOfAFrame) {
    WriteContent("scenes/Pit.json", R"({ "name": "Pit", "Panel": {} })");
    WriteContent("scenes/Grid.json", R"({ "name": "Grid", "Panel": {} })");
    std::string closed;
    // The handler writes to the local variable closed, so it is removed at the end of the test,
    // before that variable goes.
    Subscription hears =
        Scenes::Unloaded().Add([&](Scene& scene) { closed += scene.Name() + " "; });
    Object& survivor = Object::Create("Music");
    survivor.Add<Panel>();
    survivor.SurviveSceneLoads();

    // Load only files a request, so the handle isn't done until frames have run.
    const Share<SceneLoad> pit = Scenes::Load("Pit", {.BecomesActive = true});
    EXPECT_FALSE(pit->IsDone());
    Frame();
    Frame();
    ASSERT_TRUE(pit->IsDone());
    EXPECT_EQ(&Scenes::Active(), pit->Scene().Get());

    const Share<SceneLoad> grid = Scenes::Load("Grid", {.Opening = SceneOpening::ReplacesAll});
    Frame();
    Frame();
    EXPECT_TRUE(grid->IsDone());
    // The handle doesn't keep its scene alive: once Grid has replaced Pit, Scene() is empty.
    EXPECT_FALSE(pit->Scene());
    EXPECT_EQ(closed, "Empty Pit ");
    // The two are the Panel of Grid and that of Music, which outlived its scene; the one of Pit is
    // gone.
    EXPECT_EQ(Scenes::FindAll<Panel>().size(), 2u);
    EXPECT_TRUE(survivor.IsAlive());
    EXPECT_EQ(Scenes::FindFirst<Panel>(), survivor.Get<Panel>());

    const Task<> unload = Scenes::Unload(*grid);
    // The scene of this load has already been closed, and asking again still gives a task that
    // finishes.
    const Task<> again = Scenes::Unload(*pit);
    EXPECT_TRUE(grid->Scene());
    Frame();
    EXPECT_FALSE(grid->Scene());
    EXPECT_TRUE(unload.IsDone() && again.IsDone());

    // A load that fails also counts as done. The failure shows in two places: Result() throws, and
    // the problem is told once.
    const Share<SceneLoad> missing = Scenes::Load("Nowhere");
    Frame();
    EXPECT_TRUE(missing->IsDone());
    EXPECT_THROW(missing->Done().Result(), Error);
    EXPECT_EQ(TakeProblems(),
              std::vector<std::string>{"scene Nowhere: there is no scene \"Nowhere\""});

    // Valid JSON, but a list instead of an object. The scan accepts it, so the mistake comes to
    // light only when the scene is loaded, and no half-built scene may stay behind.
    WriteContent("scenes/Broken.json", "[]");
    const Share<SceneLoad> broken = Scenes::Load("Broken");
    Frame();
    Frame();
    EXPECT_THROW(broken->Done().Result(), Error);
    EXPECT_EQ(Scenes::Find("Broken"), nullptr);
    EXPECT_EQ(TakeProblems().size(), 1u);
    hears.Remove();
}

TEST_F(SceneFileTest, ALoadThatReplacesAllTakesWhatWasAskedForBeforeIt) {
    // The root objects share one name, so the names compared below can come only from the files.
    for (const char* name : {"Before", "New", "After", "Unwanted"})
        WriteContent(std::string("scenes/") + name + ".json", R"({ "name": "Root" })");
    Object::Create("in the scene Empty");
    // Throws for whichever scene closes. The single problem expected at the end therefore shows
    // two things: the error doesn't stop the replacement, and Before and Unwanted didn't close
    // with an event of their own.
    Subscription fails = Scenes::Unloaded().Add([](Scene&) { throw Error("no goodbye"); });
    const Share<SceneLoad> before = Scenes::Load("Before", {.Priority = 1});
    Scenes::Load("New", {.Opening = SceneOpening::ReplacesAll});
    // Its higher priority doesn't carry it past New: it was asked for later and opens after New,
    // while Before is dropped although it is done.
    Scenes::Load("After", {.Priority = 2});
    const Share<SceneLoad> unwanted = Scenes::Load("Unwanted");
    // Asked for before a frame has run, so it calls off the load, and both handles still finish.
    const Task<> unload = Scenes::Unload(*unwanted);
    Frame();
    Frame();
    std::string open;
    for (const Share<Scene>& scene : Scenes::Open())
        open += scene->Name() + " ";
    EXPECT_EQ(open, "New After ");
    EXPECT_TRUE(before->IsDone() && unwanted->IsDone() && unload.IsDone());
    EXPECT_EQ(TakeProblems(), std::vector<std::string>{"closing the scene Empty: no goodbye"});
    fails.Remove();
}

}  // namespace
}  // namespace Engine
