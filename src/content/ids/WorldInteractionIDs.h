#pragma once

#include <cstdint>

namespace sod {

/// Liquid kinds.
namespace LiquidID {
inline constexpr int Water = 0;
inline constexpr int Lava = 1;
inline constexpr int Honey = 2;
inline constexpr int Shimmer = 3;
inline constexpr int Count = 4;
} // namespace LiquidID

/// The liquid mixing that a tile change reports.
enum class TileChangeType : std::uint8_t {
    None,
    LavaWater,
    HoneyWater,
    HoneyLava,
    ShimmerWater,
    ShimmerLava,
    ShimmerHoney
};

/// What a biome conversion turns an area into.
namespace BiomeConversionID {
inline constexpr int Purity = 0;
inline constexpr int Corruption = 1;
inline constexpr int Hallow = 2;
inline constexpr int GlowingMushroom = 3;
inline constexpr int Crimson = 4;
inline constexpr int Sand = 5;
inline constexpr int Snow = 6;
inline constexpr int Dirt = 7;
} // namespace BiomeConversionID

/// The paint of a tile or wall.
namespace PaintID {
inline constexpr int None = 0;
inline constexpr int RedPaint = 1;
inline constexpr int OrangePaint = 2;
inline constexpr int YellowPaint = 3;
inline constexpr int LimePaint = 4;
inline constexpr int GreenPaint = 5;
inline constexpr int TealPaint = 6;
inline constexpr int CyanPaint = 7;
inline constexpr int SkyBluePaint = 8;
inline constexpr int BluePaint = 9;
inline constexpr int PurplePaint = 10;
inline constexpr int VioletPaint = 11;
inline constexpr int PinkPaint = 12;
inline constexpr int DeepRedPaint = 13;
inline constexpr int DeepOrangePaint = 14;
inline constexpr int DeepYellowPaint = 15;
inline constexpr int DeepLimePaint = 16;
inline constexpr int DeepGreenPaint = 17;
inline constexpr int DeepTealPaint = 18;
inline constexpr int DeepCyanPaint = 19;
inline constexpr int DeepSkyBluePaint = 20;
inline constexpr int DeepBluePaint = 21;
inline constexpr int DeepPurplePaint = 22;
inline constexpr int DeepVioletPaint = 23;
inline constexpr int DeepPinkPaint = 24;
inline constexpr int BlackPaint = 25;
inline constexpr int WhitePaint = 26;
inline constexpr int GrayPaint = 27;
inline constexpr int BrownPaint = 28;
inline constexpr int ShadowPaint = 29;
inline constexpr int NegativePaint = 30;
inline constexpr int IlluminantPaint = 31;
inline constexpr int Old_IlluminantPaint = 31;
} // namespace PaintID

/// What a tile or wall can carry besides paint.
namespace PaintCoatingID {
inline constexpr int None = 0;
inline constexpr int Glow = 1;
inline constexpr int Echo = 2;
} // namespace PaintCoatingID

/// The cause of a teleport, which decides its visual effect.
namespace TeleportationStyleID {
inline constexpr int TeleporterTile = 0;
inline constexpr int RodOfDiscord = 1;
inline constexpr int TeleportationPotion = 2;
inline constexpr int RecallPotion = 3;
inline constexpr int Portal = 4;
inline constexpr int MagicConch = 5;
inline constexpr int DebugTeleport = 6;
inline constexpr int DemonConch = 7;
inline constexpr int PotionOfReturn = 8;
inline constexpr int TeleportationPylon = 9;
inline constexpr int QueenSlimeHook = 10;
inline constexpr int ShellphoneSpawn = 11;
inline constexpr int ShimmerTownNPCTransform = 12;
inline constexpr int MysticFrog = 13;
} // namespace TeleportationStyleID

/// The end of a teleport: Entry is the place left, Exit the place reached.
enum class TeleportationSide { Entry, Exit };

/// Surface background styles.
namespace SurfaceBackgroundID {
inline constexpr int Forest1 = 0;
inline constexpr int Corruption = 1;
inline constexpr int Desert = 2;
inline constexpr int Jungle = 3;
inline constexpr int Ocean = 4;
inline constexpr int GoodEvilDesert = 5;
inline constexpr int Hallow = 6;
inline constexpr int Snow = 7;
inline constexpr int Crimson = 8;
inline constexpr int Mushroom = 9;
inline constexpr int Forest2 = 10;
inline constexpr int Forest3 = 11;
inline constexpr int Forest4 = 12;
inline constexpr int Empty = 13;
} // namespace SurfaceBackgroundID

/// Tree-top styles.
namespace TreeTopID {
inline constexpr int GemRuby = 26;
} // namespace TreeTopID

/// Temporary animations that run at one tile.
namespace AnimationID {
inline constexpr int MushroomStatueTurningOn = 0;
inline constexpr int MushroomStatueTurningOff = 1;
inline constexpr int FakeChestOpening = 2;
inline constexpr int VolcanosTurningOn = 3;
inline constexpr int VolcanosTurningOff = 4;
} // namespace AnimationID

} // namespace sod
