// A player's dealings with its own projectiles.
#include "content/ids/Limits.h"
#include "content/ids/ProjectileID.h"
#include "game/entities/Item.h"
#include "game/entities/NPCPool.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerRecords.h"
#include "game/entities/Projectile.h"
#include "game/entities/ProjectilePool.h"
#include "game/player/actions/ItemUse.h"
#include "game/state/GameRandom.h"
#include "game/state/WorldSize.h"

namespace sod {

// Visits the whole pool in slot order. The callback gets the projectile itself and may change or
// kill it, as the turret command does.
void ForEachProjectileOf(const Player& player, const std::function<void(Projectile&)>& visit) {
    for (int slot = 0; slot < Main::maxProjectiles; ++slot) {
        if (Projectile& projectile = Main::projectile[slot]; projectile.active && projectile.owner == player.whoAmI) {
            visit(projectile);
        }
    }
}

bool HasBobberOut(const Player& player) {
    bool found = false;
    ForEachProjectileOf(player, [&](const Projectile& projectile) { found |= projectile.bobber; });
    return found;
}

void Player::HorsemansBlade_SpawnPumpkin(int npcIndex, int dmg, float kb) {
    // It comes in from a corner of the view.
    const Vector2 corner{Main::rand().Next(2) == 0 ? -1 : 1, Main::rand().Next(2) == 0 ? -1 : 1};
    const Vector2 start =
        position.Floor() + corner * Vector2(Main::LogicCheckScreenWidth / 2, Main::LogicCheckScreenHeight / 2);
    // The downward fallback covers a target exactly at the start, where there is no direction to
    // normalize.
    const Vector2 heading = (Main::npc[npcIndex].Center() - start).SafeNormalize(Vector2::UnitY);
    // The target's index travels with the projectile as a float.
    Projectile::NewProjectile(GetProjectileSource_Item(HeldItem()), start, heading * 8, ProjectileID::FlamingJack, dmg,
                              kb, whoAmI, ToFloat(npcIndex));
}

void TrackedProjectileReference::Set(const Projectile& proj) {
    *this = {proj.whoAmI, proj.owner, proj.identity, proj.type, true};
}

// Compares the local slot alone; owner, identity and type play no part.
bool TrackedProjectileReference::IsTracking(const Projectile& proj) const {
    return proj.whoAmI == ProjectileLocalIndex;
}

// The slot is not sent, as it has meaning only on this machine. An owner of -1 ends the record
// after one number, and TryReading must follow the same order and widths.
void TrackedProjectileReference::Write(BinaryWriter& writer) const {
    writer.WriteInt16(ToShort(ProjectileOwnerIndex));
    if (ProjectileOwnerIndex != -1) {
        writer.WriteInt16(ToShort(ProjectileIdentity));
        writer.WriteInt16(ToShort(ProjectileType));
    }
}

void TrackedProjectileReference::TryReading(BinaryReader& reader) {
    // Clearing first leaves the reference empty if no projectile matches, and lets the loop below
    // stop at the first match.
    Clear();
    const int owner = reader.ReadInt16();
    if (owner == -1) {
        return;
    }
    // Both numbers are read before the search, so the stream stays in step even when the
    // projectile is unknown here.
    const int identity = reader.ReadInt16();
    const int type = reader.ReadInt16();
    for (int slot = 0; slot < Main::maxProjectiles && !IsTrackingSomething; ++slot) {
        if (const Projectile& candidate = Main::projectile[slot];
            candidate.type == type && candidate.owner == owner && candidate.identity == identity) {
            Set(candidate);
        }
    }
}

} // namespace sod
