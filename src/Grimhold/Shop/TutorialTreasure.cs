namespace Grimhold;

/// <summary>The lesson when the shop first opens: a free chest, and the first ally is in it.</summary>
public sealed class TutorialTreasure : Lesson
{
    sealed class Due() : DueLesson("TutorialTreasure")
    {
        public override bool IsOfScreen => true;

        public override bool IsDue => Seen<TabShopController>() is not null && !IsLearnt && !LootBoxes.IsFirstOpened;
    }

    protected override Tip? Next()
    {
        if (LootBoxes.IsFirstOpened) return null;
        if (Seen<TabShopController>() is not { } shop) return PutOff();
        if (Seen<ShopLootBoxController>()?.listLootboxItemUI[0] is not { } itemTreasure) return Press("tutorial_17", shop.btnChests.Node);
        itemTreasure.lootBoxTutorial = true;
        return Press("tutorial_17", itemTreasure.btnFree);
    }
}
