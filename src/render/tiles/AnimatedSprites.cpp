// The frames of the animated tiles.
#include "content/ids/TileID.h"
#include "game/events/BirthdayParty.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Pulses.h"
#include "game/state/TileProperties.h"
#include "game/state/Weather.h"
#include "game/world/Wind.h"
#include "game/world/wiring/Animation.h"
#include "render/tiles/TileDrawData.h"

namespace sod {
namespace {

/// For the types whose frames simply lie one under the other, how far apart they are; 0 for the rest.
constexpr Array<int, TileID::Room> MakeFrameHeights() {
    using namespace TileID;
    // A type that is left at 0 falls through to the other rules in AnimateTileSprite. One that
    // gets a height here never reaches them, so it must not be listed if it needs a rule of its
    // own.
    Array<int, TileID::Room> heights;
    const auto give = [&heights](int height, std::initializer_list<int> types) {
        for (const int type : types) {
            heights[type] = height;
        }
    };

    give(18, {Teleporter});
    give(36, {Heart, ShadowOrbs, CookingPots, LavaLamp, ManaCrystal, LifeCrystalBoulder, DezazudiBulb, Blendomatic,
              MeatGrinder, PlasmaLamp});
    give(38, {SharpeningStation});
    give(54, {Sawmill,
              Pigronata,
              BrazierSuspended,
              DyeVat,
              Larva,
              ImbuingStation,
              Autohammer,
              Extractinator,
              Solidifier,
              BoneWelder,
              FleshCloningVat,
              GlassKiln,
              LihzahrdFurnace,
              LivingLoom,
              SkyMill,
              IceMachine,
              SteampunkBoiler,
              HoneyDispenser,
              BewitchingTable,
              AlchemyTable,
              LesionStation,
              ChlorophyteExtractinator});
    give(72, {DefendersForge, WarTable});
    give(90, {Waterfall, Lavafall, Confetti, ConfettiBlack, Honeyfall, ChimneySmoke, Bubble, ConveyorBeltLeft,
              ConveyorBeltRight, SandFallBlock, SnowFallBlock, LivingFire, LivingCursedFire, LivingDemonFire,
              LivingFrostFire, LivingIchor, LivingUltrabrightFire});
    return heights;
}

constexpr Array<int, TileID::Room> kFrameHeights = MakeFrameHeights();

/// One cell of an animated object, and the state of its type's animation.
struct AnimatedCell {
    int x;
    int y;
    // Taken from the sprite before anything is changed, so it still includes the style and the on
    // or off state.
    int frameX;
    int frameY;
    // Shared by all tiles of the type; rules that want neighbours out of step add something from
    // the position.
    int frame;
    // The raw count behind the frame, for rules that divide it to run at a pace of their own.
    int counter;

    // The top-left cell of an object that has a single style.
    int Left() const { return x - frameX / 18; }
    // Cells lie 18 apart on a sheet, so a cell with frameY 36 is two below the top.
    int Top() const { return y - frameY / 18; }
};

// The cell is placed in steps of 54 but the frames lie 56 apart, and the 2 * mode makes up for it.
// Mode 1 at frame 4 gives 56 * 3 + 2 = 170, and with its own 54 that is 224, or 4 * 56. Modes from
// 2 up ignore the frame and all end at 6 * 56.
int ChimneyOffset(const AnimatedCell& cell) {
    const int mode = cell.frameY / 54;
    const int row = mode >= 2 ? 6 - mode : cell.frame - mode;
    return 56 * row + 2 * mode;
}

int FountainOffset(const AnimatedCell& cell) {
    if (cell.frameY < 72) {
        return 0;
    }
    // Both columns must use the same left cell, or the halves of a fountain would show different
    // frames.
    const int left = cell.frameX % 36 != 0 ? cell.x - 1 : cell.x;
    // The position shifts the phase: frame 4 with the left cell at 9 gives 4 + 3 = 7, which wraps
    // to 1. One subtraction is enough while the frame stays below 6.
    const int frame = cell.frame + left % 6;
    return 72 * (frame < 6 ? frame : frame - 6);
}

int WeatherVaneOffset(const AnimatedCell& cell) {
    constexpr Array<int, 8> kBobInGale{0, 1, 2, 1, 0, -1, -2, -1};
    constexpr Array<int, 8> kBobInBreeze{0, 1, 0, -1, 0, 1, 0, -1};
    if (!WorldGen::InAPlaceWithWind(cell.Left(), cell.Top(), 2, 2)) {
        return 0;
    }
    const Array<int, 8>& bobs = Abs(Main::windSpeedCurrent) > 0.5f ? kBobInGale : kBobInBreeze;
    // An index outside the table counts as no bob.
    const int bob = bobs.IndexInRange(Main::weatherVaneBobframe) ? bobs[Main::weatherVaneBobframe] : 0;
    // The 12 is added because a bob may be negative, and so would the remainder be: frame 0 with a
    // bob of -2 becomes 10, not -2.
    return 36 * ((cell.frame + bob + 12) % 12);
}

// No value means that the flag is not animated at all, which leaves the sprite as it came.
std::optional<int> GolfFlagOffset(const AnimatedCell& cell) {
    const float speed = Abs(Main::windSpeedCurrent);
    if (cell.frameY != 0 || speed < 0.1f || !WorldGen::InAPlaceWithWind(cell.x, cell.y, 1, 1)) {
        return std::nullopt;
    }
    const bool isStrong = speed >= 0.5f;
    const int flutter = (cell.Left() + cell.y + cell.counter / (isStrong ? 10 : 20)) % 6;
    // The wind's direction reverses the order of rows 1 to 6, and a strong wind uses 7 to 12. A
    // flutter of 2 in a wind of -0.6 gives 6 - 2 = 4, then 10, so the offset is 360.
    const int row = Main::windSpeedCurrent < 0 ? 6 - flutter : flutter + 1;
    return 36 * (isStrong ? row + 6 : row);
}

/// How far down its sheet the frame of an object lies, for those with a rule of their own.
std::optional<int> FrameOffset(int type, const AnimatedCell& cell) {
    const int frame = cell.frame;
    switch (type) {
    case TileID::BubbleMachine:
        return cell.frameX < 54 ? frame * 36 : 0;
    case TileID::FogMachine:
        return cell.frameX < 36 ? frame * 36 : 0;
    case TileID::Campfire:
        // For a cell at frameY 36 the fixed 252 leads to 288, just past eight frames of 36.
        return cell.frameY < 36 ? frame * 36 : 252;
    case TileID::Fireplace:
        return cell.frameX < 54 ? frame * 38 : 0;
    case TileID::SillyBalloonMachine:
        return cell.frameX < 54 ? frame * 54 : 0;
    case TileID::BloodMoonMonolith:
    case TileID::VoidMonolith:
    case TileID::EchoMonolith:
        return cell.frameY >= 54 ? frame * 54 : 0;
    case TileID::ShimmerMonolith:
        // Together with the cell's own frameY, each of the styles 0 to 2 begins 540 after the one
        // before, which leaves room for ten frames of 54. Style 1 at frame 3 gives 162 + 486 =
        // 648.
        return frame * 54 + (cell.frameY / 54 <= 2 ? cell.frameY / 54 * 486 : 0);
    case TileID::PartyMonolith:
        // The first frame is for quiet times, so the party's frames start one further down.
        return BirthdayParty::PartyIsUp() ? frame * 54 + 54 : 0;
    case TileID::LunarMonolith:
        return cell.frameY >= 56 ? frame * 56 : 0;
    case TileID::TeamBlockRed:
    case TileID::TeamBlockGreen:
    case TileID::TeamBlockBlue:
    case TileID::TeamBlockYellow:
    case TileID::TeamBlockPink:
    case TileID::TeamBlockWhite:
        return 90;
    case TileID::EchoBlock:
        return LocalUserGameState::Current()._shouldShowInvisibleBlocks ? 0 : 90;
    case TileID::Cog:
    case TileID::LunarCraftingStation:
        // Zero is still an answer: the type counts as animated, and no later rule is asked.
        return 0;
    case TileID::Chimney:
        return ChimneyOffset(cell);
    case TileID::WaterFountain:
        return FountainOffset(cell);
    case TileID::SillyBalloonTile:
        // Each frame lasts 20 counts. The column and top row set the phase, so neighbouring
        // balloons are not in step.
        return 54 * ((cell.x + cell.Top() + cell.counter / 20) % 3);
    case TileID::PartyBundleOfBalloonTile:
        return 54 * ((cell.Left() + cell.Top() + cell.counter / 20) % 4);
    case TileID::AntlionLarva:
        return 36 * ((cell.Left() + cell.Top() + cell.counter / 5) % 4);
    case TileID::GoldStarryGlassBlock:
    case TileID::BlueStarryGlassBlock:
        // A cycle of 160 counts holds eight frames of 20. At column 3, row 2 and count 100 the sum
        // is 33 + 54 + 100 = 187, which leaves 27 and so frame 1.
        return 90 * ((11 * cell.x + 27 * cell.y + cell.counter) % 160 / 20);
    case TileID::PinWheel:
        if (WorldGen::InAPlaceWithWind(cell.Left(), cell.Top(), 2, 3)) {
            return 54 * ((cell.Left() + cell.Top() + cell.counter / 5) % 16);
        }
        return std::nullopt;
    case TileID::WeatherVane:
        return WeatherVaneOffset(cell);
    case TileID::GolfCupFlag:
        return GolfFlagOffset(cell);
    default:
        return std::nullopt;
    }
}

/// The column scatters the frames of bottled flies, so that a row of bottles does not blink as one.
int BottledFlyFrame(const AnimatedCell& cell, int frameCount) {
    // Column 4 at frame 1 of 6 starts with 5, gains 3 for the divisor 2 and 3 for 4, and ends as
    // 11 % 6 = 5.
    int frame = cell.frame + cell.x % frameCount;
    for (const int divisor : {2, 3, 4}) {
        frame += cell.x % divisor == 0 ? 3 : 0;
    }
    return frame % frameCount;
}

/// The types whose frames lie side by side.
bool AnimateSideways(TileSprite& sprite, int type, const AnimatedCell& cell) {
    switch (type) {
    case TileID::PottedLavaPlantTendrils:
        sprite.addFrX = cell.frame * 54;
        break;
    case TileID::Crystals:
        if (cell.frameX >= 324) {
            const int column = (cell.frameX - 324) / 18;
            // The six columns from 324 on form a ring, and the own column is subtracted because
            // the offset is relative. Column 4 at frame 3 wraps to 1, so the offset is -54 and 396
            // becomes 342.
            sprite.addFrX = ((column + cell.frame) % 6 - column) * 18;
        }
        break;
    case TileID::FireflyinaBottle:
    case TileID::LightningBuginaBottle:
    case TileID::LavaflyinaBottle:
    case TileID::ShimmerflyinaBottle:
        sprite.addFrX = 18 * BottledFlyFrame(cell, type == TileID::ShimmerflyinaBottle ? 5 : 6);
        MirrorOnEvenColumn(sprite, cell.x);
        break;
    case TileID::SoulBottles:
        sprite.addFrX = 18 * ((cell.frame + cell.x) % 4);
        MirrorOnEvenColumn(sprite, cell.x);
        break;
    default:
        return false;
    }
    sprite.addFrY = 0;
    return true;
}

void AnimateVolcano(TileSprite& sprite, const AnimatedCell& cell, int size) {
    const bool isOff = cell.frameX >= size;
    int frame = 0;
    // An animation that is under way is stored under the top-left cell and takes precedence over
    // the resting frame. Once it has ended, a volcano that is off rests on frame 0.
    if (!Animation::GetTemporaryFrame(cell.x - cell.frameX % size / 18, cell.y - cell.frameY % size / 18, frame)) {
        frame = isOff ? 0 : cell.frame;
    }
    // Moves a volcano that is off back by its width, so that both states read the same column of
    // frames.
    sprite.addFrX = isOff ? -size : 0;
    sprite.addFrY = frame * size;
}

/// The types that play an animation when they are switched or opened.
bool AnimateChange(TileSprite& sprite, int type, const AnimatedCell& cell) {
    // The remainder drops the style first: frameX 90 leaves 18, which is one cell from the left.
    const int left = cell.x - cell.frameX % 36 / 18;
    int frame = 0;
    switch (type) {
    case TileID::MushroomStatue:
        if (Animation::GetTemporaryFrame(left, cell.y - cell.frameY % 54 / 18, frame)) {
            // Replaces the column instead of adding to it, since the playing frame takes the place
            // of the one stored in the tile. With no animation under way the stored one stays.
            sprite.tileFrameX = cell.frameX % 36 + 36 * frame;
        }
        return true;
    case TileID::FakeContainers:
    case TileID::FakeContainers2:
        if (Animation::GetTemporaryFrame(left, cell.y - cell.frameY % 38 / 18, frame)) {
            // Containers take 38 on the sheet for each frame, not 36, so both the remainder and
            // the step use 38.
            sprite.tileFrameY = cell.frameY % 38 + 38 * frame;
        }
        return true;
    case TileID::VolcanoSmall:
        AnimateVolcano(sprite, cell, 18);
        return true;
    case TileID::VolcanoLarge:
        AnimateVolcano(sprite, cell, 36);
        return true;
    default:
        return false;
    }
}

} // namespace

// The rules are tried in a fixed order, from the plain heights to the switching animations, and
// the first that knows the type ends the search. False means that the type has no animation and
// the sprite is unchanged.
bool AnimateTileSprite(TileSprite& sprite, int x, int y, int type) {
    const AnimatedCell cell{
        x, y, sprite.tileFrameX, sprite.tileFrameY, Main::tileFrame[type], Main::tileFrameCounter[type]};
    if (kFrameHeights[type] != 0) {
        sprite.addFrY = cell.frame * kFrameHeights[type];
        return true;
    }
    // Tests whether there is an offset, not whether it differs from zero.
    if (const std::optional<int> offset = FrameOffset(type, cell)) {
        sprite.addFrY = *offset;
        return true;
    }
    return AnimateSideways(sprite, type, cell) || AnimateChange(sprite, type, cell);
}

} // namespace sod
