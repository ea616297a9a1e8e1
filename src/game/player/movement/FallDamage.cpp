/*
 * Turns the height of a fall into damage on landing. While the player stands on ground, `Land`
 * compares the current row with `fallStart`, and only then may the fall be restarted, since that
 * wipes the distance. Rockets, water, thin air and similar states restart it in mid-air, so just
 * the stretch after them counts.
 */
#include "base/utils/AnyOf.h"
#include "content/ids/AchievementHelperID.h"
#include "content/ids/MountID.h"
#include "content/ids/TileID.h"
#include "game/achievements/AchievementsHelper.h"
#include "game/achievements/PlatformAwardNotifier.h"
#include "game/entities/Item.h"
#include "game/player/combat/PlayerDeathReason.h"
#include "game/player/movement/Body.h"
#include "game/player/movement/DeathCauses.h"
#include "game/player/movement/Hazards.h"
#include "game/world/tiles/Tile.h"
#include "game/world/tracks/MinecartPhysics.h"

namespace sod::Motion {
namespace {

// In tiles, with `extraFall` on top. If that is 0, a fall of 30 tiles has an excess of 5 and costs
// 50 life before any reduction.
constexpr int kSafeFall = 25;

bool StandsOnSomethingSoft(const Player& player) {
    // One pixel past the feet, in the direction of gravity, is the row that carries the player.
    const int row = CellOf(FeetY(player) + player.gravDir);
    for (int x = CellOf(player.position.X); x <= CellOf(player.Right().X); x++) {
        const Tile tile = Main::tile(x, row);
        if (tile.active() &&
            IsAnyOf(tile.type(), {TileID::Cloud, TileID::RainCloud, TileID::SnowCloud, TileID::PoopBlock})) {
            return true;
        }
    }
    return false;
}

/// The tiles that the player has just fallen, or 0 if something broke the fall.
int TilesFallen(const Player& player) {
    // The sign of gravity makes a fall towards the ceiling count as positive too.
    const int tiles = (CellOf(player.position.Y) - player.fallStart) * ToInt(player.gravDir);
    const bool carried = player.mount.CanFly() || Rides(player, MountID::Bunny) ||
                         (RidesCart(player) && Minecart::OnTrack(player.position, player.width, player.height));
    return carried || (tiles > 0 && StandsOnSomethingSoft(player)) ? 0 : tiles;
}

// Looks at the accessory slots behind the armour slots, not at the wings being displayed.
bool WearsWings(const Player& player) {
    const auto accessories = std::span(player.armor).subspan(Player::SupportedSlotsArmor, Player::SupportedSlotsAccs);
    return std::ranges::any_of(accessories, [](const Item& item) { return item.stack > 0 && item.wingSlot >= 0; });
}

void Land(Player& player) {
    const int fallen = TilesFallen(player);
    if (player.stoned) {
        // Stone hurts from the third tile on, at 20 a tile: 10 tiles cost 160. Wings and
        // `noFallDmg` do not help here, because they are checked further down.
        if (const int damage = (fallen - 2) * 20; damage > 0) {
            player.Hurt(PlayerDeathReason::ByOther(DeathCause::Petrified), damage, 0);
            player.immune = false;
        }
        return;
    }

    const int excess = fallen - (kSafeFall + player.extraFall);
    if (excess <= 0 || player.noFallDmg || WearsWings(player)) {
        return;
    }
    player.immune = false;
    const int damage = player.mount.Active() ? ToInt(excess * 10 * player.mount.FallDamage()) : excess * 10;
    player.Hurt(PlayerDeathReason::ByOther(DeathCause::Fall), damage, 0);
    // Integer division: with a maximum of 400 life, a survivor needs 40 or less.
    if (!player.dead && player.statLife <= player.statLifeMax2 / 10) {
        AchievementsHelper::HandleSpecialEvent(player, AchievementHelperID::Special::SurviveHugeFall);
        PlatformAwardNotifierUtility::NoteTriggerForPlayer(player, eTrigger::SafeFall);
    }
}

} // namespace

void UpdateFallDamage(Player& player, float airDensity) {
    if (player.velocity.Y <= 0) {
        player.fallStart2 = CellOf(player.position.Y);
    }
    if (OnGround(player)) {
        Land(player);
        RestartFall(player);
    }
    if (player.jump > 0 || player.rocketDelay > 0 || player.wet || airDensity < 0.8f || player.slowFall ||
        player.tongued) {
        RestartFall(player);
    }
}

} // namespace sod::Motion
