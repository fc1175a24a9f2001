using System.Buffers;
using Microsoft.AspNetCore.Http;

namespace Grimhold.Server;

/// <summary>The whole body of a request. Its bytes belong to a pool, so that those which are given up leave no garbage.</summary>
sealed class Body : IDisposable
{
    const int FirstSize = 4096;

    /// <summary>A pool that keeps four of each size. The shared one keeps 32, for which a small machine has no room.</summary>
    static readonly ArrayPool<byte> pool = ArrayPool<byte>.Create(FormEndpoint.LargestBody, 4);

    public byte[] Bytes { get; private set; } = pool.Rent(FirstSize);
    public int Length { get; private set; }

    /// <summary>Reads the body of a request; none if that was given up.</summary>
    public static async Task<Body?> Read(HttpContext http, Transfers.Transfer transfer)
    {
        var (reader, body) = (http.Request.BodyReader, new Body());
        bool isWhole = false;
        // Only so does the reader stay in order, and the connection with it.
        using var giveUp = transfer.GivenUp.Register(reader.CancelPendingRead);
        try
        {
            while (!isWhole)
            {
                var result = await reader.ReadAsync(http.RequestAborted);
                if (!result.IsCanceled) body.Add(result.Buffer);
                reader.AdvanceTo(result.Buffer.End);
                if (result.IsCanceled) return null;
                transfer.Hold(body.Bytes.Length);
                isWhole = result.IsCompleted;
            }
            return body;
        }
        finally
        {
            if (!isWhole) body.Dispose();
        }
    }

    void Add(ReadOnlySequence<byte> more)
    {
        int length = Length + (int)more.Length;
        if (length > Bytes.Length)
        {
            var larger = pool.Rent(Math.Max(length, Bytes.Length * 2));
            Bytes.AsSpan(0, Length).CopyTo(larger);
            pool.Return(Bytes);
            Bytes = larger;
        }
        more.CopyTo(Bytes.AsSpan(Length));
        Length = length;
    }

    public void Dispose() => pool.Return(Bytes);
}
