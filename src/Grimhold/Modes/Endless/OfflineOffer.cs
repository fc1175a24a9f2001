namespace Grimhold;

/// <summary>
/// Holds what the squad has earned while the player was away. It stays as it is until it is claimed; what multiplies it is in the save, so
/// that neither a restart nor a late purchase loses anything.
/// </summary>
public sealed class OfflineOffer : Store<OfflineOffer>
{
    static readonly Stored<bool> doubled = Stored.Switch("endless.offline.x2");
    static readonly Stored<int> twentyfold = Stored.Int("endless.offline.x20");
    const int LeastMinutes = 2, MinutesOfAKilometre = 25, FirstYear = 2020;

    /// <summary>The tokens of the kilometres that the squad has walked, or of its time where these are more.</summary>
    double earned;

    public Signal Changed { get; } = new();

    /// <summary>Raised when kilometres were claimed, with their number.</summary>
    public Signal<int> Walked { get; } = new();

    public bool IsOpen { get; private set; }
    public int Minutes { get; private set; }
    public int offlineKM { get; private set; }

    public bool IsDoubled => doubled.Value;
    public bool IsTwentyfold => twentyfold.Value > 0;
    public double _offlineToken => earned * (IsDoubled ? 2 : 1) * (IsTwentyfold ? 20 : 1);

    /// <summary>Looks for an absence. True if there is a new one to show.</summary>
    public bool CheckOfflineCoins()
    {
        var endless = EndlessManager.GetInstance();
        if (IsOpen || !endless.WalksOffline) return false;
        if (!Clock.TryRead(endless.endlessDBModel.lastTimePlayEndless, out var last) || last.Year < FirstYear)
        {
            EndlessManager.Stamp();
            return false;
        }
        double minutes = (PassedTime.Now - last).TotalMinutes;
        if (minutes <= LeastMinutes) return false;
        var (tuning, km) = (EndlessManager.Tuning, endless.endlessDBModel.numbKm);
        offlineKM = endless.CheckOfflineKM();
        earned = Math.Max(Enumerable.Range(km, offlineKM).Sum(tuning.GetLevelToken2),
            tuning.GetLevelToken2(km) * minutes / MinutesOfAKilometre);
        Minutes = (int)minutes;
        return IsOpen = true;
    }

    public void Double()
    {
        doubled.Value = true;
        Changed.RaiseLater();
    }

    /// <summary>Multiplies by twenty what this absence has earned; if that has it already or there is none, it is for the next.</summary>
    public void AddTwentyfold()
    {
        twentyfold.Value++;
        Changed.RaiseLater();
    }

    public void Claim()
    {
        if (!IsOpen) return;
        IsOpen = false;
        Player.IncreaseToken(_offlineToken, CurrencySource.Offline);
        doubled.Value = false;
        if (IsTwentyfold) twentyfold.Value--;
        EndlessManager.Row.numbKm += offlineKM;
        EndlessManager.Stamp();
        if (offlineKM > 0) Walked.Raise(offlineKM);
    }

    /// <summary>Takes the offer back that was neither claimed nor lost: the next look reckons anew.</summary>
    public void Withdraw() => IsOpen = false;
}
