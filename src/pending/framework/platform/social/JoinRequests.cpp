/*
 * Accept and Reject only call Pending(), and the request's display text is an empty string.
 */
#include "framework/platform/social/JoinRequests.h"

namespace sod {

std::string UserJoinToServerRequest::GetUserWrapperText() const {
    Pending();
    return {};
}

void UserJoinToServerRequest::Accept() {
    Pending();
}

void UserJoinToServerRequest::Reject() {
    Pending();
}

} // namespace sod
