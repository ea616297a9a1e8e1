/*
 * Reads and writes the record of one packed image, and keeps the frame values of all tile sheets
 * in one shared array. An entry with tiles has a range of that array, which LoadData obtains from
 * ReserveData and LoadTileData then fills. Ranges are handed out in sequence and not taken back
 * until Reset starts the counter over.
 */
#include "framework/graphics/TextureAtlasEntry.h"

#include "framework/graphics/Texture2D.h"

namespace sod {
namespace {

constexpr int kValuesPerFrame = 4;
constexpr int kValuesPerTrimmedFrame = 6;

int TileValueCount(const TextureAtlasEntry& entry) {
    return TextureAtlasEntryTiles::CalculateFrameCount(entry) *
           (entry.TileTrimming ? kValuesPerTrimmedFrame : kValuesPerFrame);
}

} // namespace

TextureAtlasEntry TextureAtlasEntry::Load(BinaryReader& reader, int version) {
    TextureAtlasEntry entry;
    entry.TextureId = reader.ReadInt32();
    entry.LoadData(reader, version);
    return entry;
}

void TextureAtlasEntry::LoadData(BinaryReader& reader, int version) {
    // Taken before the fields it depends on are overwritten. A reload with no more frames than
    // before keeps its range; an entry without one has -1 here, so it reserves even for 0 frames.
    const int framesReserved = TileDataOffset == -1 ? -1 : TextureAtlasEntryTiles::CalculateFrameCount(*this);
    AtlasIndex = reader.ReadInt32();
    TextureWidth = reader.ReadInt16();
    TextureHeight = reader.ReadInt16();
    TextureOffsetX = reader.ReadInt16();
    TextureOffsetY = reader.ReadInt16();
    TextureScale = reader.ReadInt16();
    // Version 0 records end with the scale.
    if (version >= 1) {
        TileWidth = reader.ReadInt16();
        TileHeight = reader.ReadInt16();
        if (HasTiles()) {
            TileTrimming = reader.ReadBoolean();
            if (TextureAtlasEntryTiles::CalculateFrameCount(*this) > framesReserved) {
                TextureAtlasEntryTiles::ReserveData(*this);
            }
            TextureAtlasEntryTiles::LoadTileData(*this, reader);
        } else {
            TileTrimming = false;
            TileDataOffset = -1;
        }
    }
    if (AttachedTexture) {
        AttachedTexture->ResetLoaded();
    }
}

void TextureAtlasEntry::Save(BinaryWriter& writer) const {
    writer.WriteInt32(TextureId);
    writer.WriteInt32(AtlasIndex);
    for (const int value :
         {TextureWidth, TextureHeight, TextureOffsetX, TextureOffsetY, TextureScale, TileWidth, TileHeight}) {
        writer.WriteInt16(value);
    }
    if (HasTiles()) {
        writer.WriteBoolean(TileTrimming);
        TextureAtlasEntryTiles::SaveTileData(*this, writer);
    }
}

int TextureAtlasEntryTiles::CalculateFrameCount(const TextureAtlasEntry& entry) {
    // Rounds up, so a partial frame at the edge counts: a width of 100 with tiles of 32 gives (100
    // + 31) / 32 = 4 columns.
    const int columns = Div(entry.TextureWidth + entry.TileWidth - 1, int{entry.TileWidth});
    const int rows = Div(entry.TextureHeight + entry.TileHeight - 1, int{entry.TileHeight});
    // Clamped separately, because two negative counts would multiply to a positive one.
    return Max(columns, 0) * Max(rows, 0);
}

void TextureAtlasEntryTiles::ReserveData(TextureAtlasEntry& entry) {
    const int frames = CalculateFrameCount(entry);
    // Dividing the room left avoids the overflow that multiplying a huge frame count could cause.
    // 8 frames take 48 values, though untrimmed ones fill only 32.
    if (frames > (TileOffsetData.Length() - TileDataOffset) / kValuesPerTrimmedFrame) {
        throw IndexOutOfRangeException("The atlases have more tile frames than there is room for");
    }
    entry.TileDataOffset = TileDataOffset;
    TileDataOffset += frames * kValuesPerTrimmedFrame;
}

void TextureAtlasEntryTiles::LoadTileData(const TextureAtlasEntry& entry, BinaryReader& reader) {
    for (int i = 0, count = TileValueCount(entry); i < count; i++) {
        TileOffsetData[entry.TileDataOffset + i] = reader.ReadInt16();
    }
}

void TextureAtlasEntryTiles::SaveTileData(const TextureAtlasEntry& entry, BinaryWriter& writer) {
    for (int i = 0, count = TileValueCount(entry); i < count; i++) {
        writer.WriteInt16(TileOffsetData[entry.TileDataOffset + i]);
    }
}

void TextureAtlasEntryTiles::Reset() {
    TileDataOffset = 0;
}

} // namespace sod
