#include "game/items/Prefixes.h"

#include "content/ids/ItemSets.h"
#include "content/ids/PrefixSets.h"
#include "game/entities/Item.h"
#include "game/items/PrefixLegacy.h"
#include "game/state/GameRandom.h"
#include "game/state/GenRandom.h"
#include "game/state/WorldGenFlags.h"

namespace sod {
namespace {

/// The factors by which a prefix scales an item's stats.
struct PrefixStats {
    int prefix = 0;
    float damage = 1;
    float knockback = 1;
    float useTime = 1;
    float size = 1;
    float shootSpeed = 1;
    float mana = 1;
    /// Added, in percent.
    int crit = 0;
    /// An accessory's prefix acts on the wearer; on the item it only raises the price.
    float worth = 1;
};

constexpr PrefixStats kPrefixes[] = {
    {.prefix = PrefixID::Large, .size = 1.12f},
    {.prefix = PrefixID::Massive, .size = 1.18f},
    {.prefix = PrefixID::Dangerous, .damage = 1.05f, .size = 1.05f, .crit = 2},
    {.prefix = PrefixID::Savage, .damage = 1.1f, .knockback = 1.1f, .size = 1.1f},
    {.prefix = PrefixID::Sharp, .damage = 1.15f},
    {.prefix = PrefixID::Pointy, .damage = 1.1f},
    {.prefix = PrefixID::Tiny, .size = 0.82f},
    {.prefix = PrefixID::Terrible, .damage = 0.85f, .knockback = 0.85f, .size = 0.87f},
    {.prefix = PrefixID::Small, .size = 0.9f},
    {.prefix = PrefixID::Dull, .damage = 0.85f},
    {.prefix = PrefixID::Unhappy, .knockback = 0.9f, .useTime = 1.1f, .size = 0.9f},
    {.prefix = PrefixID::Bulky, .damage = 1.05f, .knockback = 1.1f, .useTime = 1.15f, .size = 1.1f},
    {.prefix = PrefixID::Shameful, .damage = 0.9f, .knockback = 0.8f, .size = 1.1f},
    {.prefix = PrefixID::Heavy, .knockback = 1.15f, .useTime = 1.1f},
    {.prefix = PrefixID::Light, .knockback = 0.9f, .useTime = 0.85f},
    {.prefix = PrefixID::Sighted, .damage = 1.1f, .crit = 3},
    {.prefix = PrefixID::Rapid, .useTime = 0.85f, .shootSpeed = 1.1f},
    {.prefix = PrefixID::Hasty, .useTime = 0.9f, .shootSpeed = 1.15f},
    {.prefix = PrefixID::Intimidating, .knockback = 1.15f, .shootSpeed = 1.05f},
    {.prefix = PrefixID::Deadly, .damage = 1.1f, .knockback = 1.05f, .useTime = 0.95f, .shootSpeed = 1.05f, .crit = 2},
    {.prefix = PrefixID::Staunch, .damage = 1.1f, .knockback = 1.15f},
    {.prefix = PrefixID::Awful, .damage = 0.85f, .knockback = 0.9f, .shootSpeed = 0.9f},
    {.prefix = PrefixID::Lethargic, .useTime = 1.15f, .shootSpeed = 0.9f},
    {.prefix = PrefixID::Awkward, .knockback = 0.8f, .useTime = 1.1f},
    {.prefix = PrefixID::Powerful, .damage = 1.15f, .useTime = 1.1f, .crit = 1},
    {.prefix = PrefixID::Mystic, .damage = 1.1f, .mana = 0.85f},
    {.prefix = PrefixID::Adept, .mana = 0.85f},
    {.prefix = PrefixID::Masterful, .damage = 1.15f, .knockback = 1.05f, .mana = 0.85f},
    {.prefix = PrefixID::Inept, .mana = 1.1f},
    {.prefix = PrefixID::Ignorant, .damage = 0.9f, .mana = 1.2f},
    {.prefix = PrefixID::Deranged, .damage = 0.9f, .knockback = 0.9f},
    {.prefix = PrefixID::Intense, .damage = 1.1f, .mana = 1.15f},
    {.prefix = PrefixID::Taboo, .knockback = 1.1f, .useTime = 0.9f, .mana = 1.1f},
    {.prefix = PrefixID::Celestial, .damage = 1.1f, .knockback = 1.1f, .useTime = 1.1f, .mana = 0.9f},
    {.prefix = PrefixID::Furious, .damage = 1.15f, .knockback = 1.15f, .mana = 1.2f},
    {.prefix = PrefixID::Keen, .crit = 3},
    {.prefix = PrefixID::Superior, .damage = 1.1f, .knockback = 1.1f, .crit = 3},
    {.prefix = PrefixID::Forceful, .knockback = 1.15f},
    {.prefix = PrefixID::Broken, .damage = 0.7f, .knockback = 0.8f},
    {.prefix = PrefixID::Damaged, .damage = 0.85f},
    {.prefix = PrefixID::Shoddy, .damage = 0.9f, .knockback = 0.85f},
    {.prefix = PrefixID::Quick, .useTime = 0.9f},
    {.prefix = PrefixID::Deadly2, .damage = 1.1f, .useTime = 0.9f},
    {.prefix = PrefixID::Agile, .useTime = 0.9f, .crit = 3},
    {.prefix = PrefixID::Nimble, .useTime = 0.95f},
    {.prefix = PrefixID::Murderous, .damage = 1.07f, .useTime = 0.94f, .crit = 3},
    {.prefix = PrefixID::Slow, .useTime = 1.15f},
    {.prefix = PrefixID::Sluggish, .useTime = 1.2f},
    {.prefix = PrefixID::Lazy, .useTime = 1.08f},
    {.prefix = PrefixID::Annoying, .damage = 0.8f, .useTime = 1.15f},
    {.prefix = PrefixID::Nasty, .damage = 1.05f, .knockback = 0.9f, .useTime = 0.9f, .crit = 2},
    {.prefix = PrefixID::Manic, .damage = 0.9f, .useTime = 0.9f, .mana = 0.9f},
    {.prefix = PrefixID::Hurtful, .damage = 1.1f},
    {.prefix = PrefixID::Strong, .knockback = 1.15f},
    {.prefix = PrefixID::Unpleasant, .damage = 1.05f, .knockback = 1.15f},
    {.prefix = PrefixID::Weak, .knockback = 0.8f},
    {.prefix = PrefixID::Ruthless, .damage = 1.18f, .knockback = 0.9f},
    {.prefix = PrefixID::Frenzying, .damage = 0.85f, .useTime = 0.85f},
    {.prefix = PrefixID::Godly, .damage = 1.15f, .knockback = 1.15f, .crit = 5},
    {.prefix = PrefixID::Demonic, .damage = 1.15f, .crit = 5},
    {.prefix = PrefixID::Zealous, .crit = 5},
    {.prefix = PrefixID::Legendary, .damage = 1.15f, .knockback = 1.15f, .useTime = 0.9f, .size = 1.1f, .crit = 5},
    {.prefix = PrefixID::Unreal, .damage = 1.15f, .knockback = 1.15f, .useTime = 0.9f, .shootSpeed = 1.1f, .crit = 5},
    {.prefix = PrefixID::Mythical, .damage = 1.15f, .knockback = 1.15f, .useTime = 0.9f, .mana = 0.9f, .crit = 5},
    {.prefix = PrefixID::Legendary2, .damage = 1.17f, .knockback = 1.17f, .crit = 8},
    {.prefix = PrefixID::Hard, .worth = 1.05f},
    {.prefix = PrefixID::Jagged, .worth = 1.05f},
    {.prefix = PrefixID::Brisk, .worth = 1.05f},
    {.prefix = PrefixID::Wild, .worth = 1.05f},
    {.prefix = PrefixID::Guarding, .worth = 1.1f},
    {.prefix = PrefixID::Precise, .worth = 1.1f},
    {.prefix = PrefixID::Spiked, .worth = 1.1f},
    {.prefix = PrefixID::Fleeting, .worth = 1.1f},
    {.prefix = PrefixID::Rash, .worth = 1.1f},
    {.prefix = PrefixID::Armored, .worth = 1.15f},
    {.prefix = PrefixID::Arcane, .worth = 1.15f},
    {.prefix = PrefixID::Angry, .worth = 1.15f},
    {.prefix = PrefixID::Hasty2, .worth = 1.15f},
    {.prefix = PrefixID::Intrepid, .worth = 1.15f},
    {.prefix = PrefixID::Warding, .worth = 1.2f},
    {.prefix = PrefixID::Lucky, .worth = 1.2f},
    {.prefix = PrefixID::Menacing, .worth = 1.2f},
    {.prefix = PrefixID::Quick2, .worth = 1.2f},
    {.prefix = PrefixID::Violent, .worth = 1.2f},
};

PrefixStats StatsOf(int prefix) {
    const auto* found = std::ranges::find(kPrefixes, prefix, &PrefixStats::prefix);
    return found != std::end(kPrefixes) ? *found : PrefixStats{.prefix = prefix};
}

int Scaled(int stat, float factor) {
    return ToInt(Round(ToDouble(factor * ToFloat(stat))));
}

/// False if one of the prefix's promises would be lost on this item, by rounding or for want of the stat.
bool TakesEffect(const PrefixStats& stats, const Item& item) {
    const auto lost = [](int stat, float factor) { return factor != 1 && Scaled(stat, factor) == stat; };
    return !lost(item.damage, stats.damage) && !lost(item.useAnimation, stats.useTime) &&
           !lost(item.mana, stats.mana) && !(stats.knockback != 1 && item.knockBack == 0);
}

std::optional<int> RollAPrefix(const Item& item, UnifiedRandom& random) {
    const std::span<const int> pool = GetRollablePrefixes(item);
    if (pool.empty()) {
        return std::nullopt;
    }
    return pool[random.Next(static_cast<int>(pool.size()))];
}

/// Gives 0 for "no prefix", and nothing for an item that has none to roll from.
std::optional<int> ChoosePrefix(const Item& item, int request, UnifiedRandom& random) {
    int choice = request;
    while (true) {
        if (choice == kNaturalPrefix && random.Next(4) == 0) {
            choice = 0;
        }
        if (request < kNaturalPrefix || choice == kNaturalPrefix) {
            const std::optional<int> rolled = RollAPrefix(item, random);
            if (!rolled) {
                return std::nullopt;
            }
            choice = *rolled;
        }
        if (request == kNaturalPrefix && PrefixID::Sets::ReducedNaturalChance[choice] && random.Next(3) != 0) {
            choice = 0;
        }
        if (request == kAskForPrefix || TakesEffect(StatsOf(choice), item)) {
            return choice;
        }
        choice = kNaturalPrefix;
    }
}

void ScaleStats(Item& item, const PrefixStats& stats) {
    item.damage = Scaled(item.damage, stats.damage);
    item.useAnimation = Scaled(item.useAnimation, stats.useTime);
    item.useTime = Scaled(item.useTime, stats.useTime);
    item.reuseDelay = Scaled(item.reuseDelay, stats.useTime);
    item.mana = Scaled(item.mana, stats.mana);
    item.knockBack *= stats.knockback;
    item.scale *= stats.size;
    item.shootSpeed *= stats.shootSpeed;
    item.crit += stats.crit;
}

int RarityShift(double gain) {
    if (gain >= 1.2) {
        return 2;
    }
    if (gain >= 1.05) {
        return 1;
    }
    return gain <= 0.8 ? -2 : gain <= 0.95 ? -1 : 0;
}

void ScaleWorth(Item& item, const PrefixStats& stats) {
    const float gain = stats.damage * (2 - stats.useTime) * (2 - stats.mana) * stats.size * stats.knockback *
                       stats.shootSpeed * (1 + 0.02f * ToFloat(stats.crit)) * stats.worth;
    item.rare += RarityShift(ToDouble(gain));
    // The tiers below -10 mark quest, expert and master items.
    if (item.rare >= -10) {
        item.rare = Clamp(item.rare, -1, 11);
    }
    item.value = ToInt(gain * gain * ToFloat(item.value));
}

} // namespace

bool CanHavePrefixes(const Item& item) {
    return item.type != ItemID::None && item.maxStack == 1 && (item.damage > 0 || item.accessory);
}

bool IsAPrefixableAccessory(const Item& item) {
    return item.accessory && !item.vanity && ItemID::Sets::CanGetPrefixes[item.type];
}

std::span<const int> GetRollablePrefixes(const Item& item) {
    namespace kinds = PrefixLegacy::ItemSets;
    namespace pools = PrefixLegacy::Prefixes;
    if (kinds::SwordsHammersAxesPicks[item.type]) {
        return pools::PrefixesForSwords;
    }
    if (kinds::SpearsMacesChainsawsDrillsPunchCannon[item.type]) {
        return pools::PrefixesForSpears;
    }
    if (kinds::GunsBows[item.type]) {
        return pools::PrefixesForGunsBows;
    }
    if (kinds::MagicAndSummon[item.type]) {
        return pools::PrefixesForMagicAndSummons;
    }
    if (kinds::BoomerangsChakrams[item.type]) {
        return pools::PrefixesForBoomeransAndChakrums;
    }
    if (kinds::ItemsThatCanHaveLegendary2[item.type]) {
        return pools::PrefixesForBoomeransAndChakrums_SodhavenerYoyo;
    }
    if (IsAPrefixableAccessory(item)) {
        return pools::PrefixesForAccessories;
    }
    return {};
}

bool CanApplyPrefix(const Item& item, int prefix) {
    return item.CanRollPrefix(prefix) && TakesEffect(StatsOf(prefix), item);
}

void ResetPrefix(Item& item) {
    if (item.prefix != 0) {
        item.prefix = 0;
        item.Refresh(false);
    }
}

bool Item::CanRollPrefix(int prefixId) const {
    return CanHavePrefixes(*this) && std::ranges::count(GetRollablePrefixes(*this), prefixId) > 0;
}

bool Item::Prefix(int prefixWeWant) {
    if (prefixWeWant == 0 || !CanHavePrefixes(*this)) {
        return false;
    }
    const std::optional<int> choice =
        ChoosePrefix(*this, prefixWeWant, WorldGen::gen ? WorldGen::genRand() : Main::rand());
    if (!choice || prefixWeWant == kAskForPrefix) {
        return choice.has_value();
    }
    const PrefixStats stats = StatsOf(*choice);
    ScaleStats(*this, stats);
    ScaleWorth(*this, stats);
    prefix = ToByte(*choice);
    return true;
}

} // namespace sod
