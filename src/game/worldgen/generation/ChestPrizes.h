#pragma once

#include "content/ids/PrefixID.h"
#include "game/entities/Item.h"

namespace sod::WorldGen {

/// The prefixes that the anniversary world gives to what its chests hold.
namespace TenthAnniversaryWorldInfo {
inline constexpr int GoodPrefixIdsForAccessory[] = {PrefixID::Warding, PrefixID::Lucky, PrefixID::Menacing,
                                                    PrefixID::Quick2};
inline constexpr int GoodPrefixIdsForMeleeWeapon[] = {PrefixID::Legendary, PrefixID::Godly, PrefixID::Ruthless};
inline constexpr int GoodPrefixIdsForRangedWeapon[] = {PrefixID::Unreal, PrefixID::Ruthless, PrefixID::Demonic};
inline constexpr int GoodPrefixIdsForMagicWeapon[] = {PrefixID::Mythical, PrefixID::Ruthless, PrefixID::Demonic};
inline constexpr int GoodPrefixIdsForSummonerWeapon[] = {PrefixID::Mythical, PrefixID::Ruthless, PrefixID::Demonic};
} // namespace TenthAnniversaryWorldInfo

/// The main item of the next jungle chest: four in turn, with a rare one now and then.
int GetNextJungleChestItem();
void ImproveAllChestContents();
void GiveItemGoodPrefixes(Item& item);
/// Leaves the prefix as it was when the item takes none of the options.
void PrefixItemFromOptions(Item& item, std::span<const int> options);

} // namespace sod::WorldGen
