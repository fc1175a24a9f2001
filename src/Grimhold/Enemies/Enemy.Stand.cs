namespace Grimhold;

/// <summary>
/// An enemy: this part of him keeps who leads a stage on his feet until he has been seen. Whoever is far stronger than the stage would else
/// fell him with one blow while his banner still comes in.
/// </summary>
public partial class Enemy
{
    /// <summary>The seconds from his coming into view in which a leader loses his health evenly at most, so none falls before.</summary>
    const float LeaderStands = 5;

    double standsUntil;
    double owed; // no blow is lost: what would fell him too soon follows
    int owedTo;

    /// <summary>The health that nobody can take from him yet.</summary>
    double Kept => LeadsStage ? startBlood * Math.Clamp((standsUntil - GameTime.Now) / LeaderStands, 0, 1) : 0;

    void ForgetStand() => standsUntil = owed = 0;

    /// <summary>Begins when he is seen first: whoever withdraws and comes again has had his time.</summary>
    void BeginStand()
    {
        if (standsUntil == 0) standsUntil = GameTime.Now + LeaderStands;
    }

    /// <summary>The part of a blow that he feels at once.</summary>
    double FeltNow(double damage, int killer)
    {
        if (Kept == 0) return damage;
        double now = Math.Clamp(blood - Kept, 0, damage);
        owed += damage - now;
        owedTo = killer;
        return now;
    }

    /// <summary>Takes what earlier blows have left over.</summary>
    void FeelOwed()
    {
        double now = Math.Min(owed, blood - Kept);
        if (now <= 0) return;
        owed -= now;
        blood -= now;
        _bloodUIControl?.Show(this);
        if (blood <= 0) EnemyDie(owedTo);
    }
}
