/*
 * Leads to the free chest in the shop, by way of the chests button while their page isn't there,
 * and ends once the first chest is opened.
 */
namespace Grimhold;

/// <summary>When the shop first opens: a free chest, and the first ally is in it.</summary>
public sealed class TutorialTreasure : Lesson
{
    sealed class Due() : DueLesson("TutorialTreasure")
    {
        public override bool IsOfScreen => true;

        public override bool IsDue => Scene.Single<TabShopController>() is not null && TutorialManagerControl.IsScreenFree && !IsLearnt && !LootBoxes.IsFirstOpened;
    }

    protected override Tip? Next()
    {
        if (LootBoxes.IsFirstOpened || Scene.Single<TabShopController>() is not { } shop) return null;
        if (Scene.Single<ShopLootBoxController>()?.listLootboxItemUI[0] is not { } itemTreasure) return Press("tutorial_17", shop.btnChests.Node);
        // Makes the coming press open the ally's chest instead of one of the day's.
        itemTreasure.lootBoxTutorial = true;
        return Press("tutorial_17", itemTreasure.btnFree);
    }
}
