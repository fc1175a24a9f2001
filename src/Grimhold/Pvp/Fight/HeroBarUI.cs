namespace Grimhold;

/// <summary>
/// The bar of a fighter's HP and of how near his next skill is. Only a doll shows it above itself: heroes have a row below the fight, and
/// their faces free.
/// </summary>
public sealed class HeroBarUI : Component
{
    public SpriteRenderer heathBar;
    public GunReloadControl bulletBar;
    /// <summary>The colours of the HP, by side.</summary>
    public Color ofPlayer = Color.White, ofOpponent = Color.White;

    /// <summary>The seconds that the countdown takes, and when it began.</summary>
    float whole;
    double began;

    /// <summary>How near the next skill is, from 0 to 1; none for who has no skill here.</summary>
    public float? Mana => whole > 0 ? Math.Clamp((float)((GameTime.Now - began) / whole), 0, 1) : null;

    public void Show(PvpHeroType side)
    {
        Node.IsOn = true;
        heathBar.Tint = ColourOf(side);
    }

    public Color ColourOf(PvpHeroType side) => side == PvpHeroType.Player ? ofPlayer : ofOpponent;

    public void UpdateHP(double curBlood, double maxBlood)
    {
        if (maxBlood > 0 && curBlood <= maxBlood) heathBar.Node.Scale = new(Math.Clamp((float)(curBlood / maxBlood), 0.001f, 1), 1);
    }

    /// <summary>Counts down to the next skill. At 0 seconds the bar is full at once, and less counts as one.</summary>
    public void CounterMana(float seconds)
    {
        whole = seconds < 0 ? 1 : Math.Max(seconds, 0.001f);
        began = GameTime.Now;
    }
}
