#pragma once

#include <string_view>

#include "engine/graphics/Texture.h"
#include "framework/graphics/TextureAtlasEntry.h"

namespace sod {

/// One texture atlas: its index and its pages, which load when first drawn. Atlases are built and switched on the
/// main thread; looking an image up is safe on any.
class TextureAtlasDB {
public:
    // clang-format off
    enum AtlasIds {
        Tiles, Misc, NPC, Walls, Waterfall, Trees, Player, Item,
        Projectile, Gore, Glow, MapBG, UI, Buff, MiniMap, Background, Count
    };
    // clang-format on

    /// Atlases that change resolution together.
    class QualityGroup {
    public:
        QualityGroup(std::initializer_list<AtlasIds> atlases) : _atlases(atlases) {}

        /// Whether the group is in high resolution, or will be at the next update.
        bool operator()() const { return _high; }
        void Set(bool high);

    private:
        friend class TextureAtlasDB;

        std::vector<AtlasIds> _atlases;
        bool _high = false;
    };

    static inline QualityGroup UITexturesHigh{UI, Buff, MiniMap, Item};
    static inline QualityGroup CharacterTexturesHigh{Player, NPC};
    static inline QualityGroup ProjectileTexturesHigh{Projectile};
    static inline QualityGroup BackgroundTexturesHigh{Background, Misc, MapBG};
    static inline QualityGroup GoreTexturesHigh{Gore};
    static inline QualityGroup GlowTexturesHigh{Glow};
    static inline QualityGroup EnvironmentTexturesHigh{Tiles, Walls, Waterfall, Trees};

    /// In the order of `AtlasIds`.
    static inline List<std::unique_ptr<TextureAtlasDB>> AltlasDBs;

    /// Reads the index of every atlas; must run before the first content is loaded.
    static void LoadTextureDBs();
    static std::unique_ptr<TextureAtlasDB> LoadDB(std::string_view id, bool useLowRes);
    /// Whether the device has the memory for high resolution.
    static bool DefaultTexturesHigh();
    /// Finds the atlas and entry that hold a content path; both become null when none does.
    static bool LoadTexture(std::string_view path, TextureAtlasDB*& atlas, TextureAtlasEntry*& entry);
    /// Takes effect at the next update, and replaces an earlier request for that atlas.
    static void SwitchAtlas(int atlas, bool useLowRes);
    /// Requests an unload at the next safe point.
    static void UnloadAssets();
    /// Whether a resolution switch or an unload is waiting.
    static bool PendingAssetUnload();
    static void ActionPendingUnloadAssets(bool fromLowMemory);

    /// Reads the index of the current resolution and drops the pages. A later read updates the known entries in place
    /// and adds none. Throws, naming the file, when the index is damaged.
    void Load();
    /// The bytes of an index file.
    std::vector<std::uint8_t> Save() const;
    std::string_view ContentRoot() const;
    void AddEntry(const TextureAtlasEntry& entry);
    /// Null when the image is not in this atlas.
    TextureAtlasEntry* GetTexture(std::int32_t imageId);
    int NumberOfPages() const { return _pages.Count(); }

    /// The page's colour layer; loads all three layers if need be. A missing page is logged and draws as nothing.
    engine::TexturePtr AltlasTexture(int page);
    /// The loaded alpha and palette layers, or null.
    engine::TexturePtr AltlasAlphaTexture(int page) const;
    engine::TexturePtr AltlasPalTexture(int page) const;
    /// Queues the page; the textures attached to its entries are refreshed when it arrives.
    void LoadTexturesAsync(int page);
    void LoadTextures();

    std::string Id;
    bool UseLowResTextures = true;
    /// Per page.
    List<int> TextureWidth;
    List<int> TextureHeight;
    List<int> BatchTextureIndex;

private:
    struct Page {
        engine::TexturePtr color;
        engine::TexturePtr alpha;
        engine::TexturePtr palette;
        bool loadRequested = false;
    };

    void SetPageCount(int count);
    void ReadIndex(BinaryReader& reader);
    std::string PageName(int page) const;
    void StorePage(int page, engine::TexturePtr color, engine::TexturePtr alpha, engine::TexturePtr palette);
    void LoadCallback(engine::TexturePtr color, engine::TexturePtr alpha, engine::TexturePtr palette, int page);

    List<Page> _pages;
    std::map<std::int32_t, TextureAtlasEntry> AtlasEntries;
    bool loaded = false;
};

} // namespace sod
