/*
 * Gives tests a cleared square in a small world, an owner with fixed stats, and helpers that fire
 * shots, place targets and read the outcome. A test usually calls Dummy and Fire, then Tick, then
 * Wounds or one of the counts. Tick updates the projectiles alone, so the creatures get no update
 * of their own between hits.
 */
#pragma once

#include "content/ids/NPCID.h"
#include "content/ids/TileID.h"
#include "game/entities/CreaturesNear.h"
#include "game/entities/ItemPool.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/ProjectilePool.h"
#include "game/state/FrameState.h"
#include "game/world/tiles/Tile.h"
#include "support/BootedGame.h"
#include "support/EnglishTexts.h"
#include "support/SmallWorld.h"

#include <gtest/gtest.h>

namespace sod {

/// Open air in which projectiles run their whole tick, far from their owner. Creatures stand still, and their immunity
/// never wears off. Places are given in pixels, and cells in tiles, from the corner of one cell.
class ShootingRange : public testing::Test {
protected:
    static constexpr int kX = 200;
    static constexpr int kY = 100;

    ShootingRange() {
        LoadEnglish();
        InitializeGameData();
        // Writes the square from -60 to 59 both ways and then switches it off, so the loop has to
        // cover the same cells as this call.
        SmallWorld::Fill(kX - 60, kY - 60, 120, 120, TileID::Dirt);
        for (int x = -60; x < 60; x++) {
            for (int y = -60; y < 60; y++) {
                Cell(x, y).active(false);
            }
        }
        Main::maxActivePlayers = 1;
        owner.active = true;
        owner.statLife = owner.statLifeMax2 = 1000;
        owner.meleeCrit = owner.rangedCrit = owner.magicCrit = 0;
        // That is 50 cells to the left, still within the cleared square.
        owner.SetCenter(At(-800, 0));
    }

    static Vector2 At(float x, float y) { return {kX * 16 + x, kY * 16 + y}; }
    static Tile Cell(int x, int y) { return Main::tile(kX + x, kY + y); }
    static void Fill(int x, int y, int width, int height, int type = TileID::Stone) {
        SmallWorld::Fill(kX + x, kY + y, width, height, type);
    }

    static Projectile& Fire(int type, Vector2 center, Vector2 velocity = {}, int damage = 100) {
        return Main::projectile[Projectile::NewProjectile({}, center, velocity, type, damage, 0)];
    }

    static void Tick(int ticks = 1) {
        for (int tick = 0; tick < ticks; tick++) {
            // Lives until the end of this tick's pass over the slots and is made anew for the next
            // tick.
            const CreaturesNear::StandingStill noCreatureMoves;
            for (int slot = 0; slot < Main::maxProjectiles; slot++) {
                Main::projectile[slot].Update(slot);
            }
            Main::GameUpdateCount++;
        }
    }

    static NPC& Dummy(Vector2 center, int type = NPCID::Zombie) {
        NPC& npc = Main::npc[NPC::NewNPC({}, ToInt(center.X), ToInt(center.Y), type)];
        npc.life = npc.lifeMax = 100000;
        npc.defense = 0;
        // NewNPC was given whole pixels, so this sets the exact centre, fractions included.
        npc.SetCenter(center);
        return npc;
    }

    static int Wounds(const NPC& npc) { return npc.lifeMax - npc.life; }

    static int CountOf(int type) {
        return ToInt(std::ranges::count_if(
            Main::projectile, [type](const Projectile& shot) { return shot.active && shot.type == type; }));
    }

    static int CountDropped(int type) {
        int count = 0;
        for (const Item& item : Main::item) {
            // Adds up stacks, not items: drops of 3 and 4 count as 7.
            count += item.active && item.type == type ? item.stack : 0;
        }
        return count;
    }

    SmallWorld world;
    Player& owner = Main::LocalPlayer();
};

} // namespace sod
