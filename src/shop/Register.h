// The shop, and purchases for money: registers the components, templates and hooks of this folder.
#pragma once

void RegisterShop();
