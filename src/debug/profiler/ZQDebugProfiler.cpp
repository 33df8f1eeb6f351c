/*
 * Shows log lines, frame rate and memory use on the screen. While the console panel is enabled it
 * holds the listener slot of the log, passes each line on to the listener before it, and writes
 * the line to a label from a pool of limited size. The two counters work apart from it: each waits
 * out its interval in OnLateUpdate and then rewrites its text.
 */
#include "debug/profiler/ZQDebugProfiler.h"

#include <execinfo.h>
#include <malloc.h>
#include <sys/resource.h>
#include <unistd.h>

#include "debug/DebugComponent.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/Screen.h"
#include "engine/core/Utf8.h"
#include "engine/scene/Copy.h"
#include "frame/log/GDebug.h"
#include "ui/widgets/Display.h"

namespace ZQ {

using engine::Format;
using engine::The;
using Lumeria::ILog::LogOutput;

DESCRIBE_LAYOUT(ZQDebugProfiler, Nuvo::UI::DebugPanel,
                FIELDS(console, scrollRect, consoleTxt, stackTrace, autoScroll, consoleBtn),
                ACTIONS(OnConsoleActive, OnClearConsole))
DESCRIBE_LAYOUT(ZQDebugProfilerFps, Nuvo::UI::UIComponent, FIELDS(fpsTxt, m_updateInterval), ACTIONS())
DESCRIBE_LAYOUT(ZQDebugProfilerMemory, Nuvo::UI::UIComponent, FIELDS(memoryTxt, m_Interval), ACTIONS())

// ---- the console ----

void ZQDebugProfiler::OnAwake() {
    stackTrace->SetIsOn(false);
    autoScroll->SetIsOn(true);
    OnConsoleActive(false);
}

void ZQDebugProfiler::OnConsoleActive(bool value) {
    console->SetActive(value);
    consoleBtn->node->SetActive(!value);
}

// The former listener is kept twice: in the closure, which calls it first, and in otherListener,
// for OnDisable to put back. Whoever else hooks in later has to leave before this panel does, as
// OnDisable restores the saved one whatever is in the slot. The closure tests self because it can
// outlive the panel.
void ZQDebugProfiler::OnEnable() {
    auto& listener = LogOutput::Current().ILogMsgOutput;
    otherListener = listener;
    listener = [self = Ref<ZQDebugProfiler>(this), other = listener](const std::string& line) {
        if (other) other(line);
        if (self) self->ConsoleLogHandler(line);
    };
}

void ZQDebugProfiler::OnDisable() { LogOutput::Current().ILogMsgOutput = std::exchange(otherListener, nullptr); }

// Takes at most 16 frames, its own among them. backtrace_symbols puts the array and its strings in
// one block, so a single free is enough. It gives null on failure, and the trace is then empty.
static std::string StackTrace() {
    void* frames[16];
    const int count = backtrace(frames, std::size(frames));
    const std::unique_ptr<char*, void (*)(void*)> names(backtrace_symbols(frames, count), std::free);
    std::string trace;
    for (int i = 0; names && i < count; ++i) trace += std::string(i ? "\n" : "") + names.get()[i];
    return trace;
}

// Cuts only between code points, so no UTF-8 sequence is split: the first two of "añb" are "añ", 3
// bytes.
static std::string FirstLetters(std::string_view text, std::size_t count) {
    std::string_view rest = text;
    while (count-- > 0 && !rest.empty()) engine::TakeUtf8(rest);
    return std::string(text.substr(0, text.size() - rest.size()));
}

void ZQDebugProfiler::ConsoleLogHandler(const std::string& logString) {
    const auto line = GetTxt();
    // A reused label still has its old place among the children, so it is moved to the end.
    line->node->SetAsLast();
    line->text = FirstLetters(stackTrace->IsOn() ? logString + "\n" + StackTrace() : logString, MostLetters);
    line->node->SetActive(true);
    if (autoScroll->IsOn())  // once the line has its place
        engine::After(*this, 0.05, [this] { scrollRect->SetNormalizedPosition({0, 0}); });
    consoleBtn->SetText(logString);
}

// Makes labels until there are MostLines, then reuses the oldest: a full pool of A, B, C becomes
// B, C, A, and A is returned. This relies on mPool staying in order of age.
Ref<engine::Label> ZQDebugProfiler::GetTxt() {
    if (mPool.size() < MostLines)
        return mPool.emplace_back(engine::Instantiate(consoleTxt, *scrollRect->content->node));
    std::ranges::rotate(mPool, mPool.begin() + 1);
    return mPool.back();
}

void ZQDebugProfiler::OnClearConsole() {
    // The pool is emptied along with the labels, so that GetTxt cannot hand out a destroyed one.
    for (auto& line : std::exchange(mPool, {})) line->node->Destroy();
}

// ---- the counters ----

void ZQDebugProfilerFps::OnLateUpdate() {
    const auto& clock = The<engine::Clock>();
    // Such a frame has no rate, and the division below needs a value above 0.
    if (clock.UnscaledDelta() <= 0) return;
    m_timeleft -= float(clock.Delta());
    m_accum += 1 / float(clock.UnscaledDelta());
    ++m_frames;
    if (m_timeleft > 0) return;
    // This is the mean of the rates of single frames: frames of 0.01 and 0.04 seconds give (100 +
    // 25) / 2 = 62.5.
    fpsTxt->text = Format("FPS: {0:N0}", m_accum / float(m_frames));
    m_timeleft = m_updateInterval;
    m_accum = 0;
    m_frames = 0;
}

static double Megabytes(double bytes) { return bytes / (1 << 20); }

void ZQDebugProfilerMemory::OnLateUpdate() {
    interval += float(The<engine::Clock>().Delta());
    if (!Debug::isDebugBuild || interval < m_Interval) return;
    interval = 0;
    const struct mallinfo2 heap = mallinfo2();
    rusage usage{};
    getrusage(RUSAGE_SELF, &usage);
    // Multiplied as doubles, so that the product cannot overflow an integer.
    const double system = double(sysconf(_SC_PHYS_PAGES)) * double(sysconf(_SC_PAGESIZE));  // we draw in main memory
    const engine::Vec2 screen = The<engine::Screen>().Size(), safe = Nuvo::SafeArea::Pixels().size;
    // mallinfo2 counts blocks from mmap apart, in hblkhd, so they are added to the used and to the
    // reserved bytes. Linux gives ru_maxrss in kilobytes, hence the 1024: 204800 becomes 200MB.
    memoryTxt->text = Format(
        "Heap: {0:N1}MB\nPeak: {1:N1}MB\nReserved: {2:N1}MB\nUnusedReserved: {3:N1}MB\nSystem: {4:N1}MB\nIsNotch - "
        "{5}\n"
        "Screen - Width: {6}, Height: {7}\nSafeArea - Width: {8}, Height: {9}",
        Megabytes(double(heap.uordblks + heap.hblkhd)), Megabytes(double(usage.ru_maxrss) * 1024),
        Megabytes(double(heap.arena + heap.hblkhd)), Megabytes(double(heap.fordblks)), std::floor(Megabytes(system)),
        Nuvo::SafeArea::IsNotch(), screen.x, screen.y, safe.x, safe.y);
}

}  // namespace ZQ
