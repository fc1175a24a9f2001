namespace Grimhold.Bench;

/// <summary>Keys at once; and for gems that nothing better needs, the case full of hero cards.</summary>
sealed class OpensCases : Habit
{
    const int CardCase = 4, GreatCardCase = 8, GreatCardsFrom = 15, GemsKept = 450;

    static TreasureSaveData Saved => ZombieSaveGameManager.instance._treasureSaveData;

    public override void Follow()
    {
        if (!IsOpen("Cases")) return;
        var boxes = LootBoxManager.GetInstance().GetListLootBoxes();
        var cards = boxes.Get(Player.zoneID >= GreatCardsFrom ? GreatCardCase : CardCase)!;
        Buy(cards, 5, cards.x5Gem);
        Buy(cards, 1, cards.x1Gem);
        foreach (var box in boxes.listTreaSureModel)
            if (Saved.GetTreasureKey(box.id) is > 0 and var keys)
            {
                Saved.SetTreasureKey(box.id, 0);
                CaseOpening.Open(box, keys, byKey: true);
            }
        while (Enumerable.Range(1, CaseOpening.Round / CaseOpening.Step).Any(crate => CaseOpening.OpenFree(crate) is not null)) { }
    }

    static void Buy(TreaSureModel box, int count, int gems)
    {
        while (Player.diamond >= gems + GemsKept && Wallet.TryPay(Price.Gems(gems), CurrencySpendSource.BuyTreasuare)) CaseOpening.Open(box, count, byKey: false);
    }
}
