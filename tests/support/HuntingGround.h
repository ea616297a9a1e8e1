#pragma once

#include "content/ids/Limits.h"
#include "content/ids/TileID.h"
#include "game/entities/NPCPool.h"
#include "game/entities/ProjectilePool.h"
#include "game/state/FrameState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/WorldTime.h"
#include "support/BootedGame.h"
#include "support/Hero.h"

namespace sod {

/// A night on a level floor above the surface line. The player stands still on it, and only the creatures move.
class HuntingGround : public HeroTest {
protected:
    static constexpr int kFloorRow = 100;
    static constexpr int kHeroColumn = 200;

    HuntingGround() {
        InitializeGameData();
        SmallWorld::Fill(20, kFloorRow, 360, 3, TileID::Stone);
        Main::dayTime = false;
        Main::maxActivePlayers = 1;
        hero.SetBottom(Feet(0, 0));
        Main::screenWidth() = 1920;
        Main::screenHeight() = 1080;
        Main::screenPosition() = hero.Center() - Vector2(960, 540);
    }

    /// A point so many tiles to the right of the player's first place, and so many above the floor.
    static Vector2 Feet(int right, int up) { return {(kHeroColumn + right) * 16 + 8, (kFloorRow - up) * 16}; }

    /// A column of stone standing on the floor.
    static void Pillar(int right, int height) {
        SmallWorld::Fill(kHeroColumn + right, kFloorRow - height, 1, height, TileID::Stone);
    }

    static NPC& Spawn(int type, int right, int up = 0) {
        const Point feet = Feet(right, up).ToPoint();
        return Main::npc[NPC::NewNPC(NPC::GetSpawnSourceForNaturalSpawn(), feet.X, feet.Y, type)];
    }

    static void Run(int ticks) {
        for (int tick = 0; tick < ticks; ++tick) {
            for (int slot = 0; slot < Main::maxNPCs; ++slot) {
                if (Main::npc[slot].active) {
                    Main::npc[slot].UpdateNPC(slot);
                }
            }
        }
    }

    /// The ticks that it took for `done` to hold, or nothing.
    static std::optional<int> RunUntil(int limit, const std::function<bool()>& done) {
        for (int tick = 1; tick <= limit; ++tick) {
            Run(1);
            if (done()) {
                return tick;
            }
        }
        return std::nullopt;
    }

    /// How many projectiles of a type have been fired; they do not fly.
    static int Shots(int type) {
        int count = 0;
        for (int slot = 0; slot < Main::maxProjectiles; ++slot) {
            count += Main::projectile[slot].active && Main::projectile[slot].type == type;
        }
        return count;
    }

    bool Touches(const NPC& npc) const { return npc.Hitbox().Intersects(hero.Hitbox()); }
};

} // namespace sod
