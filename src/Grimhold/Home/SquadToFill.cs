namespace Grimhold;

/// <summary>Shows who could stand on the wall, too, to a player whom a defeat has told that it has room.</summary>
sealed class SquadToFill : HomePopup
{
    public override int Order => Return;
    public override bool IsDue => DefeatLessons.GetInstance().FillsSquad;

    public override void Show()
    {
        DefeatLessons.GetInstance().FillsSquad = false;
        StagePlace.Next.Open();
        Scene.Single<SquadUI>()?.ShowListHero();
    }
}
