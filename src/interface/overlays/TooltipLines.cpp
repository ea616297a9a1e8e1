/*
 * Turns an item into the ordered lines of its tooltip, each with a kind that tells the drawing
 * code how to colour or draw it. The function at the end creates a TooltipWriter, whose `Write`
 * runs the steps once in display order; each step tests the item and the local player and appends
 * to one shared list. The order matters: the name has to come first, and the description step may
 * cut lines off the end of what has been written so far. Two knockbacks are in play, the item's
 * own for the graded wording and `oldKB` for the comparison with the same item without a prefix.
 */
#include "interface/overlays/TooltipLines.h"

#include "base/utils/AnyOf.h"
#include "content/ids/AmmoID.h"
#include "content/ids/BuffSets.h"
#include "content/ids/ItemSets.h"
#include "content/ids/ItemUseIDs.h"
#include "content/ids/PlayerIDs.h"
#include "content/ids/PrefixID.h"
#include "game/creative/CreativeItemSacrificesCatalog.h"
#include "game/creative/LocalResearch.h"
#include "game/entities/Chest.h"
#include "game/entities/Item.h"
#include "game/entities/NPC.h"
#include "game/entities/PlayerPool.h"
#include "game/items/ItemRarity.h"
#include "game/items/chests/ChestUI.h"
#include "game/items/chests/OpenContainer.h"
#include "game/state/InterfaceState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/WorldModes.h"
#include "game/texts/Lang.h"
#include "interface/core/GUIInstance.h"
#include "interface/itemslot/ItemSlot.h"
#include "interface/overlays/ItemTooltip.h"
#include "interface/pages/GUIPageIcons.h"

namespace sod {
namespace {

using Kind = TooltipLine::Kind;
using Language::GetTextValue;

// Only the plus has to be added, as a negative number brings its own sign. Zero stays bare.
std::string Signed(int number) {
    return number > 0 ? fmt::format("+{}", number) : std::to_string(number);
}

// Indexed by `Grade`, so there has to be one name more than there are limits in the call: eight
// here for seven limits.
constexpr const char* kSpeeds[] = {TipText::BlindinglyFast, TipText::VeryFast,     TipText::Fast,
                                   TipText::Steady,         TipText::Slow,         TipText::VerySlow,
                                   TipText::Sluggish,       TipText::GlaciallySlow};
// Nine names for the eight limits used in `AddCombat`. The first one is reached only by a
// knockback of 0 or less.
constexpr const char* kKnockbacks[] = {
    TipText::NoKnockback,         TipText::FeebleKnockback, TipText::VeryLightKnockback,
    TipText::LightKnockback,      TipText::FairKnockback,   TipText::StrongKnockback,
    TipText::VeryStrongKnockback, TipText::MightyKnockback, TipText::ColossalKnockback};

/// How many of the limits a value exceeds.
int Grade(float value, std::initializer_list<float> limits) {
    // A value equal to a limit does not exceed it: with limits of 8, 20 and 25, a value of 20
    // gives 1 and 21 gives 2.
    return static_cast<int>(std::ranges::count_if(limits, [value](float limit) { return value > limit; }));
}

// Picks the damage bonus by ammunition, or by type for a few weapons. The specialist test comes
// first, so a weapon listed by type gets that bonus whatever it fires. Archery raises the bow's
// bonus by a tenth: 1.2 becomes 1.32.
float RangedMultiplier(const Item& item, const Player& player) {
    const bool specialistAmmo = IsAnyOf(
        item.useAmmo, {AmmoID::Rocket, AmmoID::StyngerBolt, AmmoID::JackOLantern, AmmoID::NailFriendly, AmmoID::Coin,
                       AmmoID::Flare, AmmoID::Dart, AmmoID::Snowball, AmmoID::Sand, AmmoID::FallenStar, AmmoID::Gel});
    if (specialistAmmo || IsAnyOf(item.type, {ItemID::Harpoon, ItemID::PiranhaGun, ItemID::Toxikarp,
                                              ItemID::PainterPaintballGun, ItemID::AleThrowingGlove})) {
        return player.specialistEffectiveDamage();
    }
    if (IsAnyOf(item.useAmmo, {AmmoID::Bullet, AmmoID::CandyCorn})) {
        return player.gunEffectiveDamage();
    }
    if (IsAnyOf(item.useAmmo, {AmmoID::Arrow, AmmoID::Stake})) {
        return player.bowEffectiveDamage() * (player.archery ? 1.1f : 1);
    }
    return player.rangedDamage;
}

// Relies on the item ids of a family following one another. The last range runs from the first
// lightning aura to the last explosive trap and so spans both families.
bool IsSiegeSentry(int type) {
    return (type >= ItemID::SiegeFlameburstTowerT1Popper && type <= ItemID::SiegeFlameburstTowerT3Popper) ||
           (type >= ItemID::SiegeBallistraTowerT1Popper && type <= ItemID::SiegeBallistraTowerT3Popper) ||
           (type >= ItemID::SiegeLightningAuraT1Popper && type <= ItemID::SiegeExplosiveTrapT3Popper);
}

/// Accessory prefixes come in runs of rising strength.
struct AccessoryPrefixRun {
    // Both ends belong to the run. The bonus is the place within it, counted from 1, times `step`:
    // the second prefix of a run with a step of 2 gives +4.
    int first;
    int last;
    int step;
    const char* tip;
    // Stands between the number and the text of `tip`. Only the mana row needs one.
    std::string_view gap{};
};

constexpr AccessoryPrefixRun kAccessoryPrefixes[] = {
    {PrefixID::Hard, PrefixID::Warding, 1, TipText::Defense},
    {PrefixID::Arcane, PrefixID::Arcane, 20, TipText::Mana, " "},
    {PrefixID::Precise, PrefixID::Lucky, 2, TipText::CriticalChance},
    {PrefixID::Jagged, PrefixID::Menacing, 1, TipText::DamageChange},
    {PrefixID::Brisk, PrefixID::Quick2, 1, TipText::MovementSpeed},
    {PrefixID::Wild, PrefixID::Violent, 1, TipText::MeleeSpeed},
};

// Builds one tooltip and is then spent. It refers to the caller's item instead of copying it, so
// it must not outlive that item.
class TooltipWriter {
public:
    TooltipWriter(const Item& item, float oldKB) : item(item), oldKB(oldKB) {}

    // Callable only on a temporary, because it gives its list away at the end; a second call would
    // have nothing sound to append to.
    List<TooltipLine> Write() && {
        Add(item.HoverName());
        AddFavorite();
        // An item worn for show skips everything about stats, use and prefix, but still gets the
        // name, the favourite lines and the footer.
        if (item.social) {
            Add(GetTextValue(TipText::WornForShow));
            Add(GetTextValue(TipText::GivesNoBonuses));
        } else {
            AddCombat();
            AddGear();
            AddUse();
            AddDescription();
            AddBuff();
            AddPrefix();
            if (item.wornArmor && !player.setBonus.empty()) {
                Add(GetTextValue(TipText::SetBonus) + " " + player.setBonus, Kind::SetBonus);
            }
        }
        AddFooter();
        return std::move(lines);
    }

private:
    void Add(std::string text, Kind kind = Kind::Plain) { lines.Add({std::move(text), kind}); }

    // Leaves out zero and negative amounts. Nothing is put between number and text, so the text
    // has to bring any space itself.
    void AddAmount(int amount, const char* tip) {
        if (amount > 0) {
            Add(std::to_string(amount) + GetTextValue(tip));
        }
    }

    void AddIf(bool applies, const char* tip) {
        if (applies) {
            Add(GetTextValue(tip));
        }
    }

    void AddFavorite() {
        if (!item.favorited) {
            return;
        }

        Add(GetTextValue(TipText::Favorite));
        Add(GetTextValue(TipText::FavoriteIsSafe));
        // Only a favourite gets this far, so the warning is not shown for other items. There may
        // be no open container, hence the test for null.
        if (const Chest* container = OpenContainerOf(player);
            container && ChestUI::IsBlockedFromTransferIntoChest(item, container->item)) {
            Add(GetTextValue("UI.ItemCannotBePlacedInsideItself"));
        }
    }

    // `classCrit` is left empty for damage without a critical chance line, as with summoning.
    void AddDamage(float multiplier, const char* tip, std::optional<int> classCrit = {}) {
        // Cut to a whole number before the player's multiplier is applied, so the fraction is not
        // multiplied as well.
        const int base = ToInt(ItemID::Sets::ToolTipDamageMultiplier[item.type] * item.damage);
        // The small addition makes up for float products that fall just short: 54.999996 would be
        // cut to 54, but shows as 55.
        Add(std::to_string(ToInt(multiplier * base + 0.000005f)) + GetTextValue(tip));
        if (classCrit) {
            // Swaps the held item's share of the class total for that of the hovered item: a total
            // of 14 with 10 from the held item and 4 on the hovered one shows 8.
            Add(std::to_string(*classCrit - player.HeldItem().crit + item.crit) +
                GetTextValue(TipText::CriticalChance));
        }
    }

    void AddCombat() {
        const bool usable = item.useStyle != ItemUseStyleID::None;
        // Coins count as ammunition only for a player who has the Coin Gun. Items marked as no
        // ammunition need a use style to be described as weapons.
        if (item.damage <= 0 || (item.notAmmo && !usable) || (item.IsACoin() && !player.HasItem(ItemID::CoinGun))) {
            return;
        }

        if (item.melee) {
            AddDamage(player.meleeDamage, TipText::MeleeDamage, player.meleeCrit);
        } else if (item.ranged) {
            AddDamage(RangedMultiplier(item, player), TipText::RangedDamage, player.rangedCrit);
        } else if (item.magic) {
            AddDamage(player.magicDamage, TipText::MagicDamage, player.magicCrit);
        } else if (item.summon) {
            AddDamage(player.minionDamage, TipText::SummonDamage);
        } else {
            AddDamage(1, TipText::Damage);
        }
        // A `useAnimation` of 21 exceeds 8 and 20, which gives index 2, Fast. The index is worked
        // out even if the line is not added, and stays within the table.
        AddIf(usable && !item.summon, kSpeeds[Grade(ToFloat(item.useAnimation), {8, 20, 25, 30, 35, 45, 55})]);

        float knockBack = item.knockBack + (item.summon ? player.minionKB : 0);
        // Stakes get this bonus without the quiver. Cutting the result can lower the grade: 6.5 *
        // 1.1 = 7.15 becomes 7, which does not exceed the limit of 7.
        if ((player.magicQuiver && item.useAmmo == AmmoID::Arrow) || item.useAmmo == AmmoID::Stake) {
            knockBack = std::trunc(knockBack * 1.1f);
        }
        // Stealth belongs to the player, so it counts only while such a knife is in hand. At a
        // stealth of 0 the knockback doubles.
        if (item.type == ItemID::PsychoKnife && player.HeldItem().type == ItemID::PsychoKnife) {
            knockBack += knockBack * (1 - player.stealth);
        }
        Add(GetTextValue(kKnockbacks[Grade(knockBack, {0, 1.5f, 3, 4, 6, 7, 9, 11})]));
    }

    void AddGear() {
        if (item.fishingPole > 0) {
            Add(GetTextValue("GameUI.PrecentFishingPower", item.fishingPole));
            Add(GetTextValue("GameUI.BaitRequired"));
        }
        if (item.bait > 0) {
            Add(GetTextValue("GameUI.BaitPower", item.bait));
        }

        const bool equipable = item.headSlot > 0 || item.bodySlot > 0 || item.legSlot > 0 || item.accessory ||
                               ItemSlot::IsMiscEquipment(item);
        const bool givesDiscount = IsAnyOf(item.type, {ItemID::GreedyRing, ItemID::DiscountCard});
        // The wording that mentions counting is used only while a shop is open, for the two items
        // that give a discount.
        AddIf(equipable, givesDiscount && Main::npcShop() > 0 ? TipText::EquipableAndCounted : TipText::Equipable);
        if (item.tileWand > 0) {
            Add(GetTextValue(TipText::Consumes) + Lang::GetItemNameValue(item.tileWand));
        }
        if (item.questItem) {
            Add(GetTextValue(InterfaceText::QuestItem));
        }

        AddIf(item.vanity, TipText::VanityItem);
        AddAmount(item.defense, TipText::Defense);
        AddAmount(item.pick, TipText::PickaxePower);
        // The axe value is kept in fifths of what is shown: 22 reads as 110.
        AddAmount(item.axe * 5, TipText::AxePower);
        AddAmount(item.hammer, TipText::HammerPower);
        // Tested against 0 and not passed to `AddAmount`, since a shorter reach has to be shown
        // too.
        if (item.tileBoost != 0) {
            Add(Signed(item.tileBoost) + GetTextValue(TipText::Reach));
        }
    }

    void AddUse() {
        if (item.healLife > 0) {
            Add(item.type == ItemID::StrangeBrew
                    ? GetTextValue("CommonItemTooltip.RestoresLifeRange", item.healLife, 120)
                    : GetTextValue("CommonItemTooltip.RestoresLife", item.healLife));
        }
        if (item.healMana > 0) {
            Add(GetTextValue("CommonItemTooltip.RestoresMana", item.healMana));
        }
        // Shows what this player would pay, cut to a whole number: 10 at a `manaCost` of 0.85
        // reads as 8.
        if (item.mana > 0 && !(item.type == ItemID::SpaceGun && player.spaceGun)) {
            Add(GetTextValue("CommonItemTooltip.UsesMana", ToInt(player.manaCost * item.mana)));
        }

        // Tile 0 is a real tile, so having none is a negative number, whereas for walls it is 0.
        // An item that places something gets neither of the other two labels, even where its own
        // is held back.
        if (item.createWall > 0 || item.createTile >= 0) {
            AddIf(item.type != ItemID::StaffofRegrowth && item.type != ItemID::AcornAxe && item.tileWand < 1,
                  TipText::Placeable);
        } else if (item.ammo > 0 && !item.notAmmo) {
            Add(GetTextValue(TipText::Ammunition));
        } else {
            AddIf(item.consumable && !item.chlorophyteExtractinatorConsumable, TipText::Consumable);
        }
        AddIf(item.material, TipText::Material);
    }

    /// Rewords the end of the description, never the name.
    void ReplaceLastLines(int count, std::string_view key) {
        // Counts from the end of everything written so far, so call it straight after the
        // description lines. The minimum of 1 protects the name: with 2 lines and a `count` of 2,
        // one line remains.
        lines.Resize(Max(1, lines.Count() - count));
        Add(GetTextValue(key));
    }

    void AddDescription() {
        const bool cursed = ItemID::Sets::UsesCursedByDezazudiTooltip[item.type] && !NPC::downedPlantBoss;
        for (int line = 0; item.ToolTip != nullptr && line < item.ToolTip->Lines(); line++) {
            // The curse takes the place of the first line only; the rest of the description stays.
            Add(line == 0 && cursed ? GetTextValue(TipText::Cursed) : item.ToolTip->GetLine(line));
        }

        if (Main::tenthAnniversaryWorld && item.type == ItemID::WizardHat) {
            Add(GetTextValue("CommonItemTooltip.WizardHatDuringAnniversary"));
        }
        // Both world flags are needed. The three mechanical summons are reworded in such a world,
        // and the Mechdusa summon in every other.
        const bool everythingWorld = Main::getGoodWorld && Main::remixWorld;
        if (everythingWorld &&
            IsAnyOf(item.type, {ItemID::MechanicalEye, ItemID::MechanicalWorm, ItemID::MechanicalSkull})) {
            ReplaceLastLines(1, "CommonItemTooltip.MechSummonDuringEverything");
        } else if (!everythingWorld && item.type == ItemID::MechdusaSummon) {
            ReplaceLastLines(2, "CommonItemTooltip.MechdusaSummonNotDuringEverything");
        }
        if (IsSiegeSentry(item.type) && !player.downedSiegeEventAnyDifficulty) {
            Add(GetTextValue(MiscText::SiegeOnly));
        }
    }

    void AddBuff() {
        if (item.buffType > 0 && BuffID::Sets::IsWellFed[item.buffType] && Main::expertMode()) {
            Add(GetTextValue(MiscText::IncreasesLifeRegeneration));
        }
        // Times are in sixtieths of a second. 28800 is 480 seconds and reads as 8 minutes; 3599 is
        // still below the limit and reads as 60 seconds.
        if (item.buffTime >= 3600) {
            Add(GetTextValue("CommonItemTooltip.MinuteDuration", ToInt(Round(item.buffTime / 60 / 60.0))));
        } else if (item.buffTime > 0) {
            Add(GetTextValue("CommonItemTooltip.SecondDuration", ToInt(Round(item.buffTime / 60.0))));
        }
    }

    // The caller says whether the change is bad, as the sign alone does not tell: a higher mana
    // cost is a drawback.
    void AddChange(int change, const char* tip, bool bad) {
        Add(Signed(change) + GetTextValue(tip), bad ? Kind::BadPrefix : Kind::GoodPrefix);
    }

    // Relative to the item without a prefix: 23 against 20 gives 15.
    static int Percent(double value, double plain) { return ToInt(Round(100 * (value - plain) / plain)); }

    // For stats where more is better. A scale of 0.9 against 1 gives -10 in the colour of a bad
    // prefix; equal values give no line.
    template <class Stat>
    void AddPercentChange(Stat value, Stat plain, const char* tip) {
        if (value != plain) {
            const int change = Percent(ToDouble(value), ToDouble(plain));
            AddChange(change, tip, change < 0);
        }
    }

    void AddPrefix() {
        // Comes before the test for a prefix, so these yoyos show the logo without one too. The
        // blank text gives the line its height.
        if (IsAnyOf(item.type,
                    {ItemID::Code1, ItemID::Cascade, ItemID::Chik, ItemID::Code2, ItemID::Rally, ItemID::Yelets,
                     ItemID::Kraken, ItemID::FormatC, ItemID::Gradient, ItemID::Valor, ItemID::Sodhavener})) {
            Add(" ", Kind::YoyoLogo);
        }
        if (item.prefix == 0) {
            return;
        }

        // Works on a copy, so that resetting it to another type leaves the shared comparison item
        // as it was.
        Item plain = Main::tooltipPrefixComparisonItem;
        if (plain.netID != item.netID) {
            plain.netDefaults(item.netID);
        }
        AddPercentChange(item.damage, plain.damage, TipText::DamageChange);
        // A shorter animation is faster, so the sign is turned round: 18 against 20 is -10 in
        // duration and shows as +10, a good change.
        if (item.useAnimation != plain.useAnimation) {
            const int slower = Percent(item.useAnimation, plain.useAnimation);
            AddChange(-slower, TipText::SpeedChange, slower > 0);
        }
        // Critical chance is compared in plain points, not as a share of the original value.
        if (item.crit != plain.crit) {
            AddChange(item.crit - plain.crit, TipText::CriticalChanceChange, item.crit < plain.crit);
        }
        if (item.mana != plain.mana) {
            const int dearer = Percent(item.mana, plain.mana);
            AddChange(dearer, TipText::ManaCostChange, dearer > 0);
        }
        AddPercentChange(item.scale, plain.scale, TipText::SizeChange);
        AddPercentChange(item.shootSpeed, plain.shootSpeed, TipText::VelocityChange);
        // `item.knockBack` may already hold the player's bonuses, which would pass for an effect
        // of the prefix.
        AddPercentChange(oldKB, plain.knockBack, TipText::KnockbackChange);

        for (const AccessoryPrefixRun& run : kAccessoryPrefixes) {
            if (item.prefix >= run.first && item.prefix <= run.last) {
                Add(fmt::format("+{}{}{}", (item.prefix - run.first + 1) * run.step, run.gap, GetTextValue(run.tip)),
                    Kind::GoodPrefix);
            }
        }
    }

    void AddResearch() {
        const int context = item.tooltipContext;
        // Limits the line to certain kinds of slot: a run of contexts from 0 up to the guide's
        // slot, and three more by name.
        const bool shown = (context >= 0 && context <= ItemSlot::Context::GuideItem) ||
                           IsAnyOf(context, {ItemSlot::Context::ShopItem, ItemSlot::Context::CraftingMaterial,
                                             ItemSlot::Context::VoidItem});
        int needed = 0;
        if (!shown || player.difficulty != PlayerDifficultyID::Creative ||
            !CreativeItemSacrificesCatalog::Instance().TryGetSacrificeCountCapToUnlockInfiniteItems(item.type,
                                                                                                    needed)) {
            return;
        }

        // From here on `needed` is what remains: a requirement of 100 with 40 already given leaves
        // 60. Nothing is written once it is met.
        needed -= Main::LocalPlayerCreativeTracker().ItemSacrifices.GetSacrificeCount(item.type);
        if (needed > 0) {
            Add(GetTextValue("CommonItemTooltip.CreativeSacrificeNeeded", needed), Kind::Research);
        }
    }

    void AddFooter() {
        if (item.expert) {
            Add(GetTextValue("GameUI.Expert"));
        }
        if (item.rare == ItemRarityColor::Master) {
            Add(GetTextValue("GameUI.Master"));
        }
        AddResearch();

        const std::string& notes = item.BestiaryNotes;
        // Notes of nothing but white space would otherwise add empty lines.
        if (notes.find_first_not_of(" \t\r\n") != std::string::npos) {
            // Splits at line breaks. At the last piece `end` is npos, so `substr` takes the rest
            // and the loop stops; notes ending in a break give one empty line more.
            for (size_t start = 0, end = 0; end != std::string::npos; start = end + 1) {
                end = notes.find('\n', start);
                Add(notes.substr(start, end - start));
            }
        }
        // The blank text only holds the place. The drawing code recognises the kind, measures the
        // grid of materials and draws it there.
        if (item.tooltipContext == ItemSlot::Context::CraftingMaterial &&
            GUIInstance::Active->GUIPageIcons->UseConsoleStyle) {
            Add(" ", Kind::Materials);
        }
    }

    const Item& item;
    const Player& player = Main::LocalPlayer();
    float oldKB;
    List<TooltipLine> lines;
};

} // namespace

List<TooltipLine> Main::MouseText_DrawItemTooltip_GetLinesInfo(const Item& item, float oldKB) {
    return TooltipWriter(item, oldKB).Write();
}

} // namespace sod
