#pragma once

#include "content/ids/ItemID.h"
#include "content/ids/TileID.h"
#include "game/entities/ItemPool.h"
#include "game/entities/NPCPool.h"
#include "game/state/FrameState.h"
#include "support/BootedGame.h"
#include "support/Hero.h"

namespace sod {

/// The local player on a stone floor, with the game's tables filled, for creatures to be spawned beside.
class CreatureYard : public HeroTest {
protected:
    static constexpr int kFloorRow = 200;
    static constexpr int kFloor = kFloorRow * 16;
    /// A behaviour style that selects none, so that a creature only falls, slides and collides.
    static constexpr int kNoBehaviour = -1;

    CreatureYard() {
        InitializeGameData();
        SmallWorld::Fill(0, kFloorRow, Main::maxTilesX, 5, TileID::Stone);
        hero.SetBottom(Vector2(200 * 16, kFloor));
        Main::maxActivePlayers = Main::myPlayer() + 1;
    }

    /// A creature on the floor, some pixels to the right of the player.
    NPC& Spawn(int type, int offset = 160) { return Main::npc[NPC::NewNPC({}, 200 * 16 + offset, kFloor, type)]; }

    NPC& SpawnInert(int type, int offset = 160) {
        NPC& npc = Spawn(type, offset);
        npc.aiStyle = kNoBehaviour;
        return npc;
    }

    static void Run(int ticks) {
        for (int tick = 0; tick < ticks; tick++) {
            NPC::ClearFoundActiveNPCs();
            NPC::UpdateFoundActiveNPCs();
            for (int slot = 0; slot < Main::maxNPCs; slot++) {
                Main::npc[slot].UpdateNPC(slot);
            }
        }
    }

    static void Slay(NPC& npc) { npc.StrikeNPC(npc.life + npc.defense, 0, 0); }

    /// How many of an item lie in the world.
    static int Dropped(int itemType) {
        int count = 0;
        for (int slot = 0; slot < Main::maxItems; slot++) {
            count += Main::item[slot].active && Main::item[slot].type == itemType ? Main::item[slot].stack : 0;
        }
        return count;
    }

    static int DroppedCopper() {
        return Dropped(ItemID::CopperCoin) + 100 * Dropped(ItemID::SilverCoin) + 10'000 * Dropped(ItemID::GoldCoin) +
               1'000'000 * Dropped(ItemID::PlatinumCoin);
    }
};

} // namespace sod
