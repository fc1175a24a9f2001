namespace Grimhold;

/// <summary>Opens a won stage in which stars are left, for a player whom a defeat has told what they pay.</summary>
sealed class StarsToWin : HomePopup
{
    public override int Order => Return;
    public override bool IsDue => DefeatLessons.GetInstance().StageWithStars is not null;

    public override void Show()
    {
        DefeatLessons.GetInstance().StageWithStars?.Open();
        DefeatLessons.GetInstance().StageWithStars = null;
    }
}
