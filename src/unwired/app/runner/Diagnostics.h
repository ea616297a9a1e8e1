// Aids that a developer wires in by hand while chasing a problem. Main thread only.
#pragma once

#include "engine/Screen.h"
#include "framework/runner/GameTime.h"

namespace sod {

/// Counts and times named samples over the last sixty frames.
namespace SimpleProfiler {

/// A sample's id is the index of its name.
void Initialise(List<std::string> sampleNames);
/// Allows that many more samples to be open at once.
void AllocateSampleFrames(int count);

void BeginFrame();
void EndFrame();
/// Samples nest; `EndSample` closes the innermost, whatever its id.
void BeginSample(int id);
void EndSample(int id);

void DumpFrameData(int frameIndex);

/// What to show of the last whole frame, on a screen scaled to 400 high; no lines before there is one.
struct Table {
    Rect area;
    List<std::string> lines;
};

Table Display();

} // namespace SimpleProfiler

/// Shows in the chat whether updates and draws keep in step.
namespace TestHighFPSIssues {

void TapUpdate(const GameTime& gameTime);
void TapUpdateEnd(const GameTime& gameTime);
void TapDraw(const GameTime& gameTime);
/// Holding Down clears the records.
void Update(const GameTime& gameTime);

} // namespace TestHighFPSIssues

struct StackTraceSnapshot {
    void UpdateStackTrace();

    std::string StackTrace;
};

} // namespace sod
