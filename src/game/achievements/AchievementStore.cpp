/*
 * Turns achievements into a JSON document and back, and keeps that document either in an
 * enciphered BSON file or, for guests, in memory. The Describe overloads nest from list to
 * achievement to condition, while LoadProgress and LoadConditions walk the same shape the other
 * way and match by name. Both kinds of storage share these helpers, so a change of layout has to
 * be made on both sides. One mutex puts the file writes in order, and another guards the guests'
 * map. Standard exceptions raised while writing or reading the file end in the log.
 */
#include "game/achievements/AchievementStore.h"

#include <nlohmann/json.hpp>

#include "base/core/Nesting.h"
#include "content/ids/AchievementHelperID.h"
#include "content/ids/ItemID.h"
#include "content/ids/TileID.h"
#include "framework/platform/files/SavePaths.h"
#include "framework/platform/users/LocalUser.h"
#include "framework/services/Aes.h"
#include "framework/services/FileUtilities.h"
#include "framework/services/UnreadableFiles.h"
#include "game/achievements/AchievementManager.h"

namespace sod {
namespace {

using Json = nlohmann::ordered_json;

constexpr const char* kFileName = "/achievements.dat";

/// Early releases named these conditions for the block or the item.
struct RenamedCondition {
    std::string_view old;
    // Joined with the id in decimal to give the current name. It need not match the start of the
    // old name: "TILE_DESTROYED_LihzahrdBrick" becomes "PROGRESSION_EVENT_" plus the number of
    // TempleRaider.
    std::string_view prefix;
    int id;
};

constexpr std::string_view kTile = "TILE_DESTROYED_";
constexpr std::string_view kItem = "ITEM_PICKUP_";
constexpr std::string_view kEvent = "PROGRESSION_EVENT_";

constexpr RenamedCondition kRenamed[] = {
    {"TILE_DESTROYED_Copper", kTile, TileID::Copper},
    {"TILE_DESTROYED_Heart", kTile, TileID::Heart},
    {"TILE_DESTROYED_Chlorophyte", kTile, TileID::Chlorophyte},
    {"TILE_DESTROYED_Cobalt", kTile, TileID::Cobalt},
    {"TILE_DESTROYED_LihzahrdBrick", kEvent, AchievementHelperID::Events::TempleRaider},
    {"ITEM_PICKUP_Wood", kItem, ItemID::Wood},
    {"ITEM_PICKUP_VortexHammer", kItem, ItemID::VortexHammer},
    {"ITEM_PICKUP_IronAnvil", kItem, ItemID::IronAnvil},
    {"ITEM_PICKUP_GoldenKey", kItem, ItemID::GoldenKey},
    {"ITEM_PICKUP_MoltenPickaxe", kItem, ItemID::MoltenPickaxe},
    {"ITEM_PICKUP_Abeemination", kItem, ItemID::Abeemination},
    {"ITEM_PICKUP_Drax", kItem, ItemID::Drax},
    {"ITEM_PICKUP_PaladinsHammer", kItem, ItemID::PaladinsHammer},
    {"ITEM_PICKUP_HavenBlade", kItem, ItemID::HavenBlade},
    {"ITEM_PICKUP_Sodhavener", kItem, ItemID::Sodhavener},
    {"ITEM_PICKUP_Minishark", kItem, ItemID::Minishark},
    {"ITEM_PICKUP_RainbowRod", kItem, ItemID::RainbowRod},
    {"ITEM_PICKUP_GoldenFishingRod", kItem, ItemID::GoldenFishingRod},
};

AchievementCondition* FindCondition(const Achievement& achievement, std::string_view storedName) {
    // The stored name is tried as it stands first, so the table matters only for names the
    // achievement no longer knows.
    if (AchievementCondition* condition = achievement.GetCondition(storedName)) {
        return condition;
    }
    const auto renamed = std::ranges::find(kRenamed, storedName, &RenamedCondition::old);
    return renamed != std::end(kRenamed) ? achievement.GetCondition(fmt::format("{}{}", renamed->prefix, renamed->id))
                                         : nullptr;
}

Json Describe(const AchievementCondition& condition) {
    Json state{{"Completed", condition.IsCompleted()}};
    // A condition without a tracker gets no "Value" at all, and LoadConditions reads the missing
    // key as 0.
    if (const auto counter = condition.GetAchievementTracker()) {
        state["Value"] = counter->type == TrackerType::Int ? Json(ToInt(counter->Value)) : Json(counter->Value);
    }
    return state;
}

Json Describe(const Achievement& achievement) {
    Json conditions = Json::object();
    for (const auto& condition : achievement.Conditions()) {
        conditions[condition->Name] = Describe(*condition);
    }
    // The double braces make an object with one key, because the JSON library reads a list of
    // string-first pairs as an object.
    return {{"Conditions", std::move(conditions)}};
}

Json Describe(const List<Achievement*>& achievements) {
    Json document = Json::object();
    for (const Achievement* achievement : achievements) {
        document[achievement->Name] = Describe(*achievement);
    }
    return document;
}

void LoadConditions(const Achievement& achievement, const Json& states) {
    for (const auto& [name, state] : states.items()) {
        AchievementCondition* condition = FindCondition(achievement, name);
        // A condition that is gone costs only its own progress; the remaining ones still load.
        if (condition == nullptr) {
            Log::Warning("Failed to find condition {}", name);
            continue;
        }
        // A missing key gives null, which fails the type tests below, so absent or mistyped fields
        // load as not completed and 0.
        const Json completed = state.value("Completed", Json());
        const Json value = state.value("Value", Json());
        condition->Load(completed.is_boolean() && completed.get<bool>(), value.is_number() ? value.get<float>() : 0);
    }
}

void LoadProgress(const AchievementManager& achievements, const Json& document) {
    for (const auto& [name, stored] : document.items()) {
        if (const Achievement* achievement = achievements.GetAchievement(name)) {
            // Throws if "Conditions" is missing, which Read catches. Stored achievements that are
            // not registered are passed over without a message.
            LoadConditions(*achievement, stored.at("Conditions"));
        }
    }
}

Json ReadDocument(const std::string& path) {
    const std::vector<std::uint8_t> plain =
        Aes::Decrypt(FileUtilities::ReadAllBytes(path, false), LocalUser::_cryptoKey());
    // Has to come before the parse, since from_bson recurses into nested documents.
    RequireShallowBson(plain);
    return Json::from_bson(plain);
}

/// Orders the saves of all users, so that the last one to be written is the newest.
std::mutex ioLock;

// The gamepad's address serves only as a key and is never followed. Entries hold their own copy of
// the progress, not pointers to achievements.
std::map<const ControllerDevice*, Json> guests;
std::mutex guestsLock;

} // namespace

void AchievementStore::Write(const List<Achievement*>& achievements) {
    // Taken before Describe runs, not just before the write. Otherwise a thread could describe
    // older progress, wait, and then write it over a newer file.
    const std::scoped_lock lock(ioLock);
    const std::string path = Main::SavePath() + kFileName;
    try {
        const std::vector<std::uint8_t> plain = Json::to_bson(Describe(achievements));
        FileUtilities::WriteAllBytes(path, Aes::Encrypt(plain, LocalUser::_cryptoKey()), false);
    } catch (const std::exception& failure) {
        Log::Error("Achievements file failed to save at: {} Cloud: False", path);
        Log::Error("{}", failure.what());
    }
}

void AchievementStore::Read(AchievementManager& achievements) {
    std::string path = Main::SavePath() + kFileName;
    if (!FileUtilities::Exists(path, false)) {
        // The old folder is only read. Write uses the current one, whose file is then found first.
        path = Main::OldSavePath() + kFileName;
    }
    if (!FileUtilities::Exists(path, false)) {
        return;
    }
    try {
        LoadProgress(achievements, ReadDocument(path));
    } catch (const std::exception& failure) {
        Log::Error("Could not load {}: {}", path, failure.what());
        KeepUnreadableFile(path);
    }
}

void AchievementStore::KeepForGuest(const ControllerDevice* controller, const List<Achievement*>& achievements) {
    const std::scoped_lock lock(guestsLock);
    guests[controller] = Describe(achievements);
}

void AchievementStore::ResumeForGuest(const ControllerDevice* controller, AchievementManager& achievements) {
    const std::scoped_lock lock(guestsLock);
    // A gamepad with nothing kept leaves the achievements as they are. The entry stays in the map
    // after it is used.
    if (const auto known = guests.find(controller); known != guests.end()) {
        LoadProgress(achievements, known->second);
    }
}

} // namespace sod
