namespace Grimhold;

/// <summary>A hero in a duel.</summary>
public class HeroPvpInGameControl : Component
{
    public Figure skeletonAnimation;

    [NotCopied] public CharacterModel? CurHero;

    public virtual void SetMainHero(CharacterModel hero, ItemModel? itemModel)
    {
        CurHero = hero;
        skeletonAnimation.Equip(itemModel, hero);
    }

    /// <summary>True if the hit was critical.</summary>
    public virtual bool AttachByHero(HeroDataModel? _herodataModel, bool isSkill, bool isRocket) => false;

    /// <summary>Percent of the health that he began with. True if the hit was critical.</summary>
    public virtual bool AttachByBloodPercent(float bloodPercent) => false;

    /// <summary>Those of both sides.</summary>
    public static IEnumerable<HeroPvpInGameControl> Around(Vector2 at, float radius)
    {
        foreach (var other in Area.Circle(at, radius, (LayerMask)Layer.Hero | Layer.Opponent))
            if (other.Node.Tag == Tag.Heroes && other.Get<HeroPvpInGameControl>() is { } hero) yield return hero;
    }

    /// <summary>A blast among duelling heroes. It knows no sides.</summary>
    public static void StrikeAll(Vector2 at, float radius, HeroDataModel? strength)
    {
        foreach (var hero in Around(at, radius)) hero.AttachByHero(strength, isSkill: false, isRocket: true);
    }
}
