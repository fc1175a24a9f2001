namespace Grimhold;

/// <summary>The bar of a value of a hero who evolves: how much of the new one there was before, and how it grows.</summary>
public sealed class EvolutionValueUI : Component
{
    public ProgressBar bar;
    public Label lblValue, lblMore;

    double before, after;

    public bool Grows => after > before;

    public void Begin(double before, double after)
    {
        (this.before, this.after) = (before, after);
        lblMore.Text = "";
        Fill(0);
    }

    /// <summary>Fills the bar by a part from 0, before, to 1, after.</summary>
    public void Fill(float part)
    {
        double now = before + (after - before) * part;
        lblValue.Text = OstrelHelper.FormatGameMoney(after >= 100 ? Math.Floor(now) : Math.Round(now, 2));
        bar.Fill = after > 0 ? (float)(now / after) : 1;
        if (part >= 1 && Grows)
            lblMore.Text = $"+{OstrelHelper.FormatGameMoney(after >= 100 ? Math.Floor(after - before) : Math.Round(after - before, 2))}";
    }
}
