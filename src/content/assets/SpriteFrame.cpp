#include "content/assets/SpriteFrame.h"

#include "content/assets/SpriteSheets.h"

namespace sod {

Rectangle SpriteFrame::GetSourceRectangle(const Texture2D& texture) const {
    return Utils::Frame(texture, ColumnCount, RowCount, CurrentColumn, CurrentRow, ColumnCount == 1 ? 0 : -PaddingX,
                        RowCount == 1 ? 0 : -PaddingY);
}

} // namespace sod
