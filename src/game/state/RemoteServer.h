#pragma once

namespace sod {

namespace Wickline {
class Client;
}

/// A client's link to its server.
class RemoteServer {
public:
    // The values of State.
    static constexpr int kConnected = 0;
    static constexpr int kSaidHello = 1;
    static constexpr int kHasSlot = 2;
    static constexpr int kAwaitsWorld = 3;
    static constexpr int kKnowsWorld = 4;
    static constexpr int kClearsWorld = 5;
    static constexpr int kReceivesTiles = 6;
    static constexpr int kPlaying = 10;

    /// Null until the first attempt.
    std::shared_ptr<Wickline::Client> Client;
    /// The connection has been up.
    bool IsActive = false;
    int State = 0;
    /// Ticks since the last sign of life.
    int TimeOutTimer = 0;
    /// The transfer under way, for the status screen.
    std::string StatusText;
    int StatusCount = 0;
    /// The steps of the transfer under way; 0 for none.
    int StatusMax = 0;
};

} // namespace sod
