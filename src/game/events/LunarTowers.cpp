/*
 * Raises the four towers, tracks which of them stand, and starts the countdown to the Moon Lord
 * when none is left. TriggerLunarApocalypse places the towers and sets the shared state in NPC,
 * UpdateLunarApocalypse clears the flags of those that are gone, and StartImpendingDoom closes the
 * event. LunarApocalypseIsUp gates both the update and the news.
 */
#include "game/events/LunarTowers.h"
#include "content/localization/Language.h"

#include "base/utils/AnyOf.h"
#include "content/ids/Limits.h"
#include "content/ids/MessageID.h"
#include "content/ids/NPCID.h"
#include "content/localization/LegacyTexts.h"
#include "framework/services/NetMode.h"
#include "game/entities/EntitySource.h"
#include "game/entities/NPC.h"
#include "game/entities/NPCPool.h"
#include "game/state/GameRandom.h"
#include "game/state/NetMessage.h"
#include "game/state/TileSize.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/world/WorldEvents.h"
#include "game/world/collision/SolidQueries.h"
#include "game/world/editing/TileVisibility.h"
#include "game/world/tiles/Cells.h"

namespace sod::WorldGen {
namespace {

/// By how many have fallen.
constexpr const char* kTowerNews[] = {MiscText::TowersDescend, MiscText::FirstTowerFalls, MiscText::SecondTowerFalls,
                                      MiscText::ThirdTowerFalls, MiscText::LastTowerFalls};

// Ties a tower's NPC type to its flag and shield strength in NPC. The pointers make a copied Tower
// refer to the same state.
struct Tower {
    int type;
    bool* stands;
    int* shield;
};

constexpr Tower kTowers[] = {
    {NPCID::LunarTowerSolar, &NPC::TowerActiveSolar, &NPC::ShieldStrengthTowerSolar},
    {NPCID::LunarTowerVortex, &NPC::TowerActiveVortex, &NPC::ShieldStrengthTowerVortex},
    {NPCID::LunarTowerNebula, &NPC::TowerActiveNebula, &NPC::ShieldStrengthTowerNebula},
    {NPCID::LunarTowerStardust, &NPC::TowerActiveStardust, &NPC::ShieldStrengthTowerStardust},
};

// Ranges from 0 to 4 and serves as the index into kTowerNews, which has a text for each count.
int FallenTowers() {
    return ToInt(std::ranges::count_if(kTowers, [](const Tower& tower) { return !*tower.stands; }));
}

// Tests four points, 10 tiles to either side at the given row and 20 tiles above it, so that the
// upper part is considered as well as the base.
bool IsUnseen(int x, int y) {
    return !PlayerLOS(x - 10, y) && !PlayerLOS(x + 10, y) && !PlayerLOS(x - 10, y - 20) && !PlayerLOS(x + 10, y - 20);
}

// With both special modes on, it tries a single random row from the surface down, without a test
// for solid tiles; if a player sees it, RaiseTower tries another column. Otherwise it climbs from
// the surface to row 101, looking for an unseen space 21 tiles wide and 36 high.
std::optional<int> FindTowerRow(int x) {
    if (Main::remixWorld && Main::getGoodWorld) {
        const int y = Main::rand().Next(ToInt(Main::worldSurface), Main::maxTilesY - 350);
        return IsUnseen(x, y) ? std::optional(y) : std::nullopt;
    }
    for (int y = ToInt(Main::worldSurface); y > 100; y--) {
        if (!Collision::SolidTiles(x - 10, x + 10, y - 20, y + 15) && IsUnseen(x, y)) {
            return y;
        }
    }
    return std::nullopt;
}

void RaiseTower(int type, int column) {
    for (int attempt = 0; attempt < 30; attempt++) {
        const int x = column + Main::rand().Next(-100, 101);
        if (const auto y = FindTowerRow(x)) {
            const int slot = NPC::NewNPC(EntitySource_WorldEvent(), x * kTileSize, *y * kTileSize, type);
            if (slot < Main::maxNPCs && Main::NetHost()) {
                NetMessage::SendData(MessageID::SyncNPC, -1, -1, {}, slot);
            }
            return;
        }
    }
    // After 30 failed tries the tower goes 40 tiles above the surface, with no test of tiles or
    // sight. Without it, the next update would count the tower as fallen.
    NPC::NewNPC(EntitySource_WorldEvent(), column * kTileSize, (ToInt(Main::worldSurface) - 40) * kTileSize, type);
}

void GetRidOfCultists() {
    for (int slot = 0; slot < Main::maxNPCs; slot++) {
        NPC& npc = Main::npc[slot];
        if (npc.active && IsAnyOf(npc.type, {NPCID::CultistTablet, NPCID::CultistDevote, NPCID::CultistArcherBlue})) {
            npc.active = false;
            NetMessage::SendData(MessageID::SyncNPC, -1, -1, {}, slot);
        }
    }
}

} // namespace

void TriggerLunarApocalypse() {
    List<Tower> unplaced(std::begin(kTowers), std::end(kTowers));
    List<int> order;
    // Draws without putting back, so each tower gets exactly one place in the random order.
    while (!unplaced.empty()) {
        const int index = Main::rand().Next(unplaced.Count());
        order.Add(unplaced[index].type);
        unplaced.RemoveAt(index);
    }
    for (int place = 0; place < order.Count(); place++) {
        // In a world 4200 tiles wide the columns are 840, 1680, 2520 and 3360, and RaiseTower
        // shifts each by up to 100.
        RaiseTower(order[place], Main::maxTilesX / 5 * (place + 1));
    }

    for (const Tower& tower : kTowers) {
        *tower.stands = true;
        *tower.shield = NPC::ShieldStrengthTowerMax();
    }
    NPC::LunarApocalypseIsUp = true;
    NetMessage::SendData(MessageID::UpdateTowerShieldStrengths);
    // Comes after the flags are set: the message is silent while the event is down, and it counts
    // the standing towers to choose its text.
    MessageLunarApocalypse();
}

void UpdateLunarApocalypse() {
    if (!NPC::LunarApocalypseIsUp) {
        return;
    }
    // A flag only ever goes from true to false here, so a fallen tower stays fallen even if an NPC
    // of its type appears later.
    for (const Tower& tower : kTowers) {
        *tower.stands = *tower.stands && NPC::AnyNPCs(tower.type);
    }
    // While a Moon Lord is alive the event stays up, and the next call tests this again.
    if (FallenTowers() == std::ssize(kTowers) && !NPC::AnyNPCs(NPCID::MoonLordCore)) {
        StartImpendingDoom(3600);
    }
}

void MessageLunarApocalypse() {
    if (NPC::LunarApocalypseIsUp) {
        Main::Announce(Language::GetText(kTowerNews[FallenTowers()]), Main::kInvasionAnnouncement);
    }
}

void StartImpendingDoom(int countdownTime) {
    // Keeps the next UpdateLunarApocalypse from starting the countdown over again.
    NPC::LunarApocalypseIsUp = false;
    NPC::MoonLordCountdown = NPC::MaxMoonLordCountdown = countdownTime;
    NetMessage::SendData(MessageID::MoonlordHorror);
    Main::Announce(Language::GetText(MiscText::DoomIsNear));
    if (Main::LogicHost()) {
        GetRidOfCultists();
    }
}

} // namespace sod::WorldGen
