/*
 * Describes a button that can show a label, an icon, an item and a control's glyph on the backings
 * inherited from QuickActionButton_Layout. Its fields fall into two groups. Those that
 * TransactionButtonStyle_Definition repeats are overwritten when a style is applied; the rest,
 * such as the icon textures, the linked control and the click behaviour, belong to the single
 * button and survive it. The style itself is referred to by id only.
 */
#pragma once

#include "interface/input/controller/LinkedControlType.h"
#include "interface/widgets/Panel_Layout.h"
#include "interface/widgets/QuickActionButton_Layout.h"
#include "interface/widgets/String_Layout.h"
#include "interface/widgets/Texture_Layout.h"

namespace sod {

// Only a pointer to it is kept here, so the declaration is enough and its header is not needed.
class ControllerActionButton;

// Refers to a style by id instead of by pointer, so the reference does not depend on where the
// list of definitions keeps its elements.
struct TransactionButtonStyle_Layout {
    std::string StyleId;

    LAYOUT_FIELDS(StyleId)
};

/// The standard button. Most of its look usually comes from its `Style`.
struct TransactionButton_Layout : QuickActionButton_Layout {
    // Tells only whether an id is set. A button may name a style that does not exist, so the
    // result of GetDefinition still has to be checked for null.
    bool IsNotUsingStyle() const { return Style.StyleId.empty(); }

    /// Set while the game runs; not stored.
    ControllerActionButton* LinkedActionMapping = nullptr;

    // Neither Apply nor a style's Copy reads or writes this, so a button still names its style
    // after the look has been overwritten.
    TransactionButtonStyle_Layout Style;
    // The three switches are independent of each other. By default only the item is switched on.
    bool DrawLabel = false;
    bool DrawIcon = false;
    bool DrawItem = true;
    /// With the focus, `LinkedControl` shows its glyph and presses the button.
    bool DrawControlsIconOnFocus = false;
    /// Otherwise it clicks as it is pressed.
    bool ClickOnRelease = true;
    String_Layout Label;
    /// Except under touch, the label shows only as a tooltip.
    bool MouseHoverFade = false;
    sod::Color DisabledLabelColour = sod::Color::White;
    sod::Color PressedLabelColour = sod::Color::White;
    bool DisableIconResize = false;
    Vector2 IconOffset;
    bool ForceIconScale = false;
    float ForcedIconScale = 1;
    // Not part of a style, so buttons that share one can still show different pictures.
    // `DrawIcon`, the icon's offset and its scale do come from the style.
    Texture_Layout IconTexture{"Images/UI/VirtualControls/QuickActionBacking"};
    Texture_Layout IconTextureHighlight;
    bool DisableIconOnFocus = false;
    // Unlike `DisableIconOnFocus`, this is not part of a style and stays as set on the button.
    bool DisableItemOnFocus = false;
    // Each button keeps its own control, while the offset and scale of the glyph come from the
    // style.
    LinkedControlType LinkedControl = LinkedControlType::Action1;
    bool DisableControlIconResize = false;
    Vector2 ControlIconOffset;
    bool ForceControlIconScale = false;
    float ForcedControlIconScale = 1;
    bool DisableItemResize = false;
    bool ForceItemScale = false;
    float ForcedItemScale = 1;
    Vector2 ItemOffset;
    Texture_Layout DefaultItemTexture;
    sod::Color ItemColour = sod::Color::White;
    sod::Color DisabledItemColour = sod::Color::White;
    sod::Color PressedItemColour = sod::Color::White;
    /// The backing is stretched to `overloadedSize`, and the position is the top-left corner instead of the centre.
    bool overloadSize = false;
    Vector2 overloadedSize;
    // These stand in another order than in TransactionButtonStyle_Definition. That does no harm,
    // as CopyLook goes by name, not by position.
    Texture_Layout HighlightBackingDisabled;
    sod::Color HighlightDisabledColour = sod::Color::White;
    Texture_Layout HighlightBackingNormal;
    sod::Color HighlightColour = sod::Color::White;
    Texture_Layout HighlightBackingPressed;
    sod::Color HighlightPressedColour = sod::Color::White;
    bool DrawDivider = false;
    // A style replaces the whole panel layout, including its anchors, size and textures, not just
    // its colours.
    Panel_Layout Divider;
    bool UseDividerHighlightColours = false;
    sod::Color DividerHighlightColour = sod::Color::White;
    sod::Color DividerHighlightBorderColour = sod::Color::White;
    sod::Color DividerPressedColour = sod::Color::White;
    sod::Color DividerPressedBorderColour = sod::Color::White;
    sod::Color DividerPressedHighlightColour = sod::Color::White;
    sod::Color DividerPressedHighlightBorderColour = sod::Color::White;
    sod::Color DividerDisabledColour = sod::Color::White;
    sod::Color DividerDisabledBorderColour = sod::Color::White;
    sod::Color DividerDisabledHighlightColour = sod::Color::White;
    sod::Color DividerDisabledHighlightBorderColour = sod::Color::White;
    Texture_Layout BorderDisabled;
    sod::Color DisabledBorderColour = sod::Color::White;
    Texture_Layout BorderNormal;
    sod::Color NormalBorderColour = sod::Color::White;
    Texture_Layout BorderPressed;
    sod::Color PressedBorderColour = sod::Color::White;

    // Names only what this struct adds to QuickActionButton_Layout. `LinkedActionMapping` is left
    // out on purpose: it is a pointer that has a meaning only in the running game.
    LAYOUT_FIELDS_BEFORE(QuickActionButton_Layout, Style, DrawLabel, DrawIcon, DrawItem, DrawControlsIconOnFocus,
                         ClickOnRelease, Label, MouseHoverFade, DisabledLabelColour, PressedLabelColour,
                         DisableIconResize, IconOffset, ForceIconScale, ForcedIconScale, IconTexture,
                         IconTextureHighlight, DisableIconOnFocus, DisableItemOnFocus, LinkedControl,
                         DisableControlIconResize, ControlIconOffset, ForceControlIconScale, ForcedControlIconScale,
                         DisableItemResize, ForceItemScale, ForcedItemScale, ItemOffset, DefaultItemTexture, ItemColour,
                         DisabledItemColour, PressedItemColour, overloadSize, overloadedSize, HighlightBackingDisabled,
                         HighlightDisabledColour, HighlightBackingNormal, HighlightColour, HighlightBackingPressed,
                         HighlightPressedColour, DrawDivider, Divider, UseDividerHighlightColours,
                         DividerHighlightColour, DividerHighlightBorderColour, DividerPressedColour,
                         DividerPressedBorderColour, DividerPressedHighlightColour, DividerPressedHighlightBorderColour,
                         DividerDisabledColour, DividerDisabledBorderColour, DividerDisabledHighlightColour,
                         DividerDisabledHighlightBorderColour, BorderDisabled, DisabledBorderColour, BorderNormal,
                         NormalBorderColour, BorderPressed, PressedBorderColour)
};

} // namespace sod
