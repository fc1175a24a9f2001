using System.Globalization;

namespace Grimhold;

/// <summary>A round of the boss event, as the server has told it. Whether it runs is read from its dates each time.</summary>
public sealed class BossEventServerModel
{
    public enum Status { Coming = -1, Running = 1, Over = 2 }

    /// <summary>The rank that stands for every one beyond those that are counted.</summary>
    public const int LastRank = 99_999;

    public int round;
    public int eventStatus;
    public string name = "";
    /// <summary>The player's rank; below 1 he has none.</summary>
    public int rank;
    /// <summary>The dates of the round, as "yyyyMMddHHmm" in UTC.</summary>
    public string startDate = "", endDate = "";
    public List<BossEventRankModel> topList = [];

    /// <summary>The player's rank in words; none for who has not fought yet.</summary>
    public string? RankText
    {
        get
        {
            if (rank < 1) return null;
            if (rank < LastRank) return $"{rank}";
            return "10000+";
        }
    }

    public DateTime Start => Local(startDate);
    public DateTime End => Local(endDate);
    public Status status
    {
        get
        {
            if (Clock.Now < Start) return Status.Coming;
            if (Clock.Now >= End) return Status.Over;
            return Status.Running;
        }
    }

    /// <summary>Reads an answer; none for one that tells of no round.</summary>
    public static BossEventServerModel? Read(ServerReply? reply) =>
        reply?.Whole(nameof(round), 0, int.MaxValue) is not { } number ? null : new()
        {
            round = (int)number,
            eventStatus = (int)(reply.Whole(nameof(eventStatus), int.MinValue, int.MaxValue) ?? 0),
            name = reply.Text(nameof(name)) ?? "",
            rank = (int)Math.Clamp(reply.Whole(nameof(rank)) ?? -1, -1, LastRank),
            startDate = reply.Text(nameof(startDate)) ?? "",
            endDate = reply.Text(nameof(endDate)) ?? "",
            topList = reply.List(nameof(topList), RankBoard.Rows)?.ConvertAll(BossEventRankModel.Read) ?? []
        };

    /// <summary>Reads a date into local time. One that can't be read lies long ago.</summary>
    static DateTime Local(string date) =>
        DateTime.TryParseExact(date, GameConstant.bossEventTimeFormat, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal,
            out var moment) ? moment : DateTime.MinValue;
}
