#include "game/player/actions/Upgrades.h"

#include "content/ids/AchievementHelperID.h"
#include "content/ids/ItemID.h"
#include "content/ids/MessageID.h"
#include "content/ids/NPCID.h"
#include "content/localization/Language.h"
#include "framework/services/NetMode.h"
#include "game/achievements/AchievementsHelper.h"
#include "game/bestiary/BestiaryUnlocksTracker.h"
#include "game/chat/ChatHelper.h"
#include "game/entities/Item.h"
#include "game/entities/NPC.h"
#include "game/entities/Player.h"
#include "game/player/LocalOwner.h"
#include "game/player/actions/EventItems.h"
#include "game/player/actions/ItemUse.h"
#include "game/state/NetMessage.h"
#include "game/state/WorldModes.h"
#include "game/state/messages/Events.h"

namespace sod {
namespace {

/// Arms the action timer, which consumes the item, when it is the one named and is due to act.
bool TryUse(Player& player, const Item& item, int type, bool wouldHelp = true) {
    if (item.type != type || !wouldHelp || !IsActionDue(player)) {
        return false;
    }
    ApplyItemTime(player, item);
    return true;
}

void Unlock(const Player& player, bool& flag) {
    flag = true;
    NetMessage::SendData(MessageID::SyncPlayer, -1, -1, {}, player.whoAmI);
}

void UseUnlockItem(Player& player, const Item& item, int type, bool& flag) {
    if (TryUse(player, item, type, !flag)) {
        Unlock(player, flag);
    }
}

void RaiseLife(Player& player, int amount, int achievementEvent) {
    player.statLifeMax += amount;
    player.statLifeMax2 += amount;
    player.statLife += amount;
    if (IsLocalPlayer(player)) {
        player.HealEffect(amount);
    }
    AchievementsHelper::HandleSpecialEvent(player, achievementEvent);
}

void UnlockForWorld(const Player& player, bool& flag, std::string_view textKey, WorldRequest request) {
    if (!AskServerTo(player, request)) {
        flag = true;
        Main::NewText(Language::GetTextValue(textKey), 50, 255, 130);
    }
}

void LicenseOrExchangePet(Player& player, const Item& item, int license, bool& bought, int npcType,
                          const std::string& textKey, WorldRequest request) {
    if (item.type != license) {
        return;
    }
    if (TryUse(player, item, license, !bought || NPC::AnyNPCs(npcType))) {
        NPC::UnlockOrExchangePet(bought, npcType, textKey, static_cast<int>(request));
    }
}

} // namespace

void ItemCheck_UseLifeCrystal(Player& player, Item& sItem) {
    if (TryUse(player, sItem, ItemID::LifeCrystal, player.statLifeMax < 400)) {
        RaiseLife(player, 20, AchievementHelperID::Special::ConsumeHeart);
    }
}

void ItemCheck_UseLifeFruit(Player& player, Item& sItem) {
    if (TryUse(player, sItem, ItemID::LifeFruit, player.statLifeMax >= 400 && player.statLifeMax < 500)) {
        RaiseLife(player, 5, AchievementHelperID::Special::ConsumeFruit);
    }
}

void ItemCheck_UseManaCrystal(Player& player, Item& sItem) {
    if (!TryUse(player, sItem, ItemID::ManaCrystal, player.statManaMax < 200)) {
        return;
    }
    player.statManaMax += 20;
    player.statManaMax2 += 20;
    player.statMana += 20;
    if (IsLocalPlayer(player)) {
        player.ManaEffect(20);
    }
    AchievementsHelper::HandleSpecialEvent(player, AchievementHelperID::Special::ConsumeStar);
}

void ItemCheck_UseDemonHeart(Player& player, Item& sItem) {
    if (Main::expertMode()) {
        UseUnlockItem(player, sItem, ItemID::DemonHeart, player.extraAccessory);
    }
}

void ItemCheck_UseMinecartPowerUp(Player& player, Item& sItem) {
    if (!TryUse(player, sItem, ItemID::MinecartPowerup)) {
        return;
    }
    if (!player.unlockedSuperCart) {
        Unlock(player, player.unlockedSuperCart);
    }
    player.QuickSpawnItem(player.GetItemSource_OpenItem(sItem.type), ItemID::MinecartMech);
}

void ItemCheck_UseTorchGodsFavor(Player& player, Item& sItem) {
    if (!TryUse(player, sItem, ItemID::TorchGodsFavor, !player.unlockedBiomeTorches)) {
        return;
    }
    player.SetUsingBiomeTorches(true);
    Unlock(player, player.unlockedBiomeTorches);
    AchievementsHelper::HandleSpecialEvent(player, AchievementHelperID::Special::GainTorchGodsFavor);
    if (Main::LogicHost()) {
        NPC torchGod;
        torchGod.SetDefaults(NPCID::TorchGod);
        Main::BestiaryTracker.Kills.RegisterKill(torchGod);
    }
    Send(NetMessage::DeedDone{.doer = player.whoAmI, .deed = NetMessage::WorldDeed::DefeatTorchGod});
}

void ItemCheck_UseArtisanLoaf(Player& player, Item& sItem) {
    UseUnlockItem(player, sItem, ItemID::ArtisanLoaf, player.ateArtisanBread);
}

void ItemCheck_UseCombatBook(Player& player, Item& sItem) {
    if (TryUse(player, sItem, ItemID::CombatBook, !NPC::combatBookWasUsed)) {
        UnlockForWorld(player, NPC::combatBookWasUsed, "Misc.CombatBookUsed", WorldRequest::CombatBook);
    } else if (TryUse(player, sItem, ItemID::CombatBookVolumeTwo, !NPC::combatBookVolumeTwoWasUsed)) {
        UnlockForWorld(player, NPC::combatBookVolumeTwoWasUsed, "Misc.CombatBookVolumeTwoUsed",
                       WorldRequest::CombatBookVolumeTwo);
    }
}

void ItemCheck_UsePeddlersSatchel(Player& player, Item& sItem) {
    if (TryUse(player, sItem, ItemID::PeddlersSatchel, !NPC::peddlersSatchelWasUsed)) {
        UnlockForWorld(player, NPC::peddlersSatchelWasUsed, "Misc.PeddlersSatchelUsed", WorldRequest::PeddlersSatchel);
    }
}

void ItemCheck_UsePetLicenses(Player& player, Item& sItem) {
    LicenseOrExchangePet(player, sItem, ItemID::LicenseCat, NPC::boughtCat, NPCID::TownCat, "Misc.LicenseCatUsed",
                         WorldRequest::Cat);
    LicenseOrExchangePet(player, sItem, ItemID::LicenseDog, NPC::boughtDog, NPCID::TownDog, "Misc.LicenseDogUsed",
                         WorldRequest::Dog);
    LicenseOrExchangePet(player, sItem, ItemID::LicenseBunny, NPC::boughtBunny, NPCID::TownBunny,
                         "Misc.LicenseBunnyUsed", WorldRequest::Bunny);
}

void ItemCheck_UseShimmerPermanentItems(Player& player, Item& sItem) {
    UseUnlockItem(player, sItem, ItemID::AegisCrystal, player.usedAegisCrystal);
    UseUnlockItem(player, sItem, ItemID::AegisFruit, player.usedAegisFruit);
    UseUnlockItem(player, sItem, ItemID::ArcaneCrystal, player.usedArcaneCrystal);
    UseUnlockItem(player, sItem, ItemID::GalaxyPearl, player.usedGalaxyPearl);
    UseUnlockItem(player, sItem, ItemID::GummyWorm, player.usedGummyWorm);
    UseUnlockItem(player, sItem, ItemID::Ambrosia, player.usedAmbrosia);
}

} // namespace sod
