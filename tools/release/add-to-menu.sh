#!/bin/sh
# Puts Grimhold into the menu of applications. Run it again after moving this folder.
set -e
here=$(cd "$(dirname "$0")" && pwd)
menu=${XDG_DATA_HOME:-$HOME/.local/share}/applications
mkdir -p "$menu"
cat >"$menu/Grimhold.desktop" <<END
[Desktop Entry]
Type=Application
Name=Grimhold
Comment=Heroes on a wall hold off those who never quite woke up
Exec="$here/Grimhold"
Icon=$here/Grimhold.png
Categories=Game;StrategyGame;
StartupWMClass=Grimhold
END
echo "Grimhold is in the menu: $menu/Grimhold.desktop"
