namespace Grimhold;

/// <summary>An area that strikes each enemy who touches it. Its colliders stand on it or below.</summary>
public class HeroSkillControll : Component
{
    const float Reach = 10, Lasts = 3;

    [NotCopied] public HeroDataModel? _heroDataModel;

    public void SetHeroData(HeroDataModel hero) => _heroDataModel = hero;

    /// <summary>Lets the area lie on the street for a while; who stands in it already is struck anew.</summary>
    public void Show(HeroDataModel strength)
    {
        SetHeroData(strength);
        Node.IsOn = false;
        Node.IsOn = true;
        CancelCalls();
        CallLater(Lasts, () => Node.IsOn = false);
    }

    /// <summary>Strikes everybody around, at once.</summary>
    public void AttachEnemy() => AreaHit.Strike(Node.WorldPosition, Reach, _heroDataModel);

    protected override void OnContact(Collider other)
    {
        if (other.Node.Tag == Tag.Enemy) other.Get<Enemy>()?.AttachByHero(_heroDataModel, true, false);
    }
}
