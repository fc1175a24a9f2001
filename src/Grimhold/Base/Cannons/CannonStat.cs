using System.Globalization;

namespace Grimhold;

/// <summary>A line with one value of a cannon, and what a level adds to it. It is there only if the cannon has the value.</summary>
public sealed class CannonStat : Component
{
    public Label lblValue, lblGain;

    public static string Number(float value) => value.ToString("0.##", CultureInfo.InvariantCulture);

    public void Show(float value, float gain, Func<float, string> format)
    {
        Node.IsOn = value > 0;
        lblGain.Node.IsOn = gain > 0;
        (lblValue.Text, lblGain.Text) = (format(value), "+" + format(gain));
    }
}
