namespace Grimhold;

/// The pet beside a main hero. It bites whom he aims at, from where it sits, and rests when he may not fight.
public class PetInGameNormalControl : Component
{
    const float FastestClip = 30;

    public Figure skeletonAnimation;
    /// A template: what flashes on whom it bites.
    [Optional] public Node? biteEffect;

    /// Its strength is what its hero had when the battle began.
    [NotCopied] public readonly HeroDataModel _heroDataModel = new();
    [NotCopied] public PetModel? petModel;
    [NotCopied] public bool isEquip;
    [NotCopied] public float shootInterval = 0.5f;

    PetAssetModel look = null!;
    double lastShootTime;
    readonly Action toIdle;

    public PetInGameNormalControl() => toIdle = Sit;

    void Sit() => skeletonAnimation.Play(look.idleAnim, loop: true);

    public void SetPetData(CharacterModel hero, HeroDataModel ownerDataModel)
    {
        int stack = GameDataManager.GetInstance().playerData.listMainHeroesDB.GetValueOrDefault(hero.charID)?.petID ?? 0;
        petModel = stack > 0 ? PetManager.GetInstance().GetPetModelWithCounterID(stack) : null;
        isEquip = Node.IsOn = petModel is not null;
        if (petModel is null) return;
        _heroDataModel.damage = ownerDataModel.damage;
        look = GameAssetDataManager.instance.petAssetData.GetPetAssetWithID(petModel.petDBModel.petID)!;
        skeletonAnimation.Look = look.petSkeletonData;
        Sit();
        shootInterval = 1 / petModel.GetPetAtk();
    }

    public void Attack(Enemy enemy)
    {
        if (!isEquip || GameTime.Now - lastShootTime <= shootInterval) return;
        lastShootTime = GameTime.Now;
        float length = skeletonAnimation.LengthOf(look.attackAnim), wait = Math.Min(length, shootInterval);
        skeletonAnimation.Play(look.attackAnim, speed: Math.Min(length / wait, FastestClip));
        CancelCall(toIdle);
        CallLater(wait + 0.1f, toIdle);
        Bite(enemy);
    }

    void Bite(Enemy enemy)
    {
        if (!ListEnemyOnRange.IsValid(enemy)) return;
        var at = enemy.GetEnemyRenderer().Bounds.Centre;
        PrefabsInGame.GetInstance().ShowHit(at, enemy.AttachByHero(_heroDataModel, false, false));
        if (biteEffect is not null) Pool.Find("VFXPool")?.Take(biteEffect, at);
    }
}
