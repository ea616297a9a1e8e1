#include "game/saves/Reunion.h"

#include "base/core/BinaryReader.h"
#include "base/core/BinaryWriter.h"
#include "base/core/Guid.h"
#include "framework/services/FileUtilities.h"
#include "game/entities/PlayerFileData.h"
#include "game/entities/PlayerItems.h"
#include "game/entities/Slots.h"
#include "game/saves/SavesForPlay.h"
#include "game/saves/characters/CapturedPlayer.h"
#include "game/saves/characters/PlayerFormat.h"
#include "game/state/LocalUserGameState.h"

#include <sstream>

namespace sod::Reunion {
namespace {

constexpr int kForm = 1;
/// A run is the mark of each loading and the save that was loaded, the latest first.
constexpr char kBetweenLoadings = ',';
constexpr char kBeforeOrigin = '@';

void WriteCharacter(BinaryWriter& writer, const Character& character) {
    writer.WriteInt32(ToInt(character.size()));
    writer.WriteBytes(character);
}

Character ReadCharacter(BinaryReader& reader) {
    return reader.ReadBytes(reader.ReadInt32());
}

BinaryWriter Encode(const Parting& parting) {
    BinaryWriter writer;
    writer.WriteInt32(kForm);
    writer.WriteString(parting.world.ToText());
    WriteCharacter(writer, parting.left);
    writer.WriteInt32(ToInt(parting.saves.size()));
    for (const auto& [number, character] : parting.saves) {
        writer.WriteUInt32(number);
        WriteCharacter(writer, character);
    }
    writer.WriteInt32(ToInt(parting.changes.size()));
    for (const Character& character : parting.changes) {
        WriteCharacter(writer, character);
    }
    return writer;
}

Parting Decode(std::span<const std::uint8_t> file) {
    BinaryReader reader(file);
    Parting parting;
    const int form = reader.ReadInt32();
    const auto world = World::FromText(reader.ReadString());
    if (form != kForm || !world) {
        throw FileFormatException("It has an unknown form.");
    }
    parting.world = *world;
    parting.left = ReadCharacter(reader);
    for (int left = reader.ReadInt32(); left > 0; left--) {
        const std::uint32_t number = reader.ReadUInt32();
        parting.saves[number] = ReadCharacter(reader);
    }
    for (int left = reader.ReadInt32(); left > 0; left--) {
        parting.changes.push_back(ReadCharacter(reader));
    }
    if (parting.changes.empty() || parting.saves.empty()) {
        throw FileFormatException("It lacks the character.");
    }
    return parting;
}

/// What a character has, by type and prefix.
using Things = std::map<std::pair<int, int>, int>;

/// All that belongs to a character, the pack first.
std::vector<std::span<Item>> PlacesOf(Player& player) {
    std::vector<std::span<Item>> places = {
        CarriedItems(player),       player.bank.item,  player.bank2.item,
        player.bank3.item,          player.bank4.item, std::span(&player.trashItem, 1),
        player._temporaryItemSlots, player.armor,      player.dye,
        player.miscEquips,          player.miscDyes};
    for (EquipmentLoadout& loadout : player.Loadouts) {
        places.insert(places.end(), {loadout.Armor, loadout.Dye});
    }
    return places;
}

Things ThingsOf(const Character& character) {
    PlayerFileData entry;
    Player player;
    PlayerFormat::Decode(character, PlayerFormat::ENCRYPTION_KEY(), entry, player);
    Things things;
    for (const std::span<Item> items : PlacesOf(player)) {
        for (const Item& item : items) {
            if (!item.IsAir()) {
                things[{item.type, item.prefix}] += item.stack;
            }
        }
    }
    return things;
}

/// Into the pack, or else the piggy bank and the safe.
void PutAway(Player& player, Item item) {
    const std::span<Item> pack = std::span(player.inventory).first(kFirstCoinSlot);
    for (const std::span<Item> slots : {pack, std::span<Item>(player.bank.item), std::span<Item>(player.bank2.item)}) {
        const auto slot = std::ranges::find_if(slots, &Item::IsAir);
        if (slot != slots.end()) {
            *slot = std::move(item);
            return;
        }
    }
    Log::Warning("{} has no room for {} {}", player.name, item.stack, item.Name());
}

/// Gives the character what it had by then, and had no more when it left. True if there is anything.
bool GiveBack(Player& player, const Character& then, const Character& atLast) {
    Things missing = ThingsOf(then);
    for (const auto& [kind, count] : ThingsOf(atLast)) {
        missing[kind] -= count;
    }
    bool isAnything = false;
    for (auto [kind, count] : missing) {
        while (count > 0) {
            Item item = MakeItem(kind.first);
            item.Prefix(kind.second);
            item.stack = Min(count, Max(item.maxStack, 1));
            count -= item.stack;
            PutAway(player, std::move(item));
            isAnything = true;
        }
    }
    return isAnything;
}

/// What the character had when it left, but had given to a world that has run on.
Things ThereTwice(const Parting& parting, const World& world) {
    const std::span<const Character> heard = parting.LastHeardBy(world);
    if (heard.empty()) {
        return {};
    }
    const Things left = ThingsOf(parting.left);
    Things twice = left;
    for (const Character& character : heard) {
        Things known = ThingsOf(character);
        for (const auto& [kind, count] : left) {
            twice[kind] = Min(twice[kind], count - known[kind]);
        }
    }
    std::erase_if(twice, [](const auto& entry) { return entry.second <= 0; });
    return twice;
}

/// As far as the character still has them. True if it had any.
bool TakeOut(Player& player, Things things) {
    bool isAnything = false;
    const auto takeFrom = [&](std::span<Item> items, bool areFavoritesSpared) {
        for (Item& item : items) {
            const auto wanted = things.find({item.type, item.prefix});
            if (item.IsAir() || wanted == things.end() || (areFavoritesSpared && item.favorited)) {
                continue;
            }
            const int count = Min(wanted->second, item.stack);
            wanted->second -= count;
            item.stack -= count;
            isAnything |= count > 0;
            if (item.stack == 0) {
                item.TurnToAir();
            }
        }
    };
    takeFrom(CarriedItems(player), true);
    for (const std::span<Item> items : PlacesOf(player)) {
        takeFrom(items, false);
    }
    return isAnything;
}

void Replace(const std::shared_ptr<PlayerFileData>& entry, const Character* file) {
    CapturedPlayer character(entry);
    if (file != nullptr) {
        character.bytes = *file;
    }
    character.Write();
}

/// Somebody has played the character elsewhere since it left.
Meeting::Outcome EvenOut(Player& player, const Parting& parting, const World& world) {
    using enum Meeting::Outcome;
    const Character& right = parting.AsKnownTo(world);
    const bool hasGivenUp = TakeOut(player, ThereTwice(parting, world));
    const bool hasGotBack = right != parting.left && GiveBack(player, right, parting.left);
    return hasGivenUp ? WentOn : hasGotBack ? GotBack : Unchanged;
}

Meeting Settle(const std::shared_ptr<PlayerFileData>& entry, const Parting& parting, const World& world) {
    using enum Meeting::Outcome;
    const Character current = FileUtilities::ReadAllBytes(entry->Path, entry->IsCloudSave);
    const bool hasPlayedElsewhere = current != parting.left;
    Meeting meeting;
    const auto save = parting.saves.find(world.save);
    if (world.run == parting.world.run && save != parting.saves.end()) {
        meeting.saved = hasPlayedElsewhere ? current : save->second;
    }
    if (hasPlayedElsewhere) {
        meeting.outcome = EvenOut(Deref(entry->Player()), parting, world);
        if (meeting.outcome != Unchanged) {
            Replace(entry, nullptr);
        }
        return meeting;
    }
    const Character& right = parting.AsKnownTo(world);
    if (right != parting.left) {
        Replace(entry, &right);
        ReadCharacterAgain();
        meeting.outcome = parting.IsBackFromSave(world) ? WentBack : WentOn;
    } else if (parting.IsBackFromSave(world) && ThingsOf(right) != ThingsOf(parting.changes.back())) {
        // The character had gone back already when the game ended.
        meeting.outcome = WentBack;
    }
    return meeting;
}

} // namespace

std::optional<std::uint32_t> World::EarliestOriginSince(const std::string& earlierRun) const {
    const std::string last = earlierRun.substr(0, earlierRun.find(kBetweenLoadings));
    std::optional<std::uint32_t> earliest;
    std::istringstream loadings(run);
    for (std::string loading; std::getline(loadings, loading, kBetweenLoadings) && loading != last;) {
        const std::size_t beforeOrigin = loading.find(kBeforeOrigin);
        std::uint32_t from = 0;
        if (beforeOrigin == std::string::npos || !(std::istringstream(loading.substr(beforeOrigin + 1)) >> from)) {
            return std::nullopt;
        }
        earliest = std::min(earliest.value_or(from), from);
    }
    return loadings ? earliest : std::nullopt;
}

std::string World::ToText() const {
    return fmt::format("{} {} {} {} {}", id, run, origin, save, heard);
}

std::optional<World> World::FromText(const std::string& text) {
    std::istringstream words(text);
    World world;
    std::string more;
    const bool isWhole =
        words >> world.id >> world.run >> world.origin >> world.save >> world.heard && !(words >> more);
    return isWhole ? std::optional(world) : std::nullopt;
}

std::uint32_t Parting::OriginOf(const World& met) const {
    return met.EarliestOriginSince(world.run).value_or(met.origin);
}

bool Parting::IsBackFromSave(const World& met) const {
    return met.run != world.run && saves.contains(OriginOf(met));
}

bool Parting::IsFromLaterSave(const World& met) const {
    return met.run != world.run && met.EarliestOriginSince(world.run) > saves.rbegin()->first;
}

const Character& Parting::AsKnownTo(const World& met) const {
    if (met.run != world.run && IsBackFromSave(met)) {
        return saves.at(OriginOf(met));
    }
    // If it ran on, it has all that it had answered. After a clean exit that is everything.
    const Character& answered = changes.back() != left ? changes.front() : left;
    if (met.run != world.run) {
        // And it was saved with that.
        return IsFromLaterSave(met) ? answered : left;
    }
    const int heardSince = met.heard - world.heard;
    const int last = ToInt(changes.size()) - 1;
    // A host with very many guests may have forgotten, or speak of a namesake from the same copy of the game.
    const bool canBe = heardSince >= 0 && (heardSince <= last || last >= kMostChanges);
    return canBe ? changes[Min(heardSince, last)] : answered;
}

std::span<const Character> Parting::LastHeardBy(const World& met) const {
    const bool areAllKept = ToInt(changes.size()) <= kMostChanges;
    if (!areAllKept || (met.run != world.run && !IsFromLaterSave(met))) {
        return {};
    }
    const std::span<const Character> all = changes;
    const int heardSince = met.heard - world.heard;
    const bool isExact = met.run == world.run && heardSince >= 0 && heardSince < ToInt(all.size());
    return isExact ? all.subspan(heardSince, 1) : all;
}

std::string NextRun(std::uint32_t origin, const std::string& lastRun) {
    constexpr std::size_t kLongest = 400;
    std::string run = fmt::format("{}{}{}", Guid::NewGuid().ToString().substr(0, 8), kBeforeOrigin, origin);
    if (!lastRun.empty()) {
        run += kBetweenLoadings + lastRun;
    }
    return run.size() > kLongest ? run.substr(0, run.rfind(kBetweenLoadings, kLongest)) : run;
}

std::string PathFor(const std::string& characterPath) {
    return characterPath + ".parting";
}

void Remember(const PlayerFileData& character, const Parting& parting) {
    FileUtilities::WriteAllBytes(PathFor(character.Path), Encode(parting).Bytes(), character.IsCloudSave);
}

Meeting Meet(const World& world) {
    const std::shared_ptr<PlayerFileData> entry = Main::ActivePlayerFileData();
    const std::string path = PathFor(entry->Path);
    if (entry->Path.empty() || !FileUtilities::Exists(path, entry->IsCloudSave)) {
        return {};
    }
    const Parting parting = Decode(FileUtilities::ReadAllBytes(path, entry->IsCloudSave));
    if (parting.world.id != world.id) {
        return {};
    }
    Meeting meeting = Settle(entry, parting, world);
    FileUtilities::Delete(path, entry->IsCloudSave);
    return meeting;
}

} // namespace sod::Reunion
