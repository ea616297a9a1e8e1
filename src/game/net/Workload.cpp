#include "game/net/Workload.h"

#include "content/ids/ItemID.h"
#include "content/ids/MountID.h"
#include "game/entities/Item.h"
#include "game/entities/PlayerPool.h"
#include "game/net/PeerWarnings.h"
#include "game/projectile/death/Deaths.h"
#include "game/state/Netplay.h"

namespace sod::Netplay {
namespace {

/// What a guest may still change, in cells.
struct Reserve {
    float digging;
    /// By explosives that have yet to be launched.
    float explosives;
    /// With buckets, and with bombs that fill or drain.
    float liquid;
    /// By explosives on their way.
    float launched = 0;

    void Add(const Reserve& more);
    bool IsFull() const;
    bool IsSpent() const { return digging < 0 || liquid < 0; }
};

/// Several seconds of all that one can do, as a line delivers it at once after a silence.
constexpr Reserve kFull{2000, 5000, 1800};

// In a tick, generously. The quickest hands change a cell in two, the shovel nine in four, and the drill three in each.
// The best launcher blasts 750 cells a second, and a bucket is emptied every five ticks.
constexpr Reserve kByHand{1, 15, 3};
constexpr Reserve kByShovel{3, 15, 3};
constexpr Reserve kByDrill{5, 0, 3};

/// Whoever has laid mines all day does not blow them all up at once.
constexpr float kMostLaunched = 15'000;
// A bucketful flows on, and a sponge soaks up ten cells every three ticks.
constexpr float kBucketful = 12;
constexpr float kDrained = 0.5f;
constexpr float kBombful = 30;

void Reserve::Add(const Reserve& more) {
    digging = Min(digging + more.digging, kFull.digging);
    explosives = Min(explosives + more.explosives, kFull.explosives);
    liquid = Min(liquid + more.liquid, kFull.liquid);
}

bool Reserve::IsFull() const {
    return digging >= kFull.digging && explosives >= kFull.explosives && liquid >= kFull.liquid;
}

std::vector<Reserve> reserves(MaxConnections, kFull);
/// What those had who have left a network, so that nobody has more by coming again. Where one is missing, it is full.
std::map<std::string, Reserve> leftovers;

const Reserve& MeansOf(const Player& player) {
    if (player.mount.Active() && player.mount._type == MountID::Drill) {
        return kByDrill;
    }
    return player.HeldItem().type == ItemID::GravediggerShovel ? kByShovel : kByHand;
}

void WarnIfAhead(int client) {
    if (IsAheadOfTools(client)) {
        WarnAboutPeer(client, "changes the world faster than anyone can");
    }
}

} // namespace

void NoteWork(int client, int cells) {
    Reserve& reserve = reserves[client];
    const float blasted = Min(ToFloat(cells), reserve.launched);
    reserve.launched -= blasted;
    reserve.digging -= ToFloat(cells) - blasted;
    WarnIfAhead(client);
}

void NoteLiquid(int client, float buckets) {
    reserves[client].liquid -= Max(buckets * kBucketful, kDrained);
    WarnIfAhead(client);
}

void NoteShot(int client, int projectileType) {
    Reserve& reserve = reserves[client];
    const float crater = Min(ToFloat(MostCellsBlastedBy(projectileType)), reserve.explosives);
    reserve.explosives -= crater;
    reserve.launched = Min(reserve.launched + crater, kMostLaunched);
    if (FillsCells(projectileType)) {
        reserve.liquid -= kBombful;
        WarnIfAhead(client);
    }
}

bool IsAheadOfTools(int client) {
    return reserves[client].IsSpent();
}

void AdvanceWorkloads() {
    for (const RemoteClient& client : Clients) {
        if (client.State == RemoteClient::kPlaying) {
            reserves[client.Id].Add(MeansOf(Main::player[client.Id]));
        }
    }
    for (auto& [network, reserve] : leftovers) {
        reserve.Add(kByHand);
    }
    std::erase_if(leftovers, [](const auto& entry) { return entry.second.IsFull(); });
}

void BeginWorkload(int client) {
    const auto found = leftovers.find(Clients[client].Network);
    reserves[client] = found != leftovers.end() ? found->second : kFull;
}

void EndWorkload(int client) {
    const Reserve left = std::exchange(reserves[client], kFull);
    if (!left.IsFull()) {
        Reserve& known = leftovers.try_emplace(Clients[client].Network, left).first->second;
        known = left.digging + left.liquid < known.digging + known.liquid ? left : known;
    }
}

} // namespace sod::Netplay
