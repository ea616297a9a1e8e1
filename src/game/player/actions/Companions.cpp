// Calling pets and minions, and keeping their number and their orders valid.
#include "game/entities/views/Companions.h"
#include "base/utils/Angles.h"
#include "base/utils/AnyOf.h"
#include "base/utils/Geometry.h"
#include "content/ids/AchievementHelperID.h"
#include "content/ids/BuffID.h"
#include "content/ids/DustID.h"
#include "content/ids/ItemSets.h"
#include "content/ids/Limits.h"
#include "content/ids/ProjectileSets.h"
#include "game/achievements/AchievementsHelper.h"
#include "game/dyes/GameShaders.h"
#include "game/entities/Dust.h"
#include "game/entities/Item.h"
#include "game/entities/NPC.h"
#include "game/entities/NPCPool.h"
#include "game/entities/Player.h"
#include "game/entities/Projectile.h"
#include "game/entities/ProjectilePool.h"
#include "game/player/LocalOwner.h"
#include "game/player/actions/Consumables.h"
#include "game/player/actions/ItemUse.h"
#include "game/player/buffs/CompanionBuffs.h"
#include "game/state/GameRandom.h"

namespace sod {
namespace {

constexpr int kCompanionBuffTime = 3600;

void DismissReplacedPets(const Player& player, const Item& item) {
    ForEachProjectileOf(player, [&](Projectile& pet) {
        // The fairy bell gives one of three fairy buffs at random, so a fairy of another colour
        // has to go as well, although its type differs from the item's.
        const bool otherFairy = item.shoot == ProjectileID::BlueFairy &&
                                IsAnyOf(pet.type, {ProjectileID::PinkFairy, ProjectileID::GreenFairy});
        // This dessert is matched by item type because it stands for two pets, and both must
        // leave.
        const bool royalSlime = item.type == ItemID::ResplendentDessert &&
                                IsAnyOf(pet.type, {ProjectileID::QueenSlimePet, ProjectileID::KingSlimePet});
        if (pet.type == item.shoot || otherFairy || royalSlime) {
            pet.Kill();
        }
    });
}

/// A segment of the stardust dragon, which knows its neighbours.
struct DragonSegment {
    // Only a reference: the segment stays in the projectile pool, and this wrapper must not
    // outlive its use there.
    Projectile& segment;

    static Projectile* InSlot(int slot) {
        // A slot outside the pool becomes null, so a missing neighbour can be tested like any
        // pointer.
        return slot >= 0 && slot < Main::maxProjectiles ? &Main::projectile[slot] : nullptr;
    }
    bool IsBody() const {
        return segment.type == ProjectileID::StardustDragon2 || segment.type == ProjectileID::StardustDragon3;
    }
    Projectile* Ahead() const {
        // The link forward goes through a UUID lookup for the owner, while the link backward is a
        // plain slot number. The two values must not be mixed up.
        return InSlot(Projectile::GetByUUID(segment.owner, DragonSegmentView{segment}.ahead()));
    }
    Projectile* Behind() const { return InSlot(ToInt(DragonSegmentView{segment}.behind())); }

    // Joins the two neighbours before a segment is killed. With A, B and C in a row, removing B
    // makes A point back to C and C point ahead to A. Without this the dragon would be torn apart.
    // The head's backward link is left alone.
    void Unlink() const {
        if (Projectile* ahead = Ahead(); ahead != nullptr && ahead->type != ProjectileID::StardustDragon1) {
            DragonSegmentView{*ahead}.behind() = DragonSegmentView{segment}.behind();
        }
        if (Projectile* behind = Behind()) {
            DragonSegmentView{*behind}.ahead() = DragonSegmentView{segment}.ahead();
            // The segment behind has a changed link, so it is marked for sending to the other
            // machines.
            DragonSegmentView{*behind}.needsSync() = 1;
            behind->netUpdate = true;
        }
    }
};

/// The cheapest minions go first, and last of all the pair of segments before the dragon's tail.
std::vector<Projectile*> ListMinionsToDismiss(const Player& player, float& slotsInUse) {
    std::vector<Projectile*> minions;
    Projectile* lastSegment = nullptr;
    ForEachProjectileOf(player, [&](Projectile& minion) {
        if (!minion.minion) {
            return;
        }
        // The total covers the player's minions in full, including dragon segments that never
        // enter the list.
        slotsInUse += minion.minionSlots;
        const DragonSegment dragon{minion};
        if (!dragon.IsBody()) {
            minions.push_back(&minion);
        } else if (minion.type == ProjectileID::StardustDragon3 && dragon.Behind() != nullptr &&
                   dragon.Behind()->type == ProjectileID::StardustDragon4) {
            lastSegment = &minion;
        }
    });
    // Minions of equal cost keep their order in the pool, because the sort is stable.
    std::ranges::stable_sort(minions, {}, &Projectile::minionSlots);
    if (lastSegment != nullptr) {
        minions.push_back(lastSegment);
        if (Projectile* ahead = DragonSegment{*lastSegment}.Ahead()) {
            minions.push_back(ahead);
        }
    }
    return minions;
}

void MakeRoomForMinion(Player& player, int slotsNeeded) {
    float slotsInUse = 0;
    float freed = 0;
    // The twins leave in pairs.
    int sparedTwin = ProjectileID::Spazmamini;
    for (Projectile* minion : ListMinionsToDismiss(player, slotsInUse)) {
        // Tested before each dismissal, so no more leave than needed. With 5 slots in use, a
        // maximum of 5 and 1 needed, the loop stops once 1 slot is freed.
        if (slotsInUse - freed <= player.maxMinions - slotsNeeded) {
            break;
        }
        // The guardian and the dragon's head and tail are never dismissed here. Skipping them
        // frees nothing, so the search goes on.
        if (IsAnyOf(minion->type, {ProjectileID::StardustGuardian, ProjectileID::StardustDragon1,
                                   ProjectileID::StardustDragon4, sparedTwin})) {
            continue;
        }
        // Sparing the type just dismissed makes the two twins alternate. Spazmamini is spared at
        // first, so a Retanimini leaves first and the next twin to go must be a Spazmamini.
        if (IsAnyOf(minion->type, {ProjectileID::Retanimini, ProjectileID::Spazmamini})) {
            sparedTwin = minion->type;
        }
        if (const DragonSegment dragon{*minion}; dragon.IsBody()) {
            dragon.Unlink();
        }
        freed += minion->minionSlots;
        minion->Kill();
    }
    // This uses the total from before any dismissal, plus the slots of the new minion.
    if (slotsInUse + slotsNeeded >= 9) {
        AchievementsHelper::HandleSpecialEvent(player, AchievementHelperID::Special::MinionArmy);
    }
}

void MarkRestPoint(const Player& player) {
    for (int mark = 0; mark < 3; ++mark) {
        // The three marks stand a third of a turn apart and circle together, one turn for 150
        // counts. At 75 the first mark is half a turn round.
        const float angle = (player.miscCounter / 150.0f + mark / 3.0f) * MathHelper::TwoPi;
        Dust& dust = Dust::NewDustPerfect(player.MinionRestTargetPoint + Utils::ToRotationVector2(angle) * 4,
                                          DustID::IceTorch, Vector2::Zero, 100, {}, 1.5f);
        dust.noGravity = true;
        dust.noLight = true;
        dust.shader = GameShaders::Armor.GetSecondaryShader(player.cPet, &player);
    }
}

} // namespace

bool HasMinionAttackTargetNPC(const Player& player) {
    // A target of -1 means none, so ask this before using the value as an index into the NPC
    // array.
    return player.MinionAttackTargetNPC != -1;
}

void ItemCheck_ApplyPetBuffs(Player& player, const Item& sItem) {
    // The achievement check runs for any player, while the buffs below are given only on the
    // owner's machine.
    player.CheckForPetAchievement(sItem.buffType);
    if (!IsLocalPlayer(player)) {
        return;
    }
    if (sItem.type == ItemID::FairyBell) {
        // The three fairy buffs are cleared first, so that only the newly drawn one remains.
        constexpr int kFairies[] = {BuffID::FairyBlue, BuffID::FairyRed, BuffID::FairyGreen};
        for (const int fairy : kFairies) {
            player.ClearBuff(fairy);
        }
        player.AddBuff(Main::rand().NextFromList(kFairies), kCompanionBuffTime);
    } else if (CallsCompanion(sItem.buffType)) {
        player.AddBuff(sItem.buffType, kCompanionBuffTime);
    }
}

void FreeUpPetsAndMinions(Player& player, const Item& sItem) {
    // Sacrificable minions make room according to the slots their staff requires. Anything else is
    // treated as a pet and replaces its own kind. The item's shoot value serves as an index here.
    if (ProjectileID::Sets::MinionSacrificable[sItem.shoot]) {
        MakeRoomForMinion(player, ItemID::Sets::StaffMinionSlotsRequired[sItem.type]);
    } else {
        DismissReplacedPets(player, sItem);
    }
}

void Player::UpdateMinionTarget() {
    if (!IsLocalPlayer(*this)) {
        return;
    }
    // A rest point more than 1000 away is dropped by setting it back to zero.
    if (Distance(MinionRestTargetPoint) > 1000) {
        MinionRestTargetPoint = Vector2::Zero;
    }
    if (HasMinionAttackTargetNPC(*this)) {
        const NPC& target = Main::npc[MinionAttackTargetNPC];
        // The distance runs to the nearest point of the hitbox, so a large enemy stays the target
        // as long as its edge is within 3000.
        if (!target.CanBeChasedBy(this) || Distance(Utils::ClosestPointInRect(target.Hitbox(), Center())) > 3000) {
            MinionAttackTargetNPC = -1;
        }
    }
    if (stardustGuardian && HasMinionRestTarget()) {
        MarkRestPoint(*this);
    }
}

// Keeps the turrets within maxTurrets by killing the surplus, starting with those that have the
// least time left. Only the owner's machine decides this.
void Player::UpdateMaxTurrets() {
    if (!IsLocalPlayer(*this)) {
        return;
    }
    std::vector<Projectile*> turrets;
    ForEachProjectileOf(*this, [&](Projectile& projectile) {
        if (projectile.WipableTurret()) {
            turrets.push_back(&projectile);
        }
    });
    std::ranges::stable_sort(turrets, {}, &Projectile::timeLeft);
    // After sorting, only the surplus at the front is kept in the list. Four turrets with a
    // maximum of 3 leave one to kill. With two the difference is -1, and Max turns it into an
    // empty list.
    turrets.resize(Max(ToInt(turrets.size()) - maxTurrets, 0));
    for (Projectile* oldest : turrets) {
        oldest->Kill();
    }
}

} // namespace sod
