// Screens that try one service each: texts, icons, the JSON mapper, colours, pictures from the web, the store.
#pragma once
#include "debug/DebugList.h"
#include "debug/menu/ZQDebugIconPanel.h"
#include "engine/canvas/InputField.h"
#include "engine/canvas/RawImage.h"
#include "engine/canvas/Toggle.h"
#include "shop/store/PretendStore.h"
#include "shop/store/Purchaser.h"

namespace Demo::QH {

class DemoQHMaster : public Component {
    DESCRIBED

  private:
    void Localize();
    void Load();

    Ref<engine::Label> localizeTxt;
    Ref<engine::InputField> serachField;
    Ref<engine::Toggle> islocal;
};

class QHDemoIcon : public Component {
  public:
    void OnCreate() override;
    void OnStart() override;
    DESCRIBED

  private:
    void OnClick();  // on to the next kind

    Ref<TableView> tablewView;
    Ref<engine::Label> typeText;
    ZQ::EResourceType selectedType = ZQ::EResourceType::Error;
    ZQ::ResourceCatalogue cells;
};

class QHDemoIconCell : public Component, public Nuvo::UI::ITableViewCellDelegate {
  public:
    void tableViewCell(int idx, const Nuvo::UI::CellData& data) override;
    DESCRIBED

  private:
    Ref<ZQ::ResIcon> icon;
};

struct TestList {
    std::string str;
    DESCRIBED
};

// Merges two answers into one record; the empty one changes nothing.
class TestApi : public Component {
  public:
    void OnCreate() override;
    TestList list;
    DESCRIBED
};

class ColorFromHex : public Component {
    DESCRIBED

  private:
    void SetColor();

    Ref<engine::Image> image;
    std::string hexColor;
};

}  // namespace Demo::QH

namespace QH::DemoDownloadImage {

class DemoDownloader : public Component {
  public:
    static bool IsUrl(std::string_view text);
    DESCRIBED

  private:
    void LoadSprite();
    void LoadRawImage();

    Ref<engine::InputField> imgUrl, rawImgUrl;
    Ref<engine::Toggle> imgNativeSize, rawImgNativeSize;
    Ref<engine::Image> mImg;
    Ref<engine::RawImage> mRawImg;
};

}  // namespace QH::DemoDownloadImage

namespace QHDemo::IAP {

// Buys from a store of its own, without telling the game server: what the player has paid for in the shop stays there.
// With `isReStore` on, the next purchase stays unfinished.
class ZQDemoIAP : public Component, public Nuvo::IAP::IPurchaser {
  public:
    void PurchaserInitialize(bool isSuccess, const std::vector<std::string>& productIds) override;
    void PurchaserBuy(const std::string& productId, const Nuvo::IAP::Product* purchase) override;
    DESCRIBED

  private:
    void OnInit();

    Nuvo::IAP::Purchaser purchaser{std::make_unique<Nuvo::IAP::PretendStore>("DemoStore.json")};
    Ref<ZQ::DebugList> list;
    Ref<engine::Toggle> isReStore;
};

}  // namespace QHDemo::IAP
