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
        bool canRise = Profile.Owns(hero) && !HeroLevel.IsTop(hero);
        ShowGain(lblDamageUpgrade, static stats => stats.GetHeroDamage());
        ShowGain(lblBloodUpgrade, static stats => stats.GetHeroBlood());
        ShowGain(lblArmorUpgrade, static stats => stats.GetHeroArmor());
        ShowGain(lblFireRateUpgrade, static stats => stats.GetHeroAtkRate());
        ShowGain(lblCritUpgrade, static stats => stats.GetHeroCritRate());

        void ShowGain(Label gain, Func<HeroData, double> value) => gain.Text = canRise ? Gain(heroData.GainOf(value)) : "";
    }

    /// <summary>The least gain that is told; below it lies only what rounding leaves.</summary>
    const double Least = 0.01;

    /// <summary>Writes a gain: "+320". What does not grow says nothing.</summary>
    public static string Gain(double more) => more >= Least ? $"+{OstrelHelper.FormatGameMoney(more < 100 ? more : Math.Floor(more))}" : "";
}
