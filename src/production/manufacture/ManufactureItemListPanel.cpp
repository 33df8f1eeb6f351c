/*
 * Binds the list window that the panel's Setup fills.
 */
#include "production/manufacture/ManufactureItemListPanel.h"

namespace ZQ {

DESCRIBE_LAYOUT(ManufactureItemListPanel, Nuvo::UI::DialogPanel, FIELDS(list), ACTIONS())

}  // namespace ZQ
