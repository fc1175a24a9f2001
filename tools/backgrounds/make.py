"""Draws the battlefields, zones, roads, arenas and the later castle walls into content/art/backgrounds. Same code, same pictures.

python3 tools/backgrounds/make.py [NAME...]
"""
import re, sys

sys.dont_write_bytecode = True
import cities, places, zones
from draw import HERE

pictures = {n: f for module in (cities, zones, places) for n, f in vars(module).items() if re.fullmatch(r'(city|zone|castle_wall)_\d+|endless_\d|arena_\w+', n)}
for name in sys.argv[1:] or pictures:
    (HERE.parents[1] / f'content/art/backgrounds/{name}.svg').write_text(pictures[name]().text())
