namespace Grimhold.Bench;

/// <summary>
/// Finds how much blood the enemies of a stage should have for one player, by fights that count for nothing: so much that every
/// other one ends with what the <see cref="Aim"/> leaves of the wall.
/// </summary>
sealed class Gauge
{
    const double FirstStep = 0.24, StepShrinks = 0.72;
    const int Fights = 6;

    /// <summary>Logarithms, to the data, by the kind of stage: neighbours are much alike.</summary>
    readonly Dictionary<int, double> usual = [];

    /// <summary>Blood factors by the stage's number.</summary>
    public Dictionary<int, double> Found { get; } = [];

    public double? BloodOf(StagePlace stage) => Found.TryGetValue(stage.Index, out double blood) ? blood : null;

    /// <summary>The wall's health, and how much weaker the enemies are made than that takes.</summary>
    static (double Wall, double Mercy) Aim(StagePlace stage) => stage switch
    {
        { zoneID: 1, stageID: <= 3 } => (0.95, 1.6),
        { zoneID: 1, stageID: < 10 } => (0.93, 1.2),
        { stageID: 5 or 8 } => (0.6, 1),
        { stageID: 10 } => (0, 1.05),
        _ => (0.93, 1)
    };

    public void Find(StagePlace stage)
    {
        var (wall, mercy) = Aim(stage);
        int kind = stage.stageID is 5 or 8 or 10 ? stage.stageID : 0;
        double data = MapManager.GetInstance().GetLevel(stage.Entry!)!.levelBloodFactor, at = usual.GetValueOrDefault(kind), step = FirstStep;
        for (int i = 0; i < Fights; i++, step *= StepShrinks)
        {
            Found[stage.Index] = data * Math.Exp(at);
            at += Fight.Try(stage, Found[stage.Index]) is { IsWon: true } fight && fight.Wall >= wall ? step : -step;
        }
        usual[kind] = (usual.GetValueOrDefault(kind, at) + at) / 2;
        Found[stage.Index] = data * Math.Exp(at) / mercy;
    }
}
