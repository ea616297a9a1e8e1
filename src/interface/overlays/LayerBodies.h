#pragma once

// The layers whose drawing has a file of its own, and what those files share.

namespace sod {

/// Under `Main::ignoreErrors` a failure is logged and the frame goes on.
void DrawGuarded(void (*draw)());

bool IsSettingsPageVisible();
bool IsHousingPageOpen();
bool IsGravityReversed();
/// The size of a world pixel in interface pixels.
float WorldToInterfaceScale();
/// Begins a new batch in interface scale, with the cursor's sampler.
void RestartBatchForCursor();

namespace Main {

void DrawInterface_1_1_DrawEmoteBubblesInWorld();
void DrawInterface_1_2_DrawEntityMarkersInWorld();
void DrawInterface_3_LaserRuler();
void DrawInterface_4_Ruler();
void DrawInterface_7_TownNPCHouseBanners();
void DrawInterface_14_EntityHealthBars();
void DrawInterface_15_InvasionProgressBars();
void DrawInterface_18_DiagnoseVideo();
void DrawInterface_19_SignTileBubble();
void DrawInterface_33_MouseText();
void DrawInterface_35_YouDied();
void DrawInterface_38_MouseCarriedObject();
void DrawInterface_40_InteractItemIcon();
void DrawInterface_GolfBallIndicator();
void DrawInterface_InstrumentMouseText();
void DrawInterface_Resources_GolfPower();
void DrawInterface_WorldMouse();
void DrawInterface_WorldMouseOver();

} // namespace Main
} // namespace sod
