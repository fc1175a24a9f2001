namespace Grimhold.Bench;

/// <summary>
/// What a defeat's tip makes of somebody who does just that: he spends all that it asks for, and opens one chest. What is to be done in
/// battle he does in the next one.
/// </summary>
static class Advice
{
    /// <summary>Follows a tip at home.</summary>
    public static void Follow(Told told)
    {
        var hero = Squad.Heroes.Find(one => one.charID == told.Hero) ?? Squad.Heroes.MinBy(one => one.level)!;
        var weapon = Equipment.WornBy(hero, ItemType.Weapon)!;
        switch (told.Tip)
        {
            case DefeatTip.LevelUp: LovesOneHero.Train(hero); break;
            case DefeatTip.UpgradeWeapon: LovesOneHero.Forge(weapon); break;
            case DefeatTip.BetterWeapon when Profile.GetItemModelWithCounter(told.Item)?._itemModel is { equip: 0 } better:
                if (Equipment.Wear(hero, better)) LovesOneHero.Forge(better);
                break;
            case DefeatTip.Gear when Profile.GetItemModelWithCounter(told.Item)?._itemModel is { equip: 0 } better:
                Equipment.Wear(hero, better);
                break;
            case DefeatTip.Pet when PetManager.GetInstance().listPet.Find(pet => pet.petDBModel.heroOwnerID < 1) is { } free:
                PetCare.Give(free, hero);
                break;
            case DefeatTip.Castle:
                new BuildsCastle().Follow();
                LeadsAllies.LineUp();
                break;
            case DefeatTip.Cards: Open(CaseOpening.BestWith(BonusItems.BonusItemType.MainHero)); break;
            case DefeatTip.Fuse: KeepsWeapons.Fuse(weapon); break;
            case DefeatTip.Evolve: Evolve(hero); break;
            case DefeatTip.Chests: Open(CaseOpening.BestWith(BonusItems.BonusItemType.ItemWeapon)); break;
            case DefeatTip.FreePlace: while (ChoosesHeroes.Fill()) { } break;
            case DefeatTip.StarRewards: TakesGifts.TakeStars(); break;
            case DefeatTip.Gifts: TakesGifts.TakeGifts(); break;
            case DefeatTip.Quests: new DoesQuests().Follow(); break;
            case DefeatTip.Research: new DoesResearch().Follow(); break;
        }
    }

    /// <summary>The old stage that a tip wants fought next; none if it is about something else.</summary>
    public static StagePlace? OldStage(DefeatTip tip)
    {
        return tip is DefeatTip.OldStages or DefeatTip.Nightmares ? OldStages.Next(tip == DefeatTip.Nightmares) : null;
    }

    /// <summary>Buys the next star. Without the cards the hero's page leads to chests that hold some.</summary>
    static void Evolve(CharacterModel hero)
    {
        if (hero.GetNumbCardEvo() <= 0) ZombieEvolutionHeroUI.Evolve(hero);
        else while (hero.GetNumbCardEvo() > 0 && Open(CaseOpening.BestWith(BonusItems.BonusItemType.MainHero))) { }
    }

    static bool Open(TreaSureModel? box) => box is not null && (OpensCases.UseKeys(box) || LootBoxes.Buy(box, 1).Count > 0);
}
