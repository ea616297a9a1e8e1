// Where players are, as the host has them.
#pragma once

namespace sod {
class Projectile;
}

namespace sod::Netplay {

/// Whether a player is near enough to what is there to have opened, taken or struck it. It errs on the player's side: a
/// slow line shows them where they were a moment ago.
bool IsInReach(int player, Vector2 place);
/// Whether a player may have their hands in what is there.
bool IsBeside(int player, Vector2 place);
/// Whether one of the player's shots is or was lately near enough to what is there to have struck it. Not every kind
/// may count.
bool HasShotNear(int player, Vector2 place, bool (*counts)(const Projectile& shot) = nullptr);
/// Whether the player, or one of their shots, is or was lately near enough to what is there to have changed it.
bool CanChange(int player, Point cell);
/// How many times their reach a player's own message has moved them from there, and at most two: what lies between was
/// not reached. The way between the ends of the last long journey counts but once, since portals and teleporters carry
/// players to and fro, and who is carried may not have heard of it yet.
float ReachesPassed(int player, Vector2 from);
/// Once a tick: remembers where those whom the host has sent elsewhere were before.
void NoteJumps();
/// The player has moved by themselves, and knows it.
void NoteOwnMove(int player);
/// A new game begins, in which nobody has been anywhere yet.
void ForgetWhereabouts();

} // namespace sod::Netplay
