/*
 * Declares two scrolling lists, one for connecting to a device and one for choosing among saves.
 * Each describes its layout through Cards and its length through Count, and hands both to a
 * controller input member as callbacks, together with SelectedItem and ScrollOffset from the base
 * list.
 */
#pragma once

#include "interface/menus/MultiplayerNavigators.h"

namespace sod {

class FileData;

/// The devices that are ready for a transfer.
class GUISaveSynchronisation_Lobby final : public GUISaveList {
public:
    void Draw();
    void Back();

    Geometry Cards() const override;
    int Count() const override;

private:
    void DrawCard(int index, Rectangle region) override;
    void RefreshServers();
    void ConnectToSelected();
    void DrawAddressPrompt();

    bool _typesAddress = false;
    std::string _address;
    float TitleScale = 1;
    float ConnectIPScale = 1;
    float connectButtonScale = 1;
    float backButtonScale = 1;
    float _labelScale = 1;
    // The callbacks capture this, so a copied list would go on asking the one it was copied from.
    GUIControllerSaveSynchronisation_List _controllerInput{
        {[this] { return Cards(); }, [this] { return Count(); }, SelectedItem, ScrollOffset}};
};

/// The saves of both devices, and the buttons that copy them.
class GUISaveSynchronisation_FileList final : public GUISaveList {
public:
    // The order counts: ShowsLocal takes everything up to LocalWorlds as local, so a new local
    // filter has to go before LocalWorlds, and kFilters and _categoryScales have to grow with the
    // enum.
    enum Filter { LocalPlayers, LocalWorlds, ServerPlayers, ServerWorlds };

    void Draw();

    Geometry Cards() const override;
    int Count() const override;

private:
    static constexpr int kFilters = 4;

    bool ShowsLocal() const { return CurrentFilter <= LocalWorlds; }
    bool ShowsWorlds() const { return CurrentFilter == LocalWorlds || CurrentFilter == ServerWorlds; }
    const FileData* Selected() const;
    void DrawCard(int index, Rectangle region) override;
    void DrawCategories();
    void DrawTransferButtons();
    void Choose(int filter);

    int CurrentFilter = ServerPlayers;
    float TitleScale = 1;
    float _backScale = 1;
    float _transferScale = 1;
    float _settingsScale = 1;
    Array<float, kFilters> _categoryScales{1, 1, 1, 1};
    GUIControllerSaveSynchronisation_List _controllerInput{
        {[this] { return Cards(); }, [this] { return Count(); }, SelectedItem, ScrollOffset}};
};

} // namespace sod
