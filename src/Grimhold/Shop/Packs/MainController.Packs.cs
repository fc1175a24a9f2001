namespace Grimhold;

public sealed partial class MainController
{
    const string PackDetail = "PopupSystemIAPDetail";

    static readonly int[] heroPacks = [3002, 3003, 3006, 3011, 3013, 3015];

    Component? _popupOffer;

    static IAPPackDetailUI? OpenPackDetail() => Open<IAPPackDetailUI>(PackDetail);

    public void ShowPopupIAPDetail(InAppModel pack) => OpenPackDetail()?.SetBonusPackData(pack);

    /// <summary>One offer at a time; the first pack decides whether it is about heroes.</summary>
    public void ShowOfferIAPPopup(List<int> listIAPID)
    {
        if (_popupOffer.OrNull() is { Node.IsActive: true }) return;
        if (heroPacks.Contains(listIAPID[0]))
        {
            var offer = Open<HeroIAPPackDetailUI>("PopupSystemHeroIAPDetail");
            offer?.ShowOfferIAP(listIAPID);
            _popupOffer = offer;
        }
        else
        {
            var offer = OpenPackDetail();
            offer?.ShowOfferIAP(listIAPID);
            _popupOffer = offer;
        }
    }

    public void showPopupAlliesPack() => PopupManager.OpenKept("PopupPackAllies");
}
