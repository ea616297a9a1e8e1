#include "game/saves/Preferences.h"

#include "base/core/Nesting.h"
#include "base/utils/Strings.h"
#include "content/localization/Language.h"
#include "framework/platform/files/FileManager.h"
#include "framework/platform/files/SavePaths.h"
#include "framework/services/Console.h"
#include "framework/services/FileUtilities.h"
#include "game/state/LocalUserGameState.h"
#include <charconv>
#include <nlohmann/json.hpp>
#include <unordered_map>

namespace sod {
namespace {

using Json = nlohmann::ordered_json;

Json Parse(std::span<const std::uint8_t> bytes, bool isBson) {
    isBson ? RequireShallowBson(bytes) : RequireShallowJson(bytes);
    return isBson ? Json::from_bson(bytes) : Json::parse(bytes);
}

void CopyAside(const std::string& path) {
    try {
        FileUtilities::Copy(path, path + ".bad", false);
    } catch (const std::exception& failure) {
        Log::Warning("No copy of {} could be kept: {}", path, failure.what());
    }
}

} // namespace

/// The values keep the order in which they came, and that makes their own look-up slow.
struct Preferences::Data {
    Json values = Json::object();
    std::unordered_map<std::string, std::size_t> places;

    /// Null when there is none.
    const Json* Find(const std::string& name) {
        const auto& entries = values.get_ref<const Json::object_t&>();
        if (places.size() != entries.size()) {
            places.clear();
            for (std::size_t place = 0; place < entries.size(); place++) {
                places.emplace(entries.data()[place].first, place);
            }
        }
        const auto found = places.find(name);
        return found != places.end() ? &entries.data()[found->second].second : nullptr;
    }
    void Clear() {
        values = Json::object();
        places.clear();
    }
};

Preferences::Preferences(std::string path, bool useBson)
    : UseBson(useBson), _path(std::move(path)), _data(std::make_unique<Data>()) {}

Preferences::~Preferences() = default;

bool Preferences::Load() {
    const std::lock_guard lock(_lock);
    Clear();
    if (!FileManager::Exists(_path)) {
        return false;
    }
    try {
        Json parsed = Parse(FileManager::ReadAllBytes(_path), UseBson);
        if (parsed.is_object()) {
            _data->values = std::move(parsed);
            _data->places.clear();
        } else if (!parsed.is_null()) {
            throw FormatException("it holds no named settings");
        }
        OnLoad.Raise(*this);
        return true;
    } catch (const std::exception& failure) {
        Log::Warning("{} cannot be read, so the defaults apply and a copy is kept as .bad: {}", _path, failure.what());
        CopyAside(_path);
        Clear();
        return false;
    }
}

bool Preferences::Save(bool canCreateFile) {
    const std::lock_guard lock(_lock);
    const ScopedValue saving(_saving, true);
    try {
        OnSave.Raise(*this);
        if (!canCreateFile && !FileManager::Exists(_path)) {
            return false;
        }
        if (UseBson) {
            FileManager::WriteAllBytes(_path, Json::to_bson(_data->values));
        } else {
            FileUtilities::WriteAllText(_path, _data->values.dump(2, ' ', true, Json::error_handler_t::replace));
        }
        return true;
    } catch (const std::exception& failure) {
        Console::WriteLine(Language::GetTextValue("Error.UnableToWritePreferences", _path));
        Console::WriteLine(failure.what());
        return false;
    }
}

std::optional<double> Preferences::GetNumber(const std::string& name) const {
    const std::lock_guard lock(_lock);
    const Json* value = _data->Find(name);
    if (value == nullptr) {
        return std::nullopt;
    }
    if (value->is_boolean()) {
        return value->get<bool>();
    }
    if (value->is_number()) {
        return value->get<double>();
    }
    const std::string text = value->is_string() ? Utils::ToLowerAscii(value->get<std::string>()) : "";
    if (text == "true" || text == "false") {
        return text == "true";
    }
    double number = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    return error == std::errc() && end == text.data() + text.size() && std::isfinite(number) ? std::optional(number)
                                                                                             : std::nullopt;
}

std::optional<std::string> Preferences::GetText(const std::string& name) const {
    const std::lock_guard lock(_lock);
    const Json* value = _data->Find(name);
    if (value == nullptr || value->is_null() || value->is_structured()) {
        return std::nullopt;
    }
    return value->is_string() ? value->get<std::string>() : value->dump();
}

void Preferences::PutValue(const std::string& name,
                           const std::variant<bool, std::int64_t, float, double, std::string>& value) {
    const std::lock_guard lock(_lock);
    std::visit([&](const auto& typed) { _data->values[name] = typed; }, value);
    if (AutoSave && !_saving) {
        Save();
    }
}

bool Preferences::Contains(const std::string& name) const {
    const std::lock_guard lock(_lock);
    return _data->Find(name) != nullptr;
}

List<std::string> Preferences::GetAllKeys() const {
    const std::lock_guard lock(_lock);
    List<std::string> keys;
    for (const auto& entry : _data->values.items()) {
        keys.Add(entry.key());
    }
    return keys;
}

void Preferences::Clear() {
    const std::lock_guard lock(_lock);
    _data->Clear();
}

void Preferences::Clear(const std::string& name) {
    const std::lock_guard lock(_lock);
    _data->values.erase(name);
    _data->places.clear();
}

Preferences& Main::Configuration() {
    if (!_configuration()) {
        _configuration() = std::make_shared<Preferences>(SavePath() + "/config.json");
    }
    return *_configuration();
}

} // namespace sod
