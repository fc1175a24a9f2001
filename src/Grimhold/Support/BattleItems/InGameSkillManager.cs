namespace Grimhold;

/// <summary>Does what the battle items do.</summary>
public sealed class InGameSkillManager : Component
{
    public const int Heal = 2;
    const int SupplyPlane = 1, Moonfall = 3, BuffAll = 5, Bomber = 6, Tomahawks = 7, Comet = 8;
    const float HealPercent = 25;
    /// <summary>Seconds into a battle after which a crate comes that was called in an earlier one.</summary>
    const float Again = 5;

    /// <summary>The templates of what the items send.</summary>
    public AirPlaneSupply airPlaneSupply;
    public AirPlaneBombControl airPlaneBombming;
    public AirPlaneNuclearBomb airPlaneNuclear, airPlaneComet;
    public RocketLauncher tomahawkSpawn;
    public Node? recoverHPPrefabs, hornPrefabs;
    /// <summary>The buttons of the items, in the order in which they open.</summary>
    public List<SkillControl> listSkill = [];

    [NotCopied] RocketLauncher? launcher;

    public static InGameSkillManager? GetInstance() => Scene.Single<InGameSkillManager>();

    /// <summary>Shows the buttons: of those that are locked only the next one.</summary>
    protected override void OnStarted()
    {
        bool isNext = true;
        foreach (var button in listSkill)
        {
            button.Node.IsOn = isNext;
            isNext &= !button.IsLocked;
        }
        if (AirDropManager.Called.Value > 0 && Battle is { isTutorial: false, isTrial: false }) Run(SendAgain());
    }

    /// <summary>Sends a crate that was paid for and never opened: the game was closed, or the battle over.</summary>
    IEnumerator<Wait> SendAgain()
    {
        yield return Wait.Until(static () => Castle is { isFinishLoad: true });
        yield return Wait.Seconds(Again);
        UsedSkill(SupplyPlane);
    }

    public void UsedSkill(int skillID)
    {
        switch (skillID)
        {
            case SupplyPlane: Take(airPlaneSupply, airPlaneSupply.airdopPrefabs)?.CallAirPlane(); break;
            case Heal: HealthCastle(HealPercent); break;
            case Moonfall: Take(airPlaneNuclear, airPlaneNuclear.nuclearBomb)?.CallAirPlaneNuclear(); break;
            case BuffAll: BlowHorn(); break;
            case Bomber: Take(airPlaneBombming, airPlaneBombming.bombPrefabs)?.CallAirPlaneBomb(); break;
            case Tomahawks: (launcher = launcher.OrNull() ?? tomahawkSpawn.Copy()).SpawnRocket(); break;
            case Comet: Take(airPlaneComet, airPlaneComet.nuclearBomb)?.CallAirPlaneNuclear(); break;
        }
    }

    /// <summary>Takes a plane from the pool. The pictures of what it carries are read while it is on its way.</summary>
    static T? Take<T>(T template, Component load) where T : AirPlane
    {
        Sprites.Preload(load.Node);
        return Pool.Find("IngameItems")?.Take(template, new(0, AirPlane.StartY));
    }

    public void HealthCastle(float percent)
    {
        if (Castle is not { } castle) return;
        castle.HealFromHero(percent);
        SoundManager.GetInstance().PlaySound("item_heal", 1);
        if (recoverHPPrefabs is not null) Pool.Find("VFXPool")?.Take(recoverHPPrefabs, castle.Node.WorldPosition);
    }

    /// <summary>Lets all heroes find every weak spot for a while.</summary>
    void BlowHorn()
    {
        if (Castle is not { } castle) return;
        castle.BulfFromSkill(new()
        {
            skillID = BuffAll,
            critBuf = 100,
            duaration = 30,
            Kind = SkillKind.Active,
            skillTypes = SkillType.BulfAll,
            targetType = SkillTarget.Hero,
            prefabPath = "HeroStrengthened"
        }, null);
        SoundManager.GetInstance().PlaySound("item_horn", 1);
        if (hornPrefabs is not null) Pool.Find("VFXPool")?.Take(hornPrefabs, castle.Node.WorldPosition);
    }
}
