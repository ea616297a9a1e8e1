// Prices and savings as a row of coins.
#include "interface/itemslot/SlotRules.h"

#include "content/assets/FontAssets.h"
#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "content/assets/TextureLoaders.h"
#include "content/ids/GameStateIDs.h"
#include "content/ids/ItemID.h"
#include "content/localization/TextNumbers.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/graphics/SpriteFont.h"
#include "game/entities/Chest.h"
#include "game/entities/PlayerPool.h"
#include "game/items/Coins.h"
#include "game/npc/shops/CustomCurrencyManager.h"
#include "game/state/Colors.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Pulses.h"
#include "game/texts/Lang.h"
#include "interface/core/GUIInstance.h"
#include "interface/pages/GUIPageIcons.h"
#include "interface/widgets/GUIPanel.h"
#include "interface/widgets/Panel_Layout.h"
#include "render/effects/DrawText.h"

namespace sod::ItemSlot {
namespace {

// Default scale of the numbers drawn by DrawAmount; the coin icons get their scale separately.
constexpr float kCoinScale = 0.6730769f;
/// Leaves room for numbers of two digits.
constexpr int kCoinPitch = 22;
constexpr int kMedalShop = 21;
constexpr Vector2 defenderTextOffset{0, 0};
// Moves the piggy bank left to make room for the medal, which takes its usual place.
constexpr Vector2 defenderPigOffset{-25, 0};

void DrawIcon(SpriteBatch& batch, int type, Vector2 center, float scale) {
    // The texture has to be requested before it is looked up in the next line.
    Main::LoadItem(type);
    const auto& icon = TextureAssets::Item[type];
    // Turns a centre into a top left corner and rounds down to whole pixels. A 20 by 20 icon at
    // scale 0.75 around (100, 100) is drawn at 92.5, thus at (92, 92).
    batch.Draw(icon.Value(), (center - Utils::Size(icon) * 0.5f * scale).Floor(), Color::White, 0, {}, scale);
}

void DrawAmount(SpriteBatch& batch, int64_t amount, Vector2 position, float scale = kCoinScale) {
    Utils::DrawBorderStringFourWay(batch, FontAssets::ItemStack.Value(), std::to_string(amount), position.X, position.Y,
                                   Color::White, Color::Black, {0.3f, 0.3f}, scale);
}

/// Centres a number under its icon.
Vector2 UnderIcon(Vector2 iconCenter, int64_t amount) {
    // The number is drawn from this point to the right, so longer ones start further left: around
    // x = 200, 42 starts at 191 and 150 at 188.
    return iconCenter - Vector2(amount >= 100 ? 12 : 9, 0);
}

// Adds up the coins in the player's four banks; coins carried in the inventory are not included.
int64_t CountSavings() {
    const Player& player = Main::LocalPlayer();
    bool overflowing = false;
    const auto count = [&](const Chest& bank) { return Utils::CoinsCount(overflowing, bank.item); };
    return Utils::CoinsCombineStacks(
        overflowing, {count(player.bank), count(player.bank2), count(player.bank3), count(player.bank4)});
}

void DrawCustomSavings(SpriteBatch& spriteBatch, int currencyIndex, float x, float y, bool horizontal) {
    const int64_t savings = CustomCurrencyManager::GetCurrencyCount(currencyIndex);
    if (savings < 1) {
        return;
    }
    constexpr float kScale = 0.8f;
    const SpriteFont& font = Deref(FontAssets::MouseText.Value());
    const std::string title = Language::GetTextValue(InterfaceText::Savings);
    DrawIcon(spriteBatch, ItemID::PiggyBank, {x + 70, y + 60}, 0.75f);
    Utils::DrawBorderStringFourWay(spriteBatch, font, title, x, y + 40, Colors::AlphaDarken(Color::White), Color::Black,
                                   {});
    // In a row, the icon follows the measured width of the title, so translations of different
    // length do not run into it. Otherwise it sits below the title.
    const Vector2 coin = horizontal ? Vector2(x + font.MeasureString(title).X + 45, y + 50) : Vector2(x + 11, y + 75);
    DrawIcon(spriteBatch, CustomCurrencyManager::GetCurrency(currencyIndex).coinType, coin, kScale);
    DrawAmount(spriteBatch, savings, coin - Vector2(!horizontal && savings >= 100 ? 17 : 11, 0), 0.75f);
}

} // namespace

void DrawMoney(SpriteBatch& spriteBatch, std::string_view title, float x, float y, const Array<int, 4>& coins,
               bool horizontal, SpriteBatch* textBatch) {
    const SpriteFont& font = Deref(FontAssets::MouseText.Value());
    if (!title.empty()) {
        // The title pulses with mouseTextColor: 255 gives full white, 155 a factor of about 0.8,
        // and 0 one half. The alpha stays at 255, so it darkens without fading.
        const Color pulse(Color::White * (1 - 0.5f * (255 - Main::mouseTextColor) / 255), 255);
        Utils::DrawBorderStringFourWay(spriteBatch, font, title, x, y + 40, pulse, Color::Black, {});
    }

    const Vector2 first = horizontal ? Vector2(x + font.MeasureString(title).X + 45, y + 50) : Vector2(x + 11, y + 75);
    for (int column = 0; column < coins.Length(); column++) {
        // The array starts with the smallest coin but the row with the largest. Column 0 takes
        // coins[3] with PlatinumCoin, column 3 takes coins[0] with PlatinumCoin - 3, which relies
        // on the coin ids being consecutive.
        const int amount = coins[coins.Length() - 1 - column];
        const Vector2 center = first + Vector2(column * kCoinPitch, 0);
        DrawIcon(spriteBatch, ItemID::PlatinumCoin - column, center, 1);
        // Numbers can go to a batch of their own, apart from the icons; without one they share the
        // icons' batch.
        DrawAmount(textBatch != nullptr ? *textBatch : spriteBatch, amount,
                   horizontal ? UnderIcon(center, amount) : center - Vector2(amount >= 100 ? 17 : 11, 0));
    }
}

// Draws an untitled row. Coins with an amount of 0 are drawn as well, so the row keeps its width.
void DrawCost(SpriteBatch& spriteBatch, float x, float y, int64_t price, SpriteBatch* textBatch) {
    DrawMoney(spriteBatch, {}, x, y, Utils::CoinsSplit(price), true, textBatch);
}

void DrawSavings(SpriteBatch& spriteBatch, float x, float y, bool horizontal, SpriteBatch* textBatch) {
    // -1 stands for ordinary coins. Another currency is drawn entirely into `spriteBatch`, its
    // number included.
    if (_customCurrencyForSavings != -1) {
        DrawCustomSavings(spriteBatch, _customCurrencyForSavings, x, y, horizontal);
    } else if (const int64_t savings = CountSavings(); savings > 0) {
        DrawIcon(spriteBatch, ItemID::PiggyBank, {x + 70, y + 60}, 0.75f);
        DrawMoney(spriteBatch, Language::GetTextValue(InterfaceText::Savings), x, y, Utils::CoinsSplit(savings),
                  horizontal, textBatch);
    }
}

void DrawSavings(SpriteBatch& spriteBatch, const Panel_Layout& backing, SpriteBatch* textBatch, float x, float y,
                 Vector2 iconOffset) {
    const bool paysInMedals = Main::npcShop() == kMedalShop;
    const int64_t savings = CountSavings();
    // Medals are counted only in the shop that takes them, so elsewhere they cannot keep the panel
    // open.
    const int64_t medals = paysInMedals ? CustomCurrencyManager::GetCurrencyCount(CustomCurrencyID::DefenderMedals) : 0;
    if (savings < 1 && medals < 1) {
        return;
    }

    // The panel must be drawn before the icons and numbers that lie on it.
    GUIPanel::Draw(backing);
    // Shifts everything below, the coins included. With x = 100 and no iconOffset, the medal is at
    // 125 and the piggy bank, moved back by 25, at 100. In the left style they are at 100 and 75.
    if (paysInMedals && !GUIInstance::Active->GUIPageIcons->UsePageLeftStyle) {
        x += 25;
    }

    const Vector2 icon = Vector2(x, y) + iconOffset;
    DrawIcon(spriteBatch, ItemID::PiggyBank, paysInMedals ? icon + defenderPigOffset : icon, 0.75f);
    if (paysInMedals) {
        DrawIcon(spriteBatch, ItemID::DefenderMedal, icon, 0.75f);
        DrawAmount(textBatch != nullptr ? *textBatch : spriteBatch, medals,
                   UnderIcon(icon + defenderTextOffset, medals));
    }
    // The row also appears when there are medals but no saved coins.
    DrawCost(spriteBatch, x, y, savings, textBatch);
}

} // namespace sod::ItemSlot
