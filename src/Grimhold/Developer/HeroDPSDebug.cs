namespace Grimhold;

/// <summary>
/// Shows what the heroes of this battle have done, the seconds since their first hit, and what the first of them does in a second.
/// </summary>
public sealed class HeroDPSDebug : Component
{
    public Label lblDPS, lblTime, lbTotalDamage;

    float since;

    protected override void OnStarted() => HeroStatManager.GetInstance().totolDamage = 0;

    protected override void OnFrame()
    {
        if (Castle?.listMainHero is [{ _mainHeroController: { } hero }, ..]) UpgradeHeroDps(hero.GetDPSHero());
        double total = HeroStatManager.GetInstance().totolDamage;
        lbTotalDamage.Write($"{total:0}");
        if (total > 0) since += GameTime.Delta;
        lblTime.Write($"{(int)since}s");
    }

    void UpgradeHeroDps(double dps) => lblDPS.Write($"{new ShortNumber(dps)}");
}
