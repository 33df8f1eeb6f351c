// Base of the dialogs that build themselves from a layout: a background that sends a command when it is tapped, the
// layers of a frame, and items in the dialog's box. The dialog is the template agent of its items.
#pragma once
#include "layoutui/items/OrvelUI_Item.h"

namespace OrvelUI {

class OrvelUI_Panel;

class OrvelUI_Dialog : public OrvelUI_Item, public ITemplateAgent {
  public:
    std::shared_ptr<const OrvelUIDialogData> Data;
    Commands Command;
    std::function<void()> OnClose;

    virtual std::string Name() const = 0;
    virtual void SetData(std::shared_ptr<const OrvelUIDialogData> data) { Data = std::move(data); }
    OrvelUI_Dialog& SetCloseCallback(std::function<void()> callback);

    // Begins to build it, for this level of the stack of dialogs.
    void Init(int sortingOrder);
    // Ends when it stands. False for one that could not be built, which is gone then.
    Task<bool> Open();
    // Refused, and nothing changes, while another dialog lies on it.
    virtual void Close();
    void Cleanup() override;

    // For the engine: the end of the building, and the animations of the opening.
    Task<> Built() const { return built; }
    Task<> StartStream();

    // Its frame lies one below, its background two.
    int SortingOrder() const override { return dialogSortingOrder * 10; }
    void SortingOrder(int level) override { dialogSortingOrder = level; }
    // Brings a panel to the depth of the dialog's items.
    Vec3 PanelDepthOffset() const { return depthOffset_dialogItem; }
    // From an item's place on the whole screen to its place in the box.
    static Vec2 Reanchor(const OrvelUIItemData& itemData, const CoordSpace& coordSpace);

    Reactive<std::string> STRING(Uint id, Uint param) override { return Defaults::Get().EMPTY_STRING; }
    Reactive<int> INT(Uint id) override { return Defaults::Get().EMPTY_INT; }
    Reactive<float> FLOAT(Uint id) override { return Defaults::Get().EMPTY_FLOAT; }
    Reactive<bool> BOOL(Uint id, Uint param) override { return Defaults::Get().EMPTY_BOOL; }
    Reactive<SpritePtr> SPRITE(Uint id, Uint param) override { return Defaults::DEFAULT_SPRITE(); }
    Reactive<TextStylePtr> STYLE(Uint id, Uint param) override { return Defaults::Get().DEFAULT_STYLE; }
    Commands& COMMAND() override { return Command; }

  protected:
    virtual void BeforeInit() {}
    virtual void AfterInit() = 0;

    std::vector<Ref<OrvelUI_Item>> Items;

  private:
    Task<> Build();
    Task<> initOverlayBg();
    void initFrame();
    void initItems();
    Ref<OrvelUI_Item> AddContainer(const char* name);
    void LiftHeader();

    int dialogSortingOrder = 1;
    Task<> built = engine::Finished();
    Ref<OrvelUI_Item> overlay, background, dialogContent;
    Ref<OrvelUI_Panel> liftedHeader;
    Vec3 depthOffset_dialog, depthOffset_dialogItem, headerPanelPosCache;
};

}  // namespace OrvelUI
