/*
 * Sells the products of the master data, signs a receipt for each purchase and keeps it on disk
 * until it is confirmed. A product with a receipt is one that was bought but not confirmed.
 * InitiatePurchase opens the sheet, AwaitAnswer waits for it, and Charge stores the receipt before
 * the listener hears of it. Initialize must come first, since it sets the listener and leads to
 * the list of products.
 */
#include "shop/store/PretendStore.h"

#include <random>

#include "engine/canvas/Aim.h"
#include "engine/core/Files.h"
#include "frame/files/Digest.h"
#include "frame/json/JsonHelper.h"
#include "frame/log/GDebug.h"
#include "frame/single/DataController.h"
#include "master/IConfig.h"
#include "master/MasterDataManage.h"
#include "master/ShopRows.h"
#include "ui/panels/PanelController.h"

namespace Nuvo::IAP {

DESCRIBE_LAYOUT(PretendStoreSheet, UI::DialogPanel, FIELDS(price), ACTIONS(OnPay))

struct UnconfirmedPurchase {
    std::string ProductId, Receipt;
    DESCRIBED
};
DESCRIBE(UnconfirmedPurchase, ProductId, Receipt)

// The game's own source of chance may be seeded, and a transaction must never come twice.
static std::string NewTransactionId() {
    std::random_device chance;
    return ByteUtility::Hash(engine::Format("{0}-{1}-{2}-{3}", chance(), chance(), chance(), chance()));
}

// The payload is the id, the transaction and a signature over both, as in gem|ab12|signature. The
// JSON is joined by hand without escaping, so a product id must hold no quote or backslash.
static std::string Sign(const std::string& productId) {
    const std::string transaction = NewTransactionId(), purchase = productId + "|" + transaction;
    const std::string signature = Cipher::Hmacsha256::ToEncoding(purchase, ClientConfig("PretendStoreKey").ToString());
    return R"({"Store":"Pretend","TransactionID":")" + transaction + R"(","Payload":")" + purchase + "|" + signature +
           R"("})";
}

std::string PretendStore::KeptFile() const { return engine::The<engine::Folders>().data + "/" + fileName; }

void PretendStore::Initialize(const std::vector<std::string>& productIds, IStoreListener& to) {
    listener = &to;
    // The listener is answered later, not from inside this call, and the ids are copied since the
    // caller's list may be gone by then.
    engine::After(scope, 0.1, [this, productIds] { Open(productIds); });
}

void PretendStore::Open(const std::vector<std::string>& productIds) {
    std::vector<UnconfirmedPurchase> unconfirmed;
    const auto file = engine::ReadFile(KeptFile());
    try {
        if (file.state == engine::FileState::Unreadable) throw std::runtime_error("it cannot be read");
        if (!file.text.empty()) unconfirmed = JsonHelper::ListFromJson<UnconfirmedPurchase>(file.text);
    } catch (const std::exception& fault) {  // the next purchase writes over it, and it tells what was paid
        const std::string aside = KeptFile() + ".damaged";
        // An empty text gets here just when the file could not be read; there is nothing to set
        // aside then, and the store does not open.
        if (file.text.empty() || !engine::WriteFile(aside, file.text, true))
            return listener->OnInitializeFailed(KeptFile() + " is damaged: " + fault.what());
        GDebug::Error.LogFormat("Purchases that were not credited cannot be read, and are kept in {0}: {1}", aside,
                                fault.what());
        unconfirmed.clear();
    }
    products.clear();
    for (auto& id : productIds) {
        const auto row = MasterDataManage::Get<ZQ::MProduct>([&](const ZQ::MProduct& p) { return p.product_id == id; });
        // An id without a row is left out of the products, and Get throws for it.
        if (!row) continue;
        const auto kept = std::ranges::find(unconfirmed, id, &UnconfirmedPurchase::ProductId);
        products.push_back({id, engine::Format("¥{0:N0}", row->price), double(row->price),
                            kept != unconfirmed.end() ? kept->Receipt : ""});
    }
    // Comes before the kept purchases, because Purchaser finds no product until it has heard this.
    listener->OnInitialized();
    // Runs over a copy, as the listener may confirm a purchase or open the store anew while the
    // loop goes on.
    for (const Product& product : std::vector(products))
        if (!product.receipt.empty()) listener->ProcessPurchase(product.id);
}

Product& PretendStore::Get(const std::string& productId) {
    const auto found = std::ranges::find(products, productId, &Product::id);
    if (found == products.end()) throw std::invalid_argument("the store has no " + productId);
    return *found;
}

// Writes the whole list anew, so a product whose receipt was cleared drops out of the file. False
// means that the folder or the file could not be written.
bool PretendStore::Keep() const {
    std::vector<UnconfirmedPurchase> unconfirmed;
    for (auto& product : products)
        if (!product.receipt.empty()) unconfirmed.push_back({product.id, product.receipt});
    return engine::MakeFolders(engine::The<engine::Folders>().data) &&
           engine::WriteFile(KeptFile(), JsonHelper::JsonFromList(unconfirmed), true);
}

namespace {
// Handed over before the sheet opens, so that it never shows the price of the last time.
struct Offered : DataController<Offered> {
    std::string price;
};
}  // namespace

void PretendStore::InitiatePurchase(const std::string& productId) {
    Offered::Instance().price = Get(productId).localizedPriceString;
    // Whoever drops the last copy of it without an answer has cancelled: a restart, for one.
    auto isPaid = std::make_shared<bool>(false);
    // Its value means nothing; its lifetime is the signal. The callbacks hold it, so it expires
    // once the answer is given, or when the sheet is dropped or does not come.
    auto asked = std::make_shared<int>();
    PanelController::Show<PretendStoreSheet>([isPaid, asked](Ref<PretendStoreSheet> sheet) {
        if (sheet) sheet->Ask([isPaid, asked](bool paid) { *isPaid = paid; });
    });
    engine::InScope in(scope);
    Go(AwaitAnswer(productId, asked, isPaid));
}

Task<> PretendStore::AwaitAnswer(std::string productId, std::weak_ptr<int> asked, std::shared_ptr<bool> isPaid) {
    // The token is held weakly, since a strong copy here would keep the wait from ending; isPaid
    // is shared so that the answer outlives the sheet.
    co_await engine::Until([asked] { return asked.expired(); });
    if (*isPaid)
        Charge(productId);
    else
        listener->OnPurchaseFailed(productId, "cancelled");
}

void PretendStore::Charge(const std::string& productId) {
    Product& product = Get(productId);
    product.receipt = Sign(productId);
    // The receipt is on disk before the purchase is handed on, so that after a crash Open finds it
    // again. If it cannot be written, it is taken back and the purchase counts as failed.
    if (Keep()) return listener->ProcessPurchase(productId);
    product.receipt.clear();
    listener->OnPurchaseFailed(productId, "the purchase cannot be kept");
}

// Where the file cannot be written, the purchase comes once more, and the server knows it already.
void PretendStore::ConfirmPendingPurchase(const std::string& productId) {
    Get(productId).receipt.clear();
    Keep();
}

void PretendStoreSheet::OnShow() { price->text = Offered::Instance().price; }

void PretendStoreSheet::Ask(std::function<void(bool)> call) {
    engine::The<engine::Aim>().RequireRest();  // nobody pays by clicking on
    answer = std::move(call);
}

void PretendStoreSheet::OnPay() {
    // Must come before the sheet closes: OnDisable answers false, and just the first answer is
    // passed on.
    Answer(true);
    OnReturnBtn();
}

void PretendStoreSheet::Answer(bool isPaid) {
    if (const auto call = std::exchange(answer, nullptr)) call(isPaid);
}

}  // namespace Nuvo::IAP
