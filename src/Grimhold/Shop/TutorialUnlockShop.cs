namespace Grimhold;

/// <summary>The lesson that shows the way to the shop once it has opened.</summary>
public sealed class TutorialUnlockShop : Lesson
{
    sealed class Due() : DueLesson("TutorialUnlockShop")
    {
        /// <summary>Comes after the lessons of the chain: they are about what a win has just brought.</summary>
        public override int Order => 1;

        public override bool IsDue => !IsLearnt && !FeatureLockData.Of("TabShop").IsLocked && !LootBoxes.IsFirstOpened;
    }

    protected override Tip? Next() =>
        Seen<TabShopController>() is null ? Press("tutorial_unlock_shop", TabButton(GameTabbar.Tabbar.Shop)) : null;
}
