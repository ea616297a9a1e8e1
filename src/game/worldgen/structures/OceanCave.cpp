/*
 * Digs a flooded, sand-lined tunnel from a given mouth toward the middle of the world. Each step
 * shrinks the tunnel, shapes the cells around the current position and moves on. It first descends
 * and then levels off; once too thin or too near its end it goes on as a closed tail. The last
 * open position becomes the treasure point.
 */
#include "base/utils/AnyOf.h"
#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "game/state/Dice.h"
#include "game/state/WorldGenFlags.h"
#include "game/world/editing/TilePredicates.h"
#include "game/worldgen/GenVars.h"
#include "game/worldgen/structures/Masonry.h"
#include "game/worldgen/structures/Shores.h"

namespace sod::WorldGen {

using namespace Masonry;

namespace {

/// The type left on dug cells, so that the lining does not fill them again.
constexpr int kDugMarker = TileID::SapphireGemspark;

/// The evil biomes and the dungeon are left alone.
bool badOceanCaveTiles(int x, int y) {
    const Tile tile = Main::tile(x, y);
    return IsAnyOf(tile.wall(), {WallID::CrimstoneUnsafe, WallID::EbonstoneUnsafe}) || HasDungeonWall(x, y) ||
           IsAnyOf(tile.type(), {TileID::Crimstone, TileID::Ebonstone, TileID::DemonAltar, TileID::ShadowOrbs}) ||
           Main::tileDungeon[tile.type()];
}

// Only a cell already full of liquid loses its wall. Carve floods a cell after shaping it, so the
// tunnel's own water counts from the next step on.
void WashWallAway(Tile tile) {
    if (tile.liquid() == 255) {
        tile.wall(WallID::None);
    }
}

// Fills five columns of 100 rows, solid cells included.
void FloodColumn(int column, int top) {
    Cells::ForEach(column - 2, top, column + 2, top + 99, [](int x, int y) {
        if (!badOceanCaveTiles(x, y)) {
            Main::tile(x, y).liquid(255);
        }
    });
}

class OceanCave {
public:
    // InLeftHalf reads _position, so that is set before the velocity, which points inland: 0.25 to
    // 0.5 a step from the left coast, -0.35 to -0.85 from the right.
    explicit OceanCave(Point mouth) : _mouth(mouth), _position(mouth.X, mouth.Y) {
        _velocity.X = InLeftHalf() ? GenDice::NextDouble() * 0.25 + 0.25 : GenDice::NextDouble() * -0.5 - 0.35;
        _velocity.Y = GenDice::NextDouble() * 0.25 + 0.4;
        _size = GenDice::Next(17, 25);
        _length = GenDice::Next(600, 800);
    }

    void Dig(Point& treasure) {
        do {
            // Inland of this line the cave closes fast: at 4% a step alone, a size of 20 falls
            // under 6 in 30 steps.
            if (_position.X > beachDistance - 50 && _position.X < Main::maxTilesX - beachDistance + 50) {
                _size *= 0.96;
                _length *= 0.96;
            }
            // Size and length never grow, so a closed cave stays closed. The first step is open,
            // with a size above 16, so the treasure point is set at least once.
            _open = _size >= 6 && _length >= 20;
            const double taper = _descending ? 0.01 : 0.02;
            _size -= GenDice::NextDouble() * taper + taper;
            _length -= _descending ? 0.5 : 1;
            if (_open) {
                treasure = _position.ToPoint();
            }
            Carve();
            Move();
        } while (_length > 0 && _size > 4);
    }

private:
    bool InLeftHalf() const { return _position.X < Main::maxTilesX / 2; }
    bool IsBeyond(int x, double column) const { return _velocity.X < 0 ? x < column : x > column; }

    void Carve() const {
        const double reach = 3 * _size;
        const Rectangle area =
            Area(Max(1.0, _position.X - reach), Max(1.0, _position.Y - reach),
                 Min(Main::maxTilesX - 1.0, _position.X + reach), Min(Main::maxTilesY - 1.0, _position.Y + reach));
        bool needsPillar = true;
        bool needsFlooding = true;
        ForArea(area, [&](int x, int y) {
            if (badOceanCaveTiles(x, y)) {
                return;
            }
            const bool inMiddle = x == ToInt(_position.X);
            const double distance = Cells::Distance(x, y, _position);
            // ShapeCell has to stay first in this condition, because it does the shaping for every
            // cell. The exchange comes last, so the flag is used up only by the first floor cell
            // of the middle column.
            if (ShapeCell(x, y, distance) && inMiddle && std::exchange(needsPillar, false)) {
                BuildPillar(x, y);
            }
            // Water reaches nine rows above the mouth and no higher.
            if (y > _mouth.Y - 10 && distance < _size * 1.3 + 1) {
                Main::tile(x, y).liquid(255);
            }
            if (inMiddle && y > _position.Y && std::exchange(needsFlooding, false)) {
                FloodColumn(x, y);
            }
        });
    }

    /// True when the cell became part of the cave's floor.
    bool ShapeCell(int x, int y, double distance) const {
        const Tile tile = Main::tile(x, y);
        // With size 20, cells nearer than 11 are hollowed and the lining reaches to 31, its roof
        // hardened up to 23. Carve's water reaches to 27.
        if (_open && distance < _size * 0.5 + 1) {
            tile.type(kDugMarker);
            tile.active(false);
            return false;
        }
        const bool isRoof = y < _position.Y;
        // Lining is laid only on the side the cave is heading for: the roof ahead of the current
        // position, the floor anywhere past the mouth.
        if (distance >= _size * 1.5 + 1 || tile.type() == kDugMarker || !IsBeyond(x, isRoof ? _position.X : _mouth.X)) {
            return false;
        }
        if (!isRoof) {
            WashWallAway(tile);
            Cells::Put(x, y, TileID::Sand);
        } else if (distance < _size * 1.1 + 1) {
            WashWallAway(tile);
            // The roof only changes type, so its open cells stay open, whereas the floor is filled
            // with sand.
            tile.type(TileID::HardenedSand);
        } else if (tile.type() != TileID::HardenedSand) {
            tile.type(TileID::Sand);
        }
        return !isRoof;
    }

    /// Pillars get shorter toward the end of the cave.
    int TaperDepth(int depth) const {
        // A depth of 50 becomes 25 at length 50, and 30 at size 7, since 50 * 3 / 5 = 30. Both
        // factors apply when the cave is short and thin.
        depth = _length < 100 ? ToInt(depth * _length / 100) : depth;
        return _size < 9 ? ToInt(depth * (_size - 4) / 5) : depth;
    }

    /// Beds the floor in sand, so that no cavern below it drains the ocean.
    void BuildPillar(int column, int top) const {
        // Untapered, with both rolls 0 and top 300, sand fills rows 300 to 343 and hardened sand
        // rows 344 to 349.
        const int bottom = top + TaperDepth(GenDice::Next(3) + 50);
        const int lastSandRow = top + TaperDepth(GenDice::Next(3) + 43);
        const int width = GenDice::Next(3) + 20;
        const int left = _velocity.X < 0 ? column - width : column;
        for (int x = left; x <= left + width; x++) {
            for (int y = top; y < bottom && !badOceanCaveTiles(x, y); y++) {
                // In the hardened part a column ends at the first solid block other than sand,
                // which serves as its footing.
                if (y > lastSandRow && SolidTile(x, y) && !Cells::Holds(x, y, TileID::Sand)) {
                    break;
                }
                Cells::Put(x, y, y > lastSandRow ? TileID::HardenedSand : TileID::Sand);
                for (const int side : {-1, 1}) {
                    if (GenDice::OneIn(3)) {
                        Cells::Put(x + side, y, TileID::Sand);
                    }
                }
            }
        }
    }

    void Move() {
        _position += _velocity;
        _velocity += Vector2D{GenDice::NextDouble() * 0.1 - 0.05, GenDice::NextDouble() * 0.1 - 0.05};
        const int inland = InLeftHalf() ? 1 : -1;
        if (_descending) {
            _velocity.Y = Clamp(_velocity.Y, 0.35, 1.0);
            // The descent ends for good once the cave is both 30 rows below the mouth and a third
            // of the way from surface to rock layer: row 350 for 300 and 450.
            _descending = _position.Y <= (2 * Main::worldSurface + Main::rockLayer) / 3 || _position.Y <= _mouth.Y + 30;
        } else {
            _velocity.X += _velocity.X * inland < 0.5 ? 0.02 * inland : 0;
            _velocity.Y = Clamp(LevelOut(_velocity.Y), -1.0, 1.0);
        }
        // Multiplying by `inland` mirrors the right coast onto the left, so one range serves both
        // and the cave keeps moving inland by at least 0.1 a step.
        _velocity.X = inland * Clamp(_velocity.X * inland, 0.1, 1.0);
    }

    /// The open cave keeps to a depth below the surface; its closed tail dives.
    double LevelOut(double sinking) const {
        if (!_open) {
            return sinking * (sinking < 0 ? 0.95 : 1) + 0.04;
        }
        // A fifth of the way from surface to rock layer, row 330 for 300 and 450. Above it the
        // cave is pressed down, below it eased upward, so it hovers around this depth.
        if (_position.Y < (4 * Main::worldSurface + Main::rockLayer) / 5) {
            return sinking * (sinking < 0 ? 0.97 : 1) + 0.02;
        }
        return sinking > -0.1 ? sinking * 0.99 - 0.01 : sinking;
    }

    Point _mouth;
    Vector2D _position;
    Vector2D _velocity;
    double _size = 0;
    double _length = 0;
    bool _descending = true;
    /// Whether the cave is still wide enough to be hollow.
    bool _open = true;
};

} // namespace

// When the slots are used up, counting restarts at 0 and new caves overwrite the earliest points.
void oceanCave(int x, int y) {
    if (GenVars::numOceanCaveTreasure >= GenVars::maxOceanCaveTreasure) {
        GenVars::numOceanCaveTreasure = 0;
    }
    OceanCave({x, y}).Dig(GenVars::oceanCaveTreasure[GenVars::numOceanCaveTreasure++]);
}

} // namespace sod::WorldGen
