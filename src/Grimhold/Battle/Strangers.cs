namespace Grimhold;

/// <summary>The kinds of enemies who come for the first time in the campaign. The banner of their stage tells them once.</summary>
static class Strangers
{
    /// <summary>The number of the last stage that has told its newcomers.</summary>
    static readonly Stored<int> told = Stored.Int("battle.newcomers");

    /// <summary>Answers whom a stage has to introduce. Whoever has won it knows them, also if no banner has ever told.</summary>
    public static List<EnemyModel> Meet(StagePlace stage, List<int> newcomers)
    {
        if (newcomers.Count == 0 || stage.Index <= Math.Max(told.Value, StagePlace.Cleared.Index)) return [];
        told.Value = stage.Index;
        return [.. newcomers.Select(id => Game.GetEnemyWithID(id)!)];
    }
}
