namespace Grimhold.Tests.Server;

/// <summary>The server has formulas of its own for the strength of a team; here they meet those of the game.</summary>
public class FittedTeamTests : GameTest
{
    static (double Dps, double Hp) Fight(PvpOpponentDataModel opponent)
    {
        string sent = Json.Write(opponent);
        Assert.True(opponent.PasterPvpData());
        Assert.Equal(sent, Json.Write(opponent)); // nothing had to be brought into range
        double dps = Enumerable.Range(0, opponent.listHeroModel.Count).Sum(index =>
        {
            var fighter = new HeroData();
            fighter.SetOpponentModel(opponent.HeroAt(index), opponent.WeaponAt(index), opponent);
            return fighter.GetHeroOpponentDamage() * fighter.GetHeroOpponentAtkRate();
        });
        return (dps, opponent.TeamBlood());
    }

    /// <summary>
    /// The squads are such as players have: their damage a second, and the HP of four heroes of that level with their armour.
    /// </summary>
    [Theory]
    [InlineData(65, 70e3, 52e3)]
    [InlineData(100, 250e3, 100e3)]
    [InlineData(160, 1.4e6, 215e3)]
    [InlineData(250, 8.2e6, 460e3)]
    [InlineData(330, 45.8e6, 900e3)]
    public async Task AnOpponentIsAsStrongInTheGameAsHisTotalsSay(int stage, double dps, double hp)
    {
        Rand.Seed(stage);
        Client other = await EmbeddedServerTests.NewClient("another device's id").Linked("Bea"),
            seeker = await EmbeddedServerTests.NewClient().Linked("Ann");
        HashSet<int> weapons = [];
        foreach (var team in new[] { "1_1#5_2#9_3#13_4", "0_11#1_10#2_9#3_8", "4_5#8_6#12_7#15_2#3_1", "2_4#6_9#7_7" })
        {
            double heroes = team.Split('#').Length / 4.0, damage = dps / 1.3 * heroes, blood = hp * heroes;
            await other.Match(damage, blood, team);
            for (int match = 0; match < 4; match++) // the player and a rival, in turn
            {
                var opponent = Json.Read<PvpOpponentDataModel>((await seeker.Match(damage, blood, team)).Text("data"));
                var real = Fight(opponent);
                double share = real.Dps * real.Hp / (1.3 * damage * blood);
                Assert.Equal(match % 2 == 0, opponent.id == other.Id);
                if (opponent.id == other.Id) Assert.InRange(share, 0.85, 1.15);
                else Assert.InRange(share, 0.9 * 0.85, 0.9 * 1.15);
                if (opponent.listHeroModel[0].level < 400) Assert.InRange(real.Hp / blood, 0.8, 1.15); // else the weapons make up for it
                weapons.UnionWith(opponent.listItemModel.Select(arm => arm.itemID));
            }
        }
        Assert.True(weapons.Count > 2);
    }
}
