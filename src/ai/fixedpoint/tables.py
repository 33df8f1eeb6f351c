"""Writes the sines, tangents and arc cosines of FixedPoint64 to the file named, as raw 64-bit values."""
import array
import math
import sys

LAST = 205886
angles = [i * (math.pi / 2) / LAST for i in range(LAST + 1)]
cosines = array.array("f", (i / LAST for i in range(LAST + 1)))  # in single precision


def raw(values):
    return [int(value * 2**32) for value in values]


tables = raw(map(math.sin, angles)) + raw(map(math.tan, angles[:-1])) + [2**63 - 1] + raw(map(math.acos, cosines))
with open(sys.argv[1], "wb") as file:
    array.array("q", tables).tofile(file)
