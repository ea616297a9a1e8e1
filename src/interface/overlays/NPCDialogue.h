#pragma once

// The game's side of talking to residents. The panel itself is `GUINPCDialogue`.

namespace sod {

namespace Main {
/// Draws the panel if there is anything to read.
void GUIChatDraw();
void DrawNPCChatBubble(int npcIndex);
void SetNPCShopIndex(int index);
/// Uses up a golden key, if the player has one.
bool TryFreeingElderSlime(int npcIndex);
/// Has the guide give the next hint that suits the moment.
void HelpText();
} // namespace Main

} // namespace sod
