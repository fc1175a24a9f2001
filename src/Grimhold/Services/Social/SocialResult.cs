using System.Text;

namespace Grimhold;

/// <summary>An answer of a social network.</summary>
public sealed record SocialResult(string Raw = "", string Error = "", bool Cancelled = false)
{
    /// <summary>The content of the answer; none with an error.</summary>
    public ServerReply? Reply => Error.Length > 0 ? null : ServerReply.Parse(Encoding.UTF8.GetBytes(Raw));
}
