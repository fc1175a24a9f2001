namespace Grimhold;

/// <summary>Above a fighter: his HP, how near his next skill is, and what is left in his magazine.</summary>
public sealed class HeroBarUI : Component
{
    public SpriteRenderer heathBar, manaBar;
    /// <summary>Comes on with the first countdown: not everybody casts.</summary>
    public Node manaObj;
    public GunReloadControl bulletBar;
    /// <summary>Of the HP, by side.</summary>
    public Color ofPlayer = Color.White, ofOpponent = Color.White;

    /// <summary>Seconds that the countdown takes and has taken.</summary>
    float whole, gone;

    public void Show(PvpHeroType side)
    {
        Node.IsOn = true;
        heathBar.Tint = side == PvpHeroType.Player ? ofPlayer : ofOpponent;
    }

    public void UpdateHP(double curBlood, double maxBlood)
    {
        if (maxBlood > 0 && curBlood <= maxBlood) Fill(heathBar, (float)(curBlood / maxBlood));
    }

    public void CounterMana(float seconds)
    {
        (whole, gone, manaObj.IsOn) = (seconds < 0 ? 1 : seconds, 0, true);
        Fill(manaBar, whole > 0 ? 0 : 1);
    }

    protected override void OnFrame()
    {
        if (gone >= whole) return;
        gone += GameTime.Delta;
        Fill(manaBar, gone / whole);
    }

    static void Fill(SpriteRenderer bar, float share) => bar.Node.Scale = new(Math.Clamp(share, 0.001f, 1), 1);
}
