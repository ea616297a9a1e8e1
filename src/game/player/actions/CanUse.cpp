// Every restriction on starting to use an item.
#include "base/utils/AnyOf.h"
#include "content/ids/ItemSets.h"
#include "content/ids/ItemUseIDs.h"
#include "content/ids/Limits.h"
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileSets.h"
#include "content/ids/TileID.h"
#include "game/entities/NPC.h"
#include "game/entities/Player.h"
#include "game/entities/Projectile.h"
#include "game/entities/ProjectilePool.h"
#include "game/entities/views/Common.h"
#include "game/events/SiegeEvent.h"
#include "game/player/LocalOwner.h"
#include "game/player/actions/EventItems.h"
#include "game/player/actions/ItemUse.h"
#include "game/player/actions/SpecialTools.h"
#include "game/player/actions/Supplies.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileSize.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldTime.h"
#include "game/time/Seasons.h"
#include "game/world/collision/SolidQueries.h"
#include "game/world/editing/KillTile.h"
#include "game/world/editing/TileEdits.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tiles/Tile.h"
#include "game/world/wiring/WiresUI.h"

namespace sod {
namespace {

/// What rules look at: the full check has side effects, while the light one only asks.
enum class Check { Full, Light };

// Goes through the whole pool and counts the active projectiles of one type that belong to this
// player. With skipRetracting, those already on their way back are left out.
int CountShots(const Player& player, int type, bool skipRetracting = false) {
    constexpr float kRetracting = 2;
    int count = 0;
    for (int slot = 0; slot < Main::maxProjectiles; ++slot) {
        const Projectile& projectile = Main::projectile[slot];
        if (projectile.active && projectile.owner == player.whoAmI && projectile.type == type &&
            !(skipRetracting && CommonView{projectile}.phase() == kRetracting)) {
            ++count;
        }
    }
    return count;
}

/// Boomerangs and hooks must come back before they fly again. Every machine asks this of every player.
bool EarlierThrowsAllow(const Player& player, const Item& item, Check check) {
    const int type = item.shoot;
    // One at a time: a second throw has to wait until the first projectile is gone.
    if (IsAnyOf(type, {ProjectileID::EnchantedBoomerang, ProjectileID::Flamarang, ProjectileID::ThornChakram,
                       ProjectileID::WoodenBoomerang, ProjectileID::IceBoomerang, ProjectileID::BloodyMachete,
                       ProjectileID::FruitcakeChakram, ProjectileID::Anchor, ProjectileID::FlyingKnife,
                       ProjectileID::BouncingShield, ProjectileID::Shroomerang, ProjectileID::CombatWrench})) {
        return CountShots(player, type) == 0;
    }
    // Hooks that are retracting do not count, so a new one may be fired while the old one is still
    // coming back.
    if (IsAnyOf(type, {ProjectileID::Hook, ProjectileID::IvyWhip, ProjectileID::GemHookAmethyst,
                       ProjectileID::GemHookTopaz, ProjectileID::GemHookSapphire, ProjectileID::GemHookEmerald,
                       ProjectileID::GemHookRuby, ProjectileID::GemHookDiamond, ProjectileID::BatHook,
                       ProjectileID::CandyCaneHook, ProjectileID::FishHook})) {
        return CountShots(player, type, true) == 0;
    }
    switch (type) {
    case ProjectileID::LightDisc:
        // The full check has a fixed limit, while the light one goes by the size of the stack.
        // With two discs in the stack and two in the air, the light check refuses.
        return CountShots(player, type) < (check == Check::Full ? 6 : item.stack);
    case ProjectileID::Bananarang:
        return CountShots(player, type) < (check == Check::Full ? 10 : item.stack);
    case ProjectileID::Trimarang:
        // The limit of three applies in the full check only.
        return check == Check::Light || CountShots(player, type) < 3;
    case ProjectileID::ChristmasHook:
        return CountShots(player, type, true) < 3;
    default:
        return true;
    }
}

bool HasPaint(const Player& player, Check check) {
    return FindSupply(player, [&](const Item& item) {
               // The full check accepts paint or a coating, whereas the light check looks for
               // paint alone.
               return check == Check::Full ? item.PaintOrCoating() : item.paint != 0;
           }) != nullptr;
}

/// The rules that both checks share. A wand with its material overrides the refusals before it.
bool CommonRulesAllow(Player& player, const Item& item, bool canUse, Check check) {
    // The heart is refused once the extra accessory slot is there, and also outside expert mode.
    // Only the full check asks this.
    if (check == Check::Full && item.type == ItemID::DemonHeart && (player.extraAccessory || !Main::expertMode())) {
        canUse = false;
    }
    if (player.pulley && (item.fishingPole > 0 || (check == Check::Full && ItemID::Sets::IsAKite[item.type]))) {
        canUse = false;
    }
    if (player.wet && IsAnyOf(item.shoot, {ProjectileID::BallofFire, ProjectileID::Flamelash, ProjectileID::Flames})) {
        canUse = false;
    }
    if (item.makeNPC > 0 && !NPC::CanReleaseNPCs(player.whoAmI)) {
        canUse = false;
    }
    if (IsAnyOf(item.type, {ItemID::Paintbrush, ItemID::PaintRoller}) && !HasPaint(player, check)) {
        canUse = false;
    }
    // For a tile wand the result is replaced, not combined: carrying the material is enough, even
    // if a rule above refused or noItems is set. Rules that must bind wands too belong after this
    // line.
    canUse = item.tileWand > 0 ? FindCarried(player, item.tileWand) != nullptr : canUse && !player.noItems;
    // These two rules hold for wands as well. A potion is refused as long as any potion delay is
    // left.
    return canUse && EarlierThrowsAllow(player, item, check) && !(item.potion && player.potionDelay > 0);
}

bool WiringAndDroneAllow(const Player& player, const Item& item) {
    constexpr int kWiresAndActuator = 0x1F;
    // At least one of the five low bits of the tool mode must be set, or the kite would have
    // nothing to place or cut. Other bits do not count towards this.
    if (item.type == ItemID::WireKite && (static_cast<int>(WiresUI::Settings::ToolMode()) & kWiresAndActuator) == 0) {
        return false;
    }
    if (IsAnyOf(item.type, {ItemID::WireKite, ItemID::MulticolorWrench}) && player.wireOperationsCooldown > 0) {
        return false;
    }
    // A second drone is refused while the player still owns one.
    return item.type != ItemID::VaskelsDrone || player.ownedProjectileCounts[ProjectileID::VaskelsDrone] == 0;
}

// Applies to items that shoot a siege turret, and lets others through. The index into the set
// needs a real projectile type, so a shoot value of 0 or less is sorted out first.
bool SentryRulesAllow(Player& player, const Item& item) {
    if (item.shoot <= 0 || !ProjectileID::Sets::IsASiegeTurret[item.shoot]) {
        return true;
    }
    // Siege turrets are locked until the player has beaten the event at some difficulty, except
    // while it is running.
    if (!player.downedSiegeEventAnyDifficulty && !SiegeEvent::Ongoing) {
        return false;
    }
    // The resting spot is worked out only on the owner's machine, and other machines accept the
    // use without checking the place.
    if (!IsLocalPlayer(player)) {
        return true;
    }

    int spotX = 0;
    int spotY = 0;
    int pushUp = 0;
    player.FindSentryRestingSpot(item.shoot, spotX, spotY, pushUp);
    const bool aura =
        item.shoot >= ProjectileID::SiegeLightningAuraT1 && item.shoot <= ProjectileID::SiegeLightningAuraT3;
    // Overlap with another sentry matters only while the event is running.
    if (SiegeEvent::Ongoing && Player::WouldSpotOverlapWithSentry(spotX, spotY, aura)) {
        return false;
    }
    const int x = spotX / kTileSize;
    const int y = spotY / kTileSize;
    // The spot is now in cells. An aura needs the three cells above it free, y - 3 to y - 1, while
    // other turrets need only the nearest one, y - 1.
    return aura ? !Collision::SolidTiles(x, x, y - 3, y - 1) : !WorldGen::SolidTile(x, y - 1);
}

// Checks only time, place and world progress. Whether the boss is already there is left to
// SummonItemCheck, and items not listed here pass.
bool IsTimeAndPlaceForSummon(const Player& player, int itemType) {
    switch (itemType) {
    case ItemID::SuspiciousLookingEye:
    case ItemID::MechanicalEye:
    case ItemID::MechanicalWorm:
    case ItemID::MechanicalSkull:
        return !Main::IsItDay();
    case ItemID::WormFood:
        return player.ZoneCorrupt();
    case ItemID::Abeemination:
        return player.ZoneJungle();
    case ItemID::DeerThing:
        return player.ZoneSnow();
    case ItemID::PumpkinMoonMedallion:
    case ItemID::NaughtyPresent:
        // These moons need night, and none of the moons or the siege may be running already, so
        // two such events cannot be started on top of each other.
        return !Main::dayTime && !Main::pumpkinMoon && !Main::snowMoon && !SiegeEvent::Ongoing;
    case ItemID::SolarTablet:
        return Main::dayTime && !Main::eclipse && Main::hardMode;
    case ItemID::BloodMoonStarter:
        return Main::CanStartBloodMoon();
    case ItemID::CelestialSigil:
        return NPC::downedGolemBoss && Main::hardMode && !NPC::AnyDanger() && !NPC::AnyoneNearCultists();
    default:
        return true;
    }
}

Point MouseCell(const Player& player) {
    // With reversed gravity the view is upside down, so the height is counted from the other edge:
    // on a screen 1080 high, a mouse Y of 200 becomes 880.
    const int fromTop = player.gravDir == -1 ? Main::screenHeight() - Main::mouseY() : Main::mouseY();
    return {ToInt(Main::screenPosition().X + Main::mouseX()) / kTileSize,
            ToInt(Main::screenPosition().Y + fromTop) / kTileSize};
}

bool MouseTargetAllows(const Item& item, Tile target) {
    if (item.shoot == ProjectileID::DirtBall && !ItemCheck_IsValidDirtRodTarget(target)) {
        return false;
    }
    // Items without the extractinator flag pass here. Those with it need the mouse on an active
    // tile of one of the two machines.
    return !item.chlorophyteExtractinatorConsumable ||
           (target.active() && IsAnyOf(target.type(), {TileID::Extractinator, TileID::ChlorophyteExtractinator}));
}

bool LiftDirt(Point cell) {
    WorldGen::KillTile(cell.X, cell.Y, false, false, true);
    // The tile may withstand the attempt, so the cell is looked at again afterwards. Only a real
    // removal is reported, and a failed one refuses the use.
    if (Main::tile(cell.X, cell.Y).active()) {
        return false;
    }
    ReportTileEdit(TileEdit::KillTileNoItem, cell.X, cell.Y);
    return true;
}

} // namespace

// The full check runs as the use begins and may change things: it can pay mana and lift a dirt
// tile. The order of the steps therefore matters, and a new rule that only asks should come before
// those that act.
bool Player::ItemCheck_CheckCanUse(Item& sItem) {
    const Point mouse = MouseCell(*this);
    bool canUse = WiringAndDroneAllow(*this, sItem) && CheckSiegeCrystalPaymentLock(*this, sItem) &&
                  SentryRulesAllow(*this, sItem);
    // The verdict so far is passed in instead of being combined afterwards, because a wand with
    // its material may overturn it.
    canUse = CommonRulesAllow(*this, sItem, canUse, Check::Full);
    if (sItem.mana > 0) {
        // The payment stands last in the chain, so no mana is taken when an earlier rule has
        // refused or the player is silenced.
        canUse = canUse && !silence && ItemCheck_PayMana(sItem, true);
    }
    canUse = canUse && IsTimeAndPlaceForSummon(*this, sItem.type) && SummonItemCheck(sItem);
    // The mouse position means something only for the player at this machine.
    if (IsLocalPlayer(*this)) {
        canUse = canUse && MouseTargetAllows(sItem, Main::tile(mouse.X, mouse.Y));
    }
    if (sItem.fishingPole > 0) {
        canUse = ItemCheck_CheckFishingBobbers(*this, canUse);
    }
    if (ItemID::Sets::HasAProjectileThatHasAUsabilityCheck[sItem.type]) {
        canUse = ItemCheck_CheckUsabilityOfProjectiles(*this, canUse);
    }
    // Lifting removes a tile from the world, so it waits until the rules above have agreed and
    // happens only on the owner's machine.
    if (canUse && sItem.shoot == ProjectileID::DirtBall && IsLocalPlayer(*this)) {
        canUse = LiftDirt(mouse);
    }
    return canUse && HasAmmo(sItem, true);
}

// The light check pays no mana and lifts no dirt, but it does write to the player: it moves a
// requested alternate use on to its used state, which ItemCheck_PayMana reads later, and resets
// the rotation for items that shoot nothing.
bool Player::CanUseItem() {
    const Item& item = HeldItem();
    if (altFunctionUse == ItemAlternativeFunctionID::ShouldBeActivated) {
        altFunctionUse = ItemAlternativeFunctionID::ActivatedAndUsed;
    }
    if (item.shoot == ProjectileID::None) {
        itemRotation = 0;
    }

    if (!CommonRulesAllow(*this, item, true, Check::Light) || (item.fishingPole > 0 && HasBobberOut(*this))) {
        return false;
    }
    // With manaFlower a low stock is no obstacle, since paying can call QuickMana first. The space
    // gun is exempt while the player's spaceGun flag is set.
    const bool needsNoStock = (item.type == ItemID::SpaceGun && spaceGun) || manaFlower;
    if (item.mana > 0 && (silence || (!needsNoStock && statMana < ToInt(manaCost * item.mana)))) {
        return false;
    }
    return HasAmmo(item, true);
}

// The canUse argument comes back only for items that need no ammo. For the others the answer
// depends on the supply alone, so the callers pass true and combine the result themselves.
bool Player::HasAmmo(const Item& sItem, bool canUse) const {
    if (sItem.useAmmo <= 0) {
        return canUse;
    }
    return FindSupply(*this, [&](const Item& item) { return item.ammo == sItem.useAmmo; }) != nullptr;
}

bool Player::SummonItemCheck(const Item& item) const {
    // An item may have several rows, and any one of its bosses being alive refuses it. The
    // mechanical eye has two, so it stays blocked until both are gone. Items without a row pass.
    static constexpr std::pair<int, int> kBosses[] = {{ItemID::SuspiciousLookingEye, NPCID::VazarUdivora},
                                                      {ItemID::WormFood, NPCID::EaterofWorldsHead},
                                                      {ItemID::SlimeCrown, NPCID::KingSlime},
                                                      {ItemID::MechanicalEye, NPCID::Zazirurad},
                                                      {ItemID::MechanicalEye, NPCID::Doderevudi},
                                                      {ItemID::MechanicalWorm, NPCID::TheDestroyer},
                                                      {ItemID::MechanicalSkull, NPCID::ZirarozodUdore},
                                                      {ItemID::Abeemination, NPCID::QueenBee},
                                                      {ItemID::BloodySpine, NPCID::ZezavorEzavovi},
                                                      {ItemID::QueenSlimeCrystal, NPCID::QueenSlimeBoss},
                                                      {ItemID::DeerThing, NPCID::Ruruzediv}};
    return std::ranges::none_of(kBosses,
                                [&](const auto& boss) { return boss.first == item.type && NPC::AnyNPCs(boss.second); });
}

bool IsScopeActive(const Player& player) {
    return IsAnyOf(player.HeldItem().type, {ItemID::SniperRifle, ItemID::Binoculars}) || player.scope;
}

// The price is 10 crystals for a siege tower item and 0 for anything else. The zero lets other
// items through the payment lock and makes the payment loop do nothing.
int GetRequiredSiegeCrystalsToUse(const Item& item) {
    return IsAnyOf(item.type, {ItemID::SiegeFlameburstTowerT1Popper, ItemID::SiegeFlameburstTowerT2Popper,
                               ItemID::SiegeFlameburstTowerT3Popper, ItemID::SiegeBallistraTowerT1Popper,
                               ItemID::SiegeBallistraTowerT2Popper, ItemID::SiegeBallistraTowerT3Popper,
                               ItemID::SiegeLightningAuraT1Popper, ItemID::SiegeLightningAuraT2Popper,
                               ItemID::SiegeLightningAuraT3Popper, ItemID::SiegeExplosiveTrapT1Popper,
                               ItemID::SiegeExplosiveTrapT2Popper, ItemID::SiegeExplosiveTrapT3Popper})
               ? 10
               : 0;
}

bool CheckSiegeCrystalPaymentLock(const Player& player, const Item& item) {
    const int price = GetRequiredSiegeCrystalsToUse(item);
    // Crystals are demanded only while the event is running. Outside it the lock is open, whatever
    // the player carries.
    return !SiegeEvent::Ongoing || player.CountItem(ItemID::SiegeEnergyCrystal, price) >= price;
}

void PaySiegeCrystalsBeforeUse(Player& player, const Item& item) {
    // Crystals are consumed one per call, so a tower item takes ten calls.
    for (int owed = GetRequiredSiegeCrystalsToUse(item); owed > 0; --owed) {
        player.ConsumeItem(ItemID::SiegeEnergyCrystal, true);
    }
}

bool ItemCheck_CheckUsabilityOfProjectiles(const Player& player, bool canUse) {
    // The calls share the local canUse, so a later projectile sees what an earlier one decided,
    // and the final value is returned.
    ForEachProjectileOf(player, [&](Projectile& projectile) { projectile.CheckUsability(player, canUse); });
    return canUse;
}

bool Player::ItemCheck_PayMana(Item& sItem, bool canUse) {
    // These items are not charged here, and the verdict passes through unchanged.
    if (sItem.type == ItemID::MedusaHead || IsPoweredBySpaceSuit(*this, sItem)) {
        return canUse;
    }
    const bool alternate = altFunctionUse == ItemAlternativeFunctionID::ActivatedAndUsed;
    // The book staff costs double on its alternate use: with a mana value of 10 and a manaCost of
    // 1, that is 20.
    const int cost = ToInt(sItem.mana * (alternate && sItem.type == ItemID::BookStaff ? 2 : 1) * manaCost);
    const bool givesOrders =
        alternate && sItem.shoot > 0 &&
        (ProjectileID::Sets::TurretFeature[sItem.shoot] || ProjectileID::Sets::MinionTargettingFeature[sItem.shoot]);
    // Deferred items must still have the mana, but it is not taken here. This covers alternate
    // uses that direct a turret or minion, and two weapons named by type.
    const bool deferred = givesOrders || IsAnyOf(sItem.type, {ItemID::LaserMachinegun, ItemID::SoulDrain});

    if (statMana < cost && manaFlower) {
        QuickMana();
    }
    // The stock is compared again because QuickMana may have had nothing to drink or may not have
    // restored enough.
    if (statMana < cost) {
        return false;
    }
    if (!deferred) {
        statMana -= cost;
    }
    return canUse;
}

// Tests for mana and takes it only when pay is set. Even a mere test can use up a potion through
// QuickMana unless blockQuickMana is set. Nothing is deducted on failure.
bool Player::CheckMana(int amount, bool pay, bool blockQuickMana) {
    const int cost = ToInt(amount * manaCost);
    if (statMana < cost && manaFlower && !blockQuickMana) {
        QuickMana();
    }
    if (statMana < cost) {
        return false;
    }
    if (pay) {
        statMana -= cost;
    }
    return true;
}

} // namespace sod
