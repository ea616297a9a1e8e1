// The cursor, research, guide and reforge slots belong to the user's interface, but are saved with the character.
#pragma once

namespace sod {

class Player;

/// For the character in play these are the current user's slots; any other keeps what it was loaded with.
void SaveTemporaryItemSlotContents(const Player& player, BinaryWriter& writer);
void LoadTemporaryItemSlotContents(Player& player, BinaryReader& reader);

} // namespace sod
