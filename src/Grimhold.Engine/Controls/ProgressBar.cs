namespace Grimhold.Engine;

/// <summary>How far something has come: bar.FillTo(0.5f, 0.3f) lets it grow.</summary>
public sealed class ProgressBar : Component, IFilled
{
    /// <summary>The coloured part.</summary>
    public Image Filling;

    /// <summary>Such as "7/12".</summary>
    public Label? Text;

    /// <summary>0 to 1; what is not a number shows 0.</summary>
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

    /// <summary>Nothing of nothing is an empty bar.</summary>
    public void Show(double value, double of, string? text = null)
    {
        Fill = (float)(value / of);
        if (text != null && Text.OrNull() is { } label) label.Text = text;
    }

    /// <summary>With "7/12" on it. What has gone past its goal reads "12/12".</summary>
    public void Count(long value, long of) => Show(value, of, $"{Math.Min(value, of)}/{of}");
}
