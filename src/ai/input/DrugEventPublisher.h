// Tells how far a single finger has moved over the scene in each frame, in inches.
#pragma once
#include "frame/OrvelUIEngine.h"

class DrugEventPublisher : public OrvelUI::OrvelUISceneController {
  public:
    float magnification = 1;
    Signal<engine::Vec2> DrugAmountSubject;

    void SetDrugObserver();
    void RemoveDrugObserver() { drugObserver.Disconnect(); }
    bool ShouldBlockSceneInput() const;

    void OnStart() override;
    DESCRIBED

  private:
    void Publish();
    engine::Connection drugObserver;
};
