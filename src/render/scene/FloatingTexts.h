#pragma once

// Texts that float in the world but are drawn by the interface camera, into the open main batch.

namespace sod::Main {

void DrawCombatTexts();

/// What each player last said, over their head.
void DrawPlayerChatBubbles();

/// The names of what was picked up or made. `scaleTarget` is the scale that they grow to.
void DrawItemTextPopups(float scaleTarget);

} // namespace sod::Main
