#!/bin/sh
# Puts Grimhold into the menu of applications. Run it again after moving this folder.
set -e
here=$(cd "$(dirname "$0")" && pwd)
menu=${XDG_DATA_HOME:-$HOME/.local/share}/applications
mkdir -p "$menu"
# The menu reads a path as a text with marks of its own, and a command as words of a shell inside such a text. Some menus look for the first
# word before they have undone the marks, so that one is plain.
icon=$(printf %s "$here/Grimhold.png" | sed 's/\\/\\\\/g')
command=$(printf %s "$here/Grimhold" | sed 's/\\/\\\\\\\\/g; s/["`$]/\\\\&/g; s/%/%%/g')
cat >"$menu/Grimhold.desktop" <<END
[Desktop Entry]
Type=Application
Name=Grimhold
Comment=Heroes on a wall hold off those who never quite woke up
Exec=env "$command"
Icon=$icon
Categories=Game;StrategyGame;
StartupWMClass=Grimhold
END
echo "Grimhold is in the menu: $menu/Grimhold.desktop"
