#include "town/Register.h"

void RegisterTown() {}
