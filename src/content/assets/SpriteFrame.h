#pragma once

#include "base/math/Rectangle.h"

namespace sod {

class Texture2D;

/// One cell of a sprite sheet laid out as a grid.
struct SpriteFrame {
    int PaddingX = 2;
    int PaddingY = 2;
    uint8_t CurrentColumn = 0;
    uint8_t CurrentRow = 0;
    uint8_t ColumnCount = 0;
    uint8_t RowCount = 0;

    constexpr SpriteFrame() = default;
    constexpr SpriteFrame(int columns, int rows, int currentColumn = 0, int currentRow = 0)
        : CurrentColumn(ToByte(currentColumn)), CurrentRow(ToByte(currentRow)), ColumnCount(ToByte(columns)),
          RowCount(ToByte(rows)) {}

    /// The same sheet showing another cell.
    [[nodiscard]] constexpr SpriteFrame With(int column, int row) const {
        SpriteFrame frame = *this;
        frame.CurrentColumn = ToByte(column);
        frame.CurrentRow = ToByte(row);
        return frame;
    }

    /// The cell without its padding; a single column or row has none.
    Rectangle GetSourceRectangle(const Texture2D& texture) const;
};

} // namespace sod
