// Slimes hop toward the target: two low jumps, a high one, then a longer pause.
#include "base/utils/AnyOf.h"
#include "content/ids/DustID.h"
#include "content/ids/ItemID.h"
#include "content/ids/NPCID.h"
#include "game/npc/ai/Behaviours.h"

#include "framework/services/NetMode.h"
#include "game/entities/Dust.h"
#include "game/entities/NPC.h"
#include "game/entities/Player.h"
#include "game/npc/NPCTypeSet.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/SlimeVariants.h"
#include "game/npc/ai/Steering.h"
#include "game/state/GameRandom.h"
#include "game/state/Weather.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldTime.h"
#include "game/world/collision/SolidQueries.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/light/Lighting.h"

namespace sod {
namespace {

// Drives one slime for a tick: cargo first, then the effects of its kind, then swimming, and last
// either the wait on the ground or steering in the air. What it remembers of its jumps sits in the
// slots that Slime names. The jump timer climbs only on the ground; the window that it enters
// tells Rest which jump is due, and TakeOff sets it back below the next one. A second slot keeps a
// slime from turning to its target for a while after it got stuck.
constexpr float kNoItem = -1;
constexpr float kBackOffTicks = 200;
constexpr float kCrouchTicks = 30;

constexpr auto kAlwaysAgitated =
    TypeSet({NPCID::CorruptSlime, NPCID::Crimslime, NPCID::HoppinJack, NPCID::GoldenSlime, NPCID::RainbowSlime,
             NPCID::SpikedIceSlime, NPCID::SlimeSpiked, NPCID::SpikedJungleSlime, NPCID::QueenSlimeMinionBlue,
             NPCID::QueenSlimeMinionPink});

enum class Jump { None, First, Second, High };

/// How a kind's hopping differs from the plain slime's.
struct Gait {
    int type = NPCID::None;
    /// Added to the jump timer in each tick on the ground.
    float haste = 0;
    /// The timer waits this far below zero for the second jump, and twice as far for the high one.
    float band = -1000;
    Vector2 jumpScale{1, 1};
};

// TakeOff starts the timer 120 below the next window whatever the band, so the pause depends on
// haste and agitation alone. A golden slime gains 2 + 3 = 5 a tick and waits 120 / 5 = 24 ticks
// between low jumps, where a calm plain one waits 120.
constexpr Gait kGaits[] = {
    {.type = NPCID::DungeonSlime, .haste = 3},
    {.type = NPCID::IlluminantSlime, .haste = 2},
    {.type = NPCID::Crimslime, .haste = 1},
    {.type = NPCID::ToxicSludge, .jumpScale = {1.2f, 1.3f}},
    {.type = NPCID::GoldenSlime, .haste = 3, .band = -400},
    {.type = NPCID::QueenSlimeMinionBlue, .haste = 5},
    {.type = NPCID::QueenSlimeMinionPink, .haste = 3, .band = -500, .jumpScale = {1.2f, 1.6f}},
    {.type = NPCID::Grasshopper, .haste = 3, .jumpScale = {0.6f, 0.9f}},
    {.type = NPCID::GoldGrasshopper, .haste = 3, .jumpScale = {0.6f, 0.9f}},
    {.type = NPCID::BoundTownSlimeOld, .jumpScale = {0.2f, 0.5f}},
};

bool IsGrasshopper(const NPC& npc) {
    return IsAnyOf(npc.type, {NPCID::Grasshopper, NPCID::GoldGrasshopper});
}

/// Where play begins in the underworld, lava slimes are as tame as any other.
bool IsFierceLavaSlime(const NPC& npc) {
    return npc.type == NPCID::LavaSlime && !Main::remixWorld;
}

// A kind found in kGaits never reaches the tests below, so a row added there for the lava slime
// would hide its special case.
Gait GaitOf(const NPC& npc) {
    if (const Gait* gait = FindRow(kGaits, npc.type)) {
        return *gait;
    }
    if (IsFierceLavaSlime(npc)) {
        return {.haste = 2};
    }
    if (npc.type == NPCID::HoppinJack && npc.life < npc.lifeMax) {
        return {.haste = 10};
    }
    if (npc.type == NPCID::CorruptSlime) {
        return {.haste = npc.scale < 0 ? 1.0f : 4.0f};
    }
    return {};
}

/// An agitated slime jumps twice as often, and turns to its target each time.
bool IsAgitated(const NPC& npc) {
    if (npc.life < npc.lifeMax || kAlwaysAgitated[npc.type]) {
        return true;
    }
    if (npc.type == NPCID::LavaSlime && Main::remixWorld) {
        return false;
    }
    // Catches only a dry grasshopper within 200 pixels of a living player. Any other still falls
    // through to the tests for night, depth and slime rain.
    if (IsGrasshopper(npc) && !npc.wet && !npc.TargetPlayer().dead && TargetDistance(npc) <= 200) {
        return true;
    }
    return !Main::dayTime || IsBelowSurface(npc.position) || Main::slimeRain;
}

void GlowWithStar(const NPC& npc) {
    Lighting::AddLight(npc.Center(), 0.24f, 0.21f, 0.03f);
    if (OneIn(12)) {
        const Vector2 belly = npc.Center() + Vector2(0, npc.height * 0.2f);
        Dust::NewDustPerfect(belly + Main::rand().NextVector2Circular(npc.width * 0.3f, npc.height * 0.2f),
                             DustID::GoldFlame, Vector2(0, -1))
            .noGravity = true;
    }
}

// The slot holds 0 until the draw, then kNoItem or an item id, so no slime is drawn for twice.
// Only the logic host draws, and it asks for a net update only if there is something to show.
void CarryItem(Slime slime) {
    NPC& npc = slime.npc;
    float& item = slime.carriedItem();
    // The lowest item ids are left over from an earlier use of the slot, not cargo.
    if (item == 1 || item == 2 || item == 3) {
        item = kNoItem;
    }
    if (item == ItemID::FallenStar) {
        GlowWithStar(npc);
    }
    if (item != 0 || !Main::LogicHost() || npc.value <= 0) {
        return;
    }

    const bool isBallooned = slime.IsBallooned();
    item = kNoItem;
    if (Main::remixWorld && !isBallooned && OneIn(3)) {
        item = ItemID::FallenStar;
    } else if (OneIn(20)) {
        item = AI_001_Slimes_GenerateItemInsideBody(isBallooned);
    }
    npc.netUpdate |= item != kNoItem;
}

void TurnToTarget(Slime slime, bool agitated) {
    if (agitated && slime.retargetPause() == 1) {
        slime.npc.TargetClosest();
    }
}

// AI_001_Slimes takes 1 off the pause each tick, so from 200 it needs 199 ticks until TurnToTarget
// works again.
void BackOffIfStuck(Slime slime) {
    if (slime.takeOffX() == slime.npc.position.X) {
        slime.npc.direction = -slime.npc.direction;
        slime.retargetPause() = kBackOffTicks;
    }
}

void Swim(Slime slime, bool agitated) {
    NPC& npc = slime.npc;
    if (npc.collideY) {
        npc.velocity.Y = -2;
    }
    if (npc.velocity.Y < 0) {
        BackOffIfStuck(slime);
    }
    if (npc.velocity.Y > 0) {
        slime.takeOffX() = npc.position.X;
    }

    const bool fierce = IsFierceLavaSlime(npc);
    if (npc.velocity.Y > 2) {
        npc.velocity.Y *= 0.9f;
    } else if (fierce && npc.directionY < 0) {
        npc.velocity.Y -= 0.8f;
    }
    // Up is negative, so Max limits the climb: at -3.8 the push would give -4.3, and a plain slime
    // keeps -4.
    npc.velocity.Y = Max(npc.velocity.Y - 0.5f, fierce ? -10 : -4);
    TurnToTarget(slime, agitated);
}

/// Its centre tells: on a slope its box always overlaps the tile that it rests on.
void SlipOutOfTiles(NPC& npc) {
    if (npc.collideY && npc.oldVelocity.Y != 0 && Collision::IsWorldPointSolid(npc.Center(), true)) {
        npc.position.X -= npc.velocity.X + npc.direction;
    }
}

// With a band of -1000 the windows are -2000 to -1500 for the high jump, -1000 to -500 for the
// second and 0 upward for the first. They are this wide so that a timer gaining several points a
// tick cannot step over one.
Jump DueJump(float timer, float band) {
    if (timer >= 2 * band && timer <= 1.5f * band) {
        return Jump::High;
    }
    if (timer >= band && timer <= 0.5f * band) {
        return Jump::Second;
    }
    return timer >= 0 ? Jump::First : Jump::None;
}

void HopAsGrasshopper(NPC& npc, bool startled) {
    if (startled) {
        npc.velocity.X = -npc.velocity.X;
        npc.direction = -npc.direction;
    }
    const Point cell = CenterTile(npc);
    // Under a ceiling the rise is cut until body and first step fit into one tile of 16 pixels:
    // with a height of 10, a speed of -7.2 becomes -6.
    if (WorldGen::SolidTile(cell.X, cell.Y - 1) && npc.height - npc.velocity.Y > 16) {
        npc.velocity.Y = npc.height - 16;
    }
}

void TakeOff(Slime slime, Jump jump, const Gait& gait, bool agitated) {
    NPC& npc = slime.npc;
    npc.netUpdate = true;
    TurnToTarget(slime, agitated);

    const bool fierce = IsFierceLavaSlime(npc);
    if (jump == Jump::High) {
        npc.velocity.X += (fierce ? 3.5f : 3) * npc.direction;
        npc.velocity.Y = fierce ? -10 : -8;
        slime.jumpTimer() = -200;
        slime.takeOffX() = npc.position.X;
    } else {
        npc.velocity.X += (fierce ? 4 : 2) * npc.direction;
        npc.velocity.Y = -6;
        // For a band of -1000 the first jump leaves -120 - 1000 = -1120, which climbs to the
        // second at -1000. That one leaves -2120, which climbs to the high jump at -2000. The high
        // jump sets -200 and so gives the longer pause before the first.
        slime.jumpTimer() = -120 + gait.band * (jump == Jump::First ? 1 : 2);
    }
    npc.velocity *= gait.jumpScale;

    if (npc.type == NPCID::BoundTownSlimeOld && OneIn(2)) {
        npc.direction = -npc.direction;
    }
    if (IsGrasshopper(npc)) {
        HopAsGrasshopper(npc, agitated);
    }
}

void Rest(Slime slime, bool agitated) {
    NPC& npc = slime.npc;
    SlipOutOfTiles(npc);
    // Has to run before the mark is cleared, and TakeOff may write a new one later in this call.
    // Only the first tick on the ground makes a real test, since later ones compare with 0.
    BackOffIfStuck(slime);
    slime.takeOffX() = 0;
    Brake(npc.velocity.X, 0.8f);

    const Gait gait = GaitOf(npc);
    slime.jumpTimer() += (agitated ? 2 : 1) + gait.haste;
    if (const Jump jump = DueJump(slime.jumpTimer(), gait.band); jump != Jump::None) {
        // Reached only ahead of the first jump, as the other two are awaited far below -30.
        TakeOff(slime, jump, gait, agitated);
    } else if (slime.jumpTimer() >= -kCrouchTicks) {
        npc.aiAction = 1;
    }
}

void SteerInAir(NPC& npc) {
    if (!npc.HasPlayerTarget() || npc.direction == 0 || npc.velocity.X * npc.direction >= 3) {
        return;
    }
    // It has been stopped by a wall and has only this tick's push left.
    if (npc.collideX && Abs(npc.velocity.X) == 0.2f) {
        npc.position.X -= 1.4f * npc.direction;
    }
    SlipOutOfTiles(npc);
    SteerHop(npc, 0.01f);
}

int PickPotion() {
    constexpr Array<int, 4> kPotions{ItemID::SwiftnessPotion, ItemID::IronskinPotion, ItemID::SpelunkerPotion,
                                     ItemID::MiningPotion};
    if (const int pick = Main::rand().Next(7); pick < kPotions.Length()) {
        return kPotions[pick];
    }
    return Main::netMode != Main::kSinglePlayer && OneIn(2) ? ItemID::WormholePotion : ItemID::RecallPotion;
}

} // namespace

void AI_001_Slimes(NPC& npc) {
    const Slime slime{npc};
    if (npc.type == NPCID::BlueSlime) {
        CarryItem(slime);
        // Returning here keeps the timer at -999. The first-tick setup further down would
        // overwrite it with -100 and the slime would no longer count as ballooned. CarryItem has
        // to come earlier, because this slime carries something too.
        if (slime.IsBallooned()) {
            npc.frame.Y = 0;
            npc.frameCounter = 0;
            npc.rotation = 0;
            return;
        }
    }

    const bool agitated = IsAgitated(npc);
    RunSlimeVariant(slime);
    if (slime.retargetPause() > 1) {
        --slime.retargetPause();
    }
    if (npc.wet) {
        Swim(slime, agitated);
    }

    npc.aiAction = 0;
    if (slime.retargetPause() == 0) {
        slime.jumpTimer() = -100;
        slime.retargetPause() = 1;
        npc.TargetClosest();
    }
    if (IsOnGround(npc)) {
        Rest(slime, agitated);
    } else {
        SteerInAir(npc);
    }
}

int AI_001_Slimes_GenerateItemInsideBody(bool isBallooned) {
    UnifiedRandom& random = Main::rand();
    // Drawn even for a balloon, whose list does not need it, so skipping it there would shift the
    // shared random sequence.
    const int category = random.Next(4);
    if (isBallooned) {
        // The repeats are weights: of 13 entries each paper plane has 3 and each kite 1.
        return random.NextFromList(
            {ItemID::KiteBlue, ItemID::KiteBlueAndYellow, ItemID::KiteRed, ItemID::KiteRedAndYellow, ItemID::KiteYellow,
             ItemID::KiteBunny, ItemID::KiteGoldfish, ItemID::PaperAirplaneA, ItemID::PaperAirplaneA,
             ItemID::PaperAirplaneA, ItemID::PaperAirplaneB, ItemID::PaperAirplaneB, ItemID::PaperAirplaneB});
    }

    switch (category) {
    case 0:
        return PickPotion();
    case 1:
        return random.NextFromList({ItemID::Torch, ItemID::Bomb, ItemID::Rope, ItemID::Heart});
    case 2:
        return OneIn(2) ? RandomBetween(ItemID::IronOre, ItemID::SilverOre)
                        : RandomBetween(ItemID::TinOre, ItemID::PlatinumOre);
    default:
        return random.NextFromList({ItemID::CopperCoin, ItemID::SilverCoin, ItemID::GoldCoin});
    }
}

} // namespace sod
