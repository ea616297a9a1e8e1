/*
 * Works out, cell by cell, what light the world gives off and what kind of matter light has to
 * pass there. ExportTo shares the columns of an area out to bands; a Band reads the sky,
 * underworld and visibility state once and applies it to its cells. Within a cell the outside
 * light is set first, then wall, tile and liquid follow in that order. Open cells just below
 * enclosed liquid are worked out twice, with and without the outside light. GetTileLight and
 * GetMaskMode build a Band for a single cell.
 */
#include "game/world/light/TileLightScanner.h"

#include "content/ids/TileSets.h"
#include "content/ids/WallID.h"
#include "game/state/Backgrounds.h"
#include "game/state/FrameState.h"
#include "game/state/GameRandom.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Pulses.h"
#include "game/state/TileProperties.h"
#include "game/state/WorldSize.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/framing/InvisibleBlocks.h"
#include "game/world/light/LightWork.h"
#include "game/world/light/TileLights.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace {

constexpr int kLeastLiquidThatTints = 129;
/// Moving liquid leaves gaps in itself for a moment. Up to so many rows of one look as dark as if it were filled.
constexpr int kRowsBelowLiquid = 4;
/// The water style that lets a little blue daylight into deep water.
constexpr int kLuminousWaterStyle = 13;

bool KeepsSunOut(Tile tile) {
    return tile.active() && Main::tileNoSunLight[tile.type()];
}

bool HasDryNeighbours(int x, int y) {
    return Main::tile(x - 1, y).liquid() == 0 && Main::tile(x + 1, y).liquid() == 0 &&
           Main::tile(x, y - 1).liquid() == 0 && Main::tile(x, y + 1).liquid() == 0;
}

bool IsAir(int x, int y) {
    const Tile tile = Main::tile(x, y);
    return tile.liquid() == 0 && !WorldGen::SolidOrSlopedTile(tile);
}

// Holds only while the ids from purple to rainbow stay consecutive. Orange glass is tested apart
// where the surface needs it.
bool IsStainedGlass(int wall) {
    return wall >= WallID::PurpleStainedGlass && wall <= WallID::RainbowStainedGlass;
}

/// What a cell's stained glass lets through; nothing where it is drowned or covered.
Vector3 GlassTint(Tile tile) {
    // Only a completely full cell counts as drowned; at 254 the glass still tints. A half brick
    // leaves the glass uncovered.
    if (tile.liquid() == 255 || (KeepsSunOut(tile) && !tile.halfBrick())) {
        return {};
    }
    switch (tile.wall()) {
    case WallID::PurpleStainedGlass:
        return {0.9f, 0.15f, 0.9f};
    case WallID::YellowStainedGlass:
        return {0.9f, 0.9f, 0.15f};
    case WallID::BlueStainedGlass:
        return {0.15f, 0.15f, 0.9f};
    case WallID::GreenStainedGlass:
        return {0.15f, 0.9f, 0.15f};
    case WallID::RedStainedGlass:
        return {0.9f, 0.15f, 0.15f};
    case WallID::RainbowStainedGlass:
        return TileLights::Disco() * 0.2f + Vector3(0.5f);
    case WallID::OrangeStainedGlass:
        return {0.9f, 0.5f, 0.0f};
    default:
        return {};
    }
}

Vector3 GemsparkWallLight(int wall) {
    switch (wall) {
    case WallID::AmberGemspark:
        return {0.6f, 0.3f, 0.0f};
    case WallID::AmethystGemspark:
        return {0.6f, 0.0f, 0.6f};
    case WallID::DiamondGemspark:
        return {0.6f, 0.6f, 0.6f};
    case WallID::EmeraldGemspark:
        return {0.0f, 0.6f, 0.0f};
    case WallID::RubyGemspark:
        return {0.6f, 0.0f, 0.0f};
    case WallID::SapphireGemspark:
        return {0.0f, 0.0f, 0.6f};
    case WallID::TopazGemspark:
        return {0.6f, 0.6f, 0.0f};
    default:
        return {};
    }
}

Vector3 BareWallLight(int wall, FastRandom& random) {
    switch (wall) {
    case WallID::DemoniteBrick:
        return {0.09f, 0.0525f, 0.24f};
    case WallID::RainbowBrick:
        return TileLights::Disco() * 0.15f;
    case WallID::Lavafall:
        return TileLights::FallingLava(0.4f, random);
    case WallID::CrimtaneBrick:
        return {0.2975f, 0.0f, 0.0f};
    case WallID::ShroomitePlating:
        return {0.075f, 0.15f, 0.4f};
    case WallID::MartianConduit:
        return Vector3(0.1f);
    case WallID::MeteoriteBrick:
        return {0.24f, 0.12f, 0.09f};
    case WallID::LavaMossBlockWall:
        return TileLights::kLavaMoss;
    case WallID::ArgonMossBlockWall:
        return TileLights::kArgonMoss;
    case WallID::KryptonMossBlockWall:
        return TileLights::kKryptonMoss;
    case WallID::XenonMossBlockWall:
        return TileLights::kXenonMoss;
    case WallID::VioletMossBlockWall:
        return TileLights::kVioletMoss;
    case WallID::RainbowMossBlockWall:
        return TileLights::Disco() * 0.25f;
    default:
        return GemsparkWallLight(wall);
    }
}

/// Unlike any other source, a glowing liquid also tints light that is a little brighter than its own.
void ApplyLiquidLight(Tile tile, Vector3& color) {
    // A channel below the threshold is set, even downward. Lava at a pulse of 15 has strength 15 /
    // 900 + 0.55 = 0.567 and a green share of 0.6: a green of 0.5 drops to 0.34, while one of 0.6
    // stays as it is.
    const auto glow = [](float& channel, float strength, float share) {
        channel = channel < strength ? strength * share : channel;
    };
    const float pulse = TileLights::Pulse();
    if (tile.lava()) {
        const float strength = pulse / 900 + 0.55f;
        glow(color.X, strength, 1);
        glow(color.Y, strength, 0.6f);
        glow(color.Z, strength, 0.2f);
    } else if (tile.shimmer()) {
        const float strength = pulse / 900 + 0.7f;
        glow(color.X, strength, 0.6f);
        glow(color.Y, pulse / 125 + 0.7f, 0.25f);
        glow(color.Z, strength, 0.9f);
    }
}

/// The scan of some columns by one thread, with the values that hold for all of them.
class Band {
public:
    explicit Band(FastRandom random) : _random(random) {
        // The sine keeps the heat between 0.47 and 0.63. It is worked out once, so all cells of a
        // band glow alike.
        const float heat = ToFloat(std::sin(ToDouble(Main::GlobalTimeWrappedHourly * 2))) * 0.08f + 0.55f;
        _hell = {heat, heat * 0.6f, heat * 0.2f};
    }

    LightMaskMode GetTileMask(Tile tile) const {
        // A sloped or deactivated tile is never solid to light, whatever its type; it falls
        // through to the liquid test.
        if (LightIsBlocked(tile) && tile.type() != TileID::InactiveStoneBlock && !tile.inActive() &&
            tile.slope() == 0) {
            return LightMaskMode::Solid;
        }
        if (tile.liquid() < kLeastLiquidThatTints || tile.lava()) {
            return LightMaskMode::None;
        }
        // Lava has been dealt with above, so every liquid left that is not water gets the honey
        // mask, shimmer included.
        return tile.liquidType() == Tile::Liquid_Water ? LightMaskMode::Water : LightMaskMode::Honey;
    }

    Vector3 LightOf(Tile tile, int x, int y, bool isOpen = true) {
        Vector3 color;
        if (tile == Tile::s_Null) {
            return color;
        }
        // From the surface row down to the underworld row itself, no outside light is added.
        // ApplySurfaceLight assigns the colour outright, so this step has to stay ahead of the
        // ones that build on it.
        if (isOpen && y < _surfaceRow) {
            ApplySurfaceLight(tile, x, y, color);
        } else if (isOpen && y > _underworldRow) {
            ApplyHellLight(tile, x, y, color);
        }
        if (const int wall = tile.wall(); Main::wallLighted[wall]) {
            // Behind a block that stops light, only gemspark walls still shine.
            Raise(color, LightIsBlocked(tile) ? GemsparkWallLight(wall) : BareWallLight(wall, _random));
        }
        if (tile.active() && Main::tileLighted[tile.type()]) {
            Raise(color, TileLights::LightOf(tile, x, y, _random));
        }
        if (tile.liquid() > 0) {
            ApplyLiquidLight(tile, color);
        }
        return color;
    }

private:
    bool IsHidden(Tile tile) const { return tile.invisibleBlock() && !_drawInvisibleWalls; }

    bool LightIsBlocked(Tile tile) const {
        return tile.active() && Main::tileBlockLight[tile.type()] && !IsHidden(tile);
    }

    bool WallPassesLight(Tile tile) const {
        const int wall = tile.wall();
        return Main::wallLight[wall] || wall == WallID::Cloud || wall == WallID::SnowFall ||
               (tile.invisibleWall() && !_drawInvisibleWalls);
    }

    Vector3 PlainSkyLight(Tile tile, int x, int y) const {
        if (_sky.X + _sky.Y + _sky.Z <= 0 || !WallPassesLight(tile)) {
            return {};
        }
        // Comes before the depth tests, so these tiles get the full sky light under any amount of
        // liquid.
        if (tile.active() && TileID::Sets::AllowLightInWater[tile.type()]) {
            return _sky;
        }
        // A full, visible block stops the sun outright. One of another shape, or a hidden one,
        // lets it in, but only with four dry neighbours.
        if (KeepsSunOut(tile) &&
            ((tile.blockType() == Tile::Type_Solid && !IsHidden(tile)) || !HasDryNeighbours(x, y))) {
            return {};
        }
        if (tile.liquid() < kDeepLiquid) {
            // A half brick with deep liquid above it counts as submerged, even if its own cell
            // holds less than 200.
            return tile.halfBrick() && Main::tile(x, y - 1).liquid() >= kDeepLiquid ? Vector3() : _sky;
        }
        if (_luminousWater > 0) {
            // Blue alone: a style alpha of 1 and a sky blue of 1 give between 0.175 and about
            // 0.198.
            return {0.0f, 0.0f, _luminousWater * _sky.Z * 0.175f * (1 + 0.13f * Main::rand().NextFloat())};
        }
        return {};
    }

    void ApplySurfaceLight(Tile tile, int x, int y, Vector3& color) const {
        color = PlainSkyLight(tile, x, y);
        if (IsStainedGlass(tile.wall()) || tile.wall() == WallID::OrangeStainedGlass) {
            Raise(color, _sky * GlassTint(tile));
        }
    }

    void ApplyHellLight(Tile tile, int x, int y, Vector3& color) const {
        if (IsStainedGlass(tile.wall()) && tile.liquid() != 255) {
            // Covered glass gives black here: the plain glow belongs to the other branch and is no
            // fallback.
            color = _hell * GlassTint(tile);
        } else if (WallPassesLight(tile) && tile.liquid() < kDeepLiquid &&
                   !(KeepsSunOut(tile) && tile.blockType() == Tile::Type_Solid) && HasDryNeighbours(x, y)) {
            color = _hell;
        }
    }

    FastRandom _random;
    bool _drawInvisibleWalls = Main::ShouldShowInvisibleWalls();
    int _surfaceRow = ToInt(Main::worldSurface);
    int _underworldRow = Main::UnderworldLayer();
    float _luminousWater = Main::liquidAlpha()[kLuminousWaterStyle];
    // A shimmerDarken of 1 makes the sky black, and PlainSkyLight then returns at once.
    Vector3 _sky = Main::tileColor.ToVector3() * (1 - Main::shimmerDarken);
    Vector3 _hell;
};

} // namespace

std::vector<CellLight> TileLightScanner::ExportTo(Rectangle area, LightMap& outputMap) const {
    std::vector<CellLight> lightInWaves;
    std::mutex lock;
    ShareLines(area.Left(), area.Right(), [&](int startX, int endX) {
        // Bands draw from copies, so the scan leaves _random as it is, and only Update moves the
        // seed on.
        Band band(_random.WithModifier(area.X, area.Y));
        for (int x = startX; x < endX; ++x) {
            int coveredRows = 0;
            for (int y = area.Top(); y < area.Bottom(); ++y) {
                const Tile tile = Main::tile(x, y);
                const bool isBlock = WorldGen::SolidOrSlopedTile(tile);
                outputMap.SetMaskAt(x - area.X, y - area.Y, band.GetTileMask(tile));
                Vector3& light = outputMap(x - area.X, y - area.Y) = band.LightOf(tile, x, y);
                // Read before this row updates the count, so a covering cell affects only the rows
                // below it: set to 4 at row 10, it is 4, 3, 2 and 1 at rows 11 to 14 and 0 at row
                // 15.
                if (coveredRows > 0 && !isBlock && tile.liquid() < kDeepLiquid) {
                    // The map keeps the light without sky or underworld; the returned list gets
                    // the full one.
                    const Vector3 counted = std::exchange(light, band.LightOf(tile, x, y, false));
                    if (counted != light) {
                        // Bands append to one list, so the push is guarded, and the list's order
                        // depends on the threads. Map cells need no lock, as a column belongs to
                        // one band.
                        const std::scoped_lock adding(lock);
                        lightInWaves.push_back({{x, y}, counted});
                    }
                }
                if (isBlock) {
                    coveredRows = 0;
                } else if (tile.liquid() > 0 && !IsAir(x - 1, y) && !IsAir(x + 1, y)) {
                    // Liquid with a block or more liquid on both sides renews the count, so a deep
                    // column keeps covering.
                    coveredRows = kRowsBelowLiquid;
                } else {
                    --coveredRows;
                }
            }
        }
    });
    return lightInWaves;
}

Vector3 TileLightScanner::GetTileLight(int x, int y) const {
    // Seeded from the cell itself, not from an area's corner, so the flicker need not match the
    // one a scan wrote.
    return Band(_random.WithModifier(x, y)).LightOf(Main::tile(x, y), x, y);
}

LightMaskMode TileLightScanner::GetMaskMode(int x, int y) const {
    return Band(_random).GetTileMask(Main::tile(x, y));
}

bool TileLightScanner::IsTileNullOrTouchingNull(int x, int y) {
    return !WorldGen::InWorld(x, y, 1);
}

} // namespace sod
