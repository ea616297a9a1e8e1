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
#include "game/particles/GoreKinds.h"
#include "game/state/InterfaceState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TutorialLevel.h"
#include "game/state/WorldModes.h"
#include "game/texts/Lang.h"
#include "interface/core/GUIInstance.h"
#include "interface/itemslot/ItemSlot.h"
#include "interface/itemslot/SlotRules.h"
#include "interface/overlays/ItemTooltip.h"
#include "interface/pages/GUIPageIcons.h"

namespace sod {
namespace {

using Kind = TooltipLine::Kind;

std::string Tip(int index) {
    return Lang::tip[index].Value();
}

std::string Signed(int number) {
    return number > 0 ? fmt::format("+{}", number) : std::to_string(number);
}

/// How many of the limits a value exceeds.
int Grade(float value, std::initializer_list<float> limits) {
    return static_cast<int>(std::ranges::count_if(limits, [value](float limit) { return value > limit; }));
}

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

bool IsSiegeSentry(int type) {
    return (type >= ItemID::SiegeFlameburstTowerT1Popper && type <= ItemID::SiegeFlameburstTowerT3Popper) ||
           (type >= ItemID::SiegeBallistraTowerT1Popper && type <= ItemID::SiegeBallistraTowerT3Popper) ||
           (type >= ItemID::SiegeLightningAuraT1Popper && type <= ItemID::SiegeExplosiveTrapT3Popper);
}

/// Accessory prefixes come in runs of rising strength.
struct AccessoryPrefixRun {
    int first;
    int last;
    int step;
    int tip;
    std::string_view gap{};
};

constexpr AccessoryPrefixRun kAccessoryPrefixes[] = {
    {PrefixID::Hard, PrefixID::Warding, 1, 25}, {PrefixID::Arcane, PrefixID::Arcane, 20, 31, " "},
    {PrefixID::Precise, PrefixID::Lucky, 2, 5}, {PrefixID::Jagged, PrefixID::Menacing, 1, 39},
    {PrefixID::Brisk, PrefixID::Quick2, 1, 46}, {PrefixID::Wild, PrefixID::Violent, 1, 47},
};

class TooltipWriter {
public:
    TooltipWriter(const Item& item, float oldKB) : item(item), oldKB(oldKB) {}

    List<TooltipLine> Write() && {
        Add(item.HoverName());
        AddFavorite();
        if (item.social) {
            Add(Tip(0));
            Add(Tip(1));
        } else {
            AddCombat();
            AddGear();
            AddUse();
            AddDescription();
            AddBuff();
            AddPrefix();
            if (item.wornArmor && !player.setBonus.empty()) {
                Add(Tip(48) + " " + player.setBonus, Kind::SetBonus);
            }
        }
        AddFooter();
        return std::move(lines);
    }

private:
    void Add(std::string text, Kind kind = Kind::Plain) { lines.Add({std::move(text), kind}); }

    void AddAmount(int amount, int tip) {
        if (amount > 0) {
            Add(std::to_string(amount) + Tip(tip));
        }
    }

    void AddIf(bool applies, int tip) {
        if (applies) {
            Add(Tip(tip));
        }
    }

    void AddFavorite() {
        if (!item.favorited) {
            return;
        }

        Add(Tip(56));
        Add(Tip(57));
        if (const Chest* container = OpenContainerOf(player);
            container && ChestUI::IsBlockedFromTransferIntoChest(item, container->item)) {
            Add(Language::GetTextValue("UI.ItemCannotBePlacedInsideItself"));
        }
    }

    void AddDamage(float multiplier, int tip, std::optional<int> classCrit = {}) {
        const int base = ToInt(ItemID::Sets::ToolTipDamageMultiplier[item.type] * item.damage);
        Add(std::to_string(ToInt(multiplier * base + 0.000005f)) + Tip(tip));
        if (classCrit) {
            Add(std::to_string(*classCrit - player.HeldItem().crit + item.crit) + Tip(5));
        }
    }

    void AddCombat() {
        const bool usable = item.useStyle != ItemUseStyleID::None;
        if (item.damage <= 0 || (item.notAmmo && !usable) || (item.IsACoin() && !player.HasItem(ItemID::CoinGun))) {
            return;
        }

        if (item.melee) {
            AddDamage(player.meleeDamage, 2, player.meleeCrit);
        } else if (item.ranged) {
            AddDamage(RangedMultiplier(item, player), 3, player.rangedCrit);
        } else if (item.magic) {
            AddDamage(player.magicDamage, 4, player.magicCrit);
        } else if (item.summon) {
            AddDamage(player.minionDamage, 53);
        } else {
            AddDamage(1, 55);
        }
        AddIf(usable && !item.summon, 6 + Grade(ToFloat(item.useAnimation), {8, 20, 25, 30, 35, 45, 55}));

        float knockBack = item.knockBack + (item.summon ? player.minionKB : 0);
        if ((player.magicQuiver && item.useAmmo == AmmoID::Arrow) || item.useAmmo == AmmoID::Stake) {
            knockBack = std::trunc(knockBack * 1.1f);
        }
        if (item.type == ItemID::PsychoKnife && player.HeldItem().type == ItemID::PsychoKnife) {
            knockBack += knockBack * (1 - player.stealth);
        }
        Add(Tip(14 + Grade(knockBack, {0, 1.5f, 3, 4, 6, 7, 9, 11})));
    }

    void AddGear() {
        if (item.fishingPole > 0) {
            Add(Language::GetTextValue("GameUI.PrecentFishingPower", item.fishingPole));
            Add(Language::GetTextValue("GameUI.BaitRequired"));
        }
        if (item.bait > 0) {
            Add(Language::GetTextValue("GameUI.BaitPower", item.bait));
        }

        const bool equipable = item.headSlot > 0 || item.bodySlot > 0 || item.legSlot > 0 || item.accessory ||
                               ItemSlot::IsMiscEquipment(item);
        const bool givesDiscount = IsAnyOf(item.type, {ItemID::GreedyRing, ItemID::DiscountCard});
        AddIf(equipable, givesDiscount && Main::npcShop() > 0 ? 60 : 23);
        if (item.tileWand > 0) {
            Add(Tip(52) + Lang::GetItemNameValue(item.tileWand));
        }
        if (item.questItem) {
            Add(Lang::inter[InterfaceText::QuestItem].Value());
        }

        AddIf(item.vanity, 24);
        AddAmount(item.defense, 25);
        AddAmount(item.pick, 26);
        AddAmount(item.axe * 5, 27);
        AddAmount(item.hammer, 28);
        if (item.tileBoost != 0) {
            Add(Signed(item.tileBoost) + Tip(54));
        }
    }

    void AddUse() {
        if (item.healLife > 0) {
            Add(item.type == ItemID::StrangeBrew
                    ? Language::GetTextValue("CommonItemTooltip.RestoresLifeRange", item.healLife, 120)
                    : Language::GetTextValue("CommonItemTooltip.RestoresLife", item.healLife));
        }
        if (item.healMana > 0) {
            Add(Language::GetTextValue("CommonItemTooltip.RestoresMana", item.healMana));
        }
        if (item.mana > 0 && !(item.type == ItemID::SpaceGun && player.spaceGun)) {
            Add(Language::GetTextValue("CommonItemTooltip.UsesMana", ToInt(player.manaCost * item.mana)));
        }

        if (item.createWall > 0 || item.createTile >= 0) {
            AddIf(item.type != ItemID::StaffofRegrowth && item.type != ItemID::AcornAxe && item.tileWand < 1, 33);
        } else if (item.ammo > 0 && !item.notAmmo) {
            Add(Tip(34));
        } else {
            AddIf(item.consumable && !item.chlorophyteExtractinatorConsumable, 35);
        }
        AddIf(item.material, 36);
    }

    /// Rewords the end of the description, never the name.
    void ReplaceLastLines(int count, std::string_view key) {
        lines.Resize(Max(1, lines.Count() - count));
        Add(Language::GetTextValue(key));
    }

    void AddDescription() {
        const bool cursed = ItemID::Sets::UsesCursedByDezazudiTooltip[item.type] && !NPC::downedPlantBoss;
        for (int line = 0; item.ToolTip != nullptr && line < item.ToolTip->Lines(); line++) {
            Add(line == 0 && cursed ? Tip(59) : item.ToolTip->GetLine(line));
        }

        if (Main::tenthAnniversaryWorld && item.type == ItemID::WizardHat) {
            Add(Language::GetTextValue("CommonItemTooltip.WizardHatDuringAnniversary"));
        }
        const bool everythingWorld = Main::getGoodWorld && Main::remixWorld;
        if (everythingWorld &&
            IsAnyOf(item.type, {ItemID::MechanicalEye, ItemID::MechanicalWorm, ItemID::MechanicalSkull})) {
            ReplaceLastLines(1, "CommonItemTooltip.MechSummonDuringEverything");
        } else if (!everythingWorld && item.type == ItemID::MechdusaSummon) {
            ReplaceLastLines(2, "CommonItemTooltip.MechdusaSummonNotDuringEverything");
        }
        if (IsSiegeSentry(item.type) && !player.downedSiegeEventAnyDifficulty) {
            Add(Lang::misc[MiscText::SiegeOnly].Value());
        }
    }

    void AddBuff() {
        if (item.buffType > 0 && BuffID::Sets::IsWellFed[item.buffType] && Main::expertMode()) {
            Add(Lang::misc[MiscText::IncreasesLifeRegeneration].Value());
        }
        if (item.buffTime >= 3600) {
            Add(Language::GetTextValue("CommonItemTooltip.MinuteDuration", ToInt(Round(item.buffTime / 60 / 60.0))));
        } else if (item.buffTime > 0) {
            Add(Language::GetTextValue("CommonItemTooltip.SecondDuration", ToInt(Round(item.buffTime / 60.0))));
        }
    }

    void AddChange(int change, int tip, bool bad) {
        Add(Signed(change) + Tip(tip), bad ? Kind::BadPrefix : Kind::GoodPrefix);
    }

    static int Percent(double value, double plain) { return ToInt(Round(100 * (value - plain) / plain)); }

    template <class Stat>
    void AddPercentChange(Stat value, Stat plain, int tip) {
        if (value != plain) {
            const int change = Percent(ToDouble(value), ToDouble(plain));
            AddChange(change, tip, change < 0);
        }
    }

    void AddPrefix() {
        if (IsAnyOf(item.type,
                    {ItemID::Code1, ItemID::Cascade, ItemID::Chik, ItemID::Code2, ItemID::Rally, ItemID::Yelets,
                     ItemID::Kraken, ItemID::FormatC, ItemID::Gradient, ItemID::Valor, ItemID::Sodhavener})) {
            Add(" ", Kind::YoyoLogo);
        }
        if (item.prefix == 0) {
            return;
        }

        Item plain = Main::tooltipPrefixComparisonItem;
        if (plain.netID != item.netID) {
            plain.netDefaults(item.netID);
        }
        AddPercentChange(item.damage, plain.damage, 39);
        if (item.useAnimation != plain.useAnimation) {
            const int slower = Percent(item.useAnimation, plain.useAnimation);
            AddChange(-slower, 40, slower > 0);
        }
        if (item.crit != plain.crit) {
            AddChange(item.crit - plain.crit, 41, item.crit < plain.crit);
        }
        if (item.mana != plain.mana) {
            const int dearer = Percent(item.mana, plain.mana);
            AddChange(dearer, 42, dearer > 0);
        }
        AddPercentChange(item.scale, plain.scale, 43);
        AddPercentChange(item.shootSpeed, plain.shootSpeed, 44);
        AddPercentChange(oldKB, plain.knockBack, 45);

        for (const AccessoryPrefixRun& run : kAccessoryPrefixes) {
            if (item.prefix >= run.first && item.prefix <= run.last) {
                Add(fmt::format("+{}{}{}", (item.prefix - run.first + 1) * run.step, run.gap, Tip(run.tip)),
                    Kind::GoodPrefix);
            }
        }
    }

    void AddResearch() {
        const int context = item.tooltipContext;
        const bool shown = (context >= 0 && context <= ItemSlot::Context::GuideItem) ||
                           IsAnyOf(context, {ItemSlot::Context::ShopItem, ItemSlot::Context::CraftingMaterial,
                                             ItemSlot::Context::VoidItem});
        int needed = 0;
        // The tutorial's player can do all that journey mode can, but is not taught it.
        if (!shown || player.difficulty != PlayerDifficultyID::Creative || TutorialLevel::Instance().Enabled ||
            !CreativeItemSacrificesCatalog::Instance().TryGetSacrificeCountCapToUnlockInfiniteItems(item.type,
                                                                                                    needed)) {
            return;
        }

        needed -= Main::LocalPlayerCreativeTracker().ItemSacrifices.GetSacrificeCount(item.type);
        if (needed > 0) {
            Add(Language::GetTextValue("CommonItemTooltip.CreativeSacrificeNeeded", needed), Kind::Research);
        }
    }

    void AddFooter() {
        if (item.expert) {
            Add(Language::GetTextValue("GameUI.Expert"));
        }
        if (item.rare == ItemRarityColor::Master) {
            Add(Language::GetTextValue("GameUI.Master"));
        }
        AddResearch();

        const std::string& notes = item.BestiaryNotes;
        if (notes.find_first_not_of(" \t\r\n") != std::string::npos) {
            for (size_t start = 0, end = 0; end != std::string::npos; start = end + 1) {
                end = notes.find('\n', start);
                Add(notes.substr(start, end - start));
            }
        }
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
