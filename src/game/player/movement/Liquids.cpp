/*
 * Works out what the liquid around a player does to it: wet flags, splashes, lava damage, buffs,
 * drowning and the effect on mounts. UpdateLiquids settles lava first, because putting out fire,
 * choosing a splash and chilling all read lavaWet. It then compares the liquid test with the wet
 * flag left by the previous update to tell entering from leaving, and trims the flags at the end.
 * CheckDrowning is a separate entry point with its own test for being under. Lava damage and
 * breath are handled for the local player only, while flags and dust are kept up for other players
 * too.
 */
#include "base/utils/AnyOf.h"
#include "content/ids/BuffID.h"
#include "content/ids/DustID.h"
#include "content/ids/ItemID.h"
#include "content/ids/MountID.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "content/ids/WorldInteractionIDs.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Dust.h"
#include "game/entities/Item.h"
#include "game/player/LocalOwner.h"
#include "game/player/combat/ImmunityCooldownID.h"
#include "game/player/combat/PlayerDeathReason.h"
#include "game/player/movement/Body.h"
#include "game/player/movement/DeathCauses.h"
#include "game/player/movement/Hazards.h"
#include "game/player/movement/MovementDust.h"
#include "game/state/Hsl.h"
#include "game/state/TileProperties.h"
#include "game/state/TileSize.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/world/collision/Collision.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tiles/Tile.h"

namespace sod::Motion {
namespace {

bool HoldsReed(const Player& player) {
    return player.HeldItem().type == ItemID::BreathingReed && player.itemAnimation == 0;
}

bool ReedReachesAir(const Player& player) {
    const float headY = player.gravDir == -1 ? player.Bottom().Y : player.position.Y;
    // The tip lies 6 units ahead of the centre and 44 beyond the head, which is the bottom edge
    // when gravity is reversed. A tile that is solid only on top does not block it, and liquid
    // below 128 in the cell counts as air.
    const Point tip{CellOf(player.Center().X + player.direction * 6), CellOf(headY - 44 * player.gravDir)};
    const Tile tile = Main::tile(tip.X, tip.Y);
    return WorldGen::InWorld(tip.X, tip.Y) && tile.liquid() < 128 &&
           (!tile.active() || !Main::tileSolid[tile.type()] || Main::tileSolidTop[tile.type()]);
}

bool IsDrowning(const Player& player) {
    if (player.shimmering || Rides(player, MountID::Turtle)) {
        return false;
    }
    // A bowl worn in the first armor slot counts as being submerged, even on dry land.
    const bool submerged = Collision::DrownCollision(player.position, player.width, player.height, player.gravDir) ||
                           IsAnyOf(player.armor[0].type, {ItemID::FishBowl, ItemID::GoldGoldfishBowl});
    const bool airless = submerged && !(HoldsReed(player) && ReedReachesAir(player));
    // Gills normally rule out drowning. In a getGoodWorld world they turn the rule round, and the
    // player drowns wherever airless is false.
    return player.gills ? Main::getGoodWorld && !airless : airless;
}

// A point of breath goes only when breathCD has counted up to breathCDMax. Once breath is at 0,
// the same rhythm takes 2 life each time, starting with the step that empties it.
void LoseBreath(Player& player) {
    if (++player.breathCD < player.breathCDMax()) {
        return;
    }
    player.breathCD = 0;
    // Testing for exactly 0 plays the sound once, as breath runs out. Later steps reach -1 here
    // and are brought back to 0 below.
    if (--player.breath == 0) {
        SoundEngine::PlaySound(SoundID::Drown);
    }
    player.breath = Max(player.breath, 0);
    if (player.breath > 0) {
        return;
    }
    player.lifeRegenTime = 0;
    player.statLife = Max(player.statLife - 2, 0);
    if (player.statLife == 0) {
        player.KillMe(PlayerDeathReason::ByOther(DeathCause::Drowning), 10, 0);
    }
}

void BlowBubble(const Player& player) {
    const bool reed = player.HeldItem().type == ItemID::BreathingReed;
    Vector2 mouth =
        reed ? Vector2(10, -54) * player.Directions() + Vector2(4, 0) : Vector2(12, 4) * player.Directions();
    if (player.gravDir == -1) {
        mouth.Y += player.height - 12;
    }
    Emit({player.position + mouth, player.width - 8, 8}, DustID::AirBubble, 0, 1.2f);
}

// Ash wood and the lava rose each soften the burn, and together they cancel it. Damage is 80 with
// neither, 40 with ash wood and 35 with the rose, or 200, 72 and 155 in a remix world. Either one
// shortens the fire by 210.
void BurnInLava(Player& player) {
    if (player.ashWoodBonus && player.lavaRose) {
        return;
    }
    int damage = Main::remixWorld ? 200 : 80;
    int burnTime = Main::remixWorld ? 630 : 420;
    if (player.ashWoodBonus) {
        damage = Main::remixWorld ? 72 : 40;
        burnTime -= 210;
    } else if (player.lavaRose) {
        damage -= 45;
        burnTime -= 210;
    }
    player.Hurt(PlayerDeathReason::ByOther(DeathCause::Lava), damage, 0, false, false, false, ImmunityCooldownID::Lava);
    player.AddBuff(BuffID::OnFire, burnTime);
}

void UpdateLava(Player& player) {
    // Water walking trims 6 units off the bottom of the box tested for lava. Under reversed
    // gravity the head is there, so the flags are dropped before the height is worked out.
    if (player.gravDir == -1) {
        player.waterWalk = false;
        player.waterWalk2 = false;
    }
    const int height = player.height - (player.waterWalk ? 6 : 0);
    player.lavaWet = !player.shimmering && Collision::LavaCollision(player.position, player.width, height);
    if (!player.lavaWet) {
        // Time in lava is paid from lavaTime before it hurts, and time outside refills it up to
        // lavaMax. With 3 left, three updates pass unharmed and the fourth burns.
        player.lavaTime++;
    } else if (IsLocalPlayer(player) && !player.lavaImmune && player.hurtCooldowns[ImmunityCooldownID::Lava] <= 0) {
        if (player.lavaTime > 0) {
            player.lavaTime--;
        } else {
            BurnInLava(player);
        }
    }
    player.lavaTime = Min(player.lavaTime, player.lavaMax);
}

struct SplashLook {
    int count;
    int dust;
    // Taken off the dust's vertical speed, so a larger value throws it higher.
    float kick;
    float scale;
    int soundStyle;
};

SplashLook SplashOf(const Player& player, bool entering) {
    if (player.lavaWet) {
        return {20, DustID::Lava, 1.5f, 1.3f, 1};
    }
    if (player.shimmerWet) {
        return {50, DustID::ShimmerSplash, 4, entering ? 0.8f : 0.75f, entering ? 2 : 3};
    }
    if (player.honeyWet) {
        return {20, DustID::Honey, 1, 1.3f, 1};
    }
    return {50, Dust::dustWater(), entering ? 3.0f : 4.0f, 0.8f, 0};
}

void Splash(Player& player, bool entering) {
    // One splash blocks the next until wetCount has run down, so bobbing at the surface does not
    // splash constantly. UpdateLiquids counts it down in the same update, so after a splash in
    // update 1 the next can come in update 11.
    if (player.wetCount > 0) {
        return;
    }
    player.wetCount = 10;
    if (player.shimmering) {
        return;
    }
    const SplashLook look = SplashOf(player, entering);
    const bool shimmer = look.dust == DustID::ShimmerSplash;
    const Spot waterline{player.Left() - Vector2(6, shimmer ? 0 : 8), player.width + 12, 24};
    for (int i = 0; i < look.count; i++) {
        Dust& dust = Emit(waterline, look.dust);
        dust.velocity = {dust.velocity.X * 2.5f, dust.velocity.Y - look.kick};
        dust.scale = look.scale;
        dust.alpha = 100;
        dust.noGravity = true;
        if (shimmer) {
            dust.color = Main::hslToRgb(Main::rand().NextFloat(), 1, 0.8f);
        }
    }
    SoundEngine::PlaySound(SoundID::Splash, player.position, look.soundStyle);
}

void TouchShimmer(Player& player) {
    player.shimmerWet = true;
    if (!IsLocalPlayer(player) || player.shimmerImmune || player.shimmerUnstuckHelper.ShouldUnstuck()) {
        return;
    }
    // The buff needs shimmer in the cell just below the feet; touching it with another part of the
    // body only sets shimmerWet. The division turns the position into tiles, the unit of the
    // underworld layer.
    const Tile underFeet = Main::tile(CellOf(player.Center().X), CellOf(player.Bottom().Y + 1));
    if (underFeet.liquid() > 0 && underFeet.shimmer() && player.position.Y / kTileSize < Main::UnderworldLayer()) {
        player.AddBuff(BuffID::Shimmer, 60);
    }
}

void BeInLiquid(Player& player) {
    if ((player.onFire || player.onFire3) && !player.lavaWet) {
        player.ClearBuff(BuffID::OnFire3);
        player.ClearBuff(BuffID::OnFire);
    }
    // The old value tells the first update in liquid from later ones, so the splash and the
    // braking below happen once per entry.
    if (std::exchange(player.wet, true)) {
        return;
    }
    Splash(player, true);
    if (player.ShouldFloatInWater()) {
        // Halves the vertical speed and caps the fall at 3: a fall of 10 becomes 3, one of 4
        // becomes 2, and a rise of -6 becomes -3.
        player.velocity.Y = Min(player.velocity.Y / 2, 3);
    }
}

void LeaveLiquid(Player& player) {
    player.wet = false;
    // A jump carried out of liquid keeps at most a fifth of jumpHeight. While wetSlime is still
    // running down from SoakMount, the jump is left whole.
    if (player.wetSlime == 0) {
        player.jump = Min(player.jump, Player::jumpHeight() / 5);
    }
    Splash(player, false);
}

void SoakMount(Player& player) {
    if (Rides(player, {MountID::Slime, MountID::QueenSlime})) {
        player.wetSlime = 30;
        // Damps a fast fall, then pushes upward by 0.5, to no more than 4 upward: a fall of 5
        // becomes 4.5 and then 4.
        if (player.velocity.Y > 2) {
            player.velocity.Y *= 0.9f;
        }
        player.velocity.Y = Max(player.velocity.Y - 0.5f, -4);
    } else if (Rides(player, {MountID::Bee, MountID::UFO}) && IsLocalPlayer(player)) {
        player.mount.Dismount(player);
    }
}

void ChillInIcyWater(Player& player) {
    if (Main::expertMode() && player.ZoneSnow() && !player.lavaWet && !player.honeyWet && !player.arcticDivingGear &&
        player.environmentBuffImmunityTimer == 0) {
        player.AddBuff(BuffID::Chilled, 150);
    }
}

} // namespace

void CheckDrowning(Player& player) {
    const bool drowning = IsDrowning(player);
    if (IsLocalPlayer(player)) {
        // A drowning player with accMerman turns into a merman and regains breath as if in air.
        // Breath returns at 3 per update, against at most 1 lost in LoseBreath.
        if (!drowning || player.accMerman) {
            player.merman |= drowning;
            player.breathCD = 0;
            player.breath = Min(player.breath + 3, player.breathMax);
            return;
        }
        LoseBreath(player);
    }
    if (drowning && OneIn(20) && !player.lavaWet && !player.honeyWet) {
        BlowBubble(player);
    }
}

void UpdateLiquids(Player& player) {
    UpdateLava(player);
    const bool inLiquid = Collision::WetCollision(player.position, player.width, player.height);
    // Honey and shimmer come from Collision's shared state and not from the returned value, so
    // they are copied before other code runs.
    const bool inHoney = Collision::honey;
    const bool inShimmer = Collision::shimmer;
    if (inShimmer) {
        TouchShimmer(player);
    }
    if (inHoney && !player.shimmering) {
        player.AddBuff(BuffID::Honey, 1800);
        player.honeyWet = true;
    }
    if (inLiquid) {
        BeInLiquid(player);
    } else if (player.wet) {
        LeaveLiquid(player);
    }

    // Trimmed only after LeaveLiquid, so that the splash on leaving honey or shimmer still finds
    // the flag of the liquid being left.
    player.honeyWet &= inHoney && player.wet;
    player.shimmerWet &= inShimmer && player.wet;
    player.lavaWet &= player.wet;
    // The timers are bytes. Subtracting as int and clamping keeps a timer at 0 from wrapping round
    // to 255.
    for (uint8_t* timer : {&player.wetCount, &player.wetSlime}) {
        *timer = ToByte(Max(*timer - 1, 0));
    }
    // Comes after the countdown, so a slime mount's wetSlime stands at the full 30 as long as it
    // is in liquid.
    if (player.wet) {
        SoakMount(player);
        ChillInIcyWater(player);
    }
}

} // namespace sod::Motion
