#pragma once

namespace sod {

class SpriteBatch;

/// A small picture over someone's head.
class EmoteBubble {
public:
    static void MakeLocalPlayerEmote(int emoteId);

    static void UpdateAll();

    static void DrawAll(SpriteBatch& spriteBatch);
};

} // namespace sod
