/*
 * Cast works out the strength once and looses the first fan at once; Loose then counts left down
 * and schedules itself again until that reaches zero.
 */
namespace Grimhold;

/// Looses four fans of five shots up the street.
public class ElftArcherHero : SupportHeroInGameController
{
    const int Volleys = 4;
    const float BetweenVolleys = 0.2f;

    static readonly Vector2[] _passiveDirect = [new(0, 1), new(0.25f, 1), new(0.5f, 1), new(-0.25f, 1), new(-0.5f, 1)];

    readonly Action loose;
    HeroDataModel strength = null!;
    int left;

    public ElftArcherHero() => loose = Loose;

    protected override void Cast(SkillModel skill, bool byHand)
    {
        strength = StrengthOf(skill);
        left = Volleys;
        Loose();
    }

    void Loose()
    {
        foreach (var direction in _passiveDirect) Send(direction, strength);
        SoundManager.GetInstance().PlaySoundShoot(curHero, Node);
        // Counting down before the test gives four fans in all, at about 0, 0.2, 0.4 and 0.6
        // seconds after the cast.
        if (--left > 0) CallLater(BetweenVolleys, loose);
    }
}

/// With loaves.
public sealed class MonkHero : ElftArcherHero;

/// With ice: see IceMageBullet.
public sealed class IceMageHero : ElftArcherHero;
