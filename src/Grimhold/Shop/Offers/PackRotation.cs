namespace Grimhold;

/// <summary>
/// Packs that are offered one after the other, each for its time. It moves on when it is asked and the time is over: by one,
/// however long the player was away, and however many screens show it.
/// </summary>
public sealed class PackRotation
{
    readonly BonusPackDBModel row;
    readonly StoredCountdown time;

    public PackRotation(BonusPackDBModel row, int firstSeconds, int laterSeconds)
    {
        this.row = row;
        time = new(() => row.timeOpen, Begin, () => row.numbOpen == 0 ? firstSeconds : laterSeconds);
    }

    /// <summary>The time of the pack that is up now.</summary>
    public StoredCountdown Time
    {
        get
        {
            KeepUp();
            return time;
        }
    }

    /// <summary>The packs, from the one that is up now. What is not wanted is passed over, unless nothing else is left.</summary>
    public List<int> From(List<int> packs, Predicate<int> isWanted)
    {
        KeepUp();
        int passed = Enumerable.Range(0, packs.Count).FirstOrDefault(ahead => isWanted(packs[(row.numbOpen + ahead) % packs.Count]));
        if (passed > 0)
        {
            row.numbOpen += passed;
            Db.Save(row);
        }
        int now = row.numbOpen % packs.Count;
        return [.. packs[now..], .. packs[..now]];
    }

    public void MoveOn()
    {
        row.numbOpen++;
        time.Restart();
    }

    void KeepUp()
    {
        if (!time.HasBegun || row.numbOpen < 0)
        {
            row.numbOpen = 0;
            time.Restart();
        }
        else if (time.IsOver) MoveOn();
    }

    void Begin(string start)
    {
        row.timeOpen = start;
        Db.Save(row);
    }
}
