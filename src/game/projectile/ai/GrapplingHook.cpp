// A grappling hook flies out, latches onto a tile and holds. It does not move its owner: each step it enters itself in
// the owner's list of holding hooks, and the player pulls along that list.

#include "content/ids/Limits.h"
#include "content/ids/MessageID.h"
#include "content/ids/ProjectileSets.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "content/ids/TileSets.h"
#include "game/entities/Player.h"
#include "game/entities/ProjectilePool.h"
#include "game/projectile/ProjectileStyles.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/CellsUnder.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/state/NetMessage.h"
#include "game/state/TileProperties.h"
#include "game/world/collision/CellWindow.h"
#include "game/world/editing/CellEffects.h"
#include "game/world/editing/KillTile.h"
#include "game/world/editing/TileEdits.h"
#include "game/world/editing/TileVisibility.h"
#include "game/world/framing/Framing.h"
#include "game/world/light/Lighting.h"

namespace sod::ProjectileAI {
namespace {

// The phase is stored as a number in ai[0], so the order counts: a hook that starts with 0 is
// flying out.
enum class Phase { FlyingOut, Retracting, Holding };

struct Hook {
    Projectile& head;

    Phase phase() const { return static_cast<Phase>(ToInt(head.ai[0])); }
    float& chainAnimation() const { return head.localAI[0]; }
    // This asks for no network update. Latch requests its own, while the change to Retracting is
    // made by each machine from what it sees.
    void Enter(Phase next) const { head.ai[0] = static_cast<float>(next); }
};

/// No hook survives farther from its owner.
constexpr float kFarthest = 2500;
// The limit of the owner's list. A hook beyond it can still latch, but is left out of the list by
// which the player is pulled.
constexpr int kMostHolding = 10;

// The defaults serve kinds that the table leaves out. Their reach equals the distance at which a
// hook is killed anyway, so they never turn back for being too far out.
struct HookKind {
    float reach = kFarthest;
    float retractSpeed = 11;
    int atOnce = 3;
};

// Looked up by projectile type. The dual hooks give no atOnce, because MakeRoom does not read it
// for them.
constexpr auto kKinds = ProjectileID::Sets::Factory.CreateGroupedSet<HookKind>(
    {}, {
            {{.reach = 300},
             {ProjectileID::Hook, ProjectileID::GemHookAmethyst, ProjectileID::SlimeHook, ProjectileID::SquirrelHook}},
            {{.reach = 300, .atOnce = 8}, {ProjectileID::Web}},
            {{.reach = 330, .retractSpeed = 11.75f}, {ProjectileID::GemHookTopaz}},
            {{.reach = 350, .atOnce = 2}, {ProjectileID::SkeletronHand}},
            {{.reach = 360, .retractSpeed = 12.5f}, {ProjectileID::GemHookSapphire}},
            {{.reach = 390, .retractSpeed = 13.25f}, {ProjectileID::GemHookEmerald}},
            {{.reach = 400}, {ProjectileID::CandyCaneHook}},
            {{.reach = 400, .atOnce = 2}, {ProjectileID::FishHook}},
            {{.reach = 400, .retractSpeed = 15}, {ProjectileID::IvyWhip}},
            {{.reach = 420, .retractSpeed = 14}, {ProjectileID::GemHookRuby}},
            {{.reach = 420, .retractSpeed = 15}, {ProjectileID::AmberHook}},
            {{.reach = 440, .retractSpeed = 17}, {ProjectileID::DualHookBlue, ProjectileID::DualHookRed}},
            {{.reach = 450, .retractSpeed = 14.75f}, {ProjectileID::GemHookDiamond}},
            {{.reach = 480, .retractSpeed = 18},
             {ProjectileID::TendonHook, ProjectileID::ThornHook, ProjectileID::IlluminantHook, ProjectileID::WormHook}},
            {{.reach = 500}, {ProjectileID::QueenSlimeHook}},
            {{.reach = 500, .retractSpeed = 20}, {ProjectileID::BatHook, ProjectileID::AntiGravityHook}},
            {{.reach = 550, .retractSpeed = 17}, {ProjectileID::ChristmasHook}},
            {{.reach = 550, .retractSpeed = 22}, {ProjectileID::WoodHook}},
            {{.reach = 550, .retractSpeed = 24, .atOnce = 4},
             {ProjectileID::LunarHookSolar, ProjectileID::LunarHookVortex, ProjectileID::LunarHookNebula,
              ProjectileID::LunarHookStardust}},
            {{.reach = 600, .retractSpeed = 24, .atOnce = 1}, {ProjectileID::StaticHook}},
        });

/// From the solar hook to the stardust one.
constexpr Vector3 kLunarLights[] = {{0.7f, 0.5f, 0.1f}, {0.0f, 0.6f, 0.7f}, {0.6f, 0.2f, 0.6f}, {0.6f, 0.6f, 0.9f}};

bool AI_007_GrapplingHooks_CanTileBeLatchedOnTo(const Projectile& head, Tile tile) {
    const int type = tile.type();
    // Tracks are named besides the solid tiles so that any hook can take them. Trees are left to
    // the squirrel hook alone.
    if (Main::tileSolid[type] || type == TileID::MinecartTrack) {
        return true;
    }
    return head.type == ProjectileID::SquirrelHook && (TileID::Sets::IsATreeTrunk[type] || type == TileID::PalmTree);
}

bool OffersHold(const Projectile& head, Point cell) {
    const Tile tile = Framing::GetTileSafely(cell);
    // An actuated tile counts as no hold. The same test serves for latching and for keeping a
    // hold, so a hook lets go as soon as its tile would no longer be accepted.
    return tile.nactive() && AI_007_GrapplingHooks_CanTileBeLatchedOnTo(head, tile);
}

bool IsTrackOrPlatform(Point cell) {
    const int type = Framing::GetTileSafely(cell).type();
    return type == TileID::MinecartTrack || TileID::Sets::Platforms[type];
}

/// Two hooks of one player may not hold the same run of track or platform within two tiles of each other.
bool IsHeldByAnotherHook(const Player& owner, Point cell) {
    // Ordinary blocks are exempt, so hooks may sit side by side on them.
    if (!IsTrackOrPlatform(cell)) {
        return false;
    }
    for (int i = 0; i < owner.grapCount; i++) {
        const Hook other{Main::projectile[owner.grappling[i]]};
        const Point held = other.head.Center().ToTileCoordinates();
        // The list can name hooks that have not latched here yet, because LookForHold enters them
        // early on other machines; the phase test passes over those. With a hold at column 100 in
        // the same row, column 102 is refused and 103 is free.
        if (other.head.aiStyle == ProjectileStyle::Hook && other.phase() == Phase::Holding && IsTrackOrPlatform(held) &&
            Abs(held.X - cell.X) <= 2 && Abs(held.Y - cell.Y) <= 2) {
            return true;
        }
    }
    return false;
}

bool MayLatchAt(const Projectile& head, const Player& owner, Point cell) {
    // The tile is tested first, so the walk through the other hooks is made only for cells that
    // could hold at all.
    return OffersHold(head, cell) && !IsHeldByAnotherHook(owner, cell) &&
           (head.type != ProjectileID::TrackHook || Framing::GetTileSafely(cell).type() == TileID::MinecartTrack) &&
           !owner.IsBlacklistedForGrappling(cell);
}

void JoinHoldingHooks(const Projectile& head, Player& owner) {
    // When the list is full the hook is skipped silently; nothing already in it is pushed out.
    if (owner.grapCount < kMostHolding) {
        owner.grappling[owner.grapCount++] = head.whoAmI;
    }
}

/// A dual hook lets go of every other hold; any other kind gives up the oldest hook when there are too many.
void MakeRoom(const Projectile& head) {
    const bool dual = head.type == ProjectileID::DualHookBlue || head.type == ProjectileID::DualHookRed;
    // The count includes the latching hook itself and those still in flight, whatever their kind.
    // With three allowed, a fourth hook makes it 4 and one has to go.
    int hooks = 0;
    Projectile* oldest = nullptr;
    for (int slot = 0; slot < Main::maxProjectiles; slot++) {
        Projectile& other = Main::projectile[slot];
        if (!other.active || other.owner != head.owner || other.aiStyle != ProjectileStyle::Hook) {
            continue;
        }

        hooks++;
        // The least time left is taken as the sign of the oldest. On a tie the lower slot is kept.
        if (oldest == nullptr || other.timeLeft < oldest->timeLeft) {
            oldest = &other;
        }
        // This runs before the new hook enters Holding. Hooks that are still flying are spared.
        if (dual && &other != &head && Hook{other}.phase() == Phase::Holding) {
            other.Kill();
        }
    }

    // Each kind allows at least one hook, so passing the limit means that at least two were
    // counted and oldest is set. One hook at most is removed in a call.
    if (!dual && hooks > kKinds[head.type].atOnce) {
        oldest->Kill();
    }
}

// Runs on the owner's machine only. The update requested here carries the new phase and place to
// the others.
void Latch(Hook hook, Player& owner, Point cell) {
    Projectile& head = hook.head;
    MakeRoom(head);
    // With these two flags the tile shows the effects of a blow but isn't broken.
    WorldGen::KillTile(cell.X, cell.Y, /*fail=*/true, /*effectOnly=*/true);
    WorldGen::PlayAtCell(SoundID::Dig, cell.X, cell.Y);

    hook.Enter(Phase::Holding);
    // The hook sits in the middle of the tile as drawn, or in the middle of the cell if there is
    // no such box. Hold later finds the tile again from this centre.
    const std::optional<Rectangle> drawnBox = WorldGen::GetTileVisualHitbox(cell.X, cell.Y);
    head.SetCenter(drawnBox ? drawnBox->Center().ToVector2() : cell.ToWorldCoordinates());
    head.velocity = Vector2::Zero;
    head.damage = 0;
    head.netUpdate = true;

    if (head.type == ProjectileID::QueenSlimeHook) {
        // Must follow the move of the hook, since the player is sent to where it has latched.
        owner.DoQueenSlimeHookTeleport(head.Center());
    }
    NetMessage::SendData(MessageID::PlayerControls, -1, -1, {}, head.owner);
}

/// Other machines see the hook pull at once, but wait for the owner's to tell them where it latched.
void LookForHold(Hook hook, Player& owner) {
    // The search box is 10 by 10 around the centre, whatever the size of the hook.
    const Collision::Box tip(hook.head.Center() - Vector2(5, 5), 10, 10);
    ForEachCellUnder(tip, [&](int x, int y) {
        // Returning ends the work for one cell only, and the walk goes on to the next. The phase
        // test therefore keeps a hook that has just latched from latching again at another cell
        // under its tip.
        if (hook.phase() == Phase::Holding || !MayLatchAt(hook.head, owner, {x, y})) {
            return;
        }
        JoinHoldingHooks(hook.head, owner);
        if (IsOwnedHere(hook.head)) {
            Latch(hook, owner, {x, y});
        }
    });
}

void Retract(Projectile& head, Vector2 toOwner) {
    if (toOwner.Length() < 24) {
        head.Kill();
    }
    // Worked out anew each step, so the hook follows an owner who keeps moving.
    head.velocity = WithLength(toOwner, kKinds[head.type].retractSpeed);
}

void Hold(Hook hook, Player& owner) {
    // The tile may have been mined or switched off since the last step, so the hold is tested
    // again before the hook joins the list.
    if (OffersHold(hook.head, hook.head.Center().ToTileCoordinates())) {
        JoinHoldingHooks(hook.head, owner);
    } else {
        hook.Enter(Phase::Retracting);
    }
}

void CrumbleCrackedBrick(const Projectile& head) {
    const auto [x, y] = head.Center().ToTileCoordinates();
    const Tile tile = Framing::GetTileSafely(x, y);
    // The chance is drawn last, so only a cracked brick uses up a random number. A brick under the
    // hook lasts about 16 steps on average.
    if (x < 1 || y < 1 || !tile.nactive() || !TileID::Sets::CrackedBricks[tile.type()] || !OneIn(16)) {
        return;
    }

    WorldGen::KillTile(x, y);
    SendTileEdit(TileEdit::TryKillTile, x, y);
}

void PointAlongChain(Hook hook, Vector2 toOwner) {
    Projectile& head = hook.head;
    head.rotation = toOwner.ToRotation() + (head.type == ProjectileID::SkeletronHand ? 3.925f : -kUprightSprite);
    if (head.type == ProjectileID::SquirrelHook && hook.phase() == Phase::Holding) {
        // A latched squirrel hook snaps to quarter turns: 2.0 divided by a quarter turn is 1.27,
        // which rounds to 1 and gives 1.57.
        head.rotation = Round(head.rotation / MathHelper::PiOver2) * MathHelper::PiOver2;
    }
}

void LightChain(const Projectile& head, Vector2 hand, Vector3 light) {
    Lighting::AddLight(hand, light);
    LightLine(head.Center(), hand, 8, light);
}

void ShowEffects(Hook hook, Vector2 hand) {
    Projectile& head = hook.head;
    if (head.type == ProjectileID::AntiGravityHook) {
        LightChain(head, hand, {0.0f, 0.4f, 0.3f});
        // The counter runs from 0 to 27 and then starts over.
        if (++hook.chainAnimation() >= 28) {
            hook.chainAnimation() = 0;
        }
    } else if (head.type == ProjectileID::StaticHook) {
        Animate(head, 7);
    } else if (head.type >= ProjectileID::LunarHookSolar && head.type <= ProjectileID::LunarHookStardust) {
        // Relies on the four lunar hooks having consecutive ids in the order of the colours: solar
        // takes entry 0 and stardust entry 3.
        const Vector3 light = kLunarLights[head.type - ProjectileID::LunarHookSolar];
        Glow(head, light);
        LightChain(head, hand, light);
    }
}

} // namespace

void AI_007_GrapplingHooks(Projectile& projectile) {
    const Hook hook{projectile};
    Player& owner = OwnerOf(projectile);
    const Vector2 toOwner = owner.MountedCenter() - (projectile.position + projectile.Size() / 2);
    // A dead hook must not go on to enter the owner's list.
    if (owner.dead || owner.CCed() || toOwner.Length() > kFarthest) {
        projectile.Kill();
        return;
    }

    PointAlongChain(hook, toOwner);
    if (IsOwnedHere(projectile)) {
        // Done before the phase is handled, so a hook whose brick crumbles finds its hold gone in
        // the same step.
        CrumbleCrackedBrick(projectile);
    }
    ShowEffects(hook, owner.MountedCenter());

    switch (hook.phase()) {
    case Phase::FlyingOut:
        // The search below still runs in the step that passes the reach. If it finds a tile on the
        // owner's machine, Latch replaces Retracting with Holding.
        if (toOwner.Length() > kKinds[projectile.type].reach) {
            hook.Enter(Phase::Retracting);
        }
        LookForHold(hook, owner);
        break;
    case Phase::Retracting:
        Retract(projectile, toOwner);
        break;
    case Phase::Holding:
        Hold(hook, owner);
        break;
    }
}

} // namespace sod::ProjectileAI
