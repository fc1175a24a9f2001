namespace Grimhold;

/// <summary>
/// The pet that a hero brings to a fight, on the wall or in a duel. Its bite counts at once: that its figure leaps there and runs
/// back is only for the eye.
/// </summary>
public abstract class HeroPet : Component
{
    /// <summary>Seconds of a leap at the pet's ordinary pace: there, at the enemy, and back.</summary>
    const float Leap = 0.12f, Hold = 0.4f, WayHome = 0.55f;
    const float LargerInLeap = 1.45f;
    /// <summary>The way from the pet's feet to its teeth, heading right.</summary>
    static readonly Vector2 muzzle = new(0.9f, 0.6f);

    public Figure skeletonAnimation;
    /// <summary>The dust that the pet whirls up on its way.</summary>
    public Node dust;

    /// <summary>The strength of the pet: what its hero had when he took his place, unless it grows.</summary>
    [NotCopied] public readonly HeroDataModel _heroDataModel = new();
    [NotCopied] public PetModel? petModel;
    [NotCopied] public bool isEquip;
    [NotCopied] public float shootInterval = 0.5f;

    protected PetAssetModel petAssetModel = null!;
    Vector2 size, bitten;
    /// <summary>How many times as fast the pet moves: above 1 for one who bites so often that it has to hurry.</summary>
    float pace;
    readonly Action snap, runHome, sit;

    protected HeroPet()
    {
        snap = Snap;
        runHome = RunHome;
        sit = Sit;
    }

    Node Body => skeletonAnimation.Node;

    public virtual void SetPetData(CharacterModel hero, HeroDataModel ownerDataModel)
    {
        petModel = PetManager.GetInstance().WornBy(hero.charID);
        isEquip = Node.IsOn = petModel is not null;
        if (petModel is null) return;
        _heroDataModel.damage = ownerDataModel.damage;
        shootInterval = 1 / petModel.GetPetAtk();
        pace = HeroGun.SpeedToFit(Leap + Hold + WayHome, shootInterval);
        petAssetModel = GameAssetDataManager.instance.petAssetData.GetPetAssetWithID(petModel.petDBModel.petID)!;
        skeletonAnimation.Look = petAssetModel.petSkeletonData;
        size = Body.Scale;
        Sit();
    }

    /// <summary>Lets the pet grow with its hero, for the endless road, on which heroes leave what they were at first far behind.</summary>
    public void Grow(HeroData owner) => _heroDataModel.damage = owner.GetHeroDamage();

    protected void Bite(IShotTarget target)
    {
        bitten = target.Middle;
        LeapThere();
        target.TakeShot(_heroDataModel);
    }

    /// <summary>Ends a leap wherever the pet is.</summary>
    protected void Land()
    {
        CancelCalls();
        Body.StopTweens();
        Body.Position = Vector2.Zero;
        Body.Scale = size;
        dust.IsOn = false;
    }

    // ---------------------------------------------------------------- there and back

    void LeapThere()
    {
        CancelCalls();
        Body.StopTweens();
        float side = Head(bitten);
        dust.IsOn = true;
        Body.MoveToWorld(bitten - muzzle * new Vector2(side, 1) * Node.WorldScale.Y, Leap / pace).Ease(Ease.Linear).Then(snap);
        Body.ScaleTo(size * LargerInLeap, Leap / pace);
        // So far into the clip that the jaws close when it arrives.
        skeletonAnimation.Play(petAssetModel.attackAnim, speed: pace,
            from: Math.Max(0, skeletonAnimation.MomentOf(petAssetModel.attackAnim, "hit") - Leap));
        SoundManager.GetInstance().PlaySoundAtPoint(petAssetModel.cry, Node, 0.7f);
    }

    void Snap()
    {
        var effect = Templates.Get(petAssetModel.biteEffect);
        Pool.Find("VFXPool")?.Take(effect, bitten).Scale = effect.Scale * Node.WorldScale.Y;
        CallLater(Hold / pace, runHome);
    }

    void RunHome()
    {
        Head(Node.WorldPosition);
        skeletonAnimation.Play(petAssetModel.runAnim, loop: true, speed: 2 * pace);
        Body.MoveTo(Vector2.Zero, WayHome / pace).Ease(Ease.InOutQuad).Then(sit);
        Body.ScaleTo(size, WayHome / pace);
    }

    protected void Sit()
    {
        dust.IsOn = false;
        Body.TiltY = 0;
        skeletonAnimation.Play(petAssetModel.idleAnim, loop: true);
    }

    /// <summary>Turns the pet towards a place: -1 if that is to the left.</summary>
    protected float Head(Vector2 to)
    {
        bool isLeft = to.X < Body.WorldPosition.X;
        Body.TiltY = isLeft ? 180 : 0;
        return isLeft ? -1 : 1;
    }
}
