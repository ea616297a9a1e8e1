// The figures that wear what a display doll or a hat rack holds.
#include "game/camera/Camera.h"
#include "game/entities/Player.h"
#include "game/state/LocalUserGameState.h"
#include "game/world/tileentities/Furniture.h"
#include "game/world/tileentities/TEDisplayDoll.h"
#include "render/player/PlayerDrawHelper.h"
#include "render/player/PlayerRenderer.h"

namespace sod {

void OutfitStand::DrawDollPlayer(Vector2 ground) {
    Player& doll = DollPlayer();
    doll.position = ground - Vector2(doll.width / 2, doll.height + 6);
    Main::PlayerRenderer().DrawPlayer(Main::camera(), doll, doll.position, 0, doll.fullRotationOrigin);
}

void TEDisplayDoll::Draw(int tileLeftX, int tileTopY) {
    Player& doll = DollPlayer();
    std::ranges::copy(_items, doll.armor.begin());
    std::ranges::copy(_dyes, doll.dye.begin());
    const WorldGen::Footprint object = Furniture::Around(kObject, tileLeftX, tileTopY);
    doll.direction = object.StyleColumn() % 2 == 1 ? 1 : -1;
    doll.SetMale(!IsWoman(object.StyleColumn()));

    doll.ResetEffects();
    doll.ResetVisibleAccessories();
    doll.UpdateDyes();
    doll.DisplayDollUpdate();
    doll.UpdateSocialShadow();
    doll.PlayerFrame();

    const Tile tile = Main::tile(tileLeftX, tileTopY);
    doll.isFullbright = tile.fullbrightBlock();
    doll.skinDyePacked = PlayerDrawHelper::PackShader(tile.color(), PlayerDrawHelper::ShaderConfiguration::TilePaintID);
    DrawDollPlayer(Point(tileLeftX, tileTopY).ToWorldCoordinates(16, 48));
}

} // namespace sod
