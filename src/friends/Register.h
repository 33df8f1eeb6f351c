// Friends, visits and cooking together: registers the components, templates and hooks of this folder.
#pragma once

void RegisterFriends();
