// A player's looks, belongings and movement.
#include "game/state/messages/Players.h"
#include "base/core/Utf16.h"
#include "base/utils/PlainText.h"
#include "base/utils/Strings.h"
#include "content/ids/Limits.h"
#include "content/ids/MessageID.h"
#include "content/ids/PlayerIDs.h"
#include "content/ids/PlayerSets.h"
#include "content/localization/TextNumbers.h"
#include "engine/net/Transport.h"
#include "framework/platform/users/PlatformUser.h"
#include "game/chat/ChatHelper.h"
#include "game/entities/Chest.h"
#include "game/entities/PlayerCopies.h"
#include "game/entities/PlayerItems.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/UnderWay.h"
#include "game/items/recipes/Recipe.h"
#include "game/net/PlayerNames.h"
#include "game/net/PlayerSync.h"
#include "game/net/messages/Message.h"
#include "game/saves/Agreement.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/LookWindows.h"
#include "game/state/Multiplayer.h"
#include "game/state/Netplay.h"
#include "game/state/WorldModes.h"

namespace sod::NetMessage {
namespace {

void WriteAccessoryVisibility(BinaryWriter& writer, const Player& player) {
    int bits = 0;
    for (int index = 0; index < player.hideVisibleAccessory.Length(); index++) {
        bits |= ToInt(player.hideVisibleAccessory[index]) << index;
    }
    writer.WriteUInt16(bits);
}

void ApplyAccessoryVisibility(Player& player, int bits) {
    for (int index = 0; index < player.hideVisibleAccessory.Length(); index++) {
        player.hideVisibleAccessory[index] = (bits >> index & 1) != 0;
    }
}

std::array<Color*, 7> ColorsOf(Player& player) {
    return {&player.hairColor,       &player.skinColor,  &player.eyeColor, &player.shirtColor,
            &player.underShirtColor, &player.pantsColor, &player.shoeColor};
}

void WriteSyncPlayer(BinaryWriter& writer, const SendArguments& send) {
    Player& player = Main::player[send.number];
    Main::SwapTriedLooks(player);
    const ScopeGuard tryOnAgain([&player] { Main::SwapTriedLooks(player); });
    writer.WriteByte(send.number);
    writer.WriteByte(player.skinVariant);
    writer.WriteByte(player.hair);
    writer.WriteString(player.name);
    writer.WriteByte(player.hairDye);
    WriteAccessoryVisibility(writer, player);
    writer.WriteByte(player.hideMisc);
    for (const Color* color : ColorsOf(player)) {
        Utils::WriteRGB(writer, *color);
    }
    writer.WriteByte(BitsByte(player.difficulty == PlayerDifficultyID::MediumCore,
                              player.difficulty == PlayerDifficultyID::Hardcore, player.extraAccessory,
                              player.difficulty == PlayerDifficultyID::Creative));
    writer.WriteByte(BitsByte(player.UsingBiomeTorches(), player.happyFunTorchTime, player.unlockedBiomeTorches,
                              player.unlockedSuperCart, player.enabledSuperCart));
    writer.WriteByte(BitsByte(player.usedAegisCrystal, player.usedAegisFruit, player.usedArcaneCrystal,
                              player.usedGalaxyPearl, player.usedGummyWorm, player.usedAmbrosia,
                              player.ateArtisanBread));
}

/// A character as it introduces itself.
struct Introduction {
    int skinVariant;
    int hair;
    std::string name;
    int hairDye;
    int accessoryVisibility;
    BitsByte hideMisc;
    std::array<Color, 7> colors;
    int difficulty;
    bool extraAccessory;
    BitsByte flags2;
    BitsByte flags3;

    explicit Introduction(Received& message) {
        // More than any name has.
        constexpr int kLongestText = 100;
        skinVariant = Min(ToInt(message.ReadByte()), PlayerVariantID::Count - 1);
        hair = message.ReadByte();
        hair = hair < Main::maxHairStyles ? hair : 0;
        name = ChatHelper::AsName(std::string(Utils::Trimmed(message.ReadPlainText(kLongestText))));
        hairDye = message.ReadByte();
        accessoryVisibility = message.ReadUInt16();
        hideMisc = message.ReadByte();
        for (Color& color : colors) {
            color = Utils::ReadRGB(message);
        }
        const BitsByte flags1 = message.ReadByte();
        difficulty = flags1[3]   ? PlayerDifficultyID::Creative
                     : flags1[1] ? PlayerDifficultyID::Hardcore
                     : flags1[0] ? PlayerDifficultyID::MediumCore
                                 : PlayerDifficultyID::SoftCore;
        extraAccessory = flags1[2];
        flags2 = message.ReadByte();
        flags3 = message.ReadByte();
    }

    void ApplyTo(Player& player) const {
        player.skinVariant = skinVariant;
        player.hair = hair;
        player.name = name;
        player.hairDye = ToByte(hairDye);
        ApplyAccessoryVisibility(player, accessoryVisibility);
        player.hideMisc = hideMisc;
        const std::array<Color*, 7> worn = ColorsOf(player);
        for (std::size_t index = 0; index < colors.size(); index++) {
            *worn[index] = colors[index];
        }
        player.difficulty = ToByte(difficulty);
        player.extraAccessory = extraAccessory;
        player.SetUsingBiomeTorches(flags2[0]);
        player.happyFunTorchTime = flags2[1];
        player.unlockedBiomeTorches = flags2[2];
        player.unlockedSuperCart = flags2[3];
        player.enabledSuperCart = flags2[4];
        flags3.Retrieve(player.usedAegisCrystal, player.usedAegisFruit, player.usedArcaneCrystal,
                        player.usedGalaxyPearl, player.usedGummyWorm, player.usedAmbrosia, player.ateArtisanBread);
    }
};

/// Why nobody may play here by that name; nothing if they may.
std::optional<NetworkText> FindObjection(const std::string& name) {
    if (IsNameOfServer(name)) {
        return NetworkText::FromKey(MultiplayerText::AlreadyPlaying, name);
    }
    if (Utf16Length(name) > Player::nameLen) {
        return NetworkText::FromKey("Net.NameTooLong");
    }
    if (Utils::VisibleText(name).empty()) {
        return NetworkText::FromKey("Net.EmptyName");
    }
    return std::nullopt;
}

/// Why a character of that kind may not play here; nothing if it may.
std::optional<NetworkText> FindObjection(const Introduction& character) {
    const bool isJourneyCharacter = character.difficulty == PlayerDifficultyID::Creative;
    if (isJourneyCharacter && !Main::GameModeInfo.IsJourneyMode) {
        return NetworkText::FromKey("Net.PlayerIsCreativeAndWorldIsNotCreative");
    }
    if (!isJourneyCharacter && Main::GameModeInfo.IsJourneyMode) {
        return NetworkText::FromKey("Net.PlayerIsNotCreativeAndWorldIsCreative");
    }
    return std::nullopt;
}

/// Whether the server's rules let the character in, or go on. If not, it is told why and must leave.
bool IsWelcome(Introduction& character, int slot) {
    RemoteClient& client = Netplay::Clients[slot];
    std::optional<NetworkText> objection = FindObjection(character);
    if (client.HasCharacter) {
        // Looks may change in play. A name that did would hide its player from whoever wants to turn them out.
        character.name = client.Name;
    } else {
        objection = objection ? objection : FindObjection(character.name);
    }
    if (objection) {
        BootPlayer(slot, *objection);
        return false;
    }
    client.Name = character.name;
    client.HasCharacter = true;
    return true;
}

void ReadSyncPlayer(Received& message) {
    const int slot = message.ReadPlayer();
    Introduction character(message);
    if (IsOwnPlayer(slot) || (Main::NetHost() && !IsWelcome(character, slot))) {
        return;
    }
    Player& player = Main::player[slot];
    player.whoAmI = slot;
    character.ApplyTo(player);
    message.RelayState(MessageID::SyncPlayer);
}

void WriteSyncEquipment(BinaryWriter& writer, const CarriedItem& carried) {
    Item& item = ItemInSlot(Main::player[carried.player], carried.slot);
    const bool isEmpty = item.stack == 0 || item.type == 0;
    // Whoever joins hears of some hundred slots of each player, and nearly all of them are cleared already.
    if (isEmpty && (item.stack != 0 || item.netID != 0)) {
        item.SetDefaults();
    }
    writer.WriteByte(carried.player);
    writer.WriteInt16(carried.slot);
    writer.WriteInt16(Max(item.stack, 0));
    writer.WriteByte(carried.prefix);
    writer.WriteInt16(item.netID);
}

void RefreshOwnSlot(Player& me, int slot, bool changed) {
    namespace Slots = PlayerItemSlotID;
    if (slot <= Slots::InventoryMouseItem) {
        if (slot == Slots::InventoryMouseItem) {
            Main::mouseItem() = me.inventory[slot];
        }
        me.inventoryChestStack[slot] = false;
        if (changed) {
            Recipe::FindRecipes(true);
        }
    } else if (slot >= Slots::Bank4_0 && slot < Slots::Loadout1_Armor_0 && me.disableVoidBag == slot - Slots::Bank4_0) {
        me.disableVoidBag = -1;
        Recipe::FindRecipes(true);
    }
}

void ReadSyncEquipment(Received& message) {
    const int slot = message.ReadPlayer();
    const int itemSlot = message.ReadInt16();
    const int count = message.ReadInt16();
    const int prefix = message.ReadByte();
    const int netID = message.ReadInt16();
    Player& player = Main::player[slot];
    if (slot == Main::myPlayer() && UnderWay::Mine().stacks.contains(itemSlot)) {
        const Item& stack = UnderWay::Mine().stacks.at(itemSlot);
        Agreement::HearOfStack(itemSlot, stack, netID == stack.netID ? Clamp(count, 0, stack.stack) : 0);
        TakeBackRest(player, itemSlot, netID, count);
        // Tells the server that this has arrived.
        Send(CarriedItem{.player = slot, .slot = itemSlot, .prefix = ItemInSlot(player, itemSlot).prefix});
        return RefreshOwnSlot(player, itemSlot, true);
    }
    if (Main::NetHost()) {
        Chest::ConfirmPlacedItem(slot, itemSlot);
    }
    if (itemSlot < 0 || itemSlot >= PlayerItemSlotID::Count || IsOwnPlayer(slot)) {
        return;
    }
    Item item = message.MakeItem(netID, prefix, count);
    Item& held = ItemInSlot(player, itemSlot);
    const bool changed = held.type != item.type || held.stack != item.stack;
    held = std::move(item);
    if (slot == Main::myPlayer() && Main::NetClientOnly()) {
        if (!Main::ServerSideCharacter) {
            ItemInSlot(Main::clientPlayer, itemSlot) = held;
        }
        RefreshOwnSlot(player, itemSlot, changed);
    }
    if (PlayerItemSlotID::CanRelay[itemSlot]) {
        message.Relay(CarriedItem{.player = slot, .slot = itemSlot, .prefix = prefix});
    }
}

void WritePlayerControls(BinaryWriter& writer, const SendArguments& send) {
    const Player& player = Main::player[send.number];
    const bool moves = player.velocity != Vector2::Zero;
    const bool canReturn = player.PotionOfReturnOriginalUsePosition.has_value();
    writer.WriteByte(send.number);
    writer.WriteByte(BitsByte(player.controlUp, player.controlDown, player.controlLeft, player.controlRight,
                              player.controlJump, player.controlUseItem, player.direction == 1));
    writer.WriteByte(BitsByte(player.pulley, player.pulley && player.pulleyDir == 2, moves, player.vortexStealthActive,
                              player.gravDir == 1, player.shieldRaised, player.ghost));
    writer.WriteByte(BitsByte(player.tryKeepingHoveringUp, player.IsVoidVaultEnabled(), player.sitting.isSitting,
                              player.downedSiegeEventAnyDifficulty, player.isPettingAnimal,
                              player.isTheAnimalBeingPetSmall, canReturn, player.tryKeepingHoveringDown));
    writer.WriteByte(BitsByte(player.sleeping.isSleeping, player.autoReuseAllWeapons, player.controlDownHold,
                              player.isOperatingAnotherEntity, player.controlUseTile));
    writer.WriteByte(player.selectedItem);
    Utils::WriteVector2(writer, player.position);
    if (moves) {
        Utils::WriteVector2(writer, player.velocity);
    }
    if (canReturn) {
        Utils::WriteVector2(writer, *player.PotionOfReturnOriginalUsePosition);
        Utils::WriteVector2(writer, player.PotionOfReturnHomePosition.value_or(Vector2::Zero));
    }
}

struct Movement {
    BitsByte controls;
    BitsByte state1;
    BitsByte state2;
    BitsByte state3;
    int selectedItem;
    Vector2 position;
    Vector2 velocity;
    std::optional<Vector2> usePosition;
    std::optional<Vector2> homePosition;

    explicit Movement(Received& message) {
        controls = message.ReadByte();
        state1 = message.ReadByte();
        state2 = message.ReadByte();
        state3 = message.ReadByte();
        selectedItem = message.ReadByteBelow(PlayerItemSlotID::Armor0, "an unknown slot in hand");
        // The search for a boss's place around somebody far outside takes seconds.
        position = Vector2::Clamp(message.ReadPosition(), Vector2::Zero, {Main::rightWorld, Main::bottomWorld});
        velocity = state1[2] ? message.ReadVelocity() : Vector2::Zero;
        if (state2[6]) {
            usePosition = message.ReadPosition();
            homePosition = message.ReadPosition();
        }
    }

    void ApplyTo(Player& player) const {
        controls.Retrieve(player.controlUp, player.controlDown, player.controlLeft, player.controlRight,
                          player.controlJump, player.controlUseItem);
        player.direction = controls[6] ? 1 : -1;
        player.pulley = state1[0];
        if (player.pulley) {
            player.pulleyDir = state1[1] ? 2 : 1;
        }
        player.vortexStealthActive = state1[3];
        player.gravDir = state1[4] ? 1.0f : -1.0f;
        player.TryTogglingShield(state1[5]);
        player.ghost = state1[6];
        player.selectedItem = selectedItem;
        player.position = position;
        player.velocity = velocity;
        player.PotionOfReturnOriginalUsePosition = usePosition;
        player.PotionOfReturnHomePosition = homePosition;
        player.tryKeepingHoveringUp = state2[0];
        player.SetIsVoidVaultEnabled(state2[1]);
        player.sitting.isSitting = state2[2];
        player.downedSiegeEventAnyDifficulty = state2[3];
        player.isPettingAnimal = state2[4];
        player.isTheAnimalBeingPetSmall = state2[5];
        player.tryKeepingHoveringDown = state2[7];
        player.sleeping.SetIsSleepingAndAdjustPlayerRotation(player, state3[0]);
        player.autoReuseAllWeapons = state3[1];
        player.controlDownHold = state3[2];
        player.isOperatingAnotherEntity = state3[3];
        player.controlUseTile = state3[4];
    }
};

void ReadPlayerControls(Received& message) {
    const int slot = message.ReadPlayer();
    const Movement movement(message);
    if (IsOwnPlayer(slot)) {
        return;
    }
    movement.ApplyTo(Main::player[slot]);
    if (!Main::NetHost()) {
        return;
    }
    if (Netplay::Clients[slot].State == RemoteClient::kPlaying) {
        message.RelayState(MessageID::PlayerControls);
    }
}

void ReadPlayerActive(Received& message) {
    const int slot = message.ReadByteBelow(Main::maxPlayers, "a slot that no player can have");
    const bool active = message.ReadByte() == 1;
    if (slot == Main::myPlayer()) {
        return;
    }
    const bool wasActive = Main::player[slot].active;
    if (active && !wasActive) {
        Main::player.Replace(slot).whoAmI = slot;
    }
    Main::player[slot].active = active;
    if (active != wasActive) {
        active ? Player::Hooks::PlayerConnect(slot) : Player::Hooks::PlayerDisconnect(slot);
    }
}

void WritePlayerLife(BinaryWriter& writer, const SendArguments& send) {
    const Player& player = Main::player[send.number];
    writer.WriteByte(send.number);
    writer.WriteInt16(player.statLife);
    writer.WriteInt16(player.statLifeMax);
}

void ReadPlayerLife(Received& message) {
    constexpr int kLeastMaximum = 100;
    const int slot = message.ReadPlayer();
    const int life = message.ReadInt16();
    const int maximum = message.ReadInt16();
    if (IsOwnPlayer(slot)) {
        return;
    }
    Player& player = Main::player[slot];
    player.statLife = life;
    player.statLifeMax = Max(maximum, kLeastMaximum);
    player.dead = life <= 0;
    message.RelayState(MessageID::PlayerLifeMana);
}

void WriteLoadout(BinaryWriter& writer, const SendArguments& send) {
    writer.WriteByte(send.number);
    writer.WriteByte(ToInt(send.number2));
    WriteAccessoryVisibility(writer, Main::player[send.number]);
}

void ReadLoadout(Received& message) {
    const int slot = message.ReadPlayer();
    Player& player = Main::player[slot];
    const int loadout = message.ReadByteBelow(player.Loadouts.Length(), "an unknown loadout");
    const int visibility = message.ReadUInt16();
    if (IsOwnPlayer(slot)) {
        return;
    }
    player.TrySwitchingLoadout(loadout);
    ApplyAccessoryVisibility(player, visibility);
    message.Relay(MessageID::SyncLoadout, slot, loadout);
}

void WritePlatform(BinaryWriter& writer, const SendArguments& send) {
    const PlatformUser& user = Main::player[send.number].UserData;
    writer.WriteByte(send.number);
    writer.WriteByte(static_cast<int>(user.PlatformId));
    writer.WriteString(user.PlayerId);
    if (user.PlatformId == PlatformUser::Platform::Nintendo) {
        writer.WriteString("");
    }
}

void ReadPlatform(Received& message) {
    constexpr int kPlatforms = static_cast<int>(PlatformUser::Platform::Nintendo) + 1;
    constexpr int kLongestId = 100;
    const int slot = message.ReadPlayer();
    const auto platform = static_cast<PlatformUser::Platform>(message.ReadByteBelow(kPlatforms, "an unknown platform"));
    std::string id = message.ReadPlainText(kLongestId);
    if (platform == PlatformUser::Platform::Nintendo) {
        message.ReadString();
    }
    Main::player[slot].UserData = {std::move(id), platform};
}

constexpr MessageKind kMessages[] = {
    {MessageID::SyncPlayer, Direction::Both, WriteSyncPlayer, ReadSyncPlayer, Anywhere, Joining},
    {MessageID::SyncEquipment, Direction::Both, Named<WriteSyncEquipment>, ReadSyncEquipment, Anywhere,
     Joining | Holdings},
    {MessageID::PlayerControls, Direction::Both, WritePlayerControls, ReadPlayerControls, Anywhere},
    {MessageID::PlayerActive, Direction::ToClient, Numbers<std::uint8_t, std::uint8_t>, ReadPlayerActive},
    {MessageID::PlayerLifeMana, Direction::Both, WritePlayerLife, ReadPlayerLife, Anywhere, Joining},
    {MessageID::SyncLoadout, Direction::Both, WriteLoadout, ReadLoadout, Anywhere, Joining},
    {MessageID::PlayerPlatformInfo, Direction::Both, WritePlatform, ReadPlatform, Anywhere, Joining},
};

} // namespace

const Family kPlayers = kMessages;

Item& ItemInSlot(Player& player, int slot) {
    namespace Slots = PlayerItemSlotID;
    struct Block {
        int first;
        std::span<Item> items;
    };
    const Block blocks[] = {{Slots::Inventory0, player.inventory},
                            {Slots::Armor0, player.armor},
                            {Slots::Dye0, player.dye},
                            {Slots::Misc0, player.miscEquips},
                            {Slots::MiscDye0, player.miscDyes},
                            {Slots::Bank1_0, player.bank.item},
                            {Slots::Bank2_0, player.bank2.item},
                            {Slots::TrashItem, {&player.trashItem, 1}},
                            {Slots::Bank3_0, player.bank3.item},
                            {Slots::Bank4_0, player.bank4.item},
                            {Slots::Loadout1_Armor_0, player.Loadouts[0].Armor},
                            {Slots::Loadout1_Dye_0, player.Loadouts[0].Dye},
                            {Slots::Loadout2_Armor_0, player.Loadouts[1].Armor},
                            {Slots::Loadout2_Dye_0, player.Loadouts[1].Dye},
                            {Slots::Loadout3_Armor_0, player.Loadouts[2].Armor},
                            {Slots::Loadout3_Dye_0, player.Loadouts[2].Dye}};
    const auto after = std::ranges::upper_bound(blocks, slot, {}, &Block::first);
    const Block& block = *std::prev(after);
    return block.items[CheckIndex(slot - block.first, ToInt(block.items.size()))];
}

} // namespace sod::NetMessage
