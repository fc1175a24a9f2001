using System.Globalization;

namespace Grimhold;

/// <summary>Shows how likely a try on the altar is to work.</summary>
public sealed class ChanceUI : Component
{
    public ProgressBar imgProgress;
    public Label lblSuccessRate;
    public Color good, fair, poor;

    /// <summary>Writes a percentage in full: shares are halved until they are as small as 0.390625.</summary>
    public static string Number(float percent) => percent.ToString(CultureInfo.InvariantCulture);

    /// <summary>Shows a chance; none if there is nothing to try yet.</summary>
    public void Show(float? percent)
    {
        imgProgress.Fill = Math.Min(percent ?? 0, 100) / 100;
        lblSuccessRate.Text = percent is { } known ? $"{SkillText.Number(Math.Min(known, 100))}%" : "--";
        lblSuccessRate.Tint = percent switch { > 80 => good, > 40 => fair, _ => poor };
    }
}
