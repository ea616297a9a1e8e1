/*
 * Works out how hidden a player is and turns that into critical chance, damage and lower aggro.
 * `stealth` runs from 1, in plain sight, to 0, fully hidden, so the bonuses scale with 1 -
 * stealth. UpdateStealth picks a single source, in the order knife, shroomite, vortex, and puts
 * stealth back to 1 when none applies. The first two share stealthTimer, which item use restarts
 * and which must reach zero before fading begins.
 */
#include "content/ids/DustID.h"
#include "content/ids/ItemID.h"
#include "content/ids/MessageID.h"
#include "game/entities/Dust.h"
#include "game/entities/Item.h"
#include "game/player/LocalOwner.h"
#include "game/player/movement/Body.h"
#include "game/player/movement/MovementDust.h"
#include "game/player/simulation/Tick.h"
#include "game/state/NetMessage.h"

namespace sod::Motion {
namespace {

void SyncStealth(const Player& player) {
    if (IsLocalPlayer(player)) {
        NetMessage::SendData(MessageID::PlayerStealth, -1, -1, {}, player.whoAmI);
    }
}

/// Moves `stealth` towards 0 or 1 and tells the others on arriving. False when it was there already.
bool Fade(Player& player, float step) {
    // The clamp in this function lands exactly on 0 or 1, which is what makes the equality tests
    // reliable.
    const float goal = step < 0 ? 0 : 1;
    if (player.stealth == goal) {
        return false;
    }
    player.stealth = Clamp(player.stealth + step, 0, 1);
    if (player.stealth == goal) {
        SyncStealth(player);
    }
    return true;
}

bool IsLurking(const Player& player) {
    return Abs(player.velocity.X) < 0.1f && Abs(player.velocity.Y) < 0.1f && !player.mount.Active();
}

void HideWithKnife(Player& player) {
    const bool swinging = player.itemAnimation > 0;
    if (swinging) {
        player.stealthTimer = 15;
    }
    if (!swinging && IsLurking(player)) {
        if (player.stealthTimer == 0) {
            Fade(player, -0.02f);
        }
    } else if (!swinging && player.mount.Active()) {
        player.stealth = 1;
    } else if (player.stealth > 0) {
        player.stealth = Min(player.stealth + 0.1f, 1);
    }

    // At stealth 0.5 this gives 15 crit, 1.5 melee damage and 375 less aggro.
    const float hidden = 1 - player.stealth;
    player.meleeCrit = Min(player.meleeCrit + ToInt(hidden * 30), 100);
    player.meleeDamage += hidden * 3;
    player.aggro -= ToInt(hidden * 750);
    CountDown(player.stealthTimer);
}

void HideInShroomite(Player& player) {
    if (player.itemAnimation > 0) {
        player.stealthTimer = 5;
    }
    if (!IsLurking(player)) {
        // Faster movement reveals sooner: speeds of 3 and 1 add 4 * 0.0075 = 0.03 per call.
        const float noise = (Abs(player.velocity.X) + Abs(player.velocity.Y)) * 0.0075f;
        player.stealth = player.mount.Active() ? 1 : Min(player.stealth + noise, 1);
    } else if (player.stealthTimer == 0) {
        Fade(player, -0.015f);
    }

    const float hidden = 1 - player.stealth;
    player.rangedCrit += ToInt(hidden * 10);
    player.rangedDamage += hidden * 0.6f;
    player.aggro -= ToInt(hidden * 750);
    CountDown(player.stealthTimer);
}

void Swirl(const Player& player, int type, float radius, float speed) {
    const Vector2 outward = Main::rand().NextVector2Unit();
    // The velocity is at right angles to the offset, so dust circles the player, and a negative
    // speed turns it the other way.
    Dust& dust = Dust::NewDustPerfect(player.Center() + outward * radius, type, Vector2(-outward.Y, outward.X) * speed);
    dust.noGravity = true;
    dust.scale = 0.5f + Main::rand().NextFloat();
    dust.fadeIn = 0.5f;
}

void HideInVortex(Player& player) {
    // Fades both ways, about 25 calls from end to end; dust appears only while the value is still
    // moving.
    const bool fading = Fade(player, player.vortexStealthActive ? -0.04f : 0.04f);
    if (player.vortexStealthActive) {
        const float hidden = 1 - player.stealth;
        player.rangedCrit += ToInt(hidden * 20);
        player.accRunSpeed *= 0.3f;
        player.maxRunSpeed *= 0.3f;
        player.rangedDamage += hidden * 0.8f;
        player.aggro -= ToInt(hidden * 1200);
        // Mounting switches the mode off after this call's bonuses are applied, so the fade back
        // starts with the next one.
        player.vortexStealthActive = !player.mount.Active();
    }

    if (fading && OneIn(2)) {
        Swirl(player, DustID::Vortex, Jitter(5, 11, 1), 4);
    }
    if (fading && OneIn(2)) {
        Swirl(player, DustID::Granite, 12, -2);
    }
}

} // namespace

void UpdateStealth(Player& player) {
    if (player.invis) {
        // Min only lowers aggro, so a value already below the limit stays.
        player.aggro = Min(player.aggro, player.itemAnimation > 0 ? -250 : -750);
    }
    if (player.HeldItem().type == ItemID::PsychoKnife) {
        HideWithKnife(player);
    } else if (player.shroomiteStealth) {
        HideInShroomite(player);
    } else if (player.setVortex) {
        HideInVortex(player);
    } else {
        player.stealth = 1;
    }
}

} // namespace sod::Motion
