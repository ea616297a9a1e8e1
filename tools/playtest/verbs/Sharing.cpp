// Those who share the screen hand things to each other, which a game that is killed may neither lose nor double.
#include "framework/platform/users/LocalUsers.h"
#include "game/entities/ItemPool.h"
#include "game/entities/PlayerFileData.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/WorldFileData.h"
#include "game/items/chests/ChestPool.h"
#include "game/items/chests/ChestUI.h"
#include "game/items/chests/OpenContainer.h"
#include "game/player/combat/PlayerDeathReason.h"
#include "game/saves/world/WorldFile.h"
#include "game/state/DeviceSettings.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Menu.h"
#include "game/state/WorldInfo.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/world/objects/Containers.h"
#include "playtest/Names.h"
#include "playtest/Places.h"
#include "playtest/Verbs.h"

namespace sod::playtest {
namespace {

constexpr int kThings = 24;
constexpr int kAutosaveMilliseconds = 4000;
constexpr int kTicksDead = 90;
/// Two cells apart, everybody picks up what their neighbour throws.
constexpr int kGap = 2;
constexpr int kTicksUntilFetched = 600;

/// Each is the only one of its type, which nobody uses up or is given otherwise.
const List<int>& Things() {
    static const List<int> things = [] {
        List<int> types;
        for (int type = 1; types.Count() < kThings; type++) {
            Item item;
            item.SetDefaults(type);
            if (item.accessory && item.maxStack == 1) {
                types.Add(type);
            }
        }
        return types;
    }();
    return things;
}

bool IsThing(const Item& item) {
    return !item.IsAir() && Things().Contains(item.type);
}

/// Gives the world and the first player of `enter-flat-world` the files that they lack.
void StoreWorld(Session&, const Command& command) {
    const std::string name(command.Word(0));
    WorldFile::CreateMetadata(name, false, Main::GameMode())->SetAsActive();
    Main::worldName = name;
    Main::LocalPlayer().name = command.Word(1);
    PlayerFileData::CreateAndSave(Main::player.Share(Main::myPlayer()));
}

/// Somebody joins with that gamepad, as the character of that name or a new one. If it is the first user's, they hand
/// it over from the menu that Start then opens.
void JoinAs(Session& session, const Command& command) {
    const int before = UserManagement::LocalUsers.Count();
    const std::string name(command.Word(1));
    // Otherwise it would be the first player's.
    if (UserManagement::PrimaryPlayer->ActiveController == nullptr) {
        RunCommand(session, {0, "take-pad", {"1"}});
        RunCommand(session, {0, "pad-press", {"up"}});
    }
    RunCommand(session, {0, "take-pad", {command.arguments[0]}});
    RunCommand(session, {0, "pad-press", {"start"}});
    session.StepUntil([=] { return UserManagement::LocalUsers.Count() > before; }, 60, "another user");
    session.Step(30);
    const std::shared_ptr<LocalUser> user = UserManagement::LocalUsers.Last();
    Main::RunAs(*user, [&] {
        const List<std::shared_ptr<PlayerFileData>>& known = Main::PlayerList();
        if (const int index = known.FindIndex([&](const auto& entry) { return entry->Name == name; }); index >= 0) {
            Main::SelectPlayer(known[index]);
            return;
        }
        const auto player = std::make_shared<Player>();
        player->name = name;
        Main::SelectPlayer(PlayerFileData::CreateAndSave(player));
    });
    session.StepUntil([&] { return !user->GameState->gameMenu; }, Session::kDefaultPatience, "the player to join");
}

int SharedChest() {
    for (int index = 0; index < Main::chest.size(); index++) {
        if (Main::chest[index] != nullptr) {
            return index;
        }
    }
    throw ScriptFailure("there is no chest");
}

/// A chest beside the spawn point holds all the things.
void StockChest(Session&, const Command&) {
    const int index = WorldGen::PlaceChest(Main::spawnTileX(), Main::spawnTileY() - 1);
    if (index < 0) {
        throw ScriptFailure("the chest does not fit");
    }
    for (int thing = 0; thing < kThings; thing++) {
        Main::chest[index]->item[thing].SetDefaults(Things()[thing]);
    }
}

void ExpectThings(Session&, const Command&) {
    std::map<int, int> found;
    const auto count = [&found](std::span<const Item> items) {
        for (const Item& item : items) {
            found[item.type] += IsThing(item);
        }
    };
    count(Main::chest[SharedChest()]->item);
    std::string counts =
        fmt::format("{} in the chest",
                    Things().Count() - std::ranges::count_if(Things(), [&](int type) { return found[type] == 0; }));
    Main::ForEachLocalUser([&] {
        const Player& player = Main::LocalPlayer();
        count(player.inventory);
        count(player.armor);
        counts += fmt::format(", {} with {}", std::ranges::count_if(player.inventory, IsThing), player.name);
    });
    fmt::print("things: {}\n", counts);
    for (const int type : Things()) {
        if (found[type] != 1) {
            throw ScriptFailure(fmt::format("there are {} of {}", found[type], NameOfId(ItemID::Names(), type)));
        }
    }
}

/// Moves one thing, or dies, by what the pages and the keys call.
void ActOnce(UnifiedRandom& random, int chest) {
    Player& player = Main::LocalPlayer();
    if (player.dead) {
        player.respawnTimer = Min(player.respawnTimer, kTicksDead);
        return;
    }
    const auto slotOfThing = [&random](std::span<const Item> items) {
        const int first = random.Next(ToInt(items.size()));
        for (int step = 0; step < std::ssize(items); step++) {
            const int slot = (first + step) % ToInt(items.size());
            if (IsThing(items[slot])) {
                return slot;
            }
        }
        return -1;
    };
    const int carried = slotOfThing(std::span(player.inventory).first(50));
    const int choice = random.Next(40);
    if (choice == 0) {
        player.KillMe(PlayerDeathReason::LegacyDefault(), 500, 0, false);
    } else if (choice < 16) {
        player.OpenChest(Main::chest[chest]->x, Main::chest[chest]->y, chest);
        if (const int slot = slotOfThing(Main::chest[chest]->item); slot >= 0) {
            ChestUI::LootItem(slot);
        }
    } else if (choice < 30 && carried >= 0) {
        player.OpenChest(Main::chest[chest]->x, Main::chest[chest]->y, chest);
        ChestUI::Deposit(carried);
    } else if (carried >= 0) {
        player.selectedItem = carried;
        player.direction = Main::IsPrimaryUser() ? 1 : -1;
        player.DropSelectedItem();
    }
}

/// Some throws end where nobody stands, and what lies about for long is lost to those who leave it.
void FetchWhatFlewTooFar() {
    for (Item& item : Main::item) {
        if (item.active && IsThing(item) && item.timeSinceItemSpawned > kTicksUntilFetched) {
            item.position = Main::player[0].position;
        }
    }
}

void ShareThings(Session& session, const Command& command) {
    const ScopedValue often(Main::AutoSaveWorldTime, kAutosaveMilliseconds);
    const int chest = SharedChest();
    UnifiedRandom random(command.Int(0));
    fmt::print("sharing\n");
    std::fflush(stdout);
    for (int frame = 0; frame < command.Int(1); frame++) {
        if (frame % 6 == 0) {
            const int user = random.Next(UserManagement::LocalUsers.Count());
            Main::RunAs(*UserManagement::LocalUsers[user], [&] { ActOnce(random, chest); });
        }
        Main::ForEachLocalUser([](int position) {
            if (!Main::LocalPlayer().dead) {
                StandOn(Main::LocalPlayer(), Main::spawnTileX() + kGap * position, Main::spawnTileY());
            }
        });
        FetchWhatFlewTooFar();
        session.StepBesideWorkers();
    }
    const auto isAllPickedUp = [] {
        FetchWhatFlewTooFar();
        return std::ranges::none_of(Main::item, [](const Item& item) { return item.active && IsThing(item); });
    };
    session.StepUntil(isAllPickedUp, Session::kDefaultPatience, "everybody to pick up what they were thrown");
}

constexpr Verb kVerbs[] = {
    {"store-world", "NAME PLAYER", StoreWorld},
    {"join-as", "PAD NAME", JoinAs},
    {"stock-chest", "", StockChest},
    {"expect-things", "", ExpectThings},
    {"share-things", "SEED FRAMES", ShareThings},
};

} // namespace

std::span<const Verb> SharingVerbs() {
    return kVerbs;
}

} // namespace sod::playtest
