#!/bin/sh
# Puts Grimhold into the menu of applications. Run it again after moving this folder.
set -e
here=$(CDPATH='' cd -- "$(dirname -- "$0")" && pwd)
menu=${XDG_DATA_HOME:-$HOME/.local/share}/applications
mkdir -p "$menu"
# The menu reads a path as a text with marks of its own. The command names none: it would need others on top, and env takes one with "=" for
# a variable. Some menus look for the first word before they go to the folder, so that one is env.
folder=$(printf %s "$here" | sed 's/\\/\\\\/g')
cat >"$menu/Grimhold.desktop" <<END
[Desktop Entry]
Type=Application
Name=Grimhold
Comment=Heroes on a wall hold off those who never quite woke up
Path=$folder/
Exec=env ./Grimhold
Icon=$folder/Grimhold.png
Categories=Game;StrategyGame;
StartupWMClass=Grimhold
END
echo "Grimhold is in the menu: $menu/Grimhold.desktop"
