/*
 * Runs one simulation step for a player. Player::Update enters Tick, which first puts movement
 * values back to their defaults, then keeps up the slot, and stops early for inactive players and
 * for remote ones whose surroundings are not loaded. The rest get the steps that ignore life and
 * death, followed by exactly one of the ghost, corpse or living paths. The order matters because
 * gravity and fall speed are set, adjusted for liquid and thinned by height before the living path
 * moves the player.
 */
#include "game/player/simulation/Tick.h"
#include "content/ids/ItemID.h"
#include "content/ids/ItemUseIDs.h"
#include "content/ids/MountID.h"
#include "content/ids/NPCID.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "framework/platform/users/LocalUsers.h"
#include "framework/services/NetMode.h"
#include "game/achievements/PlatformAwardNotifier.h"
#include "game/audio/SoundEngine.h"
#include "game/controls/LockOnHelper.h"
#include "game/entities/NPC.h"
#include "game/entities/NPCPool.h"
#include "game/entities/Projectile.h"
#include "game/events/SiegeEvent.h"
#include "game/items/LucyAxeMessage.h"
#include "game/items/chests/ChestPool.h"
#include "game/items/chests/OpenContainer.h"
#include "game/player/LocalOwner.h"
#include "game/player/actions/TileUse.h"
#include "game/player/combat/Hits.h"
#include "game/player/movement/Body.h"
#include "game/player/movement/DoorOpeningHelper.h"
#include "game/player/movement/Hazards.h"
#include "game/player/movement/Movement.h"
#include "game/player/movement/MovementDust.h"
#include "game/player/simulation/Appearance.h"
#include "game/player/simulation/HungerwildDarknessDamageDealer.h"
#include "game/state/DeviceSettings.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileSize.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/state/requests/SlotRequests.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/light/Lighting.h"
#include "game/world/objects/TileObject.h"
#include "game/world/objects/TileObjectPreviewData.h"
#include "game/world/tiles/Tile.h"

namespace sod::Motion {
namespace {

void SetFalling(Player& player, float gravity, float maxFallSpeed) {
    player.gravity = gravity;
    player.maxFallSpeed = maxFallSpeed;
}

// Jump height and speed are static, shared by all players, so each tick has to write them anew or
// one player's water values would carry over to the next.
void SetJump(int height, float speed) {
    Player::jumpHeight() = height;
    Player::jumpSpeed() = speed;
}

// The first matching case wins, so shimmer outranks water and honey outranks merman and trident.
// The shimmering case scales the values already set, so the defaults must be in place. Cases that
// do not call SetJump keep the default jump.
void ApplyLiquidPhysics(Player& player) {
    if (player.shimmering) {
        SetFalling(player, player.gravity * 0.9f, player.maxFallSpeed * 0.9f);
    } else if (player.shimmerWet) {
        player.gravity = 0.15f;
        SetJump(23, 5.51f);
    } else if (!player.wet) {
        return;
    } else if (player.honeyWet) {
        SetFalling(player, 0.1f, 3);
    } else if (player.merman) {
        SetFalling(player, 0.3f, 7);
    } else if (!player.trident || player.lavaWet) {
        SetFalling(player, 0.2f, 5);
        SetJump(30, 6.01f);
    } else {
        // Holding up with the trident sinks slowly, at most 2 instead of 6.
        SetFalling(player, player.controlUp ? 0.1f : 0.25f, player.controlUp ? 2 : 6);
        SetJump(25, 5.51f);
    }
}

void ResetMovementValues(Player& player) {
    SetFalling(player, Player::defaultGravity, player.PortalPhysicsEnabled() ? 35 : 10);
    SetJump(15, 5.01f);
    player.runSlowdown = 0.2f;
    player.maxRunSpeed = 3;
    player.runAcceleration = 0.08f;
    player.accRunSpeed = 3;
    player.heldProj = -1;
    player.instantMovementAccumulatedThisFrame = Vector2::Zero;
    // A cart rider keeps the flag from the tick before.
    if (!RidesCart(player)) {
        player.onWrongGround = false;
    }

    ApplyLiquidPhysics(player);
    // Comes after the liquid step, which would otherwise give the player gravity again.
    if (player.vortexDebuff) {
        player.gravity = 0;
    }
    player.maxFallSpeed += 0.01f;
}

void PrepareLocalPlayer(Player& player) {
    player.hbLocked = false;
    if (Main::mapFullscreen()) {
        player.GamepadEnableGrappleCooldown();
    } else {
        CountDown(player._quickGrappleCooldown);
    }
    TileObject::objectPreview().Reset();
    if (SiegeEvent::DownedInvasionAnyDifficulty()) {
        player.downedSiegeEventAnyDifficulty = true;
    }
    player.autoReuseAllWeapons = Main::SettingsEnabled_AutoReuseAllItems;
}

void TakeFreeCake(Player& player) {
    if (!NPC::freeCake || player.talkNPC < 0 || Main::npc[player.talkNPC].type != NPCID::PartyGirl) {
        return;
    }
    // The offer is used up on every machine that gets here, while the item itself is spawned by
    // the logic host alone.
    NPC::freeCake = false;
    if (Main::LogicHost()) {
        player.QuickSpawnItem(player.GetItemSource_Misc(ItemSourceID::None), ItemID::SliceOfCake);
    }
}

void RefillAllowances(Player& player) {
    // Drains about 400 in sixty ticks. Life steal refills to a lower cap in expert mode, from 0 to
    // 70 in 140 ticks.
    player.ghostDmg = Max(player.ghostDmg - 6.6666665f, 0);
    player.lifeSteal = Main::expertMode() ? Min(player.lifeSteal + 0.5f, 70) : Min(player.lifeSteal + 0.6f, 80);
}

void ShineReindeerNose(const Player& player) {
    const Point nose = (player.Center() - Vector2(0, 14)).ToTileCoordinates();
    for (int ahead = 0; ahead < 3; ahead++) {
        Lighting::AddLight(nose.X + ahead * player.direction, nose.Y, 0.5f, 0.2f, 0.05f);
    }
}

bool AreSurroundingsLoaded(const Player& player) {
    const Point center = player.Center().ToTileCoordinates();
    const auto loaded = [center](int right, int down) {
        return Main::tile(center.X + right, center.Y + down).IsLoaded();
    };
    // The margin of 4 is tested first and covers the probes 3 tiles out, so no tile beyond the
    // world's edge is read.
    return WorldGen::InWorld(center.X, center.Y, 4) && loaded(0, 0) && loaded(-3, 0) && loaded(3, 0) && loaded(0, -3) &&
           loaded(0, 3);
}

void KeepUpSlot(Player& player) {
    TakeFreeCake(player);
    CountDown(player.emoteTime);
    RefillAllowances(player);
    player.ResizeHitbox();
    if (Rides(player, MountID::Rudolph)) {
        ShineReindeerNose(player);
    }

    // The local player never counts as out of range, whatever is loaded.
    player.outOfRange = !IsLocalPlayer(player) && !AreSurroundingsLoaded(player);
    // Tick returns right after this step for such a player, so buffs and the animation frame are
    // updated here.
    if (player.outOfRange) {
        player.numMinions = 0;
        player.slotsMinions = 0;
        player.itemAnimation = 0;
        player.UpdateBuffs(player.whoAmI);
        player.PlayerFrame();
    }

    // The pet has to claim its place again in every tick.
    if (player.tankPet >= 0 && std::exchange(player.tankPetReset, true)) {
        player.tankPet = -1;
    }
    if (IsLocalPlayer(player)) {
        player.SetIsVoidVaultEnabled(player.HasItem(ItemID::VoidLens));
    }
}

void RechargeStarCloak(Player& player) {
    if (player.starCloakCooldown <= 0) {
        return;
    }
    if (OneIn(5)) {
        for (int i = 0; i < 2; i++) {
            Dust& dust = Sparkle(player);
            dust.velocity = {0, dust.velocity.Y * 0.5f - 0.5f};
        }
    }
    // The early return above keeps an idle cooldown silent, so the sound plays once, on the step
    // from 1 to 0.
    if (--player.starCloakCooldown == 0) {
        SoundEngine::PlaySound(SoundID::MaxMana);
    }
}

void AdvanceCounters(Player& player) {
    player.UpdateMiscCounter();
    player.infernoCounter = (player.infernoCounter + 1) % 180;
    // Capped, like the immunity counter below, so that it cannot grow without end.
    player.timeSinceLastDashStarted = Min(player.timeSinceLastDashStarted + 1, 300);
    CountDown(player._framesLeftEligibleForDeadmansChestDeathAchievement);
    CountDown(player.titaniumStormCooldown);
    RechargeStarCloak(player);
    player._timeSinceLastImmuneGet = Min(player._timeSinceLastImmuneGet + 1, 10000);
}

/// The share of gravity that is left near the top of the world.
float AirDensity(const Player& player) {
    const float worldScale = Main::maxTilesX / 4200.0f;
    const float space = 60 + 10 * worldScale * worldScale;
    const float depth = ToFloat(Main::remixWorld ? Main::worldSurface : Main::worldSurface / 6);
    // In a world 8400 tiles wide the scale is 2 and the thin layer ends at tile 100. With the
    // surface at 600 the depth is 100, so tile 150 leaves half the gravity, tile 200 and below all
    // of it, and tile 100 and above the minimum of a quarter.
    return Clamp((player.position.Y / kTileSize - space) / depth, Main::remixWorld ? 0.1f : 0.25f, 1);
}

/// What goes on whether the player is alive or not.
void UpdateRegardlessOfLife(Player& player) {
    UpdateHairDyeDust(player);
    AdvanceCounters(player);
    // Multiplies the value ResetMovementValues set in this same tick; without that reset the
    // gravity would shrink from tick to tick.
    player.gravity *= AirDensity(player);
    // A full mana bar gives 45 * 0.7 = 31.5, an empty one 285 * 0.7 = 199.5.
    player.maxRegenDelay = ((1 - ManaShare(player)) * 60 * 4 + 45) * 0.7f;
    player.UpdateSocialShadow();
    player.UpdateTeleportVisuals();

    if (IsLocalPlayer(player)) {
        if (!SiegeEvent::Ongoing) {
            PurgeSiegeEnergyCrystals(player);
        }
        TryPortalJumping(player);
        player.doorHelper.Update(player);
    }
    CountDown(player.runSoundDelay);
    // Whoever is dead or cannot move uses nothing, but what they used last gets ready again meanwhile.
    if (player.dead || player.CCed()) {
        CountDown(player.itemTime);
    }
    CountDown(player.attackCD);
    if (player.itemAnimation == 0) {
        player.attackCD = 0;
    }
    CountDown(player.potionDelay);

    if (IsLocalPlayer(player)) {
        if (LargeGemIndex(player.trashItem.type) >= 0) {
            player.trashItem.TurnToAir();
        }
        player.UpdateBiomes();
        player.UpdateMinionTarget();
    }
}

void UpdateCorpse(Player& player) {
    player.UpdateDead();
    ResetProjectileCaches(player);
    player.UpdateProjectileCaches(player.whoAmI);
}

// Compares the open chest with the one from the tick before. Closing a chest runs the mimic check
// on the old one, opening a chest runs the gas trap check on the new one, and moving straight from
// one to another runs only the latter. lastChest must be updated last, or neither change would be
// noticed.
void WatchOpenChest(Player& player) {
    if (player.chest == ContainerID::None && player.lastChest >= 0 && Main::chest[player.lastChest]) {
        NPC::BigMimicSummonCheck(Main::chest[player.lastChest]->x, Main::chest[player.lastChest]->y, player);
    }
    if (player.chest >= 0 && player.chest != player.lastChest && Main::chest[player.chest]) {
        Projectile::GasTrapCheck(Main::chest[player.chest]->x, Main::chest[player.chest]->y, player);
        ItemSlot::forceClearGlowsOnChest = true;
    }
    player.lastChest = player.chest;
}

// Steps through surface, underworld and surface again. With the surface at tile 600, near means
// strictly between tiles 300 and 600, for the feet or the top of the body. The award fires only on
// the change to Completed, so staying there does not repeat it.
void TrackTripToHellAndBack(Player& player) {
    using Status = Player::eToHellAndBackStatus;
    const float surface = ToFloat(Main::worldSurface) * kTileSize;
    const auto nearSurface = [surface](float y) { return y > surface * 0.5f && y < surface; };
    Status& status = player.ToHellAndBackStatus;

    if (nearSurface(player.Bottom().Y) || nearSurface(player.position.Y)) {
        if (status == Status::HellToSurface) {
            status = Status::Completed;
            PlatformAwardNotifierUtility::NoteTriggerForPlayer(player, eTrigger::WentDownAndUpWithoutDyingOrWarping);
        } else if (status == Status::NotStarted) {
            status = Status::SurfaceToHell;
        }
    } else if (player.Bottom().Y > Main::UnderworldLayer() * kTileSize && status == Status::SurfaceToHell) {
        status = Status::HellToSurface;
    }
}

void CloseTick(Player& player) {
    // Capped at the end, after effects, movement and contacts have had their say.
    player.statLife = Min(player.statLife, player.statLifeMax2);
    player.statMana = Min(player.statMana, player.statManaMax2);
    // Hooks that still hold register themselves again.
    player.grappling[0] = -1;
    player.grapCount = 0;

    UpdateReleaseUseTile(player);
    TrackTripToHellAndBack(player);
    player.UpdateAdvancedShadows();
}

void UpdateLiving(Player& player) {
    const bool local = IsLocalPlayer(player);
    player.TrySpawningFaelings();
    if (local && player.hasLucyTheAxe) {
        LucyAxeMessage::TryPlayingIdleMessage();
    }
    // Movement runs further down, so this still sees where the last tick left the player.
    if (OnGround(player)) {
        player.mount.FatigueRecovery();
    }
    if (local) {
        ReadLocalControls(player);
        // Gets the same air density that thinned the gravity earlier in this tick.
        UpdateFallDamage(player, AirDensity(player));
    }
    if (Main::LogicHost()) {
        WatchOpenChest(player);
    }

    UpdateEffectsAndStats(player);
    UpdateMovement(player);
    UpdateContacts(player);
    CloseTick(player);
}

void Tick(Player& player) {
    if (IsLocalPlayer(player) && Main::LogicClient()) {
        LockOnHelper::Update();
    }
    if (IsLocalPlayer(player) && Main::hungerwildWorld) {
        HungerwildDarknessDamageDealer::Update(player);
    }
    ResetMovementValues(player);
    if (IsLocalPlayer(player)) {
        PrepareLocalPlayer(player);
    }
    if (player.active) {
        KeepUpSlot(player);
    }
    // These three count down even for inactive or out-of-range players, so they stand before the
    // return.
    CountDown(player.chatOverhead.timeLeft);
    CountDown(player.snowBallLauncherInteractionCooldown);
    CountDown(player.environmentBuffImmunityTimer);
    if (!player.active || player.outOfRange) {
        return;
    }

    UpdateRegardlessOfLife(player);
    // Ghost is tested before dead, so a player with both flags takes the ghost path.
    if (player.ghost) {
        player.Ghost();
    } else if (player.dead) {
        UpdateCorpse(player);
    } else {
        UpdateLiving(player);
    }
}

} // namespace
} // namespace sod::Motion

namespace sod {

void Player::Update(int i) {
    // Set before the tick, which passes it on to the buff and projectile cache updates.
    whoAmI = i;
    // Without a local user the tick runs directly; otherwise it runs through RunAs on behalf of
    // that user.
    if (LocalUser == nullptr) {
        Motion::Tick(*this);
        return;
    }
    Main::RunAs(*LocalUser, [this] { Motion::Tick(*this); });
}

} // namespace sod
