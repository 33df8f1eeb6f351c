// Missions, login bonus, ranks, presents, the picture book and gifts: registers the components, templates and hooks of
// this folder.
#pragma once

void RegisterProgression();
