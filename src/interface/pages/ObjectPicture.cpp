#include "interface/pages/ObjectPicture.h"

#include "content/assets/TextureAssets.h"
#include "content/assets/TextureLoaders.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/graphics/SpriteBatchItem.h"
#include "game/world/objects/TileObjectData.h"

namespace sod {

void ObjectPicture::Draw(SpriteBatch& batch, int tileType, int style, Vector2 corner, Vector2 centre, float scale,
                         Rectangle region) {
    const TileObjectData* record = TileObjectData::GetTileData(tileType, style);
    if (record == nullptr || record->Direction == TileObjectDirection::PlaceLeft) {
        return;
    }
    const TileObjectData& data = *record;
    const Point sheet = data.SheetPosition(data.CalculatePlacementStyle(style, 0, 0) + data.DrawStyleOffset,
                                           data.StyleWrapLimitVisualOverride.value_or(data.StyleWrapLimit),
                                           data.styleLineSkipVisualOverride.value_or(data.StyleLineSkip));
    Main::LoadTiles(tileType);
    Texture2D* texture = TextureAssets::Tile[tileType].Value();

    SpriteBatchItem::PushClippedImageRegion(region, batch, true, centre, scale);
    for (int column = 0; column < data.Width; column++) {
        for (int row = 0; row < data.Height; row++) {
            const Point cell(column - data.Origin.X, row - data.Origin.Y);
            const Vector2 position = corner + Vector2(data.DrawXOffset + 16 * cell.X + (data.CoordinateWidth - 16) / 2,
                                                      data.DrawYOffset + 16 * cell.Y);
            const Rectangle frame(sheet.X + (data.CoordinateWidth + data.CoordinatePadding) * column,
                                  sheet.Y + data.RowFrameOffset(row), data.CoordinateWidth,
                                  data.CoordinateHeights.at(row));
            SpriteEffects effects = SpriteEffects::None;
            if (data.DrawFlipHorizontal && cell.X % 2 == 0) {
                effects = effects | SpriteEffects::FlipHorizontally;
            }
            if (data.DrawFlipVertical && cell.Y % 2 == 0) {
                effects = effects | SpriteEffects::FlipVertically;
            }
            batch.Draw(texture, position, frame, Color::White, 0, Vector2::Zero, 1.0f, effects);
        }
    }
    SpriteBatchItem::PopClippedImageRegion();
}

} // namespace sod
