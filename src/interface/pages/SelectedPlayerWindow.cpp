// The team page's closer look at one player.
#include "content/assets/TextureAssets.h"
#include "content/ids/SoundKinds.h"
#include "content/localization/Language.h"
#include "content/localization/TextNumbers.h"
#include "framework/graphics/SpriteBatchItem.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/PlayerPool.h"
#include "game/state/Drawing.h"
#include "interface/core/InterfaceProfile_Layout.h"
#include "interface/core/InterfaceStyles_Layout.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/hud/HudContext.h"
#include "interface/layouts/PVPIcons_Layout.h"
#include "interface/menus/saves/CharacterPreview.h"
#include "interface/pages/GUIPVPIcons.h"
#include "interface/pages/PageContext.h"
#include "interface/pages/TeamSigns.h"
#include "interface/widgets/GUIButton.h"
#include "interface/widgets/GUIPanel.h"
#include "interface/widgets/GUIString.h"

namespace sod {
namespace {

using namespace Page;

PVPIcons_Layout& Layout() {
    return PVPIcons_Layout::Instance();
}

} // namespace

// `SelectedPlayer` must be a valid index whenever the window is drawn, since it is used here
// without a test for "nobody selected".
Player& GUIPVPIcons::OverlayPlayer() const {
    return Main::player[SelectedPlayer];
}

// Draws from back to front: panels first, then portrait, team, vitals and name, and the buttons
// last. The buttons can clear the flag that shows this window, yet the rest of this frame's
// drawing still runs.
void GUIPVPIcons::DrawSelectedPlayer() {
    const PVPIcons_Layout& layout = Layout();
    Player& player = OverlayPlayer();
    const Player& me = Main::LocalPlayer();
    // Team 0 is never shared: two players who both have team 0 give false, while two on team 1
    // give true.
    const bool sameTeam = me.team >= 1 && me.team == player.team;

    Hud::DrawInOrder();
    Undim();
    const Rectangle window = GUIPanel::Region(layout.SelectedPlayerBacking);
    ControlAnchor::SetGridItemRegion(window);
    GUIInputRegionManager::Instance->RegisterInputRegion(window);
    EnsureInterceptor();
    // The interceptor stays off while the window's own controls are drawn and goes back on in the
    // last statement. An early return in between would leave it off.
    pickingInterceptor->Active = false;

    for (const Panel_Layout* panel :
         {&layout.SelectedPlayerBacking, &layout.SelectedPlayerDivider, &layout.SelectedPlayerDivider2}) {
        GUIPanel::Draw(*panel);
    }
    DrawPortrait(player);

    const TeamSign flag = TeamSign::Flag(player.team);
    GUITransactionButton::Draw(layout.SelectedPlayerTeam, flag.sheet, flag.frame, "", false, SelectedplayerScale,
                               std::nullopt, false, false, false, true);
    GUIString::Draw(layout.SelectedPlayerTeamName, TeamSign::Name(player.team));
    // Your own numbers are known even when you have no team.
    DrawVitals(player, sameTeam || &player == &me);
    GUIString::Draw(layout.SelectedPlayerName, player.name);
    GUIPanel::Draw(layout.SelectedPlayerNameDivider);
    DrawOverlayButtons(player, sameTeam);
    pickingInterceptor->Active = true;
}

void GUIPVPIcons::DrawPortrait(Player& player) const {
    const PVPIcons_Layout& layout = Layout();
    const Panel_Layout& place = layout.SelectedPlayerImagePosition;
    GUIPanel::Draw(place);
    // The flag holds until this function returns, so everything drawn below sees the game as being
    // in the menu.
    const ScopedValue asInMenu(Main::gameMenu(), true);
    // Each push needs its pop. Otherwise the clip region would still apply to the controls drawn
    // after the portrait.
    SpriteBatchItem::PushClippedImageRegion(GUIPanel::Region(layout.SelectedPlayerImageClipRegion), *Main::spriteBatch);
    CharacterPreview::DrawPlayerUI(
        player, LayoutCalculator::GetAnchoredPosition(place) + layout.SelectedPlayerImageDrawOffset, place.Size);
    SpriteBatchItem::PopClippedImageRegion();
    Hud::DrawInOrder();
}

// For a player whose numbers are not known, the placeholder replaces both value and unit. `unit`
// is a localization key, while `unknown` is shown as it stands.
void GUIPVPIcons::DrawVitals(const Player& player, bool known) const {
    const PVPIcons_Layout& layout = Layout();
    const auto draw = [known](const Panel_Layout& backing, const Button_Layout& icon, Texture2D* picture,
                              const String_Layout& place, int value, const char* unit, const char* unknown) {
        GUIPanel::Draw(backing);
        GUIString::Draw(place, known ? fmt::format("{}{}", value, Language::GetTextValue(unit)) : unknown);
        GUIButton::Draw(icon, picture);
    };
    draw(layout.SelectedPlayerHealthBacking, layout.SelectedPlayerHealthIcon, TextureAssets::Heart.Value(),
         layout.SelectedPlayerHealth, player.statLifeMax, "GameUI.PlayerLifeMax", "?");
    draw(layout.SelectedPlayerManaBacking, layout.SelectedPlayerManaIcon, TextureAssets::Mana.Value(),
         layout.SelectedPlayerMana, player.statManaMax, "GameUI.PlayerManaMax", " ?");
}

// The buttons are drawn and answered in one pass, each acting in the frame of its click. Only the
// close button has a controller action of its own.
void GUIPVPIcons::DrawOverlayButtons(Player& player, bool sameTeam) {
    PVPIcons_Layout& layout = Layout();
    Player& me = Main::LocalPlayer();
    const auto clicked = [this](TransactionButton_Layout& button, ControllerActionButton* action, const char* key,
                                bool disabled) {
        return GUITransactionButton::DrawWithBanner(ActionSource::InterfaceLeft, action, button, nullptr,
                                                    Language::GetTextValue(key), disabled, SelectedplayerScale, false,
                                                    HasFocus(), false, false, true) == InputState::Clicked;
    };
    if (clicked(layout.SelectedPlayerMap, nullptr, "Mobile.MPInfoLocateMap", !sameTeam)) {
        ShowOnMap(player);
    }
    // Teleporting needs another player, a shared team and a potion. The potion is looked for in
    // every frame, so the button goes dead as soon as the last one is gone.
    const bool reachable = &player != &me && sameTeam && me.HasUnityPotion();
    if (clicked(layout.SelectedPlayerTeleport, nullptr, "Mobile.Teleport", !reachable)) {
        // Taking the local player's height off the other's bottom edge sets both on the same
        // floor: a bottom at 800 and a height of 42 give 758.
        me.UnityTeleport(player.BottomLeft() - Vector2(0, ToFloat(me.height)));
        me.TakeUnityPotion();
        // Teleporting closes the team grid as well as this window, unlike the close button, which
        // returns to the grid.
        TeamGridActive = DrawSelectedPlayerOverlay = false;
    }
    if (clicked(layout.SelectedPlayerClose, BackAction(), InterfaceText::Close, false)) {
        DrawSelectedPlayerOverlay = false;
    }
}

// Shuts what is open around the window before raising the full-screen map: the active style, the
// inventory, the page icons and any talk with an NPC.
void GUIPVPIcons::ShowOnMap(const Player& player) {
    constexpr float kOpeningScale = 2.5f;
    SoundEngine::PlaySound(SoundID::MenuOpen);
    Deref(InterfaceStyles_Layout::Active()).Close(false);
    Main::playerInventory() = false;
    Icons().Close(true);
    Main::LocalPlayer().talkNPC = -1;
    Main::npcChatCornerItem() = 0;
    SoundEngine::PlaySound(SoundID::MenuOpen);
    Main::mapFullscreenScale() = kOpeningScale;
    Main::mapFullscreen() = true;
    Mappings().UpdateUIInteractionOverloads(GUIControllerMappings::InteractionOverloadState::Map);
    Main::resetMapFull() = true;
    // This goes with the reset flag above. Without it, the index from an earlier use would still
    // be there when the map resets.
    Main::resetMapFullCharacter() = player.whoAmI;
    Main::buffString.clear();
    DrawSelectedPlayerOverlay = false;
}

} // namespace sod
