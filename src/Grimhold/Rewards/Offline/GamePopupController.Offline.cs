/*
 * Opens the popup of the offline coins and fills it, unless Open returns null.
 */
namespace Grimhold;

public sealed partial class GamePopupController
{
    public void ShowPoppupOfflieConInfo(int coinsPerMinute, int minutes) =>
        Open<OfflineCoinsClaim>("PopupOfflineCoins")?.SetOfflineCoinData(coinsPerMinute, minutes);
}
