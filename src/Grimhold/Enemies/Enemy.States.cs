namespace Grimhold;

/// <summary>
/// An enemy: this part of him holds what comes over him for a while. It ends by the clock, so that nothing that stops his routines can
/// leave him frozen.
/// </summary>
public partial class Enemy
{
    const float FlashTime = 0.05f;
    const float TwitchTime = 0.5f, TwitchTimeOfBosses = 1; // hits that follow faster do not show one by one
    const float Freezing = 60; // percent of its speed
    const float Staggers = 2;

    /// <summary>The line above which nothing is pushed back: it would leave the street.</summary>
    const float HighestPush = Street.End - 1.2f;

    public Node? stunObj, fireEffect, iceEffect;

    [NotCopied] public bool isStun { get; private set; }

    bool isFalback, isBlink, isGetBuffFromSkill;
    double flashUntil, twitchedAt, stunUntil, fireUntil, iceUntil;
    double hurriedAt = double.NaN;
    float clipSpeed = 1; // of what the figure plays
    Action pushed = null!;

    void ForgetStates()
    {
        EndStates();
        isFalback = false;
        isGetBuffFromSkill = false;
        ShowColour(isBlink = false);
    }

    static GameColorSetting Colours => GameAssetDataManager.instance.colorSettings;

    void EndStates()
    {
        EndStun();
        hurriedAt = double.NaN;
        fireUntil = iceUntil = 0;
        Show(fireEffect, false);
        Show(iceEffect, false);
        auras.Clear();
        _buffController?.HideAll();
    }

    void RunStates()
    {
        double now = GameTime.Now;
        if (isStun && now >= stunUntil) EndStun();
        if (!double.IsNaN(hurriedAt)) Hurry((int)((now - hurriedAt) * 10 + 0.01));
        End(ref fireUntil, fireEffect);
        if (End(ref iceUntil, iceEffect)) ShowColour(isBlink);
        if (enemyStatus == EnemyStatus.Moving && skeletonAnimation.Playing() == "move") SetClipSpeed(StepSpeed);

        bool End(ref double until, Node? effect)
        {
            if (until == 0 || now < until) return false;
            until = 0;
            Show(effect, false);
            return true;
        }
    }

    void SetClipSpeed(float speed)
    {
        clipSpeed = speed;
        if (!isStun) skeletonAnimation.SetTrackSpeed(0, speed);
    }

    // ----- looks

    /// <summary>Shows a hit: he is warm for a moment, and gives a jerk.</summary>
    void Blink()
    {
        if (!IsOn) return; // the battle is lost, and nothing would end the flash
        double now = GameTime.Now;
        if (now < twitchedAt + (IsBoss ? TwitchTimeOfBosses : TwitchTime)) return;
        twitchedAt = now;
        flashUntil = now + FlashTime;
        skeletonAnimation.Play("hit", track: 1);
        if (isStun) skeletonAnimation.Queue("stunned", loop: true, track: 1);
        ShowColour(isBlink = true);
    }

    void RunFlash()
    {
        if (isBlink && GameTime.Now >= flashUntil) ShowColour(isBlink = false);
    }

    /// <summary>Shows his colour. Cold never changes that of a boss: it is his own.</summary>
    void ShowColour(bool blinks)
    {
        if (enemyStatus == EnemyStatus.Die) skeletonAnimation.Tint = Colours.EnemyFallenColor;
        else if (blinks) skeletonAnimation.Tint = Colours.EnemyHitColor;
        else skeletonAnimation.Tint = iceUntil > 0 && !IsBoss ? Colours.EnemyColdColor : Colours.EnemyDefaultColor;
    }

    /// <summary>Lets him burn, to look at, for some seconds.</summary>
    public void ShowFire(float seconds) => Show(ref fireUntil, fireEffect, seconds);

    /// <summary>Shows that he is cold; who can hardly move stands in ice.</summary>
    void ShowCold(float slow, float seconds)
    {
        Show(ref iceUntil, slow >= Freezing ? iceEffect : null, seconds);
        ShowColour(isBlink);
    }

    void Show(ref double until, Node? effect, float seconds)
    {
        if (enemyStatus == EnemyStatus.Die) return;
        until = Math.Max(until, GameTime.Now + seconds);
        Show(effect, true);
    }

    // ----- stun

    /// <summary>Stuns him, unless he is a boss, whom no hit stuns.</summary>
    public void EnemyStun(float time)
    {
        if (!IsBoss) BossStun(time);
    }

    /// <summary>Stuns anybody, bosses as well. A new stun takes the place of the old one.</summary>
    public void BossStun(float time)
    {
        if (enemyStatus == EnemyStatus.Die) return;
        stunUntil = GameTime.Now + time;
        if (isStun) return;
        isStun = true;
        UpdateMover();
        Show(stunObj, true);
        skeletonAnimation.SetTrackSpeed(0, 0);
        skeletonAnimation.Play("stunned", loop: true, track: 1);
    }

    /// <summary>Lets him lose his balance: whoever breaks what he was about to do has earned a pause.</summary>
    public void Stagger() => BossStun(Staggers);

    void EndStun()
    {
        if (!isStun) return;
        isStun = false;
        UpdateMover();
        Show(stunObj, false);
        skeletonAnimation.SetTrackSpeed(0, clipSpeed);
        skeletonAnimation.StopTrack();
    }

    // ----- knock-back

    /// <summary>Throws him back by some units, away from the castle. Bosses stand.</summary>
    public void FalbackWithSpace(float space)
    {
        if (isFalback || IsBoss || _ignoreFallback || Node.WorldPosition.Y > HighestPush) return;
        space = Math.Min(space, Math.Min(LastThrow - Node.WorldPosition.Y, BattleWaves.Running?.Room.Behind(Footing) ?? space));
        if (space < LeastThrow) return;
        isFalback = true;
        UpdateMover();
        Node.MoveToY(Node.Y + space, 0.1f).Then(pushed);
    }

    void EndPush()
    {
        isFalback = false;
        UpdateMover();
        _moveObj.SlowDown(25, 0.4f);
    }

    // ----- startled

    /// <summary>Lets him run after the first wound, as some of them do: ever faster, then slower again, for two seconds.</summary>
    void Hurry(int tenths)
    {
        float factor = tenths <= 8 ? 1.2f + 0.1f * tenths : 2.8f - 0.1f * tenths;
        if (enemyStatus == EnemyStatus.Moving && factor > 0.95f) _moveObj.AddSpeed(factor);
        else
        {
            hurriedAt = double.NaN;
            _moveObj.RemoveSpeedUp();
        }
    }
}
