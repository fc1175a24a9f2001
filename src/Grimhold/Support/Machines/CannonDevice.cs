namespace Grimhold;

/// <summary>A machine of the castle. It is there only if the player owns its cannon, and takes its strength from that.</summary>
public abstract class CannonDevice : Component
{
    /// <summary>By then all heroes stand, whose damage most machines are measured by.</summary>
    const float ArmedAfter = 4;
    const double UnarmedDamage = 100;

    public int cannonID;

    [NotCopied] public CannonModel? _cannonModel;
    /// <summary>What its hits carry. Its shots share it.</summary>
    [NotCopied] public readonly HeroDataModel _heroDataModel = new();

    bool isArmed;

    protected override void OnStarted()
    {
        if (Castle is { } castle) Listen(castle.HeroesGrown, Grow);
    }

    protected override void OnEnabled()
    {
        isArmed = false;
        _heroDataModel.damage = UnarmedDamage;
        _cannonModel = CannonManager.GetInstance().GetCannonWithID(cannonID);
        if (_cannonModel is { isUnlock: true }) CallLater(ArmedAfter, ReloadCannonData);
        else Leave();
    }

    protected override void OnDisabled() => CancelCalls();

    /// <summary>The player does not own it. It only hides: he may still buy it in this battle.</summary>
    protected virtual void Leave() => Node.IsOn = false;

    /// <summary>Also for after an upgrade.</summary>
    public virtual void ReloadCannonData()
    {
        isArmed = true;
        TakeStrength();
    }

    void Grow()
    {
        if (isArmed) TakeStrength();
    }

    /// <summary>Outside a battle a share of the squad's damage stays a percent.</summary>
    void TakeStrength()
    {
        if (_cannonModel is null) return;
        _heroDataModel.GetCannonData(_cannonModel);
        if (_cannonModel.IsTeamPercent && Castle is { } castle) _heroDataModel.damage *= castle.heroDPS / 100;
    }

    protected void PlayOwnSound() => SoundManager.GetInstance().PlaySound(_cannonModel!.bulletModel.audioShoot, 1);
}
