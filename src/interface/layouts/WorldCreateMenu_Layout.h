/*
 * Describes the screen on which a world is made, from its name and seed to its size, difficulty
 * and evil type. The three choices follow one pattern: a title, a button for the current value, a
 * backing for the list, and one button for each option. The record holds looks only, not which
 * option is chosen.
 */
#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/Button_Layout.h"
#include "interface/widgets/Panel_Layout.h"
#include "interface/widgets/String_Layout.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {

struct WorldCreateMenu_Layout : SingleLayoutDefinition<WorldCreateMenu_Layout> {
    Panel_Layout Backing;
    Panel_Layout Greyout;
    Panel_Layout Image;
    TransactionButton_Layout WorldName;
    String_Layout NameTitle;
    String_Layout WorldNameEdit;
    TransactionButton_Layout GenerateName;
    // A limit among the looks, and the only plain number here; it is zero until the layout is
    // filled in.
    int WorldNameMaxLength = 0;
    TransactionButton_Layout WorldSeed;
    String_Layout SeedTitle;
    String_Layout SeedEdit;
    TransactionButton_Layout GenerateSeed;
    Panel_Layout MenuDivider;
    String_Layout WorldSizeTitle;
    TransactionButton_Layout WorldValue;
    // There is one greyout for options, while each of the three lists has its own backing.
    Panel_Layout OptionsGreyout;
    Panel_Layout WorldOptionsBacking;
    TransactionButton_Layout Small;
    TransactionButton_Layout Medium;
    TransactionButton_Layout Large;
    String_Layout DifficultyTitle;
    TransactionButton_Layout DifficultyValue;
    Panel_Layout DifficultyOptionsBacking;
    // Four difficulties, against three sizes and three evil types. Each option is a named field,
    // so another one needs a member and an entry in the list below.
    TransactionButton_Layout Journey;
    TransactionButton_Layout Normal;
    TransactionButton_Layout Expert;
    TransactionButton_Layout Master;
    String_Layout EvilTypeTitle;
    TransactionButton_Layout EvilTypeValue;
    Panel_Layout EvilTypeOptionsBacking;
    TransactionButton_Layout EvilRandom;
    TransactionButton_Layout EvilCorruption;
    TransactionButton_Layout EvilCrimson;
    Panel_Layout MenuDivider2;
    TransactionButton_Layout Description;
    TransactionButton_Layout Create;
    TransactionButton_Layout Back;
    TransactionButton_Layout Randomise;

    LAYOUT_FIELDS(Backing, Greyout, Image, WorldName, NameTitle, WorldNameEdit, GenerateName, WorldNameMaxLength,
                  WorldSeed, SeedTitle, SeedEdit, GenerateSeed, MenuDivider, WorldSizeTitle, WorldValue, OptionsGreyout,
                  WorldOptionsBacking, Small, Medium, Large, DifficultyTitle, DifficultyValue, DifficultyOptionsBacking,
                  Journey, Normal, Expert, Master, EvilTypeTitle, EvilTypeValue, EvilTypeOptionsBacking, EvilRandom,
                  EvilCorruption, EvilCrimson, MenuDivider2, Description, Create, Back, Randomise)
};

} // namespace sod
