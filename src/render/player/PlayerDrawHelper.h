#pragma once

namespace sod {

struct DrawData;

class Player;

namespace PlayerDrawHelper {
void SetShaderForData(Player& player, int cHead, DrawData& data);
} // namespace PlayerDrawHelper

} // namespace sod
