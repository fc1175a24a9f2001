namespace Grimhold;

/// A hero in a duel.
public class HeroPvpInGameControl : Component
{
    /// True if the hit was critical.
    public virtual bool AttachByHero(HeroDataModel? _herodataModel, bool isSkill, bool isRocket) => false;

    /// A blast among duelling heroes. It knows no sides.
    public static void StrikeAll(Vector2 at, float radius, HeroDataModel? strength)
    {
        foreach (var other in Area.Circle(at, radius, (LayerMask)Layer.Hero | Layer.Opponent))
            if (other.Node.Tag == Tag.Heroes) other.Get<HeroPvpInGameControl>()?.AttachByHero(strength, false, true);
    }
}
