#pragma once

#include "base/core/GameEvent.h"

namespace sod {

/// A friend, as an online service tells it, asks to join the game. The service's module says how long that holds, and
/// carries the answer.
class UserJoinToServerRequest : public std::enable_shared_from_this<UserJoinToServerRequest> {
public:
    virtual ~UserJoinToServerRequest() = default;

    virtual bool IsValid() const = 0;
    /// What the player reads, with "{DisplayName}" and "{FullId}" still to be filled in.
    virtual std::string GetUserWrapperText() const = 0;

    // Either answer also takes the request off the list.
    void Accept();
    void Reject();

    std::string UserDisplayName;
    std::string UserFullIdentifier;

protected:
    virtual void OnAccepted() = 0;
    virtual void OnRejected() = 0;
};

/// The requests that wait for an answer, in the order in which they came.
class ServerJoinRequestsManager {
public:
    using Request = std::shared_ptr<UserJoinToServerRequest>;

    /// Replaces an earlier request of the same user.
    void Add(const Request& request);
    void RemoveRequest(const Request& request);
    /// Once a tick: drops those that no longer hold.
    void Update();

    const List<Request>& CurrentRequests() const { return _requests; }

    GameEvent<const Request&> OnRequestAdded;
    GameEvent<const Request&> OnRequestRemoved;

private:
    List<Request> _requests;
};

namespace SocialAPI {
inline ServerJoinRequestsManager JoinRequests;
} // namespace SocialAPI

} // namespace sod
