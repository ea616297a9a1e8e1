// How spells and the shots of staffs and creatures end: nearly all of them in a burst of dust.
#include "content/ids/DustID.h"
#include "content/ids/GoreID.h"
#include "content/ids/ProjectileSets.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "content/ids/TileID.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Gore.h"
#include "game/entities/views/Objects.h"
#include "game/entities/views/Shots.h"
#include "game/projectile/ProjectileStyles.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/death/Blasts.h"
#include "game/projectile/death/Deaths.h"
#include "game/state/TileSize.h"
#include "game/world/collision/TileContact.h"
#include "game/world/editing/KillTile.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace {

using namespace ProjectileAI;
using namespace ProjectileDeaths;
using namespace ProjectileID;

void PlayFizzle(const Projectile& shot) {
    Play(shot, SoundID::Item10);
}

void PlayIce(const Projectile& shot) {
    Play(shot, SoundID::Item27);
}

/// Dust over the box; `carry` is how much of the shot's speed it takes along.
struct Burst {
    // Zero in a Row that names no specks, so that EmitBurst asks for no dust.
    int count;
    DustLook dust;
    // Negative values throw the dust back: -0.2 of a velocity of 10 is 2 against the flight. At 1
    // it takes the full speed along.
    float carry = 0;
};

struct Row {
    // The list only refers to its numbers, which live as long as kRows because each row is written
    // in place there. A Row copied out of a temporary one would refer to numbers that are gone.
    std::initializer_list<int> types;
    // Null for a silent death; DieAsSpell checks before the call.
    void (*sound)(const Projectile&);
    Burst burst;
    /// Smaller dust that falls among the first.
    Burst specks{};
};

// Searched from the top by DieAsSpell, which stops at the first row with the type. A type listed
// here therefore does not reach DieInOwnWay.
const Row kRows[] = {
    {{BallofFire, FlamingJack},
     PlayFizzle,
     {20, {.type = DustID::Torch, .alpha = 100, .scale = 2, .pace = 2, .noGravity = true}, -0.2f},
     {20, {.type = DustID::Torch, .alpha = 100, .pace = 2}, -0.2f}},
    {{CursedFlameFriendly, CursedFlameHostile},
     PlayFizzle,
     {20, {.type = DustID::CursedTorch, .alpha = 100, .scale = 2, .pace = 2, .noGravity = true}, -0.2f},
     {20, {.type = DustID::CursedTorch, .alpha = 100, .pace = 2}, -0.2f}},
    {{BallofFrost},
     PlayFizzle,
     {20, {.type = DustID::IceTorch, .alpha = 100, .scale = 2, .pace = 2, .noGravity = true}, -0.2f},
     {20, {.type = DustID::IceTorch, .alpha = 100, .pace = 2}, -0.2f}},
    {{WaterBolt},
     PlayFizzle,
     {30, {.type = DustID::WaterMagic, .alpha = 100, .noGravity = true}, 0.1f},
     {30, {.type = DustID::WaterMagic, .alpha = 100, .scale = 0.5f}, 0.1f}},
    {{DemonSickle, DemonScythe},
     PlayFizzle,
     {30, {.type = DustID::Shadowflame, .alpha = 100, .scale = 1.7f, .noGravity = true}, 1},
     {30, {.type = DustID::Shadowflame, .alpha = 100}, 1}},
    {{HarpyFeather}, nullptr, {10, {.type = DustID::Shroomite}, 0.1f}},
    {{Stinger, QueenBeeStinger}, nullptr, {5, {.type = DustID::CorruptGibs, .scale = 1.5f, .noGravity = true}}},
    {{QuarterNote, EighthNote, TiedEighthNote},
     nullptr,
     {5, {.type = DustID::Shadowflame, .alpha = 80, .scale = 1.5f, .noGravity = true}}},
    {{Bee, Wasp, GiantBee}, nullptr, {6, {.type = DustID::Bee, .alpha = 50, .noGravity = true}, 1}},
    {{Blizzard}, PlayIce, {10, {.type = DustID::SnowflakeIce, .noGravity = true}}},
    {{NurseSyringeHurt},
     PlayDig,
     {10, {.type = DustID::TintableDust, .alpha = 100, .color = {20, 250, 20, 240}, .scale = 0.8f}}},
    {{NurseSyringeHeal},
     PlayDig,
     {10, {.type = DustID::TintableDust, .alpha = 100, .color = {250, 20, 120, 240}, .scale = 0.8f}}},
};

void EmitBurst(const Projectile& shot, const Burst& burst) {
    // The table is const and shared by all shots, so the speed goes into a copy. It is set even
    // for a carry of 0, so a speed written in the table would be lost.
    DustLook look = burst.dust;
    look.speed = shot.velocity * burst.carry;
    Emit(burst.count, shot, look);
}

/// Chips that either fly off large and weightless or drop small.
void Shatter(const Projectile& shot, int count) {
    PlayIce(shot);
    for (int i = 0; i < count; i++) {
        Dust& chip = Emit(shot, {.type = DustID::FrostBolt});
        // Two chips in three fly, so about 7 of 10 grow to 1.75 of their size and double their
        // speed, while the rest halve in size and keep their gravity.
        const bool flies = !OneIn(3);
        chip.scale *= flies ? 1.75f : 0.5f;
        if (flies) {
            chip.velocity *= 2;
            chip.noGravity = true;
        }
    }
}

/// One chip in two flies off; the others are left as they are.
void ShatterFrostBlast(const Projectile& blast) {
    PlayIce(blast);
    for (int i = 0; i < 10; i++) {
        Dust& chip = Emit(blast, {.type = DustID::FrostHydra});
        if (OneIn(2)) {
            chip.velocity *= 2;
            chip.noGravity = true;
            chip.scale *= 1.75f;
        }
    }
}

/// It stands lower than its box.
void ShatterHydra(const Projectile& hydra) {
    constexpr int kHeadroom = 16;
    PlayIce(hydra);
    // Begins 16 lower and is 16 shorter, so the lower edge stays where the box has it: of a box 80
    // high the lower 64 are filled.
    Emit(80, {hydra.position + Vector2(0, kHeadroom), hydra.width, hydra.height - kHeadroom},
         {.type = DustID::FrostHydra, .scale = 1.15f, .pace = 2, .noGravity = true});
}

void ShatterDagger(const Projectile& dagger) {
    PlayDig(dagger);
    for (int i = 0; i < 10; i++) {
        Emit(dagger, {.type = DustID::GoldMagic,
                      .alpha = 100,
                      .pace = 2,
                      .push = {0.0f, Main::rand().NextFloat() * -1.5f},
                      .fadeIn = 1,
                      .noGravity = true});
    }
}

void ShatterGem(const Projectile& bolt, int dustType) {
    PlayDig(bolt);
    Emit(15, bolt,
         {.type = dustType, .speed = bolt.oldVelocity, .alpha = 50, .scale = 1.5f, .pace = 0.5f, .noGravity = true});
}

void SplashIcewater(const Projectile& spit) {
    for (int i = 0; i < 20; i++) {
        // One draw settles size, pace, push and gravity together. Two drops in three float, at a
        // scale of 0.80 to 1.39; the heavy third gets 0.64 to 1.11, half the pace and half the
        // recoil.
        const bool floats = !OneIn(3);
        Emit(spit, {.type = DustID::IcyWater,
                    .alpha = Main::rand().Next(101),
                    .scale = (0.8f + Main::rand().Next(60) * 0.01f) * (floats ? 1.0f : 0.8f),
                    .pace = floats ? 1.0f : 0.5f,
                    .push = spit.oldVelocity * (floats ? -0.2f : -0.1f),
                    .noGravity = floats});
    }
}

/// Its block goes with it.
void BreakIceBlock(const Projectile& block) {
    // Below zero the block goes without sound or dust, but its tile is still cleared below.
    if (IceBlockView{block}.thaw() >= 0) {
        PlayIce(block);
        Emit(10, block, {.type = DustID::MagicIce});
    }
    const int x = ToInt(block.position.X) / kTileSize;
    const int y = ToInt(block.position.Y) / kTileSize;
    const Tile tile = Main::tile(x, y);
    // Checked first, so that a tile of another kind that stands there now is left alone.
    if (tile.active() && tile.type() == TileID::MagicalIceBlock) {
        WorldGen::KillTile(x, y);
    }
}

void ReleaseTinyEaters(const Projectile& bite) {
    SoundEngine::PlaySound(SoundID::NPCHit, bite.position);
    Emit(20, bite, {.type = DustID::EaterBite, .scale = 1.1f, .noGravity = true});
    Emit(30, bite, {.type = DustID::EaterBite, .scale = 0.8f, .pace = 2.5f, .noGravity = true});
    // Sound and dust come before this check and need no owner; the eaters are spawned on the
    // owner's machine alone.
    if (!IsOwnedHere(bite)) {
        return;
    }
    const int usual = Main::rand().Next(2, 5);
    // Usually 2 to 4; about one bite in a hundred frees 15.
    const int count = OneIn(100) ? 15 : usual;
    for (int i = 0; i < count; i++) {
        // Three quarters of the damage, so 40 becomes 30. The knockback is brought to a whole
        // number before it is a float again: 4 gives 1.4 and then 1.
        Projectile::NewProjectile(bite.GetProjectileSource_FromThis(), bite.position, Jitter(35, 0.2f), TinyEater,
                                  ToInt(ToFloat(bite.damage) * 0.75f), ToFloat(ToInt(bite.knockBack * 0.35f)),
                                  bite.owner);
    }
}

void SilenceStorm(const Projectile& storm) {
    // The shot keeps the sound's slot as a float. GetActiveSound may give null, and then there is
    // nothing to stop.
    if (ActiveSound* howl = SoundEngine::GetActiveSound(SlotId::FromFloat(StormView{storm}.sound()))) {
        howl->Volume = 0;
        howl->Stop();
    }
}

void Strike(const Projectile& shot) {
    Collision::HitTiles(shot.position, shot.velocity, shot.width, shot.height);
    PlayFizzle(shot);
}

/// A spark at the centre that flies up, and forward or back.
Dust& EmitSpark(const Projectile& shot, const DustLook& look) {
    Dust& spark = Emit(shot.Center(), look);
    // Adds to the speed that Emit gave: up to half of the shot's velocity forward or back, and 1
    // upwards. At a velocity of 10 that is -5 to 5 along the flight.
    spark.velocity += shot.velocity * (Main::rand().NextFloatDirection() * -0.5f) - Vector2::UnitY;
    return spark;
}

void ScatterFracture(const Projectile& shot) {
    Strike(shot);
    const int count = Main::rand().Next(4, 10);
    for (int i = 0; i < count; i++) {
        EmitSpark(
            shot,
            {.type = DustID::DungeonSpirit, .alpha = 100, .pace = 1.6f, .size = 2, .fadeIn = 0.5f, .noGravity = true});
    }
}

void ScatterPage(const Projectile& page) {
    Strike(page);
    const int count = Main::rand().Next(6, 12);
    for (int i = 0; i < count; i++) {
        Dust& spark = EmitSpark(page, {.type = DustID::BlueMagic,
                                       .alpha = 100,
                                       .color = Color(255, 255, 255, 0) * 0.3f,
                                       .pace = 1.6f,
                                       .size = 1,
                                       .fadeIn = 1.5f,
                                       .noGravity = true});
        // Slowed first, then moved on by five steps of the slowed speed, so the sparks begin
        // around the centre and not on it: a speed of 2 becomes 1.4 and moves the spark by 7.
        spark.velocity *= 0.7f;
        spark.position += spark.velocity * 5;
    }
    for (int i = 0; i < 3; i++) {
        const float size = 1 + 0.2f * Main::rand().NextFloatDirection();
        Gore::NewGoreDirect(page.position, {}, GoreID::PageScrap, size).velocity *= 4;
    }
}

void Crackle(const Projectile& shot) {
    PlayDig(shot);
    for (int i = 0; i < 15; i++) {
        Dust& spark =
            Emit(shot, {.type = DustID::Electric, .speed = shot.oldVelocity * 0.5f, .alpha = 50, .scale = 0.5f});
        // Two sparks in three float: they grow by half and lose half their speed. The others stay
        // as Emit made them.
        if (!OneIn(3)) {
            spark.scale *= 1.5f;
            spark.noGravity = true;
            spark.velocity *= 0.5f;
        }
    }
}

void BurnOut(const Projectile& fireball) {
    Play(fireball, SoundID::Item45);
    for (int i = 0; i < 20; i++) {
        // With a pace of 0 the motion comes from the push alone, a random one within a circle of
        // radius 6. Sizes run from 0.30 to 0.89.
        Emit(fireball, {.type = DustID::Fireworks,
                        .pace = 0,
                        .push = Main::rand().NextVector2Circular(6, 6),
                        .size = 0.5f + Main::rand().Next(-20, 40) * 0.01f,
                        .noGravity = true});
    }
}

// Takes the types whose end needs more than a row of kRows can hold, such as a draw for each dust,
// a tile to clear, a sound to stop or new shots. It runs after the table, and false means that
// nothing was done.
bool DieInOwnWay(const Projectile& shot) {
    switch (shot.type) {
    case IceBolt:
    case FrostBlastHostile:
        Shatter(shot, 10);
        return true;
    case FrostBoltSword:
    case FrostBoltStaff:
        Shatter(shot, 20);
        return true;
    case FrostBlastFriendly:
        ShatterFrostBlast(shot);
        return true;
    case FrostHydra:
        ShatterHydra(shot);
        return true;
    case MagicDagger:
        ShatterDagger(shot);
        return true;
    case SpiderHiver:
    case BabySpider:
        EmitVenom(shot, 5);
        return true;
    case AmberBolt:
        ShatterGem(shot, DustID::AmberBolt);
        return true;
    case IcewaterSpit:
        SplashIcewater(shot);
        return true;
    case IceBlock:
        BreakIceBlock(shot);
        return true;
    case EatersBite:
        ReleaseTinyEaters(shot);
        return true;
    case WeatherPainShot:
    case SiegeApprenticeStorm:
        SilenceStorm(shot);
        return true;
    case SkyFracture:
        ScatterFracture(shot);
        return true;
    case BookStaffShot:
        ScatterPage(shot);
        return true;
    case ThunderStaffShot:
        Crackle(shot);
        return true;
    case HoundiusShootiusFireball:
        BurnOut(shot);
        return true;
    default:
        return false;
    }
}

} // namespace

// Tries the gem bolts, then the table, then DieInOwnWay, and returns true for the first that fits.
// False leaves the shot untouched.
bool DieAsSpell(Projectile& projectile) {
    // The limit keeps shots of the same style with higher ids out of the sum below.
    if (projectile.aiStyle == ProjectileStyle::GemBolt && projectile.type <= DiamondBolt) {
        // The dust ids and the bolt ids must list the gems in the same order without gaps: the
        // bolt two after AmethystBolt gets the dust two after GemAmethyst.
        ShatterGem(projectile, DustID::GemAmethyst + projectile.type - AmethystBolt);
        return true;
    }
    for (const Row& row : kRows) {
        if (std::ranges::find(row.types, projectile.type) != row.types.end()) {
            if (row.sound != nullptr) {
                row.sound(projectile);
            }
            EmitBurst(projectile, row.burst);
            EmitBurst(projectile, row.specks);
            return true;
        }
    }
    return DieInOwnWay(projectile);
}

} // namespace sod
