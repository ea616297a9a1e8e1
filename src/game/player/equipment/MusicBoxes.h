#pragma once

namespace sod {

class Item;
class Player;

/// Lets a worn music box override the music.
void ApplyMusicBox(const Item& item);
/// Now and then turns a blank box into that of the track that is playing.
void TryRecordingMusic(const Player& player, Item& blankBox);

} // namespace sod
