#pragma once

#include "base/core/Array.h"
#include "base/math/Color.h"
#include "game/state/Palette.h"

/// The named colours of the interface.
namespace sod::Colors {

inline constexpr Color RarityAmber{255, 175, 0};
inline constexpr Color RarityTrash{130, 130, 130};
inline constexpr Color RarityNormal = Color::White;
inline constexpr Color RarityBlue{150, 150, 255};
inline constexpr Color RarityGreen{150, 255, 150};
inline constexpr Color RarityOrange{255, 200, 150};
inline constexpr Color RarityRed{255, 150, 150};
inline constexpr Color RarityPink{255, 150, 255};
inline constexpr Color RarityPurple{210, 160, 255};
inline constexpr Color RarityLime{150, 255, 10};
inline constexpr Color RarityYellow{255, 255, 10};
inline constexpr Color RarityCyan{5, 200, 255};

inline constexpr Color CoinPlatinum{220, 220, 198};
inline constexpr Color CoinGold{224, 201, 92};
inline constexpr Color CoinSilver{181, 192, 193};
inline constexpr Color CoinCopper{246, 138, 96};

inline constexpr Color AmbientNPCGastropodLight{102, 0, 63};
inline constexpr Color JourneyMode = Color::Lerp(Color::HotPink, Color::White, 0.1f);
inline constexpr Color Mediumcore{1.0f, 0.6f, 0.0f};
inline constexpr Color Hardcore{1.0f, 0.15f, 0.1f};
inline constexpr Color LanternBG{120, 50, 20};
inline constexpr Color FancyUIFatButtonMouseOver = Main::OurFavoriteColor;
inline constexpr Color InventoryDefaultColor{63, 65, 151};
inline constexpr Color InventoryDefaultColorWithOpacity = InventoryDefaultColor * 0.785f;

/// By waterfall style; styles 11 and 12 have no colour.
inline constexpr Array<Color, 22> _waterfallColors{{
    {9, 61, 191},  {253, 32, 3},   {143, 143, 143}, {59, 29, 131}, {7, 145, 142},  {171, 11, 209},
    {9, 137, 191}, {168, 106, 32}, {36, 60, 148},   {65, 59, 101}, {200, 0, 0},    {0, 0, 0, 0},
    {0, 0, 0, 0},  {177, 54, 79},  {255, 156, 12},  {91, 34, 104}, {102, 104, 34}, {34, 43, 104},
    {34, 104, 38}, {104, 34, 34},  {76, 79, 102},   {104, 61, 34},
}};

/// The blend of the liquid styles that the active user can see; transparent when there is none.
Color CurrentLiquidColor();
/// Dims all four channels by the pulsing text brightness.
Color AlphaDarken(Color color);
/// The outline of something that can be used, for a brightness of 0 to 255: yellow when selected, otherwise grey.
Color GetSelectionGlowColor(bool isTileSelected, int averageTileLighting);

} // namespace sod::Colors
