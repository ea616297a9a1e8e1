// Jobs in the world that are done by looking and steering, with whichever device is in use.
#include "content/ids/ItemID.h"
#include "content/ids/TileID.h"
#include "game/entities/ActiveNPCs.h"
#include "game/entities/Item.h"
#include "game/entities/PlayerPool.h"
#include "game/world/tiles/Tile.h"
#include "playtest/Names.h"
#include "playtest/Pilot.h"
#include "playtest/Places.h"
#include "playtest/Travel.h"
#include "playtest/Verbs.h"

namespace sod::playtest {
namespace {

int ItemAt(const Command& command, int index) {
    return IdNamed(ItemID::Names(), command.Word(index));
}

List<int> ItemsAt(const Command& command, int index) {
    return IdsNamed(ItemID::Names(), command.Word(index));
}

/// The first of them that the player has, or else the first.
int FirstOwned(const List<int>& itemTypes) {
    for (const int type : itemTypes) {
        if (std::ranges::find(Main::LocalPlayer().inventory, type, &Item::type) !=
            Main::LocalPlayer().inventory.end()) {
            return type;
        }
    }
    return itemTypes.First();
}

int Owned(int itemType) {
    int count = Main::mouseItem().type == itemType ? Main::mouseItem().stack : 0;
    // The last slot mirrors what is on the pointer.
    const auto& inventory = Main::LocalPlayer().inventory;
    for (const Item& item : std::span(inventory).first(inventory.Length() - 1)) {
        count += item.type == itemType ? item.stack : 0;
    }
    return count;
}

/// Does the job until the player owns that many, and fails if it goes on bringing in nothing.
void RepeatUntilOwned(int itemType, int wanted, const std::function<void()>& job) {
    constexpr int kMostFruitlessTries = 30;
    for (int fruitless = 0; Owned(itemType) < wanted;) {
        const int before = Owned(itemType);
        job();
        fruitless = Owned(itemType) > before ? 0 : fruitless + 1;
        if (fruitless == kMostFruitlessTries) {
            throw ScriptFailure(fmt::format("got only {} of {}", before, wanted));
        }
    }
}

/// The box whose corners are the arguments from `index` on, row by row from the first corner. The second may be absent.
List<Point> CellsAt(const Command& command, int index) {
    const Point from = CellAt(command, index);
    const Point to = command.Has(index + 3) ? CellAt(command, index + 2) : from;
    List<Point> cells;
    for (int row = 0; row <= Abs(to.Y - from.Y); row++) {
        for (int column = 0; column <= Abs(to.X - from.X); column++) {
            cells.Add({from.X + (to.X < from.X ? -column : column), from.Y + (to.Y < from.Y ? -row : row)});
        }
    }
    return cells;
}

bool IsTree(int x, int y) {
    return Main::tile(x, y).active() && Main::tile(x, y).type() == TileID::Trees;
}

/// A tap there would address the townsperson, not what is behind them.
bool IsBehindTownsperson(int x, int y) {
    for (const NPC& npc : ActiveNPCs()) {
        if (npc.townNPC && Vector2::Distance(npc.Center(), MiddleOf({x, y})) < 32) {
            return true;
        }
    }
    return false;
}

std::optional<Point> NearestTreeFoot(int columns, int rows) {
    const Point feet = Main::LocalPlayer().Bottom().ToTileCoordinates();
    for (int step = 0; step <= 2 * columns; step++) {
        const int x = feet.X + (step % 2 == 0 ? step : -step) / 2;
        for (int y = feet.Y + rows; y > feet.Y - rows; y--) {
            // Roots and branches are not three cells tall.
            if (IsTree(x, y) && IsTree(x, y - 1) && IsTree(x, y - 2)) {
                if (IsBehindTownsperson(x, y)) {
                    break;
                }
                return Point(x, y);
            }
        }
    }
    return std::nullopt;
}

void WalkTo(Session& session, const Command& command) {
    Pilot(session).WalkTo(ParseColumn(command.Word(0)) * 16);
}

void Hold(Session& session, const Command& command) {
    Pilot(session).Hold(FirstOwned(ItemsAt(command, 0)));
}

void Dig(Session& session, const Command& command) {
    Pilot pilot(session);
    for (const Point cell : CellsAt(command, 0)) {
        pilot.Dig(cell);
    }
}

void DigDown(Session& session, const Command& command) {
    Pilot pilot(session);
    const Point bottom = CellAt(command, 0);
    const auto standOverShaft = [&] { pilot.WalkTo(ToFloat(bottom.X) * 16); };
    standOverShaft();
    for (int y = Main::LocalPlayer().Bottom().ToTileCoordinates().Y; y < bottom.Y; y++) {
        pilot.Dig({bottom.X - 1, y});
        pilot.Dig({bottom.X, y});
        standOverShaft();
    }
}

void Build(Session& session, const Command& command) {
    Pilot pilot(session);
    const int item = FirstOwned(ItemsAt(command, 0));
    // Whoever digs away a slope may take the cells before it along.
    for (int round = 0; round < 2; round++) {
        for (const Point cell : CellsAt(command, 1)) {
            pilot.Build(item, cell);
        }
    }
}

template <bool Open>
void SwingDoor(Session& session, const Command& command) {
    Pilot(session).SwingDoor(CellAt(command, 0), Open);
}

void TalkTo(Session& session, const Command& command) {
    Pilot(session).TalkTo(IdNamed(NPCID::Names(), command.Word(0)));
}

/// A helped player who has fallen into a cave or a pond on the way, or has cleared the wood, is carried to the tree.
/// Whoever is driven off again looks for the next one from there.
void FellNearest(Session& session, Pilot& pilot) {
    constexpr int kLongestWayFrames = 1200;
    std::optional<Point> foot = NearestTreeFoot(80, 10);
    if (!foot && session.sustained) {
        foot = NearestTreeFoot(400, 100);
    }
    if (!foot) {
        throw ScriptFailure("there is no tree in sight");
    }
    if (!session.sustained) {
        return pilot.Dig(*foot);
    }
    if (!pilot.TryDig(*foot, kLongestWayFrames)) {
        if (const std::optional<Point> feet = StandBeside(*foot)) {
            TravelTo(session, *feet);
        }
        pilot.TryDig(*foot, kLongestWayFrames);
    }
}

void FellTrees(Session& session, const Command& command) {
    Pilot pilot(session);
    RepeatUntilOwned(ItemID::Wood, command.Int(0), [&] {
        FellNearest(session, pilot);
        pilot.Gather(ItemID::Wood);
    });
}

void Hunt(Session& session, const Command& command) {
    constexpr int kLongestHuntFrames = 20000;
    Pilot pilot(session);
    RepeatUntilOwned(ItemAt(command, 0), command.IntOr(1, 1), [&] {
        if (!pilot.Hunt(kLongestHuntFrames)) {
            throw ScriptFailure("no enemy came");
        }
        pilot.Gather(ItemAt(command, 0));
    });
}

void ShowInventory(Session& session, const Command& command) {
    Pilot(session).ShowInventory(command.Switch(0));
}

void Craft(Session& session, const Command& command) {
    Pilot pilot(session);
    RepeatUntilOwned(ItemAt(command, 0), command.IntOr(1, 1), [&] { pilot.Craft(ItemAt(command, 0)); });
    pilot.ShowAllRecipes();
}

constexpr Verb kVerbs[] = {
    {"walk-to", "X", WalkTo},
    {"hold", "ITEM", Hold},
    {"dig", "X Y [TO_X] [TO_Y]", Dig},
    {"dig-down", "X ROW", DigDown},
    {"build", "ITEM X Y [TO_X] [TO_Y]", Build},
    {"open-door", "X Y", SwingDoor<true>},
    {"close-door", "X Y", SwingDoor<false>},
    {"talk-to", "NPC", TalkTo},
    {"fell-trees", "WOOD", FellTrees},
    {"hunt", "ITEM [COUNT]", Hunt},
    {"inventory", "on|off", ShowInventory},
    {"craft", "ITEM [COUNT]", Craft},
};

} // namespace

std::span<const Verb> ChoreVerbs() {
    return kVerbs;
}

} // namespace sod::playtest
