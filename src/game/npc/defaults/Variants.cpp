// The creatures that are another type in a different size or colour.
#include "content/ids/NPCID.h"
#include "game/npc/defaults/Adjustments.h"
#include "game/state/WorldModes.h"

namespace sod::NPCDefaults {
namespace {

/// A slime with numbers of its own.
struct SlimeVariant {
    int id;
    float scale;
    int damage;
    int defense;
    int life;
    float value;
    float knockBackFactor;
    std::optional<Color> color{};
};

constexpr SlimeVariant kSlimes[] = {
    {NPCID::Slimeling, 0.6f, 45, 10, 90, 100, 1.2f},
    {NPCID::Slimer2, 0.9f, 45, 20, 90, 100, 1.2f},
    {NPCID::GreenSlime, 0.9f, 6, 0, 14, 3, 1.2f, Color(0, 220, 40, 100)},
    {NPCID::Pinky, 0.6f, 5, 5, 150, 10000, 1.4f, Color(250, 30, 90, 90)},
    {NPCID::BabySlime, 0.9f, 13, 4, 30, 10, 0.95f, Color(0, 0, 0, 50)},
    {NPCID::BlackSlime, 1.05f, 15, 4, 45, 20, 1, Color(0, 0, 0, 50)},
    {NPCID::PurpleSlime, 1.2f, 12, 6, 40, 10, 0.9f, Color(200, 0, 255, 150)},
    {NPCID::RedSlime, 1.025f, 12, 4, 35, 8, 1, Color(255, 30, 0, 100)},
    {NPCID::YellowSlime, 1.2f, 15, 7, 45, 10, 1, Color(255, 255, 0, 100)},
    {NPCID::JungleSlime, 1.1f, 18, 6, 60, 500, 1, Color(143, 215, 93, 100)},
};

/// A creature whose numbers grow and shrink with its size.
struct SizeVariant {
    int id;
    float scale;
};

constexpr SizeVariant kSizes[] = {
    {NPCID::ShortBones, 0.9f},
    {NPCID::BigBoned, 1.15f},
    {NPCID::HeavySkeleton, 1.15f},
    {NPCID::LittleEater, 0.85f},
    {NPCID::BigEater, 1.15f},
    {NPCID::LittleStinger, 0.85f},
    {NPCID::BigStinger, 1.2f},
    {NPCID::TinyMossHornet, 0.8f},
    {NPCID::LittleMossHornet, 0.9f},
    {NPCID::BigMossHornet, 1.1f},
    {NPCID::GiantMossHornet, 1.2f},
    {NPCID::LittleCrimera, 0.85f},
    {NPCID::BigCrimera, 1.15f},
    {NPCID::LittleCrimslime, 0.85f},
    {NPCID::BigCrimslime, 1.15f},
    {NPCID::SmallZombie, 0.9f},
    {NPCID::BigZombie, 1.1f},
    {NPCID::SmallBaldZombie, 0.85f},
    {NPCID::BigBaldZombie, 1.15f},
    {NPCID::SmallPincushionZombie, 0.93f},
    {NPCID::BigPincushionZombie, 1.13f},
    {NPCID::SmallSlimedZombie, 0.89f},
    {NPCID::BigSlimedZombie, 1.11f},
    {NPCID::SmallSwampZombie, 0.87f},
    {NPCID::BigSwampZombie, 1.13f},
    {NPCID::SmallTwiggyZombie, 0.92f},
    {NPCID::BigTwiggyZombie, 1.08f},
    {NPCID::CataractEye2, 1.15f},
    {NPCID::SleepyEye2, 1.1f},
    {NPCID::DialatedEye2, 0.9f},
    {NPCID::GreenEye2, 0.85f},
    {NPCID::PurpleEye2, 1.1f},
    {NPCID::DemonEye2, 1.15f},
    {NPCID::SmallFemaleZombie, 0.87f},
    {NPCID::BigFemaleZombie, 1.05f},
    {NPCID::SmallSkeleton, 0.9f},
    {NPCID::BigSkeleton, 1.1f},
    {NPCID::SmallHeadacheSkeleton, 0.93f},
    {NPCID::BigHeadacheSkeleton, 1.07f},
    {NPCID::SmallMisassembledSkeleton, 0.87f},
    {NPCID::BigMisassembledSkeleton, 1.13f},
    {NPCID::SmallPantlessSkeleton, 0.85f},
    {NPCID::BigPantlessSkeleton, 1.15f},
    {NPCID::SmallRainZombie, 0.9f},
    {NPCID::BigRainZombie, 1.1f},
    {NPCID::LittleHornetFatty, 0.85f},
    {NPCID::BigHornetFatty, 1.25f},
    {NPCID::LittleHornetHoney, 0.8f},
    {NPCID::BigHornetHoney, 1.15f},
    {NPCID::LittleHornetLeafy, 0.92f},
    {NPCID::BigHornetLeafy, 1.1f},
    {NPCID::LittleHornetSpikey, 0.78f},
    {NPCID::BigHornetSpikey, 1.16f},
    {NPCID::LittleHornetStingy, 0.87f},
    {NPCID::BigHornetStingy, 1.21f},
};

template <class Variant, size_t N>
const Variant* Find(const Variant (&variants)[N], int id) {
    const Variant* found = std::ranges::find(variants, id, &Variant::id);
    return found == std::end(variants) ? nullptr : found;
}

/// The base type as one player meets it at normal strength.
void SetDefaults_ForNetId(NPC& npc, int type, float scaleOverride) {
    npc.SetDefaults(type, {.sizeScaleOverride = scaleOverride,
                           .playerCountForMultiplayerDifficultyOverride = 1,
                           .strengthMultiplierOverride = 1});
}

void SetDefaults_ForNetId(NPC& npc, int type, const NPCSpawnParams& spawnparams, float scaleOverride) {
    npc.SetDefaults(type, spawnparams.WithScale(scaleOverride));
}

void BecomeVariant(NPC& npc, int id) {
    npc.netID = id;
    npc.lifeMax = npc.life;
    npc.defDamage = npc.damage;
    npc.defDefense = npc.defense;
}

void BuildSlime(NPC& npc, const SlimeVariant& slime, const NPCSpawnParams& spawnparams) {
    SetDefaults_ForNetId(npc, NPCID::FromNetId(slime.id), slime.scale);
    npc.damage = slime.damage;
    npc.defense = slime.defense;
    npc.life = slime.life;
    npc.value = slime.value;
    npc.knockBackResist *= slime.knockBackFactor;
    npc.color = slime.color.value_or(npc.color);
    if (slime.id == NPCID::Pinky) {
        npc.rarity = 2;
    } else if (slime.id == NPCID::BabySlime) {
        npc.alpha = 120;
    }

    BecomeVariant(npc, slime.id);
    ScaleStats(npc, spawnparams.playerCountForMultiplayerDifficultyOverride, *spawnparams.gameModeData,
               spawnparams.strengthMultiplierOverride);
    npc.life = npc.lifeMax;
}

/// The two evils' flyers are larger in the special worlds.
float ScaleInThisWorld(const SizeVariant& variant) {
    switch (variant.id) {
    case NPCID::LittleEater:
    case NPCID::LittleCrimera:
        return Main::remixWorld ? 1.105f : variant.scale;
    case NPCID::BigEater:
        return Main::remixWorld || Main::getGoodWorld ? 1.495f : variant.scale;
    case NPCID::BigCrimera:
        return Main::remixWorld ? 1.495f : variant.scale;
    default:
        return variant.scale;
    }
}

void GrowStatsWithSize(NPC& npc, int id) {
    const float size = npc.scale;
    // The two big skeletons are a tenth stronger than their size alone would make them.
    const bool brawny = id == NPCID::BigBoned || id == NPCID::HeavySkeleton;
    const double brawn = brawny ? 1.1 : 1.0;
    npc.damage = ToInt(ToDouble(size * npc.damage) * brawn);
    npc.defense = ToInt(size * npc.defense);
    npc.life = ToInt(ToDouble(size * npc.life) * brawn);
    npc.value = ToFloat(ToInt(size * npc.value));
    if (id != NPCID::ShortBones) {
        npc.knockBackResist *= 2 - size;
        npc.npcSlots = brawny ? 2 : size * npc.npcSlots;
    }
    if (id == NPCID::HeavySkeleton) {
        npc.life = 400;
        npc.height = 44;
    }
}

void BuildSized(NPC& npc, const SizeVariant& variant, const NPCSpawnParams& spawnparams) {
    const int base = NPCID::FromNetId(variant.id);
    if (variant.id == NPCID::BigMossHornet) {
        SetDefaults_ForNetId(npc, base, variant.scale);
    } else {
        SetDefaults_ForNetId(npc, base, spawnparams, ScaleInThisWorld(variant));
    }
    GrowStatsWithSize(npc, variant.id);
    BecomeVariant(npc, variant.id);
}

} // namespace

void SetDefaultsFromNetId(NPC& npc, int id, const NPCSpawnParams& spawnparams) {
    npc.SetDefaults(NPCID::None);
    if (const SlimeVariant* slime = Find(kSlimes, id)) {
        BuildSlime(npc, *slime, spawnparams);
    } else if (const SizeVariant* variant = Find(kSizes, id)) {
        BuildSized(npc, *variant, spawnparams);
    }
}

} // namespace sod::NPCDefaults
