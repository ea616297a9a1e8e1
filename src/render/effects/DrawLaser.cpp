/*
 * Draws a beam as a start cap, a run of body pieces and an end cap, and supplies stock framings
 * for it. DrawLaser asks the framing for each piece in turn, start first and end last, and moves
 * along the beam by the length that each piece reports. The framings take colour, brightness and
 * animation from shared slots, which the caller has to set beforehand.
 */
#include "render/effects/DrawLaser.h"

namespace sod {

void Utils::DrawLaser(SpriteBatch& sb, TextureRef texture, Vector2 start, Vector2 end, Vector2 scale,
                      LaserLineFraming framing) {
    const Vector2 direction = start.DirectionTo(end);
    if (direction.HasNaNs()) {
        return;
    }
    // The sheets run top to bottom.
    const float rotation = direction.ToRotation() - MathHelper::PiOver2;
    const auto draw = [&](const LaserFrame& piece, Vector2 position, Vector2 origin) {
        sb.Draw(texture, position, piece.frame, piece.color, rotation, origin, scale);
    };

    const LaserFrame cap = framing(LaserStage::Start);
    draw(cap, start, cap.frame.Size() / 2);
    Vector2 position = start + direction * (cap.frame.Height - cap.origin.Y) * scale.Y;
    // The cap's length also reserves room for the tip. A rainbow beam 133 long at scale 1 leaves
    // 133 - 33 = 100 for the body, laid as 28, 28, 28 and a piece cut to 16.
    const float bodyLength = start.Distance(end) - scale.Y * cap.distanceCovered;

    // A beam scaled to next to nothing would take for ever to reach its end.
    constexpr int kMostPieces = 1000;
    float covered = 0;
    for (int laid = 0; bodyLength > covered + 1 && laid < kMostPieces; laid++) {
        LaserFrame body = framing(LaserStage::Body);
        if (const float rest = bodyLength - covered; rest < body.frame.Height) {
            // Must come before the height is cut, as the ratio needs the full height.
            body.distanceCovered *= rest / body.frame.Height;
            body.frame.Height = ToInt(rest);
        }
        draw(body, position, body.origin);
        // A piece that covers nothing would never bring the end nearer.
        if (scale.Y * body.distanceCovered <= 0) {
            break;
        }
        covered += scale.Y * body.distanceCovered;
        position += direction * body.distanceCovered * scale.Y;
    }

    const LaserFrame tip = framing(LaserStage::End);
    draw(tip, position, tip.origin);
}

LaserFrame DelegateMethods::RainbowLaserDraw(LaserStage stage) {
    switch (stage) {
    case LaserStage::Start:
        return {{0, 0, 26, 22}, 33, {13, 11}, c_1};
    case LaserStage::Body:
        return {{0, 25, 26, 28}, 28, {13, 0}, c_1};
    case LaserStage::End:
        return {{0, 56, 26, 22}, 22, {13, 1}, c_1};
    }
    return {};
}

LaserFrame DelegateMethods::TurretLaserDraw(LaserStage stage) {
    switch (stage) {
    case LaserStage::Start:
        return {{0, 0, 22, 20}, 32, {11, 10}, c_1};
    case LaserStage::Body:
        // Advances for each body piece, so neighbouring pieces step through five frames of the
        // sheet.
        i_1++;
        return {{0, 22 + 22 * (i_1 % 5), 22, 20}, 19, {11, 0}, c_1};
    case LaserStage::End:
        return {{0, 154, 22, 30}, 30, {11, 1}, c_1};
    }
    return {};
}

LaserFrame DelegateMethods::LightningLaserDraw(LaserStage stage) {
    switch (stage) {
    case LaserStage::Start:
        return {{0, 0, 21, 8}, 0, {10.5f, 4}, c_1 * f_1};
    case LaserStage::Body:
        return {{0, 8, 21, 6}, 6, {10, 0}, c_1 * f_1};
    case LaserStage::End:
        return {{0, 14, 21, 8}, 8, {10, 2}, c_1 * f_1};
    }
    return {};
}

} // namespace sod
