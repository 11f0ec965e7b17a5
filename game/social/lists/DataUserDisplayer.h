#pragma once

#include "engine/assets/Event.h"
#include "engine/scene/Component.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/records/PlayerData.h"
#include "game/records/social/IFriendService.h"
#include "game/social/TellWhenItFails.h"

namespace Orvane::Friends {

/// Another player in a list. What he wrote is outside input.
class DataUserDisplayer : public Engine::Component {
public:
    static constexpr std::string_view Optional[] = {"Username", "CountryFlag"};

    virtual Engine::Task<> Load(UserData userData,
                                Engine::Share<GameStateSystem::PlayerData> playerData);
    const UserData& User() const { return _userData; }
    /// From the tap until it has been read that he was asked. His list keeps him for so long.
    bool IsBeingAsked() const { return _isBeingAsked; }
    Engine::Signal<> OnAsked;

    // What his buttons do. The lists change when the answer is there; a failure is told.
    void Invite();
    /// Asks first.
    void Block();
    void Unblock();
    virtual void Delete();
    /// Shows him beside the player.
    void Compare();

protected:
    static Engine::Share<IFriendService> Service();

private:
    Engine::Task<> Ask();

    Engine::Ref<Engine::Label> _username;
    Engine::Ref<Engine::Image> _profilePicture;
    Engine::Ref<Engine::Image> _countryFlag;
    Engine::Event<> _onInvited;
    UserData _userData;
    bool _isBeingAsked = false;

    BOOST_DESCRIBE_CLASS(DataUserDisplayer, (Component), (Invite, Block, Unblock, Delete, Compare),
                         (), (_username, _profilePicture, _countryFlag, _onInvited))
};

}  // namespace Orvane::Friends
