/*
 * Keeps the emote bubbles shown over players and residents, in one table keyed by bubble id.
 * Bubbles are made where the game logic runs, sent to clients by Announce and entered there
 * through Receive. UpdateAll ages them and drops the expired ones. A player's emote also makes
 * nearby residents look up, and cuts short that player's earlier bubbles.
 */
#include "game/chat/EmoteBubble.h"

#include "content/ids/Limits.h"
#include "content/ids/MessageID.h"
#include "framework/services/NetMode.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/views/Resident.h"
#include "game/entities/views/TownActivity.h"
#include "game/npc/NPCAIStyleID.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/NetMessage.h"
#include "game/world/collision/Collision.h"

namespace sod {
namespace {

constexpr int kPlayerEmoteTicks = 360;
constexpr int kClosingTicks = 6;
constexpr float kReactionTicks = 220;
constexpr float kReactionDistance = 200;

bool MayLookUp(const NPC& npc) {
    // The comparison relies on the order of TownActivity: anything listed after Walking counts as
    // too busy to be interrupted.
    return npc.active && npc.aiStyle == NPCAIStyleID::TownEntity && npc.townNPC &&
           ActivityOf(npc) <= TownActivity::Walking;
}

bool Sees(const NPC& npc, const Player& player) {
    return player.Distance(npc.Center()) < kReactionDistance &&
           Collision::CanHitLine(npc.Top(), 0, 0, player.Top(), 0, 0);
}

} // namespace

// The table gets a copy of the local bubble, so the reference returned is to the stored entry.
// Callers must set the emote through it.
EmoteBubble& EmoteBubble::Store(const WorldUIAnchor& bubbleAnchor, int time) {
    EmoteBubble bubble;
    bubble.ID = NextID++;
    bubble.anchor = bubbleAnchor;
    bubble.lifeTime = time;
    bubble.lifeTimeStart = time;
    byID.Set(bubble.ID, bubble);
    return byID.At(bubble.ID);
}

// The message carries the emote, so it must be chosen before this is called. NewBubble and
// NewBubbleNPC both keep to that order.
void EmoteBubble::Announce(const EmoteBubble& bubble) {
    if (Main::NetHost()) {
        NetMessage::SendData(MessageID::SyncEmoteBubble, -1, -1, {}, bubble.ID, static_cast<int>(bubble.anchor.kind),
                             bubble.anchor.index, bubble.lifeTimeStart, bubble.emote);
    }
}

int EmoteBubble::NewBubble(int emoticon, const WorldUIAnchor& bubbleAnchor, int time) {
    // Clients do not number bubbles themselves; they get -1 here and learn the real id through
    // Receive.
    if (Main::NetClientOnly()) {
        return -1;
    }
    EmoteBubble& bubble = Store(bubbleAnchor, time);
    bubble.emote = emoticon;
    Announce(bubble);
    OnBubbleChange(bubble.ID);
    return bubble.ID;
}

int EmoteBubble::NewBubbleNPC(const WorldUIAnchor& bubbleAnchor, int time, const WorldUIAnchor* other) {
    if (Main::NetClientOnly()) {
        return -1;
    }
    EmoteBubble& bubble = Store(bubbleAnchor, time);
    bubble.PickNPCEmote(other);
    Announce(bubble);
    return bubble.ID;
}

void EmoteBubble::MakeLocalPlayerEmote(int emoteId) {
    // A client only sends its request, and the bubble is not made here.
    if (Main::LogicHost()) {
        MakePlayerEmote(Main::LocalPlayer(), emoteId);
    } else {
        NetMessage::SendData(MessageID::Emoji, -1, -1, {}, Main::myPlayer(), emoteId);
    }
}

void EmoteBubble::MakePlayerEmote(const Player& player, int emoteId) {
    NewBubble(emoteId, WorldUIAnchor(player), kPlayerEmoteTicks);
    CheckForNPCsToReactToEmoteBubble(emoteId, player);
}

void EmoteBubble::CheckForNPCsToReactToEmoteBubble(int, const Player& player) {
    if (!player.CanBeTalkedTo()) {
        return;
    }
    for (int slot = 0; slot < Main::maxNPCs; slot++) {
        NPC& npc = Main::npc[slot];
        if (MayLookUp(npc) && Sees(npc, player)) {
            ResidentView{npc}.SetActivity(TownActivity::LookingUp);
            ResidentView{npc}.ticksLeft() = kReactionTicks;
            ResidentView{npc}.partner() = ToFloat(player.whoAmI);
            // The resident turns towards the player: 1 when the player is further right, -1
            // otherwise.
            npc.direction = npc.position.X < player.position.X ? 1 : -1;
            npc.netUpdate = true;
        }
    }
}

void EmoteBubble::OnBubbleChange(int bubbleID) {
    const WorldUIAnchor changed = byID.At(bubbleID).anchor;
    if (!changed.IsOn(WorldUIAnchor::EntityKind::Player)) {
        return;
    }
    for (auto& [id, bubble] : byID) {
        if (id != bubbleID && bubble.anchor.IsOn(WorldUIAnchor::EntityKind::Player) &&
            bubble.anchor.index == changed.index) {
            // Min keeps a bubble that is already closing from being prolonged: 100 ticks left
            // become 6, but 4 stay 4.
            bubble.lifeTime = Min(bubble.lifeTime, kClosingTicks);
        }
    }
}

void EmoteBubble::Update() {
    // The frame counter moves only while life remains, because the first test stops the second.
    // The frame flips between 0 and 1.
    if (--lifeTime > 0 && ++frameCounter >= frameSpeed) {
        frameCounter = 0;
        frame = 1 - frame;
    }
}

void EmoteBubble::UpdateAll() {
    for (auto& [id, bubble] : byID) {
        bubble.Update();
    }
    // Expired bubbles are removed after the loop, so the table does not change while it is being
    // walked.
    byID.RemoveAll([](int, const EmoteBubble& bubble) { return bubble.lifeTime <= 0; });
}

void EmoteBubble::Clear() {
    byID.Clear();
}

void EmoteBubble::Receive(int id, const WorldUIAnchor& bubbleAnchor, int time, int emoticon) {
    if (bubbleAnchor.IsOn(WorldUIAnchor::EntityKind::Player)) {
        Main::player[bubbleAnchor.index].emoteTime = kPlayerEmoteTicks;
    }
    // A refreshed bubble goes on with its animation.
    EmoteBubble& bubble = byID[id];
    bubble.ID = id;
    bubble.anchor = bubbleAnchor;
    bubble.lifeTime = time;
    bubble.lifeTimeStart = time;
    bubble.emote = emoticon;
    // This comes last, since OnBubbleChange looks the bubble up by id and reads its new anchor.
    OnBubbleChange(id);
}

void EmoteBubble::Remove(int id) {
    byID.Remove(id);
}

} // namespace sod
