/*
 * Draws the translucent ghost of an object from the grid of verdicts that a placement check left
 * behind. The preview's type, style and alternate pick the record, which gives the sheet frame and
 * the pixel offsets, while the grid decides for each cell whether it is drawn and in which tint.
 * The grid also takes in anchor cells, so the loops pick out the part that starts at ObjectStart,
 * and the anchors themselves are not painted.
 */
#include "content/assets/TextureAssets.h"
#include "framework/graphics/SpriteBatch.h"
#include "game/state/TileSize.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/objects/TileObject.h"
#include "game/world/objects/TileObjectData.h"

namespace sod {
namespace {

/// Every other cell is mirrored, so that a row of plants does not look stamped.
SpriteEffects MirroringAt(const TileObjectData& data, int x, int y) {
    // Parity comes from the world cell, not from the column within the object, so neighbouring
    // objects one cell wide alternate too.
    SpriteEffects effects = SpriteEffects::None;
    if (data.DrawFlipHorizontal && x % 2 == 0) {
        effects = effects | SpriteEffects::FlipHorizontally;
    }
    if (data.DrawFlipVertical && y % 2 == 0) {
        effects = effects | SpriteEffects::FlipVertically;
    }
    return effects;
}

} // namespace

void TileObject::DrawPreview(SpriteBatch& sb, const TileObjectPreviewData& op, Vector2 position) {
    const TileObjectData* record = TileObjectData::GetTileData(op.Type, op.Style, op.Alternate);
    if (record == nullptr) {
        return;
    }
    const TileObjectData& data = *record;
    const Point frame =
        data.SheetPosition(data.CalculatePlacementStyle(op.Style, op.Alternate, op.Random) + data.DrawStyleOffset,
                           data.StyleWrapLimitVisualOverride.value_or(data.StyleWrapLimit),
                           data.styleLineSkipVisualOverride.value_or(data.StyleLineSkip));
    // Centres a frame that is wider than a cell: at 20 pixels, (20 - 16) * 0.5 moves it 2 pixels
    // left, so it overhangs equally on both sides.
    const int screenLeft = ToInt(position.X + ToFloat(data.CoordinateWidth - 16) * 0.5f);
    int offsetY = data.DrawYOffset;

    for (int i = 0; i < op.Size().X; i++) {
        const int x = op.Coordinates.X + i;
        if (data.DrawStepDown != 0 && WorldGen::SolidTile(x, op.Coordinates.Y - 1)) {
            offsetY += data.DrawStepDown;
        }
        const int column = i - op.ObjectStart.X;
        if (column < 0 || column >= data.Width) {
            continue;
        }
        for (int row = 0; row < data.Height; row++) {
            const int verdict = op(i, op.ObjectStart.Y + row);
            if (verdict == TileObjectPreviewData::None) {
                continue;
            }
            const int y = op.Coordinates.Y + op.ObjectStart.Y + row;
            // The draw call halves either tint, so a refused cell ends at 0.35 of full red.
            const Color tint = verdict == TileObjectPreviewData::ValidSpot ? Color::White : Color::Red * 0.7f;
            const Rectangle source(frame.X + (data.CoordinateWidth + data.CoordinatePadding) * column,
                                   frame.Y + data.RowFrameOffset(row), data.CoordinateWidth,
                                   data.CoordinateHeights.at(row));
            const Vector2 corner(x * kTileSize + data.DrawXOffset - screenLeft,
                                 y * kTileSize - ToInt(position.Y) + offsetY);
            sb.Draw(TextureAssets::Tile[op.Type].Value(), corner, source, tint * 0.5f, 0, Vector2::Zero, 1.0f,
                    MirroringAt(data, x, y));
        }
    }
}

} // namespace sod
