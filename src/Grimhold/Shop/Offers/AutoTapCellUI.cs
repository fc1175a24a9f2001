namespace Grimhold;

/// <summary>One of the tapping hands in their list: owned, the next to buy, or waiting for the one before it.</summary>
public sealed class AutoTapCellUI : Component
{
    /// <summary>The number of the hand: 1 is the first that is bought, which is the player's second.</summary>
    public int autoIndex = 1;
    public Label lblTitle;
    public Node imgItem, btnActive, btnBuy, btnLock;

    protected override void OnCreated() => Listen(IAPMoneyController.Instance().OnIapSuccess, _ => ReloadData());
    protected override void OnEnabled() => ReloadData();

    public void ReloadData()
    {
        int next = AutotapNumbSaveData.GetNumbAutotap() + 1;
        lblTitle.Text = $"{Texts.Get("auto_tapper")} {autoIndex + 1}";
        btnActive.IsOn = autoIndex < next;
        btnBuy.IsOn = autoIndex == next;
        btnLock.IsOn = autoIndex > next;
        imgItem.Get<Animator>()!.IsOn = btnBuy.IsOn;
    }
}
