namespace Grimhold;

public sealed partial class PvpGamePlayControl
{
    const float FighterScale = 1.5f, CameraMoves = 0.5f, MusicInFight = 0.4f, Countdown = 4.5f;
    /// <summary>
    /// The seconds of fight after which hits grow each time by what they were at first, and from which the fight runs twice as fast.
    /// </summary>
    const int HarderEvery = 30, FasterFrom = 60;
    const float EndSpeed = 0.4f, EndSeconds = 1, WaitForServer = 5;
    /// <summary>Half the width of a long number: nearer to the window's edge it would be cut.</summary>
    const float RoomOfNumber = 2.5f;
    const string Pace = "duel", Paused = "duel paused";

    public Camera playCamera;
    /// <summary>The place to which the camera goes once the bench is gone: the board has the middle of the window.</summary>
    public Vector2 fightView;
    public Node popupCounterStart, hudObj;
    /// <summary>The button of the pause, which comes when there is a fight to halt.</summary>
    public Node btnPause;
    public Label lblTimeCounterPlay, lblDmgFactor;
    /// <summary>Says that the fight runs twice as fast.</summary>
    public Node fasterObj;
    public PVPDropBomb _pvpDropBomb;
    public PvpTallyUI myTally, opponentTally;
    public TextDamage _textDamagePrefab;

    /// <summary>The opponent's fighters, by their slots.</summary>
    [NotCopied] public readonly Dictionary<int, HeroPvpInGameControl> dictOpponentTeam = [];
    /// <summary>The whole seconds of fight.</summary>
    [NotCopied] public int _timePlay { get; private set; }
    [NotCopied] public EndMatchData? endMatchData { get; private set; }

    int numbHeroDie, numbOpponetHeroDie;

    // ---------------------------------------------------------------- both teams step up

    public void Fight()
    {
        try
        {
            pvpSound.Volume = MusicInFight;
            playCamera.Node.MoveTo(fightView, CameraMoves);
            seasonInfoObj.IsOn = false;
            opponentUI.Node.IsOn = true;
            foreach (var hero in dictAllHero.Values) hero.Get<MoveHeroPvpControl>()!.canMove = false;
            foreach (var hero in dictHeroTeam.Values) StepUp(hero, OneHeroDieing);
            heroIdlePos.IsOn = benchObj.IsOn = false;
            CreateOpponents(pvpOpponentData!);
            Spread(dictHeroTeam, CameraMoves);
            Spread(dictOpponentTeam, 0);
            ShowTeams(myTally, opponentTally);
            Run(StartFight());
        }
        catch (Exception e)
        {
            Log.Error("beginning a duel", e);
            CallOff();
        }
    }

    /// <summary>Shows in two tables what the fighters of both teams do, or have done.</summary>
    public void ShowTeams(PvpTallyUI mine, PvpTallyUI opponents)
    {
        int largest = Math.Max(dictHeroTeam.Count, dictOpponentTeam.Count);
        mine.Show(dictHeroTeam, largest);
        opponents.Show(dictOpponentTeam, largest);
    }

    void CreateOpponents(PvpOpponentDataModel record)
    {
        OpponentDataManager.GetInstance().pvpOpponentDataModel = record; // his fighters' damage asks for his research
        foreach (var (i, spot) in record.listHeroPlace.Index())
        {
            var fighter = dictOpponentTeam[spot.place] = prefabs.GetOpponentHero(spot.heroId, Node);
            fighter.Node.WorldPosition = opponentPos.PlaceOf(spot.place);
            fighter.SetMainHero(record.HeroAt(i), record.WeaponAt(i));
            fighter.isInTeam = true;
            fighter.SetPvpPlayerUI(opponentUI);
            StepUp(fighter, OnOpponentHeroDieing);
        }
    }

    /// <summary>Lets a team spread: on the board they stand closer than in a fight.</summary>
    static void Spread(Dictionary<int, HeroPvpInGameControl> team, float seconds)
    {
        Vector2[] places = [.. team.Values.Select(fighter => fighter.Node.WorldPosition)];
        Arena.Spread(places);
        foreach (var (i, fighter) in team.Values.Index()) fighter.Node.MoveToWorld(places[i], seconds);
    }

    void StepUp(HeroPvpInGameControl fighter, Action<HeroPvpInGameControl> died)
    {
        fighter.Node.SetParent(Node);
        fighter.Node.Scale = new(FighterScale);
        fighter.OnHeroDieing += died;
        fighter.StartFight();
    }

    /// <summary>Calls the match off, which has not happened. Who paid with gems gets energy, too: it buys the same.</summary>
    void CallOff()
    {
        Player.IncreasePvpEnergy(PvpEnergy.ForMatch, CurrencySource.PVPError);
        if (pvpOpponentData is not null) PvpTeamManager.GetInstance().RemoveHistory(pvpOpponentData.matchId);
        Main.ShowPopupConfirm(Texts.Get("pvp_error_title"), Texts.Get("pvp_error"), Texts.Get("close"), showBtnNo: false);
        PopupManager.Instance.Top!.Closed += () => Main.goToScecen(GameDataManager.PVPScene); // also by the back key
    }

    /// <summary>Notes where all fighters stand, before any of them moves.</summary>
    protected override void OnFixedStep()
    {
        foreach (var fighter in dictHeroTeam.Values) fighter.stood = fighter.Node.WorldPosition;
        foreach (var fighter in dictOpponentTeam.Values) fighter.stood = fighter.Node.WorldPosition;
    }

    // ---------------------------------------------------------------- the clock

    IEnumerator<Wait> StartFight()
    {
        popupCounterStart.IsOn = hudObj.IsOn = true;
        ShowClock();
        yield return Wait.Seconds(Countdown);
        popupCounterStart.IsOn = myPlayerPos.Node.IsOn = opponentPos.Node.IsOn = false;
        gameStatus = GameStatus.Play;
        btnPause.IsOn = true;
        while (true)
        {
            yield return Wait.Seconds(1);
            if (IsOver) yield break;
            _timePlay++;
            ShowClock();
            if (_timePlay == FasterFrom) BattleSpeed.Ask(Pace, 2);
            _pvpDropBomb.UpdateTimeCounterBomb(_timePlay);
        }
    }

    void ShowClock()
    {
        int factor = _timePlay / HarderEvery + 1;
        PvpManager.GetInstance().Season.dmgTimeFactor = factor;
        lblTimeCounterPlay.Text = OstrelHelper.ForMatTimeCounterPVPSeason(_timePlay);
        lblDmgFactor.Write($"x{factor}");
        fasterObj.IsOn = _timePlay >= FasterFrom;
    }

    public void PauseGame()
    {
        if (gameStatus != GameStatus.Play) return;
        gameStatus = GameStatus.Pause;
        BattleSpeed.Ask(Paused, 0);
        pvpSound.Pause();
        PopupManager.Open("PopupPvpPause");
    }

    public void ContinueGame()
    {
        BattleSpeed.Drop(Paused);
        SoundManager.GetInstance().PlayBgMusic(); // unless it was switched off in the pause
        if (gameStatus == GameStatus.Pause) gameStatus = GameStatus.Play;
    }

    // ---------------------------------------------------------------- hits

    public void ShowTextDamage(double damage, bool isCrit, Vector2 position)
    {
        if (damage <= 0 || !BattleSwitches.ShowsDamage) return;
        var view = playCamera.View;
        position.X = Math.Clamp(position.X, view.Left + RoomOfNumber, view.Right - RoomOfNumber);
        Pool.Find("IngameItems")?.Take(_textDamagePrefab, position + Vector2.UnitY).Show(Math.Max(damage, 1), isCrit);
    }

    /// <summary>Counts a hit for the fighter behind it, unless it struck his own side.</summary>
    public void Credit(HeroData? by, HeroPvpInGameControl struck, double damage)
    {
        if (by is null) return;
        foreach (var fighter in (struck.heroType == PvpHeroType.Player ? dictOpponentTeam : dictHeroTeam).Values)
            if (fighter.IsBehind(by)) fighter.damageDealt += damage;
    }

    // ---------------------------------------------------------------- the end

    void OneHeroDieing(HeroPvpInGameControl _fighter)
    {
        if (++numbHeroDie == dictHeroTeam.Count) End(isWin: false);
    }

    void OnOpponentHeroDieing(HeroPvpInGameControl _fighter)
    {
        if (++numbOpponetHeroDie == dictOpponentTeam.Count) End(isWin: true);
    }

    /// <summary>
    /// Ends the fight. The side that first loses its last fighter has lost, which may be in the very frame in which the pause began.
    /// </summary>
    void End(bool isWin)
    {
        var pvpManager = PvpTeamManager.GetInstance();
        if (IsOver) return;
        gameStatus = isWin ? GameStatus.Win : GameStatus.GameOver;
        pvpManager.matchOnScreen = pvpOpponentData!.matchId;
        pvpManager.EndMatch(pvpOpponentData, isWin);
        Run(ShowSlowmotionEndGame(isWin));
    }

    void OnRevDataEnd(EndMatchData result)
    {
        if (result.matchId == pvpOpponentData?.matchId) endMatchData = result;
    }

    IEnumerator<Wait> ShowSlowmotionEndGame(bool isWin)
    {
        BattleSpeed.Ask(Pace, EndSpeed);
        yield return Wait.Seconds(EndSeconds);
        BattleSpeed.Drop(Pace);
        double limit = GameTime.Now + WaitForServer;
        yield return Wait.Until(() => endMatchData is not null || GameTime.Now >= limit);
        PvpTeamManager.GetInstance().matchOnScreen = null;
        endMatchData ??= PvpManager.GetInstance().GuessResult(isWin);
        SoundManager.GetInstance().PlaySound(isWin ? SoundManager.YouWin : SoundManager.YouLose, 1);
        PopupManager.Open(isWin ? "PopupWinPVP" : "PopupLosePVP").Get<PopupWinPVPUI>()!.SetEndMatchData(endMatchData, isWin);
    }
}
