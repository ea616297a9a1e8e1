/*
 * Fires grappling hooks, pulls the player toward the ones that have caught, and lets the player go
 * again. QuickGrapple picks an item for Player::FireGrapple, which limits how many hooks are out,
 * withdraws old ones and spawns the next projectile. GrappleMovement then replaces the player's
 * velocity with a pull worked out from the first grapCount entries of grappling, until a fresh
 * press of jump ends it. The hooks themselves live in the Main::projectile pool, so grappling,
 * grapCount and the tile blacklist must be reset together with them.
 */
#include "base/utils/AnyOf.h"
#include "content/ids/ArmorIDs.h"
#include "content/ids/ItemID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/TileID.h"
#include "content/ids/WorldInteractionIDs.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/controls/PlayerInput.h"
#include "game/entities/Projectile.h"
#include "game/entities/ProjectilePool.h"
#include "game/entities/Slots.h"
#include "game/entities/views/Weapons.h"
#include "game/player/LocalOwner.h"
#include "game/player/movement/Body.h"
#include "game/player/movement/Movement.h"
#include "game/state/TypeProperties.h"
#include "game/state/messages/Events.h"
#include "game/state/requests/PlayerRequests.h"
#include "game/world/collision/Collision.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tiles/Tile.h"
#include "game/world/wiring/WiresUI.h"

namespace sod::Motion {
namespace {

constexpr int kHookStyle = 7;

bool IsAttached(const Projectile& hook) {
    return HookView{hook}.phase() == 2;
}

bool IsLunarHook(int type) {
    // Relies on the lunar ids being consecutive, as does NextHookType when it adds 1.
    return type >= ProjectileID::LunarHookSolar && type <= ProjectileID::LunarHookStardust;
}

/// The hooks that are withdrawn when another is fired.
bool IsSingleHook(int type) {
    return (type >= ProjectileID::GemHookAmethyst && type <= ProjectileID::GemHookDiamond) ||
           IsAnyOf(type, {ProjectileID::Hook, ProjectileID::BatHook, ProjectileID::CandyCaneHook,
                          ProjectileID::AmberHook, ProjectileID::SquirrelHook, ProjectileID::QueenSlimeHook});
}

// The result is in slot order, not in order of firing, so callers that need the oldest or newest
// compare timeLeft. The pointers lead into the shared pool.
template <class Predicate>
List<Projectile*> Owned(const Player& player, Predicate matches) {
    List<Projectile*> found;
    for (int i = 0; i < Main::maxProjectiles; i++) {
        Projectile& projectile = Main::projectile[i];
        if (projectile.active && projectile.owner == player.whoAmI && matches(projectile)) {
            found.Add(&projectile);
        }
    }
    return found;
}

List<Projectile*> AllHooks(const Player& player) {
    return Owned(player, [](const Projectile& projectile) { return projectile.aiStyle == kHookStyle; });
}

/// Those that are out of the kinds that the item fires.
List<Projectile*> HooksOf(const Player& player, const Item& item) {
    return Owned(player, [&item](const Projectile& hook) {
        if (item.type == ItemID::LunarHook) {
            return IsLunarHook(hook.type);
        }
        return hook.type == item.shoot ||
               (item.shoot == ProjectileID::DualHookBlue && hook.type == ProjectileID::DualHookRed);
    });
}

bool MayFire(const Item& item, const List<Projectile*>& out) {
    const auto attached = [](const Projectile* hook) { return IsAttached(*hook); };
    if (item.type == ItemID::LunarHook) {
        // With four out, a fifth may be fired once at least one has caught; with five out, nothing
        // more is.
        return out.Count() < 4 || (out.Count() == 4 && std::ranges::any_of(out, attached));
    }
    switch (item.shoot) {
    case ProjectileID::DualHookBlue:
    case ProjectileID::StaticHook:
        return out.Count() <= 1;
    case ProjectileID::FishHook:
        return out.Count() <= 2;
    case ProjectileID::Web:
        return out.Count() <= 8;
    default:
        // True for an empty list, so the first hook can be fired; after that, those already out
        // must have caught.
        return std::ranges::all_of(out, attached);
    }
}

void MakeRoomForHook(Player& player, const Item& item, const List<Projectile*>& out) {
    if (IsSingleHook(item.shoot) || item.shoot == ProjectileID::IvyWhip) {
        // The player's record is cleared before the kills, so that it no longer names slots that
        // are about to be freed.
        player.grappling[0] = -1;
        player.grapCount = 0;
        for (Projectile* hook : Owned(player, [](const Projectile& other) { return IsSingleHook(other.type); })) {
            hook->Kill();
        }
    } else if (IsAnyOf(item.shoot, {ProjectileID::SkeletronHand, ProjectileID::StaticHook}) && out.Count() >= 2) {
        // A third skeletron hand replaces the one with the least time left. The count check also
        // keeps min off an empty list.
        std::ranges::min(out, {}, &Projectile::timeLeft)->Kill();
    }
}

/// Dual and lunar hooks take turns.
int NextHookType(const Item& item, const List<Projectile*>& out) {
    if (item.type == ItemID::LunarHook) {
        // An empty list counts as if Stardust had been last, so the cycle begins at Solar.
        const int newest =
            out.Count() > 0 ? std::ranges::max(out, {}, &Projectile::timeLeft)->type : ProjectileID::LunarHookStardust;
        return newest == ProjectileID::LunarHookStardust ? ProjectileID::LunarHookSolar : newest + 1;
    }
    // MayFire lets this item through with at most one hook out, so out[0] is the only one: blue is
    // followed by red, red by blue.
    if (item.shoot == ProjectileID::DualHookBlue && out.Count() > 0 && out[0]->type == ProjectileID::DualHookBlue) {
        return ProjectileID::DualHookRed;
    }
    return item.shoot;
}

/// With one button for both, using something comes before grappling.
bool InteractionClaimsButton(const Player& player) {
    const Tile target = Main::tile(Player::tileTargetX(), Player::tileTargetY());
    const bool overLight =
        target.active() && IsAnyOf(target.type(), {TileID::Torches, TileID::Candles, TileID::PeaceCandle,
                                                   TileID::PlatinumCandle, TileID::ShadowCandle, TileID::WaterCandle});
    return Main::HoveringOverAnNPC() || Main::SmartInteractShowingGenuine() || Main::SmartInteractShowingFake() ||
           (player._quickGrappleCooldown > 0 && !Main::mapFullscreen()) || WiresUI::Settings::DrawToolModeUI() ||
           GUI::HoldsRubbleMaker() || (!player.controlUseTile && !player.releaseUseTile) || overLight ||
           (player.HeldItem().type == ItemID::PortalGun && PlayerInput::UsingGamepad());
}

Vector2 Steering(const Player& player) {
    // Opposite keys cancel out. Multiplying by gravDir swaps up and down in the world when gravity
    // is reversed. Right and down together give about (0.71, 0.71).
    const Vector2 input(player.controlRight - player.controlLeft,
                        player.gravDir * (player.controlDown - player.controlUp));
    return input.SafeNormalize(Vector2::Zero);
}

/// A static hook is a winch: it moves the player only as steered, and only along its line.
Vector2 WinchTarget(const Player& player, const Projectile& hook) {
    constexpr float kLineLength = 600;
    const Vector2 toHook = hook.Center() - player.Center();
    const Vector2 line = toHook.SafeNormalize(Vector2::Zero);
    // Runs from 1, steering straight at the hook, to -1, straight away from it. With the hook
    // directly to the right, holding right puts the target 6 pixels ahead, while holding up gives
    // 0 and no movement. From 600 pixels on, only reeling in still works.
    const float reeling = Vector2::Dot(Steering(player), line);
    const bool paidOut = reeling < 0 && toHook.Length() >= kLineLength;
    return player.Center() + line * (paidOut ? 0 : reeling * 6);
}

Vector2 PullTarget(const Player& player, const Projectile& hook, std::optional<int>& facing) {
    switch (hook.type) {
    case ProjectileID::SquirrelHook: {
        // The player stops 28 pixels short of the hook and faces along inward, unless that is
        // vertical.
        const Vector2 inward =
            Vector2::UnitX.RotatedBy(ToDouble(hook.rotation - MathHelper::PiOver2)).SafeNormalize(Vector2::UnitY);
        if (inward.X != 0) {
            facing = SignOf(inward.X);
        }
        return hook.Center() - inward * 28;
    }
    case ProjectileID::StaticHook:
        return WinchTarget(player, hook);
    case ProjectileID::AntiGravityHook:
        // Holds the player on a circle of 200 pixels around the hook. Steering shifts the point
        // that sets the direction, which moves the target round the circle.
        return hook.Center() +
               (player.Center() + Steering(player) * 100 - hook.Center()).SafeNormalize(-Vector2::UnitY) * 200;
    default:
        return hook.Center();
    }
}

float PullSpeed(int hookType) {
    if (IsLunarHook(hookType)) {
        return 16;
    }
    if (hookType == ProjectileID::BatHook) {
        return 14;
    }
    return hookType == ProjectileID::ThornHook ? 12 : 11;
}

/// The velocity that the attached hooks give the player.
Vector2 GetGrapplingForces(const Player& player, Vector2 from, std::optional<int>& facing) {
    Vector2 sum;
    int pulling = 0;
    for (int i = 0; i < player.grapCount; i++) {
        const Projectile& hook = Main::projectile[player.grappling[i]];
        if (IsAttached(hook) && !hook.position.HasNaNs()) {
            // Targets are averaged: hooks 100 pixels to the left and 300 to the right pull toward
            // a point 100 to the right.
            sum += PullTarget(player, hook, facing);
            pulling++;
        }
    }
    if (pulling == 0) {
        // With nothing attached the velocity stays as it was, and the division below never sees 0.
        return player.velocity;
    }
    const Vector2 pull = Vector2(sum.X / pulling, sum.Y / pulling) - from;
    // The first hook's type sets the limit for all of them. At 11, a pull of (30, 40), which is 50
    // long, becomes (6.6, 8.8). A shorter pull is used whole, so the last step does not overshoot.
    const float limit = PullSpeed(Main::projectile[player.grappling[0]].type);
    return pull.Length() > limit ? pull * (limit / pull.Length()) : pull;
}

bool HangsStill(const Player& player) {
    return player.velocity.Y == 0 || (player.wet && Abs(player.velocity.Y) < 0.02f);
}

void RestOnHook(Player& player) {
    player.StopVanityActions();
    if (IsLocalPlayer(player) && player.mount.Active()) {
        player.mount.Dismount(player);
    }
    player.wingFrame = HangsStill(player) || player.wings == ArmorIDs::Wing::VortexBooster ? 0 : 1;
    if (player.wings == ArmorIDs::Wing::Jetpack) {
        player.wingFrame = 3;
    }
    RestFromFlight(player);
    player.RefreshDoubleJumps();
    RestartFall(player);
}

void ArriveAtTrackHook(Player& player) {
    // The last track hook in the list decides: if the player does not touch it yet, earlier ones
    // are not tried.
    for (int i = player.grapCount - 1; i >= 0; i--) {
        const Projectile& hook = Main::projectile[player.grappling[i]];
        if (hook.type != ProjectileID::TrackHook) {
            continue;
        }
        if (hook.Hitbox().Intersects(player.Hitbox())) {
            player.velocity = Vector2::Zero;
            BoardCartAt(player, hook.Center());
        }
        return;
    }
}

void TryJumpingOffHook(Player& player) {
    // Stores whether jump is up now and tests whether it was up before, so holding the button does
    // not count as a new press.
    if (!std::exchange(player.releaseJump, !player.controlJump) || !player.controlJump) {
        return;
    }
    // A still player who is not holding down leaps with half the usual lift time. Otherwise the
    // player just lets go, keeping the velocity of the pull.
    if (HangsStill(player) && !player.controlDown) {
        player.velocity.Y = -Player::jumpSpeed();
        player.jump = Player::jumpHeight() / 2;
    } else {
        player.velocity.Y += 0.01f;
    }
    player.RefreshDoubleJumps();
    player.RemoveAllGrapplingHooks();
}

void ClearGrapplingBlacklist(Player& player) {
    player._blackListedTileCoordsForGrappling.Clear();
}

} // namespace

void QuickGrapple(Player& player) {
    if (player.CCed() || player.tongued || player.dead || player.noItems ||
        (PlayerInput::GrappleAndInteractAreShared && InteractionClaimsButton(player))) {
        return;
    }
    // Comes before the search for an item, so the player is dismounted even when no usable hook is
    // found.
    if (player.mount.Active()) {
        player.mount.Dismount(player);
    }
    Item* hook = player.QuickGrapple_GetItemToUse();
    if (hook != nullptr && player.ItemCheck_CheckCanUse(*hook)) {
        player.FireGrapple(*hook);
    }
}

void KillHooks(const Player& player) {
    for (Projectile* hook : AllHooks(player)) {
        hook->Kill();
    }
}

} // namespace sod::Motion

namespace sod {

Item* Player::QuickGrapple_GetItemToUse() {
    if (Item& worn = miscEquips[miscSlotHook]; Main::projHook[worn.shoot]) {
        return &worn;
    }
    for (Item& item : CarriedItems(*this)) {
        if (Main::projHook[item.shoot]) {
            return &item;
        }
    }
    return nullptr;
}

void Player::FireGrapple(Item& item) {
    const List<Projectile*> out = Motion::HooksOf(*this, item);
    if (!Motion::MayFire(item, out)) {
        return;
    }
    // Reads the attached hooks, so it has to run before MakeRoomForHook can kill them.
    UpdateBlacklistedTilesForGrappling();
    SoundEngine::PlaySound(item.UseSound, position);
    if (Main::NetClient() && IsLocalPlayer(*this)) {
        Send(NetMessage::DeedDone{.doer = whoAmI, .deed = NetMessage::WorldDeed::PlaySwing});
    }

    // Chosen before any hook is killed, because the turn depends on what is in out.
    const int type = Motion::NextHookType(item, out);
    Motion::MakeRoomForHook(*this, item, out);
    const Vector2 aim = (Motion::CursorInWorld(*this) - Center()).SafeNormalize({direction, 0});
    Projectile::NewProjectile(GetProjectileSource_Item(item), Center(), aim * item.shootSpeed, type, item.damage,
                              item.knockBack, whoAmI);
}

void Player::GrappleMovement() {
    if (!Motion::IsHooked(*this)) {
        return;
    }
    Motion::RestOnHook(*this);
    std::optional<int> facing;
    // RestOnHook reads the old velocity and so comes first. Arriving at a track and jumping off
    // both change the new one and so come after.
    velocity = Motion::GetGrapplingForces(*this, Center(), facing);
    if (velocity.Y > 0) {
        GoingDownWithGrapple = true;
    }
    Motion::ArriveAtTrackHook(*this);

    // Facing follows sideways movement, and what the hook asks for counts only without any. An
    // item in use keeps its own direction.
    if (itemAnimation == 0 && velocity.X != 0) {
        ChangeDir(SignOf(velocity.X));
    } else if (itemAnimation == 0 && facing) {
        ChangeDir(*facing);
    }
    Motion::TryJumpingOffHook(*this);
}

void Player::DoQueenSlimeHookTeleport(Vector2 targetPosition) {
    Vector2 place = position;
    // At most 150 strides of 12 pixels, a reach of 1800. Each is aimed afresh from the centre of
    // the body and cut short by collision, so obstacles can stop the player before the target.
    for (int i = 0; i < 150; i++) {
        const Vector2 stride = (targetPosition - (place + Size() / 2)).SafeNormalize(Vector2::Zero) * 12;
        place += Collision::TileCollision(place, stride, width, height, true, true, ToInt(gravDir));
    }
    Motion::TeleportAndTell(*this, place, TeleportationStyleID::QueenSlimeHook);
}

void Player::RemoveAllGrapplingHooks() {
    Motion::ClearGrapplingBlacklist(*this);
    grappling[0] = -1;
    grapCount = 0;
    Motion::KillHooks(*this);
}

void Player::UpdateBlacklistedTilesForGrappling() {
    Motion::ClearGrapplingBlacklist(*this);
    for (const Projectile* hook : Motion::AllHooks(*this)) {
        if (!Motion::IsAttached(*hook)) {
            continue;
        }
        // A hook at tile (10, 20) blocks the tiles that are not solid among x 9 to 11 and y 19 to
        // 21.
        const Point anchor = hook->Center().ToTileCoordinates();
        for (int x = anchor.X - 1; x <= anchor.X + 1; x++) {
            for (int y = anchor.Y - 1; y <= anchor.Y + 1; y++) {
                if (!WorldGen::SolidTile(x, y)) {
                    _blackListedTileCoordsForGrappling.Add({x, y});
                }
            }
        }
    }
}

bool Player::IsBlacklistedForGrappling(Point tile) const {
    // Answers for the hooks attached when the list was last built, not for those attached now.
    return _blackListedTileCoordsForGrappling.Contains(tile);
}

void Player::GamepadEnableGrappleCooldown() {
    // While this is above 0, a button shared with interacting does not grapple, unless the
    // fullscreen map is open.
    _quickGrappleCooldown = 3;
}

} // namespace sod
