namespace Grimhold;

/// <summary>
/// The pet beside a main hero. It bites whom he aims at, and rests when he may not fight. The bite counts at once: that the pet
/// leaps there and runs home is only for the eye.
/// </summary>
public class PetInGameNormalControl : Component
{
    const float FastestClip = 30;
    /// <summary>Seconds at its ordinary pace: there, at the enemy, and home.</summary>
    const float Leap = 0.12f, Hold = 0.4f, WayHome = 0.55f;
    const float LargerInLeap = 1.45f;
    /// <summary>From its feet to its teeth, heading right.</summary>
    static readonly Vector2 muzzle = new(0.9f, 0.6f);
    /// <summary>Farther out on the wall the tower's buttons would hide it.</summary>
    const float Outermost = 3.6f;

    public Figure skeletonAnimation;
    /// <summary>What it whirls up on its way.</summary>
    public Node dust;

    /// <summary>Its strength is what its hero had when the battle began.</summary>
    [NotCopied] public readonly HeroDataModel _heroDataModel = new();
    [NotCopied] public PetModel? petModel;
    [NotCopied] public bool isEquip;
    [NotCopied] public float shootInterval = 0.5f;

    PetAssetModel look = null!;
    double lastShootTime = double.NegativeInfinity;
    Vector2 size, bitten;
    /// <summary>Above 1 for who bites so often that it has to hurry.</summary>
    float pace;
    readonly Action snap, runHome, sit;

    public PetInGameNormalControl() => (snap, runHome, sit) = (Snap, RunHome, Sit);

    Node Body => skeletonAnimation.Node;

    public void SetPetData(CharacterModel hero, HeroDataModel ownerDataModel)
    {
        petModel = PetManager.GetInstance().WornBy(hero.charID);
        isEquip = Node.IsOn = petModel is not null;
        if (petModel is null) return;
        _heroDataModel.damage = ownerDataModel.damage;
        shootInterval = 1 / petModel.GetPetAtk();
        pace = Math.Clamp((Leap + Hold + WayHome) / shootInterval, 1, FastestClip);
        look = GameAssetDataManager.instance.petAssetData.GetPetAssetWithID(petModel.petDBModel.petID)!;
        skeletonAnimation.Look = look.petSkeletonData;
        size = Body.Scale;
        // It stays on the wall when its hero leaves it.
        Node.SetParent(Node.Parent!.Parent);
        Node.WorldPosition = Node.WorldPosition with { X = Math.Max(Node.WorldPosition.X, -Outermost) };
        Sit();
    }

    public void Attack(Enemy enemy)
    {
        if (!isEquip || GameTime.Now - lastShootTime <= shootInterval || !ListEnemyOnRange.IsValid(enemy)) return;
        lastShootTime = GameTime.Now;
        bitten = enemy.GetEnemyRenderer().Bounds.Centre;
        PrefabsInGame.GetInstance().ShowHit(bitten, enemy.AttachByHero(_heroDataModel, false, false));
        LeapThere();
    }

    // ---------------------------------------------------------------- there and back

    void LeapThere()
    {
        CancelCalls();
        Body.StopTweens();
        float side = Head(bitten);
        dust.IsOn = true;
        Body.MoveToWorld(bitten - muzzle * new Vector2(side, 1), Leap / pace).Ease(Ease.Linear).Then(snap);
        Body.ScaleTo(size * LargerInLeap, Leap / pace);
        // So far into the clip that the jaws close when it arrives.
        skeletonAnimation.Play(look.attackAnim, speed: pace, from: Math.Max(0, skeletonAnimation.MomentOf(look.attackAnim, "hit") - Leap));
        SoundManager.GetInstance().PlaySoundAtPoint(look.cry, Node, 0.7f);
    }

    void Snap()
    {
        Pool.Find("VFXPool")?.Take(Templates.Get(look.biteEffect), bitten);
        CallLater(Hold / pace, runHome);
    }

    void RunHome()
    {
        Head(Node.WorldPosition);
        skeletonAnimation.Play(look.runAnim, loop: true, speed: 2 * pace);
        Body.MoveTo(Vector2.Zero, WayHome / pace).Ease(Ease.InOutQuad).Then(sit);
        Body.ScaleTo(size, WayHome / pace);
    }

    void Sit()
    {
        dust.IsOn = false;
        Body.TiltY = 0;
        skeletonAnimation.Play(look.idleAnim, loop: true);
    }

    /// <summary>Turns towards a place: -1 if that is to the left.</summary>
    float Head(Vector2 to)
    {
        bool isLeft = to.X < Body.WorldPosition.X;
        Body.TiltY = isLeft ? 180 : 0;
        return isLeft ? -1 : 1;
    }
}
