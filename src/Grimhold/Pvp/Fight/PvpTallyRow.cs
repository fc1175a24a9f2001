namespace Grimhold;

/// <summary>
/// The row of one fighter below the fight: what is left of him, how near his next skill is, his magazine, and what he has done. It tells
/// who carried a team and who fell early, and leaves all faces free.
/// </summary>
public sealed class PvpTallyRow : Component
{
    const float Fallen = 0.5f;

    public Image imgHero;
    public ProgressBar barBlood, barMana;
    public Label lblDamage, lblBullets;
    /// <summary>The magazine, for who has one.</summary>
    public Node bullets;
    public CanvasGroup group;

    HeroPvpInGameControl? fighter;
    (double Blood, double Damage) shown = (-1, -1);
    int left = -1;

    public void Follow(HeroPvpInGameControl hero)
    {
        fighter = hero;
        Node.IsOn = true;
        imgHero.Sprite = GameAssetDataManager.instance.heroSkillIConData.GetHeroIconSprite(hero.CurHero!.charID);
    }

    protected override void OnLateFrame()
    {
        if (fighter == null) return;
        bool isOver = PvpGamePlayControl.instance is { IsOver: true }; // then only what was done counts, and not what is next
        float? mana = fighter.curBlood > 0 && !isOver ? fighter.heroBarUI?.Mana : null;
        barMana.Node.IsOn = mana is not null;
        barMana.Fill = mana ?? 0;
        bullets.IsOn = fighter.magazine.capBullet > 0 && !isOver;
        ShowBullets(fighter.magazine.capBullet - fighter.magazine.curNumbBullet);
        if (shown == (fighter.curBlood, fighter.damageDealt)) return;
        shown = (fighter.curBlood, fighter.damageDealt);
        barBlood.Fill = (float)(fighter.curBlood / fighter.startBlood);
        lblDamage.Write($"{new ShortNumber(Math.Floor(fighter.damageDealt))}");
        (imgHero.IsGrey, group.Alpha) = fighter.curBlood > 0 ? (false, 1) : (true, Fallen);
    }

    void ShowBullets(int count)
    {
        if (count == left) return;
        left = count;
        lblBullets.Write($"{count}");
    }
}
