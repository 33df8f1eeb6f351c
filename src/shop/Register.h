// The shop, and purchases for money: registers the components, templates and slots of this folder.
#pragma once

void RegisterShop();
