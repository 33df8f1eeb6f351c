/*
 * Describes the platforms to the engine, value by value, by their names.
 */
#include "frame/Platform.h"

namespace Nuvo {

DESCRIBE_ENUM(EPlatform, None, iOS, Android, WebGL, StandardOSX, StandardWindows, Editor)

}  // namespace Nuvo
