namespace Grimhold;

/// <summary>Whoever looks at the quests of the day has logged in.</summary>
sealed class LoginGoal() : Goal(DailyQuestType.Login)
{
    public override bool IsRead => true;
    public override int? Today => 1;
    public override Sprite Picture => Sprites.Get("ui/menu_calendar");
}
