#pragma once

namespace sod {

/// The id byte of a network message. NeverCalled and Deprecated1 carry no message.
namespace MessageID {
#define SOD_ID(name, value) inline constexpr int name = value;
#include "content/ids/lists/Messages.inc"
#undef SOD_ID
inline constexpr int Count = 151;

// What the ids are for whose names in the list do not say.
inline constexpr int TileSquare = Unknown20;
inline constexpr int PlayerMana = Unknown42;
inline constexpr int ManaEffect = Unknown43;
inline constexpr int PlayerTeam = Unknown45;
inline constexpr int RequestSign = Unknown46;
inline constexpr int SignText = Unknown47;
inline constexpr int EvilShares = Unknown57;
inline constexpr int NPCHome = Unknown60;
inline constexpr int PlayerDodge = Unknown62;
inline constexpr int PaintTile = Unknown63;
inline constexpr int PaintWall = Unknown64;
inline constexpr int HealOther = Unknown66;
inline constexpr int ClientId = Unknown68;
} // namespace MessageID

} // namespace sod
