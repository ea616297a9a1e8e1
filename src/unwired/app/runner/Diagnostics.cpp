/*
 * Measures where time goes and how updates and draws interleave, and captures call stacks as text.
 * The profiler needs Initialise and AllocateSampleFrames first; then each frame runs BeginFrame,
 * its samples and EndFrame. A frame's figures are complete only when the next one begins, so
 * Display shows the frame before the current one. The update and draw taps feed counters that a
 * separate Update prints.
 */
#include "unwired/app/runner/Diagnostics.h"

#include <execinfo.h>

#include "base/core/Clock.h"
#include "game/chat/ChatHelper.h"
#include "game/controls/PlayerInput.h"

namespace sod {

namespace SimpleProfiler {
namespace {

constexpr int kFramesKept = 60;

struct SimpleProfilerFrameData {
    /// From the frame's end to the next one's beginning.
    TimeSpan Overheads;
    // From one frame's beginning to the next one's, so it includes the overheads.
    TimeSpan FrameTime;
    // Indexed by sample id, like the times below and the names in FrameSampleTypes.
    List<int> CallCount;
    List<TimeSpan> ExececutionTime;
};

struct SimpleProfilerSampleFrame {
    int Id;
    TimeSpan StartTime;
};

List<std::string> FrameSampleTypes;
List<SimpleProfilerFrameData> FrameData;
int NextFrame = 0;
// Points into FrameData, so it must be reset whenever that list is replaced.
SimpleProfilerFrameData* CurrentFrameData = nullptr;
const SimpleProfilerFrameData* LastFrameData = nullptr;
TimeSpan FrameTimeStart;
TimeSpan FrameTimeEnd;
int AvailableFrames = 0;
// A stack of the open samples, the innermost last.
List<SimpleProfilerSampleFrame> CurrentFrames;

List<std::string> Describe(const SimpleProfilerFrameData& frame) {
    List<std::string> lines = {
        fmt::format("{} {}", frame.FrameTime.TotalMilliseconds(), frame.Overheads.TotalMilliseconds())};
    for (int id = 0; id < FrameSampleTypes.Count(); id++) {
        lines.Add(fmt::format("{} {} {}", FrameSampleTypes[id], frame.CallCount[id],
                              frame.ExececutionTime[id].TotalMilliseconds()));
    }
    return lines;
}

} // namespace

void Initialise(List<std::string> sampleNames) {
    FrameSampleTypes = std::move(sampleNames);
    const int count = FrameSampleTypes.Count();
    // Each kept frame gets lists as long as the list of names, so valid ids run from 0 to count -
    // 1.
    FrameData = List<SimpleProfilerFrameData>(kFramesKept, {{}, {}, List<int>(count), List<TimeSpan>(count)});
    CurrentFrameData = nullptr;
    LastFrameData = nullptr;
    NextFrame = 0;
}

void AllocateSampleFrames(int count) {
    // Requests add up, so several users can each reserve the depth that they need.
    AvailableFrames += count;
    CurrentFrames.Reserve(AvailableFrames);
}

void BeginFrame() {
    const TimeSpan now = Clock::Now();
    // A frame that begins at 0 ms and ends at 12 ms, with the next one beginning at 16 ms, gets a
    // FrameTime of 16 and Overheads of 4. The first call has no earlier frame to finish.
    if (CurrentFrameData != nullptr) {
        CurrentFrameData->FrameTime = now - FrameTimeStart;
        CurrentFrameData->Overheads = now - FrameTimeEnd;
        LastFrameData = CurrentFrameData;
    }
    // The entries are reused in a ring, so this one may hold a frame from 60 frames ago. Its
    // counts are cleared here, but its two frame times stay old until the next BeginFrame.
    CurrentFrameData = &FrameData[NextFrame];
    CurrentFrameData->CallCount.Fill(0);
    CurrentFrameData->ExececutionTime.Fill(TimeSpan::Zero);
    NextFrame = (NextFrame + 1) % kFramesKept;
    FrameTimeStart = now;
}

void EndFrame() {
    FrameTimeEnd = Clock::Now();
}

void BeginSample(int id) {
    if (CurrentFrames.Count() >= AvailableFrames) {
        throw InvalidOperationException("More samples are open than were allocated.");
    }
    CurrentFrames.Add({id, Clock::Now()});
}

void EndSample(int) {
    // The argument is ignored and the innermost sample is closed, so samples must end in the
    // reverse order of their beginning. BeginFrame must have run before.
    const SimpleProfilerSampleFrame sample = CurrentFrames.Pop();
    SimpleProfilerFrameData& frame = Deref(CurrentFrameData);
    // Time spent in a nested sample also counts for the one around it. A sample that spans two
    // frames is booked wholly to the one in which it ends.
    frame.ExececutionTime[sample.Id] += Clock::Now() - sample.StartTime;
    frame.CallCount[sample.Id]++;
}

// The index is a position in the ring, from 0 to 59, and not the age of the frame.
void DumpFrameData(int frameIndex) {
    for (const std::string& line : Describe(FrameData[frameIndex])) {
        Log::Message(line);
    }
}

Table Display() {
    if (LastFrameData == nullptr) {
        return {};
    }
    // Scales the screen to a height of 400: 1920 by 1080 becomes about 711 by 400, which makes the
    // table's last two numbers about 611 and 300.
    const Vector2 screen =
        Vector2(engine::Screen::width, engine::Screen::height) / (ToFloat(engine::Screen::height) / 400);
    return {{50, 50, screen.X - 100, screen.Y - 100}, Describe(*LastFrameData)};
}

} // namespace SimpleProfiler

namespace TestHighFPSIssues {
namespace {

constexpr double kWindowMilliseconds = 5000;

List<double> _tapUpdates;
List<double> _tapUpdateEnds;
List<double> _tapDraws;
// Updates in a row and draws in a row, the most of each so far, and how far the draws are ahead.
int conU = 0;
int conD = 0;
int conUH = 0;
int conDH = 0;
int race = 0;

} // namespace

// An update ends the run of draws. After two updates and one draw, conUH is 2, conDH is 1 and race
// is -1.
void TapUpdate(const GameTime& gameTime) {
    _tapUpdates.Add(gameTime.TotalGameTime.TotalMilliseconds());
    conD = 0;
    race--;
    conUH = Max(conUH, ++conU);
}

void TapUpdateEnd(const GameTime& gameTime) {
    _tapUpdateEnds.Add(gameTime.TotalGameTime.TotalMilliseconds());
}

void TapDraw(const GameTime& gameTime) {
    _tapDraws.Add(gameTime.TotalGameTime.TotalMilliseconds());
    conU = 0;
    race++;
    conDH = Max(conDH, ++conD);
}

void Update(const GameTime& gameTime) {
    // Holding Down resets the peaks and the race, but not the runs in progress or the recorded
    // times.
    if (PlayerInput::Triggers().Current[TriggerNames::Down]) {
        conDH = 0;
        conUH = 0;
        race = 0;
    }
    const double oldest = gameTime.TotalGameTime.TotalMilliseconds() - kWindowMilliseconds;
    for (List<double>* taps : {&_tapUpdates, &_tapUpdateEnds, &_tapDraws}) {
        // Drops times more than 5000 ms old, so the printed counts cover the last five seconds and
        // the lists stay bounded.
        taps->RemoveAll([oldest](double time) { return time < oldest; });
    }
    Main::NewText(
        fmt::format("total (u/d)   {} {}  {} {} {}", _tapUpdates.Count(), _tapUpdateEnds.Count(), race, conUH, conDH));
}

} // namespace TestHighFPSIssues

void StackTraceSnapshot::UpdateStackTrace() {
    std::array<void*, 64> addresses{};
    // At most 64 addresses are kept, so a deeper stack is cut off.
    const int depth = backtrace(addresses.data(), ToInt(addresses.size()));
    // backtrace_symbols returns one allocated block that holds all the strings, so a single free
    // releases them. If it fails it gives null, and StackTrace stays empty.
    const std::unique_ptr<char*, decltype(&std::free)> names(backtrace_symbols(addresses.data(), depth), std::free);
    StackTrace.clear();
    for (int i = 0; names && i < depth; i++) {
        StackTrace += std::string(names.get()[i]) + '\n';
    }
}

} // namespace sod
