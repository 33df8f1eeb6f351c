/*
 * Turns uniform random draws into event counts and bell-shaped values, and logs one count on each
 * update.
 */
#include "debug/samples/Seeds.h"

#include <cmath>

#include "engine/core/Random.h"
#include "frame/log/GDebug.h"

DESCRIBE_LAYOUT(Seeds, Nuvo::UI::UIComponent, FIELDS(lambdaValue, ex, sd), ACTIONS())

static double Unit() { return engine::The<engine::Random>().Unit(); }

void Seeds::OnUpdate() { GDebug::Info.LogFormat("{0}", possion(lambdaValue)); }

int Seeds::possion(double lambda) {
    int count = 0;
    // Multiplies draws until the product falls below exp(-lambda). For lambda 2 that is about
    // 0.135: draws 0.5, 0.4, 0.6 give 0.5, 0.2, 0.12, so the count is 2.
    for (double v = Unit(); v >= std::exp(-lambda); v *= Unit()) ++count;
    return count;
}

double Seeds::normal(double ex, double sd) {
    double sum = -6;
    for (int i = 0; i < 12; ++i) sum += Unit();
    return sum * sd + ex;
}
