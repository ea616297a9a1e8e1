#pragma once

namespace sod {

/// A small picture over someone's head.
class EmoteBubble {
public:
    static void MakeLocalPlayerEmote(int emoteId);
};

} // namespace sod
