namespace Grimhold.Engine;

/// <summary>A bar that shows how far something has come: bar.FillTo(0.5f, 0.3f) lets it grow.</summary>
public sealed class ProgressBar : Component, IFilled
{
    /// <summary>The coloured part of the bar.</summary>
    public Image Filling;

    /// <summary>The text on the bar, such as "7/12".</summary>
    public Label? Text;

    /// <summary>How much of the bar is filled, 0 to 1; what is not a number shows 0.</summary>
    public float Fill
    {
        get;
        set
        {
            field = float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1);
            Follow();
        }
    }

    void Follow()
    {
        if (Filling.OrNull() is { } filling) filling.Fill = Fill;
    }

    protected internal override void OnEnabled() => Follow();

    /// <summary>
    /// Fills the bar by how much of the whole there is, and writes the text on it if one is given.
    /// Nothing of nothing is an empty bar.
    /// </summary>
    public void Show(double value, double of, string? text = null)
    {
        Fill = (float)(value / of);
        if (text != null && Text.OrNull() is { } label) label.Text = text;
    }

    /// <summary>Fills the bar by how much of the whole there is, with "7/12" on it. What has gone past its goal reads "12/12".</summary>
    public void Count(long value, long of) => Show(value, of, $"{Math.Min(value, of)}/{of}");
}
