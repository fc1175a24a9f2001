/*
 * Lets a script check that an event was recorded since its last mark, by comparing words with the
 * lines of EventRecord.
 */
namespace Grimhold;

sealed class EventCondition() : ScriptCondition("event", "earn_gold [source=Airdrop ...]  the analytics were told so since the mark")
{
    public override void Watch() => EventRecord.Keep();

    public override void Mark() => EventRecord.Keep().events.Clear();

    public override string? Wrong(string text)
    {
        var wanted = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (wanted.Length == 0) throw new FormatException("say which event");
        var sent = EventRecord.Keep().Lines.Where(line => line.Split(' ')[0] == wanted[0]).ToList();
        // Order and further parameters don't matter: "earn_gold source=Airdrop" is met by
        // "earn_gold source=Airdrop amount=250.5".
        if (sent.Exists(line => wanted.All(line.Split(' ').Contains))) return null;
        return sent.Count == 0 ? "there was no such event" : $"there was only: {string.Join("; ", sent.Distinct())}";
    }
}
