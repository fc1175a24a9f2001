namespace Grimhold;

/// <summary>A machine of the castle. It is there only if the player owns its cannon, and takes its strength from that.</summary>
public abstract class CannonDevice : Component
{
    /// <summary>Seconds after which a machine takes its strength: by then all heroes stand, by whose damage most are measured.</summary>
    const float ArmedAfter = 4;
    const double UnarmedDamage = 100;

    public int cannonID;

    [NotCopied] public CannonModel? _cannonModel;
    /// <summary>The strength of the machine's hits, which its shots share.</summary>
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

    /// <summary>Takes away a machine that the player does not own. It only hides: he may still buy it in this battle.</summary>
    protected virtual void Leave() => Node.IsOn = false;

    /// <summary>Takes over the cannon's values, also after an upgrade.</summary>
    public virtual void ReloadCannonData()
    {
        isArmed = true;
        TakeStrength();
    }

    void Grow()
    {
        if (isArmed) TakeStrength();
    }

    /// <summary>Takes the strength of the hits. Outside a battle a share of the squad's damage stays a percent.</summary>
    void TakeStrength()
    {
        if (_cannonModel is null) return;
        _heroDataModel.GetCannonData(_cannonModel);
        if (_cannonModel.IsTeamPercent && Castle is { } castle) _heroDataModel.damage *= castle.heroDPS / 100;
    }

    protected void PlayOwnSound() => SoundManager.GetInstance().PlaySound(_cannonModel!.bulletModel.audioShoot, 1);
}
