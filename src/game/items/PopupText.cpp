#include "game/items/PopupText.h"

#include "content/assets/FontAssets.h"
#include "content/ids/Limits.h"
#include "framework/graphics/SpriteFont.h"
#include "framework/graphics/SpriteViewMatrix.h"
#include "framework/services/NetMode.h"
#include "game/entities/Item.h"
#include "game/entities/NPC.h"
#include "game/entities/Slots.h"
#include "game/items/CoinText.h"
#include "game/items/Coins.h"
#include "game/items/ItemRarity.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Pulses.h"
#include "game/state/UserSettings.h"
#include "game/state/View.h"
#include "game/state/WorldSize.h"

namespace sod {
namespace {

constexpr float kRisingSpeed = -7;

bool TextsAreShown() {
    return Main::showItemText() && !Main::NetHostOnly();
}

Vector2 Measure(const std::string& name, int64_t stack = 1) {
    const SpriteFont* font = FontAssets::MouseText.Value();
    return font != nullptr ? font->MeasureString(stack > 1 ? fmt::format("{} ({})", name, stack) : name) : Vector2();
}

/// A free slot, or else that of the highest text.
int FindNextItemTextSlot() {
    int highest = -1;
    float highestY = Main::bottomWorld;
    for (int slot = 0; slot < Main::maxItemText; slot++) {
        const PopupText& text = Main::popupText()[slot];
        if (!text.active) {
            return slot;
        }
        if (text.position.Y < highestY) {
            highest = slot;
            highestY = text.position.Y;
        }
    }
    return highest;
}

PopupText& ResetText(int slot, PopupTextContext context, std::string name, Vector2 center, int stack = 1) {
    PopupText& text = Main::popupText()[slot];
    const float drift = std::exchange(text, {}).velocity.X;
    text.position = center - Measure(name, stack) / 2;
    text.velocity = {drift, kRisingSpeed};
    text.alpha = 1;
    text.alphaDir = -1;
    text.name = std::move(name);
    text.stack = stack;
    text.scale = 0;
    text.color = Color::White;
    text.active = true;
    text.context = context;
    return text;
}

/// The greater the sum, the longer it stays.
void AddToCoinValue(PopupText& text, int coinType, int stack) {
    text.coinValue = std::clamp<int64_t>(text.coinValue + int64_t{stack} * CoinValue(coinType), 0, Utils::MaxCoins);
    text.name = PopupText::ValueToName(text.coinValue);
    text.stack = 1;
    if (text.coinValue > 0) {
        const int grade =
            (text.coinValue >= Item::silver) + (text.coinValue >= Item::gold) + (text.coinValue >= Item::platinum);
        text.color = CoinColor(text.coinValue);
        text.lifeTime = Max(text.lifeTime, 120 + 60 * grade);
    }
}

Rectangle BoxOf(PopupText& text) {
    if (text.name != text.cachedName || text.stack != text.cachedStack) {
        text.cachedName = text.name;
        text.cachedStack = text.stack;
        text.cachedSize = Measure(text.name, text.stack);
    }
    const Vector2 size = text.cachedSize * text.scale * Vector2(1, 0.8f);
    return {ToInt(text.position.X - size.X / 2), ToInt(text.position.Y - size.Y / 2), ToInt(size.X), ToInt(size.Y)};
}

/// Whether the text has to make way for one below it. Both then wait to be read.
bool IsCrowded(int slot) {
    PopupText& text = Main::popupText()[slot];
    bool crowded = false;
    for (int otherSlot = 0; otherSlot < Main::maxItemText; otherSlot++) {
        PopupText& other = Main::popupText()[otherSlot];
        if (other.active && std::pair(text.position.Y, slot) < std::pair(other.position.Y, otherSlot) &&
            BoxOf(text).Intersects(BoxOf(other))) {
            text.lifeTime = other.lifeTime = PopupText::activeTime + 15 * Min(PopupText::numActive, 3);
            crowded = true;
        }
    }
    return crowded;
}

void Update(int slot) {
    PopupText& text = Main::popupText()[slot];
    text.alpha = Clamp(text.alpha + text.alphaDir * 0.01f, 0.7f, 1.0f);
    text.alphaDir = text.alpha <= 0.7f ? 1 : text.alpha >= 1 ? -1 : text.alphaDir;
    if (text.expert || text.master) {
        text.color = Color(text.expert ? Main::DiscoColor() : ItemRarity::GetNameColor(ItemRarityColor::Master),
                           ToInt(Main::mouseTextColor));
    }

    const float target = PopupText::TargetScale();
    if (IsCrowded(slot)) {
        text.velocity.Y = text.velocity.Y > -6 ? text.velocity.Y - 0.2f : text.velocity.Y * 0.86f;
    } else {
        text.velocity.Y *= 0.86f * (text.scale == target ? 0.4f : 1);
    }
    text.velocity.X *= 0.93f;
    text.position += text.velocity;

    text.lifeTime = Max(text.lifeTime - 1, 0);
    if (text.lifeTime > 0) {
        text.scale = Min(text.scale + 0.1f * target, target);
        return;
    }
    text.scale -= 0.03f * target;
    text.active = text.scale >= 0.1f * target;
    if (!text.active && PopupText::sonarText == slot) {
        PopupText::sonarText = -1;
    }
}

} // namespace

int PopupText::NewText(const AdvancedPopupRequest& request, Vector2 position) {
    const int slot = TextsAreShown() ? FindNextItemTextSlot() : -1;
    if (slot >= 0) {
        PopupText& text = ResetText(slot, PopupTextContext::Advanced, request.Text, position);
        text.velocity = request.Velocity;
        text.freeAdvanced = true;
        text.lifeTime = request.DurationInFrames;
        text.color = request.Color;
    }
    return slot;
}

int PopupText::NewText(PopupTextContext context, int npcNetID, Vector2 position, bool stay5TimesLonger) {
    const int slot = npcNetID != 0 && TextsAreShown() ? FindNextItemTextSlot() : -1;
    if (slot >= 0) {
        NPC sample;
        sample.SetDefaults(npcNetID);
        PopupText& text = ResetText(slot, context, sample.TypeName(), position);
        text.lifeTime = activeTime * (stay5TimesLonger ? 5 : 1);
        text.npcNetID = npcNetID;
        text.color = Color::Lerp(Color::White, Color::Crimson, context == PopupTextContext::SonarAlert ? 0.5f : 0);
    }
    return slot;
}

int PopupText::NewText(PopupTextContext context, const Item& newItem, int stack, bool noStack, bool longText) {
    if (!TextsAreShown() || !newItem.active || newItem.Name().empty()) {
        return -1;
    }

    const std::string name = newItem.AffixName();
    const Vector2 center = newItem.position + Vector2(newItem.width * 0.5f, newItem.height * 0.25f);
    for (int slot = 0; slot < Main::maxItemText && !noStack; slot++) {
        PopupText& text = Main::popupText()[slot];
        const bool moreCoins = newItem.IsACoin() && text.coinText;
        if (!text.active || text.notActuallyAnItem() || text.NoStack || !(moreCoins || text.name == name)) {
            continue;
        }

        text.lifeTime = Max(text.lifeTime, activeTime);
        text.stack += stack;
        if (moreCoins) {
            AddToCoinValue(text, newItem.type, stack);
        }
        text.scale = 0;
        text.position = center - Measure(text.name, text.stack) / 2;
        text.velocity.Y = kRisingSpeed;
        text.context = context;
        return slot;
    }

    const int slot = FindNextItemTextSlot();
    if (slot >= 0) {
        PopupText& text = ResetText(slot, context, name, center, stack);
        text.master = newItem.rare == ItemRarityColor::Master;
        text.expert = newItem.expert;
        text.color = text.master ? Color::White : ItemRarity::GetNameColor(newItem.rare);
        text.lifeTime = activeTime * (longText ? 5 : 1);
        text.coinText = newItem.IsACoin();
        if (text.coinText) {
            AddToCoinValue(text, newItem.type, stack);
        }
    }
    return slot;
}

void PopupText::AssignAsSonarText(int sonarTextIndex) {
    sonarText = sonarTextIndex;
    if (sonarText >= 0) {
        Main::popupText()[sonarText].sonar = true;
    }
}

void PopupText::ClearSonarText() {
    if (sonarText >= 0 && Main::popupText()[sonarText].sonar) {
        Main::popupText()[std::exchange(sonarText, -1)].active = false;
    }
}

void PopupText::UpdateItemText() {
    for (int slot = 0; slot < Main::maxItemText; slot++) {
        if (Main::popupText()[slot].active) {
            Update(slot);
        }
    }
    numActive = static_cast<int>(std::ranges::count_if(Main::popupText(), &PopupText::active));
}

float PopupText::TargetScale() {
    return Main::UIScale() / Main::GameViewMatrix.Zoom().X;
}

std::string PopupText::ValueToName(std::int64_t coinValue) {
    return CoinsInWords(coinValue);
}

} // namespace sod
