/*
 * Draws the shop page: two packs side by side, then a grid of six gem offers, with the top and tab
 * bars painted last. ShopTab supplies the contents, and Pack lays out one offer relative to its
 * rectangle, so both packs share one layout.
 */
using SkiaSharp;

namespace Grimhold.Tools;

/// <summary>The Shop tab, at its top.</summary>
partial class Screens
{
    public void ShopTab()
    {
        Hall();
        Choice(SKRect.Create(24, 152, 1032, 96), ["Offers", "Gems", "Chests", "Market"], 0);

        Pack(SKRect.Create(24, 276, 508, 560), "Starter pack", "71:42:10", "-80%", "$4.99", "$0.99", 2, [("ui/icon_gem", 3, "300"), ("ui/icon_coin", 1, "20K"), ("items/weapon_thorn_bow", 4, null)], 2);
        Pack(SKRect.Create(548, 276, 508, 560), "Knight's pack", "71:42:10", "-75%", "$19.99", "$4.99", 3, [("ui/icon_gem", 3, "900"), ("items/weapon_moon_sword", 5, null), ("items/armor_oven_plate", 4, null)], 4);

        Header("Gems", 898);
        Tag("First purchase x2", 904, 898, 32);
        (int Gems, string Price, int Pile)[] gems = [(100, "$0.99", 1), (550, "$4.99", 2), (1200, "$9.99", 3), (2500, "$19.99", 4), (6500, "$49.99", 5), (14000, "$99.99", 6)];
        for (int i = 0; i < 6; i++)
        {
            // Three columns, two rows: i = 4 gives column 1 and row 1, so x = 372 and y = 1334.
            var r = SKRect.Create(24 + i % 3 * 348, 946 + i / 3 * 388, 336, 374);
            Nine("row_dark", r);
            Glow(r.MidX, r.Top + 130, 130, "#d65cff", .45f);
            (float X, float Y, float S, float T)[] spots = [(0, 0, 120, 0), (-52, 22, 96, -14), (54, 24, 92, 14), (0, 52, 84, 0), (-88, 56, 64, -20), (88, 58, 64, 20)];
            // Counts down so that spot 0, the largest gem, is painted last and lies in front. Pile
            // may be at most 6, the number of spots; a pile of 3 draws spots 2, 1 and 0.
            for (int g = gems[i].Pile - 1; g >= 0; g--) Icon("icon_gem", r.MidX + spots[g].X, r.Top + 104 + spots[g].Y * .9f, spots[g].S, spots[g].T);
            Text(gems[i].Gems.ToString(), r.MidX, r.Top + 218, Main, White, 300);
            Button("gold", SKRect.Create(r.Left + 18, r.Bottom - 124, r.Width - 36, 108), gems[i].Price, null, Label);
        }
        TopBar(("icon_research", "1.24K"), ("icon_gem", "1260"), ("icon_coin", "248K"));
        TabBar(0, (3, 1));
        
    }

    /// <summary>Head of a section on a dark ground.</summary>
    void Header(string name, float y)
    {
        Text(name, 40, y, Main, Gold, 500, 0);
    }

    void Pack(SKRect r, string name, string left, string sale, string old, string price, int colour, (string, int, string?)[] items, int more)
    {
        Nine("panel", r);
        Nine("ribbon", SKRect.Create(r.Left + 24, r.Top - 8, r.Width - 48, 118), .66f);
        Title(name, r.MidX, r.Top + 42, 50, r.Width - 210);
        Countdown(left, r.MidX, r.Top + 142, Body, true);
        // Needs at least three items, and shows just the first three; the count of further ones
        // comes in separately as more.
        for (int i = 0; i < 3; i++) Cell(items[i].Item2, r.Left + 114 + i * 140, r.Top + 246, 134, items[i].Item1, items[i].Item3);
        Page("+" + more, r.Left + 62, r.Top + 352, Label, Faded, 100);
        // The measured width serves twice: it centres the old price and makes the line through it
        // 8 longer on each side. The line must follow the text to cross it.
        float w = Measure(old, Body);
        Page(old, r.MidX - w / 2, r.Top + 352, Body, Faded);
        Nine("price?#1b1232=#c9364f", SKRect.Create(r.MidX - w / 2 - 8, r.Top + 350, w + 16, 5), .1f);
        Button("gold", SKRect.Create(r.Left + 58, r.Bottom - 180, r.Width - 116, 120), price, null, Main);
        Icon("tag_burst", r.Right - 62, r.Top + 350, 124, 8);
        Text(sale, r.Right - 62, r.Top + 350, 38, White, 92, turn: -8);
    }
}
