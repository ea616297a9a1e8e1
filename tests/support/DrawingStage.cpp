/*
 * Lets a test draw one frame through the game's batches with no game running, then inspect what
 * reached the engine. The constructor puts batches, effects and cameras into the shared `Main` and
 * `SceneCameras` state; `Frame` turns the drawing into geometry instances and renders them;
 * `Quads` reads the result back from the engine's last frame. The state is global, so stages must
 * not overlap, and the destructor takes the batches down again.
 */
#include "support/DrawingStage.h"

#include "framework/graphics/GeometryBuffer.h"
#include "framework/graphics/MaterialBuffer.h"
#include "framework/graphics/SceneCameras.h"
#include "framework/graphics/ShaderEffects.h"

namespace sod {

DrawingStage::DrawingStage(int width, int height) : _width(width), _height(height) {
    Main::gameMenu() = false;
    Main::screenWidth() = width;
    Main::screenHeight() = height;
    Main::spriteBatch = std::make_unique<SpriteBatch>(device);
    Main::spriteBatch2 = std::make_unique<SpriteBatch>(device);
    Main::tileBatch = std::make_unique<TileBatch>(device);
    Main::PixelShaderRef.Value = Main::VertexPixelShaderRef.Value = PixelShader::Effect();
    Main::ScreenShaderRef.Value = ScreenShader::Effect();
    Main::TileShaderRef.Value = TileShader::Effect();
    // These cameras are shared, so viewport and finish step are reset before aiming. The centre
    // uses whole pixels: a width of 64 gives 32.
    for (engine::Camera* camera : {&SceneCameras::World(0), &SceneCameras::Interface(0)}) {
        camera->viewport = {};
        camera->finish = nullptr;
        SceneCameras::Aim(*camera, Vector2(width / 2, height / 2), width, height);
    }
}

DrawingStage::~DrawingStage() {
    // A frame of the menus hides the cached layers too.
    Main::gameMenu() = true;
    // Finalising right after clearing leaves an empty set of instances before the materials are
    // destroyed.
    GeometryBufferInstance::ClearInstances();
    GeometryBufferInstance::FinaliseInstances();
    MaterialBuffer::DestroyMaterials();
    GeometryBuffer::RenderLayer = EngineLayer::World;
    Main::spriteBatch.reset();
    Main::spriteBatch2.reset();
    Main::tileBatch.reset();
}

void DrawingStage::Frame(const std::function<void()>& draw) {
    GeometryBufferInstance::ClearInstances();
    MaterialBuffer::ClearInstances();
    draw();
    // The flush must stand between `draw` and `FinaliseInstances`, or sprites still waiting in a
    // batch would miss this frame.
    Main::FlushBatches();
    GeometryBufferInstance::FinaliseInstances();
    engine::Graphics::RenderFrame(_width, _height);
}

void DrawingStage::Sprites(const std::function<void(SpriteBatch&)>& draw) {
    Frame([&] {
        Main::spriteBatch->Begin();
        draw(*Main::spriteBatch);
        Main::spriteBatch->End();
    });
}

std::vector<DrawnQuad> DrawingStage::Quads() {
    std::vector<DrawnQuad> quads;
    int number = 0;
    for (const engine::DrawCall& call : engine::Graphics::LastFrame().draws) {
        const engine::Placement placement = call.renderer->WorldPlacement();
        // Six indices make one quad, whose first index points at four adjacent vertices. With
        // `firstIndex` 6 and `indexCount` 12, the quads start at indices 6 and 12.
        for (int index = 0; index < call.range.indexCount; index += 6) {
            DrawnQuad& quad = quads.emplace_back(DrawnQuad{{}, call.material, number});
            const int first = call.renderer->indices()[call.range.firstIndex + index];
            std::ranges::copy(call.renderer->vertices().subspan(first, 4), quad.corners.begin());
            for (engine::Vertex& corner : quad.corners) {
                corner.x = placement.x + corner.x * placement.scaleX;
                corner.y = placement.y + corner.y * placement.scaleY;
            }
        }
        number++;
    }
    return quads;
}

std::shared_ptr<Texture2D> DrawingStage::Picture(int width, const std::vector<Color>& pixels) {
    const int height = static_cast<int>(pixels.size()) / width;
    const engine::TexturePtr texture = engine::Texture::Create(width, height);
    for (int row = 0; row < height; row++) {
        // The texture stores its bottom row first, so rows are copied in reverse. Six pixels at
        // width 3 make two rows, and row 0 lands three pixels into the data. `width` must not be
        // zero.
        std::memcpy(&texture->RawData()[(height - 1 - row) * width * sizeof(Color)], &pixels[row * width],
                    width * sizeof(Color));
    }
    texture->Apply();
    return std::make_shared<Texture2D>(texture);
}

std::shared_ptr<Texture2D> DrawingStage::Solid(int width, int height, Color color) {
    return Picture(width, std::vector<Color>(static_cast<std::size_t>(width) * height, color));
}

SpriteFont DrawingStage::BlockFont() {
    const auto glyph = [](char16_t character, int width, float left, float right) {
        // The advance is the sum of bearings and width: 0 + 4 + 1 = 5 for "A", and -1 + 1 + 2 = 2
        // for "i".
        return Glyph{character, {0, 0, width, 6}, {0, 1, width, 6}, left, right, ToFloat(width), left + width + right};
    };
    return {{Solid(8, 8)}, {glyph(u'A', 4, 0, 1), glyph(u'i', 1, -1, 2), glyph(u'é', 3, 0, 0)}, 8, 0, std::nullopt};
}

} // namespace sod
