#include "render/tiles/RockFace.h"

#include "game/world/framing/Framing.h"
#include "render/tiles/TileDrawInfo.h"

namespace sod {
namespace {

/// How far a knob stands out, and how much of the edge is drawn with it.
constexpr int kHeight = 2;
constexpr int kEdge = 4;

constexpr int kAllSides = Framing::kAbove | Framing::kBelow | Framing::kLeftOf | Framing::kRightOf;

struct OpenSide {
    int side;
    Point step;
};

constexpr OpenSide kSides[] = {
    {Framing::kAbove, {0, -1}}, {Framing::kLeftOf, {-1, 0}}, {Framing::kRightOf, {1, 0}}, {Framing::kBelow, {0, 1}}};

unsigned Scattered(int x, int y, int side) {
    unsigned bits = static_cast<unsigned>(x) * 0x9e3779b1u + static_cast<unsigned>(y) * 0x85ebca6bu +
                    static_cast<unsigned>(side) * 0xc2b2ae35u;
    bits = (bits ^ (bits >> 15)) * 0x2c1b3c6du;
    return bits ^ (bits >> 13);
}

/// Moves a part of the edge outward.
void DrawKnob(const TileDrawInfo& draw, const OpenSide& edge, int along, int length) {
    const bool isUpright = edge.step.X != 0;
    const bool isFar = edge.step.X + edge.step.Y > 0;
    const int across = isFar ? kTileSize - kEdge : 0;
    const Point part = isUpright ? Point(across, along) : Point(along, across);
    const Point frame = Framing::FrameJoinedOn(kAllSides & ~edge.side, 1);
    const Rectangle source(frame.X + part.X, frame.Y + part.Y, isUpright ? kEdge : length, isUpright ? length : kEdge);
    draw.spriteBatch2.Draw(draw.drawTexture,
                           draw.CellCorner() + Vector2(part.X + kHeight * edge.step.X, part.Y + kHeight * edge.step.Y),
                           source, draw.finalColor);
}

} // namespace

void DrawKnobs(const TileDrawInfo& draw) {
    const Tile tile = draw.tileCache;
    const bool isBuried =
        draw.tileFrameY == kFramePitch && draw.tileFrameX >= kFramePitch && draw.tileFrameX <= 3 * kFramePitch;
    if (isBuried || !IsRock(draw.typeCache) || tile.blockType() != Tile::Type_Solid || tile.color() != 0) {
        return;
    }
    for (const OpenSide& edge : kSides) {
        const Tile beyond = TileData::Safe(draw.x + edge.step.X, draw.y + edge.step.Y);
        if (beyond.active()) {
            continue;
        }
        const unsigned luck = Scattered(draw.x, draw.y, edge.side);
        const int length = 4 + 2 * static_cast<int>(luck % 4);
        const int along = 2 + 2 * static_cast<int>(luck / 4 % static_cast<unsigned>((kTileSize - 2 - length) / 2));
        if (luck / 64 % 4 != 0) {
            DrawKnob(draw, edge, along, length);
        }
    }
}

} // namespace sod
