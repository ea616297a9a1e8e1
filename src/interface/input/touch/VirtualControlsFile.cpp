// "VirtualControls.json": the player's own arrangements of the touch controls.
#include <nlohmann/json.hpp>

#include "base/core/Nesting.h"
#include "framework/platform/files/SavePaths.h"
#include "framework/services/FileUtilities.h"
#include "interface/core/GUIInstance.h"
#include "interface/input/touch/VirtualControlsStyles.h"
#include "interface/menus/GUIInterfaceEdit.h"

namespace sod {
namespace {

using Json = nlohmann::ordered_json;

// Only these ids are read back, although Describe writes every hardware configuration and profile.
constexpr const char* kEditableIds[] = {"Profile1", "Profile2", "Profile3", "Profile4"};
/// Files from before the sticks could be moved lack this, and are of no use.
constexpr std::string_view kFormatMark = "\"LeftControlsPosition\": {";

std::string FilePath() {
    return Main::SavePath() + "/VirtualControls.json";
}

/// Takes the next name off a list such as "A, B, C".
std::string NextName(std::string_view& names) {
    const std::string_view name = names.substr(0, names.find(','));
    // With "X, Y" the comma is at 1, the name is "X" and the search from there stops at 3, leaving
    // "Y". For the last name the search finds nothing, and the min turns that into removing all
    // that is left.
    names.remove_prefix(std::min(names.find_first_not_of(", ", name.size()), names.size()));
    return std::string(name);
}

template <class Enum>
struct EnumNames {
    // VisitNames calls back into Names with the enum's name list and values, so the table is
    // complete once construction ends.
    EnumNames() { VisitNames(Enum{}, *this); }

    // Names and values are paired by position, so both must be in the same order.
    void Names(std::string_view names, std::initializer_list<Enum> values) {
        for (const Enum value : values) {
            entries.emplace_back(NextName(names), value);
        }
    }

    std::vector<std::pair<std::string, Enum>> entries;
};

/// A record's members are its layout fields, under the same names and in the same order.
struct Writer {
    template <class... Values>
    void Fields(std::string_view names, Values&... values) {
        ((object[NextName(names)] = Write(values)), ...);
    }

    // Empty text becomes null, which Member skips on reading, so the field keeps its empty
    // default.
    static Json Write(std::string& text) { return text.empty() ? Json() : Json(text); }
    // Pairs that start with a string form a JSON object, so a position is written with the opening
    // brace that kFormatMark looks for.
    static Json Write(Vector2& vector) { return {{"X", vector.X}, {"Y", vector.Y}}; }

    template <class Record>
    static Json Write(List<Record>& records) {
        Json array = Json::array();
        for (Record& record : records) {
            array.push_back(Write(record));
        }
        return array;
    }

    template <class Value>
    static Json Write(Value& value) {
        if constexpr (std::is_enum_v<Value>) {
            for (const auto& [name, known] : EnumNames<Value>().entries) {
                if (known == value) {
                    return name;
                }
            }
            return static_cast<int>(value);
        } else {
            Writer writer;
            value.Visit(writer);
            return std::move(writer.object);
        }
    }

    Json object = Json::object();
};

/// Throws at a value of the wrong kind. A member that is missing or null leaves its field alone.
struct Reader {
    template <class... Values>
    void Fields(std::string_view names, Values&... values) const {
        // A find on anything but an object just reports no match, so without this check a
        // misplaced string or number would pass as a record full of defaults.
        if (!object.is_object()) {
            throw std::runtime_error("Expected an object, not " + object.dump());
        }
        (Member(NextName(names), values), ...);
    }

    template <class Value>
    void Member(const std::string& name, Value& value) const {
        if (const auto member = object.find(name); member != object.end() && !member->is_null()) {
            Read(*member, value);
        }
    }

    static void Read(const Json& json, std::string& text) { text = json.get<std::string>(); }
    static void Read(const Json& json, Vector2& vector) { Reader{json}.Fields("X, Y", vector.X, vector.Y); }

    // A number such as 1e300 is valid JSON but too large for a float, and the check keeps infinity
    // out of the layout.
    static void Read(const Json& json, float& number) {
        number = json.get<float>();
        if (!std::isfinite(number)) {
            throw std::runtime_error("A position is out of range");
        }
    }

    template <class Record>
    static void Read(const Json& json, List<Record>& records) {
        // Elements are appended, so the list has to be empty beforehand. Asking for the array by
        // reference throws if the value is of another kind.
        for (const Json& element : json.get_ref<const Json::array_t&>()) {
            Read(element, records.Emplace());
        }
    }

    template <class Value>
    static void Read(const Json& json, Value& value) {
        if constexpr (std::is_enum_v<Value>) {
            for (const auto& [name, known] : EnumNames<Value>().entries) {
                // Both forms are accepted: "Jump" and 3 each give TouchAction::Jump.
                if (json == name || json == static_cast<int>(known)) {
                    value = known;
                    return;
                }
            }
            throw std::runtime_error("Unknown name " + json.dump());
        } else {
            const Reader reader{json};
            value.Visit(reader);
        }
    }

    // Only a reference, so the JSON value must outlive its reader. That is why the parsed document
    // is kept in a named variable.
    const Json& object;
};

std::string Describe(VirtualControlsStyles_Layout& styles) {
    Writer document;
    document.Fields("Hardware, Profiles", styles.HardwareStyles, styles.Profiles);
    // The indent matters beyond looks: it puts a space after each colon, and kFormatMark includes
    // that space. Invalid UTF-8 in a name is replaced rather than making the save throw.
    return document.object.dump(2, ' ', false, Json::error_handler_t::replace);
}

void TakeEditableProfiles(VirtualControlsStyles_Layout& styles, const std::string& text) {
    if (text.find(kFormatMark) == std::string::npos) {
        throw std::runtime_error("It holds no stick positions");
    }
    // Everything is read into a separate object first, so an error halfway through the file leaves
    // the real styles untouched.
    VirtualControlsStyles_Layout stored;
    RequireShallowJson(text);
    const Json document = Json::parse(text);
    Reader{document}.Fields("Hardware, Profiles", stored.HardwareStyles, stored.Profiles);

    for (const char* id : kEditableIds) {
        const auto* hardware = stored.GetHardwareConfiguration(id);
        const auto* profile = stored.GetProfile(id);
        // A configuration and its profile share an id and are taken only as a pair, because the
        // bindings follow the order of the slots.
        if (hardware != nullptr && profile != nullptr) {
            Deref(styles.GetHardwareConfiguration(id)).Copy(*hardware);
            Deref(styles.GetProfile(id)).Copy(*profile);
        }
    }
}

} // namespace

void VirtualControlsStyles_Layout::LoadConfiguration() {
    // It is chosen again at its next use, which also applies the positions read here.
    _activeProfile = nullptr;
    // The defaults go in before the file is read, so they stand for whatever it does not replace.
    for (auto& hardware : HardwareStyles) {
        GUIInstance::Active->GUIInterfaceEdit->LoadDefaultProfilePositions(hardware);
    }

    const std::string path = FilePath();
    // A missing file and an empty one both give "" and keep the defaults without a warning.
    if (const std::string text = FileUtilities::Exists(path, false) ? FileUtilities::ReadAllText(path) : "";
        !text.empty()) {
        try {
            TakeEditableProfiles(*this, text);
        } catch (const std::exception& error) {
            // The next save replaces the file.
            Log::Warning("Cannot read {}: {}", path, error.what());
            FileUtilities::WriteAllText(path + ".bad", text);
        }
    }
}

void VirtualControlsStyles_Layout::SaveConfiguration() {
    FileUtilities::WriteAllText(FilePath(), Describe(*this));
}

} // namespace sod
