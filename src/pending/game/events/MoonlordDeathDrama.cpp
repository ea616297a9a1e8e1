/*
 * Pieces, explosions and light requests are accepted but not stored, so the update and draw
 * methods have nothing queued by them; each method just calls Pending().
 */
#include "game/events/MoonlordDeathDrama.h"

#include "base/core/Pending.h"

namespace sod {

void MoonlordDeathDrama::ThrowPieces(Vector2, int) {
    Pending();
}

void MoonlordDeathDrama::AddExplosion(Vector2) {
    Pending();
}

void MoonlordDeathDrama::RequestLight(float, Vector2) {
    Pending();
}

void MoonlordDeathDrama::Update() {
    Pending();
}

void MoonlordDeathDrama::DrawPieces(SpriteBatch&) {
    Pending();
}

void MoonlordDeathDrama::DrawExplosions(SpriteBatch&) {
    Pending();
}

void MoonlordDeathDrama::DrawWhite(SpriteBatch&) {
    Pending();
}

} // namespace sod
