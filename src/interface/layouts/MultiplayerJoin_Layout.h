/*
 * Describes the screen on which a server is joined by entering its address and port; it is plain
 * data with no behaviour of its own. Address and port are built alike, each from a title, a shown
 * value, an edit string and a button.
 */
#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/Button_Layout.h"
#include "interface/widgets/Panel_Layout.h"
#include "interface/widgets/String_Layout.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {

struct MultiplayerJoin_Layout : SingleLayoutDefinition<MultiplayerJoin_Layout> {
    Panel_Layout Backing;
    Panel_Layout Greyout;
    StringButton_Layout Title;
    Panel_Layout MenuDivider;
    String_Layout ServerIPTitle;
    String_Layout ServerIP;
    String_Layout ServerIPEdit;
    String_Layout ServerPortTitle;
    String_Layout ServerPort;
    String_Layout ServerPortEdit;
    TransactionButton_Layout ServerIPButton;
    TransactionButton_Layout ServerPortButton;
    TransactionButton_Layout Back;
    TransactionButton_Layout Join;

    // Names the members in declaration order; a new one needs adding here too.
    LAYOUT_FIELDS(Backing, Greyout, Title, MenuDivider, ServerIPTitle, ServerIP, ServerIPEdit, ServerPortTitle,
                  ServerPort, ServerPortEdit, ServerIPButton, ServerPortButton, Back, Join)
};

} // namespace sod
