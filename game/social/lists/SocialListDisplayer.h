#pragma once

#include "engine/scene/Template.h"
#include "game/social/lists/DataUserDisplayer.h"

namespace Orvane::Friends {

/// A list of other players. Rows get ready unseen and then appear together, in the list's order;
/// those of players who were listed before stay.
class SocialListDisplayer : public Engine::Component {
public:
    static constexpr std::string_view Optional[] = {"EmptyHint", "Head"};

    void OnStarted() override { Follow(); }
    /// The friends service of now, which is another one once the tutorial is over.
    void Follow();
    void UpdateDisplay();
    /// Also reads those anew who are listed already.
    void Refresh();

protected:
    using Users = IFriendService::Users;

    /// Listens to what changes the list.
    virtual Engine::Task<> Init() { return {}; }
    /// None: it stays as it is.
    virtual std::optional<Users> Datas() const = 0;
    virtual bool CanDisplay(const UserData& user) const { return true; }
    /// What the hint says while nobody is listed; empty leaves its authored text.
    virtual std::string_view EmptyKey() const { return {}; }
    virtual Engine::Task<> Display();

    static Engine::Share<IFriendService> Service();
    /// Neither a friend, nor blocked, and neither has asked the other.
    static bool IsStranger(const UserData& user);
    /// The list changes with who is one.
    void FollowStrangers();
    Engine::Object& Container() const { return _listContainer->GetObject(); }
    Engine::Template& RowTemplate() const { return *_displayerTemplate; }

private:
    struct Row {
        UserData User;
        Engine::Ref<DataUserDisplayer> Displayer;
    };
    struct Wanted {
        Row Entry;
        bool WasThere;
        std::optional<Engine::Task<bool>> Loading;  // none: it is as it should be
    };

    Engine::Task<> Begin();
    Engine::Task<> Rebuild();
    bool IsBeingAsked(const UserData& user) const;
    /// The row of before, if there is one.
    Row Take(const UserData& user);
    /// In the list's order, each with its row of before or a new one that is still unseen.
    std::vector<Wanted> Prepare(const Users& users);
    void Show(const std::vector<Wanted>& wanted);
    void ShowWhetherEmpty() const;
    /// Whether there is something to show.
    static Engine::Task<bool> DisplayData(UserData user, Engine::Ref<DataUserDisplayer> row);

    Engine::Share<Engine::Template> _displayerTemplate;
    Engine::Ref<Engine::RectTransform> _listContainer;
    Engine::Ref<Engine::Object> _emptyHint;  // seen while nobody is listed
    Engine::Ref<Engine::Object> _head;       // seen while somebody is
    std::vector<Row> _rows;
    bool _isReady = false;
    bool _isBuilding = false;
    bool _isOutdated = false;
    bool _readsAnew = false;

    BOOST_DESCRIBE_CLASS(SocialListDisplayer, (Component), (UpdateDisplay, Refresh), (),
                         (_displayerTemplate, _listContainer, _emptyHint, _head))
};

}  // namespace Orvane::Friends
