// The widgets of element pages, all at once. With GALLERY set to a path's beginning, the pictures are saved for looking
// at.
#include "content/assets/AssetInitializer.h"
#include "content/assets/FontAssets.h"
#include "content/assets/TextureAssets.h"
#include "content/ids/ItemID.h"
#include "content/ids/NPCID.h"
#include "engine/graphics/Graphics.h"
#include "engine/sdl/Window.h"
#include "framework/graphics/DrawnText.h"
#include "game/achievements/AchievementInitializer.h"
#include "game/achievements/AchievementManager.h"
#include "game/bestiary/BestiaryUnlocksTracker.h"
#include "game/controls/PlayerInput.h"
#include "game/entities/PlayerPool.h"
#include "game/items/ContentSamples.h"
#include "game/items/samples/NPCSamples.h"
#include "game/npc/loot/ItemDropDatabase.h"
#include "game/state/Drawing.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/View.h"
#include "interface/elements/GroupOptionButton.h"
#include "interface/elements/UIBestiaryEntries.h"
#include "interface/elements/UIBestiaryInfo.h"
#include "interface/elements/UIBestiaryOptionGrids.h"
#include "interface/elements/UIList.h"
#include "interface/elements/UIProgressBar.h"
#include "interface/elements/UISlicedImage.h"
#include "interface/elements/UIText.h"
#include "interface/elements/UserInterface.h"
#include "support/EnglishTexts.h"
#include "support/GuiStage.h"
#include "unwired/interface/elements/CharacterCreationWidgets.h"
#include "unwired/interface/elements/EmoteButton.h"
#include "unwired/interface/elements/UIAchievementsMenu.h"
#include "unwired/interface/elements/UIBestiaryTest.h"
#include "unwired/interface/elements/UIColoredImageButton.h"
#include "unwired/interface/elements/UIColoredSlider.h"
#include "unwired/interface/elements/UIKeybindingListItem.h"
#include "unwired/interface/elements/WorldCreationWidgets.h"

namespace sod {
namespace {

// Position and size in pixels. Being an aggregate, it can be written as {20, 80} or with a width
// and height behind.
struct Place {
    int x;
    int y;
    /// 0 for the widget's own.
    int width = 0;
    int height = 0;
};

// Puts the static filling routine on the page as a widget of its own, with a texture for its tile.
struct TexturedBar : UIElement {
    void DrawSelf(SpriteBatch& spriteBatch) override {
        UIGenProgressBar::DrawFilling(spriteBatch, *_tile.Value(), nullptr, GetDimensions().Position(), 131, 200,
                                      Color::White, Color::Black);
    }

    // Requested when the widget is made, so the asset services must exist by then.
    Asset<Texture2D> _tile = RequestInterfaceTexture("UI/ButtonPlay");
};

class ElementGallery : public testing::Test {
protected:
    // The asset services come before the fonts and textures that are requested through them. A
    // fixed screen of 1280 by 720 at a scale of 1 lets the places in the tests be read as pixels
    // of the picture.
    ElementGallery() {
        LoadEnglish();
        AssetInitializer::CreateAssetServices(stage.game.Probe().Services());
        FontAssets::ItemStack = RequestFont("Fonts/Item_Stack");
        // Pairs each global asset with the name of its picture, so that one loop can fill them.
        // The pointers are needed because the globals themselves are assigned.
        for (const auto& [asset, name] : {std::pair(&TextureAssets::ColorBar, "ColorBar"),
                                          {&TextureAssets::ColorBlip, "ColorBlip"},
                                          {&TextureAssets::ColorSlider, "ColorSlider"},
                                          {&TextureAssets::ColorHighlight, "UI/Slider_Highlight"},
                                          {&TextureAssets::SettingsPanel, "UI/Settings_Panel"}}) {
            *asset = RequestInterfaceTexture(name);
        }
        PlayerInput::_originalScreenWidth = 1280;
        PlayerInput::_originalScreenHeight = 720;
        Main::SetUIScale(1);
        page = std::make_shared<UIState>();
    }

    static Asset<SpriteFont> RequestFont(const char* name) {
        return Asset(ContentManager::Instance->Load<SpriteFont>(name));
    }

    // Makes a widget from the arguments behind the place, positions it and appends it to the page.
    // Place is a plain parameter and not part of the pack, so a braced list can be passed for it.
    // The page shares ownership, so the result may be ignored, or used to set more properties
    // before the page is drawn.
    template <class Widget, class... Arguments>
    std::shared_ptr<Widget> Show(Place place, Arguments&&... arguments) {
        const auto widget = std::make_shared<Widget>(std::forward<Arguments>(arguments)...);
        widget->Left = StyleDimension::FromPixels(ToFloat(place.x));
        widget->Top = StyleDimension::FromPixels(ToFloat(place.y));
        // Width and height are checked separately, so {440, 80, 150} sets a width and keeps the
        // widget's own height.
        if (place.width > 0) {
            widget->Width = StyleDimension::FromPixels(ToFloat(place.width));
        }
        if (place.height > 0) {
            widget->Height = StyleDimension::FromPixels(ToFloat(place.height));
        }
        page->Append(widget);
        return widget;
    }

    /// Gives the words that were drawn.
    std::set<std::string> Draw(const char* name) {
        std::set<std::string> words;
        // Listens for the length of this call. It is declared after the set it fills, so it is
        // destroyed first and the earlier observer is back before the set goes away.
        const ScopedValue observer(DrawnText::Observer,
                                   [&](const DrawnText& text) { words.insert(std::string(text.text)); });
        // Draws whatever page points to now, which lets a test put a whole menu in its place.
        stage.Frame([this] { page->Draw(*Main::spriteBatch); });
        // With GALLERY set to out/a, the page named widgets is saved as out/a-widgets.png. The
        // frame is read after it was drawn, and without the variable nothing is written.
        if (const char* path = std::getenv("GALLERY")) {
            EXPECT_TRUE(engine::WritePng(engine::Graphics::ReadFrame(), fmt::format("{}-{}.png", path, name)));
        }
        return words;
    }

    // First of the members, so the window is there before the stage is built and goes away after
    // the stage and the page.
    const engine::Window window{engine::Window::Kind::Offscreen};
    GuiStage stage;
    std::shared_ptr<UIState> page;
};

TEST_F(ElementGallery, ShowsEveryWidget) {
    Show<UIHeader>({20, 10}, "Widgets");
    Show<UITextPanel>({20, 80}, "A text panel");
    Show<UITextPanel>({200, 80}, "secret")->HideContents = true;
    Show<UISelectableTextPanel>({320, 80}, "Chosen")->IsSelected = [](const auto&) { return true; };
    Show<UITextBox>({440, 80, 150}, "Typed");
    Show<UIIconTextButton>({620, 80}, "With an icon", Color::White, "UI/ButtonPlay");
    // Drawn twice in the same place: first with the widget's own settings, then on top with slice
    // depths of 10 and in white.
    Show<UISlicedImage>({20, 140, 160, 40}, RequestInterfaceTexture("UI/CharCreation/CategoryPanel"));
    const auto sliced =
        Show<UISlicedImage>({20, 140, 160, 40}, RequestInterfaceTexture("UI/CharCreation/CategoryPanel"));
    sliced->SetSliceDepths(10);
    sliced->Color = Color::White;
    Show<UIHorizontalSeparator>({200, 150, 200});
    Show<UIVerticalSeparator>({420, 130, 2, 50});
    const auto categories = RequestInterfaceTexture("UI/Achievement_Categories");
    // The parts of the picture are 32 pixels wide and 34 apart. The first category therefore uses
    // (0, 0) and (0, 34), and the next one starts at x 34. One is switched on and the other left
    // alone, so both looks are drawn.
    Show<UIToggleImage>({440, 140}, categories, Point(32, 32), Point(0, 0), Point(0, 34))->IsOn = true;
    Show<UIToggleImage>({480, 140}, categories, Point(32, 32), Point(34, 0), Point(34, 34));
    // The slider asks for its value through the first function, which gives 0.4 each time. The
    // second ignores what the slider would report.
    Show<UIColoredSlider>({540, 130, 200, 36}, [] { return 0.4f; }, [](float) {});
    Show<UIColoredSliderSimple>({760, 140, 180, 20})->FillPercent = 0.6f;
    Show<UIProgressBar>({960, 140, 180, 20})->SetProgress(1);
    Show<UIColoredImageButton>({20, 200}, RequestInterfaceTexture("UI/CharCreation/ColorEye"))->Selected = true;
    Show<UIColoredImageButton>({80, 200}, RequestInterfaceTexture("UI/CharCreation/ColorSkin"), true);
    Show<GroupOptionButton<int>>({140, 200}, 1)->SetText("Yes", 0.8f, Color::White);
    Show<UIKeybindingSimpleListItem>({220, 200, 240, 30}, [] { return "A simple row"; }, Color(73, 94, 171));
    Show<UIKeybindingToggleListItem>(
        {480, 200, 240, 30}, [] { return "A switch"; }, [] { return true; }, Color(73, 94, 171));
    Show<UICharacterNameButton>({740, 200}, "Name", "Who is it?")->SetContents("Bramble");
    Player& player = Main::LocalPlayer();
    Show<UIDifficultyButton>({1160, 200, 100}, player, "Easy", 0, Color::SeaGreen);
    Show<UIHairStyleButton>({1160, 320}, player, 3)->SkipRenderingContent(1);
    Show<UIWorldCreationPreview>({20, 270})->UpdateOption(1, 2, 1);
    Show<UIGenProgressBar>({240, 260})->SetProgress(0.5f, 0.25f);
    Show<TexturedBar>({900, 280});
    const int emotes[] = {0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14};
    Show<EmotesGroupListItem>({20, 480, 560}, "Emotes", 0, emotes);
    // A widget that fails ends the frame, so the last one must have shown.
    EXPECT_TRUE(Draw("widgets").contains("Emotes"));
}

TEST_F(ElementGallery, AchievementsCanBeFiltered) {
    // The achievements must be registered before the menu is made from them.
    AchievementInitializer::Load();
    const auto menu = std::make_shared<UIAchievementsMenu>();
    page = menu;
    menu->Activate();
    // Completes a condition directly, without picking anything up. The menu was already active, so
    // it is activated again to take the change in.
    Main::Achievements().GetCondition("BENCHED", "ITEM_PICKUP_36")->Complete();
    menu->Activate();
    EXPECT_TRUE(Draw("achievements").contains("Place"));

    // Finds the filter button by its point on the page, so a change to the menu's layout means a
    // new point here. The button is asked for after the first drawing.
    UIElement& collector = *menu->GetElementAt({262, 246});
    collector.LeftClick({.Target = &collector});
    const std::set<std::string> filtered = Draw("achievements-filtered");
    // The second drawing has a word set of its own, so a word missing here was really not drawn.
    // Checking that another word is still there keeps an empty list from passing.
    EXPECT_FALSE(filtered.contains("Place"));
    EXPECT_TRUE(filtered.contains("Room"));
}

class BestiaryGallery : public ElementGallery {
protected:
    // Each step builds on the one before: the samples describe the creatures, the database is
    // filled with them, the drops are merged into its entries, and the sorting numbers are made
    // from the finished contents. The tracker is reset before the kills, so that exactly 50
    // zombies count.
    BestiaryGallery() {
        ContentSamples::Initialize();
        BestiaryDatabaseNPCsPopulator::Populate(database);
        ItemDropDatabase drops;
        drops.Populate();
        database.Merge(drops);
        ContentSamples::RebuildBestiarySortingIDsByBestiaryDatabaseContents(database);
        Main::BestiaryTracker.Reset();
        for (int i = 0; i < 50; i++) {
            Main::BestiaryTracker.Kills.RegisterKill(ContentSamples::NpcsByNetId.at(NPCID::Zombie));
        }
    }
    // Runs before the window and the stage of the base class are destroyed. The texture tables are
    // global and would otherwise keep their pictures beyond the window, and the kills would carry
    // over into the next test.
    ~BestiaryGallery() override {
        TextureAssets::Npc.Fill({});
        TextureAssets::Item.Fill({});
        Main::BestiaryTracker.Reset();
    }

    // Calls the handler directly, without a mouse, so the event has to name its target itself.
    static void Click(UIElement& element) { element.LeftClick({.Target = &element}); }
    // Loads just the picture that is asked for: type 36 gives Item_36.
    static void ShowItem(int type) {
        TextureAssets::Item[type] = RequestInterfaceTexture(fmt::format("Item_{}", type));
    }

    BestiaryDatabase database;
};

TEST_F(BestiaryGallery, PagesThroughTheEntries) {
    // Declared outside the lambda, which writes to it by reference when a button is clicked.
    const BestiaryEntry* clicked = nullptr;
    // An area of 300 by 150 holds eight buttons, the page size that the range texts below count
    // on.
    const auto grid = Show<UIBestiaryEntryGrid>({20, 20, 300, 150}, database.Entries,
                                                [&](UIBestiaryEntryButton& button) { clicked = button.Entry.get(); });
    const int total = database.Entries.Count();
    const std::string first = fmt::format("1-8 ({})", total);
    EXPECT_EQ(grid->GetRangeText(), first);
    // Going back from the first page must change nothing.
    grid->OffsetLibraryByPages(-1);
    EXPECT_EQ(grid->GetRangeText(), first);
    // The last page is a full one.
    grid->OffsetLibraryByPages(total / 8);
    EXPECT_EQ(grid->GetRangeText(), fmt::format("{}-{} ({})", total - 7, total, total));
    // The eighth button of the last page must stand for the last entry of the database.
    Click(*grid->Children()[7]);
    EXPECT_EQ(clicked, database.Entries[total - 1].get());
    // Returns to the start, so that the entries made known below are on the visible page.
    grid->OffsetLibraryByPages(-100);

    // Six of the eight visible entries get a picture and a kill. The other two get neither here.
    for (int i = 0; i < 6; i++) {
        const int netId = database.Entries[i]->FindInfo<NPCNetIdBestiaryInfoElement>()->NetId;
        const NPC& creature = ContentSamples::NpcsByNetId.at(netId);
        TextureAssets::Npc[creature.type] = RequestInterfaceTexture(fmt::format("NPC_{}", creature.type));
        Main::BestiaryTracker.Kills.RegisterKill(creature);
    }
    // The kills came after the grid was made, so the page is updated before it is drawn.
    page->Update(GameTime());
    Draw("bestiary-entries");
}

TEST_F(BestiaryGallery, TellsWhatIsKnown) {
    for (const int type :
         {ItemID::CopperCoin, ItemID::SilverCoin, ItemID::GoldCoin, ItemID::PlatinumCoin, ItemID::Tombstone}) {
        ShowItem(type);
    }
    int column = 0;
    // The counts run from none to 25 to reach different amounts of knowledge. The zombie gets none
    // here because the fixture has already counted 50.
    for (const auto& [netId, kills] : {std::pair(NPCID::KingSlime, 0),
                                       {NPCID::DemonEye, 1},
                                       {NPCID::BlueSlime, 10},
                                       {NPCID::Harpy, 25},
                                       {NPCID::Zombie, 0}}) {
        const NPC& creature = ContentSamples::NpcsByNetId.at(netId);
        TextureAssets::Npc[creature.type] = RequestInterfaceTexture(fmt::format("NPC_{}", creature.type));
        for (int i = 0; i < kills; i++) {
            Main::BestiaryTracker.Kills.RegisterKill(creature);
        }
        const BestiaryEntry& entry = database.FindEntryByNPCID(netId);
        for (const InfoElement& fact : entry.Info) {
            // An entry mixes several kinds of facts. The cast gives null for those that are not
            // drops, and the pictures of the rest are loaded before the page is filled.
            if (const auto* drop = dynamic_cast<const ItemDropBestiaryInfoElement*>(fact.get())) {
                ShowItem(drop->DroprateInfo.itemId);
            }
        }
        // The pages stand 250 pixels apart, at x 20, 270, 520, 770 and 1020. Their width of 0
        // keeps the widget's own.
        Show<UIBestiaryEntryInfoPage>({20 + 250 * column++, 20, 0, 640})->FillInfoForEntry(&entry);
    }
    page->Update(GameTime());
    // Collects the words of the five pages together: the question marks stand for what is not
    // known yet, and 50 is the zombie's count from the fixture.
    const std::set<std::string> words = Draw("bestiary-info");
    EXPECT_TRUE(words.contains("???"));
    EXPECT_TRUE(words.contains("50"));
}

TEST_F(BestiaryGallery, TheWholePage) {
    // Only the zombie has been killed, so its picture and those of a few items are enough for this
    // page.
    TextureAssets::Npc[NPCID::Zombie] = RequestInterfaceTexture("NPC_3");
    for (const int type : {ItemID::CopperCoin, ItemID::Tombstone, ItemID::Shackle, ItemID::ZombieArm}) {
        ShowItem(type);
    }
    const auto whole = std::make_shared<UIBestiaryTest>(database);
    page = whole;
    // The layout is calculated before the page is opened, and the page is updated before it is
    // drawn.
    whole->Recalculate();
    whole->OnOpenPage();
    whole->Update(GameTime());
    EXPECT_TRUE(Draw("bestiary-page").contains("Filters"));

    // The zombie is the only one known, so it comes first.
    Click(*whole->GetElementAt({230, 300}));
    // Lets the page take in the selected entry before the second drawing looks for its name.
    whole->Update(GameTime());
    EXPECT_TRUE(Draw("bestiary-page-entry").contains("Zombie"));
}

TEST_F(BestiaryGallery, OffersFiltersAndOrders) {
    // The grids work on these same objects, not on copies: a click on a button below shows up in
    // the filterer and the sorter here.
    UIBestiaryFilteringOptionsGrid::Filterer filterer;
    filterer.AddFilters(database.Filters);
    UIBestiarySortingOptionsGrid::Sorter sorter;
    sorter.AddSortSteps(database.SortSteps);
    const auto filters = Show<UIBestiaryFilteringOptionsGrid>({20, 20, 560, 400}, filterer);
    const auto orders = Show<UIBestiarySortingOptionsGrid>({620, 20, 560, 400}, sorter);

    // Nothing known is a boss, so that filter goes off.
    const int boss = database.Filters.FindIndex(
        [](const auto& filter) { return filter->GetDisplayNameKey() == "BestiaryInfo.IsBoss"; });
    filterer.ToggleFilter(boss);
    // The entries must be handed over first, as the update uses them to find filters that match
    // nothing and switches those off.
    filters->SetupAvailabilityTest(database.Entries);
    filters->UpdateAvailability();
    EXPECT_TRUE(filterer.ActiveFilters.empty());
    // The buttons lie one level down, inside the grid's first child. The first of them belongs to
    // filter 0.
    Click(*filters->Children()[0]->Children()[0]);
    EXPECT_TRUE(filterer.IsFilterActive(0));

    UIElement& second = *orders->Children()[0]->Children()[1];
    Click(second);
    EXPECT_GT(sorter.PrioritizedStepIndex(), 0);
    // Drawn between the two clicks, so that the picture shows an order being chosen.
    Draw("bestiary-options");
    // A second click on the same button takes the choice back, and the step at index 0 leads
    // again.
    Click(second);
    EXPECT_EQ(sorter.PrioritizedStepIndex(), 0);
}

} // namespace
} // namespace sod
