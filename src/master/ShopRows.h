// The tables of the shop.
#pragma once
#include "frame/Platform.h"
#include "master/GroupedResource.h"

namespace ZQ {

// An offer that is paid for in the game.
struct MShop : IMData {
    EShopCategory category{};
    int sub_category = 0;
    EResourceType cost_res_type{};
    int cost_res_id = 0, cost_res_price = 0;
    std::string icon_path;
    int m_shop_items_group_id = 0;
    std::string start_at, end_at;
    int limit_count = 0, preb_m_shop_id = 0;
    bool is_exchange = false;
    std::string title, description;
    int order_index = 0;
    DESCRIBED
};

// What an offer of the shop contains.
struct MShopItems : MGroupedResource {
    DESCRIBED
};

// Something that a platform's store sells for money.
struct MProduct : IMData {
    int price = 0;
    std::string product_id;
    Nuvo::EPlatform platform_type{};
    DESCRIBED
};

// How a store product is offered in the shop.
struct MShopProduct : IMData {
    int m_product_id = 0, m_shop_product_items_group_id = 0;
    std::string start_at, end_at;
    int limit_count = 0;
    std::string icon_path, title, description;
    int order_index = 0;
    DESCRIBED
};

// What a store product contains.
struct MShopProductItems : MGroupedResource {
    DESCRIBED
};

}  // namespace ZQ
