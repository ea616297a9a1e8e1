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
namespace {

// Where the coins begin and end behind the title, as `DrawMoney` sets them.
constexpr float kFirstCoin = 33;
constexpr float kLastCoin = 121;

float Indent(std::string_view title) {
    return title.empty() ? kFirstCoin : 0;
}

/// Where the board is.
Rectangle PriceTagRegion(Vector2 place, std::string_view title) {
    constexpr float kHeight = 24;
    const float width = Deref(FontAssets::MouseText.Value()).MeasureString(title).X + kLastCoin;
    const Vector2 inset = TooltipStyle::Inset();
    const float left = Min(place.X, Main::screenWidth() - width - inset.X / 2);
    return TruncatedRectangle(Vector2(left + Indent(title), place.Y + 40) - inset,
                              Vector2(width - Indent(title), kHeight) + inset * 2);
}

} // namespace

void Page::DrawPriceTag(Vector2 place, std::string_view title, int64_t price) {
    const Rectangle board = PriceTagRegion(place, title);
    const Vector2 inset = TooltipStyle::Inset();
    DrawWithTextOnTop([&] {
        TooltipStyle::DrawPanel(board.TopLeft(), board.Size() - inset * 2, 1);
        ItemSlot::DrawMoney(*Main::spriteBatch, title, board.X + inset.X - Indent(title), place.Y,
                            Utils::CoinsSplit(price), true, Main::spriteBatch2.get());
    });
}

} // namespace sod
