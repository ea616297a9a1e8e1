// The buttons that each resident's dialogue offers, and what they do.
#include "content/ids/AchievementHelperID.h"
#include "content/ids/BuffSets.h"
#include "content/ids/ItemSets.h"
#include "content/ids/ItemUseIDs.h"
#include "content/ids/MessageID.h"
#include "content/ids/NPCSets.h"
#include "content/ids/SoundKinds.h"
#include "content/localization/Language.h"
#include "content/localization/TextNumbers.h"
#include "framework/services/NetMode.h"
#include "game/achievements/AchievementsHelper.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Chest.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/views/TownActivity.h"
#include "game/items/ChildSafety.h"
#include "game/player/actions/TileUse.h"
#include "game/state/AudioState.h"
#include "game/state/GameRandom.h"
#include "game/state/InterfaceState.h"
#include "game/state/LookWindows.h"
#include "game/state/NetMessage.h"
#include "game/state/TutorialLevel.h"
#include "game/state/TypeProperties.h"
#include "game/state/UserSettings.h"
#include "game/state/WorldInfo.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldTime.h"
#include "game/state/messages/Events.h"
#include "game/state/requests/PlayerRequests.h"
#include "game/texts/Chatter.h"
#include "interface/layouts/NPCDialogue_Layout.h"
#include "interface/overlays/NPCDialogue.h"
#include "interface/overlays/TextInput.h"
#include "interface/pages/GUINPCDialogue.h"
#include "interface/pages/PageContext.h"

namespace sod {
namespace {

using namespace Page;
using Language::GetTextValue;
using Icons_Layout = NPCDialogue_Layout::Icons_Layout;

/// The shop that he opens besides his own.
constexpr int kPaintersDecorations = 25;

/// By the number of their shop, from 1.
constexpr int kShopkeepers[] = {
    NPCID::Merchant,
    NPCID::ArmsDealer,
    NPCID::Dryad,
    NPCID::Demolitionist,
    NPCID::Clothier,
    NPCID::GoblinTinkerer,
    NPCID::Wizard,
    NPCID::Mechanic,
    NPCID::SantaClaus,
    NPCID::Truffle,
    NPCID::Steampunker,
    NPCID::DyeTrader,
    NPCID::PartyGirl,
    NPCID::Cyborg,
    NPCID::Painter,
    NPCID::WitchDoctor,
    NPCID::Pirate,
    NPCID::Stylist,
    NPCID::TravellingMerchant,
    NPCID::SkeletonMerchant,
    NPCID::SiegeBartender,
    NPCID::Golfer,
    NPCID::BestiaryGirl,
    NPCID::Princess,
};

/// 0 for a resident who sells nothing.
int ShopOf(int npcType) {
    const auto* keeper = std::ranges::find(kShopkeepers, npcType);
    return keeper != std::end(kShopkeepers) ? static_cast<int>(keeper - kShopkeepers) + 1 : 0;
}

/// What a resident offers besides goods. The icon comes in a second form for a shimmered one.
struct Service {
    int npcType;
    const char* label;
    Texture_Layout Icons_Layout::* icon;
    Texture_Layout Icons_Layout::* shimmeredIcon;
};

constexpr Service kServices[] = {
    {NPCID::Dryad, InterfaceText::WorldStatus, &Icons_Layout::StatusIcon, &Icons_Layout::StatusIconShimmered},
    {NPCID::DyeTrader, InterfaceText::StrangePlants, &Icons_Layout::StrangePlantsIcon,
     &Icons_Layout::StrangePlantsIconShimmered},
    {NPCID::Stylist, "GameUI.HairStyle", &Icons_Layout::HairIcon, &Icons_Layout::HairIconShimmered},
    {NPCID::Angler, InterfaceText::Quest, &Icons_Layout::QuestIcon, &Icons_Layout::QuestIconShimmered},
    {NPCID::PartyGirl, "GameUI.Music", &Icons_Layout::MusicIcon, &Icons_Layout::MusicIconShimmered},
    {NPCID::Painter, "GameUI.PainterDecor", &Icons_Layout::PainterIcon, &Icons_Layout::PainterIconShimmered},
    {NPCID::GoblinTinkerer, InterfaceText::Reforge, &Icons_Layout::ReforgeIcon, &Icons_Layout::ReforgeIconShimmered},
    {NPCID::SiegeBartender, "UI.BartenderHelp", &Icons_Layout::BartenderIcon, &Icons_Layout::BartenderIconShimmered},
    {NPCID::TaxCollector, InterfaceText::Collect, &Icons_Layout::CollectIcon, &Icons_Layout::CollectIconShimmered},
    {NPCID::Nurse, InterfaceText::Heal, &Icons_Layout::HealIcon, &Icons_Layout::HealIconShimmered},
};

NPC& Speaker() {
    return Main::npc[Main::LocalPlayer().talkNPC];
}

double PriceAdjustment() {
    return Main::LocalPlayer().currentShoppingSettings.PriceAdjustment;
}

/// The nurse can take it away.
bool IsCurable(int buffType) {
    return buffType > 0 && Main::debuff[buffType] && !BuffID::Sets::NurseCannotRemoveDebuff[buffType];
}

int CollectionAmount() {
    return Max(ToInt(Main::LocalPlayer().taxMoney / PriceAdjustment()), 0);
}

int HealingPrice() {
    constexpr int kTooShortToCharge = 60;
    constexpr int kPricePerDebuff = 100;
    const Player& patient = Main::LocalPlayer();
    int64_t price = patient.statLifeMax2 - patient.statLife;
    for (int slot = 0; slot < Player::maxBuffs; slot++) {
        if (IsCurable(patient.buffType[slot]) && patient.buffTime[slot] > kTooShortToCharge) {
            price += kPricePerDebuff;
        }
    }

    const std::pair<bool, int> stages[] = {
        {NPC::downedGolemBoss, 200},
        {NPC::downedPlantBoss, 150},
        {NPC::downedMechBossAny, 100},
        {Main::hardMode, 60},
        {NPC::downedBoss3 || NPC::downedQueenBee, 25},
        {NPC::downedBoss2, 10},
        {NPC::downedBoss1, 3},
        {true, 1},
    };
    price *= std::ranges::find(stages, true, &std::pair<bool, int>::first)->second;
    if (Main::expertMode()) {
        price *= 2;
    }
    return Max(ToInt(price * PriceAdjustment()), 0);
}

void OpenPages(PageCategory right) {
    Main::playerInventory() = true;
    Main::npcChatText().clear();
    Tick();
    Icons().OpenUI(PageCategory::Inventory, right);
}

void OpenShop(int shop) {
    Main::npcShop() = shop;
    OpenPages(PageCategory::Shop);
    Main::shop()[shop].SetupShop(shop);
}

void TakeOneFrom(Item& item) {
    if (--item.stack <= 0) {
        item = Item();
    }
}

void EditOrSaveSign() {
    Tick();
    if (!Main::editSign()) {
        Main::editSign() = true;
        Main::clrInput();
        return;
    }
    StoreSignText(Main::LocalPlayer());
    Main::editSign() = false;
    Main::clrInput();
    Main::CloseKeyboard();
}

bool HandInQuestFish(Player& player) {
    if (Main::anglerQuestFinished() || Main::anglerWhoFinishedToday.Contains(player.name)) {
        return false;
    }
    const int fish = Main::anglerQuestItemNetIDs[Main::anglerQuest];
    const int slot = player.FindItem(fish);
    if (slot < 0) {
        return false;
    }
    TakeOneFrom(player.inventory[slot]);
    SoundEngine::PlaySound(SoundID::Chat);
    player.anglerQuestsFinished++;
    player.GetAnglerReward(Speaker(), fish);
    return true;
}

void AskForFishingQuest() {
    Player& player = Main::LocalPlayer();
    Main::npcChatCornerItem() = ItemID::None;
    Tick();
    const bool turnedIn = HandInQuestFish(player);
    Main::npcChatText() = Lang::AnglerQuestChat(turnedIn);
    if (!turnedIn) {
        return;
    }
    Main::anglerQuestFinished() = true;
    if (Main::NetClientOnly()) {
        NetMessage::SendData(MessageID::AnglerQuestFinished);
    } else {
        Main::anglerWhoFinishedToday.Add(player.name);
    }
    AchievementsHelper::HandleAnglerService();
}

void CurseOldMan() {
    if (Main::LogicHost()) {
        NPC::SpawnSkeletron(Main::myPlayer());
    } else {
        Send(NetMessage::DeedDone{.doer = Main::myPlayer(), .deed = NetMessage::WorldDeed::CurseOldMan});
    }
    Main::npcChatText().clear();
}

void CollectTaxes() {
    Player& player = Main::LocalPlayer();
    if (player.taxMoney < 1) {
        Main::npcChatText() = GetTextValue(fmt::format("LegacyDialog.{}", Main::rand().Next(390, 401)));
        return;
    }

    constexpr std::pair<int, int> kCoins[] = {
        {ItemID::PlatinumCoin, Item::platinum}, {ItemID::GoldCoin, Item::gold}, {ItemID::SilverCoin, Item::silver}};
    int amount = CollectionAmount();
    for (const auto [coin, worth] : kCoins) {
        if (amount > worth) {
            player.QuickSpawnItem(player.GetItemSource_Misc(ItemSourceID::None), coin, amount / worth);
            amount %= worth;
        }
    }
    if (amount > 0) {
        player.QuickSpawnItem(player.GetItemSource_Misc(ItemSourceID::None), ItemID::CopperCoin, amount);
    }
    Main::npcChatText() = GetTextValue(fmt::format("LegacyDialog.{}", Main::rand().Next(380, 382)));
    player.taxMoney = 0;
}

/// How the nurse found the patient, from bad to barely scratched.
int WoundRemark(const Player& patient) {
    const double health = ToDouble(patient.statLife) / patient.statLifeMax2;
    return health < 0.25 ? 227 : health < 0.5 ? 228 : health < 0.75 ? 229 : 230;
}

void RemoveDebuffs(Player& patient) {
    for (int slot = 0; slot < Player::maxBuffs; slot++) {
        if (patient.buffTime[slot] > 0 && IsCurable(patient.buffType[slot])) {
            patient.DelBuff(slot);
            slot = -1;
        }
    }
}

void Heal(int price) {
    Player& patient = Main::LocalPlayer();
    Tick();
    int remark = 0;
    if (price < 1) {
        remark = Main::rand().Next(ChildSafety::Disabled() ? 55 : 56, 58);
    } else if (!patient.BuyItem(price)) {
        remark = Main::rand().Next(52, 55);
    } else {
        AchievementsHelper::HandleNurseService(price);
        SoundEngine::PlaySound(SoundID::Item4);
        patient.HealEffect(patient.statLifeMax2 - patient.statLife);
        remark = WoundRemark(patient);
        patient.statLife = patient.statLifeMax2;
        RemoveDebuffs(patient);
    }
    Main::npcChatText() = GetTextValue(fmt::format("LegacyDialog.{}", remark));
}

void AskDryad() {
    Player& player = Main::LocalPlayer();
    Tick();
    bool worldIsEntirelyPure = false;
    Main::npcChatText() = Lang::GetDryadWorldStatusDialog(worldIsEntirelyPure);
    if (GUINPCDialogue::CanDryadPlayFarrowAnimation(player, Speaker())) {
        NPC::PreventBriskoColaDialog = true;
        NPC::RerollDryadText = 2;
        player.ConsumeItem(ItemID::BriskoCola);
        if (Main::NetClientOnly()) {
            NetMessage::SendData(MessageID::RequestQuestEffect);
        } else {
            NPC::HaveDryadDoFarrowAnimation();
        }
        Main::npcChatText() = GetTextValue("FarrowTalk.PlayerGivesCola");
    } else if (worldIsEntirelyPure) {
        AchievementsHelper::HandleSpecialEvent(player, AchievementHelperID::Special::PurifyEntireWorld);
    }
}

void TradeStrangePlant() {
    Player& player = Main::LocalPlayer();
    Main::npcChatCornerItem() = ItemID::None;
    Tick();
    const int slot = player.FindItem(ItemID::Sets::ExoticPlantsForDyeTrade);
    if (slot >= 0) {
        TakeOneFrom(player.inventory[slot]);
        SoundEngine::PlaySound(SoundID::Chat);
        player.GetDyeTraderReward(Speaker());
    }
    Main::npcChatText() = Lang::DyeTraderQuestChat(slot >= 0);
}

void SwapMusic() {
    Tick();
    Main::npcChatText() = GetTextValue(fmt::format("PartyGirlSpecialText.Music{}", Main::rand().Next(1, 4)));
    Main::swapMusic = !Main::swapMusic;
}

} // namespace

bool GUI::CanDryadPlayFarrowAnimation(const Player& player, const NPC& npc) {
    return GUINPCDialogue::CanDryadPlayFarrowAnimation(player, npc);
}

bool GUINPCDialogue::CanDryadPlayFarrowAnimation(const Player& player, const NPC& npc) {
    return player.HeldItem().type == ItemID::BriskoCola && !player.HeldItem().IsAir() &&
           ActivityOf(npc) != TownActivity::CastingVision;
}

GUINPCDialogue::Options GUINPCDialogue::SetupButtonText() {
    const Icons_Layout& icons = NPCDialogue_Layout::Instance->Icons;
    const Player& player = Main::LocalPlayer();
    Options options{.happiness = !Main::remixWorld};
    if (player.sign != -1 || player.talkNPC == -1) {
        options.happiness = false;
        if (player.sign != -1) {
            options.text1 = GetTextValue(Main::editSign() ? InterfaceText::Save : InterfaceText::Edit);
            options.icon1 = Main::editSign() ? &icons.SaveIcon : &icons.EditIcon;
        }
        return options;
    }

    const NPC& npc = Speaker();
    const auto offer = [&](const char* label, const Texture_Layout& icon) {
        const bool first = options.text1.empty();
        (first ? options.text1 : options.text2) = GetTextValue(label);
        (first ? options.icon1 : options.icon2) = &icon;
    };
    if (ShopOf(npc.type) != 0) {
        offer(InterfaceText::Shop, icons.ShopIcon);
    }
    if (const auto* service = std::ranges::find(kServices, npc.type, &Service::npcType);
        service != std::end(kServices) && (npc.type != NPCID::PartyGirl || Main::VelmoraMusicUnlocked())) {
        const bool wantsDrink = npc.type == NPCID::Dryad && CanDryadPlayFarrowAnimation(player, npc);
        offer(wantsDrink ? "FarrowTalk.GiveColaButtonText" : service->label,
              icons.*(npc.IsShimmerVariant() ? service->shimmeredIcon : service->icon));
    }

    switch (npc.type) {
    case NPCID::SkeletonMerchant:
    case NPCID::TravellingMerchant:
        options.happiness = false;
        break;
    case NPCID::OldMan:
        options.happiness = false;
        if (!Main::IsItDay()) {
            offer(InterfaceText::Curse, icons.CurseIcon);
        }
        break;
    case NPCID::Guide:
        if (TutorialLevel::Instance().Enabled && !TutorialLevel::Instance().IsComplete()) {
            options.happiness = false;
        } else {
            offer(InterfaceText::Help, icons.HelpIcon);
            offer(InterfaceText::Crafting, icons.CraftIcon);
        }
        break;
    case NPCID::TaxCollector:
        options.price = player.taxMoney > 0 ? CollectionAmount() : 0;
        break;
    case NPCID::Nurse:
        options.price = HealingPrice();
        break;
    default:
        if (NPCID::Sets::IsTownPet[npc.type]) {
            options.happiness = false;
            offer("UI.PetTheAnimal", icons.PetIcon);
        }
        break;
    }
    return options;
}

void GUINPCDialogue::Option1Clicked(int price) {
    if (Main::LocalPlayer().sign != -1) {
        EditOrSaveSign();
        return;
    }
    const NPC& npc = Speaker();
    if (const int shop = ShopOf(npc.type); shop != 0) {
        OpenShop(shop);
        return;
    }
    switch (npc.type) {
    case NPCID::Angler:
        AskForFishingQuest();
        break;
    case NPCID::OldMan:
        CurseOldMan();
        break;
    case NPCID::Guide:
        Tick();
        Main::HelpText();
        break;
    case NPCID::TaxCollector:
        CollectTaxes();
        break;
    case NPCID::Nurse:
        Heal(price);
        break;
    default:
        if (NPCID::Sets::IsTownPet[npc.type]) {
            Tick();
            Main::LocalPlayer().PetAnimal(npc.whoAmI);
        }
        break;
    }
}

void GUINPCDialogue::Option2Clicked() {
    if (Main::LocalPlayer().talkNPC == -1) {
        return;
    }
    switch (Speaker().type) {
    case NPCID::Dryad:
        AskDryad();
        break;
    case NPCID::Guide:
        Main::InGuideCraftMenu() = true;
        FindRecipes();
        OpenPages(PageCategory::CraftingGuide);
        break;
    case NPCID::GoblinTinkerer:
        Main::InReforgeMenu() = true;
        OpenPages(PageCategory::Reforge);
        break;
    case NPCID::Stylist:
        Main::OpenHairWindow();
        break;
    case NPCID::DyeTrader:
        TradeStrangePlant();
        break;
    case NPCID::SiegeBartender:
        Tick();
        Main::HelpText();
        Main::npcChatText() = Lang::BartenderHelpText(Speaker());
        break;
    case NPCID::PartyGirl:
        SwapMusic();
        break;
    case NPCID::Painter:
        OpenShop(kPaintersDecorations);
        break;
    default:
        break;
    }
}

void GUINPCDialogue::HappinessClicked() {
    Main::npcChatCornerItem() = ItemID::None;
    Tick();
    const Player& player = Main::LocalPlayer();
    if (player.talkNPC != -1) {
        Main::npcChatText() = player.currentShoppingSettings.HappinessReport;
    }
}

} // namespace sod
