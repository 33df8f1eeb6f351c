#include "production/Register.h"

void RegisterProduction() {}
