#pragma once

// Texts that float in the world but are drawn by the interface camera, into the open main batch.

namespace sod {
class Player;
}

namespace sod::Main {

void DrawCombatTexts();

/// What each player last said, over their head, clear of each other's words, of the minimap and of what tells the
/// player of their death.
void DrawPlayerChatBubbles(Rectangle minimap = {}, Rectangle deathText = {});

/// How far above somebody's head their words end, as last drawn; 0 if they say nothing.
float HeightOfSpeech(const Player& speaker);

/// The names of what was picked up or made. `scaleTarget` is the scale that they grow to.
void DrawItemTextPopups(float scaleTarget, bool overPages = false);

} // namespace sod::Main
