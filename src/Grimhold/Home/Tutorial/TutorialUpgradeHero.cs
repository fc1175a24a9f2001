namespace Grimhold;

/// <summary>A hero whose next level the player can pay.</summary>
public sealed class TutorialUpgradeHero : BattleHint
{
    /// <summary>It points on until so many presses have bought levels, or the coins are gone.</summary>
    public int levels = 1;

    int pressed;

    protected override Node? Target => Scene.All<HeroColumn>().Find(hero => hero.btnUpgrade.CanUse)?.btnUpgrade.Node;
    protected override Tip? Next() => pressed > 0 && Target is null ? null : base.Next();

    protected override void OnPressed()
    {
        if (++pressed >= levels) base.OnPressed();
    }
}
