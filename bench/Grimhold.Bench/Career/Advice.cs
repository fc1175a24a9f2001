/*
 * Follow turns a defeat's tip into the purchase, change of gear or habit that it asks for. Cases
 * that need a certain thing look it up in their pattern; if it is not there, the tip falls to
 * Raise, which buys levels for the tips it knows and does nothing for the rest. OldStage answers
 * separately for the two tips that are followed by fighting instead. What told.Thing identifies
 * depends on the tip: an item, a chest, an ally, a skill or a perk.
 */
using static Grimhold.BonusItems.BonusItemType;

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
        // If the tip's hero is not in the squad, the one with the lowest level stands in for him.
        var hero = Squad.Heroes.Find(one => one.charID == told.Hero) ?? Squad.Heroes.MinBy(one => one.level)!;
        var weapon = Equipment.WornBy(hero, ItemType.Weapon)!;
        var thing = Profile.GetItemModelWithCounter(told.Thing)?._itemModel;
        switch (told.Tip)
        {
            case DefeatTip.LevelUp: LovesOneHero.Train(hero); break;
            case DefeatTip.UpgradeWeapon: LovesOneHero.Forge(weapon); break;
            // Only a thing that nobody wears qualifies, and it is forged only once it has really
            // been put on.
            case DefeatTip.BetterWeapon when thing is { equip: 0 }:
                if (Equipment.Wear(hero, thing)) LovesOneHero.Forge(thing);
                break;
            case DefeatTip.Gear when thing is { equip: 0 }: Equipment.Wear(hero, thing); break;
            // An owner below 1 marks a pet without a hero. The first such pet is given away.
            case DefeatTip.Pet when PetManager.GetInstance().listPet.Find(pet => pet.petDBModel.heroOwnerID < 1) is { } free:
                PetCare.Give(free, hero);
                break;
            case DefeatTip.Castle or DefeatTip.CastleLevel:
                new BuildsCastle().Follow();
                LeadsAllies.LineUp();
                break;
            case DefeatTip.SwapAlly: LeadsAllies.Swap(told.Thing, told.Hero); break;
            case DefeatTip.Fuse: KeepsWeapons.Fuse(weapon); break;
            // The call in the condition does the work: it repeats until Evolve answers false.
            case DefeatTip.Evolve: while (ChoosesHeroes.Evolve(hero)) { } break;
            // Opens chests until the hero lacks no more cards for his evolution, or until neither
            // keys nor purse open another.
            case DefeatTip.LastLevel: while (hero.GetNumbCardEvo() > 0 && Open(DefeatAdvice.ChestWith(MainHero))) { } break;
            case DefeatTip.Chests or DefeatTip.Cards: Open(LootBoxManager.GetInstance().GetTreaSureModelWithID(told.Thing)); break;
            case DefeatTip.FreePlace: while (ChoosesHeroes.Fill()) { } break;
            case DefeatTip.Successor: ChoosesHeroes.Train(told.Hero, told.Level); break;
            case DefeatTip.Swap: ChoosesHeroes.Swap(told.Thing, told.Hero); break;
            case DefeatTip.StarRewards: TakesGifts.TakeStars(); break;
            case DefeatTip.Gifts: TakesGifts.TakeGifts(); break;
            case DefeatTip.Keys: new OpensCases().Follow(); break;
            case DefeatTip.FusePet when PetManager.GetInstance().WornBy(hero.charID) is { } pet: KeepsPets.Fuse(pet); break;
            case DefeatTip.Hunt: new GoesHunting().Follow(); break;
            case DefeatTip.Quests: new DoesQuests().Follow(); break;
            case DefeatTip.Research: new DoesResearch().Follow(); break;
            default: Raise(told, hero, thing); break;
        }
    }

    /// <summary>Buys levels, up to the one that the tip names.</summary>
    static void Raise(Told told, CharacterModel hero, ItemModel? thing)
    {
        // The loops do their buying in the condition and have empty bodies. They check the level
        // first, so a hero already at the tip's level buys nothing, and they stop as soon as the
        // purse is short or the attempt is refused.
        switch (told.Tip)
        {
            case DefeatTip.Skill when hero.skillList.Find(one => one.skillID == told.Thing) is { } skill:
                while (skill.level < told.Level && SkillDetailUI.PriceOf(skill) is var (coins, gems) && Wallet.CanPay(coins, gems)
                    && SkillDetailUI.TryRaise(skill, hero)) { }
                TrainsHeroes.Study(hero); // the others stand beside it
                break;
            case DefeatTip.Tokens:
                // No purse is checked here, so it is TryRaise's refusal that ends the loop when
                // the tokens run out before the level is reached.
                while (hero.level < told.Level && !HeroLevel.IsTop(hero) && HeroLevel.TryRaise(hero, new(Currency.VipTokens, 1))) { }
                break;
            case DefeatTip.UpgradeGear when thing is not null:
                // The price grows with the level and is worked out anew for each step: with
                // lvUpGold at 100, level 4 asks Price.Coins for 400 and level 5 for 500.
                while (thing.level < told.Level && Price.Coins(thing.lvUpGold * thing.level) is var price
                    && Wallet.CanPay(price, ItemUpgrade.GemsToHold(thing)) && ItemUpgrade.TryRaise(thing, price)) { }
                break;
            case DefeatTip.RaisePet when PetManager.GetInstance().WornBy(hero.charID) is { } pet:
                while (pet.petDBModel.level < told.Level && Wallet.CanPay(PetCare.GemsOf(pet)) && PetCare.TryRaise(pet)) { }
                break;
            case DefeatTip.RaiseAlly when AllyRoster.All.Find(one => one.index == told.Thing) is { } ally:
                while (ally.level < told.Level && Wallet.CanPay(AllyLevel.CoinsOf(ally, ally.level), HeroLevel.GemsToHold(ally))
                    && AllyLevel.TryRaise(ally)) { }
                break;
            case DefeatTip.Perk when Perks.Owned.Find(one => one.skillID == told.Thing) is { } perk:
                while (perk.curLevel < told.Level && Wallet.CanPay(Perks.LevelPrice(perk)) && Perks.GetInstance().Raise(perk)) { }
                break;
        }
    }

    /// <summary>The old stage that a tip wants fought next; none if it is about something else.</summary>
    public static StagePlace? OldStage(DefeatTip tip)
    {
        // Null for any other tip. The argument is true for Nightmares and false for OldStages.
        return tip is DefeatTip.OldStages or DefeatTip.Nightmares ? OldStages.Next(tip == DefeatTip.Nightmares) : null;
    }

    /// <summary>
    /// Keys go first, and a chest is bought only if they did not open it. An unknown chest gives
    /// false, which also ends the loop for LastLevel.
    /// </summary>
    static bool Open(TreaSureModel? box) => box is not null && (OpensCases.UseKeys(box) || LootBoxes.Buy(box, 1).Count > 0);
}
