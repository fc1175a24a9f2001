namespace Grimhold;

/// <summary>The button of one of the free cases along the bar of openings.</summary>
public sealed class FreeCrateUI : Component
{
    public Image imgCrate;
    public Node ready, iconClaim;
    public Button button;
    /// <summary>The colour of free cases that the player has had.</summary>
    public Color claimed = Color.White;

    public void Show(int crate)
    {
        imgCrate.Sprite = GameAssetDataManager.instance.treasuareSprAssetData.GetSprite($"{CaseOpening.FreeCase(crate).id}");
        bool isClaimed = CaseOpening.IsClaimed(crate);
        (iconClaim.IsOn, ready.IsOn) = (isClaimed, CaseOpening.CanClaim(crate));
        imgCrate.Tint = isClaimed ? claimed : Color.White;
        button.IsInteractable = ready.IsOn;
    }
}
