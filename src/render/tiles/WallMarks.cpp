#include "render/tiles/WallMarks.h"

#include "content/assets/TextureAssets.h"
#include "content/ids/WallID.h"
#include "framework/graphics/SpriteBatch.h"
#include "game/state/TileSize.h"
#include "game/world/tiles/Tile.h"
#include "render/tiles/LightView.h"

namespace sod {
namespace {

/// The rows of the sheet.
enum class Ground : std::uint8_t { Rock, Earth, Ice, Growth, Sand, Crystal, Blight, None };

struct GroundOfWalls {
    int first;
    int last;
    Ground ground;
};

constexpr GroundOfWalls kGrounds[] = {
    {WallID::DirtUnsafe, WallID::DirtUnsafe, Ground::Earth},
    {WallID::EbonstoneUnsafe, WallID::EbonstoneUnsafe, Ground::Blight},
    {WallID::MudUnsafe, WallID::MudUnsafe, Ground::Earth},
    {WallID::PearlstoneBrickUnsafe, WallID::PearlstoneBrickUnsafe, Ground::Crystal},
    {WallID::SnowWallUnsafe, WallID::SnowWallUnsafe, Ground::Ice},
    {WallID::AmethystUnsafe, WallID::Cave7Unsafe, Ground::Rock},
    {WallID::GrassUnsafe, WallID::FlowerUnsafe, Ground::Growth},
    {WallID::IceUnsafe, WallID::IceUnsafe, Ground::Ice},
    {WallID::ObsidianBackUnsafe, WallID::ObsidianBackUnsafe, Ground::Crystal},
    {WallID::CrimstoneUnsafe, WallID::CrimstoneUnsafe, Ground::Blight},
    {WallID::CaveWall, WallID::CaveWall2, Ground::Rock},
    {WallID::MarbleUnsafe, WallID::GraniteUnsafe, Ground::Crystal},
    {WallID::Cave8Unsafe, WallID::Cave8Unsafe, Ground::Rock},
    {WallID::Sandstone, WallID::Sandstone, Ground::Sand},
    {WallID::CorruptionUnsafe1, WallID::CrimsonUnsafe4, Ground::Blight},
    {WallID::DirtUnsafe1, WallID::DirtUnsafe4, Ground::Earth},
    {WallID::HallowUnsafe1, WallID::HallowUnsafe4, Ground::Crystal},
    {WallID::JungleUnsafe1, WallID::JungleUnsafe4, Ground::Growth},
    {WallID::LavaUnsafe1, WallID::RocksUnsafe4, Ground::Rock},
    {WallID::HardenedSand, WallID::HallowSandstone, Ground::Sand},
};

constexpr auto kGroundOf = [] {
    std::array<Ground, WallID::Room> grounds{};
    grounds.fill(Ground::None);
    for (const GroundOfWalls& row : kGrounds) {
        for (int wall = row.first; wall <= row.last; ++wall) {
            grounds[static_cast<std::size_t>(wall)] = row.ground;
        }
    }
    return grounds;
}();

Ground GroundAt(int x, int y) {
    const Tile tile = Main::tile(x, y);
    return tile.wallColor() == 0 && !tile.invisibleWall() ? kGroundOf[tile.wall()] : Ground::None;
}

// The layout of the sheet, in texels. The ceilings lie between the outline and the marks.
constexpr int kVariants = 4;
constexpr int kCeilingX = 18;
constexpr int kCeilingPitch = 18;
constexpr int kMarkX = kCeilingX + kVariants * kCeilingPitch;
constexpr Point kMarkCells{3, 2};
constexpr Point kMarkPitch{kMarkCells.X * kTileSize + 2, kMarkCells.Y * kTileSize + 2};

/// Each field of this many cells holds one mark at most.
constexpr Point kField{6, 5};

unsigned Scattered(int x, int y) {
    unsigned bits = static_cast<unsigned>(x) * 0x9e3779b1u ^ static_cast<unsigned>(y) * 0x85ebca6bu;
    bits = (bits ^ (bits >> 15)) * 0x2c1b3c6du;
    return bits ^ (bits >> 13);
}

} // namespace

void DrawWallMark(SpriteBatch& batch, const LightView& light, int x, int y, Vector2 corner) {
    const Point field{x / kField.X, y / kField.Y};
    const unsigned luck = Scattered(field.X, field.Y);
    const Point first{field.X * kField.X + static_cast<int>(luck % (kField.X - kMarkCells.X + 1)),
                      field.Y * kField.Y + static_cast<int>(luck / 8 % (kField.Y - kMarkCells.Y + 1))};
    const Point part{x - first.X, y - first.Y};
    if (part.X < 0 || part.Y < 0 || part.X >= kMarkCells.X || part.Y >= kMarkCells.Y || luck / 64 % 4 == 0) {
        return;
    }
    const Ground ground = GroundAt(first.X, first.Y);
    for (int cell = 0; cell < kMarkCells.X * kMarkCells.Y; cell++) {
        if (ground == Ground::None ||
            GroundAt(first.X + cell % kMarkCells.X, first.Y + cell / kMarkCells.X) != ground) {
            return;
        }
    }
    const bool isFlipped = luck / 256 % 2 == 0;
    const int column = isFlipped ? kMarkCells.X - 1 - part.X : part.X;
    // The first two are common, and the others finds.
    constexpr std::array<int, 16> kCommonness{0, 1, 0, 1, 0, 1, 0, 1, 0, 1, 0, 1, 3, 3, 3, 2};
    const int variant = kCommonness[luck / 512 % kCommonness.size()];
    const Rectangle source(kMarkX + variant * kMarkPitch.X + column * kTileSize,
                           static_cast<int>(ground) * kMarkPitch.Y + part.Y * kTileSize, kTileSize, kTileSize);
    batch.Draw(TextureAssets::WallOutline.Value(), corner, source, light.Corners(x, y),
               isFlipped ? SpriteEffects::FlipHorizontally : SpriteEffects::None);
}

void DrawCeilingFringe(SpriteBatch& batch, int x, int y, Vector2 corner, Color light) {
    const Ground ground = GroundAt(x, y);
    if (ground == Ground::None) {
        return;
    }
    const int variant = static_cast<int>(Scattered(x, y) / 16 % kVariants);
    const Rectangle source(kCeilingX + variant * kCeilingPitch, static_cast<int>(ground) * kMarkPitch.Y, kTileSize,
                           kTileSize);
    batch.Draw(TextureAssets::WallOutline.Value(), corner, source, light);
}

} // namespace sod
