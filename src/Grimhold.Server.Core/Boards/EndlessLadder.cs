using System.Text.Json;

namespace Grimhold.Server;

/// <summary>Tells the prizes along the endless road. The game counts its rounds itself, from 0.</summary>
static class EndlessLadder
{
    static readonly Rounds rounds = Rounds.From("20200514", 3);
    static readonly JsonElement list = Content.Read<JsonElement>("EndlessAssetData").GetProperty("listEndlessPrizeModel");

    public static Task<object> Show(Visit visit)
    {
        int round = rounds.At(visit.Now);
        return Task.FromResult<object>(new { round = round - 1, startDate = rounds.StartOf(round, Rounds.DayFormat), list });
    }
}
