namespace Grimhold;

/// <summary>Opens what a player has asked for when a defeat gave him a tip.</summary>
sealed class TipToFollow : HomePopup
{
    static DefeatLessons Lessons => DefeatLessons.GetInstance();

    public override int Order => Return;
    public override bool IsDue => Lessons.AtHome != DefeatTip.None;

    public override void Show()
    {
        var tip = Lessons.AtHome;
        Lessons.AtHome = DefeatTip.None;
        if (tip == DefeatTip.StarRewards) Main.ShowPopupStarReward();
        else if (tip == DefeatTip.OldStages)
        {
            Game.campaignPlayMode = CampaignPlayMode.Normal; // a nightmare pays nothing for its third star
            GameStageManager.GetInstance().FirstWithStarsLeft()?.Open();
        }
        else if (tip == DefeatTip.Nightmares)
        {
            Game.campaignPlayMode = CampaignPlayMode.Nightmare;
            GameStageManager.GetInstance().FirstWithoutNightmare()?.Open();
        }
        else
        {
            StagePlace.Next.Open();
            Scene.Single<SquadUI>()?.ShowListHero();
        }
    }
}
