using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold;

/// <summary>Shows the next step of the star bonus: in full above the ladder, or as a small chest on the Fight tab.</summary>
public sealed class BonusStarUI : Component
{
    public Label lblNumbStar;
    public Image imgLooBox;
    /// <summary>By step; the last one stays.</summary>
    public List<Sprite> sprLootBox = [];

    /// <summary>The small one has none of these.</summary>
    public AirdopItemUI? itemBonusCoins, itemBonusGem;
    public Button? btnClaim;

    /// <summary>Points at the very first chest.</summary>
    public Node? btnHand;

    protected override void OnCreated() => Watch(StarRewardManager.GetInstance().Claimed, Refresh);

    void Refresh()
    {
        Node.IsOn = StarBonus.Next is not null;
        if (StarBonus.Next is not { } next) return;
        int stars = GameStageManager.GetInstance().GetTotalStar();
        bool canBonus = StarBonus.CanClaim(stars);
        lblNumbStar.Text = $"{stars}/{next.star}";
        (imgLooBox.Sprite, imgLooBox.IsGrey) = (sprLootBox[Math.Clamp(Player.starBonus, 0, sprLootBox.Count - 1)], !canBonus);
        btnHand.OrNull()?.IsOn = Player.starBonus == 0 && stars == next.star;
        btnClaim.OrNull()?.IsInteractable = canBonus;
        itemBonusCoins.OrNull()?.SetBonusLevelData(Part(next, Coins));
        itemBonusGem.OrNull()?.SetBonusLevelData(Part(next, Gem));
    }

    static LevelBonusItemModel Part(StarRewardModel step, BonusItems.BonusItemType kind) => step.listbonusItem.Find(entry => entry.bonusItemTypes == kind)!;

    /// <summary>The small one pays only the first step; after that it leads to the full one.</summary>
    public void ClaimBonus()
    {
        bool isSmall = itemBonusCoins == null;
        if ((!isSmall || Player.starBonus == 0) && StarBonus.Claim() is { } step)
        {
            SoundManager.GetInstance().PlaySound(SoundManager.OpenBox, 1);
            MainController.GetInstance().ShowPopupAddMoney(Part(step, Coins).bonusValue, Part(step, Gem).bonusValue, 0, 0, 0, "");
        }
        else if (isSmall) MainController.GetInstance().ShowPopupStarReward();
    }

    public void MilestoneAction() => MainController.GetInstance().ShowPopupMilestone();
}
