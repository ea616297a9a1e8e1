/*
 * Makes tiles act on the player who touches them: ice and cracked bricks give way, harmful tiles
 * hurt, webs and honey slow. The two breaking checks share a scan of the floor ahead, which hands
 * cells to a callback that decides what to break. Damage is split in two, one function finding the
 * harmful tile and another applying its effects. The counters stickyBreak and suffocateDelay on
 * the player carry progress from call to call.
 */
#include "content/ids/BuffID.h"
#include "content/ids/DustID.h"
#include "content/ids/TileSets.h"
#include "game/player/LocalOwner.h"
#include "game/player/combat/ImmunityCooldownID.h"
#include "game/player/combat/PlayerDeathReason.h"
#include "game/player/movement/Body.h"
#include "game/player/movement/DeathCauses.h"
#include "game/player/movement/Hazards.h"
#include "game/player/movement/Movement.h"
#include "game/player/movement/MovementDust.h"
#include "game/state/Damage.h"
#include "game/state/TileSize.h"
#include "game/world/collision/Collision.h"
#include "game/world/editing/KillTile.h"
#include "game/world/editing/TileEdits.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tiles/Tile.h"

namespace sod::Motion {
namespace {

/// Destroys a tile, and tells the others if it has gone.
void BreakTile(Point cell, TileEdit edit) {
    WorldGen::KillTile(cell.X, cell.Y);
    if (!Main::tile(cell.X, cell.Y).active()) {
        ReportTileEdit(edit, cell.X, cell.Y);
    }
}

/// Visits the uncovered tiles in `rows` rows under where the player is about to be, and `margin` pixels to each side.
template <class Visitor>
void VisitFloorAhead(const Player& player, int margin, int rows, Visitor visit) {
    const float left = player.position.X + player.velocity.X;
    const int top = CellOf(player.Bottom().Y + 1);
    for (int x = CellOf(left - margin); x <= CellOf(left + player.width + margin); x++) {
        // Rows run downwards, so if visit removes a tile, the one beneath may count as uncovered
        // in the same pass. An unloaded tile ends its column.
        for (int y = top; y < top + rows && Main::tile(x, y).IsLoaded(); y++) {
            if (const Tile tile = Main::tile(x, y); tile.nactive() && !WorldGen::SolidTile(x, y - 1)) {
                visit(Point(x, y), tile.type());
            }
        }
    }
}

// One sound spot is enough: the middle and both corners are probed a pixel below the feet, and a
// solid tile that is not a cracked brick counts.
bool HasSoundFooting(const Player& player) {
    return std::ranges::any_of(std::array{player.Bottom(), player.BottomLeft(), player.BottomRight()},
                               [](Vector2 sole) {
                                   const Point cell = (sole + Vector2::UnitY).ToTileCoordinates();
                                   return WorldGen::SolidTileAllowBottomSlope(cell.X, cell.Y) &&
                                          !TileID::Sets::CrackedBricks[Main::tile(cell.X, cell.Y).type()];
                               });
}

void TearCobweb(Player& player, Point web, bool atOnce) {
    player.stickyBreak++;
    // The roll is at least 20, so the web holds until the count reaches 21, unless it is torn at
    // once.
    if (atOnce || Main::rand().Next(20, 100) < player.stickyBreak) {
        player.stickyBreak = 0;
        BreakTile(web, TileEdit::KillTile);
    }
}

// Clamps first, then damps. A run of 6 becomes 1, then 0.85, and a fall of 10 becomes 1, then 0.3.
// A rise keeps more: -8 becomes -5, then -4.8.
void Entangle(Player& player) {
    const float run = Clamp(player.velocity.X, -1, 1);
    player.velocity.X = run * (Abs(run) > 0.75f ? 0.85f : 0.6f);
    const float fall = Clamp(FallSpeed(player), -5, 1);
    SetFallSpeed(player, fall * (fall < 0 ? 0.96f : 0.3f));
}

void DripHoney(const Player& player, Point block) {
    const float x = player.Center().X > block.X * kTileSize ? player.position.X - 4 : player.Right().X - 2;
    for (int y = block.Y; y <= block.Y + 2; y++) {
        const Tile tile = Main::tile(block.X, y);
        // The first row drips unconditionally. The two below need honey of their own and a top
        // edge above the player's feet.
        if (y == block.Y || (tile.active() && tile.type() == TileID::HoneyBlock && y * kTileSize < player.Bottom().Y)) {
            Dust& dust = Emit({{x, y * kTileSize}, 4, 16}, DustID::HoneyDrop, 50);
            dust.scale += Jitter(0, 6, 0.1f);
            dust.velocity *= 0.1f;
            dust.noGravity = true;
        }
    }
}

} // namespace

void CheckIceBreak(Player& player) {
    if (player.velocity.Y <= 7) {
        return;
    }
    VisitFloorAhead(player, 0, 2, [](Point cell, int type) {
        if (type == TileID::BreakableIce) {
            BreakTile(cell, TileEdit::KillTile);
        }
    });
}

void CheckCrackedBrickBreak(Player& player) {
    if (player.shimmering) {
        return;
    }
    // The two rolls are separate and start at 2, so a speed of 2 or less never breaks bricks.
    const bool runsHard = Abs(player.velocity.X) > Main::rand().Next(2, 12);
    const bool fallsHard = player.velocity.Y > Main::rand().Next(2, 12);
    // Sound footing saves a runner, but not someone falling at 1 or more.
    if ((!runsHard && !fallsHard) || (player.velocity.Y < 1 && HasSoundFooting(player))) {
        return;
    }

    // The scan looks ahead by the horizontal speed, while this box is where the player is now. The
    // extra pixel lets a brick that merely borders the player intersect it.
    Rectangle touch = player.getRect();
    touch.Inflate(1, 1);
    bool triggered = false;
    VisitFloorAhead(player, 0, 2, [&](Point cell, int type) {
        triggered |=
            TileID::Sets::CrackedBricks[type] && touch.Intersects({cell.X * kTileSize, cell.Y * kTileSize, 16, 16});
    });
    if (!triggered) {
        return;
    }

    player.velocity.Y = Min(player.velocity.Y, 1);
    SyncControls(player);
    // Wider and deeper than the trigger scan, so one touched brick takes its neighbours with it.
    VisitFloorAhead(player, 24, 3, [](Point cell, int type) {
        if (TileID::Sets::CrackedBricks[type]) {
            BreakTile(cell, TileEdit::TryKillTile);
        }
    });
}

// The box test comes first, and TouchedTiles are searched only if it finds nothing. Suffocating
// tiles are skipped there, so they count only through the box test.
Collision::HurtTile GetHurtTile(const Player& player) {
    const int height = player.height - (RidesCart(player) ? 16 : 0);
    if (const Collision::HurtTile hurt = Collision::HurtTiles(player.position, player.width, height, &player);
        hurt.type >= 0) {
        return hurt;
    }
    for (const Point cell : player.TouchedTiles) {
        const Tile tile = Main::tile(cell.X, cell.Y);
        if (tile.nactive() && !TileID::Sets::Suffocate[tile.type()] &&
            Collision::CanTileHurt(tile.type(), cell.X, cell.Y, &player)) {
            return {tile.type(), cell.X, cell.Y};
        }
    }
    return {};
}

void ApplyTouchDamage(Player& player, int tileType, int x, int y) {
    if (TileID::Sets::TouchDamageHot[tileType]) {
        player.AddBuff(BuffID::Burning, 20);
    }
    // Five calls in a row only count up, and the sixth brings the buff. A tile that does not
    // suffocate resets the count.
    if (!TileID::Sets::Suffocate[tileType]) {
        player.suffocateDelay = 0;
    } else if (player.suffocateDelay < 5) {
        player.suffocateDelay++;
    } else {
        player.AddBuff(BuffID::Suffocation, 1);
    }
    if (TileID::Sets::TouchDamageBleeding[tileType]) {
        player.AddBuff(BuffID::Bleeding, Main::rand().Next(240, 600));
    }

    if (const int damage = TileID::Sets::TouchDamageImmediate[tileType]; damage > 0) {
        player.Hurt(PlayerDeathReason::ByOther(DeathCause::HurtingTile), Main::DamageVar(ToFloat(damage), -player.luck),
                    0, false, false, false, ImmunityCooldownID::TileContactDamage);
    }
    if (TileID::Sets::TouchDamageDestroyTile[tileType]) {
        BreakTile({x, y}, TileEdit::KillTileNoItem);
    }
}

void StickyMovement(Player& player) {
    if (player.shimmering) {
        return;
    }
    const Point cell =
        Collision::StickyTiles(player.position, player.velocity, player.width, player.height, player.gravDir).ToPoint();
    if (cell.X == -1 || cell.Y == -1) {
        player.stickyBreak = 0;
        return;
    }
    const int type = Main::tile(cell.X, cell.Y).type();
    // A cart faster than 5 tears a web at once and skips the slowing below, honey included.
    const bool cartBreaksThrough = RidesCart(player) && Abs(player.velocity.X) > 5;
    if (type == TileID::Cobweb && IsLocalPlayer(player) && player.velocity != Vector2::Zero) {
        TearCobweb(player, cell, cartBreaksThrough);
    }
    if (cartBreaksThrough) {
        return;
    }

    RestartFall(player);
    Entangle(player);
    // Honey leaves the jump running, while other sticky tiles end it. The speed tested for drips
    // is already damped: with normal gravity a fall of 0.4 is now 0.12 and drips nothing.
    if (type != TileID::HoneyBlock) {
        player.jump = 0;
    } else if (OneIn(5) && (player.velocity.Y < 0 || player.velocity.Y > 0.15f)) {
        DripHoney(player, cell);
    }
}

} // namespace sod::Motion
