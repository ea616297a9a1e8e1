// Finding, creating and removing the world's chests, and their lids.
#include "game/entities/Chest.h"

#include "content/ids/SoundKinds.h"
#include "content/ids/TileSets.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/OwnPlayers.h"
#include "game/entities/PlayerPool.h"
#include "game/items/chests/ChestPool.h"
#include "game/items/recipes/Recipe.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileSize.h"
#include "game/state/messages/Containers.h"
#include "game/world/objects/TileObjectData.h"
#include "game/world/tiles/Tile.h"

#include <bitset>
#include <ranges>

namespace sod {
namespace {

constexpr int kLidOpen = 10;

template <class Predicate>
int FindFirst(Predicate matches) {
    for (int index = 0; index < Main::maxChests; ++index) {
        if (Main::chest[index] && matches(*Main::chest[index])) {
            return index;
        }
    }
    return -1;
}

void Store(int index, int x, int y) {
    auto chest = std::make_unique<Chest>();
    chest->x = x;
    chest->y = y;
    Main::chest[index] = std::move(chest);
}

void Remove(int index) {
    ForEachOwnPlayer([index](Player& player) {
        if (player.chest == index) {
            player.chest = -1;
        }
    });
    Main::chest[index].reset();
}

void MoveLid(Chest& chest, bool inUse) {
    if (chest.eatingAnimationTime == kLidOpen - 1 && chest.frame == 1) {
        SoundEngine::PlaySound(SoundID::Grab, chest.x * kTileSize + 16, chest.y * kTileSize + 16);
    }
    if (chest.eatingAnimationTime > 0) {
        --chest.eatingAnimationTime;
    }
    chest.frameCounter = Clamp(Max(chest.frameCounter + (inUse ? 1 : -1), chest.eatingAnimationTime), 0, kLidOpen);
    chest.frame = chest.frameCounter == 0 ? 0 : chest.frameCounter == kLidOpen ? 2 : 1;
}

} // namespace

std::string Chest::ToString() const {
    const auto count = std::ranges::count_if(item, [](const Item& slot) { return slot.stack > 0; });
    return fmt::format("{{X: {0}, Y: {1}, Count: {2}}}", x, y, count);
}

void Chest::FixLoadedData() {
    std::ranges::for_each(item, &Item::FixAgainstExploit);
}

int Chest::FindChest(int X, int Y) {
    return FindFirst([=](const Chest& chest) { return chest.x == X && chest.y == Y; });
}

int Chest::FindChestByGuessing(int X, int Y) {
    return FindFirst(
        [=](const Chest& chest) { return chest.x >= X && chest.x < X + 2 && chest.y >= Y && chest.y < Y + 2; });
}

int Chest::FindEmptyChest(int x, int y, int /*type*/, int /*style*/, int /*direction*/, int /*alternate*/) {
    // A guest may still be putting things into a chest that has just gone.
    const auto isFree = [](int index) {
        const auto hasOpen = [index](int slot) {
            return Main::player[slot].active && Main::player[slot].chest == index;
        };
        return !Main::chest[index] && std::ranges::none_of(std::views::iota(0, Main::maxPlayers), hasOpen);
    };
    const auto indices = std::views::iota(0, Main::maxChests);
    const auto found = std::ranges::find_if(indices, isFree);
    return FindChest(x, y) == -1 && found != indices.end() ? *found : -1;
}

bool Chest::NearOtherChests(int x, int y) {
    for (int i = x - 25; i < x + 25; ++i) {
        for (int j = y - 8; j < y + 8; ++j) {
            const Tile tile = Main::tile(i, j);
            if (tile.active() && TileID::Sets::BasicChest[tile.type()]) {
                return true;
            }
        }
    }
    return false;
}

int Chest::AfterPlacement_Hook(int x, int y, int type, int style, int /*direction*/, int /*alternate*/) {
    Point16 topLeft(x, y);
    TileObjectData::OriginToTopLeft(type, style, topLeft);
    const int index = CreateChest(topLeft.X, topLeft.Y);
    if (index != -1) {
        Send(NetMessage::ContainerChange{
            .edit = NetMessage::PlacingOf(type), .cell = {x, y}, .style = style, .chest = index});
    }
    return index;
}

int Chest::CreateChest(int X, int Y, int id) {
    if (id == -1) {
        id = FindEmptyChest(X, Y, TileID::Containers, 0, 1, 0);
        // A client waits for the server to say which slot the chest has.
        if (id == -1 || Main::NetClientOnly()) {
            return id;
        }
    }
    Store(id, X, Y);
    return id;
}

bool Chest::CanDestroyChest(int X, int Y) {
    const int index = FindChest(X, Y);
    return index == -1 || std::ranges::all_of(Main::chest[index]->item, &Item::IsAir);
}

bool Chest::DestroyChest(int X, int Y) {
    if (!CanDestroyChest(X, Y)) {
        return false;
    }
    if (const int index = FindChest(X, Y); index != -1) {
        Remove(index);
        Recipe::FindRecipes(false);
    }
    return true;
}

void Chest::DestroyChestDirect(int X, int Y, int id) {
    if (!Main::chest.IndexInRange(id) || !Main::chest[id] || Main::chest[id]->x != X || Main::chest[id]->y != Y) {
        return;
    }
    Remove(id);
    try {
        Recipe::FindRecipes(false);
    } catch (const std::exception& failure) {
        // The chest is gone either way, and the list of recipes is rebuilt often.
        Log::Warning("The recipes were not found anew: {}", failure.what());
    }
}

bool Chest::IsPlayerInChest(int i) {
    for (int player = 0; player < Main::maxPlayers; ++player) {
        if (Main::player[player].chest == i) {
            return true;
        }
    }
    return false;
}

List<int> Chest::GetCurrentlyOpenChests() {
    List<int> open;
    for (int player = 0; player < Main::maxPlayers; ++player) {
        if (Main::player[player].chest >= 0) {
            open.Add(Main::player[player].chest);
        }
    }
    return open;
}

void Chest::AskForChestToEatItem(Vector2 worldPosition, int duration) {
    const Point cell = worldPosition.ToTileCoordinates();
    if (const int index = FindChest(cell.X, cell.Y); index != -1) {
        Main::chest[index]->eatingAnimationTime = duration;
    }
}

void Chest::UpdateChestFrames() {
    std::bitset<Main::maxChests> inUse;
    for (int i = 0; i < Main::maxPlayers; ++i) {
        const Player& player = Main::player[i];
        if (player.active && Main::chest.IndexInRange(player.chest)) {
            inUse.set(player.chest);
        }
    }
    for (int index = 0; index < Main::maxChests; ++index) {
        if (Main::chest[index]) {
            MoveLid(*Main::chest[index], inUse[index]);
        }
    }
}

} // namespace sod
