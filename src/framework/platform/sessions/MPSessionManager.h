#pragma once

namespace sod {

/// One local user's way into and out of multiplayer sessions.
class MPSessionManager {
public:
    /// Gives up a join that was waiting for the choice of a character.
    void CancelPending();

    static inline MPSessionManager* Instance = nullptr;

    // These do nothing without a current session.
    void NoteClientInSession();
    /// Tells the session that this client has left, leaves it for the current platform user and forgets it.
    void LeaveCurrentSession();
    /// Makes the session that joins the primary user's world the pending one.
    void SetPendingLocalSession();

    void OnPlayerSelected();
    void UpdateUI();
};

} // namespace sod
