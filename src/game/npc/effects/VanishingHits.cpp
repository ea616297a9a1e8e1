// Those who end in smoke, clouds, sand or light, and leave no body.
#include "content/ids/DustID.h"
#include "content/ids/GoreID.h"
#include "content/ids/NPCID.h"
#include "framework/services/NetMode.h"
#include "game/entities/Gore.h"
#include "game/entities/views/Wildlife.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/effects/Hit.h"
#include "game/npc/effects/Wreckage.h"
#include "game/particles/PoofOfSmoke.h"
#include "game/state/Hsl.h"
#include "game/world/WorldEvents.h"
#include "game/world/collision/LineOfSight.h"
#include "game/world/collision/SolidQueries.h"

namespace sod::HitEffects {
namespace {

// Serves only the tumbleweed's death spray. The pigrons spell out their own Shadow mote without an
// alpha, so a change here doesn't reach them.
constexpr Mote kShadow{.type = DustID::Shadow, .alpha = 50, .scale = 1.5f, .noGravity = true};
// Shared by the mushroom creatures and the truffle worms, so a change here shows on both rows.
constexpr Mote kSpore{.type = DustID::GlowingSpore, .alpha = 50, .scale = 1.5f, .noGravity = true};
constexpr Mote kNeedle{.type = DustID::PineNeedle};

/// Three puffs from head to foot.
void RiseAsPuffs(const Hit& hit, int first, int step, int above) {
    // The ids step up with the height, so the three puffs must be evenly spaced in GoreID. With
    // height 40, an above of 10 gives offsets -10, 10 and 30, while 15 gives -10, 5 and 20, the
    // last raised by 5 more.
    const int height = hit.npc.height;
    hit.Puff(first, -10, 0.3f);
    hit.Puff(first + step, height / 2 - above, 0.3f);
    hit.Puff(first + 2 * step, height - above - (above > 10 ? 5 : 0), 0.3f);
}

void GoUpInSmoke(const Hit& hit) {
    RiseAsPuffs(hit, GoreID::Smoke1, 1, 10);
}

// A FungiSpore shares the spray of its row but gets no puffs.
void ScatterSpores(const Hit& hit) {
    if (hit.npc.type != NPCID::FungiSpore) {
        RiseAsPuffs(hit, GoreID::SilverPuff1, 1, 15);
    }
}

// Puffs start from one height, and an id listed twice is puffed twice. A height of 40 puts them 10
// below the top.
void PuffFromMiddle(const Hit& hit, std::initializer_list<int> puffs) {
    for (const int puff : puffs) {
        hit.Puff(puff, hit.npc.height / 2 - 10, 0.3f);
    }
}

void DarkenAway(const Hit& hit) {
    PuffFromMiddle(hit, {GoreID::DarkSmoke, GoreID::DarkSmoke, GoreID::DarkSmoke, GoreID::DarkSmoke});
}

// Shows each of the three clouds once, then repeats one picked at random.
void CloudAway(const Hit& hit) {
    PuffFromMiddle(hit, {GoreID::Puff1, GoreID::Puff2, GoreID::Puff3, RandomBetween(GoreID::Puff1, GoreID::Puff3)});
}

void BreakSpell(const Hit& hit) {
    for (int puff = 0; puff < 3; ++puff) {
        Gore::NewGoreDirect(hit.npc.position + Vector2(0, hit.npc.height / 2 - 10), RandomOffset(2), GoreID::Smoke1,
                            hit.npc.scale)
            .velocity *= 0.5f;
    }
}

// The drops are fixed distances from the top and don't follow the NPC's height.
void LeaveArmor(const Hit& hit) {
    for (const int drop : {0, 20, 40}) {
        Gore::NewGoreDirect(hit.npc.position + Vector2(0, drop), {}, RandomBetween(GoreID::Puff1, GoreID::Puff3),
                            hit.npc.scale)
            .velocity *= 0.5f;
    }
}

// The three puffs share the centre and set off sideways along the hit, slowed to 0.3 of their
// speed after spawning.
void ShutLid(const Hit& hit) {
    for (const int puff : {GoreID::Smoke1, GoreID::Smoke2, GoreID::Smoke3}) {
        Gore::NewGoreDirect(hit.npc.Center(), {hit.direction, 0}, puff, hit.npc.scale).velocity *= 0.3f;
    }
}

/// Residents and pets who are not to be seen dead.
void Poof(const Hit& hit) {
    hit.Spray({.type = DustID::Smoke, .alpha = 100, .scale = 2, .noGravity = true, .noLight = true},
              {.count = 25, .boost = 1.4f});
    // Adding to the velocity, not replacing it, keeps the drift each cloud spawned with while the
    // four part along the diagonals.
    for (const Vector2 outward : {Vector2(1, 1), Vector2(-1, 1), Vector2(1, -1), Vector2(-1, -1)}) {
        Gore::NewGoreDirect(hit.npc.Center() - Vector2(24), {}, RandomBetween(GoreID::Smoke1, GoreID::Smoke3))
            .velocity += outward;
    }
}

void PoofAway(const Hit& hit) {
    Utils::PoofOfSmoke(hit.npc.Center() - Vector2(20));
}

// Balloons.

void FreePassenger(const Hit& hit) {
    PopBalloon(hit.npc, [](const NPC& npc) {
        constexpr int kColors = 7;
        // Each colour owns three consecutive gore ids, so colour 3 picks from White_1 + 6 to
        // White_1 + 8. The clamp keeps values outside 1 to 7 within the balloon gores.
        const int color = Clamp(ToInt(WindyBalloonView{npc}.color()), 1, kColors);
        return (color - 1) * 3 + GoreID::Balloon_White_1 + Main::rand().Next(3);
    });
    // A balloon without a passenger just pops.
    if (NPC* passenger = hit.npc.AI_113_WindyBalloon_GetSlaveNPC()) {
        SlimeView{*passenger}.jumpTimer() = 0;
        passenger->netUpdate = true;
        // A balloon that has just risen from the ground still has it hanging in there.
        if (!Collision::CanHit(hit.npc, *passenger)) {
            passenger->SetBottom(hit.npc.Bottom());
        }
        // Comes after the possible move to the balloon's bottom, so the lift of 10 applies in both
        // cases.
        passenger->position.Y -= 10;
    }
}

void FreePurpleSlime(const Hit& hit) {
    NPC& npc = hit.npc;
    PopBalloon(npc, [](const NPC&) { return GoreID::Balloon_Purple_1 + Main::rand().Next(3); });
    // The pop above is shown on every side, but only the logic host may change the NPC and the
    // world.
    if (!Main::LogicHost()) {
        return;
    }
    // Place and speed are read before Transform turns the same NPC into the town slime, then put
    // back afterwards.
    const Vector2 knot = npc.Bottom();
    const Vector2 place = knot + Vector2(0, 48);
    const Vector2 velocity = npc.velocity;
    npc.Transform(NPCID::TownSlimePurple);
    npc.position = place;
    // The balloon passes through tiles and comes down to a player's height, where the slime hangs in the ground.
    if (Collision::SolidCollision(npc.position, npc.width, npc.height)) {
        npc.SetBottom(knot);
    }
    npc.velocity = velocity;
    npc.netUpdate = true;
    // The exchange returns the old flag while setting it, so the world data is broadcast only on
    // the first unlock.
    if (!std::exchange(NPC::unlockedSlimePurpleSpawn, true)) {
        Main::BroadcastWorldData();
    }
}

// Light and sand.

void Sparkle(const Hit& hit) {
    struct Glow {
        int type;
        Color from;
        Color to;
    };
    const Glow glows[] = {{NPCID::FairyCritterPink, Color::HotPink, Color::LightPink},
                          {NPCID::FairyCritterGreen, Color::LimeGreen, Color::LightSeaGreen},
                          {NPCID::FairyCritterBlue, Color::RoyalBlue, Color::LightBlue}};
    // The result is used without a check, so a fairy type added to the row for Sparkle must also
    // be added to glows.
    const Glow& glow = *std::ranges::find(glows, hit.npc.type, &Glow::type);
    // Sparkle stands in both callback slots of its row and tells the cases apart here: a death
    // gives 20 motes, a wound a share of 50.
    for (int left = hit.IsFatal() ? 20 : hit.Share(50); left > 0; --left) {
        Dust& dust = Dust::NewDustDirect(hit.npc.Center() - Vector2(2), 8, 8, DustID::FireworksRGB, 0, 0, 200,
                                         Color::Lerp(glow.from, glow.to, Main::rand().NextFloat()), 0.65f);
        dust.noGravity = true;
        dust.velocity *= hit.IsFatal() ? 1.5f : 1;
    }
}

void ShineInAllHues(const Hit& hit) {
    const NPC& npc = hit.npc;
    const bool isFatal = hit.IsFatal();
    const int motes = isFatal ? 100 : hit.Share(100);
    for (int index = 0; index < motes; ++index) {
        // Skips about four in five, so a death leaves around 20 motes. The index still advances,
        // which spreads the hues over the whole wheel: index 25 gives hue 0.25.
        if (!OneIn(5)) {
            continue;
        }
        Dust& dust = Dust::NewDustDirect(npc.position, npc.width, npc.height, DustID::RainbowMk2, 0, 0, 0,
                                         Main::hslToRgb(ToFloat(index % 100) / 100, 1, 0.5f) * 0.5f);
        dust.position = npc.Center() + Main::rand().NextVector2Circular(ToFloat(npc.width), ToFloat(npc.height));
        // Speed grows with distance from the centre, so the cloud widens evenly. A mote 10 away
        // leaves at 6 on death and at 10 on a wound.
        dust.velocity = (dust.position - npc.Center()) * (isFatal ? 0.6f : 1);
        dust.fadeIn = isFatal ? Main::rand().NextFloat() * 1.1f + 0.7f : Main::rand().NextFloat() * 0.7f + 0.6f;
        dust.noGravity = true;
        dust.scale = 0.35f;
        Dust& core = Dust::CloneDust(dust);
        // When the clone is the same object, these changes would hit the coloured mote itself,
        // halving its scale to 0.175 and turning it white. The clone is taken last so that it
        // starts with all the settings above.
        if (&core != &dust) {
            core.scale *= 0.5f;
            core.fadeIn *= 0.85f;
            core.color = Color::White * 0.5f;
        }
    }
}

constexpr Mote Sand(Color color) {
    return {.type = DustID::Sandstorm, .color = color * 0.7f, .noGravity = true, .size = 1.5f, .fadeIn = 0.7f};
}

// Uses the same sand for wounds and death, and only the amounts differ.
constexpr Splatter BlowApart(Color color, int onWound, int onDeath) {
    return {Sand(color), {onWound, {}, 3}, {onDeath, {}, 3}, Sand(color)};
}

// A row holds its NPC types, the splatter, the pieces and then up to two callbacks. Empty braces
// leave a part at its defaults, as for residents who only poof. Callbacks are plain functions or
// lambdas without captures, which keeps the table constexpr. Each type stands in one row. A freed
// BoundTownSlimePurple becomes a TownSlimePurple, which falls under the Poof row from then on.
constexpr Row kRows[] = {
    {{NPCID::PigronCorruption, NPCID::PigronCrimson},
     {{.type = DustID::Shadow, .scale = 1.5f, .noGravity = true}, {50, {}, 1.5f}, {10, {}, 2}},
     {},
     DarkenAway},
    {{NPCID::PigronHallow},
     {{.type = DustID::Cloud, .scale = 1.5f, .noGravity = true}, {50, {}, 1.5f}, {10, {}, 2}},
     {},
     CloudAway},
    {{NPCID::CrimsonAxe},
     {{.type = DustID::Smoke, .scale = 1.5f, .noGravity = true}, {50}, {20, {}, 2}},
     {},
     BreakSpell},
    {{NPCID::ZombieMushroom, NPCID::ZombieMushroomHat, NPCID::FungoFish, NPCID::AnomuraFungus, NPCID::MushiLadybug,
      NPCID::FungiBulb, NPCID::GiantFungiBulb, NPCID::FungiSpore, NPCID::SporeBat, NPCID::SporeSkeleton},
     {kSpore, {50, {}, 2}, {20, {}, 2}},
     {},
     ScatterSpores},
    {{NPCID::TruffleWorm, NPCID::TruffleWormDigger}, {kSpore, {6, {}, 2, true}, {6, {}, 2}}},
    {{NPCID::Paladin}, {{.type = DustID::Cloud, .scale = 1.5f, .noGravity = true}, {}, {10, {}, 2}}, {}, LeaveArmor},
    {{NPCID::PresentMimic}, {kNeedle, {50}, {20}}, {}, GoUpInSmoke},
    {{NPCID::BigMimicCorruption, NPCID::BigMimicCrimson, NPCID::BigMimicHallow, NPCID::BigMimicJungle},
     {{DustID::Smoke}, {50}, {20}},
     {},
     ShutLid},
    {{NPCID::Angler, NPCID::SleepingAngler, NPCID::Princess, NPCID::TownCat, NPCID::TownDog, NPCID::TownBunny},
     {},
     {},
     Poof},
    {{NPCID::TownSlimeBlue, NPCID::TownSlimeGreen, NPCID::TownSlimeOld, NPCID::TownSlimePurple, NPCID::TownSlimeRainbow,
      NPCID::TownSlimeRed, NPCID::TownSlimeYellow, NPCID::TownSlimeCopper},
     {},
     {},
     Poof},
    {{NPCID::BoundTownSlimeOld}, {{DustID::Dirt}, {20, kWoundPush}}, {}, PoofAway},
    {{NPCID::BoundTownSlimeYellow}, {{DustID::Cloud}, {20, kWoundPush}}, {}, PoofAway},
    {{NPCID::BoundTownSlimePurple}, {}, {}, FreePurpleSlime},
    {{NPCID::WindyBalloon}, {}, {}, FreePassenger},
    {{NPCID::FairyCritterPink, NPCID::FairyCritterGreen, NPCID::FairyCritterBlue}, {}, {}, Sparkle, Sparkle},
    {{NPCID::EmpressButterfly}, {}, {}, ShineInAllHues, ShineInAllHues},
    {{NPCID::SandElemental},
     BlowApart({222, 108, 48}, 200, 30),
     {{{GoreID::SandElemental1},
       {GoreID::SandElemental2, kAtArms},
       {GoreID::SandElemental4, kAtArms},
       {GoreID::SandElemental3, {0, 40}}},
      kScale}},
    {{NPCID::Tumbleweed},
     BlowApart({150, 108, 78}, 50, 20),
     {{{GoreID::Tumbleweed1}, {GoreID::Tumbleweed2, kAtArms}, {GoreID::Tumbleweed3, kAtArms}}, kScale},
     [](const Hit& hit) { hit.Spray(kShadow, {.count = 20, .boost = 2}); }},
};

} // namespace

// The span points into the static table and copies nothing, so it stays valid for the whole run.
std::span<const Row> VanishingRows() {
    return kRows;
}

} // namespace sod::HitEffects
