// The constellations by which the stardust pillar and its worm call their kind: marks joined by lines, the last of
// which turns into the creature.
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "game/entities/ProjectilePool.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/state/LocalUserGameState.h"

#include <queue>

namespace sod {
namespace {

/// The kinds that are still too few.
List<int> MissingKinds(int fewestWorms) {
    List<int> kinds;
    if (NPC::CountNPCS(NPCID::StardustCellBig) + NPC::CountNPCS(NPCID::StardustCellSmall) <= 1) {
        kinds.Add(NPCID::StardustCellBig);
    }
    if (NPC::CountNPCS(NPCID::StardustWormHead) <= fewestWorms) {
        kinds.Add(NPCID::StardustWormHead);
    }
    if (NPC::CountNPCS(NPCID::StardustJellyfishBig) == 0) {
        kinds.Add(NPCID::StardustJellyfishBig);
    }
    return kinds;
}

struct Star {
    Vector2 position;
    /// How many more stars its branch may have.
    int depth;
    int side;
    int level;
};

/// The line to the next star: up from the first, and then to and fro.
Vector2 LineFrom(const Star& star, int side) {
    const float bend = 0.5f - Main::rand().NextFloat();
    const float length = Main::rand().NextFloat();
    if (star.level == 0) {
        return Vector2(0, -100 - 100 * length).RotatedBy(ToDouble(bend * MathHelper::PiOver4));
    }
    const bool turnsBack = star.level % 2 != 0;
    const float turn = (turnsBack ? MathHelper::Pi : 0) + (bend + side * (turnsBack ? -1 : 1)) * MathHelper::PiOver4;
    return Vector2(0, -100 - 50 * length).RotatedBy(ToDouble(turn));
}

int PlaceMark(const NPC& caller, const Star& star, Vector2 line) {
    const float age = -10 * star.level;
    const float size = 0.5f + 0.5f * Main::rand().NextFloat();
    return Projectile::NewProjectile(caller.GetSpawnSource_ForProjectile(), star.position, line,
                                     ProjectileID::StardustTowerMark, 0, 0, Main::myPlayer(), age, size);
}

void DrawConstellation(const NPC& caller, Vector2 origin, int kind) {
    const int deepest = RandomBetween(3, 5);
    int branches = RandomBetween(0, 3);
    int lastMark = 0;
    std::queue<Star> stars;
    stars.push({origin, deepest, 0, 0});
    for (; !stars.empty(); stars.pop()) {
        const Star star = stars.front();
        const bool mayFork = star.level >= 1 && branches >= 1;
        const bool forks = mayFork && (RandomBetween(0, 2) != 0 || star.level == 1);
        const int twigDepth = forks ? Main::rand().Next(Max(1, star.depth)) : 0;
        branches -= forks;
        for (int twig = 0; twig <= static_cast<int>(forks); ++twig) {
            const int side = star.level == 0 ? (OneIn(2) ? -1 : 1) : twig == 0 ? star.side : -star.side;
            const int depth = (twig == 0 ? star.depth : twigDepth) - 1;
            const Vector2 line = LineFrom(star, side);
            const bool isEnd = depth < 0;
            lastMark = PlaceMark(caller, star, isEnd ? Vector2::Zero : line);
            if (star.level < deepest && star.depth > 0) {
                stars.push({isEnd ? star.position : star.position + line, depth, side, star.level + 1});
            }
        }
    }
    Main::projectile[lastMark].localAI[0] = kind;
}

} // namespace

void NPC::SpawnStardustMark_StardustTower() {
    const List<int> kinds = MissingKinds(1);
    float& wait = ai[1];
    if (kinds.Count() == 0) {
        wait = 30;
        return;
    }
    const int kind = Main::rand().NextFromList(kinds);
    wait = 30 * RandomBetween(5, 15);
    DrawConstellation(*this, Top() - Vector2(0, 120), kind);
}

void NPC::SpawnStardustMark_StardustWorm() {
    const List<int> kinds = MissingKinds(2);
    if (kinds.Count() > 0) {
        DrawConstellation(*this, Center(), Main::rand().NextFromList(kinds));
    }
}

} // namespace sod
