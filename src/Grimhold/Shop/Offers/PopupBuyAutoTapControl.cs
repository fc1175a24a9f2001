namespace Grimhold;

/// <summary>The offer of the next tapping hand.</summary>
public sealed class PopupBuyAutoTapControl : Component
{
    public PackView view;

    protected override void OnEnabled() => view.Show(IdleAidsRule.FirstHand + AutotapNumbSaveData.GetNumbAutotap());
}
