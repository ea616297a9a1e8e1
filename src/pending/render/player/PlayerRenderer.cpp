#include "render/player/PlayerRenderer.h"

namespace sod {
namespace {

class BlankRenderer final : public IPlayerRenderer {
    void DrawPlayers(Camera&, std::span<Player* const>) override {}
};

BlankRenderer blank;

} // namespace

IPlayerRenderer& Main::PlayerRenderer() {
    Pending();
    return blank;
}

IPlayerRenderer& Main::PotionOfReturnRenderer() {
    Pending();
    return blank;
}

} // namespace sod
