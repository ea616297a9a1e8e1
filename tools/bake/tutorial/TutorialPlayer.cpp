// The character that the tutorial is played with. It is written in an early, short version of the character file, so
// that all it leaves out takes the values of a new character.

#include "bake/kit/Family.h"
#include "base/core/BinaryWriter.h"
#include "content/ids/PlayerIDs.h"
#include "game/saves/characters/PlayerFormat.h"

namespace sod::bake {
namespace {

constexpr int kVersion = 58;
constexpr int kArmorSlots = 11;
constexpr int kDyeSlots = 3;
constexpr int kInventorySlots = 58;
constexpr int kBankSlots = 2 * 40;
constexpr int kBuffSlots = 10;

/// Life and its maximum, then mana and its maximum.
constexpr int kStats[] = {100, 100, 20, 20};
/// Hair, skin, eyes, shirt, undershirt, trousers and shoes.
constexpr std::uint8_t kColors[][3] = {{120, 74, 42},   {236, 172, 128}, {70, 110, 84}, {92, 142, 78},
                                       {226, 214, 178}, {104, 88, 128},  {96, 64, 44}};

void WriteZeros(BinaryWriter& writer, int count) {
    writer.WriteBytes(std::vector<std::uint8_t>(count));
}

void BakeTutorialPlayer(Tray& tray) {
    constexpr int kEquipmentSize = 5;
    constexpr int kStackSize = 9;
    constexpr int kBuffSize = 8;
    constexpr bool kIsMale = false;
    constexpr bool kIsHotbarLocked = false;
    constexpr int kNoSpawnPoints = -1;

    BinaryWriter writer;
    writer.WriteInt32(kVersion);
    writer.WriteString("Sprout");
    writer.WriteByte(PlayerDifficultyID::Creative);
    writer.WriteInt32(5); // The hair style.
    writer.WriteBoolean(kIsMale);
    for (const int stat : kStats) {
        writer.WriteInt32(stat);
    }
    for (const auto& color : kColors) {
        writer.WriteBytes(color);
    }
    WriteZeros(writer, (kArmorSlots + kDyeSlots) * kEquipmentSize);
    // The guide hands out the tools.
    WriteZeros(writer, (kInventorySlots + kBankSlots) * kStackSize + kBuffSlots * kBuffSize);
    writer.WriteInt32(kNoSpawnPoints);
    writer.WriteBoolean(kIsHotbarLocked);

    const std::vector<std::uint8_t> file =
        Aes::Encrypt(writer.Bytes(), PlayerFormat::KeyFromText(PlayerFormat::kDefaultKeyText));
    tray.AddFile("Tutorial/Player.bytes", std::string(file.begin(), file.end()));
}

const FamilyRegistration kTutorial{{.name = "tutorial", .bake = BakeTutorialPlayer}};

} // namespace
} // namespace sod::bake
