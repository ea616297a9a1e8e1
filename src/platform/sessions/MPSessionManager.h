#pragma once

namespace sod {

/// One local user's way into and out of multiplayer sessions.
class MPSessionManager {
public:
    static inline MPSessionManager* Instance = nullptr;

    /// Makes the session that joins the primary user's world the pending one.
    void SetPendingLocalSession();
};

} // namespace sod
