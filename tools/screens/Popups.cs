/*
 * Draws three popup pictures over the home screen: the daily quests, the settings, and two message
 * boxes together in one picture. Each method calls Home and then Shade before its own panels, and
 * that order is needed for the home screen to look dimmed while the popup stays bright. Contents
 * are placed by fixed coordinates or from the rectangle of their row or box. The look of a quest
 * or chest follows from small state values in the method.
 */
using SkiaSharp;

namespace Grimhold.Tools;

/// <summary>A list popup, the settings, and the two small questions.</summary>
partial class Screens
{
    public void DailyQuests()
    {
        Home();
        Shade();
        Panel(SKRect.Create(24, 116, 1032, 1740), "Daily quests");
        Countdown("Time left: 11:24:05", 540, 252, Body, true);

        // points of the day and the five chests they open
        Inset(SKRect.Create(72, 292, 936, 236));
        int points = 45;
        var bar = SKRect.Create(168, 432, 800, 52);
        Bar("gold", bar, points / 100f);
        for (int i = 0; i < 5; i++)
        {
            // Chests stand at each fifth of the bar: the first at 168 + 160 = 328. The last would
            // be centred on the bar's end at 968 and is pulled back 30 to 938.
            float x = bar.Left + bar.Width * (i + 1) / 5 - (i == 4 ? 30 : 0);
            // Chest i opens at 20 * (i + 1) points. With 45 points the first is already taken, the
            // second is due since 45 >= 40, and the third still waits for 60.
            bool got = i == 0, due = points >= 20 * (i + 1) && !got;
            Tap(SKRect.Create(x - 62, 310, 124, 124), "chest");
            // Drawn before the chest so that the light lies behind it.
            if (due) Glow(x, 366, 90, "#ffd24a", .9f);
            Icon(i == 4 ? "icon_golden_star" : "menu_chest", x, 368, due ? 112 : 100, due ? -6 : 0, got ? .45f : 1);
            if (got) Icon("icon_check?#fff3d0=#55c63c", x + 8, 374, 76);
            if (due) Badge(x + 46, 324, 0, 46);
            Page((20 * (i + 1)).ToString(), x, 504, 32, Wood, 80, .5f);
        }
        Icon("tag_burst?#ee4452=#3a9df5", 130, 458, 134);
        Text(points.ToString(), 130, 456, Main);

        (string Icon, string Text, int Now, int Need, int Points, int State)[] quests =
        [
            ("menu_calendar", "Log in", 1, 1, 10, 2), ("tab_heroes", "Level up heroes 10 times", 10, 10, 15, 2), ("icon_skull", "Defeat 1000 undead", 1000, 1000, 20, 1),
            ("menu_boss", "Defeat 20 bosses", 13, 20, 15, 0), ("tab_fight", "Win 5 stages", 5, 5, 20, 2), ("tab_endless", "Travel 20 km in Endless", 6, 20, 20, 0),
        ];
        for (int i = 0; i < 6; i++)
        {
            // State 0 is under way, 1 is ready to claim and 2 is finished. It is set by hand and
            // not worked out from Now and Need: 1000/1000 has state 1 while 5/5 has state 2, so
            // keep the three in step when editing a quest.
            var q = quests[i];
            var r = SKRect.Create(72, 548 + i * 202, 936, 190);
            Nine(q.State == 1 ? "row_ready" : q.State == 2 ? "row_done" : "row", r);
            Icon(q.Icon, r.Left + 82, r.MidY - 2, 108, 0, q.State == 2 ? .55f : 1);
            Lines(q.Text, r.Left + 156, r.Top + 62, Body, 430, q.State == 2 ? Faded : Wood, 0);
            // The cast keeps the fraction: 13 of 20 fills .65 of the bar, while whole-number
            // division would give 0.
            Bar(q.State == 0 ? "blue" : "green", SKRect.Create(r.Left + 154, r.Top + 118, 420, 46), q.Now / (float)q.Need, $"{q.Now}/{q.Need}", 30);
            Text("+" + q.Points, r.Left + 644, r.MidY, Label, Gold, 100);
            var b = SKRect.Create(r.Right - 226, r.MidY - 54, 206, 104);
            // A finished quest gets a check where the button would be; continue skips the button
            // below.
            if (q.State == 2) { Icon("icon_check?#fff3d0=#55c63c", b.MidX, r.MidY, 76); continue; }
            Button(q.State == 1 ? "primary" : "secondary", b, q.State == 1 ? "Claim" : "Go", null, Label);
        }
    }

    public void Settings()
    {
        Home();
        Shade();
        Panel(SKRect.Create(72, 130, 936, 1700), "Settings");
        // Finds the language by translating the word "English" and looking at the answer, so the
        // names here must match the translations letter for letter. Any other answer falls back to
        // the English flag.
        string flag = words.T("English") switch { "Deutsch" => "german", "Tiếng Việt" => "vietnamese", _ => "english" };
        (string Icon, string Name, bool On)[] rows =
            [("icon_sound", "Sound", true), ("icon_music", "Music", true), ("icon_numbers", "Damage numbers", true), ("icon_frames", "60 frames a second", true), ("icon_bell", "Notices", false), ("stat_slow", "Snow", true), ("icon_moon", "Battery saver", true)];
        // The 7 is the number of rows, written out: the box is 776 high and ends at 1020, 20 above
        // the language button. A further row needs this height and everything below changed.
        Inset(SKRect.Create(120, 244, 840, 7 * 108 + 20));
        for (int i = 0; i < rows.Length; i++)
        {
            float y = 308 + i * 108;
            // Draws a thin divider above each row but the first, by squeezing the price picture to
            // a height of 4.
            if (i > 0) Nine("price?#1b1232=#c49d6c", SKRect.Create(150, y - 56, 780, 4), .1f);
            Icon(rows[i].Icon, 190, y, 72);
            Page(rows[i].Name, 252, y, Label, Wood, 490);
            Toggle(860, y, rows[i].On);
        }
        Icon("flag_" + flag, 190, 1094, 96);
        Page("English", 252, 1094, Label, Wood, 330);
        Button("secondary", SKRect.Create(620, 1040, 340, 108), "Language");
        Icon("icon_link", 190, 1216, 76);
        Page("Not linked", 252, 1216, Label, Wood, 330);
        Button("secondary", SKRect.Create(620, 1162, 340, 108), "Link account");

        (string Icon, string Name)[] help = [("icon_help", "Support"), ("icon_chat", "Community"), ("menu_mail", "News"), ("menu_quests", "Terms")];
        for (int i = 0; i < 4; i++)
        {
            // Tiles are 192 wide and 212 apart, which leaves gaps of 20; the tap area and the row
            // picture use the same rectangle and must move together.
            float x = 222 + i * 212;
            Tap(SKRect.Create(x - 96, 1300, 192, 186), help[i].Name);
            Nine("row", SKRect.Create(x - 96, 1300, 192, 186));
            Icon(help[i].Icon, x, 1372, 96);
            Page(help[i].Name, x, 1450, 32, Wood, 176, .5f);
        }
        Page("V.1.0.0", 130, 1560, Body, Faded, 200);
        Page("ID.7F3A-91C2-55D0", 130, 1622, Body, Faded, 600);
        Small("secondary", 908, 1592, "icon_copy");
        Button("danger", SKRect.Create(330, 1670, 420, 104), "Quit game", null, Label);
    }

    /// <summary>A message and a question: no title, the text is the popup.</summary>
    public void Alerts()
    {
        Home();
        Shade();
        // The contents of both boxes hang on a and b, so a box can be moved by its rectangle
        // alone. The first ends at 800 and the second starts at 1000, so they don't touch.
        var a = SKRect.Create(120, 330, 840, 470);
        Nine("panel", a);
        // Centred only 20 below the upper edge with a size of 170, so the lock rises above the box
        // and must be drawn after the panel.
        Icon("icon_lock", a.MidX, a.Top + 20, 170);
        Lines("Unlocks at level 65", a.MidX, a.Top + 196, 50, 680);
        Button("secondary", SKRect.Create(a.MidX - 180, a.Bottom - 180, 360, 124), "Close", null, Main);

        var b = SKRect.Create(120, 1000, 840, 560);
        Nine("panel", b);
        Icon("menu_chest", b.MidX, b.Top + 10, 200);
        Lines("Open 5 gold chests for 500 gems?", b.MidX, b.Top + 226, 50, 680);
        Button("secondary", SKRect.Create(b.Left + 62, b.Bottom - 188, 330, 128), "No", null, Main);
        // Starts 18 after the "No" button and ends at 778 of 840, which leaves the same margin of
        // 62 as on the left.
        Button("primary", SKRect.Create(b.Left + 410, b.Bottom - 188, 368, 128), "Open", null, Main);
    }
}
