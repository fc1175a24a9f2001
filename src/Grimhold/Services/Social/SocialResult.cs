using System.Text;

namespace Grimhold;

/// <summary>What a social network has answered.</summary>
public sealed record SocialResult(string Raw = "", string Error = "", bool Cancelled = false)
{
    /// <summary>None with an error.</summary>
    public ServerReply? Reply => Error.Length > 0 ? null : ServerReply.Parse(Encoding.UTF8.GetBytes(Raw));
}
