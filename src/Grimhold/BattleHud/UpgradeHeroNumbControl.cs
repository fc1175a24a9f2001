namespace Grimhold;

/// <summary>Chooses how many levels one press buys. The choice is kept for the next battle.</summary>
public sealed class UpgradeHeroNumbControl : Component
{
    const string Key = "NumbHeroLVUp";

    public static readonly int[] listLevelUp = [1, 2, 5, 10, 20, 30, 50, 100];

    public Label lblnumbUpgrade;
    public List<HeroIngameCellUI> listHeroCell;

    [NotCopied] public int curIndex;

    /// <summary>The choice that is kept, as an index of the list.</summary>
    static int Kept => Prefs.GetInt(Key) is >= 0 and var index && index < listLevelUp.Length ? index : 0;

    /// <summary>How many levels a press buys, also before the drawer was ever opened.</summary>
    public static int Levels => listLevelUp[Kept];

    protected override void OnEnabled()
    {
        curIndex = Kept;
        Show();
    }

    public void ChangeNumbLeveUp()
    {
        curIndex = (curIndex + 1) % listLevelUp.Length;
        Prefs.SetInt(Key, curIndex);
        Prefs.Save();
        Show();
    }

    void Show()
    {
        lblnumbUpgrade.Text = Texts.Format("level_steps", listLevelUp[curIndex]);
        foreach (var row in listHeroCell) row.SetLevelUpgrade(listLevelUp[curIndex]);
    }
}
