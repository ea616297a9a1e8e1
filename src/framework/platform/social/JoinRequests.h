#pragma once

#include "base/core/GameEvent.h"

namespace sod {

class UserJoinToServerRequest {
public:
    std::string GetUserWrapperText() const;
    void Accept();
    void Reject();
    std::string UserDisplayName;
    std::string UserFullIdentifier;
};

class ServerJoinRequestsManager {
public:
    GameEvent<const std::shared_ptr<UserJoinToServerRequest>&> OnRequestAdded;
    GameEvent<const std::shared_ptr<UserJoinToServerRequest>&> OnRequestRemoved;
};

namespace SocialAPI {
inline ServerJoinRequestsManager JoinRequests;
} // namespace SocialAPI

} // namespace sod
