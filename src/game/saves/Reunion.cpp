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

Things ThingsOf(const Character& character) {
    PlayerFileData entry;
    Player player;
    PlayerFormat::Decode(character, PlayerFormat::ENCRYPTION_KEY(), entry, player);
    Things things;
    const auto count = [&things](std::span<const Item> items) {
        for (const Item& item : items) {
            if (!item.IsAir()) {
                things[{item.type, item.prefix}] += item.stack;
            }
        }
    };
    for (const std::span<const Item> items :
         {std::span<const Item>(CarriedItems(player)), std::span<const Item>(player.armor),
          std::span<const Item>(player.dye), std::span<const Item>(player.miscEquips),
          std::span<const Item>(player.miscDyes), std::span<const Item>(player.bank.item),
          std::span<const Item>(player.bank2.item), std::span<const Item>(player.bank3.item),
          std::span<const Item>(player.bank4.item), std::span<const Item>(player._temporaryItemSlots),
          std::span<const Item>(&player.trashItem, 1)}) {
        count(items);
    }
    for (const EquipmentLoadout& loadout : player.Loadouts) {
        count(loadout.Armor);
        count(loadout.Dye);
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

void Replace(const std::shared_ptr<PlayerFileData>& entry, const Character* file) {
    CapturedPlayer character(entry);
    if (file != nullptr) {
        character.bytes = *file;
    }
    character.Write();
}

Meeting Settle(const std::shared_ptr<PlayerFileData>& entry, const Parting& parting, const World& world) {
    using enum Meeting::Outcome;
    const Character& right = parting.AsKnownTo(world);
    if (FileUtilities::ReadAllBytes(entry->Path, entry->IsCloudSave) != parting.left) {
        if (right == parting.left || !GiveBack(Deref(entry->Player()), right, parting.left)) {
            return {};
        }
        Replace(entry, nullptr);
        return {.outcome = GotBack};
    }
    Meeting meeting;
    const auto save = parting.saves.find(world.save);
    if (world.run == parting.world.run && save != parting.saves.end()) {
        meeting.saved = save->second;
    }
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

const Character& Parting::AsKnownTo(const World& met) const {
    if (met.run != world.run && IsBackFromSave(met)) {
        return saves.at(OriginOf(met));
    }
    // If it ran on, it has all that it had answered. After a clean exit that is everything.
    const Character& answered = changes.back() != left ? changes.front() : left;
    if (met.run != world.run) {
        // And it was saved with that.
        const bool hasRunOn = met.EarliestOriginSince(world.run) > saves.rbegin()->first;
        return hasRunOn ? answered : left;
    }
    const int heardSince = met.heard - world.heard;
    const int last = ToInt(changes.size()) - 1;
    // A host with very many guests may have forgotten, or speak of a namesake from the same copy of the game.
    const bool canBe = heardSince >= 0 && (heardSince <= last || last >= kMostChanges);
    return canBe ? changes[Min(heardSince, last)] : answered;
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
