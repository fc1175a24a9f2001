namespace Grimhold;

/// A hero in a duel.
public class HeroPvpInGameControl : Component
{
    public Figure skeletonAnimation;

    [NotCopied] public CharacterModel? CurHero;

    public virtual void SetMainHero(CharacterModel hero, ItemModel? itemModel)
    {
        CurHero = hero;
        skeletonAnimation.Equip(itemModel, hero);
    }

    /// True if the hit was critical.
    public virtual bool AttachByHero(HeroDataModel? _herodataModel, bool isSkill, bool isRocket) => false;

    /// Percent of the health that he began with. True if the hit was critical.
    public virtual bool AttachByBloodPercent(float bloodPercent) => false;

    /// Those of both sides.
    public static IEnumerable<HeroPvpInGameControl> Around(Vector2 at, float radius)
    {
        foreach (var other in Area.Circle(at, radius, (LayerMask)Layer.Hero | Layer.Opponent))
            if (other.Node.Tag == Tag.Heroes && other.Get<HeroPvpInGameControl>() is { } hero) yield return hero;
    }

    /// A blast among duelling heroes. It knows no sides.
    public static void StrikeAll(Vector2 at, float radius, HeroDataModel? strength)
    {
        foreach (var hero in Around(at, radius)) hero.AttachByHero(strength, isSkill: false, isRocket: true);
    }
}
