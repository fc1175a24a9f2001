using System.Diagnostics.CodeAnalysis;

namespace Grimhold.Server;

/// <summary>Ends a request with a status, and takes back what it has written.</summary>
sealed class Refusal(Status status) : Exception
{
    public Status Status => status;

    public static void Unless([DoesNotReturnIf(false)] bool holds, Status status = Status.BadField)
    {
        if (!holds) throw new Refusal(status);
    }
}
