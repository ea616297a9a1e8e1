// Telling the other machines, and the players, what has happened to a creature.
#pragma once

#include "content/localization/NetworkText.h"

namespace sod {

class NPC;

namespace NPCMessages {

/// A host sends the whole state of a slot at once. The spare slot of a failed spawn is not sent.
void SyncNow(int slot);
/// Notes what the clients have just been told of a slot.
void NoteTold(int slot, bool active);
/// A host tells of a creature that has gone without a word, as those do that another takes with it. Some clients may
/// also have missed the blows before the last.
void TellIfGone(int slot);
/// A host sends the creature's buffs.
void SyncBuffs(const NPC& npc);

/// A strike that is no player's doing, repeated on the other machines. Returns the damage dealt.
double StrikeAndShare(NPC& npc, int damage, float knockBack = 0, int hitDirection = 0);
/// Ends a creature by its own doing, without a player's merit. Guests are told of the blow, or they might learn that it
/// is gone before they see it burst.
void Destroy(NPC& npc, int hitDirection = 0);
/// Shows the guests the end of a creature that has vanished without loot, unless they have seen it already.
void ShareVanishing(const NPC& npc);
/// Takes a creature out of the world on every machine, without death or loot.
void RemoveEverywhere(NPC& npc);

/// Tells everybody that a boss has come.
void AnnounceAwoken(const NetworkText& name);

} // namespace NPCMessages

} // namespace sod
