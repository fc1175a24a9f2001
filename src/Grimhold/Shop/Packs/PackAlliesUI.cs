/*
 * Logs a press of the buy button, and finds the ally by the pack's number less 200: 203 shows ally
 * 3.
 */
namespace Grimhold;

/// <summary>The row of a pack of three allies.</summary>
public sealed class PackAlliesUI : Component
{
    public PackView view;

    protected override void OnCreated() =>
        view.btnBuy.Get<Button>()!.Clicked += () => Analytics.Log("BuyIapPack", new EventParameter("pack_id", $"{view.packID}"));

    public void ShowAlliesDetail() => Main.ShowPopupAlliesDetail(Game.GetAlliesHeroWithID(view.packID - AlliesPackRule.Before)!);
}
