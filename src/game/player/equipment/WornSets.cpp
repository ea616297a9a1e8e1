// Recognises the worn set by the looks of its pieces, and gives its bonus and its text.

#include "content/ids/AchievementHelperID.h"
#include "content/ids/ArmorIDs.h"
#include "content/ids/BuffID.h"
#include "content/ids/ItemID.h"
#include "content/localization/GameCulture.h"
#include "content/localization/Language.h"
#include "game/achievements/AchievementsHelper.h"
#include "game/entities/Item.h"
#include "game/entities/Player.h"
#include "game/player/LocalOwner.h"
#include "game/player/equipment/SetAbilities.h"
#include "game/player/equipment/StatBonus.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/UserSettings.h"

namespace sod {
namespace {

using P = Player;
namespace Head = ArmorIDs::Head;
namespace Body = ArmorIDs::Body;
namespace Legs = ArmorIDs::Legs;

/// Pieces that may stand in for each other. With none listed, anything will do.
struct Pieces {
    // Filled from the front; the unused rest stays 0, and a 0 in the first place marks the whole
    // list as empty.
    std::array<int, 8> looks{};

    // The test for a positive look is needed because the unused entries are 0. Without it, a look
    // of 0 would be found among the seven zeros behind a single listed helmet, and the set would
    // count as worn without it.
    bool Accept(int look) const { return looks[0] == 0 || (look > 0 && std::ranges::count(looks, look) > 0); }
};

// One row of the set table. The three lists are tested separately, so pieces within a row mix
// freely: any listed head goes with any listed body and legs.
struct ArmorSet {
    std::string_view textKey;
    Pieces heads;
    Pieces bodies;
    Pieces legs;
    StatBonus bonus;
    // For effects that a StatBonus cannot express, such as multiplying a field or adding a timed
    // buff. It is null when the bonus says everything, so check it before the call.
    void (*ability)(Player&) = nullptr;
};

// Renewed on every update with the set on. The 18000 ticks would long outlast the armour, so
// UpdateArmorSets clears the buff once no set with this ability is worn. It recognises such sets
// by the address of this function.
void GrowLeafCrystal(Player& player) {
    player.AddBuff(BuffID::LeafCrystal, 18000);
}

void ReflectAllDamage(Player& player) {
    // Assigned, not added, so whatever value thorns had before is lost, even a larger one.
    player.thorns = 1;
}

void QuickenWhips(Player& player) {
    // A factor cannot be given through StatBonus, which only adds or replaces. A multiplier of 1
    // becomes about 0.87, so a use time of 30 would shrink to about 26.
    player.whipUseTimeMultiplier *= 0.86956525f;
}

void CoolDownBoosters(Player& player) {
    // The comparison yields 1 or 0, so the counter goes from 2 to 1 to 0 and stays there. As an
    // ability, this runs only while its set is worn.
    player.nebulaCD -= player.nebulaCD > 0;
}

void NoteBeeGunUse(Player& player) {
    // Holding the weapon is not enough; its use animation must be running. The event is reported
    // on each update for as long as that lasts, not once per use.
    if (player.itemAnimation > 0 && player.HeldItem().type == ItemID::BeeGun) {
        AchievementsHelper::HandleSpecialEvent(player, AchievementHelperID::Special::FedBigOwls);
    }
}

// The first fitting row wins, so order matters if two rows could fit the same pieces. Sets with
// the same text keep separate rows to stop mixing: an ebonwood helmet on a wood breastplate earns
// nothing. Rows may share pieces if another tells them apart, as the two beetle bodies do. Empty
// legs, as with the robes, accept anything, and the robes fill all eight places of their list. The
// third-tier rows also raise the second-tier flag. Named bonus fields must follow their order of
// declaration in StatBonus.
constexpr ArmorSet kSets[] = {
    {"ArmorSetBonus.Wood", {Head::WoodHelmet}, {Body::WoodBreastplate}, {Legs::WoodGreaves}, {.statDefense = 1}},
    {"ArmorSetBonus.Wood",
     {Head::EbonwoodHelmet},
     {Body::EbonwoodBreastplate},
     {Legs::EbonwoodGreaves},
     {.statDefense = 1}},
    {"ArmorSetBonus.Wood",
     {Head::RichMahoganyHelmet},
     {Body::RichMahoganyBreastplate},
     {Legs::RichMahoganyGreaves},
     {.statDefense = 1}},
    {"ArmorSetBonus.Wood",
     {Head::PearlwoodHelmet},
     {Body::PearlwoodBreastplate},
     {Legs::PearlwoodGreaves},
     {.statDefense = 1}},
    {"ArmorSetBonus.Wood",
     {Head::ShadewoodHelmet},
     {Body::ShadewoodBreastplate},
     {Legs::ShadewoodGreaves},
     {.statDefense = 1}},
    {"ArmorSetBonus.Wood",
     {Head::BorealWoodHelmet},
     {Body::BorealWoodBreastplate},
     {Legs::BorealWoodGreaves},
     {.statDefense = 1}},
    {"ArmorSetBonus.Wood",
     {Head::PalmWoodHelmet},
     {Body::PalmWoodBreastplate},
     {Legs::PalmWoodGreaves},
     {.statDefense = 1}},
    {"ArmorSetBonus.AshWood",
     {Head::AshWoodHelmet},
     {Body::AshWoodBreastplate},
     {Legs::AshWoodGreaves},
     {.flags = {&P::ashWoodBonus}}},
    {"ArmorSetBonus.MetalTier1",
     {Head::CopperHelmet},
     {Body::CopperChainmail},
     {Legs::CopperGreaves},
     {.statDefense = 2}},
    {"ArmorSetBonus.MetalTier1",
     {Head::IronHelmet, Head::AncientIronHelmet},
     {Body::IronChainmail},
     {Legs::IronGreaves},
     {.statDefense = 2}},
    {"ArmorSetBonus.MetalTier1", {Head::TinHelmet}, {Body::TinChainmail}, {Legs::TinGreaves}, {.statDefense = 2}},
    {"ArmorSetBonus.MetalTier2",
     {Head::SilverHelmet},
     {Body::SilverChainmail},
     {Legs::SilverGreaves},
     {.statDefense = 3}},
    {"ArmorSetBonus.MetalTier2",
     {Head::GoldHelmet, Head::AncientGoldHelmet},
     {Body::GoldChainmail},
     {Legs::GoldGreaves},
     {.statDefense = 3}},
    {"ArmorSetBonus.MetalTier2",
     {Head::TungstenHelmet},
     {Body::TungstenChainmail},
     {Legs::TungstenGreaves},
     {.statDefense = 3}},
    {"ArmorSetBonus.MetalTier2", {Head::LeadHelmet}, {Body::LeadChainmail}, {Legs::LeadGreaves}, {.statDefense = 3}},
    {"ArmorSetBonus.Platinum",
     {Head::PlatinumHelmet},
     {Body::PlatinumChainmail},
     {Legs::PlatinumGreaves},
     {.statDefense = 4}},
    {"ArmorSetBonus.Pumpkin",
     {Head::PumpkinHelmet},
     {Body::PumpkinBreastplate},
     {Legs::PumpkinLeggings},
     {.allDamage = 0.1f}},
    {"ArmorSetBonus.Gladiator",
     {Head::GladiatorHelmet},
     {Body::GladiatorBreastplate},
     {Legs::GladiatorLeggings},
     {.flags = {&P::noKnockback}}},
    {"ArmorSetBonus.Ninja", {Head::NinjaHood}, {Body::NinjaShirt}, {Legs::NinjaPants}, {.moveSpeed = 0.2f}},
    {"ArmorSetBonus.Fossil",
     {Head::FossilHelmet},
     {Body::FossilPlate},
     {Legs::FossilGreaves},
     {.flags = {&P::ammoCost80}}},
    {"ArmorSetBonus.Bone",
     {Head::NecroHelmet, Head::AncientNecroHelmet},
     {Body::NecroBreastplate},
     {Legs::NecroGreaves},
     {.rangedCrit = 10}},
    {"ArmorSetBonus.BeetleDefense",
     {Head::BeetleHelmet},
     {Body::BeetleShell},
     {Legs::BeetleLeggings},
     {.flags = {&P::beetleDefense}}},
    {"ArmorSetBonus.BeetleDamage",
     {Head::BeetleHelmet},
     {Body::BeetleScaleMail},
     {Legs::BeetleLeggings},
     {.flags = {&P::beetleOffense}}},
    {"ArmorSetBonus.Wizard",
     {Head::WizardHat},
     {Body::AmethystRobe, Body::TopazRobe, Body::SapphireRobe, Body::EmeraldRobe, Body::RubyRobe, Body::DiamondRobe,
      Body::GypsyRobe, Body::AmberRobe},
     {},
     {.magicCrit = 10}},
    {"ArmorSetBonus.MagicHat",
     {Head::MagicHat},
     {Body::AmethystRobe, Body::TopazRobe, Body::SapphireRobe, Body::EmeraldRobe, Body::RubyRobe, Body::DiamondRobe,
      Body::GypsyRobe, Body::AmberRobe},
     {},
     {.statManaMax2 = 60}},
    {"ArmorSetBonus.ShadowScale",
     {Head::ShadowHelmet, Head::AncientShadowHelmet},
     {Body::ShadowScalemail, Body::AncientShadowScalemail},
     {Legs::ShadowGreaves, Legs::AncientShadowGreaves},
     {.flags = {&P::shadowArmor}}},
    {"ArmorSetBonus.Crimson",
     {Head::CrimsonHelmet},
     {Body::CrimsonScalemail},
     {Legs::CrimsonGreaves},
     {.flags = {&P::crimsonRegen}}},
    {"ArmorSetBonus.SpectreHealing",
     {Head::SpectreHood},
     {Body::SpectreRobe},
     {Legs::SpectrePants},
     {.magicDamage = -0.4f, .flags = {&P::ghostHeal}}},
    {"ArmorSetBonus.SpectreDamage",
     {Head::SpectreMask},
     {Body::SpectreRobe},
     {Legs::SpectrePants},
     {.flags = {&P::ghostHurt}}},
    {"ArmorSetBonus.Meteor",
     {Head::MeteorHelmet},
     {Body::MeteorSuit},
     {Legs::MeteorLeggings},
     {.flags = {&P::spaceGun}}},
    {"ArmorSetBonus.Frost",
     {Head::FrostHelmet},
     {Body::FrostBreastplate},
     {Legs::FrostLeggings},
     {.meleeDamage = 0.1f, .rangedDamage = 0.1f, .flags = {&P::frostBurn}}},
    {"ArmorSetBonus.Jungle",
     {Head::JungleHat, Head::AncientCobaltHelmet},
     {Body::JungleShirt, Body::AncientCobaltBreastplate},
     {Legs::JunglePants, Legs::AncientCobaltLeggings},
     {.manaCost = -0.16f}},
    {"ArmorSetBonus.Molten",
     {Head::MoltenHelmet},
     {Body::MoltenBreastplate},
     {Legs::MoltenGreaves},
     {.meleeDamage = 0.1f, .immunities = {BuffID::OnFire}}},
    {"ArmorSetBonus.Snow",
     {Head::EskimoHood, Head::PinkEskimoHood},
     {Body::EskimoCoat, Body::PinkEskimoCoat},
     {Legs::EskimoPants, Legs::PinkEskimoPants},
     {.immunities = {BuffID::Chilled, BuffID::Frozen}}},
    {"ArmorSetBonus.Mining",
     {Head::MiningHelmet, Head::UltraBrightHelmet},
     {Body::MiningShirt},
     {Legs::MiningPants},
     {.pickSpeed = -0.1f}},
    {"ArmorSetBonus.ChlorophyteMelee",
     {Head::ChlorophyteMask},
     {Body::ChlorophytePlateMail},
     {Legs::ChlorophyteGreaves},
     {.endurance = 0.05f},
     GrowLeafCrystal},
    {"ArmorSetBonus.Chlorophyte",
     {Head::ChlorophyteHelmet, Head::ChlorophyteHeadgear},
     {Body::ChlorophytePlateMail},
     {Legs::ChlorophyteGreaves},
     {},
     GrowLeafCrystal},
    {"ArmorSetBonus.Angler",
     {Head::AnglerHat},
     {Body::AnglerVest},
     {Legs::AnglerPants},
     {.flags = {&P::anglerSetSpawnReduction}}},
    {"ArmorSetBonus.Cactus",
     {Head::CactusHelmet},
     {Body::CactusBreastplate},
     {Legs::CactusLeggings},
     {.flags = {&P::cactusThorns}}},
    {"ArmorSetBonus.Turtle",
     {Head::TurtleHelmet},
     {Body::TurtleScaleMail},
     {Legs::TurtleLeggings},
     {.endurance = 0.15f, .flags = {&P::turtleThorns}},
     ReflectAllDamage},
    {"ArmorSetBonus.CobaltRanged",
     {Head::CobaltMask},
     {Body::CobaltBreastplate},
     {Legs::CobaltLeggings},
     {.flags = {&P::ammoCost80}}},
    {"ArmorSetBonus.CobaltMelee",
     {Head::CobaltHelmet},
     {Body::CobaltBreastplate},
     {Legs::CobaltLeggings},
     {.meleeSpeed = 0.15f}},
    {"ArmorSetBonus.CobaltCaster",
     {Head::CobaltHat},
     {Body::CobaltBreastplate},
     {Legs::CobaltLeggings},
     {.manaCost = -0.14f}},
    {"ArmorSetBonus.MythrilRanged",
     {Head::MythrilHat},
     {Body::MythrilChainmail},
     {Legs::MythrilGreaves},
     {.flags = {&P::ammoCost80}}},
    {"ArmorSetBonus.MythrilMelee",
     {Head::MythrilHelmet},
     {Body::MythrilChainmail},
     {Legs::MythrilGreaves},
     {.meleeCrit = 10}},
    {"ArmorSetBonus.MythrilCaster",
     {Head::MythrilHood},
     {Body::MythrilChainmail},
     {Legs::MythrilGreaves},
     {.manaCost = -0.17f}},
    {"ArmorSetBonus.AdamantiteRanged",
     {Head::AdamantiteMask},
     {Body::AdamantiteBreastplate},
     {Legs::AdamantiteLeggings},
     {.flags = {&P::ammoCost75}}},
    {"ArmorSetBonus.AdamantiteMelee",
     {Head::AdamantiteHelmet},
     {Body::AdamantiteBreastplate},
     {Legs::AdamantiteLeggings},
     {.meleeSpeed = 0.2f, .moveSpeed = 0.2f}},
    {"ArmorSetBonus.AdamantiteCaster",
     {Head::AdamantiteHeadgear},
     {Body::AdamantiteBreastplate},
     {Legs::AdamantiteLeggings},
     {.manaCost = -0.19f}},
    {"ArmorSetBonus.Palladium",
     {Head::PalladiumMask, Head::PalladiumHelmet, Head::PalladiumHeadgear},
     {Body::PalladiumBreastplate},
     {Legs::PalladiumLeggings},
     {.flags = {&P::onHitRegen}}},
    {"ArmorSetBonus.Orichalcum",
     {Head::OrichalcumMask, Head::OrichalcumHelmet, Head::OrichalcumHeadgear},
     {Body::OrichalcumBreastplate},
     {Legs::OrichalcumLeggings},
     {.flags = {&P::onHitPetal}}},
    {"ArmorSetBonus.Titanium",
     {Head::TitaniumMask, Head::TitaniumHelmet, Head::TitaniumHeadgear},
     {Body::TitaniumBreastplate},
     {Legs::TitaniumLeggings},
     {.flags = {&P::onHitTitaniumStorm}}},
    {"ArmorSetBonus.Hallowed",
     {Head::HallowedHelmet, Head::HallowedHeadgear, Head::HallowedMask, Head::AncientHallowedMask,
      Head::AncientHallowedHelmet, Head::AncientHallowedHeadgear},
     {Body::HallowedPlateMail, Body::AncientHallowedPlateMail},
     {Legs::HallowedGreaves, Legs::AncientHallowedGreaves},
     {.flags = {&P::onHitDodge}}},
    {"ArmorSetBonus.HallowedSummoner",
     {Head::HallowedHood, Head::AncientHallowedHood},
     {Body::HallowedPlateMail, Body::AncientHallowedPlateMail},
     {Legs::HallowedGreaves, Legs::AncientHallowedGreaves},
     {.maxMinions = 2, .flags = {&P::onHitDodge}}},
    {"ArmorSetBonus.CrystalNinja",
     {Head::CrystalNinjaHelmet},
     {Body::CrystalNinjaChestplate},
     {Legs::CrystalNinjaLeggings},
     {.allCrit = 10, .allDamage = 0.1f, .dashType = 5}},
    {"ArmorSetBonus.Tiki",
     {Head::TikiMask},
     {Body::TikiShirt},
     {Legs::TikiPants},
     {.maxMinions = 1, .whipRangeMultiplier = 0.2f}},
    {"ArmorSetBonus.Spooky",
     {Head::SpookyHelmet},
     {Body::SpookyBreastplate},
     {Legs::SpookyLeggings},
     {.minionDamage = 0.25f}},
    {"ArmorSetBonus.Bee",
     {Head::BeeHeadgear},
     {Body::BeeBreastplate},
     {Legs::BeeGreaves},
     {.minionDamage = 0.1f},
     NoteBeeGunUse},
    {"ArmorSetBonus.Spider",
     {Head::SpiderMask},
     {Body::SpiderBreastplate},
     {Legs::SpiderGreaves},
     {.minionDamage = 0.12f}},
    {"ArmorSetBonus.Solar",
     {Head::SolarFlareHelmet},
     {Body::SolarFlareBreastplate},
     {Legs::SolarFlareLeggings},
     {.endurance = 0.12f, .flags = {&P::setSolar}}},
    {"ArmorSetBonus.Vortex",
     {Head::VortexHelmet},
     {Body::VortexBreastplate},
     {Legs::VortexLeggings},
     {.flags = {&P::setVortex}}},
    {"ArmorSetBonus.Nebula",
     {Head::NebulaHelmet},
     {Body::NebulaBreastplate},
     {Legs::NebulaLeggings},
     {.flags = {&P::setNebula}},
     CoolDownBoosters},
    {"ArmorSetBonus.Stardust",
     {Head::StardustHelmet},
     {Body::StardustPlate},
     {Legs::StardustLeggings},
     {.flags = {&P::setStardust}}},
    {"ArmorSetBonus.Forbidden",
     {Head::AncientBattleArmor},
     {Body::AncientBattleArmor},
     {Legs::AncientBattleArmor},
     {.flags = {&P::setForbidden}}},
    {"ArmorSetBonus.SquireTier2",
     {Head::SquireGreatHelm},
     {Body::SquirePlating},
     {Legs::SquireGreaves},
     {.maxTurrets = 1, .flags = {&P::setSquireT2}}},
    {"ArmorSetBonus.ApprenticeTier2",
     {Head::ApprenticeHat},
     {Body::ApprenticeRobe},
     {Legs::ApprenticeTrousers},
     {.maxTurrets = 1, .flags = {&P::setApprenticeT2}}},
    {"ArmorSetBonus.HuntressTier2",
     {Head::HuntressWig},
     {Body::HuntressJerkin},
     {Legs::HuntressPantsMale, Legs::HuntressPantsFemale},
     {.maxTurrets = 1, .flags = {&P::setHuntressT2}}},
    {"ArmorSetBonus.MonkTier2",
     {Head::MonkBrows},
     {Body::MonkShirt},
     {Legs::MonkPants},
     {.maxTurrets = 1, .flags = {&P::setMonkT2}}},
    {"ArmorSetBonus.SquireTier3",
     {Head::ValhallaKnight},
     {Body::ValhallaKnight},
     {Legs::ValhallaKnight},
     {.maxTurrets = 1, .flags = {&P::setSquireT3, &P::setSquireT2}}},
    {"ArmorSetBonus.ApprenticeTier3",
     {Head::ApprenticeDark},
     {Body::ApprenticeDark},
     {Legs::ApprenticeDark},
     {.maxTurrets = 1, .flags = {&P::setApprenticeT3, &P::setApprenticeT2}}},
    {"ArmorSetBonus.HuntressTier3",
     {Head::RedRidingHuntress},
     {Body::RedRidingHuntress},
     {Legs::RedRidingHuntress, Legs::RedRidingHuntress_Male},
     {.maxTurrets = 1, .flags = {&P::setHuntressT3, &P::setHuntressT2}}},
    {"ArmorSetBonus.MonkTier3",
     {Head::ShinobiInfiltrator},
     {Body::ShinobiInfiltrator},
     {Legs::ShinobiInfiltrator},
     {.maxTurrets = 1, .flags = {&P::setMonkT3, &P::setMonkT2}}},
    {"ArmorSetBonus.ObsidianOutlaw",
     {Head::ObsidianOutlawHat},
     {Body::ObsidianLongcoat},
     {Legs::ObsidianPants},
     {.minionDamage = 0.15f, .whipRangeMultiplier = 0.3f},
     QuickenWhips},
    {"ArmorSetBonus.Shroomite",
     {Head::ShroomiteHeadgear, Head::ShroomiteMask, Head::ShroomiteHelmet},
     {Body::ShroomiteBreastplate},
     {Legs::ShroomiteLeggings},
     {.flags = {&P::shroomiteStealth}}},
};

// Compares the looks held in head, body and legs, not the item types. The result points into the
// constant table, so it stays valid and must not be freed; it is null when no row fits.
const ArmorSet* FindWornSet(const Player& player) {
    const auto* set = std::ranges::find_if(kSets, [&](const ArmorSet& candidate) {
        // All three parts must accept. A wizard hat with a listed robe passes with any legs, since
        // that row lists none.
        return candidate.heads.Accept(player.head) && candidate.bodies.Accept(player.body) &&
               candidate.legs.Accept(player.legs);
    });
    // The search reports failure as the end of the table, which must not be read as a row; callers
    // get null instead.
    return set == std::end(kSets) ? nullptr : set;
}

/// The sets whose ability is on a double tap name the key in their text.
std::string AbilityKeyOf(const Player& player) {
    // The flags tested here are raised by the set's bonus, so ask only after that has been
    // applied. An empty result means that the text has no key to fill in.
    if (!player.setVortex && !player.setStardust && !player.setForbidden) {
        return {};
    }
    // This is the text key for the name of the button, not the name itself; GetArmourSetId looks
    // it up in the active language. It follows the player's setting for reversed up and down.
    return Main::ReversedUpDownArmorSetBonuses() ? "Key.UP" : "Key.DOWN";
}

} // namespace

// Finds the worn set, applies its bonus, makes its text and runs its ability, in that order. What
// follows runs with or without a set, so that effects left over from armour just taken off can
// end. The int parameter is not used.
void Player::UpdateArmorSets(int) {
    // The buffs of these sets have read last tick's values by now.
    beetleDefense = beetleOffense = setSolar = false;

    const ArmorSet* set = FindWornSet(*this);
    if (set == nullptr) {
        // Otherwise the text of the set worn before would stay on the player.
        setBonus.clear();
    } else {
        // Must come before the text is made, because AbilityKeyOf reads flags that this raises.
        // With the Vortex set, asking earlier could miss setVortex and leave the key out of the
        // text.
        set->bonus.ApplyTo(*this);
        setBonus = GetArmourSetId(std::string(set->textKey), AbilityKeyOf(*this));
        // Runs after the bonus, so an ability that assigns or multiplies a field works on the
        // value with the bonus already in it.
        if (set->ability != nullptr) {
            set->ability(*this);
        }
    }

    // Comparing the ability covers both chlorophyte rows without naming them, and any further row
    // that uses GrowLeafCrystal. Changing from one of these sets to the other therefore keeps the
    // buff.
    if (crystalLeaf && (set == nullptr || set->ability != GrowLeafCrystal)) {
        ClearBuff(BuffID::LeafCrystal);
    }
    // Can only switch the stealth off, never on: it ends in the first update in which setVortex is
    // not raised. It has to stand after the bonus, which raises that flag.
    vortexStealthActive &= setVortex;
    // These four are called whichever set is worn, or none, and after the bonus has settled the
    // flags for this update.
    UpdateBeetleSet(*this);
    UpdateSolarSet(*this);
    UpdateStardustSet(*this);
    UpdateForbiddenSet(*this);
    ApplyArmorSoundAndDustChanges();
}

// Gives the translated text of a set and remembers the last one, since the same text is asked for
// update after update. One result is kept for the whole program, not one per player.
std::string Player::GetArmourSetId(const std::string& textKey, const std::string& formatKey) const {
    static const GameCulture* lastArmourCulture = nullptr;
    static std::string lastId;
    static std::string lastFormatId;
    static std::string lastResult;
    // Stands before the cache, so other players get an empty text and cannot push out the local
    // player's entry.
    if (!IsLocalPlayer(*this)) {
        return {};
    }
    // A change in any of the three makes a new text: another language, another set, or another
    // button. Reversing up and down turns "Key.DOWN" into "Key.UP", so the text follows that
    // setting without further notice. The culture is compared by address.
    if (lastArmourCulture != &Language::ActiveCulture() || lastId != textKey || lastFormatId != formatKey) {
        lastArmourCulture = &Language::ActiveCulture();
        lastId = textKey;
        lastFormatId = formatKey;
        // With a button key there are two lookups: the button's name is translated first and then
        // handed to the set's text as its argument.
        lastResult = formatKey.empty() ? Language::GetTextValue(textKey)
                                       : Language::GetTextValue(textKey, Language::GetTextValue(formatKey));
    }
    return lastResult;
}

// Goes by what the player appears to wear, independently of FindWornSet. Necro pieces in the
// social slots over other armour raise boneArmor here, though the Bone set's critical chance is
// not given for them.
void Player::ApplyArmorSoundAndDustChanges() {
    // In werewolf form the armour is not what is seen, so neither flag is touched, unless hideWolf
    // hides that form.
    if ((wereWolf || forceWerewolf) && !hideWolf) {
        return;
    }
    // Picks the look that shows in a slot. The social item lies SupportedSlotSets places further
    // on in the same array and wins if it has a look; a negative one means it has none, and the
    // worn item's is taken. With a social headSlot of -1 over a frost helmet, the frost helmet
    // counts. The second parameter is a pointer to the Item field for that body part.
    const auto shown = [this](int slot, auto look) {
        const int social = armor[slot + SupportedSlotSets].*look;
        return social >= 0 ? social : armor[slot].*look;
    };
    const int shownHead = shown(0, &Item::headSlot);
    const int shownBody = shown(1, &Item::bodySlot);
    const int shownLegs = shown(2, &Item::legSlot);
    // Only ever raises the flag, so a value set earlier in the update survives a mismatch here.
    // Both necro helmets count, as they do in the Bone row, so the two places should be changed
    // together.
    boneArmor |= (shownHead == Head::NecroHelmet || shownHead == Head::AncientNecroHelmet) &&
                 shownBody == Body::NecroBreastplate && shownLegs == Legs::NecroGreaves;
    // The same three pieces as in the Frost row, but tested on the shown looks. A social hat over
    // the frost helmet therefore makes this test fail, whatever is worn beneath.
    frostArmor |=
        shownHead == Head::FrostHelmet && shownBody == Body::FrostBreastplate && shownLegs == Legs::FrostLeggings;
}

} // namespace sod
