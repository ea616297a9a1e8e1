// Shimmer sends things back up.
#include "base/utils/AnyOf.h"
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "framework/services/NetMode.h"
#include "game/achievements/TownAchievements.h"
#include "game/entities/NPCPool.h"
#include "game/entities/Projectile.h"
#include "game/entities/views/Common.h"
#include "game/projectile/ProjectileStyles.h"
#include "game/projectile/movement/Movement.h"
#include "game/state/TileSize.h"
#include "game/world/WorldEvents.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace {

namespace Style = ProjectileStyle;

// Runs before any lifting, so shimmer does not interfere with hostile projectiles or with a yoyo
// or flail in these phases.
bool IsUnmoved(const Projectile& projectile) {
    const float phase = CommonView{projectile}.phase();
    const bool onItsWayHome = (projectile.aiStyle == Style::Yoyo && phase == -1) ||
                              (projectile.aiStyle == Style::Flail && (phase == 2 || phase == 4));
    return projectile.hostile || onItsWayHome;
}

bool IsDeep(const Projectile& projectile) {
    // The column comes from the centre but the row from the top edge, so the depth is measured
    // where the projectile would break the surface.
    const int x = ToInt(projectile.Center().X / kTileSize);
    const int y = ToInt(projectile.position.Y / kTileSize);
    const Tile cell = Main::tile(x, y);
    const Tile above = Main::tile(x, y - 1);
    // Deep means a full cell of shimmer (255 is the most a cell holds) with more shimmer right
    // above it.
    return cell.liquid() == 255 && cell.shimmer() && above.liquid() > 0 && above.shimmer();
}

/// True if it was sinking.
bool TurnUpward(Projectile& projectile) {
    // One that is level or already rising is left alone, so repeated passes cannot flip it back
    // down.
    if (projectile.velocity.Y <= 0) {
        return false;
    }
    projectile.velocity.Y *= -1;
    projectile.netUpdate = true;
    return true;
}

bool SkipOffSurface(Projectile& projectile) {
    if (!TurnUpward(projectile)) {
        return false;
    }
    // Drops the flags at once so that UpdatePosition moves it by its full velocity in this pass,
    // and MeetLiquids can treat the next contact as a new entry.
    projectile.wet = projectile.shimmerWet = false;
    return true;
}

/// The first balloon to rise out of shimmer becomes the rainbow slime.
void HatchRainbowSlime(Projectile& balloon) {
    // Caps the balloon's life at 5 ticks on every side, before the return that keeps a client from
    // changing the world.
    balloon.timeLeft = Min(balloon.timeLeft, 5);
    if (Main::NetClientOnly()) {
        return;
    }
    // Set before the broadcast so that the world data carries it. It also closes the test in
    // LiftByStyle, so a second balloon hatches nothing.
    NPC::unlockedSlimeRainbowSpawn = true;
    Main::BroadcastWorldData();
    const Point center = balloon.Center().ToPoint();
    NPC& slime =
        Main::npc[NPC::NewNPC(balloon.GetNPCSource_FromThis(), center.X + 4, center.Y, NPCID::TownSlimeRainbow)];
    slime.velocity = balloon.velocity;
    slime.netUpdate = true;
    WorldGen::CheckAchievement_RealEstateAndTownSlimes();
}

bool ShimmerByType(Projectile& projectile) {
    using namespace ProjectileID;
    float& sinking = projectile.velocity.Y;
    if (IsAnyOf(projectile.type, {WoodenArrowFriendly, FireArrow,          UnholyArrow,   JestersArrow,
                                  HellfireArrow,       WoodenArrowHostile, FlamingArrow,  HolyArrow,
                                  CursedArrow,         BoneArrow,          FrostArrow,    FrostburnArrow,
                                  ChlorophyteArrow,    IchorArrow,         VenomArrow,    BoneArrowFromMerchant,
                                  ShadowFlameArrow,    PhantasmArrow,      MoonlordArrow, BloodArrow})) {
        // The pull adds up from pass to pass: an arrow sinking at 2 slows to 1.6, then 1.2, and
        // rises after about five passes if nothing else acts on it.
        sinking -= 0.4f;
    } else if (projectile.type == Bee || projectile.type == BeeArrow) {
        sinking -= 0.2f;
        // The arrow dies in the pass in which it would begin to rise, while the bee flies on.
        if (projectile.type == BeeArrow && sinking < 0) {
            projectile.Kill();
        }
    } else if (projectile.type == Meowmere) {
        sinking -= 0.4f;
        projectile.timeLeft -= 5;
    } else {
        return false;
    }
    // True tells Shimmer that the type has been dealt with, so no rule for its style is applied on
    // top.
    return true;
}

void LiftByStyle(Projectile& projectile) {
    float& sinking = projectile.velocity.Y;
    switch (projectile.aiStyle) {
    case Style::Thrown:
        sinking -= 0.7f;
        // Tested after the lift, so the balloon hatches in the very pass that turns it upwards.
        // Until then it loses 20 extra ticks a pass like other thrown things.
        if (projectile.type == ProjectileID::GelBalloon && !NPC::unlockedSlimeRainbowSpawn && sinking < 0) {
            HatchRainbowSlime(projectile);
        } else {
            projectile.timeLeft -= 20;
        }
        break;
    case Style::Bouncer:
        // Wears down long lives only: 3001 falls to 2941 and then stays out of reach of this rule.
        if (projectile.timeLeft > 3000) {
            projectile.timeLeft -= 60;
        }
        sinking -= 0.5f;
        break;
    case Style::Flail:
        TurnUpward(projectile);
        // The turn comes first and the lift is added to it: sinking at 5 becomes -5, then -5.4. A
        // fall of 9 would give -9.4 and is held at -8.
        sinking = Max(sinking - 0.4f, -8.0f);
        break;
    case Style::Tombstone:
    case Style::Boulder:
        // A heavy fall is braked before the lift: 20 becomes 19.4, then 18.7. The rise is capped
        // at 10.
        if (sinking > 10) {
            sinking *= 0.97f;
        }
        sinking = Max(sinking - 0.7f, -10.0f);
        break;
    case Style::Yoyo:
        SkipOffSurface(projectile);
        // Sets a least upward speed, not a limit: a fall of 3 leaves at 8, a fall of 12 at 12.
        sinking = Min(sinking, -8.0f);
        break;
    }
}

} // namespace

void Shimmer(Projectile& projectile) {
    // The order matters because ShimmerByType changes the projectile as it tests it. The first
    // check has to shield those that must stay unmoved.
    if (IsUnmoved(projectile) || ShimmerByType(projectile)) {
        return;
    }
    using namespace ProjectileStyle;
    const int style = projectile.aiStyle;
    const bool wearsOut = IsAnyOf(style, {StraightFlyer, Explosive, Leaf});
    if (wearsOut || IsAnyOf(style, {FallingStar, BouncingBolt, MusicNote, FrostBolt, GemBolt, Flare, Bee, MagnetSphere,
                                    Nail, YoyoSpark, SuperStar, Slash})) {
        // Near the surface it can skip off, but one that is already deep is killed.
        if (IsDeep(projectile)) {
            projectile.Kill();
        } else if (SkipOffSurface(projectile) && wearsOut) {
            // The cap comes before the cost: 1000 ticks become 540, and 300 become 240. Each skip
            // shortens the life again, so it cannot bounce on shimmer for ever.
            projectile.timeLeft = Min(projectile.timeLeft, 600) - 60;
        }
    } else if (IsAnyOf(style, {Hook, SteeredMissile, Harpoon, RopeCoil, GroundSentry, FlameBurstTower, BallistaTower,
                               LightningAura, ExplosiveTrap, GolfBall, Kite})) {
        projectile.Kill();
    } else {
        // Styles that LiftByStyle does not list pass through with no change.
        LiftByStyle(projectile);
    }
}

} // namespace sod
