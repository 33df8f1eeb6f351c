#!/usr/bin/python3
"""Plays the game in a window until the title is there, and closes the window. The picture that the game has made
without a display must show the title, too."""
import os
import signal
import subprocess
import sys
import time

from PIL import Image, ImageChops, ImageGrab
from Xlib import Xatom, display
from Xlib.protocol.event import ClientMessage


def likeness(one, other):
    """The share of two pictures that agrees: small things move on the title."""
    small = [picture.convert("RGB").resize((320, 180)) for picture in (one, other)]
    difference = ImageChops.difference(*small).convert("L")
    return sum(difference.histogram()[:16]) / (320 * 180)


def look():
    picture = ImageGrab.grab()
    picture.save("build/ci/window.png")
    return picture


def close_window():
    """Asks the game as a window manager does."""
    screen = display.Display()
    protocols, delete = screen.get_atom("WM_PROTOCOLS"), screen.get_atom("WM_DELETE_WINDOW")
    for window in screen.screen().root.query_tree().children:
        if delete in window.get_wm_protocols():
            window.send_event(ClientMessage(window=window, client_type=protocols, data=(32, [delete, 0, 0, 0, 0])))
    screen.sync()


def put_the_free_area_elsewhere():
    """As a panel between two monitors does. The window must not become as small as what is free on this one."""
    desktop = display.Display()
    area = desktop.get_atom("_NET_WORKAREA")
    desktop.screen().root.change_property(area, Xatom.CARDINAL, 32, [1280, 0, 1280, 720])
    desktop.sync()
    return desktop  # to be held: with its last connection the display forgets the area


def play(title):
    desktop = put_the_free_area_elsewhere()
    game = subprocess.Popen("./play", start_new_session=True)
    try:
        latest = time.monotonic() + 120
        while likeness(look(), title) < 0.97:
            if game.poll() is not None or time.monotonic() > latest:
                sys.exit("The window doesn't show the title, see build/ci/window.png.")
            time.sleep(1)
        close_window()
        if game.wait(timeout=10) != 0:
            sys.exit("The game failed when its window was closed.")
    finally:
        try:
            os.killpg(game.pid, signal.SIGKILL)  # its server, too
        except ProcessLookupError:
            pass


signal.signal(signal.SIGTERM, lambda *_: sys.exit(1))
headless = Image.open("build/ci/headless.png")
if likeness(headless, Image.open("build/content/Images/Background/town.png")) < 0.5:  # the title stands before it
    sys.exit("Without a display the game doesn't show the title, see build/ci/headless.png.")
play(headless)
