/*
 * Declares conditions that each carry one value and are compared by class and value. They are held
 * through shared pointers to the base, whose public IsSatisfiedBy does the matching and calls the
 * protected Equals of the derived class. The specialization at the end ties the base to the list
 * of its JSON classes, so a new condition needs its own Equals, its description and a row in that
 * list.
 */
#pragma once

#include <memory>
#include <vector>
#include "engine/base/Json.h"
#include "game/terms/ChallengeType.h"
#include "game/terms/CurrencyType.h"

namespace Orvane::Challenges {

/// Narrows a challenge down. What happened is told by the same classes: a challenge's condition
/// holds when one of the same class has the same value. Tables name the class by "Type".
class ChallengeCondition {
public:
    virtual ~ChallengeCondition() = default;

    // Takes no part in the matching.
    std::string Name;

    bool IsSatisfiedBy(
        const std::vector<std::shared_ptr<ChallengeCondition>>& actionConditions) const;

protected:
    // Called only once both objects are known to be of the same class, so an override may cast the
    // other to its own type.
    virtual bool Equals(const ChallengeCondition& other) const = 0;

private:
    BOOST_DESCRIBE_CLASS(ChallengeCondition, (), (Name), (), ())
};
using ChallengeConditions = std::vector<std::shared_ptr<ChallengeCondition>>;

class CurrencyTypeCondition : public ChallengeCondition {
public:
    explicit CurrencyTypeCondition(Orvane::CurrencyType currency = {}) : CurrencyType(currency) {}

    // The member hides the enum of the same name inside the class, hence the qualified type.
    Orvane::CurrencyType CurrencyType;

protected:
    bool Equals(const ChallengeCondition& other) const override;

private:
    BOOST_DESCRIBE_CLASS(CurrencyTypeCondition, (ChallengeCondition), (CurrencyType), (), ())
};

class SerieCondition : public ChallengeCondition {
public:
    explicit SerieCondition(std::int32_t serie = 0) : Serie(serie) {}

    std::int32_t Serie;

protected:
    bool Equals(const ChallengeCondition& other) const override;

private:
    BOOST_DESCRIBE_CLASS(SerieCondition, (ChallengeCondition), (Serie), (), ())
};

namespace Utils {
enum class BoosterType { Event, Pilot, Bike, Daily, BikePart };
// Has to repeat the enumerators above; Boost.Describe does not know one that is left out.
BOOST_DESCRIBE_ENUM(BoosterType, Event, Pilot, Bike, Daily, BikePart)
}  // namespace Utils

class BoosterTypeCondition : public ChallengeCondition {
public:
    explicit BoosterTypeCondition(Utils::BoosterType booster = {}) : BoosterType(booster) {}

    Utils::BoosterType BoosterType;

protected:
    bool Equals(const ChallengeCondition& other) const override;

private:
    BOOST_DESCRIBE_CLASS(BoosterTypeCondition, (ChallengeCondition), (BoosterType), (), ())
};

class ChallengeTypeCondition : public ChallengeCondition {
public:
    explicit ChallengeTypeCondition(Challenges::ChallengeType challenge = {})
        : ChallengeType(challenge) {}

    Challenges::ChallengeType ChallengeType;

protected:
    bool Equals(const ChallengeCondition& other) const override;

private:
    BOOST_DESCRIBE_CLASS(ChallengeTypeCondition, (ChallengeCondition), (ChallengeType), (), ())
};

}  // namespace Orvane::Challenges

// Has to be declared before anything uses JsonKinds for this base, or the general template would
// be instantiated instead.
template <>
struct Engine::JsonKinds<Orvane::Challenges::ChallengeCondition> {
    static constexpr std::string_view Name = "ChallengeCondition";
    static std::span<const JsonKind<Orvane::Challenges::ChallengeCondition>> Table();
};
