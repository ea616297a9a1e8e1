#include "interface/pages/ItemPicture.h"

#include "content/assets/TextureAssets.h"
#include "content/assets/TextureLoaders.h"
#include "content/ids/ItemID.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/graphics/Texture2D.h"
#include "game/entities/Item.h"
#include "game/state/DrawAnimation.h"
#include "game/state/Drawing.h"
#include "game/state/ItemAnimations.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/itemslot/ItemSlot.h"
#include "interface/widgets/Panel_Layout.h"

namespace sod {

void ItemPicture::Draw(const Item& item, const Panel_Layout& panel) {
    constexpr float kPictureMargin = 22;
    if (item.type == ItemID::None) {
        return;
    }
    Main::LoadItem(item.type);
    Texture2D& texture = Deref(TextureAssets::Item[item.type].Value());
    const auto& animation = Main::itemAnimations[item.type];
    const Rectangle frame = animation ? animation->GetFrame(texture) : texture.Bounds();
    const Vector2 room = panel.Size - Vector2(kPictureMargin, kPictureMargin);

    Color light = Color::White;
    float scale = 1;
    ItemSlot::GetItemLight(light, scale, item);
    scale *= Min(room.X / frame.Width, room.Y / frame.Height);
    const Vector2 centre = LayoutCalculator::GetAnchoredPosition(panel);
    LayoutCalculator::DrawCentred(*Main::spriteBatch, centre, frame, scale, &texture, item.GetAlpha(light));
    if (item.color != Color()) {
        LayoutCalculator::DrawCentred(*Main::spriteBatch, centre, frame, scale, &texture, item.GetColor(Color::White));
    }
}

} // namespace sod
