using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold;

/// <summary>
/// Shows the next step of the star bonus: in full above the ladder, or, while it waits to be taken, as a small chest on the Fight tab.
/// </summary>
public sealed class BonusStarUI : Component
{
    public Image imgLooBox;
    /// <summary>The picture of the chest for each step; the last one stays for all further ones.</summary>
    public List<Sprite> sprLootBox = [];

    /// <summary>The label with the number of stars; the small chest has none.</summary>
    public Label? lblNumbStar;
    public AirdopItemUI? itemBonusCoins, itemBonusGem;
    public Button? btnClaim;

    /// <summary>The hand that points at the very first chest.</summary>
    public Node? btnHand;

    bool IsSmall => itemBonusCoins == null;

    protected override void OnCreated() => Watch(StarRewardManager.GetInstance().Claimed, Refresh);

    void Refresh()
    {
        int stars = GameStageManager.GetInstance().GetTotalStar();
        bool canBonus = StarBonus.CanClaim(stars);
        Node.IsOn = IsSmall ? canBonus : StarBonus.Next is not null;
        if (StarBonus.Next is not { } next) return;
        lblNumbStar.OrNull()?.Text = $"{Math.Min(stars, next.star)}/{next.star}";
        imgLooBox.Sprite = sprLootBox[Math.Clamp(Player.starBonus, 0, sprLootBox.Count - 1)];
        imgLooBox.IsGrey = !canBonus;
        btnHand.OrNull()?.IsOn = Player.starBonus == 0 && stars == next.star;
        btnClaim.OrNull()?.IsInteractable = canBonus;
        itemBonusCoins.OrNull()?.SetBonusLevelData(Part(next, Coins));
        itemBonusGem.OrNull()?.SetBonusLevelData(Part(next, Gem));
    }

    static LevelBonusItemModel Part(StarRewardModel step, BonusItems.BonusItemType kind) =>
        step.listbonusItem.Find(entry => entry.bonusItemTypes == kind)!;

    /// <summary>Takes the bonus. The small chest pays only the first step; after that it leads to the full one.</summary>
    public void ClaimBonus()
    {
        if ((!IsSmall || Player.starBonus == 0) && StarBonus.Claim() is { } step)
        {
            SoundManager.GetInstance().PlaySound(SoundManager.OpenBox, 1);
            Main.ShowPopupAddMoney(Part(step, Coins).bonusValue, Part(step, Gem).bonusValue, 0, 0, 0, "");
        }
        else if (IsSmall) Main.ShowPopupStarReward();
    }
}
