namespace Grimhold;

/// <summary>The pack that gives two daggers and two apples for each ticket.</summary>
sealed class SecondDagger : PackRule
{
    public static int PackID => Definitions.Get<KnifeGameData>().packID;

    public override bool Covers(int packID) => packID == PackID;

    public override bool IsOver(int packID, DateTime bought) => EventDataManager.GetInstance().IsOverSince(bought);

    public override void Grant(Purchase purchase)
    {
        var anniversary = EventDataManager.GetInstance();
        // Who buys it for another event has it for the next birthday, too; so has who bought one in each of two castles.
        if (!anniversary.IsShown || anniversary.HasTwoDaggers) anniversary.KeepForNext(PackID);
        anniversary.AddSecondDagger();
    }
}
