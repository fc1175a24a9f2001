using System.Globalization;

namespace Grimhold;

/// <summary>Owner of the endless mode's one row, and of what changes a run as a whole.</summary>
public sealed class EndlessManager : Store<EndlessManager>
{
    static readonly Stored<int> reached = Stored.Int("endless.farthest");
    const int LeastMinutesAway = 5, MostOfflineKm = 9999, SecondsBetweenKm = 15;

    public EndlessDBModel endlessDBModel = new() { endlessID = 1 };

    /// <summary>The farthest kilometre of this run: up to there its tokens were earned, or paid with a skip.</summary>
    int farthest;

    /// <summary>Tells whether the run goes on in a new scene, at the speed that the player has chosen.</summary>
    public bool staysFast;

    /// <summary>Raised when the row was written.</summary>
    public Signal Changed { get; } = new();

    public static EndlessDBModel Row => GetInstance().endlessDBModel;
    public static EndlessAssetData Tuning => GameAssetDataManager.instance.endlessAssetData;

    /// <summary>The scene in which the road is fought.</summary>
    public static string SceneName => Remote.newEndless ? "Endless2" : "EndlessGameplay";

    protected override void Load()
    {
        if (Db.Table<EndlessDBModel>().LastOrDefault() is { } stored) endlessDBModel = stored;
        else SaveEndlessData(endlessDBModel);
        farthest = Math.Max(reached.Value, endlessDBModel.numbKm); // older saves have only the row
    }

    public void SaveEndlessData(EndlessDBModel row)
    {
        row.lastKmGo = Math.Max(row.lastKmGo, row.numbKm);
        Db.Save(row);
        if (row.numbKm > farthest) Reach(row.numbKm);
        Changed.RaiseLater();
    }

    void Reach(int km) => reached.Value = farthest = km;

    public static void SaveRow() => GetInstance().SaveEndlessData(Row);

    /// <summary>Notes the time: an absence counts from now.</summary>
    public static void Stamp()
    {
        Row.lastTimePlayEndless = Clock.Write(PassedTime.Now);
        SaveRow();
    }

    /// <summary>A copy of the player's hero at his level on the road. The hero himself keeps that of the campaign.</summary>
    public static CharacterModel OnTheRoad(CharacterModel hero)
    {
        var copy = new CharacterModel();
        copy.CopyDataFromOtherChar(hero);
        copy.level = Math.Max(1, Profile.listMainHeroesDB.GetValueOrDefault(hero.charID)?.enlessLevel ?? 1);
        return copy;
    }

    public static double GetEnemyBaseDamage(int km) =>
        Math.Pow(GameConstant.dmgZombieFactor2, Math.Floor(km / GameConstant.dmgZombieFactor3)) * (float)GameConstant.dmgZombieFactor1 * km;

    // ---------------------------------------------------------------- while the player is away

    /// <summary>Tells whether the squad walks on by itself.</summary>
    public bool WalksOffline =>
        OstrelHelper.checkInternetAvail() && endlessDBModel.numbKm > 0 && !string.IsNullOrEmpty(endlessDBModel.lastTimePlayEndless);

    /// <summary>Minutes since the run was last saved; a short absence counts as none.</summary>
    public double GetOfflineTime() =>
        WalksOffline && Clock.TryRead(endlessDBModel.lastTimePlayEndless, out var last)
            && (PassedTime.Now - last).TotalMinutes is > LeastMinutesAway and var minutes ? minutes : 0;

    /// <summary>
    /// How far the last squad gets in the player's absence. It rests longer after each kilometre, and stops where one blow would fell it.
    /// </summary>
    public int CheckOfflineKM()
    {
        double dps = 0, blood = 0, left = GetOfflineTime() * 60;
        var stats = new HeroData();
        foreach (var part in EndlessSquadDBModel.GetEndlessSquad().Split('#'))
        {
            if (!int.TryParse(part, CultureInfo.InvariantCulture, out int id) || Profile.GetMainHeroWithId(id) is not { } hero) continue;
            stats.SetHeroModel(OnTheRoad(hero));
            dps += stats.GetHeroDamageEndless() * stats.GetHeroAtkRate();
            blood += stats.GetHeroEndlessBlood();
        }
        int last = 0;
        for (int i = 0; i < MostOfflineKm; i++)
        {
            int km = endlessDBModel.numbKm + i;
            left -= Tuning.GetLevelBlood(km) / dps + SecondsBetweenKm * (last + 1);
            if (left < 0 || GetEnemyBaseDamage(km) >= blood) break;
            last = i;
        }
        return last;
    }

    // ---------------------------------------------------------------- a new dawn

    /// <summary>Tells whether the run has anything that a new one would take away.</summary>
    public bool HasBegun => endlessDBModel.numbKm > 0 || Player.token > 0
        || Profile.listMainHeroesDB.Values.Any(hero => hero.enlessLevel > 1);

    public bool CanPrestige => endlessDBModel.numbKm >= Remote.endlessLevelPrestige;

    /// <summary>The research points that a new dawn pays now.</summary>
    public double PrestigeValue
    {
        get
        {
            double points = Tuning.GetNewRPPrestige(endlessDBModel.numbKm, Profile.GetTotalEndlessLevel());
            return points
                + points * (ReSearchSkillManager.GetInstance().GetRPPrestige()
                    + ZombieSubscriptionManager.GetInstance().GetPercentRPPrestige()) / 100;
        }
    }

    /// <summary>
    /// Pays the research points and begins the run again. Answers what it paid: nothing if the run is too short, which then goes on.
    /// </summary>
    public double Prestige(CurrencySource source)
    {
        if (!CanPrestige) return 0;
        double points = Math.Floor(PrestigeValue);
        Player.IncreaseReSearchPoint(points, source);
        ResetRun();
        return points;
    }

    /// <summary>Puts the run back to the first kilometre, without tokens, points and levels. The round's record stays.</summary>
    public void ResetRun()
    {
        var row = endlessDBModel;
        row.numbKm = 0;
        row.levelWave = 0;
        row.levelToken = 0;
        row.totalToken = 0;
        row.endlessPoint = 0;
        SaveEndlessData(row);
        Reach(0);
        foreach (var hero in Profile.listMainHeroesDB.Values)
        {
            hero.enlessLevel = 1;
            Save.SaveMainHeroes(hero);
        }
        Player.token = 0;
        Save.SavePlayerData();
    }

    // ---------------------------------------------------------------- skipping

    /// <summary>The kilometre to which a skip of so many leads.</summary>
    public static int SkipTarget(int km) => km + ReSearchSkillManager.GetInstance().GetLevelSkip();

    /// <summary>
    /// The tokens of a skip. A free one pays for kilometres where the run has not been: whoever fell back has had the others. One that is
    /// bought pays all from the first on.
    /// </summary>
    public double TokensOfSkip(int km, bool isBought) =>
        Math.Max(Tuning.GetTotalTokenOnKM(km) - (isBought ? 0 : Tuning.GetTotalTokenOnKM(farthest)), 0);

    /// <summary>Takes the run ahead: pays what was gathered and the tokens of the skip. A run that is further stays where it is.</summary>
    public void SkipTo(int km, bool isBought)
    {
        var row = endlessDBModel;
        double tokens = row.levelToken + TokensOfSkip(km, isBought);
        row.levelToken = 0;
        if (km > row.numbKm)
        {
            row.numbKm = km;
            row.levelWave = 0;
        }
        Player.IncreaseToken(tokens, CurrencySource.EndLess);
        Stamp();
    }
}
