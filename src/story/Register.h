// Stories: registers the components, templates and hooks of this folder.
#pragma once

void RegisterStory();
