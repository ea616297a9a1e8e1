// What players do that is reported by name, and what they already have when they enter a world.
#include "base/utils/AnyOf.h"
#include "content/ids/AchievementHelperID.h"
#include "content/ids/NPCID.h"
#include "game/achievements/AchievementManager.h"
#include "game/achievements/AchievementsHelper.h"
#include "game/achievements/PlatformAwardNotifier.h"
#include "game/achievements/TownAchievements.h"
#include "game/entities/Chest.h"
#include "game/entities/NPC.h"
#include "game/entities/PlayerItems.h"
#include "game/entities/PlayerPool.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/requests/SlotRequests.h"

namespace sod {
namespace {

constexpr int kVanitySlots = 10;

struct Deed {
    int event;
    std::string_view achievement;
    std::string_view condition;
    std::optional<eTrigger> trigger = {};
};

namespace Special = AchievementHelperID::Special;

constexpr Deed kDeeds[] = {
    {Special::ConsumeStar, "STAR_POWER", "Use"},
    {Special::ConsumeFruit, "GET_A_LIFE", "Use"},
    {Special::FedBigOwls, "NOT_THE_BEES", "Use"},
    {Special::HitByTrap, "WATCH_YOUR_STEP", "Hit"},
    {Special::RainbowShoot, "RAINBOWS_AND_UNICORNS", "Use"},
    {Special::MinionArmy, "YOU_AND_WHAT_ARMY", "Spawn"},
    {Special::SwingYoyo, "THROWING_LINES", "Use"},
    {Special::SurviveHugeFall, "LUCKY_BREAK", "Hit"},
    {Special::Roadkill, "VEHICULAR_MANSLAUGHTER", "Hit"},
    {Special::ReachWorldBottom, "ROCK_BOTTOM", "Reach"},
    {Special::ReachWorldTop, "INTO_ORBIT", "Reach"},
    {Special::FoundBeeHive, "WHERES_MY_HONEY", "Reach"},
    {Special::FoundSpiderCave, "JEEPERS_CREEPERS", "Reach"},
    {Special::FoundHell, "ITS_GETTING_HOT_IN_HERE", "Reach"},
    {Special::FoundGlowshroomOverworld, "FUNKYTOWN", "Reach"},
    {Special::PeekInGoldenChest, "I_AM_LOOT", "Peek"},
    {Special::FlyAKiteOnAWindyDay, "FLY_A_KITE_ON_A_WINDY_DAY", "Use"},
    {Special::FoundGraveyard, "FOUND_GRAVEYARD", "Reach"},
    {Special::GoLavaFishing, "GO_LAVA_FISHING", "Do"},
    {Special::TalkToNPCAtMaxHappiness, "TALK_TO_NPC_AT_MAX_HAPPINESS", "Do"},
    {Special::PetThePet, "PET_THE_PET", "Do"},
    {Special::FindAFairy, "FIND_A_FAIRY", "Do", eTrigger::EncounterFairy},
    {Special::DeathByDeadmansChest, "DIE_TO_DEAD_MANS_CHEST", "Do", eTrigger::DeadMansChestDeath},
    {Special::GainTorchGodsFavor, "GAIN_TORCH_GODS_FAVOR", "Use"},
    {Special::DrinkBottledWaterWhileDrowning, "DRINK_BOTTLED_WATER_WHILE_DROWNING", "Use",
     eTrigger::SurvivedDrowningByDrinking},
    {Special::PlayOnASpecialSeed, "PLAY_ON_A_SPECIAL_SEED", "Do"},
    {Special::PurifyEntireWorld, "PURIFY_ENTIRE_WORLD", "Do"},
};

void Complete(std::string_view achievement, std::string_view condition) {
    if (AchievementCondition* found = Main::Achievements().GetCondition(achievement, condition)) {
        found->Complete();
    }
}

/// Returns whether the counter is full.
bool Count(std::string_view achievement, std::string_view condition, float amount) {
    auto* counter = dynamic_cast<CountingCondition*>(Main::Achievements().GetCondition(achievement, condition));
    if (counter == nullptr) {
        return false;
    }
    counter->Add(amount);
    return counter->IsCompleted();
}

bool IsFilled(const Item& item) {
    return item.type > 0 && item.stack > 0;
}

bool WearsFullSet(const Player& player, int firstSlot) {
    const std::span<const Item> worn(&player.armor[firstSlot], 3);
    return std::ranges::all_of(worn, [](const Item& item) { return item.stack > 0; });
}

bool IsFullyDyed(const Player& player) {
    for (int slot = 0; slot < player.dye.Length(); slot++) {
        if (player.IsItemSlotUnlockedAndUsable(slot) && !IsFilled(player.dye[slot])) {
            return false;
        }
    }
    return true;
}

void CheckArmor(const Player& player) {
    if (WearsFullSet(player, 0)) {
        Complete("MATCHING_ATTIRE", "Equip");
    }
}

void CheckVanity(const Player& player) {
    if (WearsFullSet(player, kVanitySlots)) {
        Complete("FASHION_STATEMENT", "Equip");
        PlatformAwardNotifierUtility::NoteTriggerForPlayer(player, eTrigger::AllVanitySlotsEquipped);
    }
}

void NoteWings(const Player& player) {
    Complete("HEAD_IN_THE_CLOUDS", "Equip");
    PlatformAwardNotifierUtility::NoteTriggerForPlayer(player, eTrigger::InTheSky);
}

void CheckVitality(const Player& player) {
    constexpr int kMostLife = 500;
    constexpr int kMostMana = 200;
    if (player.statLifeMax == kMostLife && player.statManaMax == kMostMana) {
        PlatformAwardNotifierUtility::NoteTriggerForPlayer(player, eTrigger::MaxHealthAndMana);
        Complete("TOPPED_OFF", "Use");
    }
}

void ReportPossessions(const Player& player) {
    const auto report = [](const auto& items) {
        for (const Item& item : items) {
            if (item.type > 0) {
                Main::Achievements().Report(AchievementReport::ItemPickup, item.type);
            }
        }
    };
    report(std::span(player.inventory.begin(), Main::InventorySlotsTotal));
    report(player.armor);
    report(player.dye);
    report(player.miscEquips);
    report(player.miscDyes);
    for (const Chest* bank : {&player.bank, &player.bank2, &player.bank3, &player.bank4}) {
        report(bank->item);
    }
    for (const EquipmentLoadout& loadout : player.Loadouts) {
        report(loadout.Armor);
        report(loadout.Dye);
    }
}

/// A character may have earned things before this user's store was made, or on another device.
void OnPlayerEnteredWorld(Player& player) {
    if (player.whoAmI != Main::myPlayer()) {
        return;
    }
    ReportPossessions(player);
    if (player.statManaMax > 20) {
        Complete("STAR_POWER", "Use");
    }
    CheckVitality(player);
    if (player.miscEquips[Player::miscSlotHook].type > 0) {
        Complete("HOLD_ON_TIGHT", "Equip");
    }
    if (player.miscEquips[Player::miscSlotMount].type > 0) {
        Complete("THE_CAVALRY", "Equip");
    }
    if (std::ranges::any_of(player.armor, [](const Item& item) { return item.wingSlot > 0; })) {
        NoteWings(player);
    }
    CheckArmor(player);
    CheckVanity(player);
    if (IsFullyDyed(player)) {
        Complete("DYE_HARD", "Equip");
    }
    if (player.unlockedBiomeTorches) {
        Complete("GAIN_TORCH_GODS_FAVOR", "Use");
    }
    WorldGen::CheckAchievement_RealEstateAndTownSlimes();
}

/// A fight against all mechanical bosses at once. The twins count as one.
constexpr std::pair<int, int> kMechanicalBosses[] = {
    {NPCID::Zazirurad, NPCID::Doderevudi},
    {NPCID::TheDestroyer, NPCID::TheDestroyer},
    {NPCID::ZirarozodUdore, NPCID::ZirarozodUdore},
};

} // namespace

void AchievementsHelper::Initialize() {
    // Every user's settings bring us here.
    Player::Hooks::OnEnterWorld.Remove(OnPlayerEnteredWorld);
    Player::Hooks::OnEnterWorld.Add(OnPlayerEnteredWorld);
}

void AchievementsHelper::HandleSpecialEvent(Player& player, int eventID) {
    const auto deed = std::ranges::find(kDeeds, eventID, &Deed::event);
    if (player.whoAmI != Main::myPlayer() || deed == std::end(kDeeds)) {
        return;
    }
    Complete(deed->achievement, deed->condition);
    if (deed->trigger) {
        PlatformAwardNotifierUtility::NoteTriggerForPlayer(player, *deed->trigger);
    }
    if (IsAnyOf(eventID, {Special::ConsumeStar, Special::ConsumeFruit})) {
        CheckVitality(player);
    }
}

void AchievementsHelper::HandleOnEquip(Player& player, const Item& item, int context) {
    switch (context) {
    case ItemSlot::Context::EquipArmor:
        CheckArmor(player);
        break;
    case ItemSlot::Context::EquipArmorVanity:
        CheckVanity(player);
        break;
    case ItemSlot::Context::EquipAccessory:
    case ItemSlot::Context::EquipAccessoryVanity:
        if (item.wingSlot > 0) {
            NoteWings(player);
        }
        break;
    case ItemSlot::Context::EquipDye:
    case ItemSlot::Context::EquipMiscDye:
        if (IsFullyDyed(player) && std::ranges::all_of(player.miscDyes, IsFilled)) {
            Complete("DYE_HARD", "Equip");
        }
        break;
    case ItemSlot::Context::EquipGrapple:
        Complete("HOLD_ON_TIGHT", "Equip");
        break;
    case ItemSlot::Context::EquipMount:
        Complete("THE_CAVALRY", "Equip");
        break;
    }
}

void AchievementsHelper::HandleNurseService(int coinsSpent) {
    Count("FREQUENT_FLYER", "Pay", ToFloat(coinsSpent));
}

void AchievementsHelper::HandleAnglerService() {
    Complete("SERVANT_IN_TRAINING", "Finish");
    for (const std::string_view title :
         {"GOOD_LITTLE_SLAVE", "TROUT_MONKEY", "FAST_AND_FISHIOUS", "SUPREME_HELPER_MINION"}) {
        Count(title, "Finish", 1);
    }
}

void AchievementsHelper::HandleRunning(Player& player, float pixelsMoved) {
    if (Count("MARATHON_MEDALIST", "Move", pixelsMoved)) {
        PlatformAwardNotifierUtility::NoteTriggerForPlayer(player, eTrigger::Walked42KM);
    }
}

void AchievementsHelper::HandleMining() {
    Count("BULLDOZER", "Pick", 1);
}

void AchievementsHelper::CheckMechaMayhem(int justKilled) {
    static bool isFighting = false;
    static std::array<bool, std::size(kMechanicalBosses)> isDown;
    if (!isFighting) {
        isFighting = std::ranges::all_of(
            kMechanicalBosses, [](const auto& boss) { return NPC::AnyNPCs(boss.first) && NPC::AnyNPCs(boss.second); });
        isDown = {};
        return;
    }
    for (size_t i = 0; i < isDown.size(); i++) {
        const auto [type, twin] = kMechanicalBosses[i];
        isDown[i] |= justKilled == type || justKilled == twin;
        // One that has left without being beaten ends the fight.
        if (!isDown[i] && !NPC::AnyNPCs(type) && !NPC::AnyNPCs(twin)) {
            isFighting = false;
            return;
        }
    }
    if (std::ranges::all_of(isDown, std::identity())) {
        PlatformAwardNotifierUtility::NoteTriggerForAllLocalUsers(eTrigger::KilledPrimeBossesTwice);
        NotifyProgressionEvent(AchievementHelperID::Events::DefeatedMechaMayhem);
    }
}

} // namespace sod
