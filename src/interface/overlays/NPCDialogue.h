#pragma once

namespace sod {

namespace Main {
void GUIChatDraw();
void DrawNPCChatBubble(int npcIndex);
void SetNPCShopIndex(int index);
bool TryFreeingElderSlime(int npcIndex);
} // namespace Main

} // namespace sod
