using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold;

/// <summary>
/// What a won stage brings. Stars, progress, money and gifts are counted, granted and saved in one frame; the popup shows them. The
/// last blow is seen in slow motion before that, in which the wall may still fall: whoever closes the game meanwhile has won.
/// </summary>
public sealed partial class StageWin
{
    static readonly Stored<string> fall = Stored.Text("battle.won");
    const int LeastScrap = 50;

    public readonly LevelModel currentLevel;
    public readonly CampaignPlayMode campaignMode;
    /// <summary>The percent of the wall that was left.</summary>
    public readonly float survival;
    public readonly int numbStar;
    /// <summary>Whether the stage had no star before in the mode that was played, and whether the result beats the stored one.</summary>
    public bool firstWin, isBetterResult;
    /// <summary>Tells whether the stage had no star at all: who walks on through nightmares clears stages, too.</summary>
    public bool isFirstClear;
    public double coinBonus;
    /// <summary>The scrap of the first win with all stars.</summary>
    public double firstBonus;
    public double scraps, coinsPercent;
    /// <summary>The coins of a mystery gift, which no ad doubles.</summary>
    public double giftCoins;
    public int gems;
    /// <summary>Whether the next lesson waits at home, and how the castle says so.</summary>
    public bool isSentHome;
    public Action<CastleIngameController>? lesson;
    /// <summary>All gains but money, in the order in which they are shown.</summary>
    public readonly List<Reward> gifts = [];

    /// <summary>What a <see cref="StageGain"/> has brought.</summary>
    public (Sprite Picture, int Amount)? extra;

    GameStageDBModel gameStageDBModel = null!;

    StageWin(LevelModel level, CampaignPlayMode mode, float wall)
    {
        currentLevel = level;
        campaignMode = mode;
        survival = wall;
        numbStar = wall switch { >= 90 => 3, > 60 => 2, _ => 1 };
    }

    static float Wall => Castle?.GetBloodPecent() ?? 0;

    // ---------------------------------------------------------------- when it is granted

    /// <summary>
    /// Notes that the last enemy has fallen, or the leader, with whom all others fall. Nothing else is decided yet: coins still fly, and
    /// the wall still stands.
    /// </summary>
    public static void NoteFall(EnemyWaveManager waves)
    {
        double coins = waves.TakeCoins() + EnemyCoin.OnTheWay + waves.CoinsToCome;
        fall.Value = $"{waves.currentLevel!.zoneId} {waves.currentLevel.id} {(int)Game.campaignPlayMode} {Wall} {coins}";
    }

    /// <summary>Forgets the note: the battle has its result.</summary>
    public static void ForgetFall() => fall.Value = "";

    /// <summary>Wins the battle that runs: the wall has held.</summary>
    public static StageWin Take()
    {
        EnemyCoin.PayAll();
        var waves = EnemyWaveManager.Instance!;
        return new StageWin(waves.currentLevel!, Game.campaignPlayMode, Wall).Grant(waves.TakeCoins());
    }

    /// <summary>Grants a win whose last blow nobody has seen to its end.</summary>
    public static void Settle()
    {
        if (fall.Value.Split(' ') is not [var zone, var stage, var mode, var wall, var coins]) return;
        ForgetFall();
        if (MapManager.GetInstance().GetLevel(new StagePlace(int.Parse(zone), int.Parse(stage)).Entry) is { } level)
            new StageWin(level, (CampaignPlayMode)int.Parse(mode), float.Parse(wall)).Grant(double.Parse(coins));
    }

    StageWin Grant(double collected)
    {
        CompareStars();
        Save2DataBase();
        GrantMoney(collected);
        Guard(GrantFirstWin);
        Guard(GrantDrops);
        Guard(AdvanceTutorial);
        Hook.ForEach<StageGain>(feature => extra = feature.Grant() ?? extra);
        if (firstWin) Guard(CheckMysteryGift);
        Save.SavePlayerData();
        return this;

        // One gift that fails must not cost the others.
        static void Guard(Action grant)
        {
            try { grant(); }
            catch (Exception e) { Log.Error("a gift of the won stage", e); }
        }
    }

    // ---------------------------------------------------------------- stars and progress

    void CompareStars()
    {
        var row = gameStageDBModel = GameStageManager.GetInstance().GetGameStage(currentLevel.zoneId, currentLevel.id)
            ?? new() { zoneID = currentLevel.zoneId, stageID = currentLevel.id };
        bool isNightmare = campaignMode == CampaignPlayMode.Nightmare;
        int before = isNightmare ? row.nightmareStar : row.numbStar;
        firstWin = before == 0;
        isFirstClear = row.numbStar == 0;
        isBetterResult = before < numbStar;
        if (!isBetterResult)
        {
            OldStages.NoteInVain(currentLevel, campaignMode);
            return;
        }
        if (isNightmare) row.nightmareStar = numbStar;
        row.numbStar = Math.Max(row.numbStar, numbStar);
        row.totalPlay++;
    }

    void Save2DataBase()
    {
        var stages = GameStageManager.GetInstance();
        var row = gameStageDBModel;
        var myplayer = Player;
        int number = StageResult.Number(currentLevel);
        if (myplayer.zoneID < row.zoneID)
        {
            myplayer.zoneID = row.zoneID;
            myplayer.stageID = 0;
            stages.curZonePlay = row.zoneID;
        }
        if (myplayer.zoneID == row.zoneID && row.stageID >= myplayer.stageID)
            (myplayer.zoneID, myplayer.stageID) = row.stageID < StagePlace.ZoneStages ? (row.zoneID, row.stageID) : (row.zoneID + 1, 0);
        if (isFirstClear)
        {
            Mercy.NoteWin();
            FireBaseReportManager.GetInstance().LevelWinFirstTime(number, row.totalPlay, "Campaign");
            FireBaseReportManager.GetInstance().SetUserCampaignLevelProperty($"{number}");
        }
        if (isBetterResult) stages.SaveGameStage(row);
        Deeds.StageWon(number, campaignMode == CampaignPlayMode.Nightmare);
        if (StageResult.Next(currentLevel) is { } next) stages.UnlockStage(next.zoneID, next.id);
        FireBaseReportManager.GetInstance().WinCampaignLevel(number);
        FireBasePostUtil.PostEventWinLevel(StagePlace.At(number).Entry);
    }

    // ---------------------------------------------------------------- money

    /// <summary>The first bonus before subscriptions add to it. An ad pays the same again.</summary>
    public double FirstBonusBase => Math.Floor(StagePlace.At(StageResult.Number(currentLevel)).DayScrap);

    void GrantMoney(double collected)
    {
        var subscriptions = ZombieSubscriptionManager.GetInstance();
        bool isNightmare = campaignMode == CampaignPlayMode.Nightmare;
        double times = isNightmare ? 2 : 1;
        coinsPercent = ReSearchSkillManager.GetInstance().GetPrecenBonusCoins() + subscriptions.GetPercentBonusCoins();
        coinBonus = collected + currentLevel.GetBonusCoins(numbStar);
        coinBonus = (coinBonus + coinsPercent * coinBonus / 100) * times;
        double all = FirstBonusBase;
        all = Math.Floor((all + all * subscriptions.GetPercentBonusScrap() / 100) * times);
        firstBonus = isBetterResult && (isNightmare ? firstWin : numbStar == 3) ? all : 0;
        scraps = Math.Floor(Math.Max(all / 10, LeastScrap));
        gems = isBetterResult ? currentLevel.GetBonusGem(numbStar) : 0;
        Player.IncreaseMoney(coinBonus, CurrencySource.EndCampaign);
        Player.IncreaseDiamond(gems, CurrencySource.EndCampaign);
        Player.IncreaseScrap(scraps + firstBonus, CurrencySource.EndCampaign);
        if (numbStar < 3) return;
        Prefs.SetInt("player_happy", 1);
        Prefs.Save();
    }

    // ---------------------------------------------------------------- gifts

    void Give(Reward reward, CurrencySource source = CurrencySource.Other)
    {
        GameItemManager.GetInstance().Grant(reward, source);
        if (reward.Kind == Coins) giftCoins += reward.Amount;
        else if (reward.Kind == Gem) gems += (int)reward.Amount;
        else if (reward.Kind == Scrap) scraps += reward.Amount;
        else gifts.Add(reward);
    }

    /// <summary>Grants the gifts that the layout of the stage names.</summary>
    void GrantFirstWin()
    {
        if (!firstWin) return;
        if (currentLevel.treasureKey > 0) Give(new(Treasure, currentLevel.treasureKey, 1));
        if (Definitions.Item(currentLevel.itemID) is { } item) Give(Reward.Of(item));
        if (currentLevel.heroID > 0) Give(new(MainHero, currentLevel.heroID, 1));
    }

    void GrantDrops()
    {
        foreach (var drop in currentLevel.GetListBonusMaterial())
            Give(new(Material, drop.materialId, drop.numbMaterial), CurrencySource.EndCampaign);
        foreach (var drop in currentLevel.GetBonusRecipe()) Give(new(Recipe, drop.recipeID, drop.numbRecipe), CurrencySource.EndCampaign);
    }

    // ---------------------------------------------------------------- the tutorial

    /// <summary>Moves the lessons on: some stages teach something new. Who has learnt more already stays where he is.</summary>
    void AdvanceTutorial()
    {
        int number = StageResult.Number(currentLevel);
        if (number >= 3) Learn(TutorialStep.BattleItems, ready: false); // whose wall held well had no need of the lesson on battle items
        if (number == 1) Learn(TutorialStep.FirstWin, ready: false);
        else if (number == 2 && isFirstClear)
        {
            Give(new(InGameSkill, 3, 1));
            Give(new(InGameSkill, 2, 1));
        }
        else if (number < 11 && TutorialChain.Step == TutorialStep.BattleItems && GameStageManager.GetInstance().GetTotalStar() >= 8)
        {
            Give(new(ItemWeapon, 5, 1));
            SendHome(TutorialStep.NewWeapon, castle => castle.ShowTutorialNewWeapon());
        }
        else if (number == 10 && isFirstClear)
        {
            Give(new(MainHero, SecondHero.Id, 1));
            SendHome(TutorialChain.Step, castle => castle.ShowTutorialNewHero(), new TutorialChangeTeamDue().IsMissed);
        }
        else if (number == 30 && isFirstClear) TeachResearch(TutorialStep.Cannon, CannonManager.GetInstance().listCannonDBModel.Count > 0);
        else if (number == 35 && isFirstClear)
            TeachResearch(TutorialStep.Research, ReSearchSkillManager.GetInstance().listReSearchSkillModel.Count > 0);
        if (!isSentHome && new TutorialUpgradeWeapon.Due().TrySendHome())
        {
            lesson = castle => castle.ShowTutorialUpgadeWeapon();
            isSentHome = true;
        }

        void TeachResearch(TutorialStep step, bool isKnown)
        {
            if (isKnown)
            {
                Learn(step + 1, ready: false);
                return;
            }
            Give(new(ResearchPoint, 0, 500), CurrencySource.EndCampaign);
            bool isMissed = step == TutorialStep.Cannon && new TutorialUnlockCannon.Due().IsMissed;
            SendHome(step, castle => castle.ShowTutorialUnlockResearch(), isMissed);
        }

        void SendHome(TutorialStep step, Action<CastleIngameController> show, bool isMissed = false)
        {
            if (!isMissed && !Learn(step, ready: true)) return;
            isSentHome = true;
            lesson = show;
        }

        static bool Learn(TutorialStep step, bool ready)
        {
            if (step < TutorialChain.Step || step == TutorialChain.Step && !ready) return false;
            TutorialChain.Reach(step, ready);
            return true;
        }
    }
}
