// One character's way through a whole game. What the driver does for the player here is counted, and printed at the
// end.
#include "content/ids/AmmoID.h"
#include "content/ids/GameStateIDs.h"
#include "content/ids/ItemID.h"
#include "content/ids/NPCID.h"
#include "content/ids/TileSets.h"
#include "engine/input/Input.h"
#include "framework/runner/XNAEmberRunner.h"
#include "game/entities/ActiveNPCs.h"
#include "game/entities/ItemPool.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "game/items/ContentSamples.h"
#include "game/items/chests/ChestPool.h"
#include "game/items/recipes/Recipe.h"
#include "game/npc/loot/ItemDropDatabase.h"
#include "game/state/FrameState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileProperties.h"
#include "game/state/WorldSize.h"
#include "game/state/WorldTime.h"
#include "game/world/WorldEvents.h"
#include "game/world/collision/LineOfSight.h"
#include "game/world/collision/SolidQueries.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tiles/Tile.h"
#include "playtest/Field.h"
#include "playtest/Fighter.h"
#include "playtest/Gestures.h"
#include "playtest/Names.h"
#include "playtest/Pilot.h"
#include "playtest/Places.h"
#include "playtest/Travel.h"
#include "playtest/Verbs.h"

namespace sod::playtest {
namespace {

constexpr int kTileSize = 16;

int Owned(const List<int>& itemTypes) {
    const auto& inventory = Main::LocalPlayer().inventory;
    int count = 0;
    for (const Item& item : std::span(inventory).first(inventory.Length() - 1)) {
        count += itemTypes.Contains(item.type) ? item.stack : 0;
    }
    return count;
}

/// The nearest first.
List<Point> CellsOf(const List<int>& tileTypes, int fromRow) {
    constexpr int kMargin = 42;
    List<Point> cells;
    for (int x = kMargin; x < Main::maxTilesX - kMargin; x++) {
        for (int y = Max(fromRow, kMargin); y < Main::maxTilesY - kMargin; y++) {
            if (const Tile tile = Main::tile(x, y); tile.active() && tileTypes.Contains(tile.type())) {
                cells.Add({x, y});
            }
        }
    }
    const Vector2 from = Main::LocalPlayer().Center();
    std::ranges::stable_sort(cells, {}, [&](Point cell) { return Vector2::DistanceSquared(from, MiddleOf(cell)); });
    return cells;
}

/// Stands beside the nearest that is in reach from a cave.
std::optional<Point> FindTile(Session& session, const List<int>& tileTypes, const List<Point>& spurned = {},
                              bool boldly = false) {
    for (const Point cell : CellsOf(tileTypes, 0)) {
        if (!spurned.Contains(cell)) {
            if (const std::optional<Point> feet = StandBeside(cell, boldly)) {
                TravelTo(session, *feet);
                return cell;
            }
        }
    }
    return std::nullopt;
}

Point SeekTile(Session& session, const List<int>& tileTypes) {
    for (const bool boldly : {false, true}) {
        if (const std::optional<Point> cell = FindTile(session, tileTypes, {}, boldly)) {
            return *cell;
        }
    }
    throw ScriptFailure("there is none in reach");
}

int ParseDepth(std::string_view word) {
    return word == "underground" ? ToInt(Main::worldSurface)
           : word == "caverns"   ? ToInt(Main::rockLayer)
                                 : ToInt(ParseRow(word));
}

/// Where those tiles are thick, as a few of them do not make a land; on one of them, if they carry a player.
void Seek(Session& session, const Command& command) {
    constexpr int kDistrict = 50;
    const List<int> types = IdsNamed(TileID::Names(), command.Word(0));
    const List<Point> cells = CellsOf(types, command.Has(1) ? ParseDepth(command.Word(1)) : 0);
    const auto isGround = [&types](Point feet) {
        return !Main::tileSolid[types[0]] || types.Contains(Main::tile(feet.X, feet.Y).type());
    };
    const auto districtOf = [](Point cell) { return std::pair(cell.X / kDistrict, cell.Y / kDistrict); };
    std::map<std::pair<int, int>, int> counts;
    int most = 0;
    for (const Point cell : cells) {
        most = Max(most, ++counts[districtOf(cell)]);
    }
    // The thickest may lie buried.
    for (int enough = most / 2; enough > 0; enough /= 2) {
        for (const Point cell : cells) {
            if (counts[districtOf(cell)] < enough) {
                continue;
            }
            if (const auto feet = StandBeside(cell); feet && isGround(*feet)) {
                TravelTo(session, *feet);
                fmt::print("found at {},{}\n", cell.X, cell.Y);
                return;
            }
        }
    }
    throw ScriptFailure("there is none that can be reached");
}

/// How many of such tiles are near enough to count for what lives there.
int ExtentOf(const std::function<bool(int)>& isWanted, Point feet) {
    constexpr int kColumns = 40;
    constexpr int kRows = 30;
    int extent = 0;
    for (int x = feet.X - kColumns; x < feet.X + kColumns; x++) {
        for (int y = feet.Y - kRows; y < feet.Y + kRows; y++) {
            extent += Main::tile(x, y).active() && isWanted(Main::tile(x, y).type()) ? 1 : 0;
        }
    }
    return extent;
}

/// Some bosses flee or rage outside their land.
bool IsLandOfBoss(Point feet) {
    constexpr int kLeastExtent = 300;
    if (IsEvilAbout()) {
        const auto isEvil = [](int type) { return TileID::Sets::Corrupt[type] || TileID::Sets::Crimson[type]; };
        return ExtentOf(isEvil, feet) > kLeastExtent;
    }
    const bool isOfJungle = NPC::AnyNPCs(NPCID::QueenBee) || NPC::AnyNPCs(NPCID::Dezazudi);
    const auto isJungle = [](int type) { return type == TileID::JungleGrass || type == TileID::Hive; };
    return !isOfJungle || ExtentOf(isJungle, feet) > kLeastExtent;
}

/// The bosses of the evil lands follow to the surface, but lose whoever goes up too fast. Then this is a cave halfway.
std::optional<Point> FieldAbove(Point feet, const NPC& boss) {
    constexpr int kLongestLeash = 340;
    constexpr std::array kClimbs{200, 160, 240, 120, 80};
    const Point lair = boss.Center().ToTileCoordinates();
    const auto isInReach = [lair](Point field) {
        return Abs(field.X - lair.X) + Abs(field.Y - lair.Y) < kLongestLeash && IsLandOfBoss(field);
    };
    std::optional<Point> field = WidestFieldNear({feet.X, 0}, isInReach);
    for (size_t i = 0; !field && i < kClimbs.size(); i++) {
        field = WidestFieldNear({feet.X, feet.Y - kClimbs[i]}, isInReach);
    }
    return field;
}

/// Until the player is on the surface, or there is no field on the way.
void LeadUp(Session& session, const NPC& boss) {
    constexpr float kNear = 1000;
    const Player& player = Main::LocalPlayer();
    while (boss.active && player.Bottom().ToTileCoordinates().Y > Main::worldSurface) {
        const std::optional<Point> field = FieldAbove(player.Bottom().ToTileCoordinates(), boss);
        if (!field) {
            return;
        }
        TravelTo(session, *field);
        session.StepUntil([&] { return !boss.active || boss.Distance(player.Center()) < kNear; },
                          Session::kDefaultPatience, "the boss to follow");
    }
}

/// Where there is room to dodge: near home, or near the boss that is about. Only the jungle's are fought in a cave.
void TakeField(Session& session, const Command&) {
    const NPC* boss = NearestWhere([](const NPC& npc) { return npc.boss || npc.type == NPCID::EaterofWorldsHead; });
    if (boss != nullptr && IsEvilAbout()) {
        return LeadUp(session, *boss);
    }
    Point place(Main::spawnTileX(), Main::spawnTileY());
    if (boss != nullptr) {
        place = {boss->Center().ToTileCoordinates().X, 0};
    }
    if (NPC::AnyNPCs(NPCID::QueenBee)) {
        place.Y = Main::LocalPlayer().Bottom().ToTileCoordinates().Y;
    } else if (NPC::AnyNPCs(NPCID::Dezazudi)) {
        // Above ground it rages.
        constexpr int kDeepEnough = 10;
        place.Y = Max(boss->Center().ToTileCoordinates().Y, ToInt(Main::worldSurface) + kDeepEnough);
    }
    TravelTo(session, WidestFieldNear(place, IsLandOfBoss).value_or(place));
}

bool IsFloor(Point cell) {
    const Tile tile = Main::tile(cell.X, cell.Y);
    return tile.active() && Main::tileSolid[tile.type()];
}

/// A fight or a fall may have taken the player away from the post. False if the tile withstands the tool.
bool DigFrom(Session& session, Pilot& pilot, Point post, Point cell) {
    constexpr int kTries = 3;
    constexpr int kFramesForEach = 500;
    constexpr float kStride = 1.5f * kTileSize;
    for (int i = 0; i < kTries; i++) {
        if (Vector2::Distance(Main::LocalPlayer().Bottom(), Vector2(post.X + 0.5f, post.Y) * kTileSize) > kStride) {
            TravelTo(session, post);
        }
        if (pilot.TryDig(cell, kFramesForEach)) {
            return true;
        }
    }
    return false;
}

/// How large the hole around a plant may be.
constexpr int kHollow = 5;

/// The bold dig through water, but nobody does through lava.
bool IsFlooded(Point from, Point to, bool boldly) {
    for (int x = Min(from.X, to.X); x <= Max(from.X, to.X); x++) {
        for (int y = Min(from.Y, to.Y); y <= Max(from.Y, to.Y); y++) {
            if (const Tile tile = Main::tile(x, y); tile.liquid() > 0 && (!boldly || tile.lava())) {
                return true;
            }
        }
    }
    return false;
}

bool CanTunnel(Point feet, Point cell, bool boldly) {
    const int step = SignOf(cell.X - feet.X);
    const Point end(cell.X - step, feet.Y);
    if (IsFlooded({feet.X, feet.Y - 4}, end, boldly)) {
        return false;
    }
    for (int x = feet.X; Abs(x - end.X) > kHollow; x += step) {
        if (!IsFloor({x, feet.Y})) {
            return false;
        }
    }
    return true;
}

/// Level with the cell, as high as the player and straight ahead.
bool DigTunnel(Session& session, Pilot& pilot, Point feet, Point cell, bool boldly) {
    const int step = SignOf(cell.X - feet.X);
    const Point end(cell.X - step, feet.Y);
    if (!CanTunnel(feet, cell, boldly)) {
        return false;
    }
    TravelTo(session, feet);
    for (Point post = feet; post.X != end.X; post.X += step) {
        for (int y = feet.Y - 3; y < feet.Y; y++) {
            if (!DigFrom(session, pilot, post, {post.X + step, y})) {
                return false;
            }
        }
    }
    return true;
}

/// Straight down from above the cell, as wide as the player needs.
bool DigShaft(Session& session, Pilot& pilot, Point feet, Point cell, bool boldly) {
    if (IsFlooded({feet.X - 2, feet.Y - 3}, {feet.X + 2, cell.Y + 1}, boldly)) {
        return false;
    }
    for (int y = feet.Y; y < cell.Y - kHollow; y++) {
        if (!IsFloor({feet.X, y})) {
            return false;
        }
    }
    TravelTo(session, feet);
    for (Point post = feet; post.Y < cell.Y; post.Y++) {
        for (const int x : {post.X, post.X - 1, post.X + 1}) {
            if (!DigFrom(session, pilot, post, {x, post.Y})) {
                return false;
            }
        }
    }
    return true;
}

/// To a vein that no cave touches, from the nearest place beside or above it.
bool TunnelTo(Session& session, Pilot& pilot, Point cell, int longestTunnel, bool boldly) {
    constexpr int kArmsLength = 3;
    for (int distance = kArmsLength; distance < longestTunnel; distance++) {
        for (const int side : {-1, 1}) {
            const std::optional<Point> feet = StandBeside({cell.X + side * distance, cell.Y}, boldly);
            if (feet && DigTunnel(session, pilot, *feet, cell, boldly)) {
                return true;
            }
        }
        const std::optional<Point> feet = StandBeside({cell.X, cell.Y - distance}, boldly);
        if (feet && feet->Y < cell.Y && DigShaft(session, pilot, *feet, cell, boldly)) {
            return true;
        }
    }
    return false;
}

/// Down at some distance and then across, past a lake or a shaft.
bool TunnelRound(Session& session, Pilot& pilot, Point cell) {
    constexpr int kFarthestAside = 25;
    constexpr int kDeepest = 100;
    for (int aside = kHollow; aside < kFarthestAside; aside++) {
        for (const Point corner : {Point(cell.X - aside, cell.Y), Point(cell.X + aside, cell.Y)}) {
            for (int rise = kHollow; rise < kDeepest && CanTunnel(corner, cell, false); rise++) {
                const std::optional<Point> feet = StandBeside({corner.X, cell.Y - rise});
                if (feet && feet->X == corner.X && DigShaft(session, pilot, *feet, cell, false)) {
                    return DigTunnel(session, pilot, corner, cell, false);
                }
            }
        }
    }
    return false;
}

/// To one at the bottom of a lake, or just below.
std::optional<Point> DiveTo(Session& session, const List<Point>& cells) {
    for (const Point cell : cells) {
        if (const std::optional<Point> feet = StandBeside(cell, true)) {
            TravelTo(session, *feet);
            return cell;
        }
    }
    return std::nullopt;
}

/// Up from the bottom, to the nearest place above that is dry.
void GoAshore(Session& session) {
    constexpr int kDeepest = 60;
    constexpr int kFarthestAside = 40;
    const Player& player = Main::LocalPlayer();
    const Point bottom = player.Bottom().ToTileCoordinates();
    for (int aside = 0; aside < kFarthestAside && player.wet; aside++) {
        for (int rise = 0; rise < kDeepest && player.wet; rise++) {
            for (const int x : {bottom.X - aside, bottom.X + aside}) {
                if (const std::optional<Point> feet = StandBeside({x, bottom.Y - rise}); feet && player.wet) {
                    TravelTo(session, *feet);
                }
            }
        }
    }
}

Point ReachVein(Session& session, Pilot& pilot, const List<int>& tiles, const List<Point>& spurned) {
    if (const std::optional<Point> cell = FindTile(session, tiles, spurned)) {
        return *cell;
    }
    List<Point> cells = CellsOf(tiles, 0);
    cells.RemoveAll([&](Point cell) { return spurned.Contains(cell); });
    for (const bool boldly : {false, true}) {
        for (const int longestTunnel : {25, 100}) {
            for (const Point cell : cells) {
                if (TunnelTo(session, pilot, cell, longestTunnel, boldly)) {
                    return cell;
                }
            }
            if (const std::optional<Point> cell = DiveTo(session, cells)) {
                return *cell;
            }
        }
    }
    for (const Point cell : cells) {
        if (TunnelRound(session, pilot, cell)) {
            return cell;
        }
    }
    throw ScriptFailure(cells.empty() ? "there is none"
                                      : fmt::format("none of {} cells is in reach, and the nearest is {},{}",
                                                    cells.Count(), cells[0].X, cells[0].Y));
}

/// Picks up those that lie near enough, wherever they fell. False if there was none.
bool PickUp(Session& session, float reach, const std::function<bool(const Item&)>& isWanted) {
    constexpr int kFramesForEach = 30;
    const Vector2 from = Main::LocalPlayer().Center();
    bool found = false;
    for (const Item& item : Main::item) {
        if (item.active && item.Distance(from) < reach && isWanted(item)) {
            found = true;
            TravelTo(session, item.Bottom().ToTileCoordinates());
            for (int frame = 0; frame < kFramesForEach && item.active; frame++) {
                session.Step();
            }
        }
    }
    return found;
}

void Mine(Session& session, const Command& command) {
    constexpr int kMostFruitlessCells = 40;
    constexpr float kReach = 60 * kTileSize;
    const List<int> tiles = IdsNamed(TileID::Names(), command.Word(0));
    const List<int> items = IdsNamed(ItemID::Names(), command.Word(1));
    const int wanted = command.IntOr(2, 1);
    Pilot pilot(session);
    List<Point> spurned;
    while (Owned(items) < wanted) {
        if (spurned.Count() > kMostFruitlessCells) {
            throw ScriptFailure(fmt::format("got only {} of {}", Owned(items), wanted));
        }
        const Point cell = ReachVein(session, pilot, tiles, spurned);
        const int before = Owned(items);
        DigFrom(session, pilot, Main::LocalPlayer().Bottom().ToTileCoordinates(), cell);
        PickUp(session, kReach, [&items](const Item& item) { return items.Contains(item.type); });
        if (Owned(items) == before) {
            spurned.Add(cell);
        }
    }
}

void Smash(Session& session, const Command& command) {
    const List<int> tiles = IdsNamed(TileID::Names(), command.Word(0));
    Pilot pilot(session);
    List<Point> spurned;
    for (int left = command.IntOr(1, 1); left > 0;) {
        const Point cell = ReachVein(session, pilot, tiles, spurned);
        if (DigFrom(session, pilot, Main::LocalPlayer().Bottom().ToTileCoordinates(), cell)) {
            left--;
        } else {
            spurned.Add(cell);
        }
    }
    // What was roused must not be fought under water.
    GoAshore(session);
}

/// Stands beside a townsperson and starts a chat.
void Meet(Session& session, const Command& command) {
    const int slot = NPC::FindFirstNPC(IdNamed(NPCID::Names(), command.Word(0)));
    if (slot < 0) {
        throw ScriptFailure("there is none in the world");
    }
    const NPC& person = Main::npc[slot];
    TravelTo(session, person.Bottom().ToTileCoordinates());
    session.Step(30);
    ClickAt(session, WorldOnScreen(person.Center()), KeyCode::Mouse1);
    session.Step(20);
}

void Collect(Session& session, const Command&) {
    constexpr float kReach = 600 * kTileSize;
    // Some bosses take their time to die, and what was just dropped cannot be picked up yet.
    session.Step(240);
    PickUp(session, kReach, [](const Item&) { return true; });
}

void Approach(Session& session, const Command& command) {
    const int type = IdNamed(NPCID::Names(), command.Word(0));
    if (!ApproachNearest(session, [type](const NPC& npc) { return npc.type == type; })) {
        throw ScriptFailure("there is none that can be reached");
    }
}

/// Some things fall only where the player is in their land.
bool CanDrop(const NPC& npc, const List<int>& items) {
    const DropAttemptInfo kill{.npc = &Main::npc[npc.whoAmI], .player = &Main::LocalPlayer()};
    const auto isMet = [&kill](const DropCondition& condition) { return condition->CanDrop(kill); };
    List<DropRateInfo> drops;
    for (const DropRule& rule : Main::ItemDropsDB->GetRulesForNPCID(npc.netID)) {
        rule->ReportDroprates(drops, {});
    }
    return std::ranges::any_of(drops, [&](const DropRateInfo& drop) {
        return items.Contains(drop.itemId) && std::ranges::all_of(drop.conditions, isMet);
    });
}

/// A dungeon's bricks lie about in the caves around it, too.
bool IsInDungeon(Point feet) {
    return Main::wallDungeon[Main::tile(feet.X, feet.Y - 1).wall()];
}

/// How much ground there is just out of sight for creatures to turn up on. In a dungeon they keep to it.
int RoomForOthers(Point feet) {
    constexpr int kSight = 62;
    constexpr int kFarthest = 82;
    constexpr int kRows = 25;
    const bool inDungeon = IsInDungeon(feet);
    int room = 0;
    for (int aside = kSight; aside < kFarthest; aside++) {
        for (const int x : {feet.X - aside, feet.X + aside}) {
            for (int y = feet.Y - kRows; y < feet.Y + kRows; y++) {
                const bool isFree = !WorldGen::SolidTile(x, y - 1) && !WorldGen::SolidTile(x, y - 3);
                const bool isDry = Main::tile(x, y - 1).liquid() == 0;
                room += WorldGen::SolidTile(x, y) && isFree && isDry && IsInDungeon({x, y}) == inDungeon ? 1 : 0;
            }
        }
    }
    return room;
}

/// What the place is built on: platforms and the like are everywhere.
int GroundAt(Point feet) {
    constexpr int kReach = 15;
    const auto isGround = [](int type) { return Main::tileSolid[type] && !Main::tileSolidTop[type]; };
    if (const int type = Main::tile(feet.X, feet.Y).type(); isGround(type)) {
        return type;
    }
    std::map<int, int> counts;
    for (int x = feet.X - kReach; x <= feet.X + kReach; x++) {
        for (int y = feet.Y; y <= feet.Y + kReach; y++) {
            if (const Tile tile = Main::tile(x, y); tile.active() && isGround(tile.type())) {
                counts[tile.type()]++;
            }
        }
    }
    return counts.empty() ? Main::tile(feet.X, feet.Y).type()
                          : std::ranges::max_element(counts, {}, [](const auto& entry) { return entry.second; })->first;
}

/// Where somebody lives, nothing dangerous turns up. A slime that is freed in the sky stays to live there.
bool IsInTown(Point feet) {
    return NearestWhere([feet](const NPC& npc) {
               const Vector2 way = npc.Center() - MiddleOf(feet);
               return npc.townNPC && Abs(way.X) < NPC::townRangeX && Abs(way.Y) < NPC::townRangeY;
           }) != nullptr;
}

/// The two liveliest places on such ground and about as deep, so far apart that nothing follows from one to the other.
/// A dungeon is alike all the way down, and may begin with a narrow passage.
std::array<Point, 2> HauntsLike(Point lair) {
    constexpr int kMargin = 100;
    constexpr int kStep = 20;
    constexpr int kRows = 60;
    constexpr int kApart = NPC::activeRangeX / kTileSize + 10;
    const int ground = GroundAt(lair);
    const auto isGround = [ground](int type) { return type == ground; };
    const int leastExtent = ExtentOf(isGround, lair) / 2;
    // The underworld's dwellers turn up around those who are well below its roof.
    constexpr int kRoof = 40;
    const int highest = lair.Y > Main::UnderworldLayer() ? Main::UnderworldLayer() + kRoof : kMargin / 2;
    const int lowest = IsInDungeon(lair) ? Main::maxTilesY : lair.Y + kRows;
    std::multimap<int, Point, std::greater<>> places;
    for (int x = kMargin; x < Main::maxTilesX - kMargin; x += kStep) {
        for (int y = Max(lair.Y - kRows, highest); y < Min(lowest, Main::maxTilesY - kMargin / 2); y++) {
            if (Main::tile(x, y).active() && Main::tile(x, y).type() == ground) {
                const std::optional<Point> feet = StandBeside({x, y - 1});
                if (feet && IsInDungeon(*feet) == IsInDungeon(lair) && !IsInTown(*feet) &&
                    ExtentOf(isGround, *feet) >= leastExtent) {
                    places.emplace(RoomForOthers(*feet), *feet);
                }
            }
        }
    }
    std::array<Point, 2> haunts{lair, lair};
    if (!places.empty()) {
        haunts[0] = places.begin()->second;
        const auto other =
            std::ranges::find_if(places, [&](const auto& place) { return Abs(place.second.X - haunts[0].X) > kApart; });
        haunts[1] = other == places.end() ? lair : other->second;
    }
    return haunts;
}

/// Whoever hunts for long has a pack full of other spoils, and no room for what they came for.
void MakeRoom(Session& session, Pilot& pilot) {
    constexpr int kPackSlots = 50;
    const auto pack = std::span(Main::LocalPlayer().inventory).first(kPackSlots);
    if (!session.kept.empty() && std::ranges::none_of(pack, &Item::IsAir)) {
        pilot.TidyPack([&](const Item& item) {
            return item.IsACoin() || item.ammo != AmmoID::None || session.kept.Contains(item.type);
        });
    }
}

/// Goes after whatever drops the thing until there are that many. While nothing does, it moves to and fro between two
/// lively places, as others turn up where nobody was. Also ends when the wall comes, as it does for a doll that
/// falls into lava.
void Stalk(Session& session, const Command& command) {
    constexpr int kStay = 600;
    constexpr int kLongestStay = 2 * Session::kDefaultPatience;
    constexpr float kStroll = 20 * kTileSize;
    // One in seventy of the underworld's dwellers carries the doll, and about seven come in a minute.
    constexpr int kPatience = 180 * Session::kDefaultPatience;
    constexpr float kReach = 100 * kTileSize;
    const List<int> items = IdsNamed(ItemID::Names(), command.Word(0));
    const int wanted = command.IntOr(1, 1);
    const int start = XNAEmberRunner::_frame;
    const NPC* prey = nullptr;
    const auto findPrey = [&] {
        constexpr int kFramesBetweenSearches = 30;
        const bool searches = XNAEmberRunner::_frame % kFramesBetweenSearches == 0;
        prey = NearestWhere([&](const NPC& npc) {
            return npc.CanBeChasedBy() && CanDrop(npc, items) &&
                   (Collision::CanHit(Main::LocalPlayer(), npc) || (searches && PlaceToFight(npc)));
        });
        return prey != nullptr;
    };
    // Whatever else is about leaves no room for more.
    const NPC* other = nullptr;
    const auto findAny = [&] { return findPrey() || (other = NearestFoeInSight()) != nullptr; };
    Point lair = Main::LocalPlayer().Bottom().ToTileCoordinates();
    int arrival = start;
    std::optional<std::array<Point, 2>> haunts;
    Pilot pilot(session);
    if (!session.kept.empty()) {
        session.kept.AddRange(items);
    }
    while (Owned(items) < wanted && !NPC::AnyNPCs(NPCID::WallofFlesh)) {
        MakeRoom(session, pilot);
        if (XNAEmberRunner::_frame - start > kPatience) {
            throw ScriptFailure(fmt::format("got only {} of {}", Owned(items), wanted));
        }
        if (!pilot.Watch(kStay, findAny) || XNAEmberRunner::_frame - arrival >= kLongestStay) {
            haunts = haunts ? haunts : HauntsLike(lair);
            std::swap(haunts->front(), haunts->back());
            lair = haunts->front();
            TravelTo(session, lair);
            arrival = XNAEmberRunner::_frame;
        } else if (prey != nullptr) {
            const int life = prey->life;
            const std::optional<Point> place = PlaceToFight(*prey);
            if (!pilot.Fight(*prey) && place) {
                TravelTo(session, *place);
            }
            // Some hang in the air, or have fallen down a shaft.
            if (PickUp(session, kReach, [&items](const Item& item) { return items.Contains(item.type); })) {
                TravelTo(session, lair);
            }
            // Some are in sight, but where no shot hits them.
            if (!prey->active || prey->life < life) {
                arrival = XNAEmberRunner::_frame;
            }
        } else {
            pilot.Fight(*other);
            if (Vector2::Distance(MiddleOf(lair), Main::LocalPlayer().Bottom()) > kStroll) {
                TravelTo(session, lair);
            }
        }
    }
}

/// Hands reach a little farther than a tool.
std::optional<Point> PlaceToOpen(Point cell) {
    for (const int aside : {0, -1, 1}) {
        if (const std::optional<Point> feet = StandBeside({cell.X + aside, cell.Y})) {
            return feet;
        }
    }
    return StandBeside(cell, true);
}

/// Stands beside the thing and clicks it with the right button.
void Open(Session& session, Point cell) {
    const std::optional<Point> feet = PlaceToOpen(cell);
    if (!feet) {
        throw ScriptFailure(fmt::format("there is no room beside {},{}", cell.X, cell.Y));
    }
    TravelTo(session, *feet);
    session.Step(20);
    ClickAt(session, WorldOnScreen(MiddleOf(cell)), KeyCode::Mouse1);
    session.Step(20);
}

/// Opens or works the nearest of those tiles.
void Work(Session& session, const Command& command) {
    Open(session, SeekTile(session, IdsNamed(TileID::Names(), command.Word(0))));
}

/// Opens the nearest door that takes a key.
void Unlock(Session& session, const Command&) {
    for (const Point cell : CellsOf({TileID::ClosedDoor}, 0)) {
        if (WorldGen::IsLockedDoor(cell.X, cell.Y) && PlaceToOpen(cell)) {
            Open(session, cell);
            if (WorldGen::IsLockedDoor(cell.X, cell.Y)) {
                throw ScriptFailure("the door stays locked");
            }
            return;
        }
    }
    throw ScriptFailure("there is no locked door in reach");
}

/// Empties the nearest chest that holds one.
void Loot(Session& session, const Command& command) {
    const List<int> wanted = IdsNamed(ItemID::Names(), command.Word(0));
    const Vector2 from = Main::LocalPlayer().Center();
    std::map<float, const Chest*> chests;
    for (const auto& chest : Main::chest) {
        // A wired chest blows up whoever opens it.
        if (chest && !Main::tile(chest->x, chest->y).wire() && !Main::tile(chest->x, chest->y + 1).wire() &&
            std::ranges::any_of(chest->item, [&](const Item& item) { return wanted.Contains(item.type); })) {
            chests.emplace(Vector2::Distance(from, MiddleOf({chest->x, chest->y})), chest.get());
        }
    }
    for (const auto& [distance, chest] : chests) {
        const Point cell(chest->x, chest->y + 1);
        if (PlaceToOpen(cell)) {
            Open(session, cell);
            if (Main::LocalPlayer().chest < 0) {
                continue;
            }
            Hands::ForDeviceInUse(session)->LootAll();
            session.Step(kReactionFrames);
            // Whoever carries that one picks up nothing else.
            Pilot(session).TidyPack([](const Item& item) { return item.type != ItemID::EncumberingStone; });
            return;
        }
    }
    throw ScriptFailure("no chest that opens holds one");
}

/// Near the nearest foe that there is room to fight.
std::optional<Point> PlaceToFightAny() {
    constexpr float kLongestJourney = 200 * kTileSize;
    const Vector2 from = Main::LocalPlayer().Center();
    std::map<float, const NPC*> foes;
    for (const NPC& npc : ActiveNPCs()) {
        if (CanBeFought(npc) && npc.Distance(from) < kLongestJourney) {
            foes.emplace(npc.Distance(from), &npc);
        }
    }
    for (const auto& [distance, foe] : foes) {
        if (const std::optional<Point> place = PlaceToFight(*foe)) {
            return place;
        }
    }
    return std::nullopt;
}

/// Holds this place against whatever comes until that is over. Goes after those that stay behind walls, as they would
/// leave no room for others to come. Returns the life lost.
int Defend(Session& session, const std::function<bool()>& isOver, int frames, std::string_view awaited) {
    const std::unique_ptr<Hands> hands = Hands::ForDeviceInUse(session);
    const ScopeGuard release([&] { hands->LetGo(); });
    constexpr float kLongestChase = 30 * kTileSize;
    constexpr int kLongestWait = 180;
    const Vector2 post = Main::LocalPlayer().Bottom();
    Vector2 place = post;
    Fighter fighter(*hands);
    int waited = 0;
    const auto moveTo = [&](Point feet) {
        hands->LetGo();
        TravelTo(session, feet);
        place = Main::LocalPlayer().Bottom();
        waited = 0;
    };
    int wounds = 0;
    int life = Main::LocalPlayer().statLife;
    const auto fightOn = [&] {
        const Player& player = Main::LocalPlayer();
        if (player.dead) {
            throw ScriptFailure("the player lost the fight");
        }
        wounds += Max(life - player.statLife, 0);
        life = player.statLife;
        const bool drowning = player.breath < player.breathMax / 2;
        if (drowning || HasLeftEvil() || Vector2::Distance(place, player.Bottom()) > kLongestChase) {
            moveTo(post.ToTileCoordinates());
        }
        const NPC* foe = NearestFoeInSight();
        waited = foe != nullptr ? 0 : waited + 1;
        if (foe == nullptr && waited > kLongestWait) {
            const std::optional<Point> next = IsEvilAbout() ? std::nullopt : PlaceToFightAny();
            moveTo(next.value_or(post.ToTileCoordinates()));
        }
        if (foe != nullptr) {
            fighter.Fight(*foe);
            fighter.HealIfHurt();
        } else {
            hands->LetGo();
        }
        return isOver();
    };
    session.StepUntil(fightOn, frames, awaited);
    return wounds;
}

void HoldOut(Session& session, const Command& command) {
    const int wounds = Defend(
        session, [&command] { return Holds(command); }, command.IntOr(3, 6 * Session::kDefaultPatience),
        command.Word(0));
    fmt::print("held out, and lost {} life\n", wounds);
}

void Multiply(Session& session, const Command& command) {
    const List<int> types = IdsNamed(ItemID::Names(), command.Word(0));
    const int wanted = command.Int(1);
    for (Item& item : Main::LocalPlayer().inventory) {
        if (!item.IsAir() && types.Contains(item.type)) {
            const int added = Max(Min(wanted, item.maxStack) - Owned(types), 0);
            item.stack += added;
            session.aid.items[item.type] += added;
            return;
        }
    }
    throw ScriptFailure("none has been obtained yet");
}

/// On the hotbar, or on the player if it is worn.
void Ready(Session& session, const Command& command) {
    constexpr int kHotbarSlots = 10;
    const List<int> types = IdsNamed(ItemID::Names(), command.Word(0));
    const auto& inventory = Main::LocalPlayer().inventory;
    const auto found =
        std::ranges::find_if(inventory, [&](const Item& item) { return !item.IsAir() && types.Contains(item.type); });
    if (found == inventory.end()) {
        throw ScriptFailure("there is none in the pack");
    }
    Pilot pilot(session);
    if (found->accessory || found->headSlot >= 0 || found->bodySlot >= 0 || found->legSlot >= 0) {
        return pilot.Wear(found->type);
    }
    const auto hotbar = std::span(inventory).first(kHotbarSlots);
    const auto free = std::ranges::find_if(hotbar, &Item::IsAir);
    const int slot = command.IntOr(1, Min(ToInt(free - hotbar.begin()) + 1, kHotbarSlots)) - 1;
    if (command.Has(1) || found - inventory.begin() >= kHotbarSlots) {
        pilot.PutOnHotbar(found->type, slot);
    }
}

/// The best in the pack that a weapon shoots in place of that item. Null if there is none.
const Item* BestShotsLike(int itemType) {
    const int ammunition = ContentSamples::ItemsByType[itemType].ammo;
    const Item* best = nullptr;
    for (const Item& item : Main::LocalPlayer().inventory) {
        const bool fits = ammunition != AmmoID::None && item.ammo == ammunition && item.stack > 0;
        best = fits && (best == nullptr || item.damage > best->damage) ? &item : best;
    }
    return best;
}

/// Throws the rest of the pack away, but not the hotbar. Whoever has spent the wanted arrows keeps the best others.
void Keep(Session& session, const Command& command) {
    const List<int> wanted = IdsNamed(ItemID::Names(), command.Word(0));
    List<int> kept = wanted;
    for (const int type : wanted) {
        const Item* shots = BestShotsLike(type);
        const auto isAlike = [&](const Item& item) { return item.ammo == shots->ammo && wanted.Contains(item.type); };
        if (shots != nullptr && std::ranges::none_of(Main::LocalPlayer().inventory, isAlike)) {
            kept.Add(shots->type);
        }
    }
    session.kept = kept;
    Pilot(session).TidyPack([&kept](const Item& item) { return item.IsACoin() || kept.Contains(item.type); });
}

/// An army comes to where the player lives, and leaves nobody there in peace.
void RepelInvasion(Session& session, Pilot& pilot) {
    constexpr int kPatience = 30 * Session::kDefaultPatience;
    if (Main::invasionType == InvasionID::None) {
        return;
    }
    const Point post = Main::LocalPlayer().Bottom().ToTileCoordinates();
    pilot.ShowInventory(false);
    pilot.HoldWeapon();
    const int wounds =
        Defend(session, [] { return Main::invasionType == InvasionID::None; }, kPatience, "the invasion to end");
    TravelTo(session, post);
    fmt::print("fought an invasion off, and lost {} life\n", wounds);
}

void RememberWorkshop(Session& session) {
    const float here = Main::LocalPlayer().Center().X;
    if (std::ranges::none_of(session.workshops, [here](float place) { return Abs(place - here) < 2 * kTileSize; })) {
        session.workshops.Add(here);
    }
}

/// Fights off whoever has driven the player out of the workshop, and goes back to one of those nearby.
void RegainWorkshop(Session& session, Pilot& pilot, int attempt) {
    constexpr int kLookOutFrames = 60;
    constexpr float kFarthest = 50 * kTileSize;
    pilot.ShowInventory(false);
    pilot.Hunt(kLookOutFrames);
    List<float> near;
    std::ranges::copy_if(session.workshops, std::back_inserter(near),
                         [](float place) { return Abs(place - Main::LocalPlayer().Center().X) < kFarthest; });
    if (!near.empty()) {
        pilot.WalkTo(near[attempt % near.Count()]);
    }
    pilot.ShowInventory(true);
}

void Make(Session& session, const Command& command) {
    constexpr int kMostFruitlessTries = 20;
    const List<int> types = IdsNamed(ItemID::Names(), command.Word(0));
    const int wanted = command.IntOr(1, 1);
    Pilot pilot(session);
    const auto owned = [&] {
        return Owned(types) + (types.Contains(Main::mouseItem().type) ? Main::mouseItem().stack : 0);
    };
    for (int fruitless = 0; owned() < wanted;) {
        RepelInvasion(session, pilot);
        pilot.ShowInventory(true);
        const int before = owned();
        if (pilot.CraftAny(types)) {
            RememberWorkshop(session);
        } else {
            RegainWorkshop(session, pilot, fruitless);
        }
        session.Step(kReactionFrames);
        fruitless = owned() > before ? 0 : fruitless + 1;
        if (fruitless == kMostFruitlessTries) {
            throw ScriptFailure(fmt::format("made only {} of {}", before, wanted));
        }
    }
    pilot.ShowAllRecipes();
    pilot.ShowInventory(false);
}

void UseItem(Session& session, const Command& command) {
    Pilot pilot(session);
    const List<int> types = IdsNamed(ItemID::Names(), command.Word(0));
    for (int left = command.IntOr(1, 1); left > 0; left--) {
        const auto& inventory = Main::LocalPlayer().inventory;
        const auto found = std::ranges::find_if(inventory, [&](const Item& item) { return types.Contains(item.type); });
        if (found == inventory.end()) {
            throw ScriptFailure("there is none in the pack");
        }
        pilot.Hold(found->type);
        const Player& player = Main::LocalPlayer();
        ClickAt(session, WorldOnScreen(player.Center() + Vector2(player.direction * 40, -20)));
        session.StepUntil([&] { return player.itemAnimation == 0; }, Session::kDefaultPatience, "the use to end");
    }
}

struct Shore {
    Point feet;
    int side;
};

/// Of the underworld's lakes, the nearest first.
List<Shore> LavaShores() {
    const Point from = Main::LocalPlayer().Bottom().ToTileCoordinates();
    const auto isLake = [](int x, int y) {
        const Tile tile = Main::tile(x, y);
        return !tile.active() && tile.liquid() > 200 && tile.lava();
    };
    List<Shore> shores;
    for (int distance = 0; distance < 400; distance++) {
        for (const int x : {from.X - distance, from.X + distance}) {
            for (int y = Main::UnderworldLayer() + 10; y < Main::maxTilesY - 50; y++) {
                for (const int side : {-1, 1}) {
                    const bool isShore = Main::tile(x, y).active() && isLake(x + 3 * side, y) &&
                                         isLake(x + 6 * side, y) &&
                                         !Collision::SolidCollision(Vector2(x + Min(6 * side, -1), y - 3) * kTileSize,
                                                                    8 * kTileSize, 3 * kTileSize);
                    if (isShore) {
                        shores.Add({{x, y}, side});
                    }
                }
            }
        }
    }
    return shores;
}

/// Faces the nearest lake of lava from its shore and throws the item, unless it fell in before. What misses the lava
/// is picked up and thrown from another shore.
void ThrowIntoLava(Session& session, const Command& command) {
    constexpr int kFramesToBurn = 120;
    constexpr float kReach = 60 * kTileSize;
    const int type = IdNamed(ItemID::Names(), command.Word(0));
    const std::unique_ptr<Hands> hands = Hands::ForDeviceInUse(session);
    for (const Shore& shore : LavaShores()) {
        if (NPC::AnyNPCs(NPCID::WallofFlesh)) {
            return;
        }
        TravelTo(session, shore.feet);
        // Who still draws a bow doesn't turn round.
        session.StepUntil([] { return Main::LocalPlayer().itemAnimation == 0; }, Session::kDefaultPatience,
                          "the last shot to end");
        hands->Run(shore.side);
        session.Step(2);
        hands->Run(0);
        session.Step(2);
        Pilot(session).Throw(type, MiddleOf({shore.feet.X + 6 * shore.side, shore.feet.Y - 3}));
        session.Step(kFramesToBurn);
        // It may also have come back of its own accord.
        if (!PickUp(session, kReach, [type](const Item& item) { return item.type == type; }) && Owned({type}) == 0) {
            return;
        }
    }
    throw ScriptFailure("there is no lake near");
}

void Sustain(Session& session, const Command& command) {
    session.sustained = command.Switch(0);
}

int CountResidents() {
    return Main::CountActiveNPCs([](const NPC& npc) { return npc.townNPC; });
}

/// The first chapter's house once more, on the roof of what stands there.
void AddStorey(Session& session, int storey) {
    constexpr int kRows = 6;
    constexpr std::string_view kSteps = R"(
        time day 5000
        teleport ~6 ~0
        multiply Wood 500
        make WorkBench
        make WoodenDoor
        make WoodenChair
        make WoodWall 70
        teleport ~8 ~{0}
        dig ~2 ~{6} ~16 ~{1}
        build Wood ~16 ~{1} ~16 ~{6}
        build Wood ~15 ~{6} ~2 ~{6}
        build Wood ~2 ~{5} ~2 ~{4}
        build WorkBench ~4 ~{1}
        build WoodenDoor ~2 ~{1}
        build WoodenChair ~6 ~{1}
        build WoodWall ~3 ~{1} ~15 ~{5}
        build Torch ~5 ~{4})";
    const int floor = -kRows * storey;
    const std::string steps =
        fmt::format(fmt::runtime(kSteps), floor, floor - 1, floor - 2, floor - 3, floor - 4, floor - 5, floor - 6);
    for (const Command& step : ParseScript(steps)) {
        RunCommand(session, step);
    }
}

/// Whoever has died comes back to a free room, but others may be quicker.
void Invite(Session& session, const Command& command) {
    constexpr int kMostStoreys = 5;
    constexpr int kPatience = 12 * Session::kDefaultPatience;
    const int type = IdNamed(NPCID::Names(), command.Word(0));
    for (int storey = 1; !NPC::AnyNPCs(type); storey++) {
        if (storey > kMostStoreys) {
            throw ScriptFailure("only others have moved in");
        }
        AddStorey(session, storey);
        const int residents = CountResidents();
        session.StepUntil([residents] { return CountResidents() > residents; }, kPatience, "somebody to move in");
    }
}

/// From the title, through the menus, into the character's and the world's last game.
void Resume(Session& session, const Command&) {
    RunCommand(session, {0, "wait-splash", {}});
    // The title takes no clicks until it has come into view.
    session.Step(130);
    RunCommand(session, {0, "click-text", {"@LegacyMenu.12"}});
    RunCommand(session, {0, "click-text", {"@UI.Play"}});
    RunCommand(session, {0, "wait-text", {"@UI.SelectWorld"}});
    // The button lies where the last one did, and would take this for a double click.
    session.Step(30);
    RunCommand(session, {0, "click-text", {"@UI.Play"}});
    session.StepUntil([] { return !Main::gameMenu(); }, Session::kDefaultPatience, "the world to open");
    session.Step(60);
}

void PrintAid(const Session& session) {
    fmt::print("helped with {} journeys, {} deaths and {} life", session.aid.teleports, session.aid.deaths,
               session.aid.life);
    for (const auto& [item, count] : session.aid.items) {
        fmt::print(", {} {}", count, NameOfId(ItemID::Names(), item));
    }
    fmt::print("\n");
}

void SaveAndLeave(Session& session, const Command&) {
    PressKey(session, KeyCode::P);
    session.Step(20);
    RunCommand(session, {0, "click-text", {"@Mobile.Home"}});
    RunCommand(session, {0, "wait-text", {"@LegacyMenu.12"}});
    PrintAid(session);
}

constexpr Verb kVerbs[] = {
    {"resume", "", Resume},
    {"save-and-leave", "", SaveAndLeave},
    {"seek", "TILE [FROM_ROW]", Seek},
    {"take-field", "", TakeField},
    {"mine", "TILE ITEM [COUNT]", Mine},
    {"smash", "TILE [COUNT]", Smash},
    {"meet", "NPC", Meet},
    {"collect", "", Collect},
    {"approach", "NPC", Approach},
    {"hold-out", "VALUE COMPARISON WANTED [FRAMES]", HoldOut},
    {"stalk", "ITEM [COUNT]", Stalk},
    {"work", "TILE", Work},
    {"unlock", "", Unlock},
    {"loot", "ITEM", Loot},
    {"multiply", "ITEM COUNT", Multiply},
    {"ready", "ITEM [SLOT]", Ready},
    {"keep", "ITEM", Keep},
    {"make", "ITEM [COUNT]", Make},
    {"use", "ITEM [TIMES]", UseItem},
    {"throw-into-lava", "ITEM", ThrowIntoLava},
    {"sustain", "on|off", Sustain},
    {"invite", "NPC", Invite},
};

} // namespace

std::span<const Verb> CampaignVerbs() {
    return kVerbs;
}

} // namespace sod::playtest
