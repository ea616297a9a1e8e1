/*
 * Moves a user's multiplayer session through its stages: a pending session becomes the current one
 * when hosting begins, and leaving clears it. Sessions are made by platformAPI, except the one for
 * a further local user, which is built here directly. The default bodies of MPSession and
 * MPSessionAPI are here too, and serve a platform that has no session service.
 */
#include "framework/platform/sessions/MPSessionManager.h"

#include "framework/platform/users/LocalUser.h"
#include "framework/platform/users/UserManagement.h"

namespace sod {
namespace {

constexpr int kDefaultPort = 7777;

} // namespace

void MPSession::SetClientInSession(bool isIn) {
    // The exchange stands first so that the flag is stored whatever the rest decides. Only a
    // change is logged: setting true twice gives one message.
    if (std::exchange(_isClientIn, isIn) != isIn && !IsOnThisDevice()) {
        Log::Message("Setting SetClientInSession {0}", isIn ? "True" : "False");
    }
}

MPSessionPtr MPSessionAPI::CreateNewSession(const PlatformUser& host, LobbyState state) {
    return CreateNewDirectSession(host, state, {"127.0.0.1", kDefaultPort});
}

MPSessionPtr MPSessionAPI::CreateNewDirectSession(const PlatformUser& host, LobbyState state, ServerConnection server) {
    return std::make_shared<MPSession>(host, state, std::move(server));
}

MPSessionPtr MPSessionManager::CreateNewSession(const PlatformUser& host, LobbyState state) {
    return platformAPI->CreateNewSession(host, state);
}

MPSessionPtr MPSessionManager::CreateNewDirectSession(const PlatformUser& host, LobbyState state,
                                                      ServerConnection server) {
    return platformAPI->CreateNewDirectSession(host, state, std::move(server));
}

std::vector<MPSessionPtr> MPSessionManager::FindUserSessions(const std::vector<PlatformUser>& users) {
    return platformAPI->FindUserSessions(users);
}

void MPSessionManager::OpenInviteOverlay() {
    if (CurrentSession) {
        const MPSessionMetaData& data = CurrentSession->GetMetaData();
        // The last argument is the number of free slots: 8 MaxPlayers and 3 NumberOfPlayers give
        // 5.
        platformAPI->OpenInviteOverlay(*CurrentSession, PlatformUser::CurrentUser(),
                                       data.MaxPlayers - data.NumberOfPlayers);
    }
}

void MPSessionManager::BeginHosting(bool inviteOnly) {
    if (PendingSession) {
        // A pending session wins over a current one, and the exchange empties PendingSession so
        // that it is not acted on a second time.
        CurrentSession = std::exchange(PendingSession, nullptr);
    } else if (!CurrentSession) {
        CurrentSession = CreateNewSession(PlatformUser::CurrentUser(), LobbyState::MenuLobby);
    }
    // The metadata can only be read through the getter, so a copy is changed and handed back
    // through the virtual SetMetaData, where a platform's session can pass it on.
    MPSessionMetaData data = CurrentSession->GetMetaData();
    data.InviteOnly = inviteOnly;
    CurrentSession->SetMetaData(std::move(data));
}

void MPSessionManager::BeginJoining(const std::string& address, int port) {
    // The current user is recorded as host even if the address is another machine's. A session
    // replaced here gets no Leave; LeaveCurrentSession is what sends that.
    CurrentSession = CreateNewDirectSession(PlatformUser::CurrentUser(), LobbyState::InProgress, {address, port});
}

void MPSessionManager::SetPendingLocalSession() {
    PendingSession = std::make_shared<MPSession_Local>(Deref(UserManagement::PrimaryPlayer).UserId);
}

void MPSessionManager::CancelPending() {
    // An invitation that replaced the pending session in the meantime is kept. The null test
    // matters because two empty pointers compare equal.
    if (sessionJoining && sessionJoining == PendingSession) {
        PendingSession->Leave(PlatformUser::CurrentUser());
        PendingSession = nullptr;
        sessionJoining = nullptr;
    }
}

void MPSessionManager::NoteClientInSession() {
    if (CurrentSession) {
        CurrentSession->SetClientInSession(true);
    }
}

void MPSessionManager::LeaveCurrentSession() {
    // CurrentSession is already empty when the session is told, and the local pointer keeps the
    // session alive through both calls.
    if (const MPSessionPtr session = std::exchange(CurrentSession, nullptr)) {
        session->SetClientInSession(false);
        session->Leave(PlatformUser::CurrentUser());
    }
}

} // namespace sod
