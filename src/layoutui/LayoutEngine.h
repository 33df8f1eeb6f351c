// The half of the interface's engine that builds panels and dialogs from a layout document. It hangs below the
// OrvelUIEngine, whose switches and signals it drives, and exists only once somebody has loaded a document:
//
//     auto layouts = co_await LayoutEngine::Load("ui");
//     co_await layouts->OpenPanel("HEADER");
#pragma once
#include "layoutui/Factories.h"
#include "layoutui/PointerMonitor.h"
#include "layoutui/files/TexturePackerAtlas.h"
#include "layoutui/items/OrvelUI_Panel.h"

namespace OrvelUI {

class OrvelUI_GlobalDataService;
class OrvelUI_ScrollView;

class LayoutEngine : public Component {
  public:
    static Ref<LayoutEngine> Instance();
    // Throws a GoneError while no document is loaded.
    static LayoutEngine& Current() { return *Instance(); }
    // Reads a packaged document with its atlas, in place of the one before. Fails where either cannot be read.
    static Task<Ref<LayoutEngine>> Load(std::string document = DEFAULT_UI);
    static Ref<LayoutEngine> Install(OrvelUIData data, SpriteMap sprites);
    // Ends it with all that is open.
    static void Unload();

    // They must outlive the engine.
    void SetCustomElementFactory(CustomElementFactory& factory) { customElementFactory = &factory; }
    void SetDialogFactory(DialogFactory& factory) { dialogFactory = &factory; }
    void SetGlobalDataService(OrvelUI_GlobalDataService& service) { globalDataService = &service; }
    OrvelUI_GlobalDataService* GlobalDataService() const { return globalDataService; }

    Commands Command;  // those that are meant for no template agent
    PointerMonitor& Monitor() const { return *monitor; }
    // A pixel of the screen in pixels of the interface's camera, and the whole screen. They differ once the window has
    // changed its size.
    Vec2 FromScreen(Vec2 pixel) const;
    Vec2 ScreenSize() const;

    // ---- panels: the tasks end with the last animation, and fail for an id or a name that is not there ----
    using PanelTask = Task<Ref<OrvelUI_Panel>>;  // none where a panel of that name is open already
    PanelTask OpenPanel(std::string panelName, CoordSpace coordSpace, std::string parentName, int sortingOrder,
                        Ref<ITemplateAgent> templateAgent);
    PanelTask OpenPanel(std::string panelName, std::string parentName = {}, int sortingOrder = 0);
    PanelTask OpenPanel(Uint panelId, std::string parentName = {}, int sortingOrder = 0);
    PanelTask OpenPanelWithOffset(Uint panelId, Vec2 offset, Ref<ITemplateAgent> agent,
                                  Ref<OrvelUI_Item> logicalParent);
    // First those that were opened under it. One that is still opening finishes that first.
    Task<> ClosePanel(std::string panelName);
    Task<> ClosePanel(Uint panelId);
    Task<> ClosePanel(Ref<OrvelUI_Panel> panel);
    // From the beginning of its opening to the beginning of its closing; otherwise none.
    Ref<OrvelUI_Panel> FindPanel(const std::string& panelName) const;
    Ref<OrvelUI_Panel> FindPanel(Uint panelId) const { return FindPanel(NameOf(panelId)); }
    Ref<OrvelUI_Panel> HeaderPanel() const;

    // ---- dialogs: made here, filled by the caller, then opened and closed through the dialog itself ----
    template <class T, class Kind>
    Ref<T> CreateDialog(Kind type) {
        return static_cast<T&>(*CreateDialog(engine::classOf<T>, int(type)));
    }
    Task<bool> OpenDialog(Ref<OrvelUI_Dialog> dialog);
    void CloseDialog(OrvelUI_Dialog& dialog);
    Ref<OrvelUI_Dialog> TopmostDialog() const { return openDialogs.empty() ? nullptr : openDialogs.back(); }

    // ---- items that are lent until Deconsign ----
    Ref<OrvelUI_Item> ConsignForDialog(ItemDataPtr itemData, int sortingOrder);
    Ref<OrvelUI_Item> Consign();
    Ref<OrvelUI_Item> ConsignText();
    void Deconsign(OrvelUI_Item& consignItem);

    // ---- look-ups: what is missing is logged, and gives none ----
    std::shared_ptr<const OrvelUIDialogData> FindDialogData(const std::string& dialogName) const;
    std::shared_ptr<const OrvelUITemplateData> FindTemplateData(const std::string& templateName) const;
    SpritePtr GetAtlasSprite(const std::string& atlasName) const;
    const std::string& StringFromId(Uint stringId) const { return uiData.Strings.at(stringId); }

    // ---- who fills which list ----
    void RegisterScrollDataInjector(int dataId, std::function<void(OrvelUI_ScrollView&)> injector);
    void UnregisterScrollDataInjector(int dataId);
    // Throws where nobody does.
    void InjectScrollData(int dataId, OrvelUI_ScrollView& scrollView);

    void OnCreate() override;
    void OnDestroy() override;

  private:
    struct Placement {
        Vec2 offset;
        CoordSpace coordSpace = CoordSpace::Screen();
        int sortingOrder = 0;
    };
    struct Opening {
        std::string name, parentName;
        Placement placement;
        Ref<ITemplateAgent> templateAgent;
        Ref<OrvelUI_Item> logicalParent;
    };
    class InteractionOff;

    void FitScreen();
    const std::string& NameOf(Uint panelId) const;
    PanelTask openPanel(Opening opening);
    void Fill(OrvelUI_Panel& panel, const Opening& opening);
    Task<> closePanel(std::string name);
    void Detach(const std::string& panelName);  // from the panel that it was opened under
    void cleanupPanel(OrvelUI_Panel& panel);
    Ref<OrvelUI_Dialog> CreateDialog(const engine::ComponentClass& dialogClass, int type);

    ObjectPool& PoolFor(const ItemDataPtr& data);
    OrvelUI_Item& Borrow(ItemDataPtr data, Node& parent, std::string name);
    OrvelUI_Item& createItem(ItemDataPtr data, Node& parent, const Placement& placement);
    void Dress(OrvelUI_Item& item, int sortingOrder);

    OrvelUIData uiData;
    SpriteMap atlasSprites;
    std::map<Uint, std::string> panelIdToName;
    std::map<std::string, Ref<OrvelUI_Panel>> openPanels;
    std::vector<std::pair<std::string, std::string>> subpanelRegister;  // a child and its parent, as they were opened
    std::vector<Ref<OrvelUI_Dialog>> openDialogs;
    std::map<int, std::function<void(OrvelUI_ScrollView&)>> scrollDataInjectors;

    ObjectPool panelPool, dialogPool, itemPool, tmpItemPool, tmpMaskedItemPool;
    Ref<Node> consignedContainer, dialogsContainer, panelsContainer;
    Ref<PointerMonitor> monitor;
    int nesting = 0;  // items that are being built, one inside the other
    CustomElementFactory* customElementFactory = nullptr;
    DialogFactory* dialogFactory = nullptr;
    OrvelUI_GlobalDataService* globalDataService = nullptr;
};

}  // namespace OrvelUI
