namespace Grimhold;

/// Shows what the player has just received.
public sealed class PopupAddMoneyUI : Component
{
    public void SetAddMoney(double coins, double gems, double scrap, double token, double rp, string vipText) { }
    public void ShowAddBossTicket(int numbBossTicket) { }
    public void ShowAddGoldenStar(int numbGoldenPoint) { }
}
