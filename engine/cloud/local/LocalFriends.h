#pragma once

#include <functional>

#include "engine/cloud/IFriends.h"
#include "engine/cloud/local/LocalStore.h"
#include "engine/cloud/local/Relations.h"

namespace Engine::Cloud {

/// Friends meet in the store's file. Once a second a game looks whether another one has written
/// there, and every few seconds it gives a sign of life.
class LocalFriends : public IFriends, public Owner {
public:
    explicit LocalFriends(Share<LocalStore> store);

    static Task<> MeetRival(LocalStore& store, std::string playerId);

    Task<> Initialise() override;
    const Relationships* Known() const override {
        return _known.Moment > 0 ? &_known.Relationships : nullptr;
    }

    Task<Relationship> AddFriend(std::string playerId) override;
    Task<> AddBlock(std::string playerId) override;
    Task<> DeleteFriend(std::string playerId) override;
    Task<> DeleteIncomingRequest(std::string playerId) override;
    Task<> DeleteBlock(std::string playerId) override;
    Task<> SetPresence(Cloud::Availability availability, std::string activity) override;

private:
    /// What the store held at some moment. Answers may arrive in another order.
    struct Reading {
        IFriends::Relationships Relationships;
        std::int64_t Moment = 0;
    };
    /// For those who work with the store, one after the other.
    struct Memory {
        std::int64_t Moment = 0;
        std::int64_t Version = -1;  // of the file, which others' writes change
        std::int64_t RenewedAt = 0;
        std::optional<std::int64_t> NextSilence;
        std::int64_t CrowdMove = 0;
    };

    Task<> Watch(std::shared_ptr<Session> session);
    /// Nothing when all is as it was.
    Task<std::optional<Reading>> Look(bool isFirst);
    static Reading Read(Relations& relations, Memory& memory);

    using Work = std::function<RelationshipKind(Relations&, std::int64_t other)>;
    Task<RelationshipKind> Change(std::string playerId, Work work);

    /// Tells what others did.
    void Take(Reading reading, std::string_view ownDeed = "");
    void SetNewsState(NewsState state);

    Share<LocalStore> _store;
    std::shared_ptr<Memory> _memory = std::make_shared<Memory>();
    std::shared_ptr<Session> _watched;
    Reading _known;
    NewsState _newsState = NewsState::Unknown;
};

}  // namespace Engine::Cloud
