/*
 * Draws an item's picture centred on a panel, scaled to the room there. Both public functions pass
 * through DrawWithin and differ in margin, size limit and how a translucent item is coloured.
 */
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
namespace {

void DrawWithin(const Item& item, Vector2 centre, Vector2 room, float largestScale, bool fades) {
    if (item.type == ItemID::None) {
        return;
    }
    // Must come before the texture is fetched on the next line.
    Main::LoadItem(item.type);
    Texture2D& texture = Deref(TextureAssets::Item[item.type].Value());
    const auto& animation = Main::itemAnimations[item.type];
    // An animated item is measured by its current frame; the whole sheet would make it far too
    // small.
    const Rectangle frame = animation ? animation->GetFrame(texture) : texture.Bounds();

    Color light = Color::White;
    float scale = 1;
    ItemSlot::GetItemLight(light, scale, item);
    // The tightest limit wins: a 40 by 20 frame in a room of 78 by 78 allows 1.95 and 3.9, so 1.95
    // is used. It multiplies the scale that GetItemLight may have set.
    scale *= Min(room.X / frame.Width, room.Y / frame.Height, largestScale);
    LayoutCalculator::DrawCentred(*Main::spriteBatch, centre, frame, scale, &texture,
                                  fades && light.A != 255 ? item.GetAlphaFaded(light) : item.GetAlpha(light));
    // Items with a colour of their own get a second, tinted pass over the first.
    if (item.color != Color()) {
        LayoutCalculator::DrawCentred(*Main::spriteBatch, centre, frame, scale, &texture, item.GetColor(Color::White));
    }
}

} // namespace

void ItemPicture::Draw(const Item& item, const Panel_Layout& panel, Vector2 offset) {
    constexpr Vector2 kMargins{22, 22};
    // Infinity lifts the size limit, so small items grow until the room stops them.
    DrawWithin(item, LayoutCalculator::GetAnchoredPosition(panel) + offset, panel.Size - kMargins,
               std::numeric_limits<float>::infinity(), false);
}

void ItemPicture::DrawUnenlarged(const Item& item, const Panel_Layout& panel) {
    DrawWithin(item, LayoutCalculator::GetAnchoredPosition(panel), panel.Size, 1, true);
}

} // namespace sod
