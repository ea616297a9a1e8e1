#pragma once

// What the cards of saves show, on every screen that lists them. The card is the grid item, and its name is left to the
// list.

namespace sod {

class PlayerFileData;
class WorldFileData;

namespace SaveCards {

void DrawCharacter(const PlayerFileData& character, Rectangle card, bool animated);
void DrawWorldFigures(const WorldFileData& world);

} // namespace SaveCards
} // namespace sod
