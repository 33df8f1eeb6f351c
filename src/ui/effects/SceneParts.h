// Makes the small components known that scenes place by themselves.
#pragma once

void RegisterSceneParts();
