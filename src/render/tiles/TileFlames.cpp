/*
 * Draws the unlit light that lies over tiles: flickering flames, and single glow pictures. For a
 * flame, the tile's type and stored frame give a style, the tables turn the style into a number of
 * copies, a colour and ranges of movement, and TileFlameData::Draw stamps the copies with small
 * random shifts. DrawSingleTile_Flames chooses between flames, the special cases and the plain
 * overlays for a cell being drawn, while GetTileFlameData hands out the flame data for tiles moved
 * by the wind. Both go through FlamesOf, whose seeds depend on the cell and the shared frame seed,
 * so a flame keeps its shape until that seed changes.
 */
#include "render/tiles/TileFlames.h"

#include "base/random/FastRandom.h"
#include "content/assets/TextureAssets.h"
#include "content/ids/TextureIDs.h"
#include "content/ids/TileID.h"
#include "content/ids/TorchID.h"
#include "game/state/Colors.h"
#include "game/state/GameRandom.h"
#include "game/state/Pulses.h"
#include "game/state/TileProperties.h"
#include "game/state/WorldTime.h"

namespace sod {
namespace {

// With premultiplied blending, an alpha of 0 adds the colour to what lies beneath instead of
// covering it, so overlapping copies grow brighter.
constexpr Color Glow(int grey) {
    return {grey, grey, grey, 0};
}

// The numbers are the lowest step, the upper bound and the pixels per step. At 0.15 pixels, step
// -10 shifts a copy by 1.5 pixels.
constexpr FlameRange BothWays(float pixels) {
    return {-10, 11, pixels};
}

// Screen rows count downwards, so negative steps lift a copy. At 0.35 pixels the highest one rises
// 3.5 pixels, and none is meant to sink below its place.
constexpr FlameRange Upwards(float pixels) {
    return {-10, 1, pixels};
}

// The ways in which lights burn.
constexpr TileFlameData kNoFlame{};
// The fields are the number of copies, their colour, the sideways range and the vertical range.
// Texture and seed are filled in later by FlamesOf.
constexpr TileFlameData kOpenFlame{7, Glow(100), BothWays(0.15f), Upwards(0.35f)};
// Twenty steps of 0.35 pixels let this one rise 7 pixels, twice as high as the open flame.
constexpr TileFlameData kTallFlame{7, Glow(100), BothWays(0.2f), {-20, 1, 0.35f}};
constexpr TileFlameData kLowFlame{7, Glow(50), BothWays(0.1f), Upwards(0.15f)};
constexpr TileFlameData kShelteredFlame{7, Glow(50), BothWays(0.15f), Upwards(0.1f)};
constexpr TileFlameData kThinFlame{3, Glow(50), BothWays(0.05f), BothWays(0.15f)};
constexpr TileFlameData kCalmGlow{7, Glow(50), BothWays(0.075f), BothWays(0.075f)};
constexpr TileFlameData kWideGlow{7, Glow(50), BothWays(0.3f), BothWays(0.3f)};
constexpr TileFlameData kBrightGlow{8, Glow(75), BothWays(0.1f), BothWays(0.1f)};
constexpr TileFlameData kSteadyGlow{1, Glow(75)};

// Styles that are not listed burn with the open flame, here and in the tables for candelabras,
// chandeliers and lamps. A new style that should look different needs a case of its own.
TileFlameData CandleFlame(int style) {
    switch (style) {
    case 5:
    case 6:
    case 7:
    case 10:
        return kCalmGlow;
    case 8:
        return kWideGlow;
    case 12:
        return kLowFlame;
    case 14:
        return kBrightGlow;
    case 16:
        return {4, Glow(75), BothWays(0.15f), BothWays(0.15f)};
    case 27:
    case 28:
        return kSteadyGlow;
    default:
        return kOpenFlame;
    }
}

TileFlameData CandelabraFlame(int style) {
    switch (style) {
    case 3:
        return kThinFlame;
    case 6:
        return {5, Glow(75), BothWays(0.15f), BothWays(0.15f)};
    case 9:
        return {7, Glow(100), BothWays(0.3f), BothWays(0.3f)};
    case 11:
        return kLowFlame;
    case 13:
        return kBrightGlow;
    case 28:
    case 29:
        return kSteadyGlow;
    default:
        return kOpenFlame;
    }
}

TileFlameData ChandelierFlame(int style) {
    switch (style) {
    case 8:
    case 17:
    case 20:
        return kCalmGlow;
    case 9:
        return kThinFlame;
    case 11:
        return kWideGlow;
    case 15:
        return kLowFlame;
    case 18:
        return kBrightGlow;
    case 34:
    case 35:
        return kSteadyGlow;
    default:
        return kOpenFlame;
    }
}

TileFlameData LampFlame(int style, bool inWind) {
    switch (style) {
    case 1:
        return {3, Glow(50), BothWays(0.15f), BothWays(0.15f)};
    case 2:
    case 4:
        return kCalmGlow;
    case 3:
        return kTallFlame;
    case 5:
        return kWideGlow;
    case 9:
        return kLowFlame;
    case 12:
        // The last field makes the copies flicker in near greys, and it is set only out of the
        // wind. The colour given here therefore counts only in the wind.
        return {1, Glow(100), BothWays(0.01f), BothWays(0.01f), !inWind};
    case 13:
        return {8, Glow(inWind ? 50 : 75), BothWays(0.1f), BothWays(0.1f)};
    case 28:
    case 29:
        return kSteadyGlow;
    default:
        return kOpenFlame;
    }
}

// Unlike the other tables, this one gives no flame to a style that is not listed. Styles 11 and 44
// have one in the wind only.
TileFlameData LanternFlame(int style, bool inWind) {
    constexpr Array<int, 12> kOpenStyles{1, 3, 6, 8, 19, 27, 29, 30, 31, 32, 36, 39};
    switch (style) {
    case 2:
    case 16:
    case 25:
        return kShelteredFlame;
    case 34:
    case 35:
        return kSteadyGlow;
    case 11:
        return inWind ? kCalmGlow : kNoFlame;
    case 44:
        return inWind ? kOpenFlame : kNoFlame;
    default:
        return kOpenStyles.Contains(style) ? kOpenFlame : kNoFlame;
    }
}

// The colours that torches and campfires of the same wood share.
constexpr Color kMushroomFire{50, 50, 100, 20};
constexpr Color kShimmerFire{255, 255, 255, 200};

Color RainbowFire() {
    return {Main::DiscoColor(), 0};
}

// The order of the cases matters. The rainbow is tested first because it keeps its colour in the
// wind, where it applies to any type with that style number. Every other style then gets the plain
// open flame in the wind, and only out of it do the remaining colours and the denser alpha apply.
TileFlameData TorchFlame(int type, int style, bool inWind) {
    TileFlameData flame = kOpenFlame;
    const bool isTorch = type == TileID::Torches;
    if (style == TorchID::Rainbow && (isTorch || inWind)) {
        flame.flameColor = RainbowFire();
    } else if (inWind) {
        return flame;
    } else if (isTorch && style == TorchID::Mushroom) {
        flame.flameColor = kMushroomFire;
    } else if (isTorch && style == TorchID::Shimmer) {
        flame.flameColor = kShimmerFire;
    } else if (type == TileID::ShadowCandle) {
        flame.flameColor.A = 150;
    }
    return flame;
}

std::uint64_t FlameSeed(int x, int y) {
    // The column fills the upper half and the row the lower, so different cells get different
    // seeds: column 2, row 3 gives 0x200000003 before the frame seed is mixed in. The unsigned
    // 32-bit cast keeps a negative row from spilling into the column's half.
    return Main::TileFrameSeed ^ (static_cast<std::uint64_t>(x) << 32 | static_cast<std::uint32_t>(y));
}

TileFlameData FlamesOf(int x, int y, int type, int frameY, bool inWind) {
    const auto onSheet = [x, y](int sheet, TileFlameData flames) {
        flames.flameTexture = TextureAssets::Flames[sheet].Value();
        flames.flameSeed = FlameSeed(x, y);
        return flames;
    };
    // Dividing by the height of one style on the sheet makes all rows of an object agree: a lamp
    // cell at frame 126 gives 126 / 54 = 2, as do those at 108 and 144.
    const auto likeTorch = [&](int sheet) { return onSheet(sheet, TorchFlame(type, frameY / 22, inWind)); };

    switch (type) {
    case TileID::Torches:
        return likeTorch(0);
    case TileID::Candles:
    case TileID::PlatinumCandle:
        return onSheet(1, CandleFlame(frameY / 22));
    case TileID::Candelabras:
    case TileID::PlatinumCandelabra:
        return onSheet(2, CandelabraFlame(frameY / 36));
    case TileID::Chandeliers:
        return onSheet(3, ChandelierFlame(frameY / 54));
    case TileID::Lamps:
        return onSheet(4, LampFlame(frameY / 54, inWind));
    case TileID::WaterCandle:
        return likeTorch(5);
    case TileID::SkullLanterns:
        return likeTorch(6);
    case TileID::Jackolanterns:
        return onSheet(7, {4, Glow(50)});
    case TileID::HangingLanterns:
        return onSheet(13, LanternFlame(frameY / 36, inWind));
    case TileID::PeaceCandle:
        return likeTorch(16);
    case TileID::ShadowCandle:
        return likeTorch(17);
    default:
        return kNoFlame;
    }
}

Color CampfireColor(int style) {
    switch (style) {
    case 5:
        return RainbowFire();
    case 14:
        return kMushroomFire;
    case 15:
        return kShimmerFire;
    default:
        return Glow(255);
    }
}

Texture2D* Mask(int id) {
    return TextureAssets::GlowMask[id].Value();
}

// Null for every type but these three. GetTileFlameData uses that as its test, and OverlayOf as
// its last resort.
Texture2D* BottleGlow(int type) {
    switch (type) {
    case TileID::FireflyinaBottle:
        return TextureAssets::FireflyJar.Value();
    case TileID::LightningBuginaBottle:
        return TextureAssets::LightningbugJar.Value();
    case TileID::LavaflyinaBottle:
        return Mask(GlowMaskID::LavaflyinaBottle);
    default:
        return nullptr;
    }
}

/// The single unlit picture that lies over some tiles.
struct Overlay {
    // Null means that the tile has no overlay, and nothing is drawn.
    Texture2D* texture = nullptr;
    Color color = Color::White;
    /// From the tile's stored frame to the overlay's.
    Point frameOffset{};
};

Overlay OverlayOf(const TileDrawInfo& draw) {
    constexpr Color kSoftGlow = Glow(200);
    constexpr Color kMushroomGlow{75, 100, 255, 0};
    const int type = draw.typeCache;
    const Point animated(draw.addFrX, draw.addFrY);
    // These sheets follow the tile's vertical animation alone, so the horizontal offset is left
    // out.
    const auto fire = [&draw](int sheet, Color color) {
        return Overlay{TextureAssets::Flames[sheet].Value(), color, {0, draw.addFrY}};
    };

    switch (type) {
    case TileID::PottedPlants2:
        return {draw.tileFrameX >= 378 ? Mask(GlowMaskID::PottedPlants2) : nullptr, Color::White, animated};
    case TileID::PottedLavaPlants:
        return {Mask(GlowMaskID::PottedLavaPlants), Color::White, animated};
    case TileID::PottedLavaPlantTendrils:
        return {Mask(GlowMaskID::PottedLavaPlantTendrils), Color::White, animated};
    case TileID::VolcanoSmall:
        return {Mask(GlowMaskID::VolcanoSmall), Color::White, animated};
    case TileID::VolcanoLarge:
        return {Mask(GlowMaskID::VolcanoLarge), Color::White, animated};
    case TileID::Campfire:
        // Rows from 36 down get no fire. The style is counted in steps of 54 across the sheet, so
        // a frame of 270 is style 5, the rainbow.
        return draw.tileFrameY < 36 ? fire(15, CampfireColor(draw.tileFrameX / 54)) : Overlay();
    case TileID::GlowingSnailCage:
        return {TextureAssets::GlowSnail.Value(), kMushroomGlow, animated};
    case TileID::MagmaSnailCage:
        return {Mask(GlowMaskID::MagmaSnailCage), {200, 100, 100, 0}, animated};
    case TileID::CageEnchantedNightcrawler:
        return {Mask(GlowMaskID::EnchantedNightcrawler), {250, 250, 250, 200}, animated};
    case TileID::TruffleWormCage:
        return {Mask(GlowMaskID::TruffleWormCage), kMushroomGlow, animated};
    case TileID::BlueJellyfishBowl:
    case TileID::GreenJellyfishBowl:
    case TileID::PinkJellyfishBowl:
        // The glow follows the same animation as the jellyfish under it.
        return {TextureAssets::JellyfishBowl[type - TileID::BlueJellyfishBowl].Value(), kSoftGlow, animated};
    case TileID::HolidayLights:
        return {draw.tileFrameX < 54 ? TextureAssets::XmasLight.Value() : nullptr, kSoftGlow};
    case TileID::BoneWelder:
        return fire(9, kSoftGlow);
    case TileID::GlassKiln:
        return fire(10, kSoftGlow);
    case TileID::LihzahrdFurnace:
        return fire(11, kSoftGlow);
    case TileID::IceMachine:
        return fire(12, kSoftGlow);
    case TileID::Timers:
        return {TextureAssets::Timer.Value(), kSoftGlow};
    case TileID::LihzahrdAltar:
        return {TextureAssets::SunAltar.Value(), Glow(Main::mouseTextColor / 2)};
    default:
        return {BottleGlow(type), kSoftGlow, {draw.addFrX, 0}};
    }
}

SpritePose OverlayPose(const TileDrawInfo& draw, Point frameOffset) {
    return {
        .position = draw.SpriteCorner(),
        .source = {draw.tileFrameX + frameOffset.X, draw.tileFrameY + frameOffset.Y, draw.tileWidth, draw.tileHeight},
        .effects = draw.tileSpriteEffect};
}

void DrawSundialGlow(const TileDrawInfo& draw) {
    TileFlameData glow = kOpenFlame;
    glow.flameTexture = Mask(GlowMaskID::Sundial);
    // Steps back from the cell to the object's corner, 18 pixels of frame per cell: at x 101 with
    // frame 18 this gives 100. All its cells thus share one seed and their copies shift together;
    // with separate seeds the glow would tear at the cell borders.
    glow.flameSeed = FlameSeed(draw.x - draw.tileFrameX / 18, draw.y - draw.tileFrameY / 18);
    glow.Draw(draw.spriteBatch, OverlayPose(draw, {0, draw.addFrY}));
}

void DrawShimmerMonolithOrb(const TileDrawInfo& draw) {
    Texture2D* orb = Mask(GlowMaskID::ShimmerMonolithOrb);
    // The orb is one picture for the whole object, so only the cell at the top left of each 36 by
    // 54 block draws it. Frame row 54 passes, 72 does not, and the block at 108 shows no orb. The
    // block at 0 has it at three quarters of the brightness.
    if (orb && draw.tileFrameX % 36 == 0 && draw.tileFrameY % 54 == 0 && draw.tileFrameY != 108) {
        const Color color = Glow(Main::mouseTextColor) * (draw.tileFrameY == 0 ? 0.75f : 1);
        draw.spriteBatch.Draw(orb, draw.SpriteCorner() + Vector2(-8, -10), std::nullopt, color, draw.tileSpriteEffect);
    }
}

} // namespace

void TileFlameData::Draw(SpriteBatch& batch, const SpritePose& pose) const {
    // Works on a copy of the seed, so drawing the same data twice gives the same flame.
    std::uint64_t seed = flameSeed;
    const auto nudge = [&seed](FlameRange range) {
        return Utils::RandomInt(seed, range.min, range.max) * range.pixels;
    };
    const auto nearGrey = [&seed] { return Utils::RandomInt(seed, 90, 111); };

    for (int copy = 0; copy < flameCount; copy++) {
        // Each nudge advances the seed. Braces fix the order of evaluation from left to right,
        // which parentheses would not, so the sideways shift is always drawn first.
        const Vector2 offset{nudge(flameRangeX), nudge(flameRangeY)};
        // A flickering copy takes three more random numbers, one per channel, which gives it a
        // slight tint of its own.
        const Color color = flickersInColor ? Color{nearGrey(), nearGrey(), nearGrey(), 0} : flameColor;
        pose.Moved(offset).Draw(batch, flameTexture, color);
    }
}

TileFlameData GetTileFlameData(int tileX, int tileY, int type, int tileFrameY) {
    // The glow in a bottle is a single copy and takes no seed. All other types go through the
    // flame tables as seen in the wind.
    if (Texture2D* glow = BottleGlow(type)) {
        return {.flameCount = 1,
                .flameColor = type == TileID::LavaflyinaBottle ? Color(200, 100, 100, 0) : Glow(200),
                .flameTexture = glow};
    }
    return FlamesOf(tileX, tileY, type, tileFrameY, true);
}

void DrawSingleTile_Flames(const TileDrawInfo& draw) {
    const int type = draw.typeCache;
    // The first case that fits wins, so a type marked as a flame gets no overlay. A sundial or
    // moondial that is still cooling down falls through to OverlayOf, which finds no picture for
    // it.
    if (Main::tileFlame[type]) {
        // The lamps' sheet, and so that of their flames, wraps onto a second band.
        const Point wrap = type == TileID::Lamps ? Point(draw.addFrX, draw.addFrY) : Point();
        // Flames go into the overlay batch, which is flushed after the tiles, so that neighbouring
        // tiles do not cover them.
        FlamesOf(draw.x, draw.y, type, draw.tileFrameY, false).Draw(draw.spriteBatch2, OverlayPose(draw, wrap));
    } else if (type == TileID::Sundial && Main::sundialCooldown == 0) {
        DrawSundialGlow(draw);
    } else if (type == TileID::Moondial && Main::moondialCooldown == 0) {
        // Each phase of the moon has its own picture, 54 pixels below the one before: phase 3
        // starts 162 pixels down.
        OverlayPose(draw, {0, draw.addFrY + 54 * Main::moonPhase})
            .Draw(draw.spriteBatch, Mask(GlowMaskID::Moondial), Colors::AlphaDarken(Color::White));
    } else if (type == TileID::ShimmerMonolith) {
        DrawShimmerMonolithOrb(draw);
    } else if (const Overlay overlay = OverlayOf(draw); overlay.texture) {
        OverlayPose(draw, overlay.frameOffset).Draw(draw.spriteBatch2, overlay.texture, overlay.color);
    }
}

} // namespace sod
