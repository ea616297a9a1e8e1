// Small pictures over the heads of players, residents and a few projectiles.
#pragma once

#include "base/core/OrderedMap.h"
#include "game/chat/WorldUIAnchor.h"

namespace sod {

class Player;
class SpriteBatch;

class EmoteBubble {
public:
    static constexpr int frameSpeed = 8;
    static constexpr int EMOTE_SHEET_HORIZONTAL_FRAMES = 8;
    static constexpr int EMOTE_SHEET_VERTICAL_FRAMES = 39;
    static constexpr int EMOTE_SHEET_EMOTES_PER_ROW = 4;

    int ID = 0;
    WorldUIAnchor anchor;
    int lifeTime = 0;
    int lifeTimeStart = 0;
    int emote = 0;
    int frameCounter = 0;
    int frame = 0;

    /// Both give the bubble's id, or -1 on a client, where they do nothing.
    static int NewBubble(int emoticon, const WorldUIAnchor& bubbleAnchor, int time);
    /// The emote is chosen from what goes on around the speaker, and from whom it is talking to.
    static int NewBubbleNPC(const WorldUIAnchor& bubbleAnchor, int time, const WorldUIAnchor* other = nullptr);
    static void MakeLocalPlayerEmote(int emoteId);
    /// For the machine that runs the world.
    static void MakePlayerEmote(const Player& player, int emoteId);
    /// Residents near the player turn to look.
    static void CheckForNPCsToReactToEmoteBubble(int emoteID, const Player& player);

    static void UpdateAll();
    static void DrawAll(SpriteBatch& spriteBatch);
    /// The bubbles of a world end with it.
    static void Clear();

    // What other machines sent.
    static void Receive(int id, const WorldUIAnchor& bubbleAnchor, int time, int emoticon);
    static void Remove(int id);
    static const OrderedMap<int, EmoteBubble>& All() { return byID; }

private:
    void Update();
    void Draw(SpriteBatch& spriteBatch) const;
    void PickNPCEmote(const WorldUIAnchor* other);

    static EmoteBubble& Store(const WorldUIAnchor& bubbleAnchor, int time);
    static void Announce(const EmoteBubble& bubble);
    /// A new bubble over a player closes the older ones.
    static void OnBubbleChange(int bubbleID);

    static inline OrderedMap<int, EmoteBubble> byID;
    static inline int NextID = 0;
};

} // namespace sod
