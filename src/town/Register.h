// The town by the sea: registers the components, templates and slots of this folder.
#pragma once

void RegisterTown();
