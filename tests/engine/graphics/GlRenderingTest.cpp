// Draws through real OpenGL and checks the pixels.
#include "engine/Resources.h"
#include "engine/Screen.h"
#include "engine/sdl/Window.h"
#include "framework/graphics/GeometryBuffer.h"
#include "framework/graphics/RenderTargetManagers.h"
#include "framework/graphics/SceneCameras.h"
#include "framework/graphics/ShaderLibrary.h"
#include "framework/graphics/SpriteBatchItem.h"
#include "framework/runner/XNAWorldCameraSettings.h"
#include "support/DrawingStage.h"

namespace sod {
namespace {

constexpr Color kRed(255, 0, 0);
constexpr Color kGreen(0, 255, 0);
constexpr Color kBlue(0, 0, 255);

struct Pixel {
    int x;
    int y;
    Color color;
};

// Alpha is compared as well. Two steps of 255 are allowed, since blending and interpolation may
// round differently from driver to driver.
void ExpectPixels(const engine::Image& image, std::initializer_list<Pixel> pixels) {
    for (const auto& [x, y, color] : pixels) {
        const std::array<std::uint8_t, 4> found = image.At(x, y);
        const std::array wanted = {color.R, color.G, color.B, color.A};
        for (int channel = 0; channel < 4; channel++) {
            EXPECT_NEAR(found[channel], wanted[channel], 2) << "channel " << channel << " at " << x << ", " << y;
        }
    }
}

void ExpectScreen(std::initializer_list<Pixel> pixels) {
    ExpectPixels(engine::Graphics::ReadFrame(), pixels);
}

class GlRenderingTest : public testing::Test {
protected:
    // Rasterizing is a setting of the whole program. A test that turns it off and ends early would
    // otherwise leave the next one without pixels.
    ~GlRenderingTest() override { engine::Graphics::SetRasterizing(true); }

    // Members are built in this order and destroyed in reverse, so the window is there before the
    // stage and the textures and outlives them.
    engine::Window window{engine::Window::Kind::Offscreen};
    DrawingStage stage;
    std::shared_ptr<Texture2D> white = DrawingStage::Solid(1, 1);
    // Two texels a row, from the top: red and green, then blue and white. No two corners are
    // alike, so a flip or a turn shows in each of them.
    std::shared_ptr<Texture2D> quarters = DrawingStage::Picture(2, {kRed, kGreen, kBlue, Color::White});
};

TEST_F(GlRenderingTest, TintsFlipsAndRotates) {
    stage.Sprites([&](SpriteBatch& batch) {
        // The tint multiplies each channel: green becomes 0, 128, 0, blue becomes black, and white
        // takes on the tint itself.
        batch.Draw(quarters, Rectangle(0, 0, 8, 8), Color(255, 128, 0));
        batch.Draw(quarters, Rectangle(10, 0, 8, 8), std::nullopt, Color::White, 0, {},
                   SpriteEffects::FlipHorizontally);
        batch.Draw(quarters, Rectangle(20, 0, 8, 8), std::nullopt, Color::White, 0, {}, SpriteEffects::FlipVertically);
        // The origin is the middle of the 2 by 2 texels, so at a scale of 4 the picture covers x
        // from 30 to 37 and y from 0 to 7. A quarter turn clockwise brings blue to the top left
        // and red to the top right.
        batch.Draw(quarters, Vector2(34, 4), std::nullopt, Color::White, MathHelper::PiOver2, Vector2::One, 4.0f);
        // The source is the green texel alone. No neighbour may bleed in, even at the far corners.
        batch.Draw(quarters, Rectangle(40, 0, 8, 8), Rectangle(1, 0, 1, 1), Color::White);
    });
    ExpectScreen(
        {{0, 0, kRed}, {7, 0, {0, 128, 0}}, {0, 7, Color::Black}, {7, 7, {255, 128, 0}}, {8, 7, Color::Black}});
    ExpectScreen({{10, 0, kGreen}, {17, 7, kBlue}, {20, 0, kBlue}, {27, 7, kGreen}});
    ExpectScreen({{30, 0, kBlue}, {37, 0, kRed}, {37, 7, kGreen}, {40, 7, kGreen}, {47, 0, kGreen}});
}

TEST_F(GlRenderingTest, AThinLineStaysWholeWhenTurned) {
    // Pixels of two texels that touch at their corners.
    std::vector<Color> texels;
    for (int i = 0; i < 64; i++) {
        // Compares half the row with half the column, which gives four red squares of 2 by 2
        // texels down the diagonal. After the turn by 45 degrees they stand above each other.
        texels.push_back(i / 16 == i % 8 / 2 ? kRed : kBlue);
    }
    const auto line = DrawingStage::Picture(8, texels);
    stage.Sprites([&](SpriteBatch& batch) {
        batch.Draw(line, Vector2(50, 50), std::nullopt, Color::White, MathHelper::PiOver4, Vector2(4, 4), 10.0f);
    });
    // Two red squares meet at 50, 50 with just their corners. The points 5 pixels to the side lie
    // less than half a texel beyond the corner, on blue texels, and have to be red for the line to
    // hold together. At 10 pixels the blue is back.
    ExpectScreen({{50, 50, kRed}, {55, 50, kRed}, {45, 50, kRed}, {60, 50, kBlue}, {40, 50, kBlue}});
}

TEST_F(GlRenderingTest, BlendsPremultipliedSoThatAlphaZeroAdds) {
    stage.Sprites([&](SpriteBatch& batch) {
        batch.Draw(white, Rectangle(0, 0, 64, 8), Color(200, 0, 100));
        // The result is the source plus what is there times one minus the source's alpha. With
        // alpha 0 nothing is taken away: 200, 0, 100 becomes 200, 90, 200.
        batch.Draw(white, Rectangle(0, 0, 8, 8), Color(0, 90, 100, 0));
        // Half of green has alpha 127, so about half of what is there remains: 100, 0, 50, plus
        // 127 of green.
        batch.Draw(white, Rectangle(8, 0, 8, 8), kGreen * 0.5f);
        // Red on the left runs into blue on the right. The middle of pixel 16 is at 16.5 / 64,
        // about 0.26 of the way, which leaves 189 of red and gives 66 of blue.
        batch.Draw(white, Rectangle(0, 8, 64, 8), std::nullopt, VertexColors(kRed, kBlue, kBlue, kRed), 0, {});
    });
    ExpectScreen({{4, 4, {200, 90, 200}}, {12, 4, {100, 127, 50}}, {16, 12, {189, 0, 66}}});
}

TEST_F(GlRenderingTest, ClipsAndFadesAtTheEdgesOfAList) {
    stage.Sprites([&](SpriteBatch& batch) {
        // The inner area begins at y 20 and the outer one at 10, so the picture fades in between:
        // row 14 is at 4.5 of 10, and 0.45 of 255 is 115. Both end at 40, so the lower edge is
        // sharp. Their width of 10 does not cut anything off, as the green at x 60 shows.
        SpriteBatchItem::EnableClipping({0, 20, 10, 20}, {0, 10, 10, 30}, batch);
        batch.Draw(quarters, Rectangle(0, 0, 64, 64), Color::White);
        SpriteBatchItem::DisabledClipping();
    });
    ExpectScreen({{5, 9, Color::Black},
                  {5, 14, {115, 0, 0}},
                  {5, 20, kRed},
                  {60, 31, kGreen},
                  {5, 32, kBlue},
                  {5, 39, kBlue},
                  {5, 40, Color::Black}});
}

TEST_F(GlRenderingTest, DrawsText) {
    const SpriteFont font = DrawingStage::BlockFont();
    stage.Sprites([&](SpriteBatch& batch) { batch.DrawString(font, "AA\ni", Vector2(2, 2), kGreen, 0, {}, 2.0f); });
    // At double scale the first letter covers x from 2 to 9 and y from 4 to 15, so it starts one
    // unit of the font below the position. The points at y 20 belong to the second line, where the
    // narrow letter is 2 pixels wide.
    ExpectScreen({{2, 3, Color::Black},
                  {2, 4, kGreen},
                  {9, 15, kGreen},
                  {10, 15, Color::Black},
                  {12, 4, kGreen},
                  {3, 20, kGreen},
                  {4, 20, Color::Black}});
}

TEST_F(GlRenderingTest, AFileIsUprightAndPremultipliedWheneverItIsDecoded) {
    const std::string file = testing::TempDir() + "GlRenderingTest-upright.png";
    // One pixel above the other: opaque red, then blue with alpha 51. Premultiplied, that blue is
    // 255 * 51 / 255 = 51, which is what must show on black.
    ASSERT_TRUE(engine::WritePng({1, 2, {255, 0, 0, 255, 0, 0, 255, 51}}, file));
    enum class Decoding { InTheFrame, Ahead, AheadAndUploaded };
    for (const Decoding decoding : {Decoding::InTheFrame, Decoding::Ahead, Decoding::AheadAndUploaded}) {
        // A fresh texture for each way, so that none finds the image already decoded by the way
        // before.
        const engine::TexturePtr texture = engine::Texture::FromFile(file);
        if (decoding != Decoding::InTheFrame) {
            engine::Graphics::ReadyLater(texture);
        }
        // Uploading is done in the course of frames, so frames have to pass until the copy on the
        // device is up to date.
        while (decoding == Decoding::AheadAndUploaded && texture->device.stale) {
            engine::Graphics::RenderFrame(16, 16);
        }
        Texture2D picture(texture);
        stage.Sprites([&](SpriteBatch& batch) { batch.Draw(picture, Vector2::Zero, Color::White); });
        ExpectScreen({{0, 0, kRed}, {0, 1, {0, 0, 51}}});
    }
    std::remove(file.c_str());
}

TEST_F(GlRenderingTest, AnImageThatNobodySeesForMinutesIsDroppedUntilItIsWanted) {
    const std::string file = testing::TempDir() + "GlRenderingTest-unseen.png";
    ASSERT_TRUE(engine::WritePng({1, 1, {255, 0, 0, 255}}, file));
    const engine::TexturePtr seen = engine::Texture::FromFile(file);
    const engine::TexturePtr unseen = engine::Texture::FromFile(file);
    Texture2D picture(unseen);
    // Both have to be on the device at first, or a stale texture at the end would prove nothing.
    for (const engine::TexturePtr& texture : {seen, unseen}) {
        engine::Graphics::Ready(*texture);
    }
    // Four minutes at 60 frames a second. Asking for the one texture in each frame counts as
    // seeing it, while the other is merely held by its picture.
    for (int frame = 0; frame < 4 * 60 * 60; frame++) {
        engine::Graphics::ReadyLater(seen);
        engine::Graphics::RenderFrame(1, 1);
    }
    EXPECT_FALSE(seen->device.stale);
    EXPECT_TRUE(unseen->device.stale);
    // The picture still refers to the dropped texture, and drawing it has to bring the image back
    // within the same frame.
    stage.Sprites([&](SpriteBatch& batch) { batch.Draw(picture, Vector2::Zero, Color::White); });
    ExpectScreen({{0, 0, kRed}});
    std::remove(file.c_str());
}

TEST_F(GlRenderingTest, AFrameShowsAllItsImagesButTellsWhoeverAsksWhichWouldHoldItUp) {
    constexpr int kSide = 1024;
    const std::string file = testing::TempDir() + "GlRenderingTest-many.png";
    ASSERT_TRUE(engine::WritePng({kSide, kSide, std::vector<std::uint8_t>(4 * kSide * kSide, 255)}, file));
    engine::Graphics::RenderFrame(1, 1);
    const engine::TexturePtr asked = engine::Texture::FromFile(file);
    // Asking does not wait: the answer is no, and the image is made ready in later frames.
    EXPECT_FALSE(engine::Graphics::ReadyLater(asked));
    Texture2D first(engine::Texture::FromFile(file));
    Texture2D second(engine::Texture::FromFile(file));
    // Drawing does wait. Both large images must be in this very frame, however long they take.
    stage.Sprites([&](SpriteBatch& batch) {
        batch.Draw(first, Rectangle(0, 0, 1, 1), Color::White);
        batch.Draw(second, Rectangle(1, 0, 1, 1), Color::White);
    });
    ExpectScreen({{0, 0, Color::White}, {1, 0, Color::White}});
    while (asked->device.stale) {
        engine::Graphics::RenderFrame(1, 1);
    }
    EXPECT_TRUE(engine::Graphics::ReadyLater(asked));
    std::remove(file.c_str());
}

TEST_F(GlRenderingTest, ImageEffectsReachTheWorldButNotTheMagnifierOrTheInterface) {
    engine::Material invert(std::make_shared<engine::Shader>(engine::Shader{
        "Invert", "uniform sampler2D _MainTex; void main() { fragColor = 1.0 - texture(_MainTex, vUv); }"}));
    // The second effect writes nothing to its destination, and the picture of the first must come
    // through all the same.
    const std::vector<engine::ImageEffect> effects = {
        {true,
         [&](const auto& source, const auto& destination) { engine::Graphics::Blit(source, destination, invert); }},
        {true, [](const auto&, const auto&) {}}};
    const ScopedValue filtered(SceneCameras::World(0).imageEffects, effects);

    const ScopedValue width(engine::Screen::width, 64);
    const ScopedValue height(engine::Screen::height, 64);
    XNAWorldCameraSettings settings;
    settings.PhysicalToResolution = {{{0, 64}}};
    settings.MagnifyActive = true;
    // An area of 8 by 8 is shown at 32 by 32, four times as large, from 32, 16 to 63, 47. Each
    // colour of the sprite below fills 16 by 16 pixels there.
    settings.MagnifySrcRegionSize = {8, 8};
    settings.MagnifyDstRegionOffset = {32, 16};
    settings.MagnifyDstRegionSize = {32, 32};
    settings.ApplyCamera();

    stage.Sprites([&](SpriteBatch& batch) {
        GeometryBuffer::RenderLayer = EngineLayer::Interface;
        batch.Draw(white, Rectangle(60, 44, 4, 8), Color::Gray);
        // The layer is one value for all batches. The sprite has to be handed over while it still
        // says Interface, or it would end up in the world.
        batch.End();
        batch.Flush();
        GeometryBuffer::RenderLayer = EngineLayer::World;
        batch.Begin();
        batch.Draw(quarters, Rectangle(0, 0, 8, 8), Color::White);
    });
    // The frame is already drawn, so this changes none of the pixels below. It keeps the magnifier
    // out of later frames.
    settings.MagnifyCamera->active = false;
    // Red turned to cyan and the empty world to white, while the magnifier shows the plain
    // colours. The grey of the interface lies over the magnifier although it was drawn before the
    // world.
    ExpectScreen({{0, 0, Color::Cyan},
                  {0, 60, Color::White},
                  {32, 16, kRed},
                  {63, 31, kGreen},
                  {32, 47, kBlue},
                  {62, 46, Color::Gray}});
}

TEST_F(GlRenderingTest, TheWorldIsFinishedWithLiftedShadowsAndTheInterfaceIsNot) {
    const ScopedValue finish(SceneCameras::World(0).finish, SceneCameras::LiftedShadows());
    const Color dark(20, 10, 0);
    stage.Sprites([&](SpriteBatch& batch) {
        batch.Draw(white, Rectangle(0, 0, 8, 8), dark);
        batch.Draw(white, Rectangle(8, 0, 8, 8), Color::White);
        batch.End();
        batch.Flush();
        GeometryBuffer::RenderLayer = EngineLayer::Interface;
        batch.Begin();
        batch.Draw(white, Rectangle(16, 0, 8, 8), dark);
        batch.End();
        batch.Flush();
        GeometryBuffer::RenderLayer = EngineLayer::World;
        // The stage begins and ends the batch around this function, so it has to be left begun.
        batch.Begin();
    });
    // Dark is lifted from 20, 10, 0 to 51, 26, 0 and so keeps its hue. White and black stay as
    // they are, and so does the same dark colour in the interface.
    ExpectScreen({{4, 4, {51, 26, 0}}, {12, 4, Color::White}, {20, 4, dark}, {30, 4, Color::Black}});

    // Drivers that cannot draw in place read the picture from a texture.
    engine::Material reading(ShaderLibrary::Load("EffectMaterials/Screen_LiftShadows"));
    const engine::TexturePtr lifted = engine::Texture::CreateRenderTarget(2, 2);
    engine::Graphics::Blit(DrawingStage::Solid(2, 2, dark)->EmberTexture(), lifted, reading);
    ExpectPixels(engine::Graphics::ReadTexture(*lifted), {{1, 1, {51, 26, 0}}});
}

TEST_F(GlRenderingTest, FramesThatAreOnlyRecordedLeaveTargetsFitForTheNextCapture) {
    DistortionRenderTargetManager& distortion = DistortionRenderTargetManager::Of(0);
    engine::Graphics::SetRasterizing(false);
    stage.Frame([&] {
        // The manager goes through its targets here although nothing is drawn. It must not take
        // them for filled when the real drawing starts.
        distortion.BeginRenderTarget(true, 1);
        distortion.EndRenderTarget();
    });
    EXPECT_TRUE(engine::Graphics::ReadFrame().pixels.empty());

    engine::Graphics::SetRasterizing(true);
    stage.Sprites([&](SpriteBatch& batch) {
        distortion.BeginRenderTarget(false, 0);
        Main::tileBatch->Begin();
        Main::tileBatch->Draw(white, Vector4(0, 0, 4, 2), kRed);
        Main::tileBatch->End();
        distortion.EndRenderTarget();
        batch.Draw(*distortion.GameDistortionTarget, Vector2(10, 10), Color::White);
    });
    // The target lies at 10, 10, so 13, 11 is the last pixel of the red 4 by 2 area. The one below
    // it shows what the target holds where nothing was drawn.
    ExpectScreen({{0, 0, Color::Black}, {13, 11, kRed}, {13, 12, {128, 128, 255}}});
}

TEST_F(GlRenderingTest, NothingIsKeptOfTheWavesInAWindowOfAnotherSize) {
    DistortionRenderTargetManager& distortion = DistortionRenderTargetManager::Of(0);
    const auto drawWaves = [&] {
        stage.Sprites([&](SpriteBatch& batch) {
            distortion.ClearRenderTarget();
            batch.Draw(*distortion.GameDistortionTarget, Vector2::Zero, Color::White);
        });
    };
    drawWaves();
    // Watches the texture without owning it. A shared pointer would keep it alive, and the check
    // at the end could not succeed.
    const std::weak_ptr<engine::Texture> before = distortion.DistortionTarget;
    const ScopedValue<int> narrower(engine::Screen::width, engine::Screen::width - 100);
    // The old texture has to be gone only after the second frame in the new size.
    drawWaves();
    drawWaves();
    EXPECT_TRUE(before.expired());
}

TEST_F(GlRenderingTest, EveryShaderCompiles) {
    int count = 0;
    for (const char* folder : {"EffectMaterials", "EffectShaders"}) {
        for (const std::string& name : engine::Resources::List(folder)) {
            // Files to be included are parts of shaders and do not compile by themselves.
            if (name.find("/include/") == std::string::npos) {
                engine::Material material(ShaderLibrary::Load(name.substr(0, name.rfind('.'))));
                EXPECT_EQ(engine::Graphics::CheckProgram(material), "");
                // The second check has all three keywords on at once, so code that depends on one
                // of them is compiled too. Single keywords are not tried.
                material.EnableKeyword(engine::KeywordOf("_TURNED"));
                material.EnableKeyword(engine::KeywordOf("_USE_TRIMMING"));
                material.EnableKeyword(engine::KeywordOf("_MAIN_USE_PAL_A8"));
                EXPECT_EQ(engine::Graphics::CheckProgram(material), "");
                count++;
            }
        }
    }
    // An empty list would pass the loop without a single check.
    EXPECT_GE(count, 4);
}

} // namespace
} // namespace sod
