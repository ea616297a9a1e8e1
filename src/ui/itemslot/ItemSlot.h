#pragma once

namespace sod {

class Item;
class SpriteBatch;
struct TransactionButton_Layout;

namespace ItemSlot {

namespace Context {
inline constexpr int ChestItem = 3;
inline constexpr int TrashItem = 6;
inline constexpr int ChatItem = 14;
inline constexpr int ShopItem = 15;
} // namespace Context

void Draw(SpriteBatch& spriteBatch, Item& inv, int context, Vector2 position, Color lightColor = {});
void GetItemLight(Color& currentColor, float& scale, const Item& item);
void UpdateTooltipButton(const TransactionButton_Layout& layout);

} // namespace ItemSlot

} // namespace sod
