namespace Grimhold;

/// <summary>A row of a board. The picture is named as in Avatars.Of; the location is a country's letters, or empty.</summary>
public sealed record TopUserModel(long rank, long point, string userName, string fbToken, string location)
{
    public static TopUserModel Read(ServerReply row) => new(
        row.Whole(Request.Key.KEY_RANK, 0, 99_999) ?? 0, row.Whole(Request.Key.KEY_POINT, 0) ?? 0, row.Name(Request.Key.USER_NAME),
        row.Text(Request.Key.FB_TOKEN) ?? "", row.Text(Request.Key.KEY_COUNTRY) ?? "");
}
