// The bosses of the temple, the sea, the cult and the moon, the two queens and the deer, with what they call up.
#include "content/ids/DustID.h"
#include "content/ids/NPCID.h"
#include "content/ids/RemainsID.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Gore.h"
#include "game/events/MoonlordDeathDrama.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/effects/Hit.h"
#include "game/state/Hsl.h"
#include "game/state/RandomUtils.h"

namespace sod::HitEffects {
namespace {

// VanishInMist adds 0, 1 or 2 to this, so the two gores after it must be clouds as well and keep
// their numbers in a row.
constexpr int kFirstCloudGore = GoreID::Puff1;

constexpr Splatter kTempleStone = Spill({.type = DustID::t_Lihzahrd}, 100, 50);
constexpr Mote kMist{.type = DustID::Cloud, .scale = 1.5f, .noGravity = true};

// Each pair is one piece of both kinds, so 3 pairs fling six. Every piece has its own random spot
// on the body.
void FlingRubble(const NPC& npc, int pairs) {
    for (int left = pairs; left > 0; --left) {
        for (const int gore : {GoreID::Golem9, GoreID::Golem11}) {
            const int x = Main::rand().Next(npc.width);
            const int y = Main::rand().Next(npc.height);
            Gore::NewGore(npc.position + Vector2(x, y), npc.velocity, gore, npc.scale);
        }
    }
}

/// The head that sat on the body flies on by itself.
void FreeHead(const Hit& hit) {
    if (Main::LogicHost()) {
        // The search for a slot starts at the head's own. Nothing is done with the result, so when
        // no slot is free the head just ends here. Its row has no death burst and no remains,
        // which leaves this release as the whole show.
        hit.Release(NPCID::GolemHeadFree, {hit.npc.Center().X, hit.npc.Bottom().Y}, hit.npc.whoAmI);
    }
}

void BurstSeaBoss(const Hit& hit) {
    const NPC& npc = hit.npc;
    // Follows the way the boss faces, not the way of the hit. Facing left turns 20 into -20, so
    // the fourth gore still starts behind the middle and the first in front of it.
    const Vector2 ahead{20 * npc.direction, 0};
    const Vector2 above{0, -30};
    for (const auto& [gore, offset] : {std::pair(GoreID::DukeFishron4, -ahead),
                                       {GoreID::DukeFishron2, above},
                                       {GoreID::DukeFishron3, {}},
                                       {GoreID::DukeFishron1, ahead},
                                       {GoreID::DukeFishron2, above},
                                       {GoreID::DukeFishron3, {}}}) {
        Gore::NewGore(npc.Center() + offset, npc.velocity, gore, npc.scale);
    }
}

// Stands alone as the bubble's wound effect and also opens its death, so both sound the same.
void PlayPop(const Hit& hit) {
    SoundEngine::PlaySound(SoundID::NPCKilled, hit.npc.position, 3);
}

/// Its skin flies apart in a ring.
void PopBubble(const Hit& hit) {
    constexpr int kDrops = 60;
    const NPC& npc = hit.npc;
    PlayPop(hit);
    for (int index = 0; index < kDrops; ++index) {
        // A box of 50 by 50 around the middle. The random spot in it serves only to give the drop
        // a direction, and it is replaced by a place on the ring below.
        Dust& drop = Dust::NewDustDirect(npc.Center() - Vector2(25, 25), 50, 50, DustID::Bubble);
        // Must be taken before the position is overwritten. A drop that lands exactly on the
        // middle has no direction and gets zero, so it stays there without moving.
        const Vector2 outward = (drop.position - npc.Center()).SafeNormalize({});
        // The first 30 drops keep the speed they were made with, and the other 30 get one between
        // 4.5 and 9. That gives the ring a second, separately paced set of drops.
        const float speed = index < kDrops / 2 ? drop.velocity.Length() : RandomBetween(45, 90) / 10.0f;
        // The ring's radius grows with the bubble: 25 pixels at scale 1, 30 at scale 1.2.
        drop.position = npc.Center() + outward * 25 * npc.scale;
        drop.velocity = outward * speed;
        // A hue between 0.4 and 0.6, which is then mixed with 30 percent white.
        const float hue = ToFloat(0.4 + Main::rand().NextDouble() * 0.2);
        drop.color = Color::Lerp(Main::hslToRgb(hue, 0.9f, 0.5f), Color::White, 0.3f);
        drop.noGravity = true;
        drop.scale = 0.7f;
    }
}

void BurstShark(const Hit& hit) {
    const NPC& npc = hit.npc;
    // The row gives a burst for wounds only, so the blood of a death is thrown here.
    for (int left = 75; left > 0; --left) {
        Dust::NewDustDirect(npc.Center() - Vector2(25, 25), 50, 50, DustID::Blood, 2 * hit.direction, -2).velocity *=
            0.5f;
    }
    // The pieces keep between 0.8 and all of the shark's velocity, so they draw apart as they fly.
    for (const auto& [gore, carry] : {std::pair(GoreID::Sharkron4, 0.8f),
                                      {GoreID::Sharkron1, 0.8f},
                                      {GoreID::Sharkron2, 0.9f},
                                      {GoreID::Sharkron3, 1.0f}}) {
        Gore::NewGore(npc.Center(), npc.velocity * carry, gore);
    }
}

/// The last blow of its death scene tears the body apart.
void TearMoonBossApart(const Hit& hit) {
    constexpr double kLastBlow = 1337;
    // The damage works as a signal and is compared exactly, which holds because a double stores
    // whole numbers of this size without rounding. A death by any other damage shows nothing.
    if (hit.damage == kLastBlow && Main::LogicClient()) {
        MoonlordDeathDrama::ThrowPieces(hit.npc.Center(), Main::rand().Next(100));
    }
}

void BreakTablet(const Hit& hit) {
    constexpr double kCrumbles = 9999;
    // Here too one exact damage is the signal to crumble, and any other death leaves no pieces.
    if (hit.damage != kCrumbles) {
        return;
    }
    // Counts through the gore numbers, so the six tablet pieces must stay consecutive and in this
    // order.
    for (int gore = GoreID::LunarTablet1; gore <= GoreID::LunarTablet6; ++gore) {
        // The arrow has length 1 before it is turned, so each piece flies at speed 5 whatever its
        // direction.
        const Vector2 velocity = Utils::RotatedByRandom(Vector2(0, 1), 2 * std::numbers::pi) * 5;
        Gore::NewGore(hit.npc.Center() - Vector2(10, 10), velocity, gore);
    }
}

void VanishInMist(const Hit& hit) {
    // There is no push, so only the velocity that the dust system gives is there to be doubled.
    hit.Spray(kMist, {.count = 10, .boost = 2});
    for (int left = RandomBetween(1, 3); left > 0; --left) {
        // The drop is measured from the top of the body: a height of 80 puts the puff 30 pixels
        // down, a little above the middle.
        hit.Puff(kFirstCloudGore + Main::rand().Next(3), hit.npc.height / 2 - 10, 0.8f);
    }
}

void DissolveVision(const Hit& hit) {
    // Serves as both death and wound effect, so it has to choose the count itself. A wound that
    // takes a tenth of the life gives 20 motes, a death 200.
    for (int left = hit.IsFatal() ? 200 : hit.Share(200); left > 0; --left) {
        hit.Shed({.type = DustID::GoldFlame, .scale = 3, .noGravity = true}, {6, hit.npc.velocity.Y}).velocity *= 5;
    }
}

void KillCultist(const Hit& hit) {
    // The clones and the dragon's parts use the mist alone. Only the true cultist leaves pieces as
    // well.
    VanishInMist(hit);
    hit.Scatter({{{GoreID::CultistBoss1},
                  {GoreID::CultistBoss2, {0, 10}},
                  {GoreID::Cultist2, kAtArms},
                  {GoreID::Cultist2, kAtArms}},
                 kScale});
}

void BurstGoop(const Hit& hit) {
    const NPC& npc = hit.npc;
    // Burns along the path the goop has taken, at every third remembered place. Ten places give
    // the ages 0, 3, 6 and 9, and so 20 flames.
    for (int age = 0; age < npc.oldPos.Count(); age += 3) {
        const Vector2 past{ToInt(npc.oldPos[age].X), ToInt(npc.oldPos[age].Y)};
        for (int left = 5; left > 0; --left) {
            const int type = Main::rand().NextFromList({DustID::Torch, DustID::SolarFlare, DustID::OrangeTorch});
            Dust& flame = Dust::NewDustDirect(past, npc.width, npc.height, type, 2.5f * hit.direction, -2.5f);
            flame.alpha = 200;
            flame.velocity *= 2.4f;
            flame.scale += Main::rand().NextFloat();
        }
    }
}

void BurstLight(const Hit& hit) {
    constexpr int kRays = 24;
    // One random turn for the whole star. The 24 rays then follow at even steps of 15 degrees, so
    // the star looks different each time but never lopsided.
    const Vector2 first = Utils::RotatedByRandom(Vector2(0, -3), std::numbers::pi);
    for (int ray = 0; ray < kRays; ++ray) {
        Dust& spark = Dust::NewDustDirect(hit.npc.Center(), 0, 0, DustID::RainbowTorch);
        // Between 1.6 and 2.4, so a ray that starts at length 3 ends up with a speed of about 4.8
        // to 7.2, plus a little more sideways.
        const float force = (Main::rand().NextFloat() * 0.4f + 0.8f) * 2;
        spark.position = hit.npc.Center();
        spark.velocity = first.RotatedBy(ray * 2 * std::numbers::pi / kRays) * Vector2(1.05f, 1) * force;
        spark.color = Color::SkyBlue;
        spark.noGravity = true;
        spark.scale += Main::rand().NextFloat() + 0.5f;
    }
}

/// Glass-like splinters of two colours.
void Splinter(const Hit& hit, int count, float spread) {
    for (int left = count; left > 0; --left) {
        const bool isPink = OneIn(2);
        hit.Shed({.type = isPink ? DustID::PinkCrystalShard : DustID::MagicIce}, {isPink ? spread : 1, -1});
    }
}

void ShatterEmpress(const Hit& hit) {
    Splinter(hit, 50, 2);
    // Offsets count from the body's upper left corner, not from its middle. The sixth and seventh
    // gores appear twice, at different places, which makes nine pieces.
    constexpr std::pair<int, Vector2> kPieces[] = {
        {GoreID::HallowBoss1, {10, -20}},  {GoreID::HallowBoss2, {10, 40}},  {GoreID::HallowBoss3, {50, 20}},
        {GoreID::HallowBoss4, {-10, -20}}, {GoreID::HallowBoss5, {}},        {GoreID::HallowBoss6, {-20, -20}},
        {GoreID::HallowBoss7, {-20, 10}},  {GoreID::HallowBoss6, {60, -20}}, {GoreID::HallowBoss7, {60, 10}},
    };
    for (const auto& [gore, offset] : kPieces) {
        Gore::NewGore(hit.npc.position + offset, hit.npc.velocity * 0.6f, gore, hit.npc.scale);
    }
}

Color QueenGel(int alpha) {
    return {NPC::AI_121_QueenSlime_GetDustColor(), alpha};
}

void SplashQueen(const Hit& hit) {
    // A fixed dozen for every wound, whatever the damage.
    for (int left = 12; left > 0; --left) {
        Dust& gel = hit.Shed({.type = DustID::TintableDust, .alpha = 50, .color = QueenGel(150)}, {2, -1});
        // Blends 30 percent of the drop's own velocity with 30 percent of the queen's, so the gel
        // trails along with her as she moves.
        gel.velocity = gel.velocity * 0.3f + hit.npc.velocity * 0.3f;
        if (OneIn(3)) {
            gel.noGravity = true;
            gel.scale *= 1.2f;
        }
    }
}

void BurstQueen(const Hit& hit) {
    const NPC& npc = hit.npc;
    // The wings have a fixed scale of 0.8, while the crown takes the queen's own.
    Gore::NewGore(npc.position, npc.velocity, GoreID::QueenSlimeWing, 0.8f);
    Gore::NewGore(npc.position + npc.Size() / 2, npc.velocity, GoreID::QueenSlimeWing, 0.8f);
    Gore::NewGore(npc.position, npc.velocity, GoreID::QueenSlimeCrown, npc.scale);
    for (int left = 150; left > 0; --left) {
        const float across = Main::rand().NextFloatDirection() * 8;
        // Negative is up, so taking away 2 makes more of the gel fly upwards than down.
        const float up = Main::rand().NextFloatDirection() * 6 - 2;
        Dust& gel =
            Dust::NewDustDirect(npc.position - Vector2(10, 10), npc.width + 20, npc.height + 20, DustID::TintableDust,
                                across, up, 50, QueenGel(200), Main::rand().NextFloat() * 0.5f + 1);
        gel.velocity = gel.velocity * 0.65f + npc.velocity * 0.5f;
        if (OneIn(5)) {
            gel.noGravity = true;
            gel.scale *= 1.2f;
        }
    }
}

// Seven drops for each wound, whatever the damage, and 40 for a death. About one drop in three
// falls, and the rest float. The death uses a copy of the mote that differs only in its scale of
// 1.5.
constexpr Splatter QueenMinionGel(int type, Color color) {
    const Mote gel{.type = type, .alpha = 80, .color = color, .noGravity = true, .fallOdds = 3};
    Mote lastGel = gel;
    lastGel.scale = 1.5f;
    return {gel, {.count = 7, .push = {2, -1}, .isFixed = true}, {40, {2, -1}}, {}, lastGel};
}

void FellDeer(const Hit& hit) {
    const NPC& npc = hit.npc;
    for (int left = 120; left > 0; --left) {
        Dust::NewDustDirect(npc.position - Vector2(15, 15), npc.width + 30, npc.height + 30, DustID::Blood, 0, 0, 0, {},
                            1.5f)
            .velocity = Main::rand().NextVector2Circular(4, 4);
    }
    // These are places in the world, already measured from the deer's own middle, top and bottom,
    // so nothing is added when the pieces are made.
    const std::pair<int, Vector2> pieces[] = {{GoreID::RuruzedivLeg, npc.Bottom() - Vector2(10, 0)},
                                              {GoreID::RuruzedivLeg, npc.Bottom() + Vector2(10, 0)},
                                              {GoreID::RuruzedivBody, npc.Center()},
                                              {GoreID::RuruzedivArm, npc.Center() - Vector2(10, 0)},
                                              {GoreID::RuruzedivArm, npc.Center() + Vector2(10, 0)},
                                              {GoreID::RuruzedivHead, npc.Top()},
                                              {GoreID::RuruzedivAntler, npc.Top()}};
    for (const auto& [gore, at] : pieces) {
        Gore::NewGore(at, npc.velocity * 0.6f, gore, npc.scale);
    }
}

// An effect that handles wounds and deaths alike stands in both of the last two columns. Where a
// row gives a splatter with only a wound burst, its death effect has to bring whatever dust the
// death shows.
constexpr Row kRows[] = {
    {{NPCID::Golem},
     kTempleStone,
     Pieces({GoreID::Golem1, GoreID::Golem2, GoreID::Golem3, GoreID::Golem4, GoreID::Golem5, GoreID::Golem8,
             GoreID::Golem7},
            kScale),
     [](const Hit& hit) { FlingRubble(hit.npc, 3); }},
    {{NPCID::GolemHead}, {kTempleStone.mote, kTempleStone.wound}, {}, FreeHead},
    {{NPCID::GolemFistLeft, NPCID::GolemFistRight},
     kTempleStone,
     Pieces({GoreID::Golem10, GoreID::Golem12, GoreID::Golem11}, kScale)},
    {{NPCID::GolemHeadFree},
     kTempleStone,
     Pieces({GoreID::Golem6, GoreID::Golem4, GoreID::Golem3}, kScale),
     [](const Hit& hit) { FlingRubble(hit.npc, 2); }},

    {{NPCID::DukeFishron}, Blood(100, 150), {}, BurstSeaBoss},
    {{NPCID::DetonatingBubble}, {}, {}, PopBubble, PlayPop},
    {{NPCID::Sharkron, NPCID::Sharkron2}, {{}, {100, kWoundPush}}, {}, BurstShark},

    {{NPCID::CultistTablet}, {}, {}, BreakTablet},
    {{NPCID::CultistBoss},
     {{.scale = 1.5f, .noGravity = true}, {100, {}, 1.5f}, {30, kHardPush}, {}, Mote{}},
     {},
     KillCultist},
    {{NPCID::CultistBossClone}, {}, {}, VanishInMist},
    {{NPCID::CultistDragonHead, NPCID::CultistDragonBody1, NPCID::CultistDragonBody2, NPCID::CultistDragonBody3,
      NPCID::CultistDragonBody4, NPCID::CultistDragonTail},
     {kMist, {50, {}, 1.5f}},
     {},
     VanishInMist},
    {{NPCID::AncientCultistSquidhead}, {}, {}, DissolveVision, DissolveVision},
    {{NPCID::AncientLight}, {}, {}, BurstLight, BurstLight},
    {{NPCID::SolarGoop}, {}, {}, BurstGoop, BurstGoop},

    {{NPCID::MoonLordCore}, {}, {}, TearMoonBossApart},

    {{NPCID::HallowBoss}, {}, {}, ShatterEmpress, [](const Hit& hit) { Splinter(hit, hit.Share(100), 1); }},
    {{NPCID::QueenSlimeBoss}, {}, {}, BurstQueen, SplashQueen},
    {{NPCID::QueenSlimeMinionBlue}, QueenMinionGel(DustID::TintableDust, {78, 136, 255, 150})},
    {{NPCID::QueenSlimeMinionPink}, QueenMinionGel(DustID::PinkSlime, {})},
    {{NPCID::QueenSlimeMinionPurple},
     QueenMinionGel(DustID::TintableDust, {150, 100, 200, 150}),
     Pieces({GoreID::QueenSlimeMinionPurpleWing, GoreID::QueenSlimeMinionPurpleWing}, kScale)},
    {{NPCID::Ruruzediv}, {{.scale = 1.2f}, {100, kWoundPush}}, {}, FellDeer},
};

} // namespace

std::span<const Row> LateBossRows() {
    return kRows;
}

} // namespace sod::HitEffects
