// Where settings and bindings are listed. Each finds its entry by name, with a few exceptions.
#include "framework/platform/QelPlatform.h"
#include "interface/core/LayoutShape.h"
#include "interface/layouts/ControllerMappingsCategories_Layout.h"
#include "interface/layouts/KeyboardMappingsCategories_Layout.h"
#include "interface/layouts/SettingsOverlayOptionCategories_Layout.h"
#include "interface/layouts/SettingsOverlayRows.h"
#include "interface/menus/GUISettingID.h"

namespace sod {
namespace {

/// The controller's settings come before its actions in `MappingCategories`.
constexpr int kControllerSettingCount = 8;

// Finds a member of the record by its name at run time and returns a pointer into the record
// itself, so the pointer lasts only as long as the record. A name that no field has gives null.
template <class Entry, class Record>
Entry* FieldNamed(Record& record, std::string_view name) {
    const LayoutField* field = ShapeOf<Record>().FindField(name);
    return field != nullptr ? LayoutValue::Of(record)[*field].template As<Entry>() : nullptr;
}

// Writes both results in every case. Without an entry they come from a default Entry, so callers
// never keep stale values.
template <class Entry, class Category>
void Report(const Entry* entry, Category& category, int& sortOrder) {
    const Entry found = entry != nullptr ? *entry : Entry();
    category = found.Category;
    sortOrder = found.SortOrder;
}

// Goes from the enum value to its declared name, which is what links a setting to its entry.
std::string_view NameOf(GUISettingID id) {
    return ShapeOf<GUISettingID>().NameOf(static_cast<int>(id));
}

// Turns a setting into the name of its field in the overlay's record. Usually the two are the
// same; the cases below are the exceptions.
std::string OverlayEntryOf(GUISettingID id) {
    // The entry is spelled with an extra "s", so the setting's own name would not find it.
    if (id == GUISettingID::ProjectileTexturesHigh) {
        return "ProjectilesTexturesHigh";
    }
    if (id == GUISettingID::SmartCursorMode) {
        return "SmartCursorModeToggleHold";
    }
    // This must come before the general cursor rule, which would turn "MouseCursorH" into
    // "MouseCursorValue". On this platform the hue slider takes the plain "MouseCursor" entry
    // instead.
    if (id == GUISettingID::MouseCursorH && QelPlatform::IsCurrentPlatform(QelPlatformType::Stadia)) {
        return "MouseCursor";
    }
    // The sliders of one cursor colour, told apart by their last letter, share an entry.
    const std::string_view name = NameOf(id);
    // Cutting the last letter makes "MouseCursorH" into "MouseCursor", which ends with "Cursor"
    // and so becomes "MouseCursorValue". A name that does not fit the pattern is returned whole.
    const std::string_view colour = name.substr(0, name.size() - 1);
    return colour.ends_with("Cursor") || colour.ends_with("CursorBorder") ? std::string(colour) + "Value"
                                                                          : std::string(name);
}

// Tells settings from actions by position: the name must be among the first eight fields of
// MappingCategories. Reordering those fields, or adding a setting without raising the count,
// changes the answer.
bool IsControllerSetting(std::string_view name) {
    const LayoutShape& entries = ShapeOf<ControllerMappingsCategories_Layout::MappingCategories>();
    const LayoutField* field = entries.FindField(name);
    // The subtraction gives the field's index, so indices 0 to 7 pass and 8 does not. An unknown
    // name counts as no setting.
    return field != nullptr && field - entries.fields.begin() < kControllerSettingCount;
}

// Maps a binding's id to its field name, mostly by dropping the prefix: "KeyboardJump" gives
// "Jump". An id without the prefix gives an empty name, which no field can have.
std::string_view KeyboardEntryOf(std::string_view id, int axisIndex) {
    constexpr std::string_view kPrefix = "Keyboard";
    constexpr Array<std::string_view, 4> kDirections{"Left", "Right", "Up", "Down"};
    if (id == "KeyboardMovementAxis") {
        // One id covers four keys, so the axis index picks the entry: 2 gives "Up". An index
        // outside 0 to 3 falls back to "Left". The views point at string literals, so they outlive
        // this function.
        return kDirections[axisIndex >= 0 && axisIndex < kDirections.Length() ? axisIndex : 0];
    }
    if (id == "KeyboardUISettings") {
        return "Settings";
    }
    const std::string_view name = id.starts_with(kPrefix) ? id.substr(kPrefix.size()) : "";
    // These entries are reached only through the two special ids above. "KeyboardLeft" or
    // "KeyboardSettings" would otherwise find them by dropping the prefix, so such ids get an
    // empty name.
    return name == "Settings" || std::ranges::count(kDirections, name) != 0 ? "" : name;
}

} // namespace

// Gives indexed access to separately named members. The index starts at 0 while the names start at
// 1: 0 gives Option1 and 11 gives Option12.
TransactionButton_Layout* SettingsOverlayPulldown_Layout::GetOption(int index) {
    const std::array options{&Option1, &Option2, &Option3, &Option4,  &Option5,  &Option6,
                             &Option7, &Option8, &Option9, &Option10, &Option11, &Option12};
    // An index out of range gives null, which the caller has to check.
    return index >= 0 && index < std::ssize(options) ? options[index] : nullptr;
}

void SettingsOverlayOptionCategories_Layout::GetCategorySetup(GUISettingID id, Category& category, int& sortOrder) {
    Report(FieldNamed<Setting>(*this, OverlayEntryOf(id)), category, sortOrder);
}

// Answers for controller settings only. Any other setting gets the default category and order, and
// nothing is logged.
void ControllerMappingsCategories_Layout::GetCategorySetup(GUISettingID id, Category& category, int& sortOrder) {
    Report(IsControllerSetting(NameOf(id)) ? FieldNamed<Setting>(MappingSettings, NameOf(id)) : nullptr, category,
           sortOrder);
}

// The counterpart for actions, which turns away the names that the overload above accepts. Ids it
// cannot place are logged and still receive the defaults.
void ControllerMappingsCategories_Layout::GetCategorySetup(std::string_view id, Category& category, int& sortOrder) {
    const Setting* entry = nullptr;
    // The action's id and its field have the words in opposite order. The field's own name is
    // refused as an id below, so the entry answers to "EmotesToggle" alone.
    if (id == "EmotesToggle") {
        entry = &MappingSettings.ToggleEmotes;
    } else if (id != "ToggleEmotes" && !IsControllerSetting(id)) {
        entry = FieldNamed<Setting>(MappingSettings, id);
    }
    if (entry == nullptr) {
        Log::Message("Missing category setup for:{}", id);
    }
    Report(entry, category, sortOrder);
}

// The axis index matters only for the movement axis; for other ids it is ignored.
void KeyboardMappingsCategories_Layout::GetCategorySetup(std::string_view id, int axisIndex, Category& category,
                                                         int& sortOrder) {
    const Setting* entry = FieldNamed<Setting>(MappingSettings, KeyboardEntryOf(id, axisIndex));
    // The message gives the id as it was passed in, not the field name derived from it.
    if (entry == nullptr) {
        Log::Message("Missing entry{}", id);
    }
    Report(entry, category, sortOrder);
}

} // namespace sod
