#include "layoutui/Register.h"

void RegisterLayoutUi() {}
