namespace Grimhold;

/// <summary>What the endless prize board may offer, by bands of zones.</summary>
[DataFile("PopupLuckyLootBoxControl")]
public class PopupLuckyLootBoxData
{
    public List<int> listWeapon1 = [], listWeapon2 = [], listWeapon3 = [], listWeapon4 = [], listWeapon5 = [];
    public List<int> listhero1 = [], listhero2 = [], listhero3 = [], listhero4 = [], listhero5 = [];
}
