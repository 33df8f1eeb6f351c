/*
 * Describes the animation base with its play switch and stop time.
 */
#include "ui/widgets/ThreeDTweenAnimation.h"

DESCRIBE_LAYOUT(ThreeDTweenAnimation, Component, FIELDS(play, useStopTime, stopTime), ACTIONS())
