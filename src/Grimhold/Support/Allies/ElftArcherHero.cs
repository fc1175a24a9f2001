namespace Grimhold;

/// <summary>An ally who looses four fans of five shots up the street.</summary>
public class ElftArcherHero : SupportHeroInGameController
{
    const int Volleys = 4;
    const float BetweenVolleys = 0.2f;

    /// <summary>The direction of the fans. They lean as the street does: straight up from a tower they would leave it.</summary>
    static readonly Vector2 upTheStreet = new(0, 3.5f);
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
        var way = upTheStreet - Node.WorldPosition;
        var lean = new Vector2(way.X / way.Y, 0);
        foreach (var direction in _passiveDirect) Send(lean + direction, strength, _heroData.GetBulletSpeed());
        SoundManager.GetInstance().PlaySoundShoot(curHero, Node);
        if (--left > 0) CallLater(BetweenVolleys, loose);
    }
}

/// <summary>An ally who throws loaves in fans.</summary>
public sealed class MonkHero : ElftArcherHero;

/// <summary>An ally who throws ice in fans: see IceMageBullet.</summary>
public sealed class IceMageHero : ElftArcherHero;
