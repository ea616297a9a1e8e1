/*
 * Moves the animations of walls, tiles, backgrounds, liquids, colours and item icons on by one
 * tick. Most of them pair a tick counter with a frame: Count wraps a counter, Step moves the frame
 * on when the counter wraps, and the two tables of cycles feed Step with the plain loops. Motions
 * that depend on wind, chance or an uneven rhythm have functions of their own. The state is
 * shared, so a second call within a tick doubles the speed; the master colour and the liquid
 * ripple avoid that by moving for the primary user only.
 */
#include "app/loop/Animations.h"

#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "framework/platform/users/LocalUsers.h"
#include "game/state/Backgrounds.h"
#include "game/state/CritterCages.h"
#include "game/state/DrawAnimation.h"
#include "game/state/GameRandom.h"
#include "game/state/ItemAnimations.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Pulses.h"
#include "game/state/TileProperties.h"
#include "game/state/Weather.h"
#include "game/state/WorldGenFlags.h"
#include "interface/overlays/Cursors.h"
#include "render/tiles/WaterfallManager.h"

namespace sod::Main {
namespace {

// A plain loop: 5 ticks and 8 frames show each frame for 5 ticks and start over after 40.
struct Cycle {
    int type;
    int ticksPerFrame;
    /// 1 where the renderer reads the counter instead.
    int frames;
};

// Wall counters are bytes, so ticksPerFrame must not exceed 255 here, or the counter would wrap
// before reaching it and the frame would never move.
constexpr Cycle kWallCycles[] = {
    {WallID::Waterfall, 5, 8},
    {WallID::Lavafall, 10, 8},
    {WallID::SandFall, 10, 8},
    {WallID::SnowFall, 5, 8},
    {WallID::CogWall, 5, 2},
    {WallID::Honeyfall, 10, 8},
    {WallID::Confetti, 5, 8},
    {WallID::ConfettiBlack, 5, 8},
    {WallID::GoldStarryGlassWall, 160, 1},
    {WallID::BlueStarryGlassWall, 160, 1},
};

// A type may stand here only once, since a second row would step the same counter twice a tick.
// With one frame, the frame stays at 0 while the counter runs from 0 to ticksPerFrame - 1.
constexpr Cycle kTileCycles[] = {
    {TileID::Heart, 6, 10},
    {TileID::ManaCrystal, 6, 10},
    {TileID::Furnaces, 6, 12},
    {TileID::AdamantiteForge, 4, 6},
    {TileID::ShadowOrbs, 11, 2},
    {TileID::Hellforge, 6, 12},
    {TileID::Sawmill, 5, 2},
    {TileID::WaterFountain, 5, 6},
    {TileID::Campfire, 4, 8},
    {TileID::BrazierSuspended, 5, 8},
    {TileID::Blendomatic, 5, 5},
    {TileID::MeatGrinder, 5, 2},
    {TileID::Extractinator, 5, 10},
    {TileID::ChlorophyteExtractinator, 5, 6},
    {TileID::Solidifier, 5, 4},
    {TileID::Larva, 17, 7},
    {TileID::Teleporter, 21, 4},
    {TileID::DezazudiBulb, 21, 4},
    {TileID::ImbuingStation, 5, 6},
    {TileID::BubbleMachine, 5, 6},
    {TileID::Autohammer, 5, 8},
    {TileID::CookingPots, 5, 4},
    {TileID::ChristmasTree, 17, 4},
    {TileID::FireflyinaBottle, 9, 6},
    {TileID::ShimmerflyinaBottle, 9, 5},
    {TileID::Cog, 10, 2},
    {TileID::BoneWelder, 5, 7},
    {TileID::FleshCloningVat, 5, 8},
    {TileID::GlassKiln, 5, 4},
    {TileID::LihzahrdFurnace, 5, 5},
    {TileID::SkyMill, 5, 12},
    {TileID::IceMachine, 5, 12},
    {TileID::SteampunkBoiler, 5, 2},
    {TileID::HoneyDispenser, 5, 8},
    {TileID::MinecartTrack, 10, 5},
    {TileID::Waterfall, 5, 8},
    {TileID::Lavafall, 10, 8},
    {TileID::Honeyfall, 10, 8},
    {TileID::SandFallBlock, 10, 8},
    {TileID::SnowFallBlock, 10, 8},
    {TileID::LivingFire, 5, 4},
    {TileID::Confetti, 5, 8},
    {TileID::ConfettiBlack, 5, 8},
    {TileID::ChimneySmoke, 5, 3},
    {TileID::BewitchingTable, 5, 8},
    {TileID::SharpeningStation, 5, 4},
    {TileID::Bubble, 10, 4},
    {TileID::LavaLamp, 8, 7},
    {TileID::DyeVat, 5, 3},
    {TileID::Fireplace, 5, 8},
    {TileID::Chimney, 8, 6},
    {TileID::SillyBalloonMachine, 5, 15},
    {TileID::PartyMonolith, 5, 6},
    {TileID::LesionStation, 5, 8},
    {TileID::Crystals, 8, 6},
    {TileID::LunarMonolith, 8, 8},
    {TileID::BloodMoonMonolith, 8, 8},
    {TileID::VoidMonolith, 8, 8},
    {TileID::EchoMonolith, 8, 8},
    {TileID::ShimmerMonolith, 4, 10},
    {TileID::ConveyorBeltLeft, 4, 4},
    {TileID::DefendersForge, 10, 6},
    {TileID::WarTable, 5, 23},
    {TileID::PlasmaLamp, 5, 36},
    {TileID::PottedLavaPlantTendrils, 5, 6},
    {TileID::FogMachine, 4, 5},
    {TileID::SoulBottles, 6, 4},
    {TileID::GoldStarryGlassBlock, 160, 1},
    {TileID::BlueStarryGlassBlock, 160, 1},
    {TileID::LivingCursedFire, 5, 4},
    {TileID::LivingDemonFire, 5, 4},
    {TileID::LivingFrostFire, 5, 4},
    {TileID::LivingIchor, 5, 4},
    {TileID::LivingUltrabrightFire, 5, 4},
    {TileID::LunarCraftingStation, 1, 240},
    {TileID::AntlionLarva, 20, 1},
    {TileID::VoidVault, 40, 1},
    {TileID::TeleportationPylon, 64, 1},
};

/// True when the counter starts over.
template <class Number>
bool Count(Number& counter, int period) {
    // The counter takes the values 0 to period - 1. One that is already past the period starts
    // over as well.
    if (++counter < period) {
        return false;
    }
    counter = 0;
    return true;
}

template <class Number>
void Step(Number& counter, Number& frame, int ticksPerFrame, int frames) {
    if (Count(counter, ticksPerFrame)) {
        Count(frame, frames);
    }
}

void Bounce(float& value, int& direction, float step) {
    value += ToFloat(direction) * step;
    // The direction is tested before the clamp, which would hide the overshoot: 0.98 plus 0.05
    // gives 1.03, turns the direction and leaves 1.
    if (value > 1 || value < 0) {
        direction = value > 1 ? -1 : 1;
    }
    value = Clamp(value, 0.0f, 1.0f);
}

void DoUpdate_AnimateBackgrounds_UpdateForest(int bgIndex, Array<int, 2>& bgSet) {
    constexpr Array<int, 4> kFarLayer = {93, 168, 169, 170};
    constexpr Array<int, 4> kNearLayer = {94, 114, 115, 116};
    constexpr int kSingleLayer = 180;
    // The set is recognised by the texture it shows now, which may be any frame of the loop. Sets
    // with other textures are left alone, and their counters stand still.
    const bool bothLayers = std::ranges::count(kNearLayer, bgSet[1]) > 0;
    if (!bothLayers && (bgSet[1] < kSingleLayer || bgSet[1] > kSingleLayer + 3)) {
        return;
    }
    int& frame = bgFrame()[bgIndex];
    Step(bgFrameCounter()[bgIndex], frame, 6, 4);
    if (bothLayers) {
        // Frame 2 gives textures 169 and 115. Both layers change together, so they stay in step.
        bgSet = {kFarLayer[frame], kNearLayer[frame]};
    } else {
        bgSet[1] = kSingleLayer + frame;
    }
}

/// The runes swell, hold and fade, and then stay dark for a while.
void AnimateArcaneRunes() {
    std::uint8_t& counter = wallFrameCounter[WallID::ArcaneRunes];
    const int ticks = counter + 1;
    // With 5 ticks a step, frame 8 is reached at tick 35 and held through 89; the fade then gives
    // 7 at tick 90 and 0 from 125. The clamp keeps the rest of the 181 ticks dark, where 25 -
    // ticks / 5 falls below zero.
    const int frame = ticks < 5 ? 0 : Clamp(Min(ticks / 5 + 1, 25 - ticks / 5), 0, 8);
    wallFrame[WallID::ArcaneRunes] = ToByte(frame);
    Count(counter, 181);
}

int WindSteps() {
    // Strength without direction, from 0 to 5: a wind of -0.34 gives 3, and anything from 0.5 up
    // gives 5.
    return Min(ToInt(Abs(windSpeedCurrent) * 10), 5);
}

void TurnWithWind(int type, int period) {
    // Adding the period keeps the remainder from going negative: 2 - 5 + 320 gives 317.
    tileFrameCounter[type] = (tileFrameCounter[type] + WindSteps() * SignOf(windSpeedCurrent) + period) % period;
}

void AnimateTiles_WeatherVane() {
    constexpr int kPointingRight = 6;
    int& counter = tileFrameCounter[TileID::WeatherVane];
    int& frame = tileFrame[TileID::WeatherVane];
    counter += WindSteps();
    if (counter < 6) {
        return;
    }
    // The negative start makes the next move wait longer. A counter of 6 becomes -30, which takes
    // 8 ticks at full strength and 36 at one step a tick. In a calm it does not move at all.
    counter *= -5;
    // Once the vane points with the wind it only bobs, more often the stronger the wind. Until
    // then it turns one way through its 12 frames, even where the other way round is shorter.
    if ((windSpeedCurrent < 0 && frame == 0) || (windSpeedCurrent > 0 && frame == kPointingRight)) {
        if (rand().NextFloat() < Abs(windSpeedCurrent) * 0.5f) {
            Count(weatherVaneBobframe, 8);
        }
    } else if (Count(frame, 12)) {
        weatherVaneBobframe = 0;
    }
}

void AnimateBalloon(int type, int period) {
    // With the step that Count adds, the counter moves by 1 to 3 a tick, so a period of 60 lasts
    // about 30 ticks. During world generation no random number is drawn.
    tileFrameCounter[type] += WorldGen::gen ? 0 : rand().Next(3);
    Count(tileFrameCounter[type], period);
}

/// Moves the surfaces of liquids on.
void RippleWithWind() {
    wFrCounter += windSpeedCurrent * 2;
    if (wFrCounter > 4) {
        wFrCounter = 0;
        wFrame++;
    } else if (wFrCounter < 0) {
        // Starting from the top gives the backward ripple a full span to run down, as the forward
        // one has from 0. At a wind of 0.5 a forward frame lasts 5 ticks.
        wFrCounter = 4;
        wFrame--;
    }
    if (wFrame > 16) {
        wFrame = 1;
    } else if (wFrame < 1) {
        wFrame = 16;
    }
}

} // namespace

// Each set has a slot of its own for counter and frame, so sets that show the same textures can
// still be at different frames.
void DoUpdate_AnimateBackgrounds() {
    DoUpdate_AnimateBackgrounds_UpdateForest(0, treeMntBGSet1);
    DoUpdate_AnimateBackgrounds_UpdateForest(10, treeMntBGSet2);
    DoUpdate_AnimateBackgrounds_UpdateForest(11, treeMntBGSet3);
    DoUpdate_AnimateBackgrounds_UpdateForest(12, treeMntBGSet4);
}

void DoUpdate_AnimateCursorColors() {
    CursorColor();
    if (IsPrimaryUser()) {
        Bounce(masterColor, masterColorDir, 0.05f);
    }
}

void DoUpdate_AnimateTileGlows() {
    Bounce(demonTorch, demonTorchDir, 0.01f);
    Bounce(martianLight, martianLightDir, 0.015f);
}

void DoUpdate_AnimateDiscoRGB() {
    // Even stages raise a channel and odd ones lower it. A stage that ends hands over within the tick, but for the
    // last.
    const Array<int*, 6> channels = {&DiscoG, &DiscoR, &DiscoB, &DiscoG, &DiscoR, &DiscoB};
    // Goes round again only when a stage has just ended, so that the next channel moves in the
    // same tick. The wrap to stage 0 returns, which bounds the loop. A full rise takes 37 ticks,
    // as 36 * 7 is 252.
    while (true) {
        int& channel = *channels[DiscoStyle];
        const bool rising = DiscoStyle % 2 == 0;
        channel = Clamp(channel + (rising ? 7 : -7), 0, 255);
        if (channel != (rising ? 255 : 0) || Count(DiscoStyle, channels.Length())) {
            return;
        }
    }
}

void DoUpdate_AnimateVisualPlayerAura() {
    const bool rising = gFadeDir() == 1;
    // The fraction is kept in a float, because steps of 0.1 would be lost in the byte that is
    // shown.
    gFader() += rising ? 0.1f : -0.1f;
    gFade() = ToByte(gFader());
    if (rising ? gFade() > 150 : gFade() < 100) {
        gFadeDir() = rising ? 0 : 1;
    }
}

void DoUpdate_AnimateWaterfalls() {
    if (IsPrimaryUser()) {
        RippleWithWind();
    }
    waterfallManager().UpdateFrame();
}

void DoUpdate_AnimateWalls() {
    for (const Cycle& cycle : kWallCycles) {
        Step(wallFrameCounter[cycle.type], wallFrame[cycle.type], cycle.ticksPerFrame, cycle.frames);
    }
    AnimateArcaneRunes();
}

void AnimateTiles() {
    for (const Cycle& cycle : kTileCycles) {
        Step(tileFrameCounter[cycle.type], tileFrame[cycle.type], cycle.ticksPerFrame, cycle.frames);
    }
    // The copies come after the loop so that they show this tick's frames and not those of the
    // last.
    tileFrameCounter[TileID::LifeCrystalBoulder] = tileFrameCounter[TileID::Heart];
    tileFrame[TileID::LifeCrystalBoulder] = tileFrame[TileID::Heart];
    tileFrame[TileID::LightningBuginaBottle] = tileFrame[TileID::FireflyinaBottle];
    tileFrame[TileID::LavaflyinaBottle] = tileFrame[TileID::FireflyinaBottle];
    tileFrame[TileID::AlchemyTable] = tileFrame[TileID::BewitchingTable];
    AnimateBalloon(TileID::SillyBalloonTile, 60);
    AnimateBalloon(TileID::PartyBundleOfBalloonTile, 80);
    Count(tileFrame[TileID::PartyBundleOfBalloonTile], 240);
    if (Count(tileFrameCounter[TileID::ConveyorBeltRight], 4)) {
        // Adding 3 modulo 4 steps back by one, 0, 3, 2, 1, so this belt runs against the left one
        // in the table.
        tileFrame[TileID::ConveyorBeltRight] = (tileFrame[TileID::ConveyorBeltRight] + 3) % 4;
    }
    // A volcano erupts once and then keeps to its last four frames.
    for (const int type : {TileID::VolcanoSmall, TileID::VolcanoLarge}) {
        // The frame moves only when the counter wraps. Frames 0 to 8 play once, and the wrap then
        // leads to 5 instead of 0.
        if (Count(tileFrameCounter[type], 5) && Count(tileFrame[type], 9)) {
            tileFrame[type] = 5;
        }
    }
    TurnWithWind(TileID::PinWheel, 320);
    AnimateTiles_WeatherVane();
    TurnWithWind(TileID::GolfCupFlag, 120);
    AnimateTiles_CritterCages();
}

void DoUpdate_AnimateItemIcons() {
    for (const int type : itemAnimationsRegistered) {
        // A type can be registered and still have no animation.
        if (itemAnimations[type]) {
            itemAnimations[type]->Update();
        }
    }
}

Color randColor() {
    while (true) {
        const int red = rand().Next(256);
        const int green = rand().Next(256);
        const int blue = rand().Next(256);
        // Rejects about one draw in thirty, such as 50, 50, 50, whose sum is just 150.
        if (red + green + blue > 150) {
            return Color(red, green, blue);
        }
    }
}

} // namespace sod::Main
