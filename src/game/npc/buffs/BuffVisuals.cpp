// The dust and light by which a creature's debuffs show.
#include "content/ids/BuffID.h"
#include "content/ids/DustID.h"
#include "content/ids/GoreID.h"
#include "framework/services/NetMode.h"
#include "game/entities/Dust.h"
#include "game/entities/Gore.h"
#include "game/npc/DrawnPosition.h"
#include "game/npc/buffs/BuffSteps.h"
#include "game/particles/ParticleOrchestrator.h"
#include "game/state/Chance.h"
#include "game/state/GameRandom.h"
#include "game/state/TileSize.h"
#include "game/world/light/Lighting.h"

namespace sod {
namespace {

// Reads the flags that the buff list has raised and shows them as dust, light, gore or particles.
// Dust depends on chance rolls, which spread it over time, while light is added on every tick that
// its flag is up. The helpers build on one another: a box around the creature, a dust carried
// along in it, then changes to its speed and gravity. The shimmer step comes last and is
// different: it keeps a fade on the creature and, on the host, can call GetShimmered.
constexpr Vector3 kFireLight{1, 0.3f, 0.1f};
constexpr Vector3 kFrostLight{0.1f, 0.6f, 1};

void Glow(const NPC& npc, Vector3 light) {
    Lighting::AddLight(ToInt(npc.position.X / kTileSize), ToInt(npc.position.Y / kTileSize + 1), light.X, light.Y,
                       light.Z);
}

/// A dust in a box that is carried along by the creature.
Dust& CarriedDust(const NPC& npc, Vector2 corner, int height, int type, int alpha, float scale) {
    // Dust starts from 40% of the creature's speed, so it trails behind instead of moving in step.
    const Vector2 speed = npc.velocity * 0.4f;
    return Dust::NewDustDirect(corner, npc.width + 4, height, type, speed.X, speed.Y, alpha, {}, scale);
}

Dust& EnvelopingDust(const NPC& npc, int type, int alpha, float scale) {
    return CarriedDust(npc, npc.position - Vector2(2, 2), npc.height + 4, type, alpha, scale);
}

/// Most flames rise; a few fall as small embers.
void RiseOrFall(Dust& flame) {
    // About one flame in four keeps its gravity and is halved in size, from 3.5 to 1.75 in Burn.
    flame.noGravity = !OneIn(4);
    if (!flame.noGravity) {
        flame.scale *= 0.5f;
    }
}

/// Returns the flame of this tick, if there is one.
Dust* Burn(const NPC& npc, int dustType, float speed, Vector3 light) {
    Glow(npc, light);
    // Next(4) gives 0 to 3, so only a 3 gives no flame: three ticks in four have one. The light is
    // added before the roll, so the glow does not flicker with it.
    if (Main::rand().Next(4) > 2) {
        return nullptr;
    }
    Dust& flame = EnvelopingDust(npc, dustType, 100, 3.5f);
    flame.velocity *= speed;
    flame.velocity.Y -= 0.5f;
    RiseOrFall(flame);
    return &flame;
}

void Bubble(const NPC& npc, int dustType, int alpha, float scale, float fadeIn) {
    Dust& bubble = Dust::NewDustDirect(npc.position, npc.width, npc.height, dustType, 0, 0, alpha, {}, scale);
    bubble.noGravity = true;
    bubble.fadeIn = fadeIn;
}

void RunDown(const NPC& npc, Dust& drop, float fall) {
    // Two rolls give 0, 25 or 50 more alpha, with 25 twice as likely as either of the others.
    for (int roll = 0; roll < 2; roll++) {
        drop.alpha += OneIn(2) ? 25 : 0;
    }
    drop.noLight = true;
    drop.velocity *= 0.2f;
    drop.velocity.Y += fall;
    // Added last and in full, so that the drop keeps up with a moving creature; before the scaling
    // only a fifth of it would be left.
    drop.velocity += npc.velocity;
}

void Drip(const NPC& npc, int dustType, Color color, int alpha, float scale) {
    Dust& drop = Dust::NewDustDirect(npc.position - Vector2(2, 2), npc.width + 4, npc.height + 2, dustType, 0, 0, alpha,
                                     color, scale);
    RunDown(npc, drop, 0.2f);
}

void DripWater(const NPC& npc) {
    if (OneIn(2)) {
        Drip(npc, DustID::WaterDrop, {}, 50, 0.8f);
        return;
    }
    Dust& drop = Dust::NewDustDirect(npc.position - Vector2(2, 2), npc.width + 8, npc.height + 8, DustID::WaterDrop, 0,
                                     0, 50, {}, 1.1f);
    // Without gravity this larger drop falls by the speed of 1 that it is given here, against 0.2
    // for the small one.
    drop.noGravity = true;
    RunDown(npc, drop, 1);
}

void ShowScytheMark(const NPC& npc) {
    UnifiedRandom& random = Main::rand();
    ParticleOrchestrator::RequestParticleSpawn(true, ParticleOrchestraType::BlackLightningSmall,
                                               {.PositionInWorld = random.NextVector2FromRectangle(npc.Hitbox()),
                                                .MovementVector = random.NextVector2Circular(1, 1)});
}

void ShowShadowFlame(const NPC& npc) {
    Dust& flame = EnvelopingDust(npc, DustID::Shadowflame, 180, 1.95f);
    flame.velocity *= 0.75f;
    flame.velocity.X *= 0.75f;
    flame.velocity.Y -= 1;
    RiseOrFall(flame);
}

void ShowDragonCurse(const NPC& npc) {
    if (Main::rand().Next(4) <= 2) {
        Dust& spark = EnvelopingDust(npc, DustID::PixieDust, 100, 3.5f);
        spark.velocity *= 2.8f;
        spark.velocity.Y -= 1.5f;
        // This also scales the 1.5 above: taken together, the speed ends at 0.56 of its start with
        // a lift of 0.3.
        spark.velocity *= 0.2f;
        spark.noGravity = false;
        spark.scale = 0.9f;
        spark.color = {0, 0, 180, 255};
    }
    Glow(npc, {0.6f, 0.1f, 0.9f});
}

Dust& Leaf(const NPC& npc, float top, int height) {
    Dust& leaf = CarriedDust(npc, {npc.position.X - 2, top}, height, DustID::DryadLeaf, 100, 1.5f);
    leaf.noGravity = true;
    leaf.noLight = true;
    return leaf;
}

/// A direction that leans toward the vertical.
Vector2 WaftingDirection() {
    // Both parts run from -10 to 10. A roll of 0 and 0 has no direction, and SafeNormalize then
    // gives the zero vector passed to it.
    Vector2 direction = Vector2{Main::rand().Next(-10, 11), Main::rand().Next(-10, 11)}.SafeNormalize({});
    direction.X *= 0.66f;
    return direction;
}

void ShowLove(const NPC& npc) {
    UnifiedRandom& random = Main::rand();
    const Vector2 direction = WaftingDirection();
    const Vector2 offset{random.Next(npc.width + 1), random.Next(npc.height + 1)};
    const Vector2 speed = direction * ToFloat(random.Next(3, 6)) * 0.33f;
    Gore& heart = Gore::NewGoreDirect(npc.position + offset, speed, GoreID::Heart, random.Next(40, 121) * 0.01f);
    heart.sticky = false;
    heart.velocity *= 0.4f;
    heart.velocity.Y -= 0.6f;
}

void ShowStench(const NPC& npc) {
    Vector2 direction = WaftingDirection();
    direction.Y = Abs(direction.Y);
    const Vector2 speed = direction * ToFloat(Main::rand().Next(3, 5)) * 0.25f;
    Dust& whiff = Dust::NewDustDirect(npc.position, npc.width, npc.height, DustID::Stench, speed.X, speed.Y * 0.5f, 100,
                                      {}, 1.5f);
    whiff.velocity *= 0.1f;
    whiff.velocity.Y -= 0.5f;
}

void ShowPoisonsAndFires(const NPC& npc) {
    if (npc.markedByScytheWhip && OneIn(3)) {
        ShowScytheMark(npc);
    }
    if (npc.poisoned && OneIn(30)) {
        Bubble(npc, DustID::Poison, 120, 0.2f, 1.9f);
    }
    if (npc.venom && OneIn(10)) {
        Bubble(npc, DustID::Venom, 100, 0.5f, 1.5f);
    }
    if (npc.shadowFlame && Main::rand().Next(5) <= 3) {
        ShowShadowFlame(npc);
    }
    if (npc.onFire) {
        Burn(npc, DustID::Torch, 1.8f, kFireLight);
    }
    if (npc.onFire3) {
        if (Dust* flame = Burn(npc, DustID::Torch, 1.8f, kFireLight)) {
            flame->customData = 0;
        }
    }
    if (npc.daybreak) {
        Burn(npc, DustID::OrangeTorch, 2.8f, kFireLight);
    }
    if (npc.betsysCurse) {
        ShowDragonCurse(npc);
    }
}

void ShowCoatingsAndMoods(const NPC& npc) {
    // Two thirds times a half: a drop on about one tick in three. The slimes below roll three
    // quarters times a half, or 3 in 8.
    if (npc.oiled && !OneIn(3) && OneIn(2)) {
        Drip(npc, DustID::TintableDust, {0, 0, 0, 250}, 175, 1.4f);
    }
    if (npc.dryadWard && npc.velocity.X != 0 && OneIn(4)) {
        // The strip is 4 pixels high at the feet; with their speed set to zero, the leaves are
        // left behind as a trail.
        Leaf(npc, npc.position.Y + npc.height - 2, 4).velocity = {};
    }
    if (npc.dryadBane && OneIn(4)) {
        Dust& leaf = Leaf(npc, npc.position.Y, npc.height);
        // The factor runs from -2 to 2, so a leaf may drift either way, but not up or down.
        leaf.velocity = {leaf.velocity.X * (Main::rand().NextFloat() * 4 - 2), 0.0f};
    }
    if (npc.loveStruck && OneIn(5)) {
        ShowLove(npc);
    }
    if (npc.stinky && OneIn(5)) {
        ShowStench(npc);
    }
    if (npc.dripping && !OneIn(4)) {
        DripWater(npc);
    }
    if (npc.drippingSlime && !OneIn(4) && OneIn(2)) {
        Drip(npc, DustID::TintableDust, {0, 80, 255, 100}, 175, 1.4f);
    }
    if (npc.drippingSparkleSlime && !OneIn(4) && OneIn(2)) {
        Drip(npc, DustID::PinkSlime, {}, 150, 1);
    }
}

void ShowColdAndCursedFires(const NPC& npc) {
    for (const bool frostBurn : {npc.onFrostBurn, npc.onFrostBurn2}) {
        if (frostBurn) {
            Burn(npc, DustID::IceTorch, 1.8f, kFrostLight);
        }
    }
    if (npc.onFire2) {
        Burn(npc, DustID::CursedTorch, 1.8f, kFireLight);
    }
}

void FadeIntoShimmer(NPC& npc) {
    npc.netShimmer = false;
    float& fade = npc.shimmerTransparency;
    if (npc.shimmering) {
        fade += 0.01f;
        // At 0.01 a tick this takes about ninety ticks from 0. Only the host acts on it; a client
        // waits at the cap of 1.
        if (Main::LogicHost() && fade > 0.9f) {
            npc.GetShimmered();
        }
        fade = Min(fade, 1);
    } else if (fade > 0) {
        fade -= npc.justHit ? 0.1f : 0;
        // From 1 the fade takes about 1000 ticks to wear off, or about 67 for a creature immune to
        // Shimmer; a tick with a hit takes off 0.1 more.
        fade = Max(fade - (npc.buffImmune[BuffID::Shimmer] ? 0.015f : 0.001f), 0);
    }
}

} // namespace

void UpdateNPC_BuffApplyVFX(NPC& npc) {
    // This also halts the shimmer fade, not just the dust.
    if (!npc.canDisplayBuffs) {
        return;
    }
    // Named so that it lives until the function returns and covers all the steps below.
    const AtDrawnPosition drawn(npc);
    ShowPoisonsAndFires(npc);
    ShowCoatingsAndMoods(npc);
    ShowColdAndCursedFires(npc);
    FadeIntoShimmer(npc);
}

} // namespace sod
