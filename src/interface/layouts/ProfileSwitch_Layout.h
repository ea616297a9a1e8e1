/*
 * Describes a screen of two matching halves, left and right, each with one backing panel, four
 * transaction buttons and four number texts. The record is plain data: it passes its own type to
 * the single-instance base, and the field list at its end names the members for code that works
 * through the record's shape. Nothing here positions or draws the parts.
 */
#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/Panel_Layout.h"
#include "interface/widgets/String_Layout.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {

struct ProfileSwitch_Layout : SingleLayoutDefinition<ProfileSwitch_Layout> {
    Panel_Layout LeftBacking;
    TransactionButton_Layout LeftProfile1;
    TransactionButton_Layout LeftProfile2;
    TransactionButton_Layout LeftProfile3;
    TransactionButton_Layout LeftProfile4;
    // A number belongs to the button with the same side and digit by name alone, so
    // LeftProfile1Number goes with LeftProfile1; no array or index ties them.
    String_Layout LeftProfile1Number;
    String_Layout LeftProfile2Number;
    String_Layout LeftProfile3Number;
    String_Layout LeftProfile4Number;
    Panel_Layout RightBacking;
    TransactionButton_Layout RightProfile1;
    TransactionButton_Layout RightProfile2;
    TransactionButton_Layout RightProfile3;
    TransactionButton_Layout RightProfile4;
    String_Layout RightProfile1Number;
    String_Layout RightProfile2Number;
    String_Layout RightProfile3Number;
    String_Layout RightProfile4Number;

    LAYOUT_FIELDS(LeftBacking, LeftProfile1, LeftProfile2, LeftProfile3, LeftProfile4, LeftProfile1Number,
                  LeftProfile2Number, LeftProfile3Number, LeftProfile4Number, RightBacking, RightProfile1,
                  RightProfile2, RightProfile3, RightProfile4, RightProfile1Number, RightProfile2Number,
                  RightProfile3Number, RightProfile4Number)
};

} // namespace sod
