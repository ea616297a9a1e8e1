/*
 * Picks the lines that town NPCs speak, mostly by gathering the localized texts whose keys share a
 * prefix, dropping those that cannot be filled in at present, and formatting one of the rest. The
 * values to fill in come from CreateDialogSubstitutionObject, which rebuilds one shared object, so
 * a reference to it reflects the latest call. Other lines have a fixed key chosen from siege
 * progress, the angler's quest or the spread of hallow and evil. Some calls do more than return
 * text: the bartender's help hands out medals and moves an index on, and the angler's quest sets
 * the chat's corner item.
 */
#include "game/texts/Chatter.h"
#include "content/ids/ItemUseIDs.h"

#include "content/ids/IdNames.h"
#include "content/localization/Language.h"
#include "framework/services/NetMode.h"
#include "game/entities/Item.h"
#include "game/entities/NPC.h"
#include "game/entities/PlayerPool.h"
#include "game/state/EventsUnderWay.h"
#include "game/state/GameRandom.h"
#include "game/state/InterfaceState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/NetMessage.h"
#include "game/state/WorldInfo.h"
#include "game/state/WorldProgress.h"
#include "game/texts/Dialogue.h"

namespace sod::Lang {
namespace {

constexpr int kWelcomeMedals = 10;

// The family is a key prefix, and its closing dot matters: without it, a longer family name that
// begins the same way would match too. The substitutions serve twice, first to rule out lines that
// cannot be formatted and then to fill in the chosen one.
std::string RandomLine(std::string family, const SubstitutionsObject& substitutions) {
    return Language::SelectRandom(CreateDialogFilter(std::move(family), substitutions)).FormatWith(substitutions);
}

// Rebuilds the shared substitutions for this speaker, so that a line which depends on Homeless is
// judged by the NPC who says it.
std::string RandomLine(std::string family, const NPC& speaker) {
    return RandomLine(std::move(family), CreateDialogSubstitutionObject(&speaker));
}

// The result becomes part of a localization key in SlimeChat, so these words must match the key
// names and are not for display.
const char* SlimeColour(int type) {
    constexpr Array<const char*, 7> kColours{"Green", "Old", "Purple", "Rainbow", "Red", "Yellow", "Copper"};
    // Ties the length of the table to the ids: seven names cover Green at index 0 to Copper at
    // index 6. Only the two ends are checked, so the names between them must be kept in id order
    // by hand.
    static_assert(NPCID::TownSlimeGreen + kColours.Length() - 1 == NPCID::TownSlimeCopper);
    const int index = type - NPCID::TownSlimeGreen;
    // A type outside the run, below or above it, falls back to Blue, which has no entry in the
    // table.
    return kColours.IndexInRange(index) ? kColours[index] : "Blue";
}

// Tests the highest tier first, because a world that has beaten tier 3 may have the flags of the
// lower tiers set as well and should get the line for its best result.
const char* SiegeProgressKey() {
    if (SiegeEvent::DownedInvasionT3) {
        return "BartenderSpecialText.AfterSiegeTier3";
    }
    if (SiegeEvent::DownedInvasionT2) {
        return "BartenderSpecialText.AfterSiegeTier2";
    }
    return SiegeEvent::DownedInvasionT1 ? "BartenderSpecialText.AfterSiegeTier1"
                                        : "BartenderSpecialText.BeforeSiegeTier1";
}

void GiveWelcomeMedals(Player& player) {
    Item medals;
    medals.SetDefaults(ItemID::DefenderMedal);
    medals.stack = kWelcomeMedals;
    medals.position = player.Center();
    // Returns what did not fit. With room for only 6 of the 10 medals, rest.stack is 4, and those
    // 4 are dropped at the player so that a full inventory loses none.
    const Item rest = player.GetItem(player.whoAmI, medals, GetItemSettings::NPCEntityToPlayerInventorySettings);
    if (rest.stack > 0) {
        player.QuickSpawnItem(player.GetItemSource_Misc(ItemSourceID::None), rest.type, rest.stack);
    }
}

// Chooses the text by which of the three shares are above zero. The tests go from three kinds to
// two to one, so each later case can take the missing kinds as absent; testing a single kind
// earlier would hide the others. The world's name is the first argument to each text, followed by
// the shares in the order hallow, corruption, crimson.
std::string WorldStatus(int hallow, int corruption, int crimson) {
    const auto status = [](const char* key, auto... shares) {
        return Language::GetTextValue(key, Main::worldName, shares...);
    };
    if (hallow > 0 && corruption > 0 && crimson > 0) {
        return status("DryadSpecialText.WorldStatusAll", hallow, corruption, crimson);
    }
    if (hallow > 0 && corruption > 0) {
        return status("DryadSpecialText.WorldStatusHallowCorrupt", hallow, corruption);
    }
    if (hallow > 0 && crimson > 0) {
        return status("DryadSpecialText.WorldStatusHallowCrimson", hallow, crimson);
    }
    if (corruption > 0 && crimson > 0) {
        return status("DryadSpecialText.WorldStatusCorruptCrimson", corruption, crimson);
    }
    if (corruption > 0) {
        return status("DryadSpecialText.WorldStatusCorrupt", corruption);
    }
    if (crimson > 0) {
        return status("DryadSpecialText.WorldStatusCrimson", crimson);
    }
    return hallow > 0 ? status("DryadSpecialText.WorldStatusHallow", hallow)
                      : status("DryadSpecialText.WorldStatusPure");
}

const char* WorldVerdictKey(int good, int evil) {
    // Balanced means that evil lies within a fifth of good, ends included. With good at 10, evil
    // from 8 to 12 is balanced, 7 falls through to the fairy tale, 13 to the work line and 31 to
    // the grim one.
    if (evil >= good * 0.8 && evil <= good * 1.2) {
        return "DryadSpecialText.WorldDescriptionBalanced";
    }
    if (evil <= good) {
        return "DryadSpecialText.WorldDescriptionFairyTale";
    }
    if (evil > good + 20) {
        return "DryadSpecialText.WorldDescriptionGrim";
    }
    // Here evil exceeds good by more than a fifth but by no more than 20. With good at 3, an evil
    // of 5 is still close, while 6 calls for work.
    return evil < 6 ? "DryadSpecialText.WorldDescriptionClose" : "DryadSpecialText.WorldDescriptionWork";
}

} // namespace

std::string AnglerQuestCountChat(const NPC& npc) {
    return RandomLine("AnglerQuestChatter.", npc);
}

std::string GolferChat(const NPC& npc) {
    return RandomLine("GolferChatter.", npc);
}

std::string BestiaryGirlChat(const NPC& npc) {
    return RandomLine(NPC::ShouldBestiaryGirlBeLycantrope() ? "BestiaryGirlLycantropeChatter." : "BestiaryGirlChatter.",
                      npc);
}

std::string PrincessChat(const NPC& npc) {
    return RandomLine("PrincessChatter.", npc);
}

std::string CatChat(const NPC& npc) {
    return RandomLine("CatChatter.", npc);
}

std::string DogChat(const NPC& npc) {
    return RandomLine("DogChatter.", npc);
}

std::string BunnyChat(const NPC& npc) {
    return RandomLine("BunnyChatter.", npc);
}

std::string SlimeChat(const NPC& npc) {
    return RandomLine(fmt::format("Slime{}Chatter.", SlimeColour(npc.type)), npc);
}

std::string BartenderChat(const NPC& npc) {
    const SubstitutionsObject& substitutions = CreateDialogSubstitutionObject(&npc);
    // Only a draw of 0 leads to the line about siege progress; the other draws give ordinary
    // chatter.
    if (Main::rand().Next(5) != 0) {
        return RandomLine("BartenderChatter.", substitutions);
    }
    return Language::GetTextValueWith(SiegeProgressKey(), substitutions);
}

std::string BartenderHelpText(const NPC& npc) {
    const SubstitutionsObject& substitutions = CreateDialogSubstitutionObject(&npc);
    Player& player = Main::LocalPlayer();
    // The log doubles as the mark that the welcome was given. It is set before the medals are
    // handed over, so later calls go straight to the lessons.
    if (player.bartenderQuestLog == 0) {
        player.bartenderQuestLog = 1;
        GiveWelcomeMedals(player);
        return Language::GetTextValueWith("BartenderSpecialText.FirstHelp", substitutions);
    }

    // Only lessons that can be formatted now are listed, so the list may be longer or shorter than
    // at the last call, and the saved index may point to another lesson or past the end.
    const List<LocalizedText> lessons = Language::FindAll(CreateDialogFilter("BartenderHelpText.", substitutions));
    // Has to come before the index is used, since resetting it to 0 would not help with an empty
    // list.
    if (lessons.Count() == 0) {
        return {};
    }
    if (Main::BartenderHelpTextIndex >= lessons.Count()) {
        Main::BartenderHelpTextIndex = 0;
    }
    // Leaves the index one past the lesson just given, possibly equal to the count. With three
    // lessons the calls use 0, 1 and 2, and the fourth finds 3 and starts again at 0.
    return lessons[Main::BartenderHelpTextIndex++].FormatWith(substitutions);
}

std::string DyeTraderQuestChat(bool gotDye) {
    const SubstitutionsObject& substitutions = CreateDialogSubstitutionObject();
    const List<LocalizedText> lines = Language::FindAll(
        CreateDialogFilter(gotDye ? "DyeTraderSpecialText.HasPlant" : "DyeTraderSpecialText.NoPlant", substitutions));
    return lines.Count() != 0 ? Main::rand().NextFromList(lines).FormatWith(substitutions) : std::string();
}

std::string AnglerQuestChat(bool turnIn) {
    const SubstitutionsObject& substitutions = CreateDialogSubstitutionObject();
    // Handing in the fish takes precedence over the quest being finished, so the thanks are given
    // even if the finished flag is already set. This path leaves the chat's corner item as it was.
    if (turnIn || Main::anglerQuestFinished()) {
        return RandomLine(turnIn ? "AnglerQuestText.TurnIn_" : "AnglerQuestText.NoQuest_", substitutions);
    }
    const int fish = Main::anglerQuestItemNetIDs[Main::anglerQuest];
    Main::npcChatCornerItem() = fish;
    // The key is built from the item's id name, not its translated one, so each quest fish needs a
    // text under exactly that name.
    return Language::GetTextValueWith("AnglerQuestText.Quest_" + ItemID::Search().GetName(fish), substitutions);
}

std::string GetDryadWorldStatusDialog(bool& worldIsEntirelyPure) {
    const int good = WorldGen::tGood;
    const int evil = WorldGen::tEvil + WorldGen::tBlood;
    const std::string status = WorldStatus(good, WorldGen::tEvil, WorldGen::tBlood);
    // Written on every call, whatever the caller passed in. A pure world gets no verdict, because
    // 0 against 0 would count as balanced. For shares of 5 hallow, 3 corruption and 2 crimson,
    // evil is 5 and the verdict is balanced.
    worldIsEntirelyPure = good == 0 && evil == 0;
    return worldIsEntirelyPure ? status : status + " " + Language::GetTextValue(WorldVerdictKey(good, evil));
}

std::string GetNPCHouseBannerText(const NPC& npc, int bannerStyle) {
    return bannerStyle == 1 ? Language::GetTextValue("Game.ReservedForNPC", npc.FullName()) : npc.FullName();
}

std::string GetRandomGameTitle() {
    return Language::RandomFromCategory("GameTitle").Value();
}

} // namespace sod::Lang
