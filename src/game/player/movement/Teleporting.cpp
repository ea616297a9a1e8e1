/*
 * Moves a player at once to another place and brings the view, effects, shadows and pressure
 * plates along with him. Player::Teleport is the way in and hands the work to Relocate, which lets
 * go of hooks and shimmer first, then changes the position, then updates what depends on it. The
 * potion of return and the escape from shimmer are built on this: the first remembers where it was
 * used, the second counts the time spent in shimmer and searches for a dry spot when it has been
 * too long.
 */
#include "content/ids/BuffID.h"
#include "content/ids/MessageID.h"
#include "content/ids/SoundID.h"
#include "content/ids/WorldInteractionIDs.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/NPC.h"
#include "game/particles/ParticleOrchestrator.h"
#include "game/particles/TeleportEffect.h"
#include "game/player/LocalOwner.h"
#include "game/player/movement/Body.h"
#include "game/player/movement/Hazards.h"
#include "game/player/movement/Movement.h"
#include "game/state/FrameState.h"
#include "game/state/NetMessage.h"
#include "game/state/View.h"
#include "game/state/messages/Teleports.h"
#include "game/world/collision/Collision.h"
#include "game/world/collision/PortalHelper.h"
#include "game/world/dropped/ShimmerHelper.h"
#include "game/world/light/Lighting.h"
#include "game/world/wiring/PressurePlateHelper.h"

namespace sod::Motion {
namespace {

void LeaveShimmer(Player& player) {
    player.shimmering = false;
    player.wet = false;
    player.shimmerWet = false;
    player.ClearBuff(BuffID::Shimmer);
}

void RefreshView() {
    Main::mapTime() = Max(Main::mapTime(), 5);
    Main::maxQ = true;
    Main::renderNow() = true;
}

void CutToPlayer(Player& player) {
    NPC::ResetNetOffsets();
    Main::BlackFadeIn() = 255;
    Lighting::Clear();
    Main::screenLastPosition() = Main::screenPosition();
    Main::screenPosition() = player.Center() - Vector2(Main::screenWidth() / 2, Main::screenHeight() / 2);
    Main::instantBGTransitionCounter() = 10;
    player.ForceUpdateBiomes();
    RefreshView();
}

void FollowWithView(Player& player, float distance, int style, float dustShare) {
    // On a 1920 by 1080 screen this is about 1101 + 100 = 1201 pixels; shorter jumps let the view
    // glide after the player.
    if (distance >= Main::ScreenSize().ToVector2().Length() / 2 + 100) {
        CutToPlayer(player);
    } else {
        Main::SetCameraLerp(0.1f, style == TeleportationStyleID::RodOfDiscord ? 10 : 0);
        // A fast chain of teleporters is not worth relighting at every stop.
        if (style != TeleportationStyleID::TeleporterTile || dustShare > 0.1f) {
            RefreshView();
        }
    }
    if (player.ToHellAndBackStatus != Player::eToHellAndBackStatus::Completed) {
        player.ToHellAndBackStatus = Player::eToHellAndBackStatus::NotStarted;
    }
}

void LetGoOfEverything(Player& player, int style) {
    player._funkytownAchievementCheckCooldown = 100;
    player.environmentBuffImmunityTimer = 4;
    if (style != TeleportationStyleID::QueenSlimeHook) {
        player.RemoveAllGrapplingHooks();
    }
    player.StopVanityActions();
    if (player.shimmering || player.shimmerWet) {
        LeaveShimmer(player);
    }
}

void Relocate(Player& player, Vector2 destination, int style, int extraInfo) {
    LetGoOfEverything(player, style);
    int look = style == TeleportationStyleID::Portal ? player.lastPortalColorIndex : 0;
    if (style == TeleportationStyleID::TeleportationPylon) {
        look = player.lastTeleportPylonStyleUsed = extraInfo;
    }
    // Quickly repeated teleports shed less dust: a `teleportTime` of 0 gives the full share, while
    // 1, the value set at the end of this method, gives 0.01.
    const float dustShare = Clamp(1 - 0.99f * player.teleportTime, 0.01f, 1);
    // The entry effect needs the old box, so it comes before the move, as the exit effect comes
    // after it; each is also given the other end of the journey.
    Main::TeleportEffect(player.getRect(), style, look, dustShare, TeleportationSide::Entry, destination);

    PressurePlateHelper::UpdatePlayerPosition(player);
    const Vector2 origin = std::exchange(player.position, destination);
    if (style == TeleportationStyleID::PotionOfReturn) {
        SoundEngine::PlaySound(SoundID::Item6, origin);
        SoundEngine::PlaySound(SoundID::Item6, destination);
    }
    RestartFall(player);
    if (IsLocalPlayer(player)) {
        FollowWithView(player, origin.Distance(destination), style, dustShare);
    }
    if (style == TeleportationStyleID::Portal) {
        // The entry effect used the colour of the portal before; from here on the new one counts,
        // for the exit effect and for the next jump.
        look = player.lastPortalColorIndex = extraInfo;
        player.portalPhysicsFlag = true;
        player.gravity = 0;
    }

    PressurePlateHelper::UpdatePlayerPosition(player);
    player.ResetAdvancedShadows();
    for (int i = 0; i < Player::shadowMax; i++) {
        player.UpdateSocialShadow();
    }
    // Keeps the length of the jump out of the difference between the old and the new position.
    player.oldPosition = player.position + Player::BlehOldPositionFixer();
    Main::TeleportEffect(player.getRect(), style, look, dustShare, TeleportationSide::Exit, origin);
    player.teleportTime = 1;
    player.teleportStyle = style;
}

void ShowShimmerBurst(const Player& player) {
    ParticleOrchestrator::BroadcastOrRequestParticleSpawn(ParticleOrchestraType::ShimmerTownNPC,
                                                          {.PositionInWorld = player.Bottom()});
}

void ShimmerUnstuck(Player& player) {
    // Starts the count again whatever the outcome, or TryToShimmerUnstuck would come back here on
    // the next tick.
    player.timeShimmering = 0;
    if (const std::optional<Vector2> spot = player.TryFindingShimmerFreeSpot()) {
        player.velocity = {0, 0.0001f};
        player.Teleport(*spot - Vector2(0, 2), TeleportationStyleID::ShimmerTownNPCTransform);
        LeaveShimmer(player);
    } else {
        if (Collision::WetCollision(player.position, player.width, player.height) && Collision::shimmer) {
            player.shimmerUnstuckHelper.StartUnstuck();
        }
        // Only the buff goes. The shimmer flags stay as they are, since the player has not been
        // moved, and ShimmerUnstuckHelper::Update watches them to see when he gets out.
        player.ClearBuff(BuffID::Shimmer);
    }
    ShowShimmerBurst(player);
}

} // namespace

void TeleportAndTell(Player& player, Vector2 position, int style) {
    player.Teleport(position, style);
    Send(NetMessage::Teleport{.index = player.whoAmI, .place = position, .style = style});
}

void TryPortalJumping(Player& player) {
    if (!player.mount.Active() && !player.dead && !player.isLockedToATile()) {
        PortalHelper::TryGoingThroughPortals(player);
    }
}

void TryToShimmerUnstuck(Player& player) {
    // The time wears off ten times as fast as it builds up: 600 ticks in shimmer need 60 outside.
    // Holding a direction shortens the wait from 3600 ticks to 1200, and the ticks before the key
    // was pressed count too.
    player.timeShimmering = Clamp(player.timeShimmering + (player.shimmering ? 1 : -10), 0, 7200);
    const DirectionalInputSyncCache& input = player.LocalInputCache;
    const bool struggles = input.controlLeft || input.controlRight || input.controlUp || input.controlDown;
    if (player.timeShimmering >= (struggles ? 1200 : 3600)) {
        ShimmerUnstuck(player);
    }
}

} // namespace sod::Motion

namespace sod {

void Player::Teleport(Vector2 newPos, int Style, int extraInfo) {
    // Somebody else who shares the screen may have thrown the switch.
    const OwnerStateScope owner(*this);
    try {
        Motion::Relocate(*this, newPos, Style, extraInfo);
    } catch (const std::exception& failure) {
        // Steps already taken are not undone: the player may stand at the new place while
        // `teleportTime` and `teleportStyle`, which are set last, still have their old values.
        Log::Warning("A teleport was cut short: {}", failure.what());
    }
}

void Player::DoPotionOfReturnTeleportationAndSetTheComebackPoint() {
    RemoveAllGrapplingHooks();
    // Has to be noted before Spawn moves the player, just as the home position can only be read
    // after it.
    PotionOfReturnOriginalUsePosition = Bottom();
    // Going home this way grants no new immunity.
    const bool wasImmune = immune;
    const int immuneTimeLeft = immuneTime;
    StopVanityActions(false);
    Spawn(PlayerSpawnContext::RecallFromItem);
    PotionOfReturnHomePosition = Bottom();
    NetMessage::SendData(MessageID::PlayerControls, -1, whoAmI, {}, whoAmI);
    immune = wasImmune;
    immuneTime = immuneTimeLeft;
}

void Player::DoPotionOfReturnReturnToOriginalUsePosition() {
    if (PotionOfReturnOriginalUsePosition) {
        // The stored point is the middle of the bottom edge, so half the width and the full height
        // lead back to the corner: a box of 20 by 42 is shifted by 10 and 42.
        Motion::TeleportAndTell(*this, *PotionOfReturnOriginalUsePosition - Size() * Vector2(0.5f, 1),
                                TeleportationStyleID::PotionOfReturn);
        PotionOfReturnOriginalUsePosition.reset();
        PotionOfReturnHomePosition.reset();
    }
}

std::optional<Vector2> Player::TryFindingShimmerFreeSpot() {
    FindSpawn();
    if (!CheckSpawn(SpawnX, SpawnY)) {
        // The loop below passes over a centre whose X is -1, so an unusable spawn point is never
        // searched.
        SpawnX = -1;
        SpawnY = -1;
    }
    for (const Point center :
         {Top().ToTileCoordinates(), Point(SpawnX, SpawnY), Point(Main::spawnTileX(), Main::spawnTileY())}) {
        // The size goes 1, 3, 5 up to 59 around one centre before the next is tried, so a spot
        // near the player is preferred to one at his own spawn, and that to the world's.
        for (int size = 1; size < 60 && center.X != -1; size += 2) {
            if (const std::optional<Vector2> spot =
                    ShimmerHelper::FindSpotWithoutShimmer(*this, center.X, center.Y, size, true)) {
                return spot;
            }
        }
    }
    return std::nullopt;
}

void ShimmerUnstuckHelper::Update(Player& player) {
    if (player.shimmering || player.shimmerWet) {
        // Back in shimmer, a countdown that is still running starts over, but none is begun here.
        // Outside it runs down, and the burst is shown once, on the tick that reaches 0.
        if (TimeLeftUnstuck > 0) {
            StartUnstuck();
        }
        return;
    }
    IndefiniteProtectionActive = false;
    if (TimeLeftUnstuck > 0 && --TimeLeftUnstuck == 0) {
        Motion::ShowShimmerBurst(player);
    }
}

} // namespace sod
