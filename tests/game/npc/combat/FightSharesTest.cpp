#include "game/npc/combat/FightShares.h"

#include "content/ids/NPCID.h"
#include "game/entities/PlayerPool.h"
#include "game/net/Reach.h"
#include "game/state/FrameState.h"
#include "game/world/wiring/SignalBills.h"
#include "support/CreatureYard.h"

namespace sod {
namespace {

using FightSharesTest = CreatureYard;

TEST_F(FightSharesTest, WhatFallsIsSharedByThoseWhoHaveFoughtInSight) {
    enum { Ann, Ben, Late, Far };
    const ScopedValue hosting(Main::netMode, Main::kHostOnly);
    const ScopedValue players(Main::maxActivePlayers, 4);
    const ScopedValue clock(Main::GameUpdateCount, 10'000u);
    NPC& boss = Spawn(NPCID::KingSlime);
    const auto strike = [&boss](int slot, float distance) {
        Main::player[slot].SetCenter(boss.Center() + Vector2(distance, 0));
        boss.PlayerInteraction(slot);
    };
    strike(Far, 1300);
    for (int second = 0; second < 30; second++) {
        strike(Ann, 100);
        strike(Ben, -100);
        for (int tick = 0; tick < 60; tick++) {
            Main::GameUpdateCount++;
            Netplay::NoteJumps();
        }
    }
    strike(Late, 50);
    strike(Far, 1300);
    std::array<int, 4> won{};
    for (int draw = 0; draw < 1000; draw++) {
        won.at(DrawWinner(boss))++;
    }
    EXPECT_NEAR(won[Ann], 500, 100);
    EXPECT_NEAR(won[Ben], 500, 100);
    EXPECT_LT(won[Late], 10);
    EXPECT_EQ(won[Far], 0);
    const NPC& other = Spawn(NPCID::Zombie);
    EXPECT_EQ(DrawWinner(other), Wiring::payer) << "Nobody has struck it.";
    const ScopedValue striking(Wiring::payer, int{Far});
    EXPECT_EQ(DrawWinner(other), Wiring::kWorldPays) << "It falls to whoever is there.";
}

} // namespace
} // namespace sod
