namespace Grimhold;

/// <summary>The pet beside a hero on the wall. It bites whom he aims at, and rests when he may not fight.</summary>
public class PetInGameNormalControl : HeroPet
{
    /// <summary>Farther out on the wall the tower's buttons would hide it.</summary>
    const float Outermost = 3.6f;

    Cadence cadence = new();

    public override void SetPetData(CharacterModel hero, HeroDataModel ownerDataModel)
    {
        base.SetPetData(hero, ownerDataModel);
        if (!isEquip) return;
        // It stays on the wall when its hero leaves it.
        Node.SetParent(Node.Parent!.Parent);
        Node.WorldPosition = Node.WorldPosition with { X = Math.Max(Node.WorldPosition.X, -Outermost) };
    }

    public void Attack(Enemy enemy)
    {
        if (isEquip && ListEnemyOnRange.IsValid(enemy) && cadence.TryShoot(shootInterval)) Bite(enemy);
    }
}
