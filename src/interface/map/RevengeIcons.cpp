// The coins on the map that creatures got away with.
#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "framework/graphics/SpriteBatch.h"
#include "game/items/Coins.h"
#include "game/npc/shops/CoinLossRevengeSystem.h"
#include "game/state/TileSize.h"
#include "game/state/View.h"
#include "interface/itemslot/ItemSlot.h"

namespace sod {
namespace {

constexpr int kCoinFrames = 8;

/// The largest coin that the sum holds.
int CoinFor(int copper) {
    // Each step is a hundred of the one before, and the result is an index into the coin textures:
    // 99 gives 0, 100 gives 1, 25,000 gives 2 and 1,000,000 gives 3.
    return copper < 100 ? 0 : copper < 10'000 ? 1 : copper < 1'000'000 ? 2 : 3;
}

} // namespace

const RevengeMarker* CoinLossRevengeSystem::DrawMapIcons(SpriteBatch& spriteBatch, Vector2 mapTopLeft,
                                                         Vector2 mapX2Y2AndOff, std::optional<Rectangle> mapRect,
                                                         float mapScale, float drawScale, std::string&) {
    // Held for the whole walk over the markers. The result points into that list and is no copy,
    // so it is usable only while the marker stays in place.
    const std::scoped_lock lock(_markersLock);
    const RevengeMarker* pointedAt = nullptr;
    for (const RevengeMarker& marker : _markers) {
        const Vector2 place = (marker.location / kTileSize - mapTopLeft) * mapScale + mapX2Y2AndOff;
        // Without a rectangle nothing is left out. With one, the icon's middle decides, so an icon
        // may still cross the edge.
        if (mapRect && !mapRect->Contains(place.ToPoint())) {
            continue;
        }
        const Asset<Texture2D>& coin = TextureAssets::Coin[CoinFor(marker.coinsValue)];
        const Rectangle frame = Utils::Frame(coin, 1, kCoinFrames);
        const Vector2 size = Vector2(frame.Width, frame.Height);
        spriteBatch.Draw(coin.Value(), place, frame, Color::White, 0, size / 2, drawScale);
        // Dividing by the draw scale brings the distance back to texture pixels, to match the
        // unscaled frame size. Where icons overlap, the later one wins, which is also the one
        // drawn on top.
        const Vector2 fromMiddle = (Main::MouseScreen() - place) / drawScale;
        if (Abs(fromMiddle.X) <= size.X / 2 && Abs(fromMiddle.Y) <= size.Y / 2) {
            pointedAt = &marker;
        }
    }
    return pointedAt;
}

void RevengeMarker::UseMouseOver(SpriteBatch& spriteBatch, std::string& mouseTextString, float drawScale) const {
    // The caller's text is emptied because the sum appears as drawn coins instead.
    mouseTextString.clear();
    const Vector2 place = Main::MouseScreen() / drawScale + Vector2(-24, -28);
    ItemSlot::DrawMoney(spriteBatch, "", place.X, place.Y, Utils::CoinsSplit(coinsValue), true);
}

} // namespace sod
