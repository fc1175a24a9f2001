namespace Grimhold;

/// <summary>The strip that stands for a banner ad, with a piece of advice, and now and then another.</summary>
public sealed class AdBanner : Component
{
    const float Seconds = 20;

    public Label lblTip;

    protected override void OnCreated() => CallEveryReal(Seconds, () => lblTip.Term = PopupAdPicture.AnyTip());
}
