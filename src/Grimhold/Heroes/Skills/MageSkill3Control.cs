namespace Grimhold;

/// <summary>A snow storm over the whole street. Each second it strikes everybody in it.</summary>
public class MageSkill3Control : Component
{
    const int Strikes = 5;
    const float Reach = 8;

    /// <summary>The snow, seen while the storm lasts.</summary>
    public Node iceParticle;
    public SoundSource? stormAudio;

    HeroDataModel strength = null!;
    int left;
    readonly Action strike;

    public MageSkill3Control() => strike = Strike;

    public void StartUsedSkill(HeroDataModel strength)
    {
        this.strength = strength;
        left = Strikes;
        iceParticle.IsOn = true;
        stormAudio?.Play();
        CancelCall(strike);
        Strike();
    }

    void Strike()
    {
        if (left-- > 0)
        {
            AreaHit.Strike(Vector2.Zero, Reach, strength);
            CallLater(1, strike);
            return;
        }
        iceParticle.IsOn = false;
        stormAudio?.Stop();
    }
}
