/*
 * Draws the campaign map and the popup before a stage, both over a shaded Home. WorldMap puts city
 * pins on a clipped piece of the world picture, and below it a grid of ten stages. StageStart has
 * two forms: with list false it shows rewards and returns early, with list true it grows taller
 * and shows the heroes to choose from. HeroCell draws one such hero and also serves the row at the
 * top of HeroesTab.
 */
using SkiaSharp;

namespace Grimhold.Tools;

/// <summary>Campaign map and the popup that starts a stage.</summary>
partial class Screens
{
    /// <summary>
    /// Points in the units of the world picture, which WorldMap treats as 2400 wide with its middle
    /// at (1200, 550). The order counts, since WorldMap picks the pin by index.
    /// </summary>
    static readonly (float X, float Y)[] Cities = [(677, 317), (550, 300), (508, 395), (388, 352), (1200, 223), (2004, 317), (1997, 464), (2103, 352), (2181, 352), (1722, 498), (1574, 455)];

    public void WorldMap()
    {
        Home();
        Shade();
        Panel(SKRect.Create(24, 116, 1032, 1780), "II. Chicago");

        // the world, with a mark for each city
        var map = SKRect.Create(80, 236, 920, 430);
        Inset(SKRect.Create(map.Left - 8, map.Top - 8, map.Width + 16, map.Height + 16));
        Clip(map, 22, () =>
        {
            const float k = 1.5f;
            // Moves the picture so that its point (560, 330) lands in the middle of the map. That
            // gives x0 = -300 and y0 = -44, so city 1 at (550, 300) comes out at (525, 406) before
            // its pin is raised.
            float x0 = map.MidX - 560 * k, y0 = map.MidY - 330 * k;
            Img("ui/backgrounds/world", x0 + 1200 * k, y0 + 550 * k, 2400 * k);
            // Runs backwards so that the finished and the current city lie over the locked ones
            // where pins overlap. Each pin is raised by about half its size, 62 of 126 or 50 of
            // 100, to put its foot on the city.
            for (int i = 3; i >= 0; i--)
                Icon(i < 1 ? "pin_done" : i == 1 ? "pin_now" : "pin_locked", x0 + Cities[i].X * k, y0 + Cities[i].Y * k - (i == 1 ? 62 : 50), i == 1 ? 126 : 100);
        });
        // Belongs to city 0: 560 + 117 is its X of 677. The 1.5 repeats k, which exists only
        // inside the clip above, so change both together.
        Stars(map.MidX + 117 * 1.5f, map.MidY + 10, 34, 3);
        Small("secondary", map.Right - 60, map.Bottom - 62, "icon_zoom");

        // difficulty and star filter
        Choice(SKRect.Create(80, 690, 470, 96), ["Normal", "Nightmare"], 0);
        // The callback paints each choice itself: the first as a word, the others as their number
        // with a star beside it.
        Choice(SKRect.Create(566, 690, 434, 96), ["All", "1", "2", "3"], 0, (i, b, on) =>
        {
            if (i == 0) Text("All", b.MidX, b.Top + b.Height * .46f, Body, on ? White : Pale, b.Width - 12);
            else { Text(i.ToString(), b.MidX - 18, b.Top + b.Height * .46f, Body, on ? White : Pale); Icon("star_on", b.MidX + 16, b.Top + b.Height * .46f, 40); }
        });

        // ten stages: two columns, five rows
        (string Coins, string Scrap)[] gain = [("5.62K", "1.15K"), ("5.93K", "1.22K"), ("6.26K", "1.29K"), ("6.61K", "1.37K"), ("6.98K", "1.45K"), ("7.37K", "1.54K"), ("7.78K", "1.63K"), ("8.22K", "1.73K"), ("8.69K", "1.83K"), ("9.18K", "1.94K")];
        int[] stars = [3, 3, 2, 3, 3, 2, 1, 0, 0, 0];
        for (int i = 0; i < 10; i++)
        {
            // Fills row by row: i = 7 is column 1 and row 3, so x = 548 and y = 1320.
            var r = SKRect.Create(80 + i % 2 * 468, 804 + i / 2 * 172, 452, 160);
            Tap(r, "stage");
            // Stages before index 7 are won, 7 is the current one and later ones are locked. Index
            // 7 is stage 31 + 7 = 38, the number on the button at the bottom, so the two must
            // agree.
            bool now = i == 7, locked = i > 7;
            Nine(now ? "row_ready" : locked ? "row_done" : "row", r);
            Page("Stage " + (31 + i), r.Left + 28, r.Top + 48, Label, locked ? Faded : Wood, 250);
            Icon("icon_coin", r.Left + 48, r.Top + 112, 44, 0, locked ? .6f : 1);
            Page(gain[i].Coins, r.Left + 76, r.Top + 112, 32, locked ? Faded : Wood, 110);
            Icon("icon_scrap", r.Left + 208, r.Top + 112, 44, 0, locked ? .6f : 1);
            Page(gain[i].Scrap, r.Left + 236, r.Top + 112, 32, locked ? Faded : Wood, 110);
            if (locked) Icon("icon_lock", r.Right - 48, r.Top + 50, 62);
            else if (now) Icon("icon_play?#fff3d0=#55c63c", r.Right - 62, r.MidY - 4, 84);
            else Stars(r.Right - 84, r.Top + 50, 46, stars[i], 3, -2);
            // True for i = 4 and i = 9, that is for stages 35 and 40.
            if (i % 5 == 4) Icon("icon_gift_mark", r.Right - 46, r.Top + 112, 60, 8);
        }

        // pages of the city and the next stage
        Small("disabled", 132, 1748, "icon_arrow", 104, 180);
        Page("1/3", 230, 1744, Label, Wood, 100, .5f);
        Small("secondary", 328, 1748, "icon_arrow", 104);
        Button("primary", SKRect.Create(404, 1682, 596, 132), "Stage 38", "tab_fight", Main);
    }

    public void StageStart(bool list)
    {
        Home();
        Shade();
        // Most of the layout hangs on these two edges: the squad and the content below it on top,
        // the buttons of the list form on bottom.
        float top = 300, bottom = list ? 1782 : 1370;
        Panel(SKRect.Create(24, top, 1032, bottom - top), "", !list);
        Title("II. Chicago - Stage 36", 540, top + 12, 66, 555);
        Stars(540, top - 112, 128, 2, 3, 4, true);

        // the squad stands on the wall; a tap on a free place opens the list
        Inset(SKRect.Create(72, top + 128, 936, 396));
        string[] who = [Rime, Bram, Russet];
        for (int i = 0; i < 4; i++)
        {
            var r = SKRect.Create(88 + i * 228, top + 144, 220, 364);
            Tap(r, "slot");
            // The wall picture is 760 wide in a slot of 220, so it needs the clip. The hero is
            // drawn afterwards and outside the clip, so the slot does not cut it off.
            Clip(r, 20, () => { Fade(r, "#544bb0", 1, "#332d7c", 1); Glow(r.MidX, r.Top + 190, 150, "#b9c6ff", .5f); Img("backgrounds/castle_wall", r.MidX + 20, r.Bottom + 58, 760); });
            if (i < 3)
            {
                Hero(who[i], r.MidX, r.Bottom - 78, .72f);
                // Gives 3, 4 and 2 stars for the three heroes; for the last, 3 - 2 / 2 = 2.
                Stars(r.MidX, r.Bottom - 32, 40, i == 1 ? 4 : 3 - i / 2, 5, -4);
                if (list) { Nine("button_danger", SKRect.Create(r.Right - 62, r.Top + 2, 60, 60), .5f); Icon("icon_minus", r.Right - 32, r.Top + 29, 42); }
            }
            else Locked(r, "120", 20, 84);
            // Drawn after Locked so that the star shows on top, beside the 120.
            if (i == 3) Icon("star_on", r.MidX + 62, r.MidY + 44, 44);
        }

        float y = top + 556;
        if (!list)
        {
            Page("Rewards", 540, y + 26, Label, Wood, 400, .5f);
            Cell(1, 356, y + 144, 164, "ui/icon_coin", "7.37K");
            Cell(1, 540, y + 144, 164, "ui/icon_scrap", "1.54K");
            Cell(3, 724, y + 144, 164, "ui/icon_gem", "5");
            Button("secondary", SKRect.Create(84, y + 262, 360, 136), "Change team", "tab_heroes", 40);
            Button("primary", SKRect.Create(460, y + 262, 536, 136), "Play", "tab_fight", Big);
            return;
        }
        (string Who, string Name, int Level, string Class, int Rank, bool In)[] heroes =
            [(Bram, "=Bram Gatewright", 24, "assault", 4, true), (Russet, "=Russet", 22, "spy", 3, true), (Rime, "=Father Rime", 21, "engineer", 3, true), (Hob, "=Hob Barrel", 12, "assault", 2, false),
             (Sickle, "=Sister Sickle", 9, "spy", 3, false), (Cogwin, "=Cogwin", 5, "engineer", 3, false), (Valo, "=Valo Half-Mask", 1, "spy", 5, false)];
        Inset(SKRect.Create(72, y, 936, 670));
        for (int i = 0; i < heroes.Length; i++)
        {
            var h = heroes[i];
            // Four in a row: i = 5 is column 1 and row 1, so x = 426 and y = 1310. In puts a check
            // on the heroes who already stand in the slots above.
            HeroCell(h.Who, h.Name, h.Level, h.Class, h.Rank, 198 + i % 4 * 228, y + 142 + i / 4 * 312, 212, h.In);
        }
        Button("disabled", SKRect.Create(84, bottom - 206, 340, 128), "Play", null, Main);
        Button("primary", SKRect.Create(440, bottom - 206, 556, 128), "Finish", "icon_check", Main);
    }

    /// <summary>Hero of a list: portrait in the colour of the rank, class upper left, level lower right, name below.</summary>
    public void HeroCell(string who, string name, int level, string kind, int rank, float x, float y, float size, bool chosen = false, bool open = false)
    {
        // The offsets below are meant for a cell of 160 and scale with it: 212 gives 1.325, and
        // 138 gives about .86.
        float k = size / 160;
        // Grows by 44 at the bottom when there is a name, so the caption belongs to the tap area
        // too.
        Tap(SKRect.Create(x - size / 2, y - size / 2, size, size + (name == "" ? 0 : 44)), name);
        // Must come before the portrait, which covers its middle and leaves a rim: 7 at the sides,
        // 3 above and 11 below.
        if (open) Nine("row_ready?#fff3d0=#ffd24a", SKRect.Create(x - size / 2 - 7, y - size / 2 - 3, size + 14, size + 14), .9f);
        Portrait(who, rank, x, y, size);
        Icon("class_" + kind, x - 58 * k, y - 50 * k, 52 * k);
        // The level never gets smaller than 34: a cell of 138 would give about 29, while 212 gives
        // about 45.
        Text(level.ToString(), x + 64 * k, y + 48 * k, MathF.Max(34, 34 * k), White, 110 * k, 1);
        if (name != "") Page(name, x, y + size / 2 + 24, 32, Wood, size + 14, .5f);
        if (chosen) Icon("check_on", x + 60 * k, y - 56 * k, 56);
    }
}
