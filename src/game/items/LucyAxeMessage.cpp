/*
 * Lets an axe speak in popup lines when it is moved, used or left idle. Initialize hooks up the
 * item transfers and the entering of a world. Events pass through a cooldown for their source and
 * then Create, which shows the line, makes the player emote and, on a host, tells the others. Only
 * the cooldown counter and the variation are kept between calls.
 */
#include "game/items/LucyAxeMessage.h"

#include "content/ids/EmoteID.h"
#include "content/ids/ItemID.h"
#include "content/ids/MessageID.h"
#include "content/ids/SoundID.h"
#include "content/localization/LanguageManager.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/chat/EmoteBubble.h"
#include "game/entities/PlayerPool.h"
#include "game/items/ItemTransfers.h"
#include "game/items/PopupText.h"
#include "game/state/GameRandom.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/NetMessage.h"
#include "game/state/messages/Effects.h"

namespace sod::LucyAxeMessage {
namespace {

constexpr int kSourceCount = static_cast<int>(MessageSource::Count);
constexpr int kLineTicks = 420;

// Indexed by MessageSource, so the order must match that enum.
constexpr Array<std::string_view, kSourceCount> kCategories{
    "LucyTheAxe_Idle",        "LucyTheAxe_Storage", "LucyTheAxe_ThrownAway",   "LucyTheAxe_PickedUp",
    "LucyTheAxe_ChoppedTree", "LucyTheAxe_GemTree", "LucyTheAxe_ChoppedCactus"};

Array<int, kSourceCount> _messageCooldownsByType{};
/// Picks the line, so that each category is gone through in turn.
std::uint8_t _variation = 0;

int& Cooldown(MessageSource source) {
    return _messageCooldownsByType[static_cast<int>(source)];
}

void GiveIdleMessageCooldown() {
    Cooldown(MessageSource::Idle) = Main::rand().Next(7200, 14400);
}

std::string GetTextForVariation(MessageSource source, int variation) {
    // A peer may name any source.
    const int index = static_cast<int>(source);
    // An unknown source falls back to the idle lines.
    const std::string_view category = kCategories[kCategories.IndexInRange(index) ? index : 0];
    return LanguageManager::Instance().IndexedFromCategory(category, variation).Value();
}

bool CountsAsStorage(int context) {
    return context == ItemSlot::Context::ChestItem || context == ItemSlot::Context::TrashItem ||
           context == ItemSlot::Context::ShopItem;
}

// Speaks only if exactly one end counts as storage. From a chest to the inventory is PickedUp, the
// reverse is Storage, and from chest to chest nothing is said.
void OnItemTransferred(const ItemSlot::ItemTransferInfo& info) {
    const bool fromStorage = CountsAsStorage(info.FromContenxt);
    if (info.ItemType == ItemID::LucyTheAxe && fromStorage != CountsAsStorage(info.ToContext)) {
        const Player& player = Main::LocalPlayer();
        TryCreatingMessageWithCooldown(fromStorage ? MessageSource::PickedUp : MessageSource::Storage, player.Top(),
                                       {ToFloat(player.direction) * 7, -2}, kLineTicks);
    }
}

void OnEnterWorld(Player& player) {
    // The hook passes a player, who need not be the local one.
    if (player.whoAmI == Main::myPlayer()) {
        GiveIdleMessageCooldown();
    }
}

} // namespace

void Initialize() {
    ItemSlot::OnItemTransferred.Add(OnItemTransferred);
    Player::Hooks::OnEnterWorld.Add(OnEnterWorld);
}

void UpdateMessageCooldowns() {
    for (int& ticks : _messageCooldownsByType) {
        ticks = Max(0, ticks - 1);
    }
}

void TryPlayingIdleMessage() {
    if (Cooldown(MessageSource::Idle) <= 0) {
        // Drifts up to 7 to either side and rises by 2 to 4.
        const float sideways = Main::rand().NextFloatDirection() * 7;
        const float upwards = 2 + 2 * Main::rand().NextFloat();
        Create(MessageSource::Idle, Main::LocalPlayer().Top(), {sideways, -upwards});
    }
}

void Create(MessageSource source, Vector2 position, Vector2 velocity) {
    if (Main::NetHostOnly()) {
        return;
    }
    // Any remark, not just an idle one, puts off the next idle line.
    GiveIdleMessageCooldown();
    // Shows the line locally with the same variation that is sent below, so that both sides pick
    // the same index. The counter may move on only after the sending; as a byte it goes from 255
    // back to 0.
    CreateFromNet(source, _variation, position, velocity);
    EmoteBubble::MakeLocalPlayerEmote(EmoteID::LucyTheAxe);
    if (Main::NetHost()) {
        Send(NetMessage::AxeRemark{.source = static_cast<int>(source),
                                   .variation = _variation,
                                   .velocity = velocity,
                                   .place = position.ToPoint()});
    }
    ++_variation;
}

// Cooldowns are kept per source, so a remark about storage does not silence one about a tree. For
// Idle, Create replaces the given cooldown with its own random one.
void TryCreatingMessageWithCooldown(MessageSource source, Vector2 position, Vector2 velocity, int cooldownTimeInTicks) {
    if (!Main::NetHostOnly() && Cooldown(source) <= 0) {
        Cooldown(source) = cooldownTimeInTicks;
        Create(source, position, velocity);
    }
}

// Only shows and sounds the line. It leaves cooldowns and variation alone and sends nothing, so a
// line received from elsewhere is not passed on again.
void CreateFromNet(MessageSource source, std::uint8_t variation, Vector2 position, Vector2 velocity) {
    const AdvancedPopupRequest line{.Text = GetTextForVariation(source, variation),
                                    .Color = Color(184, 96, 98) * 1.15f,
                                    .DurationInFrames = kLineTicks,
                                    .Velocity = velocity};
    PopupText::NewText(line, position);
    SoundEngine::PlaySound(SoundID::LucyTheAxeTalk, position);
}

} // namespace sod::LucyAxeMessage
