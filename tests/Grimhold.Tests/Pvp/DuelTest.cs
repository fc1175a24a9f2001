using System.Text.Json.Nodes;

namespace Grimhold.Tests.Pvp;

/// <summary>Base of tests with a player at the board of the duels, and a server whose answers can be spoiled.</summary>
public abstract class DuelTest(bool boot = true) : GameTest(boot)
{
    protected const string Matching = "PvpOpponentMatching", Report = "PvpUpdateMatchResult";

    protected static PvpGamePlayControl Duel => PvpGamePlayControl.instance!;
    protected static PvpManager Standing => PvpManager.GetInstance();
    protected static List<PvpHistoryDBModel> History => PvpTeamManager.GetInstance().GetPvpHistory();

    protected static void AtBoard(string squad = "1:80:3") => Do($"progress 7 5 {squad}", "ads none", "duels");

    /// <summary>Lets the server do its work, but changes what it says. If it says nothing, the answer is lost on its way.</summary>
    protected static void Spoil(string servlet, Func<JsonNode, JsonNode?> change) => Http.LocalServer = (address, fields) =>
    {
        var answer = EmbeddedServer.Answer(address, fields);
        if (!address.Contains(servlet)) return answer;
        return change(JsonNode.Parse(answer!.Text)!) is { } changed ? new(200, changed.ToJsonString()) : null;
    };

    protected static void SpoilOpponent(Action<JsonNode> change) => Spoil(Matching, answer =>
    {
        var record = JsonNode.Parse((string)answer["data"]!)!;
        change(record);
        answer["data"] = record.ToJsonString();
        return answer;
    });

    protected static void Mend() => Http.LocalServer = EmbeddedServer.Answer;

    /// <summary>An opponent whose heroes are at level 80 and have plain weapons.</summary>
    protected static PvpOpponentDataModel Opponent(params (int Slot, int Hero, int Weapon)[] team) => new()
    {
        id = 7,
        matchId = "of the test",
        rank = 1,
        listHeroPlace = [.. team.Select(one => new TeamPvpPlaceModel { place = one.Slot, heroId = one.Hero })],
        listHeroModel = [.. team.Select(one => new HeroPvpModel { heroId = one.Hero, level = 80, evolutionLevel = 5 })],
        listItemModel = [.. team.Select(one => new ItemPvpModel { itemID = one.Weapon, level = 1, evolutionLevel = 1 })],
    };

    /// <summary>Meets him, and plays up to the first second of the fight.</summary>
    protected void Meet(PvpOpponentDataModel opponent)
    {
        Do("tap btnFight");
        Duel.OnRevDataMatching(opponent);
        Until(() => Duel.gameStatus == GameStatus.Play, rate: 20);
    }
}
