namespace Grimhold.Bench;

/// <summary>
/// A player on the endless road with the squad and the allies that the campaign's players have at some stage. He buys the cheapest
/// level as soon as he can, lets skills go off by themselves, takes the free skip and spends points on double damage. He neither
/// taps nor pays, and watches no ad.
/// </summary>
sealed class Wayfarer
{
    const double Frame = 1 / 30.0;
    const int FramesToThink = 15;

    static readonly ReSearchSkillType[] wanted = [ReSearchSkillType.BaseDamage, ReSearchSkillType.AttackSpeed,
        ReSearchSkillType.HeroCostUpgrade, ReSearchSkillType.ReasearchPointPrestige];

    int frames;
    bool hasSkipped;

    /// <summary>How long he has been on the road.</summary>
    public double Minutes => frames * Frame / 60;
    public int Falls { get; private set; }

    public static EndlessDBModel Row => EndlessManager.Row;

    public Wayfarer(Fights.Expected stage) : this(() => Fights.Muster(stage, withAllies: true)) { }

    /// <summary>Walks with the squad that there is.</summary>
    public Wayfarer() : this(() => { }) { }

    Wayfarer(Action muster)
    {
        muster();
        AutoSkillEndlessDBAccess.SetAutoSkill(true);
        Prefs.SetInt("Auto_SafeMode", 0);
        Scenes.Switch(EndlessManager.SceneName);
    }

    public void WalkFor(double minutes)
    {
        double end = Minutes + minutes;
        WalkUntil(() => Minutes >= end);
    }

    public void WalkUntil(Func<bool> isThere)
    {
        for (bool wasDown = false; !isThere(); frames++)
        {
            World.Now.Frame(Frame);
            World.Now.EndFrame();
            if (ZombieEndlessManager.Instance is not { currentLevel: not null } road) continue;
            if (road.popupHeroDie.IsOn && !wasDown) Falls++;
            wasDown = road.popupHeroDie.IsOn;
            if (frames % FramesToThink == 0) Think();
        }
    }

    public void Think()
    {
        if (Battle is not { gameStatus: GameStatus.Play } || GamePopupInGameController.instance is not { } popups) return;
        if (!hasSkipped && Scene.Single<PopupSkipLevelControl>() is { btnSkipFree.IsInteractable: true } skip)
        {
            hasSkipped = true;
            skip.SkipLevelNormal();
            return;
        }
        popups.CloseAll();
        if (!hasSkipped && Row.numbKm is > 1 and < 10) popups.ShowPopupSkipLevel();
        else if (Row.endlessPoint >= 100 && Scene.Single<X2DMGEndlessDBAccess>() is { isActiveBuff: false })
        {
            popups.ShowPopupEndlessPoint();
            Scene.Single<PopupEndlessPointControl>()!.BuyX2DamageAction();
        }
        while (Cheapest() is { } row && row.totalGoldUpgrade <= Player.token) row.UpgradeHero();
    }

    static HeroIngameCellUI? Cheapest()
    {
        HeroIngameCellUI? cheapest = null;
        foreach (var row in Hud!.listHeroInGame)
            if (row.curHero is not null && (cheapest is null || row.totalGoldUpgrade < cheapest.totalGoldUpgrade)) cheapest = row;
        return cheapest;
    }

    /// <summary>Begins a new dawn and answers what it paid.</summary>
    public double Prestige()
    {
        double before = Player.reSearchPoint;
        GamePopupInGameController.instance!.ShowPopupPrestige();
        Scene.Single<PrestigeInfoUI>()!.PrestigeAction();
        hasSkipped = false;
        return Player.reSearchPoint - before;
    }

    /// <summary>
    /// Buys the perks that help on the road, as the luckiest draws would offer them, then their cheapest levels. Answers by how many
    /// percent the damage rises.
    /// </summary>
    public static float Research()
    {
        var perks = ReSearchSkillManager.GetInstance();
        var owned = perks.listReSearchSkillModel;
        foreach (var type in wanted.Skip(owned.Count))
        {
            if (!Spend(GameConstant.priceUnlockSkill[owned.Count])) break;
            owned.Add(new());
            owned[^1].CopyFromOther(perks.reSearchSkillAssetData.listReSearchSkill.Find(perk => perk.skillType == type)!);
            owned[^1].curLevel = 1;
        }
        while (owned.Where(perk => perk.curLevel < perk.maxLevel).MinBy(perk => perk.GetRPUpgrade()) is { } next
            && Spend(next.GetRPUpgrade())) next.curLevel++;
        return perks.GetSaveReSearchSkillWithType(ReSearchSkillType.BaseDamage)?.Value ?? 0;

        static bool Spend(double points) =>
            points <= Player.reSearchPoint && Wallet.TryPay(new Price(Currency.ResearchPoints, points), CurrencySpendSource.UnlockPerk);
    }
}
