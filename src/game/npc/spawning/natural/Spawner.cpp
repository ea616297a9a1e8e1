// The natural spawner: each tick it gives the players a roll in turn, and the first to win one gets a creature.
#include "content/ids/MessageID.h"
#include "content/ids/NPCID.h"
#include "framework/services/NetMode.h"
#include "game/entities/PlayerPool.h"
#include "game/npc/shops/CoinLossRevengeSystem.h"
#include "game/npc/spawning/natural/SpawnChoice.h"
#include "game/npc/spawning/natural/SpawnRates.h"
#include "game/npc/spawning/natural/SpawnSearch.h"
#include "game/npc/spawning/natural/Terrain.h"
#include "game/state/FrameState.h"
#include "game/state/NetMessage.h"
#include "game/state/TileProperties.h"
#include "game/state/TileSize.h"
#include "game/world/collision/SolidQueries.h"

namespace sod {
namespace Spawning {
namespace {

// A slot equal to maxNPCs means no creature was made, so there is nothing to send. On any machine
// but the host this does nothing.
void TellClients(int slot) {
    if (Main::NetHost() && slot < Main::maxNPCs) {
        NetMessage::SendData(MessageID::SyncNPC, -1, -1, {}, slot);
    }
}

// The wait, the "one in N" of the roll, grows with the crowd: 45 with nobody near, 270 at 7.5 and
// 495 at the full 15. Expert mode shortens it, so 45 becomes 38. Players more than half a screen
// below the surface never roll.
bool RollsForSlimeRain(const SpawnAttempt& attempt) {
    constexpr float kFullCrowd = 15;
    const Player& player = attempt.player;
    if (ToDouble(player.position.Y) > Main::worldSurface * kTileSize + Main::LogicCheckScreenHeight / 2 ||
        player.nearbyActiveNPCs > kFullCrowd) {
        return false;
    }

    int wait = ToInt(player.nearbyActiveNPCs / kFullCrowd * 450) + 45;
    if (Main::expertMode()) {
        wait = ToInt(wait * 0.85);
    }
    // An empty factor means no slime at all. Otherwise it divides the wait, so a factor of 3 turns
    // one in 45 into one in 15.
    const std::optional<float> journeyFactor = JourneySpawnFactor(attempt.playerIndex);
    return journeyFactor && OneIn(ToInt(ToFloat(wait) / *journeyFactor));
}

// The border test comes first and keeps the tile reads beside x inside the world. The slime needs
// a gap 7 columns wide and 8 rows high, with no house wall behind its own tile.
bool IsOpenSkyForSlime(int x, int y) {
    constexpr int kBorder = 10;
    return x >= kBorder && x <= Main::maxTilesX - kBorder && y >= Main::worldSurface * 0.3 && y <= Main::worldSurface &&
           !Collision::SolidTiles(x - 3, x + 3, y - 5, y + 2) && !Main::wallHouse[Main::tile(x, y).wall()];
}

int PickRainSlimeColor() {
    if (OneIn(200)) {
        return NPCID::Pinky;
    }
    if (Main::expertMode()) {
        return FirstWinner({{7, NPCID::PurpleSlime}, {3, NPCID::GreenSlime}});
    }
    if (OneIn(10)) {
        return NPCID::PurpleSlime;
    }
    return Main::rand().Next(5) < 2 ? NPCID::GreenSlime : kNothing;
}

/// Drops a slime from above the screen. It is apart from the ordinary rates, and every player may get one each tick.
void SlimeRainSpawns(SpawnAttempt attempt) {
    // The attempt is passed by value, so the tile picked here does not reach the ordinary attempt
    // that TakeTurn goes on with.
    if (!RollsForSlimeRain(attempt)) {
        return;
    }
    const Vector2 middle = attempt.player.Center();
    const int left = ToInt(middle.X - Main::LogicCheckScreenWidth);
    // The slime starts 0.75 to 1.5 screen heights above the player's middle. As the screen's edge
    // is half a height up, that is a quarter to one full height out of view. Near the world's edge
    // the picked column may lie outside the map, which IsOpenSkyForSlime turns down.
    const int top = ToInt(ToDouble(middle.Y) - Main::LogicCheckScreenHeight * 1.5);
    const int bottom = ToInt(ToDouble(middle.Y) - Main::LogicCheckScreenHeight * 0.75);
    attempt.spawnTileX = Main::rand().Next(left, left + 2 * Main::LogicCheckScreenWidth) / kTileSize;
    attempt.spawnTileY = Main::rand().Next(top, bottom) / kTileSize;
    if (IsOpenSkyForSlime(attempt.spawnTileX, attempt.spawnTileY)) {
        attempt.Spawn(NPCID::BlueSlime);
        attempt.Become(PickRainSlimeColor());
    }
}

void MaybeMakeSlimeRare(const SpawnAttempt& attempt) {
    constexpr int kRarity = 180;
    // The slot test must stay first, as without a creature there is no type to look at.
    if (attempt.slot == Main::maxNPCs || attempt.Spawned().type != NPCID::BlueSlime) {
        return;
    }
    if (attempt.Lucky(kRarity)) {
        attempt.Become(NPCID::Pinky);
    }
    // This is a second roll and not an else, so a slime that has just become Pinky can still turn
    // golden.
    if (Main::tenthAnniversaryWorld && attempt.Lucky(kRarity)) {
        attempt.Become(NPCID::GoldenSlime);
    }
}

/// True when the player's turn used up this tick's spawn.
bool TakeTurn(int playerIndex, const Census& census) {
    const Player& player = Main::player[playerIndex];
    if (!player.active || player.dead || player.isNearNPC(NPCID::MoonLordCore, NPC::MoonLordFightingDistance)) {
        return false;
    }

    SpawnAttempt attempt(playerIndex, census);
    if (Main::slimeRain) {
        SlimeRainSpawns(attempt);
    }
    // WorkOutRates goes before the tests that read maxSpawns and spawnRate. The search for a tile
    // runs only after the crowd is found small enough and the roll is won.
    if (!WorkOutRates(attempt) || player.nearbyActiveNPCs >= ToFloat(NPC::maxSpawns) || !OneIn(NPC::spawnRate) ||
        !FindSpawnTile(attempt)) {
        return false;
    }

    SurveySpawnTile(attempt);
    ChooseAndSpawn(attempt);
    // The type may still change here, so clients are told afterwards. The turn counts as used even
    // when the choice ends with no creature.
    MaybeMakeSlimeRare(attempt);
    TellClients(attempt.slot);
    return true;
}

/// Makes one faeling on a pool of shimmer off the screen. False when the pool reaches the top of the world.
bool SpawnFaelingNear(const Player& player) {
    // Tries random tiles in a box twice the spawn range around the player, cut off at the world's
    // edges. Running out of tries also returns true, so the caller goes on to its next faeling.
    constexpr int kTries = 1000;
    constexpr int kHighestRow = 50;
    const int middleX = ToInt(player.position.X / kTileSize);
    const int middleY = ToInt(player.position.Y / kTileSize);
    const int reachX = 2 * NPC::spawnRangeX;
    const int reachY = 2 * NPC::spawnRangeY;

    for (int tries = 0; tries < kTries; tries++) {
        const int x = Main::rand().Next(Max(middleX - reachX, 0), Min(middleX + reachX, Main::maxTilesX));
        int y = Main::rand().Next(Max(middleY - reachY, 0), Min(middleY + reachY, Main::maxTilesY));
        if (Main::tile(x, y).liquid() == 0 || !Main::tile(x, y).shimmer()) {
            continue;
        }
        // Climbs from the tile that was hit to the first one without liquid, which is where the
        // faeling goes. If that tile is on a screen, another try begins.
        for (; Main::tile(x, y).liquid() > 0; y--) {
            if (y < kHighestRow) {
                return false;
            }
        }
        if (!IsOnAnyScreen(x, y)) {
            TellClients(
                NPC::NewNPC(NPC::GetSpawnSourceForNaturalSpawn(), x * kTileSize + 8, y * kTileSize, NPCID::Shimmerfly));
            break;
        }
    }
    return true;
}

} // namespace
} // namespace Spawning

void NPC::SpawnNPC() {
    // Reading the flag also clears it, so one request skips a single tick, revenge respawns
    // included.
    if (std::exchange(noSpawnCycle, false)) {
        return;
    }
    RevengeManager.CheckRespawns();

    const Spawning::Census census = Spawning::Census::Take();
    // Players go by index, and the first win ends the tick for those after, their slime rain rolls
    // included.
    for (int playerIndex = 0; playerIndex < Main::maxActivePlayers; playerIndex++) {
        if (Spawning::TakeTurn(playerIndex, census)) {
            return;
        }
    }
}

void NPC::SpawnFaelings(int plr) {
    if (AnyNPCs(NPCID::Shimmerfly)) {
        return;
    }
    // Makes two to five, as the upper bound is left out. The check for living faelings stands
    // outside the loop, or the first of a batch would stop the rest.
    for (int left = Main::rand().Next(2, 6); left > 0; left--) {
        if (!Spawning::SpawnFaelingNear(Main::player[plr])) {
            return;
        }
    }
}

// There is one set of saved values. Calling this again while a pretended hour is in force would
// save the pretence, and ResetRemixHax could no longer bring back the real one.
void NPC::SetRemixHax() {
    dayTimeHax = Main::dayTime;
    rainingHax = Main::raining;
    cloudAlphaHax = Main::cloudAlpha;
}

void NPC::ResetRemixHax() {
    Main::dayTime = dayTimeHax;
    Main::raining = rainingHax;
    Main::cloudAlpha = cloudAlphaHax;
}

} // namespace sod
