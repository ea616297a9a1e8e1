#pragma once

// Texts that float in the world but are drawn by the interface camera, into the open main batch.

namespace sod {
class Player;
}

namespace sod::Main {

void DrawCombatTexts();

/// What each player last said, over their head, clear of each other's words, of other texts that float there, of the
/// minimap and of what tells the player of their death. What pages would cover is left to the chat.
void DrawPlayerChatBubbles(Rectangle minimap = {}, Rectangle deathText = {}, std::span<const Rectangle> pages = {});

/// How far above somebody's head their words end, as last drawn; 0 if they say nothing.
float HeightOfSpeech(const Player& speaker);

/// The names of what was picked up or made. `scaleTarget` is the scale that they grow to.
void DrawItemTextPopups(float scaleTarget, bool overPages = false);

/// Where words of this size must begin, in the interface's pixels, so as not to lie under what a click has come to.
Vector2 KeepAboveNotices(Vector2 corner, Vector2 size);

} // namespace sod::Main
