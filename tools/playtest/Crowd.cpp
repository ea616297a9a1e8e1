/*
 * Connects a number of guests to a server and plays them all in turn on one thread, 60 rounds a
 * second. The game keeps its connection and its own player number in globals, so a Turn lends
 * these to one guest while Play reads that guest's messages, answers them and sends its moves. A
 * guest's progress is the State of its connection, which leads from the greeting through the world
 * data to kPlaying. At the end Report sums up how long joining took and how much arrived.
 */
#include "playtest/Crowd.h"
#include "content/ids/MessageID.h"

#include <unistd.h>

#include <thread>

#include "engine/net/Transport.h"
#include "framework/services/NetMode.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/PlayerRecords.h"
#include "game/net/MessageBuffer.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/NetMessage.h"
#include "game/state/Netplay.h"
#include "game/state/WorldInfo.h"

namespace sod::playtest {
namespace {

using Clock = std::chrono::steady_clock;

/// The last player slot, where whoever has no slot yet waits for one.
constexpr int kWaitingSlot = 255;

struct Guest {
    std::string name;
    RemoteServer connection;
    int slot = kWaitingSlot;
    double secondsToJoin = 0;
    /// What the game has sent since then.
    std::int64_t bytes = 0;
};

/// As long as it lasts, the game's messages are written and read as that guest's.
class Turn {
public:
    // Whoever is still without a slot shares the player at kWaitingSlot with the others who wait,
    // so the name has to be written there anew each turn.
    explicit Turn(Guest& guest) : _guest(guest) {
        std::swap(Netplay::Connection, _guest.connection);
        Main::myPlayer() = _guest.slot;
        if (_guest.slot == kWaitingSlot) {
            Main::LocalPlayer().name = _guest.name;
        }
    }

    ~Turn() {
        // Messages handled during the turn may have changed the player number, so it is kept for
        // the guest's next turn. The second swap hands the connection back.
        _guest.slot = Main::myPlayer();
        std::swap(Netplay::Connection, _guest.connection);
    }

    // A copy would swap the connections once more when it ends.
    Turn(const Turn&) = delete;
    Turn& operator=(const Turn&) = delete;

private:
    Guest& _guest;
};

void Say(int message, float number2 = 0) {
    NetMessage::SendData(message, -1, -1, {}, Main::myPlayer(), number2);
}

void Enter() {
    Netplay::Connection.State = RemoteServer::kPlaying;
    Player& me = Main::LocalPlayer();
    me.SetBottom({ToFloat(Main::spawnTileX() * 16), ToFloat(Main::spawnTileY() * 16)});
    me.SpawnX = me.SpawnY = -1;
    Say(MessageID::PlayerSpawn, static_cast<float>(PlayerSpawnContext::SpawningIntoWorld));
}

/// Answers what a server says to those who join. Of the rest only the size counts.
void Hear(const Wickline::Message& message) {
    RemoteServer& connection = Netplay::Connection;
    // An empty message counts as 0 and falls through to the default case.
    switch (const int id = message.data.empty() ? 0 : message.data[0]; id) {
    case MessageID::PlayerInfo:
    case MessageID::ReleaseItemOwnership:
        NetMessage::buffer[MessageBuffer::kServerLink].ProcessData(message.data);
        break;
    case MessageID::WorldData:
        // World data that arrives in any other state is dropped, so it cannot throw a playing
        // guest back to kReceivesTiles.
        if (connection.State == RemoteServer::kAwaitsWorld) {
            // All of them are in the same world, and making room for one takes a while.
            if (Main::worldID == 0) {
                NetMessage::buffer[MessageBuffer::kServerLink].ProcessData(message.data);
            }
            // Each guest takes this step, also those who skipped reading the world because an
            // earlier one had done so.
            connection.State = RemoteServer::kReceivesTiles;
            NetMessage::SendData(MessageID::SpawnTileData, -1, -1, {}, -1, -1);
        }
        break;
    case MessageID::InitialSpawn:
        Enter();
        break;
    default:
        break;
    }
}

void Walk(int tick) {
    constexpr int kTicksBetweenSteps = 10;
    constexpr int kTicksOneWay = 1200;
    constexpr float kSpeed = 3;
    // Adding the slot spreads the guests over the ticks: slot 3 sends at ticks 7, 17 and 27, slot
    // 4 at 6, 16 and 26. Each sends six times a second.
    if ((tick + Main::myPlayer()) % kTicksBetweenSteps != 0) {
        return;
    }
    Player& me = Main::LocalPlayer();
    // Turns round every 20 seconds. Guests in even slots start to the right, those in odd slots to
    // the left.
    me.direction = (tick / kTicksOneWay + Main::myPlayer()) % 2 == 0 ? 1 : -1;
    me.controlRight = me.direction == 1;
    me.controlLeft = !me.controlRight;
    me.velocity.X = kSpeed * ToFloat(me.direction);
    // Makes up for the ticks in between, as nothing else here moves the player: 3 pixels in each
    // of 10 ticks are 30 at once.
    me.position.X += me.velocity.X * kTicksBetweenSteps;
    Say(MessageID::PlayerControls);
}

void Play(Guest& guest, CrowdManners manners, int tick, double seconds) {
    constexpr int kFlood = 500;
    const Turn turn(guest);
    RemoteServer& connection = Netplay::Connection;
    // Taken before any message is read, so that the turn in which Enter runs can be told from
    // later ones. Only then is the joining time noted, and bytes count from the next turn on.
    const bool plays = connection.State == RemoteServer::kPlaying;
    Wickline::Message message;
    // Deaf guests also read until they have joined, or they would never get in.
    while ((!plays || manners != CrowdManners::Deaf) && connection.Client->GetNextMessage(message)) {
        guest.bytes += plays ? ToInt(message.data.size()) : 0;
        Hear(message);
    }
    if (connection.State == RemoteServer::kConnected && connection.Client->Connected()) {
        // Moving on from kConnected ensures that the greeting is sent only once.
        connection.State = RemoteServer::kSaidHello;
        Say(MessageID::Hello);
    }
    if (connection.State != RemoteServer::kPlaying) {
        return;
    }
    if (!plays) {
        guest.secondsToJoin = seconds;
    }
    Walk(tick);
    for (int count = 0; manners == CrowdManners::Flooding && count < kFlood; count++) {
        Say(MessageID::PlayerControls);
    }
}

std::vector<Guest> Invite(int port, int size) {
    std::vector<Guest> guests(size);
    for (int index = 0; index < size; index++) {
        // Other crowds may be there.
        guests[index].name = fmt::format("Guest {}.{}", getpid(), index + 1);
        guests[index].connection.Client = std::make_shared<Wickline::Client>();
        guests[index].connection.Client->Connect("127.0.0.1", port);
    }
    return guests;
}

void Report(const std::vector<Guest>& guests, int seconds) {
    std::vector<double> waits;
    std::int64_t bytes = 0;
    int present = 0;
    for (const Guest& guest : guests) {
        // Stays 0 for those who never got in, which keeps them out of the times and the bytes.
        if (guest.secondsToJoin > 0) {
            waits.push_back(guest.secondsToJoin);
            bytes += guest.bytes;
        }
        present += ToInt(guest.connection.Client->Connected());
    }
    std::ranges::sort(waits);
    const int joined = ToInt(waits.size());
    // The first time is the median, with four guests the third shortest. The rate divides by the
    // whole run, so the time spent joining lowers it.
    fmt::print(
        "crowd: {} of {} joined and {} are still there; joining took {:.2f} s, the last {:.2f} s; {:.1f} KB/s each\n",
        joined, guests.size(), present, joined > 0 ? waits[joined / 2] : 0, joined > 0 ? waits.back() : 0,
        ToDouble(bytes) / 1024 / Max(joined, 1) / seconds);
}

} // namespace

void SendCrowd(int port, int size, int seconds, CrowdManners manners) {
    constexpr int kTicksPerSecond = 60;
    const ScopedValue mode(Main::netMode, Main::kClientOnly);
    // Sets the number to itself, only so that it is restored at the end, since each Turn leaves
    // its guest's number behind.
    const ScopedValue me(Main::myPlayer(), Main::myPlayer());
    std::vector<Guest> guests = Invite(port, size);
    const auto start = Clock::now();
    for (int tick = 0; tick < seconds * kTicksPerSecond; tick++) {
        for (Guest& guest : guests) {
            Play(guest, manners, tick, std::chrono::duration<double>(Clock::now() - start).count());
        }
        // Wakes at times counted from the start and not from the last tick, so a slow round is
        // caught up and does not delay the rest.
        std::this_thread::sleep_until(start + (tick + 1) * std::chrono::microseconds(1'000'000 / kTicksPerSecond));
    }
    Report(guests, seconds);
}

} // namespace sod::playtest
