namespace Grimhold;

/// <summary>
/// Shows some packs in one popup, one at a time, with arrows on both sides and a dot for each. One whose hero is with the player is passed
/// over, also if he joins meanwhile.
/// </summary>
public sealed class PackPager : Component
{
    public PackView view;
    public Node btnNextPrevObj;
    /// <summary>The node that holds the dots.</summary>
    public Node page;
    public PackHighlight highlight;

    /// <summary>Raised with the pack that is shown now.</summary>
    public Signal<Purchase> Turned { get; set; } = new();

    [NotCopied] List<int> packs = [];
    int curIAP;

    protected override void OnCreated() => Listen(GameItemManager.HeroJoined, DropOwned);

    /// <param name="first">A position; one beyond the end counts on from the beginning.</param>
    public void Show(IEnumerable<int> packIDs, int first = 0)
    {
        packs = [.. packIDs.Where(pack => !HeroPacks.HoldsOwnedHero(pack))];
        btnNextPrevObj.IsOn = page.IsOn = packs.Count > 1;
        while (page.ChildCount < packs.Count) page.Child(0).Copy(page);
        TurnTo(first);
    }

    void DropOwned()
    {
        if (!packs.Exists(HeroPacks.HoldsOwnedHero)) return;
        Show([.. packs], curIAP);
        if (packs.Count == 0) this.CloseOwnPopup();
    }

    public void NextAction() => TurnTo(curIAP + 1);
    public void PrevAction() => TurnTo(curIAP + packs.Count - 1);

    void TurnTo(int position)
    {
        if (packs.Count == 0) return;
        curIAP = position % packs.Count;
        for (int i = 0; i < page.ChildCount; i++)
        {
            page.Child(i).IsOn = i < packs.Count;
            page.Child(i).Find("lit")!.IsOn = i == curIAP;
        }
        view.Show(packs[curIAP]);
        if (view.Shown is not { } shown) return;
        highlight.Show(shown);
        Turned.Raise(shown);
    }
}
