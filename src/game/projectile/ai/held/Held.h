#pragma once

// Weapons and tools that a projectile stands for while their owner keeps the use button down. The velocity is both the
// aim and the reach: it carries the weapon that far out from the hand.

#include "game/entities/Item.h"
#include "game/entities/Player.h"
#include "game/projectile/ai/toolkit/Steps.h"

namespace sod::ProjectileAI {

struct Held {
    Projectile& weapon;
    Player& owner;
    /// The hand at the start of the step, from which it is aimed.
    Vector2 hand;

    /// How far the owner's arm strays from the aim.
    float armSway = 0;
    /// It is gone, and its owner takes no pose for it.
    bool isLost = false;

    const Item& item() const { return owner.HeldItem(); }
    /// Most types count their steps here, from 1.
    float& age() const { return weapon.ai[0]; }
};

// Each runs one step of a type, before the common pose.
void RunVortexBeater(Held& held);
void RunCelebration(Held& held);
void RunPhantasm(Held& held);
void RunPhoenixBow(Held& held);
void RunLaserMachinegun(Held& held);
void RunLastPrism(Held& held);
void RunChargedBlaster(Held& held);
void RunWhirlingBlade(Held& held);
void RunStarlight(Held& held);
void RunSolarWhip(Held& held);
void RunLaserDrill(Held& held);
void RunPortalGun(Held& held);

/// What the solar whip leaves along its lash, once it is in place.
void ShedWhipFlames(const Projectile& whip);

/// The unit vector from the hand to the cursor on the screen; up when they meet.
Vector2 AimAtCursor(const Held& held);
/// The same at the speed that the held item gives its shots.
Vector2 AimWithReach(const Held& held);
/// Turns the weapon, and tells the other machines when that changes anything.
void SetAim(Projectile& weapon, Vector2 aim);

/// The owner keeps using it and is able to.
bool IsInUse(const Player& owner);
/// On the owner's machine: ends the weapon when its owner lets go or has too little mana. False when it ends.
bool PayForShot(const Held& held);
bool KeepInUse(const Held& held);

/// The weapon's heading, at that speed.
Vector2 Ahead(const Projectile& weapon, float speed);
/// Turned by up to that angle either way.
Vector2 Stray(Vector2 velocity, double mostRadians);

/// How far a weapon that speeds up has come: 0 to 3.
int ChargeOf(const Held& held);
/// Repeats the weapon's sound from its second step on. True when it was due.
bool Hum(const Held& held, const LegacySoundStyle& sound, int interval);

} // namespace sod::ProjectileAI
