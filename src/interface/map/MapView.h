// Where a map lies on the screen, and the heads that both maps show.
#pragma once

#include "base/core/List.h"
#include "game/state/TileSize.h"

namespace sod {

class NPC;
class Player;
class Texture2D;

/// The outermost tiles of the world, which no view reaches: the maps end before them.
constexpr int kMapBorder = 42;

struct MapView {
    /// The point of the screen that shows a place in tiles, and the reverse.
    Vector2 ToScreen(Vector2 tile) const { return base + tile * scale; }
    Vector2 ToTile(Vector2 point) const { return (point - base) / scale; }
    /// The point that shows a place in the world.
    Vector2 WorldToScreen(Vector2 position) const { return ToScreen(position / kTileSize); }

    /// The side of the pixels of art that all of the map is made of. From very near they are those of the world.
    float PixelOfArt() const { return Max(2.0f, scale / 8); }
    /// How many of them a square of the map's grid is wide: as many tiles as there is room for.
    int Square() const;

    /// What of the screen the whole world takes.
    Rectangle Sheet() const;
    /// The tiles that the whole screen would show.
    Rectangle OnScreen() const;

    /// Pixels for each tile.
    float scale = 1;
    /// Where tile (0, 0) is.
    Vector2 base;
    /// The tiles in view.
    Rectangle tiles;
    /// From 0 to 255.
    int alpha = 255;
};

/// Where the middle of the screen is on the large map, in tiles, for somebody who looks at that place: no farther out
/// than it takes to see the sheet's edges. A sheet that fits the screen lies in its middle.
Vector2 KeepSheetInView(Vector2 centre);
/// Where the large map has tile (0, 0).
Vector2 BaseOfLargeMap();

/// The head of a townsperson or of a boss.
struct MapHead {
    Texture2D* Texture() const;
    std::string Name() const;
    void Draw(Vector2 place, int alpha, float scale) const;

    const NPC& npc;
    /// In the textures of its kind.
    int index;
    bool boss;
    /// In world pixels.
    Vector2 position;
};

/// Keeps portraits off each other. One that would cover another stands beside it, or where there is no room waits until
/// one looks from nearer by.
class MapPortraits {
public:
    explicit MapPortraits(float scale) : _scale(scale), _side(kSide * scale) {}

    void Take(Vector2 middle) { _taken.Add(middle); }
    /// The places of the signs of homes, which are higher than a portrait.
    void TakeHomes(const MapView& view);
    /// Takes the nearest place that is free.
    std::optional<Vector2> MakeRoom(Vector2 middle);

private:
    /// Of a portrait with its outline.
    static constexpr float kSide = 28;

    bool IsFree(Vector2 middle) const;

    float _scale;
    float _side;
    List<Vector2> _taken;
};

/// The tile above which the sign of a home stands: beside the head of a player whom it would cover.
Vector2 PlaceOfHome(Vector2 home, float mapScale, float drawScale);

/// In the order of the creatures' slots.
List<MapHead> FindMapHeads();
/// The players whom the local player may see on a map.
List<Player*> FindMapPlayers();

} // namespace sod
