namespace Grimhold;

/// <summary>The castle in battle: this part of it sees to who stands on the wall, and what passes between them.</summary>
public sealed partial class CastleIngameController
{
    const float AllyLooksRound = 0.25f;
    /// <summary>
    /// The way from one hero to the next, which leaves room for two places of those behind them; and the size of more than two heroes, so
    /// that hats and weapons leave those free.
    /// </summary>
    const float StandWidth = 2.18f, OfMany = 0.92f;

    /// <summary>The heroes' places, by the slots of the stored line-up.</summary>
    public List<MainHeroIngame> heroSlots;
    /// <summary>The allies' places 1 to 4: left, right, left, right.</summary>
    public List<AlliesHeroIngame> allySlots;
    public Node? showHeroParticle;
    /// <summary>The waves, which are switched on when the heroes stand.</summary>
    public Node? enemyWaveManager;

    /// <summary>The heroes on the wall, in the order of their placing.</summary>
    [NotCopied] public readonly List<MainHeroIngame> listMainHero = [];
    [NotCopied] public Dictionary<int, CharacterModel> listSupportHero = [];
    /// <summary>The damage a second of all heroes, by which allies, guns and items are measured.</summary>
    [NotCopied] public double heroDPS;
    /// <summary>Tells whether the heroes stand and the waves come, and whether then everything is ready.</summary>
    [NotCopied] public bool isFinishLoad, isfinishLoadUI;

    /// <summary>Raised when one more hero stands on the wall, or one has grown: heroDPS is another.</summary>
    public Signal HeroesGrown { get; set; } = new();

    Routine? skillBulfEnumerator;

    protected override void OnStarted()
    {
        var store = CastleManager.GetInstance();
        curCastleModel = new();
        curCastleModel.CopyFromOther(store.curCastleModel);
        if (isTutorial) curCastleModel.level = OpeningBattle.CastleLevel;
        _castleLevel = curCastleModel.listLevelUp[curCastleModel.level - 1];
        listSupportHero = isTutorial ? store.listSupportHeroTutorial : store.listSupportHero;
        if (!isTutorial) Game.trialTestHero = 0;
        else if (Battle!.isTrial) Game.trialTestHero = OpeningBattle.TrialHero;
        else Game.trialTestHero = OpeningBattle.Hero;
        ShowBlood();
        Run(LoadHero());
    }

    List<CharacterModel?> LineUp()
    {
        if (isTutorial) return OpeningBattle.LineUp(Battle!.isTrial);
        List<CharacterModel?> heroes = [.. CastleManager.GetInstance().curCastleDBModel.Squad().Select(Profile.GetMainHeroWithId)];
        if (heroes.TrueForAll(hero => hero is null)) heroes[0] = Game.GetMainHero();
        return BattleWaves.Running is { } waves ? heroes.ConvertAll(hero => hero is null ? null : waves.Fighter(hero)) : heroes;
    }

    /// <summary>Lets the heroes take their places one after the other. The wall is as strong as all of them.</summary>
    IEnumerator<Wait> LoadHero()
    {
        var heroes = LineUp();
        int count = heroes.Count(hero => hero is not null);
        for (int i = 0; i < heroes.Count; i++) ShowRows(i, heroes[i]); // a wide window shows them from the first frame on
        Sprites.Preload(heroes.OfType<CharacterModel>().Select(hero => PrefabsInGame.GetInstance().GetMainHero(hero.charID)));
        if (showHeroParticle is not null) Sprites.Preload(showHeroParticle);
        Sprites.Preload(listSupportHero.Values.Select(ally => PrefabsInGame.GetInstance().GetPrefabsSupport(ally.charID)));
        yield return Wait.Seconds(isTutorial ? 0.1f : 1.1f);
        for (int i = 0; i < heroes.Count; i++)
        {
            if (heroes[i] is not { } hero) continue;
            var slot = heroSlots[i];
            slot.Node.X = (listMainHero.Count - (count - 1) / 2f) * StandWidth;
            slot.Node.Scale = new(count > 2 ? OfMany : 1);
            listMainHero.Add(slot);
            yield return Wait.Seconds(0.3f);
            if (showHeroParticle is not null) Pool.Find("VFXPool")?.Take(showHeroParticle, slot.Node.WorldPosition);
            yield return Wait.Seconds(0.2f);
            slot.Node.IsOn = true;
            slot.SetMainHero(hero);
            var stats = slot._mainHeroController!._heroData;
            blood = curBlood += Math.Truncate(stats.GetHeroBlood());
            castleArmor += MathF.Truncate(stats.GetHeroArmor());
            regainBuff += MathF.Truncate(stats.GetHeroRegain());
            SoundManager.GetInstance().PlaySound(SoundManager.Equip_sfx, 1);
            Hud?._skillGroupUI?.SetSkill(hero, slot._mainHeroController, i);
            Run(HeroSkillBuffCheck(hero));
            ShowBlood();
            CountDamage();
        }
        if (curCastleModel.level > 7 && castleLarva is not null)
        {
            castleLarva.IsOn = true;
            Run(LarvaTrap());
        }
        PlaceAllies();
        yield return Wait.Seconds(0.5f);
        isFinishLoad = true;
        enemyWaveManager?.IsOn = true;
        PrepareItemTutorial();
        if (Game.gamePlayType == GamePlayType.EndLess)
            EndlessSquadDBModel.SetEndlessSquad(string.Join('#', heroes.OfType<CharacterModel>().Select(hero => hero.charID)));
        isfinishLoadUI = true;
    }

    /// <summary>A hero on the wall by his charID; none if he does not stand there.</summary>
    public MainHeroIngameController? HeroOf(int charID)
    {
        foreach (var slot in listMainHero)
            if (slot._mainHeroController.OrNull() is { CurHero: { } hero } controller && hero.charID == charID) return controller;
        return null;
    }

    /// <summary>The highest level of the heroes on the wall.</summary>
    public int HighestLevel => listMainHero.Max(slot => slot._mainHeroController.OrNull()?.CurHero?.level ?? 1);

    /// <summary>Reckons the damage anew after heroes have grown, and with it all that is measured by it.</summary>
    public void CountDamage()
    {
        heroDPS = 0;
        foreach (var slot in listMainHero)
            if (slot._mainHeroController.OrNull() is { _heroData: var stats }) heroDPS += stats.GetHeroDamage() * stats.GetHeroAtkRate();
        foreach (var slot in allySlots) slot.ReloadData();
        HeroesGrown.Raise();
    }

    /// <summary>Lets perks help in the battle in which they are learnt.</summary>
    void FollowPerks()
    {
        foreach (var slot in listMainHero) slot._mainHeroController.OrNull()?.RealoadData();
        CountDamage();
        if (Hud is not { } hud) return;
        foreach (var row in hud.listHeroInGame) row.ReloadHeroData();
        foreach (var row in hud.listWeaponInGame) row.ReloadData();
    }

    static void ShowRows(int index, CharacterModel? hero)
    {
        if (Hud?.listHeroInGame.ElementAtOrDefault(index) is { } row)
        {
            row.Node.IsOn = hero is not null;
            if (hero is not null) row.SetHero(hero);
        }
        if (Hud?.listWeaponInGame.ElementAtOrDefault(index) is { } weapon)
        {
            weapon.Node.IsOn = hero is not null;
            if (hero is not null) weapon.SetHero(hero);
        }
    }

    // ---------------------------------------------------------------- allies

    void PlaceAllies()
    {
        if (listSupportHero.Count == 0) return;
        foreach (var (slot, ally) in listSupportHero) allySlots[slot - 1].SetAlliesHero(ally);
        Run(LeadAllies());
    }

    /// <summary>
    /// Lets the allies shoot. They may do so in any frame, for each has a rate of his own; for somebody nearer they look only now and then.
    /// On the road most enemies fall at the first hit: there they wait until a hero reaches somebody, or the heroes would have nothing to
    /// do.
    /// </summary>
    IEnumerator<Wait> LeadAllies()
    {
        for (double nextLook = 0; ;)
        {
            yield return Wait.Frame;
            if (!IsPlaying || Battle!.EnemyOnRange is not { } field) continue;
            if (Battle.mode == GamePlayType.EndLess && !listMainHero.Exists(HasTarget)) continue;
            bool looksRound = GameTime.Now >= nextLook;
            if (looksRound) nextLook = GameTime.Now + AllyLooksRound;
            foreach (var slot in allySlots)
            {
                if (slot.heroController.OrNull() is not { targetEnemy: var target }) continue;
                if (looksRound || !ListEnemyOnRange.IsValid(target)) target = field.NearestTo(slot.Node.WorldPosition);
                if (target is not null) slot.Attack(target);
            }
        }
    }

    static bool HasTarget(MainHeroIngame slot) => ListEnemyOnRange.IsValid(slot._mainHeroController.OrNull()?.targetEnemy);

    void StunAllies(float time)
    {
        foreach (var slot in allySlots) slot.StunHero(time);
    }

    // ---------------------------------------------------------------- buffs

    /// <summary>Lets what a hero has learnt for good reach everybody on the wall.</summary>
    IEnumerator<Wait> HeroSkillBuffCheck(CharacterModel hero)
    {
        yield return Wait.Seconds(4);
        while (!isfinishLoadUI) yield return Wait.Seconds(1);
        foreach (var skill in hero.skillList)
            if (skill.Kind == SkillKind.Passive && skill.characterEvolution <= hero.evolutionLevel) BulfFromSkill(skill, hero);
    }

    /// <summary>Lets a skill strengthen those on the wall. Without a hero it comes from a battle item.</summary>
    public void BulfFromSkill(SkillModel skill, CharacterModel? hero)
    {
        foreach (var slot in listMainHero) slot.TakeBuffFromSkill(skill, hero);
    }

    public void BulfFromAlly(SkillModel skill)
    {
        foreach (var slot in listMainHero) slot.BulfFromAlly(skill);
    }

    public void SkillBulfActiveFromAllies(SkillModel skill)
    {
        BulfFromAlly(skill);
        SetBuffForAllies(skill);
    }

    public void SetBuffForAllies(SkillModel skill)
    {
        foreach (int slot in listSupportHero.Keys) allySlots[slot - 1].BulfFromMainHeroSkill(skill);
    }

    /// <summary>Mends and hardens the wall for a while by a hero's second skill.</summary>
    public void UsedSkillSupport(SkillModel skill, HeroDataModel heroData)
    {
        int more = skill.level - 1;
        float regain = skill.regainBulf > 0 ? skill.regainBulf + skill.lvUpRegainBulf * more : 0;
        if (skill.regainBulfPercent > 0)
            regain += (float)Math.Truncate(heroData.damage * (skill.regainBulfPercent + skill.lvUpRegainBulfPecent * more) / 100);
        float armor = skill.armorBulf + skill.lvUpArmorBulf * more;
        if (regain <= 0 && armor <= 0) return;
        regainBuffSkill = regain;
        armorBulf = armor;
        Stop(skillBulfEnumerator);
        skillBulfEnumerator = Run(UsedSkillBulf(heroData.duration));
    }

    IEnumerator<Wait> UsedSkillBulf(float seconds)
    {
        yield return Wait.Seconds(seconds);
        regainBuffSkill = armorBulf = 0;
    }

    // ---------------------------------------------------------------- for enemies and helpers

    /// <summary>Strikes everybody on the wall.</summary>
    public void AttackAllHero(double damage, float stun, Enemy? enemy)
    {
        foreach (var slot in listMainHero) slot._mainHeroController.OrNull()?.EnemyAttack(damage, stun, enemy);
        if (stun > 0) StunAllies(stun);
    }

    /// <summary>Draws a hero who still stands, if there is any.</summary>
    public MainHeroIngame? GetRandomMainHero()
    {
        if (listMainHero.Count == 0) return null;
        var alive = listMainHero.FindAll(IsAlive);
        return Rand.Of(alive.Count > 0 ? alive : listMainHero);
    }

    /// <summary>Ends a fight in which heroes can fall with the last of them.</summary>
    public void CheckEndBossEvent()
    {
        if (listMainHero.Exists(IsAlive) || Battle is not { gameStatus: not GameStatus.GameOver } battle) return;
        battle.gameStatus = GameStatus.GameOver;
        BattleWaves.Running?.OnGameOver();
    }

    static bool IsAlive(MainHeroIngame slot) => slot._mainHeroController.OrNull() is { curBlood: > 0 };

    /// <summary>The worth of a coin drop: the next two levels of the dearest hero, on the endless road at its own prices.</summary>
    public double GetHeroHelpCoinsUpgrade()
    {
        double most = 0;
        if (Battle is { mode: GamePlayType.EndLess } && Hud is { } hud)
        {
            foreach (var row in hud.listHeroInGame)
                if (row.curHero is not null) most = Math.Max(most, row.PriceOf(2));
            return most;
        }
        foreach (var slot in listMainHero)
        {
            if (slot._mainHeroController.OrNull()?.CurHero is not { } hero) continue;
            double price = hero.CurrentEvolution.goldLvUp;
            most = Math.Max(most, price * Math.Pow(1.07f, hero.level) + price * Math.Pow(1.07f, hero.level - 1));
        }
        return most == 0 ? 10000 : Math.Min(most, 1e11);
    }

    // ---------------------------------------------------------------- lessons

    /// <summary>Tells whether this battle teaches the use of battle items.</summary>
    [NotCopied] public bool isTutorialItem;

    void PrepareItemTutorial()
    {
        if (Game.curLevelSelect is not { id: 3 } || TutorialChain.Step != TutorialStep.FirstWin
            || GameStageManager.GetInstance().GetGameStage(1, 3) is { numbStar: > 0 }) return;
        isTutorialItem = Remote.freeAirDrop = true;
        if (!AirDropManager.LessonIsPaid.Value) Run(FreeAirdrop());
    }

    static IEnumerator<Wait> FreeAirdrop()
    {
        yield return Wait.Seconds(15);
        AirDropManager.IsLesson.Value = true;
        SingletonClass<InGameSkillManager>.Instance?.UsedSkill(1);
    }

    /// <summary>Slows the battle down and keeps the wall from harm while the player learns. Answers whether it does.</summary>
    bool TeachItems()
    {
        if (!ShowTutorial("TutorialUsedItemInGame")) return false;
        Battle!.SetTimeScale(0.5f);
        return _imortalMode = true;
    }

    public void ShowTutorialNewHero() => ShowTutorial("TutorialInGameNewHero");
    public void ShowTutorialNewWeapon() => ShowTutorial("TutorialInGameNEwWP");
    public void ShowTutorialUpgadeWeapon() => ShowTutorial("TutorialInGameUpgradeWeapon");
    public void ShowTutorialUnlockResearch() => ShowTutorial("TutorialInGameUnlockResearch");

    static bool ShowTutorial(string template)
    {
        if (Hud is null) return false;
        var shown = Templates.Get(template).Copy(Hud.Node);
        if (shown.Get<Lesson>() is { } lesson) BattleDrawer.ShutAfter(lesson);
        return true;
    }
}
