#include "game/net/PeerTraffic.h"

#include "base/core/Clock.h"
#include "content/ids/MessageID.h"
#include "game/state/Netplay.h"

namespace sod::PeerTraffic {
namespace {

enum Kind { Edits, Shots, Items, Chat, Others, KindCount };

Kind KindOf(std::span<const std::uint8_t> message) {
    constexpr int kChatModule = 1;
    switch (message[0]) {
    case MessageID::TileManipulation:
    case MessageID::ToggleDoorState:
    case MessageID::Unknown20:
    case MessageID::LiquidUpdate:
    case MessageID::ChestUpdates:
    case MessageID::HitSwitch:
    case MessageID::Unknown63:
    case MessageID::Unknown64:
    case MessageID::PlaceObject:
    case MessageID::TileEntityPlacement:
    case MessageID::MassWireOperation:
        return Edits;
    case MessageID::SyncProjectile:
        return Shots;
    case MessageID::SyncItem:
    case MessageID::SyncItemsWithShimmer:
    case MessageID::SyncItemCannotBeTakenByEnemies:
    case MessageID::SyncChestItem:
        return Items;
    case MessageID::NetModules:
        return message.size() > 1 && message[1] == kChatModule ? Chat : Others;
    default:
        return Others;
    }
}

/// Fades, so that it comes to as much as arrives in a minute.
struct Record {
    TimeSpan fadedAt;
    float bytes = 0;
    std::array<float, KindCount> counts{};

    void Fade() {
        constexpr TimeSpan kStep = TimeSpan::FromSeconds(1);
        const TimeSpan passed = Clock::Now() - fadedAt;
        if (passed < kStep) {
            return;
        }
        const float kept = std::exp(-ToFloat(passed.TotalSeconds()) / 60);
        fadedAt += passed;
        bytes *= kept;
        for (float& count : counts) {
            count *= kept;
        }
    }
};

Array<Record, Netplay::MaxConnections + 1> records;

} // namespace

void Note(int slot, std::span<const std::uint8_t> message) {
    Record& record = records[slot];
    record.Fade();
    record.bytes += ToFloat(message.size());
    record.counts[KindOf(message)]++;
}

void Forget(int slot) {
    records[slot] = {};
}

Summary LastMinute(int slot) {
    Record& record = records[slot];
    record.Fade();
    const auto count = [&record](Kind kind) { return ToInt(Round(record.counts[kind])); };
    return {.kilobytes = ToInt(std::ceil(record.bytes / 1024)),
            .edits = count(Edits),
            .shots = count(Shots),
            .items = count(Items),
            .chat = count(Chat)};
}

} // namespace sod::PeerTraffic
