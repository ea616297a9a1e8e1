// Printing, expecting and waiting for values of the game's state.
#include "content/ids/GameStateIDs.h"
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "engine/input/Input.h"
#include "framework/graphics/SpriteBatchItem.h"
#include "framework/platform/users/UserManagement.h"
#include "framework/runner/Game.h"
#include "framework/runner/XNAEmberRunner.h"
#include "framework/services/Singleton.h"
#include "game/bestiary/BestiaryUnlocksTracker.h"
#include "game/entities/ActiveNPCs.h"
#include "game/entities/ItemPool.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/ProjectilePool.h"
#include "game/events/CreditsRollEvent.h"
#include "game/events/SiegeEvent.h"
#include "game/items/samples/NPCSamples.h"
#include "game/map/Pings.h"
#include "game/map/WorldMap.h"
#include "game/projectile/fishing/Bobber.h"
#include "game/state/FrameState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Netplay.h"
#include "game/state/TileProperties.h"
#include "game/state/Weather.h"
#include "game/state/WorldInfo.h"
#include "game/state/WorldTime.h"
#include "game/world/tiles/Tile.h"
#include "interface/core/GUIInstance.h"
#include "interface/map/GUIMap.h"
#include "interface/navigation/GUIControllerNavigationController.h"
#include "interface/pages/GUIChest.h"
#include "playtest/Fingerprint.h"
#include "playtest/Names.h"
#include "playtest/Places.h"
#include "playtest/Verbs.h"

namespace sod::playtest {
namespace {

/// What follows the colon in a name such as "items:Torch".
using Detail = std::string_view;

/// Numbers, flags and names are all compared and printed as text.
struct Reading {
    // The constructor is deliberately implicit, so a reader can return a bare int, bool or name
    // and the return statement turns it into text: 12 becomes "12" and a flag "true" or "false".
    // Whatever a reader returns must be something fmt can format.
    template <class T>
    Reading(const T& value) : text(fmt::format("{}", value)) {}

    std::string text;
};

// One entry of the table that Read searches. The reader is a plain function pointer, so only free
// functions and lambdas without captures fit, and each must fetch its state from globals when
// called.
struct StateValue {
    std::string_view name;
    Reading (*read)(Detail detail);
};

// Splits at the first comma and leaves each half to the column and row parsers, so "10,20" gives X
// from "10" and Y from "20". A place without a comma, the empty one included, fails the script
// here instead of being read as some cell.
Point CellAt(Detail place) {
    const std::size_t comma = place.find(',');
    if (comma == Detail::npos) {
        throw ScriptFailure(fmt::format("\"{}\" is not a cell, such as 10,20", place));
    }
    return {ToInt(ParseColumn(place.substr(0, comma))), ToInt(ParseRow(place.substr(comma + 1)))};
}

Tile TileAt(Detail place) {
    const Point cell = CellAt(place);
    return Main::tile(cell.X, cell.Y);
}

/// The light at which the map remembers a cell, from 0 for one that it does not show.
Reading LightOnMap(Detail place) {
    const Point cell = CellAt(place);
    ChunkHold chunk;
    return int{Main::Map().GetChunkTile(cell.X, cell.Y, chunk).Light};
}

Reading InputMode(Detail) {
    // The numeric value of the input mode is the index into this array, so the names must stay in
    // the order of the enum, and a new mode needs its name at the matching position.
    constexpr std::string_view kNames[] = {"None", "Touch", "Controller", "KeyboardMouse"};
    return kNames[static_cast<int>(XNAEmberRunner::PrimaryInputMode())];
}

/// The class of what a gamepad's stick moves about in.
Reading Focus(Detail) {
    const GUIControllerItem* focus = GUIInstance::Active->GUIControllerNavigationController->CurrentNavigationItem;
    // The pointer is dereferenced inside typeid to get the class of the object itself instead of
    // the declared base, which is why null has to be ruled out first.
    return focus != nullptr ? FullTypeName(typeid(*focus)) : "none";
}

Reading TileName(Detail place) {
    const Tile tile = TileAt(place);
    // The type is looked up only for an active tile, so an empty cell reads "None" whatever type
    // number it still holds.
    return tile.active() ? NameOfId(TileID::Names(), tile.type()) : "None";
}

Reading CountItems(std::span<const Item> items, Detail name) {
    // A name may stand for several item types, and all of them count towards the same total.
    const List<int> types = IdsNamed(ItemID::Names(), name);
    int count = 0;
    for (const Item& item : items) {
        // Stacks are added up, not slots: 30 torches in one slot and 5 in another read as 35.
        count += types.Contains(item.type) ? item.stack : 0;
    }
    return count;
}

Reading CountStored(Detail name) {
    // Failing here keeps a script from taking a closed container for an open one that holds none
    // of the item.
    if (Main::LocalPlayer().chest == GUIChest::Closed) {
        throw ScriptFailure("no container is open");
    }
    return CountItems(GUIChest::OpenItems(), name);
}

/// "None", "Torch" or "Torch*3", with a "!" after a favourite.
Reading Describe(const Item& item) {
    if (item.IsAir()) {
        return "None";
    }
    // A stack of one gets no number, so a script has to compare with "Torch" and not "Torch*1".
    // Three favourite torches read "Torch*3!".
    return fmt::format("{}{}{}", NameOfId(ItemID::Names(), item.type),
                       item.stack > 1 ? fmt::format("*{}", item.stack) : "", item.favorited ? "!" : "");
}

Reading InventorySlot(Detail number) {
    const auto& inventory = Main::LocalPlayer().inventory;
    // Text that is no number becomes -1, so it fails the range check below along with negative and
    // too large slots, and the message can quote what the script wrote.
    const int slot = ToInt(ParseNumber(number).value_or(-1));
    if (slot < 0 || slot >= inventory.Length()) {
        throw ScriptFailure(fmt::format("there is no slot \"{}\"", number));
    }
    return Describe(inventory[slot]);
}

// Looks only at the active bobbers of the local player, so another player's line never counts as a
// bite. A load below zero is the sign of one.
Reading IsFishBiting(Detail) {
    return std::ranges::any_of(Main::projectile, [](Projectile& projectile) {
        return projectile.active && projectile.bobber && projectile.owner == Main::myPlayer() &&
               Bobber{projectile}.load() < 0;
    });
}

Reading CountProjectiles(Detail name) {
    // None doubles as the wildcard: "projectiles" alone counts every active projectile, while a
    // name after the colon narrows the count to one type.
    const int type = name.empty() ? ProjectileID::None : IdNamed(ProjectileID::Names(), name);
    return ToInt(std::ranges::count_if(Main::projectile, [type](const Projectile& projectile) {
        return projectile.active && (type == ProjectileID::None || projectile.type == type);
    }));
}

Reading CountNPCs(Detail name) {
    const int type = name.empty() ? 0 : IdNamed(NPCID::Names(), name);
    int count = 0;
    for (int slot = 0; slot < Main::maxNPCs; slot++) {
        const NPC& npc = Main::npc[slot];
        // A name matches either the type or the net ID, so a creature whose two IDs differ is
        // counted under both names. The 0 that stands in for an empty name is never compared,
        // because the test for emptiness comes first.
        count += npc.active && (name.empty() || npc.type == type || npc.netID == type) ? 1 : 0;
    }
    return count;
}

Reading CountKills(Detail name) {
    // The tally is looked up through a sample creature, so none of that kind needs to be alive in
    // the world.
    return Main::BestiaryTracker.Kills.GetKillCount(ContentSamples::NpcsByNetId.at(IdNamed(NPCID::Names(), name)));
}

Reading AnyBoss(Detail) {
    for (const NPC& npc : ActiveNPCs()) {
        // The head of the Eater of Worlds is accepted by its type, whatever its boss flag says.
        // With several bosses about, the first one met is the answer.
        if (npc.boss || npc.type == NPCID::EaterofWorldsHead) {
            return NameOfId(NPCID::Names(), npc.type);
        }
    }
    return "none";
}

Reading FrameOfNPC(Detail name) {
    const int slot = NPC::FindFirstNPC(IdNamed(NPCID::Names(), name));
    if (slot < 0) {
        throw ScriptFailure(fmt::format("there is no {}", name));
    }
    const Rectangle& frame = Main::npc[slot].frame;
    // Turns the pixel offset into the number of the frame: a frame 56 high at Y 112 is frame 2.
    // The Max keeps a height of zero from causing a division by zero.
    return frame.Y / Max(frame.Height, 1);
}

// Only active slots are compared, so a name left behind in an unused slot is not found. The result
// refers to the live slot in Main::player; nothing is copied.
const Player& PlayerNamed(Detail name) {
    for (int slot = 0; slot < Main::maxPlayers; slot++) {
        if (Main::player[slot].active && Main::player[slot].name == name) {
            return Main::player[slot];
        }
    }
    throw ScriptFailure(fmt::format("{} is not in the game", name));
}

Reading EventUnderWay(Detail) {
    struct Event {
        std::string_view name;
        bool isOn;
    };
    // The order decides which name wins when several events run at once: with both a blood moon
    // and slime rain the answer is "blood-moon". The closing "none" is always true, so the search
    // below always finds an entry and its result can be dereferenced unchecked. Keep it last, or
    // it hides whatever follows.
    const Event events[] = {
        {"goblins", Main::invasionType == InvasionID::GoblinArmy},
        {"snowmen", Main::invasionType == InvasionID::SnowLegion},
        {"pirates", Main::invasionType == InvasionID::PirateInvasion},
        {"martians", Main::invasionType == InvasionID::MartianMadness},
        {"siege", SiegeEvent::Ongoing},
        {"pillars", NPC::LunarApocalypseIsUp},
        {"pumpkin-moon", Main::pumpkinMoon},
        {"frost-moon", Main::snowMoon},
        {"blood-moon", Main::bloodMoon},
        {"eclipse", Main::eclipse},
        {"slime-rain", Main::slimeRain},
        {"none", true},
    };
    return std::ranges::find(events, true, &Event::isOn)->name;
}

Reading PillarShields(Detail) {
    return NPC::ShieldStrengthTowerSolar + NPC::ShieldStrengthTowerVortex + NPC::ShieldStrengthTowerNebula +
           NPC::ShieldStrengthTowerStardust;
}

// Read takes the first entry whose name equals the text before the colon, so names must be unique.
// Entries with an unnamed Detail ignore anything after the colon. Positions of players are divided
// by 16 to turn pixels into cells and keep their fraction, so 168 pixels read as 10.5; a script
// that wants a whole cell should compare with < or >= instead of ==.
constexpr StateValue kValues[] = {
    {"players", [](Detail) -> Reading { return Netplay::CountPlayers(); }},
    {"x-of", [](Detail name) -> Reading { return PlayerNamed(name).Bottom().X / 16; }},
    {"held-by", [](Detail name) -> Reading { return NameOfId(ItemID::Names(), PlayerNamed(name).HeldItem().type); }},
    {"team-of", [](Detail name) -> Reading { return PlayerNamed(name).team; }},
    {"fights", [](Detail name) -> Reading { return PlayerNamed(name).hostile; }},
    {"life-of", [](Detail name) -> Reading { return PlayerNamed(name).statLife; }},
    {"users", [](Detail) -> Reading { return UserManagement::LocalUsers.Count(); }},
    {"connection", [](Detail) -> Reading { return Netplay::Connection.State; }},
    {"status", [](Detail) -> Reading { return Main::statusText.Value(); }},
    {"frame", [](Detail) -> Reading { return XNAEmberRunner::_frame; }},
    {"ticks", [](Detail) -> Reading { return Game::RunGameTime.TotalGameTime.Ticks / Game::FrameTickTime.Ticks; }},
    {"hash", [](Detail) -> Reading { return Fingerprint(); }},
    {"moon-phase", [](Detail) -> Reading { return Main::moonPhase; }},
    {"wave", [](Detail) -> Reading { return NPC::waveNumber; }},
    {"event-progress", [](Detail) -> Reading { return Main::invasionProgress; }},
    {"event", EventUnderWay},
    {"pillar-shields", PillarShields},
    {"credits", [](Detail) -> Reading { return CreditsRollEvent::IsEventOngoing(); }},
    {"raining", [](Detail) -> Reading { return Main::raining; }},
    {"input-mode", InputMode},
    {"focus", Focus},
    {"system-pointer", [](Detail) -> Reading { return engine::Input::IsSystemPointerVisible(); }},
    {"splash", [](Detail) -> Reading { return Main::showSplash; }},
    {"in-menu", [](Detail) -> Reading { return Main::gameMenu(); }},
    {"menu-mode", [](Detail) -> Reading { return Main::menuMode(); }},
    {"inventory-open", [](Detail) -> Reading { return Main::playerInventory(); }},
    {"map-open", [](Detail) -> Reading { return Main::mapFullscreen(); }},
    {"minimap-open", [](Detail) -> Reading { return GUIInstance::Active->GUIMap->miniMapEnabled; }},
    {"map.x", [](Detail) -> Reading { return Main::mapFullscreenPos().X; }},
    {"map.y", [](Detail) -> Reading { return Main::mapFullscreenPos().Y; }},
    {"map.scale", [](Detail) -> Reading { return Main::mapFullscreenScale(); }},
    {"pings", [](Detail) -> Reading { return Main::Pings._pings.Count(); }},
    {"map", LightOnMap},
    {"brightness", [](Detail) -> Reading { return SpriteBatchItem::ColourScale; }},
    {"view-shift", [](Detail) -> Reading { return Main::screenYOffset(); }},
    {"day", [](Detail) -> Reading { return Main::dayTime; }},
    {"time", [](Detail) -> Reading { return Main::time; }},
    {"player.x", [](Detail) -> Reading { return Main::LocalPlayer().Bottom().X / 16; }},
    {"player.y", [](Detail) -> Reading { return Main::LocalPlayer().Bottom().Y / 16; }},
    {"player.depth", [](Detail) -> Reading { return Main::LocalPlayer().Bottom().Y / 16 - ParseRow("~0"); }},
    {"player.life", [](Detail) -> Reading { return Main::LocalPlayer().statLife; }},
    {"player.mana", [](Detail) -> Reading { return Main::LocalPlayer().statMana; }},
    {"player.dead", [](Detail) -> Reading { return Main::LocalPlayer().dead; }},
    {"player.held", [](Detail) -> Reading { return NameOfId(ItemID::Names(), Main::LocalPlayer().HeldItem().type); }},
    {"player.target",
     [](Detail) -> Reading { return fmt::format("{},{}", Player::tileTargetX(), Player::tileTargetY()); }},
    {"player.defence", [](Detail) -> Reading { return Main::LocalPlayer().statDefense; }},
    {"items", [](Detail name) { return CountItems(Main::LocalPlayer().inventory, name); }},
    {"stored", CountStored},
    {"slot", InventorySlot},
    {"carried", [](Detail) { return Describe(Main::mouseItem()); }},
    {"trash", [](Detail) { return Describe(Main::LocalPlayer().trashItem); }},
    {"npcs", CountNPCs},
    {"kills", CountKills},
    {"boss", AnyBoss},
    {"npc-frame", FrameOfNPC},
    {"projectiles", CountProjectiles},
    {"bite", IsFishBiting},
    {"tile", TileName},
    {"tile-frame", [](Detail name) -> Reading { return Main::tileFrame[IdNamed(TileID::Names(), name)]; }},
    {"wall", [](Detail place) -> Reading { return NameOfId(WallID::Names(), TileAt(place).wall()); }},
    {"liquid", [](Detail place) -> Reading { return ToInt(TileAt(place).liquid()); }},
    {"section", [](Detail place) -> Reading { return FingerprintOfSection(CellAt(place)); }},
};

std::string Read(std::string_view name) {
    // Only the first colon splits, so "items:Torch" becomes "items" and "Torch", and later colons
    // stay in the detail. Without a colon the position is npos, which makes substr take the whole
    // name, and the reader gets an empty detail.
    const std::size_t colon = name.find(':');
    const StateValue* value = std::ranges::find(kValues, name.substr(0, colon), &StateValue::name);
    if (value == std::end(kValues)) {
        throw ScriptFailure(fmt::format("there is no value \"{}\"", name));
    }
    return value->read(colon == Detail::npos ? "" : name.substr(colon + 1)).text;
}

} // namespace

// Words 0 to 2 of the command are the value, the sign and what is wanted. The reading itself
// decides how they are compared: as numbers if it parses as one, otherwise as text. The value is
// read afresh on each call, which is what lets wait-until use this as its condition.
bool Holds(const Command& command) {
    enum Comparison { Equal, Unequal, Less, AtMost, Greater, AtLeast };
    // The enum, these signs and the outcomes at the end share one order, since the position of the
    // sign serves as the index into all three. Change them together.
    constexpr std::string_view kSigns[] = {"==", "!=", "<", "<=", ">", ">="};
    const int comparison = command.Choice(1, kSigns);
    const std::string actual = Read(command.Word(0));
    const std::optional<double> number = ParseNumber(actual);
    if (!number) {
        // Equal and Unequal come first in the enum, so anything above them is an ordering, which
        // has no meaning for text such as "true".
        if (comparison > Unequal) {
            throw ScriptFailure(fmt::format("{} is not a number", command.Word(0)));
        }
        // Comparing the two truths covers both signs: for a reading of "true" with != and "false"
        // wanted, the texts differ and the sign is not ==, so false equals false and the condition
        // holds.
        return (actual == command.Text(2)) == (comparison == Equal);
    }
    // A life of 120 against ">= 100" orders as greater, which makes the entry for >= true. Doubles
    // order only partially: were either side NaN, only != would hold.
    const std::partial_ordering order = *number <=> command.Number(2);
    const bool outcomes[] = {order == 0, order != 0, order < 0, order <= 0, order > 0, order >= 0};
    return outcomes[comparison];
}

namespace {

void Print(Session&, const Command& command) {
    fmt::print("{} = {}\n", command.Word(0), Read(command.Word(0)));
}

/// A letter to a cell: the first of its tile's name, or else ~ for liquid and : for a wall.
void PrintSurroundings(Session&, const Command& command) {
    const Point feet = Main::LocalPlayer().Bottom().ToTileCoordinates();
    const int reach = command.IntOr(0, 30);
    fmt::print("columns {} to {}; the player stands on {},{}\n", feet.X - reach, feet.X + reach, feet.X, feet.Y);
    // Rows reach half as far as columns: the default reach of 30 prints 61 columns by 31 rows, and
    // a reach of 5 prints 11 by 5, as the halving rounds down.
    for (int y = feet.Y - reach / 2; y <= feet.Y + reach / 2; y++) {
        std::string row;
        for (int x = feet.X - reach; x <= feet.X + reach; x++) {
            const Tile tile = Main::tile(x, y);
            // Liquid hides a wall behind it, and an active tile hides both, since this character
            // is used only where no tile is active.
            const char open = tile.liquid() > 0 ? '~' : tile.wall() != 0 ? ':' : ' ';
            row += tile.active() ? std::string(NameOfId(TileID::Names(), tile.type())).front() : open;
        }
        fmt::print("{:4} {}\n", y, row);
    }
}

void PrintItems(Session&, const Command&) {
    for (const Item& item : Main::item) {
        // The last slot is for scratch.
        if (item.active && item.whoAmI < Main::maxItems) {
            const Point cell = item.Center().ToTileCoordinates();
            fmt::print("{} at {},{}\n", Describe(item).text, cell.X, cell.Y);
        }
    }
}

void PrintCreatures(Session&, const Command&) {
    for (const NPC& npc : ActiveNPCs()) {
        // This is the cell of the creature's centre, so for a tall one it lies above the row of
        // its feet, unlike the player's cell in print-surroundings.
        const Point cell = npc.Center().ToTileCoordinates();
        fmt::print("{} at {},{} with {} life\n", NameOfId(NPCID::Names(), npc.type), cell.X, cell.Y, npc.life);
    }
}

void Expect(Session&, const Command& command) {
    if (!Holds(command)) {
        // The value is read a second time for the message. The game is not stepped in between, so
        // this is still the state that failed.
        throw ScriptFailure(fmt::format("{} is {}, not {} {}", command.Word(0), Read(command.Word(0)), command.Word(1),
                                        command.Word(2)));
    }
}

void WaitUntil(Session& session, const Command& command) {
    // The first three words are those of expect, which leaves the optional number of frames at
    // index 3.
    session.StepUntil([&] { return Holds(command); }, command.IntOr(3, Session::kDefaultPatience),
                      fmt::format("{} {} {}", command.Word(0), command.Word(1), command.Word(2)));
}

void WaitForChange(Session& session, const Command& command) {
    // Taken before the first step, so that a change in that very step is noticed. The texts are
    // compared, so for a value with a fraction, such as player.x, the slightest move that shows in
    // the text is enough.
    const std::string before = Read(command.Word(0));
    session.StepUntil([&] { return Read(command.Word(0)) != before; }, command.IntOr(1, Session::kDefaultPatience),
                      fmt::format("{} to change", command.Word(0)));
}

// The words in the second column are numbered from 0 without the verb itself, and the functions
// fetch them by that index, so reordering one means changing the other.
constexpr Verb kVerbs[] = {
    {"print", "VALUE", Print},
    {"print-surroundings", "[REACH]", PrintSurroundings},
    {"print-items", "", PrintItems},
    {"print-creatures", "", PrintCreatures},
    {"expect", "VALUE COMPARISON WANTED", Expect},
    {"wait-until", "VALUE COMPARISON WANTED [FRAMES]", WaitUntil},
    {"wait-for-change", "VALUE [FRAMES]", WaitForChange},
};

} // namespace

// The span points into a constant array with static storage, so it stays valid for the whole run.
std::span<const Verb> StateVerbs() {
    return kVerbs;
}

} // namespace sod::playtest
