#pragma once

#include "framework/platform/sessions/MPSession.h"

namespace sod {

/// One local user's way into and out of multiplayer sessions.
class MPSessionManager {
public:
    static inline MPSessionManager* Instance = nullptr;

    MPSessionPtr CreateNewSession(const PlatformUser& host, LobbyState state);
    MPSessionPtr CreateNewDirectSession(const PlatformUser& host, LobbyState state, ServerConnection server);
    std::vector<MPSessionPtr> FindUserSessions(const std::vector<PlatformUser>& users);
    /// Does nothing without a current session.
    void OpenInviteOverlay();

    // Hosting and joining, for the menus.
    /// Makes the pending session the current one; without one, and unless there is a current one already, a new one.
    void BeginHosting(bool inviteOnly);
    /// Makes a session for a typed address the current one.
    void BeginJoining(const std::string& address, int port);

    /// Acts on a session that the user has been invited to, or has chosen.
    void SetPendingSession(MPSessionPtr session) { PendingSession = std::move(session); }
    /// Makes the session that joins the primary user's world the pending one.
    void SetPendingLocalSession();
    /// Gives up a join that was waiting for the choice of a character.
    void CancelPending();

    // These do nothing without a current session.
    void NoteClientInSession();
    /// Tells the session that this client has left, leaves it for the current platform user and forgets it.
    void LeaveCurrentSession();

    /// A character was chosen for a network game: joins the session that waits for it, or starts a server.
    void OnPlayerSelected();
    /// Once a frame: follows a pending session out of the world and through the menus.
    void UpdateUI();

    /// The one this user plays in or hosts.
    MPSessionPtr CurrentSession;
    /// Chosen, or received as an invitation, and not yet acted on.
    MPSessionPtr PendingSession;

private:
    void JoinPendingSession();

    /// The one whose join is under way in the menus.
    MPSessionPtr sessionJoining;
    std::unique_ptr<MPSessionAPI> platformAPI = std::make_unique<MPSessionAPI>();
};

} // namespace sod
