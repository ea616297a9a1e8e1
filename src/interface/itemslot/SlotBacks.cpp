/*
 * Picks the plate texture and colour drawn behind an item slot. ChooseBack asks first whether the
 * item's state decides, then falls back to the kind of slot, lets a running glow replace the
 * result, and last applies the overrides for hovering and highlighting. The result is a plate
 * number, turned into a texture only at the end. Equipment slots take their colour from the
 * current loadout, with a short white flash timed from the moment RecordLoadoutChange stored.
 * SelectHighlight and DuplicationMode steer many of these steps and are only read here, so they
 * must be set before ChooseBack is called.
 */
#include "interface/itemslot/SlotBacks.h"

#include "base/utils/AnyOf.h"
#include "base/utils/Interpolation.h"
#include "content/assets/Asset.h"
#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "framework/graphics/Texture2D.h"
#include "framework/platform/users/PerUser.h"
#include "game/controls/PlayerInput.h"
#include "game/entities/Item.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/Slots.h"
#include "game/items/recipes/Recipe.h"
#include "game/state/FrameState.h"
#include "game/state/Hsl.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Palette.h"
#include "game/state/Pulses.h"
#include "interface/itemslot/SlotRules.h"
#include "interface/layouts/Crafting_Layout.h"

namespace sod::ItemSlot {
namespace {

/// The plates by the number in their images' names.
enum class Plate {
    // TextureOf subtracts 1 to index kPlates, so Inventory reads entry 0 and VoidNew, 22, reads
    // entry 21. Numbers 11, 16 and 21 have no name here, but their rows in kPlates must stay, or
    // the later plates would shift.
    Inventory = 1,
    Bank = 2,
    Equipment = 3,
    Recipe = 4,
    Chest = 5,
    Shop = 6,
    Trash = 7,
    Furniture = 8,
    Hotbar = 9,
    Favorite = 10,
    Dye = 12,
    Tinted = 13,
    Selected = 14,
    New = 15,
    SelectedFavorite = 17,
    Hollow = 18,
    VoidFavorite = 19,
    Workbench = 20,
    VoidNew = 22,
};

/// Plain and highlighted.
constexpr std::pair<const Asset<Texture2D>*, const Asset<Texture2D>*> kPlates[] = {
    {&TextureAssets::InventoryBack, &TextureAssets::InventoryBackHighlight},
    {&TextureAssets::InventoryBack2, &TextureAssets::InventoryBackHighlight2},
    {&TextureAssets::InventoryBack3, &TextureAssets::InventoryBackHighlight3},
    {&TextureAssets::InventoryBack4, &TextureAssets::InventoryBackHighlight4},
    {&TextureAssets::InventoryBack5, &TextureAssets::InventoryBackHighlight5},
    {&TextureAssets::InventoryBack6, &TextureAssets::InventoryBackHighlight6},
    {&TextureAssets::InventoryBack7, &TextureAssets::InventoryBackHighlight7},
    {&TextureAssets::InventoryBack8, &TextureAssets::InventoryBackHighlight8},
    {&TextureAssets::InventoryBack9, &TextureAssets::InventoryBackHighlight9},
    {&TextureAssets::InventoryBack10, &TextureAssets::InventoryBackHighlight10},
    {&TextureAssets::InventoryBack11, &TextureAssets::InventoryBackHighlight11},
    {&TextureAssets::InventoryBack12, &TextureAssets::InventoryBackHighlight12},
    {&TextureAssets::InventoryBack13, &TextureAssets::InventoryBackHighlight13},
    {&TextureAssets::InventoryBack14, &TextureAssets::InventoryBackHighlight14},
    {&TextureAssets::InventoryBack15, &TextureAssets::InventoryBackHighlight15},
    {&TextureAssets::InventoryBack16, &TextureAssets::InventoryBackHighlight16},
    {&TextureAssets::InventoryBack17, &TextureAssets::InventoryBackHighlight17},
    {&TextureAssets::InventoryBack18, &TextureAssets::InventoryBackHighlight18},
    {&TextureAssets::InventoryBack19, &TextureAssets::InventoryBackHighlight19},
    {&TextureAssets::InventoryBack20, &TextureAssets::InventoryBackHighlight20},
    {&TextureAssets::InventoryBack21, &TextureAssets::InventoryBackHighlight21},
    {&TextureAssets::InventoryBack22, &TextureAssets::InventoryBackHighlight22},
};

/// By loadout, then for worn pieces, vanity and dyes.
using LoadoutColors = Color[3][3];

// The dye slots of loadout index 1 read row 1, column 2, which is {57, 70, 128}. An index past the
// last row is turned down by TryGetColor, and the slot is then coloured white.
constexpr LoadoutColors LoadoutSlotColors = {
    {{50, 106, 64}, {46, 106, 98}, {45, 85, 105}},
    {{35, 106, 126}, {50, 89, 140}, {57, 70, 128}},
    {{122, 63, 83}, {104, 46, 85}, {84, 37, 87}},
};

constexpr LoadoutColors LoadoutHighlightSlotColors = {
    {{55, 145, 48}, {48, 145, 132}, {47, 111, 144}},
    {{74, 138, 160}, {78, 114, 167}, {84, 94, 154}},
    {{149, 88, 108}, {129, 69, 108}, {108, 60, 111}},
};

// Written by RecordLoadoutChange and read by GetColorByLoadout, both through Mine(), so a loadout
// change flashes only for the user who made it.
PerUser<double> _lastTimeForVisualEffectsThatLoadoutWasChanged;

struct Choice {
    Plate plate;
    Color color;
    // The default is read whenever a Choice is built without a third value. Hotbar and dye slots
    // pass false to keep the plain texture even while highlighted.
    bool highlighted = SelectHighlight;
};

// Multiplies the channels as fractions of 255, alpha included. White changes nothing, and 200
// tinted by 100 gives about 78.
Color Tint(Color color, Color tint) {
    return Color(color.ToVector4() * tint.ToVector4());
}

bool IsSelected(int slot) {
    return slot == Main::LocalPlayer().selectedItem;
}

bool IsHotbarRow(int context, int slot) {
    return context == Context::InventoryItem && slot < kHotbarSlots;
}

// Returns nothing when the item's state has no say, which leaves the choice to ChooseByContext. A
// favourite is tested before a new item, so an item that is both shows the favourite plate.
std::optional<Choice> ChooseByItemState(const Item& item, int context, int slot, Color color) {
    if (item.IsAir() || IsAnyOf(context, {Context::PrefixItem, Context::HotbarItem, Context::ChatItem,
                                          Context::MouseItem, Context::CraftingMaterial, Context::CreativeResearch})) {
        return std::nullopt;
    }

    const bool inVoid = context == Context::VoidItem;
    if (item.favorited) {
        if (IsHotbarRow(context, slot) && IsSelected(slot)) {
            return Choice{Plate::SelectedFavorite, Color::White};
        }
        return Choice{inVoid ? Plate::VoidFavorite : Plate::Favorite, inVoid && SelectHighlight ? Color::White : color};
    }
    if (item.newAndShiny && Options::HighlightNewItems()) {
        // The brightness follows mouseTextColor: 0 gives 0.8 and 255 gives 1.0, so the plate
        // pulses without going dark.
        const float shine = 0.8f + 0.2f * Main::mouseTextColor / 255;
        return Choice{inVoid ? Plate::VoidNew : Plate::New, Tint(color, Color(shine, shine, shine))};
    }
    return std::nullopt;
}

Choice ChooseForRecipe(Color color) {
    if (!DuplicationMode) {
        return {Plate::Recipe, color};
    }
    const Crafting_Layout& layout = Crafting_Layout::Instance();
    // The colour passed in is not used in duplication mode. The layout's own colour is scaled by
    // the inventory's opacity instead.
    return {Plate::Tinted,
            (SelectHighlight ? layout.DuplicationBackingHighlightColor : layout.DuplicationBackingColor) *
                (Main::invAlpha / 255)};
}

Choice ChooseByContext(int context, int slot, Color color) {
    // The hotbar row shares its context with the rest of the inventory, so it must be caught by
    // slot number before the switch, whose default would give it the ordinary plate.
    if (IsHotbarRow(context, slot)) {
        const bool marked = IsSelected(slot) && PlayerInput::SettingsForUI::HighlightThingsForMouse();
        return marked ? Choice{Plate::Selected, Color::White, false} : Choice{Plate::Hotbar, color, false};
    }
    // These range tests rely on the order of the Context values: armour, accessories, their vanity
    // slots and EquipDye must stay together between the two ends.
    if (context >= Context::EquipArmor && context <= Context::EquipDye) {
        const Color stain =
            SelectHighlight ? GetHighlightColorByLoadout(slot, context) : GetColorByLoadout(slot, context);
        return {Plate::Tinted, Tint(stain, color)};
    }
    if (context >= Context::EquipGrapple && context <= Context::EquipLight) {
        return {Plate::Equipment, color};
    }
    // EquipDye has already returned through the range above with its loadout colour, so this
    // serves the other dye slots.
    if (IsDyeSlot(context)) {
        return {Plate::Dye, color, false};
    }

    switch (context) {
    case Context::InventoryCoin:
    case Context::InventoryAmmo:
    case Context::HotbarItem:
        // The colour passed in is ignored here: the selected slot is white and the others have a
        // fixed, partly transparent grey.
        return IsSelected(slot) ? Choice{Plate::Selected, Color::White}
                                : Choice{Plate::Inventory, {200, 200, 200, 200}};
    case Context::ChestItem:
        return {Plate::Chest, color};
    case Context::BankItem:
    case Context::VoidItem:
        return {Plate::Bank, color};
    case Context::PrefixItem:
    case Context::GuideItem:
    case Context::CreativeResearch:
        return {Plate::Workbench, color};
    case Context::TrashItem:
        return {Plate::Trash, color};
    case Context::ShopItem:
        return {Plate::Shop, color};
    case Context::CraftingMaterial:
        return ChooseForRecipe(color);
    case Context::DisplayDollArmor:
    case Context::DisplayDollAccessory:
    case Context::HatRackHat:
        return {Plate::Furniture, color};
    case Context::GoldDebug:
        return {Plate::Trash, Color::White};
    case Context::CreativeInfinite:
        return {Plate::Hollow, {53, 69, 127}};
    case Context::RubbleMaker:
        return {SelectHighlight ? Plate::Selected : Plate::Recipe, color};
    default:
        return {Plate::Inventory, color};
    }
}

std::optional<Choice> ChooseByGlow(int context, int slot) {
    const bool inInventory = context == Context::InventoryItem || context == Context::InventoryAmmo;
    const auto& glows = inInventory ? inventoryGlow : inventoryGlowChest;
    // The length is tested before the array is read, since a slot number may lie beyond the glow
    // array. A time below 1 means that no glow is running.
    if (!(inInventory || IsContainer(context)) || slot >= glows.Length() || glows[slot].time < 1) {
        return std::nullopt;
    }

    const Color base = inInventory                     ? Color(63, 65, 151)
                       : context == Context::ChestItem ? Color(104, 52, 52)
                                                       : Color(130, 62, 102);
    const float opacity = Main::invAlpha / 255;
    const float freshness = ToFloat(glows[slot].time) / SlotGlow::kTicks;
    // The glow fades with the square of the time left. At kTicks the base colour is mixed half and
    // half with the hue; at half that time the share is 0.5 * 0.25, or 0.125.
    return Choice{Plate::Tinted, Color::Lerp(base * opacity, Main::hslToRgb(glows[slot].hue, 1, 0.5f) * opacity,
                                             0.5f * freshness * freshness)};
}

Texture2D* TextureOf(const Choice& choice) {
    const auto& [plain, highlighted] = kPlates[static_cast<int>(choice.plate) - 1];
    return (choice.highlighted ? highlighted : plain)->Value();
}

bool TryGetColor(const LoadoutColors& colors, int loadoutIndex, int context, Color& color) {
    // Reset first, so the caller has a defined value even when false is returned.
    color = {};
    if (loadoutIndex < 0 || loadoutIndex >= std::ssize(colors) || context < Context::EquipArmor ||
        context > Context::EquipDye) {
        return false;
    }
    const bool vanity = context == Context::EquipArmorVanity || context == Context::EquipAccessoryVanity;
    // Column 2 is for dyes, 1 for both vanity contexts and 0 for worn armour and accessories. The
    // range check above makes sure nothing else gets this far.
    color = colors[loadoutIndex][context == Context::EquipDye ? 2 : vanity ? 1 : 0];
    return true;
}

} // namespace

SlotBack ChooseBack(const Item& item, int context, int slot, Vector2 position, Color backColor) {
    // The argument of value_or is worked out even when the item's state has already decided, so
    // ChooseByContext must stay free of side effects.
    Choice choice =
        ChooseByItemState(item, context, slot, backColor).value_or(ChooseByContext(context, slot, backColor));
    // A glow may replace the plate of a new item, but not that of a favourite, an empty slot or a
    // highlighted one.
    if (!SelectHighlight && !item.favorited && !item.IsAir()) {
        choice = ChooseByGlow(context, slot).value_or(choice);
    }

    if (context == Context::GoldDebug && !Main::LocalPlayer().mouseInterface) {
        // The hover area is the size of the texture chosen so far times the inventory scale, so
        // the plate has to be settled before this test.
        const Vector2 size = Utils::Size(Deref(TextureOf(choice))) * Main::inventoryScale();
        if (Rectangle(ToInt(position.X), ToInt(position.Y), ToInt(size.X), ToInt(size.Y))
                .Contains(Main::mouseX(), Main::mouseY())) {
            choice = {Plate::Selected, Color::White};
        }
    }
    // Highlighted plates are drawn in white so that their own picture shows unaltered. The tinted
    // plate is left out because its colour carries the meaning, such as the loadout.
    if (SelectHighlight && !DuplicationMode && choice.plate != Plate::Tinted) {
        choice.color = Color::White;
    }
    return {TextureOf(choice), choice.color};
}

void RecordLoadoutChange() {
    _lastTimeForVisualEffectsThatLoadoutWasChanged.Mine() = Main::timeForVisualEffects;
}

bool TryGetSlotColor(int loadoutIndex, int context, Color& color) {
    return TryGetColor(LoadoutSlotColors, loadoutIndex, context, color);
}

bool TryGetHighlightedSlotColor(int loadoutIndex, int context, Color& color) {
    return TryGetColor(LoadoutHighlightSlotColors, loadoutIndex, context, color);
}

Color GetColorByLoadout(int /*slot*/, int context) {
    Color color;
    // White stands in when the loadout or context has no entry, and tinting with it leaves the
    // inventory colour as it was.
    if (!TryGetSlotColor(Main::LocalPlayer().CurrentLoadoutIndex, context, color)) {
        color = Color::White;
    }
    const double age = Main::timeForVisualEffects - _lastTimeForVisualEffectsThatLoadoutWasChanged.Mine();
    // That clock starts again every hour.
    const float flash = age < 0 ? 0 : Utils::Remap(ToFloat(age), 0, 30, 0.5f, 0);
    return Color::Lerp(Tint(color, Main::inventoryBack), Color::White, flash * flash * flash);
}

// Unlike GetColorByLoadout, this neither flashes nor tints with the inventory colour;
// ChooseByContext applies the slot's colour to either result.
Color GetHighlightColorByLoadout(int /*slot*/, int context) {
    Color color;
    return TryGetHighlightedSlotColor(Main::LocalPlayer().CurrentLoadoutIndex, context, color) ? color : Color::White;
}

float ShiftHueByLoadout(float hue, int loadoutIndex) {
    // Each loadout moves the hue an eighth of the way round the colour circle, and fmod brings it
    // back below 1: a hue of 0.9 with index 2 makes 1.15 and ends at 0.15.
    return std::fmod(hue + 0.125f * loadoutIndex, 1.0f);
}

Color GetLoadoutColor(int loadoutIndex) {
    // Index 0 keeps the hue 0.41, index 1 gets 0.535 and index 2 gets 0.66, all with the same
    // saturation and lightness.
    return Main::hslToRgb(ShiftHueByLoadout(0.41f, loadoutIndex), 0.7f, 0.5f);
}

} // namespace sod::ItemSlot
