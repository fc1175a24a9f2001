namespace Grimhold;

/// <summary>The question how the player likes the game, for one who has come far and just had luck, unless a gift waits for him.</summary>
sealed class RatingQuestion : HomePopup
{
    const int FromStage = 61;
    /// <summary>For how many days of play the question rests once it was put off.</summary>
    const int Rests = 21;

    static bool IsPutOff => Prefs.GetInt("Show_later") is > 0 and var day && Days.Number - day < Rests;

    public override int Order => Question;

    public override bool IsDue => StagePlace.Cleared.Index >= FromStage && !LoginDBAccess.GetLoginClaim()
        && Prefs.GetInt("player_happy") == 1 && Prefs.GetInt("isShowRating") == 0 && !IsPutOff;

    public override void Show() => Main.ShowPopupRate();
}
