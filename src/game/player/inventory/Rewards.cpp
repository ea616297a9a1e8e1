// What the angler gives for a quest fish, and the dye trader for a strange plant.

#include "content/ids/ItemID.h"
#include "content/ids/ItemUseIDs.h"
#include "game/entities/Chest.h"
#include "game/entities/NPC.h"
#include "game/entities/PlayerItems.h"
#include "game/entities/Slots.h"
#include "game/player/inventory/GrabBags.h"
#include "game/player/inventory/Loot.h"
#include "game/state/WorldModes.h"

namespace sod {
namespace {

// The full pool for DropAnglerAccByMissing, which strikes out what the player owns and draws from
// the rest with equal chances.
constexpr Array kAnglerAccessories{ItemID::HighTestFishingLine, ItemID::AnglerEarring, ItemID::TackleBox,
                                   ItemID::FishermansGuide,     ItemID::WeatherRadio,  ItemID::Sextant,
                                   ItemID::FishingBobber};
/// For the 5th quest, the 10th and so on.
constexpr Array kMilestoneRewards{ItemID::FuzzyCarrot, ItemID::AnglerHat,        ItemID::AnglerVest,
                                  ItemID::AnglerPants, ItemID::BottomlessBucket, ItemID::GoldenFishingRod};
constexpr int kQuestsPerMilestone = 5;
constexpr Array kDecorations{ItemID::LifePreserver,
                             ItemID::ShipsWheel,
                             ItemID::CompassRose,
                             ItemID::WallAnchor,
                             ItemID::PillaginMePixels,
                             ItemID::TreasureMap,
                             ItemID::GoldfishTrophy,
                             ItemID::BunnyfishTrophy,
                             ItemID::SwordfishTrophy,
                             ItemID::SharkteethTrophy,
                             ItemID::ShipInABottle,
                             ItemID::SeaweedPlanter,
                             ItemID::NotSoLostInParadise,
                             ItemID::Crustography,
                             ItemID::Fangs,
                             ItemID::WhatLurksBelow,
                             ItemID::CouchGag,
                             ItemID::SilentFish,
                             ItemID::TheDuke};

/// What does not fit into the inventory is dropped at the player.
void Deliver(Player& player, int type, int stack = 1) {
    // GetItem returns what found no room, and a stack of 0 there means that everything was taken.
    Item gift = MakeItem(type, stack);
    gift.position = player.Center();
    const Item rest = player.GetItem(player.whoAmI, gift, GetItemSettings::NPCEntityToPlayerInventorySettings);
    if (rest.stack > 0) {
        Loot(player, player.GetItemSource_Misc(ItemSourceID::None), Loot::Prefixes::None).Give(rest.type, rest.stack);
    }
}

/// Shrinks with every quest, which makes the rare rewards likelier.
float GetAnglerRewardRarityMultiplier(int questsDone) {
    // The pieces meet without a jump: 1 at no quests, 0.5 at 50, 0.25 at 100 and 0.15 from 150 on.
    // After the final factor these are 0.9, 0.45, 0.225 and 0.135.
    float rarity = 0.15f;
    if (questsDone <= 50) {
        rarity = 1 - 0.01f * questsDone;
    } else if (questsDone <= 100) {
        rarity = 0.5f - 0.005f * (questsDone - 50);
    } else if (questsDone <= 150) {
        rarity = 0.25f - 0.002f * (questsDone - 100);
    }
    return rarity * 0.9f;
}

/// An accessory counts as owned when it has been built into another.
void RemoveAnglerAccOptionsFromRewardPool(List<int>& pool, const Item& itemToTestAgainst) {
    constexpr Array kGadgets{
        ItemID::FishFinder,      ItemID::PDA,           ItemID::CellPhone, ItemID::Shellphone, ItemID::ShellphoneSpawn,
        ItemID::ShellphoneOcean, ItemID::ShellphoneHell};
    // An empty slot is treated as no item at all, so a type left behind in it cannot strike
    // anything from the pool.
    const int type = itemToTestAgainst.IsAir() ? ItemID::None : itemToTestAgainst.type;
    if (kGadgets.Contains(type)) {
        pool.Remove(ItemID::FishermansGuide);
        pool.Remove(ItemID::WeatherRadio);
        pool.Remove(ItemID::Sextant);
    } else if (type == ItemID::AnglerTackleBag || type == ItemID::LavaproofTackleBag) {
        pool.Remove(ItemID::HighTestFishingLine);
        pool.Remove(ItemID::TackleBox);
        // The two tackle bags each stand for three accessories at once, as the gadgets above do
        // for three others.
        pool.Remove(ItemID::AnglerEarring);
    } else if (type >= ItemID::FishingBobberGlowingStar && type <= ItemID::FishingBobberGlowingRainbow) {
        // Tests a range of ids, so it relies on the glowing bobbers being numbered without other
        // items between them.
        pool.Remove(ItemID::FishingBobber);
    } else {
        pool.Remove(type);
    }
}

/// Picks among the accessories that the player lacks, or among all once none is missing.
std::optional<int> DropAnglerAccByMissing(const Player& player, float totalChance) {
    List<int> missing(kAnglerAccessories.begin(), kAnglerAccessories.end());
    // Everything the player has stored or wears counts as owned, including the armor of all three
    // loadouts. An accessory kept in a bank is therefore not offered as missing.
    const std::span<const Item> stores[] = {
        player.inventory,        player.armor,      player.bank.item,         player.bank2.item,
        player.bank3.item,       player.bank4.item, player.Loadouts[0].Armor, player.Loadouts[1].Armor,
        player.Loadouts[2].Armor};
    for (const std::span<const Item> store : stores) {
        for (const Item& item : store) {
            RemoveAnglerAccOptionsFromRewardPool(missing, item);
        }
    }
    // The chance is the same however many accessories are missing. Owning some only makes each of
    // the others likelier.
    if (Main::rand().NextDouble() >= ToDouble(totalChance)) {
        return std::nullopt;
    }
    return missing.empty() ? Main::rand().NextFromList(kAnglerAccessories) : Main::rand().NextFromList(missing);
}

/// One finished quest.
struct AnglerQuest {
    // Held by reference, so the const methods can still hand out items. The object must not
    // outlive the player, and lives only for one call of GetAnglerReward.
    Player& player;
    int questsDone;
    float rarityReduction;

    // Turns a base of "one in so many" into the current odds. With neutral prices, a base of 80 is
    // about 72 at no quests and about 36 at 50. It can reach 0, so anyone dividing by it must
    // guard against that.
    int Odds(int base) const { return Max(ToInt(rarityReduction * base), 0); }
    bool Wins(int base) const { return OneIn(Odds(base)); }
    void Give(int type, int stack = 1) const { Deliver(player, type, stack); }
};

// Rolls for the rewards in table order and stops at the first win, so at most one is given and
// earlier entries take precedence. A win with several pieces hands out the whole set.
bool TryGiveRareReward(const AnglerQuest& quest) {
    struct Reward {
        std::array<int, 3> pieces;
        int odds;
        // The default is below any count of quests, so an entry that leaves it out is open from
        // the start.
        int fromQuest = std::numeric_limits<int>::min();
        bool needsHardMode = false;
    };
    constexpr Reward kRewards[] = {
        {{ItemID::GoldenFishingRod}, 250, 76},
        {{ItemID::HotlineFishingHook}, 100, 26, true},
        {{ItemID::FinWings}, 70, 11, true},
        {{ItemID::BottomlessBucket}, 70, 11},
        {{ItemID::SuperAbsorbantSponge}, 70, 11},
        {{ItemID::GoldenBugNet}, 80},
        {{ItemID::FishHook}, 60},
        {{ItemID::FishMinecart}, 60},
        {{ItemID::SeashellHairpin, ItemID::MermaidAdornment, ItemID::MermaidTail}, 80},
        {{ItemID::FishCostumeMask, ItemID::FishCostumeShirt, ItemID::FishCostumeFinskirt}, 80},
    };
    for (const Reward& reward : kRewards) {
        // The conditions come before the roll, so a reward that is not yet open is skipped without
        // one.
        if (quest.questsDone >= reward.fromQuest && (Main::hardMode || !reward.needsHardMode) &&
            quest.Wins(reward.odds)) {
            for (const int piece : reward.pieces) {
                // Entries with fewer than three pieces leave the rest of the array at zero, and
                // those places are skipped.
                if (piece != ItemID::None) {
                    quest.Give(piece);
                }
            }
            return true;
        }
    }
    return false;
}

/// Four fifths of the chance that at least one of the seven accessories would win a roll of its own.
float AccessoryChance(const AnglerQuest& quest) {
    // Multiplies the chances of missing. With a rarity of 0.9, the product is about 0.78, so at
    // least one would win in about 22 of 100 cases, and four fifths of that is about 0.17.
    float allMiss = 1;
    for (const int odds : {40, 40, 40, 30, 30, 30, 25}) {
        // Odds of 0 are raised to 1 to avoid dividing by zero. Such a roll counts as a sure win,
        // which makes the result 0.8, its highest value.
        allMiss *= 1 - 1.0f / Max(quest.Odds(odds), 1);
    }
    return (1 - allMiss) * 0.8f;
}

// Gives exactly one kind of main reward. Each step is tried only if those before it gave nothing,
// and the potions at the end make sure that no quest goes without.
void GetAnglerReward_MainReward(const AnglerQuest& quest, int questItemType) {
    // Quest 5 gives index 0 and quest 30 gives 5, the last reward. Quest 35 gives 6 and a count of
    // 0 gives -1; IndexInRange rejects both, and the later steps decide.
    const int milestone = quest.questsDone / kQuestsPerMilestone - 1;
    if (quest.questsDone % kQuestsPerMilestone == 0 && kMilestoneRewards.IndexInRange(milestone)) {
        quest.Give(kMilestoneRewards[milestone]);
    } else if (questItemType == ItemID::BumblebeeTuna && (Main::hardMode || OneIn(2))) {
        quest.Give(OneIn(2) ? ItemID::HoneyAbsorbantSponge : ItemID::BottomlessHoneyBucket);
    } else if (TryGiveRareReward(quest)) {
        return;
    } else if (const std::optional<int> accessory = DropAnglerAccByMissing(quest.player, AccessoryChance(quest))) {
        quest.Give(*accessory);
    } else {
        const int potion = OneOf({ItemID::FishingPotion, ItemID::SonarPotion, ItemID::CratePotion});
        quest.Give(potion, Between(2, 5));
    }
}

void GetAnglerReward_Decoration(const AnglerQuest& quest) {
    // Climbs from 1 minus the rarity to certainty at 100 quests. At 50 quests with a rarity of
    // 0.45 it is halfway between 0.55 and 1, about 0.78.
    const float chance = MathHelper::Lerp(1 - quest.rarityReduction, 1, Min(1.0f, quest.questsDone / 100.0f));
    if (quest.questsDone >= 100 || Main::rand().NextFloat() <= chance) {
        quest.Give(Main::rand().NextFromList(kDecorations));
    }
}

void GetAnglerReward_Money(const AnglerQuest& quest) {
    // With 50 quests done and a random factor of 80, the roll is 50 * 80 = 4000, which makes 60
    // and then 90 silver. Hard mode doubles that to 180, and expert mode doubles it once more.
    const int roll = (quest.questsDone + 50) / 2 * Between(50, 200);
    int silver = ToInt(ToInt(ToFloat(roll) * 0.015f) * 1.5);
    silver *= Main::hardMode ? 2 : 1;
    silver *= Main::expertMode() ? 2 : 1;
    if (silver > 100) {
        // Pays in whole gold coins, at most 10, so 180 silver becomes one. Exactly 100 silver
        // still takes the other branch and is paid as 99.
        quest.Give(ItemID::GoldCoin, Min(silver / 100, 10));
    } else {
        quest.Give(ItemID::SilverCoin, Clamp(silver, 1, 99));
    }
}

void GetAnglerReward_Bait(const AnglerQuest& quest) {
    // The range of the roll shrinks with the odds. At 100 quests with neutral prices it is about
    // 22, so no roll can pass 50 and bait is certain.
    if (Main::rand().Next(quest.Odds(100)) > 50) {
        return;
    }
    // The second roll is made only if the first has failed, so the better bait has precedence.
    const int bait = quest.Wins(15)  ? ItemID::MasterBait
                     : quest.Wins(5) ? ItemID::JourneymanBait
                                     : ItemID::ApprenticeBait;
    int stack = 1;
    for (const int quests : {25, 50, 100, 150, 200, 250}) {
        // Each threshold adds at most one, for 1 to 7 pieces in all. Once the quests done reach a
        // threshold its roll cannot fail, so from 250 quests on the stack is 7.
        stack += Main::rand().Next(quests) <= quest.questsDone ? 1 : 0;
    }
    quest.Give(bait, stack);
}

} // namespace

void Player::GetAnglerReward(NPC& /*angler*/, int questItemType) {
    // Half of the price adjustment carries over: 1 leaves the rarity as it is, while 0.8 scales it
    // by 0.9. Lower prices thus also mean better odds.
    const float mood = ToFloat(currentShoppingSettings.PriceAdjustment + 1) * 0.5f;
    const AnglerQuest quest{*this, anglerQuestsFinished, GetAnglerRewardRarityMultiplier(anglerQuestsFinished) * mood};
    // The four parts are decided independently. The main reward and the money always give
    // something, while the decoration and the bait may not.
    GetAnglerReward_MainReward(quest, questItemType);
    GetAnglerReward_Decoration(quest);
    GetAnglerReward_Money(quest);
    GetAnglerReward_Bait(quest);
}

void Player::GetDyeTraderReward(NPC& /*dyeTrader*/) {
    List<int> dyes{ItemID::RedAcidDye,
                   ItemID::BlueAcidDye,
                   ItemID::MushroomDye,
                   ItemID::AcidDye,
                   ItemID::PurpleOozeDye,
                   ItemID::ReflectiveDye,
                   ItemID::ReflectiveGoldDye,
                   ItemID::ReflectiveSilverDye,
                   ItemID::ReflectiveObsidianDye,
                   ItemID::ReflectiveCopperDye,
                   ItemID::ReflectiveMetalDye,
                   ItemID::NegativeDye,
                   ItemID::MirageDye,
                   ItemID::ShadowDye};
    if (Main::hardMode) {
        dyes.AddRange({ItemID::TwilightDye, ItemID::HadesDye, ItemID::GrimDye, ItemID::BurningHadesDye,
                       ItemID::ShadowflameHadesDye, ItemID::PhaseDye, ItemID::ShiftingSandsDye, ItemID::GelDye});
        // This and the two checks after it are independent of each other, but all of them count
        // only in hard mode.
        if (NPC::downedMechBossAny) {
            dyes.AddRange(
                {ItemID::ChlorophyteDye, ItemID::LivingFlameDye, ItemID::LivingOceanDye, ItemID::LivingRainbowDye});
        }
        if (NPC::downedPlantBoss) {
            dyes.AddRange({ItemID::WispDye, ItemID::PixieDye, ItemID::UnicornWispDye, ItemID::InfernalWispDye});
        }
        if (NPC::downedMartians) {
            dyes.AddRange({ItemID::MartianArmorDye, ItemID::MidnightRainbowDye});
        }
        if (NPC::downedMoonlord) {
            dyes.Add(ItemID::DevDye);
        }
    }
    // Six of a single dye, each in the list being equally likely. Every group added makes the
    // others rarer: one in 14 at first, one in 22 in hard mode before any of the bosses.
    Deliver(*this, Main::rand().NextFromList(dyes), 6);
}

} // namespace sod
