namespace Grimhold;

/// Throws a powder bomb where the player drags it, and in the campaign hits harder with every enemy he brings down.
public class MainHeroCommando : MainHeroThrower
{
    public override void SetMainHero(CharacterModel hero)
    {
        base.SetMainHero(hero);
        if (gamePlayType == GamePlayType.Campain) GrowWithKills();
    }
}
