// Where players are, as the host has them.
#pragma once

#include "game/state/Newcomers.h"

namespace sod {
class Projectile;
}

namespace sod::Netplay {

/// Whether a player is near enough to what is there to have opened, taken or struck it. It errs on the player's side: a
/// slow line shows them where they were a moment ago.
bool IsInReach(int player, Vector2 place);
/// Turns out whoever has not been heard of for half a minute, and says whether it did. Somebody else wants what they
/// have open. What they may have taken since then is not theirs, and their own game puts it right once the connection
/// is lost.
bool TurnOutIfSilent(int player);
/// Where the player may have stood nearest to that place. What they say may have to wait, and the host has moved them
/// on since they last said where they were.
Vector2 NearestStand(int player, Vector2 place);
/// Whether the host has moved the player lately, as by a teleporter, so that they may not have known where they are.
bool WasSentElsewhere(int player);
/// Whether one of the player's shots is or was lately near enough to what is there to have struck it. Not every kind
/// may count.
bool HasShotBeside(int player, Vector2 place, bool (*counts)(const Projectile& shot) = nullptr);
/// Whether two players have agreed to fight, and are in no common team, and the first has not just come from afar.
bool AreFoes(int player, int other);
/// Whether the player, or one of their shots, can have struck what is there.
bool CanStrike(int player, Vector2 place);
/// Whether the player, or one of their shots, can have changed the ground there. Where a shot is, is its owner's word.
/// So those far away leave the ground alone around anybody but their foes.
bool CanChange(int player, Vector2 place);
/// Whether what the player lets fall may come down there. Where they were a moment ago does not count.
bool CanDropTo(int player, Vector2 place);
/// The player's cursor draws a line of wire, perhaps a new one. They may go a long way with it.
void NoteLine(int player, bool isNew);
/// Whether that line may change the cell. Where others are, its player must have come by with it.
bool CanWire(int player, Point cell);
/// A player's own message has moved them from there. Until the host's has reached them, they may not know where they
/// are.
void NoteWord(int player, Vector2 from);
/// How many times the player's reach a shot is away that they say is there, and at most two. What it has flown since
/// the host last knew of it hardly counts.
float ReachesFlown(int player, Vector2 to);
/// Whether the player can have come to where they say they are, or nearly, as fast as anyone can. Until then nothing
/// else that they say is heard.
bool HasArrived(int player);
/// What the player says has to wait. Until they have said anew where they are, the host does not know.
void NoteHeldBack(int player);
bool IsHeldBack(int player);
/// Once a tick: remembers where players were, and where those whom the host has sent elsewhere were before.
void NoteJumps();
/// The player has moved by themselves, and knows it.
void NoteOwnMove(int player);

} // namespace sod::Netplay
