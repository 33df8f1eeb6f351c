// All widgets, for those who build screens.
#pragma once
#include "engine/canvas/Build.h"
#include "engine/canvas/Button.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Graphic.h"
#include "engine/canvas/GridGroup.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/InputField.h"
#include "engine/canvas/Label.h"
#include "engine/canvas/Layout.h"
#include "engine/canvas/LinearGroup.h"
#include "engine/canvas/Mask.h"
#include "engine/canvas/RawImage.h"
#include "engine/canvas/ScrollBar.h"
#include "engine/canvas/ScrollView.h"
#include "engine/canvas/SizeFitter.h"
#include "engine/canvas/Slider.h"
#include "engine/canvas/Toggle.h"

namespace engine {

// A declaration is enough here, since AddWidgets takes it by reference. Whoever calls a member of
// it has to include engine/scene/ComponentTypes.h, as Widgets.cpp does for Add.
class ComponentTypes;

// Lets layouts name all widgets.
void AddWidgets(ComponentTypes& types);

}  // namespace engine
