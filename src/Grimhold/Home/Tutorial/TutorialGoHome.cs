namespace Grimhold;

/// <summary>After a victory that has brought something new: at home the lesson goes on.</summary>
public sealed class TutorialGoHome : BattleHint
{
    /// <summary>What was won stays in sight, and the ways out below it.</summary>
    const float AboveStars = 720;

    protected override Node? Target => Scene.Single<PopupWinController>()?.buttonObj.Find("btnHome");

    protected override Tip Advice => base.Advice with { SpeechAt = AboveStars };

    /// <summary>Cannons and research share a lesson; by now the player has come to the one or the other.</summary>
    protected override void OnCreated()
    {
        base.OnCreated();
        if (chatText == "tutorial_cannon1" && Player.stageID == 5) chatText = "tutorial_research1";
    }
}
