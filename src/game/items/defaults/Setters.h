// The stats that all items of one kind share. Each setter writes its own fields and leaves the rest alone.
#pragma once

#include "game/entities/Item.h"

namespace sod::ItemDefaults {

/// In pixels, as the item lies in the world.
struct Size {
    int width;
    int height;
};

/// How long a use is shown, and how long it is until the next effect. One number stands for both.
struct UseTicks {
    constexpr UseTicks(int both) : animation(both), time(both) {}
    constexpr UseTicks(int animationTicks, int timeTicks) : animation(animationTicks), time(timeTicks) {}

    int animation;
    int time;
};

void SetSize(Item& item, Size size);
void SetUse(Item& item, UseTicks use);
void SetWeaponValues(Item& item, int damage, float knockback, int bonusCritChance = 0);

// Things to wear and ride.
void DefaultToAccessory(Item& item, int width, int height);
void DefaultToHeadgear(Item& item, int width, int height, int helmetArtID);
void DefaultToMount(Item& item, int mount);
void DefaultToVanitypet(Item& item, int projectile, int buff);

// Things to place.
void DefaultToPlaceableTile(Item& item, int tile, int style = 0);
void DefaultToPlaceableWall(Item& item, int wall);
void DefaultToTorch(Item& item, int style, bool allowWaterPlacement);
void DefaultToMusicBox(Item& item, int style);
void DefaultToSeaShell(Item& item);
void DefaultToCapturedCritter(Item& item, int npcType);

// Pastimes.
void DefaultToQuestFish(Item& item);
void DefaultToGolfBall(Item& item, int projectile);
void DefaultToGolfClub(Item& item, int width, int height);
void DefaultToLawnMower(Item& item, int width, int height);
void DefaultToGuitar(Item& item, int width, int height);
void DefaultTokite(Item& item, int projectile);

// Weapons.
void DefaultToBow(Item& item, int singleShotTime, float shotVelocity, bool hasAutoReuse);
void DefaultToRangedWeapon(Item& item, int projectile, int ammoID, int singleShotTime, float shotVelocity,
                           bool hasAutoReuse);
void DefaultToThrownWeapon(Item& item, int projectile, int singleShotTime, float shotVelocity, bool hasAutoReuse);
void DefaultToMagicWeapon(Item& item, int projectile, int singleShotTime, float shotVelocity, bool hasAutoReuse);
void DefaultToStaff(Item& item, int projectile, float shotVelocity, int singleShotTime, int manaPerShot);
void DefaultToSpear(Item& item, int projectile, float pushForwardSpeed, int animationTime);
void DefaultToWhip(Item& item, int projectile, int damage, float knockback, float shootSpeed, int animationTime);
void DefaultToSolution(Item& item, int spray);

// Things to eat and drink.
void DefaultToFood(Item& item, int width, int height, int buff, int duration, bool useGulpSound, int animationTime);
void DefaultToHealingPotion(Item& item, int width, int height, int healingAmount, int animationTime);

} // namespace sod::ItemDefaults
