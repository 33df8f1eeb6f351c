// The town by the sea: registers the components, templates and hooks of this folder.
#pragma once

void RegisterTown();
