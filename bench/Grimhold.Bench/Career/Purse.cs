namespace Grimhold.Bench;

/// <summary>
/// The account of what comes in and goes out of each currency. Whoever looks after every step sees either an income or an expense.
/// </summary>
sealed class Purse
{
    public record struct Entry(double Earned, double Spent, double Left);

    static readonly Dictionary<string, Func<double>> balances = new()
    {
        ["coins"] = () => Player.money,
        ["scrap"] = () => Player.scrap,
        ["gems"] = () => Player.diamond,
        ["research"] = () => Player.reSearchPoint,
        ["VIP tokens"] = () => Player.goldenStar,
        ["hero cards"] = () => ZombieSaveGameManager.instance.GetHeroCard(0),
        ["raid tickets"] = () => Player.raidTicket,
    };

    readonly Dictionary<string, Entry> book = balances.ToDictionary(known => known.Key, known => new Entry(0, 0, known.Value()));

    public void Look()
    {
        foreach (var (name, balance) in balances)
        {
            var (earned, spent, left) = book[name];
            double now = balance();
            book[name] = new(earned + Math.Max(now - left, 0), spent + Math.Max(left - now, 0), now);
        }
    }

    /// <summary>Hands over what has come and gone since the last time.</summary>
    public Dictionary<string, Entry> Take()
    {
        Look();
        var taken = new Dictionary<string, Entry>(book);
        foreach (var (name, entry) in taken) book[name] = new(0, 0, entry.Left);
        return taken;
    }
}
