// The order of one hit's effects: the party hat, the burst of daybreak, and then the type's own.
#include "content/ids/BuffID.h"
#include "content/ids/DustID.h"
#include "content/ids/GoreID.h"
#include "content/ids/Limits.h"
#include "content/ids/NPCID.h"
#include "framework/services/NetMode.h"
#include "game/entities/Dust.h"
#include "game/entities/Gore.h"
#include "game/entities/NPCPool.h"
#include "game/npc/NPCTypeSet.h"
#include "game/npc/effects/Hit.h"
#include "game/state/GameRandom.h"

namespace sod {
namespace {

using HitEffects::Hit;
using HitEffects::Row;

/// What is left of a head that wore a party hat.
struct PartyHead {
    int type;
    int gore;
    // Empty when the shimmered form leaves no head, as for the pirate. The hat falls all the same.
    std::optional<int> shimmered;
};

// A resident whose type is not listed here drops neither head nor hat, because DropPartyHat
// returns as soon as it finds no entry.
constexpr PartyHead kPartyHeads[] = {
    {NPCID::Merchant, GoreID::PartyHatMerchant, GoreID::MerchantShimmeredHeadParty},
    {NPCID::Nurse, GoreID::PartyHatNurse, GoreID::NurseShimmeredHeadParty},
    {NPCID::Demolitionist, GoreID::PartyHatDemolitionist, GoreID::DemolitionistShimmeredHeadParty},
    {NPCID::Wizard, GoreID::PartyHatWizard, GoreID::WizardShimmeredHat},
    {NPCID::SantaClaus, GoreID::PartyHatSanta, GoreID::SantaClausShimmeredHeadParty},
    {NPCID::Steampunker, GoreID::PartyHatSteampunker, GoreID::SteampunkerShimmeredHead},
    {NPCID::DyeTrader, GoreID::PartyHatDyeTrader, GoreID::DyeTraderShimmeredHeadParty},
    {NPCID::Painter, GoreID::PartyHatPainter, GoreID::PainterShimmeredHead},
    {NPCID::Pirate, GoreID::PartyHatPirate, std::nullopt},
    {NPCID::Stylist, GoreID::PartyHatStylist, GoreID::StylistShimmeredHead},
    {NPCID::TravellingMerchant, GoreID::PartyHatTravellingMerchant, GoreID::TravelingMerchantShimmeredHeadParty},
    {NPCID::SkeletonMerchant, GoreID::PartyHatSkeletonMerchant, GoreID::SkeletonMerchantShimmeredHeadParty},
    {NPCID::Golfer, GoreID::Golfer4, GoreID::GolferShimmeredHead},
};

int HatGore(PartyHatColor color) {
    switch (color) {
    case PartyHatColor::Pink:
        return GoreID::PartyHatPink;
    case PartyHatColor::Cyan:
        return GoreID::PartyHatCyan;
    case PartyHatColor::Purple:
        return GoreID::PartyHatPurple;
    case PartyHatColor::White:
        return GoreID::PartyHatWhite;
    // Any colour without a case of its own falls back to blue, so there is a gore to return for
    // every value.
    default:
        return GoreID::PartyHatBlue;
    }
}

void DropPartyHat(const NPC& npc) {
    const PartyHead* head = FindRow(kPartyHeads, npc.type);
    if (head == nullptr) {
        return;
    }
    // The two branches differ in type, and the plain gore becomes a filled optional. Only a
    // shimmered form can therefore skip the head.
    if (const std::optional<int> gore = npc.IsShimmerVariant() ? head->shimmered : head->gore) {
        Gore::NewGore(npc.position, npc.velocity, *gore);
    }
    Gore::NewGore(npc.position, npc.velocity, HatGore(npc.GetPartyHatColor()));
}

/// A creature that dies in the sun's fire passes it on to the enemies around it.
void BurstWithDaybreak(const Hit& hit) {
    // Twenty sparks pushed straight up. With no horizontal part in the push, the direction of the
    // hit makes no difference to them.
    for (int spark = 0; spark < 20; ++spark) {
        Dust& dust =
            hit.Shed({Main::rand().NextFromList({DustID::Torch, DustID::SolarFlare, DustID::OrangeTorch})}, {0, -2.5f});
        dust.alpha = 200;
        dust.velocity *= 1.4f;
        dust.scale += Main::rand().NextFloat();
    }
    // The sparks are only for show, but the buff changes other creatures, so everything from here
    // on is left to the logic host.
    if (!Main::LogicHost()) {
        return;
    }

    for (int slot = 0; slot < Main::maxNPCs; ++slot) {
        NPC& other = Main::npc[slot];
        // Creatures with a lifeMax of 5 or less are passed over, along with friendly ones and town
        // residents.
        const bool isEnemy = other.active && other.lifeMax > 5 && !other.friendly && !other.townNPC;
        if (isEnemy && !other.dontTakeDamage && !other.buffImmune[BuffID::Daybreak] &&
            hit.npc.Distance(other.Center()) < 100) {
            other.AddBuff(BuffID::Daybreak, 300);
        }
    }
}

// Turns the families' lists into one table with a pointer for each type, null where no row names
// it. If two rows name the same type, the one read later wins, so the order of the families would
// then matter. The pointers lead into the families' own tables, which must outlive this one.
Array<const Row*, NPCID::Count> IndexRows() {
    Array<const Row*, NPCID::Count> byType{};
    for (const auto family :
         {HitEffects::AnimalRows, HitEffects::BossRows, HitEffects::CelestialRows, HitEffects::HardMonsterRows,
          HitEffects::InsectRows, HitEffects::LateBossRows, HitEffects::LateSettlerRows, HitEffects::MonsterRows,
          HitEffects::PeopleRows, HitEffects::RaiderRows, HitEffects::SiegeRows, HitEffects::SpecialRaiderRows,
          HitEffects::VanishingRows, HitEffects::WildlifeRows}) {
        for (const Row& row : family()) {
            for (const int type : row.types) {
                byType[type] = &row;
            }
        }
    }
    return byType;
}

const Row* RowOf(int type) {
    // Built at the first hit and kept, so later hits cost one lookup instead of a walk through
    // every family.
    static const Array<const Row*, NPCID::Count> byType = IndexRows();
    return byType[type];
}

void Play(const Hit& hit, const Row& row) {
    hit.Splash(row.splatter);
    // Remains are for deaths alone, while the effect is picked for either case and may be null.
    // The effect runs last and so can add to what the row has already thrown.
    if (hit.IsFatal()) {
        hit.Scatter(row.remains);
    }
    if (const HitEffects::Effect effect = hit.IsFatal() ? row.onDeath : row.onWound) {
        effect(hit);
    }
}

} // namespace

// Expects the damage to have been taken off the life already, since that is how a death is told
// from a wound. An inactive creature shows nothing.
void NPC::HitEffect(int hitDirection, double dmg) {
    if (!active) {
        return;
    }
    const Hit hit{*this, hitDirection, dmg};
    if (hit.IsFatal() && townNPC && UsesPartyHat()) {
        DropPartyHat(*this);
    }
    if (hit.IsFatal() && daybreak) {
        BurstWithDaybreak(hit);
    }

    if (const Row* row = RowOf(type)) {
        Play(hit, *row);
    } else {
        // Only types without a row come here, so a row given to a zombie would replace what
        // HitZombie does for it. The answer is not needed, as nothing else is tried afterwards.
        HitEffects::HitZombie(hit);
    }
}

} // namespace sod
