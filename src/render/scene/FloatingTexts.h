#pragma once

// Texts that float in the world but are drawn by the interface camera, into the open main batch.

namespace sod::Main {

void DrawCombatTexts();

/// What each player last said, over their head, clear of each other's words and of the minimap.
void DrawPlayerChatBubbles(Rectangle minimap = {});

/// The names of what was picked up or made. `scaleTarget` is the scale that they grow to.
void DrawItemTextPopups(float scaleTarget, bool overPages = false);

} // namespace sod::Main
