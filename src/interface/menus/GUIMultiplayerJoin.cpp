/*
 * Takes the address and the port of a server and connects to it. Clicking a field opens an edit on
 * a copy of its text; confirming hands both values to Netplay::ChooseServer, and the Join button
 * uses the same call before it starts the client. At most one field is edited at a time, and while
 * that lasts the buttons are disabled and a blocker covers the page.
 */
#include "interface/menus/GUIMultiplayerJoin.h"

#include <charconv>

#include "content/ids/SoundKinds.h"
#include "content/localization/Language.h"
#include "content/localization/TextNumbers.h"
#include "framework/platform/sessions/MPSessionManager.h"
#include "game/state/Multiplayer.h"
#include "game/state/Netplay.h"
#include "interface/layouts/MultiplayerJoin_Layout.h"
#include "interface/menus/GUIMultiplayerLobby.h"
#include "interface/menus/creation/FormFields.h"
#include "interface/overlays/ScreenKeys.h"
#include "interface/overlays/TextInput.h"

namespace sod {

using namespace Menus;

int GUIMultiplayerJoin::ParsePort(const std::string& text) {
    constexpr int kLastPort = 65535;
    int port = 0;
    const char* const end = text.data() + text.size();
    // The whole text must be a number: "7777x" stops before its end, and an empty text or a
    // leading space fails at once. "70000" parses but lies beyond the last port. Each of these
    // gives the default port.
    const auto [parsed, error] = std::from_chars(text.data(), end, port);
    return error == std::errc() && parsed == end && port >= 1 && port <= kLastPort ? port : defaultPort;
}

void GUIMultiplayerJoin::Draw() {
    MultiplayerJoin_Layout& layout = *MultiplayerJoin_Layout::Instance;
    RestartBatch();
    TakeFocus(_controllerInput);
    GUIPanel::Draw(layout.Backing);
    GUIPanel::Draw(layout.MenuDivider);
    GUIStringButton::DrawButton(layout.Title, Language::GetTextValue("Mobile.MultiplayerOnlineTitle"), TitleScale);
    DrawMainButtons();
    // The field that is being typed into lies over the other.
    const Field onTop = _editing.value_or(ServerPort);
    DrawField(onTop == ServerIP ? ServerPort : ServerIP);
    DrawField(onTop);
}

void GUIMultiplayerJoin::DrawMainButtons() {
    MultiplayerJoin_Layout& layout = *MultiplayerJoin_Layout::Instance;
    if (DrawActionButton(UIAction(LinkedControlType::Action4), layout.Join, Language::GetTextValue("Mobile.Join"),
                         joinButtonScale, IsTyping() || Main::getIP.empty() || Main::getPort.empty())) {
        SoundEngine::PlaySound(SoundID::MenuOpen);
        Join();
    }
    if ((DrawActionButton(UIAction(LinkedControlType::Action2), layout.Back, Language::GetTextValue(MenuText::Back),
                          backButtonScale, IsTyping()) ||
         EscapeReleased()) &&
        !IsTyping()) {
        Back();
    }
}

void GUIMultiplayerJoin::Join() {
    Main::autoPass = false;
    // A refused address leaves the page open, before any session or client has been started.
    if (!Netplay::ChooseServer(Main::getIP, ParsePort(Main::getPort))) {
        return;
    }
    Deref(MPSessionManager::Instance).BeginJoining(Main::getIP, Netplay::ListenPort);
    Main::LocalModeServer = false;
    Main::StartClientGameplay();
}

void GUIMultiplayerJoin::DrawField(Field field) {
    MultiplayerJoin_Layout& page = *MultiplayerJoin_Layout::Instance;
    const bool isAddress = field == ServerIP;
    const TextField box = isAddress ? TextField{page.ServerIPButton, page.ServerIPTitle, page.ServerIPEdit,
                                                page.Greyout, "Mobile.ServerIP"}
                                    : TextField{page.ServerPortButton, page.ServerPortTitle, page.ServerPortEdit,
                                                page.Greyout, "Mobile.ServerPort"};
    // Lifted for the field's own input and set again at the end, so that it covers the buttons in
    // the next pass.
    _optionsBlocker.SetActive(false);
    const bool clicked = box.DrawButton(isAddress ? Main::getIP : Main::getPort,
                                        isAddress ? "Mobile.EnterServerIP" : "Mobile.EnterServerPort",
                                        _editing == field, _fieldScales[field]);
    box.DrawTitle();
    box.AddHintWhenOver();
    if (_editing == field) {
        const TextField::Outcome outcome = box.Edit(_typed, clicked, 0);
        if (outcome == TextField::Outcome::Confirmed) {
            const std::string text = Trimmed(_typed);
            // The field that is not being edited keeps its present value. A port that cannot be
            // read becomes the default here already.
            Netplay::ChooseServer(isAddress ? text : Main::getIP, ParsePort(isAddress ? Main::getPort : text));
        }
        if (outcome != TextField::Outcome::Typing) {
            SoundEngine::PlaySound(SoundID::MenuTick);
            CloseField();
        }
    } else if (clicked && !IsTyping()) {
        // The blocker is lifted for both fields, so the check for typing is what keeps a click on
        // the other field from switching the edit halfway.
        SoundEngine::PlaySound(SoundID::MenuOpen);
        EnterField(field);
    }
    _optionsBlocker.SetActive(true);
}

void GUIMultiplayerJoin::EnterField(Field field) {
    Main::clrInput();
    _editing = field;
    ScreenKeys::ExpectAddress();
    const std::string& known = field == ServerPort ? Main::getPort : Main::getIP;
    // The default address is not offered for editing; the player starts with an empty box instead
    // of having to delete it.
    _typed = field == ServerIP && known == Main::defaultIP ? "" : known;
    _optionsBlocker.Register([](Vector2) { return true; });
    // Puts the pad's focus on the field being edited, so it is still there when the edit closes.
    _controllerInput.selectionIndex =
        field == ServerIP ? GUIControllerTwoFieldForm::FirstField : GUIControllerTwoFieldForm::SecondField;
}

// Undoes EnterField. Without the Unregister the blocker would go on covering the page.
void GUIMultiplayerJoin::CloseField() {
    Main::CloseKeyboard();
    _editing.reset();
    _optionsBlocker.Unregister();
}

void GUIMultiplayerJoin::Back() {
    // The lobby stopped searching when it opened this page, so it is started again, on the tab the
    // player came from.
    Gui().GUIMultiplayerLobby->StartupDedicated();
    GoTo(MenuModes::Lobby, SoundID::MenuClose);
}

} // namespace sod
