namespace Grimhold;

/// <summary>A box on the street. Enemies stop to beat it.</summary>
public class ClownBoxControl : Component, IEnemyTarget
{
    const int Blows = 9, LostOutsideCampaign = 3;
    const string Goes = "BoxGoes";

    public SpriteRenderer sprBox;
    /// <summary>The animator that moves the picture.</summary>
    public Animator animator;
    public ClownCloneControl clownClone;
    /// <summary>The templates of the dolls that come out in a duel, for the player and for his opponent.</summary>
    public Node pvpClownCloneHero, pvpClownCloneOpponent;
    /// <summary>The effects of a box that opens and of one that breaks.</summary>
    public Node spawnClone, splinters;

    [NotCopied] public int numbAttack { get; private set; }
    /// <summary>The hero who has left the box; none in a duel.</summary>
    [NotCopied] public MainHeroJoker? _mainHero;

    public bool IsDown => numbAttack < 1;

    protected override void OnEnabled()
    {
        numbAttack = Blows;
        ShowWear();
    }

    protected override void OnFrame()
    {
        if (!IsDown && Battle is { _isSlowMotion: true }) LeaveWithTheOthers();
    }

    /// <summary>Clears the street while the last blow of a won battle is seen.</summary>
    void LeaveWithTheOthers()
    {
        numbAttack = 0;
        _mainHero.OrNull()?.RemoveClownBox(this);
        animator.Play(Goes);
        Pool.Find("IngameItems")?.Return(Node, after: animator.LengthOf(Goes));
    }

    void ShowWear() => Wear.Show(sprBox, sprBox.Node.Parent!, numbAttack / (float)Blows);

    /// <summary>
    /// A leader breaks it with one blow: he strikes so seldom that it would keep him from the wall until his men have fallen.
    /// </summary>
    void IEnemyTarget.TakeBlow(Enemy by, double damage)
    {
        if (by.IsBoss) numbAttack = Math.Min(numbAttack, 1);
        EnemyAttack();
    }

    public void EnemyAttack()
    {
        if (IsDown) return;
        numbAttack -= Game.gamePlayType == GamePlayType.Campain ? 1 : LostOutsideCampaign;
        ShowWear();
        animator.Play("BoxIsHit");
        if (!IsDown) return;
        _mainHero.OrNull()?.RemoveClownBox(this);
        Leave(splinters);
    }

    /// <summary>Opens the box, out of which comes a doll of this hero.</summary>
    public void SpawnClown(CharacterModel hero) => Open(clownClone.Node)?.Get<ClownCloneControl>()!.SetMainHero(hero);

    /// <summary>Opens the box in a duel, and answers the doll, which fights for a side.</summary>
    public Node? SpawnPvpClown(CharacterModel hero, PvpHeroType heroType, ItemModel? itemWeapon)
    {
        var doll = Open(heroType == PvpHeroType.Player ? pvpClownCloneHero : pvpClownCloneOpponent);
        doll?.Get<IDuellist>()!.SetMainHero(hero, itemWeapon);
        return doll;
    }

    Node? Open(Node template)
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
