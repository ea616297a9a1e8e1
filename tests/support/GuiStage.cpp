/*
 * Steps a real `RunningGame` and draws a test's interface from inside its draw hook. The
 * constructor loads the layouts, fonts and textures into shared state, `PointAt` only stores the
 * pointer, and `Frame` hands it to the game just before drawing.
 */
#include "support/GuiStage.h"

#include "content/assets/FontAssets.h"
#include "content/assets/TextureAssets.h"
#include "game/chat/ChatManager.h"
#include "game/state/Drawing.h"
#include "game/state/LocalUserGameState.h"
#include "interface/core/GUIInputRegionManager.h"
#include "interface/widgets/Texture_Layout.h"

namespace sod {

GuiStage::GuiStage(int width, int height, float dpi)
    : _width(engine::Screen::width, width), _height(engine::Screen::height, height), _dpi(engine::Screen::dpi, dpi) {
    // The first step precedes every use of the content manager and the graphics device below.
    game.Step();
    ContentManager& content = *ContentManager::Instance;
    Texture_Layout::Setup(&content);
    FontAssets::MouseText = Asset(content.Load<SpriteFont>("Fonts/Mouse_Text"));
    FontAssets::DeathText = Asset(content.Load<SpriteFont>("Fonts/Death_Text"));
    FontAssets::BodyText = Asset(content.Load<SpriteFont>("Fonts/Body_Text"));
    FontAssets::LargerBodyText = Asset(content.Load<SpriteFont>("Fonts/Larger_Body_Text"));
    FontAssets::LargerMouseText = Asset(content.Load<SpriteFont>("Fonts/Larger_Mouse_Text"));
    FontAssets::ItemStack = Asset(content.Load<SpriteFont>("Fonts/Item_Stack"));
    FontAssets::SmallerItemStack = Asset(content.Load<SpriteFont>("Fonts/Smaller_Stack"));
    FontAssets::ShareLetters();
    TextureAssets::MagicPixel = Asset(content.Load<Texture2D>("Images/MagicPixel"));
    TextureAssets::InventoryBack = Asset(content.Load<Texture2D>("Images/Inventory_Back"));
    TextureAssets::InventoryBack10 = Asset(content.Load<Texture2D>("Images/Inventory_Back10"));
    TextureAssets::TextGlyph[0] = Asset(content.Load<Texture2D>("Images/UI/Glyphs_0"));
    Main::spriteBatch = std::make_unique<SpriteBatch>(game.Probe().GraphicsDevice());
    ChatManager::RegisterTagHandlers();
}

GuiStage::~GuiStage() {
    // Members are destroyed after this body, so the batch goes while the game whose device it uses
    // still exists.
    Main::spriteBatch.reset();
    Texture_Layout::Setup(nullptr);
}

void GuiStage::PointAt(Point position, bool down) {
    _pointer = position;
    _down = down;
}

void GuiStage::Frame(const std::function<void()>& draw) {
    game.Probe().onDraw = [&] {
        XNAEmberRunner::SetupRenderingUI(true);
        Main::mouseX() = _pointer.X;
        Main::mouseY() = _pointer.Y;
        Main::mouseLeft() = _down;
        // True while the button was up in the frame before. For up, down, down it gives true,
        // true, false, so a press counts as a fresh click for one frame only.
        Main::mouseLeftRelease() = !std::exchange(_wasDown, _down);
        GUIInputRegionManager::Instance->SetMousePosition(_pointer.X, _pointer.Y, true);
        Main::spriteBatch->Begin(SpriteSortMode::Deferred, false, false);
        draw();
        Main::spriteBatch->End();
        // The batch is flushed while interface rendering is still set up.
        Main::spriteBatch->Flush();
        XNAEmberRunner::SetupRenderingUI(false);
    };
    game.Step();
    // The hook holds references to this call's `draw`, so it must not outlive the call.
    game.Probe().onDraw = nullptr;
}

} // namespace sod
