// Who counts as a resident, and what brings the first ones to town.
#include "base/utils/AnyOf.h"
#include "content/ids/AmmoID.h"
#include "content/ids/ItemSets.h"
#include "content/ids/Limits.h"
#include "content/ids/NPCSets.h"
#include "game/entities/NPC.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/Slots.h"
#include "game/npc/NPCAIStyleID.h"
#include "game/npc/NPCTypeSet.h"
#include "game/npc/town/Speakers.h"

namespace sod {
namespace {

constexpr int64_t kMerchantsInterest = 5000;
constexpr int kNursesInterest = 120;
/// The last slot is the cursor's.
constexpr int kCarriedSlots = 58;

template <class Predicate>
bool AnyPlayer(Predicate matches) {
    for (int slot = 0; slot < 255; slot++) {
        if (Main::player[slot].active && matches(Main::player[slot])) {
            return true;
        }
    }
    return false;
}

template <class Predicate>
bool AnyoneCarries(Predicate matches) {
    return AnyPlayer([&matches](const Player& player) {
        return std::any_of(player.inventory.begin(), player.inventory.begin() + kCarriedSlots,
                           [&matches](const Item& item) { return item.stack > 0 && matches(item); });
    });
}

bool InterestsDyeTrader(const Item& item) {
    return item.dye != 0 || (item.type >= ItemID::TealMushroom && item.type <= ItemID::DyeVat) ||
           (item.type >= ItemID::StrangePlant1 && item.type <= ItemID::StrangePlant4);
}

} // namespace

bool SpeaksToPlayers(const NPC& npc) {
    return npc.townNPC || IsAnyOf(npc.type, {NPCID::BoundGoblin, NPCID::BoundWizard, NPCID::BoundMechanic,
                                             NPCID::WebbedStylist, NPCID::SleepingAngler, NPCID::SkeletonMerchant,
                                             NPCID::BartenderUnconscious, NPCID::GolferRescue});
}

bool NPC::CanBeTalkedTo() const {
    return isLikeATownNPC() && aiStyle == NPCAIStyleID::TownEntity && velocity.Y == 0;
}

bool NPC::CanTalk() const {
    return CanBeTalkedTo() && !NPCID::Sets::IsTownPet[type];
}

bool NPC::IsShimmerVariant() const {
    return townNpcVariationIndex == 1 && NPCID::Sets::ShimmerTownTransform[type];
}

bool NPC::SpawnAllowed_Merchant() {
    int64_t worth = 0;
    return unlockedMerchantSpawn || AnyoneCarries([&worth](const Item& item) {
               worth += item.IsACoin() ? int64_t{item.stack} * CoinValue(item.type) : 0;
               return worth >= kMerchantsInterest;
           });
}

bool NPC::SpawnAllowed_Demolitionist() {
    return unlockedDemolitionistSpawn || AnyoneCarries([](const Item& item) {
               return ItemID::Sets::ItemsThatCountAsBombsForDemolitionistToSpawn[item.type];
           });
}

bool NPC::SpawnAllowed_ArmsDealer() {
    return unlockedArmsDealerSpawn || AnyoneCarries([](const Item& item) {
               return item.ammo == AmmoID::Bullet || item.useAmmo == AmmoID::Bullet;
           });
}

bool NPC::SpawnAllowed_DyeTrader() {
    const auto isDyed = [](const Item& item) { return item.stack > 0 && item.dye != 0; };
    return unlockedDyeTraderSpawn || AnyoneCarries(InterestsDyeTrader) || AnyPlayer([&isDyed](const Player& player) {
               return std::ranges::any_of(player.dye, isDyed) || std::ranges::any_of(player.miscDyes, isDyed);
           });
}

bool NPC::SpawnAllowed_Nurse() {
    return unlockedNurseSpawn || AnyPlayer([](const Player& player) { return player.statLifeMax >= kNursesInterest; });
}

} // namespace sod
