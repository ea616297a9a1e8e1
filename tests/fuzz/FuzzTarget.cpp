#include "fuzz/FuzzTarget.h"

#include "content/ids/TileID.h"
#include "framework/platform/users/LocalUser.h"
#include "framework/platform/users/UserManagement.h"
#include "game/entities/Player.h"
#include "game/state/WorldInfo.h"
#include "game/state/WorldSize.h"
#include "game/world/tiles/Tile.h"
#include "game/worldgen/pipeline/ClearWorld.h"

#include <fstream>

#include <nlohmann/json.hpp>

namespace sod::fuzz {
namespace {

using Json = nlohmann::ordered_json;

/// Stands for the deep value until the document is text again, since writing one would overflow our own stack.
constexpr std::string_view kDeepMark = "\"deep\"";
constexpr int kDeepLevels = 40'000;

template <class Values>
const auto& Pick(const Values& values, UnifiedRandom& random) {
    return values[random.Next(ToInt(std::size(values)))];
}

void CollectValues(Json& value, List<Json*>& values) {
    values.Add(&value);
    if (value.is_structured()) {
        for (Json& child : value) {
            CollectValues(child, values);
        }
    }
}

std::string DamageJson(Json document, UnifiedRandom& random) {
    static const Json kOddValues = Json::parse(R"([null, true, -1, 0, 1, 4, 99, 65536, 2147483647, -2147483648, 1e30,
        -1e30, 1e300, 0.001, "", "Count", "None", "nan", "7", [], {}, [[]], {"": 1}, "deep"])");
    List<Json*> values;
    CollectValues(document, values);
    Json& value = *Pick(values, random);
    const int choice = random.Next(4);
    if (choice == 0 && value.is_structured() && !value.empty()) {
        value.erase(std::next(value.begin(), random.Next(ToInt(value.size()))));
    } else if (choice == 1 && value.is_array() && !value.empty()) {
        value.push_back(Json(Pick(value, random)));
    } else {
        value = Json(choice == 2 ? *Pick(values, random) : Pick(kOddValues, random));
    }

    std::string text = document.dump(1, ' ', false, Json::error_handler_t::replace);
    if (const std::size_t mark = text.find(kDeepMark); mark != std::string::npos) {
        text.replace(mark, kDeepMark.size(), std::string(kDeepLevels, '[') + std::string(kDeepLevels, ']'));
    }
    return text;
}

Bytes DamageNumber(Input input, UnifiedRandom& random) {
    // As floats, and as the upper halves of doubles, the last few are infinite or no number at all.
    constexpr std::uint32_t kOddWords[] = {0,          1,          0xFF,       0x7FFF,     0x8000,    0xFFFF,
                                           0xFFFFFFFF, 0x7FFFFFFF, 0x80000000, 0x7F800000, 0x7FF00000};
    Bytes damaged(input.begin(), input.end());
    const std::uint32_t word = Pick(kOddWords, random);
    const std::size_t width = std::min<std::size_t>(1 << random.Next(3), damaged.size());
    std::memcpy(damaged.data() + random.Next(ToInt(damaged.size() - width + 1)), &word, width);
    return damaged;
}

} // namespace

Stage::Stage() {
    UserManagement::PrimaryPlayer->LoadState();
    // The crash log goes to the working folder.
    std::filesystem::current_path(_game.userData.Path());
}

Stage::~Stage() {
    std::filesystem::current_path(_formerFolder);
}

bool Stage::Read(const Target& target, Input input) {
    const Log::Capture log;
    try {
        return target.read(_game, input);
    } catch (...) {
        for (const std::string& error : log.Errors()) {
            fmt::print(stderr, "error: {}\n", error);
        }
        throw;
    }
}

Bytes Damage(Input input, UnifiedRandom& random) {
    if (input.empty()) {
        return {};
    }
    const auto shallow = [](int depth, Json::parse_event_t, Json&) { return depth < 16; };
    Json document = Json::parse(AsText(input.subspan(1)), shallow, false);
    if (!document.is_structured()) {
        return DamageNumber(input, random);
    }
    return AsBytes(static_cast<char>(input[0]) + DamageJson(std::move(document), random));
}

List<std::string> InPieces(const std::string& text) {
    constexpr std::size_t kLongest = 1500;
    Json document = Json::parse(text, nullptr, false);
    if (!document.is_object() || text.size() <= kLongest) {
        return {text};
    }
    List<std::string> pieces;
    Json piece = Json::object();
    for (const auto& [name, value] : document.items()) {
        piece[name] = value.is_array() && !value.empty() ? Json::array({value[0]}) : value;
        // Lists refer to one another.
        if (!value.is_array() && piece.dump().size() > kLongest) {
            pieces.Add(std::exchange(piece, Json::object()).dump(1));
        }
    }
    pieces.Add(piece.dump(1));
    return pieces;
}

bool GoesTheWholeWay(Input input, int chances) {
    return std::hash<std::string_view>()(AsText(input)) % static_cast<std::size_t>(chances) == 0;
}

std::shared_ptr<Player> NewCharacter() {
    static Player character;
    std::destroy_at(&character);
    return {std::shared_ptr<Player>(), std::construct_at(&character)};
}

void StartStoneWorld() {
    constexpr int kGround = 150;
    Main::maxTilesX = 400;
    Main::maxTilesY = 600;
    Main::maxSectionsX = 2;
    Main::maxSectionsY = 4;
    WorldGen::clearWorld();
    Main::worldSurface = kGround;
    Main::rockLayer = kGround + 100;
    for (int x = 0; x < Main::maxTilesX; x++) {
        for (int y = kGround; y < Main::maxTilesY; y++) {
            Main::tile(x, y).ResetToType(TileID::Stone);
        }
    }
}

void PutFile(const std::string& path, Input content) {
    std::filesystem::create_directories(std::filesystem::path(path).parent_path());
    Require(!(std::ofstream(path, std::ios::binary) << AsText(content) << std::flush).fail(), "Cannot write the input");
}

} // namespace sod::fuzz
