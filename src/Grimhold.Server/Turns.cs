namespace Grimhold.Server;

/// <summary>Lets some questions be answered at once, and more wait for their turn. The rest is turned away.</summary>
sealed class Turns(int atOnce, int waiting)
{
    readonly SemaphoreSlim free = new(atOnce);
    int all;

    /// <summary>Answers when it is this question's turn; none if too many wait already.</summary>
    public async Task<Answer?> Take(Func<Task<Answer?>> answer, CancellationToken givenUp)
    {
        try
        {
            if (Interlocked.Increment(ref all) > atOnce + waiting) return null;
            await free.WaitAsync(givenUp);
            try { return await answer(); }
            finally { free.Release(); }
        }
        finally { Interlocked.Decrement(ref all); }
    }
}
