/*
 * Draws small frames through the sprite batch and reads back the quads and draw calls that
 * resulted. With stage.Frame a test begins and ends the batch itself, while stage.Sprites is used
 * where the callback just puts sprites into an open batch. The quads read afterwards are those of
 * the latest frame, so each check must come before the next frame is drawn. The tests cover
 * grouping and order, mesh reuse, clipping, trimmed atlas frames, effects, text layout and
 * recovery from misuse.
 */
#include "engine/Screen.h"
#include "framework/graphics/DrawRecovery.h"
#include "framework/graphics/DrawnText.h"
#include "framework/graphics/GeometryBuffer.h"
#include "framework/graphics/SceneCameras.h"
#include "framework/graphics/ShaderEffects.h"
#include "framework/graphics/SpriteBatchItem.h"
#include "framework/graphics/TextureAtlasDB.h"
#include "game/entities/PlayerPool.h"
#include "support/DrawingStage.h"
#include "support/SmallWorld.h"

namespace sod {
namespace {

using testing::ElementsAre;

// Members are built in the order they are declared, so the world and the stage exist before the
// batch reference is taken from Main::spriteBatch, which must be set by then. The textures p and q
// are equal in size but separate objects, so they fall into different groups.
class SpriteBatchTest : public testing::Test {
protected:
    /// Tests tell their sprites apart by x.
    static std::vector<float> DrawnXs() {
        std::vector<float> xs;
        for (const DrawnQuad& quad : DrawingStage::Quads()) {
            xs.push_back(quad.TopLeft().X);
        }
        return xs;
    }
    static std::size_t Calls() { return engine::Graphics::LastFrame().draws.size(); }
    void Put(const std::shared_ptr<Texture2D>& texture, int x) { batch.Draw(texture, Vector2(x, 0), Color::White); }

    SmallWorld world{16, 16};
    DrawingStage stage;
    SpriteBatch& batch = *Main::spriteBatch;
    std::shared_ptr<Texture2D> p = DrawingStage::Solid(10, 20);
    std::shared_ptr<Texture2D> q = DrawingStage::Solid(10, 20);
};

TEST_F(SpriteBatchTest, GroupsByPageUnlessToldToKeepTheOrder) {
    for (const bool grouped : {true, false}) {
        stage.Frame([&] {
            batch.Begin(SpriteSortMode::Deferred, false, grouped);
            Put(p, 1);
            Put(q, 2);
            Put(p, 3);
            batch.End();
        });
        // Grouped, both sprites of p go out in one call ahead of q, which makes two calls. In the
        // order given, the texture changes at every sprite, which makes three.
        EXPECT_EQ(DrawnXs(), (grouped ? std::vector<float>{1, 3, 2} : std::vector<float>{1, 2, 3}));
        EXPECT_EQ(Calls(), grouped ? 2u : 3u);
    }
}

// While head insertion is on, q opens a new group in front of p, but sprite 3 joins the group that
// p already has. The loner does not share batching and comes out first, although head insertion is
// off again by then. The groups are therefore 4, then 2 and 5, then 1 and 3.
TEST_F(SpriteBatchTest, HeadInsertionMovesOnlyNewGroups) {
    const auto loner = DrawingStage::Solid(1, 1);
    loner->SharedBatching = false;
    stage.Sprites([&](SpriteBatch&) {
        Put(p, 1);
        batch.BatchDefferedHeadInsert = true;
        Put(q, 2);
        Put(p, 3);
        batch.BatchDefferedHeadInsert = false;
        Put(loner, 4);
        Put(q, 5);
    });
    EXPECT_THAT(DrawnXs(), ElementsAre(4, 2, 5, 1, 3));
}

// Within a picture, a sprite may not join a group drawn before the picture's earlier sprites.
// Sprite 3 therefore can't join the q group of sprite 1, as it would end up beneath sprite 2, and
// opens a second q group that sprite 5 then shares. After EndPictures that limit is lifted, so 6
// joins the p group.
TEST_F(SpriteBatchTest, GroupingKeepsAPictureWhole) {
    stage.Sprites([&](SpriteBatch&) {
        Put(q, 1);
        for (const int x : {2, 4}) {
            batch.StartPicture();
            Put(p, x);
            Put(q, x + 1);
        }
        batch.EndPictures();
        Put(p, 6);
    });
    EXPECT_THAT(DrawnXs(), ElementsAre(1, 2, 4, 6, 3, 5));
}

TEST_F(SpriteBatchTest, SplitsFullMeshesAndHidesThoseNoLongerUsed) {
    stage.Frame([&] {
        // The first batch fills a mesh exactly, and the second runs over the end of the next.
        for (int first = 0; const int count : {8192, 8193}) {
            batch.Begin();
            for (int i = 0; i < count; i++) {
                Put(p, first++);
            }
            batch.End();
        }
    });
    EXPECT_EQ(Calls(), 3u);
    EXPECT_EQ(DrawnXs().size(), 16385u);
    EXPECT_TRUE(std::ranges::is_sorted(DrawnXs()));

    // A frame with a single sprite must not show anything left in the meshes of the frame before.
    stage.Sprites([&](SpriteBatch&) { Put(q, 7); });
    EXPECT_THAT(DrawnXs(), ElementsAre(7));
}

// At 8192 sprites to a mesh, 20,000 sprites need three meshes and a single sprite needs one. After
// 100 quiet frames at least two renderers should therefore be gone.
TEST_F(SpriteBatchTest, ACrowdedFrameTakesItsRoomForAWhileOnly) {
    stage.Sprites([&](SpriteBatch&) {
        for (int x = 0; x < 20'000; x++) {
            Put(p, x);
        }
    });
    const std::size_t crowded = engine::MeshRenderer::All().size();
    for (int frame = 0; frame < 100; frame++) {
        stage.Sprites([&](SpriteBatch&) { Put(p, 7); });
    }
    EXPECT_LE(engine::MeshRenderer::All().size(), crowded - 2);
    EXPECT_THAT(DrawnXs(), ElementsAre(7));
}

TEST_F(SpriteBatchTest, ACrowdOfImmediateSpritesStaysUnderTheNextLayer) {
    stage.Frame([&] {
        batch.Begin(SpriteSortMode::Immediate);
        for (int x = 0; x < 2000; x++) {
            Put(p, x);
        }
        // The assertion returns from the lambda alone, not from the test. The 2000 immediate
        // sprites take one call each, and the two that follow bring the count to 2002.
        ASSERT_TRUE(GeometryBufferInstance::BeginBuffer(BatchBuffer::Background, 0));
        Put(p, 2000);
        GeometryBufferInstance::EndBuffer();
        Put(p, 2001);
        batch.End();
    });
    EXPECT_EQ(Calls(), 2002u);
    EXPECT_TRUE(std::ranges::is_sorted(DrawnXs()));
}

// A sprite from y 0 to 20 is mirrored as 64 - y, so its top lands at 64 and its bottom at 44. The
// x values stay as they were.
TEST_F(SpriteBatchTest, ReversedGravityMirrorsTheWorld) {
    Main::LocalPlayer().gravDir = -1;
    stage.Sprites([&](SpriteBatch&) { Put(p, 3); });
    EXPECT_EQ(DrawingStage::Quads().at(0).TopLeft(), Vector2(3, 64));
    EXPECT_EQ(DrawingStage::Quads().at(0).BottomRight(), Vector2(13, 44));
}

// The three calls describe the same quad. In the first, the origin (2, 3) is scaled by 2 to (4,
// 6), so the corner is at (46, 44). The second reaches the same scale by stretching 4 by 6 pixels
// to 8 by 12. In the third the whole 10 by 20 texture is scaled by 0.8 and 0.6, which turns the
// origin (5, 10) into (4, 6) again. Options without a destination throw and add no quad.
TEST_F(SpriteBatchTest, OriginsAreInSourcePixels) {
    stage.Sprites([&](SpriteBatch&) {
        batch.Draw(p, Vector2(50, 50), Rectangle(0, 0, 4, 6), Color::White, 0, Vector2(2, 3), 2.0f);
        batch.Draw(p, Rectangle(50, 50, 8, 12), Rectangle(0, 0, 4, 6), Color::White, 0, Vector2(2, 3));
        batch.Draw(p, Rectangle(50, 50, 8, 12), std::nullopt, Color::White, 0, Vector2(5, 10));
        EXPECT_THROW(batch.Draw(p, SpriteDrawOptions{}), InvalidOperationException);
    });
    ASSERT_EQ(DrawingStage::Quads().size(), 3u);
    for (const DrawnQuad& quad : DrawingStage::Quads()) {
        EXPECT_EQ(quad.TopLeft(), Vector2(46, 44));
        EXPECT_EQ(quad.BottomRight(), Vector2(54, 56));
    }
}

TEST_F(SpriteBatchTest, MisuseIsReportedAndAFailedDrawIsRecoveredFrom) {
    Log::Capture log;
    stage.Frame([&] {
        batch.Begin();
        GeometryBufferInstance::BeginBuffer(BatchBuffer::Walls, 0);
        Put(p, 1);
        SpriteBatchItem::ColourScale = 0;
        SpriteBatchItem::EnableClipping({}, {}, batch);
        EXPECT_THROW(batch.Begin(), InvalidOperationException);
        // Recovery closes the open batch, so the End that follows is itself misuse, which is
        // logged and not thrown.
        RecoverFromFailedDraw();
        batch.End();
    });
    EXPECT_THAT(log.Errors(),
                ElementsAre("End must be called before calling Begin.", "Begin must be called before calling End."));

    // The next frame shows that nothing is left of the abandoned one: the colour scale of 0 would
    // make the sprite transparent, and the empty clipping area would hide it.
    stage.Sprites([&](SpriteBatch&) { Put(p, 2); });
    EXPECT_THAT(DrawnXs(), ElementsAre(2));
    EXPECT_EQ(DrawingStage::Quads().at(0).corners[0].color[3], 255);
}

TEST_F(SpriteBatchTest, TrimmedFramesShrinkOnTheSideThatTheFlipPutsThem) {
    // Two frames of 16 pixels: the first has its columns 4 to 14 packed at x = 30, the second is empty.
    const std::int16_t records[] = {-4, 0, 30, 0, 40, 16, 0, 0, TextureAtlasEntryTiles::EmptyTile, 0, 0, 0};
    // The two records take six numbers each, so they fill the last twelve places of the shared
    // table.
    const int offset = TextureAtlasEntryTiles::TileOffsetData.Length() - 12;
    std::ranges::copy(records, &TextureAtlasEntryTiles::TileOffsetData[offset]);
    TextureAtlasEntry entry{.TextureOffsetX = 100,
                            .TextureWidth = 32,
                            .TextureHeight = 16,
                            .TileWidth = 16,
                            .TileHeight = 16,
                            .TileTrimming = true,
                            .TileDataOffset = offset};
    Texture2D sheet(nullptr, 32, 16, false, SurfaceFormat::Color);
    sheet.PackedEntry = &entry;
    SpriteBatchItem item;
    item.Texture = &sheet;

    // The frame is drawn at twice its size, so columns 4 to 14 cover x 8 to 28. In the atlas they
    // lie from 100 + 30 = 130 to 140, pulled in by about 0.031 at each end.
    item.Set(0, 0, 32, 32, Color::White, {0, 0}, {0.5f, 1});
    EXPECT_EQ(item.vertexTL.Position.X, 8);
    EXPECT_EQ(item.vertexTR.Position.X, 28);
    EXPECT_NEAR(item.vertexTL.TextureCoordinate.X * 2048, 130.031f, 0.001f);
    EXPECT_NEAR(item.vertexTR.TextureCoordinate.X * 2048, 139.969f, 0.001f);

    // Swapped texture coordinates mean a horizontal flip. Columns 4 to 14 of 16 become 2 to 12, so
    // the quad covers x 4 to 24 and its left edge reads the right end of the packed columns.
    item.Set(0, 0, 32, 32, Color::White, {0.5f, 0}, {0, 1});
    EXPECT_EQ(item.vertexTL.Position.X, 4);
    EXPECT_EQ(item.vertexTR.Position.X, 24);
    EXPECT_NEAR(item.vertexTL.TextureCoordinate.X * 2048, 139.969f, 0.001f);

    for (const float left : {0.5f, 1.0f}) {
        item.Set(0, 0, 32, 32, Color::White, {left, 0}, {left + 0.5f, 1});
        EXPECT_EQ(item.vertexBR.Position, Vector2(-100000, -100000)) << "an empty frame, then one beyond the sheet";
    }
}

// The list is opaque from y 20 to 40 and fades out towards 0 and 60. The picture region covers y
// 10 to 25, so the first sprite is split at y 20 into an opaque and a fading quad.
TEST_F(SpriteBatchTest, APictureInAListFadesWithTheListAndRestoresIt) {
    stage.Sprites([&](SpriteBatch&) {
        SpriteBatchItem::EnableClipping({0, 20, 60, 20}, {0, 0, 60, 60}, batch);
        SpriteBatchItem::PushClippedImageRegion({5, 10, 10, 15}, batch);
        batch.Draw(p, Rectangle(0, 0, 30, 30), Color::White);
        SpriteBatchItem::PopClippedImageRegion();
        batch.Draw(p, Rectangle(-50, 25, 200, 5), Color::White);
        SpriteBatchItem::DisabledClipping();
    });
    const std::vector<DrawnQuad> quads = DrawingStage::Quads();
    ASSERT_EQ(quads.size(), 3u);
    for (const engine::Vertex& corner : quads[1].corners) {
        EXPECT_THAT(corner.x, testing::AnyOf(5, 15));
        // At y 10 the fade is halfway between 0 and 20, which gives half of 255, cut down to 127.
        EXPECT_EQ(corner.color[3], corner.y == 20 ? 255 : 127);
    }
    // The second sprite is no longer cut to the picture's x range of 5 to 15, so the region of the
    // list is back in force.
    EXPECT_EQ(quads[2].TopLeft().X, -50);
}

// The first picture reaches from y -10 to 12, so just 0 to 12 can show, with an alpha of at most
// 12 / 20 * 255 = 153. The second ends at -10, above the list, and its quads must be moved far off
// to the left.
TEST_F(SpriteBatchTest, APictureThatHasLeftItsListShowsOnlyWhatFades) {
    stage.Sprites([&](SpriteBatch&) {
        SpriteBatchItem::EnableClipping({0, 20, 60, 20}, {0, 0, 60, 60}, batch);
        for (const Rectangle picture : {Rectangle(5, -10, 10, 22), Rectangle(5, -30, 10, 20)}) {
            SpriteBatchItem::PushClippedImageRegion(picture, batch);
            batch.Draw(p, Rectangle(0, -40, 30, 90), Color::White);
            SpriteBatchItem::PopClippedImageRegion();
        }
        SpriteBatchItem::DisabledClipping();
    });
    for (const DrawnQuad& quad : DrawingStage::Quads()) {
        for (const engine::Vertex& corner : quad.corners) {
            EXPECT_TRUE(corner.x < -900 || (corner.y >= 0 && corner.y <= 12 && corner.color[3] <= 153))
                << corner.x << ' ' << corner.y;
        }
    }
}

// Immediate sprites must keep the parameter values of the moment they are put. The passes turn the
// same time of 45 into 5, 15 and 45, and the later 7 must reach the last sprite without changing
// the three before it, even though no pass is applied again.
TEST_F(SpriteBatchTest, ImmediateSpritesKeepTheValuesAndImagesOfTheirMoment) {
    Effect& effect = *PixelShader::Effect();
    const auto timeOf = [](const DrawnQuad& quad) {
        return Deref(quad.material->FindVector(engine::PropertyToId("_ShaderTime")))[0];
    };
    stage.Frame([&] {
        batch.Begin(SpriteSortMode::Immediate);
        effect.Parameters["uTime"]->SetValue(45.0f);
        for (const char* pass : {"ArmorGel", "QueenSlime", "ArmorAcid"}) {
            effect.CurrentTechnique.Passes[pass]->Apply();
            Put(p, 0);
        }
        effect.Parameters["uTime"]->SetValue(7.0f);
        Put(p, 0);
        batch.End();
    });
    std::vector<float> times;
    std::ranges::transform(DrawingStage::Quads(), std::back_inserter(times), timeOf);
    EXPECT_THAT(times, ElementsAre(5, 15, 45, 7));
}

TEST_F(SpriteBatchTest, TextIsLaidOutAsItMeasuresAndLinesAlign) {
    const SpriteFont font = DrawingStage::BlockFont();
    stage.Sprites([&](SpriteBatch&) { batch.DrawString(font, "iAi\r\néA", Vector2(10, 20), Color::White); });
    // The letter i advances by 3 and A by 5, yet the second i stands at 17, one to the left of 10
    // + 3 + 5. At the start of a line it stands at the text's own x. The carriage return draws
    // nothing and takes no room.
    EXPECT_THAT(DrawnXs(), ElementsAre(10, 13, 17, 10, 13));
    EXPECT_EQ(DrawingStage::Quads().at(3).TopLeft().Y, 29);

    stage.Sprites([&](SpriteBatch&) {
        batch.DrawStringMultiLineRight(font, "A\nAAA", {}, Color::White, 0, {}, Vector2(2));
        batch.DrawStringMultiLineCentre(font, "AAA\nA", {}, Color::White, 0, {}, Vector2(2));
    });
    // At scale 2 an A is 10 wide and three are 30. The single A is therefore moved by 20 when
    // aligned right and by 10 when centred.
    EXPECT_THAT(DrawnXs(), ElementsAre(20, 0, 10, 20, 0, 10, 20, 10));

    stage.Sprites([&](SpriteBatch&) {
        batch.DrawString(font, "Ai", {}, Color::White, 0, {}, 1.0f, SpriteEffects::FlipHorizontally);
        batch.DrawString(font, "iAAi", 1, 2, {}, Color::White, 0, {}, Vector2(2),
                         std::array{Vector2(-1, 0), Vector2(1, 0)});
    });
    // Flipping mirrors the whole line, so A is drawn first but lands to the right of i. The second
    // call draws just the two letters from index 1. Its offsets are scaled by 2 as well, and each
    // letter is drawn at both offsets before the next.
    EXPECT_THAT(DrawnXs(), ElementsAre(3, 2, -2, 2, 8, 12));
    EXPECT_THROW(batch.DrawString(font, "A", {}, Color::White), InvalidOperationException);
}

/// An "H" of that many texels to a dot and dots in height, which advances 6 dots; lines are twice as high.
SpriteFont DottedFont(int dot, int height) {
    // The picture has a rim of two dots on every side, so the cropping moves it back by two dots
    // to put the letter itself at the pen position.
    const Rectangle withRim(0, 0, 9 * dot, (height + 4) * dot);
    const Rectangle cropping(-2 * dot, (height / 2 - 2) * dot, 0, 0);
    return {{DrawingStage::Solid(64, 64)},
            {{u'H', withRim, cropping, 0, 0, ToFloat(6 * dot)}, {u'I', withRim, cropping, 0, 0, ToFloat(4 * dot)}},
            2 * height * dot,
            0,
            std::nullopt};
}

// Text is drawn with whichever of the fonts on offer suits the size, at a whole number of pixels
// to a dot. Capitals of the large font are 14 units high, so a scale of 0.72 asks for 10.08 pixels
// and gets 10 from the font of ten dots. A scale of 0.05 asks for less than one pixel and still
// gets 10.
TEST_F(SpriteBatchTest, DotsCoverWholePixelsAndMeasureAsTheyAreDrawn) {
    SpriteFont small = DottedFont(1, 10);
    SpriteFont large = DottedFont(2, 7);
    // Only for a shared screen.
    const SpriteFont least = DottedFont(1, 7);
    small.UseDots({&small, &large, &least});
    large.UseDots({&small, &large, &least});
    const ScopedValue layer(GeometryBuffer::RenderLayer, EngineLayer::Interface);
    engine::Camera& camera = SceneCameras::Interface(0);

    struct Case {
        Point screen;
        Point view;
        float scale;
        /// What a capital should come to.
        int pixels;
    };
    for (const auto& [screen, view, scale, pixels] : {
             Case{{1280, 720}, {1280, 720}, 1.1f, 14},
             {{1280, 720}, {1280, 720}, 0.72f, 10},
             {{1280, 720}, {1280, 720}, 0.05f, 10},
             {{1920, 1080}, {1280, 720}, 0.9f, 21},
             {{1920, 1080}, {1280, 720}, 0.7f, 14},
             {{1920, 1080}, {776, 436}, 0.9f, 35},
             {{640, 360}, {776, 436}, 0.9f, 10},
             {{640, 360}, {776, 436}, 0.6f, 7},
         }) {
        const ScopedValue width(engine::Screen::width, screen.X);
        const ScopedValue height(engine::Screen::height, screen.Y);
        SceneCameras::Aim(camera, Vector2(view.X / 2, view.Y / 2), view.X, view.Y);
        // This is the number of screen pixels to a unit of the view, for example 1.5 for 1920 over
        // 1280.
        const Vector2 density = Vector2(screen.X, screen.Y) / Vector2(view.X, view.Y);
        stage.Sprites([&](SpriteBatch&) {
            // The position is deliberately off the pixel grid, so the corners land on whole pixels
            // only if the drawing puts them there.
            batch.DrawString(large, "HIH\nH", Vector2(10.3f, 20.7f), Color::White, 0, {}, scale);
        });
        const std::vector<DrawnQuad> quads = DrawingStage::Quads();
        ASSERT_EQ(quads.size(), 4u);
        for (const DrawnQuad& quad : quads) {
            for (const Vector2 corner : {quad.TopLeft() * density, quad.BottomRight() * density}) {
                EXPECT_NEAR(corner.X, std::round(corner.X), 0.01f) << pixels;
                EXPECT_NEAR(corner.Y, std::round(corner.Y), 0.01f) << pixels;
            }
        }
        // The pictures of letters of 7 and 10 dots are 11 and 14 high.
        const float drawnHeight = (quads[0].BottomRight().Y - quads[0].TopLeft().Y) * density.Y;
        // Divisibility by 7 tells which font was expected. A capital of 14 pixels has two pixels
        // to a dot, so its picture is 2 * 11 = 22 high, while one of 10 pixels has a picture 14
        // high.
        EXPECT_NEAR(drawnHeight, ToFloat(pixels % 7 == 0 ? pixels / 7 * 11 : pixels / 10 * 14), 0.01f);
        // The third quad is the H after "HI" and the break, so it is compared with the first in
        // the same way as a line would measure.
        EXPECT_NEAR(quads[2].TopLeft().X - quads[0].TopLeft().X, large.MeasureString("HI", scale).X, 0.01f);
    }
}

TEST_F(SpriteBatchTest, TheObserverSeesOnlyTextThatShows) {
    const SpriteFont font = DrawingStage::BlockFont();
    std::vector<std::pair<std::string, Vector2>> seen;
    // Declared after the list it fills, the scoped observer is removed before that list is
    // destroyed.
    const ScopedValue<std::function<void(const DrawnText&)>> observer(
        DrawnText::Observer, [&](const DrawnText& drawn) { seen.emplace_back(drawn.text, drawn.max); });
    stage.Sprites([&](SpriteBatch&) {
        SpriteBatchItem::EnableClipping({0, 0, 60, 20}, {0, 0, 60, 20}, batch);
        batch.DrawString(font, "AA", Vector2(1, 2), Color::White);
        batch.DrawString(font, "ii", Vector2(1, 40), Color::White);
        SpriteBatchItem::DisabledClipping();
    });
    // The text at y 40 lies below the clipping area and is not reported. The reported corner is
    // where the letters end, x 10, and not the 11 that the start plus the measured width would
    // give.
    EXPECT_THAT(seen, ElementsAre(std::pair(std::string("AA"), Vector2(10, 9))));
}

TEST(SpriteFontTest, MeasuresAndFits) {
    SpriteFont font = DrawingStage::BlockFont();
    // A break at the end adds no line of its own, but a text that is just a break still counts as
    // one line of 8.
    const std::pair<const char*, Vector2> sizes[] = {
        {"", {0, 0}}, {"\n", {0, 8}}, {"i", {3, 8}}, {"AA\ni", {10, 16}}, {"Aé\n", {8, 8}}};
    for (const auto& [text, size] : sizes) {
        EXPECT_EQ(font.MeasureString(text), size) << text;
    }
    // The result is the index of the last byte that fits. Asking for 7 characters from index 3
    // runs past the end and stops at 8. At scale 2 an A needs 10, which is more than 9, so the
    // result is 2, one before the start.
    EXPECT_EQ(font.GetMaxCharacterIndex("AAAAAAAAA", 3, 7, 1, 100), 8);
    EXPECT_EQ(font.GetMaxCharacterIndex("AAAAAAAAA", 3, 7, 2, 9), 2);
    EXPECT_EQ(font.GetMaxCharacterIndex("ééé", 0, 5, 1, 7), 3) << "the last byte of the second letter";

    EXPECT_THROW(font.MeasureString("?"), ArgumentException);
    EXPECT_THROW(font.SetDefaultCharacter(u'?'), ArgumentException);
    font.SetDefaultCharacter(u'A');
    // Each of the three falls back to A, so the width is 3 * 5 = 15.
    EXPECT_EQ(font.MeasureString("?\xFF\xC3").X, 15) << "unknown characters and broken UTF-8";
}

TEST_F(SpriteBatchTest, BoundAndPredefinedStatesRefuseChanges) {
    EXPECT_THROW(BlendState::Additive->Modify(), InvalidOperationException);
    const auto own = RasterizerState::CullNone->Clone();
    own->Modify().DepthClipEnable = false;
    EXPECT_THROW(stage.device.SetRasterizerState(own.get()), InvalidOperationException);
    // The refused binding must leave the state open to changes, and a successful one closes it.
    own->Modify().DepthClipEnable = true;
    stage.device.SetRasterizerState(own.get());
    EXPECT_THROW(own->Modify(), InvalidOperationException);
}

} // namespace
} // namespace sod
