/*
 * Shows the castle's strength beside the gains of its next level, sells that level and explains
 * the two skills. LoadCastleInfo draws the page from CastleUpgrade, when the page is enabled and
 * after a successful upgrade. UpgradeCastle hands Upgrade to Main.AskToPay, and the purchase
 * itself happens in TryUpgrade. Both skills share one bubble, which a timer or leaving the page
 * hides.
 */
namespace Grimhold;

/// <summary>The page of the castle: what it withstands, its two skills, and its next level.</summary>
public sealed class CastleController : Component
{
    /// <summary>
    /// Castle levels at which the skills open: at level 5 the shield is open and the lava still
    /// locked.
    /// </summary>
    const int ShieldLevel = 4, LavaLevel = 8;
    const float BubbleMoves = 0.1f, BubbleStays = 4;

    public CastleSlotUI castleSlotUI;
    public Label lblName, lblLevel, lblInfo;
    public Label lblBlood, lblArmor, lblRegain, lblBloodUp, lblArmorUp, lblRegainUp;
    public TwoPricesUI btnUpgrade;
    public CastleSkillUI shield, lava;
    public Node infoSkillObj, infoTail, upgradeParticle;
    public Label lblInfoSkill;

    protected override void OnEnabled() => LoadCastleInfo();
    protected override void OnDisabled() => HideSkill();

    void LoadCastleInfo()
    {
        var now = CastleUpgrade.Now;
        var next = CastleUpgrade.Next;
        var strength = CastleUpgrade.Strength;
        lblName.Term = CastleManager.GetInstance().curCastleModel.name;
        lblInfo.Term = now.description;
        lblLevel.Text = Texts.Format("castle_level", CastleUpgrade.Level);
        // The gain is the difference of two level rows, so 500 and 650 give 150. Without a next
        // level it is null, which Show turns into 0.
        Show(lblBlood, strength.Blood, lblBloodUp, next?.blood - now.blood);
        Show(lblArmor, strength.Armor, lblArmorUp, next?.armor - now.armor);
        Show(lblRegain, strength.Regain, lblRegainUp, next?.regain - now.regain);
        btnUpgrade.button.IsInteractable = next is not null;
        btnUpgrade.lblText.Term = next is null ? "castle_max" : "upgrade";
        btnUpgrade.Show(next is null ? null : CastleUpgrade.Coins, CastleUpgrade.Gems);
        shield.Show(CastleUpgrade.Level >= ShieldLevel, "castle_shield_name", "castle_shield_locked");
        lava.Show(CastleUpgrade.Level >= LavaLevel, "castle_lava_name", "castle_lava_locked");

        static void Show(Label label, double value, Label gain, float? more)
        {
            label.Text = OstrelHelper.FormatGameMoney(value);
            gain.Text = HeroValuesUI.Gain(more ?? 0);
        }
    }

    public void UpgradeCastle() => Main.AskToPay(Upgrade, CastleUpgrade.Gems, CastleUpgrade.Coins);

    void Upgrade()
    {
        // Read before the upgrade, since Now then means the new level. Only a level that adds a
        // slot moves the choice to the first free one.
        int open = CastleUpgrade.Now.slot;
        if (!CastleUpgrade.TryUpgrade()) return;
        LoadCastleInfo();
        if (CastleUpgrade.Now.slot > open) castleSlotUI.Choose(LineUp.FirstFree);
        SoundManager.GetInstance().PlaySound(SoundManager.LevelUpItem, 1);
        upgradeParticle.IsOn = true;
    }

    public void ShowSkillShieldData() => Explain(shield, "castle_skill_shield");
    public void ShowSkillLarvarTrapData() => Explain(lava, "castle_skill_lava");

    void Explain(CastleSkillUI skill, string term)
    {
        infoSkillObj.Get<ClosesAtPress>()!.Toggle(skill.Node);
        lblInfoSkill.Term = term;
        // The skill's world position is converted into the bubble's own space, so the tail points
        // at the pressed skill.
        infoTail.MoveToX(infoSkillObj.ToOwn(skill.Node.WorldPosition).X, BubbleMoves).Real();
        // Cancels the timer of an earlier press. Otherwise, after presses at 0 and 3 seconds, the
        // bubble would go at 4 instead of 7.
        CancelCall(HideSkill);
        CallLaterReal(BubbleStays, HideSkill);
    }

    void HideSkill() => infoSkillObj.IsOn = false;
}
