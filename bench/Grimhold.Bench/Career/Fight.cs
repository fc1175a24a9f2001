namespace Grimhold.Bench;

/// <summary>
/// A battle as a career plays it: skills and battle items as the player's style has it, those in the bag once half of the wall is gone, and
/// every bird is caught. He buys none, for the next level is worth more, unless he was beaten there: then he follows the defeat's advice,
/// puts up stakes and barrels for a few coins or gems, and has Moonfall.
/// </summary>
/// <param name="Left">What is left of the wall at the end, from 0 to 1.</param>
/// <param name="Lowest">What was left of the wall at the worst moment.</param>
/// <param name="Reached">The bar that a defeat shows: how much of the stage is behind him.</param>
/// <param name="Told">What its end has advised.</param>
sealed record Fight(GameStatus Status, double Seconds, int Stars, double Left, double Lowest, double Reached, Horde Horde,
    IReadOnlyList<Told> Told)
{
    /// <summary>The time between two frames: twice that of a screen, for so battles take half the time.</summary>
    public const double Frame = 1 / 30.0;
    const int Moonfall = 3;
    const double Longest = 600, Suffers = 0.5, Thinks = 0.5, Seldom = 25;
    /// <summary>Who looks away sees the first seconds of each round.</summary>
    const double Round = 16, Looks = 6;
    /// <summary>The part of his coins that a barrier may cost, and what is left of the wall when he thinks of one.</summary>
    const double Spare = 0.05, Shaken = 0.9;
    /// <summary>How health follows strength: a squad that is twice as strong has two to this power times the health.</summary>
    const double OfHealth = 0.75;

    public bool IsWon => Status == GameStatus.Win;

    /// <param name="strength">The squad fights as if it were so many times as strong.</param>
    /// <param name="isWarned">The player was beaten there, and buys what would have helped.</param>
    /// <param name="told">The tips that he follows, if he does only what he is told.</param>
    public static Fight Play(StagePlace stage, PlayStyle style, double strength = 1, bool isWarned = false,
        IReadOnlySet<DefeatTip>? told = null)
    {
        Game.gamePlayType = GamePlayType.Campain;
        Game.curLevelSelect = stage.Entry;
        Game.levelSelect = MapManager.GetInstance().GetLevel(stage.Entry);
        return Play(Scenes.Switch(Game.GetGameplaySceneName())!, style, strength, isWarned, told);
    }

    /// <summary>Plays a battle that is on its way.</summary>
    /// <param name="look">Looks for more than the fight, with the seconds that it has lasted.</param>
    public static Fight Play(SceneLoad load, PlayStyle style, double strength = 1, bool isWarned = false,
        IReadOnlySet<DefeatTip>? told = null, Action<double>? look = null)
    {
        isWarned &= style is { UsesItems: true, IsAdvised: false };
        double thought = 0, lowest = 1, tapped = double.NegativeInfinity;
        var horde = new Horde();
        var (status, seconds) = Campaign.Play(load, Longest, battle =>
        {
            Learn();
            if (battle.timePlay - thought < Thinks) return;
            if (strength != 1 && EnemyWaveManager.Instance?.currentLevel is { } weighed)
            {
                weighed.levelBloodFactor *= (float)(1 / strength);
                Castle!.blood = Castle.curBlood *= Math.Pow(strength, OfHealth);
                strength = 1;
            }
            thought = battle.timePlay;
            horde.Look(battle);
            lowest = Math.Min(lowest, Wall);
            if (style.LooksAway && thought % Round > Looks) return;
            UseSkills();
            if (IsTold(DefeatTip.Tap)) Tap();
            if (isWarned || IsTold(DefeatTip.Barriers)) PutUpBarrier();
            if (Wall < Suffers && (style.UsesItems || IsTold(DefeatTip.UseItem) || IsTold(DefeatTip.Moonfall)))
                UseItems(buysMoonfall: isWarned || IsTold(DefeatTip.Moonfall));
            foreach (var bird in Scene.All<BirdSupplyUI>()) bird.CollectPrize();
            look?.Invoke(thought);
        }, Frame);
        bool isWon = status == GameStatus.Win;
        var defeat = isWon ? null : Scene.Single<PopupLoseController>();
        var heard = (defeat?.Told ?? (Scene.Single<PopupWinController>() is { tip: { Node.IsOn: true } tip } ? [tip.Told] : []))
            .Take(style.Heeds);
        return new(status, seconds, isWon ? Scene.Single<PopupWinController>()!.numbStar : 0, Wall, isWon ? Math.Min(lowest, Wall) : 0,
            isWon ? 1 : defeat?.barWaves.Fill ?? 0, horde,
            [.. heard.Select(one => new Told(one.Tip, one.Hero?.charID ?? 0, one.ID, one.Level))]);

        bool IsTold(DefeatTip tip) => told?.Contains(tip) == true;

        void UseSkills()
        {
            if ((style.Skills == SkillUse.BySwitch || IsTold(DefeatTip.UseSkills)) && !BattleSwitches.AutoSkill)
                Scene.Single<SkillGroupUI>()!.OnChangeAuto(on: true);
            if (style.Skills == SkillUse.AtOnce || style.Skills == SkillUse.Seldom && thought - tapped >= Seldom)
                if (Campaign.UseSkills()) tapped = thought;
        }
    }

    /// <summary>What is left of the wall, from 0 to 1.</summary>
    static double Wall => Castle is { blood: > 0 } castle ? Math.Clamp(castle.curBlood / castle.blood, 0, 1) : 1;

    /// <summary>Presses what a lesson points at: the battle waits for that.</summary>
    static void Learn()
    {
        if (!Game.onTutorial || Pointer.Held) return;
        if (PopupManager.Instance.Top is not null) PopupManager.Instance.CloseTop(); // it would keep the lesson waiting
        else if (Scene.Single<Lesson>() is { spotlight.Target: { } lit }) Pointer.Tap(lit);
    }

    /// <summary>Shoots once by a tap on the street.</summary>
    static void Tap()
    {
        if (Camera.Main.OrNull() is { } camera) Scene.Single<TouchSkillControl>()?.OnClickScene(camera.Node.WorldPosition);
    }

    /// <summary>Puts up a barrier before the leader, or before whoever is nearest once the wall suffers, if none stands there.</summary>
    static void PutUpBarrier()
    {
        const float Ahead = 1, Nearest = -1.5f;
        if (BattleWaves.Running is not { } waves || Camera.Main.OrNull() is not { } camera) return;
        var coming = waves.listEnemy.Where(enemy => enemy._isShowOnScene && enemy.Node.WorldPosition.Y > Nearest + Ahead).ToList();
        var danger = coming.Find(enemy => enemy.IsBoss) ?? (Wall < Shaken ? coming.MinBy(enemy => enemy.Node.WorldPosition.Y) : null);
        if (danger is null) return;
        var at = danger.Node.WorldPosition - new Vector2(0, Ahead);
        if (Scene.All<BarrierControl>().Exists(barrier => Stops(barrier.Node.WorldPosition))) return;
        var offered = InGameSupportManager.GetInstance()?.listBarrier.FindAll(button => !button.IsLocked && IsCheap(button.Price)) ?? [];
        if (offered.Count == 0) return;
        Pointer.Move(camera.ToScreen(at));
        offered.MinBy(button => button.Price.Currency == Currency.Gems)!.UsedSkill();

        static bool IsCheap(Price price) =>
            Wallet.CanPay(price) && (price.Currency == Currency.Gems || price.Amount <= Player.money * Spare);
        bool Stops(Vector2 barrier) => Math.Abs(barrier.X - at.X) < Ahead && barrier.Y < at.Y + Ahead;
    }

    /// <summary>Uses one battle item; the next thought comes soon, and may use another.</summary>
    static void UseItems(bool buysMoonfall)
    {
        foreach (var button in InGameSkillManager.GetInstance()?.listSkill ?? [])
            if (button is SkillGastankControl { canUsedSkill: true, _skillItemDBModel.numb: > 0 } barrel)
            {
                if (BattleWaves.Running?.listEnemy.Find(enemy => enemy._isShowOnScene) is not { } struck) continue;
                barrel.DropGastank(struck.Node.WorldPosition);
                return;
            }
            else if (button is { canUsedSkill: true, isAirdrop: false }
                && (button._skillItemDBModel.numb > 0 || buysMoonfall && button.skillID == Moonfall && Wallet.CanPay(button.Price)))
            {
                button.UsedSkill();
                return;
            }
    }

    /// <summary>Goes to the home screen, as soon as the scene that loads meanwhile is there.</summary>
    public static void GoHome()
    {
        SceneLoad? home;
        while ((home = Scenes.Switch(GameDataManager.HomeScene)) is null) Step();
        while (!home.IsDone) Step();
        Step();
    }

    /// <summary>Closes whatever the habits have opened.</summary>
    public static void CloseAll()
    {
        const int Most = 600;
        for (int i = 0; i < Most && (PopupManager.Instance.CloseTop() || GamePopupController.instance?.CloseTop() == true); i++) Step();
    }

    static void Step()
    {
        World.Now.Frame(Frame);
        World.Now.EndFrame();
    }
}
