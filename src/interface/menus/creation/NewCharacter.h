#pragma once

#include "content/ids/PlayerIDs.h"

// What a character starts with.

namespace sod {

class Player;

/// The clothing styles as they are offered: five for men, then five for women.
inline constexpr Array<int, 10> actualStyleOrder{PlayerVariantID::MaleStarter,    PlayerVariantID::MaleGangster,
                                                 PlayerVariantID::MaleSticker,    PlayerVariantID::MaleCoat,
                                                 PlayerVariantID::MaleDress,      PlayerVariantID::FemaleStarter,
                                                 PlayerVariantID::FemaleGangster, PlayerVariantID::FemaleSticker,
                                                 PlayerVariantID::FemaleCoat,     PlayerVariantID::FemaleDress};

void RandomiseHair(Player& player);
void RandomiseStyle(Player& player);
/// Hair, colours and clothes.
void RandomisePlayer(Player& player);
/// By the character's difficulty.
void SetupStartingItems(Player& player);

} // namespace sod
