// What a random player would seldom come to by itself: the pages, the townspeople, furniture, events and bosses.
#include <set>

#include "content/ids/GameStateIDs.h"
#include "content/ids/ItemSets.h"
#include "content/ids/ItemUseIDs.h"
#include "content/ids/MountSets.h"
#include "content/ids/NPCID.h"
#include "content/ids/PlayerIDs.h"
#include "content/ids/TileSets.h"
#include "content/localization/Language.h"
#include "content/localization/TextNumbers.h"
#include "engine/Screen.h"
#include "framework/services/NetMode.h"
#include "game/creative/CreativeUI.h"
#include "game/entities/ActiveNPCs.h"
#include "game/entities/Chest.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/ProjectilePool.h"
#include "game/events/BirthdayParty.h"
#include "game/events/CreditsRollEvent.h"
#include "game/events/Invasions.h"
#include "game/events/LanternNight.h"
#include "game/events/LunarTowers.h"
#include "game/events/Sandstorm.h"
#include "game/events/SiegeEvent.h"
#include "game/items/ContentSamples.h"
#include "game/items/recipes/Recipe.h"
#include "game/items/samples/NPCSamples.h"
#include "game/projectile/fishing/Bobber.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileProperties.h"
#include "game/state/Weather.h"
#include "game/state/WorldInfo.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldTime.h"
#include "game/state/requests/PlayerRequests.h"
#include "game/time/Rainfall.h"
#include "game/time/Seasons.h"
#include "game/world/editing/PlaceTile.h"
#include "game/world/growth/Meteors.h"
#include "game/world/hardmode/StartHardmode.h"
#include "game/world/tiles/Tile.h"
#include "game/world/wiring/Signal.h"
#include "interface/core/GUIInstance.h"
#include "interface/hud/GUIEmotesWindow.h"
#include "interface/menus/GUISettings.h"
#include "interface/menus/GUISettingsOverlay.h"
#include "interface/pages/GUICrafting.h"
#include "interface/pages/GUIPageIcons.h"
#include "playtest/Gestures.h"
#include "playtest/Hands.h"
#include "playtest/Places.h"
#include "playtest/Profiles.h"
#include "playtest/random/RandomPlayer.h"
#include "playtest/random/Rooms.h"

namespace sod::playtest {
namespace {

namespace Feed = engine::InputFeed;

// The time counts from the start of the day or the night, so zero leaves an event all of it.
void GoToHour(bool day) {
    Main::dayTime = day;
    Main::time = 0;
}

// The lambdas capture nothing, so they turn into plain function pointers and can stand beside the
// game's own functions. The last entry ends the siege that BeginEvent may have started with a
// crystal.
constexpr void (*kEvents[])() = {
    [] { Main::StartInvasion(InvasionID::GoblinArmy); },
    [] { Main::StartInvasion(InvasionID::SnowLegion); },
    [] { Main::StartInvasion(InvasionID::PirateInvasion); },
    [] { Main::StartInvasion(InvasionID::MartianMadness); },
    [] {
        // The clock is turned first, because this moon rises only at night.
        GoToHour(false);
        Main::startPumpkinMoon();
    },
    [] {
        GoToHour(false);
        Main::startSnowMoon();
    },
    [] {
        GoToHour(false);
        Main::bloodMoon = true;
    },
    [] {
        // An eclipse needs the sun, so this one goes to the morning instead.
        GoToHour(true);
        Main::eclipse = true;
    },
    [] { Main::StartSlimeRain(); },
    [] { Main::StartRain(); },
    BirthdayParty::ToggleManualParty,
    LanternNight::ToggleManualLanterns,
    Sandstorm::StartSandstorm,
    WorldGen::TriggerLunarApocalypse,
    WorldGen::dropMeteor,
    CreditsRollEvent::TryStartingCreditsRoll,
    [] { SiegeEvent::StopInvasion(); },
};

/// Not while others play: a host turns out whoever's character doesn't suit the world.
void ChangeMode(int character, int world) {
    if (Main::netMode == Main::kSinglePlayer) {
        // Character and world change together, so that the two still suit each other.
        Main::LocalPlayer().difficulty = character;
        Main::SetGameMode(world);
    }
}

constexpr void (*kAges[])() = {
    [] {
        // The deck deals this card again in each round, but a world is converted only once.
        if (!Main::hardMode) {
            WorldGen::StartHardmode();
        }
    },
    [] { ChangeMode(PlayerDifficultyID::Creative, GameModeID::Creative); },
    [] { ChangeMode(PlayerDifficultyID::SoftCore, GameModeID::Master); },
    [] { NPC::downedBoss1 = NPC::downedBoss2 = NPC::downedBoss3 = NPC::downedSlimeKing = true; },
    [] { NPC::downedMechBossAny = NPC::downedPlantBoss = NPC::downedGolemBoss = true; },
};

// Collects the types of the samples that suit, not the items themselves; NextItem later builds a
// fresh item from the number. Air and deprecated types are left out before the filter is asked.
// The filter must suit at least one item, because an empty deck has nothing to draw.
template <class Suits>
Deck<int> ItemsThat(Suits suits) {
    Deck<int> deck;
    for (const Item& item : ContentSamples::ItemsByType) {
        if (!item.IsAir() && !ItemID::Sets::Deprecated[item.type] && suits(item)) {
            deck.Add(item.type);
        }
    }
    return deck;
}

// The card is the key of the map, a net id, and not the type of the creature, so variants that
// share a type remain cards of their own.
template <class Suits>
Deck<int> CreaturesThat(Suits suits) {
    Deck<int> deck;
    for (const auto& [id, npc] : ContentSamples::NpcsByNetId) {
        if (id != NPCID::None && suits(npc)) {
            deck.Add(id);
        }
    }
    return deck;
}

bool IsFurniture(const Item& item) {
    // The first test also guards the index, since an item that places no tile has a negative
    // createTile.
    return item.createTile >= 0 && Main::tileFrameImportant[item.createTile];
}

// A card that is listed twice goes in twice and so comes up twice in each round. The outings get
// their weights this way.
template <class Card>
void AddAll(Deck<Card>& deck, const auto& cards) {
    for (const auto& card : cards) {
        deck.Add(card);
    }
}

} // namespace

// Fills every deck once, from the item and creature samples and the recipes, so these must be
// loaded before a player is made. Whether this game is the host is also asked only here, and it
// settles which outings will be dealt for the whole run.
RandomPlayer::RandomPlayer(Session& session, int seed) : _session(session), _random(seed), _reach(Reach::OfRun()) {
    _anyItems = ItemsThat([](const Item&) { return true; });
    _usableItems = ItemsThat([](const Item& item) {
        // Tile 0 is a real tile while wall 0 means no wall, hence the different limits.
        return item.useStyle != ItemUseStyleID::None && item.createTile < 0 && item.createWall <= 0;
    });
    _ammunition = ItemsThat([](const Item& item) { return item.ammo > 0; });
    // The order follows the armor slots: head, body, legs, then accessories. WearAnything uses the
    // slot number as the index.
    _worn[0] = ItemsThat([](const Item& item) { return item.headSlot >= 0; });
    _worn[1] = ItemsThat([](const Item& item) { return item.bodySlot >= 0; });
    _worn[2] = ItemsThat([](const Item& item) { return item.legSlot >= 0; });
    _worn[3] = ItemsThat([](const Item& item) { return item.accessory; });
    _furniture = ItemsThat(IsFurniture);
    std::set<int> workable;
    _workableFurniture = ItemsThat([&](const Item& item) {
        // The insertion succeeds only for the first item that places a given tile, so each kind of
        // tile gets one card however many styles it has. It stands last, so that a tile is noted
        // only once the item has passed the other tests.
        return IsFurniture(item) && TileID::Sets::HasOutlines[item.createTile] &&
               workable.insert(item.createTile).second;
    });
    _mounts = ItemsThat([](const Item& item) { return item.mountType >= 0; });
    _rods = ItemsThat([](const Item& item) { return item.fishingPole > 1; });
    _baits = ItemsThat([](const Item& item) { return item.bait > 0; });
    _creatures = CreaturesThat([](const NPC&) { return true; });
    _residents = CreaturesThat([](const NPC& npc) { return npc.isLikeATownNPC(); });
    _bosses = CreaturesThat([](const NPC& npc) { return npc.boss; });
    for (int recipe = 0; recipe < Recipe::numRecipes; recipe++) {
        _recipes.Add(recipe);
    }
    using enum PageCategory;
    AddAll(_pages, std::array{Crafting, Housing, Equipment, PVP, Chat, Duplicate, Research});
    AddAll(_events, kEvents);
    AddAll(_ages, kAges);

    using R = RandomPlayer;
    // A client gets just these seven cards, three of them TryItems. A host gets twelve more, which
    // makes that three in nineteen.
    AddAll(_outings, std::array{&R::TryItems, &R::TryItems, &R::TryItems, &R::OpenPage, &R::OpenSettings,
                                &R::OpenToolMenu, &R::Ride});
    // These outings build rooms, spawn creatures or start events, which is up to whoever runs the
    // world.
    if (Main::LogicHost()) {
        // What people come to most often in a real game comes twice.
        AddAll(_outings,
               std::array{&R::WorkFurniture, &R::WorkFurniture, &R::WireUp, &R::SettleIn, &R::Converse, &R::Converse,
                          &R::Craft, &R::Craft, &R::Fish, &R::BeginEvent, &R::BeginEvent, &R::CallBoss});
    }
}

void RandomPlayer::ClickOn(Vector2 place, KeyCode button) {
    // Whatever is held down would make another click of it, or walk away.
    TakeDevice(Keys);
    Step();
    Step();
    // The place is turned into screen coordinates only now, because the view may have moved during
    // the two steps.
    ClickAt(_session, WorldOnScreen(place), button);
}

// Overwrites whatever was in the first hotbar slot and selects it directly, without a key press
// that would need a frame to be noticed.
void RandomPlayer::Hold(const Item& item) {
    Player& player = Main::LocalPlayer();
    player.inventory[0] = item;
    player.selectedItem = 0;
}

// Each item takes eleven frames: one to point, eight to swing and two to let go. Twelve items make
// about 132 frames. No whim interferes meanwhile, since an outing steps the game without going
// through Act.
void RandomPlayer::TryItems() {
    constexpr int kItems = 12;
    constexpr int kFramesToSwing = 8;
    const Vector2 screen(engine::Screen::width, engine::Screen::height);
    TakeDevice(Keys);
    for (int tried = 0; tried < kItems && !Main::LocalPlayer().dead; tried++) {
        Hold(NextItem(_usableItems));
        // The player stands near the middle of the screen, so the pointer lands up to 200 pixels
        // from there in each direction.
        FeedMouse(screen / 2 + _random.NextVector2Square(-200, 200));
        Step();
        Feed::Key(KeyCode::Mouse0, true);
        for (int frame = 0; frame < kFramesToSwing; frame++) {
            Step();
        }
        // The button stays up for two frames, so that the next press counts as a new one and the
        // next item is not swapped in during a use.
        Feed::Key(KeyCode::Mouse0, false);
        Step();
        Step();
    }
}

void RandomPlayer::OpenPage() {
    if (OneIn(4)) {
        TakeProfile(_session, _random.NextFromList({"Compact", "Classic", "TwoPage"}));
    }
    // GoOut has just closed the inventory, and the page is shown as part of it.
    Main::playerInventory() = true;
    Deref(GUIInstance::Active).GUIPageIcons->OpenUI(PageCategory::Inventory, _pages.Draw(_random));
}

void RandomPlayer::OpenSettings() {
    using Category = GUISettingsOverlay::Category;
    GUIInstance& gui = Deref(GUIInstance::Active);
    // Half of the visits go through the key, as a person's would, and the rest jump straight to a
    // category. Act lets go of the key when it next runs.
    if (OneIn(2)) {
        TakeDevice(Keys);
        Tap(KeyCode::P);
        return;
    }
    gui.GUISettings->SetVisible(true);
    // Next leaves out its upper bound, so one is added to include TouchCursor. The draw relies on
    // that being the last category.
    gui.GUISettingsOverlay->SetCategory(
        static_cast<Category>(_random.Next(static_cast<int>(Category::TouchCursor) + 1)));
}

void RandomPlayer::OpenToolMenu() {
    if (OneIn(3)) {
        Deref(GUIInstance::Active).GUIEmotesWindow->SetDisplayingEmotes(true);
        return;
    }
    Item tool;
    tool.SetDefaults(_random.NextFromList({ItemID::WireKite, ItemID::RubblemakerSmall, ItemID::RubblemakerMedium,
                                           ItemID::RubblemakerLarge, ItemID::MulticolorWrench}));
    Hold(tool);
    // The game needs a frame with the tool in hand before its menu is asked for.
    Step();
    GUI::ToggleToolMenu();
}

/// Carts run on a track that is laid for them.
void RandomPlayer::Ride() {
    Player& player = Main::LocalPlayer();
    const Item mount = NextItem(_mounts);
    const bool cart = MountID::Sets::Cart[mount.mountType];
    // Carts and other mounts have separate slots, and an item in the wrong one would not be
    // ridden.
    player.miscEquips[cart ? Player::miscSlotCart : Player::miscSlotMount] = mount;
    if (!cart) {
        // QuickMount gets off a mount that is being ridden, so the old one has to go first for the
        // new one to be mounted.
        player.mount.Dismount(player);
        player.QuickMount();
        return;
    }
    // A client keeps the cart in its slot but lays no track, as the world is not its own to
    // change.
    if (!Main::LogicHost()) {
        return;
    }
    if (const Rectangle room = MakeRoom(); !room.IsEmpty()) {
        // Bottom is the first row below the room. With Y 100 and Height 10 it is 110, so the track
        // lies in row 109, just above the floor.
        const int row = room.Bottom() - 1;
        for (int x = room.X; x < room.Right(); x++) {
            WorldGen::PlaceTile(x, row, TileID::MinecartTrack, true);
        }
        ShareCells(room);
        Step();
        ClickOn(MiddleOf({room.X + room.Width / 2 + 1, row}), KeyCode::Mouse1);
    }
}

// Places one piece a little to the side of the middle, clicks on it and then tries a button that
// it may have brought up. Without a room or a fitting place nothing happens.
void RandomPlayer::WorkFurniture() {
    if (const Rectangle room = MakeRoom(); !room.IsEmpty()) {
        if (const auto place = Furnish(NextItem(_workableFurniture), room, room.Width / 2 + 2)) {
            Step();
            ClickOn(MiddleOf(*place), KeyCode::Mouse1);
            if (Player& player = Main::LocalPlayer(); !player.dead && !Main::playerInventory()) {
                // GoOut closed the inventory, so an open one shows that the click worked.
                // Otherwise the cell is used directly, with the flags set that a fresh press would
                // leave. A piece that opens no inventory may thus be worked twice.
                player.tileInteractAttempted = player.releaseUseTile = true;
                player.TileInteractionsUse(place->X, place->Y);
                _session.Step(kReactionFrames);
            }
            AskForService();
        }
    }
}

void RandomPlayer::WireUp() {
    constexpr int kSpacing = 6;
    const Rectangle room = MakeRoom();
    if (room.IsEmpty()) {
        return;
    }
    // Two columns stay free at either side. In a room 20 wide the pieces go to columns 2, 8 and
    // 14.
    for (int column = 2; column < room.Width - 2; column += kSpacing) {
        Furnish(NextItem(_furniture), room, column);
    }
    for (int x = room.X; x < room.Right(); x++) {
        // The row at Bottom is the floor, which is wired too. ShareCells therefore gets one row
        // more than the room has.
        for (int y = room.Y; y <= room.Bottom(); y++) {
            const Tile tile = Main::tile(x, y);
            tile.wire(true);
            // The first wire joins every cell, while the second follows even rows and the third
            // even columns. The signal at the corner so runs through the whole room on the first,
            // and enters the others only if the corner's own row or column is even.
            tile.wire2(y % 2 == 0);
            tile.wire3(x % 2 == 0);
            tile.actuator(OneIn(8));
        }
    }
    ShareCells({room.X, room.Y, room.Width, room.Height + 1});
    Step();
    Wiring::TripWire(room.X, room.Y, 1, 1);
}

/// A house with all that a resident asks for, and the page that shows who lives where.
void RandomPlayer::SettleIn() {
    const Rectangle room = MakeRoom();
    if (room.IsEmpty()) {
        return;
    }
    WallIn(room);
    int column = 3;
    // The pieces go to columns 3, 8, 13, 18 and 23. Furnish's answer is not looked at, so a piece
    // without a place is simply left out.
    for (const int type : {ItemID::Torch, ItemID::WoodenTable, ItemID::WoodenChair, ItemID::Bed, ItemID::Chest}) {
        Item item;
        item.SetDefaults(type);
        Furnish(item, room, column);
        column += 5;
    }
    // Townspeople move in by day.
    Main::dayTime = true;
    Main::playerInventory() = true;
    Deref(GUIInstance::Active).GUIPageIcons->OpenUI(PageCategory::Inventory, PageCategory::Housing);
}

void RandomPlayer::Converse() {
    constexpr int kStepAside = 40;
    const Player& player = Main::LocalPlayer();
    // Forty pixels are two and a half cells, near enough to talk without standing inside the
    // player.
    const int slot =
        NPC::NewNPC({}, ToInt(player.Bottom().X) + kStepAside, ToInt(player.Bottom().Y), _residents.Draw(_random));
    // NewNPC answers with maxNPCs when every slot is taken, and that is no creature to talk to.
    if (slot < Main::maxNPCs) {
        Step();
        ClickOn(Main::npc[slot].Center(), KeyCode::Mouse1);
        // Half of them have been in somebody's way, or walked out of reach.
        if (Player& speaker = Main::LocalPlayer(); speaker.talkNPC < 0 && Main::npc[slot].isLikeATownNPC()) {
            // Starts the talk without the click, so the words have to be fetched here as well. The
            // slot was tested again first, because frames have passed and it may hold another
            // creature by now.
            speaker.SetTalkNPC(slot);
            Main::npcChatText() = Main::npc[slot].GetChat();
            _session.Step(kReactionFrames);
        }
        AskForService();
    }
}

// Looks on the screen for the translated label of each service and clicks on one of those found,
// so it works in whatever language is loaded. If none is showing, nothing is clicked.
void RandomPlayer::AskForService() {
    constexpr const char* kServices[] = {
        InterfaceText::Shop,    InterfaceText::WorldStatus, InterfaceText::StrangePlants,
        "GameUI.HairStyle",     InterfaceText::Quest,       "GameUI.Music",
        "GameUI.PainterDecor",  InterfaceText::Reforge,     "UI.BartenderHelp",
        InterfaceText::Collect, InterfaceText::Heal,        InterfaceText::Curse,
        InterfaceText::Help,    InterfaceText::Crafting,    "UI.PetTheAnimal",
        InterfaceText::Edit,
    };
    List<Vector2> buttons;
    for (const char* service : kServices) {
        if (const auto button = _session.Texts().Find(Language::GetTextValue(service))) {
            buttons.Add(*button);
        }
    }
    if (buttons.Count() > 0) {
        ClickAt(_session, _random.NextFromList(buttons));
    }
}

// Sets up the stations and ingredients of one recipe, then makes it through the crafting page with
// the device in use. The number drawn is the recipe's index in Main::recipe, by which it is
// recognized again in the list.
void RandomPlayer::Craft() {
    const int number = _recipes.Draw(_random);
    const Recipe& recipe = Main::recipe[number];
    const Rectangle room = MakeRoom();
    if (room.IsEmpty()) {
        return;
    }
    // Within reach, so beside the player.
    int column = room.Width / 2 - 3;
    for (const int station : recipe.requiredTile) {
        // The stations end at the first negative entry.
        if (station < 0) {
            break;
        }
        // A recipe names a tile, not an item, so the first item that places this tile serves as
        // the station.
        for (const Item& item : ContentSamples::ItemsByType) {
            if (item.createTile == station) {
                Furnish(item, room, column);
                break;
            }
        }
        column += 5;
    }
    constexpr int kFirstPackSlot = 10;
    int slot = kFirstPackSlot;
    // The ingredient is a copy, so filling up its stack leaves the recipe as it was. The slots
    // begin after the ten of the hotbar, and what was in them is overwritten.
    for (Item ingredient : recipe.requiredItem) {
        ingredient.stack = ingredient.maxStack;
        Main::LocalPlayer().inventory[slot++] = ingredient;
    }

    TakeDevice(Keys);
    Main::playerInventory() = true;
    GUIInstance& gui = Deref(GUIInstance::Active);
    gui.GUIPageIcons->OpenUI(PageCategory::Inventory, PageCategory::Crafting);
    _session.Step(2 * kReactionFrames);
    // Stations and ingredients appeared without the player picking anything up, so the recipes are
    // looked up anew once some frames have passed.
    Recipe::FindRecipes();
    gui.GUICrafting->Filter.SetSearchTerm(recipe.createItem.Name());
    _session.Step(kReactionFrames);
    const List<int>& listed = gui.GUICrafting->FilteredItems;
    for (int cell = 0; cell < listed.Count(); cell++) {
        // A cell holds an index into availableRecipe, which in turn holds the recipe's number:
        // cell 2 may say 5, and entry 5 may say 812. kUsedUp is no such index, so it is ruled out
        // first. The number is compared because several recipes can make items of the same name.
        if (listed[cell] != GUICrafting::kUsedUp && Main::availableRecipe()[listed[cell]] == number) {
            const int type = recipe.createItem.type;
            const auto owned = [type] { return Main::LocalPlayer().CountItem(type, std::numeric_limits<int>::max()); };
            // Counted before the attempt, since the player may already own some of these.
            const int ownedBefore = owned();
            Hands::ForDeviceInUse(_session)->Craft(cell);
            // What was made may hang on the pointer or go straight to the pack, so either counts.
            if (Main::mouseItem().type == type || owned() > ownedBefore) {
                _reach.Note("recipes made", number);
            }
            break;
        }
    }
    // A term left behind would hide most recipes from the next visit to the page.
    gui.GUICrafting->Filter.SetSearchTerm("");
}

/// Until something bites and is reeled in.
void RandomPlayer::Fish() {
    constexpr int kLongestWait = 400;
    const Rectangle room = MakeRoom();
    if (room.IsEmpty()) {
        return;
    }
    // Water has two of the five entries, so it comes up in 40 percent of the draws and each other
    // liquid in 20.
    const int liquid = _random.NextFromList(
        {Tile::Liquid_Water, Tile::Liquid_Water, Tile::Liquid_Lava, Tile::Liquid_Honey, Tile::Liquid_Shimmer});
    const Rectangle pool = DigPool(room, liquid);
    Player& player = Main::LocalPlayer();
    // Slot 1, because Hold puts the rod into slot 0.
    player.inventory[1] = NextItem(_baits);
    Hold(NextItem(_rods));
    Step();
    const Vector2 middle = MiddleOf({pool.X + pool.Width / 2, pool.Y});
    ClickOn(middle, KeyCode::Mouse0);

    const auto bites = [](Projectile& projectile) {
        // A load below zero means that something is on the hook. The owner is checked so that
        // another player's bobber does not end the wait.
        return projectile.active && projectile.bobber && projectile.owner == Main::myPlayer() &&
               Bobber{projectile}.load() < 0;
    };
    for (int frame = 0; frame < kLongestWait && !player.dead; frame++) {
        // The wait can last 400 frames, and foes would otherwise often cut it short.
        Heal();
        Step();
        if (std::ranges::any_of(Main::projectile, bites)) {
            // Noted at the bite, before the line is reeled in, so it does not tell whether the
            // catch was landed.
            _reach.Note("fishing in", liquid);
            ClickOn(middle, KeyCode::Mouse0);
            return;
        }
    }
}

void RandomPlayer::BeginEvent() {
    Heal();
    // One in three outings changes the age of the world. Of the rest one in eight calls the siege,
    // which is 1 in 12 overall, and 7 in 12 are left for the other events.
    if (OneIn(3)) {
        _ages.Draw(_random)();
    } else if (OneIn(8)) {
        if (const Rectangle room = MakeRoom(); !room.IsEmpty()) {
            Item stand;
            stand.SetDefaults(ItemID::SiegeElderCrystalStand);
            // The crystal is summoned at the stand, so without a room or a place for it this
            // outing does nothing.
            if (const auto place = Furnish(stand, room, room.Width / 2 + 3)) {
                SiegeEvent::SummonCrystal(place->X, place->Y, Main::myPlayer());
            }
        }
    } else {
        _events.Draw(_random)();
    }
}

void RandomPlayer::CallBoss() {
    // There is no test for the host here, because the constructor deals this card only to one.
    NPC::SpawnOnPlayer(Main::myPlayer(), _bosses.Draw(_random));
}

} // namespace sod::playtest
