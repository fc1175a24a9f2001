using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold;

/// <summary>The cell of one reward; whoever shows it has granted it.</summary>
public sealed class ItemEndGameRewardUI : Component
{
    public Image imgItem;
    /// <summary>The ground and the frame, in the colour of the rarity.</summary>
    public Image? imgCenter, imgBoder;
    public Label? lblName, lblNumb;
    public Node? spawmEffectOBj;

    /// <summary>The item that is shown, if the reward is one.</summary>
    [NotCopied] public ItemModel? curitem;
    [NotCopied] public CraftModel? itemCraft;

    public void Show(Reward reward)
    {
        curitem = reward.Kind is ItemWeapon or ItemArmor or ItemArtifact or Material ? Definitions.Item(reward.Id) : null;
        itemCraft = reward.Kind is Recipe ? Definitions.Recipe(reward.Id) : null;
        imgItem.Sprite = GamePrefabsManager.instance.GetRewardSprite(reward);
        lblNumb?.Text = reward.AmountText;
        lblName?.Text = Texts.Get(reward.Term);
        int rarity = (int)(curitem?.gameItemType ?? itemCraft?.gameItemType ?? GameItemsType.Common);
        imgCenter?.Sprite = GamePrefabsManager.instance.listImgRareBg[rarity];
        imgBoder?.Sprite = GamePrefabsManager.instance.listImgRareBoder[rarity];
        spawmEffectOBj?.IsOn = true;
    }

    /// <summary>Shows something that is no reward, such as what an event collects.</summary>
    public void Show(Sprite picture, int amount)
    {
        imgItem.Sprite = picture;
        lblNumb?.Text = $"{amount}";
    }
}
