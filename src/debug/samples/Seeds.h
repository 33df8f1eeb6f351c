// Samples for trying out chance in a running game: writes one count a frame to the log.
#pragma once
#include "ui/widgets/UIComponent.h"

class Seeds : public Nuvo::UI::UIComponent {
  public:
    double lambdaValue = 2, ex = 10, sd = 2;
    void OnUpdate() override;
    // How many events happen where lambda are expected.
    static int possion(double lambda);
    // About normally distributed around `ex`.
    static double normal(double ex, double sd);
    DESCRIBED
};
