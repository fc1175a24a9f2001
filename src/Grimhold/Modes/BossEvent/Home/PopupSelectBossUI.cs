namespace Grimhold;

/// <summary>The popup with the last look at the squad before a fight of the boss event.</summary>
public sealed class PopupSelectBossUI : Component
{
    public Label _txtLevel;
    public StarRow _stars;
    public SquadUI _squadUI;
    public PriceUI btnPlay;

    public void ShowPopupBoss(int bossTier)
    {
        _txtLevel.Text = Texts.Format("boss_event_tier", Game.bossTier = bossTier);
        _stars.Show(bossTier);
        btnPlay.Show(BossTickets.OfFight);
    }

    public void PlayBossAction()
    {
        if (_squadUI.CheckHeroSlot()) BossEventFight.Begin(Game.bossTier);
    }
}
