namespace Grimhold;

/// <summary>The endless road: its tuning, the prizes along it, and what each kilometre asks and pays.</summary>
[DataFile("EndlessAssetData")]
public class EndlessAssetData
{
    const double TokenGrowth = 1.06;

    public EndlessDataModel endlessDataModel = new();
    /// <summary>
    /// The prizes along the road as the game's own data has them. The server's ladder takes their place: ask EndlessRounds.
    /// </summary>
    public List<StarRewardModel> listEndlessPrizeModel = [];

    /// <summary>The tokens of a kilometre whose waves are those of a stage.</summary>
    public double GetLevelToken(int km) =>
        endlessDataModel.levelMoneyValue1 + Math.Pow(endlessDataModel.powerLevel, km) * endlessDataModel.levelMoneyValue2;

    /// <summary>The tokens of a kilometre whose waves are drawn. They also measure skips, absences and lucky prizes.</summary>
    public double GetLevelToken2(int km) => Math.Floor(Math.Pow(TokenGrowth, km - 1) * GameConstant.levelTokenBase) * Math.Pow(2, km / 10);

    public double GetTotalTokenOnKM(int km) => Enumerable.Range(1, Math.Max(km, 0)).Sum(GetLevelToken2);

    /// <summary>The health of all enemies of a kilometre together.</summary>
    public double GetLevelBlood(int km) =>
        GameConstant.levelStartHP
            + Math.Pow(GameConstant.levelHPFactor1, Math.Floor(km / GameConstant.levelHPFactor2)) * GameConstant.levelHPBase * km;

    /// <summary>The research points that a new dawn brings, before any bonus.</summary>
    public double GetNewRPPrestige(int km, int totalHeroLevel) => km < Remote.endlessLevelPrestige ? 0
        : Math.Floor(Math.Pow(km / 20, 1.6)
            * (GameConstant.rpPrestigeBase + 10 * (km / 5) + 10 * (totalHeroLevel / 10) * GameConstant.rpPrestigeLevelFactor));

    /// <summary>How often the street has changed its look up to a kilometre.</summary>
    public int GetBgEndless(int km) => km / endlessDataModel.numbLevelChangeBG;
}
