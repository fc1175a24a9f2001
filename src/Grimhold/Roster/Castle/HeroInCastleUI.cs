namespace Grimhold;

/// <summary>A place on the castle: who stands there, with name, level and stars on the cloth below.</summary>
public sealed class HeroInCastleUI : Component
{
    const float Faint = 0.5f, Bounce = 0.18f, Lands = 0.3f;

    public HeroOutGameUI heroUI;
    public Node info, plus, lockObj;
    public Image iconChoose;
    public Label lblName, lblLevel, lblCondition;
    public ItemStarUI stars;

    public void Show(int slot, bool isChosen)
    {
        bool isOpen = LineUp.IsOpen(slot);
        var hero = LineUp.At(slot);
        heroUI.Node.IsOn = hero is not null;
        info.IsOn = hero is not null;
        plus.IsOn = isOpen && hero is null;
        lockObj.IsOn = !isOpen && hero is null;
        Invite(isChosen, isChosen);
        if (!isOpen) lblCondition.Text = Texts.Format("castle_level", LineUp.OpensAt(slot));
        if (hero is null) return;
        heroUI.setHeroData(hero);
        lblLevel.Text = Texts.Format("lv", hero.level);
        lblName.Term = AllyRoster.NameOf(hero);
        stars.SetStar(hero.evolutionLevel);
    }

    /// <summary>Lights a place that would take what is dragged, brighter under the pointer.</summary>
    public void Invite(bool isLit, bool isBright)
    {
        iconChoose.Node.IsOn = isLit;
        iconChoose.Tint = Color.White * (isBright ? 1 : Faint);
    }

    public bool Covers(Vector2 inWorld) => Node.Box!.Rect.Contains(Node.ToOwn(inWorld));

    public void Land()
    {
        heroUI.heroFigure.Node.StopTweens();
        heroUI.heroFigure.Node.Scale = Vector2.One;
        heroUI.heroFigure.Node.PunchScale(Bounce, Lands).Real();
    }
}
