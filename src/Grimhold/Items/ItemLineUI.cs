namespace Grimhold;

/// <summary>The line of an item's stat: its value, and what the next level adds.</summary>
public sealed class ItemLineUI : Component
{
    public Image imgStat;
    public Label lblName, lblIndex;
    public Label? lblLvUp;
    public GameStatUI bar;
    /// <summary>The colours of the value, beside that of another item.</summary>
    public Color usual, better, worse;

    public void SetItemLineData(ItemModel item, GameStatType stat, ItemModel? compare)
    {
        var face = ItemStats.FaceOf(stat);
        float value = ItemStats.Value(item, stat);
        float gain = item.level < ItemStats.MaxLevel(item) ? ItemStats.Value(item, stat, item.level + 1) - value : 0;
        imgStat.Sprite = Sprites.Get(face.Picture);
        lblName.Term = face.Term;
        lblIndex.Text = ItemStats.Text(stat, value);
        float other = compare is null ? value : ItemStats.Value(compare, stat);
        if (value > other) lblIndex.Tint = better;
        else if (value < other) lblIndex.Tint = worse;
        else lblIndex.Tint = usual;
        lblLvUp?.Text = gain >= 0.005f ? $"+{ItemStats.Number(gain)}" : "";
        bar.SetItemStat(item, stat, compare);
    }
}
