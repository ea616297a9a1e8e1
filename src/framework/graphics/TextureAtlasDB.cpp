/*
 * Finds the atlas that holds an image, loads page textures on demand and swaps whole atlases
 * between two resolutions. Load picks the index by resolution, and ReadIndex fills the entries and
 * empties the pages; pages then arrive through AltlasTexture or LoadTexturesAsync, which both end
 * in StorePage. Requests for a switch or an unload are only noted in the state below until
 * ActionPendingUnloadAssets carries them out. Entries are updated in place, since LoadTexture
 * hands out pointers to them.
 */
#include "framework/graphics/TextureAtlasDB.h"

#include "base/utils/UID.h"
#include "engine/Application.h"
#include "engine/Resources.h"
#include "framework/content/ContentManager.h"
#include "framework/graphics/MaterialBuffer.h"
#include "framework/graphics/Texture2D.h"

namespace sod {
namespace {

// A name's position is its AtlasIds value: the atlases are added in this order and SwitchAtlas
// indexes them by that value.
constexpr Array<std::string_view, TextureAtlasDB::Count> kAtlasNames = {
    "Tiles",      "Misc", "NPC",  "Walls", "Waterfall", "Trees", "Player",  "Item",
    "Projectile", "Gore", "Glow", "MapBG", "UI",        "Buff",  "MiniMap", "Background",
};

constexpr int kIndexVersion = 2;
constexpr int kAssumedPageSize = 2048;
constexpr int kMegabytesForHighResolution = 2537;

struct SwitchEntry {
    int atlas;
    bool useLowRes;
};

// SwitchAtlas keeps this to at most one request per atlas.
List<SwitchEntry> pendingSwitches;
bool PendingUnload = false;

} // namespace

void TextureAtlasDB::QualityGroup::Set(bool high) {
    if (high == _high) {
        return;
    }
    for (const AtlasIds atlas : _atlases) {
        SwitchAtlas(atlas, !high);
    }
    _high = high;
}

bool TextureAtlasDB::DefaultTexturesHigh() {
    // OpenGL ES 3 guarantees the compressed format of the large pages, which leaves only the memory to ask about.
    return engine::Application::SystemMemoryMegabytes() >= kMegabytesForHighResolution;
}

void TextureAtlasDB::LoadTextureDBs() {
    // The atlases outlast a game that is started anew in the same process, whatever resolution it had chosen.
    const bool isLoaded = AltlasDBs.Count() > 0;
    const bool high = DefaultTexturesHigh();
    for (QualityGroup* group :
         {&UITexturesHigh, &CharacterTexturesHigh, &ProjectileTexturesHigh, &BackgroundTexturesHigh, &GoreTexturesHigh,
          &GlowTexturesHigh, &EnvironmentTexturesHigh}) {
        // Set queues switches for atlases that exist. On the first run there are none, so the flag
        // is written directly and LoadDB gets the resolution instead.
        if (isLoaded) {
            group->Set(high);
        } else {
            group->_high = high;
        }
    }
    if (isLoaded) {
        return;
    }
    // Must precede the first LoadDB: moving the counter back after entries have taken their ranges
    // would hand out the same ranges twice.
    TextureAtlasEntryTiles::Reset();
    for (const std::string_view name : kAtlasNames) {
        AltlasDBs.Add(LoadDB(name, !high));
    }
}

std::unique_ptr<TextureAtlasDB> TextureAtlasDB::LoadDB(std::string_view id, bool useLowRes) {
    auto atlas = std::make_unique<TextureAtlasDB>();
    // Load builds the file name from both fields, so they are set first.
    atlas->Id = id;
    atlas->UseLowResTextures = useLowRes;
    atlas->Load();
    return atlas;
}

bool TextureAtlasDB::LoadTexture(std::string_view path, TextureAtlasDB*& atlas, TextureAtlasEntry*& entry) {
    constexpr std::string_view kImages = "Content/Images/";
    atlas = nullptr;
    entry = nullptr;
    const std::size_t start = path.find(kImages);
    if (start == path.npos) {
        return false;
    }
    // `Content/Images/Item_1` gets the id of `Item_1.png`; whatever precedes the image folder is
    // ignored.
    const std::int32_t imageId = UID::Generate(std::string(path.substr(start + kImages.size())) + ".png");
    for (const auto& candidate : AltlasDBs) {
        // The assignment leaves `entry` null after a miss, so both results are null when no atlas
        // has the image.
        if ((entry = candidate->GetTexture(imageId))) {
            atlas = candidate.get();
            return true;
        }
    }
    return false;
}

void TextureAtlasDB::SwitchAtlas(int atlas, bool useLowRes) {
    // The earlier request goes even when no new one is added. If a low resolution atlas is asked
    // for high and then low before the update, the second call just cancels the first and nothing
    // is reloaded.
    pendingSwitches.RemoveAll([atlas](const SwitchEntry& earlier) { return earlier.atlas == atlas; });
    if (AltlasDBs.IndexInRange(atlas) && AltlasDBs[atlas]->UseLowResTextures != useLowRes) {
        pendingSwitches.Add({atlas, useLowRes});
    }
}

void TextureAtlasDB::UnloadAssets() {
    PendingUnload = true;
}

bool TextureAtlasDB::PendingAssetUnload() {
    return PendingUnload || !pendingSwitches.empty();
}

void TextureAtlasDB::ActionPendingUnloadAssets(bool fromLowMemory) {
    // The list is emptied before the loop, so a request made during a load would wait for the next
    // call instead of changing the list being walked.
    for (const SwitchEntry& request : std::exchange(pendingSwitches, {})) {
        AltlasDBs[request.atlas]->UseLowResTextures = request.useLowRes;
        AltlasDBs[request.atlas]->Load();
    }
    if (!std::exchange(PendingUnload, false)) {
        return;
    }
    MaterialBuffer::DestroyMaterials();
    if (fromLowMemory) {
        Deref(ContentManager::Instance).UnloadSourceTextures();
        // Load replaces the page list, which releases the atlas's hold on its textures; they load
        // again when next asked for.
        for (const auto& atlas : AltlasDBs) {
            atlas->Load();
        }
    }
}

std::string_view TextureAtlasDB::ContentRoot() const {
    return UseLowResTextures ? "Content/PackedImagesLow/" : "Content/PackedImages/";
}

void TextureAtlasDB::Load() {
    const std::string name = std::string(ContentRoot()) + Id;
    const std::optional<std::vector<std::uint8_t>> bytes = engine::Resources::LoadBytes(name);
    // An absent or empty index does not throw; it leaves the atlas without pages.
    if (!bytes || bytes->empty()) {
        SetPageCount(0);
        return;
    }
    try {
        BinaryReader reader(*bytes);
        ReadIndex(reader);
    } catch (const Exception& failure) {
        throw InvalidDataException(
            fmt::format("The atlas index {} is damaged ({}); build the content again", name, failure.what()));
    }
}

void TextureAtlasDB::ReadIndex(BinaryReader& reader) {
    int version = 0;
    // A non-zero first value is the page count of an index without a version, treated as version
    // 0. Zero announces the versioned form: 0, 2, 3 means version 2 with three pages.
    int pageCount = reader.ReadInt16();
    if (pageCount == 0) {
        version = reader.ReadInt16();
        pageCount = reader.ReadInt16();
    }
    SetPageCount(pageCount);
    // Other versions carry no page sizes, so the assumed size stays until StorePage sees the
    // texture.
    for (int page = 0; version == kIndexVersion && page < pageCount; page++) {
        TextureWidth[page] = reader.ReadInt16();
        TextureHeight[page] = reader.ReadInt16();
    }
    const int entryCount = reader.ReadInt32();
    for (int i = 0; i < entryCount; i++) {
        TextureAtlasEntry fresh{.TextureId = reader.ReadInt32()};
        // A later read overwrites the known entry, which keeps pointers to it valid. A record with
        // an unknown id is still read, into `fresh`, to keep the reader in step, and is then
        // dropped.
        TextureAtlasEntry* known = loaded ? GetTexture(fresh.TextureId) : nullptr;
        TextureAtlasEntry& entry = known ? *known : fresh;
        entry.LoadData(reader, version);
        CheckIndex(entry.AtlasIndex, pageCount);
        if (!loaded) {
            AddEntry(entry);
        }
    }
    // Set after the last record, so that a first read that throws does not stop the next one from
    // adding entries.
    loaded = true;
}

void TextureAtlasDB::SetPageCount(int count) {
    // New pages also clear `loadRequested`, which LoadCallback checks to turn away a page that
    // arrives too late.
    _pages = List<Page>(count);
    TextureWidth = List<int>(count, kAssumedPageSize);
    TextureHeight = TextureWidth;
    BatchTextureIndex = List<int>(count);
    std::ranges::generate(BatchTextureIndex, Texture2D::GetBatchId);
}

std::vector<std::uint8_t> TextureAtlasDB::Save() const {
    BinaryWriter writer;
    // The leading zero tells ReadIndex that a version follows.
    writer.WriteInt16(0);
    writer.WriteInt16(kIndexVersion);
    writer.WriteInt16(NumberOfPages());
    for (int page = 0; page < NumberOfPages(); page++) {
        writer.WriteInt16(TextureWidth[page]);
        writer.WriteInt16(TextureHeight[page]);
    }
    writer.WriteInt32(static_cast<std::int32_t>(AtlasEntries.size()));
    for (const auto& [id, entry] : AtlasEntries) {
        entry.Save(writer);
    }
    return writer.ToArray();
}

void TextureAtlasDB::AddEntry(const TextureAtlasEntry& entry) {
    AtlasEntries[entry.TextureId] = entry;
}

TextureAtlasEntry* TextureAtlasDB::GetTexture(std::int32_t imageId) {
    const auto found = AtlasEntries.find(imageId);
    return found == AtlasEntries.end() ? nullptr : &found->second;
}

std::string TextureAtlasDB::PageName(int page) const {
    // Pages count from 0 but files from 1: page 0 of `Tiles` in high resolution is
    // `Content/PackedImages/Tiles1`.
    return fmt::format("{}{}{}", ContentRoot(), Id, page + 1);
}

engine::TexturePtr TextureAtlasDB::AltlasTexture(int page) {
    if (!_pages[page].color) {
        const std::string name = PageName(page);
        StorePage(page, ContentManager::LoadEmberResource(name), ContentManager::LoadEmberResource(name + "_A"),
                  ContentManager::LoadEmberResource(name + "_P"));
    }
    return _pages[page].color;
}

engine::TexturePtr TextureAtlasDB::AltlasAlphaTexture(int page) const {
    return _pages[page].alpha;
}

engine::TexturePtr TextureAtlasDB::AltlasPalTexture(int page) const {
    return _pages[page].palette;
}

void TextureAtlasDB::LoadTextures() {
    for (int page = 0; page < NumberOfPages(); page++) {
        AltlasTexture(page);
    }
}

void TextureAtlasDB::LoadTexturesAsync(int page) {
    // The colour test comes first, so a loaded page is not marked as requested. The exchange lets
    // only the first request through.
    if (_pages[page].color || std::exchange(_pages[page].loadRequested, true)) {
        return;
    }
    const std::string name = PageName(page);
    // The callback holds a bare pointer to this atlas, which must therefore outlive the load.
    ContentManager::LoadEmberTexturePageAsync(name, name + "_A", name + "_P", page,
                                              std::bind_front(&TextureAtlasDB::LoadCallback, this));
}

void TextureAtlasDB::StorePage(int page, engine::TexturePtr color, engine::TexturePtr alpha,
                               engine::TexturePtr palette) {
    if (color) {
        TextureWidth[page] = color->width();
        TextureHeight[page] = color->height();
    } else {
        Log::Error("The atlas page {} is missing or damaged; build the content again", PageName(page));
        color = ContentManager::Empty();
    }
    // This also resets `loadRequested`. If AltlasTexture loads a page while its queued load is
    // under way, the callback then leaves the page alone.
    _pages[page] = {std::move(color), std::move(alpha), std::move(palette)};
}

void TextureAtlasDB::LoadCallback(engine::TexturePtr color, engine::TexturePtr alpha, engine::TexturePtr palette,
                                  int page) {
    // The index may have been read again, in the other resolution, while the page was on its way.
    if (!_pages.IndexInRange(page) || !_pages[page].loadRequested) {
        return;
    }
    StorePage(page, std::move(color), std::move(alpha), std::move(palette));
    for (const auto& [id, entry] : AtlasEntries) {
        if (entry.AtlasIndex == page && entry.AttachedTexture) {
            entry.AttachedTexture->RefreshAtlasTexture();
        }
    }
}

} // namespace sod
