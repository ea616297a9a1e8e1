#include "game/saves/Agreement.h"

#include "content/ids/MessageID.h"
#include "content/localization/Language.h"
#include "engine/Files.h"
#include "framework/services/NetMode.h"
#include "game/chat/ChatHelper.h"
#include "game/chat/ChatMonitor.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerFileData.h"
#include "game/entities/PlayerPool.h"
#include "game/items/recipes/Recipe.h"
#include "game/saves/characters/PlayerFormat.h"
#include "game/saves/world/WorldFormat.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/NetMessage.h"
#include "game/state/Netplay.h"
#include "game/state/requests/SaveRequests.h"

#include <array>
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
    /// Of something that changes hands, since the last sync.
    bool hasSpoken = false;
};

State state;

using HostClock = std::chrono::steady_clock;

/// When each guest was midway last. That lasts for a tick, unless their line stalls.
std::array<HostClock::time_point, Netplay::MaxConnections> midway;
/// Until then, only they are heard.
HostClock::time_point deafUntil;

enum class LastSave { None, IsDue, IsKept };
LastSave lastSave = LastSave::None;

bool IsMidway(HostClock::time_point since) {
    constexpr std::chrono::seconds kPatience(1);
    return HostClock::now() - since < kPatience;
}

/// Whoever says that spends something of their own on the world, or takes something out of it.
bool ChangesHands(int id) {
    switch (id) {
    case MessageID::SyncChestItem:
    case MessageID::SyncItem:
    case MessageID::SyncItemsWithShimmer:
    case MessageID::SyncItemCannotBeTakenByEnemies:
    case MessageID::TileManipulation:
    case MessageID::Unknown20:
    case MessageID::LiquidUpdate:
    case MessageID::Unknown63:
    case MessageID::Unknown64:
    case MessageID::LockAndUnlock:
    case MessageID::ChestUpdates:
    case MessageID::PlaceObject:
    case MessageID::GemLockToggle:
    case MessageID::MassWireOperation:
    case MessageID::ItemFrameTryPlacing:
    case MessageID::TEDisplayDollItemSync:
    case MessageID::WeaponsRackTryPlacing:
    case MessageID::TEHatRackItemSync:
    case MessageID::FoodPlatterTryPlacing:
    case MessageID::BugReleasing:
    case MessageID::SpawnBossUseLicenseStartEvent:
    case MessageID::CrystalInvasionStart:
    case MessageID::FishOutNPC:
        return true;
    default:
        return false;
    }
}

Character Capture() {
    const std::shared_ptr<PlayerFileData> entry = Main::ActivePlayerFileData();
    const bool isOurs = entry && entry->Player() && !entry->Path.empty() && !entry->IsInOthersHands;
    return isOurs ? std::make_shared<const PlayerFormat::PlainFile>(PlayerFormat::Write(*entry)) : nullptr;
}

/// Others may still refer to the character as it was.
void Rewrite(Character& character, const std::function<void(PlayerFormat::PlainFile&)>& change) {
    if (character) {
        auto changed = std::make_shared<PlayerFormat::PlainFile>(*character);
        change(*changed);
        character = std::move(changed);
    }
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

void TellOnceSaved(const std::function<void()>& replaceFile) {
    if (!Main::NetHost()) {
        return replaceFile();
    }
    bool isTold = false;
    const auto tell = [&isTold] {
        Tell(HasSaved);
        isTold = true;
        if (lastSave == LastSave::IsDue) {
            lastSave = LastSave::IsKept;
        }
    };
    const auto placeAndTell = [&tell](const engine::Files::PlacedWithin::Place& place) {
        WorldFile::BetweenUpdates([&] {
            if (place()) {
                tell();
            }
        });
    };
    {
        const engine::Files::PlacedWithin step(placeAndTell);
        replaceFile();
    }
    // Not every store is a folder of this machine.
    if (!isTold) {
        WorldFile::BetweenUpdates(tell);
    }
}

void BeginLastSave() {
    lastSave = LastSave::IsDue;
}

void EndLastSave() {
    if (std::exchange(lastSave, LastSave::None) != LastSave::IsKept) {
        Tell(IsSaving);
        Tell(HasSaved);
    }
    deafUntil = {};
}

void NoteMessage(int guest, int id) {
    if (id == MessageID::ClientSyncedInventory) {
        midway.at(guest) = {};
    } else if (ChangesHands(id)) {
        midway.at(guest) = HostClock::now();
    }
}

bool MaySave(HostClock::time_point deadline) {
    const bool mustWait = Main::NetHost() && HostClock::now() < deadline && std::ranges::any_of(midway, IsMidway);
    if (mustWait) {
        deafUntil = deadline;
    } else if (lastSave == LastSave::None) {
        deafUntil = {};
    } else {
        // An autosave that was still under way does not count.
        lastSave = LastSave::IsDue;
        deafUntil = HostClock::time_point::max();
    }
    return !mustWait;
}

bool MayBeHeard(int guest) {
    return HostClock::now() >= deafUntil || IsMidway(midway.at(guest));
}

void Reset() {
    state = {};
}

void NoteSaid(int id) {
    state.hasSpoken |= ChangesHands(id);
}

void AfterSync(bool itemsChanged) {
    if (!Main::NetClientOnly()) {
        if (itemsChanged) {
            NetMessage::SendData(MessageID::ClientSyncedInventory);
        }
        return;
    }
    const bool hasSpoken = std::exchange(state.hasSpoken, false);
    if (itemsChanged || hasSpoken || ++state.ticksSinceSent >= kHeartbeatTicks) {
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
    const auto reduce = [&](PlayerFormat::PlainFile& character) { character.ReduceStack(slotId, stack, rest); };
    Rewrite(state.heard, reduce);
    for (Character& character : state.sent) {
        Rewrite(character, reduce);
    }
}

void HearOfChange(int itemType, int change) {
    // What the host had heard of before, it has answered before.
    for (Character& character : state.sent) {
        Rewrite(character, [=](PlayerFormat::PlainFile& file) { file.ChangeCount(itemType, change); });
    }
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
