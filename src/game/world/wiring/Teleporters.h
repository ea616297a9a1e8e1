// The first and the last teleporter on one colour of wire exchange whoever stands on them.
#pragma once

namespace sod {
class NPC;
class Player;
} // namespace sod

namespace sod::Wiring {

/// Left cells, in tiles; half a row lower for a half block. X is -1 for none.
using TeleporterPair = Array<Vector2, 2>;

inline TeleporterPair _teleport;

/// Enters the teleporter through (i, j) in `_teleport`.
void HitTeleporter(int i, int j);
/// Swaps the players and creatures on the two teleporters of `_teleport`.
void Teleport();
/// Whether somebody else may have laid the way there to have the player killed: into a dungeon or a temple before its
/// time, which is death at once, or into the depths before they have life enough.
bool IsDeathTrap(const Player& player, Vector2 arrival);
/// Whether somebody may want to bring a foe up from the depths to those who live above.
bool IsBroughtUp(const NPC& npc, Vector2 arrival);
/// In each tick that the player moves in.
void NoteStand(const Player& player);
/// Whether the player has moved sideways in the last few seconds, be it on a belt, or has done something.
bool IsUnderWay(const Player& player);
/// Whether others may have laid a teleporter or a belt under the player, who has stood still for a few seconds of a
/// shared game and had not gone onto one, or have turned round the belt that they ride. It does not carry them off.
bool IsAmbushed(const Player& player);
/// Boxes that only touch count too.
bool TeleporterHitboxIntersects(Rectangle teleporter, Rectangle entity);
void ClearTeleporters();

} // namespace sod::Wiring
