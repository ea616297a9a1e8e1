// Insects, worms, fairies, frogs and other small life.
#include "base/utils/Interpolation.h"
#include "content/ids/NPCID.h"
#include "game/entities/NPC.h"
#include "game/entities/views/Wildlife.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/frames/Animator.h"
#include "game/state/TileSize.h"
#include "game/world/tiles/Tile.h"

namespace sod::Frames {
namespace {

/// The draw depth of a crawler, which its slope changes.
constexpr float kOnFlatGround = -2;

/// Its light goes out with the third frame.
void Firefly(Animator sheet) {
    const bool isDark = FireflyView{sheet.npc}.blinkTicks() <= 0;
    sheet.npc.spriteDirection = sheet.npc.direction;
    sheet.Count();
    sheet.Show(sheet.counter() < 4 ? 0 : 1);
    if (sheet.counter() >= 7) {
        sheet.counter() = 0;
    }
    sheet.Skip(isDark ? 2 : 0);
}

void Butterfly(Animator sheet) {
    NPC& npc = sheet.npc;
    npc.spriteDirection = npc.direction;
    sheet.Tilt(0.3f);
    sheet.Count(1 + (sheet.speed() + Abs(npc.velocity.Y)) * 0.5f);
    if (!sheet.ShowBand(sheet.counter(), {{7, 0}, {14, 1}, {21, 2}})) {
        sheet.Show(1);
    }
    if (sheet.counter() >= 27) {
        sheet.counter() = 0;
    }
    if (npc.type == NPCID::Butterfly) {
        // Each colour has three frames of its own.
        npc.frame.Y += ToInt(Max(ButterflyView{npc}.variant() - 1, 0) * sheet.height * 3);
    }
}

void LieOnSlope(NPC& npc) {
    const int x = ToInt(npc.Center().X) / kTileSize;
    const int y = ToInt(npc.position.Y) / kTileSize;
    const int slope = Main::tile(x, y).slope() != 0 ? Main::tile(x, y).slope() : Main::tile(x, y + 1).slope();
    if (slope == 1 || slope == 2) {
        npc.rotation = slope == 1 ? 0.785f : -0.785f;
        CrawlerView{npc}.drawDepth() = 0;
    }
}

/// `step` is called on the ground, in motion.
void Crawl(Animator sheet, void (*step)(Animator)) {
    NPC& npc = sheet.npc;
    CrawlerView{npc}.drawDepth() = kOnFlatGround;
    if (sheet.inAir()) {
        npc.rotation += npc.direction * 0.1f;
        sheet.Show(1);
    } else {
        npc.rotation = 0;
        if (sheet.isStanding()) {
            sheet.Hold(1);
        } else {
            step(sheet);
        }
    }
    LieOnSlope(npc);
}

void Worm(Animator sheet) {
    Crawl(sheet, [](Animator crawling) {
        crawling.StepPast(12);
        crawling.Wrap(1);
    });
}

void Grub(Animator sheet) {
    sheet.npc.spriteDirection = sheet.npc.direction;
    Crawl(sheet, [](Animator crawling) {
        crawling.StepPast(10, crawling.speed() * 5);
        crawling.Wrap(3);
    });
}

void Snail(Animator sheet) {
    const bool isFalling = sheet.npc.velocity.Y > 1;
    if (isFalling) {
        sheet.Cycle({{6, 4}, {11, 5}});
    } else {
        sheet.Cycle({{10, 0}, {20, 1}, {30, 2}, {40, 3}, {50, 2}, {59, 1}});
    }
}

void Frog(Animator sheet) {
    sheet.npc.spriteDirection = sheet.npc.direction;
    if (sheet.npc.wet) {
        sheet.Hold(sheet.speed() > 0.25f ? 10 : sheet.speed() > 0.15f ? 11 : 12);
    } else if (sheet.inAir()) {
        sheet.Show(sheet.isRising() ? 8 : 9);
    } else if (sheet.isStanding()) {
        sheet.StepPast(6);
        sheet.Wrap(5);
    } else {
        sheet.Cycle({{6, 0}, {12, 6}, {18, 8}, {23, 9}});
    }
}

void Scorpion(Animator sheet) {
    sheet.FaceDirectionOnGround();
    if (sheet.isStanding()) {
        sheet.Hold(0);
    } else {
        sheet.StepPast(6, sheet.speed() + 1);
        sheet.Wrap(sheet.lastFrame());
    }
}

void TruffleWorm(Animator sheet) {
    NPC& npc = sheet.npc;
    CrawlerView{npc}.drawDepth() = kOnFlatGround;
    npc.rotation = sheet.inAir() ? npc.rotation + npc.direction * 0.1f : 0;
    if (sheet.isMotionless()) {
        sheet.Hold(0);
    } else if (sheet.StepPast(sheet.inAir() ? 3 : 6)) {
        sheet.Wrap(3, 1);
    }
}

template <int Ticks, int Last>
void Loop(Animator sheet) {
    sheet.StepPast(Ticks);
    sheet.Wrap(Last);
}

void Grasshopper(Animator sheet) {
    if (sheet.npc.IsABestiaryIconDummy) {
        Loop<4, 1>(sheet);
    } else {
        sheet.Show(sheet.inAir() ? 1 : 0);
    }
    sheet.npc.spriteDirection = sheet.npc.direction;
}

void Fairy(Animator sheet) {
    sheet.Tilt();
    sheet.StepAt(4);
    sheet.Wrap(3);
}

/// Plays the first `frames` frames, each for some ticks, from `first` on.
void Hum(Animator sheet, int ticks, int frames, int first = 0) {
    sheet.npc.spriteDirection = sheet.npc.direction;
    sheet.Count();
    if (sheet.counter() >= ticks * frames) {
        sheet.counter() = 0;
    }
    sheet.Show(first + ToInt(sheet.counter()) / ticks);
}

void Dragonfly(Animator sheet) {
    Hum(sheet, 3, sheet.lastFrame() + 1);
}

void Ladybug(Animator sheet) {
    Hum(sheet, 2, 4, sheet.inAir() ? 4 : 0);
}

void Rat(Animator sheet) {
    sheet.FaceDirectionOnGround();
    if (sheet.isMotionless()) {
        Loop<8, 1>(sheet);
    } else {
        sheet.StepPast(6, sheet.speed() * 0.5f + 1);
        sheet.Wrap(sheet.lastFrame(), 2);
    }
}

void WaterStrider(Animator sheet) {
    constexpr int kDarting = 4;
    const NPC& npc = sheet.npc;
    if (npc.IsABestiaryIconDummy) {
        sheet.Count();
        if (sheet.counter() > 50) {
            sheet.counter() = 0;
        }
        sheet.Show(ToInt(Utils::WrappedLerp(0, kDarting, ToFloat(sheet.counter() / 50))));
        return;
    }

    // At rest it moves its legs only now and then.
    sheet.Count(sheet.frame() != 0 || OneIn(180) ? 1 : 0);
    sheet.FaceVelocity();
    const bool hasDarted = WaterStriderView{npc}.ticks() == 1;
    if (hasDarted || sheet.speed() > 1 || Abs(npc.velocity.Y) > 0.1f) {
        sheet.Hold(kDarting);
    }
    const int wait = sheet.frame() == kDarting ? (sheet.speed() > 1 ? 60 : 2) : sheet.frame() == 0 ? 2 : 10;
    if (sheet.StepAt(wait, 0)) {
        sheet.Wrap(kDarting);
    }
}

/// Its frame is a plain number.
void Shimmerfly(Animator sheet) {
    NPC& npc = sheet.npc;
    npc.spriteDirection = npc.direction;
    sheet.Count(2);
    if (sheet.counter() >= 6) {
        sheet.counter() = 0;
        npc.frame.Y = npc.frame.Y >= 4 ? 0 : npc.frame.Y + 1;
    }
}

constexpr RuleTable kRules = MakeRules({
    {Firefly, {NPCID::Firefly, NPCID::LightningBug, NPCID::Lavafly}},
    {Butterfly, {NPCID::Butterfly, NPCID::GoldButterfly, NPCID::HellButterfly, NPCID::EmpressButterfly}},
    {Worm, {NPCID::Worm, NPCID::GoldWorm, NPCID::EnchantedNightcrawler, NPCID::Maggot}},
    {Grub, {NPCID::Grubby, NPCID::Sluggy, NPCID::Buggy}},
    {Snail, {NPCID::Snail, NPCID::GlowingSnail, NPCID::MagmaSnail}},
    {Frog, {NPCID::Frog, NPCID::GoldFrog, NPCID::BoundTownSlimeYellow}},
    {Scorpion, {NPCID::ScorpionBlack, NPCID::Scorpion}},
    {TruffleWorm, {NPCID::TruffleWorm}},
    {Loop<4, 3>, {NPCID::TruffleWormDigger}},
    {Loop<30, 1>, {NPCID::SleepingAngler}},
    {Grasshopper, {NPCID::Grasshopper, NPCID::GoldGrasshopper}},
    {Fairy, {NPCID::FairyCritterPink, NPCID::FairyCritterGreen, NPCID::FairyCritterBlue, NPCID::SiegeLightningBugT3}},
    {Dragonfly,
     {NPCID::BlackDragonfly, NPCID::BlueDragonfly, NPCID::GreenDragonfly, NPCID::OrangeDragonfly, NPCID::RedDragonfly,
      NPCID::YellowDragonfly, NPCID::GoldDragonfly}},
    {Ladybug, {NPCID::LadyBug, NPCID::GoldLadyBug, NPCID::Stinkbug}},
    {Rat, {NPCID::Rat}},
    {WaterStrider, {NPCID::WaterStrider, NPCID::GoldWaterStrider}},
    {Shimmerfly, {NPCID::Shimmerfly}},
});

} // namespace

const RuleTable& InsectRules() {
    return kRules;
}

} // namespace sod::Frames
