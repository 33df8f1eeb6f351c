// The figures who live in town and room: registers the components, templates and slots of this folder.
#pragma once

void RegisterTownsfolk();
