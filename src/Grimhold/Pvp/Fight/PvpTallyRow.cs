namespace Grimhold;

/// <summary>One fighter below the fight: what is left of him, and what he has done. It tells who carried a team and who fell early.</summary>
public sealed class PvpTallyRow : Component
{
    const float Fallen = 0.5f;

    public Image imgHero;
    public ProgressBar barBlood;
    public Label lblDamage;
    public CanvasGroup group;

    HeroPvpInGameControl? fighter;
    (double Blood, double Damage) shown = (-1, -1);

    public void Follow(HeroPvpInGameControl hero)
    {
        (fighter, Node.IsOn) = (hero, true);
        imgHero.Sprite = GameAssetDataManager.instance.heroSkillIConData.GetHeroIconSprite(hero.CurHero!.charID);
    }

    protected override void OnLateFrame()
    {
        if (fighter == null || shown == (fighter.curBlood, fighter.damageDealt)) return;
        shown = (fighter.curBlood, fighter.damageDealt);
        barBlood.Fill = (float)(fighter.curBlood / fighter.startBlood);
        lblDamage.Write($"{new ShortNumber(Math.Floor(fighter.damageDealt))}");
        (imgHero.IsGrey, group.Alpha) = fighter.curBlood > 0 ? (false, 1) : (true, Fallen);
    }
}
