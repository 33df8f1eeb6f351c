// What the timed operations of a drama are made of. An operation is a task in its caller's scope: the reader can cut
// its waits short, they end with the object that it acts on, and its end step runs however it ends.
#pragma once
#include <functional>
#include <memory>

#include "engine/scene/Node.h"

namespace ZQ::Story {

// Ends the waits that are running when it is sent; later ones hear nothing of it. Copies mean the same stream.
class SkipStream {
  public:
    void Send() const { ++*sent; }
    // Tells whether it has been sent since this call.
    std::function<bool()> Listen() const {
        return [sent = sent, before = *sent] { return *sent != before; };
    }

  private:
    std::shared_ptr<int> sent = std::make_shared<int>();
};

// Runs a step when the task that holds it ends, also by a failure or by the end of its scope.
class EndStep {
  public:
    explicit EndStep(std::function<void()> call) : step(std::move(call)) {}
    EndStep(const EndStep&) = delete;
    ~EndStep();

  private:
    std::function<void()> step;
};

inline bool IsThere(const Ref<Node>& object) { return object && !object->IsDying(); }
inline void Remove(const Ref<Node>& object) {
    if (IsThere(object)) object->Destroy();
}
constexpr double FromMs(int milliseconds) { return milliseconds / 1000.0; }

// True when the time has run out, false when `isCut` came first. It is asked once a frame.
Task<bool> Pause(double seconds, std::function<bool()> isCut = nullptr);
// Cut short by a skip, or by the end of the object.
Task<bool> Pause(double seconds, SkipStream skip, Ref<Node> object);

struct Steps {
    std::function<void()> start;  // after the delay, unless that was cut short
    double runTime = 0;
    std::function<void()> end;  // in every case, as long as the object is there
};
Task<> Timed(Ref<Node> object, double delay, SkipStream skip, Steps steps);

}  // namespace ZQ::Story
