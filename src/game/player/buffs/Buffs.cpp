// The row of buff slots, and the hunger and digestion that are kept in it.

#include "game/player/buffs/Buffs.h"

#include "content/ids/BuffSets.h"
#include "content/ids/EmoteID.h"
#include "content/ids/ItemID.h"
#include "content/ids/ItemUseIDs.h"
#include "content/ids/MessageID.h"
#include "framework/services/NetMode.h"
#include "game/chat/EmoteBubble.h"
#include "game/entities/ItemPool.h"
#include "game/entities/Player.h"
#include "game/particles/ParticleOrchestrator.h"
#include "game/player/LocalOwner.h"
#include "game/state/GameModeData.h"
#include "game/state/GameRandom.h"
#include "game/state/NetMessage.h"
#include "game/state/TypeProperties.h"
#include "game/state/WorldModes.h"
#include "game/state/messages/Players.h"

namespace sod {
namespace {

// Adds, renews, finds and removes buffs in the parallel arrays buffType and buffTime, where type 0
// marks a free slot. AddBuff checks immunity, works out the time and renews a buff that is already
// held; only a new one makes its rivals leave and takes a free slot. Removal goes through DelBuff,
// which closes gaps, so a slot number may mean another buff afterwards. Hunger lives in the same
// row: UpdateStarvingState starts it, UpdateHungerBuffs steps it on, and TryToPoop ends a meal
// early.
constexpr auto kLongerInExpert = BuffID::Sets::Factory.CreateBoolSet(
    {BuffID::Poisoned, BuffID::Darkness, BuffID::Cursed, BuffID::OnFire, BuffID::Bleeding, BuffID::Confused,
     BuffID::Slow, BuffID::Weak, BuffID::Silenced, BuffID::BrokenArmor, BuffID::CursedInferno, BuffID::Frostburn,
     BuffID::Chilled, BuffID::Frozen, BuffID::Ichor, BuffID::Venom, BuffID::Blackout});

template <class Predicate>
void DeleteBuffsWhere(Player& player, Predicate matches) {
    // Closing a gap moves other buffs, so empty them all first.
    int deleted = -1;
    for (int slot = 0; slot < Player::maxBuffs; slot++) {
        // A free slot is not offered to the predicate, so clearing type 0, as for an item that
        // gives no buff, changes nothing.
        if (player.buffType[slot] != 0 && matches(player.buffType[slot])) {
            player.buffType[slot] = 0;
            player.buffTime[slot] = 0;
            deleted = slot;
        }
    }
    // One call packs the row for all the slots emptied above, so it does not matter which of them
    // is passed.
    if (deleted != -1) {
        player.DelBuff(deleted);
    }
}

/// A player has one buff of such a family at a time.
void DeleteFamilyOf(Player& player, int type, const Array<bool, BuffID::Count>& family) {
    // The type belongs to its own family, so an older copy of it is deleted as well.
    if (family[type]) {
        DeleteBuffsWhere(player, [&](int other) { return family[other]; });
    }
}

int AddBuff_DetermineBuffTimeToAdd(const Player& player, int type, int time) {
    if (!Main::expertMode() || !IsLocalPlayer(player) || !kLongerInExpert[type]) {
        return time;
    }
    // A journey world takes its multiplier from the master or expert rules, by its current
    // difficulty; other worlds use their own. With a multiplier of 2, 300 ticks become 600.
    const GameModeData& journeyRules = Main::masterMode() ? GameModeData::MasterMode : GameModeData::ExpertMode;
    return ToInt(time * (Main::GameModeInfo.IsJourneyMode ? journeyRules : Main::GameModeInfo).DebuffTimeMultiplier);
}

bool AddBuff_TryUpdatingExistingBuffTime(Player& player, int type, int time) {
    for (int slot = 0; slot < Player::maxBuffs; slot++) {
        if (player.buffType[slot] == type) {
            int& left = player.buffTime[slot];
            // Mana sickness adds up to a cap. For the rest the longer time wins, so a weak source
            // cannot cut short what a strong one gave: 600 left and 120 new stays 600.
            left = type == BuffID::ManaSickness ? Min(left + time, Player::manaSickTimeMax) : Max(left, time);
            return true;
        }
    }
    return false;
}

/// A full row gives up its oldest buff that is not a debuff.
void AddBuff_ActuallyTryToAddTheBuff(Player& player, int type, int time) {
    auto& types = player.buffType;
    if (std::ranges::count(types, 0) == 0) {
        // New buffs go behind the held ones and DelBuff keeps their order, so the first match is
        // the oldest. A row of nothing but debuffs refuses the new buff.
        const auto oldest = std::ranges::find_if(types, [](int held) { return !Main::debuff[held]; });
        if (oldest == types.end()) {
            return;
        }
        player.DelBuff(ToInt(oldest - types.begin()));
    }
    // A free slot is certain here: either there was one, or the deletion above made one.
    const int slot = ToInt(std::ranges::find(types, 0) - types.begin());
    player.buffType[slot] = type;
    player.buffTime[slot] = time;
}

bool IsHungerState(int type) {
    return type == BuffID::NeutralHunger || type == BuffID::Hunger || type == BuffID::Starving;
}

int HungerStepTime() {
    return Main::remixWorld ? 28800 : 18000;
}

void Digest(Player& player, int slot, int mealRank) {
    // This must be read before DelBuff, which clears the slot and may move another buff into it. A
    // second-rank meal with 20000 ticks left gives 2 * 5 = 10 blocks; under an hour's worth of
    // 3600 ticks still gives the rank itself.
    const int stack = Clamp(mealRank * (player.buffTime[slot] / 3600), mealRank, 999);
    player.DelBuff(slot);
    ParticleOrchestrator::RequestParticleSpawn(
        false, ParticleOrchestraType::Digestion,
        {.PositionInWorld = player.MountedCenter(), .MovementVector = Vector2(-player.direction, 0)}, player.whoAmI);
    const int dropped = Item::NewItem(player.GetItemSource_Misc(ItemSourceID::Digesting), player.MountedCenter(),
                                      Vector2::Zero, ItemID::PoopBlock, stack);
    Main::item[dropped].velocity = Vector2::Zero;
    if (Main::netMode == Main::kSinglePlayer) {
        Main::item[dropped].noGrabDelay = 100;
    } else if (Main::NetClientOnly()) {
        // Sent after the velocity is cleared, so the others get the item at rest.
        NetMessage::SendItem(dropped);
    }
}

} // namespace

int Player::FindBuffIndex(int type) const {
    // Immunity hides a buff even when it is still in the row.
    if (buffImmune[type]) {
        return -1;
    }
    for (int slot = 0; slot < maxBuffs; slot++) {
        if (buffType[slot] == type && buffTime[slot] > 0) {
            return slot;
        }
    }
    return -1;
}

int Player::CountBuffs() const {
    int count = 0;
    // Counting stops at the first free slot, so it relies on the row being packed.
    while (count < maxBuffs && buffType[count] > 0) {
        count++;
    }
    return count;
}

void Player::AddBuff(int type, int timeToAdd, bool quiet) {
    if (buffImmune[type]) {
        return;
    }
    const OwnerStateScope owner(*this);
    // What one player inflicts on another is for the other's machine to add.
    const bool remote = !quiet && Main::NetClient() && Main::pvpBuff[type] && !IsLocalPlayer(*this);
    if (!remote) {
        // This runs before the renewal below, so a new meal replaces the old one even if it is
        // shorter, instead of the longer time being kept.
        DeleteFamilyOf(*this, type, BuffID::Sets::IsFedState);
    }
    const int time = AddBuff_DetermineBuffTimeToAdd(*this, type, timeToAdd);
    if (AddBuff_TryUpdatingExistingBuffTime(*this, type, time)) {
        return;
    }
    if (remote || (!quiet && Main::NetClientOnly())) {
        Send(NetMessage::PlayerBuff{.player = whoAmI, .buff = type, .ticks = time});
    }
    if (remote) {
        return;
    }

    // A buff that was only renewed has returned by now, so a pet does not delete itself here; only
    // others of its family go.
    DeleteFamilyOf(*this, type, Main::lightPet);
    DeleteFamilyOf(*this, type, Main::vanityPet);
    DeleteFamilyOf(*this, type, Main::meleeBuff);
    AddBuff_ActuallyTryToAddTheBuff(*this, type, time);
}

void Player::DelBuff(int slot) {
    buffType[slot] = 0;
    buffTime[slot] = 0;
    int packed = 0;
    for (int from = 0; from < maxBuffs - 1; from++) {
        if (buffType[from] == 0 || buffTime[from] == 0) {
            continue;
        }
        if (packed < from) {
            // The old place is emptied as the buff moves, so no copy stays behind. Deleting B from
            // A, B, C, D leaves A, C, D and a free slot.
            buffType[packed] = std::exchange(buffType[from], 0);
            buffTime[packed] = std::exchange(buffTime[from], 0);
        }
        packed++;
    }
}

void Player::ClearBuff(int type) {
    ClearBuffRange(*this, type, type);
}

void ClearBuffRange(Player& player, int firstType, int lastType) {
    DeleteBuffsWhere(player, [=](int type) { return type >= firstType && type <= lastType; });
}

void Player::NebulaLevelup(int type) {
    if (!IsLocalPlayer(*this)) {
        return;
    }
    // The old level is cleared first, since KeepNebulaBooster honours the first level it meets and
    // an old one further up would win.
    ClearBuffRange(*this, type, type + nebulaMaxLevel - 1);
    int* level = type == BuffID::NebulaUpLife1   ? &nebulaLevelLife
                 : type == BuffID::NebulaUpMana1 ? &nebulaLevelMana
                 : type == BuffID::NebulaUpDmg1  ? &nebulaLevelDamage
                                                 : nullptr;
    if (level != nullptr) {
        *level = Min(*level + 1, nebulaMaxLevel);
        // The level picks the type, so the ids of a family must be consecutive: from level 1 the
        // counter goes to 2 and type + 1 is added. At the top level this only renews the time.
        AddBuff(type + *level - 1, 480);
    }
}

void Player::UpdateStarvingState(bool withEmote) {
    if (!IsLocalPlayer(*this)) {
        return;
    }
    for (int slot = 0; slot < maxBuffs; slot++) {
        // Hunger starts only when no live buff of the fed set is left; a slot with no time does
        // not count.
        if (buffTime[slot] > 0 && BuffID::Sets::IsFedState[buffType[slot]]) {
            return;
        }
    }
    AddBuff(BuffID::NeutralHunger, HungerStepTime());
    if (withEmote) {
        EmoteBubble::MakeLocalPlayerEmote(EmoteID::Peckish);
    }
}

void UpdateHungerBuffs(Player& player) {
    for (int slot = 0; slot < Player::maxBuffs; slot++) {
        const int type = player.buffType[slot];
        if (!IsHungerState(type) || player.buffTime[slot] < 1) {
            continue;
        }
        if (!Main::hungerwildWorld) {
            // Only the time is cleared, so the row is not repacked while this loop walks it.
            player.buffTime[slot] = 0;
        } else if (player.buffTime[slot] <= 2 && IsLocalPlayer(player) && type != BuffID::Starving) {
            const bool wasPeckish = type == BuffID::NeutralHunger;
            // The step is taken while a tick or two is left. At 0, UpdateStarvingState would no
            // longer see a live state and would start again from neutral.
            player.AddBuff(wasPeckish ? BuffID::Hunger : BuffID::Starving, wasPeckish ? HungerStepTime() : 5);
            EmoteBubble::MakeLocalPlayerEmote(wasPeckish ? EmoteID::Hungry : EmoteID::Starving);
        }
    }
}

void Player::TryToResetHungerToNeutral() {
    for (int slot = 0; slot < maxBuffs; slot++) {
        if (IsHungerState(buffType[slot])) {
            // With its time gone the state no longer counts as live, and the next
            // UpdateStarvingState can begin at neutral.
            buffTime[slot] = 0;
        }
    }
}

void TryToPoop(Player& player) {
    if (!IsLocalPlayer(player) || !player.wellFed || Main::rand().Next(600) != 0) {
        return;
    }
    constexpr Array<int, 3> kMeals{BuffID::WellFed, BuffID::WellFed2, BuffID::WellFed3};
    // The richest meal is looked for first, and one is digested per call.
    for (int rank = kMeals.Length(); rank >= 1; rank--) {
        if (const int slot = player.FindBuffIndex(kMeals[rank - 1]); slot != -1) {
            Digest(player, slot, rank);
            return;
        }
    }
}

} // namespace sod
