// A scripted scene in the live world: events that run on given frames, one frame to an update.
#pragma once

namespace sod {

/// What an event is told of the frame that is played.
struct FrameEventData {
    int AbsoluteFrame;
    int Start;
    int Duration;

    int Frame() const { return AbsoluteFrame - Start; }
    bool IsFirstFrame() const { return AbsoluteFrame == Start; }
    bool IsLastFrame() const { return Remaining() == 0; }
    /// The frames after this one.
    int Remaining() const { return Start + Duration - AbsoluteFrame - 1; }
};

class Film {
public:
    using FrameEvent = std::function<void(const FrameEventData&)>;
    using FrameEvents = std::initializer_list<FrameEvent>;

    virtual ~Film() = default;

    virtual void OnBegin() { _isActive = true; }
    virtual void OnEnd() { _isActive = false; }
    /// Plays one frame. False when that was the last.
    bool OnUpdate();

    bool IsActive() const { return _isActive; }
    int Frame() const { return _frame; }
    int FrameCount() const { return _frameCount; }
    /// Where the next appended sequence starts.
    int AppendPoint() const { return _nextSequenceAppendTime; }

protected:
    // Events of one frame run in the order they are added.
    void AddSequences(int start, int duration, FrameEvents events);
    void AppendSequences(int duration, FrameEvents events) { AddSequences(AppendPoint(), duration, events); }
    void AppendEmptySequence(int duration) {
        AppendSequences(duration, {[](const FrameEventData&) {}});
    }
    /// These last one frame and leave the append point where it is.
    void AddKeyFrames(int frame, FrameEvents events);
    void AppendKeyFrames(FrameEvents events) { AddKeyFrames(AppendPoint(), events); }

private:
    struct Sequence {
        FrameEvent event;
        int start;
        int duration;
    };

    void Add(int start, int duration, FrameEvents events);

    int _frame = 0;
    int _frameCount = 0;
    int _nextSequenceAppendTime = 0;
    bool _isActive = false;
    std::vector<Sequence> _sequences;
};

} // namespace sod
