/*
 * Small helpers for world events: announcements go to the local chat or out through the host, and
 * news is only marked for sending.
 */
#include "game/world/WorldEvents.h"

#include "content/localization/LocalizedText.h"
#include "content/localization/NetworkText.h"
#include "framework/services/NetMode.h"
#include "game/chat/ChatHelper.h"
#include "game/entities/Player.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileSize.h"
#include "game/state/WorldSize.h"

namespace sod::Main {

void Announce(const NetworkText& text, Color color) {
    // A lone player gets the text resolved to a string here, while a host hands on the NetworkText
    // itself.
    if (netMode == kSinglePlayer) {
        NewText(text.ToString(), color.R, color.G, color.B);
    } else if (NetHost()) {
        ChatHelper::BroadcastChatMessage(text, color);
    }
}

void Announce(const LocalizedText& text, Color color) {
    Announce(text.ToNetworkText(), color);
}

void BroadcastWorldData() {
    // Repeated calls before the flag is cleared add nothing.
    isWorldNews = true;
}

bool IsAboveSurface(const Player& someone) {
    // worldSurface counts rows, so it is scaled to pixels. The player's top edge decides.
    return ToDouble(someone.position.Y) < worldSurface * kTileSize;
}

} // namespace sod::Main
