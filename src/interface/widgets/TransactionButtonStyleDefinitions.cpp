/*
 * Carries a look between a named style and a button, and finds styles by id. Apply and Copy are
 * the two directions of one helper, CopyLook, so a style taken from one button and applied to
 * another gives it the same look. GetDefinition searches the list of the current `Instance` and
 * hands out a pointer into it.
 */
#include "interface/widgets/TransactionButtonStyleDefinitions.h"

namespace sod {
namespace {

// Works in both directions because style and button use the same names for these fields. A field
// missing from either type stops the build, but one missing from this list compiles and is
// silently not carried over. `Style`, `IconTexture`, `IconTextureHighlight`, `LinkedControl`,
// `LinkedActionMapping`, `ClickOnRelease`, `MouseHoverFade` and `DisableItemOnFocus` are not
// listed, so they stay the button's own.
template <class Target, class Source>
void CopyLook(Target& to, const Source& from) {
    to.Scale = from.Scale;
    to.PickBorder = from.PickBorder;
    to.PickOffset = from.PickOffset;
    to.Color = from.Color;
    to.UseCirclePickingRegion = from.UseCirclePickingRegion;
    to.DisabledColour = from.DisabledColour;
    to.PressedColour = from.PressedColour;
    to.IconColour = from.IconColour;
    to.DisabledIconColour = from.DisabledIconColour;
    to.PressedIconColour = from.PressedIconColour;
    to.LabelHighlightTint = from.LabelHighlightTint;
    to.ScaleSpeed = from.ScaleSpeed;
    to.DisabledScale = from.DisabledScale;
    to.PressedScale = from.PressedScale;
    to.IconMaxSizeInset = from.IconMaxSizeInset;
    // Assigns the whole Texture_Layout, with any texture it has already resolved, so the target
    // need not look it up again.
    to.BackingDisabled = from.BackingDisabled;
    to.BackingNormal = from.BackingNormal;
    to.BackingPressed = from.BackingPressed;
    to.BackingPressedHighlight = from.BackingPressedHighlight;
    to.BackingPressedHighlightColour = from.BackingPressedHighlightColour;
    to.OverBackingHighlight = from.OverBackingHighlight;
    to.HighlightBackingDisabled = from.HighlightBackingDisabled;
    to.HighlightDisabledColour = from.HighlightDisabledColour;
    to.HighlightBackingNormal = from.HighlightBackingNormal;
    to.HighlightColour = from.HighlightColour;
    to.HighlightBackingPressed = from.HighlightBackingPressed;
    to.HighlightPressedColour = from.HighlightPressedColour;
    to.DrawLabel = from.DrawLabel;
    to.DrawIcon = from.DrawIcon;
    to.DrawItem = from.DrawItem;
    to.DrawControlsIconOnFocus = from.DrawControlsIconOnFocus;
    // The label's own anchor, offset, alignment and font come along, so a style also decides how
    // the text is placed.
    to.Label = from.Label;
    to.DisabledLabelColour = from.DisabledLabelColour;
    to.PressedLabelColour = from.PressedLabelColour;
    to.DisableIconResize = from.DisableIconResize;
    to.IconOffset = from.IconOffset;
    to.ForceIconScale = from.ForceIconScale;
    to.ForcedIconScale = from.ForcedIconScale;
    to.DisableIconOnFocus = from.DisableIconOnFocus;
    to.DisableControlIconResize = from.DisableControlIconResize;
    to.ControlIconOffset = from.ControlIconOffset;
    to.ForceControlIconScale = from.ForceControlIconScale;
    to.ForcedControlIconScale = from.ForcedControlIconScale;
    to.DisableItemResize = from.DisableItemResize;
    to.ForceItemScale = from.ForceItemScale;
    to.ForcedItemScale = from.ForcedItemScale;
    to.ItemOffset = from.ItemOffset;
    to.DefaultItemTexture = from.DefaultItemTexture;
    to.ItemColour = from.ItemColour;
    to.DisabledItemColour = from.DisabledItemColour;
    to.PressedItemColour = from.PressedItemColour;
    to.overloadSize = from.overloadSize;
    to.overloadedSize = from.overloadedSize;
    to.DrawDivider = from.DrawDivider;
    to.Divider = from.Divider;
    to.UseDividerHighlightColours = from.UseDividerHighlightColours;
    to.DividerHighlightColour = from.DividerHighlightColour;
    to.DividerHighlightBorderColour = from.DividerHighlightBorderColour;
    to.DividerPressedColour = from.DividerPressedColour;
    to.DividerPressedBorderColour = from.DividerPressedBorderColour;
    to.DividerPressedHighlightColour = from.DividerPressedHighlightColour;
    to.DividerPressedHighlightBorderColour = from.DividerPressedHighlightBorderColour;
    to.DividerDisabledColour = from.DividerDisabledColour;
    to.DividerDisabledBorderColour = from.DividerDisabledBorderColour;
    to.DividerDisabledHighlightColour = from.DividerDisabledHighlightColour;
    to.DividerDisabledHighlightBorderColour = from.DividerDisabledHighlightBorderColour;
    to.BorderDisabled = from.BorderDisabled;
    to.DisabledBorderColour = from.DisabledBorderColour;
    to.BorderNormal = from.BorderNormal;
    to.NormalBorderColour = from.NormalBorderColour;
    to.BorderPressed = from.BorderPressed;
    to.PressedBorderColour = from.PressedBorderColour;
}

} // namespace

// Every listed field is written, even those the style leaves at their defaults, so earlier changes
// to the button's look are lost.
void TransactionButtonStyle_Definition::Apply(TransactionButton_Layout& layout) const {
    CopyLook(layout, *this);
}

// Leaves `StyleId` as it was; the button's `Style.StyleId` is not taken.
void TransactionButtonStyle_Definition::Copy(const TransactionButton_Layout& layout) {
    CopyLook(*this, layout);
}

const TransactionButtonStyle_Definition* TransactionButtonStyleDefinitions::GetDefinition(std::string_view id) {
    // Callers get null both here, while there is no instance, and below for an unknown id.
    if (Instance == nullptr) {
        return nullptr;
    }
    const auto found = std::ranges::find(Instance->Definitions, id, &TransactionButtonStyle_Definition::StyleId);
    // Points at the element itself, not a copy, so it holds good only while the list is neither
    // changed nor replaced.
    return found != Instance->Definitions.end() ? found : nullptr;
}

} // namespace sod
