namespace Grimhold.Server;

/// <summary>
/// Watches over the requests under way, each from the first byte of its form to the last of its answer. One has to come to its end in
/// time, and all together have so much memory: when it runs out, the oldest is given up, and that is one that stalls.
/// </summary>
sealed class Transfers
{
    /// <summary>The memory that all of them may hold; less on a small machine.</summary>
    static readonly long room = Math.Min(128 << 20, GC.GetGCMemoryInfo().TotalAvailableMemoryBytes / 8);

    /// <summary>The time that a request may take; no game waits longer for an answer.</summary>
    static readonly TimeSpan patience = TimeSpan.FromSeconds(30);

    readonly LinkedList<Transfer> underWay = [];
    long held;

    public sealed class Transfer(Transfers all) : IDisposable
    {
        internal readonly CancellationTokenSource End = new(patience);
        internal LinkedListNode<Transfer>? Place;
        internal int Held;

        public CancellationToken GivenUp => End.Token;

        /// <summary>Tells how many bytes the request takes now.</summary>
        public void Hold(int size) => all.Hold(this, size);

        public void Dispose()
        {
            all.Forget(this);
            End.Dispose();
        }
    }

    public Transfer Begin()
    {
        var transfer = new Transfer(this);
        lock (underWay) transfer.Place = underWay.AddLast(transfer);
        return transfer;
    }

    void Hold(Transfer transfer, int size)
    {
        lock (underWay)
        {
            if (transfer.Place is null) return;
            held += size - transfer.Held;
            transfer.Held = size;
            while (held > room && underWay.First is { } oldest)
            {
                Forget(oldest.Value);
                _ = oldest.Value.End.CancelAsync(); // not here, under the lock
            }
        }
    }

    void Forget(Transfer transfer)
    {
        lock (underWay)
        {
            if (transfer.Place is null) return;
            underWay.Remove(transfer.Place);
            transfer.Place = null;
            held -= transfer.Held;
        }
    }
}
