using System.Globalization;

namespace Grimhold;

/// <summary>
/// The page of a hero's or ally's levels, to be changed and saved, with the coins that they cost and the damage that they do in a second.
/// </summary>
public sealed class HeroDebugInfo : Component
{
    public TextInput txtLevel, txtEvo, txtSkill1, txtSkill2, txtSkill3;
    /// <summary>The page of the skills' levels. Those of allies have one of their own.</summary>
    public Node skills;
    public Label lblDamages, lblUpgradeHeroCoins, lblUpgradeSkill1, lblUpgradeSkill2, lblUpgradeSkill3, lblCoinsUsed;

    [NotCopied] public CharacterModel? curHero;
    Action<CharacterModel>? saved;
    readonly HeroData _heroData = new();

    (TextInput Level, Label Coins)[] Skills =>
        [(txtSkill1, lblUpgradeSkill1), (txtSkill2, lblUpgradeSkill2), (txtSkill3, lblUpgradeSkill3)];

    /// <param name="saved">Hears of the hero whose levels were written.</param>
    public void SetHeroData(CharacterModel hero, Action<CharacterModel> saved)
    {
        curHero = hero;
        this.saved = saved;
        _heroData.SetHeroModel(hero);
        txtLevel.Text = $"{hero.level}";
        txtEvo.Text = $"{hero.evolutionLevel}";
        long all = CostOfLevels(hero);
        lblUpgradeHeroCoins.Text = $"{all:.#}";
        skills.IsOn = !hero.isSupport;
        foreach (var (skill, (level, coins)) in hero.isSupport ? [] : hero.skillList.Zip(Skills))
        {
            long cost = SumTo(skill.level) * skill.goldUpgrade;
            level.Text = $"{skill.level}";
            coins.Text = $"{cost:.#}";
            all += cost;
        }
        lblCoinsUsed.Text = $"{all:.#}";
        lblDamages.Text = $"{Math.Truncate(DamageASecond()):0}/s";
    }

    // ---------------------------------------------------------------- what it did, what it cost

    double DamageASecond()
    {
        double damage = _heroData.GetHeroDamage(), rate = _heroData.GetHeroAtkRate();
        double critical = _heroData.GetHeroCrit() / 100 * (_heroData.GetHeroCritRate() / 100);
        return damage * rate * (1 + critical + MoreOf(curHero!));
    }

    /// <summary>What a hero's own way of fighting adds, as a part of his damage.</summary>
    static double MoreOf(CharacterModel hero) => (hero.isSupport, hero.charID) switch
    {
        (true, 5) => 2,
        (true, 6 or 7) => 3,
        (true, 8) => 0.25,
        (false, 1) => 0.25,
        (false, 2) => 1,
        (false, 3) => 3,
        _ => 0
    };

    static long CostOfLevels(CharacterModel hero)
    {
        long coins = 0;
        for (int stage = 1; stage <= Math.Min(hero.evolutionLevel, hero.evolutionList.Count); stage++)
        {
            var row = hero.evolutionList[stage - 1];
            int last = stage == hero.evolutionLevel ? hero.level : row.maxLevel;
            for (int level = 2; level <= last; level++) coins += level / 10 * 1000 + level * row.goldLvUp;
        }
        return coins;
    }

    /// <summary>The sum of 2 + 3 + … up to a level: the first one is free.</summary>
    static long SumTo(long level) => level < 2 ? 0 : level * (level + 1) / 2 - 1;

    // ---------------------------------------------------------------- saving

    /// <summary>
    /// Saves the levels. Nothing is written while a field is empty. Levels that there are not become the nearest that there is; a hero to
    /// come joins.
    /// </summary>
    public void SaveNewData()
    {
        if (curHero is not { } shown || !TryRead(txtLevel, out int level) || !TryRead(txtEvo, out int evolution)) return;
        var learnt = new int[shown.isSupport ? 0 : Skills.Length];
        for (int i = 0; i < learnt.Length; i++)
            if (!TryRead(Skills[i].Level, out learnt[i])) return;

        var hero = Profile.Owns(shown) ? shown : Join(shown);
        hero.evolutionLevel = Math.Clamp(evolution, 1, hero.evolutionList.Count);
        hero.level = Math.Clamp(level, 1, hero.CurrentEvolution.maxLevel);
        for (int i = 0; i < learnt.Length; i++) hero.skillList[i].level = Math.Clamp(learnt[i], 1, hero.skillList[i].maxLevel);
        if (hero.isSupport) AllyRoster.Write(hero);
        else
        {
            var row = Save.GetMainHeroWithID(hero.charID)!;
            row.SaveListSkill();
            Save.SaveMainHeroes(row);
            ListHeroesController.Instance?.Reload();
        }
        saved?.Invoke(hero);
        SetHeroData(hero, saved!);
    }

    static bool TryRead(TextInput field, out int number) =>
        int.TryParse(field.Text, NumberStyles.None, CultureInfo.InvariantCulture, out number);

    static CharacterModel Join(CharacterModel hero)
    {
        var kind = hero.isSupport ? BonusItems.BonusItemType.AllyHero : BonusItems.BonusItemType.MainHero;
        GameItemManager.GetInstance().Grant(new(kind, hero.charID, 1), CurrencySource.Other);
        return hero.isSupport ? AllyRoster.All[^1] : Profile.GetMainHeroWithId(hero.charID)!;
    }
}
