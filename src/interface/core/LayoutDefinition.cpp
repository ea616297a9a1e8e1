// The layout resource is a run of records, each a type name, a record name and its fields. A field is the checksum of
// its name and then its value; nothing says how many there are, so the checksums only detect a mismatch.
#include "interface/core/LayoutDefinition.h"

#include "engine/Resources.h"
#include "interface/core/LayoutType.h"
#include "interface/widgets/TransactionButtonStyleDefinitions.h"

namespace sod {
namespace {

constexpr std::string_view kResourceName = "Content/UILayout";
/// Stands before each element of a list of enumeration values.
constexpr std::string_view kEnumElementName = "value__";
/// A stored curve key also has two tangents and two weights, for which straight segments have no use.
constexpr int kUnusedKeyNumbers = 4;

// A mismatch is only logged. The four bytes are consumed either way, and the caller goes on to
// read the value with the shape it expected.
void ReadId(BinaryReader& reader, int expected) {
    if (reader.ReadInt32() != expected) {
        Log::Error("UID mismatch!");
    }
}

// The limit is the number of bytes left, not of entries that would fit. It rejects a corrupt count
// before a list is sized from it: with 10 bytes left, 11 entries throw here, while 10 floats pass.
int ReadCount(BinaryReader& reader) {
    const int count = reader.ReadInt32();
    if (count < 0 || count > reader.Remaining()) {
        throw InvalidDataException(fmt::format("{} holds a list of {} entries.", kResourceName, count));
    }
    return count;
}

// Alpha is stored first but `Color` takes it last: bytes 255, 10, 20, 30 become red 10, green 20,
// blue 30, alpha 255.
Color ReadColour(BinaryReader& reader) {
    const auto argb = reader.ReadSpan(4);
    return {argb[1], argb[2], argb[3], argb[0]};
}

engine::Curve ReadCurve(BinaryReader& reader) {
    engine::Curve curve;
    for (int left = ReadCount(reader); left > 0; left--) {
        // Braces fix the order of the two reads as left to right, so the time comes before the
        // value. With the skipped numbers a key takes 6 floats, 24 bytes.
        curve.keys.push_back({reader.ReadSingle(), reader.ReadSingle()});
        reader.Skip(kUnusedKeyNumbers * sizeof(float));
    }
    return curve;
}

// The data carries no type tags, so the shape alone decides how many bytes are read. Each kind
// must consume exactly what `WriteValue` emits for it; change the two together.
void ReadValue(BinaryReader& reader, LayoutValue value) {
    switch (value.shape->kind) {
    case LayoutKind::Integer:
    case LayoutKind::Enumeration:
        value.SetNumber(reader.ReadInt32());
        break;
    case LayoutKind::Boolean:
        value.Get<bool>() = reader.ReadBoolean();
        break;
    case LayoutKind::Real:
        value.Get<float>() = reader.ReadSingle();
        break;
    case LayoutKind::Vector:
        value.Get<Vector2>() = Vector2{reader.ReadSingle(), reader.ReadSingle()};
        break;
    case LayoutKind::Colour:
        value.Get<Color>() = ReadColour(reader);
        break;
    case LayoutKind::Text:
        value.Get<std::string>() = reader.ReadString();
        break;
    case LayoutKind::Curve:
        value.Get<engine::Curve>() = ReadCurve(reader);
        break;
    case LayoutKind::List:
        // Sizing comes first, so that `Element` has storage to refer to. A fixed-size array throws
        // here unless the stored count equals its own.
        value.Reset(ReadCount(reader));
        for (int i = 0; i < value.Count(); i++) {
            if (value.shape->element->kind == LayoutKind::Enumeration) {
                ReadId(reader, LayoutFieldId(kEnumElementName));
            }
            ReadValue(reader, value.Element(i));
        }
        break;
    case LayoutKind::Record:
        LayoutDefinition::LoadFields(reader, value);
        break;
    }
}

void WriteCurve(BinaryWriter& writer, const engine::Curve& curve) {
    writer.WriteInt32(static_cast<int>(curve.keys.size()));
    for (const engine::Curve::Key& key : curve.keys) {
        writer.WriteSingle(key.time);
        writer.WriteSingle(key.value);
        // Zeros fill the unused numbers, so that a key keeps the size that `ReadCurve` steps over.
        for (int i = 0; i < kUnusedKeyNumbers; i++) {
            writer.WriteSingle(0);
        }
    }
}

void WriteValue(BinaryWriter& writer, LayoutValue value) {
    switch (value.shape->kind) {
    case LayoutKind::Integer:
    case LayoutKind::Enumeration:
        writer.WriteInt32(value.Number());
        break;
    case LayoutKind::Boolean:
        writer.WriteBoolean(value.Get<bool>());
        break;
    case LayoutKind::Real:
        writer.WriteSingle(value.Get<float>());
        break;
    case LayoutKind::Vector:
        writer.WriteSingle(value.Get<Vector2>().X);
        writer.WriteSingle(value.Get<Vector2>().Y);
        break;
    case LayoutKind::Colour: {
        const Color colour = value.Get<Color>();
        writer.WriteBytes(std::array{colour.A, colour.R, colour.G, colour.B});
        break;
    }
    case LayoutKind::Text:
        writer.WriteString(value.Get<std::string>());
        break;
    case LayoutKind::Curve:
        WriteCurve(writer, value.Get<engine::Curve>());
        break;
    case LayoutKind::List:
        writer.WriteInt32(value.Count());
        for (int i = 0; i < value.Count(); i++) {
            if (value.shape->element->kind == LayoutKind::Enumeration) {
                writer.WriteInt32(LayoutFieldId(kEnumElementName));
            }
            WriteValue(writer, value.Element(i));
        }
        break;
    case LayoutKind::Record:
        LayoutDefinition::SaveFields(writer, value);
        break;
    }
}

// An empty `specificStyle` matches every style. True means a definition was applied; no style, a
// different style and a missing definition all give false, and only the last is logged.
bool Restyle(TransactionButton_Layout& button, std::string_view specificStyle) {
    const std::string& styleId = button.Style.StyleId;
    if (button.IsNotUsingStyle() || (!specificStyle.empty() && specificStyle != styleId)) {
        return false;
    }
    const TransactionButtonStyle_Definition* style = TransactionButtonStyleDefinitions::GetDefinition(styleId);
    if (style == nullptr) {
        Log::Warning("Missing definition {}", styleId);
        return false;
    }
    style->Apply(button);
    return true;
}

} // namespace

const LayoutType* LayoutType::Find(std::string_view qualifiedName) {
    // Without a comma, `find` gives npos and `substr` keeps the whole name. "Logo_Layout, Rest" is
    // looked up as "Logo_Layout", and the match is exact and case-sensitive.
    const auto found = std::ranges::find(All(), qualifiedName.substr(0, qualifiedName.find(',')), &LayoutType::name);
    return found != All().end() ? &*found : nullptr;
}

std::shared_ptr<LayoutDefinition> LayoutType::Create(std::string recordName) const {
    std::shared_ptr<LayoutDefinition> record = make();
    record->name = std::move(recordName);
    // `Fields` goes through this pointer, so loading, saving and restyling all need it set.
    record->layoutType = this;
    return record;
}

void LayoutDefinition::LoadReleaseLayout() {
    const auto data = engine::Resources::LoadBytes(kResourceName);
    if (!data) {
        throw FileNotFoundException(fmt::format("{} is missing.", kResourceName));
    }
    // Clearing waits until the bytes are there, so a missing resource leaves the earlier records
    // listed. Activation waits for the whole parse, so a throw on the way publishes none of the
    // new records.
    UIDefinitions.Clear();
    LoadReleaseLayout(*data);
    ActivateAll();
}

bool LayoutDefinition::LoadReleaseLayout(std::span<const std::uint8_t> data) {
    BinaryReader reader(data);
    while (reader.Remaining() > 0) {
        const std::string typeName = reader.ReadString();
        const LayoutType* type = LayoutType::Find(typeName);
        if (type == nullptr) {
            throw InvalidDataException(fmt::format("{} holds the unknown type \"{}\".", kResourceName, typeName));
        }
        // The record joins the list before its fields are read, so if `Load` throws, the partly
        // read record stays as the last entry.
        UIDefinitions.Add(type->Create(reader.ReadString()));
        UIDefinitions.Last()->Load(reader);
    }
    return true;
}

void LayoutDefinition::ActivateAll() {
    for (const auto& record : UIDefinitions) {
        if (record->layoutType->awake != nullptr) {
            record->layoutType->awake(*record);
        } else {
            Log::Error("Failed to find awake:{}", record->name);
        }
    }
}

void LayoutDefinition::SerialiseAtPath(BinaryWriter& writer, std::span<const std::shared_ptr<LayoutDefinition>> root) {
    for (const auto& record : root) {
        // Restyling first puts the current style definitions into the buttons about to be written.
        // It changes the records themselves, not copies.
        record->RefreshStyles();
        writer.WriteString(record->layoutType->name);
        writer.WriteString(record->name);
        record->Save(writer);
    }
}

void LayoutDefinition::LoadFields(BinaryReader& reader, LayoutValue thisObject) {
    // The order is that of the type's `LAYOUT_FIELDS`, so reordering, adding or removing an entry
    // there changes the format, and data written before no longer matches.
    for (const LayoutField& field : thisObject.shape->fields) {
        ReadId(reader, field.id);
        ReadValue(reader, thisObject[field]);
    }
}

void LayoutDefinition::SaveFields(BinaryWriter& writer, LayoutValue thisObject) {
    for (const LayoutField& field : thisObject.shape->fields) {
        writer.WriteInt32(field.id);
        WriteValue(writer, thisObject[field]);
    }
}

// A button is a record too, so it is tested for before descending, by exact type. A plain value or
// a list has no fields in its shape, which ends the descent with false. `|=` does not
// short-circuit, so the fields after a hit are still visited.
bool LayoutDefinition::RefreshFields(LayoutValue thisObject, std::string_view specificStyle) {
    bool applied = false;
    for (const LayoutField& field : thisObject.shape->fields) {
        const LayoutValue value = thisObject[field];
        if (auto* button = value.As<TransactionButton_Layout>()) {
            applied |= Restyle(*button, specificStyle);
        } else {
            applied |= RefreshFields(value);
        }
    }
    return applied;
}

void LayoutDefinition::Load(BinaryReader& reader) {
    LoadFields(reader, Fields());
}

void LayoutDefinition::Save(BinaryWriter& writer) {
    SaveFields(writer, Fields());
}

bool LayoutDefinition::RefreshStyles(std::string_view specificStyle) {
    return RefreshFields(Fields(), specificStyle);
}

LayoutValue LayoutDefinition::Fields() {
    return Deref(layoutType).fields(*this);
}

} // namespace sod
