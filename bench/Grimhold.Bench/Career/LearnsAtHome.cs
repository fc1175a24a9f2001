namespace Grimhold.Bench;

/// <summary>
/// The habit of doing what the lessons at home show, which nobody can pass by: heroes and an ally take their free places, the castle gets
/// its free level, and whoever wears no armour or artifact puts on the first.
/// </summary>
sealed class LearnsAtHome : Habit
{
    public override void Follow()
    {
        while (ChoosesHeroes.Fill()) { }
        if (IsOpen("Allies") && CastleUpgrade.Level == 1 && CastleUpgrade.TryUpgrade()) LeadsAllies.LineUp();
        foreach (var hero in Squad.Heroes)
            foreach (var kind in WearsGear.Kinds)
                if (Equipment.WornBy(hero, kind) is null && GameItemManager.GetInstance().GetStrongestItem(hero, kind) is { } first)
                    Equipment.Wear(hero, first);
    }
}
