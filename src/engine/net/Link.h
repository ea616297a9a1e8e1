#pragma once

#include <deque>
#include <mutex>

#include "engine/net/IoThread.h"
#include "engine/net/Transport.h"

namespace sod::Wickline {

/// One connection. The game's side may be called from any thread; everything private below it runs on the network
/// thread, and each pending operation keeps the link alive.
class Link : public std::enable_shared_from_this<Link> {
public:
    Link(int id, const Limits& limits);
    ~Link();

    void Connect(const std::string& ip, int port);
    void Adopt(asio::ip::tcp::socket socket);

    bool IsConnecting() const { return _state == State::Connecting; }
    bool IsConnected() const { return _state == State::Connected; }
    bool HasEnded() const { return _state == State::Ended; }

    bool Send(std::span<const std::uint8_t> data);
    bool Take(Message& message);
    int UnreadCount() const { return _unreadCount; }
    /// Whether the peer has said more than a greeting and a password.
    bool HasIntroducedItself() const;
    std::size_t UnsentBytes() const { return _unsentBytes; }
    /// Whether the peer has more to take than it may ask to add to.
    bool IsFarBehind() const;
    /// How many bytes the system may have taken and not yet delivered. It chooses by itself until this is called.
    void LimitUnderWay(int bytes);
    /// Drops what has not been read, sends what is queued, and closes.
    void Close();
    /// For a peer who must wait to be heard: drops what it has said if nothing more can come, and gives up one that is
    /// silent or says too much.
    void ForgetIfGone();
    /// Whether all that is left to read is that it has ended.
    bool HasOnlyEnded() const;
    /// Ends the connection at once, and takes back what is on its way, as far as that can be.
    void Drop();
    std::string RemoteAddress() const;

private:
    enum class State { Connecting, Connected, Closing, Ended };

    void TryConnecting(const std::string& ip, int port, bool mayTranslate);
    void Begin();
    void Read();
    void NoteSilence();
    bool CutMessages();
    void WriteSoon();
    void Write();
    void WriteRest();
    /// With the lock held.
    bool HasRoomFor(std::size_t length) const;
    /// With the lock held.
    void CountUnsent(std::ptrdiff_t change);
    /// With the lock held.
    void DropUnread();
    /// With the lock held.
    void CountUnread(std::ptrdiff_t change);
    /// Whether that ends a change.
    bool IsEnd(const Message& message) const;
    /// Whether the end of the change that is next has yet to come. With the lock held.
    bool LacksEnd() const;
    /// How many bytes of the peer's may wait for the game.
    std::size_t MostUnread() const;
    void EndSoon();
    void End();
    void Post(EventType type, std::vector<std::uint8_t> data = {});
    void GiveUpAfter(int milliseconds);

    using Clock = std::chrono::steady_clock;

    const int _id;
    const Limits _limits;
    std::atomic<State> _state = State::Connecting;
    std::atomic<int> _unreadCount = 0;
    std::atomic<int> _mostUnderWay = 0;

    mutable std::mutex _mutex;
    std::deque<Message> _unread;
    /// How many have come altogether.
    std::uint64_t _messages = 0;
    std::size_t _unreadBytes = 0;
    /// How many changes end in what is unread.
    int _unreadEnds = 0;
    Clock::time_point _lastHeard = Clock::now();
    Clock::time_point _heldUntil;
    bool _paused = false;
    /// In pieces, so that a long queue is neither moved as it grows nor kept once it is sent.
    std::deque<std::vector<std::uint8_t>> _unsent;
    /// With what is being sent.
    std::atomic<std::size_t> _unsentBytes = 0;
    bool _sending = false;
    bool _isGivenUp = false;
    std::string _remoteAddress;

    asio::ip::tcp::socket _socket{engine::NetworkContext()};
    asio::ip::tcp::resolver _resolver{engine::NetworkContext()};
    asio::steady_timer _patience{engine::NetworkContext()};
    asio::steady_timer _gathering{engine::NetworkContext()};
    std::vector<std::uint8_t> _input;
    std::size_t _inputLength = 0;
    std::vector<std::uint8_t> _output;
    std::size_t _outputSent = 0;
};

} // namespace sod::Wickline
