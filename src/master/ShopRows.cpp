/*
 * Describes the row types of the shop by their bases and own fields. MShopItems and
 * MShopProductItems add no field to MGroupedResource, yet stay separate types because tables are
 * fetched by row type.
 */
#include "master/ShopRows.h"

namespace ZQ {

DESCRIBE_MORE(MShop, IMData, category, sub_category, cost_res_type, cost_res_id, cost_res_price, icon_path,
              m_shop_items_group_id, start_at, end_at, limit_count, preb_m_shop_id, is_exchange, title, description,
              order_index)
DESCRIBE_MORE(MShopItems, MGroupedResource)
DESCRIBE_MORE(MProduct, IMData, price, product_id, platform_type)
DESCRIBE_MORE(MShopProduct, IMData, m_product_id, m_shop_product_items_group_id, start_at, end_at, limit_count,
              icon_path, title, description, order_index)
DESCRIBE_MORE(MShopProductItems, MGroupedResource)

}  // namespace ZQ
