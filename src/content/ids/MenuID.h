#pragma once

namespace sod {

/// The screens of the front end: the values of the menu mode.
namespace MenuID {
inline constexpr int WorldEvil = -71;
inline constexpr int WorldExpert = -7;
inline constexpr int None = -1;
inline constexpr int Title = 0;
inline constexpr int CharacterSelect = 1;
inline constexpr int CharacterCreation = 2;
inline constexpr int CharacterName = 3;
inline constexpr int CharacterDeletion = 4;
inline constexpr int CharacterDeletionConfirmation = 5;
inline constexpr int WorldSelect = 6;
inline constexpr int WorldName = 7;
inline constexpr int WorldDeletion = 8;
inline constexpr int WorldDeletionConfirmation = 9;
inline constexpr int Status = 10;
inline constexpr int Settings = 11;
inline constexpr int Multiplayer = 12;
inline constexpr int ServerIP = 13;
inline constexpr int MultiplayerJoining = 14;
inline constexpr int Error = 15;
inline constexpr int WorldSize = 16;
inline constexpr int HairColor = 17;
inline constexpr int EyeColor = 18;
inline constexpr int SkinColor = 19;
inline constexpr int ClothesSelect = 20;
inline constexpr int ShirtColor = 21;
inline constexpr int UndershirtColor = 22;
inline constexpr int PantsColor = 23;
inline constexpr int ShoeColor = 24;
inline constexpr int CursorColor = 25;
inline constexpr int VolumeSettings = 26;
inline constexpr int KeybindSettings = 27;
inline constexpr int BackgroundScrollSettings = 28;
inline constexpr int ServerPasswordSet = 30;
inline constexpr int ServerPasswordRequested = 31;
inline constexpr int AutomaticServerConnect = 100;
inline constexpr int FullscreenSettings = 111;
inline constexpr int GeneralSettings = 112;
inline constexpr int ServerPort = 131;
inline constexpr int LoadFailedWithBackup = 200;
inline constexpr int LoadFailedNoBackup = 201;
inline constexpr int HardcoreOption = 222;
inline constexpr int CursorEdgeColor = 252;
inline constexpr int SteamMultiplayer = 882;
inline constexpr int FancyUI = 888;
inline constexpr int SteamMultiplayerOptions = 889;
inline constexpr int VideoSettings = 1111;
inline constexpr int UISettings = 1112;
inline constexpr int CursorSettings = 1125;
inline constexpr int ControlSettings = 1127;
inline constexpr int LanguageSelectFirstRun = 1212;
inline constexpr int LanguageSelect = 1213;
inline constexpr int EffectsSettings = 2008;
inline constexpr int CreditsRoll = 3000;
inline constexpr int WorldSeed = 5000;
inline constexpr int MapKeybindSettings = 272727;
inline constexpr int RejectedWorld = 1000000;
inline constexpr int BetterRejectionMenu = 1000001;
} // namespace MenuID

} // namespace sod
