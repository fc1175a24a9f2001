namespace Grimhold;

/// <summary>A hero who throws a powder bomb where the player drags it, and hits harder with every enemy he brings down.</summary>
public class MainHeroCommando : MainHeroThrower
{
    public override void SetMainHero(CharacterModel hero)
    {
        base.SetMainHero(hero);
        GrowWithKills();
    }
}
