// The ways in which a dropped item is lost: to enemies, to lava and to time.
#include "content/ids/DustID.h"
#include "content/ids/GoreID.h"
#include "content/ids/ItemSets.h"
#include "content/ids/Limits.h"
#include "content/ids/MessageID.h"
#include "content/ids/NPCSets.h"
#include "framework/services/NetMode.h"
#include "game/bestiary/BestiaryUnlocksTracker.h"
#include "game/entities/Dust.h"
#include "game/entities/Gore.h"
#include "game/entities/Item.h"
#include "game/entities/NPCPool.h"
#include "game/state/EventsUnderWay.h"
#include "game/state/GameRandom.h"
#include "game/state/Guests.h"
#include "game/state/NetMessage.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldTime.h"
#include "game/state/messages/Creatures.h"
#include "game/world/dropped/Lifecycle.h"
#include "game/world/dropped/Reservation.h"

namespace sod {
namespace {

// The kinds follow one another from YellowStar on. The upper bound of Next is left out, so two
// kinds means YellowStar or the one after it.
constexpr int kStarGoreKinds = 2;
constexpr int kManaStarLifetime = 300;
constexpr Color kCornflowerBlue{100, 149, 237};
constexpr Color kIndigo{75, 0, 130};

// Asks about the touching body part itself; whether the holder of its pocket is still active is
// checked separately.
bool IsThief(const NPC& npc) {
    return npc.active && HasPocket(npc) && !npc.immortal && !npc.dontTakeDamage;
}

/// Small change is taken more completely.
int CoinsStolen(const Item& coins) {
    // Between 0.50 and 0.75 for gold and platinum. Silver adds up to 0.25 and copper up to 0.50,
    // so their share can reach the whole heap.
    float share = ToFloat(Main::rand().Next(50, 76)) * 0.01f;
    if (coins.type == ItemID::CopperCoin) {
        share += ToFloat(Main::rand().Next(51)) * 0.01f;
    } else if (coins.type == ItemID::SilverCoin) {
        share += ToFloat(Main::rand().Next(26)) * 0.01f;
    }
    // At least one coin goes, so a single coin is always taken whole. The stack must not be empty,
    // or the bounds would cross.
    return Clamp(ToInt(Min(share, 1.0f) * ToFloat(coins.stack)), 1, coins.stack);
}

void KillByVoodoo(int npcIndex) {
    constexpr int kDamage = 9999;
    constexpr int kKnockback = 10;
    NPC& victim = Main::npc[npcIndex];
    // Read before the strike, so that the host's message carries the same direction as the blow
    // struck here.
    const int direction = victim.direction;
    if (victim.IsNPCValidForBestiaryKillCredit()) {
        Main::BestiaryTracker.Kills.RegisterKill(victim);
    }
    victim.StrikeNPCNoInteraction(kDamage, kKnockback, direction);
    if (Main::NetHost()) {
        Send(NetMessage::Strike{
            .creature = npcIndex, .damage = kDamage, .knockBack = kKnockback, .direction = direction});
    }
}

// Gathers the residents first and then draws from the list without putting any back. A count of
// zero or less kills nobody, and a count above their number stops when the list is empty.
void KillResidentsAtRandom(int count) {
    List<int> residents;
    for (int i = 0; i < Main::maxNPCs; ++i) {
        if (Main::npc[i].active && Main::npc[i].isLikeATownNPC()) {
            residents.Add(i);
        }
    }
    for (; count > 0 && residents.Count() > 0; --count) {
        const int pick = Main::rand().Next(residents.Count());
        const int victim = residents[pick];
        // Taken off the list before the blow, so that nobody is drawn twice.
        residents.RemoveAt(pick);
        KillByVoodoo(victim);
    }
}

/// The first doll takes the Guide and wakes the wall; each further one takes another resident.
void BurnVoodooDolls(Item& item, int slot) {
    // Copied along with the position, because the item is gone before the killing starts and
    // `item` may then stand for something else.
    const int dolls = item.stack;
    // What the Guide drops may take the doll's slot.
    const Vector2 place = item.position;
    RemoveDroppedItem(item);
    int guides = 0;
    for (int i = 0; i < Main::maxNPCs; ++i) {
        if (Main::npc[i].active && Main::npc[i].type == NPCID::Guide) {
            KillByVoodoo(i);
            NPC::SpawnWOF(place);
            ++guides;
        }
    }
    // Without a Guide the dolls burn for nothing. With one Guide, a stack of three kills two more
    // residents.
    if (guides > 0) {
        KillResidentsAtRandom(dolls - guides);
    }
    // Sent last and by slot, so that it covers anything the dead may have dropped there.
    SyncDroppedItem(slot);
}

void ShedStardust(const Item& item, Color color = {}) {
    Dust::NewDust(item.position, item.width, item.height, DustID::BlueMagic, item.velocity.X, item.velocity.Y, 150,
                  color, 1.2f);
}

void BurstFallenStar(const Item& item) {
    for (int i = 0; i < 10; ++i) {
        ShedStardust(item);
    }
    for (int i = 0; i < 3; ++i) {
        Gore::NewGore(item.position, item.velocity,
                      Main::rand().Next(GoreID::YellowStar, GoreID::YellowStar + kStarGoreKinds));
    }
}

void BurstManaStar(const Item& item) {
    for (int i = 0; i < 20; ++i) {
        // Each speck gets its own random mix between the two blues.
        ShedStardust(item, Color::Lerp(kCornflowerBlue, kIndigo, Main::rand().NextFloat()));
    }
}

void BurstEnergyCrystal(const Item& item) {
    // From 18 to 23 sparks.
    for (int count = Main::rand().Next(18, 24); count > 0; --count) {
        Dust& spark = Dust::NewDustDirect(item.Center(), 0, 0, DustID::GreenTorch, 0, 0, 0, {}, 1.7f);
        spark.velocity *= 8;
        spark.velocity.Y -= 1;
        // Halves the spark's distance from the centre, so that the burst starts tight and its
        // speed spreads it.
        spark.position = (spark.position + item.Center()) / 2;
        spark.noGravity = true;
        spark.noLight = true;
    }
}

/// Whether it is reserved for a guest who is too far away to say what becomes of it.
bool IsOutOfGuestsHands(const Item& item) {
    // Only the host asks this. It lets the host decide for a guest who is not beside the item,
    // which would otherwise lie in lava undecided.
    const int owner = item.playerIndexTheItemIsReservedFor;
    return Main::NetHost() && owner != kReservedForNobody && !Netplay::IsBeside(owner, item.position);
}

bool BurnsInLava(const Item& item) {
    // Just a rarity of exactly 0 burns; lower and higher ones both survive, and the set protects
    // some of the rest.
    return item.rare == 0 && !ItemID::Sets::IsLavaImmuneRegardlessOfRarity[item.type];
}

} // namespace

bool HasPocket(const NPC& npc) {
    return npc.lifeMax > 5 && !npc.friendly && !NPCID::Sets::CantTakeLunchMoney[npc.type];
}

int CoinWorth(int coinType) {
    // Relies on the four coin ids following one another from copper to platinum. Any other type
    // would index outside the array, so callers must pass a coin.
    constexpr Array kWorths{Item::copper, Item::silver, Item::gold, Item::platinum};
    return kWorths[coinType - ItemID::CopperCoin];
}

void GetPickedUpByMonsters_Special(Item& item, int slot) {
    // Once the slime has been unlocked, copper gear is ordinary loot and the search through the
    // creatures is skipped.
    if ((item.type != ItemID::CopperShortsword && item.type != ItemID::CopperHelmet) || NPC::unlockedSlimeCopperSpawn) {
        return;
    }
    for (int i = 0; i < Main::maxNPCs; ++i) {
        const NPC& npc = Main::npc[i];
        // The type is checked for being negative before it is used as an index into the set.
        if (npc.active && npc.type >= 0 && NPCID::Sets::CanConvertIntoCopperSlimeTownNPC[npc.type] &&
            npc.Hitbox().Intersects(item.Hitbox())) {
            NPC::TransformCopperSlime(i);
            RemoveDroppedItem(item);
            SyncDroppedItem(slot);
            // One item converts one slime: the item is gone, so the search has to end here.
            return;
        }
    }
}

// The item must be a coin, since its type is turned into a worth at once. Several enemies may take
// their part in the same tick, each from what the last one left.
void GetPickedUpByMonsters_Money(Item& item, int slot) {
    const int worth = CoinWorth(item.type);
    // `active` is tested on every round because a thief may have taken the last coin.
    for (int i = 0; i < Main::maxNPCs && item.active; ++i) {
        NPC& thief = Main::npc[i];
        // The segments of one body share a pocket. Those whose head is gone are about to end, and would drop nothing.
        const int holder = thief.realLife >= 0 ? thief.realLife : i;
        if (!IsThief(thief) || !Main::npc[holder].active) {
            continue;
        }
        const int wealth = Main::npc[holder].extraValue;
        // Multiplied in 64 bits, as a big heap of valuable coins can be worth more than an int
        // holds.
        const std::int64_t heap = std::int64_t{worth} * item.stack;
        // An enemy is tempted only by a heap worth more than it already carries: with 500 in its
        // pocket it leaves 500 lying and goes for 501. The limit is checked against the whole heap
        // although only part is taken, which also keeps the int sums below from overflowing.
        if (heap <= wealth || heap + wealth >= kFullestPocket || !thief.Hitbox().Intersects(item.Hitbox())) {
            continue;
        }
        const int stolen = CoinsStolen(item);
        item.stack -= stolen;
        Main::npc[holder].extraValue += worth * stolen;
        if (Main::LogicHost()) {
            Main::npc[holder].moneyPing(item.position);
        }
        // A guest asks the host to add to what is there; the host says how much there is.
        Send(NetMessage::PocketedCoins{.creature = holder,
                                       .value = Main::NetClientOnly() ? worth * stolen : Main::npc[holder].extraValue,
                                       .place = item.position});
        if (item.stack < 1) {
            RemoveDroppedItem(item);
        }
        SyncDroppedItem(slot);
    }
}

void CheckLavaDeath(Item& item, int slot) {
    if (item.type == ItemID::GuideVoodooDoll) {
        // The doll's fate depends on the logic host alone, whoever the item is reserved for.
        if (Main::LogicHost()) {
            BurnVoodooDolls(item, slot);
        }
    } else if ((IsInLocalHands(item) || IsOutOfGuestsHands(item)) && BurnsInLava(item)) {
        RemoveDroppedItem(item);
        if (Main::netMode != Main::kSinglePlayer) {
            SyncDroppedItem(slot);
        }
    }
}

bool BurstIfDue(const Item& item) {
    if (!item.active) {
        return false;
    }
    // A slow guest has counted fewer ticks than the host. What is gone much sooner, somebody has taken.
    const int manaStarLifetime = Main::NetClientOnly() ? kManaStarLifetime / 2 : kManaStarLifetime;
    // Daylight spares a fallen star that is shimmered or being grabbed, and in a remix world it
    // spares them all.
    if (item.type == ItemID::FallenStar && Main::dayTime && !Main::remixWorld && !item.shimmered &&
        !item.beingGrabbed) {
        BurstFallenStar(item);
    } else if (item.type == ItemID::ManaCloakStar && item.timeSinceItemSpawned > manaStarLifetime) {
        BurstManaStar(item);
    } else if (item.type == ItemID::SiegeEnergyCrystal && !SiegeEvent::Ongoing) {
        BurstEnergyCrystal(item);
    } else {
        return false;
    }
    return true;
}

void DespawnIfMeetingConditions(Item& item, int slot) {
    // The host says when, for a guest's clock may be ahead.
    if (Main::NetClientOnly() || !BurstIfDue(item)) {
        return;
    }
    // Removed only after the burst, which still needs the item's type, place and velocity.
    RemoveDroppedItem(item);
    if (Main::NetHost()) {
        SyncDroppedItem(slot);
    }
}

} // namespace sod
