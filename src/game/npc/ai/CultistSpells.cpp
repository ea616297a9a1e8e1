// The cultist's spells. Only he casts them; his clones keep the pose, and throw fire when he makes them.
#include "content/ids/Limits.h"
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "framework/services/NetMode.h"
#include "game/entities/NPCPool.h"
#include "game/entities/Projectile.h"
#include "game/npc/ai/Cultist.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/state/RandomUtils.h"
#include "game/state/TileSize.h"
#include "game/state/WorldModes.h"
#include "game/world/collision/SolidQueries.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace {

// Ticks before the first cast. The lengths in CastCultistSpell include it for the spells that use
// CastDue with an interval from CultistMight, so the last interval still runs out in full.
constexpr float kFirstCast = 4;

/// Ahead of the target. On top of it, the way that `facing` says.
Vector2 Aim(const NPC& caster, int facing) {
    const Player& target = caster.TargetPlayer();
    // Leads by 20 ticks of the target's present velocity: at 5 pixels a tick it aims 100 pixels
    // ahead.
    return (target.Center() + target.velocity * 20 - caster.Center()).SafeNormalize({facing, 0});
}

Vector2 Muzzle(const NPC& caster, int facing) {
    return caster.Center() + Vector2(facing * 30, 12);
}

/// Flung with uneven force, up to a sixth of a half-turn off the mark.
Vector2 Fling(Vector2 aim) {
    // From 6 to just under 10, provided that the aim has length one.
    const float speed = 6 + 4 * Main::rand().NextFloat();
    return Utils::RotatedByRandom(aim * speed, std::numbers::pi / 6);
}

void HaveClonesFire(Cultist boss) {
    const int facing = boss.npc.direction;
    for (NPC* clone : boss.Clones()) {
        // Has to come first, since FaceTarget and Aim both go by the clone's target. Callers have
        // already checked that this is the host.
        clone->target = boss.npc.target;
        Cultist{*clone}.FaceTarget();
        Shoot(boss.npc, Muzzle(*clone, facing), Fling(Aim(*clone, facing)),
              {ProjectileID::CultistBossFireBallClone, 18});
    }
}

/// Which cast of a series is due in this tick, if any.
std::optional<int> CastDue(Cultist boss, int interval) {
    // Counted from the first cast, so with an interval of 12 the ticks 4, 16 and 28 give casts 0,
    // 1 and 2.
    const int ticks = ToInt(boss.ticks() - kFirstCast);
    // The lower bound is needed because negative multiples of the interval would pass the
    // remainder test too. Clones fail here, which is why they cast nothing themselves.
    const bool isDue = boss.IsBoss() && boss.ticks() >= kFirstCast && ticks % interval == 0;
    return isDue ? std::optional(ticks / interval) : std::nullopt;
}

void CastIceMist(Cultist boss, const CultistMight& might) {
    const NPC& npc = boss.npc;
    // Tests whether a cast is due, not its number: cast 0 counts as true. The spell ends one
    // interval later, so there is just this one.
    if (CastDue(boss, might.iceMistTicks) && Main::LogicHost()) {
        HaveClonesFire(boss);
        Shoot(npc, Muzzle(npc, npc.direction), Aim(npc, npc.direction) * 4,
              {.type = ProjectileID::CultistBossIceMist, .damage = might.iceMistDamage, .ai1 = 1});
    }
}

void CastFireballs(Cultist boss, const CultistMight& might) {
    const NPC& npc = boss.npc;
    const std::optional<int> shot = CastDue(boss, might.fireballTicks);
    if (!shot) {
        return;
    }
    // The third shot, as they count from 0. Clones therefore fire once in each series.
    if (shot == 2 && Main::LogicHost()) {
        HaveClonesFire(boss);
    }
    // Turns him on guests too, and before the direction is read for muzzle and aim.
    boss.FaceTarget();
    if (Main::LogicHost()) {
        Shoot(npc, Muzzle(npc, npc.direction), Fling(Aim(npc, npc.direction)),
              {ProjectileID::CultistBossFireBall, might.fireballDamage});
    }
}

void CastLightning(Cultist boss, const CultistMight& might) {
    // Ticks rise by one at a time, so this is met once. The spell then lasts another
    // lightningTicks.
    if (boss.IsBoss() && boss.ticks() == 20 && Main::LogicHost()) {
        HaveClonesFire(boss);
        Shoot(boss.npc, boss.npc.Center() - Vector2(0, 100), {},
              {ProjectileID::CultistBossLightningOrb, might.lightningDamage});
    }
}

/// A fan of five bolts, which all curve by chance.
void CastAncientLight(Cultist boss, const CultistMight& might) {
    NPC& npc = boss.npc;
    if (!CastDue(boss, might.ancientLightTicks)) {
        return;
    }
    boss.FaceTarget();
    if (!Main::LogicHost()) {
        return;
    }
    const Vector2 aim = Aim(npc, npc.direction) * 8;
    const Vector2 muzzle = Muzzle(npc, npc.direction);
    for (int bolt = -2; bolt <= 2; ++bolt) {
        // Steps of 14.4 degrees, so the outer bolts are 28.8 degrees off the aim.
        const Vector2 velocity = aim.RotatedBy(bolt * 0.08 * std::numbers::pi);
        // At most 0.9 degrees either way, in radians. It is handed over in ai[1], with the
        // velocity in ai[2] and ai[3].
        const float turning = (Main::rand().NextFloat() - 0.5f) * 0.3f * MathHelper::TwoPi / 60;
        const int x = ToInt(muzzle.X);
        const int y = ToInt(muzzle.Y) + 7;
        const int slot = NPC::NewNPC(npc.GetSpawnSourceForNPCFromNPCAI(), x, y, NPCID::AncientLight, 0, 0, turning,
                                     velocity.X, velocity.Y);
        // With no free slot there is no NPC to set up, and the bolt is left out.
        if (slot < Main::maxNPCs) {
            Main::npc[slot].velocity = velocity;
            Main::npc[slot].netUpdate = true;
        }
    }
}

/// In the open, and on top of neither the target nor the caster.
std::optional<Point> FindPlaceForDoom(const NPC& npc) {
    const Point target = npc.TargetPlayer().Center().ToTileCoordinates();
    const Point caster = npc.Center().ToTileCoordinates();
    // Measures a square, not a circle. With a reach of 7, a tile 7 columns away is still near and
    // one 8 columns away is not.
    const auto isNear = [](Point tile, Point other, int reach) {
        return Abs(tile.X - other.X) <= reach && Abs(tile.Y - other.Y) <= reach;
    };
    for (int attempt = 0; attempt < 100; ++attempt) {
        const int x = RandomBetween(target.X - 20, target.X + 20);
        const int y = RandomBetween(target.Y - 20, target.Y + 20);
        const Point tile{x, y};
        // Besides the tile itself, the five by five block around it has to be free of solid tiles.
        // After 100 failures the caller gets nothing.
        if (!isNear(tile, target, 7) && !isNear(tile, caster, 3) && !Main::tile(x, y).nactive() &&
            !Collision::SolidTiles(x - 2, x + 2, y - 2, y + 2)) {
            return tile;
        }
    }
    return std::nullopt;
}

void CastAncientDoom(Cultist boss) {
    const NPC& npc = boss.npc;
    // Due in ticks 4, 24 and 44; the spell ends at 64, before a fourth.
    if (!CastDue(boss, 20)) {
        return;
    }
    boss.FaceTarget();
    if (!Main::LogicHost() || TargetDistance(npc) > 2000) {
        return;
    }
    // One for him and one for each clone, up to three. Each looks for its own place, and one that
    // finds none is dropped.
    for (int left = Min(boss.Clones().Count() + 1, 3); left > 0; --left) {
        if (const std::optional<Point> tile = FindPlaceForDoom(npc)) {
            // Adding 8 moves from the tile's corner to its middle. His slot goes along in ai[0].
            NPC::NewNPC(npc.GetSpawnSourceForNPCFromNPCAI(), tile->X * kTileSize + 8, tile->Y * kTileSize + 8,
                        NPCID::AncientDoom, 0, npc.whoAmI);
        }
    }
}

} // namespace

CultistMight::CultistMight(const NPC& npc) {
    const bool isExpert = Main::expertMode();
    iceMistDamage = npc.GetAttackDamage_ForProjectiles(35, 25);
    fireballDamage = npc.GetAttackDamage_ForProjectiles(30, 20);
    lightningDamage = npc.GetAttackDamage_ForProjectiles(45, 30);
    // Between 120 ticks and, with both modes on, 60. CastDue divides by these intervals, so they
    // must not reach zero.
    iceMistTicks = (isExpert ? 90 : 120) - (Main::getGoodWorld ? 30 : 0);
    fireballs = Main::getGoodWorld ? 5 : isExpert ? 4 : 3;
    fireballTicks = Main::getGoodWorld ? 10 : isExpert ? 12 : 18;
    lightningTicks = (isExpert ? 40 : 80) - (Main::getGoodWorld ? 20 : 0);
    ancientLightTicks = isExpert ? 30 : 20;
    clonesLost = isExpert ? 3 : 10;
}

void CastCultistSpell(Cultist cultist, const CultistMight& might) {
    float length = 0;
    cultist.Pose(CultistPose::CastingAhead);
    switch (cultist.state()) {
    case CultistState::IceMist:
        CastIceMist(cultist, might);
        length = might.iceMistTicks + kFirstCast;
        break;
    case CultistState::Fireballs:
        CastFireballs(cultist, might);
        length = might.fireballs * might.fireballTicks + kFirstCast;
        break;
    case CultistState::Lightning:
        if (cultist.IsBoss()) {
            // Clones keep the pose set above.
            cultist.Pose(CultistPose::CastingUp);
        }
        CastLightning(cultist, might);
        length = might.lightningTicks + 20;
        break;
    case CultistState::AncientLight:
        CastAncientLight(cultist, might);
        length = 2 * might.ancientLightTicks + kFirstCast;
        break;
    case CultistState::AncientDoom:
        cultist.Pose(CultistPose::Laughing);
        CastAncientDoom(cultist);
        length = 64;
        break;
    default:
        // States that are not spells leave here, or the length of 0 would end them at once.
        return;
    }
    // Counted after casting, so the tick equal to the length is not played: 4 fireballs at 12
    // ticks make 52, with casts at 4, 16, 28 and 40.
    if (++cultist.ticks() >= length) {
        cultist.EndAction();
    }
}

} // namespace sod
