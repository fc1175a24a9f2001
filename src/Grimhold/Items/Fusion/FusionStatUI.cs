namespace Grimhold;

/// <summary>The line of a stat as it will be after a fusion, with how much it rises.</summary>
public sealed class FusionStatUI : Component
{
    public Image imgStat;
    public Label lblName, lblCurrent, lblCompare;
    public GameStatUI bar;

    public void SetItemFusion(ItemModel item, GameStatType stat, ItemModel fused)
    {
        var face = ItemStats.FaceOf(stat);
        float now = ItemStats.Value(item, stat), after = ItemStats.Value(fused, stat);
        imgStat.Sprite = Sprites.Get(face.Picture);
        lblName.Term = face.Term;
        lblCurrent.Text = ItemStats.Text(stat, after);
        if (Fusion.IsTop(item)) lblCompare.Text = Texts.Get("max_level");
        else if (now > 0 && after > now) lblCompare.Text = $"+{ItemStats.Number((after - now) * 100 / now)}%";
        else lblCompare.Text = "";
        bar.imgCurrent.Fill = 1;
        bar.imgStart.Fill = now / after;
    }
}
