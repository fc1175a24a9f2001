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
            if (step > now) dot._imgFill.Fill = 0;
            else if (step < now || claimed) dot._imgFill.Fill = 1;
            else dot._imgFill.Fill = Math.Min(progression, 1);
        }
    }
}
