namespace Grimhold;

/// <summary>Opens what a player has asked for when a defeat gave him a tip.</summary>
sealed class TipToFollow : HomePopup
{
    static DefeatLessons Lessons => DefeatLessons.GetInstance();

    public override int Order => Return;
    public override bool IsDue => Lessons.AtHome != DefeatTip.None;

    public override void Show()
    {
        var tip = Lessons.AtHome;
        Lessons.AtHome = DefeatTip.None;
        if (tip == DefeatTip.StarRewards) Main.ShowPopupStarReward();
        else if (tip == DefeatTip.Quests) ShowQuests();
        else if (tip == DefeatTip.Gifts) ShowGifts();
        else if (tip == DefeatTip.Research) ShowResearch();
        else if (tip is DefeatTip.Fuse or DefeatTip.Pet or DefeatTip.Castle) ShowAmongHeroes(tip);
        else if (tip == DefeatTip.OldStages) ShowOldStage(CampaignPlayMode.Normal); // a nightmare pays nothing for its third star
        else if (tip == DefeatTip.Nightmares) ShowOldStage(CampaignPlayMode.Nightmare);
        else
        {
            StagePlace.Next.Open();
            Scene.Single<SquadUI>()?.ShowListHero();
        }
    }

    /// <summary>Opens a part of the tab of the heroes, which already shows whom the tip is about.</summary>
    static void ShowAmongHeroes(DefeatTip tip)
    {
        if (HeroHomeTab.instance.OrNull() is not { } page) return;
        if (tip == DefeatTip.Castle) page.btnCastle.Value = true;
        else if (page.heroesController.curHero is not { } hero) return;
        else if (tip == DefeatTip.Pet) GamePopupController.instance?.ShowPopupChangePet(hero);
        else if (Equipment.WornBy(hero, ItemType.Weapon) is { } weapon) GamePopupController.instance?.ShowPopupQuickFusion(weapon);
    }

    /// <summary>Turns to the perks if the player can pay one. The tab opens with the cannons, and a new one comes first.</summary>
    static void ShowResearch()
    {
        if (DefeatAdvice.IsCannonForSale || !DefeatAdvice.IsPerkForSale) return;
        if (Scene.Single<ResearchHomeTabControl>() is { } page) page.tgPerk.Value = true;
    }

    /// <summary>Opens an old stage in a mode that holds until the player turns away from it.</summary>
    static void ShowOldStage(CampaignPlayMode mode)
    {
        if (OldStages.Next(mode == CampaignPlayMode.Nightmare) is not { } stage) return;
        Game.campaignPlayMode = mode;
        stage.Open();
    }

    /// <summary>Opens the first of the gifts that wait; the badges of the home screen tell of the others.</summary>
    static void ShowGifts()
    {
        switch (Array.Find(DefeatAdvice.GiftDoors, door => Waiting.Behind(door)() > 0))
        {
            case "LuckySpin": Main.ShowPopupLuckySpin(); break;
            case "WeeklyGift": PopupManager.Open("PopupWeeklyGift"); break;
            case "CityTax": GamePopupController.instance?.ShowPopupCityTax(); break;
            default: Main.ShowPopupGifts(); break;
        }
    }

    /// <summary>Opens the first list of quests in which something can be claimed.</summary>
    static void ShowQuests()
    {
        switch (Array.Find(DefeatAdvice.QuestDoors, door => Waiting.Behind(door)() > 0))
        {
            case "DailyEvents": Main.ShowPopupEvent(); break;
            case "DailyQuest": Main.ShowPopupDailyQuest(); break;
            default:
                Main.ShowPopupQuests();
                PopupManager.Instance.Top?.Get<QuestPanel>()?.ShowClaimable();
                break;
        }
    }
}
