/*
 * Describes the window in which an NPC speaks: the text with its backing, the buttons to answer or
 * close, a corner image and an item display. Some parts exist twice, once plain and once with a
 * name ending in Controller, so the two kinds of input can be laid out apart. The icons sit in a
 * nested struct that has its own field list and appears in the outer list as one field.
 */
#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/Panel_Layout.h"
#include "interface/widgets/String_Layout.h"
#include "interface/widgets/Texture_Layout.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {

struct NPCDialogue_Layout : SingleLayoutDefinition<NPCDialogue_Layout> {
    /// The icons of the options; some have a second form for a shimmered speaker.
    struct Icons_Layout {
        // Save, edit, shop, craft, help, curse and pet have a single form, so for a shimmered
        // speaker these seven offer just the plain icon.
        Texture_Layout SaveIcon;
        Texture_Layout EditIcon;
        Texture_Layout ShopIcon;
        // The first of ten icons stored as a pair, plain then Shimmered: 10 x 2 and the 7 single
        // ones make 27 textures.
        Texture_Layout StatusIcon;
        Texture_Layout StatusIconShimmered;
        Texture_Layout StrangePlantsIcon;
        Texture_Layout StrangePlantsIconShimmered;
        Texture_Layout HairIcon;
        Texture_Layout HairIconShimmered;
        Texture_Layout HealIcon;
        Texture_Layout HealIconShimmered;
        Texture_Layout CollectIcon;
        Texture_Layout CollectIconShimmered;
        Texture_Layout ReforgeIcon;
        Texture_Layout ReforgeIconShimmered;
        Texture_Layout CraftIcon;
        Texture_Layout HelpIcon;
        Texture_Layout CurseIcon;
        Texture_Layout QuestIcon;
        Texture_Layout QuestIconShimmered;
        Texture_Layout BartenderIcon;
        Texture_Layout BartenderIconShimmered;
        Texture_Layout PetIcon;
        Texture_Layout MusicIcon;
        Texture_Layout MusicIconShimmered;
        Texture_Layout PainterIcon;
        Texture_Layout PainterIconShimmered;

        // Covers the icons alone; the outer list names Icons as a whole, so a new icon is added
        // here and not there.
        LAYOUT_FIELDS(SaveIcon, EditIcon, ShopIcon, StatusIcon, StatusIconShimmered, StrangePlantsIcon,
                      StrangePlantsIconShimmered, HairIcon, HairIconShimmered, HealIcon, HealIconShimmered, CollectIcon,
                      CollectIconShimmered, ReforgeIcon, ReforgeIconShimmered, CraftIcon, HelpIcon, CurseIcon,
                      QuestIcon, QuestIconShimmered, BartenderIcon, BartenderIconShimmered, PetIcon, MusicIcon,
                      MusicIconShimmered, PainterIcon, PainterIconShimmered)
    };

    // Two paddings for the same text, so that tuning the controller form leaves the other as it
    // is.
    int BackingTextPadding = 0;
    int BackingTextPaddingController = 0;
    int MinTextHeight = 0;
    int TextBackingOffset = 0;
    // The one number in this struct that does not start at 0; it stays 150 unless something sets
    // it.
    int MaxWidthLastLineAddition = 150;
    Panel_Layout Backing;
    String_Layout Text;
    Panel_Layout TextBacking;
    Panel_Layout MenuDivider;
    TransactionButton_Layout Close;
    TransactionButton_Layout Option1;
    TransactionButton_Layout Option2;
    TransactionButton_Layout Happiness;
    // Only the first option has a cost string, in both input forms; Option2 has no counterpart.
    String_Layout Option1Cost;
    String_Layout Option1CostController;
    TransactionButton_Layout CornerImage;
    TransactionButton_Layout CornerImageController;
    String_Layout CornerText;
    String_Layout CornerTextController;
    String_Layout DialogueItemName;
    Panel_Layout DialogueItemNameDivider;
    Panel_Layout DialogueItem;
    Panel_Layout DialogueItemBacking;
    Icons_Layout Icons;

    LAYOUT_FIELDS(BackingTextPadding, BackingTextPaddingController, MinTextHeight, TextBackingOffset,
                  MaxWidthLastLineAddition, Backing, Text, TextBacking, MenuDivider, Close, Option1, Option2, Happiness,
                  Option1Cost, Option1CostController, CornerImage, CornerImageController, CornerText,
                  CornerTextController, DialogueItemName, DialogueItemNameDivider, DialogueItem, DialogueItemBacking,
                  Icons)
};

} // namespace sod
