using System.Buffers;
using Microsoft.AspNetCore.Http;

namespace Grimhold.Server;

/// <summary>
/// Reads forms whole. Each has to be there in time, and together those on their way have so much memory: when it runs out, the oldest is
/// given up, and that is one that stalls.
/// </summary>
sealed class Bodies
{
    const long Room = 128 << 20;
    const int FirstSize = 4096;

    /// <summary>No game waits longer for an answer.</summary>
    static readonly TimeSpan patience = TimeSpan.FromSeconds(30);

    readonly LinkedList<Body> underWay = [];
    long held;

    /// <summary>Its bytes belong to a pool, so that bodies which are given up leave no garbage.</summary>
    public sealed class Body : IDisposable
    {
        internal readonly CancellationTokenSource End = new(patience);
        internal int Held;

        public byte[] Bytes { get; private set; } = ArrayPool<byte>.Shared.Rent(FirstSize);
        public int Length { get; private set; }

        internal void Add(ReadOnlySequence<byte> more)
        {
            int length = Length + (int)more.Length;
            if (length > Bytes.Length)
            {
                var larger = ArrayPool<byte>.Shared.Rent(Math.Max(length, Bytes.Length * 2));
                Bytes.AsSpan(0, Length).CopyTo(larger);
                ArrayPool<byte>.Shared.Return(Bytes);
                Bytes = larger;
            }
            more.CopyTo(Bytes.AsSpan(Length));
            Length = length;
        }

        public void Dispose()
        {
            ArrayPool<byte>.Shared.Return(Bytes);
            End.Dispose();
        }
    }

    /// <summary>None if it was given up.</summary>
    public async Task<Body?> Read(HttpContext http)
    {
        var (reader, body) = (http.Request.BodyReader, new Body());
        var place = Begin(body);
        bool isWhole = false;
        try
        {
            // Only so does the reader stay in order, and the connection with it.
            using var giveUp = body.End.Token.Register(reader.CancelPendingRead);
            while (!isWhole)
            {
                var result = await reader.ReadAsync(http.RequestAborted);
                if (!result.IsCanceled) body.Add(result.Buffer);
                reader.AdvanceTo(result.Buffer.End);
                if (result.IsCanceled) return null;
                isWhole = result.IsCompleted;
                Hold(place);
            }
            return body;
        }
        finally
        {
            Forget(place);
            if (!isWhole) body.Dispose();
        }
    }

    LinkedListNode<Body> Begin(Body body)
    {
        lock (underWay) return underWay.AddLast(body);
    }

    void Hold(LinkedListNode<Body> place)
    {
        lock (underWay)
        {
            if (place.List is null) return;
            held += place.Value.Bytes.Length - place.Value.Held;
            place.Value.Held = place.Value.Bytes.Length;
            while (held > Room && underWay.First is { } oldest)
            {
                Forget(oldest);
                _ = oldest.Value.End.CancelAsync(); // not here, under the lock
            }
        }
    }

    void Forget(LinkedListNode<Body> place)
    {
        lock (underWay)
        {
            if (place.List is null) return;
            held -= place.Value.Held;
            underWay.Remove(place);
        }
    }
}
