// Tasks and signals put together by callers who are no tasks themselves. What is started here belongs to the run.
#pragma once
#include "frame/MainThread.h"
#include "frame/log/GDebug.h"

namespace Nuvo::IEnumeratorUtility {

using Routine = std::function<Task<>()>;

// The second starts when the first has ended. Either may be missing.
inline Task<> Join(Routine first, Routine second) {
    if (first) co_await first();
    if (second) co_await second();
}

inline Task<> JoinCallback(Routine routine, std::function<void()> callback) {
    if (routine) co_await routine();
    if (callback) callback();
}

}  // namespace Nuvo::IEnumeratorUtility

namespace Nuvo::Threading::Tasks::Utility::TasksExtensionUtility {

template <class T, class F>
Task<> Then(Task<T> task, F callback) {
    if constexpr (std::is_void_v<T>) {
        co_await task;
        callback();
    } else {
        callback(co_await task);
    }
}

// Calls back with the task's result. A failure is logged instead.
template <class T, class F>
void RunAsync(Task<T> task, F callback) {
    Go(MainThread::Run([&] { return Then(task, std::move(callback)); }));
}

}  // namespace Nuvo::Threading::Tasks::Utility::TasksExtensionUtility

namespace CustomObservableExtensions {

// Writes each value of the signal to the log, for as long as the owner lives.
template <class O, class T>
engine::Connection RxDebug(const O& owner, Signal<T>& source, const std::string& message = {}) {
    return source.Connect(owner, [head = message.empty() ? "RxDebug" : "RxDebug: " + message](T value) {
        GDebug::Important.LogFormat("{0} --- Value: {1}", head, value);
    });
}

}  // namespace CustomObservableExtensions
