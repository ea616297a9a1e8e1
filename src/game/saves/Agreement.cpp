#include "game/saves/Agreement.h"

#include "content/ids/MessageID.h"
#include "content/localization/Language.h"
#include "framework/services/NetMode.h"
#include "game/chat/ChatHelper.h"
#include "game/chat/ChatMonitor.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerFileData.h"
#include "game/entities/PlayerPool.h"
#include "game/items/recipes/Recipe.h"
#include "game/saves/characters/PlayerFormat.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/NetMessage.h"
#include "game/state/Netplay.h"
#include "game/state/requests/SaveRequests.h"

#include <array>
#include <chrono>
#include <deque>

namespace sod::Agreement {
namespace {

constexpr int kHeartbeatTicks = 120;
constexpr int kSilentTicks = 300;
/// A host from before answers none of them.
constexpr std::size_t kMostUnanswered = 600;
constexpr int kNoChest = -1;

/// A character's file at one moment.
using Character = std::shared_ptr<const PlayerFormat::PlainFile>;

struct State {
    /// Goes with each message that the host has yet to answer. Null for a character that is not kept here.
    std::deque<Character> sent;
    Character heard;
    /// As the world's next save and its last one know it.
    Character saving;
    Character saved;
    /// What it has fallen back to, once the game is over.
    Character last;
    int ticksSinceSent = kHeartbeatTicks;
    bool isAnswered = false;
    bool isSilent = false;
    bool hasEnded = false;
};

State state;

using HostClock = std::chrono::steady_clock;

/// When each guest was midway last. That lasts for a tick, unless their line stalls.
std::array<HostClock::time_point, Netplay::MaxConnections> midway;
constexpr std::chrono::milliseconds kMidwayPatience(100);

Character Capture() {
    const std::shared_ptr<PlayerFileData> entry = Main::ActivePlayerFileData();
    const bool isOurs = entry && entry->Player() && !entry->Path.empty() && !entry->IsInOthersHands;
    return isOurs ? std::make_shared<const PlayerFormat::PlainFile>(PlayerFormat::Write(*entry)) : nullptr;
}

void CloseWorldChest(Player& player) {
    if (player.chest >= 0) {
        player.chest = kNoChest;
        NetMessage::SendData(MessageID::SyncPlayerChest, -1, -1, {}, kNoChest);
        Recipe::FindRecipes();
    }
}

/// Whatever is put into a chest now may be lost with it.
void HeedSilence() {
    constexpr Color kNoticeColor(255, 240, 20);
    if (std::exchange(state.isSilent, IsHostSilent()) != state.isSilent) {
        const char* const key = state.isSilent ? "Net.HostIsSilent" : "Net.HostAnswersAgain";
        Main::NewTextMultiline(Language::GetTextValue(key), false, kNoticeColor);
        WorldGen::saveToonAlone();
    }
    if (state.isSilent) {
        Main::chatMonitor.KeepShowing(Language::GetTextValue("Net.HostIsSilent"), kNoticeColor);
        CloseWorldChest(Main::LocalPlayer());
    }
}

} // namespace

void Tell(News news, int guest) {
    if (Main::NetHost()) {
        NetMessage::TrySendData(MessageID::StatusTextSize, guest, -1, NetworkText::FromKey("LegacyInterface.44"), news);
    }
}

void PromiseSave() {
    Tell(IsSaving);
    Tell(HasSaved);
}

void NoteMessage(int guest, int id) {
    switch (id) {
    case MessageID::ClientSyncedInventory:
        midway.at(guest) = {};
        break;
    case MessageID::SyncChestItem:
    case MessageID::SyncItem:
    case MessageID::SyncItemsWithShimmer:
    case MessageID::SyncItemCannotBeTakenByEnemies:
    case MessageID::TileManipulation:
    case MessageID::ChestUpdates:
    case MessageID::PlaceObject:
    case MessageID::ItemFrameTryPlacing:
    case MessageID::TEDisplayDollItemSync:
    case MessageID::WeaponsRackTryPlacing:
    case MessageID::TEHatRackItemSync:
    case MessageID::FoodPlatterTryPlacing:
        midway.at(guest) = HostClock::now();
        break;
    default:
        break;
    }
}

bool IsGuestMidway() {
    const auto now = HostClock::now();
    return Main::NetHost() && std::ranges::any_of(midway, [=](auto since) { return now - since < kMidwayPatience; });
}

void Reset() {
    state = {};
}

void AfterSync(bool itemsChanged) {
    if (!Main::NetClientOnly()) {
        if (itemsChanged) {
            NetMessage::SendData(MessageID::ClientSyncedInventory);
        }
        return;
    }
    if (itemsChanged || ++state.ticksSinceSent >= kHeartbeatTicks) {
        state.ticksSinceSent = 0;
        if (state.sent.size() < kMostUnanswered) {
            state.sent.push_back(Capture());
        }
        NetMessage::SendData(MessageID::ClientSyncedInventory);
    }
    HeedSilence();
}

void Hear(int news) {
    if (news == HasHeard && !state.sent.empty() && state.sent.size() < kMostUnanswered) {
        state.isAnswered = true;
        state.heard = state.sent.front() ? state.sent.front() : state.heard;
        state.saved = state.saved ? state.saved : state.heard;
        state.sent.pop_front();
    } else if (news == IsSaving) {
        state.saving = state.heard;
    } else if (news == HasSaved && state.saving) {
        state.saved = state.saving;
    }
}

void HearOfStack(int slotId, const Item& stack, int rest) {
    const auto reduce = [&](Character& character) {
        if (character) {
            auto changed = std::make_shared<PlayerFormat::PlainFile>(*character);
            changed->ReduceStack(slotId, stack, rest);
            character = std::move(changed);
        }
    };
    reduce(state.heard);
    std::ranges::for_each(state.sent, reduce);
}

bool IsHostSilent() {
    return state.isAnswered && Netplay::Connection.TimeOutTimer > kSilentTicks;
}

void End(bool isWorldLost) {
    state.hasEnded = true;
    state.last = isWorldLost ? state.saved : state.heard;
}

bool HasEnded() {
    return state.hasEnded;
}

std::optional<std::vector<std::uint8_t>> CharacterToSave(const PlayerFileData& character) {
    const Character& known = state.hasEnded ? state.last : state.heard;
    const bool isCutOff = state.hasEnded || (Main::NetClientOnly() && IsHostSilent());
    if (!isCutOff || !known || &character != Main::ActivePlayerFileData().get()) {
        return std::nullopt;
    }
    return Aes::Encrypt(known->bytes, PlayerFormat::ENCRYPTION_KEY());
}

} // namespace sod::Agreement
