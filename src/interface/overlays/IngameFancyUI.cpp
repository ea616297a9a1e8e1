#include "game/state/IngameFancyUI.h"

#include "base/utils/Strings.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "framework/platform/users/PerUser.h"
#include "framework/services/NetMode.h"
#include "game/achievements/AchievementManager.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/PlayerFileData.h"
#include "game/entities/PlayerPool.h"
#include "game/items/chests/ChestUI.h"
#include "game/items/chests/SignPool.h"
#include "game/state/FrameState.h"
#include "game/state/InterfaceState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/WorldInfo.h"
#include "interface/core/GUIInstance.h"
#include "interface/elements/UIElement.h"
#include "interface/elements/UserInterface.h"
#include "interface/menus/GUIAchievementsMenu.h"
#include "interface/menus/GUISettingsOverlay.h"
#include "interface/overlays/Cursors.h"
#include "interface/overlays/InterfaceLayers.h"
#include "interface/overlays/TextInput.h"
#include "interface/pages/GUIPageIcons.h"

namespace sod {
namespace {

bool CoverForOneUIFrame = false;

PerUser<std::string> begunFrom;
/// By the writer's file, the world, and what was taken away.
std::map<std::tuple<std::string, int, int>, std::string> lostWords;

struct SavedSign {
    std::tuple<int, int, int> place;
    std::string text;
    std::uint32_t time = 0;
    /// What the server tells of others before it has these words is what these have replaced.
    bool hasArrived = false;
};

/// The last of each user.
PerUser<SavedSign> savedSign;

void MakeWayForPage() {
    CoverForOneUIFrame = true;
    Main::playerInventory() = false;
    Main::editChest() = false;
    Main::npcChatText().clear();
    IngameFancyUI::ClearChat();
}

const Sign* OpenSign() {
    const int index = Main::LocalPlayer().sign;
    return index >= 0 ? Main::sign[index].get() : nullptr;
}

std::tuple<int, int, int> PlaceOf(const Sign& sign) {
    return {Main::worldID, sign.x, sign.y};
}

const std::string& Writer() {
    return Main::ActivePlayerFileData()->Path;
}

} // namespace

bool UIVirtualKeyboard::CanDisplay(int keyboardContext) {
    return keyboardContext != kSign || Main::screenHeight() > 700;
}

void UIVirtualKeyboard::CacheCanceledInput(int cacheMode) {
    const Sign* sign = OpenSign();
    if (cacheMode != kSign || sign == nullptr) {
        return;
    }
    if (sign->text != Main::npcChatText() && sign->text == begunFrom.Mine()) {
        _cancelCacheSign[PlaceOf(*sign)][Writer()] = {Main::npcChatText(), sign->text};
    } else {
        _cancelCacheSign[PlaceOf(*sign)].erase(Writer());
    }
}

void UIVirtualKeyboard::RestoreCanceledSign() {
    if (const Sign* sign = OpenSign()) {
        begunFrom.Mine() = sign->text;
        const auto draft = _cancelCacheSign[PlaceOf(*sign)].extract(Writer());
        if (draft && draft.mapped().begunFrom == sign->text) {
            Main::npcChatText() = draft.mapped().text;
        } else if (sign->text.empty()) {
            Main::npcChatText() = ClaimLostWords(kSign).value_or("");
        }
    }
}

void UIVirtualKeyboard::NoteSavedSign(const Sign& sign) {
    savedSign.Mine() = {PlaceOf(sign), sign.text, Main::GameUpdateCount, Main::NetHost()};
}

bool UIVirtualKeyboard::KeepReplacedSign(const Sign& sign, bool isOwn) {
    // Whoever writes something else later than that has had the time to read what was there.
    constexpr std::uint32_t kTicksToRead = 5 * 60;
    SavedSign& saved = savedSign.Mine();
    if (saved.place != PlaceOf(sign)) {
        return false;
    }
    if (isOwn) {
        saved.hasArrived |= sign.text == saved.text;
        return false;
    }
    if (!saved.hasArrived || sign.text == saved.text || Utils::IsBlank(saved.text) ||
        Main::GameUpdateCount - saved.time > kTicksToRead) {
        return false;
    }
    _cancelCacheSign[PlaceOf(sign)][Writer()] = {saved.text, sign.text};
    return true;
}

std::string& UIVirtualKeyboard::WordsBegunFrom() {
    return begunFrom.Mine();
}

void UIVirtualKeyboard::KeepLostWords(int context) {
    lostWords[{Writer(), Main::worldID, context}] = Main::npcChatText();
}

std::optional<std::string> UIVirtualKeyboard::ClaimLostWords(int context) {
    const auto lost = lostWords.extract({Writer(), Main::worldID, context});
    return lost ? std::optional(lost.mapped()) : std::nullopt;
}

void IngameFancyUI::OpenAchievements() {
    GUIInstance& gui = *GUIInstance::Active;
    gui.GUISettingsOverlay->Shutdown();
    MakeWayForPage();
    gui.GUIPageIcons->Close(true);
    Main::mapFullscreen() = false;
    gui.GUIAchievementsMenu->Open(GUIAchievementsMenu::BackTo::Notice, -1);
}

void IngameFancyUI::OpenAchievementsAndGoto(Achievement* achievement) {
    OpenAchievements();
    GUIInstance::Active->GUIAchievementsMenu->GotoAchievement(achievement);
}

void IngameFancyUI::OpenUIState(std::shared_ptr<UIState> uiState) {
    MakeWayForPage();
    Main::inFancyUI() = true;
    Main::InGameUI.SetState(std::move(uiState));
}

void IngameFancyUI::OpenVirtualKeyboard(int keyboardContext) {
    CoverNextFrame();
    ClearChat();
    SoundEngine::PlaySound(SoundID::MenuTick);
    if (keyboardContext == UIVirtualKeyboard::kSign) {
        Main::editSign() = true;
    } else if (keyboardContext == UIVirtualKeyboard::kChest) {
        ChestUI::RenameChest();
    }
    Main::clrInput();
}

void IngameFancyUI::Close() {
    Main::inFancyUI() = false;
    SoundEngine::PlaySound(SoundID::MenuClose);
    Main::playerInventory() |= !Main::gameMenu();
    Main::LocalPlayer().releaseInventory = false;
    Main::InGameUI.SetState(nullptr);
}

void IngameFancyUI::ClearChat() {
    Main::ClosePlayerChat();
    Main::chatText.clear();
}

void IngameFancyUI::CoverNextFrame() {
    CoverForOneUIFrame = true;
}

bool IngameFancyUI::CanCover() {
    return std::exchange(CoverForOneUIFrame, false);
}

bool IngameFancyUI::CanShowVirtualKeyboard(int context) {
    return UIVirtualKeyboard::CanDisplay(context);
}

void IngameFancyUI::Draw() {
    if (Main::gameMenu()) {
        return;
    }

    Main::mouseText = false;
    Main::LocalPlayer().mouseInterface |= Main::InGameUI.IsElementUnderMouse();
    Main::GUIBarsDraw();
    if (!Main::inFancyUI()) {
        Main::InGameUI.SetState(nullptr);
    }
    Main::DrawMouseOver();
    Main::DrawCursor(Main::DrawThickCursor());
}

void IngameFancyUI::MouseOver() {
    Main::mouseText |= Main::inFancyUI() && Main::InGameUI.IsElementUnderMouse();
}

} // namespace sod
