#pragma once

#include <boost/describe/class.hpp>
#include <boost/describe/enum.hpp>
#include <string>

#include "engine/base/Error.h"

namespace Engine::Cloud {

/// The part of the cloud that was asked.
enum class Area { Accounts, Configuration, PlayerData, Leaderboards, Economy, Friends };
BOOST_DESCRIBE_ENUM(Area, Accounts, Configuration, PlayerData, Leaderboards, Economy, Friends)

/// What callers tell apart.
enum class Reason {
    Request,                  // it never got through, or it makes no sense
    Authentication,           // nobody is signed in, or the sign-in was refused
    AlreadyLinked,            // the platform player belongs to another account
    EntryNotFound,            // the player is not on this board
    NotFound,                 // there is no such board or version
    ScoreSubmissionRequired,  // a group opens to those who have a score in it
    Superseded,               // somebody else has written meanwhile
};
BOOST_DESCRIBE_ENUM(Reason, Request, Authentication, AlreadyLinked, EntryNotFound, NotFound,
                    ScoreSubmissionRequired, Superseded)

struct FailureDetails {
    Cloud::Reason Reason = Reason::Request;
    std::string Message;
    std::string Code;    // the backend's own word for it, such as "network"; may be empty
    int HttpStatus = 0;  // 0 when there was no answer

    BOOST_DESCRIBE_CLASS(FailureDetails, (), (Reason, Message, Code, HttpStatus), (), ())
};

/// Why a call to the cloud failed.
class Failure : public Error {
public:
    Failure(Cloud::Area area, FailureDetails details)
        : Error(details.Message), _area(area), _details(std::move(details)) {}

    Cloud::Area Area() const { return _area; }
    Cloud::Reason Reason() const { return _details.Reason; }
    const std::string& Code() const { return _details.Code; }
    int HttpStatus() const { return _details.HttpStatus; }

private:
    Cloud::Area _area;
    FailureDetails _details;
};

}  // namespace Engine::Cloud
