/*
 * Picks the picture and state of an on-screen action button and paints it. `Draw` asks `FaceOf`
 * what the action offers the local player at this moment, turns the answer and the press into an
 * `InteractionState`, and hands both to `DrawFrame`, which settles the colours before `Paint` puts
 * the icon over its backing. `LoadContent` has to run first, because many faces read the pointers
 * it stores in `Icons`. The `scale` passed by reference stays with the caller and carries the
 * button's growing and shrinking from one draw to the next.
 */
#include "interface/hud/GUIQuickActionButton.h"

#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "content/ids/ItemID.h"
#include "framework/content/ContentManager.h"
#include "game/controls/LockOnHelper.h"
#include "game/entities/Item.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/state/DrawAnimation.h"
#include "game/state/Drawing.h"
#include "game/state/ItemAnimations.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Pulses.h"
#include "game/world/wiring/WiresUI.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/hud/ButtonIcon.h"
#include "interface/hud/HudContext.h"
#include "interface/input/touch/GUIVirtualInputController.h"
#include "interface/input/touch/VirtualControllerInputState.h"
#include "interface/layouts/Settings_Layout.h"
#include "interface/pages/GUIPageIcons.h"

namespace sod {

// A null texture gives an empty frame, so a missing picture can travel through to `Paint`, which
// then draws the backing alone.
ButtonIcon::ButtonIcon(Texture2D* whole) : texture(whole), frame(whole ? Utils::Frame(*whole) : Rectangle()) {}

// An animated item shows its current frame, not the whole sheet. `type` indexes both arrays
// unchecked, so it must be a valid item type.
ButtonIcon ButtonIcon::OfItem(int type) {
    Texture2D* texture = TextureAssets::Item[type].Value();
    const auto& animation = Main::itemAnimations[type];
    return texture != nullptr && animation ? ButtonIcon(texture, animation->GetFrame(*texture)) : ButtonIcon(texture);
}

ButtonIcon ButtonIcon::OfWiringTool() {
    constexpr int kWrenchIcon = 6;
    constexpr int kCutterIcon = 7;
    const int mode = static_cast<int>(WiresUI::Settings::ToolMode());
    // The mode is tested as a set of bits, so the cutter icon also wins when other bits are set
    // beside `Cutter`.
    const bool cutting = (mode & static_cast<int>(MultiToolMode::Cutter)) != 0;
    return TextureAssets::WireUi[cutting ? kCutterIcon : kWrenchIcon].Value();
}

namespace GUIQuickActionButton {
namespace {

using Hud::Gui;
using ControlType = GUIVirtualInputController::ControlType;

// Entries of `TextureAssets::Extra`, and rows of the first.
constexpr int kEmptySlotSheet = 54;
constexpr int kLoadoutSheet = 259;
constexpr int kHookRow = 1;
constexpr int kMountRow = 4;

/// What a button shows now.
struct Face {
    ButtonIcon icon;
    // When false, `Draw` uses the disabled look even while the button is held down.
    bool enabled = true;
    /// The item whose colour the icon may take.
    const Item* item = nullptr;
};

// Takes a cell from the middle one of three columns. `gap` is the spacing cut from the right and
// bottom edges: with a gap of 2, a 36 by 36 cell becomes 34 by 34.
ButtonIcon SheetCell(int sheet, int rows, int row, int gap) {
    Texture2D* texture = TextureAssets::Extra[sheet].Value();
    if (texture == nullptr) {
        return {};
    }
    const Rectangle cell = Utils::Frame(*texture, 3, rows, 1, row);
    return {texture, {cell.X, cell.Y, cell.Width - gap, cell.Height - gap}};
}

ButtonIcon EmptySlotIcon(int row) {
    return SheetCell(kEmptySlotSheet, 6, row, 2);
}

ButtonIcon LoadoutIcon(int loadout) {
    return SheetCell(kLoadoutSheet, 3, loadout, 0);
}

ButtonIcon WholeItem(int type) {
    return TextureAssets::Item[type].Value();
}

// The picture an action has without looking at the player's items. `FaceOf` falls back on it for
// many actions, and `GetIconFrame` hands it out directly. A value with no case gives an empty
// icon.
ButtonIcon FixedIcon(Action action) {
    using enum Action;
    switch (action) {
        // clang-format off
    case Heal:               return WholeItem(ItemID::LesserHealingPotion);
    case Mana:               return WholeItem(ItemID::LesserManaPotion);
    case Buff:               return WholeItem(ItemID::InfernoPotion);
    case Mount:              return EmptySlotIcon(kMountRow);
    case Grapple:            return Icons._grappleAxis;
    case GrappleFire:        return Icons._grappleFire;
    case Jump:               return Icons._jump;
    case Fire:               return Icons._fire;
    case SmartCursor:        return Icons._smartCursorOn;
    case AutoFire:           return Icons._autoFireOn;
    case ZoomIn:             return Icons._zoomIn;
    case ZoomOut:            return Icons._zoomOut;
    case ZoomDefault:        return Icons._zoomDefault;
    case MapZoomIn:          return Icons._mapZoomIn;
    case MapZoomOut:         return Icons._mapZoomOut;
    case MapZoomDefault:     return Icons._mapZoomDefault;
    case MinimapZoomIn:      return Icons._minimapZoomIn;
    case MinimapZoomOut:     return Icons._minimapZoomOut;
    case MinimapZoomDefault: return Icons._minimapZoomDefault;
    case Interact:           return Icons._interact;
    case Inventory:          return Gui().GUIPageIcons->GetCategoryTexture(PageCategory::Inventory, false);
    case Reforge:            return TextureAssets::Reforge[0].Value();
    case AutoSelect:         return Icons._autoSelect;
    case Map:                return Main::mapFullscreen() ? Icons._mapOpen : Icons._map;
    case TargetLockOn:       return Icons._combatTargetIndicator;
    case ProfileSwitch:      return Icons._controlsProfile;
    case Settings:           return Settings_Layout::Instance().SettingsButton.IconTexture.Texture();
    case Loadout1:           return LoadoutIcon(0);
    case Loadout2:           return LoadoutIcon(1);
    case Loadout3:           return LoadoutIcon(2);
    // The index serves as a row of a three-row sheet, so it has to lie between 0 and 2.
    case LoadoutCycle:       return LoadoutIcon(Main::LocalPlayer().CurrentLoadoutIndex);
    case Unbound:            return Icons._unbound;
        // clang-format on
    }
    return {};
}

// Either flag is enough, so a control still counts while only `WasPressed` is set.
bool RecentlyPressed(ControlType control) {
    const GUIVirtualInputController& controls = *Gui().GUIVirtualInputController;
    return controls.Pressed[control] || controls.WasPressed[control];
}

bool HoldsNothingToFire() {
    return Gui().VirtualControllerInputState->CurrentlyBoundCategory ==
           VirtualControllerInputState::Category::NonFireItems;
}

// Both `Disabled` and `AlwaysOn` fix the setting, which leaves the button nothing to switch.
bool CanToggle(const Player& player, CursorInputMode mode) {
    return !RecentlyPressed(ControlType::GrappleSelect) && !Gui().GUIPageIcons->IsPageSelected(PageCategory::Housing) &&
           !HoldsNothingToFire() && !player.ghost && mode != CursorInputMode::Disabled &&
           mode != CursorInputMode::AlwaysOn;
}

Face PotionFace(Action action, Player& player) {
    const bool heals = action == Action::Heal;
    const Item* potion = heals ? player.QuickHeal_GetItemToUse() : player.QuickMana_GetItemToUse();
    // `CanHeal` and `CanMana` refuse a null potion, so `potion->type` below is read only when
    // there is an item. A refusal shows the standard potion, disabled.
    if (player.ghost || player.noItems || !(heals ? CanHeal(player, potion) : CanMana(player, potion))) {
        return {FixedIcon(action), false};
    }
    return {ButtonIcon::OfItem(potion->type)};
}

Face MountFace(Player& player) {
    const Item* mount = player.QuickMount_GetItemToUse();
    if (CanMount(player, mount) && !player.ghost) {
        // `mount` may be null here, because `CanMount` also accepts a player already riding a
        // cart. In that case `cart` is true and `mount->type` is not read. Keep the two conditions
        // in step when changing either.
        const bool cart = player.UseQuickMineCartSnapHook() || (player.mount.Active() && player.mount.Cart());
        return {WholeItem(cart ? ItemID::Minecart : mount->type)};
    }
    // Without a usable mount, a cart hook still gives an enabled minecart button; otherwise the
    // empty slot is shown, disabled.
    return player.UseQuickMineCartHook() ? Face{WholeItem(ItemID::Minecart)} : Face{EmptySlotIcon(kMountRow), false};
}

Face FireFace(Player& player, const Item& held) {
    if (!CanFire(player, &held) || player.ghost) {
        return {Icons._fire, false};
    }
    // A held item of the non-fire category keeps its own picture but is disabled. The item is
    // passed along so that its colour can tint the icon.
    return {WiresUI::Settings::DrawToolModeUI() ? ButtonIcon::OfWiringTool() : ButtonIcon::OfItem(held.type),
            !HoldsNothingToFire(), &held};
}

Face InteractFace(Player& player, const Item& held) {
    Texture2D* texture = nullptr;
    Rectangle frame;
    bool useFrame = false;
    // `CanInteract` fills in the last three arguments. The frame counts only when `useFrame` is
    // set; otherwise the whole texture is shown, and no item is passed for tinting.
    const bool possible = CanInteract(player, held, texture, frame, useFrame);
    return {useFrame ? ButtonIcon(texture, frame) : ButtonIcon(texture), possible && !player.ghost,
            useFrame ? &held : nullptr};
}

Face AutoSelectFace(Player& player, const Item& held) {
    // With no smart item the held one stands in, so the button shows what is in hand. A ghost
    // skips the lookup and gets the plain icon, disabled.
    const Item* smart = player.ghost ? nullptr : player.SmartItem();
    const Item& item = smart != nullptr ? *smart : held;
    const ButtonIcon icon = ButtonIcon::OfItem(item.type);
    if (player.ghost || item.type == ItemID::None || icon.texture == nullptr) {
        return {Icons._autoSelect, false};
    }
    return {icon, true, &item};
}

Face FaceOf(Action action, Player& player, bool pressed) {
    // `selectedItem` must be a valid inventory slot, since it is not checked here.
    const Item& held = player.inventory[player.selectedItem];
    const VirtualControllerInputState& modes = *Gui().VirtualControllerInputState;
    switch (action) {
    case Action::Heal:
    case Action::Mana:
        return PotionFace(action, player);
    case Action::Mount:
        return MountFace(player);
    case Action::Buff:
        return {FixedIcon(action), CanBuff(player) && !player.ghost && !player.noItems};
    case Action::Grapple:
    case Action::GrappleFire: {
        const Item* hook = player.QuickGrapple_GetItemToUse();
        // `CanGrappleSelect` is false for a null hook, which guards `hook->type`. Both grapple
        // actions show the hook itself; their own icons come only from `FixedIcon`.
        return CanGrappleSelect(player, hook) ? Face{WholeItem(hook->type)} : Face{EmptySlotIcon(kHookRow), false};
    }
    case Action::Fire:
        return FireFace(player, held);
    case Action::SmartCursor:
        return {modes.SmartDigEnabled() ? Icons._smartCursorOn : Icons._smartCursorOff,
                CanToggle(player, modes.TouchSmartCursor)};
    case Action::AutoFire:
        // Holding the auto-select control blocks this toggle as well, which the smart cursor does
        // not share.
        return {modes.AimAndUseEnabled() ? Icons._autoFireOn : Icons._autoFireOff,
                CanToggle(player, modes.TouchAimAndUse) && !RecentlyPressed(ControlType::AutoSelect)};
    case Action::Interact:
        return InteractFace(player, held);
    case Action::Reforge:
        return {TextureAssets::Reforge[pressed ? 1 : 0].Value()};
    case Action::AutoSelect:
        return AutoSelectFace(player, held);
    case Action::Map:
        return {FixedIcon(action), !player.dead};
    case Action::TargetLockOn:
        return {!player.ghost && LockOnHelper::Enabled() ? Icons._combatTargetLockOn : Icons._combatTargetIndicator,
                !player.ghost};
    case Action::Unbound:
        // An empty icon leaves just the backing visible.
        return {};
    default:
        // The remaining actions are enabled whatever the player's condition.
        return {FixedIcon(action)};
    }
}

struct Look {
    Texture2D* backing;
    Color backingColour;
    Color iconColour;
    // The size to move towards; `Paint` gets there in steps.
    float targetScale;
};

Look LookOf(const QuickActionButton_Layout& layout, InteractionState state) {
    switch (state) {
    case InteractionState::Pressed:
        return {layout.BackingPressed.Texture(), layout.PressedColour, layout.PressedIconColour, layout.PressedScale};
    case InteractionState::Disabled:
        return {layout.BackingDisabled.Texture(), layout.DisabledColour, layout.DisabledIconColour,
                layout.DisabledScale};
    case InteractionState::Normal:
        break;
    }
    // The normal look also serves any state value that has no case above.
    return {layout.BackingNormal.Texture(), layout.Color, layout.IconColour, layout.Scale};
}

// `place` decides where the button goes and `layout` how it looks. They are separate so that
// `DrawAtPosition` can move a button without altering its layout.
void Paint(const Button_Layout& place, const QuickActionButton_Layout& layout, const Look& look, ButtonIcon icon,
           float& scale) {
    // Brings a fresh or stale value into range: with `Scale` 1 and `PressedScale` 1.2, a caller's
    // initial 0 becomes 1 and does not grow up from nothing.
    if (scale < layout.Scale || scale > layout.PressedScale) {
        scale = layout.Scale;
    }
    // Without a backing there is no size to fit the icon to, so nothing is drawn.
    if (look.backing == nullptr) {
        return;
    }
    // Limits the change to `ScaleSpeed` per call. From 1 towards 1.2 with a speed of 0.05, the
    // calls give 1.05, 1.1, 1.15 and 1.2.
    scale = Clamp(look.targetScale, scale - layout.ScaleSpeed, scale + layout.ScaleSpeed);

    // Read before the next line clears the flag, or it would be false every time. The flag stays
    // off while the parts are drawn, and one outline for the whole button follows at the end.
    const bool outlined = LayoutCalculator::DrawPickingRegions;
    const ScopedValue noInnerOutlines(LayoutCalculator::DrawPickingRegions, false);
    SpriteBatch& batch = *Main::spriteBatch;
    const Vector2 centre = LayoutCalculator::GetAnchoredPosition(place);
    const float drawnScale = scale * GUIButton::GlobalScale;
    LayoutCalculator::DrawCentred(batch, centre, drawnScale, look.backing, look.backingColour);
    if (icon.texture != nullptr) {
        const int room = look.backing->Width - 2 * layout.IconMaxSizeInset;
        const int extent = Max(icon.frame.Width, icon.frame.Height);
        // Shrinks a large icon but never enlarges a small one. A backing 64 wide with an inset of
        // 8 leaves 48: an icon of 60 by 30 is drawn at 0.8, one of 32 by 32 at 1.
        const float fit = extent > room ? ToFloat(room) / ToFloat(extent) : 1;
        GUIButton::Draw(place, icon.frame, icon.texture, look.iconColour, fit * drawnScale);
    }

    if (outlined) {
        // Uses `layout.Scale`, not the animated scale, so the outline keeps its size while the
        // button swells. The border is added after halving: 64 wide at scale 1 with a border of 4
        // gives a half-width of 36.
        const Vector2 half =
            Utils::Frame(*look.backing).Size() * layout.Scale * GUIButton::GlobalScale / 2 + layout.PickBorder;
        if (layout.UseCirclePickingRegion) {
            LayoutCalculator::DrawCentredCirclePickingRegion(batch, centre, half);
        } else {
            LayoutCalculator::DrawCentredPickingRegion(batch, centre, half);
        }
    }
}

} // namespace

void LoadContent(ContentManager& content) {
    // Owns the textures. `Icons` holds bare pointers, which would be left dangling if these
    // references were dropped. Another call clears the list and loads everything again.
    static List<std::shared_ptr<Texture2D>> kept;
    kept.Clear();
    const auto load = [&content](std::string_view path) { return kept.Emplace(content.Load<Texture2D>(path)).get(); };

    Icons._jump = load("Images/UI/VirtualControls/Icon_Jump");
    Icons._grappleAxis = load("Images/UI/SettingsIcons/GrappleStick");
    Icons._grappleFire = load("Images/UI/SettingsIcons/GrappleButton");
    Icons._unbound = load("Images/UI/VirtualControls/EmptyButton");
    Icons._zoomIn = Icons._mapZoomIn = load("Images/UI/MapIcons/MapZoomIn");
    Icons._zoomOut = Icons._mapZoomOut = load("Images/UI/MapIcons/MapZoomOut");
    Icons._zoomDefault = load("Images/MiniMapButton_0");
    Icons._mapZoomDefault = Icons._minimapZoomDefault = load("Images/UI/MapIcons/MiniMapReset");
    Icons._minimapZoomIn = load("Images/UI/MapIcons/MiniMapPlus");
    Icons._minimapZoomOut = load("Images/UI/MapIcons/MiniMapMinus");
    Icons._autoFireOn = load("Images/UI/VirtualControls/FiringOn");
    Icons._autoFireOff = load("Images/UI/VirtualControls/FiringOff");
    Icons._combatTargetLockOn = load("Images/UI/VirtualControls/TargetLockOn");
    Icons._combatTargetIndicator = load("Images/UI/VirtualControls/TargetIndicator");
    Icons._smartCursorOn = load("Images/UI/VirtualControls/SmartCursorOn");
    Icons._smartCursorOff = load("Images/UI/VirtualControls/SmartCursorOff");
    Icons._inventory = load("Images/UI/VirtualControls/Icon_Inventory_48");
    Icons._inventoryOpen = load("Images/UI/VirtualControls/Icon_InventoryOpen_48");
    Icons._interact = load("Images/UI/ExtraIcons/InteractIcon");
    Icons._autoSelect = load("Images/UI/ExtraIcons/AutoSelect");
    Icons._fire = load("Images/Item_24");
    Icons._map = load("Images/UI/PageIcons/Map");
    Icons._mapOpen = load("Images/UI/PageIcons/MapSelected");
    Icons._controlsProfile = load("Images/UI/VirtualControls/Profile");
    // The order of the paths fixes each head's index, so `NPC_Head_8` is entry 3. The array needs
    // room for all nine.
    for (int i = 0;
         const char* head : {"Images/NPC_Uncollected_Head_1", "Images/NPC_Uncollected_Head_2",
                             "Images/NPC_Uncollected_Head_3", "Images/NPC_Head_8", "Images/NPC_Head_9",
                             "Images/NPC_Head_10", "Images/NPC_Head_20", "Images/NPC_Head_24", "Images/NPC_Head_25"}) {
        Icons._uncollecedHeads[i++] = load(head);
    }
}

void Draw(Action action, const QuickActionButton_Layout& layout, bool pressed, float& scale) {
    using enum InteractionState;
    const Face face = FaceOf(action, Main::LocalPlayer(), pressed);
    // Disabled is tested first and so outranks a press.
    const InteractionState state = !face.enabled ? Disabled : pressed ? Pressed : Normal;
    DrawFrame(layout, face.icon.texture, face.icon.frame, state, scale, face.item ? face.item->type : ItemID::None,
              face.item ? face.item->color : Color::Transparent);
}

// For callers that bring their own icon and state. The whole texture is used, with no item tint.
void Draw(const QuickActionButton_Layout& layout, Texture2D* icon, InteractionState state, float& scale) {
    DrawFrame(layout, icon, ButtonIcon(icon).frame, state, scale);
}

void DrawFrame(const QuickActionButton_Layout& layout, Texture2D* icon, Rectangle srcRect, InteractionState state,
               float& scale, int itemType, Color itemColor) {
    // The override replaces the state for buttons drawn through here; `DrawAtPosition` does not
    // consult it.
    Look look = LookOf(layout, ForceOverrideState ? ForcedState : state);
    if (ForceOverrideState && ForcedState == InteractionState::Pressed) {
        // A forced press shows the pressed backing and colours at the normal size.
        look.targetScale = layout.Scale;
    }
    // Kept from the state's icon colour, so a tinted icon is as faded as an untinted one in the
    // same state.
    const int alpha = look.iconColour.A;
    if (itemType == ItemID::Gel && itemColor != Color::Transparent) {
        look.iconColour = Color(int{itemColor.R}, int{itemColor.G}, int{itemColor.B}, alpha);
    } else if (itemType == ItemID::RainbowBrick) {
        look.iconColour = Color(Main::DiscoR, Main::DiscoG, Main::DiscoB, alpha);
    }
    Paint(layout, layout, look, {icon, srcRect}, scale);
}

void DrawAtPosition(const QuickActionButton_Layout& layout, Vector2 position, Texture2D* icon, InteractionState state,
                    float& scale) {
    // Works on a copy, so the shared layout keeps its anchor. Anchoring to the top left of the
    // screen makes `position` a screen offset.
    Button_Layout place = layout;
    place.AnchorControl = ControlId::Screen;
    place.Anchor = AnchorType::TopLeft;
    place.Location = position;
    Paint(place, layout, LookOf(layout, state), icon, scale);
}

// Ignores whether the action is possible now, and gives a null texture with an empty frame where
// there is no picture.
void GetIconFrame(Action action, Texture2D*& texture, Rectangle& srcRect) {
    const ButtonIcon icon = FixedIcon(action);
    texture = icon.texture;
    srcRect = icon.frame;
}

bool CanHeal(Player& player, const Item* item) {
    return item != nullptr && player.statLife != player.statLifeMax2 && player.potionDelay < 1;
}

bool CanMana(Player& player, const Item* item) {
    // The potion delay holds back only items marked `potion`; another mana item passes even with a
    // delay of 600.
    return item != nullptr && player.statMana != player.statManaMax2 && (!item->potion || player.potionDelay < 1);
}

bool CanBuff(Player& player) {
    bool usable = false;
    // The call must come before `usable` in the condition, because it sets it.
    return player.GetHasAvailableBuff(usable) && usable;
}

bool CanMount(Player& player, const Item* item) {
    // True with a null item while riding a cart, so callers must not take the item for granted.
    return item != nullptr || (IsMounted(player) && player.mount.Cart());
}

bool CanFire(Player&, const Item* item) {
    // An empty slot is an item of type `None`, not a null pointer, so both are checked.
    return item != nullptr && item->type != ItemID::None;
}

bool CanGrappleSelect(Player&, const Item* item) {
    return item != nullptr;
}

bool IsMounted(Player& player) {
    return player.mount.Active();
}

} // namespace GUIQuickActionButton
} // namespace sod
