// A text that differs from event to event: "<EventId>" in its key stands for the event's number in six digits.
#pragma once
#include "ui/texts/LocalizeText.h"

class EventLocalizeText : public LocalizeText {
  public:
    void OnCreate() override {}  // it waits for the event
    void Localize(int eventId);
    DESCRIBED
};

// All such texts of a screen, on this node and below.
class EventLocalizeGroup : public Component {
  public:
    void Localize(int eventId);
    DESCRIBED
};
