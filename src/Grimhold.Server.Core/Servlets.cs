/*
 * Maps the name of a servlet to its handler and to the terms on which a form reaches it.
 * ServerCore.Ask finds the entry, lets it admit the form, and then runs the handler in the kind of
 * database work that Access names. The other questions ServerCore answers about a servlet, such as
 * its HTTP method, read the same entries.
 */
namespace Grimhold.Server;

/// <summary>Lists every servlet: the fields that it uses, those that are signed and in which order, and who answers.</summary>
static class Servlets
{
    /// <summary>
    /// Access has to fit the handler: WritesOnce may run without a transaction, so a handler that
    /// writes before its last statement needs Writes, or a failure halfway would leave the first
    /// change behind. With NeedsSession, ServerCore looks up the session by the form's userId
    /// before the handler runs, so each such entry lists that field. A name entered twice would not
    /// throw; the later entry would replace the earlier one.
    /// </summary>
    static readonly Dictionary<string, Servlet> all = new()
    {
        ["SynFacebookServlet"] =
            new(Logins.Link) { Signed = ["fbToken"], Unsigned = ["deviceName", "deviceToken"], Access = Access.Writes, IsLogin = true },
        ["ChallengeDevice"] = new(Logins.OfDevice) { Signed = ["deviceToken"], Access = Access.Writes, IsLogin = true },

        // The game signs this form while name and data are still empty; a client that signs them, too, is welcome.
        ["SetConfigServlet"] = new(CloudCopies.Store)
        {
            Signed = ["userId", "sessionKey"],
            Unsigned = ["keyName", "keyData"],
            OrSigned = ["keyName", "keyData", "userId", "sessionKey"],
            NeedsSession = true,
            Access = Access.Writes,
        },
        ["GetConfigServlet"] = new(CloudCopies.Fetch)
        {
            Signed = ["keyName", "sessionKey"],
            Unsigned = ["userId"],
            NeedsSession = true,
            IsTable = true,
        },

        ["UpUserPointServlet"] =
            new(Leaderboards.Post) { Signed = ["type", "point", "userId", "sessionKey"], NeedsSession = true, Access = Access.WritesOnce },
        ["GetTopUserServlet"] = new(Leaderboards.Show) { Signed = ["type", "sessionKey"], Unsigned = ["userId"] },

        ["PvpGetSeasonServlet"] = new(Seasons.Show) { Signed = ["userId", "version", "date"], NeedsSession = true, Access = Access.Writes },
        ["PvpOpponentMatching"] = new(Matching.Find)
        {
            Signed = ["userId", "version", "date"],
            Unsigned = ["team", "team_dps", "team_hp"],
            NeedsSession = true,
            Access = Access.Writes,
        },
        ["PvpUpdateMatchResult"] =
            new(Results.Report) { Signed = ["userId", "matchId", "win", "date"], NeedsSession = true, Access = Access.Writes },

        ["BossEventServlet"] = new(BossRounds.Show),
        ["BossEventUpServlet"] = new(BossRounds.Post)
        {
            Signed = ["userId", "eventId", "damage", "txRef"],
            Unsigned = ["totalDPS"],
            NeedsSession = true,
            Access = Access.WritesOnce,
        },
        ["EndLessServlet"] = new(EndlessLadder.Show) { IsPage = true },

        ["ResourceCheckServlet"] = new(Gifts.Collect) { Unsigned = ["deviceToken"], FormKey = "sckey", Access = Access.Writes },
        ["IAPCheckLostServlet"] = new(Gifts.CollectPurchase) { Unsigned = ["deviceToken"], Access = Access.Writes },
        ["RegisterDevice"] = new(Installs.Register) { Unsigned = ["deviceToken", "data"], FormKey = "scKey", Access = Access.Writes },
        ["PostbackInviteUser"] = new(Installs.NoteInvite)
        {
            Unsigned = ["quorl_receive_uid", "af_referrer_uid", "quorl_action"],
            FormKey = "scKey",
            Access = Access.Writes,
        },

        ["Support.jsp"] = new(visit => Task.FromResult<object>(visit.Rules.SupportText)) { IsPage = true },
    };

    /// <summary>
    /// Names match exactly, case included: "support.jsp" finds nothing. The null then becomes a 404
    /// in Ask, no method in MethodOf, and false in the yes-or-no questions.
    /// </summary>
    public static Servlet? Find(string name) => all.GetValueOrDefault(name);
}
