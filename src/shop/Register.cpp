#include "shop/Register.h"

#include "content/TemplatePaths.h"
#include "shop/ShopLawDlg.h"

void RegisterShop() { ZQ::TemplatePaths::Add<ZQ::Shop::ShopLawDlg>("Shop/ShopLawDlg"); }
