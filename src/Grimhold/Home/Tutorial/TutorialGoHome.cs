namespace Grimhold;

/// <summary>After a victory that has brought something new: at home the lesson goes on.</summary>
public sealed class TutorialGoHome : BattleHint
{
    /// <summary>The stars and what was won stay in sight.</summary>
    const float BelowResult = -680;

    protected override Node? Target => Scene.Single<PopupWinController>()?.buttonObj.Find("btnHome");

    protected override Tip Advice => base.Advice with { SpeechAt = BelowResult };

    /// <summary>Cannons and research share a lesson; by now the player has come to the one or the other.</summary>
    protected override void OnCreated()
    {
        base.OnCreated();
        if (chatText == "tutorial_cannon1" && Player.stageID == 5) chatText = "tutorial_research1";
    }
}
