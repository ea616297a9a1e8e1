/*
 * Keeps a film's events as spans of frames and runs those that cover the current frame, up to the
 * furthest end of a span.
 */
#include "game/cinematics/Film.h"

namespace sod {

void Film::Add(int start, int duration, FrameEvents events) {
    for (const FrameEvent& event : events) {
        _sequences.push_back({event, start, duration});
        _frameCount = Max(_frameCount, start + duration);
    }
}

void Film::AddSequences(int start, int duration, FrameEvents events) {
    Add(start, duration, events);
    if (events.size() > 0) {
        _nextSequenceAppendTime = Max(_nextSequenceAppendTime, start + duration);
    }
}

void Film::AddKeyFrames(int frame, FrameEvents events) {
    Add(frame, 1, events);
}

bool Film::OnUpdate() {
    if (_sequences.empty()) {
        return false;
    }
    for (const Sequence& sequence : _sequences) {
        const int frame = _frame - sequence.start;
        if (frame >= 0 && frame < sequence.duration) {
            sequence.event({_frame, sequence.start, sequence.duration});
        }
    }
    // Frames count from 0: with spans of 10 frames from 0 and from 5 the length is 15, and playing
    // frame 14 returns false.
    return ++_frame != _frameCount;
}

} // namespace sod
