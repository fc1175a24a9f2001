/*
 * Fills a row from a CannonModel and sells that cannon's next level for research points or VIP
 * tokens. SetCannonData has to come first, since the upgrade actions work on the cannon it keeps.
 * A purchase goes through Cannons.Raise, which takes the price, saves the level and raises
 * Changed; CannonTabControl answers that signal by calling SetCannonData again, so the row does
 * not redraw itself.
 */
using System.Globalization;

namespace Grimhold;

/// <summary>The row of a cannon at home: what it does, and its next level.</summary>
public sealed class CannonCellUI : Component
{
    public Image imgItems;
    public Label lblName, lblDes, lblLevel, lblLevelRequest;
    public Node lockObj, buttons;
    public PriceUI btnUpgrade, btnUpgradeVipToken;
    public CannonStat statDamage, statFireRate, statSlow, statStuns, statDuration;

    CannonModel _cannonModel;

    /// <summary>
    /// Worked out anew at each use, so it follows the level: with a goldLvUp of 100, a cannon at
    /// level 3 pays 1.07 squared times 100, rounded to 114.
    /// </summary>
    Price LevelPrice => Cannons.LevelPrice(_cannonModel, Currency.ResearchPoints);

    public void SetCannonData(CannonModel cannon)
    {
        _cannonModel = cannon;
        lblLevel.Text = Texts.Format("cannon_level", cannon.level);
        imgItems.Sprite = Sprites.Get(cannon.spritePath);
        lblName.Term = cannon.name;
        (buttons.IsOn, lockObj.IsOn) = (cannon.isUnlock, !cannon.isUnlock);
        lblLevelRequest.Text = Texts.Format("stage_number", cannon.levelUnLock);
        // Hidden once the stage is cleared, even while the cannon is still locked.
        lblLevelRequest.Node.IsOn = !Cannons.IsReached(cannon);
        btnUpgrade.Show(LevelPrice);
        btnUpgradeVipToken.Show(Cannons.LevelTokenPrice);
        ShowStat(cannon);
    }

    void ShowStat(CannonModel cannon)
    {
        var gain = cannon.Row._levelUpModel;
        float damage = cannon.GetDamage();
        if (cannon.IsTeamPercent) statDamage.Show(damage, gain.damage, Percent);
        else statDamage.Show(damage, gain.damage, value => OstrelHelper.FormatGameMoney(value));
        statFireRate.Show(cannon.GetGunRatePerSecond(), gain.atkRate, CannonStat.Number);
        statSlow.Show(cannon.GetSlow(), gain.slow, CannonStat.Number);
        statStuns.Show(cannon.GetStun(), gain.stun, Seconds);
        statDuration.Show(cannon.GetEffectDuration(), gain.effectDuration, Seconds);
        // Damage goes first; a cannon without any is described by its slow, as a percentage.
        string strength = damage > 0 ? CannonStat.Number(damage) + (cannon.IsTeamPercent ? "%" : "")
            : CannonStat.Number(cannon.GetSlow()) + "%";
        lblDes.Text = Texts.Format(cannon.des, PerkText.Stressed(strength));

        // A level adds as little as 0.018.
        static string Percent(float value) => value.ToString("0.###", CultureInfo.InvariantCulture) + "%";
        static string Seconds(float value) => Texts.Format("perk_value_seconds", CannonStat.Number(value));
    }

    public void UpgradeAction() => Raise(LevelPrice, "alert_no_rp_upgrade");

    public void UpgradeByVipTokenAction() => Raise(Cannons.LevelTokenPrice, null);

    void Raise(Price price, string? refusal)
    {
        // The show plays only when the level has been paid for and saved.
        if (Cannons.GetInstance().Raise(_cannonModel, price, refusal)) LevelUpShow.Play(imgItems.Node);
    }
}
