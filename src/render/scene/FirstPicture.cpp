// Getting the images ready that a world's first picture shows. Each lies on a large page, which takes long to decode.
#include "content/assets/TextureAssets.h"
#include "content/assets/TextureLoaders.h"
#include "engine/graphics/Graphics.h"
#include "framework/graphics/Texture2D.h"
#include "game/entities/ActiveNPCs.h"
#include "game/sky/SceneRequests.h"
#include "game/state/Backgrounds.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileSize.h"
#include "game/state/WorldSize.h"
#include "game/world/tiles/Tile.h"
#include "render/scene/UndergroundBands.h"

namespace sod::SceneRequests {
namespace {

/// The pages behind the images, each once.
class Pages {
public:
    void Add(const Asset<Texture2D>& image) {
        Texture2D* texture = image.Value();
        const engine::TexturePtr page = texture != nullptr ? texture->EmberTexture() : nullptr;
        if (page != nullptr && std::ranges::count(_pages, page) == 0) {
            _pages.push_back(page);
        }
    }

    void AddBackground(int id) {
        if (id >= 0) {
            Main::LoadBackground(id);
            Add(TextureAssets::Background[id]);
        }
    }

    /// Null when all are taken.
    engine::TexturePtr Take() {
        while (!_pages.empty()) {
            const engine::TexturePtr page = std::move(_pages.back());
            _pages.pop_back();
            if (page->device.stale) {
                return page;
            }
        }
        return nullptr;
    }

private:
    std::vector<engine::TexturePtr> _pages;
};

void AddTerrain(Pages& pages, Rectangle view) {
    std::set<int> tiles;
    std::set<int> walls;
    for (int x = view.X; x < view.Right(); x++) {
        for (int y = view.Y; y < view.Bottom(); y++) {
            const Tile tile = Main::tile(x, y);
            if (tile.active()) {
                tiles.insert(tile.type());
            }
            walls.insert(tile.wall());
        }
    }
    for (const int type : tiles) {
        Main::LoadTiles(type);
        pages.Add(TextureAssets::Tile[type]);
    }
    for (const int type : walls) {
        Main::LoadWall(type);
        pages.Add(TextureAssets::Wall[type]);
    }
    // All trees share a page.
    pages.Add(TextureAssets::TreeTop[0]);
}

void AddCreatures(Pages& pages, Rectangle view) {
    for (const NPC& npc : ActiveNPCs()) {
        if (view.Contains(npc.Center().ToTileCoordinates())) {
            Main::LoadNPC(npc.type);
            pages.Add(TextureAssets::Npc[npc.type]);
        }
    }
}

void AddBackdrop(Pages& pages, int column) {
    using namespace Main;
    const Array<const Array<int, 3>*, 4> forests{&treeBGSet1, &treeBGSet2, &treeBGSet3, &treeBGSet4};
    const Array<const Array<int, 2>*, 4> mountains{&treeMntBGSet1, &treeMntBGSet2, &treeMntBGSet3, &treeMntBGSet4};
    int zone = 0;
    while (zone < 3 && column >= treeX[zone]) {
        zone++;
    }
    std::ranges::for_each(*forests[zone], [&](int picture) { pages.AddBackground(picture); });
    std::ranges::for_each(*mountains[zone], [&](int picture) { pages.AddBackground(picture); });
    std::ranges::for_each(LoadUndergroundStyle(undergroundBackground()),
                          [&](int picture) { pages.AddBackground(picture); });
}

Pages PagesAround(Point cell) {
    constexpr Point kReach(Main::maxScreenW / kTileSize / 2 + 10, Main::maxScreenH / kTileSize / 2 + 10);
    const Rectangle view(cell.X - kReach.X, cell.Y - kReach.Y, 2 * kReach.X, 2 * kReach.Y);
    Pages pages;
    AddTerrain(pages, view);
    AddCreatures(pages, view);
    AddBackdrop(pages, cell.X);
    return pages;
}

} // namespace

bool ReadyNextImage(Point cell) {
    if (!engine::Graphics::IsRasterizing()) {
        return false;
    }
    static std::optional<Pages> pages;
    static Point place;
    // Whoever gives up while a world loads leaves some that are of no use in the next.
    if (!pages || place != cell) {
        pages = PagesAround(cell);
        place = cell;
    }
    const engine::TexturePtr page = pages->Take();
    if (page == nullptr) {
        pages.reset();
        return false;
    }
    engine::Graphics::Ready(*page);
    return true;
}

} // namespace sod::SceneRequests
