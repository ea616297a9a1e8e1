#pragma once

#include "game/chat/WorldUIAnchor.h"

namespace sod {

class SpriteBatch;

/// A small picture over someone's head.
class EmoteBubble {
public:
    /// Both give the bubble's id, or -1 on a client, where they do nothing.
    static int NewBubble(int emoticon, const WorldUIAnchor& bubbleAnchor, int time);
    /// The emote is chosen from what goes on around the speaker, and from whom it is talking to.
    static int NewBubbleNPC(const WorldUIAnchor& bubbleAnchor, int time, const WorldUIAnchor* other = nullptr);
    static void MakeLocalPlayerEmote(int emoteId);

    static void UpdateAll();

    static void DrawAll(SpriteBatch& spriteBatch);
};

} // namespace sod
