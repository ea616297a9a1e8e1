// Each loads one slot of `TextureAssets` now, unless it is loaded or queued already. That test is a single read, so
// drawing code calls the loader before every draw.
#pragma once

namespace sod::Main {

void LoadGore(int id);
void LoadNPC(int id);
void LoadItem(int id);
void LoadWings(int id);
void LoadArmorHead(int id);
void LoadArmorLegs(int id);
void LoadAccBack(int id);
void LoadAccFront(int id);
void LoadAccShoes(int id);
void LoadAccWaist(int id);
void LoadAccShield(int id);
void LoadAccNeck(int id);
void LoadAccFace(int id);
void LoadAccBalloon(int id);
void LoadAccBeard(int id);
void LoadProjectile(int id);
void LoadWall(int id);
void LoadTiles(int id);
/// Also records the size in `backgroundWidth` and `backgroundHeight`. Ignores a negative id.
void LoadBackground(int id);
void LoadUnderworld(int id);
/// Most items have no flame, so a failure is not reported.
void LoadItemFlames(int id);
/// With the form that is worn under a hat.
void LoadHair(int id);
// These choose between the composite sheet and the older ones.
void LoadArmorBody(int id);
void LoadAccHandsOn(int id);
void LoadAccHandsOff(int id);
void LoadFlameRing();

} // namespace sod::Main
