namespace Grimhold;

/// <summary>Shows what a hero or ally is worth with all they wear, and what the next level adds.</summary>
public sealed class HeroValuesUI : Component
{
    public StatLableCounterUI lblDamageNew, lblBloodNew, lblDPS;
    public Label lblArmor, lblFireRate, lblCrit;
    public Label lblDamageUpgrade, lblBloodUpgrade, lblArmorUpgrade, lblFireRateUpgrade, lblCritUpgrade;

    CharacterModel? shown;

    public void Show(CharacterModel hero, HeroData heroData, double petCP = 0)
    {
        if (hero != shown) lblDamageNew.currentValue = lblBloodNew.currentValue = lblDPS.currentValue = 0; // nobody grows into another hero
        shown = hero;
        lblDamageNew.SetStatData(Math.Floor(heroData.GetHeroDamage()));
        lblBloodNew.SetStatData(Math.Floor(heroData.GetHeroBlood()));
        lblDPS.SetStatData(heroData.GetHeroDPS() + petCP);
        lblArmor.Text = OstrelHelper.FormatGameMoney(Math.Round(heroData.GetHeroArmor(), 1));
        lblFireRate.Text = SkillText.Number(heroData.GetHeroAtkRate());
        lblCrit.Text = $"{OstrelHelper.FormatGameMoney(heroData.GetHeroCritRate())}%";
        var gain = Profile.Owns(hero) && !HeroLevel.IsTop(hero) ? hero.CurrentEvolution.levelUpModel : new();
        lblDamageUpgrade.Text = Gain(gain.damage);
        lblBloodUpgrade.Text = Gain(gain.blood);
        lblArmorUpgrade.Text = Gain(gain.armor);
        lblFireRateUpgrade.Text = Gain(gain.atkRate);
        lblCritUpgrade.Text = Gain(gain.critRate);
    }

    /// <summary>Writes a gain: "+320". What does not grow says nothing.</summary>
    public static string Gain(float more) => more > 0 ? $"+{OstrelHelper.FormatGameMoney(more < 100 ? more : Math.Floor(more))}" : "";
}
