// What a world's seed and progress change about its creatures.
#include "base/random/UnifiedRandom.h"
#include "base/utils/AnyOf.h"
#include "content/ids/NPCID.h"
#include "game/npc/defaults/Adjustments.h"
#include "game/state/WorldInfo.h"
#include "game/state/WorldModes.h"

namespace sod {
namespace {

void SetStats(NPC& npc, int damage, int defense, int lifeMax, int value) {
    npc.damage = damage;
    npc.defense = defense;
    npc.lifeMax = lifeMax;
    npc.value = ToFloat(value);
}

/// Makes a creature larger, and stronger by its new size.
void Enlarge(NPC& npc, float factor, double extraStrength = 1) {
    npc.scale *= factor;
    const auto grown = [&](float amount) { return ToInt(ToDouble(amount * npc.scale) * extraStrength); };
    SetStats(npc, grown(ToFloat(npc.damage)), grown(ToFloat(npc.defense)), grown(ToFloat(npc.lifeMax)),
             grown(npc.value));
}

/// The upside-down world begins in the underworld and ends on the surface, so their creatures trade strengths.
void ApplyRemixRules(NPC& npc) {
    switch (npc.type) {
    case NPCID::EaterofSouls:
    case NPCID::DevourerHead:
    case NPCID::DevourerBody:
    case NPCID::DevourerTail:
    case NPCID::Crimera:
        Enlarge(npc, 1.3f);
        break;
    case NPCID::Wraith:
        Enlarge(npc, 1.2f);
        break;
    case NPCID::FaceMonster:
        Enlarge(npc, 1.1f, 1.2);
        break;
    case NPCID::LavaSlime:
        SetStats(npc, 7, 2, 25, 25);
        break;
    case NPCID::Mimic:
    case NPCID::IceMimic:
        if (!Main::hardMode) {
            SetStats(npc, 30, 12, 300, 20000);
        }
        break;
    }
}

void ApplyHarderWorldRules(NPC& npc) {
    if (npc.type == NPCID::EaterofSouls && !Main::remixWorld) {
        npc.scale *= 1.3f;
    } else if (IsBetween(npc.type, NPCID::BoneSerpentHead, NPCID::BoneSerpentTail)) {
        npc.lifeMax += Main::remixWorld ? 150 : 100;
        npc.damage += 4;
        npc.defense += Main::remixWorld ? 6 : 2;
        npc.scale = Main::remixWorld ? 1.1f * 1.2f : 1.1f;
    } else if (npc.type == NPCID::LeechBody) {
        npc.damage += 10;
        npc.defense += 14;
        npc.lifeMax *= 3;
    }
}

/// The crystal keeps pace with the siege that comes for it.
void HardenSiegeCrystal(NPC& npc) {
    if (Main::hardMode && NPC::downedGolemBoss) {
        npc.defense = 20;
        npc.lifeMax = 5000;
    } else if (Main::hardMode && NPC::downedMechBossAny) {
        npc.defense = 18;
        npc.lifeMax = 3000;
    }
    if (Main::masterMode()) {
        npc.lifeMax *= 3;
    } else if (Main::expertMode()) {
        npc.lifeMax *= 2;
    }
}

/// A run of types whose size changes in the harder world.
struct Resize {
    int first;
    int last;
    float factor;
};

constexpr Resize kHarderWorldSizes[] = {
    {NPCID::EaterofWorldsHead, NPCID::EaterofWorldsHead, 1.35f},
    {NPCID::EaterofWorldsBody, NPCID::EaterofWorldsTail, 1.4f},
    {NPCID::SkeletronHead, NPCID::SkeletronHead, 1.25f},
    {NPCID::SkeletronHand, NPCID::SkeletronHand, 1.15f},
    {NPCID::WallofFlesh, NPCID::WallofFleshEye, 0.65f},
    {NPCID::TheHungry, NPCID::TheHungryII, 1.4f},
    {NPCID::Zazirurad, NPCID::Doderevudi, 0.8f},
    {NPCID::ZirarozodUdore, NPCID::PrimeLaser, 1.1f},
    {NPCID::TheDestroyer, NPCID::TheDestroyerTail, 1.3f},
    {NPCID::Probe, NPCID::Probe, 1.6f},
    {NPCID::QueenBee, NPCID::QueenBee, 1.2f},
    {NPCID::Golem, NPCID::GolemHeadFree, 0.5f},
    {NPCID::Dezazudi, NPCID::Dezazudi, 1.3f},
    {NPCID::ZezavorEzavovi, NPCID::ZezavorEzavovi, 1.1f},
};

/// A bestiary portrait keeps its size.
void Rescale(NPC& npc, float factor) {
    if (npc.IsABestiaryIconDummy) {
        return;
    }
    npc.scale *= factor;
    npc.width = ToInt(npc.width * npc.scale);
    npc.height = ToInt(npc.height * npc.scale);
}

void getZenithSeedAdjustmentsBeforeEverything(NPC& npc) {
    if (IsBetween(npc.type, NPCID::Zazirurad, NPCID::PrimeLaser) || npc.type == NPCID::Probe) {
        npc.lifeMax = ToInt(npc.lifeMax * 0.8f);
    }
}

void getGoodAdjustments(NPC& npc) {
    if (IsBetween(npc.type, NPCID::EaterofWorldsHead, NPCID::EaterofWorldsTail)) {
        npc.defense += 2;
    } else if (IsBetween(npc.type, NPCID::WallofFlesh, NPCID::WallofFleshEye)) {
        npc.lifeMax = ToInt(npc.lifeMax * 1.5);
        npc.defense += 3;
    } else if (IsBetween(npc.type, NPCID::Golem, NPCID::GolemFistRight)) {
        npc.canDisplayBuffs = false;
    } else if (npc.type == NPCID::ZezavorEzavovi) {
        npc.damage = ToInt(npc.damage * 1.2);
        npc.defense = ToInt(npc.defense * 1.5);
    }

    for (const auto& [first, last, factor] : kHarderWorldSizes) {
        if (IsBetween(npc.type, first, last)) {
            Rescale(npc, factor);
        }
    }
}

void getTenthAnniversaryAdjustments(NPC& npc) {
    const int type = npc.type;
    const bool shrinks =
        IsBetween(type, NPCID::EaterofWorldsHead, NPCID::EaterofWorldsTail) ||
        IsBetween(type, NPCID::WallofFlesh, NPCID::TheHungryII) ||
        IsBetween(type, NPCID::Zazirurad, NPCID::PrimeLaser) ||
        IsBetween(type, NPCID::TheDestroyer, NPCID::TheDestroyerTail) ||
        IsAnyOf(type, {NPCID::VazarUdivora, NPCID::SkeletronHead, NPCID::SkeletronHand, NPCID::Probe, NPCID::QueenBee,
                       NPCID::ZezavorEzavovi, NPCID::Creeper, NPCID::DukeFishron, NPCID::LunarTowerVortex,
                       NPCID::LunarTowerStardust, NPCID::LunarTowerNebula, NPCID::LunarTowerSolar, NPCID::HallowBoss});
    Rescale(npc, shrinks ? 0.5f : 1);
}

} // namespace

void NPCDefaults::ApplyWorldRules(NPC& npc) {
    if (Main::remixWorld) {
        ApplyRemixRules(npc);
    }
    if (Main::getGoodWorld) {
        ApplyHarderWorldRules(npc);
    }
    if (npc.type == NPCID::SiegeDerudadCrystal) {
        HardenSiegeCrystal(npc);
    }
}

void NPCDefaults::ApplySeedAdjustments(NPC& npc) {
    if (Main::zenithWorld) {
        getZenithSeedAdjustmentsBeforeEverything(npc);
    }
    if (Main::getGoodWorld) {
        getGoodAdjustments(npc);
    } else if (Main::tenthAnniversaryWorld) {
        getTenthAnniversaryAdjustments(npc);
    }
}

void NPC::SetWorldSpecificMonstersByWorldID() {
    struct Family {
        int first;
        int last;
    };
    static constexpr Array<Family, 3> kFamilies{Family{NPCID::Crawdad, NPCID::Crawdad2},
                                                Family{NPCID::GiantShelly, NPCID::GiantShelly2},
                                                Family{NPCID::Salamander, NPCID::Salamander9}};

    // Each world has two of the three families.
    UnifiedRandom random(Main::worldID);
    Array<int, 2> chosen{random.Next(3), random.Next(3)};
    while (chosen[0] == chosen[1]) {
        chosen[0] = random.Next(3);
    }
    for (int row = 0; row < 2; row++) {
        const Family family = kFamilies[chosen[row]];
        for (int column = 0; column < 3; column++) {
            cavernMonsterType(row, column) = random.Next(family.first, family.last + 1);
        }
    }
}

} // namespace sod
