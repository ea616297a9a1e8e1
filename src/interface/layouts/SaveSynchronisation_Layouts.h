/*
 * Describes the screens for exchanging saves with another device, as three single-instance
 * records. The lobby lists the devices found and offers to connect, the category screen lists
 * saves by owner and kind, and the status screen shows a text with a way to cancel. The records do
 * not refer to one another, so the order of the screens is decided by the code that uses them.
 */
#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/Button_Layout.h"
#include "interface/widgets/ItemGrid_Layout.h"
#include "interface/widgets/Panel_Layout.h"
#include "interface/widgets/String_Layout.h"
#include "interface/widgets/Texture_Layout.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {

/// The devices to exchange saves with.
struct SaveSynchronisationLobby_Layout : SingleLayoutDefinition<SaveSynchronisationLobby_Layout> {
    Panel_Layout Backing;
    StringButton_Layout Title;
    Panel_Layout MenuDivider;
    TransactionButton_Layout Back;
    // Two ways to connect: through a device in the grid, or by giving an address.
    TransactionButton_Layout Connect;
    TransactionButton_Layout ConnectViaIP;
    String_Layout SearchingText;
    Button_Layout SearchingIcon;
    DraggableItemGrid_Layout HostDevicesGrid;
    // The item fields from here on describe a single card; one set serves every device in the
    // grid.
    Panel_Layout ItemBacking;
    Panel_Layout ItemSelectedBacking;
    String_Layout ItemName;
    // Starts at 0, so the width for names has to come from the record's data.
    int ItemNameMaxWidth = 0;
    Panel_Layout ItemNameDivider;
    TransactionButton_Layout ItemPlayers;
    TransactionButton_Layout ItemWorlds;
    Panel_Layout ItemImage;
    // One icon for each kind of device, of which a card needs the one that fits its host.
    Texture_Layout PC_Icon;
    Texture_Layout Phone_Icon;
    Texture_Layout Console_Icon;

    LAYOUT_FIELDS(Backing, Title, MenuDivider, Back, Connect, ConnectViaIP, SearchingText, SearchingIcon,
                  HostDevicesGrid, ItemBacking, ItemSelectedBacking, ItemName, ItemNameMaxWidth, ItemNameDivider,
                  ItemPlayers, ItemWorlds, ItemImage, PC_Icon, Phone_Icon, Console_Icon)
};

/// The saves of both devices. Their cards are those of the lists of characters and worlds, but have no buttons to make
/// room for when they are selected.
struct SaveDataCategory_Layout : SingleLayoutDefinition<SaveDataCategory_Layout> {
    Panel_Layout Backing;
    StringButton_Layout Title;
    Panel_Layout MenuDivider;
    Panel_Layout MenuDivider2;
    // There is one grid for four lists: local or remote, players or worlds. The four buttons below
    // stand for those choices.
    DraggableItemGrid_Layout FileGrid;
    Panel_Layout ItemSelectedBacking;
    TransactionButton_Layout LocalPlayers;
    TransactionButton_Layout RemotePlayers;
    TransactionButton_Layout LocalWorlds;
    TransactionButton_Layout RemoteWorlds;
    TransactionButton_Layout Back;
    TransactionButton_Layout Transfer;
    // Settings have a button of their own, apart from the one for the saves in the grid.
    TransactionButton_Layout TransferSettings;

    LAYOUT_FIELDS(Backing, Title, MenuDivider, MenuDivider2, FileGrid, ItemSelectedBacking, LocalPlayers, RemotePlayers,
                  LocalWorlds, RemoteWorlds, Back, Transfer, TransferSettings)
};

// Serves as the whole progress screen: a single text that can change as the exchange goes on, and
// one button.
struct SaveSyncStatus_Layout : SingleLayoutDefinition<SaveSyncStatus_Layout> {
    StringButton_Layout Status;
    TransactionButton_Layout Cancel;

    LAYOUT_FIELDS(Status, Cancel)
};

} // namespace sod
