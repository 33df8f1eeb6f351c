// The shop's offers, and glass that the pretend store has sold.
#include <openssl/crypto.h>
#include <openssl/evp.h>
#include <openssl/hmac.h>

#include "standin/Calendar.h"
#include "standin/Holdings.h"
#include "standin/server/Endpoints.h"

namespace standin {

namespace {

// ---- offers ----

void ShowBuyCounts(Call& call) {
    // The reference is to the array inside the results, so what is pushed below lands in the
    // answer.
    Json& counts = call.results["BuyCountInfo"] = Json::array();
    for (const auto& [id, count] : call.player.secrets.shop.Bought)
        counts.push_back({{"MShopId", id}, {"Count", count}});
}

int TimesBought(const Call& call, int id) {
    const auto found = call.player.secrets.shop.Bought.find(id);
    return found == call.player.secrets.shop.Bought.end() ? 0 : found->second;
}

// What a higher rank makes is not sold before.
int UnlockRank(const Call& call, const Resource& goods) {
    if (goods.type == Material) return call.Need("material", goods.id).Int("unlock_at_rank");
    if (goods.type == Recipe)
        for (const char* table : {"goods_recipe", "costume_recipe"})
            if (const Row row = call.Rows(table).Find("m_recipe_id", goods.id)) return row.Int("unlock_at_rank");
    // Goods of other types, and recipes in neither table, have no rank to wait for.
    return 0;
}

// The checks all come before Take, so an offer refused by one of them costs nothing and is not
// counted.
void Buy(Call& call) {
    const Row offer = call.Need("shop", call.Int("mShopId"));
    if (!call.IsWithin(offer)) throw Refused{NotUnlock, "it is not on sale now"};
    // A limit of 0 means that the offer never sells out.
    if (const int limit = offer.Int("limit_count"); limit > 0 && TimesBought(call, offer.Id()) >= limit)
        throw Refused{ExceededPurchasesTimes, "it is sold out"};
    // The earlier offer must have been bought up to its limit: three times for a limit of 3. One
    // without a limit has to be bought once, which is what the max is for.
    if (const int before = offer.Int("preb_m_shop_id"))
        if (TimesBought(call, before) < std::max(1, call.Need("shop", before).Int("limit_count")))
            throw Refused{PreShopNotReachUpperLimit, "the offer before it is not sold out"};
    const Row item = call.Rows("shop_items").Find("group_id", offer.Int("m_shop_items_group_id"));
    if (!item) throw Refused{ResourceIdError, "it contains nothing"};
    const Resource goods = ResourceOf(item);
    if (UnlockRank(call, goods) > call.player.Player.Rank) throw Refused{ResourceIdError, "it is for a higher rank"};
    if (TurnsIntoTicket(call, goods)) throw Refused{ExceededPurchasesTimes, "the player has it"};

    Take(call, {offer.Int("cost_res_type"), offer.Int("cost_res_id"), offer.Int("cost_res_price")});
    call.results["ResourceChange"] = Json::array({Give(call, goods)});
    // The first purchase starts from 0. It is counted before ShowBuyCounts, so the answer includes
    // it.
    ++call.player.secrets.shop.Bought[offer.Id()];
    ShowBuyCounts(call);
}

// ---- money ----

int ThisMonth(const Call& call) { return DateNumber(call.now) / 100; }

// In yen a month; -1 for none. Whoever has not told an age counts as a child.
int LimitByAge(const Call& call) {
    const Time birthday = call.player.Player.BirthdayForPay;
    // Dates are numbers of the form yyyymmdd, so dividing their difference by 10'000 gives full
    // years. Born on 20080720, a player is 15 on 20240719 (159999) and 16 a day later (160000).
    // Without a birthday the age is 0 and the lowest limit holds.
    const Time age = birthday ? (DateNumber(call.now) - birthday) / 10'000 : 0;
    return age < 16 ? 5'000 : age < 20 ? 20'000 : -1;
}

// Charged belongs to the month stored beside it. Once that month is past, 0 is shown, but the
// stored sum stays until Credit starts a new one.
void Limit(Call& call) {
    const Purchases& purchases = call.player.secrets.shop;
    call.results["ChargeLimitInfo"] = {{"ChargeLimit", LimitByAge(call)},
                                       {"MonthlyCharge", purchases.Month >= ThisMonth(call) ? purchases.Charged : 0}};
    Json& counts = call.results["PaymentCountInfo"] = Json::array();
    for (const auto& [id, count] : purchases.Paid) counts.push_back({{"mShopProductId", id}, {"Count", count}});
}

std::string FromBase64(const std::string& text) {
    // Four characters make three bytes; the three extra zeros make sure that the text ends within
    // the buffer.
    std::string bytes(text.size() / 4 * 3 + 3, '\0');
    const int length = EVP_DecodeBlock(reinterpret_cast<unsigned char*>(bytes.data()),
                                       reinterpret_cast<const unsigned char*>(text.data()), int(text.size()));
    // A malformed text gives a negative length and so an empty result. Otherwise c_str ends the
    // text at the first zero, which drops the padding and would also cut off anything after a zero
    // byte in the data.
    return length < 0 ? "" : bytes.c_str();  // the padding becomes zeros
}

std::string StoreKey(const Call& call) {
    for (const Row& row : call.Rows("game_client_config").All())
        if (row.Text("key") == "PretendStoreKey") return row.Text("value");
    throw Refused{BadPlatform, "no store is known"};
}

// The signature is HMAC-SHA256 in 64 lowercase hexadecimal digits; the same digits in capitals do
// not match.
bool IsSigned(const std::string& text, const std::string& signature, const std::string& key) {
    unsigned char digest[EVP_MAX_MD_SIZE];
    unsigned length = 0;
    HMAC(EVP_sha256(), key.data(), int(key.size()), reinterpret_cast<const unsigned char*>(text.data()), text.size(),
         digest, &length);
    std::string expected;
    for (unsigned i = 0; i < length; ++i)
        expected += {"0123456789abcdef"[digest[i] >> 4], "0123456789abcdef"[digest[i] & 15]};
    return signature.size() == expected.size() &&
           CRYPTO_memcmp(signature.data(), expected.data(), expected.size()) == 0;
}

// Both are covered by the signature. The transaction is what keeps a receipt from being credited
// twice.
struct Purchase {
    std::string productId, transaction;
};

// Its payload is "product|transaction|signature".
Purchase ReadReceipt(const Call& call) {
    // At most 4096 characters are decoded. With false as its last argument parse does not throw on
    // bad JSON but returns a discarded value, which is no object and is refused below.
    const Json receipt = Json::parse(FromBase64(call.Text("receiptData").substr(0, 4096)), nullptr, false);
    if (!receipt.is_object() || !receipt.contains("Payload") || !receipt["Payload"].is_string())
        throw Refused{BadSignature, "that is no receipt"};
    const std::string payload = receipt["Payload"];
    // With one bar or none both positions are equal, and the payload is refused. In "gem|t1|ab12"
    // they are 3 and 6: "gem|t1" is the signed text, "ab12" the signature, "gem" the product and
    // "t1" the transaction.
    const std::size_t first = payload.find('|'), last = payload.rfind('|');
    if (first == last || !IsSigned(payload.substr(0, last), payload.substr(last + 1), StoreKey(call)))
        throw Refused{BadSignature, "the store has not signed it"};
    return {payload.substr(0, first), payload.substr(first + 1, last - first - 1)};
}

Row ProductOf(const Call& call, const std::string& productId) {
    for (const Row& product : call.Rows("product").Where("platform_type", 0))
        if (product.Text("product_id") == productId) return product;
    throw Refused{BadPlatform, "no such product"};
}

// The store has taken the money, so neither the monthly limit nor a full purse refuses it.
void Credit(Call& call) {
    const Purchase purchase = ReadReceipt(call);
    // The search covers the accounts of all players, so a receipt credited to one cannot be used
    // by another.
    for (const auto& [uuid, account] : call.world.players)
        if (account.secrets.shop.Transactions.contains(purchase.transaction))
            throw Refused{ReceiptIsAlreadyUsed, "it was credited before"};
    // The product and its listing are looked up before anything is given, so a receipt refused
    // here is not marked as used and can be sent again.
    const Row product = ProductOf(call, purchase.productId);
    const Row listing = call.Rows("shop_product").Find("m_product_id", product.Id());
    if (!listing) throw Refused{BadPlatform, "the shop does not list it"};
    for (const Row& item :
         call.Rows("shop_product_items").Where("group_id", listing.Int("m_shop_product_items_group_id")))
        Reward(call, ResourceOf(item), listing.Text("title"));

    Purchases& purchases = call.player.secrets.shop;
    purchases.Transactions.insert(purchase.transaction);
    ++purchases.Paid[product.Id()];
    // The first credit in a new month starts the sum again: 4800 left from 202403 and a price of
    // 480 in 202404 make 480.
    if (purchases.Month < ThisMonth(call)) purchases.Month = ThisMonth(call), purchases.Charged = 0;
    purchases.Charged += product.Int("price");
}

}  // namespace

// The field names here are those that Buy and Credit read from the call, so they have to change
// together.
Endpoints ShopEndpoints() {
    return {{"game/shop/buy", "mShopId", Buy},
            {"game/shop/getBuyCountInfo", "", ShowBuyCounts},
            {"game/payment/limit", "", Limit},
            {"game/payment/updateDiamondMobile", "receiptData:text", Credit}};
}

}  // namespace standin
