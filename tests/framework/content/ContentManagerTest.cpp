/*
 * Loads textures and fonts by name and checks how they are shared, unloaded, loaded from several
 * threads and reported when missing or damaged. A texture object knows its size before its pixels
 * are loaded, and it outlives them when source textures are unloaded. The last test drives the
 * queue of asynchronous page loads by hand.
 */
#include "framework/content/ContentManager.h"

#include <thread>

#include "framework/graphics/SpriteFont.h"

namespace sod {
namespace {

TEST(ContentManagerTest, ASourceTextureIsSharedAndComesBackAfterUnloading) {
    ContentManager content;
    const auto noise = content.Load<Texture2D>("Images/Misc/Perlin");
    EXPECT_EQ(content.Load<Texture2D>("images\\misc\\perlin"), noise);
    EXPECT_EQ(noise->Bounds(), Rectangle(0, 0, 512, 512));
    // This has to be checked before the first call of EmberTexture, which brings in the pixels.
    EXPECT_FALSE(noise->IsResolved());
    EXPECT_EQ(noise->EmberTexture()->wrap, engine::TextureWrap::Repeat);

    // A weak pointer is used so that the test does not itself keep the pixels alive through the
    // unloading.
    const std::weak_ptr<engine::Texture> pixels = noise->EmberTexture();
    content.UnloadSourceTextures();
    EXPECT_TRUE(pixels.expired());
    EXPECT_EQ(noise->EmberTextureWidth(), 512);
}

TEST(ContentManagerTest, WorkersLoadWithoutTheMainThread) {
    ContentManager content;
    std::array<std::shared_ptr<SpriteFont>, 3> fonts;
    {
        // The threads join when this vector leaves its block, so all three fonts are filled before
        // they are compared. Each worker writes to its own element.
        std::vector<std::jthread> workers;
        for (std::shared_ptr<SpriteFont>& font : fonts) {
            workers.emplace_back([&] {
                font = content.Load<SpriteFont>("Fonts/Mouse_Text");
                font->Textures()[0]->EmberTexture();
            });
        }
    }
    EXPECT_EQ(fonts[0]->Textures()[0], fonts[2]->Textures()[0]);
    EXPECT_EQ(fonts[0]->Textures()[0]->EmberTextureWidth(), fonts[0]->Textures()[0]->Width);
    EXPECT_GT(fonts[1]->MeasureString("Sodhaven").X, 40);
}

TEST(ContentManagerTest, MissingAndDamagedContentIsNamed) {
    ContentManager content;
    Log::Capture log;
    EXPECT_EQ(content.Load<Texture2D>("Images/NoSuchImage")->Width, 1);
    EXPECT_TRUE(log.Contains("Missing texture Content/Images/NoSuchImage"));
    EXPECT_THROW(content.Load<SpriteFont>("Fonts/NoSuchFont"), FileNotFoundException);
    EXPECT_THAT([&] { content.Load<SpriteFont>("EffectMaterials/Sprite_Default"); },
                testing::ThrowsMessage<InvalidDataException>(testing::HasSubstr("Sprite_Default")));
}

TEST(ContentManagerTest, QueuedPagesArriveInOrderEvenBehindAnEmptyOne) {
    std::vector<std::pair<int, bool>> arrived;
    const auto note = [&](auto color, auto, auto, int page) { arrived.emplace_back(page, color != nullptr); };
    ContentManager::LoadEmberTexturePageAsync("", "", "", 1, note);
    ContentManager::LoadEmberTexturePageAsync("Content/Images/Misc/noise", "", "", 2, note);
    // Loads finish inside the update call, so the loop has to pump until nothing is outstanding.
    // Page 1 has no texture, but must still be reported, ahead of page 2.
    while (ContentManager::AsyncLoadStillRequired()) {
        ContentManager::UpdateAysncLoad();
    }
    EXPECT_THAT(arrived, testing::ElementsAre(std::pair(1, false), std::pair(2, true)));
}

} // namespace
} // namespace sod
