/*
 * Paints the hero page from back to front: a hall backdrop, a row of hero cells, one large hero
 * between four equipment cells, then a panel with values, skills and level buttons. HeroesTab
 * works with fixed coordinates and with values held in local arrays. It shares HeroCell with the
 * squad list of StageStart, and TopBar and TabBar with Home and the shop.
 */
using SkiaSharp;

namespace Grimhold.Tools;

/// <summary>The Heroes tab with a hero's detail.</summary>
partial class Screens
{
    public void Hall() => Img("ui/backgrounds/hall", 540, 960, 1080);

    public void HeroesTab()
    {
        Hall();
        Img("ui/backgrounds/window", 540, 960, 1080);
        // who: kind of fighter, then one of them
        Small("secondary", 74, 200, "icon_bag", 100);
        Choice(SKRect.Create(144, 152, 792, 96), ["Heroes", "Allies"], 0);
        Small("secondary", W - 74, 200, "hud_auto_attack", 100);
        (string, int, string, int)[] bar = [(Bram, 24, "assault", 4), (Russet, 22, "spy", 3), (Rime, 21, "engineer", 3), (Hob, 12, "assault", 2), (Sickle, 9, "spy", 3), (Cogwin, 5, "engineer", 3), (Valo, 1, "spy", 5)];
        // Centres lie 147 apart and cells are 138 wide, which leaves a gap of 9; the seventh is
        // centred at 981 and ends at 1050. The empty name drops the caption, and i == 0 frames the
        // first cell as the open one.
        for (int i = 0; i < bar.Length; i++) HeroCell(bar[i].Item1, "", bar[i].Item2, bar[i].Item3, bar[i].Item4, 99 + i * 147, 336, 138, false, i == 0);

        // the hero between the four slots
        Glow(540, 720, 420, "#b9c6ff", .5f);
        Icon("pedestal", 540, 930, 430);
        Hero(Bram, 540, 920, 1.16f);
        Icon("class_assault", 286, 452, 76);
        Text("=Bram Gatewright", 336, 452, Main, White, 470, 0);
        Tag("S rank", 734, 520, 36, "?#ee4452=#b65cf5,#7a1f3d=#6a2ab4,#ff8f7a=#e6a8ff");
        Stars(500, 520, 50, 4, 5, 0);
        (string, int, string, float, float)[] slots = [("items/weapon_watchmans_bow", 4, "18", 128, 560), ("items/armor_oven_plate", 3, "12", 952, 560), ("portraits/grumble", 2, "6", 128, 790)];
        foreach (var (what, rank, level, x, y) in slots) Cell(rank, x, y, 172, what, "Lv " + level, tap: true);
        Cell(0, 952, 790, 172, tap: true);
        Text("Weapon", 128, 666, Note, White, 190);
        Text("Armour", 952, 666, Note, White, 190);
        Text("Pet", 128, 896, Note, White, 190);
        Text("Artifact", 952, 896, Note, White, 190);

        // the page: values, skills, the next level
        Nine("panel", SKRect.Create(-24, 968, W + 48, 860));
        Page("Level 24", 48, 1072, Main, Wood, 300);
        Tap(SKRect.Create(380, 1024, 410, 96), "get cards");
        // The f matters: 12 / 30 in whole numbers would be 0 and leave the bar empty.
        Bar("blue", SKRect.Create(430, 1046, 330, 52), 12 / 30f, "12/30");
        Icon("icon_card", 422, 1070, 88);
        Nine("button_secondary", SKRect.Create(734, 1044, 56, 56), .45f);
        Icon("icon_plus", 762, 1069, 38);
        Button("disabled", SKRect.Create(812, 1020, 224, 104), "Evolve", null, 40);

        Inset(SKRect.Create(36, 1138, 1008, 252));
        (string Icon, string Name, string Value, string Gain)[] stats =
            [("stat_damage", "Damage", "12.4K", "+320"), ("icon_heart", "HP", "48.1K", "+1.2K"), ("stat_rate", "Fire rate", "2.4", "+0.02"), ("stat_armor", "Armour", "120", "+4"), ("stat_crit", "Crit", "35%", "+5"), ("stat_power", "DPS", "34.9K", "")];
        for (int i = 0; i < 6; i++)
        {
            // Two columns filled row by row, with i / 2 cut to a whole number: i = 3 gives x = 556
            // and y = 1264.
            float x = 56 + i % 2 * 500, y = 1183 + i / 2 * 81;
            Icon(stats[i].Icon, x + 30, y, 62);
            Page(stats[i].Name, x + 74, y, 34, Faded, 160);
            Page(stats[i].Value, x + 362, y, Label, Wood, 130, 1);
            // An empty gain, as for DPS, leaves the place to the right of the value blank.
            if (stats[i].Gain != "") Page(stats[i].Gain, x + 374, y, 34, Gain, 96);
        }

        string[] skills = ["skill_bram_gatewright_1", "skill_bram_gatewright_2", "skill_bram_gatewright_3"];
        for (int i = 0; i < 3; i++)
        {
            float x = 104 + i * 138, y = 1464;
            Tap(SKRect.Create(x - 66, y - 66, 132, 132), "skill");
            Icon(skills[i], x, y + 3, 94);
            // Comes after the skill picture, because the frame has to lie over its edges.
            Icon("skill_frame", x, y, 132);
            // The first two skills show 8 and 5; the third takes the else branch and gets a lock
            // over its picture instead of a number.
            if (i < 2) Tag((8 - 3 * i).ToString(), x + 40, y + 46, 30, "?#ee4452=#544bb0,#7a1f3d=#332d7c,#ff8f7a=#8d86e0");
            else Locked(SKRect.Create(x - 47, y - 44, 94, 94), "", 47, 60);
        }
        Icon("passive_assault", 500, 1464, 84);
        Lines("+20% damage with bows", 552, 1464, 34, 274, Wood, 0);
        Button("secondary", SKRect.Create(832, 1412, 204, 104), "Buffs", null, 40);

        Button("gold", SKRect.Create(44, 1560, 330, 136), "+1", null, Main, "1", "icon_golden_star");
        Button("primary", SKRect.Create(390, 1560, 646, 136), "Level up", null, Main, "4.74K", "icon_coin");
        TopBar(("icon_scrap", "8.62K"), ("icon_coin", "248K"), ("icon_golden_star", "18"));
        // Tab 3 is Heroes in the arrays of TabBar, and the pair puts a mark of 1 on tab 0, Shop.
        TabBar(3, (0, 1));
    }
}
