#pragma once

#include <string>

namespace sod {

class NPC;

// What town NPCs say. `npc` is the speaker. Main thread only.
namespace Lang {

// Each of these is a random line that suits the state of the world.
std::string AnglerQuestCountChat(const NPC& npc);
std::string GolferChat(const NPC& npc);
std::string BestiaryGirlChat(const NPC& npc);
std::string PrincessChat(const NPC& npc);
std::string CatChat(const NPC& npc);
std::string DogChat(const NPC& npc);
std::string BunnyChat(const NPC& npc);
std::string SlimeChat(const NPC& npc);
std::string BartenderChat(const NPC& npc);
std::string DyeTraderQuestChat(bool gotDye = false);

/// The first time, hands the local player some medals; after that, gives his lessons in turn.
std::string BartenderHelpText(const NPC& npc);
/// Today's quest, whose fish it also shows in the chat box; or thanks; or word that there is no more to do today.
std::string AnglerQuestChat(bool turnIn = false);
/// How much of the world is hallowed, corrupt or crimson.
std::string GetDryadWorldStatusDialog(bool& worldIsEntirelyPure);
/// Style 1 is the banner of a room that is only reserved.
std::string GetNPCHouseBannerText(const NPC& npc, int bannerStyle);
std::string GetRandomGameTitle();

} // namespace Lang
} // namespace sod
