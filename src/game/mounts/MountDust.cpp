/*
 * Scatters dust and smoke around a player who gets on or off a mount. SpawnMountDust chooses by
 * type: the wolf has its own coloured burst, carts make a few puffs of smoke, and the rest get a
 * hundred specks, with extra puffs for horses and the broom. SetMount calls it with the new type,
 * and Dismount with the old one before it is reset. It changes nothing about the player or the
 * mount.
 */
#include "game/mounts/MountDust.h"

#include "content/ids/DustID.h"
#include "content/ids/GoreID.h"
#include "content/ids/MountSets.h"
#include "framework/services/NetMode.h"
#include "game/entities/Gore.h"
#include "game/player/movement/MovementDust.h"
#include "game/state/MountData.h"

namespace sod {
namespace {

using Motion::Jitter;
using Motion::Spot;

constexpr int kSpecks = 100;

// Reaches 20 past the player on both sides: 20 to the left, and 40 more width in all.
Spot Around(const Player& player) {
    return {player.position - Vector2(20, 0), player.width + 40, player.height};
}

// Picks one of three gore types in a row, so firstType must be the first of such a group.
void Puff(Vector2 place, int firstType, float speed) {
    Gore& gore = Gore::NewGoreDirect(place, Vector2::Zero, Main::rand().Next(firstType, firstType + 3));
    gore.alpha = 100;
    gore.velocity = Main::rand().NextVector2Unit() * speed;
}

void HowlOfLight(const Player& player) {
    for (int i = 0; i < kSpecks; i++) {
        Dust& dust = Motion::Emit(Around(player), DustID::RainbowMk2, 60, 1, {}, {130, 60, 255, 70});
        dust.scale += Jitter(-10, 21, 0.01f);
        dust.noGravity = true;
        dust.velocity += player.velocity * 0.8f;
        // One random share slows the player's part and the speck's own alike, which strings the
        // specks out behind a moving player. The vertical part is added later and isn't slowed.
        dust.velocity *= Main::rand().NextFloat();
        dust.velocity.Y += Main::rand().NextFloatDirection() * 2;
        dust.noLight = true;
        if (OneIn(3)) {
            // Cloned last, so the spark moves exactly like its speck and shows as a smaller,
            // white, opaque core.
            Dust& spark = Dust::CloneDust(dust);
            spark.scale /= 2;
            spark.color = Color::White;
            spark.alpha = 0;
        }
    }
}

bool IsHorse(int mountType) {
    // Tests a range of ids, so the horses must keep neighbouring numbers. The unicorn and the goat
    // don't count here and use the dust from their table entries.
    return IsBetween(mountType, MountID::PaintedHorse, MountID::DarkHorse);
}

/// The painted horse is half light and half dark.
bool AppearsLight(int horse) {
    // Tossed anew on each call, so a painted horse gets a mix of both kinds in one burst.
    return horse == MountID::MajesticHorse || (horse == MountID::PaintedHorse && !OneIn(2));
}

// Horses ignore the spawnDust of the mount table; other mounts take theirs from it, and the
// broom's is tinted yellow.
Dust& EmitSpeck(const Player& player, int mountType) {
    if (IsHorse(mountType)) {
        return Motion::Emit(Around(player), AppearsLight(mountType) ? DustID::Cloud : DustID::Smoke, 50, 0.9f);
    }
    const Color color = mountType == MountID::WitchBroom ? Color(255, 255, 0, 255) : Color::Transparent;
    return Motion::Emit(Around(player), MountData::Of(mountType).spawnDust, 0, 1, {}, color);
}

void ScatterSpeck(const Player& player, int mountType) {
    Dust& dust = EmitSpeck(player, mountType);
    dust.scale += Jitter(-10, 21, 0.01f);
    // Kinds without gravity stay as they are. Of the others, about half grow and float while the
    // rest slow down and fall, so the cloud doesn't move as one.
    if (MountData::Of(mountType).spawnDustNoGravity) {
        dust.noGravity = true;
    } else if (OneIn(2)) {
        dust.scale *= 1.3f;
        dust.noGravity = true;
    } else {
        dust.velocity *= 0.5f;
    }
    // Comes after the slowing above, so even a slowed speck keeps pace: a player at speed 5 adds
    // 4.
    dust.velocity += player.velocity * 0.8f;
    if (IsHorse(mountType)) {
        dust.velocity *= Main::rand().NextFloat();
    }
}

} // namespace

void SpawnMountDust(const Player& player, int mountType) {
    // A host without a player of its own has no one to show dust to.
    if (Main::NetHostOnly()) {
        return;
    }
    if (mountType == MountID::Wolf) {
        HowlOfLight(player);
        return;
    }
    const Vector2 corner = player.position - Vector2(20, 0);
    if (MountID::Sets::Cart[mountType]) {
        // Ten puffs, and then the return keeps carts from throwing specks as well.
        for (int i = 0; i < kSpecks / 10; i++) {
            Puff(corner, GoreID::Smoke1, 1);
        }
        return;
    }

    for (int i = 0; i < kSpecks; i++) {
        ScatterSpeck(player, mountType);
    }
    if (IsHorse(mountType)) {
        for (int i = 0; i < 5; i++) {
            // The puffs start 8 ahead of the player's corner in the direction faced, and a painted
            // horse picks light or dark for each one.
            Puff(player.position + Vector2(player.direction * 8, 20),
                 AppearsLight(mountType) ? GoreID::Puff1 : GoreID::Smoke1, 1.4f);
        }
    } else if (mountType == MountID::WitchBroom) {
        for (int i = 0; i < 4; i++) {
            Puff(corner, GoreID::Smoke1, 1);
        }
    }
}

} // namespace sod
