using System.Text.Json;

namespace Grimhold;

/// <summary>What was reached in an event and not fetched in time. It waits in the save until the player is at home.</summary>
sealed class SeasonRest : HomePopup
{
    static readonly Stored<string> waiting = Stored.Text("event.rest");

    static List<Reward> Waiting
    {
        get
        {
            if (waiting.Value is not { Length: > 0 } text) return [];
            try { return Json.Read<List<Reward>>(text); }
            catch (JsonException e)
            {
                Log.Once($"what was left of an event can't be read: {e.Message}");
                return [];
            }
        }
    }

    public override int Order => Gift;
    public override bool IsDue => Waiting.Count > 0;

    public static void Add(IReadOnlyCollection<Reward> rewards)
    {
        if (rewards.Count > 0) waiting.Value = Json.Write<List<Reward>>([.. Waiting, .. rewards]);
    }

    public override void Show()
    {
        var rest = Waiting;
        waiting.Value = "";
        Main.ShowPopupGranted(rest.ConvertAll(reward => (reward, GameItemManager.GetInstance().Grant(reward, CurrencySource.Event))));
        Main.ShowAlert("", Texts.Get("event_rest")); // it lies above them
    }
}
