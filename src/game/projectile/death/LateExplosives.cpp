// Cluster shells, small nukes, the bombs that fill or drain, and the one that digs a tunnel.
#include "base/utils/Angles.h"
#include "base/utils/AnyOf.h"
#include "content/ids/DustID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Gore.h"
#include "game/entities/ProjectilePool.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/death/Blasts.h"
#include "game/projectile/death/Deaths.h"
#include "game/world/editing/CellActions.h"
#include "game/world/editing/TilePlotting.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace {

using namespace ProjectileAI;
using namespace ProjectileDeaths;
using namespace ProjectileID;

// Cluster shells.

void BurstCluster(Projectile& shell, int fragment, bool isGrenade = false) {
    // One shell breaks into this many fragments, and the angle between them follows from it: a
    // full turn over 6 is 60 degrees.
    constexpr int kFragments = 6;
    shell.Resize(22, 22);
    Play(shell, isGrenade ? SoundID::Item62 : SoundID::Item14);
    EmitSmoke(shell, 30, 1.5f, 1.4f);
    Emit(40, shell, {.type = DustID::GoldFlame, .alpha = 100, .scale = 3.5f, .pace = 7, .noGravity = true});
    Emit(40, shell, {.type = DustID::GoldFlame, .alpha = 100, .scale = 1.3f, .pace = 4, .noGravity = true});
    Emit(8, shell, {.type = DustID::Electric, .alpha = 100, .scale = 1.3f, .pace = 4, .noGravity = true});
    PuffClouds(shell.position, 0.8f);
    // The sound, dust and clouds above run whether or not the shell is owned here. The fragments
    // are real projectiles, so they come after this check; without it, each machine that runs the
    // burst would add its own six.
    if (!IsOwnedHere(shell)) {
        return;
    }
    // The random start angle is drawn once for the whole ring, so the fragments stay evenly spaced
    // while the ring as a whole is turned differently each time.
    const float start = Main::rand().NextFloat() * MathHelper::TwoPi;
    for (int i = 0; i < kFragments; i++) {
        const Vector2 way = Utils::ToRotationVector2(start + MathHelper::TwoPi * ToFloat(i) / kFragments);
        // The speed along the ray lies between 4 and 6, and taking away UnitY lifts the fragment
        // by one, as Y grows downwards. One sent straight up leaves at 5 to 7, one sent straight
        // down at 3 to 5.
        const Vector2 velocity = way * (4 + 2 * Main::rand().NextFloat()) - Vector2::UnitY;
        const int slot = Projectile::NewProjectile(shell.GetProjectileSource_FromThis(), shell.Center(), velocity,
                                                   fragment, shell.damage / 2, 0, shell.owner);
        // Takes 0 to 29 ticks off each fragment's life, so that the six don't all run out on the
        // same tick.
        Main::projectile[slot].timeLeft -= Main::rand().Next(30);
    }
}

// Uses the same box and the same dusts as the shell, in smaller numbers and sizes. It spawns no
// projectiles of its own, so a cluster ends after one generation of fragments.
void BurstFragment(Projectile& fragment) {
    fragment.Resize(22, 22);
    Play(fragment, SoundID::Item62);
    EmitSmoke(fragment, 15, 0.8f, 0.5f);
    Emit(5, fragment, {.type = DustID::GoldFlame, .alpha = 100, .scale = 2.5f, .pace = 2.5f, .noGravity = true});
    Emit(5, fragment, {.type = DustID::GoldFlame, .alpha = 100, .scale = 1.1f, .pace = 2, .noGravity = true});
    Emit(3, fragment, {.type = DustID::Electric, .alpha = 100, .scale = 1.1f, .pace = 2, .noGravity = true});
    for (const Vector2 diagonal : kDiagonals) {
        // Each diagonal rolls for itself, so a fragment can leave several clouds or none at all.
        if (OneIn(5)) {
            PuffCloud(fragment.position, 0.2f, diagonal / 2, 0.65f);
        }
    }
}

// Small nukes.

Vector2 Outward(const Projectile& nuke, const Dust& dust) {
    // Dust lying exactly on the centre has no direction to normalise, so it is sent straight up
    // instead.
    return (dust.position - nuke.Center()).SafeNormalize(-Vector2::UnitY);
}

/// Black smoke, of which one half is small and lingers.
void EmitBlackSmoke(const Projectile& shot, int count, const std::function<Vector2(const Dust&)>& velocity) {
    for (int i = 0; i < count; i++) {
        Dust& smoke = Emit(shot, {.type = DustID::Smoke, .alpha = 100, .color = Color::Black * 0.9f, .scale = 2});
        // The callback runs once the dust exists, because it needs the dust's own state: BurstNuke
        // works from where the dust was placed, BurstScarab from the speed that Emit gave it.
        smoke.velocity = velocity(smoke);
        if (OneIn(2)) {
            smoke.scale = 0.5f;
            smoke.fadeIn = 1 + Main::rand().Next(10) * 0.1f;
            smoke.color = Color::Black * 0.8f;
        }
    }
}

// Each call throws three torch dusts: a fast flame, a slow spark and a blaze. The flag decides
// whether the blaze shoots off weightless or drops as a small ember.
void EmitNuclearFire(const Projectile& nuke, bool flies) {
    const Vector2 lift(0, 1.5f);
    Dust& flame = Emit(nuke, {.type = DustID::Torch, .alpha = 100, .fadeIn = 1.4f, .noGravity = true});
    // The outward speed is 5.5 to 11.5 in steps of 0.1. The lift is taken off afterwards, so it
    // stays 1.5 whatever the speed.
    flame.velocity = Outward(nuke, flame) * (5.5f + Main::rand().Next(61) * 0.1f) - lift;

    Dust& spark = Emit(nuke, {.type = DustID::Torch, .alpha = 100, .size = 0.6f});
    // Here half the lift goes in before the multiplication and so grows with the speed: 0.75 times
    // 1.5 to 1.9 gives a rise of about 1.1 to 1.4.
    spark.velocity = (Outward(nuke, spark) - lift / 2) * (1.5f + Main::rand().Next(5) * 0.1f);

    Dust& blaze = Emit(nuke, {.type = DustID::Torch, .alpha = 100, .scale = 1.5f, .fadeIn = 1.2f, .noGravity = flies});
    blaze.velocity = Outward(nuke, blaze) * (3 + Main::rand().Next(21) * 0.2f) - lift;
    if (flies) {
        // The first velocity is scaled by 2 to 2.8 and lifted again. A blaze thrown sideways at 3
        // starts as (3, -1.5), and with a factor of 2 becomes (6, -4.5).
        blaze.velocity = blaze.velocity * (2 + Main::rand().Next(5) * 0.2f) - lift;
    } else {
        // Overrides the size and fade-in set when the blaze was emitted.
        blaze.scale = 0.4f;
        blaze.fadeIn = 0;
    }
}

void BurstNuke(Projectile& nuke, bool isGrenade = false) {
    constexpr int kRingSparks = 11;
    SoundEngine::PlaySound(isGrenade ? SoundID::Item62 : SoundID::Item14, nuke.Center());
    // The smoke and fire below are emitted from the nuke itself, so the box is set to its blast
    // size before them.
    nuke.Resize(50, 50);
    EmitBlackSmoke(nuke, 50, [&](const Dust& smoke) {
        return Outward(nuke, smoke) * (2 + Main::rand().Next(5) * 0.1f) - Vector2(0, 1.5f);
    });
    for (int i = 0; i < 30; i++) {
        // Even rounds fly and odd ones fall, which makes fifteen of each.
        EmitNuclearFire(nuke, i % 2 == 0);
    }
    for (int ring = 1; ring <= 3; ring++) {
        const float start = Main::rand().NextFloat() * MathHelper::TwoPi;
        for (int i = 0; i < kRingSparks; i++) {
            const Vector2 way = Utils::ToRotationVector2(start + MathHelper::TwoPi * ToFloat(i) / kRingSparks);
            // Flattens the circle to 0.4 of its height, then gives it a quarter turn, so (1, 0)
            // becomes (0, -1) and (0, 0.4) becomes (0.4, 0). The ring ends up tall and narrow.
            const Vector2 squashed = (way * Vector2(1, 0.4f)).RotatedBy(-ToDouble(MathHelper::PiOver2));
            // The random factor of 0.2 to 2.2 is multiplied by the ring's number, so the third
            // ring can spread three times as far as the first.
            const Vector2 push = squashed * ((2 * Main::rand().NextFloat() + 0.2f) * ToFloat(ring));
            Emit(nuke, {.type = DustID::Torch,
                        .alpha = 100,
                        .pace = 0,
                        .push = (push - Vector2(0, 0.8f * ToFloat(ring))) * 2,
                        .place = nuke.Center(),
                        .fadeIn = 1.8f,
                        .noGravity = true});
        }
        PuffClouds(nuke.position, ToFloat(ring) / 3);
    }
    // Done after all the dust, which needs the larger box. Code that runs after the burst finds a
    // box of 10 by 10.
    nuke.Resize(10, 10);
}

// Bombs that fill an area, or drain it.

struct Filling {
    int dust;
    float largeScale;
    float smallScale;
    float radius;
    // A plain function pointer, called with a cell and nothing else. It can't capture the centre
    // or radius, which is why Fill passes them through DelegateMethods.
    bool (*action)(int x, int y);
    float largePace = 7;
    float smallPace = 4;
    /// The dust splashes up instead of dropping.
    bool splashes = false;
};

// Carriers of one substance share a case, so a rocket, grenade, mine or bomb of the same kind
// fills alike. An empty result means that the type is no filler.
std::optional<Filling> FillingOf(int type) {
    using namespace DelegateMethods;
    // clang-format off
    switch (type) {
    case WetRocket: case WetGrenade: case WetMine: case WetSnowmanRocket: case WetBomb:
        return Filling{.dust = Dust::dustWater(), .largeScale = 2.2f, .smallScale = 1.3f, .radius = 3,
                       .action = SpreadWater, .splashes = true};
    case LavaRocket: case LavaGrenade: case LavaMine: case LavaSnowmanRocket: case LavaBomb:
        // The values are positional and follow the order of Filling's fields, so a field inserted
        // in the middle would shift them.
        return Filling{DustID::Lava, 1.2f, 0.3f, 3, SpreadLava};
    case HoneyRocket: case HoneyGrenade: case HoneyMine: case HoneySnowmanRocket: case HoneyBomb:
        return Filling{DustID::Honey, 2.2f, 1.3f, 3, SpreadHoney};
    case DryRocket: case DryGrenade: case DryMine: case DrySnowmanRocket: case DryBomb:
        return Filling{DustID::Smoke, 1.2f, 0.3f, 3.5f, SpreadDry};
    case DirtBomb: case DirtStickyBomb:
        // Dirt is thrown at 4 and 2 instead of the default 7 and 4.
        return Filling{DustID::Dirt, 2.2f, 1.3f, 4.2f, SpreadDirt, 4, 2, true};
    default:
        return std::nullopt;
    }
    // clang-format on
}

void Fill(const Projectile& bomb, const Filling& filling) {
    Point cell = bomb.Center().ToTileCoordinates();
    // The margin of one cell keeps the look at the cell above, and the step up to it, within the
    // world.
    if (!WorldGen::InWorld(cell.X, cell.Y, 1)) {
        return;
    }
    const Tile middle = Main::tile(cell.X, cell.Y);
    // A bomb resting on a half block can have its centre in that block's own cell. If nothing
    // solid lies above, the fill starts one cell higher, for example at (100, 49) instead of (100,
    // 50).
    if (middle.active() && middle.halfBrick() && !WorldGen::SolidOrSlopedTile(cell.X, cell.Y - 1)) {
        cell.Y--;
    }
    // Both values must be set before the plotting starts, and after the step up, so that the
    // distance is measured from the cell where the fill begins.
    DelegateMethods::v2_1 = Vector2(cell.X, cell.Y);
    DelegateMethods::f_1 = filling.radius;
    Utils::PlotTileArea(cell.X, cell.Y, filling.action);
}

/// False for a type that does not fill.
bool BurstFilling(Projectile& bomb) {
    const std::optional<Filling> found = FillingOf(bomb.type);
    // Nothing has been touched yet, so the caller can treat false as a projectile that isn't
    // handled here.
    if (!found) {
        return false;
    }
    const Filling& filling = *found;
    const bool isGrenade = IsAnyOf(bomb.type, {WetGrenade, LavaGrenade, HoneyGrenade, DryGrenade});
    bomb.Resize(22, 22);
    Play(bomb, isGrenade ? SoundID::Item62 : SoundID::Item14);
    EmitSmoke(bomb, 30, 1.5f, 1.4f);
    // Negative Y points up, and the rise scales with the pace: water's large drops get -1.2 * 7 =
    // -8.4 and its small ones -4.8.
    const float rise = filling.splashes ? -1.2f : 0.0f;
    Emit(80, bomb,
         {.type = filling.dust,
          .alpha = 100,
          .scale = filling.largeScale,
          .pace = filling.largePace,
          .push = {0.0f, rise * filling.largePace},
          .noGravity = filling.splashes});
    Emit(80, bomb,
         {.type = filling.dust,
          .alpha = 100,
          .scale = filling.smallScale,
          .pace = filling.smallPace,
          .push = {0.0f, rise * filling.smallPace}});
    PuffClouds(bomb.position, 0.4f);
    PuffClouds(bomb.position, 0.8f);
    // The effects above run everywhere, but a mere client must not change the cells. The scarab
    // differs here: its tunnel is dug by the owner.
    if (!Main::NetClientOnly()) {
        Fill(bomb, filling);
    }
    return true;
}

// The scarab's tunnel.

void DigTunnel(Projectile& scarab, Point way) {
    // Far larger than the box of cells passed with it, so the box of three by three sets the
    // tunnel's width, not the distance.
    constexpr int kRadius = 9999;
    // A diagonal step is about 1.41 times as long as a straight one, so 15 of them reach about as
    // far as 21.
    const int length = way.X != 0 && way.Y != 0 ? 15 : 21;
    const Point start = scarab.Center().ToTileCoordinates();
    const auto ForEachStep = [&](auto act) {
        bool any = false;
        for (int step = 0; step < length; step++) {
            const Point cell(start.X + way.X * step, start.Y + way.Y * step);
            // The margin of 2 keeps the neighbours one cell to each side within the world. The |=
            // doesn't stop at the first success, so the act runs on each step that passes the
            // check, which the second pass relies on.
            any |= WorldGen::InWorld(cell.X, cell.Y, 2) && act(cell.ToWorldCoordinates(), cell);
        }
        return any;
    };
    // The walls are judged over the whole length before any tile is broken, and a single yes
    // counts for all steps. Joining the two passes would let the answer change along the way.
    const bool breaksWalls = ForEachStep([&](Vector2 middle, Point cell) {
        return scarab.ShouldWallExplode(middle, kRadius, cell.X - 1, cell.X + 1, cell.Y - 1, cell.Y + 1);
    });
    ForEachStep([&](Vector2 middle, Point cell) {
        scarab.ExplodeTiles(middle, kRadius, cell.X - 1, cell.X + 1, cell.Y - 1, cell.Y + 1, breaksWalls);
        return false;
    });
}

void BurstScarab(Projectile& scarab) {
    constexpr int kRingSparks = 13;
    // Read once, so that the sparks, the clouds and the tunnel all follow the same direction.
    const Point way = scarab.GetScarabBombDigDirectionSnap8();
    const Vector2 ahead(way.X, way.Y);
    // The sparks are described as if the scarab dug upwards and are then turned. For up the turn
    // is zero; for right it is a quarter turn, which makes (4, 0) of a push of (0, -4).
    const double turn = ToDouble(ahead.ToRotation() + MathHelper::PiOver2);
    const bool isStraight = way.X == 0 || way.Y == 0;
    SoundEngine::PlaySound(SoundID::Item14, scarab.Center());
    scarab.Resize(80, 80);
    EmitBlackSmoke(scarab, 60, [](const Dust& smoke) { return (smoke.velocity - Vector2(0, 0.5f)) * 1.2f; });
    const auto ThrowAhead = [&](const DustLook& look) {
        Dust& spark = Emit(scarab, look);
        // The push is already part of the velocity here, so the spread and the push turn together.
        spark.velocity = spark.velocity.RotatedBy(turn);
    };
    for (int i = 0; i < 30; i++) {
        ThrowAhead({.type = DustID::BlueTorch,
                    .alpha = 100,
                    .pace = 8,
                    .push = {0.0f, -4.0f},
                    .fadeIn = 1.2f,
                    .noGravity = true});
        ThrowAhead({.type = DustID::BlueTorch, .alpha = 100, .scale = 1.5f, .pace = 2, .push = {0.0f, -1.5f}});
        ThrowAhead({.type = DustID::BlueTorch,
                    .alpha = 100,
                    .scale = 1.5f,
                    .pace = 4,
                    .push = {0.0f, -4.0f},
                    .fadeIn = 2,
                    .noGravity = true});
    }
    for (int ring = 1; ring <= 3; ring++) {
        const float start = Main::rand().NextFloat() * MathHelper::TwoPi;
        for (int i = 0; i < kRingSparks; i++) {
            const Vector2 round = Utils::ToRotationVector2(start + MathHelper::TwoPi * ToFloat(i) / 12);
            const Vector2 push = round * Vector2(0.7f, 0.3f) * (0.6f * Main::rand().NextFloat() + ToFloat(ring)) -
                                 Vector2(0, 0.8f * ToFloat(ring));
            // On a diagonal, ahead is about 1.41 long, so its smaller range of 5 to 12 covers
            // about 7 to 17, close to the 6 to 17 of a straight dig.
            const float reach = isStraight ? 6 + Main::rand().NextFloat() * 11 : 5 + Main::rand().NextFloat() * 7;
            Emit(scarab, {.type = DustID::BlueTorch,
                          .alpha = 100,
                          .pace = 0,
                          .push = push.RotatedBy(turn) + ahead * reach,
                          .place = scarab.Center(),
                          .fadeIn = 2,
                          .noGravity = true});
        }
    }
    for (const Vector2 diagonal : kDiagonals) {
        // Normalising keeps the clouds' forward speed at 3 on a diagonal too, where it would
        // otherwise be about 4.2.
        PuffCloud(scarab.Center() - Vector2(20, 20), 0.5f, ahead.SafeNormalize(Vector2::Zero) * 3 + diagonal * 0.2f);
    }
    scarab.Resize(10, 10);
    if (IsOwnedHere(scarab)) {
        DigTunnel(scarab, way);
    }
}

} // namespace

// Returns whether the type was dealt with. Types without a case go on to BurstFilling, whose
// answer is passed back, so a filler that is also given a case here would no longer fill.
bool DieAsLateExplosive(Projectile& bomb) {
    // clang-format off
    switch (bomb.type) {
    case ClusterRocketI: case ClusterGrenadeI: case ClusterMineI:
        // The last argument changes nothing but the sound.
        BurstCluster(bomb, ClusterFragmentsI, bomb.type == ClusterGrenadeI);
        return true;
    case ClusterRocketII: case ClusterGrenadeII: case ClusterMineII:
        BurstCluster(bomb, ClusterFragmentsII, bomb.type == ClusterGrenadeII);
        return true;
    case ClusterSnowmanRocketI:
        BurstCluster(bomb, ClusterSnowmanFragmentsI);
        return true;
    case ClusterSnowmanRocketII:
        BurstCluster(bomb, ClusterSnowmanFragmentsII);
        return true;
    case ClusterFragmentsI: case ClusterFragmentsII: case ClusterSnowmanFragmentsI: case ClusterSnowmanFragmentsII:
        BurstFragment(bomb);
        return true;
    case MiniNukeRocketI: case MiniNukeMineI: case MiniNukeRocketII: case MiniNukeMineII:
    case MiniNukeSnowmanRocketI: case MiniNukeSnowmanRocketII:
        BurstNuke(bomb);
        return true;
    case MiniNukeGrenadeI: case MiniNukeGrenadeII:
        BurstNuke(bomb, true);
        return true;
    case ScarabBomb:
        BurstScarab(bomb);
        return true;
    default:
        return BurstFilling(bomb);
    }
    // clang-format on
}

} // namespace sod
