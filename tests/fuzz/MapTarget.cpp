// The map file, in every form that the game reads.
#include "fuzz/FuzzTarget.h"
#include "game/map/MapFile.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/WorldInfo.h"
#include "game/state/WorldSize.h"
#include "game/worldgen/pipeline/ClearWorld.h"

namespace sod::fuzz {
namespace {

constexpr int kWidth = 90;
constexpr int kHeight = 100;

void StartWorld() {
    Main::maxTilesX = kWidth;
    Main::maxTilesY = kHeight;
    WorldGen::clearWorld();
    Main::worldName = "Fuzz";
    Main::worldID = 1;
    Main::worldSurface = 30;
    Main::rockLayer = 40;
}

Bytes OldFile(int release, const std::function<void(BinaryWriter&)>& writeCells) {
    BinaryWriter writer;
    writer.WriteInt32(release);
    writer.WriteString("Fuzz");
    for (const int value : {1, kHeight, kWidth}) {
        writer.WriteInt32(value);
    }
    writeCells(writer);
    return writer.ToArray();
}

void WriteRows(BinaryWriter& writer) {
    for (const int count : {2, 2, 3, 256, 256, 256}) {
        writer.WriteInt16(count);
    }
    writer.WriteBytes(Bytes(2));
    for (int y = 0; y < kHeight; ++y) {
        writer.WriteByte((1 + y % 7) << 1 | 1 << 6);
        if (const int kind = 1 + y % 7; kind <= 2 || kind == 7) {
            writer.WriteByte(1);
        }
        writer.WriteByte(kWidth - 1);
    }
}

void WriteColumns(BinaryWriter& writer) {
    for (int x = 0; x < kWidth; ++x) {
        writer.WriteBoolean(true);
        writer.WriteUInt16(x);
        for (const int value : {255, x, x}) {
            writer.WriteByte(value);
        }
        writer.WriteInt16(kHeight - 1);
    }
}

List<Bytes> MakeSeeds() {
    StartWorld();
    for (int x = 45; x < kWidth; ++x) {
        Main::Map().SetTile(x, x, MapTile::Create(static_cast<std::uint16_t>(x * 20), 200, x % 32));
    }
    return {MapHelper::InternalSaveMapCompressed(), OldFile(92, WriteRows), OldFile(80, WriteColumns)};
}

bool Load(Input file) {
    try {
        return MapHelper::LoadMapFile(file);
    } catch (const Exception&) {
        Main::Map().Clear();
        return false;
    }
}

bool Read(BootedGame&, Input input) {
    if (static bool started = false; !std::exchange(started, true)) {
        StartWorld();
    }
    Main::Map().Clear();
    if (!Load(input)) {
        return false;
    }
    Require(Load(MapHelper::InternalSaveMapCompressed()), "The map loaded, but its next save does not");
    return true;
}

} // namespace

const Target kMap{"map", MakeSeeds, Read};

} // namespace sod::fuzz
