#include "game/world/wiring/Statues.h"

#include "content/ids/ItemID.h"
#include "content/ids/Limits.h"
#include "content/ids/MessageID.h"
#include "content/ids/NPCID.h"
#include "content/ids/TileID.h"
#include "framework/services/NetMode.h"
#include "game/entities/EntitySource.h"
#include "game/entities/Item.h"
#include "game/entities/NPCPool.h"
#include "game/state/EventsUnderWay.h"
#include "game/state/GameRandom.h"
#include "game/state/NetMessage.h"
#include "game/state/TileSize.h"
#include "game/world/collision/SolidQueries.h"
#include "game/world/wiring/Animation.h"
#include "game/world/wiring/Frames.h"
#include "game/world/wiring/Mechanisms.h"
#include "game/world/wiring/Responses.h"

namespace sod::Wiring {
namespace {

constexpr int kStylesPerRow = 55;
/// The sheet repeats its rows for statues that face the other way.
constexpr int kRowsPerFacing = 3;

constexpr int kBunnyStyle = 9;
constexpr int kBirdStyle = 28;
constexpr int kMushroomStyle = 34;
constexpr int kKingStyle = 40;
constexpr int kQueenStyle = 41;
constexpr int kWallCreeperStyle = 63;

/// A few types; the unused places hold 0.
struct Types {
    Array<int, 6> types{};

    template <class... Type>
    constexpr Types(Type... listed) : types{listed...} {}
    std::span<const int> All() const { return {types.begin(), std::ranges::find(types, 0)}; }
};

/// The space that a large creature needs around the statue.
enum class Room { None, Narrow, Wide };

/// The middle of a statue's base, in pixels from its corner.
constexpr Point kBase(16, 48);
constexpr Point kAboveBase(16, 36);

struct CreatureStatue {
    int style;
    /// One is picked at random.
    Types creatures;
    Point spot = kBase;
    Room room = Room::None;
};

constexpr CreatureStatue kCreatureStatues[] = {
    {4, {NPCID::BlueSlime}, kAboveBase},
    {5, {NPCID::GoblinScout}},
    {7, {NPCID::CaveBat}, {12, 42}},
    {8, {NPCID::Goldfish}, kAboveBase},
    {kBunnyStyle, {NPCID::Bunny}, kAboveBase},
    {10, {NPCID::Skeleton}},
    {13, {NPCID::FireImp}},
    {16, {NPCID::Hornet}, kAboveBase, Room::Narrow},
    {18, {NPCID::Crab}, kAboveBase},
    {23, {NPCID::BlueJellyfish}, kAboveBase},
    {27, {NPCID::Mimic}, {7, 48}},
    {kBirdStyle, {NPCID::Bird}, kAboveBase},
    {30, {NPCID::EaterofSouls}},
    {35, {NPCID::DemonEye}},
    {42, {NPCID::Piranha}, kAboveBase},
    {50, {NPCID::Shark}, kAboveBase, Room::Wide},
    {51, {NPCID::Squirrel, NPCID::SquirrelRed}},
    {52, {NPCID::Butterfly}},
    {53, {NPCID::Worm}},
    {54, {NPCID::Firefly, NPCID::LightningBug}},
    {55, {NPCID::Scorpion, NPCID::ScorpionBlack}},
    {56, {NPCID::Snail, NPCID::Snail, NPCID::Snail, NPCID::Snail, NPCID::GlowingSnail}},
    {57, {NPCID::Grasshopper}},
    {58, {NPCID::Mouse}},
    {59, {NPCID::DuckWhite, NPCID::Duck}},
    {60, {NPCID::Penguin}},
    {61, {NPCID::Frog}},
    {62, {NPCID::Buggy, NPCID::Sluggy, NPCID::Grubby}},
    {kWallCreeperStyle, {NPCID::WallCreeper}},
    {64, {NPCID::Unicorn}, kBase, Room::Wide},
    {65, {NPCID::Drippler}},
    {66, {NPCID::Wraith}},
    {67, {NPCID::BoneThrowingSkeleton}},
    {68, {NPCID::UndeadViking}},
    {69, {NPCID::Medusa}},
    {70, {NPCID::Harpy}},
    {71, {NPCID::PigronCorruption, NPCID::PigronCrimson, NPCID::PigronHallow}, kBase, Room::Wide},
    {72, {NPCID::GreekSkeleton}},
    {73, {NPCID::GraniteGolem}},
    {74, {NPCID::ArmedZombie}},
    {75, {NPCID::BloodZombie}},
    {76, {NPCID::Owl}},
    {77, {NPCID::Seagull}},
    {78,
     {NPCID::BlackDragonfly, NPCID::BlueDragonfly, NPCID::RedDragonfly, NPCID::GreenDragonfly, NPCID::YellowDragonfly,
      NPCID::OrangeDragonfly}},
    {79, {NPCID::Turtle, NPCID::TurtleJungle}},
    {80, {NPCID::ScarletMacaw, NPCID::BlueMacaw}},
    {81, {NPCID::Toucan}},
    {82, {NPCID::YellowCockatiel, NPCID::GrayCockatiel}},
};

struct ItemStatue {
    int style;
    /// The item, then the forms it takes in the seasons, which count against its limit.
    Types items;
    /// In pixels under the statue's top.
    int depth;
};

constexpr ItemStatue kItemStatues[] = {
    {2, {ItemID::Star, ItemID::SoulCake, ItemID::SugarPlum}, 32},
    {17, {ItemID::Bomb}, 28},
    {37, {ItemID::Heart, ItemID::CandyApple, ItemID::CandyCane}, 32},
};

constexpr int kCalledByKing[] = {
    NPCID::Merchant,       NPCID::ArmsDealer,     NPCID::Guide,        NPCID::Demolitionist, NPCID::Clothier,
    NPCID::GoblinTinkerer, NPCID::Wizard,         NPCID::SantaClaus,   NPCID::Truffle,       NPCID::DyeTrader,
    NPCID::Cyborg,         NPCID::Painter,        NPCID::WitchDoctor,  NPCID::Pirate,        NPCID::TravellingMerchant,
    NPCID::Angler,         NPCID::SiegeBartender, NPCID::TaxCollector, NPCID::Golfer};
constexpr int kCalledByQueen[] = {NPCID::Nurse,     NPCID::Dryad,   NPCID::Mechanic,     NPCID::Steampunker,
                                  NPCID::PartyGirl, NPCID::Stylist, NPCID::BestiaryGirl, NPCID::Princess};

Vector2 BaseOf(const Footprint& statue) {
    return Vector2(statue.left * kTileSize + kBase.X, statue.top * kTileSize + kBase.Y);
}

bool IsBuried(const Footprint& statue, Room room) {
    const int x = statue.left;
    const int y = statue.top;
    return (room == Room::Wide && Collision::SolidTiles(x - 2, x + 3, y, y + 2)) ||
           (room == Room::Narrow && Collision::SolidTiles(x - 1, x + 1, y, y + 1));
}

int PickCreature(const CreatureStatue& kind) {
    if (kind.style == kBunnyStyle && BirthdayParty::PartyIsUp()) {
        return NPCID::PartyBunny;
    }
    const std::span<const int> choices = kind.creatures.All();
    return choices.size() > 1 ? Main::rand().NextFromList(choices) : choices.front();
}

void SpawnCreature(const Footprint& statue, const CreatureStatue& kind) {
    const Vector2 base = BaseOf(statue);
    int type = PickCreature(kind);
    if ((kind.style == kWallCreeperStyle && !NPC::MechSpawn(base.X, base.Y, NPCID::WallCreeperWall)) ||
        !CheckMech(statue.left, statue.top, 30) || !NPC::MechSpawn(base.X, base.Y, type)) {
        return;
    }
    if (IsBuried(statue, kind.room)) {
        ShowSmoke(Point(statue.left, statue.top).ToWorldCoordinates(2, 16));
        return;
    }

    if (kind.style == kBirdStyle) {
        type = Main::rand().NextFromList({NPCID::Bird, NPCID::BirdBlue, NPCID::BirdRed});
    }
    const int slot = NPC::NewNPC(EntitySource_Wiring(statue.left, statue.top), statue.left * kTileSize + kind.spot.X,
                                 statue.top * kTileSize + kind.spot.Y, type);
    if (slot >= 0 && slot < Main::maxNPCs) {
        NPC& npc = Main::npc[slot];
        npc.value = 0;
        npc.npcSlots = 0;
        npc.SpawnedFromStatue = true;
        npc.CanBeReplacedByOtherNPCs = true;
    }
}

void SpawnItem(const Footprint& statue, const ItemStatue& kind) {
    const Vector2 base = BaseOf(statue);
    const auto isUnderLimit = [&](int type) { return Item::MechSpawn(base.X, base.Y, type); };
    if (CheckMech(statue.left, statue.top, 600) && std::ranges::all_of(kind.items.All(), isUnderLimit)) {
        Item::NewItem(EntitySource_Wiring(statue.left, statue.top), ToInt(base.X), statue.top * kTileSize + kind.depth,
                      0, 0, kind.items.All().front());
    }
}

void CallResident(const Footprint& statue, std::span<const int> types) {
    constexpr int kMostCandidates = 50;
    if (!CheckMech(statue.left, statue.top, 300)) {
        return;
    }
    List<int> candidates;
    for (int slot = 0; slot < Main::maxNPCs && candidates.Count() < kMostCandidates; slot++) {
        if (Main::npc[slot].active && std::ranges::count(types, Main::npc[slot].type) > 0) {
            candidates.Add(slot);
        }
    }
    if (candidates.Count() == 0) {
        return;
    }

    const int slot = Main::rand().NextFromList(candidates);
    NPC& resident = Main::npc[slot];
    resident.position = BaseOf(statue) - Vector2(resident.width / 2, resident.height + 1);
    NetMessage::SendData(MessageID::SyncNPC, -1, -1, {}, slot);
}

/// The plain statue becomes the one that moves, already pressed flat.
void WakeMushroom(Footprint statue) {
    statue.type = TileID::MushroomStatue;
    statue.frame = {216, 0};
    statue.Write();
    Animation::NewTemporaryAnimation(0, statue.type, statue.left, statue.top);
    if (Main::NetHost()) {
        statue.Send();
    }
}

} // namespace

void HitStatue(int i, int j) {
    const Footprint statue = ObjectAt(i, j, 2, 3);
    const int style = statue.StyleColumn() + statue.StyleRow() % kRowsPerFacing * kStylesPerRow;
    statue.SkipWires();

    const auto creature = std::ranges::find(kCreatureStatues, style, &CreatureStatue::style);
    const auto item = std::ranges::find(kItemStatues, style, &ItemStatue::style);
    if (creature != std::end(kCreatureStatues)) {
        SpawnCreature(statue, *creature);
    } else if (item != std::end(kItemStatues)) {
        SpawnItem(statue, *item);
    } else if (style == kMushroomStyle) {
        WakeMushroom(statue);
    } else if (style == kKingStyle) {
        CallResident(statue, kCalledByKing);
    } else if (style == kQueenStyle) {
        CallResident(statue, kCalledByQueen);
    }
}

} // namespace sod::Wiring
