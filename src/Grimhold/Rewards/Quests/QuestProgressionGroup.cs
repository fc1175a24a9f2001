namespace Grimhold;

/// <summary>A dot for each step of a quest: full for those that are claimed, filling for the one that is its turn.</summary>
public sealed class QuestProgressionGroup : Component
{
    public const int MostSteps = 10;

    public List<QuestProgressionDot> _dots;

    /// <param name="now">The step that is shown, from 1.</param>
    public void UpdateProgression(int now, int total, bool claimed, float progression)
    {
        for (int step = 1; step <= _dots.Count; step++)
        {
            var dot = _dots[step - 1];
            dot.Node.IsOn = step <= total;
            dot._imgFill.Fill = step > now ? 0 : step < now || claimed ? 1 : Math.Min(progression, 1);
        }
    }
}
