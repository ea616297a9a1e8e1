// Whole messages over TCP, between one server and its clients.
#pragma once

#include <atomic>
#include <cstdint>
#include <functional>
#include <memory>
#include <mutex>
#include <span>
#include <string>
#include <vector>

namespace sod::Wickline {

enum class EventType : std::int32_t { Connected, Data, Disconnected };

/// Something that happened on a connection.
struct Message {
    /// The server's number for the connection; 0 on a client.
    int connectionId = 0;
    EventType eventType = EventType::Connected;
    /// What followed the message's length on the wire, and then two zero bytes.
    std::vector<std::uint8_t> data;
};

/// One connection and what waits on it; lives on the network thread.
class Link;
class Acceptor;

struct Limits {
    /// Counts the two bytes of the length itself.
    int MaxMessageSize = 65535;
    bool NoDelay = true;
    /// How long a peer may take nothing of what is being sent before it is given up.
    int SendTimeout = 5000;
    /// A peer that has not taken this many bytes is given up.
    std::size_t MaxUnsent = 64 << 20;
    /// A server's peer that has this many bytes yet to take is not heard until it has, since every answer would add to
    /// them.
    std::size_t MaxBehind = 2 << 20;
    /// While more than this waits for all peers together, an eighth of `MaxBehind` is as much for each, and with four
    /// times as much, whoever is `MaxBehind` behind is given up.
    std::size_t MaxUnsentOfAll = 64 << 20;
    /// Nothing more is read from a peer while this many of its bytes wait for the game.
    std::size_t MaxUnread = 4 << 20;
    /// While more than this waits from all peers together, a sixteenth of `MaxUnread` is as much for each.
    std::size_t MaxUnreadOfAll = 64 << 20;
    /// After this many milliseconds without a word, a peer is heard a moment later, and not at all if it has hung up by
    /// then: it gave up while the line was dead, and no longer knows of what still comes. 0 for never.
    int LongSilence = 0;
    /// What a peer says from a message that begins a change to the next that ends one is heard together, or not at all
    /// if the line breaks before its end has come.
    bool (*BeginsChange)(int connectionId, std::span<const std::uint8_t> data) = nullptr;
    bool (*EndsChange)(std::span<const std::uint8_t> data) = nullptr;
    /// How many peers of one address may have an id before the server has called them known. More must wait.
    int MaxStrangers = 64;
};

/// One outgoing connection. A message begins with its length in two bytes, low byte first, which counts them too.
/// Nothing here blocks, and any thread may call it.
class Client {
public:
    Client();
    ~Client();

    /// Begins to connect to a host name or address, unless a connection is up or on its way.
    void Connect(const std::string& ip, int port);
    /// Sends what is queued, and closes.
    void Disconnect();
    /// Closes at once. What is still on its way is taken back, as far as that can be.
    void Abort();
    bool Connecting() const;
    bool Connected() const;
    /// Queues a copy. False if it is too large or there is no connection.
    bool Send(std::span<const std::uint8_t> data);

    /// Takes the oldest event. An attempt that fails gives `Disconnected` alone.
    bool GetNextMessage(Message& message);
    int ReceiveQueueCount() const;

    Wickline::Limits Limits;

private:
    std::shared_ptr<Link> Current() const;

    mutable std::mutex _mutex;
    std::shared_ptr<Link> _link;
};

/// A listener and its connections. Only `Stop` blocks, briefly; any thread may call it all.
class Server {
public:
    /// Ids run from 1. Whoever connects when all are taken is turned away.
    static constexpr int kMaxConnections = 254;

    Server();
    ~Server();

    /// Listens on every address of the device. False if that fails, as it does when the port is taken.
    bool Start(int port);
    /// Throws, with the reason, if that would fail.
    static void CheckPort(int port);
    void Stop();
    bool Active() const;

    /// Queues a copy. False if it is too large or nobody has that id.
    bool Send(int connectionId, std::span<const std::uint8_t> data);
    /// Drops what the peer has sent, sends what is queued for it, and closes. The id stays taken until its
    /// `Disconnected` event has been read.
    bool Disconnect(int connectionId);
    /// For a peer who must wait to be heard. If it has hung up, has been silent for long or has more to say than is
    /// kept, that is dropped, and its `Disconnected` event comes next, whoever is heard.
    void ForgetIfGone(int connectionId);
    /// What the peer has yet to take, in bytes. Who sends much by itself waits until that is little.
    std::size_t UnsentBytes(int connectionId) const;
    /// While this machine's own line is full, each peer has only little under way. Otherwise those who came first take
    /// it up, and whoever comes next hears nothing for a minute.
    void ShareLine(bool isFull);
    /// The peer no longer counts among the strangers of its address.
    void CallKnown(int connectionId);
    /// The peer's address without the port; an IPv4 one as "::ffff:" and the dotted numbers. Empty for an unknown id.
    std::string GetClientAddress(int connectionId) const;

    /// Takes the oldest event of one connection after another, so that no peer can keep the others waiting. Those that
    /// `isHeard` refuses, or that are far behind, are passed over, unless nothing is left but their end.
    bool GetNextMessage(Message& message, const std::function<bool(int connectionId)>& isHeard = {});
    int ReceiveQueueCount() const;

    Wickline::Limits Limits;

private:
    std::shared_ptr<Acceptor> Current() const;

    mutable std::mutex _mutex;
    std::shared_ptr<Acceptor> _acceptor;
};

} // namespace sod::Wickline
