#include "interface/pages/PriceTag.h"

#include "content/assets/FontAssets.h"
#include "framework/graphics/SpriteFont.h"
#include "game/items/Coins.h"
#include "game/state/Drawing.h"
#include "game/state/LocalUserGameState.h"
#include "interface/itemslot/ItemSlot.h"
#include "interface/overlays/TooltipStyle.h"
#include "interface/pages/PageContext.h"

namespace sod {

void Page::DrawPriceTag(Vector2 place, std::string_view title, int64_t price) {
    // Where the coins begin and end behind the title, as `DrawMoney` sets them.
    constexpr float kFirstCoin = 33;
    constexpr float kLastCoin = 121;
    constexpr float kHeight = 24;
    const float titleWidth = Deref(FontAssets::MouseText.Value()).MeasureString(title).X;
    const float indent = title.empty() ? kFirstCoin : 0;
    const Vector2 margin = TooltipStyle::Inset() / 2;
    const float left = Min(place.X, Main::screenWidth() - titleWidth - kLastCoin - margin.X);
    DrawWithTextOnTop([&] {
        TooltipStyle::DrawPanel(Vector2(left + indent, place.Y + 40) - TooltipStyle::Inset(),
                                {titleWidth + kLastCoin - indent, kHeight}, 1);
        ItemSlot::DrawMoney(*Main::spriteBatch, title, left, place.Y, Utils::CoinsSplit(price), true,
                            Main::spriteBatch2.get());
    });
}

} // namespace sod
