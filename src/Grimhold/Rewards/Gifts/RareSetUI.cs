namespace Grimhold;

/// <summary>The popup of three sets of equipment, of which the weekly gift lets the player choose one.</summary>
public sealed class RareSetUI : Component
{
    public List<RewardGroup> sets;
    /// <summary>The frames of the sets.</summary>
    public List<Node> listImgBg;
    public Node lblNotesListItemRare;
    public Label lblClaimItemRare;
    public Button btnClaim;

    int? curRareSet;
    /// <summary>Called when a set was taken; none while the sets are only looked at.</summary>
    Action? claimed;

    public static void Open(bool isClaimable, Action claimed) =>
        PopupManager.Open("PopupRareSet").Get<RareSetUI>()!.Show(isClaimable ? claimed : null);

    void Show(Action? then)
    {
        claimed = then;
        for (int set = 0; set < sets.Count; set++) sets[set].UpdateData(WeeklyGift.RareSet(set));
        lblNotesListItemRare.IsOn = claimed is not null;
        lblClaimItemRare.Term = claimed is null ? "close" : "claim";
        btnClaim.IsInteractable = claimed is null;
    }

    public void SelectSetItemRare(int index)
    {
        if (claimed is null) return;
        curRareSet = index;
        btnClaim.IsInteractable = true;
        for (int set = 0; set < listImgBg.Count; set++) listImgBg[set].IsOn = set == index;
    }

    public void ClaimSetRare()
    {
        this.CloseOwnPopup();
        if (curRareSet is not null && WeeklyGift.Claim(curRareSet)) claimed!();
    }
}
