namespace Grimhold;

/// <summary>
/// A skill that takes a boss time: its bar begins half full and fills by itself, and whoever hurts him pushes it back.
/// A full bar lets the skill go, an empty one breaks it.
/// </summary>
public sealed class BossChannelsControl : Component
{
    const float Tick = 0.1f, Longest = 20;

    /// <summary>The bar, shown while the skill takes its time.</summary>
    public Node progressObj;
    public Node? particleChanels;
    /// <summary>What is left of a skill that was broken.</summary>
    public Node? smoke;
    public SpriteRenderer sprProgress;
    /// <summary>Seconds from an empty to a full bar.</summary>
    public float timeProgress = 5;
    /// <summary>How much damage empties a full bar, as a share of the boss's health.</summary>
    public float toughness = 0.5f;

    public Signal OnChannelsSucces { get; set; } = new();
    public Signal OnChannelsFail { get; set; } = new();

    [NotCopied] public float curDefence { get; private set; }
    [NotCopied] public float totalDefence { get; private set; }
    [NotCopied] public bool isProgressing { get; private set; }

    float progressStart; // width of the full bar
    Routine? progressSkill;

    protected override void OnCreated() => progressStart = sprProgress.Size.X;

    protected override void OnEnabled() => End();

    /// <summary>Begins the skill, for the clip that starts it.</summary>
    public void Channel() => SetChannelsData(timeProgress, toughness * (float)Node.GetAbove<Enemy>()!.startBlood);

    /// <summary>Begins the bar of a new skill. It takes the place of the old one, of which nobody hears any more.</summary>
    public void SetChannelsData(float timeProgress, float totalDefence)
    {
        Stop(progressSkill);
        this.totalDefence = totalDefence;
        curDefence = totalDefence / 2;
        isProgressing = true;
        Show(true);
        progressSkill = Run(ProgressChannels(totalDefence / timeProgress * Tick));
    }

    IEnumerator<Wait> ProgressChannels(float step)
    {
        for (float time = 0; curDefence < totalDefence; time += Tick)
        {
            if (time >= Longest)
            {
                Fail();
                yield break;
            }
            Fill(curDefence + step);
            yield return Wait.Seconds(Tick);
        }
        End();
        OnChannelsSucces.Raise();
    }

    public void OnHitDamage(float damage)
    {
        if (!isProgressing) return;
        Fill(curDefence - damage);
        if (curDefence > 0) return;
        SoundManager.GetInstance().PlaySound("boss_stumbles", 1);
        Fail();
    }

    void Fill(float defence)
    {
        curDefence = Math.Clamp(defence, 0, totalDefence);
        if (curDefence == totalDefence) isProgressing = false;
        sprProgress.Size = new(progressStart * curDefence / totalDefence, sprProgress.Size.Y);
    }

    void Fail()
    {
        Stop(progressSkill);
        End();
        if (smoke is not null) Pool.Find("VFXPool")?.Take(smoke, Node.WorldPosition);
        OnChannelsFail.Raise();
    }

    void End()
    {
        isProgressing = false;
        Show(false);
    }

    void Show(bool on)
    {
        progressObj.IsOn = on;
        if (particleChanels is { } effect) effect.IsOn = on;
    }
}
