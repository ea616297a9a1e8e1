/*
 * Draws a price as coins over a small panel, moving both left when the panel would pass the right
 * edge of the screen.
 */
#include "interface/pages/PriceTag.h"

#include "game/state/Drawing.h"
#include "game/state/LocalUserGameState.h"
#include "interface/itemslot/ItemSlot.h"
#include "interface/overlays/TooltipStyle.h"
#include "interface/pages/PageContext.h"

namespace sod {

void Page::DrawPriceTag(Vector2 place, int64_t price) {
    // Where `DrawCost` sets the coins.
    constexpr Vector2 kFirstCoin{33, 40};
    constexpr Vector2 kSize{88, 24};
    const Vector2 inset = TooltipStyle::Inset();
    // On a screen 1000 wide with an inset of 10, x is at most 1000 - 33 - 88 - 5 = 874.
    place.X = Min(place.X, Main::screenWidth() - kFirstCoin.X - kSize.X - inset.X / 2);
    place = place.Floor();
    DrawWithTextOnTop([&] {
        TooltipStyle::DrawPanel(place + kFirstCoin - inset, kSize, 1);
        ItemSlot::DrawCost(*Main::spriteBatch, place.X, place.Y, price, Main::spriteBatch2.get());
    });
}

} // namespace sod
