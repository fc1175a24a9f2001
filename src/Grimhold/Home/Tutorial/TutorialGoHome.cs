namespace Grimhold;

/// <summary>The lesson after a victory that has brought something new: it leads home, where it is explained.</summary>
public sealed class TutorialGoHome : BattleHint
{
    /// <summary>The height at which the speech leaves what was won in sight, and the ways out below it.</summary>
    const float AboveStars = 720;

    static PopupWinController? Popup => Scene.Single<PopupWinController>();

    protected override Node? Target => Popup?.buttonObj.Find("btnHome");

    protected override Tip Advice => base.Advice with { SpeechAt = AboveStars, Other = Popup?.Doubling };

    /// <summary>Chooses the text. Cannons and research share a lesson; by now the player has come to the one or the other.</summary>
    protected override void OnCreated()
    {
        base.OnCreated();
        if (chatText == "tutorial_cannon1" && Player.stageID == 5) chatText = "tutorial_research1";
    }
}
