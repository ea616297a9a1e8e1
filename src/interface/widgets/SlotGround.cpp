#include "interface/widgets/SlotGround.h"

#include "framework/graphics/SpriteBatch.h"
#include "framework/graphics/SpriteBatchItem.h"
#include "game/state/Drawing.h"
#include "interface/widgets/GUIPanel.h"
#include "interface/widgets/ItemGrid_Layout.h"

namespace sod {

void DrawSlotGround(const ItemGrid_Layout& layout, const std::function<Rectangle()>& findCells) {
    // Neighbouring grids of a page stand as far apart as their slots, so that their grounds join up.
    constexpr int kGap = 2;
    static const Texture_Layout kGround("Images/UI/Theme/Ground");
    if (layout.ExtraElementSpacing != Vector2(kGap)) {
        return;
    }
    Rectangle ground = findCells();
    ground.Inflate(kGap, kGap);
    const ScopedValue beneath(Main::spriteBatch->BatchDefferedHeadInsert, true);
    // Slots without the focus are paler, but the sky does not shine through them.
    const ScopedValue solid(SpriteBatchItem::ColourScale, 1.0f);
    GUIPanel::DrawBacking(ground.TopLeft(), ground.Size(), kGround.Texture(), Color::White);
}

} // namespace sod
