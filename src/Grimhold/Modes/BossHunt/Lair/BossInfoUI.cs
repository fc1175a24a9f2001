namespace Grimhold;

/// <summary>The panel that tells how strong a boss is at the chosen level, what he pays, and whether he can be fought.</summary>
public sealed class BossInfoUI : Component
{
    public Label lblName, lblHp, lblDMG, lblArmor, lblWinLose, lblCoinsBonus, lblGemBonus;
    /// <summary>The signs of the skills. Only their number is known before the battle.</summary>
    public List<Node> listSkill;
    public Button btnPlay;
    public Node requestLevel;
    public Label lblRequest;

    public void SetBossHunterData(BossHunterModel boss)
    {
        var hunt = BossHunterManager.GetInstance();
        var (tier, record) = (boss.Tier, hunt.RecordOf(boss));
        lblName.Term = boss.bossName;
        lblWinLose.Text = Texts.Format("boss_win_lose", record.win, record.lose);
        lblHp.Text = OstrelHelper.FormatGameMoney(tier.blood);
        lblDMG.Text = OstrelHelper.FormatGameMoney(tier.damage);
        lblArmor.Text = OstrelHelper.FormatGameMoney(tier.armor);
        lblCoinsBonus.Text = OstrelHelper.FormatGameMoney(HuntSpoils.CoinsOf(tier));
        lblGemBonus.Text = OstrelHelper.FormatGameMoney(tier.gemRefund);
        for (int i = 0; i < listSkill.Count; i++) listSkill[i].IsOn = i < tier.numbSkill;
        btnPlay.IsInteractable = hunt.CanPlay(boss);
        requestLevel.IsOn = !btnPlay.IsInteractable;
        lblWinLose.Node.IsOn = !requestLevel.IsOn;
        if (BossHunterManager.IsOpen(boss)) lblRequest.Text = Texts.Format("boss_star_first", hunt.GetBossDetailWithID(boss.bossID).star);
        else if (boss.unlock) lblRequest.Text = Texts.Format("level_unlock", boss.levelRequest);
        else lblRequest.Text = Texts.Get("coming_soon");
    }
}
