namespace Grimhold;

/// <summary>A stat as it will be after a fusion, and by how much it rises.</summary>
public sealed class FusionStatUI : Component
{
    public Image imgStat;
    public Label lblName, lblCurrent, lblCompare;
    public GameStatUI bar;

    public void SetItemFusion(ItemModel item, GameStatType stat, ItemModel fused)
    {
        var face = ItemStats.FaceOf(stat);
        float now = ItemStats.Value(item, stat), after = ItemStats.Value(fused, stat);
        (imgStat.Sprite, lblName.Term, lblCurrent.Text) = (Sprites.Get(face.Picture), face.Term, ItemStats.Text(stat, after));
        lblCompare.Text = Fusion.IsTop(item) ? Texts.Get("max_level") : now > 0 && after > now ? $"+{ItemStats.Number((after - now) * 100 / now)}%" : "";
        (bar.imgCurrent.Fill, bar.imgStart.Fill) = (1, now / after);
    }
}
