namespace Grimhold;

/// <summary>A fighter who casts his first skill by himself, in a fixed rhythm. Each hero's class says what the cast is.</summary>
public abstract class PvpHeroCaster : HeroPvpInGameControl
{
    const float FirstWait = 4, Retry = 1;

    /// <summary>The sound with which he begins to cast.</summary>
    [Names("sound")] public string sound = "";

    protected readonly HeroDataModel _skill1Data = new();

    /// <summary>Seconds of the cast's clip at its ordinary pace: releases are shares of it.</summary>
    protected float Length => skeletonAnimation.LengthOf(SkillClip);

    protected virtual float PauseAfter(SkillModel skill) => skill.coolDown;

    protected override IEnumerator<Wait> CheckUsedSkill(SkillModel skill)
    {
        if (skill.skillID != 1) yield break; // only the first one is cast in duels, and so only it has the bar
        yield return Wait.Seconds(FirstWait);
        while (true)
        {
            heroBarUI?.CounterMana(PauseAfter(skill));
            yield return Wait.Seconds(PauseAfter(skill));
            while (!AutoUsedSkill(skill)) yield return Wait.Seconds(Retry);
        }
    }

    /// <summary>Uses a skill by himself. False means not now, ask again.</summary>
    public bool AutoUsedSkill(SkillModel skill)
    {
        if (!CanCast) return false;
        if (skill.skillID != 1) return true;
        _skill1Data.GetDataFromSkill(skill, _heroData);
        if (sound != "") SoundManager.GetInstance().PlaySound(sound, 1);
        Cast(skill, targetOpponent!);
        return true;
    }

    /// <summary>Casts a skill. It begins with BeginCast, and sees to it that EndCast follows.</summary>
    protected abstract void Cast(SkillModel skill, HeroPvpInGameControl target);

    /// <summary>Sends a shot that flies through the whole other side.</summary>
    protected void Pierce(Node template, Vector2 goal, float higher = 0)
    {
        var (from, direction) = LineTo(goal);
        gun.Pierce(template, from, direction + new Vector2(0, higher), _skill1Data);
    }
}
