/*
 * Draws the splash picture and the home screen, and holds the frame that the tab screens share.
 * Home stacks Vista, the heroes on the wall, TopBar, two SideMenu columns, the campaign card and
 * TabBar, in that order, since later drawing covers earlier drawing. The popups and the campaign
 * screens call Home first and shade it, so a change here shows behind them too. Hero and Enemy
 * turn the name constants into picture paths for Figure.
 */
using SkiaSharp;

namespace Grimhold.Tools;

/// <summary>Start screen, frame of the home screen (top bar, tab bar, side menus) and the Fight tab.</summary>
partial class Screens(SKCanvas canvas, Texts texts) : Ui(canvas, texts)
{
    /// <summary>
    /// These are pieces of asset names, not texts for the player: Hero puts "characters/hero_"
    /// before them, and HeroCell hands them to Portrait.
    /// </summary>
    const string Bram = "bram_gatewright", Russet = "russet", Rime = "father_rime", Hob = "hob_barrel", Sickle = "sister_sickle", Cogwin = "cogwin", Valo = "valo_half_mask";
    /// <summary>
    /// Enemy names go straight after "characters/". Teal, Red and Cyan are no names but suffixes of
    /// colour pairs, added to a name as in Sleeper + Teal, so they must keep their leading question
    /// mark.
    /// </summary>
    const string Sleeper = "sleepwalker", Scarecrow = "scarecrow", Imp = "grave_imp", Widow = "lantern_widow", Hound = "bone_hound", Porter = "privy_porter", Gardener = "thorn_gardener",
        Brute = "pot_brute", Beadle = "beadle", King = "hollow_king",
        Teal = "?#7a45a8=#2f9c8c,#b07ae0=#5fe0c4", Red = "?#7a45a8=#c9364f,#b07ae0=#ff8f7a,#96cc62=#8fc4a8,#74a84e=#6a9c88,#4f7d48=#466f68",
        Cyan = "?#7a45a8=#1f5fb4,#b07ae0=#84dcfa,#96cc62=#c0cc5a,#74a84e=#98a242,#4f7d48=#6a7034";

    void Hero(string who, float x, float y, float scale, float step = 0) => Figure($"characters/hero_{who}", x, y, scale, step, "idle");
    void Enemy(string who, float x, float y, float scale, float step = 0) => Figure($"characters/{who}", x, y, scale, step);

    public void Splash()
    {
        Img("ui/backgrounds/splash", 540, 960, 1080);
        Glow(540, 900, 260, "#7be0a0", .5f);
        (string Who, float X, float Y, float K)[] horde =
        [
            (King, 540, 1220, .62f), (Sleeper + Teal, 330, 1216, .5f), (Imp, 740, 1210, .5f), (Widow, 196, 1300, .6f), (Sleeper, 880, 1296, .6f),
            (Brute, 350, 1384, .72f), (Sleeper + Red, 730, 1376, .72f), (Scarecrow, 128, 1462, .8f), (Sleeper + Cyan, 548, 1452, .84f), (Widow, 934, 1462, .84f),
        ];
        // The array runs roughly from the far row to the near one, with growing y and scale, so
        // nearer figures overlap those behind. The step comes from the position: 540 % 7 / 7 is
        // about .14 and 740 % 7 / 7 about .71. Neighbours therefore differ, yet each run gives the
        // same picture.
        foreach (var (who, x, y, k) in horde) Enemy(who, x, y, k, x % 7 / 7);
        Fade(new(0, 1180, W, 1560), "#c9b4f0", .0f, "#8d86d4", .25f);
        // Has to follow the horde and precede the heroes: the wall covers the enemies behind it,
        // and the heroes stand in front of it.
        Img("backgrounds/castle_wall", 540, 1700, 1080);
        foreach (var (who, x, k) in new[] { (Rime, 262f, 1.06f), (Bram, 560f, 1.14f), (Russet, 838f, 1.06f) }) Hero(who, x, 1716, k);
        Fade(new(0, 1730, W, H), "#14103a", 0, "#14103a", .8f);

        Title("=Grimhold", 540, 262, 268, 1000, "#fff6c8", "#f7b32b");
        Small("secondary", W - Margin - 48, Margin + 48, "menu_settings?#8d9cc4=#fff3d0,#4c567e=#c98a55");
        Tap(SKRect.Create(140, 1750, 800, 130), "start");
        Text("Tap to play", 540, 1806, Big, White, 900);
        Page("V.1.0.0", W - Margin, 1886, Note, "#b4b8d2", 300, 1);
    }

    // ---------------------------------------------------------------- frame of the home screen

    /// <summary>Badge and three currencies; the Fight, Heroes, Craft, Upgrade, Shop and Endless tabs show different ones.</summary>
    public void TopBar(params (string Icon, string Amount)[] currencies)
    {
        Nine("panel_dark", SKRect.Create(-20, -40, W + 40, TopBarHeight + 40));
        Tap(SKRect.Create(14, 8, 112, 112), "profile");
        Portrait(Bram, 0, 70, 64, 112);
        float w = 296;
        // Needs at least three currencies, as fewer end in an index error; a fourth would be
        // ignored. Pills are placed from the right edge in steps of 308: with W = 1080 they start
        // at 148, 456 and 764, and the last ends at 1060, 20 short of the edge.
        for (int i = 0; i < 3; i++) Pill(currencies[i].Icon, currencies[i].Amount, W - 20 - (3 - i) * (w + 12) + 12, 62, w);
    }

    public void TabBar(int open, params (int Tab, int Mark)[] marks)
    {
        // The position in these arrays is the tab number that callers pass as open and in marks: 0
        // Shop, 1 Craft, 2 Fight, 3 Heroes, 4 Upgrade, 5 Endless. Both arrays must keep the same
        // order.
        string[] icons = ["shop", "craft", "fight", "heroes", "upgrade", "endless"], names = ["Shop", "Craft", "Fight", "Heroes", "Upgrade", "Endless"];
        Nine("panel_dark", SKRect.Create(-20, TabBarTop + 14, W + 40, H - TabBarTop + 40));
        // The open tab is a quarter wider than an even share, and the other five split the rest.
        // With W = 1080 that is 225 and five times 171, which fills the width exactly.
        float wide = W / 6 * 1.25f, thin = (W - wide) / 5, x = 0;
        for (int i = 0; i < 6; i++)
        {
            float w = i == open ? wide : thin, mid = x + w / 2;
            Tap(SKRect.Create(x, TabBarTop + 18, w, 150), names[i]);
            if (i == open) Nine("tabbar_on", SKRect.Create(x, TabBarTop - 22, w, H - TabBarTop + 40));
            Icon("tab_" + icons[i], mid, i == open ? 1796 : 1820, i == open ? 124 : 92, 0, 1);
            Text(names[i], mid, 1888, i == open ? 36 : 30, i == open ? Gold : "#d9cfe8", w - 12);
            // Matches by tab number, so the order of the marks is free and a tab without a pair
            // gets no badge.
            foreach (var (tab, mark) in marks) if (tab == i) Badge(mid + 50, 1782, mark, 50);
            // Widths differ, so the left edge is summed up here and can't be computed from i
            // alone.
            x += w;
        }
    }

    /// <summary>Column of shortcuts beside the stage: 112 px pictures, name below, badge upper right.</summary>
    void SideMenu(float x, float top, params (string Icon, string Name, int Mark, string? Extra)[] items)
    {
        for (int i = 0; i < items.Length; i++)
        {
            float y = top + i * 156;
            Tap(SKRect.Create(x - 66, y - 60, 132, 148), items[i].Name);
            // Extra has two uses: text that starts with "Lv" locks the entry, anything else
            // becomes a tag. Null makes the comparison false, so an entry without Extra is open.
            bool locked = items[i].Extra?.StartsWith("Lv") == true;
            Icon(items[i].Icon, x, y, 106, 0, locked ? .5f : 1);
            if (locked) Icon("icon_lock", x, y, 64);
            // A locked entry shows its condition, such as "Lv 65", in place of its name.
            Text(locked ? items[i].Extra! : items[i].Name, x, y + 70, Note, locked ? Pale : White, 150);
            if (items[i].Mark > 0) Badge(x + 46, y - 42, items[i].Mark, 52);
            if (items[i].Extra != null && !locked) Tag(items[i].Extra!, x + 22, y - 44, 26);
        }
    }

    public void Vista()
    {
        Img("ui/backgrounds/home", 540, 960, 1080);
        Img("backgrounds/castle_wall", 540, 1262, 1080);
        // Fades the foot of the wall into the plain ground colour; the rectangle below starts at
        // 1561, one pixel before the fade ends, so no seam shows. The three colour strings must
        // stay equal.
        Fade(new(0, 1290, W, 1562), "#20224e", 0, "#20224e", 1);
        using var p = new SKPaint { Color = SKColor.Parse("#20224e") };
        c.DrawRect(0, 1561, W, 400, p);
    }

    public void Home()
    {
        Vista();
        foreach (var (who, x) in new[] { (Rime, 226f), (Bram, 436f), (Russet, 646f), (Hob, 856f) }) Hero(who, x, 1266, .8f, x % 5 / 5);
        TopBar(("icon_coin", "248K"), ("icon_gem", "1260"), ("icon_golden_star", "18"));

        SideMenu(84, 222, ("menu_quests", "Quests", 2, null), ("menu_gift", "Free gifts", 1, null), ("menu_spin", "Lucky spin", 1, null), ("menu_tax", "City tax", 0, null), ("menu_more", "More", 0, null));
        SideMenu(W - 84, 222, ("menu_vip", "VIP", 0, null), ("menu_offer", "Offers", 0, "-50%"), ("menu_events", "Events", 3, null), ("menu_boss", "Boss", 0, null), ("menu_pvp", "PvP", 0, "Lv 65"));

        // star rewards
        Tap(SKRect.Create(330, 160, 420, 110), "star rewards");
        Bar("gold", SKRect.Create(372, 196, 330, 56), 94 / 100f, "94/100", 36);
        // Star and chest come after the bar because they sit on its two ends, at 372 and 702.
        Icon("star_on", 366, 222, 84);
        Icon("menu_chest", 712, 218, 96);

        // campaign entry: the one main action
        var card = SKRect.Create(40, 1338, W - 80, 372);
        Nine("panel", card);
        // Starts 64 above the card and reaches down into it, so it must be drawn after the card.
        Nine("ribbon", SKRect.Create(230, 1274, 620, 150), .88f);
        Title("II. Chicago", 540, 1341, 70, 420);
        Page("Stage 38", 108, 1452, Label, Wood, 300);
        Page("38/60", W - 108, 1452, Label, Faded, 200, 1);
        Bar("green", SKRect.Create(104, 1482, W - 208, 48), 8 / 30f);
        Button("secondary", SKRect.Create(100, 1542, 280, 116), "Map", "menu_map");
        Button("primary", SKRect.Create(396, 1542, 584, 116), "Play", "tab_fight", Big);
        TabBar(2, (3, 1), (0, 1));
    }
}
