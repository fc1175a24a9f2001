namespace Grimhold;

/// <summary>The kinds of enemies who come for the first time in the campaign. The banner of their stage tells them once.</summary>
static class Strangers
{
    /// <summary>The number of the last stage that has told its newcomers.</summary>
    static readonly Stored<int> told = Stored.Int("battle.newcomers");

    /// <summary>Answers whom a stage has to introduce. Whoever has won it knows them, also if no banner has ever told.</summary>
    public static List<EnemyModel> Meet(StagePlace stage, List<int> newcomers) =>
        stage.Index <= Math.Max(told.Value, StagePlace.Cleared.Index) ? [] : [.. newcomers.Select(id => Game.GetEnemyWithID(id)!)];

    /// <summary>Notes that a stage has introduced its newcomers: the banner was there for long enough.</summary>
    public static void Remember(StagePlace stage) => told.Value = stage.Index;
}
