namespace Grimhold;

/// <summary>Lets enemies make for the heroes who stand, as there is no wall to walk up to.</summary>
public sealed class HeroSeekers : Component
{
    public BattleWaves waves;

    protected override void OnFixedStep()
    {
        var goals = waves.Room.Goals;
        goals.Clear();
        foreach (var slot in Castle!.listMainHero)
            if (slot._mainHeroController.OrNull() is { curBlood: > 0 }) goals.Add(slot.Node.WorldPosition.X);
    }
}
