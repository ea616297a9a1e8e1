#include "game/npc/frames/Animator.h"

#include "game/entities/NPC.h"

namespace sod::Frames {
namespace {

bool StepIf(const Animator& animator, bool due) {
    if (due) {
        animator.Skip(1);
        animator.counter() = 0;
    }
    return due;
}

} // namespace

bool Animator::StepAt(double step, float amount) const {
    Count(amount);
    return StepIf(*this, counter() >= step);
}

bool Animator::StepPast(double step, float amount) const {
    Count(amount);
    return StepIf(*this, counter() > step);
}

void Animator::Wrap(int last, int first) const {
    if (frame() > last) {
        Show(first);
    }
}

void Animator::Confine(int first, int last) const {
    if (frame() < first || frame() > last) {
        Show(first);
    }
}

void Animator::Stride(int first, int last, double step, float amount) const {
    if (frame() < first) {
        Show(first);
    }
    StepPast(step, amount);
    Wrap(last, first);
}

bool Animator::ShowBand(double value, std::initializer_list<Band> bands) const {
    for (const Band& band : bands) {
        if (value < band.below) {
            Show(band.frame);
            return true;
        }
    }
    return false;
}

void Animator::Cycle(std::initializer_list<Band> bands, float amount) const {
    Count(amount);
    if (!ShowBand(counter(), bands)) {
        counter() = 0;
    }
}

void Animator::FaceDirection() const {
    if (npc.direction != 0) {
        npc.spriteDirection = npc.direction;
    }
}

void Animator::FaceDirectionOnGround() const {
    if (!inAir()) {
        FaceDirection();
    }
}

void Animator::FaceVelocity() const {
    if (!isStanding()) {
        npc.spriteDirection = SignOf(npc.velocity.X);
    }
}

void Animator::AimEye() const {
    FaceVelocity();
    if (!isStanding()) {
        npc.rotation = npc.velocity.ToRotation() + (npc.velocity.X < 0 ? 3.14f : 0);
    }
}

float Animator::HopPace() const {
    if (npc.aiAction == 1) {
        return 3;
    }
    return npc.aiAction == 0 && !isMotionless() ? 2 : 1;
}

} // namespace sod::Frames
