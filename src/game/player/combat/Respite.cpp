// Whoever stands still in a shared game is left alone, and wakes into no trap.

#include "game/player/combat/Respite.h"

#include "base/utils/AnyOf.h"
#include "content/ids/TileSets.h"
#include "framework/platform/users/PerUser.h"
#include "framework/platform/users/UserManagement.h"
#include "game/entities/NPC.h"
#include "game/entities/Player.h"
#include "game/entities/Projectile.h"
#include "game/player/LocalOwner.h"
#include "game/player/combat/PlayerDeathReason.h"
#include "game/state/SharedWorld.h"
#include "game/state/TileSize.h"
#include "game/world/collision/Collision.h"
#include "game/world/collision/TileContact.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace {

constexpr int kTicksToRest = 180;
constexpr int kTicksToBeAway = 3600;
/// Whoever has just come into the world, or back to life.
constexpr int kNewcomer = 1 << 30;
/// How far from a trap one has got away from it, in cells.
constexpr int kFarAway = 20;
/// How far one may go from where one arrives before one has seen the place, in cells.
constexpr int kFirstSteps = 10;

/// For how long the user has done nothing while their player stood still.
PerUser<int> ticksIdle;

/// Where nobody else has ever been, one can pause the game and knows the ground.
bool IsPeacefulInCompany(const Player& player) {
    const bool isShared = Main::IsSharedWorld() || UserManagement::LocalUsers.Count() > 1;
    return isShared && IsLocalPlayer(player) && !player.hostile;
}

/// What is dangerous around the place where somebody stands.
class Dangers {
public:
    static Dangers Around(const Player& player) {
        Dangers dangers;
        dangers._floor = (player.Bottom() + Vector2::UnitY).ToTileCoordinates();
        dangers._kinds.resize(kWidth * kWidth);
        for (int index = 0; index < kWidth * kWidth; index++) {
            dangers._kinds[index] = dangers.KindAt(dangers.CellOf(index));
        }
        return dangers;
    }

    /// Whether the cell was then as dangerous as it is now.
    bool Held(Point cell) const {
        const Point place = cell - _floor + Point(kFarthest, kFarthest);
        const bool isKnown = !_kinds.empty() && IsBetween(place.X, 0, kWidth - 1) && IsBetween(place.Y, 0, kWidth - 1);
        const int kind = KindAt(cell);
        // Whoever touches lava may yet have their feet over a hole beside it.
        return isKnown && kind > kHole && kind == _kinds[place.X * kWidth + place.Y];
    }

    bool HaveGrown() const {
        for (int index = 0; index < kWidth * kWidth; index++) {
            if (const int kind = KindAt(CellOf(index)); kind != kNone && kind != _kinds[index]) {
                return true;
            }
        }
        return false;
    }

private:
    static constexpr int kFarthest = 2 * kFarAway;
    static constexpr int kWidth = 2 * kFarthest + 1;
    /// The kinds of danger: none, a hole where a first step may lead, one for each liquid, and one for each block.
    static constexpr int kNone = 0;
    static constexpr int kHole = 1;
    static constexpr int kLiquids = 2;
    static constexpr int kBlocks = 10;

    Point _floor;
    std::vector<uint16_t> _kinds;

    Point CellOf(int index) const { return _floor + Point(index / kWidth - kFarthest, index % kWidth - kFarthest); }

    uint16_t KindAt(Point cell) const {
        const Tile tile = Main::tile(cell.X, cell.Y);
        if (tile.nactive() && Collision::CanTileHurt(tile.type(), cell.X, cell.Y, nullptr)) {
            return ToUShort(kBlocks + tile.type());
        }
        if (tile.liquid() > 0) {
            return ToUShort(kLiquids + tile.liquidType());
        }
        // Nobody stands on ropes, plants or cobwebs, nor for long on cracked bricks, and the next steps may lead down.
        const bool holds =
            WorldGen::SolidTileAllowBottomSlope(cell.X, cell.Y) && !TileID::Sets::CrackedBricks[tile.type()];
        const bool isHole = !holds && Abs(cell.X - _floor.X) <= kFirstSteps && Abs(cell.Y - _floor.Y) <= kFirstSteps;
        return isHole ? kHole : kNone;
    }
};

/// What the user's player knows of the ground around them.
struct Ground {
    enum class Kind { Unseen, Familiar, Trap };

    Kind kind = Kind::Unseen;
    /// Those that were there when they came to a stand.
    Dangers dangers;
    /// Where that was, where they arrived, or where the trap last spared them.
    Vector2 place;
};
PerUser<Ground> grounds;
PerUser<bool> hasFoundAir;

void LookAround(const Player& player) {
    grounds.Mine() = {Ground::Kind::Familiar, Dangers::Around(player), player.Center()};
}

void WakeUp(const Player& player) {
    Ground& ground = grounds.Mine();
    const bool wasMoved = player.Distance(ground.place) > kTileSize;
    if (ground.kind == Ground::Kind::Familiar && (wasMoved || ground.dangers.HaveGrown())) {
        ground.kind = Ground::Kind::Trap;
        ground.place = player.Center();
    }
}

bool StandsFirmly(const Player& player) {
    const Point floor = (player.Bottom() + Vector2::UnitY).ToTileCoordinates();
    // A teleporter may lead into solid ground.
    return WorldGen::SolidTileAllowBottomSlope(floor.X, floor.Y) &&
           !Collision::SolidCollision(player.position, player.width, player.height);
}

void CountIdleTicks(const Player& player) {
    const bool acts = player.controlLeft || player.controlRight || player.controlUp || player.controlDown ||
                      player.controlJump || player.controlUseItem || player.controlUseTile || player.controlThrow ||
                      player.controlHook || player.controlMount;
    int& ticks = ticksIdle.Mine();
    if (acts) {
        if (IsResting(player)) {
            WakeUp(player);
        }
        ticks = 0;
    } else if (ticks < kNewcomer && player.IsStandingStillForSpecialEffects()) {
        ticks++;
        if (ticks == 1 && IsPeacefulInCompany(player) && grounds.Mine().kind == Ground::Kind::Familiar) {
            LookAround(player);
        }
    }
}

} // namespace

void UpdateRespite(const Player& player) {
    if (IsLocalPlayer(player)) {
        CountIdleTicks(player);
    }
}

void GuardUntilFirstMove(const Player& player) {
    if (IsLocalPlayer(player)) {
        ticksIdle.Mine() = kNewcomer;
    }
}

void NoteFight(const Player& player) {
    if (int& ticks = ticksIdle.Mine(); IsLocalPlayer(player) && ticks < kNewcomer) {
        ticks = ticks < kTicksToRest ? 0 : kTicksToRest;
    }
}

bool IsResting(const Player& player) {
    return IsPeacefulInCompany(player) && ticksIdle.Mine() >= kTicksToRest;
}

bool IsAway(const Player& player) {
    return IsPeacefulInCompany(player) && ticksIdle.Mine() >= kTicksToBeAway;
}

bool IsGuarded(const Player& player) {
    return IsResting(player) || (IsPeacefulInCompany(player) && grounds.Mine().kind != Ground::Kind::Familiar);
}

bool IsSpared(const Player& player, const PlayerDeathReason& source) {
    if (!IsGuarded(player)) {
        return false;
    }
    Entity* cause = nullptr;
    source.TryGetCausingEntity(cause);
    if (const auto* shot = dynamic_cast<const Projectile*>(cause)) {
        // What harms friend and foe alike has been laid, or let loose.
        const bool isCreatures = shot->hostile && !shot->friendly;
        const bool isOwn = shot->friendly && !shot->hostile && shot->owner == player.whoAmI;
        return shot->trap || !(isCreatures || isOwn);
    }
    return dynamic_cast<const NPC*>(cause) == nullptr;
}

void NoteArrival(const Player& player) {
    if (IsLocalPlayer(player)) {
        grounds.Mine() = {};
        hasFoundAir.Mine() = false;
    }
}

void NoteAir(const Player& player) {
    // There is some above a flooded shaft, too.
    hasFoundAir.Mine() = !IsResting(player) && (HasFoundAir() || StandsFirmly(player));
}

bool HasFoundAir() {
    return hasFoundAir.Mine();
}

void WatchGround(const Player& player) {
    if (!IsPeacefulInCompany(player)) {
        return;
    }
    Ground& ground = grounds.Mine();
    if (ground.kind == Ground::Kind::Unseen && ground.place == Vector2::Zero) {
        ground.place = player.Center();
    }
    // Newcomers may be on the only safe spot, but whoever has walked on from there goes where they please.
    const bool hasWalkedOn = Abs(player.Center().X - ground.place.X) > kFirstSteps * kTileSize;
    const bool hasSeenPlace = ground.kind == Ground::Kind::Unseen && (!player.immune || hasWalkedOn);
    const bool hasLeftTrap = ground.kind == Ground::Kind::Trap && player.Distance(ground.place) > kFarAway * kTileSize;
    if ((hasLeftTrap && player.wet) || ((hasLeftTrap || hasSeenPlace) && StandsFirmly(player))) {
        LookAround(player);
    }
}

bool IsSparedBy(const Player& player, Point cell) {
    Ground& ground = grounds.Mine();
    if (!IsGuarded(player) || ground.dangers.Held(cell)) {
        return IsResting(player);
    }
    ground.kind = Ground::Kind::Trap;
    ground.place = player.Center();
    return true;
}

} // namespace sod
