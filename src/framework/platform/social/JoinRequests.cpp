/*
 * Accepting, rejecting, replacing and expiring a join request all end in RemoveRequest, which
 * raises OnRequestRemoved only if the request was still listed, so a second removal does nothing.
 */
#include "framework/platform/social/JoinRequests.h"

namespace sod {

void UserJoinToServerRequest::Accept() {
    // The list may hold the last reference, and removal would then destroy this object while its
    // method runs.
    const auto keepAlive = shared_from_this();
    OnAccepted();
    SocialAPI::JoinRequests.RemoveRequest(keepAlive);
}

void UserJoinToServerRequest::Reject() {
    const auto keepAlive = shared_from_this();
    OnRejected();
    SocialAPI::JoinRequests.RemoveRequest(keepAlive);
}

void ServerJoinRequestsManager::Add(const Request& request) {
    // Loops over a copy, because RemoveRequest changes _requests.
    for (const Request& earlier : List(_requests)) {
        if (earlier->UserFullIdentifier == request->UserFullIdentifier) {
            RemoveRequest(earlier);
        }
    }
    _requests.Add(request);
    OnRequestAdded.Raise(request);
}

void ServerJoinRequestsManager::RemoveRequest(const Request& request) {
    // The argument may refer to the very list element that RemoveAt destroys, and the event still
    // needs it.
    const Request removed = request;
    if (const int place = _requests.IndexOf(removed); place >= 0) {
        _requests.RemoveAt(place);
        OnRequestRemoved.Raise(removed);
    }
}

void ServerJoinRequestsManager::Update() {
    const List<Request> waiting = _requests;
    // The newest first.
    for (int i = waiting.Count() - 1; i >= 0; i--) {
        if (!waiting[i]->IsValid()) {
            RemoveRequest(waiting[i]);
        }
    }
}

} // namespace sod
