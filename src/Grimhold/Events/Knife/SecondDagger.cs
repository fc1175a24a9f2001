namespace Grimhold;

/// <summary>The pack that gives two daggers and two apples for each ticket.</summary>
sealed class SecondDagger : PackRule
{
    public static int PackID => Definitions.Get<KnifeGameData>().packID;

    public override bool Covers(int packID) => packID == PackID;

    public override bool IsOver(int packID, DateTime bought) => EventDataManager.GetInstance().IsOverSince(bought);

    public override void Grant(Purchase purchase)
    {
        EventDataManager.GetInstance().AddSecondDagger();
        if (!Seasons.GetInstance().All.OfType<EventPass>().Any(pass => pass.IsShown)) EventDataManager.GetInstance().KeepForNext(PackID);
    }
}
