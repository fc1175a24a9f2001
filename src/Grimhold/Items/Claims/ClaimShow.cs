namespace Grimhold;

/// <summary>
/// Shows rewards one after the other: each comes up large in the middle and flies to its place, then the way out appears. They
/// are the player's already, so a press brings the rest at once, and closing loses nothing.
/// </summary>
public abstract class ClaimShow : Component
{
    const float Flight = 0.3f, After = 0.5f;
    const int MostRows = 4; // then the places scroll

    public BonusItemUI itemPrefabs;
    /// <summary>The node that holds the places of the rewards; the first one is copied.</summary>
    public Node itemPos;
    public ScrollList listPos;
    /// <summary>The cover that takes the press which shows the rest.</summary>
    public Node skip;
    public Node btnBack;

    readonly List<Action<BonusItemUI>> rewards = [];
    readonly List<BonusItemUI> cells = [];

    /// <summary>Seconds until the first reward comes.</summary>
    protected virtual float Before => 0.5f;

    protected void Give(BonusItems entry, CurrencySource source)
    {
        var hero = GameItemManager.GetInstance().ClaimBonusItem(entry, source);
        if (Reward.Of(entry).Fault() is null) Add(cell => cell.SetBonusItemModel(entry, hero));
    }

    protected void Give(LevelBonusItemModel entry, CurrencySource source)
    {
        var hero = GameItemManager.GetInstance().ClaimBonusItemModel(entry, source);
        if (Reward.Of(entry).Fault() is null) Add(cell => cell.SetBonusItemModel(entry, hero));
    }

    /// <summary>Adds a reward that was given elsewhere; the caller fills its cell.</summary>
    protected void Add(Action<BonusItemUI> fill) => rewards.Add(fill);

    protected void Begin(float eachSeconds)
    {
        btnBack.IsOn = false;
        for (int i = itemPos.ChildCount; i < rewards.Count; i++) itemPos.Child(0).Copy(itemPos);
        itemPos.Child(0).IsOn = rewards.Count > 0;
        itemPos.ForceLayout();
        float row = itemPos.Child(0).Box!.Size.Y + itemPos.Get<Row>()!.Gap;
        listPos.Node.Parent!.Box!.Size = new(listPos.Node.Parent.Box.Size.X, MathF.Min(itemPos.Box!.Size.Y, MostRows * row));
        Run(Show(eachSeconds));
    }

    IEnumerator<Wait> Show(float eachSeconds)
    {
        yield return Wait.RealSeconds(Before);
        while (cells.Count < rewards.Count)
        {
            var cell = Next();
            SoundManager.GetInstance().PlaySound(SoundManager.CollectReward, 1);
            yield return Wait.RealSeconds(eachSeconds);
            var place = itemPos.Child(cells.Count - 1);
            listPos.Show(place);
            Finish(cell);
            cell.Node.ScaleTo(1, Flight).Real();
            cell.Node.MoveToWorld(place.WorldPosition, Flight).Real().Then(() => Land(cell, place));
        }
        yield return Wait.RealSeconds(After);
        End();
    }

    void End()
    {
        skip.IsOn = false;
        btnBack.IsOn = true;
    }

    BonusItemUI Next()
    {
        var cell = itemPrefabs.Copy(itemPrefabs.Node.Parent);
        rewards[cells.Count](cell);
        cells.Add(cell);
        cell.Node.IsOn = true;
        return cell;
    }

    /// <summary>Ends a cell's coming up; on a slow machine it may not have got far.</summary>
    static void Finish(BonusItemUI cell)
    {
        cell.Get<Animator>()!.IsOn = false;
        if (cell.Node.Get<CanvasGroup>() is { } group) group.Alpha = 1;
    }

    static void Land(BonusItemUI cell, Node place)
    {
        cell.Node.SetParent(place);
        (cell.Node.Position, cell.Node.Scale) = (Vector2.Zero, Vector2.One);
    }

    public virtual void ShowRest()
    {
        StopRoutines();
        while (cells.Count < rewards.Count) Next();
        for (int i = 0; i < cells.Count; i++)
        {
            cells[i].Node.StopTweens();
            Finish(cells[i]);
            Land(cells[i], itemPos.Child(i));
        }
        End();
    }
}
