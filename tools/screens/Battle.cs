/*
 * Draws still pictures of the battle from sample values written into the methods. Battle starts
 * with Field, which paints the street, the enemies and the wall, then sets allies, heroes and the
 * controls over it, and ends with either the dock or, if asked, Drawer. What is drawn later covers
 * what came before, so the order of calls is the order of depth. Switch, Item and Skill each draw
 * one kind of control around a given centre and share Cooldown for what is still recharging.
 * Places are fixed numbers in one coordinate system, and several of them depend on each other.
 */
using SkiaSharp;

namespace Grimhold.Tools;

/// <summary>
/// The battle with everything that can stand on it. The road stays free: switches and items keep to the upper corners,
/// where the road is narrow, things to place lie on the towers, heroes' controls in the dock below the wall.
/// </summary>
partial class Screens
{
    /// <summary>
    /// The dock's contents and the heroes' shot bars hang on this number. The heroes' feet at 1610
    /// and the things on the towers have numbers of their own and must be moved by hand.
    /// </summary>
    const float DockTop = 1640;
    /// <summary>
    /// Put behind the name of a panel picture, this gives the green one that Switch shows while on.
    /// </summary>
    const string On = "?#544bb0=#a8ee52,#332d7c=#2c8a3a";

    public void Field()
    {
        Img("backgrounds/zone_04/back", 540, 960, 1080);
        // Who is still on his way rises over the end of the street.
        foreach (var (who, x, y) in new[] { (Scarecrow, 384f, 540f), (Widow, 700f, 500f), (Sleeper + Cyan, 250f, 480f) }) Enemy(who, x, y, .6f, x % 7 / 7);
        // Drawn after the enemies at the end of the street, so it hides what of them reaches
        // behind it. The units below come later and stand in front.
        Img("backgrounds/zone_04/front", 540, 960, 1080);
        (string Who, float X, float Y, float Hp)[] units =
        [
            (Beadle, 540, 770, .82f), (Gardener, 330, 690, 1), (Sleeper + Teal, 762, 676, 1), (Widow, 292, 880, 1), (Sleeper + Red, 800, 872, .8f),
            (Sleeper, 430, 990, .6f), (Brute, 660, 1040, .7f), (Sleeper + Cyan, 226, 1064, .9f), (Scarecrow, 470, 1210, .45f), (Hound, 850, 1100, .8f), (Sleeper, 700, 1280, .5f), (Porter, 290, 1296, .7f),
        ];
        // The order of the list is the order of drawing: where two overlap, the later one lies on
        // top.
        foreach (var (who, x, y, hp) in units)
        {
            // x % 7 / 7 gives a number from 0 to below 1 that differs between places but not
            // between runs: 540 gives 1/7, 762 gives 6/7.
            Enemy(who, x, y, .6f, x % 7 / 7);
            // Unhurt units have no bar. The others have it above their heads, so its height
            // depends on the kind: the Beadle at y 770 has it at 480, and wider than the rest.
            if (hp < 1) Life(x, y - (who == Beadle ? 290 : who == Brute ? 258 : who == Porter ? 240 : 210), who == Beadle ? 190 : 84, hp);
        }
        Img("effects/crossbow_trail", 486, 1296, 60, 8);
        Img("effects/frost_bolt_trail", 330, 1216, 60, 16);
        Img("effects/explosion_3", 850, 1010, 190);
        Text("1.2K!", 856, 880, 68, "#ffe04a", turn: 4, bottom: "#ff8a2b");
        Text("128", 762, 484, 50);
        Text("340", 430, 780, 50);
        // Comes last in the field and so covers trails and enemies that reach down to it; allies
        // and heroes are drawn later and stand before it.
        Img("backgrounds/castle_wall", 540, 1620, 1080);
    }

    /// <summary>
    /// A bar centred on x whose dark rim goes 3 beyond it on each side. The filling grows from the
    /// left: a width of 190 at .82 fills 155.8. Exactly half already counts as low and is red. The
    /// value is not limited here, so it must lie between 0 and 1.
    /// </summary>
    void Life(float x, float y, float w, float value)
    {
        using var p = new SKPaint { IsAntialias = true, Color = Ink };
        c.DrawRoundRect(x - w / 2 - 3, y - 3, w + 6, 16, 8, 8, p);
        p.Color = SKColor.Parse("#7a1f3d");
        c.DrawRoundRect(x - w / 2, y, w, 10, 5, 5, p);
        p.Color = SKColor.Parse(value > .5 ? "#55c63c" : "#ee4452");
        c.DrawRoundRect(x - w / 2, y, w * value, 10, 5, 5, p);
    }

    /// <summary>Dark sector that runs off clockwise; share 1 has just been used.</summary>
    void Cooldown(float x, float y, float radius, float share)
    {
        using var p = new SKPaint { IsAntialias = true, Color = SKColor.Parse("#191338").WithAlpha(200) };
        if (share >= 1) { c.DrawCircle(x, y, radius, p); return; }
        c.Save();
        // The clip gives the sector its round edge, since the arc below is drawn with a radius of
        // 200. That only works while the radius asked for is smaller. Save and Restore keep the
        // clip from what is drawn next.
        using (var b = new SKPathBuilder()) { b.AddCircle(x, y, radius, SKPathDirection.Clockwise); using var round = b.Detach(); c.ClipPath(round, SKClipOperation.Intersect, true); }
        // Angles run clockwise from the right, so -90 is the top. The sector always ends there and
        // its start moves on as share falls: .25 starts at 180, on the left, and covers the last
        // quarter.
        c.DrawArc(SKRect.Create(x - 200, y - 200, 400, 400), -90 + 360 * (1 - share), 360 * share, true, p);
        c.Restore();
    }

    /// <summary>Switch of the left edge: green while on, with the time left in its bank.</summary>
    void Switch(float y, string icon, bool on, string? time = null, string? locked = null)
    {
        // The column is fixed at x 62 and only y varies. With panels 100 high, the callers' steps
        // of 108 leave a gap of 8.
        var r = SKRect.Create(12, y - 50, 100, 100);
        Tap(r, icon);
        Nine("panel_dark" + (on ? On : ""), r, .8f);
        // Moves up and shrinks when a time needs the room below it.
        Icon(icon, 62, y - (time == null ? 0 : 14), time == null ? 70 : 58, 0, locked != null ? .35f : 1);
        if (time != null) Text(time, 62, y + 30, 28, White, 92);
        if (locked != null) { Icon("icon_lock", 62, y - 12, 50); Text(locked, 62, y + 30, 28, White, 92); }
    }

    /// <summary>Battle item: owned count, or the price of the next use, or the stage that unlocks it.</summary>
    void Item(float x, float y, string icon, int owned, string? gems = null, float cool = 0, string? locked = null, string currency = "icon_gem", bool ad = false)
    {
        var r = SKRect.Create(x - 50, y - 50, 100, 100);
        Tap(r, icon);
        Nine("panel_dark", r, .8f);
        Icon(icon, x, y - (gems == null && locked == null ? 0 : 10), 70, 0, locked != null ? .35f : 1);
        // The radius of 80 reaches beyond the corners of the 88 wide square, about 62 from its
        // centre, so the shape comes from the rounded clip and not from the circle.
        if (cool > 0) Clip(SKRect.Create(r.Left + 6, r.Top + 6, 88, 88), 16, () => Cooldown(x, y, 80, cool));
        if (owned > 0) Badge(r.Right - 18, r.Bottom - 16, owned, 46);
        if (gems != null) Price(currency, gems, x, y + 33, 30);
        if (ad) Icon("icon_ad", r.Left + 18, r.Top + 18, 44);
        if (locked != null) { Icon("icon_lock", x, y - 12, 50); Text(locked, x, y + 30, 28, White, 92); }
    }

    void Skill(float x, float y, float size, string icon, float cool, string? extra = null)
    {
        // The numbers below hold for a size of 132 and shrink with it: at 88 the icon is about 63
        // wide instead of 94. The cooldown's radius of 47 is half the icon and must follow it.
        float k = size / 132;
        Tap(SKRect.Create(x - size / 2, y - 56, size, 112), icon);
        // Only a skill that is ready glows. The glow lies under the icon, while the frame comes
        // last and covers the edges of icon and cooldown.
        if (cool <= 0) Glow(x, y, size * .72f, "#ffd24a", .9f);
        Icon(icon, x, y + 3 * k, 94 * k);
        if (cool > 0) Cooldown(x, y + 3 * k, 47 * k, cool);
        Icon("skill_frame", x, y, size, 0, 1);
        if (extra != null) Text(extra, x, y + 2, 38);
    }

    public void Battle(bool drawer)
    {
        Field();
        // allies take the towers and the gaps, one step behind the heroes
        foreach (var (who, x, y) in new[] { ("tinder_the_lamplighter", 56f, 1408f), ("linnet", 1024f, 1408f), ("brother_thump", 314f, 1548f), ("lumi", 766f, 1548f) }) Figure($"characters/ally_{who}", x, y, .5f, 0, "idle", y > 1500 ? Night.WithAlpha(50) : null);
        (string Who, string Kind, int Level, string Price, bool Can, int Shots, int Of, string[] Skills, float[] Cool)[] squad =
        [
            (Rime, "engineer", 21, "3.87K", true, 7, 12, ["skill_father_rime_1", "skill_father_rime_2", "skill_father_rime_3"], [0, .6f, .85f]),
            (Russet, "spy", 24, "4.74K", true, 21, 30, ["skill_russet_1", "skill_russet_2"], [.25f, 0]),
            (Bram, "assault", 22, "4.14K", true, 4, 8, ["skill_bram_gatewright_1"], [.35f]),
            (Hob, "assault", 12, "21.1K", false, 3, 5, ["skill_hob_barrel_1"], [.5f]),
        ];
        for (int i = 0; i < 4; i++)
        {
            // The same formula places the shot bars at the end of this method, at 201, 427, 653
            // and 879; change both together.
            float x = 201 + i * 226;
            Hero(squad[i].Who, x, 1610, .8f, i / 4f);
        }

        // top: pause, waves, coins
        Tap(SKRect.Create(12, 12, 100, 100), "pause");
        Nine("panel_dark", SKRect.Create(12, 12, 100, 100), .8f);
        Icon("icon_pause", 62, 61, 84);
        Nine("panel_dark", SKRect.Create(124, 12, 640, 158), .8f);
        Text("Stage 36 - Wave 7/10", 444, 44, 36, Gold, 600);
        Bar("red", SKRect.Create(166, 66, 578, 46), .64f, "182K", 34);
        Icon("icon_skull", 168, 88, 62);
        for (int i = 0; i < 10; i++)
        {
            // Ten waves, counted from 0: six are done and the seventh is at .4, which fits the
            // title "Wave 7/10". Marks stand on the fifth and the tenth, the last one larger.
            float x = 146 + i * 60;
            Bar("gold", SKRect.Create(x, 122, 56, 32), i < 6 ? 1 : i == 6 ? .4f : 0);
            if (i is 4 or 9) Icon(i == 9 ? "menu_boss" : "icon_skull", x + 28, 137, i == 9 ? 56 : 40);
        }
        // The last number scales the frame with its height, based on 56: 64 gives about 1.14, and
        // the ticket frame of 52 below about .93.
        Nine("bar_frame", SKRect.Create(800, 28, 268, 64), 64 / 56f);
        Icon("icon_coin", 810, 60, 76);
        Text("8.22K", 1040, 59, 42, White, 180, 1);

        // buffs that run, with their seconds; the event's tickets
        (string Icon, int Left, float Share)[] buffs = [("skill_russet_2", 6, .75f), ("skill_bram_gatewright_3", 0, 0), ("skill_hob_barrel_2", 0, 0)];
        for (int i = 0; i < buffs.Length; i++)
        {
            float x = 166 + i * 86;
            Icon(buffs[i].Icon, x, 216, 66);
            if (buffs[i].Left > 0)
            {
                // Share is what remains, while Cooldown wants the part to darken, so .75 left
                // darkens a quarter. Buffs with no seconds left show only their icon.
                Cooldown(x, 216, 33, 1 - buffs[i].Share);
                Text(buffs[i].Left.ToString(), x + 20, 236, 36);
            }
        }
        Nine("bar_frame", SKRect.Create(908, 116, 160, 52), 52 / 56f);
        Icon("menu_code", 918, 142, 66);
        Text("x3", 1040, 141, 36, White, 90, 1);

        // left edge: what the game does by itself. Right edge: what one tap sets off.
        Switch(190, "hud_auto_attack", true);
        Switch(298, "hud_auto_skill", false);
        Switch(406, "hud_speed", true, "x1.3");
        Switch(514, "hud_speed2", false, "04:12");
        Switch(622, "hud_tap", false, "05:00");
        Switch(730, "hud_hourglass", false);
        Icon("icon_plus?#fff3d0=#a8ee52", 98, 766, 44);
        Item(1018, 238, "item_supply", 2);
        Item(1018, 346, "item_heal", 0, "20", .4f, null, "icon_gem", true);
        Item(1018, 454, "item_horn", 1);
        Item(1018, 562, "item_bombs", 0, "30");
        Item(1018, 670, "item_rockets", 0, "45");
        Item(1018, 778, "item_comet", 0, null, 0, "Lv 45");
        // towers: what is dragged onto the field
        if (drawer) { Drawer(squad); return; }
        // From here on everything is left out when the drawer is open, as its panel starts at y
        // 1060, above all of this.
        Item(58, 1478, "item_stakes", 3);
        Item(58, 1586, "item_fence", 0, "2K", 0, null, "icon_coin");
        Item(1022, 1478, "item_gas", 1);
        Small("secondary", 1022, 1586, "icon_arrow", 100, -90);

        // dock: castle, then a column for each hero
        Nine("panel_dark", SKRect.Create(-20, DockTop, W + 40, H - DockTop + 40));
        Bar("green", SKRect.Create(44, DockTop + 8, 700, 48), .83f, "154210", 36);
        Icon("icon_heart", 44, DockTop + 32, 74);
        string[] perks = ["stat_damage", "stat_armor", "icon_coin", "stat_regen", "stat_crit", "stat_range"];
        for (int i = 0; i < 6; i++) Icon(perks[i], 790 + i * 50, DockTop + 33, 42);
        for (int i = 0; i < 4; i++)
        {
            var h = squad[i];
            // Columns are 262 wide and 267 apart, so they start at 8, 275, 542 and 809. They are
            // wider than the heroes' spacing and do not stand exactly below them.
            float left = 8 + i * 267, mid = left + 131;
            int n = h.Skills.Length;
            Nine("tip", SKRect.Create(left, DockTop + 62, 262, 216), .8f);
            // Three skills must be smaller to fit: two steps of 86 and a size of 88 make 260 of
            // the 262. Two take 124 + 118 = 242.
            float size = n == 3 ? 88 : 118, pitch = n == 3 ? 86 : 124;
            // Centres the row on mid: the offsets are -86, 0 and 86 for three, -62 and 62 for two,
            // and 0 for one. Cool needs an entry for each skill.
            for (int s = 0; s < n; s++) Skill(mid + (s - (n - 1) / 2f) * pitch, DockTop + 124, size, h.Skills[s], h.Cool[s]);
            var b = SKRect.Create(left + 6, DockTop + 180, 250, 96);
            Tap(b, "level up");
            // The button and the colour of its price both follow Can, so a level that is too dear
            // looks disabled as a whole.
            Nine(h.Can ? "button_secondary" : "button_disabled", SKRect.Create(b.Left + 2, b.Top + 10, b.Width - 4, 78), .66f);
            Text("Lv " + h.Level, b.Left + 20, b.Top + 44, 32, White, 84, 0);
            Price("icon_coin", h.Price, b.Right - 16, b.Top + 44, 34, h.Can ? White : "#e4e6f4", -1, 1);
        }
        for (int i = 0; i < 4; i++)
        {
            float x = 201 + i * 226;
            // Drawn after dock and heroes, so it lies over the heroes' feet and ends 2 above the
            // dock. The cast keeps the division from being one of integers, which would give 0 for
            // 7 of 12.
            Bar("blue", SKRect.Create(x - 66, DockTop - 40, 132, 38), squad[i].Shots / (float)squad[i].Of, $"{squad[i].Shots}/{squad[i].Of}", 28);
        }
    }

    /// <summary>
    /// Lists the same squad as the dock, but as rows in a panel over the lower part of the screen.
    /// The caller has already drawn field, heroes and upper controls, which stay visible above it.
    /// </summary>
    void Drawer((string Who, string Kind, int Level, string Price, bool Can, int Shots, int Of, string[] Skills, float[] Cool)[] squad)
    {
        const float top = 1060;
        // These lists go with squad by index, so a change in the order or number of heroes there
        // needs the same here.
        int[] ranks = [3, 4, 3, 2];
        string[] names = ["=Father Rime", "=Russet", "=Bram Gatewright", "=Hob Barrel"], dps = ["28.1K", "34.9K", "31.2K", "6.4K"], hp = ["41K", "48.1K", "37K", "12K"];
        Nine("panel", SKRect.Create(-24, top, W + 48, H - top + 60));
        Tabs(40, top + 12, 880, ["Heroes", "Weapons", "Cannons", "Shop"], 0);
        Small("secondary", 1004, top - 44, "icon_arrow", 100, 90);

        // levels a press buys, and the tap shot
        Button("secondary", SKRect.Create(40, top + 48, 200, 100), "x10", null, Main);
        Nine("row", SKRect.Create(256, top + 48, 784, 100));
        Icon("hud_tap", 312, top + 94, 84);
        Page("Lv 3", 366, top + 96, Label, Wood, 110);
        Page("DPS 12.4K", 480, top + 96, 34, Faded, 240);
        Button("secondary", SKRect.Create(748, top + 50, 280, 96), "", null, Label, "1.31K", "icon_coin");

        for (int i = 0; i < 4; i++)
        {
            var h = squad[i];
            // Rows of 164 in steps of 172 leave a gap of 8; the first starts at 1222 and the
            // fourth ends at 1902. All else in a row is placed from this rectangle and moves with
            // it.
            var r = SKRect.Create(40, top + 162 + i * 172, 1000, 164);
            Nine("row", r);
            Portrait(h.Who, ranks[i], r.Left + 82, r.MidY - 2, 142);
            Icon("class_" + h.Kind, r.Left + 30, r.Top + 32, 50);
            Page(names[i], r.Left + 168, r.Top + 38, 40, Wood, 350);
            Page("Lv " + h.Level, r.Left + 168, r.Top + 84, Body, Wood, 110);
            Stars(r.Left + 378, r.Top + 82, 36, 4 - i, 5, -4);
            Page("DPS " + dps[i], r.Left + 168, r.Top + 128, 32, Faded, 180);
            Icon("icon_heart", r.Left + 374, r.Top + 128, 40);
            Page(hp[i], r.Left + 402, r.Top + 128, 32, Faded, 100);
            // Only the first two rows have a toggle, to show both states: on with the time left,
            // and off with the word "Auto".
            if (i < 2) { Toggle(r.Left + 620, r.Top + 62, i == 0); Page(i == 0 ? "04:38" : "Auto", r.Left + 620, r.Top + 130, 32, Faded, 150, .5f); }
            Button(h.Can ? "secondary" : "disabled", SKRect.Create(r.Right - 288, r.Top + 24, 272, 116), "", null, Label, h.Price, "icon_coin");
        }
    }
}
