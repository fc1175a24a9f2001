namespace Grimhold;

/// The switch of the tapping hands wears the newest of them.
public sealed class BtnAutotapUI : Component
{
    public static BtnAutotapUI? instance => Scene.Single<BtnAutotapUI>();

    public Image imgHand;
    /// By the number of hands; the first one is for all four.
    public List<Sprite> handSpr;

    protected override void OnStarted() => ReloadUI();

    public void ReloadUI() => imgHand.Sprite = handSpr[AutotapManager.numbAutoTab % handSpr.Count];
}
