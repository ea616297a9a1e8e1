/*
 * Checks how the multiplayer menus read typed ports and addresses, place name plates, shorten
 * names and order recent servers. Parsing and placement are called directly, and measuring text
 * needs a GUI stage. The lobby needs a booted game, because its list takes up changed favourites
 * when a frame is stepped.
 */
#include "game/state/Multiplayer.h"
#include "game/state/Netplay.h"
#include "interface/layouts/MultiplayerLobby_Layout.h"
#include "interface/menus/GUIMultiplayerJoin.h"
#include "interface/menus/GUIMultiplayerLobby.h"
#include "interface/menus/MenuControls.h"
#include "interface/overlays/ClosePlayersOverlay.h"
#include "support/BootedGame.h"
#include "support/GuiStage.h"

#include "game/state/LocalUserGameState.h"
#include "game/state/Menu.h"
#include "interface/core/GUIInstance.h"

namespace sod {
namespace {

TEST(GUIMultiplayerJoinTest, OnlyAPortIsAPort) {
    // The whole text must be a number from 1 to 65535, otherwise the default 7777 stands; "80x" is
    // not read as 80.
    const std::pair<const char*, int> cases[] = {{"1", 1},     {"65535", 65535}, {"0", 7777}, {"65536", 7777},
                                                 {"-1", 7777}, {"abc", 7777},    {"", 7777},  {"80x", 7777}};
    for (const auto& [typed, port] : cases) {
        EXPECT_EQ(GUIMultiplayerJoin::ParsePort(typed), port) << typed;
    }
}

TEST(GUIMultiplayerJoinTest, AnAddressMayEndInItsPort) {
    // With several colons the text is an IPv6 address and is kept whole, so "2001:db8::7" has no
    // port 7. Brackets allow a port after it: "[::1]:7778" gives "::1" and 7778. Where no valid
    // port follows a single colon, as in "friend:0", the full text stays the host and the default
    // port is used.
    const struct {
        const char* typed;
        const char* host;
        int port;
    } cases[] = {{"203.0.113.7", "203.0.113.7", 7777},
                 {"203.0.113.7:7778", "203.0.113.7", 7778},
                 {"play.example.org:80", "play.example.org", 80},
                 {"2001:db8::7", "2001:db8::7", 7777},
                 {"[2001:db8::7]", "2001:db8::7", 7777},
                 {"[::1]:7778", "::1", 7778},
                 {"friend:soon", "friend:soon", 7777},
                 {"friend:0", "friend:0", 7777}};
    for (const auto& [typed, host, port] : cases) {
        // The result lands in static fields, so it has to be checked before the next address is
        // chosen.
        EXPECT_TRUE(Netplay::ChooseServer(typed, 7777));
        EXPECT_EQ(Netplay::ServerIPText, host) << typed;
        EXPECT_EQ(Netplay::ListenPort, port) << typed;
    }
}

TEST(NamePlateTest, IsOverANearHeadAndElseOnACircle) {
    const Vector2 name(100, 20);
    const Point screen(1280, 720);
    const NamePlate near = NamePlate::Place({640, 200}, name, screen, 1);
    EXPECT_FALSE(near.isPinned);
    // Centred over the head, 640 - 100 / 2 = 590, with its top the height of 20 and a gap of 2
    // above 200.
    EXPECT_EQ(near.position, Vector2(590, 178));
    // The head is on the screen, but a plate from 1220 to 1320 would cross the right edge at 1280.
    EXPECT_TRUE(NamePlate::Place({1270, 300}, name, screen, 1).isPinned);

    const NamePlate above = NamePlate::Place({640, -500}, name, screen, 1);
    EXPECT_TRUE(above.isPinned);
    // The plate's middle is at 90 + 10 = 100, which is 260 above the middle of the screen at 360.
    EXPECT_EQ(above.position, Vector2(590, 90));
    // So far from the middle of this small screen, at 125, the plate would be outside; it stops at
    // the edge.
    EXPECT_EQ(NamePlate::Place({-5000, 360}, name, {250, 250}, 1).position.X, 0);
}

TEST(GUIMultiplayerLobbyTest, ALongNameIsCutWhereItsCardEnds) {
    const GuiStage stage;
    const String_Layout& layout = MultiplayerLobby_Layout::Instance->ItemName;
    // Exactly the width of the shortened text, which must still fit; one unit less costs another
    // letter.
    const float room = Menus::TextWidth(layout, "Möss...");
    EXPECT_EQ(Menus::ShortenEnd(layout, "Möss Hill", room), "Möss...");
    EXPECT_EQ(Menus::ShortenEnd(layout, "Möss Hill", room - 1), "Mös...");
    // The dots remain even where they do not fit.
    EXPECT_EQ(Menus::ShortenEnd(layout, "Möss Hill", 0), "...");
}

TEST(GUIMultiplayerLobbyTest, FavouritesComeFirstAndKeepTheSelection) {
    BootedGame game;
    for (const int slot : {0, 2, 5, 7}) {
        Main::recentWorld[slot] = fmt::format("World {}", slot);
        Main::recentIP[slot] = "example.org";
        // The port equals the slot, so that it tells below which entry a row shows.
        Main::recentPort[slot] = slot;
        Main::recentFavorite[slot] = slot == 2 || slot == 7;
    }
    GUIMultiplayerLobby& lobby = *GUIInstance::Active->GUIMultiplayerLobby;
    Main::menuMode() = MenuModes::Lobby;
    lobby.StartupDedicated();
    game.Step();
    // Favourites first, and within both halves the order of the slots.
    const int order[] = {2, 7, 0, 5};
    for (int place = 0; place < 4; place++) {
        lobby.SelectedItem = place;
        EXPECT_EQ(lobby.ActiveServer().ServerPort, order[place]);
    }

    // The loop has left the last row selected, port 5. As a favourite it moves up, giving 2, 5, 7,
    // 0, and the selection has to follow from row 3 to row 1.
    Main::recentFavorite[5] = true;
    game.Step();
    EXPECT_EQ(lobby.ActiveServer().ServerPort, 5);
    EXPECT_EQ(lobby.SelectedItem, 1);
}

} // namespace
} // namespace sod
