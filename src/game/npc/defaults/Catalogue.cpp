#include "game/npc/defaults/Catalogue.h"

#include "content/ids/GameStateIDs.h"
#include "game/entities/NPC.h"

namespace sod::NPCDefaults {
namespace {

void LazySetLiquidMovementSiege(NPC& npc) {
    npc.waterMovementSpeed = 1;
    npc.lavaMovementSpeed = 1;
    npc.honeyMovementSpeed = 1;
}

void ApplyTraits(NPC& npc, uint32_t traits) {
    const auto has = [traits](Trait trait) { return (traits & trait) != 0; };
    npc.boss = has(Boss);
    npc.townNPC = has(Resident);
    npc.friendly = has(Friendly);
    npc.housingCategory = has(Pet) ? HousingCategoryID::PetNPCs : HousingCategoryID::CommonNPCs;
    npc.noGravity = has(Flies);
    npc.noTileCollide = has(PassesTiles);
    npc.behindTiles = has(BehindTiles);
    npc.hide = has(Hidden);
    npc.lavaImmune = has(LavaImmune);
    npc.trapImmune = has(TrapImmune);
    npc.netAlways = has(NetAlways);
    npc.dontCountMe = has(Uncounted);
    npc.dontTakeDamage = has(Invulnerable);
    npc.immortal = has(Immortal);
    npc.dontTakeDamageFromHostiles = has(SafeFromHostiles);
    npc.takenDamageMultiplier = has(WeakSpot) ? 10 : 1;
    npc.chaseable = !has(Unchaseable);
    npc.canGhostHeal = !has(NoGhostHeal);
    npc.coldDamage = has(Cold);
    if (has(Unslowed)) {
        LazySetLiquidMovementSiege(npc);
    }
}

void ApplyStats(NPC& npc, const Stats& stats) {
    if (stats.damage != kUnchanged) {
        npc.damage = stats.damage;
    }
    npc.defense = stats.defense;
    npc.lifeMax = stats.lifeMax;
    npc.value = ToFloat(stats.value);
    npc.knockBackResist = stats.knockBack;
}

void ApplyExtras(NPC& npc, const Extras& extras) {
    ApplyTraits(npc, extras.traits);
    npc.scale = extras.scale;
    npc.npcSlots = extras.slots;
    npc.alpha = extras.alpha;
    npc.rarity = extras.rarity;
    npc.SpawnWithHigherTime(extras.patience);
    npc.catchItem = ToShort(extras.catchItem);
    npc.color = extras.color;
}

} // namespace

const Catalogue& Catalogue::Instance() {
    static const Catalogue catalogue = [] {
        Catalogue filled;
        for (const auto add :
             {AddSlimes, AddUndead, AddWalkers, AddFlyers, AddWorms, AddArmies, AddBosses, AddFriends}) {
            add(filled);
        }
        return filled;
    }();
    return catalogue;
}

void Catalogue::Add(int aiStyle, uint32_t traits, std::initializer_list<Row> rows) {
    for (Row row : rows) {
        if (Has(row.type)) {
            throw std::logic_error(fmt::format("Creature {} has two rows of defaults", row.type));
        }
        row.extras.traits |= traits;
        _entries[row.type] = Entry{aiStyle, row};
    }
}

void Catalogue::ApplyTo(NPC& npc) const {
    // The torch god has no body; it exists to be named in the bestiary.
    if (npc.type == NPCID::TorchGod) {
        npc.lifeMax = 20;
        npc.boss = true;
    }
    if (!Has(npc.type)) {
        return;
    }

    const auto& [aiStyle, row] = *_entries[npc.type];
    npc.aiStyle = aiStyle;
    npc.width = row.size.width;
    npc.height = row.size.height;
    npc.HitSound = row.voice.hit;
    npc.DeathSound = row.voice.death;
    ApplyStats(npc, row.stats);
    ApplyExtras(npc, row.extras);
}

} // namespace sod::NPCDefaults
