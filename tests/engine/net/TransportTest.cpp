/*
 * Runs a real Server and Client against each other over loopback and checks what arrives, in which
 * order, and who makes way when room runs out. Both sides queue what happens as events, and Next
 * waits for one of them, so a test has to take the events of one step before it can look for those
 * of the next. Connect already takes the two that a new connection causes. The tests with a crowd
 * use plain sockets instead of clients, which lets them come from many addresses and stay silent.
 */
#include "engine/net/Transport.h"

#include "support/TestPort.h"

#include <arpa/inet.h>
#include <sys/socket.h>
#include <thread>
#include <unistd.h>

namespace sod::Wickline {
namespace {

using Bytes = std::vector<std::uint8_t>;

/// A whole message, whose payload repeats one value.
Bytes Frame(std::size_t size, std::uint8_t value) {
    Bytes frame(size, value);
    // The first two bytes hold the size of the whole message, themselves included, with the low
    // byte first: 40000 is 0x9C40 and becomes 0x40, 0x9C. The size must therefore be between 2 and
    // 65535.
    frame[0] = static_cast<std::uint8_t>(size & 0xFF);
    frame[1] = static_cast<std::uint8_t>(size >> 8);
    return frame;
}

/// The next event, once there is one.
template <class Side>
std::optional<Message> Next(Side& side) {
    Message message;
    // Gives up after about a minute, so that a lost event fails the test instead of hanging it.
    for (int left = 60'000; left > 0; left--) {
        if (side.GetNextMessage(message)) {
            return message;
        }
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    return std::nullopt;
}

class TransportTest : public testing::Test {
protected:
    TransportTest() {
        // Tests run beside each other, and ports are few.
        while (!server.Start(port)) {
            port++;
        }
    }

    /// The server's number for the new connection.
    int Connect(Client& client) {
        client.Connect("127.0.0.1", port);
        const std::optional<Message> seen = Next(server);
        const std::optional<Message> own = Next(client);
        // Numbers start at 1, so 0 can stand for a connection that failed.
        return seen && own && own->eventType == EventType::Connected ? seen->connectionId : 0;
    }

    int port = FirstTestPort();
    Server server;
};

TEST_F(TransportTest, MessagesOfEverySizeArriveWholeAndInOrder) {
    Client client;
    const int id = Connect(client);
    ASSERT_EQ(id, 1);
    EXPECT_EQ(server.GetClientAddress(id), "::ffff:127.0.0.1");
    // From a single byte of payload to the largest size that two bytes can tell, with the step
    // from one length byte to two in between.
    const std::size_t sizes[] = {3, 4, 255, 256, 257, 40000, 65535};
    // The line is switched in both directions while the connection is open, and no message may
    // suffer from it.
    for (const bool isLineFull : {false, true, false}) {
        server.ShareLine(isLineFull);
        std::uint8_t value = 0;
        for (const std::size_t size : sizes) {
            ASSERT_TRUE(client.Send(Frame(size, ++value)));
            ASSERT_TRUE(server.Send(id, Frame(size, value)));
        }
        value = 0;
        for (const std::size_t size : sizes) {
            value++;
            // The data comes without the two length bytes but with two zeros at its end, so it is
            // as long as the message: a size of 3 gives the value and two zeros.
            Bytes expected(size - 2, value);
            expected.insert(expected.end(), 2, 0);
            EXPECT_EQ(Next(server).value_or(Message()).data, expected) << size;
            EXPECT_EQ(Next(client).value_or(Message()).data, expected) << size;
        }
    }
    EXPECT_FALSE(client.Send(Bytes(65536)));
}

TEST_F(TransportTest, WhatIsSentBeforeAKickStillArrives) {
    Client client;
    const int id = Connect(client);
    server.Send(id, Frame(60000, 1));
    // The message may still be on its way here. Closing at once would lose it.
    server.Disconnect(id);
    EXPECT_EQ(Next(client).value_or(Message()).eventType, EventType::Data);
    EXPECT_EQ(Next(client).value_or(Message()).eventType, EventType::Disconnected);
    EXPECT_FALSE(client.Connected());

    // The number is free again only when the game knows that its former owner has left.
    Client other;
    other.Connect("127.0.0.1", port);
    const auto farewell = Next(server);
    ASSERT_TRUE(farewell);
    const auto arrival = Next(server);
    ASSERT_TRUE(arrival);
    // Either the departure is told first, and the newcomer may have any number, or the arrival
    // comes first and must not have the number still in use.
    const bool leftFirst = farewell->eventType == EventType::Disconnected;
    EXPECT_TRUE(leftFirst || farewell->connectionId != id);
}

TEST_F(TransportTest, AFloodWaitsWithItsSender) {
    constexpr int kFrames = 2000;
    // The messages make 20 MB in all, and the server may hold about 1 MB of them unread, some
    // hundred messages. The rest has to wait on the way or with the client.
    server.Limits.MaxUnread = 1 << 20;
    Client client;
    ASSERT_NE(Connect(client), 0);
    for (int frame = 0; frame < kFrames; frame++) {
        client.Send(Frame(10000, static_cast<std::uint8_t>(frame)));
    }
    std::this_thread::sleep_for(std::chrono::milliseconds(200));
    EXPECT_LT(server.ReceiveQueueCount(), kFrames / 2);
    for (int frame = 0; frame < kFrames; frame++) {
        const auto message = Next(server);
        ASSERT_TRUE(message);
        // The value starts again after 255, which is still enough to notice a message that is lost
        // or out of place.
        ASSERT_EQ(message->data[0], static_cast<std::uint8_t>(frame));
    }
}

TEST_F(TransportTest, WhoeverTakesLittleIsHeardLaterAndGivenUpInTheEnd) {
    server.Limits.MaxBehind = 1 << 20;
    server.Limits.MaxUnsent = 32 << 20;
    // The server is started again so that it runs with the new limits from the beginning.
    server.Stop();
    while (!server.Start(port)) {
        port++;
    }
    Client client;
    // The client stops taking messages almost at once, so what the server sends piles up on the
    // server's side.
    client.Limits.MaxUnread = 1;
    const int id = Connect(client);
    int sent = 0;
    // The system takes some of it later.
    for (; server.UnsentBytes(id) <= server.Limits.MaxUnsent / 2; sent++) {
        ASSERT_TRUE(server.Send(id, Frame(60000, 1)));
    }
    ASSERT_TRUE(client.Send(Frame(100, 2)));
    while (server.ReceiveQueueCount() == 0) {
        std::this_thread::yield();
    }
    Message message;
    // The message has arrived but is held back, because its sender is too far behind. Once the
    // client has taken everything, it is handed out.
    EXPECT_FALSE(server.GetNextMessage(message));
    for (; sent > 0; sent--) {
        ASSERT_TRUE(Next(client));
    }
    ASSERT_TRUE(Next(server));

    // Now nobody reads, so sending fails at some point. Until then the unsent bytes must stay
    // within the limit, and after it the connection counts as ended.
    while (server.Send(id, Frame(60000, 1))) {
        ASSERT_LE(server.UnsentBytes(id), server.Limits.MaxUnsent);
    }
    EXPECT_EQ(Next(server).value_or(Message()).eventType, EventType::Disconnected);
}

TEST_F(TransportTest, WhoeverHungUpIsGoneWhateverTheyStillHadToSay) {
    Client client;
    const int id = Connect(client);
    ASSERT_TRUE(client.Send(Frame(100, 1)));
    while (server.ReceiveQueueCount() == 0) {
        std::this_thread::yield();
    }
    // Refuses the messages of everyone. Data stays in the queue then, but a departure has to come
    // through regardless.
    const auto nobody = [](int) { return false; };
    Message message;
    server.ForgetIfGone(id);
    EXPECT_FALSE(server.GetNextMessage(message, nobody));
    EXPECT_EQ(server.ReceiveQueueCount(), 1) << "they are still there";
    client.Disconnect();
    // The server notices the end of the connection a little later, so it is asked again and again.
    // The first event out is the departure, not the data that was waiting before it.
    while (!server.GetNextMessage(message, nobody)) {
        server.ForgetIfGone(id);
        std::this_thread::yield();
    }
    EXPECT_EQ(message.eventType, EventType::Disconnected);
}

TEST_F(TransportTest, StrangersOfOneAddressWaitTheirTurn) {
    // Two more than may be strangers from one address at a time. The first wait ends when someone
    // becomes known, the second when someone leaves.
    std::vector<Client> neighbours(server.Limits.MaxStrangers + 2);
    for (Client& neighbour : neighbours) {
        neighbour.Connect("127.0.0.1", port);
    }
    for (int id = 1; id <= server.Limits.MaxStrangers; id++) {
        ASSERT_TRUE(Next(server));
    }
    Message message;
    // Gives the server time to let in one too many, if it were to.
    std::this_thread::sleep_for(std::chrono::milliseconds(50));
    ASSERT_FALSE(server.GetNextMessage(message));

    server.CallKnown(1);
    ASSERT_TRUE(Next(server));
    // The place of one who leaves is free as well.
    server.Disconnect(2);
    for (const EventType expected : {EventType::Disconnected, EventType::Connected}) {
        const std::optional<Message> event = Next(server);
        ASSERT_TRUE(event);
        EXPECT_EQ(event->eventType, expected);
    }
}

/// Connections from other addresses of this device, which never say anything.
class CrowdedTransportTest : public TransportTest {
protected:
    ~CrowdedTransportTest() override { std::ranges::for_each(strangers, ::close); }

    bool ConnectFrom(std::uint32_t address) {
        const auto endpoint = [](std::uint32_t host, int number) {
            sockaddr_in place{};
            place.sin_family = AF_INET;
            place.sin_port = htons(static_cast<std::uint16_t>(number));
            place.sin_addr.s_addr = htonl(host);
            return place;
        };
        const sockaddr_in own = endpoint(address, 0);
        const sockaddr_in there = endpoint(INADDR_LOOPBACK, port);
        // The socket is stored before anything can fail, so the destructor closes it in any case.
        // Port 0 lets the system choose one.
        const int stranger = strangers.emplace_back(socket(AF_INET, SOCK_STREAM, 0));
        // The system completes a connection before the server accepts it. Success here does not
        // mean that the server has let anyone in; only its event does.
        return bind(stranger, reinterpret_cast<const sockaddr*>(&own), sizeof own) == 0 &&
               connect(stranger, reinterpret_cast<const sockaddr*>(&there), sizeof there) == 0;
    }

    std::vector<int> strangers;
};

TEST_F(CrowdedTransportTest, OfStrangersFromEverywhereWhoeverHasBeenSilentLongestMakesWay) {
    // The last to come has the lowest address.
    for (int left = Server::kMaxConnections; left > 0; left--) {
        // Each has an address of its own, so the limit for one address plays no part. Numbers rise
        // while addresses fall, which tells a choice by silence from a choice by address.
        ASSERT_TRUE(ConnectFrom(INADDR_LOOPBACK + left));
        ASSERT_TRUE(Next(server));
    }
    const auto words = Frame(4, 7);
    for (int said = 0; said < 3; said++) {
        // The first to come has now spoken last. The longest silence is therefore that of number 2
        // and then of number 3.
        ASSERT_EQ(::send(strangers[0], words.data(), words.size(), 0), std::ssize(words));
        ASSERT_TRUE(Next(server));
    }
    for (const int first : {2, 3}) {
        ASSERT_TRUE(ConnectFrom(INADDR_LOOPBACK + 1000 + first));
        const std::optional<Message> gone = Next(server);
        ASSERT_TRUE(gone && Next(server));
        EXPECT_EQ(gone->eventType, EventType::Disconnected);
        EXPECT_EQ(gone->connectionId, first);
    }
}

TEST_F(CrowdedTransportTest, StrangersOfAFewNetworksKeepNobodyOut) {
    for (int index = 0; index < Server::kMaxConnections; index++) {
        // Fills the server with groups from neighbouring addresses, each as large as one address
        // may have.
        ASSERT_TRUE(ConnectFrom(INADDR_LOOPBACK + 1 + index / server.Limits.MaxStrangers));
        ASSERT_TRUE(Next(server));
    }
    // More than may wait.
    constexpr int kMore = 300;
    for (int index = 0; index < kMore; index++) {
        // These come from an address that has no place left and fill the queue of those who wait.
        // The one from another address must get past them.
        ASSERT_TRUE(ConnectFrom(INADDR_LOOPBACK + 1));
    }
    ASSERT_TRUE(ConnectFrom(INADDR_LOOPBACK + 100));
    const std::optional<Message> gone = Next(server);
    const std::optional<Message> came = Next(server);
    ASSERT_TRUE(gone && came);
    EXPECT_EQ(gone->eventType, EventType::Disconnected);
    EXPECT_EQ(server.GetClientAddress(came->connectionId), "::ffff:127.0.0.101");
}

TEST_F(CrowdedTransportTest, WhoeverComesAndGoesPushesNobodyOut) {
    ASSERT_TRUE(ConnectFrom(INADDR_LOOPBACK + 100));
    const std::optional<Message> newcomer = Next(server);
    ASSERT_TRUE(newcomer);
    for (int index = 1; index < Server::kMaxConnections; index++) {
        ASSERT_TRUE(ConnectFrom(INADDR_LOOPBACK + 1 + index / server.Limits.MaxStrangers));
        ASSERT_TRUE(Next(server));
    }
    // Ends the connections but keeps the descriptors, which the destructor closes later.
    std::for_each(strangers.begin() + 1, strangers.end(), [](int stranger) { ::shutdown(stranger, SHUT_RDWR); });
    // The departures are queued but not read, so the game does not know of them yet. Those who
    // come now must not take the place of the one who is really there.
    while (server.ReceiveQueueCount() < Server::kMaxConnections - 1) {
        std::this_thread::yield();
    }
    constexpr int kMore = 300;
    for (int index = 0; index < kMore; index++) {
        ASSERT_TRUE(ConnectFrom(INADDR_LOOPBACK + 50));
    }
    std::this_thread::sleep_for(std::chrono::milliseconds(50));
    EXPECT_TRUE(server.Send(newcomer->connectionId, Frame(3, 0)));
}

TEST_F(TransportTest, AfterALongSilenceOnlyWhoeverStaysIsHeard) {
    server.Stop();
    server.Limits.LongSilence = 50;
    while (!server.Start(port)) {
        port++;
    }
    // In both rounds the client speaks after twice the allowed silence. If it stays, its message
    // is handed out; if it hangs up right away, the departure comes first.
    for (const bool stays : {true, false}) {
        Client client;
        ASSERT_GT(Connect(client), 0);
        std::this_thread::sleep_for(std::chrono::milliseconds(100));
        client.Send(Frame(4, 7));
        if (!stays) {
            client.Disconnect();
        }
        const std::optional<Message> next = Next(server);
        ASSERT_TRUE(next);
        EXPECT_EQ(next->eventType, stays ? EventType::Data : EventType::Disconnected);
        client.Disconnect();
        if (stays) {
            // Takes the departure of this round, or Connect would mistake it for the arrival in
            // the next.
            Next(server);
        }
    }
}

TEST_F(TransportTest, FailuresAreToldAndNotThrown) {
    Server second;
    EXPECT_FALSE(second.Start(port));
    server.Stop();
    Client client;
    client.Connect("127.0.0.1", port);
    EXPECT_EQ(Next(client).value_or(Message()).eventType, EventType::Disconnected);
    EXPECT_FALSE(client.Send(Frame(3, 1)));
    // The port is free again after Stop, and the same server can be started a second time.
    EXPECT_TRUE(server.Start(port));
}

} // namespace
} // namespace sod::Wickline
