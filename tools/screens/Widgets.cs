/*
 * Draws one sheet of sample widgets at fixed places, with captions from Name. The upper part
 * follows Hall, the lower stands on a panel that starts at y 964. States drawn with Nine or Icon
 * are only pictures, while Button, Small, Choice, Pill and Tabs also note touch areas, so those
 * must keep their distance when the sheet is rearranged.
 */
using SkiaSharp;

namespace Grimhold.Tools;

/// <summary>Every widget in its states, with the names that the guide uses.</summary>
partial class Screens
{
    /// <summary>
    /// The "=" keeps captions out of the translation. One wider than about 430 px would shrink
    /// below 26 px and be reported.
    /// </summary>
    void Name(string s, float x, float y, bool page = false) =>
        Text("=" + s, x, y, 28, page ? Faded : "#d9cfe8", 400, .5f, page ? 0 : -1);

    public void Widgets()
    {
        Hall();
        string[] kinds = ["primary", "secondary", "gold", "danger", "disabled"], words = ["Go on", "Equal", "Pay", "Leave", "Not yet"];
        for (int i = 0; i < 5; i++)
        {
            // Five buttons of 200, 208 apart, end at 1056, which leaves the same margin of 24 as
            // on the left.
            var r = SKRect.Create(24 + i * 208, 24, 200, 112);
            Nine("button_" + kinds[i], r);
            Text("=" + words[i], r.MidX, r.Top + 50, Label, i == 4 ? "#e4e6f4" : White);
            Name(kinds[i], r.MidX, 158);
        }
        Nine("button_primary_pressed", SKRect.Create(24, 184, 200, 112));
        Text("=Go on", 124, 184 + 60, Label);
        Name("pressed", 124, 318);
        Button("gold", SKRect.Create(240, 184, 330, 112), "=Buy", null, Label, "250", "icon_gem");
        Name("price", 405, 318);
        Small("secondary", 632, 236, "icon_info");
        Small("secondary", 740, 236, "icon_arrow");
        Small("danger", 848, 236, "icon_close");
        Name("square 96", 740, 318);
        // Plain icons, because they stand only 70 apart: the touch areas of two Toggles, 100 high,
        // would overlap by 30 and be reported.
        Icon("toggle_on", 974, 212, 120);
        Icon("toggle_off", 974, 282, 120);

        Choice(SKRect.Create(24, 352, 560, 96), ["=One", "=of", "=several"], 0);
        Name("choice", 304, 472);
        Pill("icon_coin", "248K", 604, 400, 280);
        Name("currency", 744, 472);
        Countdown("04:12", 976, 400);
        Name("countdown", 976, 472);

        Badge(64, 536, 3); Badge(140, 536, 12); Badge(212, 536);
        Name("badge", 138, 596);
        Tag("=New", 320, 536); Icon("tag_burst", 456, 536, 116); Text("-50%", 456, 536, 36, White, 90, turn: -8);
        Name("tag, burst", 388, 610);
        Dots(600, 536, 4, 1);
        Name("pages", 600, 596);
        Stars(786, 532, 56, 2);
        Name("stars", 786, 596);
        Icon("icon_lock", 960, 532, 76);
        Name("locked", 960, 596);

        // speech and pointer of the tutorial, bubble that explains
        Nine("chat_box", SKRect.Create(190, 640, 560, 170));
        Icon("chat_tail", 250, 828, 64);
        Lines("=Tap here to start the first stage!", 470, 722, Label, 480);
        Hero(Bram, 104, 880, .7f);
        Icon("icon_hand", 640, 850, 120, -18);
        Name("speech, hand", 470, 880);
        Nine("tip", SKRect.Create(778, 650, 278, 130));
        Icon("tip_tail", 916, 792, 48);
        Text("=+18% damage", 917, 715, Body, White, 250);
        Icon("stat_damage", 916, 852, 76);

        // on a page
        Tabs(60, 976, 700, ["=Open", "=Closed", "=New"], 0, null, [0, 0, 2]);
        Nine("panel", SKRect.Create(0, 964, W, H - 964));
        string[] rows = ["row", "row_ready", "row_done"], says = ["=Ordinary row", "=Something to claim", "=Finished or locked"];
        for (int i = 0; i < 3; i++)
        {
            var r = SKRect.Create(70, 1024 + i * 122, 484, 112);
            Nine(rows[i], r);
            Page(says[i], r.Left + 32, r.MidY - 4, Body, i == 2 ? Faded : Wood, 430);
        }
        // As high as the three rows with their gaps: 2 * 122 + 112 = 356.
        Scroll(580, 1024, 356, .1f, .4f);
        Inset(SKRect.Create(610, 1018, 404, 368));
        Icon("icon_bag", 812, 1112, 120, 0, .55f);
        Lines("=No armour yet", 812, 1210, Body, 380, Faded);
        Button("secondary", SKRect.Create(692, 1256, 240, 100), "=Craft");

        // "Lv 3" here and "Lv 45" below have no "=", so in another language they are looked up as
        // "Lv #".
        for (int i = 0; i < 5; i++) Cell(i + 1, 138 + i * 148, 1470, 140, "items/weapon_moon_sword", i == 0 ? "Lv 3" : null);
        Cell(0, 878, 1470, 140);
        Name("rank 1 to 5", 434, 1560, true);
        Name("empty", 878, 1560, true);

        Cell(2, 138, 1648, 140, "items/armor_oven_plate", null, "Lv 45");
        Name("locked", 138, 1738, true);
        Bar("green", SKRect.Create(230, 1592, 330, 56), .7f, "154K/186K");
        Bar("gold", SKRect.Create(230, 1664, 330, 40), .4f);
        Name("bars", 395, 1738, true);
        Icon("check_on", 640, 1640, 80); Icon("check_off", 730, 1640, 80);
        Name("any of", 685, 1704, true);
        Icon("radio_on", 842, 1640, 80); Icon("radio_off", 932, 1640, 80);
        Name("one of", 887, 1704, true);
        Price("icon_scrap", "1.73K", 80, 1792, Label, Wood, 0, 0);
        Price("icon_gem", "250", 290, 1792, Label, Lack, 0, 0);
        Name("price, too dear", 250, 1838, true);
        Small("secondary", 560, 1790, "icon_minus"); Small("secondary", 966, 1790, "icon_plus");
        // The knob belongs at the end of the fill: the fill starts at 633.4 and is .55 of 259.1
        // wide, which ends at 776. A new value needs a new x for the knob.
        Bar("blue", SKRect.Create(624, 1766, 278, 48), .55f);
        Icon("slider_knob", 776, 1790, 88);
    }
}
