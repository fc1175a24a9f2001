namespace Grimhold;

/// <summary>Buys the next level of heroes by itself, again and again, as long as their switch is on.</summary>
public sealed class AutoUpgradeHeroManager : Component
{
    const float Pause = 2;

    public static AutoUpgradeHeroManager? instance => Scene.Single<AutoUpgradeHeroManager>();

    /// <summary>The rows of the heroes, by their place on the wall.</summary>
    public List<HeroIngameCellUI> listHeroInGame = [];

    [NotCopied] readonly Routine?[] upgrades = new Routine?[4];
    Routine? counterTimeUpgrade;

    /// <summary>Takes over what an ad, or a purchase, has granted.</summary>
    public void UpdateData(int heroIndex, bool ads)
    {
        listHeroInGame[heroIndex].SetAutoUpgrade(true);
        listHeroInGame[heroIndex].CheckAutoUpdate(true);
        if (!ads && heroIndex < listHeroInGame.Count - 1) listHeroInGame[heroIndex + 1].CheckAutoUpdate(false);
    }

    public void HeroAutoUpgrade(int heroIndex, Label lblTime, bool isAuto)
    {
        if (heroIndex < 0 || heroIndex >= upgrades.Length) return;
        Stop(upgrades[heroIndex]);
        if (heroIndex == 0) Stop(counterTimeUpgrade);
        if (!isAuto) return;
        int seconds = AutoUpdateDBAssetData.GetTimeAutoUpgrade(0);
        if (heroIndex == 0 && seconds > 0 && AutoUpdateDBAssetData.GetAutoUpgradeStatus(0) == 0)
            counterTimeUpgrade = Run(UpgradeAutoTime(lblTime, seconds));
        upgrades[heroIndex] = Run(Upgrade(listHeroInGame[heroIndex]));
    }

    /// <summary>Tells whether the battle has its result. Behind that neither coins nor seconds are spent.</summary>
    static bool IsOver => Battle is { gameStatus: GameStatus.Win or GameStatus.GameOver };

    static IEnumerator<Wait> Upgrade(HeroIngameCellUI row)
    {
        while (true)
        {
            while (IsOver) yield return Wait.Frame;
            row.AutoUpgradeHero();
            yield return Wait.Seconds(Pause);
        }
    }

    /// <summary>Lets rented time run out, in game time.</summary>
    IEnumerator<Wait> UpgradeAutoTime(Label lblTime, int seconds)
    {
        for (; seconds > 0; seconds--)
        {
            while (IsOver) yield return Wait.Frame;
            lblTime.Text = OstrelHelper.ForMatTimeCounterPVPSeason(seconds);
            AutoUpdateDBAssetData.SetAutoUpgradeTime(seconds - 1, 0);
            yield return Wait.Seconds(1);
        }
        Stop(upgrades[0]);
        listHeroInGame[0].CheckAutoUpdate(false);
    }
}
