// Registers the screens of a visit.
#pragma once

void RegisterVisits();
