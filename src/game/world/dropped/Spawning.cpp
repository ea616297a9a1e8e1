// How items enter the world.
#include "content/ids/ItemSets.h"
#include "content/ids/ItemUseIDs.h"
#include "content/ids/MessageID.h"
#include "framework/services/NetMode.h"
#include "game/entities/EntitySource.h"
#include "game/entities/ItemPool.h"
#include "game/entities/PlayerPool.h"
#include "game/items/DroppedItemSlots.h"
#include "game/state/FrameState.h"
#include "game/state/GameRandom.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/NetMessage.h"
#include "game/state/Netplay.h"
#include "game/state/Newcomers.h"
#include "game/state/PerWorld.h"
#include "game/state/TileSize.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldTime.h"
#include "game/world/collision/LineOfSight.h"
#include "game/world/collision/LiquidQueries.h"
#include "game/world/collision/SolidQueries.h"
#include "game/world/dropped/Reservation.h"
#include "game/world/wiring/SignalBills.h"

#include <deque>
#include <ranges>

namespace sod {
namespace {

/// Never updated. A spawn that takes no place in the world is built here.
constexpr int kScratchSlot = Main::maxItems;
constexpr int kNotCaching = -1;
/// By type: how many spawns have been collected.
constinit auto cachedItemSpawnsByType = Array<int, ItemID::Count>::Filled(kNotCaching);

struct SeasonalPickup {
    int ordinary;
    int halloween;
    int christmas;
};

constexpr SeasonalPickup kSeasonalPickups[] = {
    {ItemID::Heart, ItemID::CandyApple, ItemID::CandyCane},
    {ItemID::Star, ItemID::SoulCake, ItemID::SugarPlum},
};

int InSeason(int type) {
    const SeasonalPickup* pickup = std::ranges::find(kSeasonalPickups, type, &SeasonalPickup::ordinary);
    if (pickup == std::end(kSeasonalPickups)) {
        return type;
    }
    if (Main::tenthAnniversaryWorld) {
        const int drawn = Main::rand().NextFromList({pickup->halloween, pickup->christmas, type});
        if (drawn != type) {
            return drawn;
        }
    }
    return Main::halloween ? pickup->halloween : Main::xMas ? pickup->christmas : type;
}

/// The guest who brought about an item, and their network. Nothing for whoever plays here, and for the world itself.
struct Cause {
    std::string network;
    int guest = -1;

    bool operator==(const Cause&) const = default;
};

std::array<Cause, Main::maxItems + 1> causes;

Cause CauseOfNext() {
    return Main::NetHost() && Wiring::payer < Wiring::kWorldPays && !Wiring::PlaysHere(Wiring::payer)
               ? Cause{Netplay::Clients[Wiring::payer].Network, Wiring::payer}
               : Cause();
}

/// Seven bits, which is all that the message has room for: none for the world, and one for all that others may have
/// wired. Among so many, two players who share a mark count as one.
int BringerMark(int account) {
    return account < Main::maxPlayers ? 1 + account % 126 : account == Wiring::kWorldPays ? 0 : 127;
}

/// What falls in a fight is everybody's.
int BringerBy(const IEntitySource& source) {
    const auto* holder = dynamic_cast<const Player*>(source.Entity);
    const bool isShared = Main::NetHost() && source.Kind != EntitySourceKind::Loot;
    return isShared ? BringerMark(holder != nullptr ? holder->whoAmI : Wiring::payer) : 0;
}

// Some wait a minute to live again, and then have to cross the world, or have to make room in a full pack.
constexpr std::uint32_t kTicksToComeBack = 3 * 60 * 60;
constexpr std::uint32_t kTicksToPickUp = 15 * 60;

/// What has just fallen out of somebody's hands, or was handed to them, dug up or won.
struct Find {
    std::string owner;
    std::string copy;
    std::uint32_t tick = 0;
    /// For how long it is theirs first.
    std::uint32_t ticksToTake = kTicksToPickUp;
    /// It is what they have lost by dying.
    bool isLoss = false;
    /// Who was there as it fell, or to whom somebody threw it.
    std::bitset<Main::maxPlayers> witnesses = Claim().others;
};

std::array<Find, Main::maxItems + 1> finds;

/// To whom a player throws something: the nearest whom they see on that side, or else at all.
std::optional<int> FriendOf(const Player& giver, const std::bitset<Main::maxPlayers>& witnesses) {
    const auto farness = [&giver](int slot) {
        const Vector2 way = Main::player[slot].Center() - giver.Center();
        return std::pair(way.X * ToFloat(giver.direction) < 0, way.Length());
    };
    std::optional<int> nearest;
    for (int slot = 0; slot < Main::maxActivePlayers; slot++) {
        const Player& player = Main::player[slot];
        const bool isSeen = witnesses[slot] && player.active && !player.dead && slot != giver.whoAmI &&
                            !player.ShouldNotDraw() && player.stealth > 0.5f &&
                            Collision::CanHitLine(giver.Center(), 1, 1, player.Center(), 1, 1);
        if (isSeen && (!nearest || farness(slot) < farness(*nearest))) {
            nearest = slot;
        }
    }
    return nearest;
}

/// Whose something is until they have had the time to take it. What a player throws is for their friend. Whatever else
/// comes out of their hands, or is laid into them, is theirs, and so is for a shorter time what they bring about in the
/// world.
Find FindBy(const IEntitySource& source, Vector2 place, int type) {
    std::bitset<Main::maxPlayers> witnesses;
    for (int player = 0; player < Main::maxActivePlayers; player++) {
        witnesses[player] = Main::player[player].active && Netplay::IsSeenAt(player, place);
    }
    if (witnesses.none()) {
        witnesses.set();
    }
    const auto findOf = [&witnesses](int player, std::uint32_t ticksToTake, bool isLoss) {
        return Find{
            Main::player[player].name, Netplay::CopyOf(player), Main::GameUpdateCount, ticksToTake, isLoss, witnesses};
    };
    const auto* holder = dynamic_cast<const Player*>(source.Entity);
    const bool isThrown = holder != nullptr && source.Kind == EntitySourceKind::Gift;
    if (holder != nullptr && !isThrown) {
        const bool isLoss =
            source.Kind == EntitySourceKind::ByItemSourceId && source.SourceId == ItemSourceID::PlayerDeath;
        return findOf(holder->whoAmI, kTicksToComeBack, isLoss);
    }
    if (const std::optional<int> taker = isThrown ? FriendOf(*holder, witnesses) : std::nullopt) {
        witnesses.reset().set(*taker);
    }
    // Hearts and the like are for whoever is there. So is what one breaks from afar, or whoever digs would get nothing
    // beside somebody out of sight who is quicker.
    const bool isOwn = Wiring::payer < Main::maxPlayers && !isThrown && source.Kind != EntitySourceKind::Wiring &&
                       !ItemID::Sets::IsAPickup[type] &&
                       (source.Kind == EntitySourceKind::Loot || witnesses[Wiring::payer]);
    return isOwn ? findOf(Wiring::payer, kTicksToPickUp, false)
                 : Find{.tick = Main::GameUpdateCount, .witnesses = witnesses};
}

/// The first slot with the highest score above 0, if there is one.
template <class Score>
std::optional<int> BestSlot(Score score) {
    std::optional<int> best;
    std::int64_t bestScore = 0;
    for (int slot = 0; slot < Main::maxItems; ++slot) {
        const std::int64_t slotScore = score(slot);
        if (slotScore > bestScore) {
            best = slot;
            bestScore = slotScore;
        }
    }
    return best;
}

using Roll = std::set<std::pair<std::string_view, std::string_view>>;

/// Who is in the game, by name and copy.
Roll EverybodyHere() {
    Roll everybody;
    for (int player = 0; player < Main::maxActivePlayers; player++) {
        if (Main::player[player].active) {
            everybody.emplace(Main::player[player].name, Netplay::CopyOf(player));
        }
    }
    return everybody;
}

/// Somebody has lost it by dying, and may come for it.
bool IsAwaited(const Find& find, const Roll& everybody) {
    return find.isLoss && everybody.contains({find.owner, find.copy});
}

struct Holding {
    const Cause* cause;
    /// What has more never makes way for what has less.
    int standing;

    bool operator==(const Holding& other) const { return *cause == *other.cause && standing == other.standing; }
};

/// Nobody's things may crowd out somebody else's. So of all circles that one gives way which has brought about the most
/// of them, in it the network that has, and there one of its guests.
Holding WhoGivesWay(const std::vector<Holding>& holdings) {
    const int lowest = std::ranges::min(holdings, {}, &Holding::standing).standing;
    std::map<std::string_view, int> circles;
    std::map<std::string_view, int> networks;
    std::map<std::pair<std::string, int>, int> guests;
    for (const auto& [cause, standing] : holdings) {
        if (standing == lowest) {
            circles[Netplay::CircleOf(cause->network)]++;
            networks[cause->network]++;
            guests[{cause->network, cause->guest}]++;
        }
    }
    const auto rank = [&](const auto& entry) {
        const auto& [guest, count] = entry;
        return std::tuple(circles[Netplay::CircleOf(guest.first)], networks[guest.first], guest.first, count);
    };
    const auto [network, guest] = std::ranges::max_element(guests, {}, rank)->first;
    return *std::ranges::find_if(holdings, [&](const Holding& holding) {
        return holding.standing == lowest && holding.cause->guest == guest && holding.cause->network == network;
    });
}

/// What has had to make way on a host, though somebody may yet come for it. It comes back once there is room.
struct Displaced {
    Item item;
    Cause cause;
    Find find;
    std::uint8_t bringer = 0;
    std::uint32_t tick = 0;
};

PerWorld<std::deque<Displaced>> displaced;

void KeepDisplaced(int slot) {
    constexpr std::size_t kMost = 2000;
    const Item& item = Main::item[slot];
    // Whoever it is reserved for may be picking it up at this moment.
    const bool isWithSomebody = item.instanced || item.playerIndexTheItemIsReservedFor != kReservedForNobody;
    if (!Main::NetHost() || !item.active || isWithSomebody) {
        return;
    }
    displaced->push_back({item, causes[slot], finds[slot], Main::itemBringers[slot], Main::GameUpdateCount});
    if (displaced->size() > kMost) {
        std::vector<Holding> holdings;
        for (const Roll everybody = EverybodyHere(); const Displaced& thing : *displaced) {
            holdings.push_back({&thing.cause, thing.find.isLoss + IsAwaited(thing.find, everybody)});
        }
        displaced->erase(displaced->begin() + (std::ranges::find(holdings, WhoGivesWay(holdings)) - holdings.begin()));
    }
}

/// What somebody has lost by dying counts as newer than all else, and the more so the more it is worth.
std::int64_t AgeOf(int slot) {
    const Item& item = Main::item[slot];
    return ClaimTo(slot).isSole ? -std::int64_t{item.value} * item.stack : item.timeSinceItemSpawned;
}

std::optional<int> FreeSlot(bool reverseLookup) {
    for (int step = 0; step < Main::maxItems; ++step) {
        const int slot = reverseLookup ? Main::maxItems - 1 - step : step;
        if (!Main::item[slot].active && Main::timeItemSlotCannotBeReusedFor[slot] == 0) {
            return slot;
        }
    }
    return std::nullopt;
}

/// The slot of the item that will be missed least, if one may be taken. For when none is free.
std::optional<int> SlotThatGivesWay(bool evenIfAwaited) {
    std::vector<Holding> holdings;
    for (const Roll everybody = EverybodyHere(); const int slot : std::views::iota(0, Main::maxItems)) {
        const bool isAwaited = ClaimTo(slot).isSole && IsAwaited(finds[slot], everybody);
        // They may be picking it up at this moment.
        const bool isAtHand = isAwaited && Main::item[slot].playerIndexTheItemIsReservedFor != kReservedForNobody;
        holdings.push_back({&causes[slot], isAwaited + isAtHand});
    }
    const Holding giver = WhoGivesWay(holdings);
    if (giver.standing > 0 && !evenIfAwaited) {
        return std::nullopt;
    }
    // Below 0 are new ones that are worth keeping, but not at the others' expense.
    const std::int64_t anyAge = giver.cause->guest >= 0 ? std::int64_t{1} << 50 : 0;
    return BestSlot([&](int slot) {
        const bool mayMakeWay =
            Main::timeItemSlotCannotBeReusedFor[slot] == 0 && !Main::item[slot].instanced && holdings[slot] == giver;
        return mayMakeWay ? AgeOf(slot) + anyAge : 0;
    });
}

int PickAnItemSlotToSpawnItemOn(bool reverseLookup) {
    if (const std::optional<int> free = FreeSlot(reverseLookup)) {
        return *free;
    }
    if (const std::optional<int> oldest = SlotThatGivesWay(true)) {
        return *oldest;
    }
    return BestSlot([](int slot) { return AgeOf(slot) - Main::timeItemSlotCannotBeReusedFor[slot]; })
        .value_or(kScratchSlot);
}

Vector2 RandomVelocity(int lowestY, int aboveHighestY) {
    const float x = ToFloat(Main::rand().Next(-30, 31)) * 0.1f;
    const float y = ToFloat(Main::rand().Next(lowestY, aboveHighestY)) * 0.1f;
    return {x, y};
}

Vector2 LaunchVelocity(int type) {
    const Vector2 upwards = RandomVelocity(-40, -15);
    if (type == ItemID::SoulofLight || type == ItemID::SoulofNight || ItemID::Sets::NebulaPickup[type]) {
        return RandomVelocity(-30, 31);
    }
    return type == ItemID::BeachBall || type == ItemID::Football ? Vector2() : upwards;
}

/// The more comes out in one tick, as when a boss bursts, the farther it flies apart. Else it would lie in a heap.
float Spread() {
    constexpr int kMost = 10;
    static std::uint32_t lastTick = 0;
    static int launched = 0;
    launched = std::exchange(lastTick, Main::GameUpdateCount) == Main::GameUpdateCount ? launched + 1 : 0;
    return 1 + ToFloat(Min(launched, kMost)) / kMost;
}

void Launch(Item& item, const Rectangle& box) {
    item.position.X = ToFloat(box.X + box.Width / 2 - item.width / 2);
    item.position.Y = ToFloat(box.Y + box.Height / 2 - item.height / 2);
    item.wet = Collision::WetCollision(item.position, item.width, item.height);
    item.velocity = LaunchVelocity(item.type) * Vector2(Spread(), 1);
    // The slot's last item may have been floating out of shimmer.
    item.shimmered = false;
    item.shimmerTime = 0;
    item.active = true;
    item.timeSinceItemSpawned = ItemID::Sets::OverflowProtectionTimeOffset[item.type];
    item.newAndShiny =
        LocalUserGameState::Current().HighlightNewItems && !ItemID::Sets::NeverAppearsAsNewInInventory[item.type];
}

/// Some creatures die inside the ground, where nobody would find what they leave. It comes out at the nearest opening.
void LeaveGround(Item& item) {
    constexpr int kFarthest = 12;
    constexpr Vector2 kWays[] = {{0, -1}, {-1, 0}, {1, 0}, {0, 1}};
    for (int cells = 0; cells <= kFarthest; ++cells) {
        for (const Vector2 way : kWays) {
            const Vector2 place = item.position + way * ToFloat(cells * kTileSize);
            if (!Collision::SolidCollision(place, item.width, item.height)) {
                item.position = place;
                return;
            }
        }
    }
}

} // namespace

int GuestBehind(int slot) {
    return causes.at(slot).guest;
}

bool IsByOthersDoing(int slot, const Player& player) {
    return Main::itemBringers[slot] != 0 && Main::itemBringers[slot] != BringerMark(player.whoAmI);
}

Claim ClaimTo(int slot) {
    // Only a host knows who has been there for how long.
    if (!Main::NetHost()) {
        return {};
    }
    const Find& find = finds.at(slot);
    const std::uint32_t ticks = Main::GameUpdateCount - find.tick;
    if (ticks >= find.ticksToTake || ItemID::Sets::IsAPickup[Main::item[slot].type]) {
        return {};
    }
    // Nobody comes from elsewhere to snatch what somebody throws to a friend. By then, the friend has it.
    constexpr std::uint32_t kTicksToCatch = 3 * 60;
    return {find.owner, find.copy, find.isLoss, ticks < kTicksToCatch ? find.witnesses : Claim().others};
}

void ProlongClaim(int slot) {
    finds.at(slot).tick = Main::GameUpdateCount;
}

void BringBackDisplaced() {
    constexpr std::uint32_t kLongest = 10 * 60 * 60;
    while (!displaced->empty() && Main::GameUpdateCount - displaced->front().tick > kLongest) {
        displaced->pop_front();
    }
    const std::optional<int> free = FreeSlot(false);
    const auto isAwaited = [everybody = EverybodyHere()](const Displaced& thing) {
        return IsAwaited(thing.find, everybody);
    };
    const std::optional<int> slot =
        free || std::ranges::none_of(*displaced, isAwaited) ? free : SlotThatGivesWay(false);
    if (displaced->empty() || !slot) {
        return;
    }
    // After what somebody has lost, whoever has the least there goes first.
    std::map<std::string_view, int> networks;
    for (int other = 0; other < Main::maxItems; ++other) {
        networks[causes[other].network] += Main::item[other].active ? 1 : 0;
    }
    const auto next = std::ranges::min_element(*displaced, {}, [&](const Displaced& thing) {
        return std::pair(!isAwaited(thing), networks[thing.cause.network]);
    });
    const Displaced thing = *next;
    displaced->erase(next);
    KeepDisplaced(*slot);
    Main::item[*slot] = thing.item;
    Main::item[*slot].whoAmI = *slot;
    causes[*slot] = thing.cause;
    finds[*slot] = thing.find;
    Main::itemBringers[*slot] = thing.bringer;
    ProlongClaim(*slot);
    NetMessage::SendItem(*slot);
}

int Item::NewItem(const IEntitySource& source, Vector2 pos, Vector2 randomBox, int Type, int Stack, bool noBroadcast,
                  int pfix, bool noGrabDelay, bool reverseLookup) {
    return NewItem(source, pos, ToInt(randomBox.X), ToInt(randomBox.Y), Type, Stack, noBroadcast, pfix, noGrabDelay,
                   reverseLookup);
}

int Item::NewItem(const IEntitySource& source, Vector2 pos, int Width, int Height, int Type, int Stack,
                  bool noBroadcast, int pfix, bool noGrabDelay, bool reverseLookup) {
    return NewItem(source, ToInt(pos.X), ToInt(pos.Y), Width, Height, Type, Stack, noBroadcast, pfix, noGrabDelay,
                   reverseLookup);
}

int Item::NewItem(const IEntitySource& source, int X, int Y, int Width, int Height, int Type, int Stack,
                  bool noBroadcast, int pfix, bool noGrabDelay, bool reverseLookup) {
    if (WorldGen::gen) {
        return 0;
    }
    const int type = InSeason(Type);
    if (type > ItemID::None && type < ItemID::Count && cachedItemSpawnsByType[type] != kNotCaching) {
        cachedItemSpawnsByType[type] += Stack;
        return kScratchSlot;
    }
    Main::item[kScratchSlot].Reset();
    // A client only describes the item; the host finds it a slot.
    const int slot = Main::LogicHost() ? PickAnItemSlotToSpawnItemOn(reverseLookup) : kScratchSlot;
    KeepDisplaced(slot);
    Main::timeItemSlotCannotBeReusedFor[slot] = 0;
    causes[slot] = CauseOfNext();
    finds[slot] = FindBy(source, Vector2(X, Y), type);
    Main::itemBringers[slot] = BringerBy(source);

    Item& item = Main::item[slot];
    item.Reset();
    item.SetDefaults(type);
    item.Prefix(pfix);
    item.stack = Stack;
    Launch(item, Rectangle(X, Y, Width, Height));
    if (source.Kind == EntitySourceKind::Loot) {
        LeaveGround(item);
    }
    ++numberOfNewItems;

    if (Main::NetHost() && !noBroadcast) {
        NetMessage::SendItem(slot, noGrabDelay ? NetMessage::GrabDelay::None : NetMessage::GrabDelay::Usual);
    } else if (Main::netMode == Main::kSinglePlayer && !IsSplitScreen()) {
        item.playerIndexTheItemIsReservedFor = Main::myPlayer();
    }
    return slot;
}

void Item::StartCachingType(int t) {
    if (cachedItemSpawnsByType[t] == kNotCaching) {
        cachedItemSpawnsByType[t] = 0;
    }
}

void Item::DropCache(const IEntitySource& reason, Vector2 pos, Vector2 spread, int t, bool stopCaching) {
    if (cachedItemSpawnsByType[t] == kNotCaching) {
        return;
    }
    int left = std::exchange(cachedItemSpawnsByType[t], kNotCaching);
    Item sample;
    sample.SetDefaults(t);
    for (; left > 0; left -= sample.maxStack) {
        NewItem(reason, pos, spread, t, Min(left, sample.maxStack));
    }
    if (!stopCaching) {
        StartCachingType(t);
    }
}

bool Item::MechSpawn(float x, float y, int Type) {
    constexpr int kSlotsCounted = 200;
    int total = 0;
    int near = 0;
    int close = 0;
    for (int slot = 0; slot < kSlotsCounted; ++slot) {
        const Item& item = Main::item[slot];
        if (item.active && item.type == Type) {
            const float distance = (item.position - Vector2(x, y)).Length();
            ++total;
            near += distance < 800 ? 1 : 0;
            close += distance < 300 ? 1 : 0;
        }
    }
    return close < 3 && near < 6 && total < 10;
}

} // namespace sod
