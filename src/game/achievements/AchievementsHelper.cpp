/*
 * Passes deeds in the game on to two receivers: the achievements of the local user concerned, and
 * the platform's awards. Deeds of one player go through ReportFor, which finds the user behind
 * that player, while progression events go to all local users. Kills and events are also sent over
 * the network, so that other machines can credit their own players.
 */
#include "game/achievements/AchievementsHelper.h"

#include "content/ids/MessageID.h"
#include "framework/platform/users/LocalUsers.h"
#include "framework/services/NetMode.h"
#include "game/achievements/AchievementManager.h"
#include "game/achievements/PlatformAwardNotifier.h"
#include "game/entities/NPC.h"
#include "game/entities/PlayerPool.h"
#include "game/items/recipes/Recipe.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/NetMessage.h"

namespace sod {
namespace {

/// Reports to whoever plays the player on this device.
void ReportFor(const Player& player, AchievementReport report, int id) {
    // The current user's achievements are at hand. Anyone else on this device needs RunAs, so that
    // Main::Achievements() is asked for while that user is the current one. A player with no local
    // user is ignored.
    if (player.whoAmI == Main::myPlayer()) {
        Main::Achievements().Report(report, id);
    } else if (LocalUser* user = UserManagement::FindLocalUserByPlayer(player)) {
        Main::RunAs(*user, [=] { Main::Achievements().Report(report, id); });
    }
}

// Translates the few progression events that also count as platform awards; the others give an
// empty result, and NotifyProgressionEvent then skips the awards.
std::optional<eTrigger> TriggerOf(int progressionEvent) {
    switch (progressionEvent) {
    case AchievementHelperID::Events::DayStart:
        return eTrigger::Sunrise;
    case AchievementHelperID::Events::BloodMoonEnd:
        return eTrigger::SunriseAfterBloodMoon;
    case AchievementHelperID::Events::NPCMovedIn:
        return eTrigger::HouseGuide;
    case AchievementHelperID::Events::StartHardmode:
        return eTrigger::UnlockedHardMode;
    case AchievementHelperID::Events::InvasionDefeatedGoblins:
        return eTrigger::KilledGoblinArmy;
    case AchievementHelperID::Events::HousedAllNPCs:
        return eTrigger::HousedAllNPCs;
    default:
        return {};
    }
}

} // namespace

void AchievementsHelper::NotifyTileDestroyed(Player& player, int tileType) {
    if (!Main::gameMenu() && CurrentlyMining) {
        ReportFor(player, AchievementReport::TileDestroyed, tileType);
    }
}

void AchievementsHelper::NotifyItemPickup(Player& player, const Item& item) {
    ReportFor(player, AchievementReport::ItemPickup, item.netID);
    PlatformAwardNotifierUtility::NoteItemPickedUpForPlayer(player, item.netID);
}

void AchievementsHelper::NotifyItemCraft(const Recipe& recipe) {
    const Player& player = Main::LocalPlayer();
    ReportFor(player, AchievementReport::ItemCraft, recipe.createItem.netID);
    PlatformAwardNotifierUtility::NoteCraft(player, recipe);
}

void AchievementsHelper::NotifyNPCKilled(NPC& npc) {
    // Of those who share the screen, the one who fought it need not be the current one.
    for (const auto& user : UserManagement::LocalUsers) {
        // The interaction flags are indexed by player slot, so each user's own slot is looked up
        // rather than Main::myPlayer().
        if (const int own = user->GameState->myPlayer; Main::LogicClient() && npc.playerInteraction[own]) {
            NotifyNPCKilledDirect(Main::player[own], npc.netID);
        }
    }
    for (int player = 0; player < Main::maxPlayers; player++) {
        // One message for each player who took part, carrying the NPC's net id; those who never
        // touched it get none.
        if (npc.playerInteraction[player]) {
            NetMessage::SendData(MessageID::AchievementMessageNPCKilled, player, -1, {}, npc.netID);
        }
    }
}

void AchievementsHelper::NotifyNPCKilledDirect(Player& player, int npcNetID) {
    ReportFor(player, AchievementReport::NPCKilled, npcNetID);
    PlatformAwardNotifierUtility::NoteKill(player, npcNetID);
}

void AchievementsHelper::NotifyProgressionEvent(int eventID) {
    if (Main::NetHost()) {
        NetMessage::SendData(MessageID::AchievementMessageEventHappened, -1, -1, {}, eventID);
    }
    // Without local users the loop below has nobody to visit, so the event is reported once to the
    // current achievements.
    if (UserManagement::LocalUsers.empty()) {
        Main::Achievements().Report(AchievementReport::ProgressionEvent, eventID);
    }
    Main::ForEachLocalUser([=] { Main::Achievements().Report(AchievementReport::ProgressionEvent, eventID); });
    if (const std::optional<eTrigger> trigger = TriggerOf(eventID)) {
        PlatformAwardNotifierUtility::NoteTriggerForAllLocalUsers(*trigger);
    }
}

} // namespace sod
