#include "interface/hud/IconColumn.h"

#include "game/state/Drawing.h"
#include "interface/core/ControlAnchor.h"
#include "interface/widgets/GUIItemGrid.h"
#include "interface/widgets/GUIPanel.h"
#include "interface/widgets/GUIString.h"

namespace sod {

IconColumns::IconColumns(const Panel_Layout& backing, Vector2 topLeftOffset, Vector2 bottomRightOffset, float scale)
    : _backing(backing), _topLeftOffset(topLeftOffset), _bottomRightOffset(bottomRightOffset), _scale(scale) {
    Main::spriteBatch->End();
    Main::FlushBatches();
    Main::spriteBatch->Begin();
    Main::spriteBatch2->Begin();
}

IconColumns::~IconColumns() {
    Main::spriteBatch2->End();
    Main::FlushBatches();
    Main::spriteBatch->End();
    Main::spriteBatch->Begin(SpriteSortMode::Deferred, false, false);
}

void IconColumns::Draw(const ItemGrid_Layout& grid, const Texture2D* cellTexture, int rows,
                       const std::function<Row(int)>& rowAt) const {
    std::optional<Rectangle> lastDrawRegion;
    const auto drawRow = [&](const ItemGrid_Layout&, int index, Vector2 position, float scale) {
        const Row row = rowAt(index);
        const Rectangle cell = TruncatedRectangle(position, GUIItemGrid::CellSize(row.icon) * scale);
        ControlAnchor::SetGridItemRegion(cell);
        Main::spriteBatch->Draw(row.icon, position, row.tint, 0, Vector2::Zero, scale);
        lastDrawRegion = lastDrawRegion ? Rectangle::Union(*lastDrawRegion, cell) : cell;
        GUIString::Draw(row.style, row.text);
    };
    // There is nothing to press, so fingers and clicks go through to the world.
    const ScopedValue notPickable(GUIItemGrid::disablePickingCallbacks, true);
    GUIItemGrid::Draw(grid, [this](int) { return _scale; }, {}, drawRow, rows, cellTexture);
    if (!lastDrawRegion) {
        return;
    }

    std::swap(Main::spriteBatch, Main::spriteBatch2);
    const ScopeGuard swapBack([] { std::swap(Main::spriteBatch, Main::spriteBatch2); });
    GUIPanel::DrawAtPosition(_backing, lastDrawRegion->TopLeft() + _topLeftOffset,
                             lastDrawRegion->Size() - _topLeftOffset + _bottomRightOffset);
}

} // namespace sod
