/*
 * Describes the panel kinds to the engine, each under its base class and with empty field and
 * action lists, because the kinds add behaviour but hold no data that a layout could fill.
 */
#include "ui/panels/PanelKinds.h"

namespace Nuvo::UI {

DESCRIBE_LAYOUT(ViewPanel, BaseViewPanel, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(NavigationPanel, BaseViewPanel, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(DialogPanel, BaseViewPanel, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(EffectPanel, BaseViewPanel, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(BaseKyaragekiPanel, BaseViewPanel, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(LoadingPanel, BaseViewPanel, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(ShortLoadingPanel, LoadingPanel, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(LongLoadingPanel, LoadingPanel, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(DebugPanel, BaseViewPanel, FIELDS(), ACTIONS())

}  // namespace Nuvo::UI
