// A slot with its item, marks and numbers.
#include "base/utils/AnyOf.h"
#include "content/assets/Asset.h"
#include "content/assets/FontAssets.h"
#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "content/ids/ItemSets.h"
#include "content/ids/TextureIDs.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/graphics/SpriteBatchItem.h"
#include "framework/graphics/SpriteFont.h"
#include "framework/graphics/Texture2D.h"
#include "game/chat/ChatManager.h"
#include "game/entities/Item.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/Slots.h"
#include "game/state/DrawAnimation.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Palette.h"
#include "game/state/WorldModes.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/input/cursors/XNAUIInputLayer.h"
#include "interface/itemslot/ItemSlot.h"
#include "interface/itemslot/SlotBacks.h"
#include "interface/itemslot/SlotRules.h"

namespace sod::ItemSlot {
namespace {

/// Where a slot is being drawn. Offsets are in the slot's own pixels, from its top-left corner.
struct SlotCanvas {
    SpriteBatch& batch;
    Vector2 position;
    Vector2 backSize;
    float scale;
    Color light;

    // Rounded down to whole pixels, so images do not land between them. A slot at 100 with a 52
    // pixel back at scale 0.75 has its middle at 100 + 19.5 = 119.5, which becomes 119.
    Vector2 Center() const { return (position + backSize * 0.5f * scale).Floor(); }

    // Scales the slot about its middle: the corner moves back by half of what the back gains. A 52
    // pixel back going from 0.75 to 1 gains 13, so the corner moves by 6.5 and the centre stays
    // where it was. A request of -1 means that nobody asked, and leaves both fields alone.
    void GrowTo(float requestedScale) {
        if (requestedScale > -1) {
            position -= backSize * 0.5f * (requestedScale - scale);
            scale = requestedScale;
        }
    }

    // The origin is the middle of the frame, so images of different sizes share the slot's centre.
    // `imageScale` is used as given and is not multiplied by the slot's scale; callers pass
    // `canvas.scale` or the icon's own scale.
    void DrawCentred(const Asset<Texture2D>& image, Color color, float imageScale,
                     std::optional<Rectangle> cell = {}) const {
        const Rectangle frame = cell.value_or(Utils::Frame(image));
        batch.Draw(image.Value(), Center(), frame, color, 0, frame.Size() * 0.5f, imageScale);
    }

    // The offset follows the slot's scale but the size does not, unless the caller passes that
    // scale as `markScale`. The offset gives the middle of the mark, not its corner.
    void DrawMark(const Asset<Texture2D>& image, Rectangle frame, Vector2 offset, float markScale) const {
        batch.Draw(image.Value(), position + offset * scale, frame, light, 0, frame.Size() * 0.5f, markScale);
    }

    // Unlike `DrawMark`, the size is relative to the slot: 0.8 in a slot at scale 0.75 is drawn at
    // 0.6.
    void DrawCount(int count, Vector2 offset, float textScale) const {
        ChatManager::DrawStringWithShadow(batch, FontAssets::ItemStack.Value(), fmt::format_int(count).c_str(),
                                          position + offset * scale, light, 0, {}, Vector2::One * (textScale * scale),
                                          -1, scale);
    }

    // Slots count from 0 and keys from 1. The remainder makes the last hotbar slot show 0, as on
    // the number row of a keyboard.
    void DrawHotkey(int slot, Vector2 offset, Color color) const {
        ChatManager::DrawColorCodedStringWithShadow(
            batch, FontAssets::ItemStack.Value(), std::to_string((slot + 1) % kHotbarSlots), position + offset * scale,
            color, 0, {}, Vector2::One * scale, -1, scale);
    }
};

/// The cell of the sheet of outlines that says what belongs in an empty slot, or -1.
int SilhouetteCell(int context, int slot) {
    // Six cells are two rows of the sheet's three columns. Helmet, shirt and trousers are
    // therefore cells 0, 6 and 12, and their vanity partners 3, 9 and 15.
    constexpr int kCellsPerArmorPiece = 6;
    const auto armorCell = [](int piece, int helmetCell) {
        // Slots that hold no armour piece get -1, which also covers the negative piece that a
        // vanity slot below `kVanityOffset` would give.
        return piece >= 0 && piece < 3 ? helmetCell + piece * kCellsPerArmorPiece : -1;
    };
    switch (context) {
    case Context::EquipArmor:
    case Context::DisplayDollArmor:
        return armorCell(slot, 0);
    case Context::EquipArmorVanity:
        return armorCell(slot - kVanityOffset, 3);
    case Context::EquipAccessory:
    case Context::DisplayDollAccessory:
        return 11;
    case Context::EquipAccessoryVanity:
        return 2;
    case Context::EquipGrapple:
        return 4;
    case Context::EquipMount:
        return 13;
    case Context::EquipMinecart:
        return 7;
    case Context::EquipPet:
        return 10;
    case Context::EquipLight:
        return 17;
    case Context::HatRackHat:
        return 0;
    case Context::EquipDye:
    case Context::EquipMiscDye:
    case Context::DisplayDollDye:
    case Context::HatRackDye:
        return 1;
    default:
        return -1;
    }
}

// Cells are numbered along the rows, so 17 is column 17 % 3 = 2 and row 17 / 3 = 5, the last of
// the 3 by 6 sheet. With -1 nothing is drawn and the plate stays bare.
void DrawSilhouette(const SlotCanvas& canvas, int cell, Color color) {
    if (cell >= 0) {
        const auto& sheet = TextureAssets::Extra[ExtrasID::EquipIcons];
        canvas.DrawCentred(sheet, color, canvas.scale, Utils::Frame(sheet, 3, 6, cell % 3, cell / 3, -2, -2));
    }
}

// Coins, ammunition and the trash have images of their own; the other contexts go through the
// sheet of outlines.
void DrawEmptySlot(const SlotCanvas& canvas, int context, int slot) {
    constexpr Color kFaint = Color::White * 0.35f;
    if (context == Context::InventoryCoin) {
        canvas.DrawCentred(TextureAssets::InventoryCoinBacking, kFaint, canvas.scale);
    } else if (context == Context::InventoryAmmo) {
        canvas.DrawCentred(TextureAssets::InventoryAmmoBacking, kFaint, canvas.scale);
    } else if (context == Context::TrashItem) {
        canvas.DrawCentred(TextureAssets::Trash, {100, 100, 100, 100}, canvas.scale);
    } else {
        DrawSilhouette(canvas, SilhouetteCell(context, slot), kFaint);
    }
}

// The tests are independent, so an item can carry more than one mark. Wire and unsafe marks keep
// their size in pixels while the rubblemaker's mark grows with the slot.
void DrawMarks(const SlotCanvas& canvas, int type) {
    if (ItemID::Sets::TrapSigned[type]) {
        canvas.DrawMark(TextureAssets::Wire, {4, 58, 8, 8}, {40, 40}, 1);
    }
    if (ItemID::Sets::DrawUnsafeIndicator[type]) {
        const auto& mark = TextureAssets::Extra[ExtrasID::UnsafeIndicator];
        canvas.DrawMark(mark, Utils::Frame(mark), {36, 36}, 1);
    }

    constexpr Array kRubblemakers{ItemID::RubblemakerLarge, ItemID::RubblemakerMedium, ItemID::RubblemakerSmall};
    // The index in the array is also the column of the indicator sheet, so the order of the three
    // types must match the image.
    for (int column = 0; column < kRubblemakers.Length(); column++) {
        if (type == kRubblemakers[column]) {
            const auto& sizes = TextureAssets::Extra[ExtrasID::RubbleMakerIndicator];
            canvas.DrawMark(sizes, Utils::Frame(sizes, 3, 1, column), {42, 36}, canvas.scale);
        }
    }
}

/// How much is left of whatever the item uses up, if it uses anything.
std::optional<int> CountSupplies(const Item& item, std::span<const Item> inv) {
    const auto total = [&](auto matches) {
        int sum = 0;
        // Stops before the cursor slot, so the carried item and anything after it is not counted.
        // The minimum matters for short spans, such as the single item that the second `Draw`
        // passes, where `first` must not ask for more than there is.
        for (const Item& other : inv.first(std::min<size_t>(inv.size(), kCursorSlot))) {
            sum += matches(other) ? other.stack : 0;
        }
        return sum;
    };
    const auto totalOf = [&](int type) { return total([type](const Item& other) { return other.type == type; }); };

    // The first rule that fits decides. A wrench without wire returns 0, not an empty optional, so
    // the player sees that the supply has run out.
    if (IsAnyOf(item.type, {ItemID::Wrench, ItemID::BlueWrench, ItemID::GreenWrench, ItemID::WireKite,
                            ItemID::YellowWrench, ItemID::MulticolorWrench})) {
        return totalOf(ItemID::Wire);
    }
    // `tileWand` holds the type of the item that the wand consumes, so it can be counted directly.
    if (item.tileWand > 0) {
        return totalOf(item.tileWand);
    }
    if (item.fishingPole > 0) {
        return total([](const Item& other) { return other.bait > 0; });
    }
    if (item.useAmmo > 0) {
        return total([&](const Item& other) { return other.ammo == item.useAmmo; });
    }
    // Here a total of 0 falls through to the empty result, so no number is drawn without crystals,
    // unlike the cases above.
    if (const int crystals = item.SiegeSummon ? totalOf(ItemID::SiegeEnergyCrystal) : 0; crystals > 0) {
        return crystals;
    }
    return std::nullopt;
}

void DrawHotbarExtras(const SlotCanvas& canvas, std::span<const Item> inv, int slot, float iconScale) {
    const Item& item = inv[slot];
    if (const auto supplies = CountSupplies(item, inv)) {
        canvas.DrawCount(*supplies, {8, 30}, 0.8f);
    }
    canvas.DrawHotkey(slot, {8, 4}, canvas.light);

    const Player& player = Main::LocalPlayer();
    // The second delay test keeps the division below from dividing by zero. The cross fades as the
    // wait runs out: with 900 of 3600 ticks left it has a quarter of its strength, and `Min` holds
    // it at full when the delay exceeds its usual time.
    if (item.potion && player.potionDelay > 0 && player.potionDelayTime > 0) {
        canvas.DrawCentred(
            TextureAssets::Cd,
            item.GetAlpha(canvas.light) * Min(1.0f, ToFloat(player.potionDelay) / player.potionDelayTime), iconScale);
    }
}

// The icon goes first so that marks, numbers and crosses lie over it. The scale it was drawn at is
// kept, because a cross has to fit the icon and not the slot.
void DrawContents(const SlotCanvas& canvas, std::span<const Item> inv, int context, int slot) {
    const Item& item = inv[slot];
    const float iconScale =
        DrawItemIcon(item, context, canvas.batch, canvas.Center(), canvas.scale, kLargestIcon, canvas.light);
    DrawMarks(canvas, item.type);
    // Duplication shows the full stack that could be taken instead of the one present. A count of
    // 1 is left out.
    if (const int count = DuplicationMode ? item.maxStack : item.stack; count > 1) {
        canvas.DrawCount(count, {10, 26}, 1);
    }

    if (context == Context::HotbarItem) {
        DrawHotbarExtras(canvas, inv, slot, iconScale);
    }
    if ((context == Context::EquipAccessory || context == Context::EquipMinecart) && item.expertOnly &&
        !Main::expertMode()) {
        canvas.DrawCentred(TextureAssets::Cd, Color::White, iconScale);
    }
}

// Each request serves one slot and is then reset, or the next slot drawn would grow as well. When
// both are set the forced scale is applied last and wins: 1.2 followed by 1 ends at 1, still about
// the same centre.
void UseUpScaleRequests(SlotCanvas& canvas) {
    canvas.GrowTo(std::exchange(HighlightScale, -1));
    canvas.GrowTo(std::exchange(ForceRenderScale, -1));
    SelectHighlight = false;
}

/// The frame is no larger than the slot, so it has to lie over the back.
void DrawCursorHighlight(const SlotCanvas& canvas) {
    // The exchange stands first so that the flag is cleared even when there is no cursor;
    // otherwise it would wait and frame a later slot.
    if (std::exchange(CursorHighlight, false) && XNAUIInputLayer::Instance->GetUICursor() != nullptr) {
        SpriteBatchItem::PushExpandedClippingRegion();
        LayoutCalculator::DrawPlate(canvas.batch, canvas.position, canvas.scale,
                                    TextureAssets::InventoryHighlight.Value());
        SpriteBatchItem::PopExpandedClippingRegion();
    }
}

} // namespace

void Draw(SpriteBatch& spriteBatch, std::span<Item> inv, int context, int slot, Vector2 position, Color lightColor,
          std::optional<Color> backColor) {
    // The index is checked here once, and the helpers below use `inv[slot]` without checking
    // again.
    Item& item = At(inv, slot);
    // Has to come before the back is chosen, since that choice looks at the item's state.
    if (context == Context::VoidItem && SelectHighlight) {
        item.newAndShiny = false;
    }

    // Must run before `UseUpScaleRequests`, which clears the `SelectHighlight` that this choice
    // reads.
    const SlotBack back = ChooseBack(item, context, slot, position, backColor.value_or(Main::inventoryBack));
    // Starts from the common inventory scale, which the requests may then replace. A transparent
    // light stands for no tint and becomes white.
    SlotCanvas canvas{spriteBatch, position, Utils::Size(Deref(back.texture)), Main::inventoryScale(),
                      lightColor == Color::Transparent ? Color::White : lightColor};
    UseUpScaleRequests(canvas);
    // These contexts show the item without a plate, yet the size of the back still sets the centre
    // that the item is drawn around.
    if (!IsAnyOf(context, {Context::ChatItem, Context::MouseItem, Context::CreativeSacrifice})) {
        LayoutCalculator::DrawPlate(spriteBatch, canvas.position, canvas.scale, back.texture, back.color);
    }
    DrawCursorHighlight(canvas);

    if (item.IsAir()) {
        DrawEmptySlot(canvas, context, slot);
    } else {
        DrawContents(canvas, inv, context, slot);
    }
    // Drawn for empty slots too, after the contents so that it stays on top. The selected slot's
    // number sits 2 units higher and is brighter.
    if (context == Context::InventoryItem && slot < kHotbarSlots) {
        const bool selected = slot == Main::LocalPlayer().selectedItem;
        canvas.DrawHotkey(slot, {6, selected ? 2 : 4}, selected ? Color(Color::White, 200) : Main::inventoryBack);
    }
}

// Treats a lone item as an array of one, so slot 0 is the only valid index.
void Draw(SpriteBatch& spriteBatch, Item& inv, int context, Vector2 position, Color lightColor) {
    Draw(spriteBatch, {&inv, 1}, context, 0, position, lightColor);
}

} // namespace sod::ItemSlot
