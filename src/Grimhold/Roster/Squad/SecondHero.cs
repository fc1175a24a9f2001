namespace Grimhold;

/// <summary>
/// The one of the first two heroes who was not the player's choice. He comes with the tenth stage. Whoever had made a bought hero his
/// leader by then once got the first one again: the next start brings him the second.
/// </summary>
sealed class SecondHero : StartStep
{
    public static int Id => Profile.GetMainHeroWithId(1) is null ? 1 : 2;

    public override void Run()
    {
        bool hasBought = Profile.listMainHeroesDB.Count > 1;
        if (hasBought && GameStageManager.GetInstance().GetGameStage(1, 10) is { numbStar: > 0 }) Join();
    }

    /// <summary>Lets him join, unless he is there. A damaged save that has lost both gets its own squad back first.</summary>
    public static void Join()
    {
        if (Profile.GetMainHeroWithId(1) is null == Profile.GetMainHeroWithId(2) is null) return;
        GameItemManager.GetInstance().Grant(new(BonusItems.BonusItemType.MainHero, Id, 1), CurrencySource.Other);
    }
}
