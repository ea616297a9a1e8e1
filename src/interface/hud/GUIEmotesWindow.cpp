/*
 * Shows a window of emotes by category and sends the one picked. SetDisplayingEmotes opens and
 * closes it, and registers or releases the interceptor that claims its area. SetCategory fills
 * _emoteEntries, and the grid, EmoteDraw and the choice made in Draw all use indices into that
 * list. Draw needs an open window, since it uses the interceptor: it runs the grid, the category
 * buttons and the close controls, and only then sends a pick and closes.
 */
#include "interface/hud/GUIEmotesWindow.h"

#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "content/ids/EmoteID.h"
#include "content/ids/IdNames.h"
#include "content/ids/SoundKinds.h"
#include "framework/content/ContentManager.h"
#include "framework/graphics/SpriteBatch.h"
#include "game/audio/SoundEngine.h"
#include "game/chat/ChatHelper.h"
#include "game/chat/EmoteBubble.h"
#include "game/entities/NPC.h"
#include "game/events/SiegeEvent.h"
#include "game/state/Drawing.h"
#include "game/state/Palette.h"
#include "game/state/WorldModes.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/hud/GUIMultiplayerChat.h"
#include "interface/input/keyboard/GUIKeyboardMappings.h"
#include "interface/layouts/MultiplayerChat_Layout.h"
#include "interface/menus/GUISettings.h"
#include "interface/menus/GUISettingsPauseMenu.h"
#include "interface/menus/MenuControls.h"
#include "interface/navigation/pages/GUIControllerChat.h"
#include "interface/pages/PageContext.h"
#include "interface/widgets/GUIDraggableItemGrid.h"
#include "interface/widgets/GUIPanel.h"
#include "interface/widgets/GUIStringButton.h"

namespace sod {
namespace {

using namespace Page;
using namespace EmoteID;
using Language::GetTextValue;
using Layout = MultiplayerChat_Layout;

// The counter in Draw runs from 0 to 19. GetFrame shows an emote's first picture for 0 to 9 and
// its second for 10 to 19.
constexpr int kAnimationFrames = 20;

// The order in these lists is the order of the cells in the grid.
constexpr int kGeneral[] = {
    EmotionLove, EmotionAnger, EmotionCry, EmotionAlert, EmoteLaugh,   EmoteHappiness, EmoteEating,   EmoteFear,
    EmoteAnger,  EmoteSadness, EmoteWink,  EmoteScowl,   EmoteSilly,   EmoteNote,      EmoteConfused, EmoteKiss,
    EmoteSleep,  EmoteRun,     EmoteKick,  EmoteFight,   DebuffPoison, DebuffBurn,     DebuffSilence, DebuffCurse,
    MiscTree,    MiscFire,     Peckish,    Hungry,       Starving,
};
constexpr int kHandGame[] = {RPSScissors, RPSRock, RPSPaper, RPSWinScissors, RPSWinRock, RPSWinPaper};
constexpr int kItems[] = {
    ItemRing,     ItemLifePotion, ItemManaPotion, ItemSoup,        ItemCookedFish, ItemBeer,
    ItemAle,      ItemSword,      ItemFishingRod, ItemBugNet,      ItemDynamite,   ItemMinishark,
    ItemCog,      ItemTombstone,  ItemGoldpile,   ItemDiamondRing, ItemPickaxe,    ItemDefenderMedal,
    PartyPresent, PartyBalloons,  PartyCake,      PartyHats,       LucyTheAxe,
};
constexpr int kBiomesAndEvents[] = {
    BiomeSky,       BiomeOtherworld, BiomeJungle,    BiomeCrimson,    BiomeCorruption,  BiomeHallow,
    BiomeDesert,    BiomeBeach,      BiomeRocklayer, BiomeLavalayer,  BiomeSnow,        EventBloodmoon,
    EventEclipse,   EventPumpkin,    EventSnow,      EventMeteor,     WeatherRain,      WeatherLightning,
    WeatherRainbow, WeatherSunny,    WeatherCloudy,  WeatherStorming, WeatherSnowstorm,
};
// Follows the run of consecutive resident ids that SetCategory adds in a loop.
constexpr int kLaterResidents[] = {TownBartender, TownGolfer, TownBestiaryGirl, TownBestiaryGirlFox, TownPrincess};
// Offered from the start. SetCategory adds four more that have to be earned.
constexpr int kCritters[] = {CritterBee,    CritterSlime, CritterZombie, CritterBunny,    CritterButterfly,
                             CritterSpider, CritterBird,  CritterMouse,  CritterGoldfish, CritterSkeleton};

/// An emote that has to be earned.
struct Trophy {
    int emote;
    // Read when the list is built, so a victory while the window is open shows only after a
    // category is set again.
    bool earned;
};

// What is not earned leaves no gap: if the first and third of three are earned, they get
// neighbouring cells.
void AddEarned(List<int>& entries, std::initializer_list<Trophy> trophies) {
    for (const Trophy& trophy : trophies) {
        if (trophy.earned) {
            entries.Add(trophy.emote);
        }
    }
}

// Two of the bosses share the flag downedBoss2, so their emotes appear together, whichever of them
// was beaten.
void AddBosses(List<int>& entries) {
    AddEarned(entries, {{BossEoC, NPC::downedBoss1},
                        {BossEoW, NPC::downedBoss2},
                        {BossBoC, NPC::downedBoss2},
                        {BossKingSlime, NPC::downedSlimeKing},
                        {BossQueenBee, NPC::downedQueenBee},
                        {BossSkeletron, NPC::downedBoss3},
                        {BossWoF, Main::hardMode},
                        {BossQueenSlime, NPC::downedQueenSlime},
                        {BossDestroyer, NPC::downedMechBoss1},
                        {BossZirarozodUdore, NPC::downedMechBoss3},
                        {BossTwins, NPC::downedMechBoss2},
                        {BossDezazudi, NPC::downedPlantBoss},
                        {BossGolem, NPC::downedGolemBoss},
                        {BossFishron, NPC::downedFishron},
                        {BossEmpressOfLight, NPC::downedEmpressOfLight},
                        {BossCultist, NPC::downedAncientCultist},
                        {BossMoonmoon, NPC::downedMoonlord},
                        {BossMourningWood, NPC::downedHalloweenTree},
                        {BossDurezozu, NPC::downedHalloweenKing},
                        {BossEverscream, NPC::downedChristmasTree},
                        {BossIceQueen, NPC::downedChristmasIceQueen},
                        {BossSantank, NPC::downedChristmasSantank},
                        {BossPirateship, NPC::downedPirates},
                        {BossMartianship, NPC::downedMartians},
                        {EventOldOnesArmy, SiegeEvent::DownedInvasionAnyDifficulty()},
                        {BossRuruzediv, NPC::downedRuruzediv}});
}

// Appends without clearing, so several sources can make up one category. SetCategory empties the
// list beforehand.
void AddAll(List<int>& entries, std::span<const int> emotes) {
    for (const int emote : emotes) {
        entries.Add(emote);
    }
}

struct CategoryLook {
    // A pointer to a member lets the table be constant while the button is read from the layout
    // instance in use at the time of drawing.
    TransactionButton_Layout Layout::* button;
    // A key for GetTextValue, not the text itself.
    const char* title;
};

/// By `GUIEmotesWindow::Category`.
constexpr CategoryLook kCategories[] = {
    {&Layout::EmotesGeneral, "Mobile.ToggleEmotes"},
    {&Layout::EmotesRPS, "UI.EmoteCategoryRPS"},
    {&Layout::EmotesItems, "UI.EmoteCategoryItems"},
    {&Layout::EmotesBiomesAndEvents, "UI.EmoteCategoryBiomesAndEvents"},
    {&Layout::EmotesTownNPCs, "UI.EmoteCategoryTownNPCs"},
    {&Layout::EmotesCritters, "UI.EmoteCategoryCritters"},
    {&Layout::EmotesBosses, "UI.EmoteCategoryBosses"},
};

void SendEmote(int emote) {
    // The line is a slash and the localized name of the emote, printed in yellow. Only the next
    // call makes the bubble.
    Main::NewText("/" + GetTextValue("EmojiName." + EmoteID::Search().GetName(emote)), 255, 255, 0);
    EmoteBubble::MakeLocalPlayerEmote(emote);
}

} // namespace

// Must run before the first Draw, because GetFrame reads the size of the emote sheet.
void GUIEmotesWindow::LoadContent(ContentManager& content) {
    _emoteTexture = content.Load<Texture2D>("Images/Extra_48");
    _emoteTextureBorder = content.Load<Texture2D>("Images/UI/EmoteBubbleBorder");
}

void GUIEmotesWindow::SetDisplayingEmotes(bool displaying) {
    // Without this, opening twice would register a second interceptor and lose hold of the first.
    if (_displayingEmotes == displaying) {
        return;
    }
    if (displaying) {
        // The flag is still false here, so if this were to ask the emote window to close as well,
        // the request would return at once.
        Gui().CloseDialoguesAndPopups();
        _displayingEmotes = true;
        // Draw compares this with the current frame, so the release that opened the window cannot
        // also pick an emote.
        _openedFrame = XNAEmberRunner::_frame;
        // The callback holds a pointer to this window, so the interceptor must be unregistered
        // before the window is destroyed.
        PickingInterceptor = GUIInputRegionManager::Instance->RegisterPickingInterceptor(
            [this](Vector2 position) { return IsOver(position); });
        PickingInterceptor->Active = true;
        SetCategory(General);
        return;
    }

    _displayingEmotes = false;
    if (PickingInterceptor) {
        // The exchange empties the member first, so it no longer refers to the interceptor while
        // that is being released.
        GUIInputRegionManager::Instance->UnregisterPickingInterceptor(std::exchange(PickingInterceptor, nullptr));
        // With touch options on display the chat stays open when the emotes are closed.
        if (!Icons().DisplayTouchOptions()) {
            Gui().GUIMultiplayerChat->CloseChat();
        }
    }
}

// Rebuilds the list from nothing, so indices taken from the former category lose their meaning.
void GUIEmotesWindow::SetCategory(int category) {
    Navigators().Chat->Activate();
    CurrentSelection = category;
    _emoteEntries.Clear();
    switch (category) {
    case General:
        return AddAll(_emoteEntries, kGeneral);
    case RPS:
        return AddAll(_emoteEntries, kHandGame);
    case Items:
        return AddAll(_emoteEntries, kItems);
    case BiomesAndEvents:
        return AddAll(_emoteEntries, kBiomesAndEvents);
    case TownNPCs:
        // Relies on the resident ids from TownMerchant to TownTaxCollector being consecutive. Both
        // ends are included.
        for (int emote = TownMerchant; emote <= TownTaxCollector; emote++) {
            _emoteEntries.Add(emote);
        }
        return AddAll(_emoteEntries, kLaterResidents);
    case Critters:
        AddAll(_emoteEntries, kCritters);
        // The flags are read anew each time the category is chosen.
        return AddEarned(_emoteEntries, {{CritterGoblin, NPC::downedGoblins},
                                         {CritterSnowman, NPC::downedFrost},
                                         {CritterPirate, NPC::downedPirates},
                                         {CritterMartian, NPC::downedMartians}});
    // Bosses end up here, and so would a category without a case of its own. A new one needs a
    // case here and a row in kCategories.
    default:
        return AddBosses(_emoteEntries);
    }
}

// The interceptor asks this too, so the window claims no input while it is closed or a menu covers
// it.
bool GUIEmotesWindow::IsOver(Vector2 position) const {
    return _displayingEmotes && !MenuCoversPages() &&
           GUIPanel::IsCursorOver(position, Layout::EmotesWindowInstance().EmotesGridBacking);
}

void GUIEmotesWindow::Draw() {
    _frameCounter = (_frameCounter + 1) % kAnimationFrames;
    // Using an emote closes the window, and lets go of the interceptor.
    const GUIInputRegionManager::Interceptor interceptor = PickingInterceptor;
    // Switched off so that the interceptor does not keep input from the window's own controls. The
    // former value returns at the end of Draw, through the local copy, since closing the window
    // empties the member.
    const ScopedValue ownControls(interceptor->Active, false);
    // Expects the caller's batch to be open, and leaves a new one open in its place. What was
    // drawn before is flushed first, so the window lies on top of it.
    Main::spriteBatch->End();
    Main::FlushBatches();
    Main::spriteBatch->Begin(SpriteSortMode::Deferred, false, false);

    Layout& layout = Layout::EmotesWindowInstance();
    GUIPanel::Draw(layout.EmotesGridBacking);
    GUIPanel::RegisterPickingRegion(layout.EmotesGridBacking);
    ControlAnchor::SetGridItemRegion(GUIPanel::Region(layout.EmotesGridBacking));
    // Cleared each frame, so no cell stays highlighted after the pointer has left the grid.
    emoteOver = -1;
    int used = -1;
    GUIDraggableItemGrid::Draw(
        layout.EmotesGrid, UniformScale(layout.EmoteScale),
        [&](int index) {
            emoteOver = index;
            // A release counts as a pick only if it does not end a scroll and does not belong to
            // the frame in which the window opened.
            const bool chosen = JustReleased() && emoteScrollDragging != GUIDraggableItemGrid::kDragging &&
                                _openedFrame != XNAEmberRunner::_frame;
            // Keeps an index chosen earlier in the same pass if the callback runs again for
            // another cell.
            used = chosen ? index : used;
        },
        [this](const ItemGrid_Layout&, int index, Vector2 position, float scale) { EmoteDraw(index, position, scale); },
        _emoteEntries.Count(), emoteScrollOffset, emoteScrollMomentum, emoteScrollDragging, emoteDragOffset,
        TextureAssets::InventoryBack7.Value(), false, false);
    ControlAnchor::SetGridItemRegion(GUIPanel::Region(layout.EmotesGridBacking));
    DrawCategories();

    const bool closed = GUITransactionButton::Draw(layout.EmotesClose, nullptr, GetTextValue("Mobile.ControlsFocusUI"),
                                                   false, EmotesCloseScale, false, PadActive()) == InputState::Clicked;
    const bool escaped = Menus::EscapeReleased();
    if (escaped) {
        // Uses up the key, so that the press that closes this window is not acted on again
        // elsewhere.
        Gui().GUIKeyboardMappings->DisableEscapeKeyUsage();
    }
    // Without a pick the index is -1, which the range test also rejects.
    if (_emoteEntries.IndexInRange(used)) {
        SendEmote(_emoteEntries[used]);
    }
    // Closing is left to the end, because the drawing above still works with the open window.
    if (closed || escaped || _emoteEntries.IndexInRange(used)) {
        SetDisplayingEmotes(false);
    }
}

void GUIEmotesWindow::DrawCategories() {
    GUIControllerNavigationController& navigation = *Gui().GUIControllerNavigationController;
    if (Focus() == Navigators().Chat.get()) {
        Offer(ActionSource::MainMenu, navigation.NextPage, GetTextValue("Mobile.ControlsPageNext"));
        Offer(ActionSource::MainMenu, navigation.PreviousPage, GetTextValue("Mobile.ControlsPagePrevious"));
        // The two results are subtracted as numbers: next gives 1, previous gives -1, and both at
        // once cancel out.
        if (const int step = navigation.NextPagePressed() - navigation.PreviousPagePressed(); step != 0) {
            Tick();
            Navigators().Chat->selectedControl = GUIControllerChat::Element;
            // Adding the count keeps the remainder from going negative. With 7 categories, a step
            // back from 0 gives 6 % 7 = 6, and a step on from 6 gives 14 % 7 = 0.
            SetCategory((CurrentSelection + step + CategoryCount) % CategoryCount);
        }
    }

    const Layout& layout = Layout::EmotesWindowInstance();
    for (int category = 0; category < CategoryCount; category++) {
        if (GUITransactionButton::Draw(layout.*kCategories[category].button, nullptr, "", false,
                                       _categoryScales[category], category == CurrentSelection,
                                       PadActive()) == InputState::Clicked) {
            SoundEngine::PlaySound(SoundID::MenuOpen);
            // Changes CurrentSelection in the middle of the loop, so buttons already drawn show
            // the new choice only in the next frame.
            SetCategory(category);
        }
    }
    // Read after the loop, so the button region and the title already belong to a category clicked
    // in this frame.
    const TransactionButton_Layout& current = layout.*kCategories[CurrentSelection].button;
    GUITransactionButton::LoadButtonRegion(current, current.Scale);
    GUIStringButton::DrawButton(layout.EmotesTitle, GetTextValue(kCategories[CurrentSelection].title), TitleScale);
    GUIPanel::Draw(layout.EmotesMenuDivider);
    GUIPanel::Draw(layout.EmotesMenuDivider2);
}

// An emote takes two neighbouring columns, one for each half of the animation, and the emotes
// begin in row 1. If a row held 4 emotes, emote 6 in its second half would be at column 6 % 4 * 2
// + 1 = 5 and row 6 / 4 + 1 = 2.
Rectangle GUIEmotesWindow::GetFrame(int emote) const {
    const int second = _frameCounter >= kAnimationFrames / 2 ? 1 : 0;
    return Utils::Frame(*_emoteTexture, EmoteBubble::EMOTE_SHEET_HORIZONTAL_FRAMES,
                        EmoteBubble::EMOTE_SHEET_VERTICAL_FRAMES,
                        emote % EmoteBubble::EMOTE_SHEET_EMOTES_PER_ROW * 2 + second,
                        emote / EmoteBubble::EMOTE_SHEET_EMOTES_PER_ROW + 1);
}

void GUIEmotesWindow::EmoteDraw(int index, Vector2 position, float scale) const {
    // A cell beyond the end of the list stays empty, without even a plate.
    if (!_emoteEntries.IndexInRange(index)) {
        return;
    }

    SpriteBatch& batch = *Main::spriteBatch;
    const bool hovered = index == emoteOver;
    const Vector2 slotSize = Utils::Size(TextureAssets::InventoryBack);
    LayoutCalculator::DrawPlate(
        batch, position, scale,
        (hovered ? TextureAssets::InventoryBackHighlight7 : TextureAssets::InventoryBack7).Value(),
        Color(200, 200, 200, 200));
    // The extra highlight marks the selection of the gamepad. With a pointer, the brighter plate
    // has to do.
    if (hovered && PadActive()) {
        LayoutCalculator::DrawPlate(batch, position, scale, TextureAssets::InventoryHighlight.Value());
    }

    const Layout& layout = Layout::EmotesWindowInstance();
    // The slot size is halved in whole numbers and then scaled, so a slot of 52 at a scale of 0.5
    // puts the centre 13 from the corner, before the layout's offset.
    const Vector2 centre =
        position + Vector2(ToInt(slotSize.X) / 2, ToInt(slotSize.Y) / 2) * scale + layout.EmoteIconOffset;
    const Rectangle picture = GetFrame(_emoteEntries[index]);
    // The empty bubble is the second cell of row 0, the row that GetFrame skips. It takes the size
    // of the picture, so both can share one origin.
    const Rectangle bubble(_emoteTexture->Width / EmoteBubble::EMOTE_SHEET_HORIZONTAL_FRAMES, 0, picture.Width,
                           picture.Height);
    const Vector2 origin = picture.Size() / 2;
    // The order makes the layers: the bubble, then the emote, then the border over both.
    batch.Draw(_emoteTexture, centre, bubble, Color::White, 0, origin, layout.EmoteIconScale);
    batch.Draw(_emoteTexture, centre, picture, Color::White, 0, origin, layout.EmoteIconScale);
    // The border is drawn whole from the origin of the picture, moved 2 units up and left. That
    // shift does not grow with the icon scale.
    batch.Draw(_emoteTextureBorder, centre - Vector2(2, 2), std::nullopt,
               hovered ? Main::OurFavoriteColor : Color::Black, 0, origin, layout.EmoteIconScale);
}

} // namespace sod
