#include "townsfolk/Register.h"

void RegisterTownsfolk() {}
