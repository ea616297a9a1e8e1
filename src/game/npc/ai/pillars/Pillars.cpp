// The four celestial pillars. They hang over the ground and cannot be hurt while their shields are up; three of them
// keep their target busy, each in its own way. A beaten pillar crumbles for three seconds.
#include "base/utils/Interpolation.h"
#include "content/ids/DustID.h"
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Dust.h"
#include "game/entities/views/Events.h"
#include "game/npc/ai/Behaviours.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/state/RandomUtils.h"
#include "game/state/TileSize.h"
#include "game/state/WorldModes.h"
#include "game/world/collision/LineOfSight.h"
#include "game/world/collision/SolidQueries.h"
#include "game/worldgen/biomes/Survey.h"

namespace sod {
namespace {

constexpr float kFight = 1080;

struct Pillar : PillarView<NPC> {
    float& bobTicks() const { return npc.ai[0]; }
    bool IsCrumbling() const { return npc.ai[2] == 1; }
};

struct Kind {
    int type;
    // Points at the live strength, so the table can be built once and still show the present
    // value.
    const int* shield;
    int crumbleDust;
    int rimDust;
    Color rimColor;
};

// Gives null for a type that is not among the four, and callers have to cope: Crumble then uses
// torch dust, and the main routine leaves the pillar's protection as it is.
const Kind* KindOf(int type) {
    static const Array<Kind, 4> kKinds{
        Kind{NPCID::LunarTowerVortex, &NPC::ShieldStrengthTowerVortex, DustID::Vortex, DustID::Vortex, Color::Black},
        Kind{NPCID::LunarTowerStardust, &NPC::ShieldStrengthTowerStardust, DustID::IceTorch, DustID::IceTorch, {}},
        Kind{NPCID::LunarTowerNebula, &NPC::ShieldStrengthTowerNebula, DustID::PinkTorch, DustID::PinkTorch,
             Color::Black},
        Kind{NPCID::LunarTowerSolar, &NPC::ShieldStrengthTowerSolar, DustID::Flare, DustID::Torch, {}},
    };
    const auto kind = std::ranges::find(kKinds, type, &Kind::type);
    return kind == kKinds.end() ? nullptr : &*kind;
}

/// A point that far from the middle, in shares of the pillar's size, and hardly ever right above it.
Vector2 Around(const NPC& npc, Vector2 reach, double spread) {
    return npc.Center() + Utils::RotatedByRandom({0, 1}, spread) * npc.Size() * reach;
}

// Both are angles in radians counted from straight down: 240 degrees and 120 degrees.
constexpr double kNearlyAllRound = 4.18879;
constexpr double kSideways = 2.0944;

// Covers the lower half of the pillar. Callers put the dust somewhere else at once and keep only
// the random velocity it was born with.
Dust& SideDust(const NPC& npc, int type) {
    return Dust::NewDustDirect(npc.Left(), npc.width, npc.height / 2, type);
}

/// One of three layers of light that rise from the top, each narrower than the last.
Dust& RimDust(const NPC& npc, int type, int layer) {
    // The corner moves in as the width shrinks, which keeps the layers centred: layer 0 runs from
    // -0.33 to 0.33 of the width, layer 2 from -0.11 to 0.11.
    const Vector2 corner = npc.Top() + Vector2(npc.width * (0.11f * layer - 0.33f), -20);
    Dust& dust = Dust::NewDustDirect(corner, ToInt(npc.width * (0.66f - 0.22f * layer)), 20, type);
    // The sign is forced, so the light always rises. Higher layers are faster: with no other
    // motion, layer 0 climbs at 4 and layer 2 at 6.
    dust.velocity = {0, -Abs(dust.velocity.Y - layer + npc.velocity.Y - 4)};
    dust.noGravity = true;
    dust.fadeIn = 1;
    dust.scale = 1 + Main::rand().NextFloat() + layer * 0.3f;
    return dust;
}

void DropChip(const NPC& npc, double spread) {
    Dust& chip = SideDust(npc, DustID::MarblePot);
    const float reach = (0.8f + 0.2f * Main::rand().NextFloat()) / 2;
    chip.position = Around(npc, Vector2(reach), spread);
    chip.velocity = {0, Abs(chip.velocity.Y) * 0.25f};
}

void BurstFromInside(const NPC& npc, int type, float progress) {
    const Vector2 from = Around(npc, Vector2(0.7f * Main::rand().NextFloat()), kNearlyAllRound);
    // Between 1 and 3 at first. The progress adds up to about 3.3 by the time the bursts stop, so
    // they grow more violent as the pillar falls apart.
    const float force = 1 + 2 * Main::rand().NextFloat() + progress * 4;
    for (int mote = 0; mote < 6; ++mote) {
        Dust& dust = Dust::NewDustDirect(from, 4, 4, type);
        dust.velocity = {dust.velocity.X * force, -Abs(dust.velocity.Y) * force};
        dust.noGravity = true;
        dust.fadeIn = 1;
        dust.scale = 1.5f + Main::rand().NextFloat() + mote * 0.13f;
    }
    SoundEngine::PlaySound(SoundID::NPCHit, from, OneIn(2) ? 1 : 18);
}

// The effects thin out in steps: the wide light stops at tick 120, and at 150 everything else
// does, so the last half second is left to the fading body.
void ShedLight(const NPC& npc, int type, float ticks) {
    constexpr float kCrumbleTicks = 180;
    const float progress = ticks / kCrumbleTicks;
    if (ticks < 120 && OneIn(5)) {
        for (int layer = 0; layer < 3; ++layer) {
            Dust& dust = SideDust(npc, type);
            const float reach = 0.8f * (0.8f + 0.2f * Main::rand().NextFloat());
            dust.position = Around(npc, Vector2(1.5f, 1.1f) * reach, kNearlyAllRound);
            dust.velocity = {0, -3 * Abs(dust.velocity.Y - layer + npc.velocity.Y - 4)};
            dust.noGravity = true;
            dust.fadeIn = 1;
            dust.scale = 1 + Main::rand().NextFloat() + layer * 0.3f;
        }
    }
    if (ticks >= 150) {
        return;
    }
    for (int layer = 0; layer < 3; ++layer) {
        if (OneIn(4)) {
            RimDust(npc, type, layer).velocity.Y *= 1 + progress * 0.5f;
        }
    }
    if (OneIn(5)) {
        for (int burst = 0; burst < 3; ++burst) {
            BurstFromInside(npc, type, progress);
        }
    }
    if (!OneIn(3)) {
        DropChip(npc, kNearlyAllRound);
    }
}

void Crumble(Pillar pillar, const Kind* kind) {
    constexpr float kSinking = 0.25f;
    NPC& npc = pillar.npc;
    npc.dontTakeDamage = true;
    // Turns whatever motion is left into a fall of the same speed, so a pillar that was bobbing
    // upwards does not go on rising. The speed then moves by 0.02 a tick toward a slow sinking of
    // 0.25.
    npc.velocity = {0, npc.velocity.Length()};
    if (npc.velocity.Y < kSinking) {
        npc.velocity.Y += 0.02f;
    }
    if (npc.velocity.Y > kSinking) {
        npc.velocity.Y -= 0.02f;
    }

    const float ticks = ++pillar.ticks();
    if (ticks > 120) {
        // Fades over the last second: tick 150 gives 127 and tick 180 gives 255, when it is
        // invisible and dies.
        npc.alpha = ToInt(Clamp((ticks - 120) / 60 * 255, 0, 255));
    }
    ShedLight(npc, kind == nullptr ? DustID::Torch : kind->crumbleDust, ticks);
    // Sounds at ticks 1, 61 and 121, once for each second of the crumbling.
    if (ToInt(ticks) % 60 == 1) {
        SoundEngine::PlaySound(SoundID::NPCKilled, npc.Center(), 22);
    }
    if (ticks >= 180) {
        // The life goes to zero before the death effects and the death check, which act on it.
        npc.life = 0;
        npc.HitEffect(0, 1337);
        npc.checkDead();
    }
}

// A count of 0 means no pulse. Once something has set it to 1, it runs up to 120 and falls back to
// 0. This must be called before dontTakeDamage is updated, because a difference between the old
// flag and the new state is how it notices that the shield has just changed; that sound then takes
// the place of the ordinary one.
void PulseShield(Pillar pillar, bool isShielded) {
    constexpr float kPulseTicks = 120;
    NPC& npc = pillar.npc;
    if (pillar.pulseTicks() <= 0) {
        return;
    }
    if (isShielded != npc.dontTakeDamage) {
        SoundEngine::PlaySound(SoundID::NPCDeath58, npc.position);
    } else if (pillar.pulseTicks() == 1) {
        SoundEngine::PlaySound(SoundID::NPCDeath3, npc.position);
    }
    if (++pillar.pulseTicks() > kPulseTicks) {
        pillar.pulseTicks() = 0;
    }
}

/// Hangs ten to twenty cells over the ground, and never below the surface of an ordinary world.
void KeepHeight(NPC& npc) {
    const Point cell = npc.Bottom().ToTileCoordinates();
    if (WorldGen::InWorld(cell.X, cell.Y, 20)) {
        const auto groundWithin = [&](int depth) { return Survey::FindSolid(cell, Searches::Down(depth)); };
        if (const std::optional<Point> near = groundWithin(10)) {
            // The closer the ground, the faster it rises: 4 cells away gives 0.9 a tick, and 10
            // cells gives nothing, so it comes to rest gently at the edge of the band.
            npc.position.Y -= 1.5f * (1 - (near->Y - cell.Y) / 10.0f);
        } else if (!groundWithin(20)) {
            const std::optional<Point> far = groundWithin(30);
            // Sinks by the same rule from the other side: ground 25 cells down gives 0.75 a tick,
            // and none within 30 gives the full 1.5.
            npc.position.Y += 1.5f * (far ? Utils::GetLerpValue(20.0f, 30.0f, ToFloat(far->Y - cell.Y), true) : 1);
        }
    }
    // The bottom is held at least 100 pixels above the surface line. Unlike the drift before it,
    // this applies at once. Remix and "get good" worlds are exempt.
    const float lowest = ToFloat(Main::worldSurface * kTileSize) - 100;
    if (!Main::remixWorld && !Main::getGoodWorld && npc.Bottom().Y > lowest) {
        npc.position.Y = lowest - npc.height;
    }
}

void Bob(Pillar pillar) {
    constexpr float kBobTicks = 300;
    NPC& npc = pillar.npc;
    // The velocity is written anew each tick, a wave of 0.5 up and down over 300 ticks. KeepHeight
    // therefore shifts the position instead, as a change of velocity would be lost in the next
    // tick.
    npc.velocity = {0.0f, 0.5f * std::sin(MathHelper::TwoPi * pillar.bobTicks() / kBobTicks)};
    KeepHeight(npc);
    if (++pillar.bobTicks() >= kBobTicks) {
        pillar.bobTicks() = 0;
        npc.netUpdate = true;
    }
}

void Glimmer(const NPC& npc, const Kind& kind) {
    if (OneIn(5)) {
        DropChip(npc, kSideways);
    }
    for (int layer = 0; layer < 3; ++layer) {
        if (OneIn(5)) {
            RimDust(npc, kind.rimDust, layer).color = kind.rimColor;
        }
    }
}

void OpenPortal(const NPC& npc, Vector2 at, int type = ProjectileID::VortexVortexPortal, float knockBack = 0) {
    Shoot(npc, at, {}, {.type = type, .damage = 0, .knockBack = knockBack});
}

/// Right over a player who hides behind blocks. With enough creatures about, lightning takes the portal's place.
void FlushOut(const NPC& npc, int creatures) {
    constexpr int kEnough = 14;
    Point cell = npc.TargetPlayer().Top().ToTileCoordinates();
    // Climbs from the player's head until it meets a solid cell, for ten cells at most, and stops
    // at row 10, short of the top of the world.
    for (int step = 0; step < 10 && cell.Y >= 11 && !WorldGen::SolidTile(cell); ++step) {
        --cell.Y;
    }
    if (creatures < kEnough) {
        // With cells of 16 pixels, 24 is the middle of the cell below the one that stopped the
        // search, so the portal opens in the air under the ceiling. The lightning starts higher,
        // one pixel below it.
        OpenPortal(npc, cell.ToWorldCoordinates(8, 24));
    } else {
        OpenPortal(npc, cell.ToWorldCoordinates(8, 17), ProjectileID::VortexVortexLightning, 1);
    }
}

// Measures a square, edges included: with a reach of 8, a cell 8 away on both axes is still
// within.
bool IsWithin(Point cell, Point middle, int reach) {
    return Abs(cell.X - middle.X) <= reach && Abs(cell.Y - middle.Y) <= reach;
}

/// In free air near the player, but not on top of him.
void OpenPortalNearby(const NPC& npc) {
    const Point player = CenterTile(npc.TargetPlayer());
    for (int attempt = 0; attempt < 100; ++attempt) {
        const int x = RandomBetween(player.X - 20, player.X + 20);
        const int y = RandomBetween(player.Y - 20, player.Y + 20);
        const Tile tile = Main::tile(x, y);
        // Wants a spot more than 8 cells from the player and 3 from the pillar on at least one
        // axis, without lava and with a free square of five by five cells around it. After 100
        // misses it gives up, and since the caller has already set the timer, the next try has to
        // wait as usual.
        if (!IsWithin({x, y}, player, 8) && !IsWithin({x, y}, CenterTile(npc), 3) && !tile.nactive() && !tile.lava() &&
            !Collision::SolidTiles(x - 2, x + 2, y - 2, y + 2) && HasLineToTarget(npc)) {
            OpenPortal(npc, Point(x, y).ToWorldCoordinates(8, 8));
            return;
        }
    }
}

void AttackWithVortices(Pillar pillar, float distance, float below) {
    const NPC& npc = pillar.npc;
    const int small = NPC::CountNPCS(NPCID::VortexLarva) + NPC::CountNPCS(NPCID::VortexHornet);
    const int queens = NPC::CountNPCS(NPCID::VortexHornetQueen);
    // A player behind cover is dealt with first, at up to three times the fighting range and after
    // a shorter wait of one to three seconds. If neither case applies the timer stays at 0, so the
    // pillar tests again in the next tick.
    if (distance < 3 * kFight && !HasLineToTarget(npc)) {
        pillar.ticks() = 60 + Main::rand().Next(120);
        // Queens count once here but three times below, where 5 small ones and 5 queens already
        // make 20 and no further portal opens.
        FlushOut(npc, small + queens);
    } else if (distance < kFight && below < 400 && small + 3 * queens < 20) {
        pillar.ticks() = 420 + Main::rand().Next(360);
        OpenPortalNearby(npc);
    }
}

void SpitGoop(Pillar pillar) {
    const NPC& npc = pillar.npc;
    const Vector2 spot = Utils::RandomVector2(Main::rand(), 0, 1) * Vector2(npc.width * 0.66f, 20);
    const Vector2 velocity =
        -Utils::RotatedByRandom({0, 1}, ToDouble(MathHelper::PiOver4)) * (7 + 5 * Main::rand().NextFloat());
    const Vector2 from = npc.Top() + Vector2(npc.width * -0.33f, -20) + spot;
    if (NPC* goop = Summon(npc, from, NPCID::SolarGoop, npc.whoAmI)) {
        goop->velocity = velocity;
        goop->netUpdate = true;
    }
    // Set even if the summoning failed, so it tries no more than once a second.
    pillar.ticks() = 60;
}

void Attack(Pillar pillar) {
    NPC& npc = pillar.npc;
    if (npc.type == NPCID::LunarTowerNebula) {
        return;
    }
    // Counts down on each machine, although only the host goes on to attack, so the waits stay
    // close together between updates.
    if (pillar.ticks() > 0) {
        --pillar.ticks();
    }
    const Player& target = npc.TargetPlayer();
    if (!Main::LogicHost() || pillar.ticks() > 0 || !target.active || target.dead) {
        return;
    }
    const float distance = TargetDistance(npc);
    // Positive when the target is lower than the pillar. The limits of 400 and 700 thus spare
    // players far beneath it, while one above always passes.
    const float below = target.position.Y - npc.position.Y;
    if (npc.type == NPCID::LunarTowerVortex) {
        AttackWithVortices(pillar, distance, below);
    } else if (npc.type == NPCID::LunarTowerStardust && distance < kFight && below < 400) {
        npc.SpawnStardustMark_StardustTower();
    } else if (npc.type == NPCID::LunarTowerSolar && distance < kFight && below < 700) {
        SpitGoop(pillar);
    }
}

} // namespace

void AI_094_CelestialTowers(NPC& npc) {
    const Pillar pillar{npc};
    const Kind* kind = KindOf(npc.type);
    // Returns before the shield is looked at, as a shield strength of 0 would otherwise make the
    // crumbling pillar vulnerable again.
    if (pillar.IsCrumbling()) {
        Crumble(pillar, kind);
        return;
    }
    const bool isShielded = kind == nullptr ? npc.dontTakeDamage : *kind->shield != 0;
    PulseShield(pillar, isShielded);
    npc.dontTakeDamage = isShielded;
    npc.TargetClosest(false);
    Bob(pillar);
    if (kind != nullptr) {
        Glimmer(npc, *kind);
        Attack(pillar);
    }
}

} // namespace sod
