/*
 * Tries one service per screen: looking up texts, stepping through icons by kind, merging JSON,
 * reading colours, loading pictures by URL and buying from a store. The screens share no fields;
 * each acts on its own start or buttons. The store has the longest path: OnInit asks for the
 * products, one callback lists them with a buying action each, and another settles what was
 * bought.
 */
#include "debug/scenes/DataDemos.h"

#include "frame/json/Json.h"
#include "master/Localized.h"
#include "master/MasterDataManage.h"
#include "master/ShopRows.h"
#include "ui/panels/PanelController.h"
#include "ui/widgets/ImageUtility.h"

namespace Demo::QH {

DESCRIBE_LAYOUT(DemoQHMaster, Component, FIELDS(localizeTxt, serachField, islocal), ACTIONS(Localize, Load))
DESCRIBE_LAYOUT(QHDemoIcon, Component, FIELDS(tablewView, typeText, selectedType), ACTIONS(OnClick))
DESCRIBE_LAYOUT(QHDemoIconCell, Component, FIELDS(), ACTIONS())
DESCRIBE(TestList, str)
DESCRIBE_LAYOUT(TestApi, Component, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(ColorFromHex, Component, FIELDS(image, hexColor), ACTIONS(SetColor))

void DemoQHMaster::Localize() { localizeTxt->text = Localized(serachField->Text()); }

void DemoQHMaster::Load() { MasterDataManage::InitAllCSV(islocal->IsOn()); }

void QHDemoIcon::OnCreate() {
    PanelController::Init(false);
    // Done in OnCreate, so the master data is loaded before OnStart fills the catalogue.
    MasterDataManage::InitAllCSV(true);
}

void QHDemoIcon::OnStart() {
    cells.Fill(true);
    tablewView->SetData(cells.Of(selectedType), true);
}

void QHDemoIcon::OnClick() {
    // The kind moves on first, since both the label and the list below read it.
    selectedType = ZQ::ResourceCatalogue::NextResType(selectedType);
    typeText->text = engine::NameOf(selectedType);
    tablewView->SetData(cells.Of(selectedType), true);
}

void QHDemoIconCell::tableViewCell(int, const Nuvo::UI::CellData& data) {
    // Made on the first fill and kept; later rows only change its data.
    if (!icon) icon = ZQ::ResIcon::Create(node);
    icon->Set(static_cast<const ZQ::ZQDebugIconPanelCellData&>(*data).IconData);
}

void TestApi::OnCreate() {
    list.str = "AA";
    // The first answer turns "AA" into "BB"; the second has no `str`, so "BB" stays.
    for (const char* answer : {R"({"str": "BB"})", "{}"}) GameEngine::GameJson::Json::FromJsonOverwrite(answer, &list);
}

void ColorFromHex::SetColor() {
    engine::Color color;
    // Text that cannot be read gives the default colour, whatever Read may have left in `color`.
    image->color = engine::Color::Read(hexColor, color) ? color : engine::Color();
}

}  // namespace Demo::QH

namespace QH::DemoDownloadImage {

using namespace Nuvo::UI::Utility;

DESCRIBE_LAYOUT(DemoDownloader, Component, FIELDS(imgUrl, rawImgUrl, imgNativeSize, rawImgNativeSize, mImg, mRawImg),
                ACTIONS(LoadSprite, LoadRawImage))

bool DemoDownloader::IsUrl(std::string_view text) {
    constexpr std::string_view Signs = "-_.!~*'();/?:@&=+$,%#";
    if (text.starts_with('s')) text.remove_prefix(1);
    if (!text.starts_with("http://") && !text.starts_with("https://")) return false;
    text.remove_prefix(text.find('/') + 2);
    const auto isAllowed = [&](unsigned char c) {
        // The range test comes first, so isalnum sees ASCII only and letters beyond it are refused
        // under any locale.
        return (c < 128 && std::isalnum(c)) || Signs.find(char(c)) != Signs.npos;
    };
    return !text.empty() && std::ranges::all_of(text, isAllowed);
}

void DemoDownloader::LoadSprite() {
    // Text that fails the check is ignored without a message, and the picture stays as it is.
    if (IsUrl(imgUrl->Text())) ImageUtility::LoadAsyncUrl(mImg, imgUrl->Text(), {}, imgNativeSize->IsOn());
}

void DemoDownloader::LoadRawImage() {
    if (IsUrl(rawImgUrl->Text()))
        RawImageUtility::LoadAsyncUrl(mRawImg, rawImgUrl->Text(), {}, rawImgNativeSize->IsOn());
}

}  // namespace QH::DemoDownloadImage

namespace QHDemo::IAP {

DESCRIBE_LAYOUT(ZQDemoIAP, Component, FIELDS(list, isReStore), ACTIONS(OnInit))

void ZQDemoIAP::OnInit() {
    std::vector<std::string> infos;
    // Only products for iOS are asked for; rows of other platforms are passed over.
    for (auto& row : ZQ::RowsById<ZQ::MProduct>())
        if (row->platform_type == Nuvo::EPlatform::iOS) infos.push_back(row->product_id);
    isReStore->SetIsOn(false);
    purchaser.Init(infos, true, *this);
}

void ZQDemoIAP::PurchaserInitialize(bool isSuccess, const std::vector<std::string>& productIds) {
    if (!isSuccess) return;
    // Ids the store has no product for get no entry. The action copies the id, because it runs
    // long after this loop has ended.
    for (auto& id : productIds)
        if (const auto* product = purchaser.GetProduct(id))
            list->Add(id + " : " + product->localizedPriceString, [this, id] { purchaser.BuyProduct(id); });
    if (purchaser.IsReStoreProduct()) purchaser.RestorePurchases();
}

void ZQDemoIAP::PurchaserBuy(const std::string& productId, const Nuvo::IAP::Product* purchase) {
    if (!purchase) return;
    // The toggle clears itself after leaving one purchase pending, so the next one is confirmed
    // again.
    if (isReStore->IsOn())
        isReStore->SetIsOn(false);
    else
        purchaser.ConfirmPending(productId);
}

}  // namespace QHDemo::IAP
