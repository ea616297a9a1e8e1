/*
 * Gathers the positions, scales, colours and textures of the equipment page: armour, accessories,
 * quick slots, info accessories and loadouts. Several widgets are stored in a plain and a
 * _Horizontal form, and the accessors at the top of the page layout give callers the form in use,
 * so they need not test for it themselves. The field lists repeat the data members of both structs
 * in declaration order, so a new member needs adding in both places.
 */
#pragma once

#include "engine/Curve.h"
#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/Button_Layout.h"
#include "interface/widgets/ItemGrid_Layout.h"
#include "interface/widgets/Panel_Layout.h"
#include "interface/widgets/String_Layout.h"
#include "interface/widgets/Texture_Layout.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {

// Eight textures cover three two-way choices: ordinary or minecart, normal or active, plain or
// highlighted, which gives 2 x 2 x 2 = 8. An active minecart slot under highlight, for example,
// matches MinecartActiveHighlight.
struct HideShowIcons {
    Texture_Layout Normal;
    Texture_Layout NormalHighlight;
    Texture_Layout Active;
    Texture_Layout ActiveHighlight;
    Texture_Layout MinecartNormal;
    Texture_Layout MinecartNormalHighlight;
    Texture_Layout MinecartActive;
    Texture_Layout MinecartActiveHighlight;

    LAYOUT_FIELDS(Normal, NormalHighlight, Active, ActiveHighlight, MinecartNormal, MinecartNormalHighlight,
                  MinecartActive, MinecartActiveHighlight)
};

struct Equipment_Layout : PageControllerLayoutDefinition<Equipment_Layout> {
    // The horizontal variants while the touch options show.
    Button_Layout& DisplaySetBonus();
    // Use this together with DisplaySetBonus. SetBonusText pairs with SetBonus and
    // SetBonusText_Horizontal with SetBonus_Horizontal, so mixing the forms would part the text
    // from its button.
    String_Layout& DisplaySetBonusText();
    // The result is a mutable reference. A caller that stores it with plain auto gets a copy, and
    // changes to that copy do not reach the layout.
    TransactionButton_Layout& InfoToggleCollapsed();
    TransactionButton_Layout& InfoToggleExpanded();
    TransactionButton_Layout& LoadoutToggle();
    // Code that draws the slots and code that tests for hits should both ask here, or the two
    // could work from different grids while the touch options show.
    ItemGrid_Layout& DisplayInfoAccessories();
    ItemGrid_Layout& DisplayLoadouts();

    // At the defaults a highlighted slot grows by about 13 percent (0.85 / 0.75). Accessories and
    // quick slots repeat the same pair in fields of their own, so tuning one group leaves the
    // others alone.
    float AmourScale = 0.75f;
    float ArmourHighlightScale = 0.85f;
    ItemGrid_Layout ArmourDye;
    ItemGrid_Layout ArmourVanity;
    ItemGrid_Layout Armor;
    // A single vector for a group of three grids (dye, vanity and armour); the grids have no
    // collapse positions of their own.
    Vector2 ArmorCollapsePosition;
    float AccessoryScale = 0.75f;
    float AccessoryHighlightScale = 0.85f;
    ItemGrid_Layout AccessoryDye;
    ItemGrid_Layout AccessoryVanity;
    ItemGrid_Layout Accessory;
    Vector2 AccessoryCollapsePosition;
    // The extra slots have their own three grids and collapse position, so they can be placed
    // apart from the main accessories, but they have no scale fields of their own.
    ItemGrid_Layout AccessoryExtra;
    ItemGrid_Layout AccessoryVanityExtra;
    ItemGrid_Layout AccessoryDyeExtra;
    Vector2 AccessoryExtraCollapsePosition;
    float QuickSlotScale = 0.75f;
    float QuickHighlightScale = 0.85f;
    ItemGrid_Layout QuickSlotDye;
    ItemGrid_Layout QuickSlot;
    Vector2 QuickSlotCollapsePosition;
    String_Layout Title;
    String_Layout ArmourTitle;
    String_Layout AccessoryTitle;
    String_Layout QuickSlotTitle;
    Button_Layout SetBonus;
    String_Layout SetBonusText;
    Button_Layout SetBonus_Horizontal;
    String_Layout SetBonusText_Horizontal;
    // A curve rather than a fixed number, so the scale can vary along the curve's input.
    engine::Curve ItemDragPulseScale;
    TransactionButton_Layout UnequipButton;
    TransactionButton_Layout HideShowButton;
    // The sod:: qualifier is needed because the member has the same name as its type, and inside
    // the struct the plain name would mean the member.
    sod::HideShowIcons HideShowIcons;
    TransactionButton_Layout ExpandButton;
    TransactionButton_Layout CollapseButton;
    Vector2 VisibilityOffset;
    Color VisibilityColour = Color::White;
    Vector2 MinecartOffset;
    Color MinecartColour = Color::White;
    TransactionButton_Layout InfoToggleControllerButtonCollapsed;
    TransactionButton_Layout InfoToggleControllerButtonExpanded;
    TransactionButton_Layout InfoToggleButtonCollapsed;
    TransactionButton_Layout InfoToggleButtonExpanded;
    TransactionButton_Layout InfoToggleButtonCollapsed_Horizontal;
    TransactionButton_Layout InfoToggleButtonExpanded_Horizontal;
    Panel_Layout InfoAccessoriesBacking;
    Vector2 InfoAccessoriesBackingTLOffset;
    Vector2 InfoAccessoriesBackingBROffset;
    ItemGrid_Layout InfoAccessories;
    ItemGrid_Layout InfoAccessories_Horizontal;
    TransactionButton_Layout LoadoutToggleButton;
    TransactionButton_Layout LoadoutToggleButton_Horizontal;
    // Starts at 0, unlike the slot scales of 0.75, so a visible size depends on a value being set
    // after construction.
    float InfoAccessoriesScale = 0;
    Color InfoAccNormal = Color::White;
    Color InfoAccDisabled = Color::White;
    Color InfoAccBackingColour = Color::White;
    Color InfoAccBackingHighlightColour = Color::White;
    Color InfoAccVisColour = Color::White;
    float InfoAccVisScale = 1;
    Texture_Layout InfoAccBackingTexture;
    Vector2 InfoAccVisOffset;
    float InfoAccessoriesIconScale = 1;
    ItemGrid_Layout Loadouts;
    ItemGrid_Layout Loadouts_Horizontal;
    Panel_Layout LoadoutBacking;
    Vector2 LoadoutBackingTLOffset;
    Vector2 LoadoutBackingBROffset;
    float LoadoutScale = 0;
    Color LoadoutBackingColour = Color::White;
    Color LoadoutBackingHighlightColour = Color::White;
    Texture_Layout LoadoutBackingTexture;
    // Also starts at 0, whereas InfoAccessoriesIconScale starts at 1; the two icon scales do not
    // share a default.
    float LoadoutIconScale = 0;
    Color ExtraDyeBackingColour = Color::White;
    Color ExtraVanityAccBackingColour = Color::White;
    Color ExtraAccBackingColour = Color::White;
    // The three disabled backings start from different images, so accessory, vanity and dye slots
    // stay distinct when disabled. Each has one colour for the backing and another for its icon,
    // so the icon can be dimmed without dimming the slot.
    Texture_Layout DisabledAccessoryBacking{"Images/Inventory_Back3"};
    Color DisabledAccessoryBackingColor = Color::White;
    Color DisabledAccessoryBackingIconColor = Color::White;
    Texture_Layout DisabledVanityAccessoryBacking{"Images/Inventory_Back8"};
    Color DisabledVanityAccessoryBackingColor = Color::White;
    Color DisabledVanityAccessoryBackingIconColor = Color::White;
    Texture_Layout DisabledDyeAccessoryBacking{"Images/Inventory_Back12"};
    Color DisabledDyeAccessoryBackingColor = Color::White;
    Color DisabledDyeAccessoryBackingIconColor = Color::White;

    LAYOUT_FIELDS(AmourScale, ArmourHighlightScale, ArmourDye, ArmourVanity, Armor, ArmorCollapsePosition,
                  AccessoryScale, AccessoryHighlightScale, AccessoryDye, AccessoryVanity, Accessory,
                  AccessoryCollapsePosition, AccessoryExtra, AccessoryVanityExtra, AccessoryDyeExtra,
                  AccessoryExtraCollapsePosition, QuickSlotScale, QuickHighlightScale, QuickSlotDye, QuickSlot,
                  QuickSlotCollapsePosition, Title, ArmourTitle, AccessoryTitle, QuickSlotTitle, SetBonus, SetBonusText,
                  SetBonus_Horizontal, SetBonusText_Horizontal, ItemDragPulseScale, UnequipButton, HideShowButton,
                  HideShowIcons, ExpandButton, CollapseButton, VisibilityOffset, VisibilityColour, MinecartOffset,
                  MinecartColour, InfoToggleControllerButtonCollapsed, InfoToggleControllerButtonExpanded,
                  InfoToggleButtonCollapsed, InfoToggleButtonExpanded, InfoToggleButtonCollapsed_Horizontal,
                  InfoToggleButtonExpanded_Horizontal, InfoAccessoriesBacking, InfoAccessoriesBackingTLOffset,
                  InfoAccessoriesBackingBROffset, InfoAccessories, InfoAccessories_Horizontal, LoadoutToggleButton,
                  LoadoutToggleButton_Horizontal, InfoAccessoriesScale, InfoAccNormal, InfoAccDisabled,
                  InfoAccBackingColour, InfoAccBackingHighlightColour, InfoAccVisColour, InfoAccVisScale,
                  InfoAccBackingTexture, InfoAccVisOffset, InfoAccessoriesIconScale, Loadouts, Loadouts_Horizontal,
                  LoadoutBacking, LoadoutBackingTLOffset, LoadoutBackingBROffset, LoadoutScale, LoadoutBackingColour,
                  LoadoutBackingHighlightColour, LoadoutBackingTexture, LoadoutIconScale, ExtraDyeBackingColour,
                  ExtraVanityAccBackingColour, ExtraAccBackingColour, DisabledAccessoryBacking,
                  DisabledAccessoryBackingColor, DisabledAccessoryBackingIconColor, DisabledVanityAccessoryBacking,
                  DisabledVanityAccessoryBackingColor, DisabledVanityAccessoryBackingIconColor,
                  DisabledDyeAccessoryBacking, DisabledDyeAccessoryBackingColor, DisabledDyeAccessoryBackingIconColor)
};

} // namespace sod
