// The figures who live in town and room: registers the components, templates and hooks of this folder.
#pragma once

void RegisterTownsfolk();
