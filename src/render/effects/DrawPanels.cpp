/*
 * Draws panels of any size from small textures by keeping the ends and stretching what lies
 * between. For a nine-slice, SliceAxis cuts each axis into three and DrawNineSlice draws every
 * pairing of a row with a column. DrawPanel does the same along the horizontal axis alone, at the
 * texture's own height.
 */
#include "render/effects/DrawPanels.h"

#include "content/assets/TextureAssets.h"
#include "framework/graphics/Texture2D.h"

namespace sod::Utils {
namespace {

/// One of the three columns or rows of a nine-slice.
struct Slice {
    // The target fields are in pixels of the destination, the source fields in pixels of the
    // texture.
    int target;
    int targetSize;
    int source;
    int sourceSize;
};

using Slices = Array<Slice, 3>;

// Start 100, size 50 and ends of 10 give targets 100 to 110, 110 to 140 and 140 to 150. With size
// 15 the middle is empty and the ends still take 20.
Slices SliceAxis(int start, int size, int firstEnd, int lastEnd, int textureSize, int textureMiddle) {
    const int middle = sod::Max(size - firstEnd - lastEnd, 0);
    return {Slice{start, firstEnd, 0, firstEnd}, Slice{start + firstEnd, middle, firstEnd, textureMiddle},
            Slice{start + firstEnd + middle, lastEnd, textureSize - lastEnd, lastEnd}};
}

void DrawNineSlice(SpriteBatch& sb, TextureRef texture, const Slices& columns, const Slices& rows, Color color) {
    for (const Slice& row : rows) {
        for (const Slice& column : columns) {
            sb.Draw(texture, Rectangle(column.target, row.target, column.targetSize, row.targetSize),
                    Rectangle(column.source, row.source, column.sourceSize, row.sourceSize), color);
        }
    }
}

} // namespace

void DrawInvBG(SpriteBatch& sb, Rectangle area, Color color) {
    constexpr int kEnd = 10;
    // The factor scales alpha along with the colour, from 255 to 200, which makes the panel
    // translucent.
    constexpr Color kUsualBlue = Color(63, 65, 151, 255) * 0.785f;
    const TextureRef texture = TextureAssets::InventoryBack13.Value();
    // The last argument limits the stretched part to 10 texture pixels beside the first end,
    // whatever the texture's size.
    DrawNineSlice(sb, texture, SliceAxis(area.X, area.Width, kEnd, kEnd, texture->Width, kEnd),
                  SliceAxis(area.Y, area.Height, kEnd, kEnd, texture->Height, kEnd),
                  color == Color() ? kUsualBlue : color);
}

void DrawSplicedPanel(SpriteBatch& sb, TextureRef texture, int x, int y, int width, int height, int leftEnd,
                      int rightEnd, int topEnd, int bottomEnd, Color color) {
    const Slices columns = SliceAxis(x, width, leftEnd, rightEnd, texture->Width, texture->Width - leftEnd - rightEnd);
    const Slices rows = SliceAxis(y, height, topEnd, bottomEnd, texture->Height, texture->Height - topEnd - bottomEnd);
    DrawNineSlice(sb, texture, columns, rows, color);
}

void DrawPanel(TextureRef texture, int edgeWidth, int edgeShove, SpriteBatch& sb, Vector2 position, float width,
               Color color) {
    // The texture has to be wider than twice this, as the stretch divides by what is left.
    const int inset = edgeWidth + edgeShove;
    const Rectangle middle(inset, 0, texture->Width - 2 * inset, texture->Height);
    const Vector2 stretch((width - 2 * edgeWidth) / middle.Width, 1);
    sb.Draw(texture, position, Rectangle(0, 0, edgeWidth, texture->Height), color);
    // The middle is read from behind the gap but placed right against the left cap, so the gap
    // never shows.
    sb.Draw(texture, position + Vector2(edgeWidth, 0), middle, color, 0, Vector2::Zero, stretch);
    sb.Draw(texture, Vector2(position.X + width - edgeWidth, position.Y),
            Rectangle(texture->Width - edgeWidth, 0, edgeWidth, texture->Height), color);
}

void DrawSettingsPanel(SpriteBatch& sb, Vector2 position, float width, Color color) {
    DrawPanel(TextureAssets::SettingsPanel.Value(), 2, 0, sb, position, width, color);
}

void DrawSettings2Panel(SpriteBatch& sb, Vector2 position, float width, Color color) {
    DrawSettingsPanel(sb, position, width, color);
}

} // namespace sod::Utils
