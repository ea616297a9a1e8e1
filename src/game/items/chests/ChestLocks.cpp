#include "content/ids/AchievementHelperID.h"
#include "content/ids/DustID.h"
#include "content/ids/SoundKinds.h"
#include "content/ids/TileID.h"
#include "game/achievements/AchievementsHelper.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Chest.h"
#include "game/entities/Dust.h"
#include "game/entities/NPC.h"
#include "game/state/TileSize.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace {

constexpr int kStyleWidth = 36;

/// A run of styles that can be locked; each one's locked twin lies `shift` styles further on.
struct LockableKind {
    int tileType;
    int firstStyle;
    int styleCount = 1;
    int shift = 1;
    bool needsPlantBoss = false;
    std::optional<int> unlockEvent;
};

constexpr LockableKind kLockableKinds[] = {
    // Gold and shadow chests.
    {.tileType = TileID::Containers, .firstStyle = 1, .unlockEvent = AchievementHelperID::Events::UnlockedGoldenChest},
    {.tileType = TileID::Containers, .firstStyle = 3},
    // The biome chests.
    {.tileType = TileID::Containers,
     .firstStyle = 18,
     .styleCount = 5,
     .shift = 5,
     .needsPlantBoss = true,
     .unlockEvent = AchievementHelperID::Events::UnlockedBiomeChest},
    {.tileType = TileID::Containers2,
     .firstStyle = 12,
     .needsPlantBoss = true,
     .unlockEvent = AchievementHelperID::Events::UnlockedBiomeChest},
    // The dungeon's green, pink and blue chests.
    {.tileType = TileID::Containers, .firstStyle = 35},
    {.tileType = TileID::Containers, .firstStyle = 37},
    {.tileType = TileID::Containers, .firstStyle = 39},
};

/// The kind of a chest that is in the given state, or null.
const LockableKind* FindKind(Tile tile, bool locked) {
    for (const LockableKind& kind : kLockableKinds) {
        const int style = tile.frameX() / kStyleWidth - (locked ? kind.shift : 0);
        if (tile.type() == kind.tileType && style >= kind.firstStyle && style < kind.firstStyle + kind.styleCount) {
            return &kind;
        }
    }
    return nullptr;
}

bool TurnKey(int left, int top, bool unlock) {
    const int tileType = Main::tile(left, top).type();
    const LockableKind* kind = FindKind(Main::tile(left, top), unlock);
    if (kind == nullptr || (kind->needsPlantBoss && !NPC::downedPlantBoss)) {
        return false;
    }
    if (unlock && kind->unlockEvent) {
        AchievementsHelper::NotifyProgressionEvent(*kind->unlockEvent);
    }
    SoundEngine::PlaySound(SoundID::Unlock, left * kTileSize, top * kTileSize);
    const int frameShift = (unlock ? -kind->shift : kind->shift) * kStyleWidth;
    for (int x = left; x < left + 2; ++x) {
        for (int y = top; y < top + 2; ++y) {
            Tile cell = Main::tile(x, y);
            if (cell.type() != tileType) {
                continue;
            }
            cell.frameX(ToShort(cell.frameX() + frameShift));
            for (int spark = 0; unlock && spark < 4; ++spark) {
                Dust::NewDust({x * kTileSize, y * kTileSize}, 16, 16, DustID::Silver);
            }
        }
    }
    return true;
}

} // namespace

bool Chest::IsLocked(int x, int y) {
    return IsLocked(Main::tile(x, y));
}

bool Chest::IsLocked(const Tile& tile) {
    return FindKind(tile, true) != nullptr;
}

bool Chest::Unlock(int X, int Y) {
    return TurnKey(X, Y, true);
}

bool Chest::Lock(int X, int Y) {
    return TurnKey(X, Y, false);
}

} // namespace sod
