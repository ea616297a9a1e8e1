// Moving a creature against tiles, platforms and slopes.
#include "game/world/collision/TileCollision.h"

#include "base/utils/AnyOf.h"
#include "content/ids/NPCSets.h"
#include "content/ids/TileSets.h"
#include "framework/services/NetMode.h"
#include "game/entities/ActiveNPCs.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/views/Events.h"
#include "game/entities/views/Fighters.h"
#include "game/entities/views/Wildlife.h"
#include "game/npc/update/TickSteps.h"
#include "game/state/TileProperties.h"
#include "game/state/TileSize.h"
#include "game/state/Weather.h"
#include "game/state/WorldTime.h"
#include "game/world/collision/Slopes.h"
#include "game/world/collision/TileContact.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace {

/// The box that meets the tiles, which is not always the hitbox.
struct CollisionBox {
    explicit CollisionBox(const NPC& npc) { npc.GetTileCollisionParameters(position, width, height); }

    Vector2 position;
    int width = 0;
    int height = 0;
};

// clang-format off
constexpr Array<bool, NPCID::Count> kIgnoresPlatforms = NPCID::Sets::Factory.CreateBoolSet({
    NPCID::DemonEye, NPCID::WanderingEye, NPCID::CataractEye, NPCID::SleepyEye, NPCID::DialatedEye, NPCID::GreenEye,
    NPCID::PurpleEye, NPCID::DemonEyeOwl, NPCID::DemonEyeSpaceship, NPCID::Crimera, NPCID::DeadlySphere, NPCID::Vuvazaz,
    NPCID::GolemFistLeft, NPCID::GolemFistRight, NPCID::SandShark, NPCID::SandsharkCorrupt, NPCID::SandsharkCrimson,
    NPCID::SandsharkHallow, NPCID::SolarCorite, NPCID::StardustCellBig, NPCID::StardustCellSmall, NPCID::Drippler,
    NPCID::Raven, NPCID::Bee, NPCID::BeeSmall,
});
// clang-format on

bool IsSandShark(const NPC& npc) {
    return IsBetween(npc.type, NPCID::SandShark, NPCID::SandsharkHallow);
}

bool IsTargetBelow(const NPC& npc) {
    return npc.HasPlayerTarget() && Main::player[npc.target].position.Y > npc.Bottom().Y;
}

/// The row just above the creature's feet.
float AnkleRow(const NPC& npc) {
    return (npc.Bottom().Y - 8) / kTileSize;
}

bool IsFarAboveHome(const NPC& npc) {
    return npc.homeTileY - ToInt(npc.Bottom().Y) / kTileSize > 16;
}

bool WantsToGoDownHome(const NPC& npc) {
    const bool takesShelter = npc.townNPC && (!Main::dayTime || Main::invasionType > 0 || Main::eclipse);
    return takesShelter ? AnkleRow(npc) < ToFloat(npc.homeTileY - 1) : IsFarAboveHome(npc);
}

bool Collision_DecideFallThroughPlatforms(const NPC& npc) {
    if (npc.type == NPCID::GoblinShark) {
        return IsTargetBelow(npc);
    }
    if (kIgnoresPlatforms[npc.type] || (npc.type == NPCID::ThePossessed && FighterView{npc}.isCrawling() == 1) ||
        (IsAnyOf(npc.type, {NPCID::KingSlime, NPCID::Golem, NPCID::QueenSlimeBoss}) && IsTargetBelow(npc))) {
        return true;
    }

    switch (npc.aiStyle) {
    case NPCAIStyleID::FlyingEater:
    case NPCAIStyleID::CursedSkull:
    case NPCAIStyleID::Bat:
    case NPCAIStyleID::Hoverer:
    case NPCAIStyleID::WallCrawler:
    case NPCAIStyleID::FlyingFish:
    case NPCAIStyleID::RainCloud:
        return true;
    case NPCAIStyleID::Fighter:
    case NPCAIStyleID::ImprovedWalker:
        return npc.directionY == 1;
    case NPCAIStyleID::BigMimic:
        return IsTargetBelow(npc);
    case NPCAIStyleID::Charger:
        return npc.HasPlayerTarget() && Main::player[npc.target].Bottom().Y - npc.velocity.Y > npc.Bottom().Y;
    case NPCAIStyleID::TownEntity:
        return WantsToGoDownHome(npc);
    default:
        return false;
    }
}

/// Goldfish walk on land while it rains.
void FishTransformationDuringRain(NPC& npc) {
    if (!Main::LogicHost()) {
        return;
    }
    const auto become = [&](int type) {
        const int direction = npc.direction;
        npc.Transform(type);
        npc.direction = direction;
    };
    if (IsAnyOf(npc.type, {NPCID::Goldfish, NPCID::GoldGoldfish}) && !npc.wet && Main::raining) {
        become(npc.type == NPCID::Goldfish ? NPCID::GoldfishWalker : NPCID::GoldGoldfishWalker);
        npc.UpdateHomeTileState(npc.homeless, ToInt(npc.position.X / kTileSize) + npc.direction * 10, npc.homeTileY);
    } else if (IsAnyOf(npc.type, {NPCID::GoldfishWalker, NPCID::GoldGoldfishWalker}) && npc.wet) {
        become(npc.type == NPCID::GoldfishWalker ? NPCID::Goldfish : NPCID::GoldGoldfish);
        npc.wet = true;
        npc.velocity.Y = Max(npc.velocity.Y, 0);
    }
}

bool CarriesRider(const NPC& mount, int riderType) {
    for (const NPC& rider : ActiveNPCs()) {
        if (rider.type == riderType && RiderView{rider}.mountSlot() == ToFloat(mount.whoAmI)) {
            return true;
        }
    }
    return false;
}

void Collision_MoveNormal(NPC& npc, bool fall, const CollisionBox& box) {
    npc.velocity = Collision::TileCollision(box.position, npc.velocity, box.width, box.height, fall, fall);
}

void Collision_MoveBlazingWheel(NPC& npc) {
    npc.velocity = Collision::noSlopeCollision(npc.Center() - Vector2(6, 6), npc.velocity, 12, 12, true, true);
}

void Collision_MoveSandshark(NPC& npc, bool fall, const CollisionBox& box) {
    if (!Main::remixWorld) {
        npc.velocity = Collision::AdvancedTileCollision(TileID::Sets::ForAdvancedCollision::ForSandshark, box.position,
                                                        npc.velocity, box.width, box.height, fall, fall);
    }
}

/// Reverses the motion along one axis if a tile cut it short without stopping it. Returns whether it did.
bool Bounce(float& speed, float oldSpeed, float springiness) {
    const bool bounces = speed != 0 && speed != oldSpeed;
    if (bounces) {
        speed = oldSpeed * -springiness;
    }
    return bounces;
}

void Collision_MoveStardustCell(NPC& npc, bool fall, const CollisionBox& box) {
    const Vector2 wanted = npc.velocity;
    Collision_MoveNormal(npc, fall, box);
    if (npc.velocity != wanted) {
        Bounce(npc.velocity.X, npc.oldVelocity.X, 0.8f);
        Bounce(npc.velocity.Y, npc.oldVelocity.Y, 0.8f);
    }
}

void Collision_MoveSolarSroller(NPC& npc, bool fall, const CollisionBox& box) {
    constexpr float kRolling = 6;
    const Vector2 wanted = npc.velocity;
    Collision_MoveNormal(npc, fall, box);
    if (ShellRollerView{npc}.phase() != kRolling || npc.velocity == wanted) {
        return;
    }

    float& bouncesLeft = ShellRollerView{npc}.bounces();
    bouncesLeft -= 1;
    ShellRollerView{npc}.blastTicks() = 1;
    if (bouncesLeft > 0) {
        if (Bounce(npc.velocity.X, npc.oldVelocity.X, 0.9f)) {
            npc.direction = -npc.direction;
        }
        Bounce(npc.velocity.Y, npc.oldVelocity.Y, 0.9f);
    }
}

void ApplyTileCollision(NPC& npc, bool fall, const CollisionBox& box) {
    if (npc.type == NPCID::BlazingWheel) {
        Collision_MoveBlazingWheel(npc);
    } else if (IsSandShark(npc)) {
        Collision_MoveSandshark(npc, fall, box);
    } else if (npc.type == NPCID::StardustCellBig || npc.type == NPCID::StardustCellSmall) {
        Collision_MoveStardustCell(npc, fall, box);
    } else if (npc.type == NPCID::SolarSroller) {
        Collision_MoveSolarSroller(npc, fall, box);
    } else {
        Collision_MoveNormal(npc, fall, box);
    }
}

/// The share of its velocity by which the creature moves.
float LiquidSlowdown(const NPC& npc) {
    if (!npc.wet) {
        return 1;
    }
    if (npc.shimmerWet) {
        return npc.shimmerMovementSpeed;
    }
    if (npc.honeyWet) {
        return npc.honeyMovementSpeed;
    }
    return npc.lavaWet ? npc.lavaMovementSpeed : npc.waterMovementSpeed;
}

/// Moves by the velocity that the tiles left. A blocked axis is not slowed, so that the creature reaches the tile.
void Advance(NPC& npc, Vector2 wantedVelocity) {
    if (Collision::up) {
        npc.velocity.Y = 0.01f;
    }
    npc.collideX = npc.velocity.X != wantedVelocity.X;
    npc.collideY = npc.velocity.Y != wantedVelocity.Y;

    const float slowdown = LiquidSlowdown(npc);
    npc.oldPosition = npc.position;
    npc.oldDirection = npc.direction;
    npc.position.X += npc.velocity.X * (npc.collideX ? 1 : slowdown);
    npc.position.Y += npc.velocity.Y * (npc.collideY ? 1 : slowdown);
}

/// Takes over the position and the velocity that a slope routine returns.
void Adopt(NPC& npc, Vector4 motion, Vector2 offset = {}) {
    npc.position = Vector2(motion.X, motion.Y) + offset;
    npc.velocity = {motion.Z, motion.W};
}

void Collision_WalkDownSlopes(NPC& npc) {
    Adopt(npc, Collision::WalkDownSlope(npc.position, npc.velocity, npc.width, npc.height, NPC::gravity));
}

void Collision_MoveSnailOnSlopes(NPC& npc) {
    const Vector4 motion = Collision::SlopeCollision(npc.position, npc.velocity, npc.width, npc.height, NPC::gravity);
    if (Vector2(motion.X, motion.Y) != npc.position) {
        // A snail that comes down a wall onto a slope crawls on away from the wall.
        const bool onLeftWall = npc.direction == -1 && npc.rotation == 1.57f && npc.spriteDirection == 1;
        const bool onRightWall = npc.direction == 1 && npc.rotation == 4.71f && npc.spriteDirection == -1;
        if (SnailView{npc}.dropped() == 0 && npc.velocity.Y > 0 && (onLeftWall || onRightWall)) {
            npc.direction = -npc.direction;
        }
        SnailView{npc}.dropped() = 2;
        npc.directionY = 1;
        npc.rotation = 0;
    }
    Adopt(npc, motion);
}

/// A resident on its way home takes stairs only downward while it is above its floor.
void ChooseStairsTowardHome(NPC& npc) {
    const int x = ToInt(npc.Center().X / kTileSize);
    const int y = ToInt(npc.position.Y / kTileSize);
    if (!WorldGen::InWorld(x, y)) {
        return;
    }
    const Tile head = Main::tile(x, y);
    const bool headInBlock = npc.townNPC && head.IsLoaded() && head.active() && Main::tileSolid[head.type()];
    if (!Main::dayTime || Main::eclipse || IsFarAboveHome(npc) || headInBlock) {
        npc.stairFall = AnkleRow(npc) < ToFloat(npc.homeTileY);
    }
}

void Collision_MoveSlopesAndStairFall(NPC& npc, bool fall) {
    npc.stairFall |= fall;
    if (npc.aiStyle == NPCAIStyleID::TownEntity) {
        ChooseStairsTowardHome(npc);
    }

    const CollisionBox box(npc);
    const Vector4 motion =
        Collision::SlopeCollision(box.position, npc.velocity, box.width, box.height, NPC::gravity, npc.stairFall);
    npc.stairFall = Collision::stairFall || (fall && npc.stairFall);
    if (const float step = motion.Y - npc.position.Y; Collision::stair && Abs(step) > 8) {
        npc.stepSpeed = 2;
        npc.gfxOffY -= step;
    }
    Adopt(npc, motion, npc.position - box.position);
}

bool IgnoresSlopes(const NPC& npc) {
    return IsAnyOf(npc.type, {NPCID::BlazingWheel, NPCID::GolemFistLeft, NPCID::GolemFistRight}) || IsSandShark(npc) ||
           (npc.noGravity && NPCID::Sets::BelongsToInvasionOldOnesArmy[npc.type]);
}

} // namespace

void NPC::GetTileCollisionParameters(Vector2& cPosition, int& cWidth, int& cHeight) const {
    cPosition = position;
    cWidth = width;
    cHeight = height;
    const auto hangBelow = [&](int loadWidth, int loadHeight) {
        cPosition.X += ToFloat(width / 2 - loadWidth / 2);
        cWidth = loadWidth;
        cHeight += loadHeight;
    };
    // Giants fit through gaps lower than they are.
    const auto keepLowest = [&](int pixels) {
        cPosition.Y += ToFloat(height - pixels);
        cHeight = pixels;
    };

    switch (type) {
    case NPCID::WindyBalloon:
        hangBelow(ToInt(WindyBalloonView{*this}.size() * 26 + 6), ToInt(WindyBalloonView{*this}.size() * 20 + 44));
        break;
    case NPCID::BoundTownSlimePurple:
        hangBelow(32, 64);
        break;
    case NPCID::IceGolem:
        keepLowest(90);
        break;
    case NPCID::Paladin:
    case NPCID::Krampus:
    case NPCID::GraniteGolem:
    case NPCID::Yeti:
    case NPCID::Nutcracker:
    case NPCID::NutcrackerSpinning:
        keepLowest(40);
        break;
    case NPCID::Zorirar:
    case NPCID::SolarDrakomire:
        if (CarriesRider(*this, type == NPCID::Zorirar ? NPCID::ZorirarRider : NPCID::SolarDrakomireRider)) {
            keepLowest(62);
        }
        break;
    case NPCID::SiegeOgreT2:
    case NPCID::SiegeOgreT3:
        cPosition.X += 32;
        cWidth -= 64;
        break;
    }
}

void UpdateCollision(NPC& npc) {
    Collision_WalkDownSlopes(npc);
    UpdateLiquidContact(npc);
    const bool fall = Collision_DecideFallThroughPlatforms(npc);
    npc.oldVelocity = npc.velocity;
    FishTransformationDuringRain(npc);

    const Vector2 wantedVelocity = npc.velocity;
    ApplyTileCollision(npc, fall, CollisionBox(npc));
    Advance(npc, wantedVelocity);

    if (npc.aiStyle == NPCAIStyleID::Snail) {
        Collision_MoveSnailOnSlopes(npc);
    } else if (!IgnoresSlopes(npc)) {
        Collision_MoveSlopesAndStairFall(npc, fall);
        if (npc.townNPC) {
            Collision::StepConveyorBelt(npc, 1);
        }
    }
}

} // namespace sod
