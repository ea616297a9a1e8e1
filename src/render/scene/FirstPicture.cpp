// Getting images ready before a picture shows them. Each lies on a large page, which takes long to decode.
#include "content/assets/FontAssets.h"
#include "content/assets/TextureAssets.h"
#include "content/assets/TextureLoaders.h"
#include "content/ids/AllTiles.h"
#include "content/ids/AllWalls.h"
#include "content/ids/TileSets.h"
#include "engine/graphics/Graphics.h"
#include "framework/graphics/SpriteFont.h"
#include "framework/graphics/Texture2D.h"
#include "framework/graphics/TextureAtlasDB.h"
#include "game/entities/ActiveNPCs.h"
#include "game/sky/SceneRequests.h"
#include "game/state/Backgrounds.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileProperties.h"
#include "game/state/TileSize.h"
#include "game/state/View.h"
#include "game/state/WorldSize.h"
#include "game/world/tiles/Tile.h"
#include "render/npc/DrawNPCs.h"
#include "render/scene/SceneState.h"
#include "render/scene/UndergroundBands.h"
#include "render/sky/DistantScenery.h"

#include <bitset>

namespace sod {
namespace {

/// The pages behind the images, each once.
class Pages {
public:
    // An image without a texture is passed on as null, which the other overload drops.
    void Add(const Asset<Texture2D>& image) {
        Texture2D* texture = image.Value();
        Add(texture != nullptr ? texture->EmberTexture() : nullptr);
    }

    // The null test must come first, as the kind is read through the pointer. Many images share a
    // page, so the list is searched before a page joins it.
    void Add(const engine::TexturePtr& page) {
        if (page != nullptr && page->kind() == engine::Texture::Kind::File && std::ranges::count(_pages, page) == 0) {
            _pages.push_back(page);
        }
    }

    // A negative id stands for no picture and is skipped before it can index the table.
    void AddBackground(int id) {
        if (id >= 0) {
            Main::LoadBackground(id);
            Add(TextureAssets::Background[id]);
        }
    }

    /// The same until that one is ready; null when all are.
    engine::TexturePtr Next() {
        // Pages that have become ready since the last call are dropped here, so the caller need
        // not report back what it has done.
        std::erase_if(_pages, [](const engine::TexturePtr& page) { return !page->device.stale; });
        return _pages.empty() ? nullptr : _pages.front();
    }

    void ReadyLater() const { std::ranges::for_each(_pages, engine::Graphics::ReadyLater); }

private:
    std::vector<engine::TexturePtr> _pages;
};

using TileTypes = std::bitset<TileID::Room>;

/// Returns the types of its blocks and objects.
TileTypes AddTerrain(Pages& pages, Rectangle view) {
    // Clipping keeps the lookups below inside the world. A view wholly outside it leaves nothing
    // to scan.
    view = Rectangle::Intersect(view, {0, 0, Main::maxTilesX, Main::maxTilesY});
    TileTypes tiles;
    std::bitset<WallID::Room> walls;
    for (int x = view.X; x < view.Right(); x++) {
        for (int y = view.Y; y < view.Bottom(); y++) {
            const Tile tile = Main::tile(x, y);
            if (tile.active()) {
                tiles.set(tile.type());
            }
            // The wall counts whether or not a block stands in front of it.
            walls.set(tile.wall());
        }
    }
    // Types are gathered first and loaded afterwards, so a type that fills thousands of cells is
    // loaded once.
    for (int type = 0; type < TileID::Count; type++) {
        if (tiles[type]) {
            Main::LoadTiles(type);
            pages.Add(TextureAssets::Tile[type]);
            // A glow index outside the table means that the tile adds no glow image.
            if (const int glow = Main::tileGlowMask[type]; TextureAssets::GlowMask.IndexInRange(glow)) {
                pages.Add(TextureAssets::GlowMask[glow]);
            }
        }
    }
    for (int type = 0; type < WallID::Count; type++) {
        if (walls[type]) {
            Main::LoadWall(type);
            pages.Add(TextureAssets::Wall[type]);
        }
    }
    // Bottom is one past the last row. With the layer at 1000, a view whose Bottom is 1001 still
    // includes row 1000 and needs these pictures.
    if (view.Bottom() > Main::UnderworldLayer()) {
        for (const int picture : Main::underworldBG) {
            Main::LoadUnderworld(picture);
            pages.Add(TextureAssets::Underworld[picture]);
        }
    }
    return tiles;
}

void AddCreatures(Pages& pages, Rectangle view) {
    for (const NPC& npc : ActiveNPCs()) {
        // A creature counts by the cell of its centre, so one that merely reaches into the view
        // with its edge is left out.
        if (view.Contains(npc.Center().ToTileCoordinates())) {
            Main::LoadNPC(npc.type);
            Main::DrawNPCCheckAlt(npc);
            pages.Add(TextureAssets::Npc[npc.type]);
        }
    }
}

/// What may turn up anywhere and at any moment. There are only a few pages of each.
void AddCommonThings(Pages& pages) {
    pages.Add(TextureAssets::WallOutline);
    for (const Asset<SpriteFont>* font : {&FontAssets::MouseText, &FontAssets::SmallerItemStack}) {
        // This takes just the first page of each font.
        pages.Add(Deref(font->Value()).Textures().front()->EmberTexture());
    }
    // The minimap shows those of all residents.
    std::ranges::for_each(TextureAssets::NpcHead, [&](const auto& head) { pages.Add(head); });
    for (const int kind : {TextureAtlasDB::Trees, TextureAtlasDB::Waterfall, TextureAtlasDB::Item, TextureAtlasDB::Gore,
                           TextureAtlasDB::UI}) {
        TextureAtlasDB& atlas = Deref(TextureAtlasDB::AltlasDBs[kind]);
        for (int page = 0; page < atlas.NumberOfPages(); page++) {
            pages.Add(atlas.AltlasTexture(page));
        }
    }
}

void AddBackdrop(Pages& pages, int column) {
    using namespace Main;
    const Array<const Array<int, 3>*, 4> forests{&treeBGSet1, &treeBGSet2, &treeBGSet3, &treeBGSet4};
    const Array<const Array<int, 2>*, 4> mountains{&treeMntBGSet1, &treeMntBGSet2, &treeMntBGSet3, &treeMntBGSet4};
    int zone = 0;
    // Finds the stretch of forest that the column lies in; a column on a border belongs to the
    // stretch to its right. With borders at 1000, 2000 and 3000, column 2000 passes two of them
    // and gets zone 2. The bound of 3 is tested first, so treeX is not read past its third entry,
    // and zone 3 is still a valid index into both lists.
    while (zone < 3 && column >= treeX[zone]) {
        zone++;
    }
    std::ranges::for_each(*forests[zone], [&](int picture) { pages.AddBackground(picture); });
    std::ranges::for_each(*mountains[zone], [&](int picture) { pages.AddBackground(picture); });
    std::ranges::for_each(LoadUndergroundStyle(CaveStyleAt(column)),
                          [&](int picture) { pages.AddBackground(picture); });
}

/// The hills, mountains and caves behind each land of which there are blocks.
void AddLandscapes(Pages& pages, const TileTypes& tiles, Rectangle view) {
    using namespace Main;
    // Stops at the first type that is both present and in the given set. Running through to Count
    // means that there is none.
    const auto has = [&](const Array<bool, TileID::Room>& blocks) {
        int type = 0;
        while (type < TileID::Count && !(tiles[type] && blocks[type])) {
            type++;
        }
        return type < TileID::Count;
    };
    struct Land {
        bool isNear;
        const Array<int, 3>& hills;
        int mountains;
        int caves;
    };
    // The rows don't exclude each other: where snow meets corruption, the pictures of both are
    // added.
    const Land lands[] = {
        {tiles[TileID::SnowBlock], snowBG, MountainSet::Snow, UndergroundStyle::Snow},
        {tiles[TileID::JungleGrass], jungleBG, MountainSet::Forest1, UndergroundStyle::Jungle},
        {tiles[TileID::HardenedSand], desertBG, MountainSet::Desert, UndergroundStyle::Initial},
        {has(TileID::Sets::Corrupt), corruptBG, MountainSet::Tainted, UndergroundStyle::Corruption},
        {has(TileID::Sets::Crimson), crimsonBG, MountainSet::Crimson, UndergroundStyle::Crimson},
        {has(TileID::Sets::Hallow), hallowBG, MountainSet::Tainted, UndergroundStyle::Hallow},
        {tiles[TileID::MushroomGrass], mushroomBG, MountainSet::Hallow, UndergroundStyle::Mushroom},
    };
    const auto add = [&](const auto& pictures) {
        std::ranges::for_each(pictures, [&](int picture) { pages.AddBackground(picture); });
    };
    // Both hold for a view that straddles the surface. With the surface at 300, rows 250 to 350
    // need hills and caves, while a view that starts at 300 needs caves alone.
    const bool isSurfaceNear = view.Y < worldSurface;
    const bool areCavesNear = view.Bottom() > worldSurface;
    for (const Land& land : lands) {
        if (land.isNear && isSurfaceNear) {
            add(land.hills);
            add(MountainPictures(land.mountains));
        }
        if (land.isNear && areCavesNear) {
            add(LoadUndergroundStyle(land.caves));
        }
    }
}

Pages PagesAround(Point cell) {
    // More than is in view: these are the tiles that decide what lies behind it.
    const Rectangle view(cell.X - Main::buffScanAreaWidth / 2, cell.Y - Main::buffScanAreaHeight / 2,
                         Main::buffScanAreaWidth, Main::buffScanAreaHeight);
    Pages pages;
    // The terrain is scanned while the arguments are evaluated, so its pages enter the list ahead
    // of the landscapes that depend on its tile types.
    AddLandscapes(pages, AddTerrain(pages, view), view);
    AddCreatures(pages, view);
    AddCommonThings(pages);
    AddBackdrop(pages, cell.X);
    return pages;
}

} // namespace

// Readies one page per call and returns true if it did. The caller repeats the call with the same
// cell until it returns false, which also comes at once when nothing is being rasterized.
bool SceneRequests::ReadyNextImage(Point cell) {
    if (!engine::Graphics::IsRasterizing()) {
        return false;
    }
    // The list outlives the call, so the area is scanned once per cell and not once per page.
    static std::optional<Pages> pages;
    static Point place;
    // Whoever gives up while a world loads leaves some that are of no use in the next.
    if (!pages || place != cell) {
        pages = PagesAround(cell);
        place = cell;
    }
    const engine::TexturePtr page = pages->Next();
    if (page == nullptr) {
        // Forgetting the list makes a later call for the same cell scan again, and so find what
        // has changed there.
        pages.reset();
        return false;
    }
    engine::Graphics::Ready(*page);
    return true;
}

void SceneRequests::ReadyImagesLater(Point cell) {
    // Hands over all pages in one go, where ReadyNextImage takes them one by one.
    if (engine::Graphics::IsRasterizing()) {
        PagesAround(cell).ReadyLater();
    }
}

void Main::ReadyImagesAhead() {
    if (!engine::Graphics::IsRasterizing()) {
        return;
    }
    // A stripe of the land in each frame, and all of it once a second. No number of users who share the screen divides
    // the stripes, so each gets round to all of theirs.
    constexpr int kStripes = 61;
    static int stripe = 0;
    stripe = (stripe + 1) % kStripes;

    const Point screen(Main::screenWidth() / kTileSize, Main::screenHeight() / kTileSize);
    // The reach starts one screen up and to the left of the view and is three screens wide and
    // high, so it extends a full screen beyond the view on every side.
    const Point corner = Main::screenPosition().ToTileCoordinates() - screen;
    const Rectangle reach(corner.X, corner.Y, 3 * screen.X, 3 * screen.Y);
    // Multiplying before dividing makes the stripes meet without gaps. With a width of 360, stripe
    // 0 covers columns 0 to 4 and stripe 1 columns 5 to 10, and the last one ends exactly at 360.
    const int left = reach.X + reach.Width * stripe / kStripes;
    const int right = reach.X + reach.Width * (stripe + 1) / kStripes;
    Pages pages;
    // The stripe supplies the tile types, while the rows of the whole reach decide between hills
    // and caves.
    AddLandscapes(pages, AddTerrain(pages, {left, reach.Y, right - left, reach.Height}), reach);
    AddBackdrop(pages, left);
    // Creatures are looked up in the whole reach in every call, not just in the stripe.
    AddCreatures(pages, reach);
    AddCommonThings(pages);
    pages.ReadyLater();
}

} // namespace sod
