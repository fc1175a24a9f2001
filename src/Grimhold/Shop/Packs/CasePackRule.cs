namespace Grimhold;

/// <summary>The packs of cases that only money buys, one or five. They are opened with the purchase.</summary>
sealed class CasePackRule : PackRule
{
    List<CaseOpening.Prize> prizes = [];

    static TreaSureModel? BoxOf(int packID) => Definitions.Get<ListTreaSureModelSave>().listTreaSureModel
        .Find(box => box.treasurePriceType == TreasurePriceType.IAP && packID - box.id is Tariff.OneCase or Tariff.FiveCases);

    public override bool Covers(int packID) => BoxOf(packID) is not null;

    public override void Grant(Purchase purchase) =>
        prizes = CaseOpening.Open(BoxOf(purchase.PackID)!, purchase.PackID > Tariff.FiveCases ? 5 : 1, byKey: false);

    public override bool Show(Purchase purchase)
    {
        CaseOpeningUI.Show(BoxOf(purchase.PackID)!, prizes);
        return true;
    }
}
