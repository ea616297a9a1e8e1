// Those who play over a network hand things to each other, put them away and build with them, and nothing may be lost
// or doubled.
#include <filesystem>
#include <fstream>
#include <unistd.h>

#include "content/ids/PlayerIDs.h"
#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "framework/runner/XNAEmberRunner.h"
#include "framework/services/NetMode.h"
#include "game/entities/ItemPool.h"
#include "game/entities/PlayerFileData.h"
#include "game/entities/PlayerItems.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/Slots.h"
#include "game/entities/UnderWay.h"
#include "game/items/chests/ChestPool.h"
#include "game/items/chests/ChestUI.h"
#include "game/items/recipes/Recipe.h"
#include "game/player/combat/PlayerDeathReason.h"
#include "game/state/InterfaceState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileProperties.h"
#include "game/state/WorldSize.h"
#include "game/world/editing/TileDrops.h"
#include "game/world/editing/Walls.h"
#include "game/world/objects/Containers.h"
#include "game/world/objects/XmasTree.h"
#include "game/world/tileentities/ItemHolder.h"
#include "game/world/tileentities/OutfitStand.h"
#include "interface/itemslot/ItemSorting.h"
#include "playtest/Hands.h"
#include "playtest/Names.h"
#include "playtest/Places.h"
#include "playtest/SlowLine.h"
#include "playtest/Verbs.h"

namespace sod::playtest {
namespace {

/// What changes hands. Crafting turns some into others of the same kind, and a key opens what a lock has closed.
struct Good {
    // The ItemID by which FindGood looks up the row.
    int item;
    // The name under which the tally adds up. Goods that can turn into each other share one, so
    // that the change doesn't show in the sum.
    std::string_view kind;
    // What a single item adds to its kind. Wood counts 2 and a platform 1, so one wood made into
    // two platforms still adds up to 2. A lock counts -1 and a key 1: a key used up together with
    // the lock it opens takes away 1 and -1, which leaves the sum as it was.
    int worth = 1;
    // The stack that GiveGoods hands out. With 0 the item is counted but not given, as it can only
    // come out of the game itself.
    int given = 1;
};

// Items that have no row here are left out of every tally, and AnySlot does not pick them either.
// FindGood takes the first match, so an item should have one row only.
constexpr Good kGoods[] = {
    {ItemID::StoneBlock, "stone", 1, 300},
    {ItemID::ClayBlock, "clay", 1, 300},
    {ItemID::Wood, "wood", 2, 300},
    {ItemID::WoodPlatform, "wood", 1, 0},
    {ItemID::WoodWall, "wooden walls", 1, 300},
    {ItemID::Wire, "wire", 1, 300},
    {ItemID::Actuator, "actuators", 1, 50},
    {ItemID::Torch, "torches", 1, 99},
    {ItemID::GoldenKey, "keys and locks", 1, 20},
    {ItemID::ChestLock, "keys and locks", -1, 20},
    {ItemID::Chest, "chests", 1, 3},
    {ItemID::GoldWatch, "watches"},
    {ItemID::Compass, "compasses"},
    {ItemID::IronBroadsword, "swords"},
    {ItemID::IronHelmet, "helmets"},
    {ItemID::CloudinaBottle, "clouds"},
    {ItemID::HermesBoots, "boots"},
    {ItemID::Lens, "lenses", 1, 15},
    {ItemID::DartTrap, "traps", 1, 30},
    {ItemID::Campfire, "campfires", 1, 5},
    {ItemID::StarTopper1, "yellow stars", 1, 5},
    {ItemID::StarTopper2, "red stars", 1, 5},
    {ItemID::ChristmasTree, "trees", 1, 0},
};

// These have no row in kGoods and so are not tallied. Digging and wiring look them up by type
// through Hold.
constexpr int kTools[] = {ItemID::Picksaw, ItemID::WireKite, ItemID::Wrench, ItemID::WireCutter};

/// How far from the spawn point, in cells, everything happens.
constexpr int kFieldWidth = 30;
// Counted upwards only: AnyObject looks at the rows above the spawn row, but to both sides of the
// spawn column.
constexpr int kFieldHeight = 20;

using Tally = std::map<std::string, int, std::less<>>;

// Points into the constant table, so the result stays valid; null means that the item is not
// tallied.
const Good* FindGood(int type) {
    const auto found = std::ranges::find(kGoods, type, &Good::item);
    return found != std::end(kGoods) ? &*found : nullptr;
}

// A good with a stack of 0 still makes an entry for its kind, with nothing added. Types without a
// row, ItemID::None among them, leave the tally untouched, which lets callers pass None for
// "nothing here".
void Count(Tally& tally, int type, int stack) {
    if (const Good* good = FindGood(type)) {
        tally[std::string(good->kind)] += good->worth * stack;
    }
}

void Count(Tally& tally, std::span<const Item> items) {
    for (const Item& item : items) {
        // An empty slot counts as nothing, whatever type it may still carry.
        Count(tally, item.IsAir() ? ItemID::None : item.type, item.stack);
    }
}

/// All that a character has, wherever it is.
void CountOwnThings(Tally& tally) {
    // Single items such as the trash slot and the one on the pointer are wrapped as spans of
    // length 1, so that all places go through the same Count. A place missing from this list would
    // show up as a loss as soon as something is put there.
    const Player& me = Main::LocalPlayer();
    for (const std::span<const Item> items :
         {CarriedItems(me), std::span<const Item>(me.armor), std::span<const Item>(me.dye),
          std::span<const Item>(me.miscEquips), std::span<const Item>(me.bank.item),
          std::span<const Item>(me.bank2.item), std::span<const Item>(me.bank3.item),
          std::span<const Item>(me.bank4.item), std::span<const Item>(&me.trashItem, 1),
          std::span<const Item>(&Main::mouseItem(), 1)}) {
        Count(tally, items);
    }
    // Stacks noted as under way belong to this player's tally too. The slot they are filed under
    // makes no difference to the count.
    for (const auto& [slot, item] : UnderWay::Mine().stacks) {
        Count(tally, {&item, 1});
    }
}

/// Where a tree keeps its decorations.
bool IsTreeCorner(Tile tile) {
    // Only one cell of a tree matches, the top left one that DecorateTree looks at, so a tree is
    // counted once and not once for each of its cells.
    return tile.active() && tile.type() == TileID::ChristmasTree && tile.frameX() == 10;
}

// Turns a cell back into the items that were used to build it. Objects not named here add nothing;
// chests are among them, because CountWorld goes through those by their own list.
void CountCell(Tally& tally, int x, int y) {
    const Tile tile = Main::tile(x, y);
    // Plain blocks are those whose frame carries no meaning of its own. For them the game is asked
    // what breaking the cell would drop, so that placing and digging up a block leave the sum
    // alone.
    if (tile.active() && !Main::tileFrameImportant[tile.type()]) {
        int drop = 0;
        int stack = 0;
        int secondDrop = 0;
        int secondStack = 0;
        WorldGen::KillTile_GetItemDrops(x, y, tile, drop, stack, secondDrop, secondStack);
        Count(tally, drop, stack);
    } else if (tile.active() && tile.type() == TileID::Torches) {
        Count(tally, ItemID::Torch, 1);
    } else if (tile.active() && tile.type() == TileID::Platforms) {
        Count(tally, ItemID::WoodPlatform, 1);
    } else if (tile.active() && tile.type() == TileID::Traps) {
        Count(tally, ItemID::DartTrap, 1);
    } else if (tile.active() && tile.type() == TileID::Campfire) {
        // A campfire covers three by two cells of 18 each in the sheet, hence 54 and 36. Only the
        // top left cell counts: frame (0, 36) is such a corner, frame (18, 0) is not.
        Count(tally, tile.frameX() % 54 == 0 && tile.frameY() % 36 == 0 ? ItemID::Campfire : ItemID::None, 1);
    } else if (IsTreeCorner(tile)) {
        // The star is numbered from 1, with 0 for none: 1 gives StarTopper1 and 2 the id right
        // after it. The tree itself is counted as well, whether it is decorated or not.
        const int star = WorldGen::checkXmasTreeDrop(x, y, 0);
        Count(tally, star > 0 ? ItemID::StarTopper1 + star - 1 : ItemID::None, 1);
        Count(tally, ItemID::ChristmasTree, 1);
    }
    if (tile.wall() == WallID::Wood) {
        Count(tally, ItemID::WoodWall, 1);
    }
    // Each of the four wires in a cell took one piece of wire, so a cell can count for up to four.
    for (const bool wire : {tile.wire(), tile.wire2(), tile.wire3(), tile.wire4()}) {
        Count(tally, ItemID::Wire, wire ? 1 : 0);
    }
    Count(tally, ItemID::Actuator, tile.actuator() ? 1 : 0);
}

// Goes over everything that is not on a character: cells, chests, items lying about, and the
// frames, racks and stands that hold items. In a network game one machine alone may add this, or
// the world would be counted several times.
void CountWorld(Tally& tally) {
    for (int x = 0; x < Main::maxTilesX; x++) {
        for (int y = 0; y < Main::maxTilesY; y++) {
            CountCell(tally, x, y);
        }
    }
    for (const auto& chest : Main::chest) {
        if (chest != nullptr) {
            Count(tally, chest->item);
            // Only a chest whose corner has frame 0, the first style, counts as a Chest item.
            // Chests of other styles still count for their contents and their lock.
            Count(tally, Main::tile(chest->x, chest->y).frameX() == 0 ? ItemID::Chest : ItemID::None, 1);
            // A locked chest stands for one ChestLock. Putting a lock on moves its -1 from the
            // pack to the world, and the sum of keys and locks stays the same.
            Count(tally, Chest::IsLocked(chest->x, chest->y) ? ItemID::ChestLock : ItemID::None, 1);
        }
    }
    // Slots of items that are no longer active may still have a type, so those count as None.
    for (const Item& item : std::span(Main::item).first(Main::maxItems)) {
        Count(tally, item.active ? item.type : ItemID::None, item.stack);
    }
    for (const auto& [id, entity] : TileEntity::ByID) {
        // Item frames and racks hold one item, stands a whole row of them. Other tile entities
        // match neither cast and add nothing.
        if (const auto* holder = dynamic_cast<const ItemHolder*>(entity.get())) {
            Count(tally, {&holder->item, 1});
        } else if (const auto* stand = dynamic_cast<const OutfitStand*>(entity.get())) {
            Count(tally, stand->_items);
        }
    }
}

// Adds up the files of all machines, one file for each process. The folder has to exist, because
// the directory iterator throws otherwise.
Tally ReadTallies(const std::filesystem::path& folder) {
    Tally sum;
    for (const auto& file : std::filesystem::directory_iterator(folder)) {
        std::ifstream lines(file.path());
        std::string kind;
        // Each line is a number and then the kind, which may have spaces in it, as in "20 keys and
        // locks". That is why the rest of the line is read whole once the blank before it is
        // skipped.
        for (int count = 0; lines >> count && std::getline(lines >> std::ws, kind);) {
            sum[kind] += count;
        }
    }
    return sum;
}

/// Writes what this machine knows of into the folder, waits until enough others have, and compares the sum with that of
/// an earlier folder.
void TakeTally(Session& session, const Command& command) {
    // 36000 steps, which is ten minutes at sixty to the second.
    constexpr int kPatience = 60 * 60 * 10;
    const std::filesystem::path folder = command.Word(0);
    std::filesystem::create_directories(folder);
    Tally own;
    CountOwnThings(own);
    // The world is shared, so only the host counts it; the others add just their own characters.
    if (Main::NetHost()) {
        CountWorld(own);
    }
    // The draft lies beside the folder and not in it: for the folder "before" and process 71 it is
    // "before.71". Whoever is counting files in the folder does not see it until it is complete.
    const std::filesystem::path draft = folder.string() + fmt::format(".{}", getpid());
    {
        // The braces around this close the stream, and with it write out the last lines, before
        // the file is renamed.
        std::ofstream lines(draft);
        for (const auto& [kind, count] : own) {
            lines << count << ' ' << kind << '\n';
        }
    }
    // A rename within one file system happens in a single step, so the others find either no file
    // or a whole one. The process id keeps the names of several players on one machine apart.
    std::filesystem::rename(draft, folder / std::to_string(getpid()));
    // The game goes on running while this waits. The number includes this machine's own file, and
    // files left over from an earlier run would count too, so each tally needs a fresh folder.
    session.StepUntil([&] { return std::distance(std::filesystem::directory_iterator(folder), {}) >= command.Int(1); },
                      kPatience, "the others");

    const bool mayDouble = command.Has(3);
    std::string differences;
    // Without an earlier folder there is nothing to compare with, and the tally only records.
    const Tally before = command.Has(2) ? ReadTallies(command.Word(2)) : Tally();
    // Not constant, because looking up a kind that has vanished altogether adds it with 0, which
    // then shows as a loss.
    Tally after = ReadTallies(folder);
    for (const auto& [kind, count] : before) {
        // With 600 stone before, 598 after is a failure in any case, while 602 is one only if
        // "may-double" was not given.
        if (after[kind] < count || (after[kind] > count && !mayDouble)) {
            differences += fmt::format(" {} {} -> {}", kind, count, after[kind]);
        }
    }
    const std::string_view allIsWell = mayDouble ? "nothing is lost" : "nothing is lost or doubled";
    // Printed before the failure is thrown, so that the outcome is in the output either way.
    fmt::print("tally {}: {}\n", folder.filename().string(), differences.empty() ? allIsWell : differences);
    if (!differences.empty()) {
        throw ScriptFailure("lost or doubled:" + differences);
    }
}

void GiveGoods(Session&, const Command&) {
    Player& me = Main::LocalPlayer();
    // A character of this difficulty drops its things when it dies, so the deed "die" scatters the
    // goods on the ground for others to pick up.
    me.difficulty = PlayerDifficultyID::MediumCore;
    int slot = 0;
    for (const int tool : kTools) {
        me.inventory[slot].SetDefaults(tool);
        // Neither thrown nor put away.
        me.inventory[slot++].favorited = true;
    }
    // Each good gets a slot of its own, beginning right after the hotbar. What was in these slots
    // before is overwritten, so this belongs ahead of the first tally.
    slot = kHotbarSlots;
    for (const Good& good : kGoods) {
        if (good.given > 0) {
            me.inventory[slot++] = MakeItem(good.item, good.given);
        }
    }
}

/// One player's hands, at random.
class Trader {
public:
    // The same seed gives the same row of random numbers. What comes of them still depends on the
    // state of the game at each turn.
    Trader(Session& session, int seed) : _session(session), _hands(Hands::ForDeviceInUse(session)), _random(seed) {}
    // Runs when a ScriptFailure passes through as well, so no button stays pressed for the
    // commands after it.
    ~Trader() { _hands->LetGo(); }

    void ActOnce();
    void Act(std::string_view deed);
    /// Closes what is open, and lets what is under way arrive.
    void ComeToRest();

private:
    // Defined after the class. As a member, the table may point to the private methods below.
    struct Deed;
    static const Deed kDeeds[];

    // Begins at a random slot and goes round once: of 50 slots, starting at 48, it tries 48, 49,
    // 0, 1 and so on. Passes over empty slots, favourites and whatever is not tallied, and returns
    // -1 if nothing is left.
    int AnySlot(std::span<const Item> items) {
        const int first = _random.Next(ToInt(items.size()));
        for (int step = 0; step < std::ssize(items); step++) {
            const int slot = (first + step) % ToInt(items.size());
            if (!items[slot].IsAir() && !items[slot].favorited && FindGood(items[slot].type) != nullptr) {
                return slot;
            }
        }
        return -1;
    }

    /// The corner of one of the objects of that type.
    std::optional<Point> AnyObject(int tileType, int width) {
        // All corners are gathered first, so that each object is equally likely to be picked.
        List<Point> corners;
        for (int x = Main::spawnTileX() - kFieldWidth; x < Main::spawnTileX() + kFieldWidth; x++) {
            for (int y = Main::spawnTileY() - kFieldHeight; y < Main::spawnTileY(); y++) {
                const Tile tile = Main::tile(x, y);
                // The styles lie side by side in the sheet, at 18 for each cell. For a width of 2
                // the frames 0, 36 and 72 are left columns, while 18 and 54 are right ones.
                if (tile.active() && tile.type() == tileType && tile.frameX() % (18 * width) == 0 &&
                    tile.frameY() == 0) {
                    corners.Add({x, y});
                }
            }
        }
        return corners.Count() > 0 ? std::optional(corners[_random.Next(corners.Count())]) : std::nullopt;
    }

    void CloseInventory() {
        // The toggle would open an inventory that is closed, so the state is checked first.
        if (Main::playerInventory()) {
            _hands->ToggleInventory();
        }
    }

    /// False if there is none in the pack, or it is out of reach. Only what is in the hotbar can be used.
    bool Hold(int type) {
        constexpr int kLongestSwing = 60;
        CloseInventory();
        Player& me = Main::LocalPlayer();
        // Lets a swing that has begun run out before the selection changes, but gives up waiting
        // after 60 steps.
        for (int frame = 0; me.itemAnimation > 0 && frame < kLongestSwing; frame++) {
            _session.Step();
        }
        int slot = FindSlot(type);
        // An item from further back trades places with the one in the last hotbar slot, so nothing
        // is overwritten. The tools from GiveGoods sit at the front of the hotbar and are not
        // pushed out by this.
        if (slot >= kHotbarSlots && !me.HasLockedInventory()) {
            std::swap(me.inventory[slot], me.inventory[kHotbarSlots - 1]);
            slot = kHotbarSlots - 1;
        }
        // Catches both the -1 of an item that was not found and a slot that could not be swapped
        // forward.
        if (slot < 0 || slot >= kHotbarSlots) {
            return false;
        }
        me.selectedItem = slot;
        return true;
    }

    static int FindSlot(int type) {
        const auto& pack = Main::LocalPlayer().inventory;
        const auto* found = std::ranges::find(pack, type, &Item::type);
        // The first match decides, and slots from the coins onwards do not count as the pack.
        return found != pack.end() && found - pack.begin() < kFirstCoinSlot ? ToInt(found - pack.begin()) : -1;
    }

    /// In the few cells over everybody's heads in which they all build.
    Point AnyCell() {
        // Six by three cells, from 3 left of the spawn point to 2 right of it and 5 to 7 above.
        // The plot is this small so that players keep getting at the same cells.
        constexpr int kPlotWidth = 6;
        constexpr int kPlotHeight = 3;
        constexpr int kPlotAltitude = 7;
        return {Main::spawnTileX() - kPlotWidth / 2 + _random.Next(kPlotWidth),
                Main::spawnTileY() - kPlotAltitude + _random.Next(kPlotHeight)};
    }

    // Holds the button on the cell for so many frames. The two steps at the end let the release be
    // noticed before the next deed presses again.
    void UseOn(Point cell, int frames) {
        _hands->Use(MiddleOf(cell), true);
        _session.Step(frames);
        _hands->Use(MiddleOf(cell), false);
        _session.Step(2);
    }

    void Build() {
        constexpr int kMaterials[] = {ItemID::StoneBlock, ItemID::ClayBlock,    ItemID::Wood,
                                      ItemID::WoodWall,   ItemID::WoodPlatform, ItemID::Torch};
        // If the chosen material has run out, the turn passes without a deed.
        if (Hold(kMaterials[_random.Next(ToInt(std::size(kMaterials)))])) {
            UseOn(AnyCell(), 8);
        }
    }

    void Dig() {
        if (Hold(ItemID::Picksaw)) {
            UseOn(AnyCell(), 20);
        }
    }

    void LayWire() {
        constexpr int kWireTools[] = {ItemID::WireKite, ItemID::Wrench, ItemID::WireCutter, ItemID::Actuator};
        if (Hold(kWireTools[_random.Next(ToInt(std::size(kWireTools)))])) {
            // The button goes down on one cell and stays down while the pointer moves to a second
            // one, where UseOn lets go. A tool that works by dragging thus gets a beginning and an
            // end.
            _hands->Use(MiddleOf(AnyCell()), true);
            _session.Step(3);
            UseOn(AnyCell(), 3);
        }
    }

    /// As a click there does.
    static void Interact(Point corner) {
        Player& me = Main::LocalPlayer();
        // Both flags are set by hand so that the call is taken for a fresh click and not for a
        // button that was held down all along.
        me.tileInteractAttempted = true;
        me.releaseUseTile = true;
        me.TileInteractionsUse(corner.X, corner.Y);
    }

    void OpenChest() {
        if (const auto corner = AnyObject(TileID::Containers, 2)) {
            // Called for what it does on the way, closing the inventory and waiting for the swing
            // to end. Whether the tool was found makes no difference to the click.
            Hold(ItemID::Picksaw);
            Interact(*corner);
        }
    }

    void LockChest() {
        const auto corner = AnyObject(TileID::Containers, 2);
        // The chest is looked for first, so that the pack is not rearranged when there is none to
        // lock.
        if (corner && Hold(ItemID::ChestLock)) {
            UseOn(*corner, 4);
        }
    }

    void PlaceChest() {
        if (Hold(ItemID::Chest)) {
            // Anywhere from 9 cells left of the spawn point to 8 right of it, in the row just
            // above the ground.
            UseOn({Main::spawnTileX() - 9 + _random.Next(18), Main::spawnTileY() - 1}, 4);
        }
    }

    void BreakChest() {
        const auto corner = AnyObject(TileID::Containers, 2);
        if (corner && Hold(ItemID::Picksaw)) {
            UseOn(*corner, 20);
        }
    }

    /// One that somebody else may be digging up.
    void UseCampfire() {
        const auto corner = AnyObject(TileID::Campfire, 3);
        if (!corner) {
            if (Hold(ItemID::Campfire)) {
                UseOn({Main::spawnTileX() - 1 + _random.Next(3), Main::spawnTileY() - 1}, 4);
            }
        } else if (_random.Next(2) == 0 && Hold(ItemID::Picksaw)) {
            UseOn(*corner, 20);
        } else {
            Interact(*corner);
        }
    }

    /// One that somebody else may be digging up.
    void DecorateTree() {
        constexpr int kDistance = 17;
        constexpr int kHeight = 8;
        const int left = Main::spawnTileX() + kDistance;
        // The tree is eight cells high, so its corner lies eight rows above the spawn row. This
        // one place is where it is always put up.
        const bool stands = IsTreeCorner(Main::tile(left, Main::spawnTileY() - kHeight));
        // Without a tree one is planted, if the player has picked one up, as none are given out. A
        // standing tree is dug up one time in six and gets one of the two stars otherwise.
        const int tool = !stands                ? ItemID::ChristmasTree
                         : _random.Next(6) == 0 ? ItemID::Picksaw
                                                : ItemID::StarTopper1 + _random.Next(2);
        if (Hold(tool)) {
            const int trunk = left + 1;
            // The tree is 17 cells away from the spawn point, so the player is moved to it.
            // PlayExchange brings them back among the others later.
            StandOn(Main::LocalPlayer(), trunk, Main::spawnTileY());
            // The view follows.
            _session.Step(2);
            UseOn({trunk, Main::spawnTileY() - 1}, 4);
        }
    }

    void UseShelf() {
        const int slot = AnySlot(std::span(Main::LocalPlayer().inventory).first(kFirstCoinSlot));
        const auto frame = _random.Next(2) == 0 ? AnyObject(TileID::ItemFrame, 2) : AnyObject(TileID::WeaponsRack2, 3);
        if (slot >= 0 && frame) {
            CloseInventory();
            // The slot is selected where it is, even behind the hotbar, because nothing is swung
            // here and only the frame or rack is clicked.
            Main::LocalPlayer().selectedItem = slot;
            Interact(*frame);
        }
    }

    void UseStand() {
        Player& me = Main::LocalPlayer();
        // Takes two turns: the first clicks on a stand and so opens it, and a later one finds it
        // here and tries the helmet on it. The cast gives null as long as no stand is open.
        auto* stand = dynamic_cast<OutfitStand*>(me.tileEntityAnchor.GetTileEntity());
        const int slot = FindSlot(ItemID::IronHelmet);
        if (stand != nullptr && slot >= 0) {
            stand->TryFitting(me.inventory, 0, slot, false);
        } else if (const auto rack =
                       _random.Next(2) == 0 ? AnyObject(TileID::HatRack, 3) : AnyObject(TileID::DisplayDoll, 2)) {
            Interact(*rack);
        }
    }

    /// True if one is open. If not, the player opens one.
    bool HasOpenChest() {
        // A negative number means that no chest is open. The deed ends after the click, because
        // over a network the host has to answer first; a later turn then finds the chest open.
        if (Main::LocalPlayer().chest < 0) {
            OpenChest();
            return false;
        }
        return true;
    }

    void TakeAll() {
        if (HasOpenChest()) {
            ChestUI::LootAll();
        }
    }

    void PutAll() {
        if (HasOpenChest()) {
            ChestUI::DepositAll(ContainerTransferContext::FromUnknown(Main::LocalPlayer()));
        }
    }

    void Restock() {
        if (HasOpenChest()) {
            ChestUI::Restock();
        }
    }

    void StackIntoOpenChest() {
        if (HasOpenChest()) {
            ChestUI::QuickStack(ContainerTransferContext::FromUnknown(Main::LocalPlayer()));
        }
    }

    void PutOne() {
        const int slot = AnySlot(std::span(Main::LocalPlayer().inventory).first(kFirstCoinSlot));
        // HasOpenChest comes first, so that a chest gets opened even when the pack has nothing to
        // put in.
        if (HasOpenChest() && slot >= 0) {
            ChestUI::Deposit(slot);
        }
    }

    void TakeOne() {
        if (!HasOpenChest()) {
            return;
        }
        // HasOpenChest has made sure that the number is not negative, so it can serve as an index
        // here.
        if (const int slot = AnySlot(Main::chest[Main::LocalPlayer().chest]->item); slot >= 0) {
            ChestUI::LootItem(slot);
        }
    }

    void Craft() {
        // The list of recipes has to be brought up to date first, because the pack may have
        // changed since the last time.
        Recipe::FindRecipes();
        for (int position = 0; position < Main::numAvailableRecipes(); position++) {
            const Recipe& recipe = Main::recipe[Main::availableRecipe()[position]];
            if (recipe.createItem.type == ItemID::WoodPlatform) {
                const Item product = recipe.createItem;
                recipe.Create();
                Player& me = Main::LocalPlayer();
                // What does not fit into the pack comes back as the rest and is dropped on the
                // ground, so a full pack loses nothing.
                Item rest = me.GetItem(me.whoAmI, product, GetItemSettings::GetItemInDropItemCheck);
                me.TryDroppingSingleItem({}, rest);
                return;
            }
        }
    }

    void Throw() {
        Player& me = Main::LocalPlayer();
        if (const int slot = AnySlot(std::span(me.inventory).first(kFirstCoinSlot)); slot >= 0) {
            me.selectedItem = slot;
            // Thrown to either side at random, so that it lands near different players.
            me.direction = _random.Next(2) == 0 ? 1 : -1;
            me.DropSelectedItem();
        }
    }

    void StackAway() { Main::LocalPlayer().QuickStackAllChests(); }

    void SortPack() { ItemSorting::SortInventory(); }

    void Die() { Main::LocalPlayer().KillMe(PlayerDeathReason::LegacyDefault(), 500, 0, false); }

    Session& _session;
    std::unique_ptr<Hands> _hands;
    UnifiedRandom _random;
};

// The weight is a share of the sum of all weights, not a percentage.
struct Trader::Deed {
    std::string_view name;
    int weight;
    void (Trader::*act)();
};

// The weights add up to 119, so "build" comes up 15 times in 119 and "die" once. Changing a weight
// or the order changes what a given seed plays.
const Trader::Deed Trader::kDeeds[] = {
    {"take-one", 9, &Trader::TakeOne},
    {"put-one", 9, &Trader::PutOne},
    {"take-all", 3, &Trader::TakeAll},
    {"put-all", 3, &Trader::PutAll},
    {"restock", 3, &Trader::Restock},
    {"stack-into-open-chest", 3, &Trader::StackIntoOpenChest},
    {"open-chest", 10, &Trader::OpenChest},
    {"build", 15, &Trader::Build},
    {"dig", 15, &Trader::Dig},
    {"lay-wire", 8, &Trader::LayWire},
    {"throw", 8, &Trader::Throw},
    {"stack-away", 6, &Trader::StackAway},
    {"sort-pack", 3, &Trader::SortPack},
    {"use-shelf", 4, &Trader::UseShelf},
    {"use-stand", 4, &Trader::UseStand},
    {"use-campfire", 4, &Trader::UseCampfire},
    {"decorate-tree", 4, &Trader::DecorateTree},
    {"craft", 3, &Trader::Craft},
    {"lock-chest", 2, &Trader::LockChest},
    {"place-chest", 1, &Trader::PlaceChest},
    {"break-chest", 1, &Trader::BreakChest},
    {"die", 1, &Trader::Die},
};

void Trader::ActOnce() {
    // Draws from 0 to 118 and takes off weight after weight until the number falls below 0. A draw
    // of 20 becomes 11, then 2, then -1, which picks "take-all", the third.
    int choice = _random.Next(std::accumulate(std::begin(kDeeds), std::end(kDeeds), 0,
                                              [](int sum, const Deed& deed) { return sum + deed.weight; }));
    for (const Deed& deed : kDeeds) {
        choice -= deed.weight;
        if (choice < 0) {
            return (this->*deed.act)();
        }
    }
}

void Trader::Act(std::string_view name) {
    std::string known;
    for (const Deed& deed : kDeeds) {
        if (deed.name == name) {
            return (this->*deed.act)();
        }
        // Gathers the names passed over, so that the failure can list every deed there is.
        known += fmt::format(" {}", deed.name);
    }
    throw ScriptFailure(fmt::format("\"{}\" is none of:{}", name, known));
}

void Trader::ComeToRest() {
    // Closing the inventory needs the hands, so they are let go only afterwards.
    CloseInventory();
    _hands->LetGo();
    Main::LocalPlayer().chest = -1;
}

bool HasLeft() {
    // A player who joined a game is in neither state while the connection lasts.
    return Main::gameMenu() || Main::netMode == Main::kSinglePlayer;
}

void PlayExchange(Session& session, const Command& command) {
    constexpr int kLongestPause = 12;
    constexpr int kTicksDead = 90;
    const int seed = command.Int(0);
    Trader trader(session, seed);
    // Pauses and places have a generator of their own, so that they take no numbers away from the
    // choice of deeds.
    UnifiedRandom pauses(seed + 1);
    const int start = XNAEmberRunner::_frame;
    int walked = 0;
    // The limit is in frames and not in turns. Deeds take frames too, so the last one may run a
    // little past the end.
    while (XNAEmberRunner::_frame - start < command.Int(1)) {
        if (HasLeft()) {
            throw ScriptFailure("the game has ended");
        }
        Player& me = Main::LocalPlayer();
        if (me.dead) {
            // Shortens a long wait to 90 ticks and leaves a shorter one as it is.
            me.respawnTimer = Min(me.respawnTimer, kTicksDead);
        } else {
            // Somewhere among the others, so that each picks up what the rest let lie.
            if (++walked % 20 == 0) {
                // On every twentieth turn alive, to a place within 4 cells of the spawn point on
                // either side.
                StandOn(me, Main::spawnTileX() - 4 + pauses.Next(9), Main::spawnTileY());
            }
            trader.ActOnce();
        }
        session.Step(1 + pauses.Next(kLongestPause));
    }
    trader.ComeToRest();
}

/// One thing that `exchange` does, to try what a line that breaks soon after makes of it.
void Deal(Session& session, const Command& command) {
    // The trader lives for this one deed and lets go of the buttons right after it, but a chest it
    // opened stays open. A deed such as "take-all" therefore needs one call to open a chest and
    // another to empty it.
    Trader(session, command.IntOr(1, 0)).Act(command.Word(0));
}

void OpenLine(Session&, const Command& command) {
    OpenSlowLine(command.Int(0), command.Int(1), {std::chrono::milliseconds(command.Int(2)), command.IntOr(3, 0)});
}

constexpr Verb kVerbs[] = {
    {"slow-line", "PORT TARGET MILLISECONDS [STALLS]", OpenLine},
    {"give-goods", "", GiveGoods},
    {"exchange", "SEED FRAMES", PlayExchange},
    {"deal", "DEED [SEED]", Deal},
    {"tally", "FOLDER COUNT [BEFORE] [may-double]", TakeTally},
};

} // namespace

std::span<const Verb> ExchangeVerbs() {
    return kVerbs;
}

} // namespace sod::playtest
