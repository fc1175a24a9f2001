namespace Grimhold;

/// <summary>What the heroes of this battle have done, the seconds since their first hit, and what the first of them does in a second.</summary>
public sealed class HeroDPSDebug : Component
{
    public Label lblDPS, lblTime, lbTotalDamage;

    float since;

    static HeroStatManager Sum => HeroStatManager.GetInstance();

    protected override void OnStarted() => Sum.totolDamage = 0;

    protected override void OnFrame()
    {
        if (CastleIngameController.instance?.listMainHero is [{ _mainHeroController: { } hero }, ..]) UpgradeHeroDps(hero.GetDPSHero());
        lbTotalDamage.Write($"{Sum.totolDamage:0}");
        if (Sum.totolDamage > 0) since += GameTime.Delta;
        lblTime.Write($"{(int)since}s");
    }

    void UpgradeHeroDps(double dps) => lblDPS.Write($"{new ShortNumber(dps)}");
}
