namespace Grimhold;

/// <summary>
/// A stat as a bar: between its first level and its last, or beside the same stat of another item. Then the difference is green if this one
/// is better and red if it is worse.
/// </summary>
public sealed class GameStatUI : Component
{
    public Image imgCurrent, imgStart;
    public Sprite better, worse, alone;

    public void SetItemStat(ItemModel item, GameStatType stat, ItemModel? compare)
    {
        float top = stat is GameStatType.Crit ? 100 : ItemStats.Value(item, stat, Math.Max(ItemStats.MaxLevel(item), item.level));
        float current = Part(ItemStats.Value(item, stat));
        float other = Part(compare is null ? ItemStats.Value(item, stat, 1) : ItemStats.Value(compare, stat));
        if (compare is null) imgCurrent.Sprite = alone;
        else if (ItemStats.Value(compare, stat) > ItemStats.Value(item, stat)) imgCurrent.Sprite = worse;
        else imgCurrent.Sprite = better;
        imgCurrent.Fill = compare is null ? current : MathF.Max(current, other);
        imgStart.Fill = compare is null ? other : MathF.Min(current, other);

        float Part(float value)
        {
            if (value <= 0) return 0;
            if (top <= 0) return 1;
            return Math.Clamp(value / top, 0, 1);
        }
    }
}
