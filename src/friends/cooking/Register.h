// Registers the screens of cooking together, and tells production of them.
#pragma once

void RegisterPairCooking();
