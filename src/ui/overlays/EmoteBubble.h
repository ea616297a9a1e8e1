#pragma once

namespace sod {

/// A small picture over someone's head.
class EmoteBubble {
public:
    static void MakeLocalPlayerEmote(int emoteId);

    static void UpdateAll();
};

} // namespace sod
