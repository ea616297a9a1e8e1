// The flames of furniture, whose colour goes with the set that a piece belongs to.
#include "content/ids/TileID.h"
#include "game/state/Hsl.h"
#include "game/state/Pulses.h"
#include "game/world/light/TileLights.h"

namespace sod::TileLights {
namespace {

constexpr Vector3 kWax{1.0f, 0.95f, 0.65f};
constexpr Vector3 kWhite{1.0f, 1.0f, 1.0f};
constexpr Vector3 kCyan{0.0f, 0.9f, 1.0f};
constexpr Vector3 kRose{1.0f, 0.6f, 0.6f};
constexpr Vector3 kLeaf{0.75f, 1.0f, 0.6f};
constexpr Vector3 kFrost{0.6f, 0.8f, 1.0f};
constexpr Vector3 kAmber{1.0f, 0.7f, 0.3f};
constexpr Vector3 kEmber{0.95f, 0.45f, 0.2f};
constexpr Vector3 kSolar{1.0f, 0.65f, 0.2f};
constexpr Vector3 kVortex{0.3f, 1.0f, 0.75f};
constexpr Vector3 kNebula{0.95f, 0.4f, 0.9f};
constexpr Vector3 kStardust{0.45f, 0.8f, 1.0f};

constexpr int kNone = -1;

/// Which style of each piece belongs to a set, and the light of its flames as they are drawn.
struct FurnitureSet {
    int candle;
    int chandelier;
    int lantern;
    int lamp;
    int candelabra;
    Vector3 light{};
};

constexpr FurnitureSet kObsidian{25, 32, 32, 23, 25};
constexpr FurnitureSet kCrystal{30, 37, 37, 31, 31};

/// The sets whose flames are not plain fire.
constexpr FurnitureSet kSets[] = {
    {1, 27, kNone, 24, 22, kLeaf},     // Blue dungeon
    {3, 29, kNone, kNone, 24, kFrost}, // Pink dungeon
    {6, 9, 12, kNone, 3, kRose},       // Flesh
    {8, 11, 18, 5, 9, kFrost},         // Frozen
    {13, 31, 31, 22, 26, kAmber},      // Pumpkin
    {19, 24, 28, 19, 19, kStardust},   // Mushroom
    {20, 25, 29, 20, 20, kFrost},      // Boreal wood
    {22, 10, 13, 11, 4, kAmber},       // Honey
    {26, 33, 33, 27, 27, kStardust},   // Martian
    {27, 34, 34, 28, 28, kEmber},      // Meteorite
    {28, 35, 35, 29, 29, kWhite},      // Granite
    {32, 39, 39, 33, 33, kLeaf},       // Lesion
    {33, 40, 40, 34, 34, kSolar},      // Solar
    {34, 41, 41, 35, 35, kVortex},     // Vortex
    {35, 42, 42, 36, 36, kNebula},     // Nebula
    {36, 43, 43, 37, 37, kStardust},   // Stardust
    {39, 46, 46, 40, 40, kFrost},      // Coral
    {40, 47, 47, 41, 41, kWhite},      // Balloon
    {41, 48, 48, 42, 42, kAmber},      // Ash wood
};

struct Flame {
    int style;
    Vector3 light;
};

constexpr Flame kCandles[] = {{1, {0.55f, 0.85f, 0.35f}}, {20, kCyan}};
constexpr Flame kChandeliers[] = {{12, kWax}, {16, kWax}, {19, kWax}, {23, kWax}, {25, kCyan},
                                  {30, kWax}, {36, kWax}, {44, kWax}, {45, kWax}};
constexpr Flame kLanterns[] = {{0, {0.7f, 0.65f, 0.55f}}, {4, kLeaf}, {5, {0.9f, 0.4f, 0.2f}}};
constexpr Flame kLamps[] = {{3, kLeaf}, {26, {0.25f, 0.32f, 0.5f}}};

struct Family {
    int FurnitureSet::* piece;
    Vector3 plainFlame;
    /// Those that differ from their set, or belong to none.
    std::span<const Flame> others;
};

Family FamilyOf(int type) {
    switch (type) {
    case TileID::Candles:
        return {&FurnitureSet::candle, kWax, kCandles};
    case TileID::Chandeliers:
        return {&FurnitureSet::chandelier, {1.0f, 0.95f, 0.8f}, kChandeliers};
    case TileID::HangingLanterns:
        return {&FurnitureSet::lantern, kWhite, kLanterns};
    case TileID::Lamps:
        return {&FurnitureSet::lamp, {1.0f, 0.97f, 0.85f}, kLamps};
    default:
        return {&FurnitureSet::candelabra, kWax, {}};
    }
}

} // namespace

Vector3 FurnitureFlame(int type, int style) {
    constexpr int kStarLantern = 7;
    constexpr int kHeartLantern = 9;
    const float swing = Main::demonTorch;
    if (type == TileID::HangingLanterns && style == kStarLantern) {
        return {0.9f - 0.2f * swing, 0.9f - 0.2f * swing, 0.7f + 0.2f * swing};
    }
    if (type == TileID::HangingLanterns && style == kHeartLantern) {
        return {1 - 0.1f * swing, 0.3f - 0.2f * swing, 0.5f + 0.2f * swing};
    }

    const Family family = FamilyOf(type);
    if (style == kObsidian.*family.piece) {
        return DemonFlame();
    }
    if (style == kCrystal.*family.piece) {
        return Main::hslToRgb(swing * 0.12f + 0.69f, 1, 0.75f).ToVector3() * 1.2f;
    }
    if (const auto other = std::ranges::find(family.others, style, &Flame::style); other != family.others.end()) {
        return other->light;
    }
    const auto set = std::ranges::find(kSets, style, family.piece);
    return set != std::end(kSets) ? set->light : family.plainFlame;
}

} // namespace sod::TileLights
