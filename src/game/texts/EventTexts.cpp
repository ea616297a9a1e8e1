/*
 * Builds announcements as NetworkText, a key plus arguments that may be NetworkText themselves, so
 * no finished sentence is put together here. A death message nests one random generic text inside
 * a text that names the killer, and falls back to a table of causes when there is no killer. A
 * wave message puts the wave's name first and the enemies' names after it.
 */
#include "game/texts/EventTexts.h"

#include "content/ids/Limits.h"
#include "content/localization/Language.h"
#include "content/localization/Names.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "game/state/GameRandom.h"
#include "game/state/WorldInfo.h"

namespace sod::Lang {
namespace {

struct Cause {
    const char* key;
    /// The key is followed by a number from 1 up to this, if there is more than one wording.
    int wordings = 0;
};

/// Deaths without a killer, by the number that travels in a death reason.
constexpr Array<Cause, 20> kCauses{{
    {"DeathText.Fell_", 9},
    {"DeathText.Drowned_", 7},
    {"DeathText.Lava_", 5},
    {"DeathText.Default"},
    {"DeathText.Slain"},
    {"DeathText.Petrified_", 4},
    {"DeathText.Stabbed"},
    {"DeathText.Suffocated_", 2},
    {"DeathText.Burned_", 4},
    {"DeathText.Poisoned"},
    {"DeathText.Electrocuted_", 4},
    {"DeathText.TriedToEscape"},
    {"DeathText.WasLicked_", 2},
    {"DeathText.Teleport_1"},
    {"DeathText.Teleport_2_Male"},
    {"DeathText.Teleport_2_Female"},
    {"DeathText.Inferno"},
    {"DeathText.DiedInTheDark"},
    {"DeathText.Starved_", 3},
    {"DeathText.Space_", 5},
}};
constexpr int kPlainDeath = 3;
constexpr int kSlain = 4;
constexpr int kLostInSpace = 19;
constexpr int kUnknownCause = 255;

// Only the victim's name goes into most causes. An index outside the table, such as the -1 that
// stands for no cause, gives the empty text, while 255 is shown as slain.
NetworkText DeathWithoutKiller(int other, const std::string& victim, const NetworkText& generic) {
    const int index = other == kUnknownCause ? kSlain : other;
    if (!kCauses.IndexInRange(index)) {
        return NetworkText::Empty;
    }
    std::string key = kCauses[index].key;
    if (kCauses[index].wordings > 0) {
        // Next(9) gives 0 to 8, so a fall picks from "DeathText.Fell_1" to "DeathText.Fell_9".
        key += std::to_string(Main::rand().Next(kCauses[index].wordings) + 1);
    }
    // The plain death wraps the generic text, which already holds the victim and the world, so it
    // takes no name of its own.
    switch (index) {
    case kPlainDeath:
        return NetworkText::FromKey(key, generic);
    case kLostInSpace:
        return NetworkText::FromKey(key, victim, Main::worldName);
    default:
        return NetworkText::FromKey(key, victim);
    }
}

NetworkText WaveName(int wave) {
    if (wave == 1) {
        return NetworkText::FromKey("Game.FirstWave");
    }
    return wave == -1 ? NetworkText::FromKey("Game.FinalWave") : NetworkText::FromKey("Game.Wave", wave);
}

} // namespace

NetworkText CreateDeathMessage(const std::string& deadPlayerName, int plr, int npc, int proj, int other, int projType,
                               int plrItemType) {
    const NetworkText generic =
        Language::RandomFromCategory("DeathTextGeneric").ToNetworkText(deadPlayerName, Main::worldName);
    const NetworkText projectile = GetProjectileName(projType).ToNetworkText();

    // The order of these checks is the priority: a player is blamed before an NPC, and an NPC
    // before a projectile. A player slot out of range falls through to the next check.
    if (plr >= 0 && plr < Main::maxPlayers) {
        // The item is named only if no projectile did the killing, and a negative item type leaves
        // its place empty.
        const NetworkText item = plrItemType >= 0 ? GetItemName(plrItemType).ToNetworkText() : NetworkText::Empty;
        return NetworkText::FromKey("DeathSource.Player", generic, Main::player[plr].name,
                                    proj >= 0 ? projectile : item);
    }
    if (npc >= 0) {
        return NetworkText::FromKey("DeathSource.NPC", generic, Main::npc[npc].GetGivenOrTypeNetName());
    }
    if (proj >= 0) {
        return NetworkText::FromKey("DeathSource.Projectile", generic, projectile);
    }
    return DeathWithoutKiller(other, deadPlayerName, generic);
}

NetworkText GetInvasionWaveText(int wave, const List<int>& npcIds) {
    std::vector<NetworkText> parts{WaveName(wave)};
    for (const int type : npcIds) {
        parts.push_back(GetNPCName(type).ToNetworkText());
    }
    // The number in the key counts the enemies without the wave's name: two enemies use
    // "Game.InvasionWave_Type2" with three arguments.
    return NetworkText::FromKey(fmt::format("Game.InvasionWave_Type{}", npcIds.Count()), parts);
}

} // namespace sod::Lang
