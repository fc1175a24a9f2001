/*
 * Opens the details of a hero and of an ally on offer and compares the health they show with what
 * the game's models give.
 */
using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold.Tests;

public class RewardDetailTests : ItemScreenTest
{
    [Fact]
    public void AHeroOnOfferTellsHisValuesAndAnAllyThoseOfTheRankThatIsGiven()
    {
        var hero = new HeroData();
        hero.SetHeroModel(Game.GetMainHeroWithId(4)!);
        DetailGameItemController.Open(new(MainHero, 4, 1));
        Do("wait 1.5", $"expect heroValues/blood/lblValue {OstrelHelper.FormatGameMoney(Math.Floor(hero.GetHeroBlood()))}", "see hero",
            "key back", "wait 0.5");

        // Ranks count from 1 and evolutionList from 0, so the values of rank 3 stand at index 2.
        DetailGameItemController.Open(new(AllyHero, 5, 1, Rank: 3));
        Do("wait 0.5", "expect not heroDetailObj",
            $"expect alliesDetailObj/blood/lblValue {OstrelHelper.FormatGameMoney(Game.GetAlliesHeroWithID(5)!.evolutionList[2].blood)}",
            "see ally");
    }
}
