namespace Grimhold;

public sealed partial class MainController
{
    const string PackDetail = "PopupSystemIAPDetail";

    static readonly int[] heroPacks = [3002, 3003, 3006, 3011, 3013, 3015];

    /// <summary>Tells whether a popup that sells something lies open.</summary>
    public bool IsOfferShown =>
        Scene.All<PackPager>().Concat<Component>(Scene.All<PopupSubUI>()).Any(offer => offer.Get<PopupController>()!.IsOpen);

    static IAPPackDetailUI OpenPackDetail() => Open<IAPPackDetailUI>(PackDetail);

    public void ShowPopupIAPDetail(InAppModel pack) => OpenPackDetail().SetBonusPackData(pack);

    /// <summary>Opens an offer, one at a time; the first pack decides whether it is about heroes.</summary>
    public void ShowOfferIAPPopup(List<int> listIAPID)
    {
        if (IsOfferShown) return;
        if (heroPacks.Contains(listIAPID[0])) Open<HeroIAPPackDetailUI>("PopupSystemHeroIAPDetail").ShowOfferIAP(listIAPID);
        else OpenPackDetail().ShowOfferIAP(listIAPID);
    }
}
