namespace Grimhold;

/// A hero in a duel.
public class HeroPvpInGameControl : Component
{
    /// True if the hit was critical.
    public virtual bool AttachByHero(HeroDataModel? _herodataModel, bool isSkill, bool isRocket) => false;
}
