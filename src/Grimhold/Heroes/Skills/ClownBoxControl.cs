namespace Grimhold;

/// A box on the street. Enemies stop to beat it; the redder it is, the less is left.
public class ClownBoxControl : Component, IEnemyTarget
{
    const int Blows = 9, LostOutsideCampaign = 3;

    public SpriteRenderer sprBox;
    /// Moves the picture.
    public Animator animator;
    public ClownCloneControl clownClone;
    /// What comes out in a duel, for the player and for his opponent.
    public PvpHeroJokerClone pvpClownCloneHero, pvpClownCloneOpponent;
    /// Effects: it opens, it breaks.
    public Node spawnClone, splinters;

    [NotCopied] public int numbAttack { get; private set; }
    /// None in a duel.
    [NotCopied] public MainHeroJoker? _mainHero;

    public bool IsDown => numbAttack < 1;

    protected override void OnEnabled()
    {
        numbAttack = Blows;
        sprBox.Tint = Color.White;
    }

    void IEnemyTarget.TakeBlow(Enemy by, double damage) => EnemyAttack();

    public void EnemyAttack()
    {
        if (IsDown) return;
        numbAttack -= GameDataManager.GetInstance().gamePlayType == GamePlayType.Campain ? 1 : LostOutsideCampaign;
        float left = numbAttack / 10f;
        sprBox.Tint = new(1, left, left);
        animator.Play("BoxIsHit");
        if (!IsDown) return;
        _mainHero.OrNull()?.RemoveClownBox(this);
        Leave(splinters);
    }

    /// Out comes a doll of this hero.
    public void SpawnClown(CharacterModel hero) => Open(clownClone)?.SetMainHero(hero);

    /// Answers the doll, which fights for a side.
    public Node? SpawnPvpClown(CharacterModel hero, PvpHeroType heroType, ItemModel? itemWeapon)
    {
        var doll = Open(heroType == PvpHeroType.Player ? pvpClownCloneHero : pvpClownCloneOpponent);
        doll?.SetMainHero(hero, itemWeapon);
        return doll?.Node;
    }

    T? Open<T>(T template) where T : Component
    {
        var doll = Pool.Find("VFXPool")?.Take(template, Node.WorldPosition);
        Leave(spawnClone);
        return doll;
    }

    void Leave(Node effect)
    {
        numbAttack = 0;
        Pool.Find("VFXPool")?.Take(effect, Node.WorldPosition);
        Pool.Find("IngameItems")?.Return(Node);
    }
}
