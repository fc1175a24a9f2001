namespace Grimhold.Tests.Heroes;

/// <summary>Who is tried out is nobody's: he has no row, and the weapon he is known for is only lent to him.</summary>
public class TriedOutTests : SkillBattle
{
    public static TheoryData<int> Heroes => [.. Enumerable.Range(1, 14)];

    [Theory]
    [MemberData(nameof(Heroes))]
    public void HeDealsWhatHeWouldDealAsThePlayersOwn(int id)
    {
        GameItemManager.GetInstance().UnlockMainHero(id == 1 ? 2 : 1, 1); // somebody has to be there
        var tried = StrengthOf(id);
        Restart(); // at the same time of the clock, or a doll fires one shot more
        var own = Game.GetMainHeroWithId(id)!;
        GameItemManager.GetInstance().UnlockMainHero(id, 3);
        Assert.True(Equipment.Wear(own, Profile.AddNewItems(HeroWeapon.DefaultOf(own), 1)._itemModel!));
        Assert.Equal(StrengthOf(id), tried);
    }

    /// <summary>
    /// Tells what his shots carry when his passive skills have come; then, for each skill in turn, what they carry and what it has done to
    /// a crowd.
    /// </summary>
    string StrengthOf(int id)
    {
        Rand.Seed(id);
        Quiet($"0 2 {id}");
        Waves.StopRoutines();
        Play(3);
        string found = $"shots {Hero(id)._heroDataModel.damage:g6}";
        foreach (var skill in Hero(id).CurHero!.skillList.Where(skill => skill.Kind == SkillKind.Active))
        {
            List<Enemy> crowd = [.. from x in new[] { -3, -1.5f, 0, 1.5f, 3 } from y in new[] { -1, 1, 3 } select Target(x, y)];
            Rand.Seed(id);
            Button(id, skill.skillID).UsedSkill();
            Play(1);
            found += $", {skill.skillID}: shots {Hero(id)._heroDataModel.damage:g6}";
            Play(11);
            found += $" harm {crowd.Sum(enemy => enemy.startBlood - enemy.blood):g6}";
            foreach (var enemy in crowd) enemy.Node.Destroy();
        }
        return found;
    }
}
