#pragma once

namespace sod {

/// What the server knows of one connection.
class RemoteClient {
public:
    /// The world sections that the client has been sent.
    Array2D<bool> TileSections;

    /// Sends a player the sections within `fluff` sections of a position that they still lack.
    static void CheckSection(int playerIndex, Vector2 position, int fluff = 1);

    bool IsConnected() const;
    void SpamUpdate();
    bool IsActive = false;
    bool LocalHost = false;
    bool PendingTermination = false;
    int State = 0;
    int TimeOutTimer = 0;
};

} // namespace sod
