namespace Grimhold;

/// <summary>The popup at the end of a trial battle: the hero's pack, or the way home.</summary>
public sealed class PopupTrialOver : Component
{
    public Image imgAbout;
    public PackView packObj;

    protected override void OnEnabled()
    {
        int hero = OpeningBattle.TrialHero;
        imgAbout.Sprite = GameAssetDataManager.instance.heroSkillIConData.GetHeroIconSprite(hero);
        if (Newcomers.PackOf(hero) is { } pack && !Profile.listMainHeroesDB.ContainsKey(hero)) packObj.Show(pack.packID);
        else HidePack();
    }

    public void HidePack() => packObj.Node.IsOn = false;
}
