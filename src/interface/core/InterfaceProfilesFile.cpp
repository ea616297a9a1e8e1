// The user's three profiles: their defaults, and "InterfaceProfiles.json".
#include "base/core/Nesting.h"
#include "base/core/Utf16.h"
#include "content/localization/Language.h"
#include "framework/platform/QelPlatform.h"
#include "framework/platform/files/FileManager.h"
#include "framework/platform/files/SavePaths.h"
#include "interface/core/InterfaceStyles_Layout.h"
#include "interface/core/LayoutShape.h"
#include "interface/pages/GUIPageIconGrouping.h"

#include <nlohmann/json.hpp>

namespace sod {
namespace {

using Json = nlohmann::ordered_json;
using Groupings = InterfaceProfile_Layout::Groupings;

constexpr bool kMobile = QelPlatform::IsCurrentPlatform(QelPlatformType::Mobile);
// Both lists are indexed by slot, so slot 2 starts from "TwoPage" on mobile and from "Compact"
// elsewhere. Each name must equal the ProfileName of an entry in Profiles, because
// LoadConfiguration dereferences what GetDefaultProfile finds.
constexpr Array<std::string_view, 3> kMobileDefaults{"Compact", "Compact", "TwoPage"};
constexpr Array<std::string_view, 3> kOtherDefaults{"Classic", "Compact", "Compact"};
/// Larger than any screen; a file that asks for more is not to be trusted with a camera.
constexpr int kHighestResolution = 16384;

std::string FilePath() {
    return Main::SavePath() + "/InterfaceProfiles.json";
}

// Enum values are stored by name, so renumbering an enum does not change the meaning of a saved
// file, while renaming a value does.
template <class Enum>
std::string NameOf(Enum value) {
    return std::string(ShapeOf<Enum>().NameOf(static_cast<int>(value)));
}

/// Nothing for a page that only a later release has. The rest of its layout is still good.
template <class Enum>
std::optional<Enum> Find(const std::string& name) {
    const std::optional<int> value = ShapeOf<Enum>().ValueOf(name);
    return value ? std::optional(static_cast<Enum>(*value)) : std::nullopt;
}

template <class Enum>
Json NamesOf(const List<Enum>& values) {
    Json names = Json::array();
    // The array is created explicitly, so an empty list is written as [] and not as null.
    for (const Enum value : values) {
        names.push_back(NameOf(value));
    }
    return names;
}

// The value's current name serves as the default, so a missing key leaves it as it was. An unknown
// name throws, which ends the reading of the whole file, unlike in the list form below.
template <class Enum>
void Read(const Json& object, const char* key, Enum& value) {
    const std::string name = object.value(key, NameOf(value));
    const std::optional<Enum> known = Find<Enum>(name);
    if (!known) {
        throw FormatException(fmt::format("\"{}\" is not a known name.", name));
    }
    value = *known;
}

template <class Enum>
void Read(const Json& object, const char* key, List<Enum>& values) {
    // Unknown names are skipped and the known ones keep their order. Values are added to what the
    // list already holds, and a missing key adds nothing.
    for (const std::string& name : object.value(key, std::vector<std::string>())) {
        if (const std::optional<Enum> known = Find<Enum>(name)) {
            values.Add(*known);
        }
    }
}

// Works on UTF-16 units, so an accented letter becomes one question mark and a character outside
// the basic plane, being a surrogate pair, becomes two.
std::string AsAscii(std::string_view text) {
    std::string ascii;
    for (const char16_t unit : ToUtf16(text)) {
        ascii += unit < 0x80 ? static_cast<char>(unit) : '?';
    }
    return ascii;
}

// The keys and nesting here must match those that ReadGroups looks up. A key changed on one side
// alone would silently read as its default.
Json ToJson(const Groupings& groups) {
    Json list = Json::array();
    for (const auto& group : groups) {
        list.push_back({{"AnchorControl", NameOf(group->AnchorControl)},
                        {"Anchor", NameOf(group->Anchor)},
                        {"Location", {{"X", group->Location.X}, {"Y", group->Location.Y}}},
                        {"AllowedCategories", NamesOf(group->AllowedCategories)},
                        {"SettingEntries", NamesOf(group->SettingEntries)},
                        {"LastSelectedSet", group->_lastSelectedSet},
                        {"LastSelectedCategory", NameOf(group->_lastSelectedCategory)}});
    }
    return list;
}

Json ToJson(const InterfaceProfile_Layout& profile) {
    Json collapsed = Json::object();
    for (const auto& [category, flag] : profile.GroupsCollapsed) {
        collapsed[NameOf(category)] = flag;
    }
    // The name is written for a human reader. ReadProfiles takes no name from the file, and
    // RefreshProfileNames supplies it from the current language.
    return {{"", AsAscii(profile.ProfileName)},
            {"Resolution", profile.VerticalResolution},
            {"Collapsed", collapsed},
            {"Left", ToJson(profile.LeftGroupings)},
            {"Right", ToJson(profile.RightGroupings)}};
}

Groupings ReadGroups(const Json& profile, const char* side) {
    Groupings groups;
    for (const Json& object : profile.value(side, Json::array())) {
        // The reference is to the shared object and not to the list's slot, so it stays good
        // however the list grows.
        GUIPageIconGrouping& group = *groups.Emplace(std::make_shared<GUIPageIconGrouping>());
        Read(object, "AnchorControl", group.AnchorControl);
        Read(object, "Anchor", group.Anchor);
        const Json location = object.value("Location", Json::object());
        group.Location = {location.value("X", 0.0f), location.value("Y", 0.0f)};
        Read(object, "AllowedCategories", group.AllowedCategories);
        Read(object, "SettingEntries", group.SettingEntries);
        group._lastSelectedSet = object.value("LastSelectedSet", false);
        // A missing or unknown page leaves the value that a new group starts with, where an
        // unknown anchor would throw.
        group._lastSelectedCategory =
            Find<PageCategory>(object.value("LastSelectedCategory", "")).value_or(group._lastSelectedCategory);
    }
    return groups;
}

std::deque<InterfaceProfile_Layout> ReadProfiles(std::span<const std::uint8_t> text) {
    // A profile can be neither copied nor moved, so a vector could not grow around it. A deque
    // builds each one in place and never relocates it.
    std::deque<InterfaceProfile_Layout> profiles;
    // Checked on the raw bytes, before any document is built from them.
    RequireShallowJson(text);
    const Json document = Json::parse(text);
    // A missing "Profiles" key throws, as does a value of the wrong type further down.
    // LoadConfiguration catches both.
    for (const Json& object : document.at("Profiles")) {
        InterfaceProfile_Layout& profile = profiles.emplace_back();
        // A negative height becomes 0, which is automatic, and 20000 becomes 16384.
        profile.VerticalResolution = Clamp(object.value("Resolution", 0), 0, kHighestResolution);
        // Kept in a variable because items() only refers to its object. Called on a temporary
        // inside the loop header, it could be left referring to a destroyed one.
        const Json collapsed = object.value("Collapsed", Json::object());
        for (const auto& [name, flag] : collapsed.items()) {
            if (const std::optional<PageCategory> category = Find<PageCategory>(name)) {
                profile.GroupsCollapsed.Set(*category, flag.get<bool>());
            }
        }
        profile.LeftGroupings = ReadGroups(object, "Left");
        profile.RightGroupings = ReadGroups(object, "Right");
    }
    return profiles;
}

// Copies by position, up to the shorter of the two lists. A file with two profiles leaves the
// third slot at its default, and a fourth profile in the file is ignored.
void TakeOver(const std::deque<InterfaceProfile_Layout>& loaded) {
    for (int slot = 0; slot < Min(InterfaceStyles_Layout::CustomProfiles.Length(), ToInt(loaded.size())); slot++) {
        InterfaceProfile_Layout& profile = *InterfaceStyles_Layout::CustomProfiles[slot];
        profile.VerticalResolution = loaded[slot].VerticalResolution;
        // Groups that are missing from the file arrive here as an empty list, and a profile in use
        // needs at least one on the left.
        if (loaded[slot].LeftGroupings.empty()) {
            throw FormatException("A profile has no left group.");
        }
        profile.Copy(loaded[slot], true);
        profile.Clean(kMobile && slot == InterfaceStyles_Layout::TouchSlot);
    }
}

std::string Describe() {
    // The double braces make an object with one key, whose array the loop then fills in slot
    // order. That order is all that ties a saved profile to its slot.
    Json document = {{"Profiles", Json::array()}};
    for (const auto& profile : InterfaceStyles_Layout::CustomProfiles) {
        document["Profiles"].push_back(ToJson(*profile));
    }
    // Indents by two spaces. Text that is not valid UTF-8 is replaced, where the library's default
    // would be to throw.
    return document.dump(2, ' ', false, Json::error_handler_t::replace);
}

/// The next save replaces the file, so keep what the user may still want to repair.
void CopyAside() {
    // This runs inside LoadConfiguration's own handler, so a failure here is logged and goes no
    // further; otherwise an unreadable file would stop the loading.
    try {
        FileManager::WriteAllBytes(FilePath() + ".bad", FileManager::ReadAllBytes(FilePath()));
    } catch (const std::exception& error) {
        Log::Warning("No copy of {} could be kept: {}", FilePath(), error.what());
    }
}

} // namespace

void InterfaceStyles_Layout::LoadConfiguration(bool allowLoad) {
    // The defaults go in first, so whatever the file does not supply already has a usable
    // arrangement.
    for (int slot = 0; slot < CustomProfiles.Length(); slot++) {
        CustomProfiles[slot]->Copy(Deref(GetDefaultProfile((kMobile ? kMobileDefaults : kOtherDefaults)[slot])), false);
        CustomProfiles[slot]->Clean(slot == TouchSlot);
    }
    // Copy leaves names alone, so they are set separately, and only once the language texts have
    // been loaded.
    if (LanguageManager::Instance().intialLoadDone) {
        RefreshProfileNames();
    }
    if (!allowLoad || !FileManager::Exists(FilePath())) {
        return;
    }
    try {
        // An empty file counts as no file: the defaults stay and nothing is copied aside.
        // Otherwise the whole text is read before TakeOver changes the first slot, so malformed
        // JSON leaves every default standing.
        if (const std::vector<std::uint8_t> text = FileManager::ReadAllBytes(FilePath()); !text.empty()) {
            TakeOver(ReadProfiles(text));
        }
    } catch (const std::exception& error) {
        Log::Warning("{} is damaged and is being copied aside: {}", FilePath(), error.what());
        CopyAside();
    }
    Instance = this;
}

void InterfaceStyles_Layout::SaveConfiguration() const {
    // The text is complete before the file is touched, so a failure while building it leaves the
    // old file as it was.
    const std::string text = Describe();
    FileManager::WriteAllBytes(FilePath(), std::vector<std::uint8_t>(text.begin(), text.end()));
}

void InterfaceStyles_Layout::RefreshProfileNames() {
    CustomProfiles[FullscreenSlot]->ProfileName = Language::GetTextValue("Mobile.Fullscreen");
    CustomProfiles[SplitscreenSlot]->ProfileName = Language::GetTextValue("Mobile.Splitscreen");
    CustomProfiles[TouchSlot]->ProfileName = Language::GetTextValue(kMobile ? "Mobile.Touch" : "Mobile.Undocked");
}

// Compares names exactly and returns the first match, or null. The list keeps ownership of the
// profile.
InterfaceProfile_Layout* InterfaceStyles_Layout::GetDefaultProfile(std::string_view profileName) const {
    const int index =
        Profiles.FindIndex([profileName](const auto& profile) { return profile->ProfileName == profileName; });
    return index >= 0 ? Profiles[index].get() : nullptr;
}

} // namespace sod
