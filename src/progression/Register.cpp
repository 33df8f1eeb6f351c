#include "progression/Register.h"

void RegisterProgression() {}
