#include "game/saves/Company.h"

#include "content/ids/ItemSets.h"
#include "content/ids/PlayerIDs.h"
#include "framework/platform/users/LocalUser.h"
#include "framework/platform/users/UserManagement.h"
#include "framework/services/NetMode.h"
#include "game/entities/ItemPool.h"
#include "game/entities/NPC.h"
#include "game/entities/PlayerFileData.h"
#include "game/entities/PlayerItems.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/Slots.h"
#include "game/saves/SavedTogether.h"
#include "game/saves/UnsavedFiles.h"
#include "game/state/LocalUserGameState.h"
#include "game/world/dropped/Reservation.h"

#include <ranges>

namespace sod {
namespace {

std::array<std::atomic<bool>, UserManagement::MaxLocalUsers> leaving;

std::atomic<bool>& LeavingOf(const LocalUser& user) {
    return leaving.at(static_cast<std::size_t>(user.UserIndex));
}

/// One file that fails must not cost the others, unless the saves before it would then no longer go together.
void WriteEach(const std::vector<std::function<void()>>& writes) {
    std::string failure;
    for (const auto& write : writes) {
        try {
            write();
        } catch (const std::exception& reason) {
            if (!UnsavedFiles::keepsFailures) {
                throw;
            }
            Log::Error("{}", reason.what());
            failure = failure.empty() ? reason.what() : failure;
        }
    }
    if (!failure.empty()) {
        throw IOException(failure);
    }
}

/// Whoever plays on, and whoever closes a hosted world, but for their own litter. Not if they have just died and lost
/// what they had, as everybody does their coins.
bool CanStillPickUp(const LocalUser& user, int thing) {
    const Player& player = Main::player[user.UserIndex];
    const bool keepsIt = !Main::item[thing].IsACoin() && (player.difficulty == PlayerDifficultyID::SoftCore ||
                                                          player.difficulty == PlayerDifficultyID::Creative);
    const bool isHere =
        Company::IsLeaving(user) ? Main::NetHost() && PlayerBehind(thing) != user.UserIndex : !user.GameState->gameMenu;
    return isHere && (!player.dead || keepsIt);
}

/// A stack that it goes onto, or else the first free slot from that one on. Null if there is neither.
Item* FindRoom(std::span<Item> slots, const Item& takenUp, int firstFree) {
    const auto stack = std::ranges::find_if(slots, [&](const Item& slot) { return CanStackOnto(slot, takenUp); });
    if (stack != slots.end()) {
        return &*stack;
    }
    const auto free = std::ranges::find_if(slots.subspan(firstFree), &Item::IsAir);
    return free != slots.end() ? &*free : nullptr;
}

/// Coins and ammunition have slots of their own, which take them before the pack does.
Item* FindRoomWith(Player& player, const Item& takenUp) {
    const std::span<Item> slots = CarriedItems(player);
    const bool isAmmo = takenUp.FitsAmmoSlot() && takenUp.CanFillEmptyAmmoSlot();
    const int end = takenUp.IsACoin() ? kFirstAmmoSlot : kCursorSlot;
    const int firstFree = takenUp.IsACoin() ? kFirstCoinSlot : isAmmo ? kFirstAmmoSlot : end;
    Item* const slot = FindRoom(slots.first(end), takenUp, firstFree);
    return slot != nullptr ? slot : FindRoom(slots.first(kFirstCoinSlot), takenUp, kHotbarSlots);
}

/// The nearest player here has what lies there, as they soon will. What none of them can see may be anybody's litter.
/// But as a hosted world closes, nobody else can pick it up any more.
Item* SlotNear(int thing, const Item& takenUp) {
    const Vector2 place = Main::item[thing].Center();
    Item* nearest = nullptr;
    const bool isClosing = Main::NetHost() && Company::IsLeaving(*UserManagement::PrimaryPlayer);
    float distance = isClosing ? std::numeric_limits<float>::infinity() : NPC::sWidth / 2;
    for (const std::shared_ptr<LocalUser>& user : UserManagement::LocalUsers) {
        Player& player = Main::player[user->UserIndex];
        Item* const slot = FindRoomWith(player, takenUp);
        if (CanStillPickUp(*user, thing) && slot != nullptr && Vector2::Distance(player.Center(), place) < distance) {
            nearest = slot;
            distance = Vector2::Distance(player.Center(), place);
        }
    }
    return nearest;
}

/// Neither the world's file nor anybody's has what has just been thrown to a player, or has fallen off a tree. While
/// this lives, each of these things is also in somebody's pack, so that what is captured meanwhile has it. What lies
/// about for longer is lost to those who leave it.
class [[nodiscard]] ThingsInPassing {
public:
    ThingsInPassing() {
        constexpr int kTicksToPickUp = 1800;
        std::vector<int> things;
        for (int thing = 0; thing < Main::maxItems; thing++) {
            const Item& item = Main::item[thing];
            if (item.active && !item.IsAir() && !ItemID::Sets::IsAPickup[item.type] &&
                item.timeSinceItemSpawned < kTicksToPickUp) {
                things.push_back(thing);
            }
        }
        // There may not be room for all.
        std::ranges::stable_sort(things, {}, [](int thing) { return Main::item[thing].timeSinceItemSpawned; });
        for (const int thing : things) {
            Item rest = Main::item[thing];
            while (Item* const slot = rest.IsAir() ? nullptr : SlotNear(thing, rest)) {
                _lent.push_back({slot, *slot});
                if (slot->IsAir()) {
                    *slot = std::exchange(rest, {});
                } else {
                    MoveStack(rest, *slot);
                }
            }
        }
    }
    ~ThingsInPassing() {
        for (const Loan& loan : _lent | std::views::reverse) {
            *loan.slot = loan.before;
        }
    }
    ThingsInPassing(const ThingsInPassing&) = delete;
    ThingsInPassing& operator=(const ThingsInPassing&) = delete;

private:
    struct Loan {
        Item* slot;
        Item before;
    };

    std::vector<Loan> _lent;
};

} // namespace

void Company::BeginLeaving(const LocalUser& user) {
    LeavingOf(user) = true;
}

void Company::EndLeaving(const LocalUser& user) {
    LeavingOf(user) = false;
}

bool Company::IsLeaving(const LocalUser& user) {
    return LeavingOf(user);
}

void Company::Capture() {
    if (std::exchange(_captured, true)) {
        return;
    }
    const ThingsInPassing lent;
    for (const std::shared_ptr<LocalUser>& user : UserManagement::LocalUsers) {
        if (user->GameState->gameMenu && !IsLeaving(*user)) {
            continue;
        }
        const UserStateScope asUser(*user->GameState);
        if (const auto entry = user->GameState->ActivePlayerFileData; entry && entry->Player()) {
            _members.push_back({user.get(), CapturedPlayer(entry)});
        }
    }
}

void Company::WriteWith(const std::string& worldPath, std::span<const std::uint8_t> world,
                        const std::function<void()>& writeWorld) {
    std::vector<SavedTogether::File> files{{worldPath, world}};
    std::vector<std::function<void()>> writes{writeWorld};
    for (const Member& member : _members) {
        const CapturedPlayer& character = member.character;
        if (!character.bytes.empty()) {
            files.push_back({character.entry->Path, character.bytes});
        }
        writes.emplace_back([&character] { character.Write(); });
    }
    SavedTogether::Replace(files, [&] {
        _written = true;
        WriteEach(writes);
    });
}

void Company::Write() {
    _written = true;
    std::vector<std::function<void()>> writes;
    for (const Member& member : _members) {
        writes.emplace_back([&member] { member.character.Write(); });
    }
    WriteEach(writes);
}

void Company::SaveCompanions(bool forceSave) const {
    for (const Member& member : _members) {
        member.user->LoadThreadstate();
        member.character.SaveCompanions(forceSave);
    }
}

} // namespace sod
