// Pulling a bobber back, and paying for what hangs on it.
#include "content/ids/ItemID.h"
#include "content/ids/MessageID.h"
#include "content/ids/NPCID.h"
#include "framework/services/NetMode.h"
#include "game/achievements/TownAchievements.h"
#include "game/entities/NPC.h"
#include "game/entities/Player.h"
#include "game/entities/Slots.h"
#include "game/player/LocalOwner.h"
#include "game/player/actions/EventItems.h"
#include "game/player/actions/ItemUse.h"
#include "game/player/actions/SpecialTools.h"
#include "game/player/actions/Supplies.h"
#include "game/projectile/fishing/Bobber.h"
#include "game/state/GameRandom.h"
#include "game/state/NetMessage.h"
#include "game/state/TileSize.h"

namespace sod {
namespace {

// The bait goes with chance 1 / endurance: a bait power of 30 gives 30 / 6 + 1 = 6, so one pull in
// six, or one in seven with the tackle box. A pending catch of exactly -1 forces that result.
bool IsBaitEaten(const Player& player, const Item& bait, int pendingCatch) {
    const float endurance = Max(bait.bait / 6.0f + 1, 1.0f) + (player.accTackleBox ? 1 : 0);
    const bool eaten = Main::rand().NextFloat() * endurance < 1 || pendingCatch == -1;
    // Returns ahead of the general rule, so neither endurance nor the catch matters to this bait.
    if (bait.type == ItemID::GoldWorm) {
        return Main::rand().Next(20) == 0;
    }
    // Only a positive catch is an item type whose rarity can be read. Junk leaves the bait alone,
    // except for the truffle worm, which goes every time.
    const bool isJunk = pendingCatch > 0 && MakeItem(pendingCatch).rare < 0;
    return bait.type == ItemID::TruffleWorm || (eaten && !isJunk);
}

/// The type of the bait; nothing when there is none.
std::optional<int> ItemCheck_CheckFishingBobber_PickAndConsumeBait(Player& player, Bobber bobber) {
    Item* bait = FindSupply(player, [](const Item& item) { return item.bait > 0; }, kFirstCoinSlot);
    if (bait == nullptr) {
        return {};
    }
    // Copied before SpendOne, because the caller needs the type whether or not the bait is eaten.
    const int type = bait->type;
    if (IsBaitEaten(player, *bait, bobber.pendingCatch())) {
        if (type == ItemID::LadyBug || type == ItemID::GoldLadyBug) {
            NPC::LadyBugKilled(player.Center(), type == ItemID::GoldLadyBug);
        }
        SpendOne(*bait);
    }
    return type;
}

void LandCreature(const Player& player, Bobber bobber) {
    // A creature is stored as its negated NPC type: a pending catch of -50 asks for type 50.
    const int type = -bobber.pendingCatch();
    Point spot = bobber.projectile.position.ToPoint();
    spot.Y += type == NPCID::BloodNautilus ? 64 : 0;
    // A client only sends the request, with the place in tiles, and leaves the bobber in the
    // reeling state.
    if (Main::NetClientOnly()) {
        NetMessage::SendData(MessageID::FishOutNPC, -1, -1, {}, spot.X / kTileSize, spot.Y / kTileSize, type);
        return;
    }
    NPC::unlockedSlimeRedSpawn |= type == NPCID::TownSlimeRed;
    NPC::NewNPC(EntitySource_FishedOut(player), spot.X, spot.Y, type);
    bobber.state() = Bobber::kLost;
    WorldGen::CheckAchievement_RealEstateAndTownSlimes();
}

// The order of the cases matters: a truffle worm summons its boss whatever was pending, and a
// creature must be dealt with before the catch is stored as a load. An ordinary item is lost one
// time in seven unless the player has accFishingLine.
void ItemCheck_CheckFishingBobber_PullBobber(const Player& player, Bobber bobber, int baitTypeUsed) {
    if (baitTypeUsed == ItemID::TruffleWorm) {
        SummonBoss(player, player.whoAmI, NPCID::DukeFishron);
        bobber.state() = Bobber::kLost;
    } else if (bobber.pendingCatch() < 0) {
        LandCreature(player, bobber);
    } else if (Main::rand().Next(7) == 0 && !player.accFishingLine) {
        bobber.state() = Bobber::kLost;
    } else {
        bobber.load() = ToFloat(bobber.pendingCatch());
    }
    bobber.projectile.netUpdate = true;
}

void ReelIn(Player& player, Bobber bobber) {
    // Set first, because PullBobber may replace it with the lost state.
    bobber.state() = Bobber::kReeling;
    if (bobber.projectile.wet) {
        // Up is negative: a speed of 3 becomes -10, while -14 stays as it is.
        bobber.projectile.velocity.Y = Min(bobber.projectile.velocity.Y, -10.0f);
    }
    bobber.projectile.netUpdate2 = true;
    // Once an item is landed its type fills the load, so the bait is not charged for it again.
    if (bobber.load() < 0 && bobber.pendingCatch() != 0) {
        if (const auto bait = ItemCheck_CheckFishingBobber_PickAndConsumeBait(player, bobber)) {
            ItemCheck_CheckFishingBobber_PullBobber(player, bobber, *bait);
        }
    }
}

} // namespace

bool ItemCheck_CheckFishingBobbers(Player& player, bool canUse) {
    ForEachProjectileOf(player, [&](Projectile& projectile) {
        if (!projectile.bobber) {
            return;
        }
        // Any bobber still out blocks the item, even one already on its way back or owned by a
        // remote player.
        canUse = false;
        if (const Bobber bobber{projectile}; IsLocalPlayer(player) && bobber.state() == Bobber::kFloating) {
            ReelIn(player, bobber);
        }
    });
    return canUse;
}

} // namespace sod
