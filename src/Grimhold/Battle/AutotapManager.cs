namespace Grimhold;

/// <summary>Shows the hands that tap by themselves: everybody has the first, the others are bought in their order.</summary>
public sealed class AutotapManager : Component
{
    public const int MostHands = 4;

    public static AutotapManager? instance => Scene.Single<AutotapManager>();
    public static int numbAutoTab => AutotapNumbSaveData.GetNumbAutotap() + 1;

    public List<Node> listHandAutoObj;
    /// <summary>The template of what hides a hand that comes or goes.</summary>
    public Node puff;

    bool isShow;

    public void ShowAutoTap() => Show(true);
    public void HideAutoTap() => Show(false);

    /// <summary>Shows the hands anew, after one was bought.</summary>
    public void ReloadUI()
    {
        Show(isShow);
        X2SpeedDBAccess.instance?.ShowHandsOffer();
    }

    void Show(bool isOn)
    {
        isShow = isOn;
        int count = isOn ? numbAutoTab : 0;
        for (int i = 0; i < listHandAutoObj.Count; i++)
        {
            var hand = listHandAutoObj[i];
            if (hand.IsOn != i < count) Pool.Find("VFXPool")?.Take(puff, hand.WorldPosition);
            hand.IsOn = i < count;
        }
    }
}
