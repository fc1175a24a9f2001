namespace Grimhold;

/// <summary>What raises a hero besides levels: passives, and the research that helps.</summary>
public sealed class PopupHeroBuff : Component
{
    /// <summary>The lines of the hero's passives. The list grows by copies of the first.</summary>
    public List<HeroPassiveUI> listPassiveUI;
    /// <summary>The lines of the research for damage, for speed, and for the weapon in the hero's hand.</summary>
    public List<HeroPassiveUI> listResearchSkill;
    public Node research;

    public void ShowHeroBuff(CharacterModel hero, HeroData heroData)
    {
        var weapon = heroData.GetWeaponModel();
        while (listPassiveUI.Count < hero.listPassive.Count) listPassiveUI.Add(listPassiveUI[0].Copy(listPassiveUI[0].Node.Parent));
        for (int i = 0; i < listPassiveUI.Count; i++)
            if (i < hero.listPassive.Count) listPassiveUI[i].SetPassiveData(hero.listPassive[i], weapon);
            else listPassiveUI[i].Node.IsOn = false;

        var perks = ReSearchSkillManager.GetInstance();
        ReSearchSkillModel?[] helpful =
        [
            perks.GetSaveReSearchSkillWithType(ReSearchSkillType.BaseDamage),
            perks.GetSaveReSearchSkillWithType(ReSearchSkillType.AttackSpeed),
            weapon is null ? null : perks.GetSaveReSearchSkillWithITem(weapon)
        ];
        for (int i = 0; i < helpful.Length; i++) listResearchSkill[i].SetResearchSkill(helpful[i]);
        research.IsOn = helpful.Any(perk => perk is not null);
    }
}
