namespace Grimhold;

/// <summary>Strengthens a fighter for a while. There is only one boost at a time: a new one ends the one before.</summary>
public sealed class TimedBuff
{
    readonly Component fighter;
    readonly HeroDataModel strength;
    readonly Action changed, end;

    public HeroDataModel? Current { get; private set; }

    public TimedBuff(Component fighter, HeroDataModel strength, Action changed)
    {
        this.fighter = fighter;
        this.strength = strength;
        this.changed = changed;
        end = End;
    }

    public void Begin(HeroDataModel buff)
    {
        fighter.CancelCall(end);
        if (Current is not null) strength.ReduceFromOther(Current);
        Current = buff;
        strength.AdditionFromOther(buff);
        changed();
        fighter.CallLater(buff.duration, end);
    }

    /// <summary>Takes the fighter's stats anew after they have changed; all that strengthens him counts again.</summary>
    public void Renew(HeroData stats)
    {
        strength.GetHeroData(stats);
        strength.GetDataFromListSkill(strength.listBuffSkill);
        if (Current is not null) strength.AdditionFromOther(Current);
        changed();
    }

    void End()
    {
        strength.ReduceFromOther(Current!);
        Current = null;
        changed();
    }
}
