/*
 * Builds layout records by walking each record's shape and its JSON side by side. All sources are
 * first gathered into one table of names, so that a reference may point to any of them whatever
 * their order; only then are records made, the button styles before the rest. Assign follows
 * references and passes literals on by kind, and lists and records call it again for their parts.
 * Whatever goes wrong on the way becomes a BakeError that carries the place where it arose.
 */
#include "bake/layout/LayoutImport.h"

#include "bake/kit/ArtBook.h"
#include "interface/core/LayoutType.h"
#include "interface/widgets/TransactionButtonStyleDefinitions.h"

#include <charconv>
#include <nlohmann/json.hpp>

namespace sod::bake {
namespace {

using Json = nlohmann::ordered_json;

constexpr std::string_view kStylesType = "TransactionButtonStyleDefinitions";
/// Deeper than this, templates can only be extending one another in a circle.
constexpr int kDeepestNesting = 64;

/// The fields that a shorthand stands for: a switch that it turns on, then a control, an anchor and a location.
struct AnchorFields {
    std::string_view shorthand;
    // Empty when there is no switch to turn on.
    std::string_view flag;
    // The last one decides whether the shorthand fits a record, and takes the third and fourth
    // JSON elements as a pair.
    std::array<std::string_view, 3> fields;
};

// Entries share a shorthand, and the first whose last field exists in the record is used. So "at"
// means CentreLocation only in a record without Location.
constexpr AnchorFields kAnchorShorthands[] = {
    {"at", "", {"AnchorControl", "Anchor", "Location"}},
    {"at", "", {"AnchorControl", "Anchor", "CentreLocation"}},
    {"at", "", {"FirstAnchorControl", "FirstItemAnchor", "FirstItemLocation"}},
    {"to", "AnchorForSize", {"SizeAnchorControl", "SizeAnchor", "SizeLocation"}},
    {"to",
     "ExplicitDragRegionSize",
     {"DragRegionEndAnchorControl", "DragRegionEndItemAnchor", "DragRegionEndItemLocation"}},
};

struct Described {
    std::string path;
    Json json;
};

// Flattens the saved fields, so that two records can be compared byte by byte.
std::vector<std::uint8_t> BytesOf(LayoutValue record) {
    BinaryWriter writer;
    LayoutDefinition::SaveFields(writer, record);
    return writer.ToArray();
}

/// "#rrggbb", "#rrggbbaa" (which is premultiplied here) or the four channels as they are.
Color ToColour(const Json& json) {
    if (json.is_array()) {
        const auto channels = json.get<std::array<int, 4>>();
        return {channels[0], channels[1], channels[2], channels[3]};
    }
    const auto text = json.get<std::string>();
    const std::string digits = text.size() == 7 ? text + "ff" : text;
    std::uint32_t rgba = 0;
    // The parse must end exactly after the eighth digit, so a stray letter fails: "#12g456ff"
    // stops at the "g".
    if (digits.size() != 9 || digits[0] != '#' || std::from_chars(&digits[1], &digits[9], rgba, 16).ptr != &digits[9]) {
        throw FormatException(fmt::format("\"{}\" is not a colour", text));
    }
    const int alpha = ToInt(rgba & 0xFF);
    // "#ff804080" has alpha 128, so red becomes 255 * 128 / 255 = 128, green 64 and blue 32,
    // rounded down.
    const auto channel = [&](int shift) { return ToInt(rgba >> shift & 0xFF) * alpha / 255; };
    return {channel(24), channel(16), channel(8), alpha};
}

// Serves one import: add the sources, then call Finish once, since that moves the result out.
class Importer {
public:
    void AddFile(const LayoutSource& source) {
        // The last two arguments make the parser throw on bad JSON and skip comments.
        const Json file = Guarded(source.path, [&] { return Json::parse(source.text, nullptr, true, true); });
        for (const auto& [name, json] : file.items()) {
            if (!_named.TryAdd(name, {source.path, json})) {
                throw BakeError(fmt::format("{}: \"{}\" is already in {}", source.path, name, _named.Find(name)->path));
            }
        }
    }

    ImportedLayouts Finish() {
        std::map<std::string_view, List<std::string>> namesByType;
        for (const auto& [name, described] : _named) {
            // Names with these prefixes make no record of their own; they are only reached through
            // Lookup.
            if (!name.starts_with('@') && !name.starts_with('$')) {
                namesByType[Guarded(described.path + ": " + name, [&] { return TypeOf(described.json, 0).name; })].Add(
                    name);
            }
        }
        // Buttons take their look from the styles, so those come first.
        ImportType(*LayoutType::Find(kStylesType), namesByType[kStylesType]);
        // Must be set before any button is assigned a style. The record sits behind a shared_ptr,
        // so this pointer survives the list's growth.
        _styles = _result.records[0]->Fields().As<TransactionButtonStyleDefinitions>();
        for (const LayoutType& type : LayoutType::All()) {
            if (type.name != kStylesType) {
                // A type that no source describes gets an empty list here, and so default records.
                ImportType(type, namesByType[type.name]);
            }
        }
        return std::move(_result);
    }

private:
    /// Runs `work`, blaming `place` for whatever goes wrong.
    template <class Work>
    static auto Guarded(const std::string& place, Work work) -> decltype(work()) {
        try {
            return work();
        } catch (const BakeError&) {
            // It already names a place, and the innermost is the most exact, so outer calls leave
            // it alone.
            throw;
        } catch (const std::exception& error) {
            throw BakeError(fmt::format("{}: {}", place, error.what()));
        }
    }

    /// A record, template or constant, or something inside one: "Chest.ChestGrid".
    const Json& Lookup(const std::string& reference) const {
        std::size_t dot = reference.find('.');
        // Without a dot this takes the whole reference. A leading '$' or '@' stays on, as the
        // names in the table carry it too.
        const Described* described = _named.Find(reference.substr(0, dot));
        if (described == nullptr) {
            throw FormatException(fmt::format("nothing is called \"{}\"", reference));
        }
        const Json* json = &described->json;
        while (dot != std::string::npos) {
            const std::size_t start = dot + 1;
            dot = reference.find('.', start);
            // A missing member makes `at` throw, which Guarded turns into an error with a place.
            json = &json->at(reference.substr(start, dot - start));
        }
        return *json;
    }

    // Keeps the order in which the bases are listed. A lone string counts as a list of one, and no
    // "extends" gives an empty list.
    static std::vector<std::string> BasesOf(const Json& json) {
        const Json bases = json.value("extends", Json::array());
        return bases.is_string() ? std::vector{bases.get<std::string>()} : bases.get<std::vector<std::string>>();
    }

    // The record's own "type" wins; otherwise its first base decides, and so on up the chain.
    // Later bases add fields but have no say in the type. A circle ends at the depth limit, where
    // the lack of a type is an error.
    const LayoutType& TypeOf(const Json& json, int depth) const {
        if (!json.contains("type") && json.contains("extends") && depth < kDeepestNesting) {
            return TypeOf(Lookup(BasesOf(json).at(0)), depth + 1);
        }
        const std::string name = json.value("type", "");
        const LayoutType* type = LayoutType::Find(name);
        if (type == nullptr) {
            throw FormatException(fmt::format("the type \"{}\" is not in interface/layouts/LayoutTypes.cpp", name));
        }
        return *type;
    }

    // Adds one record for each variant, in order. With no names at all, each variant gets its
    // defaults; as soon as one is described, all must be, and each only once.
    void ImportType(const LayoutType& type, const List<std::string>& names) {
        const std::string_view stem = type.name.substr(0, type.name.find("_Layout"));
        for (int variant = 0; variant < type.variantCount; variant++) {
            List<std::string> matches = names;
            matches.RemoveAll([&](const std::string& name) { return type.variantOf(name) != variant; });
            if (names.empty()) {
                _result.records.Add(type.Create(type.variantName(stem, variant)));
            } else if (matches.empty()) {
                throw BakeError(fmt::format("{}: {} lacks its variant \"{}\"", _named.Find(names[0])->path, type.name,
                                            type.variantName(stem, variant)));
            } else if (matches.Count() > 1) {
                throw BakeError(
                    fmt::format("{}: \"{}\" doubles \"{}\"", _named.Find(matches[1])->path, matches[1], matches[0]));
            } else {
                const Described& described = *_named.Find(matches[0]);
                const LayoutValue record = _result.records.Emplace(type.Create(matches[0]))->Fields();
                Assign(record, described.json, described.path + ": " + matches[0]);
                // Has to wait until the record is complete, because it compares finished buttons
                // with their styles.
                DetachAlteredButtons(record);
            }
        }
    }

    void Assign(LayoutValue value, const Json& json, const std::string& place) {
        // References, bases and members all pass through here, so one counter catches a circle in
        // any of them. The first call sees 1; the 65th nested one throws.
        const ScopedValue deeper(_depth, _depth + 1);
        Guarded(place, [&] {
            if (_depth > kDeepestNesting) {
                throw FormatException("it extends itself");
            }
            const std::string text = json.is_string() ? json.get<std::string>() : "";
            // This holds for text fields as well, so a literal text cannot start with either sign.
            if (text.starts_with('$') || text.starts_with('@')) {
                Assign(value, Lookup(text), place);
            } else {
                AssignLiteral(value, json, place);
            }
        });
    }

    void AssignLiteral(LayoutValue value, const Json& json, const std::string& place) {
        switch (value.shape->kind) {
        case LayoutKind::Integer:
        case LayoutKind::Enumeration:
            // The test asks whether there is a value, not whether it is zero, so 0 is accepted. A
            // string goes through ValueOf, which may find nothing.
            if (const auto number =
                    json.is_string() ? value.shape->ValueOf(json.get<std::string>()) : json.get<int>()) {
                return value.SetNumber(*number);
            }
            throw FormatException(fmt::format("{} is not one of its values", json.dump()));
        case LayoutKind::Boolean:
            value.Get<bool>() = json.get<bool>();
            break;
        case LayoutKind::Real:
            value.Get<float>() = json.get<float>();
            break;
        case LayoutKind::Vector:
            // Each half goes through Assign, so either may be a reference.
            Assign(LayoutValue::Of(value.Get<Vector2>().X), json.at(0), place);
            Assign(LayoutValue::Of(value.Get<Vector2>().Y), json.at(1), place);
            break;
        case LayoutKind::Colour:
            value.Get<Color>() = ToColour(json);
            break;
        case LayoutKind::Text:
            value.Get<std::string>() = json.get<std::string>();
            break;
        case LayoutKind::Curve:
            value.Get<engine::Curve>().keys.clear();
            // The points are read directly as pairs, so a time or level inside them cannot be a
            // reference.
            for (const auto& [time, level] : json.get<std::vector<std::pair<float, float>>>()) {
                value.Get<engine::Curve>().keys.push_back({time, level});
            }
            break;
        case LayoutKind::List:
            // The list takes the length of the JSON array, so it replaces what a base put there
            // instead of adding to it.
            value.Reset(ToInt(json.get_ref<const Json::array_t&>().size()));
            for (int i = 0; i < value.Count(); i++) {
                Assign(value.Element(i), json[i], fmt::format("{}[{}]", place, i));
            }
            break;
        case LayoutKind::Record:
            AssignRecord(value, json, place);
            break;
        }
    }

    // Applies the bases in order, then the style, then the record's own members. Later steps
    // overwrite earlier ones: a member beats the style, and the style beats the bases.
    void AssignRecord(LayoutValue record, const Json& json, const std::string& place) {
        if (auto* texture = record.As<Texture_Layout>()) {
            const auto name = json.get<std::string>();
            // "Chest" becomes "Images/Chest", while "Images/Chest" and an empty name stay as they
            // are.
            texture->TextureId = name.empty() || name.starts_with("Images/") ? name : "Images/" + name;
            if (!name.empty()) {
                // Keeps the first place that names the image; later ones change nothing.
                _result.images.try_emplace(texture->TextureId, place);
            }
            return;
        }
        for (const std::string& base : BasesOf(json)) {
            Assign(record, Lookup(base), place);
        }
        auto* button = record.As<TransactionButton_Layout>();
        if (button != nullptr && json.contains("Style")) {
            button->Style.StyleId = json["Style"].get<std::string>();
            StyleNamed(button->Style.StyleId).Apply(*button);
        }
        // Members come in the order of the source, which ordered_json keeps, so where two keys
        // reach the same field the last one wins.
        for (const auto& [key, member] : json.items()) {
            if (key != "type" && key != "extends" && !(button != nullptr && key == "Style")) {
                Guarded(place + "." + key, [&] { AssignMember(record, key, member, place + "." + key); });
            }
        }
    }

    static LayoutValue Member(LayoutValue record, std::string_view name) {
        const LayoutField* field = record.shape->FindField(name);
        if (field == nullptr) {
            throw FormatException(fmt::format("there is no field \"{}\"", name));
        }
        return record[*field];
    }

    /// `key` is a field, a shorthand, a path through nested records, or several of these parted by commas.
    void AssignMember(LayoutValue record, std::string_view key, const Json& json, const std::string& place) {
        // Commas are split before dots, so "A.X, B.Y" sets two separate paths to the same JSON.
        // The comma must be followed by a space.
        if (const std::size_t comma = key.find(", "); comma != std::string_view::npos) {
            AssignMember(record, key.substr(0, comma), json, place);
            return AssignMember(record, key.substr(comma + 2), json, place);
        }
        if (const std::size_t dot = key.find('.'); dot != std::string_view::npos) {
            // Wraps the rest of the path in an object of its own: "A.B.C" with 5 assigns {"B.C":
            // 5} to A, where the next round splits again.
            return Assign(Member(record, key.substr(0, dot)), Json{{key.substr(dot + 1), json}}, place);
        }
        // Such a record ignores the plain "Size" route below: the switch is turned on together
        // with the value.
        if (key == "size" && record.shape->FindField("overloadSize") != nullptr) {
            Member(record, "overloadSize").Get<bool>() = true;
            return Assign(Member(record, "overloadedSize"), json, place);
        }
        for (const auto& [shorthand, flag, fields] : kAnchorShorthands) {
            if (key == shorthand && record.shape->FindField(fields[2]) != nullptr) {
                if (!flag.empty()) {
                    Member(record, flag).Get<bool>() = true;
                }
                // [control, anchor, 4, 8] fills the first two fields and hands [4, 8] to the
                // location. Each part may be a reference.
                Assign(Member(record, fields[0]), json.at(0), place);
                Assign(Member(record, fields[1]), json.at(1), place);
                return Assign(Member(record, fields[2]), Json::array({json.at(2), json.at(3)}), place);
            }
        }
        Assign(Member(record, key == "size" ? "Size" : key), json, place);
    }

    // Needs `_styles`, so it serves only once the styles record is built. The result points into
    // that record.
    const TransactionButtonStyle_Definition& StyleNamed(const std::string& id) const {
        const auto found =
            std::ranges::find(Deref(_styles).Definitions, id, &TransactionButtonStyle_Definition::StyleId);
        if (found == _styles->Definitions.end()) {
            throw FormatException(fmt::format("there is no style \"{}\"", id));
        }
        return *found;
    }

    /// A button that changes its style's look stops naming the style, or a refresh would undo the change.
    void DetachAlteredButtons(LayoutValue value) const {
        if (auto* button = value.As<TransactionButton_Layout>(); button != nullptr && !button->IsNotUsingStyle()) {
            // The copy starts from the finished button, so fields that the style leaves alone are
            // equal on both sides. Any difference in bytes therefore comes from a field that the
            // style sets.
            TransactionButton_Layout restyled = *button;
            StyleNamed(button->Style.StyleId).Apply(restyled);
            if (BytesOf(LayoutValue::Of(restyled)) != BytesOf(value)) {
                button->Style.StyleId.clear();
            }
            return;
        }
        // Anything but a button that follows a style is searched field by field, down to shapes
        // without fields.
        for (const LayoutField& field : value.shape->fields) {
            DetachAlteredButtons(value[field]);
        }
    }

    // Lookup hands out references into this table, so nothing may be added once Finish has begun.
    OrderedMap<std::string, Described> _named;
    // Points into the first record of the result; null until Finish has built it.
    const TransactionButtonStyleDefinitions* _styles = nullptr;
    ImportedLayouts _result;
    // How many Assign calls are under way.
    int _depth = 0;
};

} // namespace

ImportedLayouts ImportLayouts(const std::vector<LayoutSource>& sources) {
    Importer importer;
    for (const LayoutSource& source : sources) {
        importer.AddFile(source);
    }
    return importer.Finish();
}

} // namespace sod::bake
