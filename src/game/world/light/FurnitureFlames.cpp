// The flames of furniture, whose colour goes with the set that a piece belongs to.
#include "content/ids/TileID.h"
#include "game/state/Hsl.h"
#include "game/state/Pulses.h"
#include "game/world/light/TileLights.h"

namespace sod::TileLights {
namespace {

constexpr Vector3 kWax{1.0f, 0.95f, 0.65f};
constexpr Vector3 kWhite{1.0f, 1.0f, 1.0f};
constexpr Vector3 kMoss{0.55f, 0.85f, 0.35f};
constexpr Vector3 kCyan{0.0f, 0.9f, 1.0f};
constexpr Vector3 kRose{1.0f, 0.6f, 0.6f};
constexpr Vector3 kLeaf{0.75f, 1.0f, 0.6f};
constexpr Vector3 kDusk{0.25f, 0.32f, 0.5f};
constexpr Vector3 kFrost{0.6f, 0.8f, 1.0f};
constexpr Vector3 kAmber{1.0f, 0.7f, 0.3f};
constexpr Vector3 kEmber{0.95f, 0.45f, 0.2f};
constexpr Vector3 kOrchid{0.85f, 0.55f, 0.95f};
constexpr Vector3 kSlate{0.45f, 0.55f, 0.9f};
constexpr Vector3 kSolar{1.0f, 0.65f, 0.2f};
constexpr Vector3 kVortex{0.3f, 1.0f, 0.75f};
constexpr Vector3 kNebula{0.95f, 0.4f, 0.9f};
constexpr Vector3 kStardust{0.45f, 0.8f, 1.0f};
constexpr Vector3 kTin{0.7f, 0.65f, 0.55f};
constexpr Vector3 kCoal{0.9f, 0.4f, 0.2f};

struct Flame {
    int style;
    Vector3 color;
};

struct Family {
    Vector3 plainFlame;
    int demonStyle;
    int violetStyle;
    std::span<const Flame> flames;
};

constexpr Flame kCandles[] = {
    {1, kMoss},   {2, kFrost},  {3, kAmber},  {5, kMoss},    {7, kOrchid},  {8, kEmber},     {9, kLeaf},   {12, kSlate},
    {14, kRose},  {15, kFrost}, {16, kAmber}, {19, kMoss},   {20, kCyan},   {21, kOrchid},   {23, kEmber}, {27, kEmber},
    {28, kSlate}, {29, kWhite}, {33, kSolar}, {34, kVortex}, {35, kNebula}, {36, kStardust}, {40, kWhite},
};

constexpr Flame kChandeliers[] = {
    {7, kAmber},   {8, kMoss},    {9, kOrchid},    {11, kEmber}, {12, kWax},   {13, kLeaf}, {15, kSlate},
    {16, kWax},    {17, kRose},   {18, kFrost},    {19, kWax},   {20, kAmber}, {22, kMoss}, {23, kWax},
    {24, kOrchid}, {25, kCyan},   {30, kWax},      {34, kEmber}, {35, kSlate}, {36, kWax},  {40, kSolar},
    {41, kVortex}, {42, kNebula}, {43, kStardust}, {44, kWax},   {45, kWax},
};

constexpr Flame kLanterns[] = {
    {0, kTin},    {1, kMoss},   {2, kOrchid}, {3, kEmber},   {4, kLeaf},    {5, kCoal},
    {6, kSlate},  {11, kRose},  {12, kFrost}, {13, kAmber},  {16, kMoss},   {17, kOrchid},
    {20, kEmber}, {21, kLeaf},  {23, kSlate}, {24, kRose},   {27, kFrost},  {28, kAmber},
    {34, kEmber}, {35, kSlate}, {40, kSolar}, {41, kVortex}, {42, kNebula}, {43, kStardust},
};

constexpr Flame kLamps[] = {
    {1, kOrchid}, {2, kEmber},  {3, kLeaf},    {4, kLeaf},   {5, kSlate},   {7, kRose},    {9, kFrost},
    {13, kAmber}, {14, kMoss},  {19, kOrchid}, {20, kEmber}, {22, kLeaf},   {24, kSlate},  {26, kDusk},
    {27, kRose},  {28, kEmber}, {29, kSlate},  {34, kSolar}, {35, kVortex}, {36, kNebula}, {37, kStardust},
};

constexpr Flame kCandelabras[] = {
    {1, kEmber},  {2, kLeaf},    {3, kRose},   {5, kSlate},   {6, kRose},    {7, kFrost},     {8, kAmber},
    {10, kMoss},  {11, kOrchid}, {13, kEmber}, {14, kLeaf},   {16, kSlate},  {19, kRose},     {22, kFrost},
    {28, kEmber}, {29, kSlate},  {34, kSolar}, {35, kVortex}, {36, kNebula}, {37, kStardust}, {41, kWhite},
};

Family FamilyOf(int type) {
    switch (type) {
    case TileID::Candles:
        return {kWax, 25, 30, kCandles};
    case TileID::Chandeliers:
        return {{1.0f, 0.95f, 0.8f}, 32, 37, kChandeliers};
    case TileID::HangingLanterns:
        return {kWhite, 32, 37, kLanterns};
    case TileID::Lamps:
        return {{1.0f, 0.97f, 0.85f}, 23, 31, kLamps};
    default:
        return {kWax, 25, 31, kCandelabras};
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
    if (style == family.demonStyle) {
        return DemonFlame();
    }
    if (style == family.violetStyle) {
        return Main::hslToRgb(swing * 0.12f + 0.69f, 1, 0.75f).ToVector3() * 1.2f;
    }
    const auto listed = std::ranges::find(family.flames, style, &Flame::style);
    return listed != family.flames.end() ? listed->color : family.plainFlame;
}

} // namespace sod::TileLights
