namespace Grimhold;

/// <summary>The question how the player likes the game, for one who has come far and just had luck, unless a gift waits for him.</summary>
sealed class RatingQuestion : HomePopup
{
    const int FromStage = 61;

    public override int Order => Question;

    public override bool IsDue => StagePlace.Cleared.Index >= FromStage && !LoginDBAccess.GetLoginClaim()
        && Prefs.GetInt("player_happy") == 1 && Prefs.GetInt("isShowRating") == 0 && Prefs.GetInt("Show_later") == 0;

    public override void Show() => Main.ShowPopupRate();
}
