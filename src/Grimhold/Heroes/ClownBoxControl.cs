/*
 * Counts down the blows a box can take and hands it back to its pool at zero, or when a doll takes
 * its place. Enabling refills the count, so a reused box starts whole.
 */
namespace Grimhold;

/// A box on the street. Enemies stop to beat it; the redder it is, the less is left.
public class ClownBoxControl : Component, IEnemyTarget
{
    const int Blows = 9, LostOutsideCampaign = 3;

    public SpriteRenderer sprBox;

    [NotCopied] public int numbAttack { get; private set; }
    [NotCopied] public MainHeroJoker? owner;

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
        // The damage dealt plays no part. In the campaign nine blows break the box, elsewhere
        // three: 9, 6, 3, 0.
        numbAttack -= GameDataManager.GetInstance().gamePlayType == GamePlayType.Campain ? 1 : LostOutsideCampaign;
        float left = numbAttack / 10f;
        sprBox.Tint = new(1, left, left);
        if (!IsDown) return;
        owner.OrNull()?.RemoveClownBox(this);
        Close();
    }

    /// Out comes a doll.
    public void SpawnClown(ClownCloneControl clone, CharacterModel hero, Node pop)
    {
        // Read before Close gives the node back.
        var place = Node.WorldPosition;
        Pool.Find("VFXPool")?.Take(pop, place);
        Pool.Find("VFXPool")?.Take(clone, place).SetMainHero(hero);
        Close();
    }

    void Close()
    {
        // Makes IsDown true, so later blows are ignored.
        numbAttack = 0;
        Pool.Find("IngameItems")?.Return(Node);
    }
}
