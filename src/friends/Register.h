// Friends, visits and cooking together: registers the components, templates and slots of this folder.
#pragma once

void RegisterFriends();
