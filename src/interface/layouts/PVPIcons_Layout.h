/*
 * Describes the page that shows the teams, the players and the details of one selected player. It
 * derives from PageControllerLayoutDefinition, being a page that belongs to a group. Its accessors
 * spare callers the choice between variants: Grid goes by side and collapse, the other three by
 * whether the touch options show. They hand back references, so ask again after that state
 * changes, as a kept reference still leads to the earlier variant. Grid is const yet returns a
 * mutable reference, which without a cast cannot be one of this struct's own grids.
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

/// The team page.
struct PVPIcons_Layout : PageControllerLayoutDefinition<PVPIcons_Layout> {
    /// The grid that pages show in their group, for this side and whether the page is collapsed.
    DraggableItemGrid_Layout& Grid() const;
    // The plain variants while the touch options show, else the horizontal ones.
    ItemGrid_Layout& TeamGridLayout();
    // Follows the same rule as TeamGridLayout, so button and grid change style together: PVP while
    // the touch options show, otherwise PVP_Horizontal.
    TransactionButton_Layout& PVPIcon();
    // Gives PlayerTeam while the touch options show, otherwise PlayerTeam_Horizontal. The
    // reference is not const, so writing through it alters the stored layout.
    TransactionButton_Layout& PlayerTeamIcon();

    String_Layout Title;
    TransactionButton_Layout PlatformInvite;
    TransactionButton_Layout PVP;
    TransactionButton_Layout PVP_Horizontal;
    // The two team grids are independent objects; a change meant for both styles has to be made in
    // each.
    ItemGrid_Layout TeamGrid;
    ItemGrid_Layout TeamGrid_Horizontal;
    Vector2 TeamGridLocationTouch;
    Vector2 TeamGridOffset;
    Vector2 TeamGridControllerOffset;
    Panel_Layout TeamGridBacking;
    // Top left and bottom right have an offset each, so the backing can grow or shrink on any
    // side; a single offset could only move it.
    Vector2 TeamBackingTLOffset;
    Vector2 TeamBackingBROffset;
    // The one vector here with an explicit start, 12 on x and 0 on y, which is a purely sideways
    // shift.
    Vector2 CharacterDrawOffset{12, 0};
    DraggableItemGrid_Layout PlayerGrid;
    DraggableItemGrid_Layout PlayerGridCollapsed;
    TransactionButton_Layout PlayerTeam;
    TransactionButton_Layout PlayerTeam_Horizontal;
    String_Layout SelectedPlayerName;
    Panel_Layout SelectedPlayerNameDivider;
    TransactionButton_Layout SelectedPlayerTeam;
    String_Layout SelectedPlayerTeamName;
    TransactionButton_Layout SelectedPlayerTeleport;
    // Muting and unmuting are two buttons and not one with two states, so each has its own look
    // and place to keep in line with the other.
    TransactionButton_Layout SelectedPlayerVoiceMute;
    TransactionButton_Layout SelectedPlayerVoiceUnMute;
    TransactionButton_Layout SelectedPlayerMap;
    TransactionButton_Layout SelectedPlayerViewPlatformProfile;
    TransactionButton_Layout SelectedPlayerClose;
    Panel_Layout SelectedPlayerDivider;
    Panel_Layout SelectedPlayerDivider2;
    Panel_Layout SelectedPlayerHealthBacking;
    Button_Layout SelectedPlayerHealthIcon;
    String_Layout SelectedPlayerHealth;
    Panel_Layout SelectedPlayerManaBacking;
    Button_Layout SelectedPlayerManaIcon;
    String_Layout SelectedPlayerMana;
    Panel_Layout SelectedPlayerBacking;
    String_Layout SelectedPlayerPlatformProfileName;
    Panel_Layout SelectedPlayerPlatformProfileBacking;
    Panel_Layout SelectedPlayerImagePosition;
    Panel_Layout SelectedPlayerImageClipRegion;
    Vector2 SelectedPlayerImageDrawOffset;
    Panel_Layout PlayerClipRegion;
    // Starts at 0 while TeamIconScale starts at 2, so the two are separate settings and neither
    // follows from the other. PlayerScale and PlayerIconScale are split in the same way, at 0 and
    // 1.
    float TeamScale = 0;
    float TeamIconScale = 2;
    Vector2 TeamIconOffset;
    float PlayerScale = 0;
    float PlayerIconScale = 1;
    Vector2 PlayerIconOffset;
    Vector2 PlayerHeadOffset;
    float PlayerHeadScale = 1;
    // Talking and muted each have a scale, an offset and a texture of their own, so one marker can
    // be tuned without moving the other.
    float TalkingIconScale = 1;
    Vector2 TalkIconOffset;
    Texture_Layout TalkingIcon;
    float MutedIconScale = 1;
    Vector2 MutedIconOffset;
    Texture_Layout MutedIcon;
    // The team colours are named members, not an array, so going from a team number to a colour
    // takes a case for each of the six. The player backing colours below use the same numbers, and
    // a further team would need a member in both sets.
    Color Team1BackingColour;
    Color Team2BackingColour;
    Color Team3BackingColour;
    Color Team4BackingColour;
    Color Team5BackingColour;
    Color Team6BackingColour;
    // One disabled colour serves all teams; there is no disabled shade per team.
    Color TeamBackingColourDisabled;
    Color TeamIconColourDisabled;
    Color Team1PlayerBackingColour;
    Color Team2PlayerBackingColour;
    Color Team3PlayerBackingColour;
    Color Team4PlayerBackingColour;
    Color Team5PlayerBackingColour;
    Color Team6PlayerBackingColour;
    Color EmptySlotColour;
    Color EmptySlotIconColour;
    float EmptySlotIconScale = 0;
    Texture_Layout EmptySlotIcon;
    float CharacterScale = 1;
    String_Layout TeamCooldownCounter;

    LAYOUT_FIELDS(Title, PlatformInvite, PVP, PVP_Horizontal, TeamGrid, TeamGrid_Horizontal, TeamGridLocationTouch,
                  TeamGridOffset, TeamGridControllerOffset, TeamGridBacking, TeamBackingTLOffset, TeamBackingBROffset,
                  CharacterDrawOffset, PlayerGrid, PlayerGridCollapsed, PlayerTeam, PlayerTeam_Horizontal,
                  SelectedPlayerName, SelectedPlayerNameDivider, SelectedPlayerTeam, SelectedPlayerTeamName,
                  SelectedPlayerTeleport, SelectedPlayerVoiceMute, SelectedPlayerVoiceUnMute, SelectedPlayerMap,
                  SelectedPlayerViewPlatformProfile, SelectedPlayerClose, SelectedPlayerDivider, SelectedPlayerDivider2,
                  SelectedPlayerHealthBacking, SelectedPlayerHealthIcon, SelectedPlayerHealth,
                  SelectedPlayerManaBacking, SelectedPlayerManaIcon, SelectedPlayerMana, SelectedPlayerBacking,
                  SelectedPlayerPlatformProfileName, SelectedPlayerPlatformProfileBacking, SelectedPlayerImagePosition,
                  SelectedPlayerImageClipRegion, SelectedPlayerImageDrawOffset, PlayerClipRegion, TeamScale,
                  TeamIconScale, TeamIconOffset, PlayerScale, PlayerIconScale, PlayerIconOffset, PlayerHeadOffset,
                  PlayerHeadScale, TalkingIconScale, TalkIconOffset, TalkingIcon, MutedIconScale, MutedIconOffset,
                  MutedIcon, Team1BackingColour, Team2BackingColour, Team3BackingColour, Team4BackingColour,
                  Team5BackingColour, Team6BackingColour, TeamBackingColourDisabled, TeamIconColourDisabled,
                  Team1PlayerBackingColour, Team2PlayerBackingColour, Team3PlayerBackingColour,
                  Team4PlayerBackingColour, Team5PlayerBackingColour, Team6PlayerBackingColour, EmptySlotColour,
                  EmptySlotIconColour, EmptySlotIconScale, EmptySlotIcon, CharacterScale, TeamCooldownCounter)
};

} // namespace sod
