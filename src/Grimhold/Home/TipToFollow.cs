namespace Grimhold;

/// <summary>Opens what a player has asked for when a defeat gave him a tip.</summary>
sealed class TipToFollow : HomePopup
{
    static DefeatLessons Lessons => DefeatLessons.GetInstance();

    public override int Order => Return;
    public override bool IsDue => Lessons.AtHome.Tip != DefeatTip.None;

    public override void Show()
    {
        var advice = Lessons.AtHome;
        Lessons.AtHome = default;
        switch (advice.Tip)
        {
            case DefeatTip.StarRewards: Main.ShowPopupStarReward(); break;
            case DefeatTip.Quests: ShowQuests(); break;
            case DefeatTip.Gifts: ShowGifts(); break;
            case DefeatTip.Research: ShowResearch(); break;
            case DefeatTip.Perk: ShowPerk(advice.ID); break;
            case DefeatTip.Hunt: Main.BossHunterAction(); break;
            case DefeatTip.OldStages: ShowOldStage(CampaignPlayMode.Normal); break; // a nightmare pays nothing for its third star
            case DefeatTip.Nightmares: ShowOldStage(CampaignPlayMode.Nightmare); break;
            case DefeatTip.FreePlace or DefeatTip.Swap:
                StagePlace.Next.Open();
                Scene.Single<SquadUI>()?.ShowListHero();
                break;
            default:
                if (HeroHomeTab.instance.OrNull() is { } page) ShowAmongHeroes(page, advice);
                break;
        }
    }

    /// <summary>Opens a part of the tab of the heroes, which already shows whom the tip is about.</summary>
    static void ShowAmongHeroes(HeroHomeTab page, Advice advice)
    {
        if (advice.Tip is DefeatTip.Castle or DefeatTip.CastleLevel or DefeatTip.SwapAlly) page.btnCastle.Value = true;
        else if (advice is { Tip: DefeatTip.RaiseAlly, Hero: { } ally }) page.ShowAlly(ally);
        else if (page.heroesController.curHero is { } hero) ShowOf(hero, page, advice);
    }

    static void ShowOf(CharacterModel hero, HeroHomeTab page, Advice advice)
    {
        var thing = Profile.GetItemModelWithCounter(advice.ID)?._itemModel;
        switch (advice.Tip)
        {
            case DefeatTip.Pet or DefeatTip.RaisePet: GamePopupController.instance?.ShowPopupChangePet(hero); break;
            case DefeatTip.FusePet when PetManager.GetInstance().WornBy(hero.charID) is { } pet:
                GamePopupController.instance?.ShowPopupPetFusion(pet);
                break;
            case DefeatTip.Skill: page.heroDetailUI.listHeroSkillUI.ShowSkill(advice.ID); break;
            case DefeatTip.Fuse when Equipment.WornBy(hero, ItemType.Weapon) is { } weapon:
                GamePopupController.instance?.ShowPopupQuickFusion(weapon);
                break;
            // A weapon that would be better needs its levels first, and can be put on where they are sold.
            case DefeatTip.UpgradeWeapon or DefeatTip.UpgradeGear or DefeatTip.BetterWeapon when thing is not null:
                ItemDetailUIController.Open(thing);
                break;
            case DefeatTip.Gear when thing is not null:
                GamePopupController.instance?.Open<ChangeItemUI>("PopupChangeItem")?.ShowItemDetail(hero, thing.itemType);
                break;
        }
    }

    static void ShowPerk(int id)
    {
        if (Scene.Single<ResearchHomeTabControl>() is { } page) page.tgPerk.Value = true;
        if (Perks.Owned.Find(perk => perk.skillID == id) is { } perk) GamePopupController.instance?.ShowPopupPerkDetail(perk);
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
