// The tiles whose light depends on their frame, on the time or on chance.
#include "game/world/light/TileLights.h"

#include "base/utils/ColorMath.h"
#include "content/ids/TileID.h"
#include "content/ids/TorchID.h"
#include "game/state/CritterCages.h"
#include "game/state/FrameState.h"
#include "game/state/Hsl.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Pulses.h"
#include "game/state/TileSize.h"
#include "game/state/Weather.h"
#include "game/state/WorldTime.h"
#include "game/world/collision/PortalHelper.h"
#include "game/world/editing/Paint.h"
#include "game/world/light/ShimmerLight.h"
#include "game/world/light/TorchLight.h"
#include "game/world/tiles/Tile.h"

namespace sod::TileLights {
namespace {

constexpr Vector3 kWoodFire{0.9f, 0.3f, 0.1f};
constexpr Vector3 kFireblossom{0.9f, 0.72f, 0.18f};

constexpr Vector3 kCrystals[] = {{0, 0.05f, 0.25f}, {0.2f, 0, 0.15f}, {0.1f, 0, 0.2f}};
constexpr Vector3 kHolidayBulbs[] = {{0.1f, 0.2f, 0.5f}, {0.5f, 0.1f, 0.1f}, {0.2f, 0.5f, 0.1f}};
constexpr Vector3 kMossTufts[] = {kLavaMoss, kKryptonMoss, kXenonMoss, kArgonMoss, kVioletMoss};
constexpr Vector3 kBrightJellyfish[] = {{0.2f, 0.3f, 0.8f}, {0.2f, 0.7f, 0.3f}, {0.7f, 0.2f, 0.5f}};
constexpr Vector3 kDimJellyfish[] = {{0.1f, 0.2f, 0.5f}, {0.05f, 0.45f, 0.1f}, {0.4f, 0.1f, 0.25f}};
constexpr Vector3 kPylons[] = {
    {0.05f, 0.8f, 0.3f}, {0.7f, 0.8f, 0.05f},  {0.7f, 0.5f, 0.9f}, {0.6f, 0.6f, 0.8f},
    {0.4f, 0.4f, 1.15f}, {0.85f, 0.45f, 0.1f}, {0.8f, 0.8f, 1},    {0.5f, 0.8f, 1.2f},
};
constexpr Vector3 kSouls[] = {
    {0.9f, 0.5f, 0.7f},   {0.7f, 0.55f, 0.96f},  {0.45f, 0.96f, 0.95f},
    {0.5f, 0.96f, 0.62f}, {0.47f, 0.69f, 0.95f}, {0.92f, 0.57f, 0.51f},
};
constexpr Vector3 kTreeLights[] = {
    {},
    {0.05f, 0.05f, 0.05f},
    {0.1f, 0, 0},
    {0, 0.1f, 0},
    {0, 0, 0.1f},
    {0.0625f, 0.0625f, 0},
    {0.1f, 0.05f, 0},
    {0.0625f, 0.0625f, 0},
    {0.04f, 0.0875f, 0},
    {0, 0.0625f, 0.0625f},
    {0.0625f, 0, 0.0625f},
    {0.05f, 0.05f, 0.1f},
};
/// The empty rows are the styles whose colour changes.
constexpr Vector3 kCampfires[] = {
    kWoodFire,
    {0.7f, 1, 0.5f},
    {},
    {0.45f, 0.75f, 1},
    {1.15f, 1.15f, 0.5f},
    {},
    {0.75f, 1.2825f, 1.2f},
    {0.95f, 0.65f, 1.3f},
    {1.4f, 0.85f, 0.55f},
    {0.25f, 1.3f, 0.8f},
    {0.95f, 0.4f, 1.4f},
    {1.4f, 0.7f, 0.5f},
    {1.25f, 0.6f, 1.2f},
    {0.75f, 1.45f, 0.9f},
    {0.25f, 0.65f, 1},
};

// The light argument is evaluated even when lit is false. Lights that draw from random are
// therefore chosen with ?: in this file, so that a tile switched off takes no number from the
// stream.
Vector3 When(bool lit, Vector3 light) {
    return lit ? light : Vector3();
}

/// A style beyond its table gives the fallback.
Vector3 ByStyle(std::span<const Vector3> table, int style, Vector3 fallback = {}) {
    return style >= 0 && style < ToInt(table.size()) ? table[style] : fallback;
}

Vector3 Torch(int style) {
    Vector3 light;
    TorchID::TorchColor(style, light.X, light.Y, light.Z);
    return light;
}

// The draw runs from 28 to 41, as the upper bound is left out. With weight 0.005, divisor 700 and
// a pulse of 15 the result lies between 0.161 and 0.226.
float Flicker(FastRandom& random, float weight, float pulseDivisor) {
    return ToFloat(random.Next(28, 42)) * weight + Pulse() / pulseDivisor;
}

Vector3 Fire(Vector3 base, FastRandom& random) {
    // One draw lifts all three channels by the same amount, so the fire flickers as a whole.
    return base + Vector3(Flicker(random, 0.005f, 700));
}

// The demon and rainbow rows of kCampfires are empty and must be answered here first; aether, at
// 15, lies one past its fifteen rows. Any other style outside the table burns like wood.
Vector3 CampfireBase(int style) {
    constexpr int kDemon = 2;
    constexpr int kRainbow = 5;
    constexpr int kAether = 15;
    switch (style) {
    case kDemon:
        return DemonFlame();
    case kRainbow:
        return Disco();
    case kAether:
        return Torch(TorchID::Shimmer);
    default:
        return ByStyle(kCampfires, style, kWoodFire);
    }
}

Vector3 EvilGlow(bool crimson, FastRandom& random) {
    // The drift runs from -0.0125 to 0.0125 and counts double in the strongest channel: the
    // crimson red goes from 0.475 to 0.525, the other kind's blue from 0.415 to 0.465.
    const float drift = ToFloat(random.Next(-5, 6)) * 0.0025f;
    return crimson ? Vector3(0.5f + 2 * drift, 0.2f + drift, 0.1f) : Vector3(0.31f + drift, 0.1f, 0.44f + 2 * drift);
}

Vector3 PaintOf(Tile tile) {
    return WorldGen::paintColor(tile.color()).ToVector3();
}

Vector3 Mushroom(Tile tile, FastRandom& random) {
    // Drawn even for a painted tile, unlike in MushroomCattail. Skipping the draw there would
    // shift the random numbers that later tiles of the same band receive.
    const float flicker = Flicker(random, 0.005f, 1000);
    return tile.color() != 0 ? PaintOf(tile) : Vector3(0.0f, flicker * 0.5f + 0.2f, 1.0f);
}

Vector3 MushroomCattail(Tile tile, FastRandom& random) {
    if (tile.color() != 0) {
        return PaintOf(tile);
    }
    const float flicker = Flicker(random, 0.005f, 1000);
    return {0.1f, flicker * 0.5f + 0.2f, flicker + 0.7f};
}

Vector3 JungleSpores() {
    // Green rises with the pulse while red and blue sink. A pulse of 15 gives 0.0375 here and a
    // light of about {0.32, 0.84, 0.40}.
    const float pulse = Pulse() / 400;
    return {(0.8f - pulse) * 0.42f, (1 + pulse) * 0.81f, (0.8f - pulse) * 0.52f};
}

Vector3 BloomingHerb(int style) {
    constexpr int kBlinkroot = 2;
    constexpr int kFireblossomStyle = 5;
    constexpr int kShiverthorn = 6;
    if (style == kBlinkroot) {
        // At the pulse's low of 15 the weight is about 0.019, so the blinkroot goes almost dark
        // between swells.
        return Vector3(0.7f, 1.0f, 0.1f) * Clamp(Pulse() / 800, 0.0f, 1.0f);
    }
    return style == kFireblossomStyle ? kFireblossom : When(style == kShiverthorn, {0, 0.064f, 0.08f});
}

Vector3 MossTuft(int frameX) {
    constexpr int kWidth = 22;
    constexpr int kFirstGlowing = 5;
    constexpr int kRainbow = 10;
    const int style = frameX / kWidth;
    // A frameX of 154 is style 7, and 7 - 5 picks row 2, the xenon light. Styles under 5 turn
    // negative, which ByStyle answers with no light. Frames that are not a multiple of 22 stay
    // dark.
    return When(frameX % kWidth == 0, style == kRainbow ? Disco() * 0.25f : ByStyle(kMossTufts, style - kFirstGlowing));
}

Vector3 HolidayBulb(int style, FastRandom& random) {
    Vector3 light = ByStyle(kHolidayBulbs, style);
    // Each channel draws its own factor from 0.97 to 1.03, so the hue wavers as well as the
    // brightness.
    for (float* channel : {&light.X, &light.Y, &light.Z}) {
        *channel *= ToFloat(random.Next(970, 1031)) * 0.001f;
    }
    return light;
}

/// A tree's decorations are kept in the frame of its top-left cell, to which the other cells hold their offset.
Vector3 ChristmasTree(Tile tile, int x, int y) {
    // A frameX above 9 marks the corner itself. Up to 9, both frames are offsets counted in cells,
    // hence the subtraction without a division by the frame pitch.
    const Tile corner = tile.frameX() <= 9 ? Main::tile(x - tile.frameX(), y - tile.frameY()) : tile;
    // The style sits in bits 10 to 13: a frameY of 3072 gives 3, the green row. Values 12 to 15
    // have no row and give no light.
    return ByStyle(kTreeLights, corner.frameY() >> 10 & 15);
}

Vector3 PortalStation(int frameX) {
    const bool second = frameX == 306 || frameX == 324;
    if (!second && frameX != 234 && frameX != 252) {
        return {};
    }
    return PortalHelper::GetPortalColor(Main::myPlayer(), second ? 1 : 0).ToVector3() * 0.65f;
}

Vector3 ConduitPlating() {
    const double phase = Main::timeForVisualEffects * 0.08;
    // One turn in three is lit. The cosine is 1 at both ends of a turn, so the light rises from 0
    // to 0.2 and returns to 0 without a jump.
    return When(ToInt(phase / 6.283) % 3 == 1, Vector3(ToFloat(0.1 - std::cos(phase) * 0.1)));
}

Vector3 EmpressButterfly() {
    const Color hue = Main::hslToRgb(std::fmod(Main::GlobalTimeWrappedHourly * 0.5f, 1.0f), 1, 0.5f);
    return (Utils::MultiplyRGBA(hue, Color(230, 230, 230, 0)) * 0.4f).ToVector3();
}

Vector3 JellyfishBowl(Tile tile, int x, int y) {
    constexpr int kDischarging = 2;
    // Relies on the blue, green and pink bowl ids being consecutive, in the order of the jellyfish
    // tables.
    const int kind = tile.type() - TileID::BlueJellyfishBowl;
    // Taking the frame off gives the bowl's top-left cell, so all its cells find the same cage and
    // light up together. With the corner at (100, 60) the product is 50 * 20 = 1000, then taken
    // modulo cageFrames.
    const int cage =
        Abs((x - tile.frameX() / kFramePitch) / 2 * ((y - tile.frameY() / kFramePitch) / 3) % Main::cageFrames);
    return ByStyle(Main::jellyfishCageMode(kind, cage) == kDischarging ? kBrightJellyfish : kDimJellyfish, kind);
}

Vector3 WireBulb(BitsByte lit) {
    // Lit wires add up: a value of 5 sets bits 0 and 2 and gives {0.5, 0, 0.5}.
    return When(lit[0], {0.5f, 0, 0}) + When(lit[1], {0, 0.5f, 0}) + When(lit[2], {0, 0, 0.5f}) +
           When(lit[3], {0.2f, 0.2f, 0});
}

/// What is switched on and off, or lit in some styles only.
Vector3 FurnitureLight(int type, int frameX, int frameY) {
    switch (type) {
    case TileID::Torches:
        return When(frameX < 66, Torch(frameY / 22));
    case TileID::Candles:
        return When(frameX == 0, FurnitureFlame(type, frameY / 22));
    case TileID::Chandeliers:
        // Each block 108 wide has the lit frames in its left half and counts for 37 styles. A
        // frameX of 108 with a frameY of 108 is lit, in style 1 * 37 + 2 = 39; a frameX of 162 is
        // the same style, dark.
        return When(frameX % 108 < 54, FurnitureFlame(type, frameX / 108 * 37 + frameY / 54));
    case TileID::HangingLanterns:
        return When(frameX == 0, FurnitureFlame(type, frameY / 36));
    case TileID::Lamps:
        return When(frameX == 0, FurnitureFlame(type, frameY / 54));
    case TileID::Candelabras:
    case TileID::PlatinumCandelabra:
        return When(frameX < 36, FurnitureFlame(type, frameY / 36));
    case TileID::Jackolanterns:
        return When(frameX < 36, {0.75f, 0.6f, 0.3f});
    case TileID::WaterCandle:
        return When(frameX == 0, {0, 0.35f, 0.8f});
    case TileID::PlatinumCandle:
        return When(frameX == 0, {1, 0.95f, 0.65f});
    case TileID::PeaceCandle:
        return When(frameX == 0, {0.9f, 0.1f, 0.75f});
    case TileID::ShadowCandle:
        return When(frameX == 0, {0.2f, 0.3f, 0.32f});
    case TileID::Lampposts:
        // Only the frames of the top two rows glow; the rest of the post is dark.
        return When(frameY <= kFramePitch && frameX == 0, Vector3(1.0f));
    case TileID::ChineseLanterns:
        return When(frameX < 36, {1, 0.95f, 0.8f});
    case TileID::CookingPots:
        return When(frameX >= 36, {0.5f, 0.35f, 0.1f});
    case TileID::SkullLanterns:
        return When(frameY == 0, {1, 0.97f, 0.85f});
    case TileID::Sundial:
        return When(Main::sundialCooldown == 0, {0.45f, 0.25f, 0});
    case TileID::Moondial:
        return When(Main::moondialCooldown == 0, {0, 0.25f, 0.45f});
    case TileID::PottedPlants2:
        return When(frameX >= 378, {0.7f, 0.3f, 0.2f});
    case TileID::PlasmaLamp:
        return When(frameX < 36, {0.05f, 0.3f, 0.55f});
    case TileID::VolcanoSmall:
        return When(frameX < kFramePitch, {0.8f, 0.3f, 0.1f});
    case TileID::VolcanoLarge:
        return When(frameX < 36, {0.8f, 0.3f, 0.1f});
    case TileID::DiscoBall:
        return When(frameX < 36, Disco());
    case TileID::Cannon:
        return PortalStation(frameX);
    case TileID::WireBulb:
        return WireBulb(frameX / kFramePitch);
    case TileID::TeleportationPylon:
        return ByStyle(kPylons, frameX / 54) * 0.75f;
    case TileID::SoulBottles:
        return ByStyle(kSouls, frameY / 36);
    case TileID::ShimmerflyinaBottle:
        return Torch(TorchID::Shimmer);
    case TileID::ShimmerMonolith:
        // Row 1 is the brightest and row 2 the faintest; every other row gets 0.2.
        return Torch(TorchID::Shimmer) * (frameY / 54 == 1 ? 0.3f : frameY / 54 == 2 ? 0.1f : 0.2f);
    case TileID::EmpressButterflyJar:
        return EmpressButterfly();
    default:
        return SteadyLight(type);
    }
}

/// Passes any tile that does not grow on to the furniture.
Vector3 PlantLight(Tile tile, FastRandom& random) {
    const int frameX = tile.frameX();
    const int frameY = tile.frameY();
    switch (tile.type()) {
    case TileID::Saplings:
        // Only frames 540 to 593 glow. They take the AshGrass light, so a change to that row in
        // SteadyLights.cpp reaches them too.
        return When(frameX >= 540 && frameX < 594, SteadyLight(TileID::AshGrass));
    case TileID::Sunflower:
        return When(frameY < 36, {0.3f, 0.27f, 0});
    case TileID::JunglePlants:
        return When(frameX == 144, JungleSpores());
    case TileID::MatureHerbs:
        // The two frames exclude each other, so the sum is one of the two lights or none.
        return When(frameX == kFramePitch && !Main::dayTime, {0.1f, 0.4f, 0.6f}) +
               When(frameX == 5 * kFramePitch && !Main::raining && Main::time > 40500, kFireblossom);
    case TileID::BloomingHerbs:
        return BloomingHerb(frameX / kFramePitch);
    case TileID::LongMoss:
        return MossTuft(frameX);
    case TileID::Crystals:
        return ByStyle(kCrystals, frameX / kFramePitch % 3);
    case TileID::Cattail:
        return frameY == 5 * kFramePitch ? MushroomCattail(tile, random) : Vector3();
    case TileID::MushroomStatue:
        return frameX >= 36 ? Mushroom(tile, random) : Vector3();
    case TileID::MushroomGrass:
    case TileID::MushroomPlants:
    case TileID::MushroomTrees:
    case TileID::MushroomBlock:
    case TileID::ShroomitePlating:
    case TileID::MushroomVines:
    case TileID::MushroomBeam:
        return Mushroom(tile, random);
    default:
        return FurnitureLight(tile.type(), frameX, frameY);
    }
}

} // namespace

float Pulse() {
    // A mouseTextColor of 255 gives 15; the lower that value, the stronger the pulse.
    return ToFloat(270 - Main::mouseTextColor);
}

Vector3 Disco() {
    return {ToFloat(Main::DiscoR) / 255, ToFloat(Main::DiscoG) / 255, ToFloat(Main::DiscoB) / 255};
}

Vector3 DemonFlame() {
    const float swing = Main::demonTorch;
    // A swing of 0 gives {1, 0.3, 0.5} and a swing of 1 gives {0.5, 0.3, 1}: red and blue trade
    // places while their sum stays 1.5. DemonTorchLight in TorchLight.cpp has the same formula, so
    // change both together.
    return {swing * 0.5f + (1 - swing), 0.3f, swing + (1 - swing) * 0.5f};
}

Vector3 FallingLava(float brightness, FastRandom& random) {
    const float heat = Pulse() / 1500 + brightness + ToFloat(random.Next(0, 50)) * 0.0005f;
    return {heat, heat * 0.5f, heat * 0.1f};
}

// A chain of switches: a type without a case here goes to PlantLight, from there to
// FurnitureLight, and last to the SteadyLight table. The first case found wins, so a table row for
// a type with a case earlier in the chain has no effect. The active flag is not read here; the
// scanner tests it before the call.
Vector3 LightOf(Tile tile, int x, int y, FastRandom& random) {
    const int frameX = tile.frameX();
    const int frameY = tile.frameY();
    switch (tile.type()) {
    case TileID::Campfire:
        return frameY < 36 ? Fire(CampfireBase(frameX / 54), random) : Vector3();
    case TileID::Fireplace:
        return frameX < 54 ? Fire(kWoodFire, random) : Vector3();
    case TileID::BrazierSuspended:
        return frameY > 0 ? Fire({1.35f, 0.45f, 0.15f}, random) : Vector3();
    case TileID::DemonAltar:
        return EvilGlow(frameX >= 54, random);
    case TileID::ShadowOrbs:
        return EvilGlow(frameX >= 36, random);
    case TileID::CrystalBall:
        // The flicker multiplies instead of being added as in Fire, so the red channel stays at 0.
        return Vector3(0.0f, 0.3f, 0.6f) * Flicker(random, 0.01f, 800);
    case TileID::HolidayLights:
        return frameX <= 36 ? HolidayBulb(frameX / kFramePitch, random) : Vector3();
    case TileID::ChristmasTree:
        return ChristmasTree(tile, x, y);
    case TileID::Lavafall:
        return FallingLava(0.5f, random);
    case TileID::RainbowBrick:
    case TileID::RainbowMoss:
    case TileID::RainbowMossBrick:
    case TileID::RainbowMossBlock:
        return Disco() * 0.25f;
    case TileID::LivingDemonFire: {
        const float swing = Main::demonTorch;
        // Paler than DemonFlame: a swing of 0 gives {0.6, 0.35, 0.6}, a swing of 1 gives {0.4,
        // 0.35, 1}.
        return {swing * 0.4f + (1 - swing) * 0.6f, 0.35f, swing + (1 - swing) * 0.6f};
    }
    case TileID::MartianConduitPlating:
        return ConduitPlating();
    case TileID::ShimmerBlock:
    case TileID::ShimmerBrick: {
        const Vector4 shimmer = ShimmerLight::BaseColor(ToFloat(x), ToFloat(y));
        return {shimmer.X, shimmer.Y, shimmer.Z};
    }
    case TileID::BlueJellyfishBowl:
    case TileID::GreenJellyfishBowl:
    case TileID::PinkJellyfishBowl:
        return JellyfishBowl(tile, x, y);
    default:
        return PlantLight(tile, random);
    }
}

} // namespace sod::TileLights
