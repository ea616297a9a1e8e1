// A thrown tombstone tumbles until it fits somewhere, then becomes a tile that bears its epitaph.

#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "content/ids/TileID.h"
#include "game/items/chests/Sign.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/state/TileSize.h"
#include "game/state/WorldModes.h"
#include "game/state/messages/Containers.h"
#include "game/world/editing/CellEffects.h"
#include "game/world/objects/TileObject.h"

namespace sod::ProjectileAI {
namespace {

/// By tile style.
constexpr int kTombstones[] = {
    ProjectileID::Tombstone,       ProjectileID::GraveMarker,     ProjectileID::CrossGraveMarker,
    ProjectileID::Headstone,       ProjectileID::Gravestone,      ProjectileID::Obelisk,
    ProjectileID::RichGravestone1, ProjectileID::RichGravestone2, ProjectileID::RichGravestone3,
    ProjectileID::RichGravestone4, ProjectileID::RichGravestone5,
};

// The place in kTombstones is the tile style, so reordering the list changes which grave gets
// built: Headstone sits at index 3 and yields style 3. A type not listed falls back to style 0,
// the same as the first entry.
int TileStyleOf(const Projectile& stone) {
    const int* found = std::ranges::find(kTombstones, stone.type);
    return found == std::end(kTombstones) ? 0 : ToInt(found - kTombstones);
}

void Tumble(Projectile& stone) {
    // Tested before gravity is added below. Afterwards the vertical speed would hardly ever be
    // exactly 0 and a resting stone would slide on without drag.
    if (stone.velocity.Y == 0) {
        stone.velocity.X *= 0.98f;
    }
    stone.velocity.Y += 0.2f;
    stone.rotation += stone.velocity.X * 0.1f;
}

void Engrave(int x, int y, const std::string& epitaph) {
    // A negative index means there is no sign to write on; the grave then stays without words.
    if (const int sign = Sign::ReadSign(x, y); sign >= 0) {
        Sign::TextSign(sign, epitaph);
        Send(NetMessage::SignWords{.sign = sign, .opens = false});
    }
}

void TrySettling(Projectile& stone) {
    const int x = ToInt(stone.Bottom().X / kTileSize);
    // Measured 4 pixels above the bottom edge, so a stone resting flush on the ground names the
    // cell it stands in and not the floor below.
    const int y = ToInt((stone.Bottom().Y - 4) / kTileSize);
    TileObject grave;
    // CanPlace fills in `grave`, which Place then builds, so their order matters. If either fails
    // the stone stays alive and tries again on its next update.
    if (!TileObject::CanPlace(x, y, TileID::Tombstones, TileStyleOf(stone), stone.direction, grave) ||
        !TileObject::Place(grave)) {
        return;
    }

    NetMessage::SendObjectPlacement(-1, x, y, grave.type, grave.style, grave.alternate, grave.random, stone.direction);
    WorldGen::PlayAtCell(SoundID::Dig, x, y);
    // Needs the tile to exist already, and takes the words from the stone, so it stands between
    // placing and Kill.
    Engrave(x, y, stone.miscText);
    stone.Kill();
}

} // namespace

void AI_017(Projectile& projectile) {
    Tumble(projectile);
    // Only in this world do tombstones hurt, and then only while they move.
    if (Main::getGoodWorld && ManhattanLength(projectile.velocity) < 1) {
        projectile.damage = 0;
        projectile.knockBack = 0;
    }
    if (IsOwnedHere(projectile)) {
        TrySettling(projectile);
    }
}

} // namespace sod::ProjectileAI
