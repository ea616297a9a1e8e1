/*
 * Holds named looks that can be laid over buttons, so that many buttons can share one. A style
 * repeats the look fields of TransactionButton_Layout under the same names, which lets one helper
 * copy them either way. A button stores only a style's id; GetDefinition turns an id into a style
 * from the list, and Apply then writes that style's fields into the button. Copy goes the other
 * way and fills a style from a button.
 */
#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/Panel_Layout.h"
#include "interface/widgets/String_Layout.h"
#include "interface/widgets/Texture_Layout.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {

/// A named look for buttons: all their fields but the position, the icons and the linked control.
struct TransactionButtonStyle_Definition {
    /// Overwrites the button's fields of the same names.
    void Apply(TransactionButton_Layout& layout) const;
    /// Takes the button's look.
    void Copy(const TransactionButton_Layout& layout);

    // The key that GetDefinition compares; neither Apply nor Copy touches it. An empty id on a
    // button means that it uses no style, so a style needs a non-empty one for buttons to refer to
    // it.
    std::string StyleId;
    // A style has no notion of an unset field. Applied with this default, it brings a button whose
    // `Scale` was 1.5 back to 1.
    float Scale = 1;
    Vector2 PickBorder{10, 10};
    Vector2 PickOffset;
    sod::Color Color = sod::Color::White;
    bool UseCirclePickingRegion = false;
    sod::Color DisabledColour = sod::Color::White;
    sod::Color PressedColour = sod::Color::White;
    sod::Color IconColour = sod::Color::White;
    sod::Color DisabledIconColour = sod::Color::White;
    sod::Color PressedIconColour = sod::Color::White;
    sod::Color LabelHighlightTint = sod::Color::White;
    float ScaleSpeed = 0.02f;
    float DisabledScale = 1;
    float PressedScale = 1;
    int IconMaxSizeInset = 10;
    // The three backings, `ScaleSpeed` and `IconMaxSizeInset` start with the same values as in
    // QuickActionButton_Layout. Keep the two in step, or an untouched style will alter a new
    // button.
    Texture_Layout BackingDisabled{"Images/UI/VirtualControls/QuickActionBacking"};
    Texture_Layout BackingNormal{"Images/UI/VirtualControls/QuickActionBacking"};
    Texture_Layout BackingPressed{"Images/UI/VirtualControls/Action_Backing"};
    Texture_Layout BackingPressedHighlight;
    sod::Color BackingPressedHighlightColour = sod::Color::White;
    Texture_Layout OverBackingHighlight;
    Texture_Layout HighlightBackingDisabled;
    sod::Color HighlightDisabledColour = sod::Color::White;
    Texture_Layout HighlightBackingNormal;
    sod::Color HighlightColour = sod::Color::White;
    Texture_Layout HighlightBackingPressed;
    sod::Color HighlightPressedColour = sod::Color::White;
    bool DrawLabel = false;
    bool DrawIcon = false;
    bool DrawItem = true;
    bool DrawControlsIconOnFocus = false;
    String_Layout Label;
    sod::Color DisabledLabelColour = sod::Color::White;
    sod::Color PressedLabelColour = sod::Color::White;
    bool DisableIconResize = false;
    Vector2 IconOffset;
    // The switch and its value are copied separately: a style with the switch off still overwrites
    // the button's `ForcedIconScale`. The same goes for the control icon, the item and
    // `overloadSize`.
    bool ForceIconScale = false;
    float ForcedIconScale = 1;
    bool DisableIconOnFocus = false;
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
    // Also changes what the button's position means, so a style that sets it can shift the button.
    // At position (200, 100) and a size of 100 by 40, a centred button covers x 150 to 250 and y
    // 80 to 120; with the flag it covers x 200 to 300 and y 100 to 140.
    bool overloadSize = false;
    Vector2 overloadedSize;
    bool DrawDivider = false;
    Panel_Layout Divider;
    bool UseDividerHighlightColours = false;
    // The divider's state colours come in pairs, one plain and one for the border: highlighted,
    // then pressed and disabled, each with and without the highlight. The normal state has no pair
    // here; `Divider` brings a `BackingColor` and a `BorderColor` of its own.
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
    // The three borders have no id by default, so their Texture() is null until one is named.
    Texture_Layout BorderDisabled;
    sod::Color DisabledBorderColour = sod::Color::White;
    Texture_Layout BorderNormal;
    sod::Color NormalBorderColour = sod::Color::White;
    Texture_Layout BorderPressed;
    sod::Color PressedBorderColour = sod::Color::White;

    // A new look field has to be added in four places: as a member here, in this list, in
    // TransactionButton_Layout or one of its bases, and in CopyLook. The compiler does not notice
    // if CopyLook is forgotten.
    LAYOUT_FIELDS(StyleId, Scale, PickBorder, PickOffset, Color, UseCirclePickingRegion, DisabledColour, PressedColour,
                  IconColour, DisabledIconColour, PressedIconColour, LabelHighlightTint, ScaleSpeed, DisabledScale,
                  PressedScale, IconMaxSizeInset, BackingDisabled, BackingNormal, BackingPressed,
                  BackingPressedHighlight, BackingPressedHighlightColour, OverBackingHighlight,
                  HighlightBackingDisabled, HighlightDisabledColour, HighlightBackingNormal, HighlightColour,
                  HighlightBackingPressed, HighlightPressedColour, DrawLabel, DrawIcon, DrawItem,
                  DrawControlsIconOnFocus, Label, DisabledLabelColour, PressedLabelColour, DisableIconResize,
                  IconOffset, ForceIconScale, ForcedIconScale, DisableIconOnFocus, DisableControlIconResize,
                  ControlIconOffset, ForceControlIconScale, ForcedControlIconScale, DisableItemResize, ForceItemScale,
                  ForcedItemScale, ItemOffset, DefaultItemTexture, ItemColour, DisabledItemColour, PressedItemColour,
                  overloadSize, overloadedSize, DrawDivider, Divider, UseDividerHighlightColours,
                  DividerHighlightColour, DividerHighlightBorderColour, DividerPressedColour,
                  DividerPressedBorderColour, DividerPressedHighlightColour, DividerPressedHighlightBorderColour,
                  DividerDisabledColour, DividerDisabledBorderColour, DividerDisabledHighlightColour,
                  DividerDisabledHighlightBorderColour, BorderDisabled, DisabledBorderColour, BorderNormal,
                  NormalBorderColour, BorderPressed, PressedBorderColour)
};

// Passes itself to its base as the parameter; GetDefinition reads the list through the shared
// `Instance`.
struct TransactionButtonStyleDefinitions : SingleLayoutDefinition<TransactionButtonStyleDefinitions> {
    /// The first style of that id, or null.
    static const TransactionButtonStyle_Definition* GetDefinition(std::string_view id);

    // Order matters when two styles have the same id, since the search stops at the first.
    // Pointers from GetDefinition lead into this list.
    List<TransactionButtonStyle_Definition> Definitions;

    LAYOUT_FIELDS(Definitions)
};

} // namespace sod
