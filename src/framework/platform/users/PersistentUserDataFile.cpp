/*
 * Stores a user's statistics as encrypted BSON and reads them back, or takes them from the older
 * text form when no current file exists. `PersistentUserData::Visit` drives both directions:
 * saving calls an `Add` overload for each field and loading a `Read` overload, so a new field type
 * needs one of each. `LoadPersistantData` picks the path, decrypts, parses and only then replaces
 * the user's data; `SavePersistantData` copies the data on the main thread, then encodes, encrypts
 * and writes it.
 */
#include "framework/platform/users/PersistentUserDataFile.h"

#include <nlohmann/json.hpp>

#include "base/core/Nesting.h"
#include "base/core/Utf16.h"
#include "framework/platform/QelPlatform.h"
#include "framework/platform/QelPlayerPrefs.h"
#include "framework/platform/files/FileManager.h"
#include "framework/platform/files/SavePaths.h"
#include "framework/platform/users/LocalUser.h"
#include "framework/services/Aes.h"
#include "framework/services/UnreadableFiles.h"
#include "framework/threading/MainThreadExecution.h"

namespace sod {
namespace {

using Bytes = std::vector<std::uint8_t>;
using Json = nlohmann::ordered_json;

constexpr const char* kFileName = "/PersistentUserData.dat";
constexpr const char* kKeySetting = "LocalUserKey";
constexpr std::string_view kDefaultKey = "BLUEFOX-NIGHTOWL";

/// The JSON library picks an integer's width by its value, but in this file each member's width is fixed.
class BsonDocument {
public:
    void Add(std::string_view name, std::int32_t value) {
        AddHeader(kInt32, name);
        AddInteger(value, sizeof(value));
    }

    void Add(std::string_view name, std::int64_t value) {
        AddHeader(kInt64, name);
        AddInteger(value, sizeof(value));
    }

    // An exception here leaves the stored file as it was, since `SavePersistantData` encodes
    // everything before it writes.
    void Add(std::string_view name, std::uint32_t value) {
        if (value > INT32_MAX) {
            throw OverflowException(
                "Value is too large to fit in a signed 32 bit integer. BSON does not support unsigned values.");
        }
        Add(name, ToInt(value));
    }

    // BSON stores an array as a document whose names are the positions. A set of 5 and 9 becomes
    // `Values` with "0": 5 and "1": 9, followed by a `Count` of 2.
    void Add(std::string_view name, const IntHashSet& set) {
        BsonDocument values;
        for (int i = 0; i < set.Count(); i++) {
            values.Add(std::to_string(i), set.Values[i]);
        }
        BsonDocument members;
        members.AddNested(kArray, "Values", values);
        members.Add("Count", set.Count());
        AddNested(kDocument, name, members);
    }

    // Keys become decimal names, which `Read` turns back with `std::stoi`.
    void Add(std::string_view name, const OrderedMap<int, int>& map) {
        BsonDocument entries;
        for (const auto& [key, value] : map) {
            entries.Add(std::to_string(key), value);
        }
        AddNested(kDocument, name, entries);
    }

    Bytes Finish() const {
        BsonDocument framed;
        // The length counts itself (4 bytes), the elements and the closing zero. A lone int32
        // named `Count` takes 1 + 5 + 1 + 4 = 11 bytes, so the length is 16.
        framed.AddInteger(std::ssize(_bytes) + 5, sizeof(std::int32_t));
        framed._bytes.insert(framed._bytes.end(), _bytes.begin(), _bytes.end());
        framed._bytes.push_back(0);
        return framed._bytes;
    }

private:
    enum ElementType : std::uint8_t { kDocument = 0x03, kArray = 0x04, kInt32 = 0x10, kInt64 = 0x12 };

    void AddHeader(ElementType type, std::string_view name) {
        _bytes.push_back(type);
        _bytes.insert(_bytes.end(), name.begin(), name.end());
        _bytes.push_back(0);
    }

    void AddInteger(std::int64_t value, std::size_t size) {
        for (std::size_t i = 0; i < size; i++) {
            // Lowest byte first, whatever the machine's byte order: 300 in four bytes is 2C 01 00
            // 00.
            _bytes.push_back(ToByte(value >> (8 * i)));
        }
    }

    void AddNested(ElementType type, std::string_view name, const BsonDocument& nested) {
        AddHeader(type, name);
        std::ranges::copy(nested.Finish(), std::back_inserter(_bytes));
    }

    Bytes _bytes;
};

void Read(const Json& stored, std::int64_t& counter) {
    stored.get_to(counter);
}

/// A value that the file's signed form cannot hold would fail every later save.
void Read(const Json& stored, std::uint32_t& counter) {
    // Going through `double` accepts a stored fraction or negative number; -5 becomes 0.
    counter = static_cast<std::uint32_t>(Max(ToInt(stored.get<double>()), 0));
}

void Read(const Json& stored, IntHashSet& set) {
    // The stored `Count` is not read, since adding the values rebuilds the set. Without `Values`
    // the default is null, over which the loop makes no pass.
    for (const Json& value : stored.value("Values", Json())) {
        set.Add(value.get<int>());
    }
}

void Read(const Json& stored, OrderedMap<int, int>& map) {
    for (const auto& [key, value] : stored.get_ref<const Json::object_t&>()) {
        map[std::stoi(key)] = value.get<int>();
    }
}

PersistentUserData FromDocument(const Json& document) {
    PersistentUserData data;
    const auto read = [&](const char* name, auto& field) {
        if (const Json stored = document.value(name, Json()); !stored.is_null()) {
            Read(stored, field);
        }
    };
    PersistentUserData::Visit(data, read);
    return data;
}

std::string LegacyPath() {
    return QelPlatform::IsCurrentPlatform(QelPlatformType::Switch) ? Main::SavePath() + "/pud.json"
                                                                   : Main::OldSavePath() + kFileName;
}

} // namespace

Bytes PersistentUserDataFile::ToBson(const PersistentUserData& data) {
    BsonDocument document;
    PersistentUserData::Visit(data, [&](const char* name, const auto& field) { document.Add(name, field); });
    return document.Finish();
}

PersistentUserData PersistentUserDataFile::FromBson(std::span<const std::uint8_t> document) {
    // Nesting is checked first because the library's BSON reader calls itself for each nested
    // document.
    RequireShallowBson(document);
    return FromDocument(Json::from_bson(document.begin(), document.end()));
}

PersistentUserData PersistentUserDataFile::FromLegacyText(std::span<const std::uint8_t> bytes) {
    if (bytes.size() % 2 != 0) {
        throw FormatException("The text ends in the middle of a character.");
    }
    std::u16string text;
    for (std::size_t i = 0; i < bytes.size(); i += 2) {
        text += static_cast<char16_t>(bytes[i] | bytes[i + 1] << 8);
    }
    const std::string json = ToUtf8(text);
    RequireShallowJson(json);
    return FromDocument(Json::parse(json));
}

Aes::Key LocalUser::_cryptoKey() {
    Aes::Key key;
    std::string text = QelPlayerPrefs::GetString(kKeySetting, std::string(kDefaultKey));
    // The copy below writes as many bytes as the text has, so a longer text would run past the key
    // and a shorter one would leave its end unfilled.
    if (text.size() != key.size()) {
        Log::Warning("The setting {} must have {} characters; its default is used.", kKeySetting, key.size());
        text = kDefaultKey;
    }
    std::ranges::copy(text, key.begin());
    return key;
}

void LocalUser::LoadPersistantData() {
    const std::string currentPath = Main::SavePath() + kFileName;
    // Also decides the format below: the current path holds encrypted BSON, the legacy one plain
    // UTF-16 JSON.
    const bool isCurrent = FileManager::Exists(currentPath);
    const std::string path = isCurrent ? currentPath : LegacyPath();
    try {
        const Bytes bytes = FileManager::Exists(path) ? FileManager::ReadAllBytes(path) : Bytes();
        // A missing or empty file is no failure and leaves the statistics as they are.
        if (!bytes.empty()) {
            *PersistentUserData = isCurrent ? PersistentUserDataFile::FromBson(Aes::Decrypt(bytes, _cryptoKey()))
                                            : PersistentUserDataFile::FromLegacyText(bytes);
        }
    } catch (const std::exception& failure) {
        Log::Error("Could not load {}: {}", path, failure.what());
        *PersistentUserData = {};
        // Saves write to the current path, so only an unreadable file there stands to be replaced.
        if (isCurrent) {
            KeepUnreadableFile(path);
        }
    }
}

void LocalUser::SavePersistantData() {
    // Guests on a split screen share the first user's folder, and must not replace that user's record.
    if (UserIndex > 0) {
        return;
    }
    // The type is qualified because the member `PersistentUserData` hides its name here. The copy
    // must be complete when the call below returns, as the encoding then reads it on this thread.
    sod::PersistentUserData now;
    // The game adds to the lists meanwhile.
    MainThreadExecution::ExecuteOnMainThread([&] { now = *PersistentUserData; });
    FileManager::WriteAllBytes(Main::SavePath() + kFileName,
                               Aes::Encrypt(PersistentUserDataFile::ToBson(now), _cryptoKey()));
}

} // namespace sod
